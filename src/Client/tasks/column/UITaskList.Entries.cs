/*
 * Works out which tasks the column shows. Entries takes the server's tasks through AddTasks, which
 * also reports the types it met and how many branches can be accepted, and then adds guides where
 * a type is missing. Guides are tasks made here with isCanRevTask set, so their rows read like
 * steps still to be accepted. At the end the types that the current map ignores are removed, and
 * TaskOrder sorts what is left.
 */
namespace Client;

// What stands in the column: the server's tasks, and rows that lead to work that the player can take next.
public sealed partial class UITaskList
{
    internal const int GuildTaskLevel = 161;
    const int ReminderLevel = 55, BaoJiDianLevel = 450, BaoJiDianOpenDay = 60;
    const uint ChallengeAfterReincarnation = 51004;

    /// <summary>
    /// These three are kept and reused: Entries writes a new subId or count into them before it
    /// adds them.
    /// </summary>
    readonly TaskSubVo branchTaskGuideVo = Guide(DailyTaskGuideId, 1, TaskType.TaskType_Branch);
    readonly TaskSubVo mainTaskLevelGuideVo = Guide(MainTaskGuideId, 0, TaskType.TaskType_Main);
    readonly TaskSubVo shiShenTaskLevelGuideVo = Guide(ShiShenTaskGuideId, 0, TaskType.TaskType_ShiShen);

    static bool DailyIsOpen => DataManager.getInstance().isFunctionOpen((int)FunctionOpenID.DAILY);

    static TaskSubVo Guide(uint mainId, uint subId, TaskType type) => new() { mainId = mainId, subId = subId, taskType = (uint)type, isCanRevTask = true };

    List<TaskSubVo> Entries(MainPlayer self)
    {
        var entries = new List<TaskSubVo>();
        int level = self.level;
        // Both bounds are inclusive: level 450 on zone day 60 is enough.
        if (level >= BaoJiDianLevel && TimeUtils.openZoneDay() >= BaoJiDianOpenDay)
            entries.Add(Guide(BaoJidianTaskGuideId, 1, TaskType.TaskType_Client_kuaFuDayTask));
        bool guild = CanShowGuildTask(self);
        var met = AddTasks(entries, guild, out int receivableBranches);
        // Stands in only while the server's list has no daily task that may be shown. An id of 0
        // means that there is none to offer.
        if (!met.Contains(TaskType.TASK_TYPE_DAILY_HERO) && Tasks.dailyTaskData?.taskData.taskId is > 0 and var daily && DailyIsOpen)
            entries.Add(Guide(daily, 1, TaskType.TASK_TYPE_DAILY_HERO));
        if (!met.Contains(TaskType.TaskType_Main)) AddLevelGuide(mainTaskLevelGuideVo);
        if (!met.Contains(TaskType.TaskType_ShiShen)) AddLevelGuide(shiShenTaskLevelGuideVo);
        if (guild && !met.Contains(TaskType.TaskType_Guild)) AddNextGuildTask();
        AddOpenBranches(entries, level);
        if (ReincarnateManager.getInstance().needShowReincarnateTaskGuide() is > 0 and var step)
            entries.Add(Guide(ReincarnateTaskGuideId, (uint)step, TaskType.TaskType_Reincarnate));
        // At most one challenge gets in. The one named by the constant waits until the player has
        // reincarnated at least once.
        if (Challenge() is { } challenge && (challenge.mainId != ChallengeAfterReincarnation || self.getReincarnateLevel() > 0)) entries.Add(challenge);
        if (receivableBranches > 0) entries.Add(BranchSummary(receivableBranches));
        // Comes after all additions, so guides and the shared branch row are filtered as well.
        if (World.getInstance().getCurrentMapConfig()?.ignoreShowTasks is { } ignored) entries.RemoveAll(task => ignored.Contains(task.taskType));
        return TaskOrder.Sorted(entries, curStateChangeTaskVo);

        void AddLevelGuide(TaskSubVo guide)
        {
            // A subId of 0 says that there is no guide for this level, and then no row is added.
            guide.subId = Tasks.getLevelGuideTaskId(guide.mainId, level);
            if (guide.subId != 0) entries.Add(guide);
        }

        void AddNextGuildTask()
        {
            // A guild task that can be accepted goes first. Failing that, the level guide shows
            // only while a round has begun and the last is not reached; curLoop 0 or missing data
            // gives no row.
            if (Tasks.canRecvGuildTaskData?.taskData.taskId is > 0 and var next) entries.Add(Guide(next, 1, TaskType.TaskType_Guild));
            else if (Tasks.guildTaskData?.curLoop is > 0 and < TaskManager.MAX_GUILDTASK_LOOPNUM) AddLevelGuide(Guide(GuildTaskGuideId, 0, TaskType.TaskType_Guild));
        }
    }

    // Branches that can be accepted share one row.
    static HashSet<TaskType> AddTasks(List<TaskSubVo> entries, bool guild, out int receivableBranches)
    {
        var met = new HashSet<TaskType>();
        receivableBranches = 0;
        foreach (var task in Tasks.taskSubList)
        {
            if (Tasks.isNeedHideTask(task.taskType)) continue;
            var type = (TaskType)task.taskType;
            // Types are noted even if IsShown turns the task down, so no guide takes its place.
            // Tasks skipped above are not noted.
            bool isFirst = met.Add(type);
            // A branch still to be accepted at its first step is only counted; BranchSummary makes
            // one row out of the count.
            if (type == TaskType.TaskType_Branch && task is { isCanRevTask: true, subId: 1 }) receivableBranches++;
            else if (IsShown(type, isFirst, guild)) entries.Add(task);
        }
        return met;
    }

    /// <summary>
    /// Of the reincarnation tasks only the first gets a row. Challenges are refused here because
    /// Challenge picks one of them separately.
    /// </summary>
    static bool IsShown(TaskType type, bool isFirst, bool guild) => type switch
    {
        TaskType.TaskType_Guild => guild,
        TaskType.TaskType_Reincarnate => isFirst,
        TaskType.TaskType_Challenge or TaskType.TaskType_kuaFuDayTask or TaskType.TaskType_RelicsTask => false,
        _ => true,
    };

    /// <summary>
    /// Missing guild data doesn't hide the tasks, since null differs from the last round's number.
    /// Level 161 is enough, and the player has to be in a guild.
    /// </summary>
    static bool CanShowGuildTask(MainPlayer self) =>
        Tasks.guildTaskData?.curLoop != TaskManager.MAX_GUILDTASK_LOOPNUM && self.level >= GuildTaskLevel && self.roleVo is { dwGuildID: not 0 };

    static void AddOpenBranches(List<TaskSubVo> entries, int level)
    {
        // A start of 0 means that no range of branches is set. The range includes its last id.
        if (Tasks.branchTaskStartId == 0) return;
        for (uint id = Tasks.branchTaskStartId; id <= Tasks.branchTaskEndId; id++)
            if (Tasks.GetMainTaskVo(id) == null && Tasks.getMainTaskCfg(id) is { startLevel: > 0 } task && task.startLevel <= level)
                entries.Add(Guide(id, 0, TaskType.TaskType_Branch));
    }

    static TaskSubVo? Challenge()
    {
        var challenges = Tasks.taskSubList.FindAll(task => task.taskType == (uint)TaskType.TaskType_Challenge && !Tasks.isNeedHideTask(task.taskType));
        // One that is being done goes before the first in the list; without challenges the result
        // is null.
        return challenges.Find(task => task.state == TaskState.TaskState_Doing) ?? challenges.FirstOrDefault();
    }

    TaskSubVo BranchSummary(int count)
    {
        // A new branch brings the tip back even if it was tapped away. The key has to match the
        // ids that branchTaskGuideVo was made with.
        if (IsAddNewBranchTask)
        {
            branchTaskGuideVo.hideTipsStateMark = 0;
            taskGuideClickMarkDict.Remove(getMarkKey(DailyTaskGuideId, 1));
        }
        branchTaskGuideVo.canRecvTaskNum = count;
        return branchTaskGuideVo;
    }
}
