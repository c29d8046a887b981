/*
 * Fills the right panel from a single task: name with counter, description, button and awards.
 * setTaskBaseInfo is the way in for all tabs and for a click on a branch row; it looks up the
 * step's configuration and passes it to ShowButton and Counter. The awards come from a fixed list,
 * from the daily data or from the task's own script, depending on the task type.
 */
namespace Client;

// What the chosen task is about, what it brings, and the button that goes on with it.
public sealed partial class TaskMainUI
{
    const uint Experience = 10014, Silver = 10012;

    static readonly (uint Id, uint Count)[] guildAwards = [(41021, 1000), (Silver, 50000), (3007, 10)];

    void setTaskBaseInfo(TaskSubVo? taskVo)
    {
        // Both hints go off before the null check; ShowButton puts them on again for a task that
        // can be accepted.
        SetActive(taskGuide, false);
        SetActive(recvTaskBtnEff, false);
        if (taskVo == null) return;
        SetActive(rightPanelGroup, true);
        // Kept for the button, which acts on this task, and for RedrawTasks, which finds the same
        // branch again by its mainId.
        currSelectTaskVo = taskVo;
        if (Tasks.getSubTaskCfg(taskVo.mainId, taskVo.subId) is not { } step) return;
        taskName?.Value = step.name + Counter(taskVo, step);
        // The panel is light, the column dark.
        taskDescText?.Value = TaskXmlParser.getTaskDescByState(taskVo).Replace("FFFFFFFF", "3B3833FF").Replace("64ff54", "3f9b1a").Replace("00E4FF", "0d74d4");
        ShowButton(taskVo, step);
        taskAwardList?.HideAllRender();
        taskAwardList?.CreateRenderList(Awards(taskVo), itemParam, -1);
    }

    /// <summary>
    /// A guild loop has ten steps: curLoop 3 with step id 4 gives 3 * 10 + 4 - 1 = 33, shown as
    /// (33/80). Without the loop data there is no counter.
    /// </summary>
    static string Counter(TaskSubVo task, SubTaskCfg step) => (TaskType)task.taskType switch
    {
        TaskType.TASK_TYPE_DAILY_HERO when Tasks.dailyTaskData is { } daily => $"({daily.curLoop}/20)",
        TaskType.TaskType_Guild when Tasks.guildTaskData is { } guild => $"({guild.curLoop * 10 + step.id - 1}/80)",
        _ => "",
    };

    void ShowButton(TaskSubVo task, SubTaskCfg step)
    {
        bool isLevelGuide = task.mainId is UITaskList.MainTaskGuideId or UITaskList.GuildTaskGuideId;
        // The order of the cases counts: a task that can be accepted gets its label whatever its
        // state. Null means that there is nothing to press, and the button is hidden.
        string? label = task switch
        {
            { isCanRevTask: true } => TaskTexts.AcceptTask,
            { state: TaskState.TaskState_CanDone } => HandIn(step),
            { state: TaskState.TaskState_Doing } => step.npcCfg?.npcname != TaskTexts.Power ? TaskTexts.GoThere : null,
            _ => TaskTexts.GoThere,
        };
        SetActive(optButton?.Owner, label != null && !isLevelGuide);
        if (label != null) optBtnText?.Value = label;
        SetActive(taskGuide, task.isCanRevTask && !isLevelGuide);
        SetActive(recvTaskBtnEff, task.isCanRevTask && !isLevelGuide);
    }

    /// <summary>
    /// A missing or unreadable action ends in null, as TryParse refuses null too.
    /// </summary>
    static string? HandIn(SubTaskCfg step) =>
        !uint.TryParse(step.state2?.commandParams?.GetValueOrDefault("action"), out uint action) ? null
        : action == (uint)TaskActionType.ACTION_FINISH_TASK ? TaskTexts.TakeReward : TaskTexts.HandInTask;

    static List<PropVo> Awards(TaskSubVo task)
    {
        switch ((TaskType)task.taskType)
        {
            // A guild task at its first step that is still to be accepted shows no awards;
            // accepted, or from the second step on, it shows the fixed three.
            case TaskType.TaskType_Guild: return task.subId > 1 || !task.isCanRevTask ? [.. guildAwards.Select(award => Item(award.Id, award.Count))] : [];
            case TaskType.TASK_TYPE_DAILY_HERO when Tasks.dailyTaskData?.taskData is { } daily:
                var awards = new List<PropVo>();
                if (daily.exp > 0) awards.Add(Item(Experience, daily.exp));
                if (daily.money > 0) awards.Add(Item(Silver, daily.money));
                return awards;
            default:
                // Daily tasks land here as well while their data is missing.
                return task.subElementVo?.descArr is { } lines ? AwardsOf(string.Concat(lines)) : [];
        }
    }

    static List<PropVo> AwardsOf(string script)
    {
        var line = new TalkContentVo { content = script };
        // The parser leaves its result in awardList of the line that is passed by reference, so a
        // throwaway line carries the script in and the awards out.
        TaskLuaParser.setAwardPropList(ref line);
        return line.awardList ?? [];
    }

    static PropVo Item(uint id, ulong count)
    {
        var item = new PropVo { propId = id };
        item.setNum(count);
        return item;
    }
}
