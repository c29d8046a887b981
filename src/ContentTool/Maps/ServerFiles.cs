namespace ContentTool;

/// <summary>The practice server's own tables, as they stand.</summary>
static class ServerFiles
{
    public const string Folder = "server/";

    public static void Build(BuildContext build)
    {
        foreach (string file in build.Sources.Files("server", ".txt"))
            build.WriteFile(Folder + file["server/".Length..], File.ReadAllBytes(build.Sources.Find(file)!));
    }
}
