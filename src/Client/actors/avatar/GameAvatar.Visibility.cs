namespace Client;

// Hiding moves a model to other layers; it isn't destroyed. A model that was never seen isn't loaded.
public partial class GameAvatar
{
    const string ShadowPool = "AvatarShadow";
    const string ShadowPath = "Prefab/QuadShadow";

    protected BitStateUtil shieldState;
    protected EVisibleState bodyVisible;
    protected AssetGameObjectProxy? shadowProxy;

    public void setVisible(bool visible) => setVisible(visible, EShieldType.SingleShield);

    public void setVisible(bool visible, EShieldType shieldType)
    {
        shieldState.setState(!visible, (int)shieldType);
        refreshVisibleState();
    }

    [LuaHidden] public int getShieldState() => shieldState.getStateValue();
    public virtual bool isVisible() => !shieldState.isUse();
    public virtual bool isHidde() => shieldState.isUse();

    /// <summary>Hidden by the player's settings or by a rule, be it alone or with the list that it stands in.</summary>
    [LuaHidden] public bool IsPutAway => isHidde() || Model.OrNull() is { ActiveInScene: false };

    /// <summary>The rule that hides all avatars of this kind.</summary>
    [LuaHidden] public virtual bool getGlobalShieldState() => false;
    /// <summary>The layer of the visible model.</summary>
    [LuaHidden] public virtual int getLayerId() => 0;
    [LuaHidden] public virtual void onVisibleStateUpdate() { }
    [LuaHidden] public void visibleStateUpdate() => onVisibleStateUpdate();

    /// <summary>Applies the present reasons, and does what waited until the avatar can be seen.</summary>
    [LuaHidden]
    public void refreshVisibleState()
    {
        shieldState.setState(getGlobalShieldState(), (int)EShieldType.GlobalShield);
        bool hidden = shieldState.isUse();
        var target = hidden ? EVisibleState.UN_VISIBLE : EVisibleState.VISIBLE;
        if (bodyVisible != target && updateVisibleState(target))
        {
            bodyVisible = target;
            onVisibleStateUpdate();
        }
        shadowProxy?.SetActive(!hidden && CastsShadow);
        World.getInstance().OnVisibleChange(this);
        if (hidden && !isMainRole()) return;
        if (waitingLoadResMark) LoadRes();
        tryAddWaitAddStateMagic();
    }

    /// <summary>False while there is no model to show or hide.</summary>
    [LuaHidden]
    public bool updateVisibleState(EVisibleState visibleState)
    {
        if (!dirGameObject.Alive() || createState != enumLoadState.LoadState_Loaded) return false;
        bool visible = visibleState == EVisibleState.VISIBLE;
        int layer = visible ? getLayerId() : EngineConfig.hideLayerId;
        int shown = EngineConfig.effectLayerId, hidden = EngineConfig.hideEffectLayerId;
        var node = dirGameObject.Transform;
        for (int i = 0; i < node.ChildCount; i++)
        {
            var child = node.Child(i).Owner;
            if (child.Tag != World.TAG_Player && child.Tag != World.TAG_Role && child.Tag != World.TAG_Npc) continue;
            World.setObjectLayerId(child, layer, visible ? hidden : shown, visible ? shown : hidden);
        }
        // A knock-back carries the model on a node of its own.
        if (recoilGameObject != null) World.setObjectLayerId(Model, layer, visible ? hidden : shown, visible ? shown : hidden);
        return true;
    }

    public void SetShadowVisible(bool visible) =>
        CommonUtils.setObjectLayerId(Model, visible ? getLayerId() : EngineConfig.hideLayerId, true, EngineConfig.effectLayerId);

    /// <summary>A body that sinks into the ground has none.</summary>
    [LuaHidden] public void HideShadow() => shadowProxy?.SetActive(false);

    /// <summary>What a summoned fight soul hides of its owner.</summary>
    public bool needHideTitleElement(int element) =>
        getFightSoulId() != 0 && FightSoulDataManager.getInstance().needHideTitleElement(element);

    public bool needHidePlayerParts(int parts) =>
        getFightSoulId() != 0 && FightSoulDataManager.getInstance().needHidePlayerParts(parts);

    public bool needHideFollowObj(int petType) =>
        getFightSoulId() != 0 && FightSoulDataManager.getInstance().needHideFollowObj(petType);

    /// <summary>A round shadow on the ground.</summary>
    [LuaHidden] public virtual bool needAttachShadow() => false;
    /// <summary>Its feet are on the ground.</summary>
    protected virtual bool CastsShadow => true;

    [LuaHidden]
    public void attachShadow()
    {
        if (shadowProxy == null && dirGameObject.Alive())
            GamePoolManager.getInstance().LoadPooled(ref shadowProxy, ShadowPath, GameAssetType.GameAsset_Prefab, onShadowCreated);
    }

    [LuaHidden]
    public void onShadowCreated(AssetGameObjectProxy proxy)
    {
        if (!ReferenceEquals(proxy, shadowProxy) || !dirGameObject.Alive() || proxy.getTransform() is not { } shadow) return;
        shadow.SetParent(dirGameObject.Transform, false);
        float width = GetBoxColliderWith();
        shadow.LocalScale = new(width, width, 1);
        proxy.SetActive(isVisible() && CastsShadow);
    }

    [LuaHidden]
    public void unAttachShadow() => GamePoolManager.getInstance().RecycleAssetObjectProxy(ref shadowProxy, ShadowPool);
}
