namespace Client;

/// <summary>Bits of the debug state; most of them switch one feature off.</summary>
public enum EDebugStateMark
{
    Print_SendAttackCmd = 0,
    AutoAttack = 2,
    PlayMagic = 3,
    PlayBloodEffect = 4,
    PlayMainPlayerIdleRun = 5,
    MainPlayerRide = 6,
    UseMainPlayerSelfHeight = 7,
    UseMainPlayerMoveSender = 8,
    UseCharacterControlHelper = 9,
    UseAnimatorCrossFade = 11,
    PlayRun_IgnoreOpenPickUp = 13,
    PlayRun_IgnoreDance = 14,
    PlayRun_IgnoreWingAni = 15,
    PlayRun_IgnoreHorseAni = 16,
    Disable_Sound = 17,
    Disable_MapDrop = 18,
}

public sealed partial class GameMain
{
    /// <summary>The only family of skills whose use is logged; 0 for all.</summary>
    public static int DebugSkillFactionType;
    static BitStateUtil deBugState;

    public static void setDebugState(int value) => deBugState.setStateValue(value);
    public static bool checkDebugState(int stateMark) => deBugState.isBitUse(stateMark);
    [LuaHidden]
    public static bool checkDebugState(EDebugStateMark stateMark) => checkDebugState((int)stateMark);
}
