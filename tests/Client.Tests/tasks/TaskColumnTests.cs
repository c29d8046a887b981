/*
 * Hands commands straight to the message manager and checks what the task column, the task panel
 * and the chapter hint make of them. A test usually gives tasks, opens a window, then delivers
 * further commands and reads the rows again, so it covers both the first drawing and the
 * redrawing. Give and Progress build the commands, Deliver passes them on, and Rows and Row read
 * the list in the window. All the tests share the TaskManager singleton, which the constructor
 * empties before each of them.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The column of tasks at the side of the screen, with the tasks of the practice world.</summary>
[Collection("Game")]
public class TaskColumnTests : ScriptedWindowTest, IClassFixture<BuiltContent>
{
    /// <summary>
    /// These go into TaskVo.type. A task of type Branch is shown as "Side" in the rows.
    /// </summary>
    const int Main = 1, Branch = 3, Daily = 6;

    static TaskManager Tasks => TaskManager.getInstance();

    /// <summary>
    /// xUnit creates the class anew for each test, so this runs before every one. Without the
    /// clearing, tasks of an earlier test would still be in the manager and turn up as extra rows.
    /// </summary>
    public TaskColumnTests(BuiltContent content) : base(content)
    {
        Tasks.onClearGameData();
        new SceneObject("net").AddComponent<NetSystem>();
    }

    /// <summary>
    /// The order is checked in three stages. Wolves at 3 of 3 can be handed in and go first; slimes
    /// at 3 of 5 changed later but are not ready, so they stay second; at 5 of 5 both are ready,
    /// and the later change puts Main on top.
    /// </summary>
    [Fact]
    public void Rows_say_what_comes_next_and_what_can_be_handed_in_stands_first()
    {
        Give((11, 1, Branch, 3, 1), (2, 2, Main, 5, 2));
        Open("Task");
        Assert.Equal(["Main: Across the water: Drive off Slime 2/5", "Side: Wolves at the farm: Drive off Wolf 1/3"], Rows());
        Progress(11, 1, 3);
        // What has changed last leads only its equals.
        Progress(2, 2, 3);
        // The search starts at 6, just behind "Main: " or "Side: ", so that the colon of the
        // prefix is passed over. The name then ends at the next colon or bracket.
        Assert.Equal(["Side: Wolves at the farm", "Main: Across the water"], Rows().Select(row => row[..row.IndexOfAny([':', '('], 6)].Trim()));
        Progress(2, 2, 5);
        Assert.StartsWith("Main", Rows()[0]);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Without any task there is still a row for the main line. The others come from separate
    /// sources: the daily row needs the opened function and the daily data, the side row the
    /// branches that can be taken.
    /// </summary>
    [Fact]
    public void Rows_lead_to_work_that_can_be_taken()
    {
        Open("Task");
        Assert.Equal(["Main: Chapter 1 is over: Now grow stronger"], Rows());
        DataManager.getInstance().addOpenFunction((int)FunctionOpenID.DAILY);
        Deliver(new stRetHeroTaskDataUserCmd { curLoop = 3, taskData = { taskId = 22 } });
        // The first command names the task and the second brings its step, marked as one that can
        // be taken. The row counts such tasks, here 1.
        Deliver(new stRetCanRevRoleTaskListUserCmd { taskList = [new() { id = 11, type = Branch }] });
        Deliver(new stRetCanRevRoleTaskElementListUserCmd { taskList = [Receivable(Step(11, 1, 3, 0))] });
        Assert.Equal(["Main: Chapter 1 is over: Now grow stronger", "Side: Somebody needs help: New side tasks: 1",
            "Daily: Herbs (3/20): "], Rows());
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_tap_asks_the_way_and_marks_the_row()
    {
        GameMain.getInstance().currMapVo = new() { mapTempId = 0x10064000 };
        Give((2, 2, Main, 5, 2));
        Open("Task");
        var row = Row(0);
        row.Owner.Tell("OnPointerClick", new PointerEvent());
        // The tap is checked by what it leaves in the manager: the task now being followed, and
        // the question where npc 2001 on map 101 is to be found.
        Assert.Equal((2u, 2u), (Tasks.autoDoTaskData.mainId, Tasks.autoDoTaskData.subId));
        Assert.Equal((2001u, 101u), (Tasks.npcCoordUserCmd!.npcid, Tasks.npcCoordUserCmd.mapid));
        Assert.True(row.Part("Selected")!.Active);
    }

    [Fact]
    public void The_mark_of_a_task_goes_with_it_and_new_branches_are_new_once()
    {
        GameMain.getInstance().currMapVo = new() { mapTempId = 0x10064000 };
        Give((2, 2, Main, 5, 2), (11, 1, Branch, 3, 1));
        Open("Task");
        Row(0).Owner.Tell("OnPointerClick", new PointerEvent());
        Deliver(new stDelRoleTaskElementCmd { mainTaskId = 2, subTaskId = 2 });
        // The first row now shows another task than the one that was tapped. A mark that stayed
        // with the row instead of the task would be seen here.
        Give((11, 1, Branch, 3, 1), (21, 1, Daily, 3, 0));
        Assert.DoesNotContain(Enumerable.Range(0, 2), row => Row(row).Part("Selected")!.Active);

        // The same branch is announced twice. In the first pass task 14 is unknown and sets the
        // flag; in the second it is known and must leave the flag false.
        foreach (bool isNew in new[] { true, false })
        {
            // As on every map.
            Give((2, 2, Main, 5, 2));
            Deliver(new stRetCanRevRoleTaskListUserCmd { taskList = [new() { id = 14, type = Branch }] });
            Deliver(new stRetCanRevRoleTaskElementListUserCmd { taskList = [Receivable(Step(14, 1, 1, 0))] });
            Assert.Equal(isNew, UITaskList.IsAddNewBranchTask);
            UITaskList.IsAddNewBranchTask = false;
        }
    }

    [Fact]
    public void The_open_panel_shows_what_has_changed()
    {
        Give((2, 2, Main, 5, 2));
        Open("taskMainUI");
        Progress(2, 2, 3);
        Assert.EndsWith("(3/5)", Plain(Word("taskMainUI", "rightPanel/taskDesc")));
        // The panel stays open through the removal and the next task, so the new name proves that
        // it redraws by itself.
        Deliver(new stDelRoleTaskElementCmd { mainTaskId = 2, subTaskId = 2 });
        Give((3, 1, Main, 3, 0));
        Assert.Equal("Soup for the camp", Word("taskMainUI", "rightPanel/taskName"));
    }

    [Fact]
    public void A_dungeon_for_higher_levels_is_refused_after_every_redraw()
    {
        // The configuration is changed in place and outlives this test, so the old values are kept
        // here and put back in the finally block even when an assertion fails.
        var step = Tasks.getSubTaskCfg(2, 2)!;
        var (name, count) = (step.npcCfg!.npcname, step.npcCfg.npcnum);
        try
        {
            (step.npcCfg.npcname, step.npcCfg.npcnum) = ("enterDungeon", 40);
            Give((2, 2, Main, 5, 2));
            Open("Task");
            // Forces one more redraw before the tap, since the refusal has to hold for a row that
            // was drawn again as well. A mainId of 0 afterwards means that no task was started.
            EventManager.getInstance().Send(TaskEvent.UPDATE_TASK);
            Row(0).Owner.Tell("OnPointerClick", new PointerEvent());
            Assert.Equal(("Main: Across the water: Needs level 40", 0u), (Rows()[0], Tasks.autoDoTaskData.mainId));
        }
        finally
        {
            (step.npcCfg.npcname, step.npcCfg.npcnum) = (name, count);
        }
    }

    [Fact]
    public void A_task_that_is_done_leaves_its_row_to_the_next()
    {
        Give((2, 2, Main, 5, 2), (11, 1, Branch, 3, 1), (21, 1, Daily, 3, 0));
        Open("Task");
        Deliver(new stDelRoleTaskElementCmd { mainTaskId = 2, subTaskId = 2 });
        Assert.Equal(2, Rows().Length);
        // This list replaces the former one, so the side and daily tasks that it leaves out lose
        // their rows too.
        Give((3, 1, Main, 3, 0));
        Assert.Equal(["Main: Soup for the camp: Gather Herb 0/3"], Rows());
    }

    [Fact]
    public void The_end_of_a_chapter_shows_its_name_over_the_map_alone()
    {
        Give((4, 2, Main, 1, 1));
        Open("Task");
        Deliver(new stDelRoleTaskElementCmd { mainTaskId = 4, subTaskId = 2 });
        // While the hint is up the static canvas is hidden; 135 steps later the two have changed
        // places again.
        Steps(2);
        var hint = ui.GetParentTransform((int)UICanvasType.ToolTipsCanvas)!.Find("charpterHintUI(Clone)")!;
        Assert.Equal((true, "Chapter 1 done", "The old field"), (hint.Owner.Active, hint.Part<Text>("sectionTitle")!.Value, hint.Part<Text>("sectionHintText")!.Value));
        Assert.False(ui.GetParentTransform((int)UICanvasType.StaticCanvas)!.Owner.Active);
        Steps(45 * 3);
        Assert.Equal((false, true), (hint.Owner.Active, ui.GetParentTransform((int)UICanvasType.StaticCanvas)!.Owner.Active));
        Assert.Empty(Errors);
    }

    static TaskSubVo Step(uint id, uint sub, uint wanted, uint done)
    {
        var step = new TaskSubVo { mainId = id, subId = sub, stateInfoList = [new() { state = wanted, operate = done }], subElementVo = new() };
        // Runs last, when the wanted and the done number are both in place for it to work with.
        step.UpdateState();
        return step;
    }

    static TaskSubVo Receivable(TaskSubVo step)
    {
        step.isCanRevTask = true;
        return step;
    }

    /// <summary>
    /// The tasks go first and their steps second, because a step refers to its task by mainId. The
    /// lists replace what was there, so a task that should stay must be given again.
    /// </summary>
    static void Give(params (uint Id, uint Sub, uint Type, uint Wanted, uint Done)[] tasks)
    {
        Deliver(new stAddRoleTaskListScriptUserCmd { taskList = [.. tasks.Select(task => new TaskVo { id = task.Id, type = task.Type })] });
        Deliver(new stAddRoleTaskElementListScriptUserCmd { taskList = [.. tasks.Select(task => Step(task.Id, task.Sub, task.Wanted, task.Done))] });
    }

    /// <summary>
    /// The number is the new total, not an addition: Progress(2, 2, 3) turns 2/5 into 3/5.
    /// </summary>
    static void Progress(uint id, uint sub, uint done) => Deliver(new stRefreshOperateRoleTaskElementScriptUserCmd { mainTaskId = id, subTaskId = sub, operate = done });

    /// <summary>
    /// Tests read the rows on the very next line, so they rely on the handlers having run when this
    /// returns.
    /// </summary>
    static void Deliver(BaseRespond command) => MessageEventsMgr.getInstance().Deliver(command);

    /// <summary>
    /// Counts all children, hidden ones too, whereas Rows leaves the hidden ones out. The two
    /// indexes agree only as long as no hidden row stands before the wanted one.
    /// </summary>
    UITaskItem Row(int index) => Node("Task", "tableGroup/tab0/taskList/Viewport/Content").Transform.Child(index).GetComponent<UITaskItem>()!;

    string[] Rows() =>
    [
        .. Node("Task", "tableGroup/tab0/taskList/Viewport/Content").Transform.Children.Where(row => row.Owner.Active)
            .Select(row => Plain(row.Part<Text>("taskNameText")!.Value + ": " + row.Part<Text>("simpleText")!.Value)),
    ];

    /// <summary>
    /// Takes out markup and zero-width spaces. The lazy pattern ends at the nearest bracket, so the
    /// text between two tags stays.
    /// </summary>
    static string Plain(string text) => System.Text.RegularExpressions.Regex.Replace(text, "<.*?>|\u200b", "");
}
