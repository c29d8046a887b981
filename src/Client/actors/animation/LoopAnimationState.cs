namespace Client;

/// <summary>What an avatar is doing, as far as its clips are concerned.</summary>
public enum LoopAnimationState
{
    Loop_None, Loop_Birth, Loop_Idle, Loop_Skill, Loop_Run, Loop_Die, Loop_Hit, Loop_Jump, Loop_PointJump, Loop_QuickNear,
    Loop_Hang, Loop_AttackStateChange, Loop_RideUp, Loop_RideDown, Loop_Gather, Loop_UIDisplay,
}

/// <summary>The own player changed from one state to another.</summary>
[LuaVisible]
public sealed class AniStateVo(LoopAnimationState lastState, LoopAnimationState curAniState)
{
    public LoopAnimationState lastState = lastState;
    public LoopAnimationState curAniState = curAniState;
}
