/*
 * Answers a press on the row. The click shrinks the row for a moment, hides the step's tip and the
 * effect, and then takes the first answer that applies: too little power, too low a level, a
 * window, the ruins script, and at last the task manager's command. The goal fields it asks
 * (isFightTask, needFight, doTaskNeedLevel) were set when the row's text was last drawn, so the
 * answer fits what the row says.
 */
namespace Client;

// A tap does what the task needs next; where the player isn't ready for it, it says how to get there.
public sealed partial class UITaskItem
{
    const int GrowStrongerFrame = 20;

    public void OnPointerDown(PointerEvent e) => Util.Log($"点击任务：{currTaskVo?.mainId}-{currTaskVo?.subId}");

    public void OnPointerClick(PointerEvent e) => onTaskItemClick();

    void onTaskItemClick()
    {
        // clearData leaves a fresh task instead of null, so an id of 0 has to count as empty too.
        if (currTaskVo is not { mainId: not 0 } task) return;
        GiveWay();
        HideGuide(task);
        setTaskEffectActive(false);
        if (isFightTask && MainPlayerFightVo.GetTotalFight() < needFight) onChangeStrongerBtnClick();
        else if (doTaskNeedLevel != 0) UIManager.getInstance().ShowHintMsg(string.Format(TaskTexts.StepNeedsLevel, doTaskNeedLevel));
        else if (!OpenWindow(task) && !RuinsScriptTakes(task)) Tasks.doTaskCommand(task, true);
    }

    void GiveWay()
    {
        const float pressed = 0.95f, time = 0.1f;
        // Ends a tween that still runs on the row, so that two quick taps don't scale it at the
        // same time.
        Tweens.Kill(Transform, true);
        Tweens.Scale(Transform, pressed, time).OnComplete(() => Tweens.Scale(Transform, 1, time));
    }

    // The tip of this step stays away until the step is gone.
    void HideGuide(TaskSubVo task)
    {
        if (!needClickHideGuide || taskGuideTips is not { Active: true }) return;
        Show(taskGuideTips, false);
        task.isHideGuideTips = true;
        // Notes the phase in which the tip was hidden: 4 for a step that is still to be accepted,
        // otherwise the number of its state.
        task.hideTipsStateMark = task.isCanRevTask ? 4 : (int)task.state;
        // The two marks above sit on the row's own copy. This shared entry is what updateTaskData
        // asks, so it keeps the tip away in later redraws and in other rows that show the same
        // step. TryAdd lets a second tap pass.
        UITaskList.taskGuideClickMarkDict.TryAdd(UITaskList.getMarkKey(task.mainId, task.subId), true);
    }

    /// <summary>
    /// True means that the tap is dealt with and no command must follow.
    /// </summary>
    bool OpenWindow(TaskSubVo task)
    {
        var ui = UIManager.getInstance();
        switch ((TaskType)task.taskType)
        {
            case TaskType.TaskType_Branch when task.canRecvTaskNum > 0:
                UITaskList.IsAddNewBranchTask = false;
                TaskMainUI.needSelectBranchTask = true;
                ui.Show(UINameDict.TaskMainUI, 0, 1);
                return true;
            // With an endLevel of 300, levels up to and including 300 end here. Above that the
            // guide's first two steps open the window below, and other steps are left to the
            // command.
            case TaskType.TaskType_Reincarnate when task.mainTaskCfg?.getSubTaskCfg(task.subId) is { } step && step.endLevel >= Self.level:
                Tasks.onContinueClick();
                return true;
            case TaskType.TaskType_Reincarnate when task is { mainId: UITaskList.ReincarnateTaskGuideId, subId: <= 2 }:
                ui.Show(UINameDict.Reincarnate, Self.getReincarnateLevel());
                return true;
            case TaskType.TaskType_Challenge:
                ui.Show(UINameDict.TaskChallengeUI, task);
                return true;
            case TaskType.TaskType_Client_kuaFuDayTask:
                new ScriptManager("baoJiDianManager").Call("reqEnterMap");
                return true;
        }
        // The column makes the rows for these ids itself, so they lead to ways of levelling and
        // not to a task's command.
        if (task.mainId is not (UITaskList.MainTaskGuideId or UITaskList.ShiShenTaskGuideId or UITaskList.GuildTaskGuideId)) return false;
        if (DataManager.getInstance().canShowQuickLevelUpGuide()) ui.Show(UINameDict.QuickLevelUpGuide);
        else Tasks.onContinueClick();
        return true;
    }

    /// <summary>
    /// The script is asked only for a relics task that is being done; its yes keeps doTaskCommand
    /// from running.
    /// </summary>
    static bool RuinsScriptTakes(TaskSubVo task) =>
        task is { taskType: (uint)TaskType.TaskType_RelicsTask, state: TaskState.TaskState_Doing }
        && ruins.Is("ruinTaskItemClick", task);

    void onChangeStrongerBtnClick()
    {
        // The list opens with its right edge a little before the point that it is given.
        const float list = 210, gap = 46;
        var menu = ChangeSrongerManager.getInstance();
        if (!menu.isHavaChangeNum()) UIManager.getInstance().ShowMainFrame(GrowStrongerFrame, 0, 0);
        else if (changeStrongerBtn is { } button)
        {
            // A press there closes the list by itself.
            menu.btnTrans = button.Transform;
            // For a button 80 wide the point lies 80 + 210 + 46 = 336 to the right of the button's
            // position.
            menu.showMenu(button.Transform.Position + new Vector3(((RectNode)button.Transform).Width + list + gap, 0, 0), 0, 0);
        }
    }

    void ShowReincarnationItem()
    {
        const int item = 1;
        if (reincarnateTipsItemID > 0) ToolTipsManager.getInstance().showToolTips(item, reincarnateTipsItemID, true);
    }
}
