/*
 * Turns the server's task messages into changes of TaskManager and into events for the windows.
 * ready registers a handler for each kind of message and has to run before any of them can arrive
 * here. A handler usually stores the news first and sends the event afterwards, so that a listener
 * who asks TaskManager gets the new state. The task lists themselves lie in TaskManager; main
 * tasks should come in before their sub-tasks, which take their type from them.
 */
namespace Client;

/// <summary>Takes in what the server says about tasks, and tells the windows.</summary>
[LuaVisible]
public sealed partial class TaskService
{
    const int BranchDoneSound = 103;

    static TaskService? instance;

    public static TaskService getInstance() => instance ??= new TaskService();

    static TaskManager Tasks => TaskManager.getInstance();
    static UIManager Windows => UIManager.getInstance();
    /// <summary>
    /// Null while there is no game object or no player yet, so callers have to allow for that.
    /// </summary>
    static MainPlayer? Self => GameMain.getInstance().OrNull()?.m_SelfPlayer;
    static void Tell(string eventName, object? data = null) => EventManager.getInstance().Send(eventName, data);

    [LuaHidden]
    public void ready()
    {
        var commands = MessageEventsMgr.getInstance();
        commands.registerEvent<stAddRoleTaskListScriptUserCmd>(onTaskList);
        commands.registerEvent<stAddRoleTaskElementListScriptUserCmd>(onSubTaskList);
        commands.registerEvent<stVisitNpcUserCmd>(onVisitNpc);
        commands.registerEvent<stAddRoleTaskScriptUserCmd>(onAddRoleMainTask);
        commands.registerEvent<stDelRoleTaskScriptUserCmd>(onDelRoleMainTask);
        commands.registerEvent<stAddRoleTaskElementScriptUserCmd>(onAddRoleSubTask);
        commands.registerEvent<stDelRoleTaskElementCmd>(onDelRoleSubTask);
        commands.registerEvent<stRefreshOperateRoleTaskElementScriptUserCmd>(onUpdateTaskState);
        commands.registerEvent<stRetCanRevRoleTaskListUserCmd>(onCanRecvMainTaskList);
        commands.registerEvent<stRetCanRevRoleTaskElementListUserCmd>(onCanRecvSubTaskList);
        // Goes through onTaskService, which puts the message into cacheMsgList while a scene loads
        // instead of acting at once.
        commands.registerEvent<stRetNpcCoordUserCmd>(onTaskService);
        commands.registerEvent<stNotifyMoveToNpcUserCmd>(onTaskService);
        commands.registerEvent<stRetHeroTaskDataUserCmd>(onDailyTaskData);
        commands.registerEvent<stFinishHeroTaskUserCmd>(onFinishDailyTask);
        commands.registerEvent<stTurnTableRewardCmd>(onDailyTurnTableReward);
        commands.registerEvent<stRetGuildTaskDataUserCmd>(onGuildTaskData);
        commands.registerEvent<stGuildTaskDataCmd>(onGuildTaskDataUpdate);
        commands.registerEvent<stGuildTurnTableRewardCmd>(onGuildTaskTurnTableReward);
        commands.registerEvent<stClientOpenUICmd>(onOpenClientUI);
        commands.registerEvent<stOneKeyFinishTaskRewardUserCmd>(onOneKeyFinishTaskReward);
        commands.registerEvent<rtXSvrTaskStatusUserCmd>(onRtXSvrTaskStatusUserCmd);
        EventManager.getInstance().Add(SceneEvent.LOAD_SCENE_COMPLETE, onLoadSceneGameComplete);
    }

    void onTaskList(stAddRoleTaskListScriptUserCmd message)
    {
        // The message carries the whole list, so whatever it doesn't name has to go.
        Tasks.taskList.Clear();
        foreach (var task in message.taskList) Tasks.AddMainTaskList(task);
    }

    void onSubTaskList(stAddRoleTaskElementListScriptUserCmd message)
    {
        Tasks.taskSubList.Clear();
        foreach (var task in message.taskList) Tasks.AddSubTaskList(task);
        if (message.taskList.Length > 0) Tell(TaskEvent.UPDATE_TASK);
    }

    void onAddRoleMainTask(stAddRoleTaskScriptUserCmd message)
    {
        Tasks.AddMainTaskList(message.mainTaskVo);
        Tell(TaskEvent.UPDATE_ADDMAINTASK, message.mainTaskVo);
    }

    void onDelRoleMainTask(stDelRoleTaskScriptUserCmd message)
    {
        if (Tasks.GetMainTaskVo(message.mainTaskId) is not { } task) return;
        // Sent before the removal, so that a listener can still find the task. It carries the
        // type, not the id.
        Tell(TaskEvent.DELETE_MAIN_TASK, task.type);
        Tasks.taskList.Remove(task);
    }

    void onAddRoleSubTask(stAddRoleTaskElementScriptUserCmd message)
    {
        var task = message.subTaskVo;
        // Has to come first: it sets taskType, which the choice of events below depends on.
        Tasks.AddSubTaskList(task);
        // Now that it is accepted, a later offer of the same step counts as new again.
        Tasks.ForgetOffer(task);
        // A task without an objective, or with its objective already met, doesn't take this place.
        if (task.state == TaskState.TaskState_Doing) Tasks.firstShowTaskVo = task;
        Tell(TaskEvent.UPDATE_TASK);
        if (task.taskType == (uint)TaskType.TASK_TYPE_DAILY_HERO) Tell(TaskEvent.UPDATE_DAILY_TASK);
        else TellBranch(task, 1);
        Tell(TaskEvent.ON_TASK_STATECHANGE, task);
    }

    /// <summary>
    /// Sends main id, sub id and a flag, for branches only. The flag is 1 when the task was
    /// accepted, and 0 when its goal was reached or it was removed.
    /// </summary>
    static void TellBranch(TaskSubVo task, uint added)
    {
        if (task.taskType == (uint)TaskType.TaskType_Branch) Tell(TaskEvent.ON_BRANCHTASK_STATECHANGE, new[] { task.mainId, task.subId, added });
    }

    void onDelRoleSubTask(stDelRoleTaskElementCmd message)
    {
        if (Tasks.GetSubTaskVo(message.mainTaskId, message.subTaskId) is not { } task) return;
        // The tapped-away mark goes with the task, so the same step starts unmarked if it ever
        // returns.
        UITaskList.taskGuideClickMarkDict.Remove(UITaskList.getMarkKey(task.mainId, task.subId));
        // From here on lookups no longer find the task; the calls below work with the reference
        // kept in task.
        Tasks.taskSubList.Remove(task);
        Tasks.OnProgress(task);
        Tell(TaskEvent.DELETE_SUB_TASK, message);
        switch ((TaskType)task.taskType)
        {
            // The main story pauses until a level is reached, so the player is led to daily tasks.
            // With nextCanRecvLevel 50, level 48 enters here and level 50 doesn't; without a
            // player the comparison is false.
            case TaskType.TaskType_Main when Tasks.getSubTaskCfg(task.mainId, task.subId) is { nextCanRecvLevel: > 0 } step && Self?.level < step.nextCanRecvLevel:
                Tasks.DOTaskByType((uint)TaskType.TASK_TYPE_DAILY_HERO, false);
                Tasks.checkShowQuickLevelUpGuide();
                break;
            case TaskType.TaskType_Branch:
                AudioManager.PlaySound(BranchDoneSound);
                TellBranch(task, 0);
                break;
            case TaskType.TaskType_Reincarnate:
                Tell("DelReincarnateSubTaskEvent");
                break;
            case TaskType.TaskType_WarshipDayTask:
                Tell(TaskEvent.DELETE_WARSHIPSUB_TASK);
                break;
        }
    }

    void onUpdateTaskState(stRefreshOperateRoleTaskElementScriptUserCmd message)
    {
        // News about an unknown sub-task, one without objectives, or an index past the end is
        // dropped.
        if (Tasks.GetSubTaskVo(message.mainTaskId, message.subTaskId) is not { stateInfoList: { } goals } task || message.index >= goals.Length) return;
        // State and progress are remembered before they are overwritten, since everything below
        // depends on the difference.
        var before = task.state;
        uint progress = goals[message.index].operate;
        goals[message.index].operate = message.operate;
        // Runs while task.state still holds the old value; only a growing number counts as
        // progress.
        if (message.operate > progress) Tasks.OnProgress(task);
        task.UpdateState();
        // Set before the event, so that listeners can tell a loss from a gain.
        task.hasLost = message.operate < progress;
        Tell(TaskEvent.UPDATE_SUBTASK_STATE, task);
        // A finished step carries the automatic run on, but not for a player who has left it.
        if (task.state >= TaskState.TaskState_CanDone && !Tasks.HasLeft) Tasks.startAutoTaskOnStateChange(task);
        // With 5 wanted, going from 2 to 3 keeps the state at Doing and still sends the change
        // event; falling from 3 to 2 sends only the update above.
        if (task.state == before)
        {
            if (message.operate > progress) Tell(TaskEvent.ON_TASK_STATECHANGE, task);
            return;
        }
        // Lets through only the step into a finished state: 4 to 5 of 5 passes, 5 back to 4 stops
        // here. So the sound below plays once for each time the goal is reached.
        if (before > TaskState.TaskState_Doing || task.state < TaskState.TaskState_CanDone) return;
        Tell(TaskEvent.ON_TASK_STATECHANGE, task);
        if (task.taskType != (uint)TaskType.TaskType_Branch) return;
        AudioManager.PlaySound(BranchDoneSound);
        TellBranch(task, 0);
    }

    void onCanRecvMainTaskList(stRetCanRevRoleTaskListUserCmd message)
    {
        // Offers are merged into the list, which isn't cleared, so accepted tasks stay. All are
        // stored before the automatic acceptance looks at the message.
        foreach (var task in message.taskList) Tasks.AddMainTaskList(task);
        Tasks.tryAutoGetMainTask(message);
    }

    void onCanRecvSubTaskList(stRetCanRevRoleTaskElementListUserCmd message)
    {
        foreach (var task in message.taskList)
        {
            // The order of these tests matters. AddSubTaskList must run for every task, and it
            // sets the taskType tested next. IsNewOffer comes last because asking also records the
            // offer; put earlier, it would record tasks that are no open branch.
            if (Tasks.AddSubTaskList(task) || task is not { taskType: (uint)TaskType.TaskType_Branch, isCanRevTask: true } || !Tasks.IsNewOffer(task)) continue;
            UITaskList.IsAddNewBranchTask = true;
            if (Tasks.getSubTaskCfg(task.mainId, task.subId)?.needStopMove == true) Tasks.stopAutoTask(false, "TaskService.onCanRecvSubTaskList");
        }
        if (message.taskList.Length > 0) Tell(TaskEvent.UPDATE_TASK);
    }

    void onDailyTaskData(stRetHeroTaskDataUserCmd message)
    {
        Tasks.setDailyTaskData(message);
        Tell(TaskEvent.UPDATE_DAILY_TASK);
        // Until the game's windows exist, the data is stored and announced, but no wheel is
        // offered.
        if (!Windows.isInitGameUI) return;
        bool money = message.turnTableType == (byte)ETaskTurnTableType.MoneyTurbTable;
        // The flag is only ever switched on here, since |= keeps an earlier true when another
        // wheel is offered.
        if (Tasks.OfferWheel(message)) MoneyTurnTable.needCheckQuickLevelGuide |= money;
        else if (money && Windows.IsShow(UINameDict.DailyTaskTurnTable)) Windows.Close(UINameDict.DailyTaskTurnTable);
    }

    void onFinishDailyTask(stFinishHeroTaskUserCmd message) { }

    void onDailyTurnTableReward(stTurnTableRewardCmd message)
    {
        // The wheel is started even without daily data; only the counts below need it.
        Tell(TaskEvent.START_MONEYTABLE_TURN, message.data);
        if (Tasks.dailyTaskData is not { } daily) return;
        (daily.dailyTurnTableTimes, daily.turnTableType) = (message.dailyTurnTableTimes, message.turnTableType);
        Tell(TaskEvent.UPDATE_DAILY_TASK);
    }

    void onGuildTaskData(stRetGuildTaskDataUserCmd message)
    {
        // Only the first task of the message counts. An empty message sets null and so withdraws
        // the earlier offer, without an event.
        Tasks.canRecvGuildTaskData = message.taskData.FirstOrDefault();
        if (Tasks.canRecvGuildTaskData != null) Tell(TaskEvent.UPDATE_CANRECV_GUILDTASK);
    }

    void onGuildTaskDataUpdate(stGuildTaskDataCmd message)
    {
        const float seconds = 10;
        // Must be read before the stored data is replaced below. If loop 3 was stored, only a
        // finished loop 4 brings the notice, so a repeated message for loop 4 stays quiet; with
        // nothing stored, loop 1 is expected.
        uint expected = (Tasks.guildTaskData?.curLoop ?? 0) + 1;
        if (message.isLoopFinish != 0 && message.curLoop == expected)
            UIManager.Tell(TaskTexts.RoundDone, seconds, true);
        Tasks.guildTaskData = message;
        Tell(TaskEvent.UPDATE_GUILDTASK_DATA);
    }

    void onGuildTaskTurnTableReward(stGuildTurnTableRewardCmd message)
    {
        Tasks.guildTaskTableContribute = message.contribute;
        Windows.ShowHintMsg(TaskTexts.WheelBroughtGuildPoints, "64ff54");
        Tell(TaskEvent.START_MONEYTABLE_TURN, message.contribute);
    }

    void onOpenClientUI(stClientOpenUICmd message)
    {
        // An id takes precedence over a window name; with neither, nothing opens.
        if (message.uiID != 0) Windows.ShowMainFrame((int)message.uiID, (int)message.tabID, 0);
        else if (message.popUIName.Length > 0) Windows.Show(message.popUIName, message.tabID);
    }

    void onOneKeyFinishTaskReward(stOneKeyFinishTaskRewardUserCmd message) => Windows.Show("TaskOneKeyFinishAwd", message);

    void onRtXSvrTaskStatusUserCmd(rtXSvrTaskStatusUserCmd message)
    {
        var data = DataManager.getInstance();
        data.baoJiDianTaskNum = message.finishTimes;
        // The condition is 1 while tasks remain: with a maximum of 5, four finished give 1 and
        // five give 0.
        GamePromptMarkManager.getInstance().setConditionValue(PromptMarkConditonNameDict.BAOJIDIAN_RENWU_NUM, message.finishTimes < data.baoJiDianTaskMaxNum ? 1 : 0);
        Tell(TaskEvent.UPDATE_BAOJIDIAN_TASK);
    }
}
