namespace Client;

/// <summary>A walk to be taken up again.</summary>
public sealed class saveAutoMoveInfo
{
    public AutoMoveVo? saveAutoMoveVo;
    public OnMoveComplete? MoveCallBack;
    public string tip = "";
    /// <summary>It was asked for in a fight, and begins when everything is picked up.</summary>
    public bool EndsFight;

    public void Clear() => (saveAutoMoveVo, MoveCallBack, tip, EndsFight) = (null, null, "", false);
}

/// <summary>A walk whose end lies on another map.</summary>
public sealed record WalkToOtherMap(AutoMoveVo Move, OnMoveComplete? CallBack);

/// <summary>
/// Walks the own player by itself, one walk at a time: to a place, to an NPC, after a target that moves, or to another map.
/// On arrival the player does what the walk was for.
/// </summary>
public sealed partial class AutoMoveTo : Component
{
    const float RESOURCE_DIS = 2, DEFAULT_DIS = 2, ATTACK_SHOR_DIS = 0;
    const float Unknown = -1;
    /// <summary>A target this far from the end of the path needs another path.</summary>
    const float NewPathDistance = 1;
    const int TransferByMap = 3, InstantNpc = 16;

    readonly TargetOperation targetOperation = new();
    readonly saveAutoMoveInfo saveMoveInfo = new();

    AutoMoveVo? curAutoMoveInfo;
    OnMoveComplete? MoveCallBack;
    string curMoveTip = "";
    // Where the path ends; zero for nowhere.
    Vector3 endPos;
    // The walk begins when the player may move.
    bool isWaiteMove;
    // The last part of the way is a dash to its target.
    bool endsInDash;
    float needDistance = Unknown;
    bool isListener, IsMoveToNewTargetBreakGoPath;

    static MainPlayer Self => GameMain.getInstance().m_SelfPlayer;
    static EventManager Events => EventManager.getInstance();

    /// <summary>True when the walk has begun, or will; false when it is refused or over already.</summary>
    public bool StartAutoMove(AutoMoveVo? autoMoveVo, string tip, OnMoveComplete? callBack)
    {
        ClearSelResourceNpc();
        Self.walkToOtherMap = null;
        needDistance = Unknown;
        bool stunned = StateManager.getInstance().IsStunned;
        if (autoMoveVo == null || !stunned && !StateManager.getInstance().canMoveOperator(true)) return false;

        // Whoever builds the next walk must not redirect this one.
        var move = autoMoveVo.cloneAutoMoveVo();
        IsMoveToNewTargetBreakGoPath = true;
        ClearAutoMove(true);
        (curAutoMoveInfo, curMoveTip) = (move, tip);
        SetAutoMoveInfo(move, tip, callBack);
        if (move.needSaveTarget) Events.Rem(SceneEvent.UPDATE_SELECT_TARGET, OnGuardedTargetChanged);
        IsMoveToNewTargetBreakGoPath = false;
        MoveCallBack = callBack;
        if (move.targetNpcId != 0 || move.MoveType == AutoMoveType.MOVE_TYPE_BY_POS) AutoFindTarget.ForgetKind();
        if (!SceneMonster.targetIsVisitNpc(move.targetNpcId)) Self.SetTargetNpcId(move.targetNpcId);
        endPos = default;
        isWaiteMove = stunned;
        return stunned || SetOut(move);
    }

    bool SetOut(AutoMoveVo move)
    {
        if (move.MapId != 0 && move.MapId != GameMain.getInstance().currMapVo?.mapId)
        {
            GoToOtherMap(move);
            return true;
        }
        if (checkReachTarget(out _, out _))
        {
            onMoveComplete();
            return false;
        }
        isWaiteMove = MainPlayer.IsMoveDisabled() || Self.isAttacking() || IsArriving;
        if (!isWaiteMove) moveToTarget();
        return true;
    }

    internal bool Waits => isWaiteMove;
    static bool IsArriving => Self.isChangeSceneing() || Self.isPlayEnterMapEffect();

    // This component stays behind: the next map's body ends the walk.
    void GoToOtherMap(AutoMoveVo move)
    {
        Util.Log("开始跨地图寻路");
        Self.walkToOtherMap = new(move, MoveCallBack);
        UIMiscUtils.goToPosition(TransferByMap, move.MapId, (uint)MathF.Max(MapLoader.pos3DToGridX(move.DestWorldPos.X), 0),
            (uint)MathF.Max(MapLoader.pos3DToGridY(move.DestWorldPos.Z), 0), curMoveTip);
    }

    /// <summary>The player stands on the map to which a walk has led.</summary>
    public void ArriveOnMap(WalkToOtherMap walk)
    {
        (curAutoMoveInfo, MoveCallBack) = (walk.Move, walk.CallBack);
        onMoveComplete();
    }

    public override void OnFrame()
    {
        if (!isWaiteMove || MainPlayer.IsMoveDisabled() || IsArriving || !StateManager.getInstance().canMoveOperator(false)) return;
        isWaiteMove = false;
        if (endPos != default) moveToTarget();
        // Whoever was stunned looks only now where the way leads.
        else if (curAutoMoveInfo is { } move) SetOut(move);
    }

    /// <summary>Whoever has chosen another way since hasn't arrived at the end of a dash: he sets out then. A way that a blow has broken off is over.</summary>
    internal void OnDashEnd()
    {
        if (!isWaiteMove && (isListener || endsInDash) && curAutoMoveInfo is { } move) SetOut(move);
    }

    /// <summary>Remembers a walk that wishes to be taken up again.</summary>
    public void SetAutoMoveInfo(AutoMoveVo autoMoveVo, string tip, OnMoveComplete? callBack)
    {
        if (!autoMoveVo.needSaveTarget) return;
        saveMoveInfo.Clear();
        (saveMoveInfo.saveAutoMoveVo, saveMoveInfo.tip, saveMoveInfo.MoveCallBack) = (autoMoveVo.cloneAutoMoveVo(), tip, callBack);
    }

    /// <summary>Whoever picks things up walks afterwards.</summary>
    internal void Postpone(AutoMoveVo autoMoveVo, string tip, OnMoveComplete? callBack)
    {
        SetAutoMoveInfo(autoMoveVo, tip, callBack);
        // One that isn't remembered leaves alone what is.
        saveMoveInfo.EndsFight |= autoMoveVo.needSaveTarget;
    }

    /// <summary>True when there is a walk to take up.</summary>
    public bool moveToLastSaveTarget()
    {
        if (saveMoveInfo.saveAutoMoveVo is not { } saved) return false;
        bool endsFight = saveMoveInfo.EndsFight;
        // It may have to wait.
        Enabled = true;
        if (StartAutoMove(saved, saveMoveInfo.tip, saveMoveInfo.MoveCallBack)) saveMoveInfo.EndsFight = endsFight;
        return true;
    }

    /// <summary>The user steers, or lets the player fight: the remembered walk is given up, whatever runs at present.</summary>
    public void ClearSaveMoveInfo()
    {
        if (saveMoveInfo.saveAutoMoveVo?.userManualMoveClear != true) return;
        bool endsFight = saveMoveInfo.EndsFight;
        saveMoveInfo.Clear();
        if (endsFight) Self.StopAutoAttackTarget();
    }

    /// <summary>The remembered walk leads to such a person.</summary>
    internal bool LeadsTo(uint npcId) => npcId != 0 && saveMoveInfo.saveAutoMoveVo?.targetNpcId == npcId;

    internal void ForgetTalk() => targetOperation.Clear();

    public void ClearAutoMove(bool removeTarget)
    {
        targetOperation.Clear();
        if (removeTarget) Self.walkToOtherMap = null;
        Self.StopMovePos(curMoveTip, true);
        if (curAutoMoveInfo != null) stopAndRemoveMoveInfo(removeTarget);
    }

    public void clearCurAutoMoveInfo()
    {
        OnPathFinished();
        ClearAutoMove(true);
    }

    void stopAndRemoveMoveInfo(bool removeTarget)
    {
        if (removeTarget)
        {
            curAutoMoveInfo = null;
            endPos = default;
        }
        MoveCallBack = null;
        isWaiteMove = endsInDash = false;
        Self.moveProtected = false;
    }

    /// <summary>How near is near enough.</summary>
    public float GetTargetNeedDistance()
    {
        if (needDistance != Unknown || curAutoMoveInfo is not { } move) return needDistance;
        var tables = GameTblManager.getInstance();
        if (move.targetGameAvatar is { } avatar)
        {
            if (avatar is SceneMonster { npcCfg: { } row } && row.isResourceNpc()) needDistance = row.monsterRadius + RESOURCE_DIS;
            if (move.delayAttackVo is { } attack && tables.getSkillCfgVo(attack.skillId, 1) is { } skill) needDistance = MathF.Max(skill.getAttackRadius(avatar), 1);
        }
        else if (tables.getNpcBaseCfgData(move.targetNpcId) is { } row)
        {
            if (row.isResourceNpc()) needDistance = row.monsterRadius + RESOURCE_DIS;
            else if (row.isMonster())
            {
                if (tables.getSkillCfgVo(SkillManager.getInstance().getCanUseSkillId(), 1) is { } skill) needDistance = skill.getAttackRadius(null);
            }
            else if (targetIsInstant()) needDistance = ATTACK_SHOR_DIS;
        }
        if (needDistance == Unknown) needDistance = DEFAULT_DIS;
        return needDistance;
    }

    /// <summary>An NPC that acts as soon as it appears.</summary>
    public bool targetIsInstant() => GameTblManager.getInstance().getNpcBaseCfgData(curAutoMoveInfo?.targetNpcId ?? 0)?.type == InstantNpc;

    /// <summary>Looks where the target is now.</summary>
    public bool checkReachTarget(out bool targetMoved, out float dis)
    {
        targetMoved = false;
        dis = 0;
        if (curAutoMoveInfo is not { } move) return false;
        Vector3 at = default;
        if (move.targetGameAvatar is { } avatar && !avatar.isDeath())
        {
            at = MapLoader.gridToPos3D(avatar.GetRealGridPos());
            if (at != default) move.DestWorldPos = at;
        }
        if (at == default && AutoFindTarget.getTargetNpc(move.targetNpcId) is { } found)
        {
            at = MapLoader.gridToPos3D(found.GetRealGridPos());
            move.targetGameAvatar = found;
            setMoveListenerState(true);
        }
        if (at == default) at = move.DestWorldPos;
        if (at == default)
        {
            Util.Log("未找到自动寻路终点");
            return true;
        }
        var here = Self.getPos();
        at.Y = here.Y;
        dis = Vector3.Distance(here, at);
        if (endPos == default || Vector3.Distance(at, endPos with { Y = here.Y }) > NewPathDistance)
        {
            targetMoved = true;
            endPos = at;
        }
        return dis <= GetTargetNeedDistance();
    }

    /// <summary>Walks the path to the present end.</summary>
    public void moveToTarget()
    {
        if (endPos == default || curAutoMoveInfo is not { } move) return;
        if (move.targetNpcId != 0)
            if (GameTblManager.getInstance().getNpcBaseCfgData(move.targetNpcId)?.isMonster() == true) SkillManager.getInstance().setQuickNearTarget(move.targetNpcId);
            else SkillManager.getInstance().clearQuickNearInfo();
        setMoveListenerState(true);
        if (!Self.gotoPos(endPos)) setMoveListenerState(false);
        if (!Self.IsOnPath) return;
        UIManager.getInstance().SetAutoMoveMark(true);
        Self.moveProtected = true;
    }

    void setMoveListenerState(bool add)
    {
        if (isListener == add) return;
        isListener = add;
        var self = Self;
        self.onMoveFinish -= OnPathFinished;
        self.onMoveBreak -= OnPathBroken;
        self.onMoveUpdate -= tryReachTarget;
        Events.Rem(SceneEvent.EVENT_ADDUSER_LIST_DATA, OnInstantTarget);
        Events.Rem(SceneEvent.UPDATE_SELECT_TARGET, OnTargetChanged);
        Events.Rem(SceneEvent.REMOVE_NPC, OnAvatarRemoved);
        Events.Rem(SceneEvent.REMOVE_PLAYER, OnAvatarRemoved);
        if (add)
        {
            self.onMoveFinish += OnPathFinished;
            self.onMoveBreak += OnPathBroken;
            self.onMoveUpdate += tryReachTarget;
            if (targetIsInstant()) Events.Add(SceneEvent.EVENT_ADDUSER_LIST_DATA, OnInstantTarget);
            Events.Add(SceneEvent.UPDATE_SELECT_TARGET, OnTargetChanged);
            Events.Add(SceneEvent.REMOVE_NPC, OnAvatarRemoved);
            Events.Add(SceneEvent.REMOVE_PLAYER, OnAvatarRemoved);
        }
        if (add || !IsMoveToNewTargetBreakGoPath) self.setEnableAddSpeedState(add, MainPlayer.EDisableAddSpeedState.MoveStop);
    }

    void OnPathFinished()
    {
        setMoveListenerState(false);
        if (endPos != default) onMoveComplete();
    }

    void OnPathBroken()
    {
        setMoveListenerState(false);
        Self.moveProtected = false;
    }

    bool OnInstantTarget(string eventName, object? data)
    {
        Self.StopMovePos(curMoveTip, true);
        OnPathFinished();
        return true;
    }

    bool OnTargetChanged(string eventName, object? data)
    {
        curAutoMoveInfo?.clearDelayAttack();
        return true;
    }

    /// <summary>Whoever presses somebody else on his way to an enemy goes on, but neither leaps at anybody nor fights there, unless he presses the enemy again. A task still leads to its monsters.</summary>
    internal void OnPressed(GameAvatar avatar)
    {
        if (curAutoMoveInfo is not { targetNpcId: 0, targetGameAvatar: { } enemy } move || !move.isEndAttack()) return;
        // A cast that waits for the arrival looks by itself who is chosen.
        move.executeTargetOperation = avatar == enemy && MoveCallBack == null;
        if (avatar != enemy) SkillManager.getInstance().clearQuickNearInfo();
    }

    bool OnAvatarRemoved(string eventName, object? data)
    {
        if (curAutoMoveInfo is not { targetGameAvatar: { } target } move || !ReferenceEquals(target, data)) return false;
        move.setGameAvatar(null);
        return true;
    }

    /// <summary>The player is where it should be.</summary>
    public void onMoveComplete()
    {
        if (curAutoMoveInfo is not { } move) return;
        var callBack = MoveCallBack;
        stopAndRemoveMoveInfo(true);
        Self.StopMovePos(curMoveTip, true);
        setMoveListenerState(false);
        // What follows may remember another walk.
        if (move.needSaveTarget) saveMoveInfo.Clear();
        SkillManager.getInstance().clearQuickNearInfo();
        if (move.executeTargetOperation) targetOperation.targetOperate(move);
        callBack?.Invoke(move);
    }

    /// <summary>After each step.</summary>
    public void tryReachTarget()
    {
        bool reached = checkReachTarget(out bool moved, out float dis);
        if (moved) moveToTarget();
        else if (reached) onMoveComplete();
        else if (SkillManager.getInstance().doQuickNear(dis)) endsInDash = true;
        else GuardWay();
    }

    // A guarded walk fights what it meets, and goes on afterwards.
    void GuardWay()
    {
        if (curAutoMoveInfo?.MoveType != AutoMoveType.MOVE_TYPE_END_ATTACK_GUARD || World.getInstance().curSelAvatar is not { m_enemyState: EEnemyState.Enemy }) return;
        Self.StopMovePos(curMoveTip, true);
        Self.StartAutoAttackTarget(curMoveTip);
        setAttackGuardListener(true);
    }

    public void setAttackGuardListener(bool addListener)
    {
        Events.Rem(SceneEvent.UPDATE_SELECT_TARGET, OnGuardedTargetChanged);
        Events.Rem(GameOptEvent.EXECUT_JOYSTICK_OPT, OnUserTakesOver);
        Events.Rem(MoveEvent.CLICK_MOVE_TERRAIN, OnUserTakesOver);
        if (!addListener) return;
        Events.Add(SceneEvent.UPDATE_SELECT_TARGET, OnGuardedTargetChanged);
        Events.Add(GameOptEvent.EXECUT_JOYSTICK_OPT, OnUserTakesOver);
        Events.Add(MoveEvent.CLICK_MOVE_TERRAIN, OnUserTakesOver);
    }

    bool OnGuardedTargetChanged(string eventName, object? data)
    {
        if (World.getInstance().curSelAvatar is { m_enemyState: EEnemyState.Enemy }) return false;
        setAttackGuardListener(false);
        Self.StopAutoAttackTarget();
        moveToLastSaveTarget();
        return true;
    }

    bool OnUserTakesOver(string eventName, object? data)
    {
        setAttackGuardListener(false);
        return true;
    }

    /// <summary>Whom one talks to isn't fought.</summary>
    public void ClearSelResourceNpc()
    {
        if (World.getInstance().curSelAvatar is SceneMonster { npcCfg: { } row } && (row.isFunctionNpc() || row.isResourceNpc())) World.getInstance().clearSelectAvatar();
    }

    public override void OnDestroyed()
    {
        targetOperation.Clear();
        setAttackGuardListener(false);
        if (GameMain.getInstance() != null) setMoveListenerState(false);
    }
}
