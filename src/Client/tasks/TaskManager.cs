/*
 * Keeps the client's picture of the player's tasks in two lists, main tasks and sub-tasks, joined
 * by the main id. TaskService fills them from server messages, while the configuration read in
 * InitTaskXml supplies names and goals, so questions about progress combine both sources. A main
 * task should be stored before its sub-tasks, because AddSubTaskList copies the type from it.
 * onClearGameData drops what belongs to one role and leaves the instance in place for the next.
 */
namespace Client;

/// <summary>
/// What the player has to do: the tasks that the server has told of, how each is done, and the one that the player follows by himself.
/// </summary>
[LuaVisible]
public sealed partial class TaskManager : IUpdate, IGameDataManager, IGamePromptMarkMgr
{
    public const int AUTOTASK_STATE = 1;
    /// <summary>Objectives of a sub-task.</summary>
    public const int MAX_TASK_STATE_NUM = 1;
    /// <summary>
    /// The daily count is the threshold in getDailyTaskAwdState: curLoop 19 gives 0, while curLoop
    /// 20 gives 2 if turnTableType is 0 and otherwise 1.
    /// </summary>
    public const int MAX_DAILYTASK_LOOPNUM = 20, MAX_PROPTURNTABLE_LOOPNUM = 10;
    /// <summary>Each has ten tasks.</summary>
    public const int MAX_GUILDTASK_LOOPNUM = 8;
    public const int VIPGET_MAINID = 11035;
    public static readonly string[] taskStateColorArr = ["7aa7d6", "ec1c1c", "64ff54", "64ff54"];

    public static uint GUILD_TASK_NPC = 200204;
    public static uint MARRIAGE_NPCID;
    public static bool IsEnterTaskDungeon;
    /// <summary>The player clicked the NPC himself.</summary>
    public static bool IsClickVisitNpc;

    static TaskManager? instance;

    /// <summary>Main tasks, as they came.</summary>
    public readonly List<TaskVo> taskList = [];
    public readonly List<TaskSubVo> taskSubList = [];
    public readonly List<TaskSubVo> warshipDaytaskList = [];
    /// <summary>
    /// Main and sub id of the branch offers already announced. IsNewOffer both asks and records,
    /// because Add returns false for a pair that is already in the set.
    /// </summary>
    readonly HashSet<(uint Task, uint Step)> knownOffers = [];
    /// <summary>
    /// The sub-task accepted last that was still in progress. TaskService puts the same object here
    /// as in taskSubList, so later progress shows in both; an empty record, not null, stands for
    /// none.
    /// </summary>
    public TaskSubVo firstShowTaskVo = new();

    public stRetHeroTaskDataUserCmd? dailyTaskData { get; private set; }
    public stGuildTaskDataCmd? guildTaskData;
    /// <summary>The guild's task that can be accepted.</summary>
    public GuildTaskData? canRecvGuildTaskData;
    public uint guildTaskTableContribute;
    public uint dailyTurnTableMoney;

    public static TaskManager getInstance() => instance ??= new TaskManager();

    TaskManager() => DataManager.getInstance().addGameDataManager(this);

    [LuaHidden]
    public void InitTaskXml()
    {
        // The tables are read before the handlers are added, so that a handler finds the
        // configuration loaded.
        unSerializeConfig();
        var events = EventManager.getInstance();
        events.Add(SceneEvent.CHANGE_MIRROR_DUNGEON, onEnterMirrorMap);
        events.Add(SceneEvent.LOAD_SCENE_COMPLETE, onLoadSceneComplete);
        events.Add(NetEvent.CONNECT_DISCONNECTED, OnLineLost);
        GamePromptMarkManager.getInstance().addIGamePromptMarkMgr(this);
    }

    [LuaHidden]
    public void onClearGameData()
    {
        // The lists are readonly and shared, so they are emptied in place and whoever holds a
        // reference sees them empty too.
        taskList.Clear();
        taskSubList.Clear();
        warshipDaytaskList.Clear();
        firstShowTaskVo = new();
        // Without this, a branch offered to the next role would pass for known if the previous
        // role had been offered it.
        knownOffers.Clear();
        ForgetFollowed();
        UITaskList.taskGuideClickMarkDict.Clear();
        dailyTaskData = null;
        guildTaskData = null;
        canRecvGuildTaskData = null;
        guildTaskTableContribute = dailyTurnTableMoney = 0;
        isIgnoreMsgBox = isIgnoreOneKeyFinishMsgBox = false;
        // What was held back was meant for the role that left.
        cacheMsgList.Clear();
        UIManager.getInstance().AddUserLogInPhone("Ignore MessageBox False -- Task Manager onClearGameData");
    }

    public void ClearTaskList()
    {
        // Only sub-tasks go; the main tasks stay, so sub-tasks that arrive afterwards still find
        // their type.
        taskSubList.Clear();
        EventManager.getInstance().Send(TaskEvent.UPDATE_DAILY_TASK);
    }

    public void AddMainTaskList(TaskVo taskVo)
    {
        // A known id is replaced at its old index, which keeps the order of the list and prevents
        // duplicates. The earlier object isn't updated, so a reference kept elsewhere goes stale.
        int index = taskList.FindIndex(task => task.id == taskVo.id);
        if (index < 0) taskList.Add(taskVo);
        else taskList[index] = taskVo;
    }

    /// <summary>True when it has replaced what was known of this sub-task.</summary>
    public bool AddSubTaskList(TaskSubVo taskVo)
    {
        // The type doesn't come with the sub-task itself. If the main task has type 3, the
        // sub-task gets 3 and getBranchTaskList finds it; if the main task is unknown, taskType
        // stays as it was. A challenge counts as accepted from the start.
        if (GetMainTaskVo(taskVo.mainId) is { } main)
        {
            taskVo.taskType = main.type;
            if (main.type == (uint)TaskType.TaskType_Challenge) taskVo.isCanRevTask = false;
        }
        // Both ids must match, since several steps may share a main id.
        int index = taskSubList.FindIndex(task => task.mainId == taskVo.mainId && task.subId == taskVo.subId);
        if (index < 0) taskSubList.Add(taskVo);
        else taskSubList[index] = taskVo;
        // Comes after the record is stored, so that a lookup from there finds the new one.
        startAutoTaskOnStateChange(taskVo);
        return index >= 0;
    }

    /// <summary>Every map tells of all offers again; this one hasn't been made before.</summary>
    internal bool IsNewOffer(TaskSubVo task) => knownOffers.Add((task.mainId, task.subId));

    /// <summary>What was accepted is new when it is offered once more.</summary>
    internal void ForgetOffer(TaskSubVo task) => knownOffers.Remove((task.mainId, task.subId));

    public TaskSubVo? getTaskVoByType(uint taskType) => taskSubList.Find(task => task.taskType == taskType);
    [LuaHidden] public TaskSubVo? getTaskVoByType(TaskType taskType) => getTaskVoByType((uint)taskType);
    public TaskVo? GetMainTaskVo(uint mainTaskId) => taskList.Find(task => task.id == mainTaskId);
    /// <summary>
    /// With several steps under one main id, the first in list order is returned; use the overload
    /// with both ids to get a certain step.
    /// </summary>
    public TaskSubVo? GetSubTaskVo(uint mainTaskId) => taskSubList.Find(task => task.mainId == mainTaskId);
    public TaskSubVo? GetSubTaskVo(uint mainTaskId, uint subTaskId) => taskSubList.Find(task => task.mainId == mainTaskId && task.subId == subTaskId);
    /// <summary>
    /// An unknown sub-task gives null, which equals no number, so the answer is false even when
    /// state is 0.
    /// </summary>
    public bool CheckSubTaskVo(uint mainTaskId, uint subTaskId, int state) => (int?)GetSubTaskVo(mainTaskId, subTaskId)?.state == state;
    public uint GetCurrentMainTaskMainId() => getTaskVoByType(TaskType.TaskType_Main)?.mainId ?? 0;
    public uint GetCurrentSubTaskMainId() => getTaskVoByType(TaskType.TaskType_Main)?.subId ?? 0;
    public List<TaskSubVo> getBranchTaskList() => taskSubList.FindAll(task => task.taskType == (uint)TaskType.TaskType_Branch);
    public List<TaskVo> getWarshipDayTaskList() => taskList.FindAll(task => task.type == (uint)TaskType.TaskType_WarshipDayTask);
    /// <summary>
    /// Asks the main task for its type instead of relying on the copied taskType, so a sub-task
    /// stored before its main task is found as well.
    /// </summary>
    public List<TaskSubVo> getWarshipDayTaskSubList() =>
        taskSubList.FindAll(task => !task.isCanRevTask && GetMainTaskVo(task.mainId)?.type == (uint)TaskType.TaskType_WarshipDayTask);

    /// <summary>Done and wanted, red until it is enough.</summary>
    public string getSubTaskGoalStr(uint mainTaskId, uint subTaskId)
    {
        if (getSubTaskCfg(mainTaskId, subTaskId)?.npcCfg is not { } goal) return "<color=#db0000ff>0/1</color>";
        // With 5 wanted, 3 done gives a red 3/5 and 5 done gives 5/5 in the other colour.
        uint done = DoneOf(mainTaskId, subTaskId);
        return $"<color=#{(done < goal.npcnum ? "db0000ff" : "3f9b1aff")}>{done}/{goal.npcnum}</color>";
    }

    /// <summary>
    /// Reads the first objective only. An unknown sub-task, a null list and an empty list all count
    /// as 0 done.
    /// </summary>
    uint DoneOf(uint mainTaskId, uint subTaskId) => GetSubTaskVo(mainTaskId, subTaskId)?.stateInfoList is [var first, ..] ? first.operate : 0;

    /// <summary>
    /// Compares with the goal from the configuration, not with the target that the server sent.
    /// Without a configured goal the answer is false; with a goal of 0 it is true even if the
    /// sub-task is unknown.
    /// </summary>
    public bool getTaskCanDone(uint mainTaskId, uint subTaskId) =>
        getSubTaskCfg(mainTaskId, subTaskId)?.npcCfg is { } goal && DoneOf(mainTaskId, subTaskId) >= goal.npcnum;

    public uint getSubTaskGoalNum(uint mainTaskId, uint subTaskId) => getSubTaskCfg(mainTaskId, subTaskId)?.npcCfg?.npcnum ?? 0;

    public string? getSubTaskName(uint mainTaskId, uint subTaskId) => getSubTaskCfg(mainTaskId, subTaskId)?.name;

    /// <summary>0 until all daily tasks are done, 1 while their wheel waits, then 2.</summary>
    public int getDailyTaskAwdState() =>
        dailyTaskData is not { curLoop: >= MAX_DAILYTASK_LOOPNUM } daily ? 0 : daily.turnTableType == 0 ? 2 : 1;

    public bool getGuildTaskAwdState() => guildTaskData is { leftTurnTime: not 0 };

    /// <summary>Some task is about this NPC.</summary>
    public bool isTaskGatherNpc(uint npcId) => taskSubList.Exists(task => getSubTaskCfg(task.mainId, task.subId)?.npcCfg?.npcid == npcId);

    bool IGamePromptMarkMgr.checkPropNeedUpdate(uint propId) => false;
    string[] IGamePromptMarkMgr.getRespondCmdArr() => ["32_115", "32_103", "32_148"];
    int IGamePromptMarkMgr.getFunctionId() => 0;
    int[] IGamePromptMarkMgr.getSubFunctionId() => [];
    void IGamePromptMarkMgr.updatePromptMark() { }
}
