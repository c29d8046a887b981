/*
 * Keeps the editor's view of the grid current. OnCreated builds the projector and its material,
 * and OnFirstFrame reads the jumps. OnFrame searches the way first and then repaints the cells,
 * because Paint colours what FindPath left in pathArray. OnOverlay draws the straightened way, the
 * server's path and the jumps as lines.
 */
namespace Client;

/// <summary>
/// Shows the grid on the ground of the map: what is blocked, heights, zones, roads, and the way between two objects. It stands on the object
/// "Path" and names the map's files.
/// </summary>
public sealed partial class ZjPath : Component
{
    public const string NodeName = "Path";
    /// <summary>
    /// Above is the projector's height over the grid's origin and half its reach, so ground down to
    /// 500 below the origin is still painted.
    /// </summary>
    const float Above = 500, LineHeight = 0.15f;

    /// <summary>A click on the map moves them, too.</summary>
    public SceneObject? startPos, endPos;
    /// <summary>The way from its cell to the next road point is shown.</summary>
    public SceneObject? brushObstacle;
    public bool m_bshowGrid = true, m_bshowStaticBlocks = true, b_showAutoFillBlock = true, m_bshowDynamicBlocks = true, m_bshowJumps = true;
    public bool m_bshowHeight, m_bshowZones, m_bshowRoadPath, m_bShowTestPath;

    readonly List<ZjNode> pathArray = [], straight = [];
    Texture? cells;
    Material? material;
    Projector? projector;
    List<JumpPointInfo> jumps = [];
    (Vector3, Vector3) searched;

    static ZjGridManager Grid => ZjGridManager.GetInstance();

    /// <summary>
    /// For a scene city_ab the files are named cityObstacle, cityHeight, cityMapInfo and plain
    /// city.
    /// </summary>
    public static string getActiveSceneNoAbName() => Scenes.ActiveName.Replace("_ab", "");
    public static string GetObstacleFileName() => getActiveSceneNoAbName() + "Obstacle";
    public static string GetHeightFileName() => getActiveSceneNoAbName() + "Height";
    public static string GetMapInfoName() => getActiveSceneNoAbName() + "MapInfo";
    public static string getRoadPointFileName() => getActiveSceneNoAbName();

    public override void OnCreated()
    {
        material = new(new Shader(LookOfCells));
        projector = new SceneObject("grid").AddComponent<Projector>();
        projector.Transform.SetParent(Transform, false);
        // Turned this way it looks straight down; the inverted mask leaves only terrain and water
        // to be painted.
        projector.Transform.Euler = new(90, 0, 0);
        (projector.Material, projector.Orthographic, projector.Far, projector.IgnoredLayers) = (material, true, Above * 2, ~Layers.Mask("Terrain", "Terrain1", "Water"));
    }

    public override void OnDestroyed()
    {
        Objects.Destroy(cells);
        Objects.Destroy(material);
    }

    public override void OnFirstFrame() => jumps = Grid.JumpPoints();

    public override void OnFrame()
    {
        FindPath();
        if (Grid.nodes is { Length: > 0 } grid) Paint(grid);
        projector!.Enabled = Grid.nodes is { Length: > 0 };
    }

    /// <summary>
    /// Moved ends are searched at once. Unmoved ones wait for a frame number divisible by 10, which
    /// still picks up changed obstacles without a search in each frame. When no way is wanted, the
    /// lists are just emptied.
    /// </summary>
    void FindPath()
    {
        const int changesMayWait = 10;
        bool wanted = m_bShowTestPath && startPos.Alive() && endPos.Alive();
        var ends = wanted ? (startPos!.Transform.Position, endPos!.Transform.Position) : default;
        if (wanted && ends == searched && GameTime.Frame % changesMayWait != 0) return;
        searched = ends;
        pathArray.Clear();
        straight.Clear();
        if (wanted && Grid.FindPath(ends.Item1, ends.Item2, false, false, pathArray)) Grid.linePath(pathArray, straight);
    }

    /// <summary>In cells; 0 when no way was found.</summary>
    public int PathLength => pathArray.Count;

    public override void OnOverlay()
    {
        for (int i = 1; i < straight.Count; i++) Overlay.Line(On(straight[i - 1].m_v2gridpos), On(straight[i].m_v2gridpos), Color.White, 2);
        for (int i = 1; i < Grid.serverDebugPath.Count; i++) Overlay.Line(On(Grid.serverDebugPath[i - 1]), On(Grid.serverDebugPath[i]), new(1, 0, 0), 2);
        if (!m_bshowJumps) return;
        foreach (var point in jumps) Overlay.Line(On(point.startPt), On(point.endPt), jump, 3);
    }

    /// <summary>
    /// X is the column and Y the row: (12, 7) means row 7, column 12. The cell's own ground height
    /// replaces the origin's, with a small lift to keep the line above it.
    /// </summary>
    static Vector3 On(Vector2 cell)
    {
        int row = (int)cell.Y, col = (int)cell.X;
        return Grid.GetGridCellCenter(row, col) with { Y = Grid.GetHeight(row, col) + LineHeight };
    }
}
