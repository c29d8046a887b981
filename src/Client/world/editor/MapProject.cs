using System.Text;

namespace Client;

/// <summary>The project whose maps are changed: their sources, which the next build reads, and what client and server read until then.</summary>
public static class MapProject
{
    const string Grids = "Assets/Resources/UpdateResources/PathObs/";

    // Until the content is built anew, the bundles hold the old grids.
    static readonly HashSet<string> saved = [];
    static string? sources, built;

    static ZjGridManager Grid => ZjGridManager.GetInstance();

    /// <summary>The folder of the sources, and the one that they are built into.</summary>
    public static void Open(string sourceFolder, string builtFolder) => (sources, built) = (sourceFolder, builtFolder);

    public static bool HasSaved(string obstacleFile) => saved.Contains(obstacleFile);

    /// <summary>What was changed on a map, beside its picture.</summary>
    public static string CellsOf(string map) => At(sources, $"maps/{map}.cells");
    public static string GridOf(string obstacleFile) => At(built, $"{Grids}{obstacleFile}.bytes");
    public static string ServerGridOf(string map) => At(built, $"server/{map}.tile");
    /// <summary>What only the editor reads, or a person.</summary>
    public static string ExportOf(string file) => At(built, $"maps/{file}");

    static string At(string? folder, string path) => Path.Combine(folder ?? throw new IOException("there is no project to save to; start with ./play --developer"), path);

    /// <summary>Whether a failure means that a file can't be read, written, or hold what it should.</summary>
    public static bool IsOfFiles(Exception e) => e is IOException or UnauthorizedAccessException or FormatException or OverflowException;

    public static MapCells ReadCells(string map) => File.Exists(CellsOf(map)) ? MapCells.Read(File.ReadAllText(CellsOf(map))) : new();

    /// <summary>Writes what the next build takes up, given the flags that the grid had when it was read. Each file replaces the old one when it is whole.</summary>
    public static void SaveCells(uint[] before)
    {
        string map = ZjPath.getActiveSceneNoAbName();
        var cells = ReadCells(map);
        cells.TakeUp(Grid.nodes!, before, Grid.roadNodes);
        Storage.WriteWhole(CellsOf(map), Encoding.UTF8.GetBytes(cells.Write()));
    }

    /// <summary>Writes the present grid for client and server, who read it until that build.</summary>
    public static void SaveGrid()
    {
        Grid.AttachHeightInfo();
        string map = ZjPath.getActiveSceneNoAbName(), obstacles = ZjPath.GetObstacleFileName();
        var (grid, columns, rows) = (Grid.nodes!, Grid.m_nnumOfColumns, Grid.m_nnumOfRows);
        ZjMpsFile.createClientFile(GridOf(obstacles), columns, rows, grid, Grid.m_nCutLevel, Grid.m_fgridCellSize, Grid.m_v3Origin);
        ZjMpsFile.createServerFile(ServerGridOf(map), columns, rows, grid);
        saved.Add(obstacles);
    }

    /// <summary>Size and heights as texts, for people.</summary>
    public static void SaveTexts()
    {
        Grid.SaveMapInfoFile(ExportOf(ZjPath.GetMapInfoName() + ".txt"));
        Grid.SaveHeightFile(ExportOf(ZjPath.GetHeightFileName() + ".txt"));
    }

    static string Roads => ExportOf(ZjPath.getRoadPointFileName() + ".road");

    /// <summary>Finds and writes the roads between the marks, a little with each step that is taken.</summary>
    public static IEnumerable<RoadProgress> SaveRoads()
    {
        var content = new MemoryStream();
        foreach (var step in Grid.SaveMapRoadConfig(new BinaryWriter(content))) yield return step;
        Storage.WriteWhole(Roads, content.ToArray());
    }

    /// <summary>The marks of the map, with the roads that were found between them last.</summary>
    public static void ReadRoads()
    {
        if (File.Exists(Roads)) Grid.LoadMapRoadConfig(new BinaryReader(File.OpenRead(Roads)));
        var marks = ReadCells(ZjPath.getActiveSceneNoAbName()).Roads;
        foreach (var node in Grid.nodes!)
        {
            if (node == null) continue;
            if (marks.Contains((node.GetRow(), node.GetColumn()))) Grid.AddMapRoadNode(node.m_v3position);
            else Grid.DelMapRoadNode(node.m_v3position);
        }
    }
}
