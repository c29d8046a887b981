/*
 * Checks the map editor, from single operations on the grid up to strokes fed in as pointer input
 * and saved to disk. The grid tests draw a small map as text with Load, change it through the
 * shared ZjGridManager and compare it with what Shown prints, so both must agree on the signs and
 * on row 0 being the last line. The constructor opens the project first, because Load writes its
 * grid file there. OpenEditor and Stroke serve the tests that paint in the open editor.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class MapEditorTests : GameTest
{
    static ZjGridManager Grid => ZjGridManager.GetInstance();

    public MapEditorTests()
    {
        EngineConfig.initLayer();
        MapProject.Open(Folder + "/content", Folder + "/out");
        DeveloperMode.On = true;
    }

    /// <summary>A picture whose last line is row 0: '#' blocks, 'x' is avoided by paths.</summary>
    void Load(string picture)
    {
        // Reversing makes lines[0] the bottom line, which is row 0. Trimming each line lets a
        // picture be indented in the source.
        string[] lines = [.. picture.Split('\n', StringSplitOptions.TrimEntries).Reverse()];
        var cells = new ZjNode?[lines.Length, lines[0].Length];
        for (int row = 0; row < lines.Length; row++)
            for (int col = 0; col < lines[0].Length; col++) cells[row, col] = new() { obstacleFlag = lines[row][col] switch { '#' => 3u, 'x' => 2u, _ => 0u }, gridHeight = 2 };
        // The cells go through a grid file and InitByTable instead of straight into the manager,
        // so reading that format is part of each test that draws a picture.
        ZjMpsFile.createClientFile(MapProject.GridOf("Obstacle"), lines[0].Length, lines.Length, cells, 1, 1, default);
        Grid.InitByTable("Obstacle", "", "", true, null, null);
    }

    /// <summary>
    /// Prints the two low bits of each flag, top row first. '!' is bit 1 alone, a cell that blocks
    /// without bit 2, which Load can't draw but autoFillObstacle can produce.
    /// </summary>
    static string Shown() => string.Join('\n', Enumerable.Range(0, Grid.m_nnumOfRows).Reverse().Select(row => string.Concat(
        Enumerable.Range(0, Grid.m_nnumOfColumns).Select(col => (Grid.nodes![row, col]!.obstacleFlag & 3) switch { 3 => '#', 2 => 'x', 1 => '!', _ => '.' }))));

    /// <summary>
    /// The added half puts the position in the middle of its cell, so rounding can't move it to a
    /// neighbour.
    /// </summary>
    static Vector3 At(float col, float row) => new(col + 0.5f, 0, row + 0.5f);

    [Fact]
    public void A_brush_covers_whole_cells_around_its_place()
    {
        Load("......\n......\n......\n......");
        // The sizes are rows, then columns. Three rows and two columns at column 1, row 1 give
        // rows 0 to 2 and columns 1 to 2: an even size reaches further towards the higher side.
        Grid.AddObstacles(TileBlockType.TILE_BLOCK, At(1, 1), 3, 2);
        // Columns 4 to 6 and rows 2 to 4 are meant, and the edge cuts them down to columns 4 to 5
        // and rows 2 to 3.
        Grid.AddObstacles(TileBlockType.TILE_FINDPATH_BLOCK, At(5, 3), 3, 3);
        // The middle of this brush lies outside the grid, so it marks nothing, although three
        // columns around -1 would reach column 0.
        Grid.AddObstacles(TileBlockType.TILE_BLOCK, At(-1, 0), 3, 3);
        Assert.Equal("....xx\n.##.xx\n.##...\n.##...", Shown());
        // Taking away the block turns 3 into 2, which shows as 'x'.
        Grid.DeleteObstacles(At(1, 0), 1, 1, TileBlockType.TILE_BLOCK);
        // Taking away the path mark clears a blocked cell as a whole: column 2 goes from 3 to 0,
        // not to 1, and shows '.' instead of '!'.
        Grid.DeleteObstacles(At(2, 1), 3, 1, TileBlockType.TILE_FINDPATH_BLOCK);
        Assert.Equal("....xx\n.#..xx\n.#....\n.x....", Shown());
        Grid.DeleteAllObstacles();
        Assert.DoesNotContain('x', Shown());
    }

    /// <summary>
    /// What is pushed over the edge is lost and doesn't come back on the other side: 'x' starts in
    /// the top right corner, so both Up and Right drop it.
    /// </summary>
    [Theory]
    [InlineData(ZjGridManager.EMoveDir.Up, ".#.\n...\n...")]
    [InlineData(ZjGridManager.EMoveDir.Down, "...\n..x\n.#.")]
    [InlineData(ZjGridManager.EMoveDir.Left, ".x.\n#..\n...")]
    [InlineData(ZjGridManager.EMoveDir.Right, "...\n..#\n...")]
    public void Marks_move_by_one_cell(ZjGridManager.EMoveDir way, string after)
    {
        Load("..x\n.#.\n...");
        Grid.MoveObstacles(way);
        Assert.Equal(after, Shown());
    }

    static void Box(string layer, Vector3 middle, Vector3 size)
    {
        var node = new SceneObject(layer) { Layer = Layers.Of(layer) };
        node.Transform.Position = middle;
        node.AddComponent<BoxShape>().Size = size;
    }

    [Fact]
    public void Cells_are_filled_by_walls_and_take_the_height_of_the_ground()
    {
        Load("....\n#...");
        // Ground below three columns, a step in the middle one, a wall above the third.
        Box("Terrain", new(1.5f, 0, 1), new(3, 2, 2));
        Box("Terrain", new(1.5f, 3, 1), new(1, 1, 2));
        Box("wall", new(2.5f, 5, 1.5f), new(0.4f, 1, 0.4f));
        Run.Step(FrameSeconds);
        Grid.autoFillObstacle();
        // Column 3 has no ground and becomes '!', the cell under the wall becomes 'x', and the '#'
        // drawn beforehand stays.
        Assert.Equal("..x!\n#..!", Shown());
        // An index is row * 4 + column, so the wall's cell is 1 * 4 + 2 = 6. Index 0 is missing
        // because it was blocked before the filling.
        Assert.Equal([3, 6, 7], Grid.autoFillNodes.Select(node => node.m_nIndex));
        Grid.AttachHeightInfo();
        // What is blocked takes the height before it.
        Assert.Equal([0, 3.5f, 1, 1, 1, 3.5f, 1, 1], Grid.nodes!.Cast<ZjNode>().Select(node => node.gridHeight));
    }

    /// <summary>
    /// Last() runs the saving through to its end, and the last progress value must equal the number
    /// of cells. The writer leaves the stream open, so it can be rewound and read.
    /// </summary>
    MemoryStream SaveRoads()
    {
        var content = new MemoryStream();
        Assert.Equal(Grid.m_nnumOfRows * Grid.m_nnumOfColumns, Grid.SaveMapRoadConfig(new BinaryWriter(content, System.Text.Encoding.UTF8, true)).Last().Current);
        content.Position = 0;
        return content;
    }

    [Fact]
    public void Roads_join_their_points_and_lead_there_from_each_cell()
    {
        Load("""
            ......#.
            ......#.
            ......#.
            ......#.
            ......#.
            """);
        // Of these five marks three become points: (7, 2) behind the blocked column and (0, 4) in
        // the corner are left out.
        foreach (var (x, y) in new[] { (3, 3), (2, 1), (5, 1), (7, 2), (0, 4) }) Grid.AddMapRoadNode(At(x, y));
        // The test gives the jump point no number except the 7 at the end of its name, and that is
        // the jumpID expected below.
        var jump = new SceneObject("JumpPoint7");
        jump.Transform.Position = At(1, 2);
        var path = jump.AddComponent<CurvePath>();
        path.Points.AddRange([new() { Position = At(1, 2) }, new() { Position = At(7, 3) }]);
        var animator = jump.AddComponent<PathAnimator>();
        animator.Path = path;
        jump.AddComponent<JumpPoint>().pathAnimator = animator;

        var file = SaveRoads();
        Grid.LoadMapRoadConfig(new(file, System.Text.Encoding.UTF8, true));
        // Reading must use up exactly what was written, so a field that only one side knows shows
        // up here.
        Assert.Equal(file.Length, file.Position);
        var roads = Grid.mapRoadInfo;
        // The points come row by row, not in the order of marking, and their ids count from 1 in
        // that order; 0 stands for none.
        Assert.Equal([new(2, 1), new(5, 1), new(3, 3)], roads.nodePointConfig.list.Select(point => point.pt));
        // Each link is kept once, at the point with the lower id, so the third point has none of
        // its own.
        Assert.Equal(["2 3", "3", ""], roads.nodePointConfig.list.Select(point => string.Join(' ', point.linkPt.Select(link => link.targetId))));
        Assert.Equal([new(2, 1), new(3, 1), new(4, 1), new(5, 1)], roads.nodePointConfig.list[0].linkPt[0].path);
        Assert.Null(roads.nodePointConfig.getRoadNodeInfo(0));
        // The nearest one; none from what is blocked or shut off.
        var nearest = (int x, int y) => (int)roads.gridToNodeConfig.getGridToNodeInfo(x + y * 8)!.nodeId;
        Assert.Equal([1, 2, 3, 0, 0], [nearest(0, 0), nearest(5, 0), nearest(3, 4), nearest(6, 0), nearest(7, 0)]);
        var point = Assert.Single(roads.mapJumpPointConfig.jumpPointList);
        Assert.Equal((7, new Vector2(1, 2), new Vector2(7, 3)), (point.jumpID, point.startPt, point.endPt));
        Assert.True(Grid.roadNodes[3, 3]!.isRoadMark);

        // A file cut off after 40 bytes must fail loudly instead of giving half a road map.
        Assert.Throws<EndOfStreamException>(() => Grid.LoadMapRoadConfig(new(new MemoryStream(file.ToArray()[..40]))));
    }

    /// <summary>
    /// Opens the editor over 60 by 40 free cells and ground whose top is at 2.5, while the cells
    /// start with height 2, so a saved height can be told from the old one. Returns the game's own
    /// camera, which the editor switches off while it is open.
    /// </summary>
    Camera OpenEditor()
    {
        AppConst.singlePlayer = true;
        Load(string.Join('\n', Enumerable.Repeat(new string('.', 60), 40)));
        Box("Terrain", new(30, 2, 20), new(60, 1, 40));
        var own = new SceneObject("MainCamera").AddComponent<Camera>();
        MapEditor.Toggle();
        Steps(2);
        return own;
    }

    /// <summary>
    /// The button stays down from the first place to the last, with one frame at each, so the
    /// places form one stroke. It must be released at the end, or the next call would continue this
    /// stroke.
    /// </summary>
    void Stroke(int button, params Vector3[] places)
    {
        foreach (var place in places)
        {
            var at = Camera.Main!.WorldToScreen(place);
            Input.FeedPointer(new(at.X, at.Y));
            Input.FeedButton(button, true);
            Steps(1);
        }
        Input.FeedButton(button, false);
        Steps(1);
    }

    [Fact]
    public void A_quick_stroke_leaves_no_gaps()
    {
        OpenEditor();
        Stroke(0, At(30, 20), At(36, 23));
        // The pointer is seen in two places only, so columns 31 to 35 are filled by the editor
        // itself. The free cell at row 23, column 30 shows that it draws a line and not the
        // rectangle around it.
        Assert.All(Enumerable.Range(30, 7), col => Assert.Contains(Enumerable.Range(20, 4), row => Grid.IsObtacle(row, col, false, false, false)));
        Assert.False(Grid.IsObtacle(23, 30, false, false, false));
    }

    [Fact]
    public void What_is_painted_counts_at_once_and_is_read_again()
    {
        var own = OpenEditor();
        Assert.False(own.Enabled || PointerHub.Current.Enabled);
        Stroke(0, At(30, 20), At(32, 20));
        Stroke(1, At(31, 20));
        Assert.Equal([true, false, true], new[] { 30, 31, 32 }.Select(col => Grid.IsObtacle(At(col, 20), false, false, false)));

        // What can't be written leaves all as it was.
        string cells = MapProject.CellsOf(""), grid = MapProject.GridOf("Obstacle");
        byte[] before = File.ReadAllBytes(grid);
        // A directory in the place of the file makes writing fail on any platform.
        Directory.CreateDirectory(cells);
        MapEditor.Current!.Save();
        Assert.Equal(before, File.ReadAllBytes(grid));
        Assert.False(MapProject.HasSaved("Obstacle"));
        Directory.Delete(cells);
        Assert.StartsWith("Nothing is saved", MapEditor.Current!.Told);

        // Now only the roads can't be written. They are worked out over several frames, so the
        // message has to be waited for.
        Directory.CreateDirectory(MapProject.ExportOf(".road"));
        MapEditor.Current!.Save();
        Run.Until(() => MapEditor.Current!.Told.Contains("Not saved: the roads"), 20);
        Directory.Delete(MapProject.ExportOf(".road"));

        MapEditor.Current!.Save();
        Run.Until(() => File.Exists(MapProject.ExportOf(".road")), 20);
        Steps(1);
        // The first line is skipped. Column 31 was painted and cleared again, so it is no change
        // and isn't listed.
        Assert.Equal("blocked 30,20\nblocked 32,20\n", File.ReadAllText(cells).Split('\n', 2)[1]);
        // The server's grid has 16 bytes before its cells and 2 bytes for each, row by row: row
        // 20, column 32 is cell 1232, at byte 2480.
        Assert.Equal(1, BitConverter.ToInt16(File.ReadAllBytes(MapProject.ServerGridOf("")), 16 + 2 * (20 * 60 + 32)));
        Input.FeedKey(KeyCode.Escape, true);
        Steps(2);
        Assert.True(own.Enabled && PointerHub.Current.Enabled);
        Grid.InitByTable("Obstacle", "", "", MapProject.HasSaved("Obstacle"), null, null);
        Assert.Equal((true, false, 2.5f), (Grid.IsObtacle(20, 32, false, false, false), Grid.IsObtacle(20, 31, false, false, false), Grid.GetHeight(20, 31)));
    }

    /// <summary>
    /// Null means that the text must be refused with the number of its line. Otherwise the expected
    /// lines are compared sorted, without the first line that Write adds, so their order is free.
    /// </summary>
    [Theory]
    [InlineData("blocked 1,2 3\nfree 4,2 # a gap\nroad 0,0", "free 4,2|blocked 1,2 3|road 0,0")]
    [InlineData("blocked 1,2 x", null)]
    [InlineData("blocked 1", null)]
    [InlineData("wall 1,2", null)]
    [InlineData("free -1,2", null)]
    [InlineData("free 1,2 99999999", null)]
    public void Changes_are_a_text(string text, string? written)
    {
        if (written == null) Assert.StartsWith("line 1:", Assert.Throws<FormatException>(() => MapCells.Read(text)).Message);
        else Assert.Equal(written.Split('|').Order(), MapCells.Read(text).Write().Split('\n')[1..^1].Order());
    }
}
