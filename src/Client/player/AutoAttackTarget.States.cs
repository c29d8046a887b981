/*
 * Lists the auto attack states Lua can see, numbered by order from UnKnow = 0.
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
}
