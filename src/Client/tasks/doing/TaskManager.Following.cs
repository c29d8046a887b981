namespace Client;

// The player follows one task by himself: when it goes on, on another map, and after an interruption.
public sealed partial class TaskManager
{
    /// <summary>The task that is followed; without an id nothing is.</summary>
    public TaskSubVo autoDoTaskData { get; private set; } = new();
    /// <summary>Something has interrupted it, and <see cref="continueDoTask"/> takes it up again.</summary>
    public bool taskBreakState;
    // The map to which it leads at present; 0 for none.
    uint taskGotoMapId;
    bool isEnterMirrorMap;
    // The player has gone his own way since the task last led him or went on.
    bool hasLeft;
    bool lineIsLost;

    /// <summary>When the line broke, the player was busy with the task that he follows.</summary>
    public bool wasOnTheWay { get; private set; }

    /// <summary>The player still does what the task asks for.</summary>
    public bool isFollowing() => autoDoTaskData.mainId != 0 && !hasLeft;

    void Follow(TaskSubVo task)
    {
        autoDoTaskData.FillData(task);
        hasLeft = false;
    }

    /// <summary>The player goes somewhere else: nothing leads him back to the task but the task itself.</summary>
    [LuaHidden]
    public void Leave()
    {
        hasLeft = true;
        wasOnTheWay = false;
        taskGotoMapId = 0;
    }

    /// <summary>Whoever does a part of the task is at it again.</summary>
    internal void OnProgress(TaskSubVo task)
    {
        if (autoDoTaskData.mainId == task.mainId && autoDoTaskData.subId == task.subId) hasLeft = false;
    }

    void ForgetFollowed()
    {
        autoDoTaskData = new();
        npcCoordUserCmd = null;
        taskGotoMapId = 0;
        taskBreakState = isEnterMirrorMap = hasLeft = lineIsLost = wasOnTheWay = IsClickVisitNpc = false;
        changeMapDelayExecute?.Clear();
    }

    // A connection that breaks once more on its way back doesn't count again, and one that the client closes not at all.
    bool OnLineLost(string eventName, object? data)
    {
        if (data is true || GameMain.getInstance().OrNull()?.currMapVo == null) return true;
        if (!lineIsLost) wasOnTheWay = isFollowing() && Self is { } self
            && (self.IsOnPath || self.isAutoAttacking() || self.isGathering() || UIManager.getInstance().IsShow(UINameDict.VisitNpc));
        lineIsLost = true;
        return true;
    }

    /// <summary>The line is back: whoever was on the way goes on.</summary>
    [LuaHidden]
    public void OnLineBack()
    {
        lineIsLost = false;
        if (wasOnTheWay) continueDoTask();
    }

    /// <summary>The player is on the way for a task of another type, which isn't done yet.</summary>
    [LuaHidden]
    public bool FollowsAnother(uint taskType) => autoDoTaskData.taskType != taskType && GetSubTaskVo(autoDoTaskData.mainId, autoDoTaskData.subId) != null;

    /// <summary>A sub-task was added or has changed.</summary>
    public void startAutoTaskOnStateChange(TaskSubVo updateTaskVo)
    {
        var followed = autoDoTaskData;
        if (GameMain.getInstance().OrNull()?.currMapVo == null) return;
        if (followed.taskType == (uint)TaskType.TaskType_Branch && followed.mainId != updateTaskVo.mainId) return;
        if (GetMainTaskVo(updateTaskVo.mainId) == null || updateTaskVo.taskType != followed.taskType) return;
        bool same = followed.mainId == updateTaskVo.mainId && followed.subId == updateTaskVo.subId && followed.state == updateTaskVo.state;
        bool accepted = followed.isCanRevTask && !updateTaskVo.isCanRevTask;
        if (same && !accepted) return;
        if (canAutoDoTask(updateTaskVo)) doTaskCommand(updateTaskVo, false);
        Events.Send(TaskEvent.DOTASK_STATE_CHANGE);
    }

    public bool canAutoDoTask(TaskSubVo? updateTaskVo)
    {
        if (updateTaskVo == null) return false;
        if (autoDoTaskData.state == TaskState.TaskState_Doing && getSubTaskCfg(autoDoTaskData.mainId, autoDoTaskData.subId)?.finishCommit == false)
        {
            stopAutoTask(false, "startAutoTaskOnStateChange");
            return false;
        }
        var step = getSubTaskCfg(updateTaskVo.mainId, updateTaskVo.subId);
        bool waits = taskBreakState
            || IsLoop(autoDoTaskData.taskType) && (GameMain.getInstance().isInMirrorMap || UIManager.getInstance().IsShow(UINameDict.TaskMainUI))
            || step != null && (step.needAutoDoTask == 0 || updateTaskVo.isCanRevTask && step.isAutoRecv);
        if (waits) autoDoTaskData.FillData(updateTaskVo);
        return !waits;
    }

    /// <summary>Takes up what was interrupted.</summary>
    public void continueDoTask()
    {
        if (FunctionGuideModel.getInstance().isFunctionGuideing()) return;
        taskBreakState = false;
        if (getTaskVoByType(autoDoTaskData.taskType) is not { } current)
        {
            autoDoTaskData = new();
            return;
        }
        autoDoTaskData.FillData(current);
        doTaskCommand(autoDoTaskData, false);
    }

    /// <summary>An interrupted task is remembered, any other is forgotten.</summary>
    public void stopAutoTask(bool isBreak, string tip)
    {
        Self?.StopMovePos("TaskManager - stopAutoTask", true);
        taskBreakState = isBreak;
        if (!isBreak) autoDoTaskData = new();
    }

    // A map has been there for a second.
    void checkAutoTaskOnChangeMap()
    {
        if (GameMain.getInstance().currMapVo is not { } map) return;
        if (taskGotoMapId != 0 && map.isStaticMap() && map.mapId == taskGotoMapId)
        {
            taskGotoMapId = 0;
            doTaskCommand(autoDoTaskData, false);
        }
        else if (isEnterMirrorMap)
        {
            isEnterMirrorMap = false;
            // Whoever has gone his own way came here for himself.
            if (!isFollowing()) return;
            if (getTaskVoByType(autoDoTaskData.taskType) is { } current) autoDoTaskData.FillData(current);
            doTaskCommand(autoDoTaskData, false);
        }
    }

    /// <summary>Below <see cref="checkDailyTaskLevel"/> the main task comes between two daily ones.</summary>
    public void setDailyTaskData(stRetHeroTaskDataUserCmd taskData)
    {
        if (dailyTaskData is { } before && taskData.curLoop > before.curLoop && taskData.curLoop < MAX_DAILYTASK_LOOPNUM) GoOnWith(TaskType.TaskType_Main);
        dailyTaskData = taskData;
    }

    public void onAddNewMainTaskLevelGuide()
    {
        if (autoDoTaskData.taskType == (uint)TaskType.TaskType_Main) GoOnWith(TaskType.TASK_TYPE_DAILY_HERO);
    }

    void GoOnWith(TaskType type)
    {
        if (Self?.level < checkDailyTaskLevel && getTaskVoByType(type) is { } task) doTaskCommand(task, false);
    }

    // Nothing is left to do here; callers tell all the same.
    public void finishCurrentMainTask() { }
    public void tryAutoGetMainTask(stRetCanRevRoleTaskListUserCmd cmd) { }
}
