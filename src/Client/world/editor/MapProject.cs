namespace Client;

/// <summary>The checkout whose maps the map editor changes: their sources, which the next build reads, and what client and server read until then.</summary>
public static class MapProject
{
    const string Built = "out", Resources = "Assets/Resources/UpdateResources/PathObs/";

    /// <summary>None when the client was started by itself.</summary>
    public static string? Folder { get; set; }

    // Until the content is built anew, the bundles hold the old grids.
    static readonly HashSet<string> saved = [];

    public static bool HasSaved(string obstacleFile) => saved.Contains(obstacleFile);
    public static void Saved(string obstacleFile) => saved.Add(obstacleFile);

    /// <summary>What was changed on a map, beside its picture.</summary>
    public static string CellsOf(string map) => At($"content/maps/{map}.cells");
    public static string GridOf(string obstacleFile) => At($"{Built}/{Resources}{obstacleFile}.bytes");
    public static string ServerGridOf(string map) => At($"{Built}/server/{map}.tile");
    /// <summary>What only the editor reads, or a person.</summary>
    public static string ExportOf(string file) => At($"{Built}/maps/{file}");

    static string At(string path) => Path.Combine(Folder ?? throw new IOException("there is no project to save to; start with ./play --developer"), path);
}
