/*
 * Names the events for entering and leaving the arena and for health changes.
 */
namespace Client;

public static partial class SceneEvent
{
    public const string ENTER_ARENA_SCENE = "EnterArenaScene";
    public const string LEAVE_ARENA_SCENE = "LeaveArenaScene";
}

public static class ArenaEvent
{
    public const string HP_CHANGE = "onArenaPlayerHpChange";
}
