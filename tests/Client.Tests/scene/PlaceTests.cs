/*
 * Plays through places and things with rules of their own, against a running test server. Arrive
 * brings an account onto its first map; after that the tests change the world with server commands
 * and wait with Until for the client to follow. Several finish by checking that Complaints is
 * still empty, which covers what was logged since arrival. Windows are looked up by name through
 * UIManager, and players and monsters through their scene managers.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What is special about single places and things: a square to oneself, a boss that is called back, a lantern that burns down, a lever for guilds.</summary>
public class PlaceTests(BuiltContent content) : EnteringTest(content)
{
    const string WayOut = "ExitActivityMap";

    void Arrive(string account, string name)
    {
        Launch();
        Enter(account);
        UntilThere();
        // What was logged during launch and loading is dropped here, so a later check for no
        // complaints speaks of the test's own steps.
        Complaints.Clear();
        Assert.Equal(name, Own.name);
    }

    [Fact]
    public void Who_takes_the_square_for_oneself_comes_back_to_the_others()
    {
        Arrive("go", "Quick");
        Until(() => ScenePlayerManager.getInstance().getPlayerByName("Bo") != null, "others are there");
        // He was on the way for a task, and has other plans now.
        var tasks = TaskManager.getInstance();
        // The main task sets him walking, and the player's own move then breaks it off. Without
        // this there would be no old errand that could wrongly resume on the square.
        tasks.doTaskCommand(tasks.getTaskVoByType(TaskType.TaskType_Main)!, true);
        Until(() => Own.IsOnPath, "he is on the way");
        Own.OnUserOptionMove();
        Own.StopMovePos("test", true);
        new ScriptManager("quietManager").Call("go");
        Until(() => GameMain.getInstance().isInMirrorMap && UIManager.getInstance().IsShow(WayOut), "the way out shows");
        Assert.Null(ScenePlayerManager.getInstance().getPlayerByName("Bo"));
        // Ninety steps leave time for the dropped task to start again; neither a path nor the talk
        // window may appear.
        Steps(90);
        Assert.False(Own.IsOnPath || UIManager.getInstance().IsShow(UINameDict.VisitNpc));
        new ScriptManager("dungeonManager").Call("leaveDungeon");
        Until(() => !GameMain.getInstance().isInMirrorMap && ScenePlayerManager.getInstance().getPlayerByName("Bo") != null, "the others are back");
        Until(() => !UIManager.getInstance().IsShow(WayOut), "the way out goes");
        Assert.Empty(Complaints);
    }

    [Fact]
    public void The_back_key_leaves_open_what_belongs_to_a_place()
    {
        const uint cellar = 103, bay = 104, tower = 106;
        Arrive("go", "Quick");
        foreach (uint map in (uint[])[Town, Field, cellar, tower, bay])
        {
            Server.Run($"map {map}");
            UntilThere(map);
            Steps(20);
            // The list is taken after the map has settled and is sorted, so it can be compared
            // whatever order the objects are found in.
            string[] open = Shown();
            UIManager.getInstance().getBackUI();
            Assert.Equal(open, Shown());
        }

        static string[] Shown() => [.. Objects.FindAll<UIControllerBase>().Select(window => window.bindInfo.uiName).Where(name => UIManager.getInstance().IsShow(name)).Order()];
    }

    [Fact]
    public void A_small_window_goes_with_its_page_and_with_its_map()
    {
        const string seal = "AddEquipSealUI";
        const int bag = 1;
        var ui = UIManager.getInstance();
        Arrive("go", "Quick");
        // Three ways to leave the page: another page of the same frame, closing the frame, and
        // another map. The map change comes last because it takes the player away from where he
        // arrived.
        foreach (var leave in (Action[])[() => ui.ShowMainFrame(bag, 2, 0), () => ui.Close(UINameDict.UIFrame), () => Server.Run($"map {Field}")])
        {
            ui.ShowMainFrame(bag, 0, 0);
            // The frame alone is not enough: the seal window belongs to the bag page, so that page
            // must be active before it is opened.
            Until(() => ui.IsShow(UINameDict.UIFrame) && Window(UINameDict.UIFrame).Find("content/BagPage(Clone)") is { Owner.ActiveInScene: true }, "the bag is open");
            ui.Show(seal);
            Until(() => ui.IsShow(seal), "the seal shows");
            leave();
            Until(() => !ui.IsOpen(seal), "it goes");
        }
    }

    [Fact]
    public void Whom_one_talks_to_looks_at_one_from_whichever_side_one_comes()
    {
        const uint ferrywoman = 1003;
        Arrive("go", "Quick");
        Until(() => AutoFindTarget.getTargetNpc(ferrywoman) != null, "she is there");
        var her = AutoFindTarget.getTargetNpc(ferrywoman)!;
        // With 1.5 the player stands on her positive x side and she must face that way; with -1.5
        // both turn round. The second pass fails if she merely kept her first direction.
        foreach (float side in (float[])[1.5f, -1.5f])
        {
            Own.updatePosition(her.getPos() + new System.Numerics.Vector3(side, 0, 0));
            // The body is her temp id, her kind in four bytes and twenty zero bytes.
            Server.Run("send 32/2 " + Convert.ToHexString([.. BitConverter.GetBytes(her.tempId), .. BitConverter.GetBytes(ferrywoman), .. new byte[16 + 4]]));
            Steps(30);
            Assert.InRange(Geo.Angle(her.getVec3Dir(), System.Numerics.Vector3.UnitX * side), 0, 5);
        }
    }

    [Fact]
    public void What_changes_while_a_map_loads_holds_there()
    {
        Arrive("go", "Quick");
        Server.Run($"map {Field}");
        Until(() => DataManager.getInstance().m_isSceneLoading, "the field loads", 10);
        Server.Run("level 80");
        Server.Run("hp 50");
        Until(() => Own.mainData!.level == 80, "the player hears of it", 1);
        Steps(1);
        // Guards the test itself: had loading already ended, the changes would have arrived in the
        // ordinary way and nothing would be proven.
        Assert.True(DataManager.getInstance().m_isSceneLoading);
        ulong most = Own.mainData!.maxhp;
        UntilThere(Field);
        // The scene's record must agree with the main data once the map is there, or the player
        // would go on with the level from before loading.
        Assert.Equal((80, 80, most), (Own.level, Own.roleVo!.level, Own.roleVo.maxHp));
        // Up to half of the maximum is accepted, while a full bar would mean that the lowered life
        // was lost.
        Assert.InRange(Own.roleVo.hp, 50ul, most / 2);
    }

    [Fact]
    public void Who_rises_and_grows_in_one_moment_is_alive()
    {
        Arrive("go", "Quick");
        Server.Run("kill");
        Until(() => Own.isDeath(), "the player falls", 5);
        Server.Run("relive");
        // Sent right behind the revival, so the client has to fill the life up to the new maximum
        // and not to that of the old level.
        Server.Run("level 80");
        Until(() => !Own.isDeath(), "the player rises", 5);
        Steps(5);
        Assert.Equal(Own.mainData!.maxhp, Own.roleVo!.hp);
    }

    [Fact]
    public void A_horn_calls_a_boss_from_its_grave()
    {
        const uint boss = 2010, grave = 5001;
        Arrive("go", "Quick");
        Server.Run("level 200");
        Server.Run("give 44001 1");
        Server.Run("map 101 202 203");
        UntilThere(Field);
        Assert.True(GameMain.getInstance().isMasima);
        Own.StartAutoAttackTarget("test");
        // The grave is a monster kind of its own, so Near finds it like the boss. Its appearance
        // shows that the boss has been beaten.
        Until(() => Near(grave), "it lies in its grave");
        Own.StopMoveAndAttack("test", true, true);
        EventManager.getInstance().Send(NpcEvent.USER_BOSS_CARD, grave);
        Until(() => Near(boss), "it is back", 10);
        Assert.False(Near(grave));
        // The one horn given above must be used up by the call.
        Assert.Equal(0u, PropManager.getInstance().getAllPropNumById(44001));

        static bool Near(uint kind) => SceneNpcManager.getInstance().getNpcByBaseId(kind) is { } npc && !npc.isDeath();
    }

    [Fact]
    public void A_lantern_is_offered_again_before_and_after_it_goes_out()
    {
        Arrive("go", "Quick");
        Server.Run("give 1045");
        Press();
        Until(() => PropManager.getInstance().getPropVo(10, 3) is { overDue: > 0 }, "it burns");
        // The first jump in time comes before the lantern goes out, the second after it. Both
        // times the offer must return.
        foreach (int seconds in new[] { 250, 301 })
        {
            ulong silver = Own.mainData!.bindMoney;
            uint due = PropManager.getInstance().getPropVo(10, 3)!.overDue;
            Server.Run("time +" + seconds);
            Press();
            // A later end is the sign that the refill arrived; only then is the price of 20
            // compared.
            Until(() => PropManager.getInstance().getPropVo(10, 3)!.overDue > due, "new oil has come");
            Assert.Equal(silver - 20, Own.mainData.bindMoney);

            // So soon afterwards it would bring next to nothing.
            Steps(45 * 3);
            // The same refill is now tried through the item's tips. The silver must stay at the
            // first deduction, so nothing is bought twice.
            ToolTipsManager.ShowPropTips(PropManager.getInstance().getPropVo(10, 3));
            Steps(3);
            Click(Window(UINameDict.ItemToolTips), "item/buttons/many");
            Steps(45);
            Assert.Equal(silver - 20, Own.mainData.bindMoney);
        }
        Assert.Empty(Complaints);

        void Press()
        {
            Until(() => UIManager.getInstance().IsShow(UINameDict.GuidePropUI), "it is offered");
            Click(Window(UINameDict.GuidePropUI), "btn");
        }
    }

    [Fact]
    public void Each_round_of_the_guild_ends_at_its_lever()
    {
        const string lever = UINameDict.DailyTaskTurnTable;
        Arrive("chief", "Argus");
        new rqJoinGuildCmd { guildName = "Lanterns" }.SendCmd();
        Until(() => Own.dwGuildID != 0, "the guild takes the player in");
        // Finishes the round at once; this needs the guild membership awaited above.
        new rqOneKeyFinishGuildTaskCmd().SendCmd();
        Until(() => UIManager.getInstance().IsShow(lever), "the lever waits");
        // The window alone could be open for another kind of task, so the pending guild reward and
        // the guild's own wording are checked as well.
        Assert.True(TaskManager.getInstance().getGuildTaskAwdState());
        Assert.Equal(TaskTexts.PullLeverForGuild, TextOf(Window(lever), "Image/Text"));
        Assert.Empty(Complaints);
    }
}
