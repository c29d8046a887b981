namespace Client;

// Reasons that forbid the own player to move. They outlive a change of the map.
public partial class MainPlayer
{
    const int EndsSoon = 1 << (int)EMoveDisabledState.SKILL | 1 << (int)EMoveDisabledState.QUICKNEAR | 1 << (int)EMoveDisabledState.JUMP
        | 1 << (int)EMoveDisabledState.WAITECMD;

    static BitStateUtil moveContorllerState;

    public static void SetMoveDisabled(EMoveDisabledState reason) => moveContorllerState.addState((int)reason);
    public static void SetMoveEnable(EMoveDisabledState reason) => moveContorllerState.clearState((int)reason);
    public static bool IsMoveDisabled() => moveContorllerState.isUse();
    /// <summary>Whether this is one of the reasons.</summary>
    public static bool IsMoveStateUse(EMoveDisabledState reason) => moveContorllerState.isBitUse((int)reason);
    /// <summary>Whether this is the only reason.</summary>
    public static bool IsMoveDisableByState(EMoveDisabledState reason) => moveContorllerState.getStateValue() == 1 << (int)reason;
    /// <summary>Whether nothing holds the player but a blow, a dash or a jump.</summary>
    internal static bool MayMoveSoon => (getMoveDisableState() & ~EndsSoon) == 0;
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
