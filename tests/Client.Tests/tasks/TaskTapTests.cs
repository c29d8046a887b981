/*
 * Runs the client against a test server and checks that a tapped task leads to a visible hint, a
 * walk or a fight. Most tests begin with Come, which enters the game and has the server hand out a
 * task, and then issue the command through Tap. The client answers over several frames, so
 * expected changes are awaited with Until, while Steps lets frames pass before checks that
 * something did not happen. Hints are gathered in one string that Says searches.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>A tap on a task does something, or says why not.</summary>
public class TaskTapTests(BuiltContent content) : EnteringTest(content)
{
    const uint Wolves = 11, Watch = 12, Cellar = 14, Dungeon = 103, Bay = 104;

    static TaskManager Tasks => TaskManager.getInstance();

    static IEnumerable<string> Hints => UIManager.getInstance().GameHintMgr!.HintList.Where(line => line.isShowing()).Select(line => line.Part<Text>("Hint/Text")!.Value);

    /// <summary>
    /// The task is looked up at the moment of the tap, so it must have reached the client before;
    /// Come waits for that.
    /// </summary>
    static void Tap(uint task) => Tasks.doTaskCommand(Tasks.GetSubTaskVo(task), true);

    static void Join(int activity) => new ScriptManager("timeIngActiveManager").Call("take_part", activity);

    /// <summary>
    /// Adds the hints now on screen to seen at each poll and searches the whole string, so a hint
    /// that has already faded still counts. An earlier hint counts too: a test that expects the
    /// same words twice must empty seen in between.
    /// </summary>
    void Says(string hint) => Until(() => (seen += string.Join('|', Hints)).Contains(hint), hint, 5);
    string seen = "";
    protected override string Situation => $"{GameMain.getInstance().isInMirrorMap} {World.getInstance().dungeonState} {seen}";

    void Come(uint task)
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 20");
        Server.Run($"task {task}");
        Until(() => Tasks.GetSubTaskVo(task) != null, "the task is there");
    }

    [Fact]
    public void Alone_on_the_square_and_at_sea_it_names_the_way_back()
    {
        Come(2);
        const uint main = 2;
        new ScriptManager("quietManager").Call("go");
        Until(() => GameMain.getInstance().isInMirrorMap, "the player is alone");
        Steps(60);
        Tap(main);
        Says("Leave this place first");
        new ScriptManager("dungeonManager").Call("leaveDungeon");
        Until(() => !GameMain.getInstance().isInMirrorMap, "he is back");
        Tap(main);
        Until(() => Own.IsOnPath, "the player walks");
        new ScriptManager("quietManager").Call("go");
        Until(() => GameMain.getInstance().isInMirrorMap, "the player is alone");
        // No tap precedes this hint: it has to come by itself when the player, who was on his way
        // to the task, is alone again.
        Says("That is outside");
        Server.Run($"map {Bay}");
        UntilThere(Bay);
        Tap(main);
        Says("To the harbour");
    }

    [Fact]
    public void In_the_dungeon_that_it_asks_for_it_fights_on_and_leads_to_no_other_task_afterwards()
    {
        Come(Watch);
        Server.Run($"task {Cellar}");
        // It is offered first, and then leads to Tomas.
        Until(() => Tasks.GetSubTaskVo(Cellar) is { isCanRevTask: false }, "there is another task of this kind");
        Tap(Cellar);
        UntilThere(Dungeon);
        // With the fight stopped first, the two checks below tell the taps apart: the main task
        // must leave him idle, the dungeon's own task must start the fight again.
        Own.StopAutoAttackTarget();
        Tap(Tasks.getTaskVoByType(TaskType.TaskType_Main)!.mainId);
        Says("Leave this dungeon first");
        Assert.False(Own.isAutoAttacking());
        Tap(Cellar);
        Assert.True(Own.isAutoAttacking());
        new ScriptManager("dungeonManager").Call("leaveDungeon");
        UntilThere();
        // An unwanted window could open some frames after the return, so checking at once would
        // prove nothing.
        Steps(90);
        Assert.False(UIManager.getInstance().IsShow(UINameDict.CommitTaskEquip));
    }

    [Fact]
    public void A_guest_learns_how_to_get_off_and_a_carrier_to_put_his_load_down()
    {
        Launch();
        Enter("go");
        UntilThere();
        const uint main = 1, wolves = 11;
        Until(() => ScenePlayerManager.getInstance().getPlayerByName("Bo")?.isRideHorse() == true, "Bo sits on his stag");
        ChooseAt("Bo", "Ask for a ride");
        Until(() => Own.mainDriver != null && MainPlayer.IsMoveDisabled(), "the player sits behind Bo");
        Steps(200);
        const int fishing = 2, fair = 4;
        // Four ways of setting out must be refused with the same words. The steps before each give
        // the previous hint time to go, and only then is seen emptied; otherwise the first hint
        // could satisfy the later rounds.
        foreach (var wish in new Action[] { () => Tap(main), () => Join(fishing), () => Join(fair), () => Own.MoveToAttack(88, 173, Town, 0, 0, "map") })
        {
            Steps(200);
            seen = "";
            wish();
            Says("to get off");
        }
        Steps(5);
        ChooseAt("Bo", "Get off");
        Until(() => Own.mainDriver == null && !MainPlayer.IsMoveDisabled(), "the player stands on the ground");
        // Gives the refused wishes time to show that they are not carried out late, once he can
        // move again.
        Steps(90);
        Assert.False(Own.IsOnPath);
        Server.Run($"task {wolves}");
        Server.Run("map 101 170 60");
        UntilThere(Field);
        Server.Run($"state add {(int)StateDict.USTATE_MOVEBRICK}");
        Until(() => Own.moveBrickState, "he carries bricks");
        Tap(wolves);
        Says("Put down your load first");
        Assert.False(Own.IsOnPath || Own.isAutoAttacking());
    }

    [Theory]
    [InlineData(Cellar)]
    [InlineData(Wolves)]
    public void Whoever_accepts_a_task_while_somebody_waits_to_talk_sets_out_for_it(uint task)
    {
        const uint mara = 1001;
        Come(2);
        Until(() => AutoFindTarget.getTargetNpc(mara) != null, "Mara is there");
        UIManager.getInstance().Show(UINameDict.TaskMainUI);
        // Walking up to Mara with the task window open creates the waiting talk; the window must
        // still be open when he arrives, or the case is not the one to be tested.
        Own.MoveToTarget(AutoMoveVo.getAutoMoveTo(AutoMoveType.MOVE_TYPE_BY_NPCID, AutoFindTarget.getTargetNpc(mara)!.getPos(), mara), "test");
        Until(() => !Own.IsOnPath, "he stands before her");
        Assert.True(UIManager.getInstance().IsShow(UINameDict.TaskMainUI));
        Tasks.DOTaskByMainIdAndSubId(task, 1, (uint)TaskType.TaskType_Branch);
        // ToArray takes a copy, because closing a window can change the list that is being walked
        // through.
        foreach (string window in UIManager.getInstance().GetCanvasActiveUIs().ToArray()) UIManager.getInstance().Close(window);
        Steps(30);
        Assert.Equal((0, true), (Server.Log.Count("32/1", true), Own.IsOnPath));
    }

    /// <summary>A task may also go on by itself then, since a friend has done its last part.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void During_a_stun_it_waits_for_its_end_and_leads_on(bool tapped)
    {
        Come(2);
        Server.Run($"state add {(int)StateDict.USTATE_ACTIVITY_MENGQUAN}");
        Until(MainPlayer.IsMoveDisabled, "the player is stunned");
        var here = Own.getPos();
        Tasks.doTaskCommand(Tasks.GetSubTaskVo(2), tapped);
        // He must still be stunned and on the same spot after 90 frames. The command is given only
        // once, so the walk that follows comes from that command having been kept.
        Steps(45 * 2);
        Assert.Equal((true, here), (MainPlayer.IsMoveDisabled(), Own.getPos()));
        Until(() => Own.IsOnPath, "the player walks");
    }

    [Fact]
    public void The_list_of_ways_does_not_come_back_over_the_way_that_was_chosen()
    {
        Come(2);
        var ui = UIManager.getInstance();
        // The list is opened before the task window, which makes it the one that could return when
        // a way is chosen there.
        ui.Show(UINameDict.QuickLevelUpGuide);
        ui.Show(UINameDict.TaskMainUI);
        Until(() => ui.GetCanvasActiveUIs().Contains(UINameDict.TaskMainUI), "the tasks are shown");
        Click(Window(UINameDict.TaskMainUI), "rightPanel/optBtn");
        Until(() => Own.IsOnPath, "the player sets out");
        Assert.False(ui.IsShow(UINameDict.QuickLevelUpGuide));
    }
}
