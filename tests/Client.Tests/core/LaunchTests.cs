/*
 * Starts the whole game from a practice world built on disk and checks how far it gets within ten
 * steps. xUnit creates BuiltContent once for the class, hands it to the constructor, which passes
 * the program folder on to GameTest, and disposes of it after the last test.
 */
using ContentTool;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The practice world, built once for the tests that start the whole game.</summary>
public sealed class BuiltContent : IDisposable
{
    public string Folder { get; } = Directory.CreateTempSubdirectory("game-content-").FullName;

    public BuiltContent()
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(root.FullName, "Game.slnx"))) root = root.Parent!;
        ContentBuild.Run(new BuildOptions { Content = Path.Combine(root.FullName, "content"), Out = Folder });
    }

    public string Program => Path.Combine(Folder, "app");

    public void Dispose() => Directory.Delete(Folder, true);
}

[Collection("Game")]
public class LaunchTests(BuiltContent content) : GameTest(program: content.Program), IClassFixture<BuiltContent>
{
    [Fact]
    public void The_launcher_leads_to_the_update_check()
    {
        StartOptions.Parse([]).Start();
        Steps(10);
        Assert.Equal("Launcher/TOV_Game", Scenes.ActivePath);
        Assert.Equal(GameSceneState.STATE_CHECK_UPDATE, GameStateMgr.getInstance().m_gameCurState);
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// With --menu the launcher stays in its own scene, whereas without arguments the same ten
    /// steps reach the update check.
    /// </summary>
    [Fact]
    public void The_tester_menu_waits_for_a_choice()
    {
        StartOptions.Parse(["--menu"]).Start();
        Steps(10);
        Assert.Equal("Launcher", Scenes.ActivePath);
    }
}
