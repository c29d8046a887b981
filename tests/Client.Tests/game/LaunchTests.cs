/*
 * Starts the whole program through StartOptions and follows it as far as the login. Steps moves it
 * by a fixed number of frames and Until waits for a state. Routes sends the update server's
 * address elsewhere, so a test can make it refuse, stay silent or answer. The built content comes
 * from a class fixture and is shared by the tests.
 */
using Engine;
using Xunit;

namespace Client.Tests;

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

    [Fact]
    public void The_tester_menu_waits_for_a_choice()
    {
        StartOptions.Parse(["--menu"]).Start();
        Steps(10);
        Assert.Equal("Launcher", Scenes.ActivePath);
    }

    [Fact]
    public void A_picture_that_can_not_be_saved_ends_the_program_with_an_error()
    {
        StartOptions.Parse(["--snapshot", "/nowhere/x.png", "--after", "0"]).Start();
        Steps(5);
        Assert.Equal((true, 1), (App.Quitting, Environment.ExitCode));
        // The exit code belongs to the process that runs the tests, which would itself end with 1
        // if it stayed.
        Environment.ExitCode = 0;
    }

    /// <summary>
    /// Looked up at each use, because the box does not exist until the login has made it.
    /// </summary>
    static MessageBox Box => GameLogingUIMgr.getInstance().messageBoxInWEXOLogin!;

    [Fact]
    public void Without_the_update_server_the_player_tries_again_until_it_answers()
    {
        Downloads = true;
        // Nothing is expected to listen at port 1, so the connection is refused and the box opens.
        Routes.Add("127.0.0.1:20480=127.0.0.1:1");
        StartOptions.Parse([]).Start();
        Until(() => Scenes.ActiveName == "TOV_Game" && Box.OrNull()?.isShow() == true);
        Assert.Equal(GameSceneState.STATE_CHECK_UPDATE, GameStateMgr.getInstance().m_gameCurState);
        using var server = Practice.PracticeServer.Start(new() { Folder = Path.Combine(content.Folder, "server"), WebFolder = Path.Combine(content.Folder, "web") });
        // The port is known once the server runs. This second route for the same address has to
        // win over the first when the button starts another try.
        Routes.Add($"127.0.0.1:20480=127.0.0.1:{server.WebPort}");
        Box.Transform.Find("OkBtn")!.GetComponent<Button>()!.OnClick.Call();
        Until(() => GameStateMgr.getInstance().m_gameCurState == GameSceneState.STATE_LOGIN);
        // The server began after the first failure, so both requests belong to the second try.
        Assert.Equal(2, server.Log.Requests.Count(r => r.StartsWith("/content/")));
    }

    [Fact]
    public void The_back_key_asks_whether_to_quit()
    {
        // An update server that takes its time: a refusal would open the same box.
        using var silent = new System.Net.Sockets.TcpListener(System.Net.IPAddress.Loopback, 0);
        silent.Start();
        // Port 0 lets the system choose, so the endpoint can be read only after Start.
        Routes.Add($"127.0.0.1:20480={silent.LocalEndpoint}");
        StartOptions.Parse([]).Start();
        Steps(10);
        bool[] open = [true, false];
        // The first press opens the box and the second closes it. The key is released in between,
        // so that the second counts as a new press.
        foreach (var expected in open)
        {
            Input.FeedKey(KeyCode.Escape, true);
            Steps(2);
            Input.FeedKey(KeyCode.Escape, false);
            Steps(2);
            Assert.Equal(expected, Box.isShow());
        }
        Assert.Empty(Complaints);
    }
}
