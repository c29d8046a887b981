namespace Client;

/// <summary>What the configuration says is to be done. Lower numbers look for an NPC as well.</summary>
public enum TaskActionType : uint
{
    ACTION_FIND_NPC = 4,
    ACTION_ENTER_DUNGEON = 5,
    ACTION_OPENUI = 6,
    ACTION_ENTER_MONSTERTOWER = 7,
    ACTION_COLLECT_ITEM = 8,
    ACTION_COMMIT_EQUIP = 9,
    ACTION_FINISH_TASK = 10,
    ACTION_COMMIT_SCOREOBJ = 11,
}
