/*
 * Draws the editor's overlay: the outline of the brush, the tools on the left, the switches for
 * what is shown on the right, and a status line at the bottom. OnOverlay runs all four in each
 * pass, and a click is handled right where its button is drawn. The panels share the chosen tool,
 * the brush size, the flags of the view, and told, the last message. Actions that change or save
 * the map are ignored while saving is set.
 */
using System.Globalization;

namespace Client;

// What the map editor shows and offers.
public sealed partial class MapEditor
{
    /// <summary>
    /// Inner is what the edges leave of a panel: 216 - 2 * 8 = 200.
    /// </summary>
    const float Width = 216, Line = 26, Edge = 8, Inner = Width - 2 * Edge;

    static readonly Color behind = new(0.2f, 0.24f, 0.32f, 0.88f), chosen = new(0.45f, 0.85f, 1);
    static readonly OverlayStyle title = new(19), small = new(14) { Color = new(0.75f, 0.8f, 0.88f) };

    /// <summary>
    /// One row for each tool; DrawStatus looks up its help here, so a tool without a row would have
    /// none.
    /// </summary>
    static readonly (Tool Tool, string Name, string Does)[] tools =
    [
        (Tool.Block, "Block", "Nobody can stand or walk there. Right button: free again."),
        (Tool.Avoid, "Avoid", "Paths lead around, but one may stand there. Right button: free again."),
        (Tool.Free, "Free", "Takes away what blocks."),
        (Tool.Road, "Road point", "Saving finds the ways between the points, and from each cell to the nearest one. Right button: no point."),
        (Tool.Way, "Try a way", "Shows how one walks: left button where to, right button where from."),
    ];

    public override void OnOverlay()
    {
        // The remembered flags belong to one grid. Until they are those of the current grid,
        // nothing is drawn and no button can act on it.
        if (loaded.Grid != Grid.nodes) return;
        DrawBrush();
        DrawTools();
        DrawLegend();
        DrawStatus();
    }

    void DrawBrush()
    {
        if (tool == Tool.Way) return;
        // Starts with the bounds inside out, so that the first cell sets both; if the brush covers
        // no cell, they stay so and nothing is drawn.
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        // Road points are set cell by cell, so the brush size doesn't count for them. One is added
        // to the upper corner to take in the whole last cell: columns 3 to 5 give edges at 3 and
        // 6.
        foreach (var node in tool == Tool.Road ? Grid.Brush(brush.Transform.Position, 1, 1) : Grid.Brush(brush.Transform.Position, brush.rowStep, brush.colStep))
            (low, high) = (Vector2.Min(low, node.m_v2gridpos), Vector2.Max(high, node.m_v2gridpos + Vector2.One));
        if (high.X < low.X) return;
        Vector3 a = Corner(low.X, low.Y), b = Corner(high.X, low.Y), c = Corner(high.X, high.Y), d = Corner(low.X, high.Y);
        foreach (var (from, to) in (ReadOnlySpan<(Vector3, Vector3)>)[(a, b), (b, c), (c, d), (d, a)]) Overlay.Line(from, to, Color.White, 2);

        // Turns column and row into a place in the world, at the height of the grid's origin
        // rather than of the ground.
        static Vector3 Corner(float col, float row) => Grid.m_v3Origin + new Vector3(col, 0, row) * Grid.m_fgridCellSize;
    }

    /// <summary>
    /// Opens an area that the caller must close with Overlay.EndArea.
    /// </summary>
    static void Begin(Rect place, string name)
    {
        Overlay.Texture(place, Texture.White, behind);
        Overlay.BeginArea(new(place.X + Edge, place.Y + Edge, place.Width - 2 * Edge, place.Height - 2 * Edge));
        Overlay.Label(name, Inner, Line, title);
    }

    void DrawTools()
    {
        Begin(new(Edge, Edge, Width, 520), ZjPath.getActiveSceneNoAbName());
        foreach (var (kind, name, _) in tools)
        {
            Overlay.Tint = tool == kind ? chosen : Color.White;
            // Goes on only when another tool was just switched on. Clicking the current one
            // changes nothing, so one tool stays chosen.
            if (!Overlay.Toggle(tool == kind, name, Inner, Line) || tool == kind) continue;
            tool = kind;
            // An empty message lets the status line show the new tool's help.
            told = "";
            // Choosing the road tool shows the roads; choosing another leaves them as they are.
            view.m_bshowRoadPath |= kind == Tool.Road;
        }
        Overlay.Tint = Color.White;
        Overlay.Space(4);
        brush.colStep = Step("Columns", brush.colStep);
        brush.rowStep = Step("Rows", brush.rowStep);
        Overlay.Space(4);
        Overlay.Label("The whole map", Inner, 18, small);
        // The button stands before the check of saving, so it is still drawn during a save and
        // only its click is ignored.
        if (Overlay.Button("Fill walls and holes", Inner, Line) && !saving)
        {
            Grid.autoFillObstacle();
            told = $"Cells filled: {Grid.autoFillNodes.Count}.";
        }
        Overlay.Label("Shift all that blocks", Inner, 18, small);
        Overlay.BeginRow();
        // Four buttons share the row: (200 - 12) / 4 = 47 each, with 12 left over for gaps.
        const float quarter = (Inner - 12) / 4;
        Move("West", ZjGridManager.EMoveDir.Left);
        Move("East", ZjGridManager.EMoveDir.Right);
        Move("North", ZjGridManager.EMoveDir.Up);
        Move("South", ZjGridManager.EMoveDir.Down);
        Overlay.EndRow();
        if (Overlay.Button("Free all cells", Inner, Line) && !saving)
        {
            Grid.DeleteAllObstacles();
            told = "All cells are free.";
        }
        if (Overlay.Button("Picture from above", Inner, Line)) SavePicture();
        Overlay.Space(4);
        if (Overlay.Button("Take back to the last saved", Inner, Line) && !saving) TakeBack();
        // Save is tinted while something differs from the last saved state. CellsChanged goes
        // through the cells until it finds a difference, so an unchanged map costs a full pass at
        // each drawing.
        Overlay.Tint = marksChanged || CellsChanged() ? chosen : Color.White;
        if (Overlay.Button("Save", Inner, 34) && !saving) Save();
        Overlay.Tint = Color.White;
        Overlay.EndArea();

        void Move(string name, ZjGridManager.EMoveDir way)
        {
            if (!Overlay.Button(name, quarter, Line) || saving) return;
            Grid.MoveObstacles(way);
            told = $"All that blocks has moved one cell to the {name.ToLowerInvariant()}.";
        }
    }

    static int Step(string name, int value)
    {
        Overlay.BeginRow();
        Overlay.Label(name, 96, Line);
        if (Overlay.Button("-", Line, Line)) value--;
        Overlay.Label(value.ToString(CultureInfo.InvariantCulture), 30, Line, new(16, OverlayAlign.Center));
        if (Overlay.Button("+", Line, Line)) value++;
        Overlay.EndRow();
        // Clamping after both buttons keeps the size in range: a minus at 1 gives 0 and comes back
        // as 1.
        return Math.Clamp(value, 1, ZjObstacle.Largest);
    }

    void DrawLegend()
    {
        Begin(new(Screen.Width - Width - Edge, Edge, Width, 300), "Shown");
        view.m_bshowGrid = Show(view.m_bshowGrid, "Lines between cells", "FFFFFF");
        view.m_bshowStaticBlocks = Show(view.m_bshowStaticBlocks, "Blocked <color=#FFE040>and avoided</color>", "FF5050");
        view.m_bshowDynamicBlocks = Show(view.m_bshowDynamicBlocks, "Blocked for a while", "00E6E6");
        view.b_showAutoFillBlock = Show(view.b_showAutoFillBlock, "Filled last", "40D850");
        view.m_bshowHeight = Show(view.m_bshowHeight, "Heights: blue is low", "80A0FF");
        view.m_bshowZones = Show(view.m_bshowZones, "Zones", "70A8FF");
        view.m_bshowJumps = Show(view.m_bshowJumps, "Jumps", "C878FF");
        view.m_bshowRoadPath = Show(view.m_bshowRoadPath, "Roads", "FF9A20");
        Overlay.EndArea();

        static bool Show(bool value, string name, string color) => Overlay.Toggle(value, $"<color=#{color}>{name}</color>", Inner, Line);
    }

    void DrawStatus()
    {
        string cell = "Outside the map";
        if (Grid.GetGridNode(brush.Transform.Position) is { } node)
            cell = string.Create(CultureInfo.InvariantCulture, $"Column {node.GetColumn()}, row {node.GetRow()}, height {node.gridHeight:0.##}");
        string does = Array.Find(tools, t => t.Tool == tool).Does;
        if (tool == Tool.Way) does += view.PathLength > 0 ? $" {view.PathLength} cells." : " No way leads there.";
        // The bar is 2 * 26 + 8 = 60 high and starts 68 above the bottom, which leaves an edge of
        // 8 below it.
        var place = new Rect(Edge, Screen.Height - 2 * Line - 2 * Edge, Screen.Width - 2 * Edge, 2 * Line + Edge);
        Overlay.Texture(place, Texture.White, behind);
        // The last message takes the place of the tool's help until it is emptied.
        Overlay.Label(new(place.X + Edge, place.Y + 5, place.Width - 2 * Edge, Line), told.Length > 0 ? told : does);
        Overlay.Label(new(place.X + Edge, place.Y + 5 + Line, place.Width - 2 * Edge, Line), $"{cell}.   W A S D or arrows move, the wheel zooms, F8 or Esc closes.", small);
    }
}
