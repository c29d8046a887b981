/*
 * Turns requests such as idle, run, skill and death into a state, a clip hash and a fade time for
 * tryPlayAnim, where priority decides. PlayAnimation and PlayJumpPointAnimation go around that
 * check. Which clip idle and run mean depends on fields such as isRideState and addSpeedState, so
 * setting one of them shows only at the next request.
 */
namespace Client;

// What others ask for by name.
public sealed partial class AvatarAnimation
{
    const float AddSpeedFade = 0.18f;

    /// <summary>States that play on while no camera looks.</summary>
    public bool isNeedAlwaysAnimateState(LoopAnimationState state) => state is LoopAnimationState.Loop_Birth
        or LoopAnimationState.Loop_UIDisplay or LoopAnimationState.Loop_RideUp or LoopAnimationState.Loop_RideDown;

    public bool HasClip(string name) => _isAnimMapTex ? baseAni.OrNull()?.isHaveStateName(name) == true : HasAction(animator, name);

    public static bool HasAction(Animator? animator, string actName) => animator.Alive() && animator.HasState(0, actName);

    public void PlayBirth()
    {
        setAnimatorCullingMode(AnimatorCulling.Always);
        tryPlayAnim(LoopAnimationState.Loop_Birth, AniNameMgr.birthNameHash, true, 0);
    }

    public void playUIDisplay()
    {
        setAnimatorCullingMode(AnimatorCulling.Always);
        // A hash of 0 means that setDisplayAniName chose nothing since the last reset, so the
        // usual display clip plays.
        tryPlayAnim(LoopAnimationState.Loop_UIDisplay, overrideDisplayAniHash != 0 ? overrideDisplayAniHash : AniNameMgr.uiDisplayAniNameHash, false, 0);
    }

    /// <summary>Nothing while a spell or a dance goes on.</summary>
    public void PlayIdle(bool force, bool fade)
    {
        if (curAnimHasId == AniNameMgr.spellNameHash || curAnimHasId == AniNameMgr.danceNameHase) return;
        // The mount comes first, then the window, then the resting pose: a window model with
        // isRideState set plays the ride idle.
        int hash = isRideState ? AniNameMgr.rideIdleAniNameHash : isUIModel ? AniNameMgr.uiIdleAniNameHash : idleAnimNameHash;
        tryPlayAnim(LoopAnimationState.Loop_Idle, hash, force, fade ? DefaultFixedTime : 0);
    }

    public void PlayRun(bool force)
    {
        // The mount decides the clip before the speed does, but the fade looks at speed alone: a
        // rider with addSpeedState gets the ride run with a fade of 0.18.
        int hash = isRideState ? AniNameMgr.rideRunAniNameHash : addSpeedState ? AniNameMgr.addSpeedRunAniNameHash : AniNameMgr.runAniNameHash;
        tryPlayAnim(LoopAnimationState.Loop_Run, hash, force, addSpeedState ? AddSpeedFade : 0);
    }

    public void PlaySkillAnimation(MagicData? magicData, bool needAwaryAnimate)
    {
        if (string.IsNullOrEmpty(magicData?.actionName) || GameMain.enableLowConsumpt()) return;
        // A strike ends by its time, also when nobody sees it.
        setAnimatorCullingMode(isMainPlayer || needAwaryAnimate ? AnimatorCulling.Always : AnimatorCulling.PoseWaits);
        int hash = AniNameMgr.getHashFromName(magicData.actionName);
        // Asked beforehand, because tryPlayAnim records the state before the animator looks for
        // the clip; an unknown strike would leave the avatar in Loop_Skill with nothing playing.
        if (Knows(hash)) tryPlayAnim(LoopAnimationState.Loop_Skill, hash, false, 0);
    }

    public void PlayHit()
    {
        // At rank 2 a hit shows over idle, but running (3) and skills (3) go on undisturbed.
        if (curAnimHasId != AniNameMgr.spellNameHash) tryPlayAnim(LoopAnimationState.Loop_Hit, AniNameMgr.hitAniNameHash, false, 0);
    }

    /// <summary>
    /// Forced, so it breaks into any other state. Afterwards rank 11 refuses the lower states
    /// unless they are forced too.
    /// </summary>
    public void PlayDeath() => tryPlayAnim(LoopAnimationState.Loop_Die, AniNameMgr.dieAniNameHash, true, 0);

    public void PlayAttackStateChange(bool enter) =>
        tryPlayAnim(LoopAnimationState.Loop_AttackStateChange, enter ? AniNameMgr.idleToAttackHash : AniNameMgr.attackToIdleHash, false, 0);

    /// <summary>
    /// A roll may follow a jump, since both have rank 5 and different clips; a second plain jump is
    /// refused as the same clip.
    /// </summary>
    public void PlayNormalJump(bool isRoll) =>
        tryPlayAnim(LoopAnimationState.Loop_Jump, isRoll ? AniNameMgr.rollAniNameHash : AniNameMgr.jumpAniNameHash, false, 0);

    /// <summary>A second lift starts the clip again.</summary>
    public void PlayLevitate()
    {
        // checkPlayAnim would refuse the same clip even with force, so the repeat goes to the
        // animator directly.
        if (_curAniState != LoopAnimationState.Loop_Hang) tryPlayAnim(LoopAnimationState.Loop_Hang, AniNameMgr.hangAniNameHash, true, 0);
        else if (animator.Alive() && animator.HasState(0, AniNameMgr.hangAniNameHash)) animator.Play(AniNameMgr.hangAniNameHash, 0, 0);
    }

    public void PlayRideUp(bool force) => tryPlayAnim(LoopAnimationState.Loop_RideUp, AniNameMgr.rideUpNameHash, force, 0);
    public void PlayRideDown(bool force) => tryPlayAnim(LoopAnimationState.Loop_RideDown, AniNameMgr.rideDownNameHash, force, 0);
    public void PlayGather(bool force) => tryPlayAnim(LoopAnimationState.Loop_Gather, AniNameMgr.gatherAniNameHash, force, 0);

    public void OnMoveStart(Vector3 pos) => PlayRun(false);
    public void OnMoveComplete(Vector3 pos) => PlayIdle(false, true);

    /// <summary>A step of a flight along a path: it asks no priority.</summary>
    public void PlayJumpPointAnimation(string aniName)
    {
        int hash = AniNameMgr.getHashFromName(aniName);
        if (animator.Alive() && animator.HasState(0, hash)) animator.Play(hash, 0, 0);
        // Setting wantedHash as well keeps a clip that is still loading from starting in the
        // middle of the flight. The state is taken even if the animator lacks the clip.
        wantedHash = curAnimHasId = hash;
        curAniState = LoopAnimationState.Loop_PointJump;
    }

    public void switchIdleAniStateToFight(IDLE_TYPE idleType)
    {
        if (idleType == IDLE_TYPE.NOMARL) idleAnimNameHash = AniNameMgr.idleAniNameHash;
        else if (idleType == IDLE_TYPE.FIGHT) idleAnimNameHash = AniNameMgr.idleFightAniNameHash;
        // Only a resting model changes at once; in other states the new pose waits for the next
        // PlayIdle.
        if (_curAniState == LoopAnimationState.Loop_Idle) PlayIdle(true, true);
    }

    /// <summary>Plays a clip whatever goes on; a clip that the model lacks changes nothing.</summary>
    public void PlayAnimation(string aniName, bool corssFade, LoopAnimationState aniState)
    {
        int hash = AniNameMgr.getHashFromName(aniName);
        if (!Knows(hash)) return;
        // Parked like an early request in checkPlayAnim; the fade is not kept.
        if (!isInitFinish)
        {
            (tempAnimationState, tempAnimationAnimHasId) = (aniState, hash);
            return;
        }
        setAnimatorCullingMode(AnimatorCulling.Always);
        // Without tryPlayAnim the clip that is already current isn't turned away either, so it can
        // be played again.
        playAnimation(aniState, hash, corssFade ? DefaultFixedTime : 0);
    }

    /// <summary>Starts the current clip from its beginning.</summary>
    public void RePlayCurAni()
    {
        // Copied before the fields are cleared. Clearing gets the same clip past checkPlayAnim,
        // and it makes aniSwitchCallBack hear two changes: from the state to Loop_None, and back
        // again.
        var (state, hash) = (_curAniState, curAnimHasId);
        if (hash == 0) return;
        curAniState = LoopAnimationState.Loop_None;
        curAnimHasId = 0;
        tryPlayAnim(state, hash, true, 0);
    }

    /// <summary>Ends a skill that would go on by itself.</summary>
    public void stopSkillLoopAnimation()
    {
        // A looping strike never meets the end that OnFrame waits for, so it has to be ended here;
        // one that plays once is left to finish.
        if (Owner.ActiveInScene && _curAniState == LoopAnimationState.Loop_Skill && Loops) SwitchToNextAniState();
    }

    /// <summary>Dances, fishing and the like go on until something ends them.</summary>
    internal bool Loops => animator.Alive() ? animator.Current().Loops : baseAni.OrNull()?.isLoop == true;

    public void setAniSpeed(float speed)
    {
        if (animator.Alive()) animator.Speed = speed;
        else ani.OrNull()?.SetSpeed(speed);
    }

    public float getAniSpeed()
    {
        if (animator.Alive()) return animator.Speed;
        // The first clip speaks for the whole player; with no player or an empty clip list the
        // speed is 1.
        return ani.OrNull() is { Clips: [{ } first, ..] } player ? player.SpeedOf(first.Name) : 1;
    }

    /// <summary>Seconds; 1 for a clip that the model lacks.</summary>
    public float getAniPlayTime(string aniName)
    {
        foreach (var clip in animator.OrNull()?.Clips ?? [])
            if (clip.Name == aniName) return clip.Length;
        return 1;
    }

    /// <summary>
    /// Without an animator there is nothing to ask, so the clip counts as known. That also holds
    /// before initAnimation, which is why PlayParked asks again.
    /// </summary>
    bool Knows(int hash) => _isAnimMapTex || animator == null || animator.HasState(0, hash);
}
