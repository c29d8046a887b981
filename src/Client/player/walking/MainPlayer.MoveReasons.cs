namespace Client;

// Reasons that forbid the own player to move. They outlive a change of the map.
public partial class MainPlayer
{
    static BitStateUtil moveContorllerState;

    public static void SetMoveDisabled(EMoveDisabledState reason) => moveContorllerState.addState((int)reason);
    public static void SetMoveEnable(EMoveDisabledState reason) => moveContorllerState.clearState((int)reason);
    public static bool IsMoveDisabled() => moveContorllerState.isUse();
    /// <summary>Whether this is one of the reasons.</summary>
    public static bool IsMoveStateUse(EMoveDisabledState reason) => moveContorllerState.isBitUse((int)reason);
    /// <summary>Whether this is the only reason.</summary>
    public static bool IsMoveDisableByState(EMoveDisabledState reason) => moveContorllerState.getStateValue() == 1 << (int)reason;
    public static int getMoveDisableState() => moveContorllerState.getStateValue();
    public static bool isQuickNearing() => IsMoveStateUse(EMoveDisabledState.QUICKNEAR);

    /// <summary>Skills that play by themselves go on, unless the player leaves the game.</summary>
    public static void ClearMoveDisabledState(bool exitGame)
    {
        bool byItself = !exitGame && IsMoveStateUse(EMoveDisabledState.TUOGUAN);
        moveContorllerState.clearAllState();
        if (byItself) SetMoveDisabled(EMoveDisabledState.TUOGUAN);
    }
}
