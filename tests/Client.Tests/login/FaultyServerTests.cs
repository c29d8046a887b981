/*
 * Plays the whole client against the practice server while that server is told to ignore, hold
 * back, shorten or repeat messages, to cut the line or to stay away. A test launches, logs in,
 * then alternates Server.Run, which causes the trouble, with Until, which waits for what the
 * client makes of it. The account decides the way in: go reaches the town without a click, two
 * must choose a role first and nina creates one. Where an earlier message could satisfy a wait,
 * its count is taken beforehand and has to grow.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Whatever the server does, the player is told and can go on.</summary>
public class FaultyServerTests(BuiltContent content) : EnteringTest(content)
{
    static bool Open(string window) => UIManager.getInstance().IsShow(window);
    /// <summary>
    /// Joins four conditions, so a scene that still loads or a line that is being restored counts
    /// as not playing. That is why the negated form can show that a loss has been noticed.
    /// </summary>
    static bool Playing => GameStateMgr.getInstance().m_gameCurState == GameSceneState.STATE_GAME && !DataManager.getInstance().m_isSceneLoading
        && NetSystem.getInstance().IsConnected() && !MessageEventsMgr.getInstance().isReConnecting();

    [Fact]
    public void A_login_without_an_answer_can_be_repeated()
    {
        Launch();
        // The two steps are ignored in separate rounds, so the login gets stuck at a different
        // point each time.
        foreach (var step in new[] { "1/6", "1/5" })
        {
            Server.Run("ignore " + step);
            Enter("two");
            Until(() => Box != null, $"no answer to {step} is told");
            Assert.False(GameLogingUIMgr.getInstance().isLoadingShowing());
            // The box has to go before the next round, because its wait for Box != null would
            // otherwise be met at once by the old message.
            UIManager.getInstance().HideMessageBox();
        }
        // Nothing lifts the last ignore, so this login also shows that one ignore doesn't last.
        Enter("two");
        Until(() => Open(UINameDict.SelectRoleUI), "the roles are there");
    }

    [Fact]
    public void A_connection_lost_before_the_choice_of_a_role_chooses_none()
    {
        Launch();
        // With the answer to 1/5 withheld the login stays open, and the cut below falls right into
        // it.
        Server.Run("ignore 1/5");
        Enter("two");
        Until(() => Server.Log.Frames.Any(frame => frame.Key == "1/5"), "the login is under way");
        Server.Run("cut");
        Until(() => Open(UINameDict.SelectRoleUI), "the roles are there");
        // A second cut, this time with the roles on the screen. The client has to log in again by
        // itself and still stay at the choice.
        CutAndReturn();
        Assert.True(Open(UINameDict.SelectRoleUI));
        // Checked before the click on startGameBtn, while the player has chosen nothing yet, so a
        // 16/3 here could only come from the client itself.
        Assert.DoesNotContain(Server.Log.Frames, frame => frame.Key == "16/3");
        Click(Window(UINameDict.SelectRoleUI), "startGameBtn");
        Until(() => Playing, "the town is entered");
    }

    [Fact]
    public void A_connection_lost_during_the_creation_of_a_role_keeps_what_was_typed()
    {
        Launch();
        Enter("nina");
        Until(() => Open(UINameDict.CreateRole), "the creation opens");
        var name = Window(UINameDict.CreateRole).Find("rightGroup/createGroup/NameImage/InputText")!.GetComponent<InputField>()!;
        // The suggestion has to be there before the typing, or it might arrive later and take the
        // place of the typed name.
        Until(() => name.Value.Length > 0, "the server suggests a name");
        name.Value = "Nina";
        // The button is pressed while the line is cut. That press may come to nothing, but the
        // window and its text must outlast the return, so that the second press creates the role
        // under the typed name.
        CutAndReturn(() => Click(Window(UINameDict.CreateRole), "rightGroup/createGroup/createRoleBtn"));
        Assert.Equal("Nina", name.Value);
        Click(Window(UINameDict.CreateRole), "rightGroup/createGroup/createRoleBtn");
        Until(() => Playing, "the town is entered");
        Assert.Equal("Nina", GameNetProxy.getInstance().getCurrentSelectUserInfo()!.name);
    }

    [Fact]
    public void A_player_whose_server_was_away_comes_back()
    {
        Launch();
        Enter("go");
        Until(() => Playing, "the town is entered");
        // The server will not know this ticket.
        Server.Run("send 1/23 01001F0001000000" + "676F" + new string('0', 62));
        // The login has brought one 1/23 already, so a count above one means that the ticket sent
        // here is out. The steps after it give the client time to take it in before the cut.
        Until(() => Server.Log.Frames.Count(frame => frame.Key == "1/23") > 1, "the ticket is sent");
        Steps(5);
        Server.Run("cut");
        // Without this wait the next one could pass at once, as Playing still holds until the
        // client notices the cut.
        Until(() => !Playing, "the loss is noticed");
        Until(() => Playing, "the login from the start");

        Server.Run("away 600");
        Until(() => Open("ReConnect"), "the player is asked");
        Server.Run("away 0");
        // The server is reachable again, but an attempt may still be running. The click waits for
        // its end, so that the return comes from the button.
        Until(NetSystem.getInstance().IsDisconnected, "the last attempt ends");
        // The return is made harder: the map entry is damaged once on the way, as in
        // A_damaged_map_entry_is_asked_for_again.
        Server.Run("short 3/28 2");
        Click(Window("ReConnect"), "card/again");
        Until(() => Playing && !Open("ReConnect"), "the player is back");
    }

    [Theory]
    [InlineData("two", GameEvent.EnterSelOrCreateRole)]
    [InlineData("go", SceneEvent.START_LOAD_SCENE)]
    [InlineData("go", SceneEvent.MAPFILE_LOADED)]
    public void The_way_back_is_open_while_a_scene_loads(string account, string moment)
    {
        LaunchFromBundles();
        var reached = false;
        // Registered before the login, so that the event can't pass unseen. The handler just sets
        // a flag, and the return is called from the test after the wait.
        EventManager.getInstance().Add(moment, (_, _) => reached = true);
        Enter(account);
        Until(() => reached, moment);
        MessageEventsMgr.getInstance().ReturnLogin(true);
        Until(() => Open(UINameDict.LoginUI) && !Objects.FindAll<LoadingManager>().Any(screen => screen.isProgressShowing()), "the login is there to be seen");
        // Gives the load that was broken off time to finish late. If it still switched the scene,
        // the next check would find another name than that of the login's scene.
        Steps(50);
        Assert.Equal("TOV_Game", Scenes.ActiveName);
        Enter("go");
        Until(() => Playing, "the town is entered");
    }

    [Theory]
    [InlineData("short 3/28 2")]
    [InlineData("short 5/70 2")]
    [InlineData("short 3/2 2")]
    public void A_damaged_map_entry_is_asked_for_again(string fault)
    {
        Launch();
        // The fault is set before the login and again before the journey, so both the first entry
        // and a change of map have to recover from it.
        Server.Run(fault);
        Enter("go");
        UntilThere();
        Server.Run(fault);
        Server.Run("map 101");
        UntilThere(Field);
        // Standing on the map isn't enough: the list of players must also hold the own role under
        // the number that roleVo carries.
        Until(() => Playing && Own.roleVo is { } own && ScenePlayerManager.getInstance().getPlayer(own.tempID) != null, "client and server agree");
    }

    [Theory]
    [InlineData("short 3/28 2")]
    [InlineData("short 5/70 2")]
    public void A_map_entry_that_stays_damaged_is_told(string fault)
    {
        Launch();
        Enter("go");
        UntilThere();
        // One fault is repaired by asking again, as the test above shows. Three in a row for one
        // journey outlast that, and the player gets a box that must be answered.
        for (int i = 0; i < 3; i++) Server.Run(fault);
        Server.Run("map 101");
        Until(() => Box is { MustBeAnswered: true }, "the player is told");
        Click(Box!.Transform, "OkBtn");
        Until(() => Open(UINameDict.LoginUI), "the login is back");
        Enter("go");
        // The new login leads to the field and not to the town, as the server has already counted
        // the journey.
        UntilThere(Field);
        Until(() => Playing, "the field is entered");
    }

    [Fact]
    public void A_journey_that_the_server_forgets_leads_back_to_the_login()
    {
        Launch();
        Enter("go");
        UntilThere();
        // With 5/70 held back the journey can't be completed. It is released before the box is
        // answered, so that the new login isn't held up as well.
        Server.Run("hold 5/70");
        Server.Run("map 101");
        Until(() => Box is { MustBeAnswered: true }, "the player is told");
        Server.Run("release");
        Click(Box!.Transform, "OkBtn");
        Until(() => Open(UINameDict.LoginUI), "the login is back");
        Enter("go");
        UntilThere(Field);
    }

    [Theory]
    [InlineData("go")]
    [InlineData("two")]
    public void A_server_may_send_players_to_another_one(string account)
    {
        Launch();
        Enter(account);
        if (account == "two")
        {
            Until(() => Open(UINameDict.SelectRoleUI), "the roles are there");
            Click(Window(UINameDict.SelectRoleUI), "startGameBtn");
        }
        UntilThere();
        // The round is played twice, ending once with a move within the town and once with one to
        // the field, so a second change of server starts from a state that the first has left.
        foreach (string map in (string[])["100", "101"])
        {
            int logins = Server.Log.Count("1/5", true);
            // Repeats the body of the last 1/4 in the log, so the client is sent to an address
            // that it can reach. The growing count of 1/5 shows that it has really logged in
            // there.
            Server.Run("send 1/4 " + Convert.ToHexString(Server.Log.Frames.Last(frame => frame.Key == "1/4").Body));
            Until(() => Server.Log.Count("1/5", true) > logins, "the other server is asked");
            // The later of the server's 16/1 and 3/255 has to be a 3/255. A list of roles with no
            // arrival after it would mean that the player isn't back on a map.
            Until(() => Playing && Server.Log.Frames.Last(frame => !frame.FromClient && frame.Key is "16/1" or "3/255").Key == "3/255", "the player goes on there");
            Until(() => !Own.isChangeSceneing() && !MainPlayer.IsMoveDisabled());
            var before = Own.getPos();
            Input.FeedKey(KeyCode.S, true);
            Until(() => Own.getPos() != before, "the player walks");
            // The key has to be let go, or the player would walk on during the change of map and
            // in the next round.
            Input.FeedKey(KeyCode.S, false);
            Assert.True(Open(UINameDict.SkillControl));
            Server.Run("map " + map);
            UntilThere(uint.Parse(map));
        }
    }

    [Fact]
    public void Whoever_is_asked_to_connect_again_can_do_so()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("send 1/26 00");
        Until(() => Open("ReConnect"), "the player is asked");
        // Counted while the window is open and before the click, so that just a login caused by
        // the button ends the wait.
        int logins = Server.Log.Count("1/5", true);
        Click(Window("ReConnect"), "card/again");
        Until(() => Server.Log.Count("1/5", true) > logins && Playing && !Open("ReConnect"), "the player is back");
    }

    [Fact]
    public void A_list_of_roles_during_play_changes_nothing()
    {
        Launch();
        Enter("two");
        Until(() => Open(UINameDict.SelectRoleUI), "the roles are there");
        Click(Window(UINameDict.SelectRoleUI), "startGameBtn");
        UntilThere();
        var scene = Scenes.ActiveName;
        Server.Run("send 16/1 " + Convert.ToHexString(Server.Log.Frames.Last(frame => frame.Key == "16/1").Body));
        Steps(100);
        // Compared as one tuple, so a failure shows all three values together.
        Assert.Equal((true, false, scene), (Playing, Open(UINameDict.SelectRoleUI), Scenes.ActiveName));
    }

    [Fact]
    public void Whoever_is_logged_in_elsewhere_stands_still()
    {
        Launch();
        Enter("go");
        UntilThere();
        var before = Own.getPos();
        Input.FeedKey(KeyCode.W, true);
        Until(() => Own.getPos() != before, "the player walks");
        Server.Run("kick");
        Until(() => Box is { MustBeAnswered: true }, "the player is told");
        // Lets the last movement run out before the place is noted. W stays pressed during the 50
        // steps that follow, so standing still means that the input is blocked.
        Steps(5);
        var there = Own.getPos();
        Steps(50);
        Assert.Equal(there, Own.getPos());
        Input.FeedKey(KeyCode.W, false);
        Click(Box!.Transform, "OkBtn");
        Until(() => Open(UINameDict.LoginUI), "the login is back");
        Enter("go");
        UntilThere();
        // The block must end with the new login, which a change of place under S proves.
        before = Own.getPos();
        Input.FeedKey(KeyCode.S, true);
        Until(() => Own.getPos() != before, "the player walks again");
    }

    [Theory]
    [InlineData(999, false)]
    [InlineData(0, true)]
    public void A_map_that_the_client_does_not_know_leads_back_to_the_town(int map, bool empty)
    {
        Launch();
        Enter("go");
        UntilThere();
        byte[] entry = [.. Server.Log.Frames.Last(frame => frame.Key == "3/28").Body];
        // Works on a copy of the last 3/28 body. Empty clears it whole and leaves map unused;
        // otherwise the first four bytes are replaced, with the map number from bit 12 upwards:
        // 999 * 4096 is 0x3E7000, which gives 0x103E7000.
        if (empty) Array.Clear(entry);
        else BitConverter.GetBytes(0x10000000 + map * 4096).CopyTo(entry, 0);
        Server.Run("send 3/28 " + Convert.ToHexString(entry));
        Until(() => Server.Log.Frames.Any(frame => frame.Key == "32/73"), "the way back is asked for");
        UntilThere();
        Until(() => Playing && !GameLogingUIMgr.getInstance().isLoadingShowing(), "the town is there to be seen");
    }
}
