using ContentTool;
using Xunit;

[assembly: AssemblyFixture(typeof(Client.Tests.BuiltContent.Removal))]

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

    /// <summary>Takes the files away after the last test.</summary>
    public sealed class Removal : IDisposable
    {
        public void Dispose()
        {
            if (built.IsValueCreated) Directory.Delete(built.Value, true);
        }
    }

    static string Build()
    {
        // The build runs the client's own converters, in this process.
        StaticState.RememberNow();
        string folder = Directory.CreateTempSubdirectory("game-content-").FullName;
        ContentBuild.Run(new BuildOptions { Content = Repository.At("content"), Out = folder });
        return folder;
    }
}
