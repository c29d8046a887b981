/*
 * Composes the row's title and goal text from the task and its configured step. updateTaskData
 * calls getTaskName for the title and Line for the goal; Line asks a script for two kinds of task
 * and otherwise goes through getSubTaskXmlString to Goal and Challenge. On the way they also set
 * guideTipsStr and the goal fields that taps and events read later. They set only what applies and
 * clear nothing, so ForgetGoal has to run before them.
 */
using System.Text.RegularExpressions;

namespace Client;

// What the row says, and what its goal asks of the player.
public sealed partial class UITaskItem
{
    /// <summary>
    /// Without the #, which Recoloured writes itself.
    /// </summary>
    const string Ready = "64ff54ff";

    static readonly ScriptManager ruins = new("ruinsDataManager");

    string guideTipsStr = "";
    /// <summary>
    /// Set by Goal, so that onFightChange redraws the row: a challenge may ask for power as well.
    /// </summary>
    bool isChallengeTask;
    ulong needFight;
    /// <summary>0 for a goal that asks for none.</summary>
    uint doTaskNeedLevel;

    [GeneratedRegex(@"<color=#(\w+?)>")]
    private static partial Regex colorRegex { get; }

    /// <summary>
    /// Changes opening tags only: "&lt;color=#ff0000&gt;a&lt;/color&gt;" keeps its text and its
    /// closing tag. Text without such a tag comes back as it was.
    /// </summary>
    static string Recoloured(string text) => colorRegex.Replace(text, $"<color=#{Ready}>");

    /// <summary>
    /// Goes by the order of the enum's values, so states after CanDone count as well. It needs a
    /// task in the row, which updateTaskData checks before it draws.
    /// </summary>
    bool IsReady => currTaskVo!.state >= TaskState.TaskState_CanDone;

    string getTaskName(SubTaskCfg step)
    {
        var task = currTaskVo!;
        string name = getTaskTypeString(task, step.name) + Counter(task);
        // "Name (2/5)" becomes "Name <size=14>(2/5)</size>". Counter gives nothing for this type,
        // so no bracket gets the size twice.
        if (task.taskType == (uint)TaskType.TaskType_ShiShen) name = name.Replace("(", "<size=14>(").Replace(")", ")</size>");
        return IsReady ? Recoloured(name) : name;
    }

    static string getTaskTypeString(TaskSubVo task, string name)
    {
        // A type without a format of its own shows the bare name.
        if (Tasks.getTaskTypeName(task.taskType) is not { Length: > 0 } format) return name;
        var data = DataManager.getInstance();
        // The branch case is for a branch with a step and an upper level. The shared row of
        // branches to accept has a count above 0, and a guide to an open branch has subId 0, so
        // both take the plain format at the end.
        return (TaskType)task.taskType switch
        {
            TaskType.TaskType_Main => string.Format(format, name.Replace("[", "<size=14>[").Replace("]", "]</size>")),
            TaskType.TaskType_Branch when task is { canRecvTaskNum: 0, subId: not 0, mainTaskCfg.endLevel: > 0 } => string.Format(TaskTexts.UpToLevel, task.mainTaskCfg.endLevel, name),
            TaskType.TaskType_Client_kuaFuDayTask => string.Format(format, data.baoJiDianTaskNum, data.baoJiDianTaskMaxNum),
            TaskType.TaskType_RelicsTask => string.Format(format, name + ruins.Text("getTaskQuaStrByid", task.mainId, task.subId)),
            _ => string.Format(format, name),
        };
    }

    /// <summary>
    /// For a guild task the number of finished rounds is taken from the step: subId 4 gives
    /// "(3/10)". The guild guide is left out because its subId comes from getLevelGuideTaskId and
    /// counts no rounds.
    /// </summary>
    static string Counter(TaskSubVo task) => (TaskType)task.taskType switch
    {
        TaskType.TASK_TYPE_DAILY_HERO when Tasks.dailyTaskData is { } daily => $"<size=14>({daily.curLoop}/{TaskManager.MAX_DAILYTASK_LOOPNUM})</size>",
        TaskType.TaskType_Guild when task.mainId != UITaskList.GuildTaskGuideId => $" <size=14>({task.subId - 1}/10)</size>",
        _ => "",
    };

    string Line(SubTaskCfg step)
    {
        var task = currTaskVo!;
        if (task.taskType == (uint)TaskType.TaskType_Client_kuaFuDayTask)
        {
            isBaoJiDianTask = true;
            return new ScriptManager("baoJiDianManager").Text("getTaskItemStr");
        }
        if (task is { taskType: (uint)TaskType.TaskType_RelicsTask, state: TaskState.TaskState_Doing })
            return ruins.Text("getTaskChatByid", task.mainId, task.subId, Progress, step.npcCfg?.npcnum ?? 0);
        return getSubTaskXmlString(step);
    }

    /// <summary>
    /// The first entry's count, or 0 while the list is null or empty.
    /// </summary>
    uint Progress => currTaskVo!.stateInfoList is [var first, ..] ? first.operate : 0;

    string getSubTaskXmlString(SubTaskCfg step)
    {
        var task = currTaskVo!;
        // Asked before IsReady, so a step that is still to be accepted shows its state1 text
        // whatever its state says.
        if (task.isCanRevTask)
        {
            guideTipsStr = step.state1?.guideTipsText ?? "";
            string text = step.state1?.contentText ?? "";
            // With 3 branches to accept, "[num]" turns into "3".
            return task.canRecvTaskNum > 0 ? text.Replace("[num]", task.canRecvTaskNum.ToString()) : text;
        }
        if (IsReady)
        {
            guideTipsStr = step.state2?.guideTipsText ?? "";
            // If state2, its parameters or the action are missing, or the action is no number,
            // TryParse fails and the configured text is used.
            bool atOnce = uint.TryParse(step.state2?.commandParams?.GetValueOrDefault("action"), out uint action) && action == (uint)TaskActionType.ACTION_FINISH_TASK;
            return Recoloured(atOnce ? TaskTexts.DoneHandItIn : step.state2?.contentText ?? "");
        }
        return step.npcCfg is { } goal ? Goal(goal) : "";
    }

    /// <summary>
    /// The goal's npcname decides what npcnum means here: power, activity score, level or a plain
    /// count.
    /// </summary>
    string Goal(TaskNpcCfg goal)
    {
        string about = goal.npcContent + " ";
        if (goal.npcname == TaskTexts.Power)
        {
            (isFightTask, needFight) = (true, goal.npcnum);
            // updateTaskData hides this button before each drawing, so it shows only while the
            // goal is about power.
            Show(changeStrongerBtn?.Owner, true);
            return $"{about}{UIMiscUtils.numberFormat(MainPlayerFightVo.GetTotalFight(), true)}/{UIMiscUtils.numberFormat(needFight, true)}";
        }
        if (goal.npcname == TaskTexts.Activity)
        {
            isDailyVitalityTask = true;
            return $"{about}{DataManager.getInstance().dailyVitalityScore}/{goal.npcnum}";
        }
        switch (goal.npcname)
        {
            case "challengeTask":
                isChallengeTask = true;
                return Challenge(goal, about);
            // With npcnum 80, level 79 stops here and the stored level makes a tap answer with a
            // hint. Level 80 goes on to the next case, where the field stays 0 and the tap may
            // proceed.
            case "enterDungeon" when Self.level < goal.npcnum:
                doTaskNeedLevel = goal.npcnum;
                return string.Format(TaskTexts.NeedsLevel, goal.npcnum);
            case "enterDungeon":
                // Whoever is there needs no way in.
                if (goal.commandParams?.GetValueOrDefault("mapid") != GameMain.getInstance().currMapVo?.mapId.ToString()) guideTipsStr = goal.guideTipsText;
                return TaskTexts.EnterDungeon;
            default:
                // A step that waits for equipment gets its tip only when Fitting finds something
                // for it; other steps get it at once.
                if (!WantsEquip || CommitTaskEquip.Fitting(currTaskVo!).Any()) guideTipsStr = goal.guideTipsText;
                return $"{about}{Progress}/{goal.npcnum}";
        }
    }

    /// <summary>
    /// Type 1 asks for level and type 2 for power. While the demand isn't met the text names it and
    /// no tip is set: value 200 holds back level 199 but not level 200. An unknown challenge leaves
    /// just the goal's own words.
    /// </summary>
    string Challenge(TaskNpcCfg goal, string about)
    {
        if (Tasks.getChallengeById(currTaskVo!.mainId) is not { } challenge) return about;
        if (challenge.type == 1 && (ulong)Self.level < challenge.value) return string.Format(TaskTexts.ReachLevel, challenge.value);
        if (challenge.type == 2 && MainPlayerFightVo.GetTotalFight() < challenge.value) return string.Format(TaskTexts.ReachPower, UIMiscUtils.numberFormat(challenge.value, false));
        guideTipsStr = goal.guideTipsText;
        return TaskTexts.TakeChallenge;
    }
}
