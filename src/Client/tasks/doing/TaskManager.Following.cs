namespace Client;

// The player follows one task by himself: when it goes on, on another map, and after an interruption.
public sealed partial class TaskManager
{
    /// <summary>Where the player is with the task that he follows.</summary>
    enum Place
    {
        /// <summary>He follows none.</summary>
        Nowhere,
        AtIt,
        /// <summary>The monster to which it leads is down, and he waits there.</summary>
        Waiting,
        /// <summary>It leads him to <see cref="taskGotoMapId"/>, and goes on there.</summary>
        OnWayToMap,
        /// <summary>It goes on as soon as the mirror copy of a map is there.</summary>
        EnteringMirrorMap,
        /// <summary><see cref="continueDoTask"/> takes it up again.</summary>
        Interrupted,
        /// <summary>He was busy with it when the line broke.</summary>
        CutOff,
        /// <summary>He has gone his own way, and only the task itself leads him back.</summary>
        Away,
    }

    Place place;
    uint taskGotoMapId;
    /// <summary>The game has ended what he followed, and he has gone nowhere by himself since.</summary>
    bool isLetGo;

    /// <summary>The task that is followed; without an id nothing is.</summary>
    public TaskSubVo autoDoTaskData { get; private set; } = new();
    /// <summary>Something has interrupted it, and <see cref="continueDoTask"/> takes it up again.</summary>
    public bool taskBreakState => place == Place.Interrupted;
    bool isEnterMirrorMap => place == Place.EnteringMirrorMap;

    /// <summary>The player still does what the task asks for.</summary>
    public bool isFollowing() => place is not (Place.Nowhere or Place.Away);
    /// <summary>He has gone his own way since the task last led him or went on.</summary>
    [LuaHidden] public bool HasLeft => place == Place.Away;

    TaskSubVo? Current => isFollowing() ? GetSubTaskVo(autoDoTaskData.mainId, autoDoTaskData.subId) : null;
    /// <summary>The followed task leads to somebody of this kind.</summary>
    internal bool Wants(uint npcId) => Current is { } task && LeadsTo(task, npcId);
    /// <summary>There is nothing to do for the followed task before a press, or before a monster is back.</summary>
    internal bool HasTime => place == Place.Waiting || Current is { } task && ActionOf(task) == TaskActionType.ACTION_FINISH_TASK;

    /// <summary>Whom the player waits for is back, wherever he himself is by now.</summary>
    internal bool IsWaitOver => place == Place.Waiting && Current is { state: TaskState.TaskState_Doing } task && AutoFindTarget.getTargetNpc(NpcOf(task)) != null;

    internal void WaitForMonster(bool waits)
    {
        if (waits) place = Place.Waiting;
        else if (place == Place.Waiting) place = Place.AtIt;
    }

    /// <summary>Whoever had to defend himself goes back to where he waits.</summary>
    internal void GoOnWaiting()
    {
        if (place == Place.Waiting) continueDoTask();
    }

    void Follow(TaskSubVo task)
    {
        autoDoTaskData.FillData(task);
        // Whomever the player has clicked before, he goes for the task now.
        IsClickVisitNpc = false;
        Self?.ForgetTalk();
        // Who is on a ferry already arrives there, whatever he has chosen meanwhile.
        if (place != Place.OnWayToMap) place = Place.AtIt;
    }

    void LeadToMap(uint mapId) => (place, taskGotoMapId) = (Place.OnWayToMap, mapId);

    void Resume()
    {
        if (place != Place.Nowhere) place = Place.AtIt;
    }

    // A task may be followed by another of its type. Branches have nothing to do with each other.
    TaskSubVo? NowFollowed() => GetSubTaskVo(autoDoTaskData.mainId)
        ?? (autoDoTaskData.taskType == (uint)TaskType.TaskType_Branch ? null : getTaskVoByType(autoDoTaskData.taskType));

    void FollowNothing() => (isLetGo, place, autoDoTaskData) = (isLetGo || isFollowing(), Place.Nowhere, new());

    /// <summary>The player goes somewhere else: nothing leads him back to the task but the task itself.</summary>
    [LuaHidden]
    public void Leave()
    {
        // Nobody leaves a dungeon by steering about in it.
        if (World.getInstance().dungeonState != 0) return;
        isLetGo = false;
        if (place != Place.Nowhere) place = Place.Away;
    }

    /// <summary>Whoever does a part of the task is at it again. What one gathers may also come by itself, as soon as the bag has room.</summary>
    internal void OnProgress(TaskSubVo task)
    {
        if (HasLeft && autoDoTaskData.mainId == task.mainId && autoDoTaskData.subId == task.subId && ActionOf(task) != TaskActionType.ACTION_COLLECT_ITEM) place = Place.AtIt;
    }

    /// <summary>Whoever gathers what the followed task still wants is at it again. False when it wants nothing of this kind.</summary>
    public bool TakeUpGathering(uint npcId)
    {
        if (GetSubTaskVo(autoDoTaskData.mainId, autoDoTaskData.subId) is not { state: TaskState.TaskState_Doing } task
            || ActionOf(task) != TaskActionType.ACTION_COLLECT_ITEM || NpcOf(task) != npcId) return false;
        if (HasLeft) place = Place.AtIt;
        return true;
    }

    void ForgetFollowed()
    {
        FollowNothing();
        isLetGo = false;
        npcCoordUserCmd = null;
        IsClickVisitNpc = false;
        changeMapDelayExecute?.Clear();
    }

    // A connection that the client closes doesn't count.
    bool OnLineLost(string eventName, object? data)
    {
        if (data is true || GameMain.getInstance().OrNull()?.currMapVo == null || !isFollowing() || Self is not { } self) return true;
        if (self.IsOnPath || self.isAutoAttacking() || self.isGathering() || UIManager.getInstance().IsShow(UINameDict.VisitNpc)) place = Place.CutOff;
        return true;
    }

    /// <summary>The line is back: whoever was on the way goes on.</summary>
    [LuaHidden]
    public void OnLineBack()
    {
        if (place != Place.CutOff) return;
        Resume();
        continueDoTask();
        new ScriptManager("luaTaskManager").Call("OnLineBack");
    }

    /// <summary>A window that closes may lead the player on with a task of this type: he is led by tasks, and not on the way for one of another type.</summary>
    internal bool MayBeLedOn(uint taskType) => (isFollowing() || isLetGo)
        && (autoDoTaskData.taskType == taskType || !autoDoTaskData.isCanRevTask && GetSubTaskVo(autoDoTaskData.mainId, autoDoTaskData.subId) == null);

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
        if (NowFollowed() is not { } current)
        {
            FollowNothing();
            return;
        }
        Resume();
        autoDoTaskData.FillData(current);
        doTaskCommand(autoDoTaskData, false);
    }

    /// <summary>An interrupted task is remembered, any other is forgotten.</summary>
    public void stopAutoTask(bool isBreak, string tip)
    {
        Self?.StopMovePos("TaskManager - stopAutoTask", true);
        if (isBreak) place = Place.Interrupted;
        else FollowNothing();
    }

    // A map has been there for a second.
    void checkAutoTaskOnChangeMap()
    {
        // A duel and the return from it lead to no other map.
        if (GameMain.getInstance().oldMapVo != null) WaitForMonster(false);
        if (GameMain.getInstance().currMapVo is not { } map) return;
        if (isEnterMirrorMap)
        {
            if (NowFollowed() is { } current) autoDoTaskData.FillData(current);
        }
        else if (place != Place.OnWayToMap || !map.isStaticMap() || map.mapId != taskGotoMapId) return;
        Resume();
        doTaskCommand(autoDoTaskData, false);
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
