/*
 * Draws small maps as text, writes them with the game's own file writer, loads them through
 * ZjGridManager and asks about cells, paths, lines and heights. Load does the first three steps,
 * At gives the middle of a cell and Cells writes a path as text to compare. Mind the order of
 * arguments: the nodes array, IsObtacle and GetHeight take the row first, while
 * SetDynamicObstacles, At and the written paths put the column first. The grid is one shared
 * object, and each Load replaces what it held.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class GridTests : GameTest
{
    static ZjGridManager Grid => ZjGridManager.GetInstance();

    /// <summary>
    /// The place where InitByTable finds a map by its bare name once the Assets folder has been
    /// mounted.
    /// </summary>
    string FileOf(string name) => $"{Folder}/Assets/Resources/UpdateResources/PathObs/{name}.bytes";

    /// <summary>A picture whose last line is row 0: '#' blocks, 'x' is avoided by paths.</summary>
    void Load(string picture, float cell = 1, Vector3 origin = default)
    {
        // The lines are reversed because rows count upwards while text is read downwards. Trimming
        // allows pictures to be indented in the tests.
        string[] lines = [.. picture.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Reverse()];
        // A '?' leaves its entry null, so the writers also meet cells that don't exist.
        var cells = new ZjNode?[lines.Length, lines[0].Length];
        for (int row = 0; row < lines.Length; row++)
            for (int col = 0; col < lines[0].Length; col++)
                if (lines[row][col] != '?')
                    cells[row, col] = new() { obstacleFlag = lines[row][col] switch { '#' => 1u, 'x' => 2u, '*' => 3u, _ => 0u }, gridHeight = row + 1 };
        Directory.CreateDirectory(Path.GetDirectoryName(FileOf("map"))!);
        // The client's file also carries cell size and origin; the server's gets only the measures
        // and the cells.
        ZjMpsFile.createClientFile(FileOf("map"), lines[0].Length, lines.Length, cells, 1, cell, origin);
        ZjMpsFile.createServerFile($"{Folder}/map.tile", lines[0].Length, lines.Length, cells);
        Assets.Mount(Folder + "/Assets");
        AppConst.useABModel = false;
        Grid.InitByTable("map", "", "", false, null, null);
    }

    /// <summary>
    /// Column before row, and "none" for a missing path, as the expected strings have it.
    /// </summary>
    static string Cells(IEnumerable<ZjNode>? path) => path == null ? "none" : string.Join(' ', path.Select(node => $"{node.GetColumn()},{node.GetRow()}"));
    static Vector3 At(float x, float y) => new(x + 0.5f, 0, y + 0.5f);

    /// <summary>
    /// Without a map a cell counts as blocked, while the questions for a node, a path or a height
    /// answer with null, -1 or 0 instead of failing.
    /// </summary>
    [Fact]
    public void Before_the_first_map_everything_is_outside()
    {
        Assert.True(Grid.IsObtacle(0, 0, false, false, false));
        Assert.False(Grid.getNextGridHasObstacle(default));
        Assert.False(Grid.CheckNodeAreaMark(0, 0, 1));
        Assert.Equal((-1, 0f, null, null), (Grid.GetGridIndex(default), Grid.GetHeight(0, 0), Grid.GetGridNode(default), Grid.FindPath(default, default, false, false, false)));
        Assert.Equal(Vector3.Zero, Grid.getPointNoBlock(default, Vector3.One));
    }

    [Fact]
    public void Files_hold_the_cells_for_client_and_server()
    {
        Load("""
            .x*?
            #..#
            """, 0.5f, new(10, 2, -3));
        // A head of 44 bytes, then 5 bytes for each of the 4 * 2 cells, the missing one included.
        Assert.Equal(44 + 5 * 8, new FileInfo(FileOf("map")).Length);
        byte[] server = File.ReadAllBytes($"{Folder}/map.tile");
        Assert.Equal([0, 0, 4, 2], Enumerable.Range(0, 4).Select(i => BitConverter.ToInt32(server, i * 4)));
        // The head takes 16 bytes and each cell two, from row 0 upwards. Blocked cells are 1, the
        // one that paths avoid is 256, free and missing ones are 0.
        Assert.Equal([1, 0, 0, 1, 0, 256, 1, 0], Enumerable.Range(0, 8).Select(i => BitConverter.ToInt16(server, 16 + i * 2)));
        // Flags don't all come back as they were set: '#' is written from 1 and read as 3, 'x'
        // stays 2 and the missing cell is 0.
        Assert.Equal([3u, 0u, 0u, 3u, 0u, 2u, 3u, 0u], Grid.nodes!.Cast<ZjNode>().Select(node => node.obstacleFlag));
        // Half a unit a cell, counted from the origin; the far edge lies outside.
        Assert.Equal((0, 7, -1, -1), (Grid.GetGridIndex(new(10, 99, -3)), Grid.GetGridIndex(new(11.99f, 0, -2.01f)), Grid.GetGridIndex(new(12, 0, -3)), Grid.GetGridIndex(new(9.99f, 0, -3))));
        // 0.6 from the origin is column 1 and 0.8 is row 1, at half a unit a cell. The middles are
        // 10 + 0.75 and -3 + 0.75.
        Assert.Equal(new Vector3(10.75f, 2, -2.25f), Grid.GetGridNode(new(10.6f, 0, -2.2f))!.m_v3position);
        // The missing cell and a row outside the grid both have height 0.
        Assert.Equal((2, 0), (Grid.GetHeight(1, 3) + 2, Grid.GetHeight(2, 0)));
        Assert.Equal(10.5f, MapLoader.gridToPos3DX(MapLoader.pos3DToGridX(10.5f)));
    }

    [Fact]
    public void Each_kind_of_obstacle_counts_where_it_is_asked_for()
    {
        Load(".x#..");
        var free = Grid.nodes![0, 3]!;
        // Column 4 gets a moving obstacle and column 3, below, an area, so that each of the five
        // columns has one kind: free, avoided, blocked, area, moving.
        Grid.SetDynamicObstacles(4, 0, 1);
        free.AddArea();
        // Column, then: ignore areas, ignore moving obstacles, ask for what paths avoid.
        var cases = new (int, bool, bool, bool, bool)[]
        {
            (0, false, false, true, false), (1, false, false, false, false), (1, false, false, true, true), (2, true, true, false, true),
            (3, false, true, false, true), (3, true, false, false, false), (4, true, false, false, true), (4, false, true, true, false),
        };
        // The column is put into both sides so that a failure says which case it was.
        foreach (var (col, area, moving, path, blocked) in cases) Assert.Equal((col, blocked), (col, Grid.IsObtacle(0, col, area, moving, path)));
        // For objects the blocked cell, the area and the place outside count. What paths avoid and
        // the moving obstacle don't.
        Assert.Equal([false, false, true, true, false, true], Enumerable.Range(0, 6).Select(col => Grid.IsObjObtacle(At(col, 0))));
        free.DelArea();
        // One removal more than there were areas must not unbalance the count: the cell is simply
        // free.
        free.DelArea();
        Grid.SetDynamicObstacles(4, 0, 0);
        Assert.False(free.IsArea() || Grid.IsObtacle(0, 4, false, false, true));
        Grid.AddNodeAreaMarkInfo(3, 0, 33);
        Assert.True(Grid.CheckNodeAreaMark(3, 0, (int)TitleRectType.ZONE_ABSOLUTE_SAFE));
    }

    [Fact]
    public void A_map_without_a_sound_grid_has_none()
    {
        Load("..");
        // Three ways to have no grid: no file at all, 20 bytes where the head alone needs 44, and
        // a valid file whose first number is then overwritten with two thousand million, far more
        // than it holds.
        foreach (var (name, bytes) in new[] { ("missing", null), ("short", new byte[20]), ("huge", File.ReadAllBytes(FileOf("map"))) })
        {
            if (bytes != null)
            {
                if (name == "huge") BitConverter.TryWriteBytes(bytes, 2_000_000_000);
                File.WriteAllBytes(FileOf(name), bytes);
                Assets.Mount(Folder + "/Assets");
            }
            Complaints.Clear();
            Assert.False(Grid.InitByTable(name, "", "", false, null, null));
            Assert.Single(Complaints);
            // This cell existed on the map loaded before. A failed load must therefore drop the
            // old grid and not leave it in use.
            Assert.Null(Grid.GetGridNode(At(0, 0)));
        }
    }

    [Fact]
    public void The_scan_goes_round_a_place_ring_by_ring()
    {
        var seen = new List<(float, float)>();
        // The callback answers false each time, so the scan visits all 16 places, the square from
        // 4 to 7 each way, and returns false itself. An answer of true makes it return true.
        Assert.False(Grid.CenterToOutScanGrid(new(5, 5, 0), 16, p =>
        {
            seen.Add((p.X, p.Y));
            return false;
        }));
        Assert.Equal([(5, 5), (6, 5), (6, 6), (5, 6), (4, 4), (5, 4), (6, 4), (7, 4), (7, 5), (7, 6), (7, 7), (6, 7), (5, 7), (4, 7), (4, 6), (4, 5)], seen);
        Assert.True(Grid.CenterToOutScanGrid(default, 1, _ => true));
    }

    [Theory]
    [InlineData(".....", "0,0", "4,0", "0,0 1,0 2,0 3,0 4,0")]
    [InlineData("..", "0,0", "0,0", "0,0")]
    [InlineData("#.", "0,0", "1,0", "0,0 1,0")]                                      // one may start on a blocked cell
    [InlineData(".x.\n...", "0,1", "2,1", "0,1 0,0 1,0 2,0 2,1")]                  // paths go round what they avoid
    [InlineData(".#.", "0,0", "2,0", "none")]
    [InlineData("....\n.##.\n.##.\n....", "0,0", "1,1", "0,0 1,0")]                // a blocked goal: the lower row is tried first
    [InlineData("..#", "0,0", "2,0", "none")]                                      // ... but never for one in the first row
    public void Paths_go_from_cell_to_cell(string picture, string from, string to, string expected)
    {
        Load(picture);
        // None of the expected paths steps diagonally, and both ends are part of the path unless
        // the goal is blocked.
        Assert.Equal(expected, Cells(Grid.FindPath(Parse(from), Parse(to), false, false, false)));

        // Takes the first and third characters as column and row, so it works only for single
        // digits.
        static Vector3 Parse(string cell) => At(cell[0] - '0', cell[2] - '0');
    }

    [Fact]
    public void A_warm_search_allocates_nothing()
    {
        // Every second row is a wall with one opening, at the right and left end in turn. The way
        // up has to cross the whole width between walls, which makes a long path with few corners.
        Load(string.Join('\n', Enumerable.Range(0, 40).Select(row => row % 4 == 2 ? new string('#', 39) + '.' : row % 4 == 0 ? "." + new string('#', 39) : new string('.', 40))));
        List<ZjNode> path = [], line = [];
        void Search()
        {
            Assert.True(Grid.FindPath(At(0, 1), At(39, 37), false, false, path));
            Grid.linePath(path, line);
        }
        // The first two runs let the lists and the search's own stores grow to their size. Only
        // what comes after them is measured.
        Search();
        Search();
        // Makes sure that the search is worth measuring: hundreds of cells in the path, but only
        // some dozens after straightening.
        Assert.True(path.Count > 300 && line.Count is > 10 and < 60);
        AllocatesNothing(Search);
    }

    [Fact]
    public void Straight_lines_skip_cells()
    {
        Load("""
            ......
            ......
            ..#...
            ......
            ......
            """);
        // The obstacle is at row 2, column 2. The lines that fail run through it along the row,
        // along the column and diagonally; the others pass beside it.
        var cells = Grid.nodes!;
        Assert.True(Grid.lineCheck(cells[1, 0]!, cells[1, 5]!));
        Assert.False(Grid.lineCheck(cells[2, 0]!, cells[2, 5]!));
        Assert.False(Grid.lineCheck(cells[0, 2]!, cells[4, 2]!));
        Assert.True(Grid.lineCheck(cells[1, 3]!, cells[4, 5]!));
        Assert.False(Grid.lineCheck(cells[1, 1]!, cells[3, 3]!));
        // Of a straight run the first cell and the last two stay, and only what lies between is
        // skipped.
        Assert.Equal("0,1 2,1 3,1", Cells(Grid.linePath([cells[1, 0]!, cells[1, 1]!, cells[1, 2]!, cells[1, 3]!])));
        List<ZjNode> two = [cells[0, 0]!, cells[0, 1]!];
        // Two cells can't be shortened, and the same list is handed back, not a copy. A caller who
        // changes the result changes the path too.
        Assert.Same(two, Grid.linePath(two));
    }

    [Theory]
    [InlineData(4.2f, 0.5f, 4.2f, 0.5f)]    // free: just there
    [InlineData(7.2f, 0.5f, 5.5f, 0.5f)]    // blocked: back along the line
    [InlineData(50, 0.5f, 5.5f, 0.5f)]      // outside: as far as the grid goes
    [InlineData(3.5f, -40, 3.5f, 0.5f)]
    [InlineData(1e30f, 0.5f, 5.5f, 0.5f)]   // however far that is
    public void A_click_leads_to_a_free_place(float x, float z, float freeX, float freeZ)
    {
        Load("""
            ........
            ......##
            """);
        // The line starts in column 3 of row 0, where columns 6 and 7 are blocked. The last free
        // cell is column 5 with its middle at 5.5; a free goal is returned exactly as clicked.
        Assert.Equal(new Vector3(freeX, 0, freeZ), Grid.getPointNoBlock(new(3.5f, 0, 0.5f), new(x, 0, z)));
    }

    [Fact]
    public void Avatars_stand_on_the_ground_or_on_their_cell()
    {
        Load("..");
        var pos = new Vector3(0.5f, 1000, 0.5f);
        // There is no ground yet, so the cell's height of 1 counts, plus the 0.5 asked for. The
        // 1000 the point came with plays no part.
        World.getTerrainHeight(ref pos, 0.5f);
        Assert.Equal(1.5f, pos.Y);
        // The layers must have their names before "Terrain" can be looked up for the ground.
        EngineConfig.nameLayers();
        var ground = new SceneObject("ground") { Layer = Layers.Of("Terrain") };
        ground.AddComponent<MeshShape>().Mesh = Mesh.Ground(10, 10);
        ground.Transform.Position = new(0, 7, 0);
        pos.Y = 3;
        // Ground goes before the cell: 7 + 0.25. The point starts below it at 3 and is still
        // lifted onto it.
        World.getTerrainHeight(ref pos, 0.25f);
        Assert.Equal(7.25f, pos.Y);
        // Far from grid and ground a point keeps its height, however often it is asked.
        pos = new(99, 3, 99);
        for (int i = 0; i < 3; i++) World.getTerrainHeight(ref pos);
        Assert.Equal(3, pos.Y);
    }
}
