/*
 * Plays the client from start to finish on the window thread and checks it through the game's own
 * singletons. One test logs in, creates a role, lives a day of tasks, changes maps, loses the
 * connection and comes back with a second account; the other enters the world offline. The steps
 * build on one another, so an early step that leaves the player elsewhere upsets the later ones.
 * After a click or a server command, a test mostly waits for a condition that shows the effect.
 * Both tests end by demanding that the game has gathered no complaints.
 */
using System.Diagnostics;
using System.Numerics;
using Client;
using Client.Tests;
using Engine;
using Xunit;

namespace Road.Tests;

/// <summary>The road that a player walks, from the first start to the town and back to the login.</summary>
public class RoadTests(WindowThread window, BuiltContent content) : IClassFixture<BuiltContent>
{
    /// <summary>
    /// These ids are compared with currMapVo.mapId and match the numbers given to the server's map
    /// command.
    /// </summary>
    const uint Town = 100, Field = 101;
    const string Enter = "enterGame/enter", Account = "enterGame/InputAccountName", News = "notice/popFrameWindow/CommonButton";

    /// <summary>
    /// Looked up anew at each use, so no condition holds on to an earlier player. It needs a
    /// GameMain, so conditions that may run before one exists test for that first.
    /// </summary>
    static MainPlayer Own => GameMain.getInstance().m_SelfPlayer;

    /// <summary>
    /// Without a loading manager the comparison is null == true, which counts as not loading.
    /// </summary>
    static bool Loading => UIManager.getInstance().m_LoadIngMgr.OrNull()?.isProgressShowing() == true;

    /// <summary>
    /// The map is compared first: without a GameMain or a map the result is false and Own is not
    /// touched. Being on the map is not enough, as the player must also be loaded, free to move and
    /// past the loading screen.
    /// </summary>
    static bool StandsOn(uint map) =>
        GameMain.getInstance().OrNull()?.currMapVo?.mapId == map && Own.isLoaded() && !Own.isChangeSceneing() && !MainPlayer.IsMoveDisabled()
        && !Loading;

    static void LogIn(PlayedGame game, string account)
    {
        // Either the login or the news popup may show first, so both end the wait. The popup is
        // looked for again a second later and closed only if it is there.
        game.Until(() => PlayedGame.Shows(UINameDict.LoginUI, "enterGame/onClick") || PlayedGame.Shows(UINameDict.LoginUI, News), "the login is there");
        game.Wait(1);
        if (PlayedGame.Shows(UINameDict.LoginUI, News)) game.Click(UINameDict.LoginUI, News);
        game.Click(UINameDict.LoginUI, Account);
        // Empties the field, so that the typed account is not added to a name already in it.
        PlayedGame.Find(UINameDict.LoginUI, Account)!.GetComponent<InputField>()!.Value = "";
        game.Type(account);
        game.Picture("login");
        game.Click(UINameDict.LoginUI, Enter);
    }

    /// <summary>
    /// The clock serves only the note. Pass one started at the click or command to measure the
    /// whole way, or a new one to measure just this wait. If the player already stands on the map,
    /// the wait ends at once.
    /// </summary>
    static void WaitForTown(PlayedGame game, Stopwatch clock, uint map = Town)
    {
        game.Until(() => StandsOn(map), $"the player stands on map {map}");
        game.Note($"map {map} after {clock.Elapsed.TotalSeconds:0.0} s");
        game.Wait(1);
    }

    static void WalkAhead(PlayedGame game)
    {
        var from = Own.getPos();
        // The key stays down until it is fed as released, so one press carries the player over
        // many frames, here until more than 3 units from the start.
        Input.FeedKey(KeyCode.W, true);
        game.Until(() => Vector3.Distance(from, Own.getPos()) > 3, "the player walks");
        Input.FeedKey(KeyCode.W, false);
        game.Wait(0.1);
    }

    static void TapTask(PlayedGame game) => game.Click(UINameDict.Task, "tableGroup/tab0/taskList/Viewport/Content/TaskItem(Clone)");

    /// <summary>Hears everybody out who speaks, until a step of a task is accepted.</summary>
    static void Talk(PlayedGame game, uint task, uint step)
    {
        while (true)
        {
            // Ends on whichever comes first, the accepted step or a speaker. The step is tested
            // before each click, so a talk still open after acceptance is not clicked on.
            game.Until(() => IsOn() || PlayedGame.Shows(UINameDict.VisitNpc, "bottomImg"), $"somebody speaks on the way to step {step} of task {task}");
            if (IsOn()) return;
            game.Click(UINameDict.VisitNpc, "bottomImg");
        }

        // The pattern also fails on null, so a step that the task manager does not know yet counts
        // as not accepted.
        bool IsOn() => TaskManager.getInstance().GetSubTaskVo(task, step) is { isCanRevTask: false };
    }

    /// <summary>Tasks, a fight, a new coat, a guild, and the next morning.</summary>
    static void LiveADay(PlayedGame game)
    {
        const uint Bread = 1001, Coat = 1109012;
        // Bag and Worn choose which store getPropNumByTypeAndPropId counts in, so the same coat
        // can be told apart before and after it is put on.
        const int Bag = 1, Worn = 2, GuildButton = 902;
        var items = PropManager.getInstance();
        var server = game.Server!;

        // Counted before the task, because the check below is relative: with 2 loaves now, 5 are
        // expected after the talk.
        uint bread = items.getPropNumByTypeAndPropId(Bag, Bread);
        // The hint points at the task. One tap leads to Mara and on to Tomas.
        game.Wait(1);
        TapTask(game);
        Talk(game, 2, 1);
        game.Picture("first-task-done");
        Assert.Equal(bread + 3, items.getPropNumByTypeAndPropId(Bag, Bread));

        server.Run("map 101 133 131");
        WaitForTown(game, Stopwatch.StartNew(), Field);
        Talk(game, 2, 2);
        server.Run("map 101 99 143");
        // The player was on map 101 before this command too, so StandsOn could not tell whether it
        // has taken effect. A fixed wait stands in its place.
        game.Wait(1);
        TapTask(game);
        game.Until(() => Own.isAutoAttacking(), "the player fights");
        // Fighting alone proves little; the kill must also be counted for step 2, which the talk
        // above had to accept first.
        game.Until(() => TaskManager.getInstance().GetSubTaskVo(2, 2) is { } hunt && hunt.getKillNum() > 0, "a slime is gone");
        game.Picture("fight");

        server.Run($"give {Coat}");
        game.Until(() => PlayedGame.Shows(UINameDict.GuidePropUI, "btn"), "the coat is offered");
        // The hint for it comes first.
        game.Wait(1);
        // The button is looked up afresh by the lambda, and success is read from the worn items,
        // not from the window.
        game.ClickUntil(() => PlayedGame.Find(UINameDict.GuidePropUI, "btn"), () => items.getPropNumByTypeAndPropId(Worn, Coat) == 1, "the coat is on");
        game.Picture("coat");

        server.Run("level 12");
        var button = game.Button(GuildButton);
        game.ClickUntil(() => button, () => PlayedGame.Shows(UINameDict.GuildList), "the guilds are listed");
        game.Wait(0.5);
        game.Picture("guilds");
        // Any missing link, such as a list not yet open or a row without its guild, gives null
        // instead of an exception. The player's guild id turning nonzero is the sign of success.
        game.ClickUntil(() => UIManager.getInstance().getUiGameObjectByName(UINameDict.GuildList)?.FindAllBelow<GuildListItemRender>()
            .FirstOrDefault(cell => cell.guildSortInfo?.guildName == "Lanterns")?.Transform.Find("optButton"), () => Own.dwGuildID != 0, "a guild takes the player");
        game.Picture("guild");
        game.Click(UINameDict.GuildJoinWelcomeUI, "okBtn");

        server.Run("rounds 4");
        // The loop count must reach 4 first; otherwise the 0 awaited after the day command could
        // be the old value. Missing daily data equals neither number, so both waits go on.
        game.Until(() => TaskManager.getInstance().dailyTaskData?.curLoop == 4, "four rounds are done");
        server.Run("day");
        game.Until(() => TaskManager.getInstance().dailyTaskData?.curLoop == 0, "another day begins");
        server.Run("map 100");
        WaitForTown(game, Stopwatch.StartNew());
        game.Picture("next-morning");
    }

    [Fact]
    public void A_new_player_creates_a_role_and_walks_through_the_world() => window.OnThread(() =>
    {
        // Started before the game is made, so the noted login time includes its construction.
        var start = Stopwatch.StartNew();
        using var game = new PlayedGame(content, "new-player");
        game.Wait(0.7);
        game.Picture("start");
        game.Until(() => UIManager.getInstance().IsShow(UINameDict.LoginUI), "the login window opens");
        game.Note($"login after {start.Elapsed.TotalSeconds:0.0} s");
        game.Wait(1.5);
        game.Picture("news");
        LogIn(game, "nina");
        game.Until(() => PlayedGame.Shows(UINameDict.CreateRole, "rightGroup/createGroup/createRoleBtn"), "a role can be created");
        game.Wait(3.5);
        game.Picture("create-role");
        game.Click(UINameDict.CreateRole, "leftGroup/roleItem_1/rolebtn");
        game.Wait(4);
        game.Picture("other-job");
        var entering = Stopwatch.StartNew();
        game.Click(UINameDict.CreateRole, "rightGroup/createGroup/createRoleBtn");
        // Loading may be over before a check sees it, so standing in the town is accepted as well.
        game.Until(() => Loading || StandsOn(Town), "the way to the town shows");
        game.Wait(0.4);
        game.Picture("loading");
        WaitForTown(game, entering);
        game.Picture("town");

        LiveADay(game);

        // Whoever steers no longer follows a task. Then a click on the ground.
        WalkAhead(game);
        game.Until(() => !Own.isMoving(), "the player stands");
        var from = Own.getPos();
        // The target lies 3 back on x and 2 ahead on z, about 3.6 units away (the root of 13). The
        // range of 2 to 5 asserted below leaves room around that.
        var screen = CameraManager.getInstance().getMainCamera()!.WorldToScreen(from + new Vector3(-3, 0, 2));
        // Something of the interface under this point would take the click in place of the ground.
        game.Until(() => PointerHub.Current.Cast(new(screen.X, screen.Y)).Count == 0, "no hint lies there any more");
        // Somebody may just cross there, who is chosen instead.
        for (var tries = 0; tries < 5 && !Own.isMoving(); tries++)
        {
            game.Click(new Vector2(screen.X, screen.Y));
            game.Wait(0.5);
        }
        game.Until(() => Vector3.Distance(from, Own.getPos()) > 2 && !Own.isMoving(), "the player walks there");
        Assert.InRange(Vector3.Distance(from, Own.getPos()), 2, 5);
        game.Picture("walked");

        game.Server!.Run("state add 17");
        game.Wait(0.5);
        game.Picture("fight-state");
        game.Server.Run("state del 17");

        // To another map, and to another line of it.
        entering.Restart();
        game.Server.Run("map 101");
        WaitForTown(game, entering, Field);
        game.Picture("field");
        game.Server.Run("line 2");
        // StandsOn(Field) is still true from before the command. This second lets the change of
        // line begin; without it the next wait could end at once.
        game.Wait(1);
        WaitForTown(game, Stopwatch.StartNew(), Field);
        game.Picture("second-line");

        // The connection goes in the middle of a walk.
        Input.FeedKey(KeyCode.W, true);
        game.Wait(0.5);
        game.Server.Run("cut");
        game.Until(() => !NetSystem.getInstance().IsConnected(), "the connection is lost");
        game.Picture("cut");
        // Being connected is not enough, since the reconnecting must be finished too. W stays down
        // all this time and is released only afterwards, so the loss falls within the walk.
        game.Until(() => NetSystem.getInstance().IsConnected() && !MessageEventsMgr.getInstance().isReConnecting(), "the connection is back");
        Input.FeedKey(KeyCode.W, false);
        WaitForTown(game, Stopwatch.StartNew(), Field);
        game.Picture("back");

        // Back to the login, and in with another account.
        UIManager.getInstance().ShowMainFrame(4, 4, 0);
        game.Until(() => PlayedGame.Shows(UINameDict.UIFrame, "content/AccountPage(Clone)/panel/login"), "the settings open");
        game.Click(UINameDict.UIFrame, "content/AccountPage(Clone)/panel/login");
        // A missing GameMain passes as well as a missing map: both mean that the world has been
        // left.
        game.Until(() => !Loading && GameMain.getInstance().OrNull()?.currMapVo == null, "the login comes back");
        LogIn(game, "two");
        // This account gets the choice of roles, where the first one got the creation of a role.
        game.Until(() => PlayedGame.Shows(UINameDict.SelectRoleUI, "startGameBtn"), "there are roles to choose from");
        game.Wait(2);
        game.Picture("choose-role");
        entering.Restart();
        game.Click(UINameDict.SelectRoleUI, "startGameBtn");
        WaitForTown(game, entering);
        game.Picture("second-role");
        // Distinct lists a complaint that came many times only once. Standing last, the check
        // covers the whole road.
        Assert.True(game.Complaints.Count == 0, string.Join("\n", game.Complaints.Distinct()));
    });

    /// <summary>
    /// Nothing logs in here: with --offline the game has to enter the world by itself.
    /// </summary>
    [Fact]
    public void The_town_is_reached_without_a_server() => window.OnThread(() =>
    {
        using var game = new PlayedGame(content, "offline", "--offline");
        // Accepts any map, not just number 100. The map is tested first because Own needs a
        // GameMain.
        game.Until(() => GameMain.getInstance().OrNull()?.currMapVo != null && Own.isLoaded(), "the player stands in the town");
        game.Wait(2);
        game.Picture("town");
        WalkAhead(game);
        Assert.True(game.Complaints.Count == 0, string.Join("\n", game.Complaints.Distinct()));
    });
}
