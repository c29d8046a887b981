/*
 * Decides what the daily and guild tabs show. Both ask in the same order: a task in progress, then
 * the finished loops, then a task that could be accepted, which Receivable builds from its id. The
 * result goes to setTaskBaseInfo, or the panel is hidden and a line says why. Both end by writing
 * the wheel's amount into the digit images.
 */
namespace Client;

// The daily and the guild tasks, and the wheel behind them.
public sealed partial class TaskMainUI
{
    const uint TopAmount = 9999999;

    void setDailyTaskInfo()
    {
        // RefreshOn comes here without refreshTask, so what an earlier state has written must be
        // cleared here too.
        dailyTaskMaxTipsText?.Value = "";
        if (Tasks.dailyTaskData is not { } daily) return;
        taskTipsText?.Value = TaskTexts.DailyTasksBringTurn;
        SetActive(dailyTaskGroup, true);
        SetActive(getAwdTipsText, false);
        if (Tasks.getTaskVoByType(TaskType.TASK_TYPE_DAILY_HERO) is { } task) ShowLoopTask(task);
        else if (daily.curLoop >= TaskManager.MAX_DAILYTASK_LOOPNUM)
        {
            // With all loops done the details go away in either case. A type other than 0 keeps
            // the wheel and its hint; 0 leaves only the line that all is done.
            bool wheelWaits = daily.turnTableType != 0;
            SetActive(rightPanelGroup, false);
            SetActive(dailyTaskGroup, wheelWaits);
            SetActive(getAwdTipsText, wheelWaits);
            if (!wheelWaits) dailyTaskMaxTipsText?.Value = TaskTexts.DailyTasksDone;
        }
        else if (daily.taskData.taskId != 0) setTaskBaseInfo(Receivable(daily.taskData.taskId, 1, TaskType.TASK_TYPE_DAILY_HERO));
        // An amount of 0 is shown as 9999999. Smaller amounts are padded to one digit per image:
        // 1234 becomes 0001234.
        ShowDigits((Tasks.dailyTurnTableMoney == 0 ? TopAmount : Tasks.dailyTurnTableMoney).ToString().PadLeft(moneyNumGroup.Length, '0'));
    }

    void setGuildTaskInfo()
    {
        dailyTaskMaxTipsText?.Value = "";
        taskTipsText?.Value = TaskTexts.GuildTasksBringTurn;
        if (Tasks.getTaskVoByType(TaskType.TaskType_Guild) is { } task) ShowLoopTask(task);
        else if (Tasks.guildTaskData?.curLoop >= TaskManager.MAX_GUILDTASK_LOOPNUM) ShowNothing(TaskTexts.GuildTasksDone);
        else if (Tasks.canRecvGuildTaskData is { taskData.taskId: not 0 } next) setTaskBaseInfo(Receivable(next.taskData.taskId, 1, TaskType.TaskType_Guild));
        else if (Tasks.guildTaskData is { curLoop: not 0 })
            setTaskBaseInfo(Receivable(UITaskList.GuildTaskGuideId, Tasks.getLevelGuideTaskId(UITaskList.GuildTaskGuideId, Self.level), TaskType.TaskType_Guild));
        else ShowNothing(Wording.Of("任务暂无刷新"));
        if (Tasks.guildTaskData is { } guild)
        {
            getawdTimeText?.Value = string.Format(TaskTexts.TurnsLeft, guild.leftTurnTime);
            SetActive(getawdTimeText?.Owner, true);
        }
        ShowDigits((Tasks.guildTaskTableContribute == 0 ? TopAmount : Tasks.guildTaskTableContribute).ToString().PadLeft(moneyNumGroup.Length, '0'));
    }

    void ShowLoopTask(TaskSubVo task)
    {
        setTaskBaseInfo(task);
        // Only an accepted task can be finished quickly. setTaskBaseInfo doesn't touch this
        // button, so it is set after it.
        SetActive(quickFinishBtn?.Owner, !task.isCanRevTask);
    }

    void ShowNothing(string why)
    {
        SetActive(rightPanelGroup, false);
        SetActive(dailyTaskGroup, false);
        SetActive(getAwdTipsText, false);
        dailyTaskMaxTipsText?.Value = why;
    }

    void ShowDigits(string digits)
    {
        // Reads one character per image, so the text must be at least as long as moneyNumGroup;
        // the callers pad it for that.
        for (int i = 0; i < moneyNumGroup.Length; i++) UIResManager.getInstance().changeImgSprite(moneyNumGroup[i], $"UITexture/ui_task/moneyNum{digits[i]}.png");
    }
}
