namespace Client;

// Rows of the task column that stand for no task of the server, and the tips that the player has tapped away.
public sealed partial class UITaskList
{
    public const uint ReincarnateTaskGuideId = 102;
    /// <summary>Its steps hold the advice for each range of levels.</summary>
    public const uint MainTaskGuideId = 100;
    /// <summary>Stands for all branches that can be accepted.</summary>
    public const uint DailyTaskGuideId = 101;
    public const uint ShiShenTaskGuideId = 103;
    public const uint GuildTaskGuideId = 104;
    public const uint BaoJidianTaskGuideId = 57001;
    public const uint DailyTaskStartId = 27001;

    /// <summary>A branch can be accepted at which the player hasn't looked yet.</summary>
    public static bool IsAddNewBranchTask;
    public static readonly Dictionary<string, bool> taskGuideClickMarkDict = [];

    public static string getMarkKey(uint taskId, uint subId) => $"{taskId}_{subId}";

    public static bool isGuideTask(uint taskId) =>
        taskId is MainTaskGuideId or DailyTaskGuideId or ReincarnateTaskGuideId or ShiShenTaskGuideId or GuildTaskGuideId or BaoJidianTaskGuideId or DailyTaskStartId;
}
