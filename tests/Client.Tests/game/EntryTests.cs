/*
 * Drives the client from launch through the login into the world and back while something beside
 * that road is broken: scripts, the disk, a long pause, an unreadable timetable, a newer release
 * or a running check of the maps. A test launches, calls Enter to log in and lets UntilThere wait
 * for the world, with the fault planted before or after that. These helpers, like Until and Steps,
 * are inherited. The tests reach the client through its singletons and Lua state, and wait for
 * conditions instead of counting frames where the moment is not fixed.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The road into the world and back, when something beside it goes wrong.</summary>
public class EntryTests(BuiltContent content) : EnteringTest(content)
{
    [Fact]
    public void Failing_scripts_keep_nobody_out()
    {
        Launch();
        string[] moments = ["SetGameSceneState", "StartEnterGame", "ClearSceneData", "OnOpenDefaultWindow", "EnterGame", "EnterLogin", "rest"];
        // DoText returns the results of the chunk, and the first is a Lua function that raises an
        // error whenever it is called. The same function takes the place of all nine script
        // functions replaced below.
        var failing = GameLuaClient.GetMainLuaState()!.DoText("return function() error('broken') end")[0];
        DataManager.getInstance().getLuaManager("sceneMapDropManager")!["Clear"] = failing;
        DataManager.getInstance().getLuaManager("luaStateManager")!["processStateEffect"] = failing;
        // OnOpenDefaultWindow belongs to the table of the UI manager, the other six names to that
        // of the data manager.
        foreach (var moment in moments)
            (moment == "OnOpenDefaultWindow" ? UIManager.getInstance().luaUIManager : DataManager.getInstance().luaDataManager)![moment] = failing;
        Enter("go");
        UntilThere();
        MessageEventsMgr.getInstance().ReturnLogin(true);
        Until(() => UIManager.getInstance().IsShow(UINameDict.LoginUI), "the login is back");
        Enter("go");
        UntilThere();
        // Each of the seven names must begin some complaint, so a hook that was never called fails
        // the test just as one that blocked the way would.
        foreach (var moment in moments) Assert.Contains(Complaints, line => line.Text.StartsWith(moment + " of the scripts"));
    }

    [Fact]
    public void A_disk_that_takes_nothing_keeps_nobody_out()
    {
        // Nothing can be written below a file, nor over a folder.
        Directory.CreateDirectory(Path.Combine(Folder, "data/preferences.txt"));
        Directory.CreateDirectory(Path.Combine(Folder, "data/device.txt"));
        File.WriteAllText(Path.Combine(Folder, "persistent"), "");
        Launch();
        Enter("go");
        UntilThere();
        // A level set on the server has to reach the client's own player, which proves a working
        // session and not just a loaded map.
        Server.Run("level 12");
        Until(() => Own.level == 12);
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(11, true)]
    public void Who_was_minimised_for_long_comes_back_to_the_login(int minutes, bool ends)
    {
        Launch();
        Enter("go");
        UntilThere();
        App.SetPaused(true);
        // Steps of one second: 9 minutes make 540 of them and 11 make 660, one on either side of
        // the limit.
        Steps(minutes * 60, 1);
        App.SetPaused(false);
        Steps(45);
        // The two values must be opposite: a session that ended shows the login and has no
        // connection, one that lasted has a connection and no login.
        Assert.Equal((ends, !ends), (UIManager.getInstance().IsShow(UINameDict.LoginUI), NetSystem.getInstance().IsConnected()));
        if (ends) Enter("go");
        UntilThere();
    }

    [Fact]
    public void An_activity_whose_hours_cannot_be_read_is_left_out()
    {
        Launch();
        Enter("go");
        UntilThere();
        // The Lua function publishes an activity and returns by how much the timetable grew, so
        // each call measures itself: 0 for the start "soon", 1 for "00:00".
        using var known = (LuaFunctionRef)GameLuaClient.GetMainLuaState()!.DoText("""
            local activities = require("Data/activities").timeIngActiveManager
            return function(from)
                local before = #activities.timetable
                activities:publish { id = 200, name = "Regatta", icon = "fish", from = from, to = "23:59", text = "", act = function() end }
                return #activities.timetable - before
            end
            """, "test")[0]!;
        Assert.Equal((0, 1), (Convert.ToInt32(known.Call("soon")[0]), Convert.ToInt32(known.Call("00:00")[0])));
        Assert.Contains(Complaints, line => line.Text.Contains("Regatta"));
    }

    [Fact]
    public void A_failing_script_keeps_nobody_from_the_map()
    {
        Launch();
        GameLuaClient.GetMainLuaState()!.DoText("EventManager.getInstance():AddLuaEvent('MapLoadCmp', function() error('a mistake') end)", "test");
        Enter("go");
        UntilThere();
        Assert.Contains(Complaints, line => line.Text.Contains("a mistake"));
    }

    [Fact]
    public void An_activity_that_was_published_meanwhile_is_there_after_the_entry()
    {
        LaunchFromBundles();
        Enter("go");
        UntilThere();
        UIManager.getInstance().Show("TimeActivityTips");
        // The order of the conditions matters: the window is looked into once it is shown, and the
        // row's name is read once a row exists.
        Until(() => UIManager.getInstance().IsShow("TimeActivityTips") && Shows(Window("TimeActivityTips"), "list/rows/row(Clone)")
            && TextOf(Window("TimeActivityTips"), "list/rows/row(Clone)/name") == "Fresh bread", "it is the first of the day");
    }

    [Fact]
    public void A_release_that_comes_between_two_logins_starts_the_game_anew()
    {
        LaunchFromBundles();
        // The device's scripts aren't the server's any more.
        DownloadManager.getInstance().clearClientCrcFileItem("lua.ab");
        // The login is left after the checksum entry was cleared, so that the mismatch is met on
        // the way back. The test then waits for the program to quit.
        MessageEventsMgr.getInstance().ReturnLogin(false);
        Until(() => App.Quitting);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_check_of_all_maps_ends_at_the_login(bool early)
    {
        LaunchFromBundles();
        Check();
        UntilLogin();
        Enter("go");
        UntilThere();
        Check();
        // The flag concerns the second check alone: it is either broken off at its first map by
        // leaving for the login, or left to run to its end.
        if (early) MessageEventsMgr.getInstance().ReturnLogin(false);
        UntilLogin();
        // None of the maps comes any more.
        Steps(100);
        Assert.Equal("TOV_Game", Scenes.ActiveName);
        Enter("go");
        UntilThere();

        // Returns as soon as the first map is active, so the check is still running when the
        // caller goes on.
        void Check()
        {
            UIMiscUtils.ShowDebugWinInPhone();
            Objects.FindAny<ShowDebugInPhone>()!.checkSceneAB();
            Until(() => Scenes.ActiveName == "novice_village_01", "it has come to the field");
        }

        void UntilLogin() => Until(() => Scenes.ActiveName == "TOV_Game" && UIManager.getInstance().IsShow(UINameDict.LoginUI)
            && SceneObject.Find("CameraAA(Clone)") != null, "the login is back, with its hill");
    }

    [Fact]
    public void The_load_test_ends_at_the_login_once_it_has_replaced_the_map()
    {
        LaunchFromBundles();
        Enter("go");
        UntilThere();
        UIMiscUtils.ShowDebugWinInPhone();
        ResTestor.startRunTest();
        // Stopping earlier would prove little, since the map of the entry would still be there to
        // return from.
        Until(() => Scenes.ActiveName != "harbour_town", "another map is there");
        ResTestor.stopRunTest();
        Until(() => Scenes.ActiveName == "TOV_Game" && UIManager.getInstance().IsShow(UINameDict.LoginUI), "the login is back");
        Enter("go");
        UntilThere();
    }
}
