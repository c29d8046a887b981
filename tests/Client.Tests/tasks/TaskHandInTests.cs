/*
 * Plays single tasks through the running client, from the moment the server hands them out until
 * they are ready or handed in. Each test starts with Come, which enters the game and waits for one
 * task. Server.Run then changes the world by command lines, doTaskCommand or a tap on a row makes
 * the client act, and Until waits for the outcome. Most of these outcomes arrive some steps after
 * the command, so a wait has to stand between a command and whatever relies on it.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Tasks that end in a window of their own, played against the practice server.</summary>
public class TaskHandInTests(BuiltContent content) : EnteringTest(content)
{
    /// <summary>
    /// Helmet is the id of an item; the others are main ids of tasks.
    /// </summary>
    const uint Helmet = 1107014, Watch = 12, Cellar = 14, Tower = 15, Power = 16, Rogue = 51;

    static TaskManager Tasks => TaskManager.getInstance();
    static UIManager Windows => UIManager.getInstance();

    /// <summary>
    /// Searched for anew at each read and null while no visible button with data id 6 is in the
    /// bar, so that Until can wait for it.
    /// </summary>
    static TopBtnCom? RebirthButton =>
        Window(UINameDict.TopFunction).Owner.FindAllBelow<TopBtnCom>().FirstOrDefault(button => button.Owner.ActiveInScene && button.getButtonDataID() == 6);

    /// <summary>
    /// The wait at the end lets a test use GetSubTaskVo(task) at once without a null check.
    /// </summary>
    void Come(uint task)
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 12");
        Server.Run($"task {task}");
        Until(() => Tasks.GetSubTaskVo(task) != null, "the task is there");
    }

    [Fact]
    public void Equipment_is_chosen_and_handed_over()
    {
        Come(Watch);
        Tasks.doTaskCommand(Tasks.GetSubTaskVo(Watch), true);
        // Without a helmet in the bag the window offers ways to get one instead of the button that
        // hands it over.
        Assert.True(Shows(Window(UINameDict.CommitTaskEquip), "equipGetWay"));
        // What has no price can't be bought off, whatever else is running.
        Assert.False(Shows(Window(UINameDict.CommitTaskEquip), "equipGetWay/btnGroup/getwayBtn3"));
        Click(Window(UINameDict.CommitTaskEquip), "equipGetWay/btnGroup/getwayBtn0");
        Assert.Contains("There is no market yet", Windows.GameHintMgr!.HintList.Where(line => line.isShowing()).Select(line => line.Part<Text>("Hint/Text")!.Value));
        Windows.Close(UINameDict.CommitTaskEquip);
        Server.Run($"give {Helmet}");
        Until(() => PropManager.getInstance().getPropNumByPropId(Helmet) > 0, "the helmet is in the bag");
        // The same command as before, but now the bag holds a helmet, so the window opens with the
        // button to commit it.
        Tasks.doTaskCommand(Tasks.GetSubTaskVo(Watch), true);
        Click(Window(UINameDict.CommitTaskEquip), "commitEquipGroup/commitBtn");
        // It would be better than none.
        Click(Box!.Transform, "OkBtn");
        Until(() => Tasks.GetSubTaskVo(Watch) == null, "the watch has its helmet");
        // The task could end without its price being taken; the empty count shows that the helmet
        // has really left the bag.
        Assert.Equal(0u, PropManager.getInstance().getPropNumByPropId(Helmet));
        Assert.False(Windows.IsShow(UINameDict.CommitTaskEquip));
    }

    [Fact]
    public void Whoever_has_a_task_in_a_dungeon_is_let_in_and_led_out_once_it_is_quiet()
    {
        const uint cellar = 103, tower = 106, tomas = 1002;
        const int talks = 1;
        Come(Cellar);
        UIMiscUtils.MoveToTargetAndDoOpt(79, 184, Town, tomas, talks, "test");
        // The window alone is not enough for the click that follows, the option in it has to be
        // visible too.
        Until(() => Windows.IsShow(UINameDict.VisitNpc) && Shows(Window(UINameDict.VisitNpc), "optGroup/Button"), "Tomas speaks");
        Click(Window(UINameDict.VisitNpc), "optGroup/Button");
        UntilThere(cellar);
        Server.Run("level 60");
        // Who only comes along belongs to no wave.
        Server.Run("pet");
        Until(() => Tasks.GetSubTaskVo(Cellar)!.state == TaskState.TaskState_CanDone, "the cellar is quiet", 200);
        // Nothing is clicked between the done task and the arrival in town: the client leaves the
        // cellar by itself. The tower further down is left by its exit button and a confirmation.
        UntilThere(Town);
        Server.Run($"task {Tower}");
        Until(() => Tasks.GetSubTaskVo(Tower) != null, "the task is there");
        Tasks.doTaskCommand(Tasks.GetSubTaskVo(Tower), true);
        UntilThere(tower);
        // Both waits are needed. The second alone would succeed at once, before the banner had
        // even come.
        Until(() => Windows.IsShow(UINameDict.jiucengyaotaSceneTop), "the floor is told");
        Until(() => !Windows.IsShow(UINameDict.jiucengyaotaSceneTop), "its banner goes");
        Click(Window("ExitActivityMap"), "exitBtn");
        Click(Box!.Transform, "OkBtn");
        UntilThere(Town);
    }

    [Fact]
    public void A_task_for_power_waits_until_there_is_enough_and_a_rebirth_brings_some()
    {
        Come(Power);
        // Makes the client look at its tasks again, so that the state below is a fresh answer and
        // the task really lacks power.
        EventManager.getInstance().Send(TaskEvent.UPDATE_TASK);
        var row = RowOf(Power);
        Assert.Equal(TaskState.TaskState_Doing, Tasks.GetSubTaskVo(Power)!.state);
        row.Owner.Tell("OnPointerClick", new PointerEvent());
        var menu = Windows.GetParentTransform((int)UICanvasType.TopPopupCanvas)!.Find("changStrongMenuUI(Clone)/popMenu")!;
        Assert.True(menu.Owner.Active);
        Assert.NotEmpty(menu.Find("popList/Viewport/content")!.Children);
        // The back key has to close the menu that the tap has opened.
        Windows.getBackUI();
        Assert.False(menu.Owner.Active);
        Server.Run("level 30");
        Until(() => Tasks.GetSubTaskVo(Power)!.state == TaskState.TaskState_CanDone, "that is enough");
        // Taken when the gain from level 30 has already fulfilled the task, so that the later
        // comparison looks for more than that.
        ulong before = MainPlayerFightVo.GetTotalFight();
        // The page of the new rank comes up by itself and is confirmed before the way to the
        // rebirth goes on.
        Until(() => Windows.IsShow(UINameDict.UIFrame) && Shows(Window(UINameDict.UIFrame), "content/RankUpPage(Clone)/okButton"), "the new rank of rage shows itself");
        Click(Window(UINameDict.UIFrame), "content/RankUpPage(Clone)/okButton");
        Until(() => RebirthButton != null, "the player may be reborn");
        RebirthButton!.OnPackageBtnClick(RebirthButton.Owner);
        Until(() => Windows.IsShow(UINameDict.Reincarnate), "the bar leads there");
        // The next wait takes any magic for that of the rebirth. If some were left from the new
        // levels, it would pass before the rebirth had begun.
        Until(() => MagicManager.getInstance().getMagicCount() == 0, "the light of the new levels is out");
        Click(Window(UINameDict.Reincarnate), "begin");
        Until(() => MagicManager.getInstance().getMagicCount() > 0, "he shines");
        Until(() => Own.getReincarnateLevel() == 1 && MainPlayerFightVo.GetTotalFight() > before, "the player is reborn");
        // Entering another map must not lose the level of rebirth.
        Server.Run("map 101");
        UntilThere(Field);
        Assert.Equal(1, Own.getReincarnateLevel());
    }

    [Fact]
    public void A_challenge_pays_once_it_is_won()
    {
        Come(Rogue);
        // Opened by hand while the rogue is unbeaten, the window offers the fight; after the
        // victory the same button pays the reward.
        Windows.Show(UINameDict.TaskChallengeUI, Tasks.GetSubTaskVo(Rogue));
        Assert.Equal("Face him", TextOf(Window(UINameDict.TaskChallengeUI), "Button/Text"));
        Windows.Close(UINameDict.TaskChallengeUI);
        Server.Run("level 60");
        Server.Run("map 101");
        UntilThere(Field);
        Tasks.doTaskCommand(Tasks.GetSubTaskVo(Rogue), true);
        Until(() => Tasks.GetSubTaskVo(Rogue)!.state == TaskState.TaskState_CanDone, "the rogue is beaten", 120);
        const uint daily = (uint)TaskType.TASK_TYPE_DAILY_HERO;
        // Another task is under way when he comes home. The window may interrupt with its news,
        // but closing it must leave the daily task running.
        Tasks.DOTaskByType(daily, true);
        GoTo(Town);
        Until(() => Windows.IsShow(UINameDict.TaskChallengeUI), "whoever comes home sees what it brings");
        Click(Window(UINameDict.TaskChallengeUI), "closeBtn");
        // He is still on the way to whoever gives him the other one.
        Assert.Equal(daily, Tasks.autoDoTaskData.taskType);
        Server.Run("task 11");
        Tasks.doTaskCommand(Tasks.GetSubTaskVo(11), true);
        // A second trip away and back with the reward still unpaid: the window has told its news
        // once and must not open by itself again.
        GoTo(Field);
        GoTo(Town);
        Assert.False(Windows.IsShow(UINameDict.TaskChallengeUI));
        RowOf(Rogue).Owner.Tell("OnPointerClick", new PointerEvent());
        Click(Window(UINameDict.TaskChallengeUI), "Button");
        Until(() => Tasks.GetSubTaskVo(Rogue) == null, "the reward is paid");
        // Paying the reward leaves task 11 as the one being followed.
        Assert.Equal(11u, Tasks.autoDoTaskData.mainId);
    }

    [Fact]
    public void What_is_wanted_is_asked_for_once_and_told_when_it_is_there()
    {
        Come(Watch);
        // He was on his way to the field, and has still to accept it.
        Server.Run("task 3");
        Until(() => Tasks.GetSubTaskVo(3) != null, "the herbs are wanted");
        Tasks.doTaskCommand(Tasks.GetSubTaskVo(3), true);
        Tasks.DOTaskByMainIdAndSubId(Watch, 1, (uint)TaskType.TaskType_Branch);
        Server.Run($"task {Watch}");
        Until(() => Windows.IsShow(UINameDict.CommitTaskEquip), "somebody asks for a piece");
        Windows.Close(UINameDict.CommitTaskEquip);
        // The question was closed without an answer. A change of map and 90 steps must not bring
        // it back.
        GoTo(Field);
        Steps(45);
        Assert.False(Windows.IsShow(UINameDict.CommitTaskEquip));
        Assert.False(Shows(RowOf(Watch), "taskGuide"));
        Server.Run($"give {Helmet}");
        // The helmet arrives without a tap or a map change, and the row has to point it out within
        // a short limit.
        Until(() => Shows(RowOf(Watch), "taskGuide"), "the row tells of it", 5);
        Assert.Equal("Press the task to hand it in", TextOf(RowOf(Watch), "taskGuide/Text"));
    }

    /// <summary>
    /// Rows without a task have a null currTaskVo and match nothing. First throws when the task has
    /// no row, which fails the test.
    /// </summary>
    static Transform RowOf(uint task) =>
        Window(UINameDict.Task).Find("tableGroup/tab0/taskList/Viewport/Content")!.Children.First(row => row.GetComponent<UITaskItem>()!.currTaskVo?.mainId == task);

    void GoTo(uint map)
    {
        Server.Run($"map {map}");
        UntilThere(map);
        // Gives windows that open after an arrival time to do so. Without these steps a check that
        // a window stays closed could pass too early.
        Steps(45);
    }
}
