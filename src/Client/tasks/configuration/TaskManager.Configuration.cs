namespace Client;

// The tasks themselves lie in a list of their own, one for each edition; a catalogue tells where, so that only what is used is read.
public sealed partial class TaskManager
{
    const string Config = "taskConfig", TaskList = "TaskList_android", ReviewTaskList = "TaskList_ios";

    readonly Dictionary<uint, long> taskCatalogueDict_android = [];
    readonly Dictionary<uint, long> taskCatalogueDict_ios = [];
    readonly Dictionary<uint, TaskCfg> taskCfgs = [];
    readonly Dictionary<uint, TaskCfg> iosTaskCfgs = [];
    readonly Dictionary<uint, List<DungeonTaskNpcCfg>> dTaskNpcCfgDict = [];
    readonly Dictionary<uint, ChallengeTaskCfg> challengeTaskDic = [];
    readonly Dictionary<string, TaskExtraCfg> taskExtraCfgDict = [];
    readonly List<BountyTaskVo> bountyTaskList = [];
    readonly Dictionary<uint, string> taskTypeNameDict = [];
    BinaryReader? taskCfgBinaryReader, iosTaskCfgBinaryReader;

    /// <summary>Main tasks with an id from here to <see cref="branchTaskEndId"/> are branches.</summary>
    public uint branchTaskStartId;
    public uint branchTaskEndId;
    public int dailyTaskOpenLv;
    /// <summary>Below it the player goes from a daily task to the main task and back by himself.</summary>
    public int checkDailyTaskLevel;
    public int wysjLimitLevel;
    public int bountyTurnTableOpenLv;
    /// <summary>Seconds, like the next.</summary>
    public int bountyTurnTableAutoDrawTime;
    public int bountyTurnTableCloseUITime;
    int[]? needHideTaskTypes;

    [LuaHidden]
    public void unSerializeConfig()
    {
        using var br = ConfigStreams.Open("stream/binary/" + Config);
        ConfigFields(new(br));
        taskCfgs.Clear();
        iosTaskCfgs.Clear();
        taskCfgBinaryReader = iosTaskCfgBinaryReader = null;
    }

    /// <summary>One list of all sections serves the stream's writer and its reader.</summary>
    void ConfigFields(StreamFields s)
    {
        s.Field(ref branchTaskStartId);
        s.Field(ref branchTaskEndId);
        s.Field(ref dailyTaskOpenLv);
        s.Field(ref checkDailyTaskLevel);
        s.Field(ref wysjLimitLevel);
        s.Nullable(ref needHideTaskTypes);
        s.Map(dTaskNpcCfgDict, (ref npc) => s.Field(ref npc), (ref dungeons) => s.All(dungeons ??= []));
        Offsets(taskCatalogueDict_android);
        Offsets(taskCatalogueDict_ios);
        s.Map(challengeTaskDic, (ref id) => s.Field(ref id));
        s.Keyed(taskExtraCfgDict, extra => KeyOf(extra.taskId, extra.taskSubId));
        s.Field(ref bountyTurnTableOpenLv);
        s.Field(ref bountyTurnTableAutoDrawTime);
        s.Field(ref bountyTurnTableCloseUITime);
        s.All(bountyTaskList);
        s.Map(taskTypeNameDict, (ref type) => s.Field(ref type), (ref name) => s.Field(ref name));

        void Offsets(Dictionary<uint, long> offsets) => s.Map(offsets, (ref id) => s.Field(ref id), (ref offset) =>
        {
            var bits = (ulong)offset;
            s.Field(ref bits);
            offset = (long)bits;
        });
    }

    static string KeyOf(uint mainId, uint subId) => $"{mainId}_{subId}";

    public TaskCfg? getMainTaskCfg(uint mainTaskId) =>
        (AppConst.iosVerfiying ? Find(mainTaskId, iosTaskCfgs, taskCatalogueDict_ios, ReviewTaskList, ref iosTaskCfgBinaryReader) : null)
        ?? Find(mainTaskId, taskCfgs, taskCatalogueDict_android, TaskList, ref taskCfgBinaryReader);

    static TaskCfg? Find(uint id, Dictionary<uint, TaskCfg> known, Dictionary<uint, long> offsets, string list, ref BinaryReader? reader)
    {
        if (known.TryGetValue(id, out var task)) return task;
        if (!offsets.TryGetValue(id, out long offset)) return null;
        reader ??= DataManager.getConfigBinaryReader("stream/binary/" + list);
        reader.BaseStream.Position = offset;
        task = new TaskCfg();
        task.unSerialize(reader);
        return known[id] = task;
    }

    public SubTaskCfg? getSubTaskCfg(uint mainTaskId, uint subTaskId) => getMainTaskCfg(mainTaskId)?.getSubTaskCfg(subTaskId);

    public ChallengeTaskCfg? getChallengeById(uint id) => challengeTaskDic.GetValueOrDefault(id);

    /// <summary>Where this NPC lets the player in for a step of a task; 0 for nowhere.</summary>
    public int getDungeonIdByTask(uint npcId, uint taskId, uint taskSubId) =>
        dTaskNpcCfgDict.GetValueOrDefault(npcId)?.Find(entry => entry.taskId == taskId && entry.taskSubId == taskSubId)?.dungeonId ?? 0;

    public TaskExtraCfg? getTaskExtraCfg(uint taskId, uint taskSubId) => taskExtraCfgDict.GetValueOrDefault(KeyOf(taskId, taskSubId));

    public string? getTaskTypeName(uint type) => taskTypeNameDict.GetValueOrDefault(type);

    /// <summary>The row that reaches up to the level, or the last one.</summary>
    public List<PropVo> getBountyTurnTablePropList(uint lv) =>
        (bountyTaskList.Find(row => row.topLv >= lv) ?? bountyTaskList.LastOrDefault())?.propList ?? [];

    public bool isNeedHideTask(uint taskType) => needHideTaskTypes?.Contains((int)taskType) == true;

    /// <summary>The step of a main task that is meant for the level; 0 for none.</summary>
    public uint getLevelGuideTaskId(uint mainTaskId, int level) =>
        getMainTaskCfg(mainTaskId)?.subTaskCfgs.Find(step => step.startLevel <= level && level <= step.endLevel)?.id ?? 0;
}
