namespace Client;

/// <summary>
/// Lets the own player fight, gather or hunt by itself. Others speak to <see cref="MainPlayer"/>, which passes their wishes on.
/// What is out of reach is the skill manager's matter: it walks there and casts on arrival.
/// </summary>
[LuaVisible]
public sealed partial class AutoAttackTarget : Component
{
    const float WaitAutoAttackTime = 5, WaitStrikeBcakTime = 60, WaitPickUpTime = 1, WaitPickUpChangeTime = 5;
    /// <summary>Whoever hasn't struck for so long has left the fight.</summary>
    const float StrikesAgain = 10;
    /// <summary>No wait runs.</summary>
    const float NoWait = -1;
    /// <summary>Thinking in every frame would change nothing.</summary>
    const int FramesPerStep = 5;

    static AttackTargetVo? attackTarget;

    EAutoAttackState autoAttackState;
    EAutoAttackType autoAttackType = EAutoAttackType.ATTACK;
    float waitEndTime = NoWait;
    // Picking up is about to open.
    bool isPickIng;
    // Who struck the player last; it is struck back first.
    (int Kind, ulong TempId)? attacker;
    Vector2 autoAttackFixedPos;

    static MainPlayer? Self => GameMain.getInstance().OrNull()?.m_SelfPlayer;
    static World Scene => World.getInstance();
    static EventManager Events => EventManager.getInstance();

    public EAutoAttackState getAutoAttackState() => autoAttackState;
    public void setAutoAttackType(EAutoAttackType type) => autoAttackType = type;
    public EAutoAttackType getAutoAttackType() => autoAttackType;
    public Vector2 getAttackFixedPos() => autoAttackFixedPos;

    /// <summary>Where to fight on this map when nothing is in reach.</summary>
    public static void setCurMapAttackTargetInfo(int moveType, int gridX, int gridY, uint targetNpcId) =>
        (attackTarget ??= new()).setAttackTargetVo(moveType, gridX, gridY, targetNpcId);

    public static void clearCurMapAttackTargetInfo() => attackTarget = null;

    public override void OnFirstFrame() => Events.Add(GameEvent.UPDATE_AUTOATTACK_RANGETYPE, onUpdateAutoAttackRangeType);

    public override void OnDestroyed()
    {
        Events.Rem(SceneEvent.MAIN_BE_ATTACKED, onBeAttacked);
        Events.Rem(SkillEvent.PLAY_USE_SKILL, onUseSkill);
        Events.Rem(GameEvent.UPDATE_AUTOATTACK_RANGETYPE, onUpdateAutoAttackRangeType);
        clearCurMapAttackTargetInfo();
    }

    /// <summary>Refused while switched off. Whoever is taunted has no choice but to fight.</summary>
    public void setAutoAttackState(EAutoAttackState state)
    {
        if (!Enabled || GameMain.checkDebugState(EDebugStateMark.AutoAttack) || DataManager.CheckFpsDebug(EDebugFpsMark.AutoAttack)) return;
        if (state != EAutoAttackState.AutoAttack && Self?.getFreshTarget() != null) return;
        if (state == autoAttackState)
        {
            GoOn();
            return;
        }
        Leave();
        var before = autoAttackState;
        autoAttackState = state;
        Enter(before);
        Events.Send(RoleEvent.AUTO_ATTACK_STATECHANGE, state);
    }

    // What is on already is asked for again.
    void GoOn()
    {
        switch (autoAttackState)
        {
            case EAutoAttackState.WaiteAttack when waitEndTime >= 0 && GameTime.Now >= waitEndTime:
                SelectAttacker();
                setAutoAttackState(EAutoAttackState.AutoAttack);
                break;
            case EAutoAttackState.TempStopAuto or EAutoAttackState.GoPathTempStopAuto:
                Wait(WaitAutoAttackTime);
                break;
            case EAutoAttackState.AutoAttack:
                setFixedAutoAttackPos();
                break;
            case EAutoAttackState.AutoPickUpStopAuto:
                isPickIng = true;
                break;
        }
    }

    void SelectAttacker()
    {
        if (attacker is { } struck && Scene.getSceneAvatar(struck.Kind, struck.TempId) is { } enemy) Scene.setSelectAvatar(enemy, true);
    }

    // Whom the user has chosen falls first, and then the next one.
    static bool FightsSelected => !OnlyLooks && Scene.isSelectedLock() && Scene.curSelAvatar is { } chosen && Self?.isCanAttackTarget(chosen) == true
        && (chosen.IsHaveState((int)StateDict.USTATE_BATTLETIME_NPC) || chosen.IsHaveState((int)StateDict.USTATE_BATTLETIME));
    // Whoever fights a friend isn't in the player's own fight.
    static bool OnlyLooks => Scene.IsOnlyLookedAt && GameTime.Now >= Scene.curSelAvatar!.fightsSelfUntil;

    void Leave()
    {
        Events.Rem(SceneEvent.MAIN_BE_ATTACKED, onBeAttacked);
        Events.Rem(SkillEvent.PLAY_USE_SKILL, onUseSkill);
        if (autoAttackState != EAutoAttackState.AutoAttack) return;
        nullTargetCheckTime = 0;
        Self?.setEnableAddSpeedState(true, MainPlayer.EDisableAddSpeedState.AutoAttacking);
    }

    void Enter(EAutoAttackState before)
    {
        waitEndTime = NoWait;
        switch (autoAttackState)
        {
            case EAutoAttackState.StopAuto:
                Events.Add(SceneEvent.MAIN_BE_ATTACKED, onBeAttacked);
                UIManager.getInstance().SetAutoAttackMark(false);
                autoAttackType = EAutoAttackType.ATTACK;
                break;
            case EAutoAttackState.WaiteAttack:
                Wait(WaitStrikeBcakTime);
                Events.Add(SceneEvent.MAIN_BE_ATTACKED, onBeAttacked);
                Events.Add(SkillEvent.PLAY_USE_SKILL, onUseSkill);
                break;
            case EAutoAttackState.TempStopAuto or EAutoAttackState.GoPathTempStopAuto:
                Wait(WaitAutoAttackTime);
                UIManager.getInstance().SetAutoAttackMark(false);
                break;
            case EAutoAttackState.AutoAttack:
                UIManager.getInstance().SetAutoAttackMark(true);
                // Whoever has picked things up comes back to where the fight began.
                if (before != EAutoAttackState.AutoPickUpStopAuto) setFixedAutoAttackPos();
                attacker = null;
                nullTreasureTargetCheckTime = 0;
                Self?.setEnableAddSpeedState(false, MainPlayer.EDisableAddSpeedState.AutoAttacking);
                Events.Send(RoleEvent.AUTO_ATTACK_CHANGETARGET);
                break;
            case EAutoAttackState.AutoPickUpStopAuto:
                if (before != EAutoAttackState.AutoAttack) Self?.GetAutoAttackFixedPos(out autoAttackFixedPos);
                attacker = null;
                isPickIng = true;
                Wait(WaitPickUpTime);
                break;
        }
    }

    void Wait(float seconds) => waitEndTime = GameTime.Now + seconds;
    bool WaitIsOver => waitEndTime >= 0 && waitEndTime < GameTime.Now;

    /// <summary>Who is attacked strikes back after a while, unless the user takes the fight up. Whoever has nothing else to do does so at once.</summary>
    public bool onBeAttacked(string eventName, object? data)
    {
        if (data is AttackCmdVo attack)
        {
            attacker = (attack.entryType, attack.dwUserTempID);
            Scene.getSceneAvatar(attack.entryType, attack.dwUserTempID)?.fightsSelfUntil = GameTime.Now + StrikesAgain;
        }
        if (autoAttackState == EAutoAttackState.StopAuto && TaskManager.getInstance().HasTime && !FightsSelected && !Scene.IsJustChosen) SelectAttacker();
        setAutoAttackState(EAutoAttackState.WaiteAttack);
        return true;
    }

    public bool onUseSkill(string eventName, object? data)
    {
        setAutoAttackState(EAutoAttackState.StopAuto);
        return true;
    }

    public bool onUpdateAutoAttackRangeType(string eventName, object? data)
    {
        // Whoever picks things up fights on here afterwards.
        if (autoAttackState is EAutoAttackState.AutoAttack or EAutoAttackState.AutoPickUpStopAuto && Self is { } self && self.needFixedPosAutoAttack())
            self.GetAutoAttackFixedPos(out autoAttackFixedPos);
        return true;
    }

    /// <summary>Fighting around a fixed point begins there.</summary>
    public void setFixedAutoAttackPos()
    {
        if (Self is not { } self || !self.needFixedPosAutoAttack()) return;
        self.GetAutoAttackFixedPos(out autoAttackFixedPos);
        if ((int)Vector2.Distance(autoAttackFixedPos, self.GetGridPos()) <= 1) self.gotoPos(MapLoader.gridToPos3D(autoAttackFixedPos));
        Scene.clearSelectAvatar();
    }
}
