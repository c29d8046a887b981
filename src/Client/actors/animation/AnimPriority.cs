/*
 * Ranks the animation states in one shared table, which registerAnimPrioritys must fill before
 * canPlayAnim can refuse anything: while the table is empty, each current state counts as unlisted
 * and gives way.
 */
namespace Client;

/// <summary>Which state of an avatar may interrupt which.</summary>
public static class AnimPriority
{
    /// <summary>A state that is not listed has priority 0 and can always be interrupted.</summary>
    public static readonly Dictionary<LoopAnimationState, byte> animPrioritys = [];

    public static void registerAnimPrioritys()
    {
        animPrioritys[LoopAnimationState.Loop_UIDisplay] = 3;
        animPrioritys[LoopAnimationState.Loop_Hit] = 2;
        animPrioritys[LoopAnimationState.Loop_Gather] = 3;
        animPrioritys[LoopAnimationState.Loop_Run] = 3;
        animPrioritys[LoopAnimationState.Loop_Skill] = 3;
        animPrioritys[LoopAnimationState.Loop_Jump] = 5;
        animPrioritys[LoopAnimationState.Loop_PointJump] = 6;
        animPrioritys[LoopAnimationState.Loop_QuickNear] = 6;
        animPrioritys[LoopAnimationState.Loop_Hang] = 6;
        animPrioritys[LoopAnimationState.Loop_AttackStateChange] = 8;
        animPrioritys[LoopAnimationState.Loop_Birth] = 9;
        animPrioritys[LoopAnimationState.Loop_RideUp] = 10;
        animPrioritys[LoopAnimationState.Loop_RideDown] = 10;
        animPrioritys[LoopAnimationState.Loop_Die] = 11;
    }

    public static byte getAniPriority(LoopAnimationState state) => animPrioritys.GetValueOrDefault(state);

    /// <summary>
    /// Equal ranks may replace each other: Run (3) interrupts Skill (3), but Hit (2) doesn't. A
    /// next state that is not listed counts as 0, so it can't break into a listed one without
    /// force.
    /// </summary>
    public static bool canPlayAnim(LoopAnimationState nextState, LoopAnimationState curAniState) =>
        !animPrioritys.TryGetValue(curAniState, out byte current) || getAniPriority(nextState) >= current;
}
