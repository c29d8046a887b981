/*
 * Builds the scene nodes of a player, loads the body onto them and takes everything down again.
 * chectAvatarGameNode makes the position and direction nodes; OnLoadRes picks the model with
 * setModelResInfo, gives the old body back and asks the pool for the new one. OnCreate then runs
 * at once or as the load's callback, and branches on the cause that OnLoadRes left in the proxy's
 * addOnParam. Clear and ResetData both take companions off before ForgetRole wipes the role and
 * the ids.
 */
namespace Client;

// Nodes, body and pool.
public partial class PlayerBase
{
    const string BodyPool = "PlayerBase";
    const string BodyRoot = "Bip01";

    /// <summary>Number of the next node; it never starts again.</summary>
    static uint sPlayerCount;

    protected StateEnableCom? stateEnableCom;
    protected AvatarGuiseCfg? avtGuiseCfg;
    /// <summary>
    /// onChangeBody compares a newly chosen name with oldRoleModelName and loads only when they
    /// differ; curRoleModelName is what was last requested and what the animation is set up with.
    /// </summary>
    protected string oldRoleModelName = "", curRoleModelName = "";

    /// <summary>
    /// May be called again on a living player: nodes and mover are built only when they aren't
    /// alive, while scale, state component and area are refreshed on each call.
    /// </summary>
    [LuaHidden]
    public override void chectAvatarGameNode(enumLoadCause cause)
    {
        bool inFilm = isMovieElement();
        if (!transGameObject.Alive())
        {
            // Taken once for both nodes, so number 7 gives OtherPlayerPos7 and OtherPlayerPosDir7.
            uint number = sPlayerCount++;
            transGameObject = new SceneObject($"OtherPlayerPos{number}");
            var lists = World.getInstance();
            transGameObject.Transform.SetParent((inFilm ? lists.movieElementListTransform : lists.playerListTransform).OrNull(), true);
            dirGameObject = new SceneObject($"OtherPlayerPosDir{number}");
            dirGameObject.Transform.SetParent(transGameObject.Transform, true);
        }
        if (!m_MoveController.Alive())
        {
            m_MoveController = transGameObject.GetOrAdd<AvatarMove>();
            m_MoveController.setGameAvatar(this);
        }
        // Only the direction node is scaled, so the position node, which carries the mover, keeps
        // its own scale.
        if (dirGameObject.Alive()) dirGameObject.Transform.LocalScale = new(inFilm ? 1 : DataManager.getInstance().playerModleScale);
        if (!inFilm)
        {
            stateEnableCom = transGameObject.GetOrAdd<StateEnableCom>();
            stateEnableCom.setPlayer(this);
        }
        updateArea();
        // Sent last, so listeners find the nodes finished; a change of body or a morph doesn't
        // announce the player a second time.
        if (cause == enumLoadCause.Init) EventManager.getInstance().Send(SceneEvent.ADD_PLAYER, this);
    }

    [LuaHidden]
    public override void OnLoadRes(enumLoadCause cause)
    {
        base.OnLoadRes(cause);
        isMorphing = false;
        updateMoveBrickState();
        morphBodyId = checkMorphState();
        uint id = setModelResInfo(out curRoleModelName, ref avtGuiseCfg, roleVo, InActivityBody, false, morphBodyId);
        // setModelResInfo may refuse the morph body, for instance on a map that forbids it. With
        // 900 wanted and 3 returned, isMorphing stays false while morphBodyId keeps 900, so
        // FollowMorphStates sees no difference and doesn't ask again.
        isMorphing = morphBodyId != 0 && id == morphBodyId;
        oldRoleModelName = curRoleModelName;
        ClearTitle();
        setCreating();
        unloadBodyParts();
        RecycleAssetObjectProxy(BodyPool);
        bool pooled = GamePoolManager.getInstance().GetPoolAssetObjectProxy(curRoleModelName, out AvatarAssetGameObjectProxy body);
        // Must be set before loading starts, because OnCreate drops a proxy that isn't the current
        // assetGameObject.
        assetGameObject = body;
        body.addOnParam = cause;
        // A pooled body needs no load and is finished here; a film body is loaded without a
        // callback and finished right after; others come back through the callback.
        if (pooled) OnCreate(body);
        else if (isMovieElement())
        {
            body.LoadRes(curRoleModelName, GameAssetType.GameAsset_Avatar);
            OnCreate(body);
        }
        else body.LoadRes(curRoleModelName, GameAssetType.GameAsset_Avatar, OnCreate, isImportRes: isMainRole(), proxyResPath: getProxyResModelName());
        // For a pooled or film body this follows OnCreate; for one that is still loading it may
        // come before.
        if (hasLuaFunction("OnLoadRes")) tryCallLuaFunction("OnLoadRes", (int)cause);
    }

    [LuaHidden] public string getProxyResModelName() => getBodyProxyResModelName(roleVo?.type ?? 0, out _);

    public override void OnCreate(AssetGameObjectProxy proxy)
    {
        // A body that was exchanged while it loaded belongs to nobody.
        if (!ReferenceEquals(proxy, assetGameObject) || Model == null || roleVo == null) return;
        // Arena players run onBodyResLoaded in place of the base's creation step; what follows is
        // shared.
        if (isArenaPlayer()) onBodyResLoaded();
        else base.OnCreate(proxy);
        getBodyHeight();
        switch (proxy.addOnParam)
        {
            case enumLoadCause.ChangeBody: onChangeBodyFinish(proxy); break;
            case enumLoadCause.MorpMode: onChangeMorphModelFinish(proxy); break;
            case enumLoadCause.Init: OnInitBodyResLoad(proxy); break;
        }
        RefreshPart(EPlyaerParts.Body);
        // May start another load, so from here on the proxy need not be the current body.
        FollowMorphStates();
        tryCallLuaFunction("OnCreate", proxy);
    }

    /// <summary>The first body is there: the rest follows.</summary>
    public virtual void OnInitBodyResLoad(AssetGameObjectProxy proxy)
    {
        oldWeaponId = oldScendWeapoId = 0;
        isInitSculptRideHorse = true;
        refreshSculpt();
        // refreshSculpt returns at once during a morph, so the companions that a transformed
        // player keeps are attached here.
        if (isMorphing) AccompanyTransformed();
        if (!isMovieElement()) StateManager.getInstance().processStateEffect(this, getStateArray());
        if (IsHaveState(StateDict.USTATE_GATHER)) playGather(true);
        EventManager.getInstance().Send(RoleEvent.PLAYER_CREATE, this);
        tryCallLuaFunction("OnInitBodyResLoad", proxy);
    }

    [LuaHidden]
    public override void onInitGameObjectInfo()
    {
        if (Model is not { } model) return;
        model.Transform.LocalPosition = default;
        model.Tag = World.TAG_Role;
    }

    [LuaHidden]
    public override void onAddTitle()
    {
        base.onAddTitle();
        if (this is not HumanNpc) updateScoreTitle(roleVo?.shiftKingCityScore ?? 0);
        // The bits are kept apart from the title, so a title made later still shows an ownership
        // set earlier.
        Titles?.setBelongTitleActive(titleUUid, bloneBossMarket.isUse());
        refreshGuildBattleSideImg();
        refresPlatVipImg();
        setTitleStarInfo();
        tryCallLuaFunction("onAddTitle");
    }

    [LuaHidden] public override Transform? getBodyTransform() => Model?.Transform.Find(BodyRoot);
    /// <summary>
    /// The name as the table has it, without the folder or UI ending that setModelResInfo may add.
    /// </summary>
    [LuaHidden] public override string getUseModelName() => avtGuiseCfg?.modelName ?? "";
    [LuaHidden] public override bool needAttachShadow() => true;

    [LuaHidden]
    public override void OnAvatarAniCreate()
    {
        base.OnAvatarAniCreate();
        EventManager.getInstance().Send(SceneEvent.PLAYER_AVATARANI_CREATE, this);
        replacePlayerBaseAni();
        tryCallLuaFunction("OnAvatarAniCreate");
    }

    [LuaHidden]
    public void replacePlayerBaseAni()
    {
        if (!avatarAni.Alive() || roleVo is not { } role) return;
        // Ride state and callback are in place before Init, so they already hold for whatever it
        // plays.
        avatarAni.isRideState = rideState;
        avatarAni.aniSwitchCallBack = onAniSwitchState;
        avatarAni.Init(curRoleModelName, AvatarAnimation.EFirstPlayAniState.Idle, false, false);
        if (DataManager.getInstance().isInfishing())
        {
            // Idle is bound to the job's path plus _diaoyu_idle1, run to the path plus
            // _diaoyu_run. Without a job row the clips from Init stay.
            if (DataManager.getInstance().getJobConfig(role.type) is { } job)
                foreach (string clip in (ReadOnlySpan<string>)["idle", "run"])
                    avatarAni.reBindAniByIdAndAniStr($"{job.typePreStr}_{clip}", $"{job.fishingAniPath}_diaoyu_{(clip == "idle" ? "idle1" : clip)}", true);
        }
        else avatarAni.replacePlayBaseAni(InActivityBody ? StateManager.getMoveBrickMorphModelID(role.type) : role.sculpt.bodyId);
        tryCallLuaFunction("replacePlayerBaseAni");
    }

    /// <summary>The avatar leaves the scene.</summary>
    public override void Clear()
    {
        // Goes out first, while listeners can still read roleVo and the ids.
        EventManager.getInstance().Send(RoleEvent.PLAYER_CLEAR, this);
        unloadBodyParts();
        DetachCompanions();
        ForgetRole();
        belongMonsterId = 0;
        bloneBossMarket.clearAllState();
        moveBrickState = invadeBombState = invadeBombSkillState = false;
        curAvatarResType = 0;
        waitMorphBodyID = 0;
        // The scripts' table goes with the base's part.
        tryCallLuaFunction("Clear");
        base.Clear();
    }

    /// <summary>
    /// Unlike Clear, this sends no event, lets the base reset while roleVo is still set, and also
    /// drops the guise rows and the state component.
    /// </summary>
    [LuaHidden]
    public override void ResetData()
    {
        unloadBodyParts();
        DetachCompanions();
        base.ResetData();
        ForgetRole();
        avtGuiseCfg = avtWeaponGuiseCfg = scendAvtWeaponGuiseCfg = null;
        stateEnableCom = null;
        inAbsoluteSafeArea = true;
        weight = 0;
        isMorphing = false;
        horseHeight = 0;
        bloneBossMarket.clearAllState();
        tryCallLuaFunction("ResetData");
    }

    /// <summary>
    /// Has to run before ForgetRole, which zeroes the ids of these companions.
    /// </summary>
    void DetachCompanions()
    {
        detachFabao();
        detachEquipGuard();
        detacChildrenHorse();
        detachHorseDecorateEff();
    }

    // What belongs to the role, not to the object that shows it.
    void ForgetRole()
    {
        StopWaitingForPassenger();
        // Zero stands for nothing worn, so the next role's equipment isn't mistaken for what this
        // one had on.
        oldWeaponId = oldScendWeapoId = oldHorseId = oldWingId = oldMKId = oldFightSoulId = 0;
        oldFabaoId = childrenHorseId = equipGuardPropId = 0;
        morphBodyId = 0;
        curPassngerId = waitPassngerId = 0;
        mainDriver = passenger = oldPassenger = null;
        roleVoChangeCall = null;
        isInitSculptRideHorse = true;
        oldRoleModelName = "";
        passengerWaiteHorseCreate = rideState = false;
        bodyAttachBone = null;
        playerPartsActiveDict.Clear();
        // With no role, OnCreate ignores a body that arrives late.
        roleVo = null;
    }
}
