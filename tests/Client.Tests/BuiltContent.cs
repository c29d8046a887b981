using ContentTool;

namespace Client.Tests;

/// <summary>The practice world, built once for all tests that need it. They read it and change nothing.</summary>
public sealed class BuiltContent
{
    static readonly Lazy<string> built = new(Build);

    public string Folder => built.Value;
    public string Program => Path.Combine(Folder, "app");

    /// <summary>The kind that the game asks for a template with.</summary>
    public static GameAssetType KindOf(string template) =>
        template.Contains("/Creatures/") ? GameAssetType.GameAsset_Avatar
        : template.Contains("/CameraPath/") ? GameAssetType.GameAsset_SceneCameraAni : GameAssetType.GameAsset_Prefab;

    static string Build()
    {
        // The build runs the client's own converters, in this process.
        StaticState.RememberNow();
        string folder = Directory.CreateTempSubdirectory("game-content-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, true);
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(root.FullName, "Game.slnx"))) root = root.Parent!;
        ContentBuild.Run(new BuildOptions { Content = Path.Combine(root.FullName, "content"), Out = folder });
        return folder;
    }
}
