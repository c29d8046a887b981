/*
 * Plays logins, losses and reconnects against a test server that notes each request in Server.Got
 * as two numbers and keeps its bytes in Server.Bodies. A test starts a connection through Login or
 * beginConnectToGateway, disturbs it by a cut, a refusal or a notice, and steps frames with Until
 * until the client has reacted. In the bodies the first byte matches the first number in Got, and
 * the fields start after six bytes of header. Extra steps after a result show that nothing more
 * happens.
 */
using System.Text;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class LoginTests : ConnectionTest
{
    [Fact]
    public void A_login_goes_over_the_gateway_to_the_map()
    {
        Login();
        // Requests 1/10 are left out, so their count and place do not affect the expected order.
        Assert.Equal(["1/6", "1/5", "16/3"], Server.Got.Where(got => got != "1/10"));
        Assert.Equal(100u, GameMain.getInstance().currMapVo!.mapId);
        // The field starts at byte 6 with a two-byte length, and the text follows at 8. The & and
        // = inside the account name arrive as %26 and %3D, so the name cannot add a uid field of
        // its own.
        string token = Encoding.UTF8.GetString(Server.Bodies[0].AsSpan(8));
        Assert.StartsWith("uid=ann%26uid%3Dbob&sid=", token);
        Assert.Equal(token.Length, BitConverter.ToUInt16(Server.Bodies[0], 6));
    }

    [Fact]
    public void A_hundred_logins_with_cuts_in_between_reach_the_map()
    {
        // The fixed seed repeats the same choices in each run, so a failing round can be
        // reproduced by its number.
        var random = new Random(5);
        for (int i = 0; i < 100; i++)
        {
            // Each round starts in the login state without a map, whatever the round before left
            // behind.
            GameMain.getInstance().currMapVo = null;
            GameStateMgr.getInstance().m_gameCurState = GameSceneState.STATE_LOGIN;
            Server.CutIn = random.Next(0, 7);
            Messages.beginConnectToGateway();
            Until(() => InMap, $"login {i}");
            // Half of the rounds end in a cut, and half go on for zero to two steps, so the next
            // login meets the loss at different stages.
            if (random.Next(2) == 0) Server.Cut();
            if (random.Next(2) == 0) Steps(random.Next(3));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_loss_during_play_is_mended_and_kept_requests_are_sent(bool breaksAgain)
    {
        // With breaksAgain the first successful reconnect is dropped at once. The handler clears
        // the captured flag, so the second success is left standing.
        EventManager.getInstance().Add(NetEvent.RECONNECT_SUCCEED, (_, _) =>
        {
            if (breaksAgain) Net.GiveUpServer("test");
            return breaksAgain = false;
        });
        Login();
        GameStateMgr.getInstance().m_gameCurState = GameSceneState.STATE_GAME;
        Server.Cut();
        Until(() => !Net.IsConnected(), "the loss is noticed");
        // Clearing only after the loss is noticed keeps the first login's requests out of the
        // checks below.
        Server.Got.Clear();
        // SendCmd answers false without a connection, yet the request is kept for the reconnect.
        Assert.False(new reqSkillStartCmd { cmdVo = { wdSkillId = 101 } }.SendCmd());
        Assert.False(new stMoveCmd { x = 1 }.SendCmd());
        Assert.False(new stMoveCmd { x = 2 }.SendCmd());
        Until(() => InMap && Server.Got.Contains("6/1"), "reconnect");
        // Three requests were kept but two go out: the skill first, then a single move. Its x is
        // 2, so the later move has replaced the earlier one.
        Assert.Equal(["13/4", "6/1"], Server.Got.Where(got => got is "13/4" or "6/1"));
        Assert.Equal(2, BitConverter.ToSingle(Server.Bodies.Last(body => body[0] == 6), 6 + 10));
        Assert.Equal(101u, BitConverter.ToUInt32(Server.Bodies.Last(body => body[0] == 13), 6 + 23));
    }

    [Fact]
    public void Without_a_server_the_attempts_end_and_the_login_can_be_asked_for()
    {
        Login();
        GameStateMgr.getInstance().m_gameCurState = GameSceneState.STATE_GAME;
        Server.Refuses = true;
        Server.Cut();
        Until(() => Messages.reConnectState == EReConnectState.ReConnectStop, "the attempts end");
        // The state can already say stop while the last attempt is still open, so both are awaited
        // before the 100 steps that must bring no new attempt.
        Until(Net.IsDisconnected, "the last attempt ends");
        Steps(100);
        Assert.Equal(EReConnectState.ReConnectStop, Messages.reConnectState);

        Server.Refuses = false;
        Server.Got.Clear();
        Messages.reLogin();
        Until(() => InMap, "login by hand");
        Assert.Contains("1/6", Server.Got);
    }

    [Fact]
    public void Before_play_the_end_of_the_attempts_leads_back_to_the_login()
    {
        Server.Refuses = true;
        Messages.beginConnectToGateway();
        // Outside STATE_GAME the end of the attempts empties UserId instead of waiting for
        // reLogin.
        Until(() => AppConst.UserId.Length == 0, "return to login");
        Until(Net.IsDisconnected, "the last attempt ends");
        Assert.False(Messages.pauseProcessPacket);

        Server.Refuses = false;
        // The name has to be set again, because the return to the login has emptied it.
        AppConst.setUserId("ann");
        GameStateMgr.getInstance().m_gameCurState = GameSceneState.STATE_LOGIN;
        Login();
    }

    [Fact]
    public void A_connection_that_the_client_closes_stays_closed()
    {
        Login();
        Net.ClientCloseServer();
        Steps(200);
        Assert.True(Net.IsDisconnected());
        Assert.False(Messages.isReConnecting());
    }

    [Fact]
    public void An_account_taken_over_elsewhere_is_not_taken_back()
    {
        Login();
        Server.Got.Clear();
        // The server ends the connection at once, so the notice is only read when the loss is already known.
        Server.Link.Send([1, 11, 0, 0, 0, 0]);
        Server.Link.Dispose();
        Until(() => Messages.beKicking, "the notice");
        Steps(200);
        Assert.Equal((false, true), (Messages.isReConnecting(), Net.IsDisconnected()));
        Assert.Empty(Server.Got);
    }

    [Fact]
    public void In_the_hall_a_role_waits_for_its_package()
    {
        AppConst.PF = "pzgame";
        Messages.beginConnectToGateway();
        Until(() => Proxy.getCurrentSelectUserInfo() != null, "the first account's role");
        Messages.beginConnectToGateway();
        Until(Net.IsConnected, "the second account's login");
        // The event comes when the second account is connected. It must not enter the role that
        // the first account left waiting, so 16/3 may not appear even after both logins have sent
        // their 1/5.
        EventManager.getInstance().Send(LoadEvent.SUBPACKAGE_LOADED);
        Until(() => Server.Got.Count(got => got == "1/5") == 2, "the second account's role");
        Assert.DoesNotContain("16/3", Server.Got);

        // A role just created enters without being chosen.
        Server.Link.Send(new stSceneMapInitUserCmd { mapVo = new MapVo { mapTempId = Server.MapTempId } });
        Until(() => Messages.pauseProcessPacket, "the map");
        // For 900 steps the map stays pending: the connection must hold and currMapVo must stay
        // null, since this login has had no package event.
        Steps(45 * 20);
        Assert.Equal((true, null), (Net.IsConnected(), GameMain.getInstance().currMapVo));
    }

    [Fact]
    public void Without_its_files_a_map_is_left()
    {
        // Builds a table with a single map, 101, and reads the configuration from that folder for
        // the rest of the test.
        Directory.CreateDirectory($"{Folder}/content/tables");
        File.WriteAllText($"{Folder}/content/tables/Map_c.tbl", "mapId=101 mapFileName=field/novice_village_01 fatigueNpcType=0");
        ContentTool.ConfigurationBuilder.Build([$"{Folder}/content"], $"{Folder}/out");
        using var files = ConfigStreams.UseFolder($"{Folder}/out/Assets");
        Server.MapTempId = 0x40065000;
        Messages.beginConnectToGateway();
        Until(() => Server.Got.Contains("32/73"), "transfer to the town");
        Assert.Null(GameMain.getInstance().currMapVo);
        // The request names map 100, where a normal login ends, in the field eight bytes after the
        // first.
        Assert.Equal((2u, 100u), (BitConverter.ToUInt32(Server.Bodies[^1], 6), BitConverter.ToUInt32(Server.Bodies[^1], 14)));
    }

    [Fact]
    public void An_unknown_host_ends_the_attempt_once()
    {
        int settled = 0, timedOut = 0;
        // Names under .invalid never resolve, so the attempt has to fail at the lookup. The 30
        // steps after the first callback would reveal a second one.
        Net.beginConnnect("no-such-host.invalid", 1, _ => settled++, () => timedOut++);
        Until(() => settled + timedOut > 0, "unknown host");
        Steps(30);
        Assert.Equal((0, 1), (settled, timedOut));
    }
}
