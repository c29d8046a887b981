/*
 * Names the states by which OnFrame picks its step, and the kinds of work among which Act chooses
 * during AutoAttack.
 */
namespace Client;

public partial class AutoAttackTarget
{
    [LuaVisible]
    public enum EAutoAttackState
    {
        UnKnow,
        StopAuto,
        WaiteAttack,
        TempStopAuto,
        GoPathTempStopAuto,
        AutoAttack,
        AutoPickUpStopAuto,
    }

    /// <summary>What playing by itself does.</summary>
    [LuaVisible]
    public enum EAutoAttackType { UnKonw, ATTACK, GATHER, TREASUREMAP }
}
