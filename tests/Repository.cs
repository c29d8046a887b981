/// <summary>Finds the sources that tests read.</summary>
static class Repository
{
    static readonly string root = Root();

    /// <summary>A file or folder, named from the repository's root on.</summary>
    public static string At(string path) => Path.Combine(root, path);

    static string Root()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Game.slnx"))) return folder.FullName;
        throw new DirectoryNotFoundException("The tests run outside their repository.");
    }
}
