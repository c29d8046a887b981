/*
 * Passes requests to the AvatarAnimation of the loaded model and answers from its current state.
 * Without a living one, questions asked through Plays answer false, speed reads 1 and play time 0,
 * and a requested clip waits in tempAniName until checkAvatarAnim plays it. A shift plays a
 * transition clip and then swaps the clip set through UseShiftClips.
 */
namespace Client;

// Requests to the model's clips, and questions about them.
public partial class GameAvatar
{
    protected bool isShiftState;
    // A clip asked for before there was a model.
    protected string? tempAniName;

    [LuaHidden] public AvatarAnimation? avatarAni { get; set; }
    /// <summary>How many clips of skills and the like have begun: whoever began one knows by it whether another has taken its place.</summary>
    [LuaHidden] public int ClipsBegun { get; private set; }
    public bool isInShiftState => isShiftState;

    bool Plays(LoopAnimationState state) => avatarAni.Alive() && avatarAni.getCurAniState() == state;

    public bool isMoving() => Plays(LoopAnimationState.Loop_Run);
    public bool isJumping() => Plays(LoopAnimationState.Loop_Jump) || Plays(LoopAnimationState.Loop_PointJump);
    public bool isPointJuming() => Plays(LoopAnimationState.Loop_PointJump);
    public bool isJumpPointing() => Plays(LoopAnimationState.Loop_PointJump);
    public bool isNoneing() => Plays(LoopAnimationState.Loop_None);
    public bool isRideUpOrRideDowning() => Plays(LoopAnimationState.Loop_RideUp) || IsGettingOff;
    internal bool IsGettingOff => Plays(LoopAnimationState.Loop_RideDown);
    public bool isHang() => Plays(LoopAnimationState.Loop_Hang);
    public bool isAttacking() => Plays(LoopAnimationState.Loop_Skill);
    public virtual bool isGathering() => Plays(LoopAnimationState.Loop_Gather);

    public virtual void playIdle(bool force) { }

    /// <summary>
    /// ClipsBegun rises even when the clip has to wait. Only the latest waiting name is kept,
    /// without its crossfade wish. The exact name "die" is filed under Loop_Die, other names under
    /// Loop_Skill, the state that isAttacking looks for.
    /// </summary>
    public void PlayAnimation(string aniName, bool corssFade)
    {
        ClipsBegun++;
        if (!avatarAni.Alive()) tempAniName = aniName;
        else avatarAni.PlayAnimation(aniName, corssFade, aniName == "die" ? LoopAnimationState.Loop_Die : LoopAnimationState.Loop_Skill);
    }

    public void setAvatarAniSpeed(float speed) => avatarAni.OrNull()?.setAniSpeed(speed);
    public float getAvaterAniSpeed() => avatarAni.OrNull()?.getAniSpeed() ?? 1;
    public float getAvatarAniTime(string aniName) => avatarAni.OrNull()?.getAniPlayTime(aniName) ?? 0;
    public bool canChangeAniSpeed() => avatarAni.Alive() && !Plays(LoopAnimationState.Loop_Hit);
    public virtual void setPlayAniSpeed() { }

    /// <summary>The model whose clips play while the avatar is shifted.</summary>
    [LuaHidden] public virtual string getUseModelName() => "";

    public virtual void setShiftState(bool value)
    {
        if (isShiftState == value) return;
        isShiftState = value;
        // A dead avatar skips the transition clip, but its clip set still changes below.
        if (!_isDeath) PlayAnimation(value ? ShiftInAni : ShiftOutAni, false);
        UseShiftClips();
    }

    /// <summary>
    /// An empty model name, which the base class returns, leaves the clips alone. If no animation
    /// is alive yet, checkAvatarAnim calls this again for a shifted avatar once the model is there.
    /// </summary>
    void UseShiftClips()
    {
        if (getUseModelName() is not { Length: > 0 } model || !avatarAni.Alive()) return;
        if (isShiftState) avatarAni.replacePlayShiftAni(model);
        else avatarAni.resetOverrideController();
    }
}
