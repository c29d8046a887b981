/*
 * Lets the player pay to finish loop tasks, one at a time or all that are left. Both ways ask
 * through UIManager.Ask unless an earlier answer said not to, and hand it a check that the offer
 * still stands. The confirming method then stores that answer, compares Money with the price and
 * sends the command for the guild or the daily loop. getLeftLoopTaskTime supplies the count from
 * which the price of the whole is made.
 */
namespace Client;

// Daily and guild tasks come in loops, of which the player may buy one task or all that are left.
public sealed partial class TaskManager
{
    const uint PriceOfTask = 10;

    public bool isIgnoreMsgBox;
    public bool isIgnoreOneKeyFinishMsgBox;

    /// <summary>
    /// Without player data this is 0, so that no price can be met.
    /// </summary>
    static ulong Money => Self?.mainData is { } own ? (ulong)own.gold + own.salary : 0;

    /// <summary>Whether it is paid for already, without a question.</summary>
    public bool quickFinishLoopTask(TaskType taskType)
    {
        if (Self?.mainData == null) return false;
        if (isIgnoreMsgBox) return onConfirmClick(taskType, true);
        // Remembered before the question, with the round, so that an answer can't pay for a task
        // that has taken this one's place. Where there was no task, the check fails.
        var asked = StepOf(taskType);
        UIManager.Ask(string.Format(TaskTexts.FinishAtOnce, PriceOfTask, 1, Self.mainData.salary), ignore => onConfirmClick(taskType, ignore), () => asked != null && StepOf(taskType) == asked);
        return false;
    }

    /// <summary>The tasks that are finished all at once without a question: others have another price.</summary>
    uint unaskedKind;

    // The same task may come again in a later round.
    (uint, uint, TaskState, long)? StepOf(TaskType type) => getTaskVoByType(type) is not { } task ? null
        : (task.mainId, task.subId, task.state, type == TaskType.TaskType_Guild ? guildTaskData?.curLoop ?? 0 : dailyTaskData?.curLoop ?? 0);

    bool onConfirmClick(TaskType type, bool ignore)
    {
        // Stored before the checks below, so the choice is kept even if the money doesn't suffice.
        isIgnoreMsgBox = ignore;
        UIManager.getInstance().AddUserLogInPhone($"Ignore MessageBox {isIgnoreMsgBox} -- OnConfirmClick");
        if (Money < PriceOfTask)
        {
            UIMiscUtils.showGoldNotEnoughTips(null);
            return false;
        }
        if (getTaskVoByType(type) is not { } task) return false;
        if (type == TaskType.TaskType_Guild) new rqQuickFinishGuildTaskCmd { taskId = task.mainId, taskSubId = task.subId }.SendCmd();
        else if (type == TaskType.TASK_TYPE_DAILY_HERO) sendDailyOptCmd(1, 0, task.mainId);
        return true;
    }

    public int getLeftLoopTaskTime(uint taskType)
    {
        const int tasksOfLoop = 10, all = MAX_GUILDTASK_LOOPNUM * tasksOfLoop;
        if (taskType == (uint)TaskType.TASK_TYPE_DAILY_HERO) return dailyTaskData is { } daily ? MAX_DAILYTASK_LOOPNUM - daily.curLoop : 0;
        if (taskType != (uint)TaskType.TaskType_Guild || guildTaskData is not { } guild) return 0;
        // Without a guild task, a loop count of 0 means that none was begun and all lie ahead;
        // otherwise nothing is left.
        if (getTaskVoByType(taskType) is not { } task) return guild.curLoop == 0 ? all : 0;
        if (guild.curLoop >= all || getSubTaskCfg(task.mainId, task.subId) is not { } step) return 0;
        // The current step counts as unfinished. In the last loop, with curLoop one below the
        // maximum and step id 3, this gives 10 - 3 + 1 = 8, for steps 3 to 10.
        return (MAX_GUILDTASK_LOOPNUM - (int)guild.curLoop) * tasksOfLoop - (int)step.id + 1;
    }

    public void OneKeyFinishLoopTask(uint taskType)
    {
        if (Self?.mainData == null) return;
        int left = getLeftLoopTaskTime(taskType);
        if (left <= 0)
        {
            UIManager.getInstance().ShowHintMsg(TaskTexts.NothingToFinish);
            return;
        }
        // The flag alone isn't enough: consent given for one type must not spend money on the
        // other.
        if (isIgnoreOneKeyFinishMsgBox && unaskedKind == taskType)
        {
            onConfirmOneKeyFinish(taskType, true);
            return;
        }
        string question = (TaskType)taskType switch
        {
            TaskType.TaskType_Guild => TaskTexts.FinishGuildTasks,
            TaskType.TASK_TYPE_DAILY_HERO => TaskTexts.FinishDailyTasks,
            _ => "",
        };
        if (question.Length == 0) question = "确定花费{0}钻石快速完成{1}环任务?\n<color=#3f9b1a>（优先消耗绑钻）</color>";
        // The text names a count and its price, such as 8 tasks for 80, so the check compares the
        // count anew.
        UIManager.Ask(string.Format(question, left * PriceOfTask, left, Self.mainData.salary), ignore => onConfirmOneKeyFinish(taskType, ignore), () => getLeftLoopTaskTime(taskType) == left);
    }

    void onConfirmOneKeyFinish(uint type, bool ignore)
    {
        // Comes before the flags are stored, so that an answer refused here changes nothing.
        if (Self!.isDeath())
        {
            UIManager.getInstance().ShowHintMsg(TaskTexts.NotWhileDead);
            return;
        }
        (isIgnoreOneKeyFinishMsgBox, unaskedKind) = (ignore, type);
        // The count is taken again, as it may have changed since the question. Math.Max keeps a
        // negative one from becoming a huge ulong.
        if (Money < (ulong)Math.Max(0, getLeftLoopTaskTime(type)) * PriceOfTask) UIMiscUtils.showGoldNotEnoughTips(null);
        else if (type == (uint)TaskType.TaskType_Guild) new rqOneKeyFinishGuildTaskCmd().SendCmd();
        else if (type == (uint)TaskType.TASK_TYPE_DAILY_HERO) sendDailyOptCmd(2, 0, 0);
    }
}
