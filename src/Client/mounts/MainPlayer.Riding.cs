namespace Client;

// Getting on and off the mount: by button, by swipe, or before a long way.
public partial class MainPlayer
{
    const string NoMount = "RefreshRideOrDown";
    const int SwipeUp = 0, SwipeDown = 1;

    /// <summary>What the server was last asked for and hasn't told yet.</summary>
    PRideState rideAskedFor;

    public void rideOrDown(PRideState type, bool immediately, bool isFinger = false)
    {
        if (GameMain.checkDebugState(EDebugStateMark.MainPlayerRide)) return;
        isInitSculptRideHorse = false;
        // A guest gets off somebody else's mount, and needs none of its own for that.
        if (mainDriver != null)
        {
            if (type == PRideState.DOWN) Events.Send(NoMount, 0);
            return;
        }
        // Whoever sits on one gets off, or every cast would wait for it for ever.
        if (type != PRideState.DOWN && !DataManager.getInstance().isFunctionOpen((int)FunctionOpenID.Horse)) return;
        uint mount = dwHorseIdOfRecord;
        if (type == PRideState.RIDE)
        {
            if (!canRideOrDownHorse() || isInFightState || CastsFirst()) return;
            // While the server still has to hear of getting off, the record shows a mount that will go.
            if (mount == 0 || rideAskedFor == PRideState.DOWN) AskToRide(true);
            else if (m_sceneHorseObjectRes == null) attachHorse(false);
            return;
        }
        if (type == PRideState.DOWN && roleVo != null && mount == 0 && rideAskedFor != PRideState.RIDE)
        {
            if (m_sceneHorseObjectRes != null) detachHorse(false);
            return;
        }
        AskToRide(false);
        if (type == PRideState.DOWN) detachHorse(immediately);
    }

    // Whoever gets off for a cast that doesn't hold him rides on after it. Any other one he has given up by going on.
    bool CastsFirst() => rideOrDownAttack = rideOrDownAttack && IsGettingOff && SkillManager.getInstance().WaitsForCastOnTheWay;

    void RideOn()
    {
        if (leftPathNeedRide()) rideOrDown(PRideState.RIDE, false);
    }

    void AskToRide(bool on)
    {
        rideAskedFor = on ? PRideState.RIDE : PRideState.DOWN;
        Events.Send(NoMount, on ? 1 : 0);
    }

    void OnRideTold()
    {
        if (rideAskedFor == (dwHorseIdOfRecord != 0 ? PRideState.RIDE : PRideState.DOWN)) rideAskedFor = PRideState.NONE;
    }

    public override bool canRideOrDownHorse() => !isQuickNearing() && base.canRideOrDownHorse();

    bool onFingerRideDown(string eventName, object? data)
    {
        if (isMorphing)
        {
            UIManager.getInstance().ShowHintMsg(PlayerTexts.NotTransformed);
            return true;
        }
        if (isAttacking() || isJumping() || isRideUpOrRideDowning() || isDanceing())
        {
            UIManager.getInstance().AddUserLogInPhone($"ride fail:isAttacking-{isAttacking()} isJumping-{isJumping()} isRideUpOrRideDown-{isRideUpOrRideDowning()}");
            return true;
        }
        if (!ConfigXml.TryInt(data?.ToString() ?? "", out int swipe) || isDeath() || isJumpPointing() || isGathering()) return true;
        if (swipe == SwipeDown) rideOrDown(PRideState.DOWN, false, true);
        else if (swipe == SwipeUp && !IsHaveState(StateDict.USTATE_BATTLETIME)) rideOrDown(PRideState.RIDE, false, true);
        return true;
    }

    [LuaHidden]
    public override void setBattleTime(bool enterBattleState)
    {
        base.setBattleTime(enterBattleState);
        isInFightState = enterBattleState;
        Events.Send(RoleEvent.UPDATE_MAINPLAYER_FIGHTSTATE);
        if (!enterBattleState && isMoving()) RideOn();
    }

    public override void onHorseChange(bool attach)
    {
        base.onHorseChange(attach);
        if (attach) stopDance(false);
        Events.Send(RoleEvent.MAIN_PLAYER_RIDESTATE_CHANGE, attach);
        updateTitlePosition();
    }

    /// <summary>Asks another player to sit behind this one.</summary>
    public void inviteRide(string playerName) => new rqOptDoubleRideMapScreenUserCmd(EDoubleRideOpt.RespondInvite, playerName).SendCmd();
    /// <summary>Asks to sit behind another player.</summary>
    public void applyRide(string playerName) => new rqOptDoubleRideMapScreenUserCmd(EDoubleRideOpt.RespondApply, playerName).SendCmd();

    public override void setMainDriver(PlayerBase? value)
    {
        base.setMainDriver(value);
        StopMoveAndAttack("onFollowStateChange", true, false);
        StopMovePos("onFollowStateChange", true);
        stopDance(true);
    }

    public override void onFollowStateChange()
    {
        base.onFollowStateChange();
        if (checkFollowState(EFollowType.Follow))
        {
            SetMoveDisabled(EMoveDisabledState.FOLLOW);
            // Whoever is taken along wants to be elsewhere.
            TaskManager.getInstance().WaitForMonster(false);
        }
        else SetMoveEnable(EMoveDisabledState.FOLLOW);
        TellWayDown();
        OnGotOff();
    }

    /// <summary>A guest on somebody's mount who wants to walk sees how to get off.</summary>
    internal void TellWayDown() => Events.Send(RoleEvent.MainFollowStateChange);

    /// <summary>Whether the player is a guest on somebody's mount, who goes nowhere on this map; then he is told how to get off. The way to another map is open.</summary>
    public bool MustGetOff(uint mapId)
    {
        if (!IsMoveDisableByState(EMoveDisabledState.FOLLOW) || mapId != 0 && mapId != GameMain.getInstance().currMapVo?.mapId) return false;
        TellWayDown();
        return true;
    }

    public override void onCreateHorse(AssetGameObjectProxy proxy)
    {
        base.onCreateHorse(proxy);
        addRayXMaterial();
    }

    public override void checkPlayHorseState()
    {
        if (isMoving()) playRun(true);
        else playIdle(true);
    }
}
