/*
 * Carries a request to the player that the model has: an Animator, a ClipPlayer or a
 * BaseAnimation. tryPlayAnim asks checkPlayAnim for leave, records the state and calls
 * playAnimation, which may first have to wait for a clip. OnFrame watches for the end of a clip
 * that plays once and returns to idle.
 */
namespace Client;

// From a request to the model's player.
public sealed partial class AvatarAnimation
{
    // The clip asked for last. One that arrives later than the next request is not played.
    int wantedHash;

    bool tryPlayAnim(LoopAnimationState nextState, int hash, bool force, float fixedTime)
    {
        if (!checkPlayAnim(nextState, hash, force)) return false;
        // Whoever hears of the new state may ask for its clip, or for another.
        curAnimHasId = hash;
        curAniState = nextState;
        if (curAnimHasId == hash) playAnimation(nextState, hash, fixedTime);
        return true;
    }

    bool checkPlayAnim(LoopAnimationState nextState, int hash, bool force)
    {
        // Only the latest early request is kept, and without its force flag; PlayParked takes it
        // up when initAnimation is done.
        if (!isInitFinish || (!_isAnimMapTex && animator == null && ani == null))
        {
            (tempAnimationState, tempAnimationAnimHasId) = (nextState, hash);
            return false;
        }
        // Force doesn't restart the clip that is current, which is why RePlayCurAni clears
        // curAnimHasId first. Skills are exempt, so the same strike can follow itself.
        if (nextState != LoopAnimationState.Loop_Skill && hash == curAnimHasId) return false;
        return force || AnimPriority.canPlayAnim(nextState, _curAniState);
    }

    void playAnimation(LoopAnimationState animState, int hash, float fixedTime)
    {
        if (!Enabled) return;
        wantedHash = hash;
        // A clip that must load ends the call here, and onRoleAniLoadComp comes back with it.
        // Names that the graph doesn't list go on to the player.
        if (clipStates != null && clipStates.TryGetValue(AniNameMgr.GetNameFromHash(hash), out var clip) && clip != EClipState.Usable
            && !LoadRoleAniClip(AniNameMgr.GetNameFromHash(hash), animState)) return;
        if (_isAnimMapTex)
        {
            playAnimationAnimMap(hash);
            if (!HasClip(AniNameMgr.GetNameFromHash(hash))) return;
        }
        else if (animator.Alive() && Owner.ActiveInScene) PlayOnAnimator(hash, fixedTime);
        else if (ani.Alive()) ani.Play(AniNameMgr.GetNameFromHash(hash));
        else return;
        // Callers that skip tryPlayAnim get their state recorded only here.
        curAnimHasId = hash;
        curAniState = animState;
    }

    void PlayOnAnimator(int hash, float fixedTime)
    {
        var next = animator!.Next();
        bool pending = next.Hash != animator.Current().Hash && AniNameMgr.GetNameFromHash(next.Hash).Length > 0;
        if (fixedTime <= 0) playAnimationWithHash(hash, false, 0);
        else if (!pending) playAnimationWithHash(hash, !isUIModel && !(animator.Current().Hash == hash && animator.InTransition()), fixedTime);
        else if (next.Hash != hash) playAnimationWithHash(hash, false, 0);
    }

    void playAnimationWithHash(int hash, bool fade, float fixedTime)
    {
        if (!animator!.HasState(0, hash)) return;
        if (fade && !GameMain.checkDebugState(EDebugStateMark.UseAnimatorCrossFade)) animator.CrossFade(hash, fixedTime);
        else animator.Play(hash, -1, 0);
        animator.Advance(0);
    }

    void playAnimationAnimMap(int hash)
    {
        if (baseAni == null) return;
        // Both stance changes use one clip name and differ only in the second argument, -1 or 1.
        if (hash == AniNameMgr.attackToIdleHash) baseAni.playAnimation("attackStateChange", -1);
        else if (hash == AniNameMgr.idleToAttackHash) baseAni.playAnimation("attackStateChange", 1);
        else baseAni.playAnimation(AniNameMgr.GetNameFromHash(hash), 1);
    }

    public override void OnFrame()
    {
        if (!needUpdate) return;
        if (animator.Alive())
        {
            if (_curAniState == LoopAnimationState.Loop_Die) return;
            var playing = animator.Current();
            if (!playing.Loops && playing.Time >= 1) SwitchToNextAniState();
        }
        else if (_isAnimMapTex && baseAni.Alive() && !baseAni.isLoop && baseAni.isTimeEnd()) SwitchToNextAniState();
    }

    void SwitchToNextAniState()
    {
        if (_curAniState is LoopAnimationState.Loop_None or LoopAnimationState.Loop_Idle or LoopAnimationState.Loop_Die
            or LoopAnimationState.Loop_PointJump) return;
        // Forced, because idle has no rank: after an AttackStateChange (8) it would be refused
        // otherwise.
        PlayIdle(true, true);
        setAnimatorCullingMode(AnimatorCulling.Stops);
    }

    void setAnimatorCullingMode(AnimatorCulling mode)
    {
        // The own player's model stays on Always, whatever is asked. Without an animator the mode
        // is kept for initAnimation to apply.
        if (animator.Alive()) animator.Culling = isMainPlayer ? AnimatorCulling.Always : mode;
        else tempCullingMode = mode;
    }
}
