/*
 * Offers a TaskManager that knows no tasks: its methods have empty bodies, and its queries answer
 * 0, false or null whatever they are asked. Callers reach the shared instance through getInstance,
 * and what they put into its fields simply stays there.
 */
namespace Client;

public partial class TaskManager : IUpdate, IGameDataManager
{
    [NotBuilt] public const int MAX_TASK_STATE_NUM = 1;

    static TaskManager? _instance;

    /// <summary>
    /// Creates the instance at the first call; later calls return the same one.
    /// </summary>
    public static TaskManager getInstance() => _instance ??= new TaskManager();

    [NotBuilt] public static bool IsClickVisitNpc;
    [NotBuilt] public static uint MARRIAGE_NPCID;

    [NotBuilt] public void Update() { }
    [NotBuilt] public float GetSpace() => 0;
    [NotBuilt] public void onClearGameData() { }
    [NotBuilt] public void enterGame() { }
    [NotBuilt] public void InitTaskXml() { }
    [NotBuilt] public bool isTaskGatherNpc(uint npcId) => false;
    [NotBuilt] public static uint GUILD_TASK_NPC = 200204;
    /// <summary>The task that is done by itself.</summary>
    [NotBuilt] public TaskSubVo autoDoTaskData = new();
    [NotBuilt] public GuildTaskData? canRecvGuildTaskData;
    [NotBuilt] public uint getLevelGuideTaskId(uint mainTaskId, int level) => 0;
    [NotBuilt] public TaskVo? getTaskVoByType(int taskType) => null;
    [NotBuilt] public void stopAutoTask(bool isBreak, string tip) { }
    [NotBuilt] public void continueDoTask() { }
}
