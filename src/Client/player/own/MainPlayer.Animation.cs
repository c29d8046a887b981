namespace Client;

// What the body does, and what follows from it: an idle player is noticed, a cast that ends gives the legs back.
public partial class MainPlayer
{
    const float LowBlood = 0.2f;

    PMoveState lastAni;
    DelayExecute? absenceOfMindEvent;
    PlayerLoopDanceCom? playerDanceCom;
    bool lowBloodEffShowState;

    /// <summary>The last movement. Only who stands idle is waited for.</summary>
    public PMoveState lastAniType
    {
        get => lastAni;
        protected set
        {
            lastAni = value;
            if (value == PMoveState.IDEL) startAbScenceExcuTime();
            else clearAbScenceExcuTime();
        }
    }

    /// <summary>After so many seconds of standing idle the player counts as absent.</summary>
    public void setAbScenceExcuTime(float time)
    {
        absenceOfMindEvent ??= new DelayExecute(time, onEnterAbsenceState);
        tryCallLuaFunction("setAbScenceExcuTime", time);
    }

    public void startAbScenceExcuTime()
    {
        if (absenceOfMindEvent == null) return;
        absenceOfMindEvent.Execute();
        tryCallLuaFunction("startAbScenceExcuTime");
    }

    public void clearAbScenceExcuTime()
    {
        if (absenceOfMindEvent == null) return;
        absenceOfMindEvent.Clear();
        tryCallLuaFunction("clearAbScenceExcuTime");
    }

    void onEnterAbsenceState()
    {
        Events.Send(GameEvent.ABSENCE_OF_MIND);
        tryCallLuaFunction("onEnterAbsenceState");
    }

    // The mover asks for it each frame.
    public void onAni(PMoveState type)
    {
        if (isAttacking() || type == lastAniType || GameMain.checkDebugState(EDebugStateMark.PlayMainPlayerIdleRun)) return;
        if (type == PMoveState.IDEL) playIdle(true);
        else if (type == PMoveState.RUN) playRun(false);
        lastAniType = type;
        if (ShowDebugInPhone.getShowLevel() > ShowDebugInPhone.ShowLogLevel.ShowLevel_Normal) TaskService.getInstance().DumpRecoverNpcDirInfo();
    }

    public override void playIdle(bool force)
    {
        base.playIdle(force);
        if (!GameMain.checkDebugState(EDebugStateMark.PlayRun_IgnoreOpenPickUp)) tryOpenPickUp();
    }

    public override void playRun(bool force)
    {
        if (IsMoveDisabled() || !MayWalk) return;
        base.playRun(force);
        if (!GameMain.checkDebugState(EDebugStateMark.PlayRun_IgnoreDance)) stopDance(false);
    }

    /// <summary>Whoever is held in the middle of a walk doesn't run on the spot, and others see him where he stands.</summary>
    [LuaHidden]
    public void StandWhileHeld()
    {
        if (!IsMoveDisabled() && MayWalk || !isMoving()) return;
        characterControlHelp.OrNull()?.TellPlace();
        playIdle(true);
    }

    public void playAni(string aniName)
    {
        if (!avatarAni.Alive()) return;
        avatarAni.PlayAnimation(aniName, false, LoopAnimationState.Loop_None);
        if (aniName == "idle") StandIdle();
    }

    void StandIdle()
    {
        lastAni = PMoveState.IDEL;
        startAbScenceExcuTime();
    }

    public bool isIdle() => avatarAni.OrNull()?.getCurAniState() == LoopAnimationState.Loop_Idle;
    public bool isDanceing() => playerDanceCom.OrNull()?.isDanceing() == true;

    /// <summary>A cast no longer holds the player.</summary>
    public void removeSkillDisableState()
    {
        lastAniType = PMoveState.NONE;
        SetMoveEnable(EMoveDisabledState.SKILL);
    }

    /// <summary>A hit doesn't interrupt what the user does.</summary>
    public override void onHit(int hitEffectID) { }

    [LuaHidden]
    public override void onAniSwitchState(LoopAnimationState lastState, LoopAnimationState curState)
    {
        base.onAniSwitchState(lastState, curState);
        if (curState == LoopAnimationState.Loop_Run) lastAniType = PMoveState.RUN;
        else if (curState == LoopAnimationState.Loop_Idle) StandIdle();
        else lastAniType = PMoveState.NONE;
        if (curState == LoopAnimationState.Loop_PointJump) setAvatarFollowObjVisible(false);
        else if (lastState == LoopAnimationState.Loop_PointJump) setAvatarFollowObjVisible(true);
        // A dancer rests between two casts; whatever else he does ends the dance.
        if (curState is not (LoopAnimationState.Loop_Idle or LoopAnimationState.Loop_Skill)) stopDance(false);
        if (curState == LoopAnimationState.Loop_Idle) OnStandingAgain(lastState);
        Events.Send(RoleEvent.MAINUSER_ANICHANGE, new AniStateVo(lastState, curState));
        if (!isAttacking()) removeSkillDisableState();
        // The server's word may come before the last frame of the way to the herb, or a leap on the spot after it.
        if (curState == LoopAnimationState.Loop_Idle && isGathering() && !isRideState()) playGather(true);
    }

    void OnStandingAgain(LoopAnimationState before)
    {
        if (before is LoopAnimationState.Loop_Jump or LoopAnimationState.Loop_PointJump) checkMorphOnJumpComplete();
        if (before == LoopAnimationState.Loop_RideDown) OnGotOff();
    }

    /// <summary>What had to wait for the ground begins.</summary>
    protected override void OnGotOff()
    {
        if (isRideState() || isRideUpOrRideDowning() || checkFollowState(EFollowType.Follow)) return;
        if (rideOrDownAttack)
        {
            rideOrDownAttack = false;
            SkillManager.getInstance().tryExecuteDelayAttack();
            RideOn();
        }
        if (!rideOrDownGather) return;
        ulong npc = savedGatherNpcID;
        (rideOrDownGather, savedGatherNpcID) = (false, 0);
        StartCollect(npc);
    }

    [LuaHidden]
    public override void onChangeMorphModelFinish(AssetGameObjectProxy proxy)
    {
        removeSkillDisableState();
        base.onChangeMorphModelFinish(proxy);
    }

    public override void setHp(ulong curHp, ulong maxHp)
    {
        bool changed = roleVo is { } role && (role.hp, role.maxHp) != (curHp, maxHp);
        base.setHp(curHp, maxHp);
        ShowLowBlood(curHp != 0 && (float)curHp / maxHp <= LowBlood);
        if (changed) Events.Send(RoleEvent.UPDATE_MAINUSER_HP);
    }

    void ShowLowBlood(bool low)
    {
        if (low == lowBloodEffShowState) return;
        lowBloodEffShowState = low;
        Events.Send(low ? UIEvent.ADD_LOWBLOODEFF_STATE : UIEvent.DEL_LOWBLOODEFF_STATE, 0);
    }

    /// <summary>Tells once when a time of punishment begins.</summary>
    public void onLeftPkTimeChange()
    {
        int left = (int)(roleVo?.leftPKTime ?? 0);
        if (currPKValue == 0 && left != 0) UIManager.Tell(PlayerTexts.OthersMayAttackYou, isNews: true);
        currPKValue = left;
        tryCallLuaFunction("onLeftPkTimeChange");
    }

    public void updateTitle()
    {
        Titles?.UpdateTitleMode(titleUUid, getTitle());
        tryCallLuaFunction("updateTitle");
    }

    /// <summary>The own name moves on the screen only when asked.</summary>
    public void updateTitlePosition() => Titles?.makeNeedUpdateMainPlayerTitlePosition();
}
