namespace Client;

/// <summary>What stands above what in the column of tasks. Tasks with the same rank keep the server's order.</summary>
static class TaskOrder
{
    public static List<TaskSubVo> Sorted(List<TaskSubVo> tasks, TaskSubVo? changedLast) => [.. tasks.OrderBy(task => (
        !UITaskList.isGuideTask(task.mainId),
        ByState(task.state),
        !(changedLast?.mainId == task.mainId && changedLast.subId == task.subId),
        task.mainId != UITaskList.ReincarnateTaskGuideId,
        ByType((TaskType)task.taskType),
        ByBranch(task),
        task.mainId))];

    // What can be handed in comes first, then what the player is doing.
    static int ByState(TaskState state) => state switch
    {
        TaskState.TaskState_CanDone or TaskState.TaskState_Done => 0,
        TaskState.TaskState_Doing => 1,
        _ => 2,
    };

    static int ByType(TaskType type) => type switch
    {
        TaskType.TaskType_Main => -4,
        TaskType.TASK_TYPE_DAILY_HERO => -3,
        TaskType.TaskType_Client_kuaFuDayTask => -2,
        TaskType.TaskType_ShiShen => -1,
        TaskType.TaskType_Branch => int.MaxValue,
        _ => (int)type,
    };

    // Dungeons, then what stands for several branches, then the branches that are open up to the highest level.
    static (bool, bool, int) ByBranch(TaskSubVo task)
    {
        if (task.taskType != (uint)TaskType.TaskType_Branch) return default;
        bool isDungeon = task.mainTaskCfg?.getSubTaskCfg(task.subId)?.npcCfg?.npcname == "enterDungeon";
        return (!isDungeon, task.canRecvTaskNum == 0, -(task.mainTaskCfg?.endLevel ?? 0));
    }
}
