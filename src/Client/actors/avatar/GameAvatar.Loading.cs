namespace Client;

// From the record to the model in the scene, and back to the pool.
public partial class GameAvatar
{
    public enum enumLoadState { LoadState_UnLoad, LoadState_Loading, LoadState_Loaded }

    /// <summary>Why a model is loaded: the first time, for a transformation, or for another body.</summary>
    public enum enumLoadCause { Init, MorpMode, ChangeBody }

    protected const string ModelPool = "GameAvatar";

    /// <summary>The body model.</summary>
    public AvatarAssetGameObjectProxy? assetGameObject;
    /// <summary>Position node.</summary>
    [LuaHidden] public SceneObject? transGameObject;
    /// <summary>Direction node, below the position node.</summary>
    [LuaHidden] public SceneObject? dirGameObject;

    protected enumLoadState createState;
    protected enumLoadCause loadCause;
    // The place was taken from the record already; later it comes from moves.
    protected bool createMark;
    // The model waits until the avatar can be seen.
    protected bool waitingLoadResMark;

    protected SceneObject? Model => assetGameObject?.getInstObj().OrNull();

    public bool IsCreated() => createState == enumLoadState.LoadState_Loaded;
    public bool IsCreating() => createState == enumLoadState.LoadState_Loading;
    public void setCreating() => createState = enumLoadState.LoadState_Loading;
    [LuaHidden] public void setCreated(bool created) => createState = created ? enumLoadState.LoadState_Loaded : enumLoadState.LoadState_UnLoad;
    public bool isModCreated() => Model.Alive();
    public virtual bool isLoaded() => assetGameObject?.isLoaded() == true;
    [LuaHidden] public virtual Transform? getBodyTransform() => Model?.Transform;
    /// <summary>Also of a model that comes while all are hidden, as during a duel.</summary>
    [LuaHidden] public virtual Renderer? getAvatarRenderer() => Model is { } model ? CommonUtils.getOneRenderer(model) ?? CommonUtils.getOneRenderer(model, true) : null;

    /// <summary>Builds the nodes and the mover that don't exist yet, and announces a new entity.</summary>
    [LuaHidden] public virtual void chectAvatarGameNode(enumLoadCause cause) { }

    /// <summary>Starts to load the model; its callback ends in <see cref="OnCreate"/>.</summary>
    [LuaHidden] public virtual void OnLoadRes(enumLoadCause cause) { }
    [LuaHidden] public virtual void onInitGameObjectInfo() { }
    [LuaHidden] public virtual void OnAvatarAniCreate() { }
    [LuaHidden] public virtual bool useAvatarAnim() => true;

    /// <summary>Lets clicks on the model find this avatar.</summary>
    [LuaHidden] public virtual void registerHit() => World.getInstance().registerHitObject(Model, this);

    public void Load() => Load(enumLoadCause.Init);

    public void Load(enumLoadCause cause)
    {
        loadCause = cause;
        if (cause != enumLoadCause.Init) bodyHeight = 0;
        chectAvatarGameNode(cause);
        if (!createMark && getElementBaseVo() is { isMovieElement: false } record && !ArenaPkManager.IsInArenaScene)
        {
            updateAvatarPos();
            turnServerRotation(record.rotation, true);
        }
        createMark = true;
        waitingLoadResMark = true;
        refreshVisibleState();
        if (needAttachShadow()) attachShadow();
    }

    [LuaHidden]
    public void LoadRes()
    {
        waitingLoadResMark = false;
        OnLoadRes(loadCause);
    }

    /// <summary>The end of every model load. A model that arrives after the avatar was cleared changes nothing.</summary>
    public virtual void OnCreate(AssetGameObjectProxy proxy)
    {
        if (!ReferenceEquals(proxy, assetGameObject)) return;
        if (dirGameObject.Alive() && Model is { } model)
        {
            model.Transform.SetParent(dirGameObject.Transform, false);
            model.Transform.LocalPosition = default;
        }
        onBodyResLoaded();
        onAddTitle();
        refreshBlood();
        registerHit();
        checkCacheUseSkill();
        createState = enumLoadState.LoadState_Loaded;
        refreshVisibleState();
        EventManager.getInstance().Send(ElementEvent.CREATED_COMPLETE, this);
    }

    [LuaHidden]
    public void onBodyResLoaded()
    {
        onInitGameObjectInfo();
        bodyVisible = EVisibleState.UNKNOW;
        bindBoneDict = null;
        if (shadowProxy?.isLoaded() == true) onShadowCreated(shadowProxy);
        if (useAvatarAnim()) checkAvatarAnim();
    }

    [LuaHidden]
    public void checkAvatarAnim()
    {
        if (avatarAni is not null) avatarAni.aniSwitchCallBack = null;
        if (Model is not { } model) return;
        avatarAni = model.GetComponent<AvatarAnimation>();
        if (avatarAni is null) avatarAni = model.AddComponent<AvatarAnimation>();
        else avatarAni.ResetData();
        avatarAni.setGameAvatar(this);
        avatarAni.isMainPlayer = isMainRole();
        avatarAni.GetComponent<PlaySoundOnRoleRun>()?.isMainPlayer = isMainRole();
        avatarAni.needUpdate = true;
        OnAvatarAniCreate();
        if (isShiftState) UseShiftClips();
        if (!string.IsNullOrEmpty(tempAniName))
        {
            avatarAni.PlayAnimation(tempAniName, false, LoopAnimationState.Loop_None);
            tempAniName = null;
        }
        if (isMovieElement()) avatarAni.needUpdate = false;
    }

    /// <summary>Gives the model back to its pool as it was. Its next owner may come at once.</summary>
    [LuaHidden]
    public void RecycleAssetObjectProxy(string typeName)
    {
        if (avatarAni.Alive())
        {
            avatarAni.aniSwitchCallBack = null;
            avatarAni.resetOverrideController();
            avatarAni.setAniSpeed(1);
            avatarAni.Enabled = false;
        }
        avatarAni = null;
        Model?.GetComponent<StiffEffectCom>()?.End();
        EndFadeOut();
        ResetRimColor();
        oldRimData = null;
        GamePoolManager.getInstance().RecycleAssetObjectProxy(ref assetGameObject, typeName);
    }

    [LuaHidden]
    public virtual void claerTransGameObject()
    {
        Objects.Destroy(transGameObject);
        transGameObject = null;
    }

    /// <summary>Releases everything that the avatar has in the scene, when its entity leaves.</summary>
    public virtual void Clear()
    {
        createMark = waitingLoadResMark = jumpDispear = isShiftState = showsFight = false;
        aliasName = null;
        shieldState.clearAllState();
        clearStateMagic();
        ClearTitle();
        createState = enumLoadState.LoadState_UnLoad;
        if (assetGameObject != null)
        {
            if (Model is { } model)
            {
                World.getInstance().unRegisterHitObject(model, this);
                Tweens.Kill(model.Transform);
            }
            RecycleAssetObjectProxy(ModelPool);
        }
        recoilGameObject?.destroy();
        recoilGameObject = null;
        claerTransGameObject();
        dirGameObject = null;
        bodyHeight = 0;
        skillUseCacheInfo = null;
        reConnectDelMark = false;
        bodyVisible = EVisibleState.UNKNOW;
        EventManager.getInstance().Send(ElementEvent.ELEMENT_DEL, this);
        unAttachShadow();
        expandData?.Release();
        expandData = null;
    }

    [LuaHidden]
    public override void ResetData()
    {
        tempId = 0;
        aliasName = null;
        m_MoveController = null;
        assetGameObject = null;
        titleUUid = NoTitle;
        setIsDeath(false);
        createState = enumLoadState.LoadState_UnLoad;
        if (avatarAni is not null) avatarAni.aniSwitchCallBack = null;
        avatarAni = null;
        dirGameObject = null;
        moveSpeed = DEFAULT_MOVESPEED;
        jumpSpeed = DefaultJumpSpeed;
        claerTransGameObject();
        tempAniName = "";
        choosTime = 0;
        fightsSelfUntil = 0;
        m_enemyState = EEnemyState.UnKnow;
        stateMagicDict.Clear();
        waitAddStateMagicDict.Clear();
        bindBoneDict = null;
        bodyHeight = 0;
        reConnectDelMark = false;
        skillUseCacheInfo = null;
        createMark = waitingLoadResMark = false;
        bodyVisible = EVisibleState.UNKNOW;
        shieldState.clearAllState();
        setViewers(false);
    }
}
