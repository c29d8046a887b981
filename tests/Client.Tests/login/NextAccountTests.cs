/*
 * Plays sessions one after another in a single running client and checks that what an earlier one
 * set up, such as slow motion, windows, hints, speed or a hunted target, is gone for the later
 * one. Most tests launch once, enter an account, change some state, return through BackToLogin and
 * then read that state or enter again. EnterAs is for accounts that get a role selection first;
 * "go" is entered with Enter and UntilThere alone. The state sits in singletons and statics that
 * outlive a session, so it has to be set before the return and read after it. The last test stays
 * at the login and changes accounts through SDKMgr.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What one account leaves behind must not reach the next one.</summary>
public class NextAccountTests(BuiltContent content) : EnteringTest(content)
{
    static bool Open(string window) => UIManager.getInstance().IsShow(window);

    /// <summary>
    /// Waits for the window and the scene together. With just one of them a test could go on while
    /// the return is still under way.
    /// </summary>
    void BackToLogin()
    {
        MessageEventsMgr.getInstance().ReturnLogin(true);
        Until(() => Open(UINameDict.LoginUI) && Scenes.ActiveName == "TOV_Game", "the login comes back");
    }

    /// <summary>
    /// Starts with whichever role the selection window has preselected, so it suits tests that
    /// don't care which role plays.
    /// </summary>
    void EnterAs(string account)
    {
        Enter(account);
        Until(() => Open(UINameDict.SelectRoleUI), "the role can be chosen");
        Click(Window(UINameDict.SelectRoleUI), "startGameBtn");
        UntilThere();
    }

    [Fact]
    public void A_duel_and_its_slow_motion_end_with_the_session()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("duel");
        // The property pattern is also false for null, so this wait covers the time before the
        // role has its AI component.
        Until(() => ArenaPkManager.getInstance().getArenaRoleAICom(true) is { state: ArenaRoleAIState.AUTOATTACK }, "the duel goes on");
        ArenaPkManager.getInstance().showPkResult();
        // Time has to be slowed before the return. Otherwise the scale of 1 checked afterwards
        // would prove nothing.
        Assert.True(GameTime.Scale < 1);
        BackToLogin();
        Assert.Equal((false, 1), (ArenaPkManager.IsInArenaScene, GameTime.Scale));
        // Entering once more shows that the ended duel doesn't stand in the way of the next
        // session.
        Enter("go");
        UntilThere();
    }

    [Fact]
    public void The_windows_of_a_session_go_with_it()
    {
        Launch();
        // Objects are counted after each of six sessions, and the last count is held against the
        // second. If held[1] were 5000, held[5] could be 5010 at most, so a leak of 3 objects per
        // session adds 12 over the four sessions between and fails.
        var held = new int[6];
        for (int session = 0; session < held.Length; session++)
        {
            EnterAs("two");
            Steps(30);
            BackToLogin();
            Steps(30);
            held[session] = HeldByScripts();
        }
        // The first sessions fill what is kept for all of them.
        Assert.InRange(held[^1], 0, held[1] + 10);

        // What one side gives back lets the other go.
        int HeldByScripts()
        {
            var scripts = GameLuaClient.GetMainLuaState()!;
            // A chain of references can cross between scripts and managed objects several times,
            // and one round frees just the next link, hence four. Waiting for the finalizers
            // matters because GC.Collect alone doesn't wait for them, and the two steps let the
            // client handle what they released.
            for (int i = 0; i < 4; i++)
            {
                scripts.Collect();
                GC.Collect();
                GC.WaitForPendingFinalizers();
                Steps(2);
            }
            return scripts.ObjectCount;
        }
    }

    [Fact]
    public void What_was_told_in_the_game_is_not_read_over_the_login()
    {
        Launch();
        Enter("go");
        UntilThere();
        UIManager.getInstance().ShowHintMsg("Too far away");
        // These three messages go straight to the client's dispatcher, without the server. The ids
        // tie them together: task 4 comes first, then its element 2, then the removal of that same
        // element.
        MessageEventsMgr.getInstance().Deliver(new stAddRoleTaskListScriptUserCmd { taskList = [new() { id = 4, type = 1 }] });
        MessageEventsMgr.getInstance().Deliver(new stAddRoleTaskElementListScriptUserCmd { taskList = [new() { mainId = 4, subId = 2, stateInfoList = [], subElementVo = new() }] });
        MessageEventsMgr.getInstance().Deliver(new stDelRoleTaskElementCmd { mainTaskId = 4, subTaskId = 2 });
        Steps(2);
        Assert.Equal(["The old field", "Too far away"], Told());
        BackToLogin();
        Assert.Empty(Told());
        // Clearing the hints must not switch off the static canvas.
        Assert.True(UIManager.getInstance().GetParentTransform((int)UICanvasType.StaticCanvas)!.Owner.Active);

        // Sorted, so the expected list doesn't depend on the order of the objects below the
        // canvas.
        static string[] Told() => [.. UIManager.getInstance().GetParentTransform((int)UICanvasType.ToolTipsCanvas)!.Owner.FindAllBelow<Text>()
            .Where(text => text.Name is "Text" or "sectionHintText").Select(text => text.Value).Order()];
    }

    [Fact]
    public void The_next_role_walks_at_its_own_speed_and_hears_of_its_own_maps()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("speed 400");
        // The speed is kept as a quotient: 1000 / 400 = 2.5. The last assertion uses the same
        // formula with the default speed.
        Until(() => Own.getSrcMoveSpeed() == 2.5f);
        EventManager.getInstance().Send("EnterLowConsumptionState");
        Assert.True(GameMain.isLowConsumptionState);
        // The server is told to hold 5/70 before the mirror command and to release it after the
        // return, so the change of map is still unfinished when the session ends.
        Server.Run("hold 5/70");
        Server.Run("mirror 1");
        Until(() => GameMain.getInstance().MIRROR_EVENT.Length > 0);
        BackToLogin();
        Server.Run("release");
        Assert.False(GameMain.isLowConsumptionState);

        var changes = 0;
        // Both handlers are added after the return, so they count what is sent while the next role
        // enters. The expression counts and gives the bool that the handler returns.
        EventManager.getInstance().Add(SceneEvent.CHANGE_MIRROR_MAP, (_, _) => ++changes > 0);
        EventManager.getInstance().Add(SceneEvent.CHANGE_MIRROR_DUNGEON, (_, _) => ++changes > 0);
        EnterAs("white");
        Assert.Equal((1000 / GameAvatar.DEFAULT_MOVESPEED, 0), (Own.getSrcMoveSpeed(), changes));
    }

    [Fact]
    public void The_next_role_hunts_nothing_for_the_last_one()
    {
        const uint slime = 2001, wolf = 2002;
        Launch();
        Enter("go");
        UntilThere();
        // Leaves a hunted kind behind for the next session, which enters with the same account.
        Own.SetTargetNpcId(slime);
        BackToLogin();
        Enter("go");
        UntilThere();
        var (x, y) = ((int)Own.GetGridPos().X, (int)Own.GetGridPos().Y);
        // The remembered kind is put far away and the other one close by. For a player at 100/100
        // the slime stands at 100/80 and the wolf at 103/100, so choosing the slime could come
        // just from the old target.
        Server.Run($"spawn {slime} 1 {x} {y - 20}");
        Server.Run($"spawn {wolf} 1 {x + 3} {y}");
        // Both must be loaded before the search. With the slime missing, the wolf would be found
        // even if the old target were still remembered.
        Until(() => SceneNpcManager.getInstance().monsterObjDict.Values.Count(m => m.npcData?.baseId is slime or wolf && m.isLoaded()) == 2, "both are there");
        Assert.Equal(wolf, Assert.IsType<SceneMonster>(Own.FindAttackTarget(), false).npcData!.baseId);
    }

    [Fact]
    public void Every_login_asks_for_what_the_guild_has_for_the_player()
    {
        string[] questions = ["19/120", "19/12", "19/117"];
        Launch();
        EnterAs("rich");
        AssertAsked(1);
        BackToLogin();
        EnterAs("rich");
        AssertAsked(2);

        // The log runs on over both logins, so the second call expects two in total. A question
        // left out and a question asked twice both fail. Frames from the server are not counted.
        void AssertAsked(int times) =>
            Assert.Equal([times, times, times], questions.Select(key => Server.Log.Frames.Count(frame => frame.FromClient && frame.Key == key)));
    }

    [Fact]
    public void Steps_and_the_picture_behind_the_windows_stay_in_the_game()
    {
        // A delegate, so that the sound source is looked up and read anew at each call.
        var steps = () => SceneObject.Find("AudioRoot/playerAniLoopSoundAudio")!.GetComponent<SoundSource>()!.Playing;
        Launch();
        Enter("go");
        UntilThere();
        Input.FeedKey(KeyCode.W, true);
        Until(steps);
        GameMain.getInstance().captureScreenshot();
        // W is still held down and the sound of steps still plays when the session ends; the key
        // is let go after the return.
        BackToLogin();
        Input.FeedKey(KeyCode.W, false);
        Steps(20);
        // The pattern gives false both for a missing picture and for an inactive one, so either
        // passes.
        Assert.Equal((false, false), (steps(), SceneObject.Find("UIRoot(Clone)/blackBackGroud") is { Active: true }));
    }

    [Fact]
    public void A_role_that_was_not_created_moves_no_choice()
    {
        Launch();
        Enter("nina");
        Until(() => Open(UINameDict.CreateRole), "a role can be created");
        var create = Window(UINameDict.CreateRole);
        // The server refuses this name, which leaves a failed creation behind before the account
        // is changed.
        create.Find("rightGroup/createGroup/NameImage/InputText")!.GetComponent<InputField>()!.Value = "Ann";
        Click(create, "rightGroup/createGroup/createRoleBtn");
        Until(() => Box != null, "the refusal is told");
        BackToLogin();
        Enter("two");
        Until(() => Open(UINameDict.SelectRoleUI), "there are roles to choose from");
        Click(Window(UINameDict.SelectRoleUI), "roleItem_1/createbk/roleBtn");
        Click(Window(UINameDict.SelectRoleUI), "startGameBtn");
        UntilThere();
        // The choice is stored under the account's name. Role 1 was clicked, so 1 must be stored,
        // whatever the refused creation did before.
        Assert.Equal(1, Preferences.GetInt("two_SelectRoleIndex"));
    }

    [Fact]
    public void Roles_are_shown_to_their_own_account_alone()
    {
        Launch("--edition", "publisher");
        Until(() => Shows(Login, "enterGame/onClick"), "the list of servers is there");
        LogIn("two");
        ShowRoles();
        LogIn("nina");
        // Lets requests still running from the first account finish before the list is opened for
        // the second.
        Until(() => HttpGet.Pending == 0);
        ShowRoles();
        Until(() => HttpGet.Pending == 0);
        // An empty list can't be waited for, so the requests are run out and a few more steps
        // given before looking.
        Steps(5);
        Assert.Empty(Roles);
        // Going back to the first account shows that the list can fill, so the empty one before
        // was not just a list that never works.
        LogIn("two");
        ShowRoles();
        Until(() => Roles.Length == 2);

        static void LogIn(string account) => SDKMgr.getInstance().onLogin($"auth=a&sign=s&userid={account}");
    }

    /// <summary>
    /// An open server list is closed first, because the click that opens it belongs to the login
    /// window behind it. Last throws if no tab has the expected name.
    /// </summary>
    static void ShowRoles()
    {
        if (Shows(Login, "selectServer")) Click(Login, "selectServer/CloseButton");
        Click(Login, "enterGame/onClick");
        Login.Find("selectServer/ServerGroupScrollView/Viewport/Content")!.Children.Last(tab => TextOf(tab, "serverName") == "Last visited").GetComponent<Toggle>()!.On = true;
    }

    /// <summary>
    /// Items whose RoleInfo is not shown are left out, so an unused row doesn't count as a role.
    /// </summary>
    static string[] Roles => [.. Login.Find("selectServer/Recently Scroll View/Viewport/Content")!.Children
        .Where(item => Shows(item, "RoleInfo")).Select(item => TextOf(item, "RoleInfo"))];
}
