/*
 * Opens a gallery page and tries two scripted parts on it: a list that redraws when tasks arrive,
 * and a wheel that writes its result into a text. Panel must come first in a test that needs the
 * page, since it also clears the shared TaskManager; the angles of the wheel are checked without
 * it.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Lists of tasks in panels of scripts, and the wheel that reports to one.</summary>
[Collection("Game")]
public class TaskListTests(BuiltContent content) : ScriptedWindowTest(content), IClassFixture<BuiltContent>
{
    const int Gallery = 30, Page = 6;
    const uint Ruins = 22;

    Transform Panel()
    {
        TaskManager.getInstance().onClearGameData();
        ui.ShowMainFrame(Gallery, Page, 0);
        Steps(10);
        // Goes from the list up to its parent, where the button, the wheel and the result hang as
        // well.
        return ui.getUiGameObjectByName(UINameDict.UIFrame)!.FindBelow<UIRuinsTaskItem>(true)!.Transform.Parent!;
    }

    [Fact]
    public void A_list_follows_its_tasks_until_it_is_told_to_stop()
    {
        var list = Panel().Find("ruins")!.GetComponent<UIRuinsTaskItem>()!;
        Give(1, 2, 3);
        Assert.Equal(3, Rows());
        Give(1);
        Assert.Equal(1, Rows());
        list.removeAllEventListen();
        Give(1, 2);
        Assert.Equal(1, Rows());
        // The manager has learned of the second step meanwhile; only the drawing had stopped. A
        // direct call therefore still brings the list up to date.
        list.updateTaskList("", null);
        Assert.Equal(2, Rows());
        Assert.Empty(Errors);

        int Rows() => list.getInstantiateTransForm()!.Find("taskList/Viewport/Content")!.Children.Count(row => row.Owner.Active);
    }

    /// <summary>
    /// All steps belong to task 2, so the list should show as many rows as there are arguments.
    /// </summary>
    static void Give(params uint[] steps)
    {
        Deliver(new stAddRoleTaskListScriptUserCmd { taskList = [new() { id = 2, type = Ruins }] });
        Deliver(new stAddRoleTaskElementListScriptUserCmd
        {
            taskList = [.. steps.Select(step => new TaskSubVo { mainId = 2, subId = step, state = TaskState.TaskState_Doing, stateInfoList = [new() { state = 5 }], subElementVo = new() })],
        });

        static void Deliver(BaseRespond command) => MessageEventsMgr.getInstance().Deliver(command);
    }

    [Fact]
    public void The_wheel_stops_where_it_was_told_and_says_so()
    {
        var panel = Panel();
        panel.Find("turn")!.GetComponent<Button>()!.Click();
        Assert.False(panel.Find("turn")!.GetComponent<Button>()!.Interactable);
        Steps(45 * 8);
        var said = panel.Find("result")!.GetComponent<Text>()!.Value;
        Assert.StartsWith("It stands at ", said);
        // Field n lies at (1 - n) * 90 degrees, so 3 gives -180. DeltaAngle ignores the whole
        // turns that the arrow has made.
        Assert.Equal(0, Geo.DeltaAngle((1 - int.Parse(said[^1..])) * 90, panel.Find("wheel/arrow")!.LocalEuler.Z), 0.1f);
        Assert.True(panel.Find("turn")!.GetComponent<Button>()!.Interactable);
    }

    /// <summary>
    /// The end keeps the direction but lies between two and three turns below zero: 90 - 3 * 360 =
    /// -990, 360 - 4 * 360 = -1080 and -450 - 360 = -810.
    /// </summary>
    [Theory]
    [InlineData(90, -990)]
    [InlineData(360, -1080)]
    [InlineData(-450, -810)]
    public void Each_angle_lies_two_turns_further_on(float asked, float end) => Assert.Equal(end, new TurnTableCom { EndAngle = asked }.EndAngle);
}
