/*
 * Decides what of a player is seen and on which layers it lies. Wishes for single parts are kept
 * in a dictionary and applied again by RefreshPart when a part arrives, so a wish may come before
 * its part. Companions have one common wish, which is combined with a rule for each kind.
 * onVisibleStateUpdate passes a change of the whole player on to the companions and makes up for
 * equipment that was skipped while hidden.
 */
namespace Client;

// Hiding the whole player, single parts, and companions.
public partial class PlayerBase
{
    // Settings of the player that hide others.
    protected const int HideOthers = 1, HideMagicWeapons = 14;

    // A part without an entry shows.
    protected readonly Dictionary<EPlyaerParts, bool> playerPartsActiveDict = [];
    /// <summary>
    /// The last wish for the companions. It starts as false, so they stay hidden until
    /// setAvatarFollowObjVisible is first called with true.
    /// </summary>
    protected bool avatarFollowObjVisible;

    bool OthersHidden => !isMainRole() && SettingDataBase.getInstance().isShield(HideOthers);

    public virtual void setPlyaerPartsActive(EPlyaerParts parts, bool active)
    {
        // Stored before it is applied, because the part may still be loading and then reads it
        // through RefreshPart. A part without a case below, such as FightSoul, is only recorded
        // here and handed to the script.
        playerPartsActiveDict[parts] = active;
        switch (parts)
        {
            case EPlyaerParts.Body: assetGameObject?.SetActive(active); break;
            case EPlyaerParts.Horse: m_sceneHorseObjectRes?.SetActive(active); break;
            case EPlyaerParts.Weapon:
                m_weaponLeftObj?.SetActive(active);
                m_weaponRightObj?.SetActive(active);
                break;
            case EPlyaerParts.Wing: m_sceneWingObjectRes?.SetActive(active); break;
        }
        if (hasLuaFunction("setPlyaerPartsActive")) tryCallLuaFunction("setPlyaerPartsActive", (int)parts, active);
    }

    // A part that is new shows as it was wished for.
    protected void RefreshPart(EPlyaerParts part) => setPlyaerPartsActive(part, playerPartsActiveDict.GetValueOrDefault(part, true));

    public virtual void setAvatarFollowObjVisible(bool visible)
    {
        avatarFollowObjVisible = visible;
        updateAvatarFollowObjVisable();
        if (hasLuaFunction("setAvatarFollowObjVisible")) tryCallLuaFunction("setAvatarFollowObjVisible", visible);
    }

    [LuaHidden]
    public void updateAvatarFollowObjVisable()
    {
        refreshAvatarFollowObjVisable(EFollowObject.FaQi);
        refreshAvatarFollowObjVisable(EFollowObject.EquipGuardFollow);
        refreshAvatarFollowObjVisable(EFollowObject.ChildrenHorse);
    }

    [LuaHidden]
    public void refreshAvatarFollowObjVisable(EFollowObject type)
    {
        bool show = avatarFollowObjVisible && !needHideFollowObj((int)type);
        switch (type)
        {
            // Only this companion also obeys the HideMagicWeapons setting. With a visible player,
            // no hiding rule and that setting on, it disappears while the other two still show.
            case EFollowObject.FaQi: faqiFollowObjCom.OrNull()?.setFollowVisible(show && !SettingDataBase.getInstance().isShield(HideMagicWeapons)); break;
            case EFollowObject.EquipGuardFollow: equipGuardFollowObjectCom.OrNull()?.setFollowVisible(show); break;
            case EFollowObject.ChildrenHorse: childrenHorseFollowObjCom.OrNull()?.setFollowVisible(show); break;
        }
    }

    [LuaHidden]
    public override void onVisibleStateUpdate()
    {
        base.onVisibleStateUpdate();
        setAvatarFollowObjVisible(isVisible());
        // reshEquip sets the flag anew. While the body is morphing or missing the flag stays set,
        // so a later visibility update tries again.
        if (changedWhileHidden && isVisible() && !isMorphing && Model != null) reshEquip();
    }

    /// <summary>Whoever rides with the own player always shows.</summary>
    [LuaHidden]
    public override bool getGlobalShieldState()
    {
        // Covers both directions: the own player is this one's passenger, or this one is the own
        // player's. The tests against 0 keep an empty passenger id from matching a player whose
        // tempId is 0.
        if (GameMain.getInstance().OrNull()?.m_SelfPlayer is { tempId: not 0 } self)
            if (curPassngerId == self.tempId || self.curPassngerId == tempId && tempId != 0) return false;
        // Comes before the exceptions below, so in this mode movie elements and arena fighters are
        // shielded too.
        if (GameMain.enableLowConsumpt()) return true;
        return !isMovieElement() && !isArenaPlayer() && SettingDataBase.getInstance().isShield(HideOthers);
    }

    [LuaHidden] public override int getLayerId() => isMovieElement() ? EngineConfig.movieLayerId : EngineConfig.roleLayerId;

    /// <summary>A new part goes to the layers that the avatar has now.</summary>
    [LuaHidden]
    public void updateObjectLayerInfo(SceneObject? target)
    {
        if (!target.Alive()) return;
        int shown = EngineConfig.effectLayerId, hidden = EngineConfig.hideEffectLayerId;
        // The two effect layers change places between the calls, so effects follow the avatar when
        // it shows or hides.
        if (isVisible()) World.setObjectLayerId(target, getLayerId(), hidden, shown);
        else World.setObjectLayerId(target, EngineConfig.hideLayerId, shown, hidden);
    }

    public virtual void onFollowStateChange()
    {
        refreshVisibleState();
        tryCallLuaFunction("onFollowStateChange");
    }

    /// <summary>A part of a player stops nobody.</summary>
    public static void disableCollider(SceneObject? obj)
    {
        if (!obj.Alive()) return;
        foreach (var shape in obj.FindAllBelow<Shape>(true))
        {
            // A mesh shape is only reported; it becomes a trigger like the others. Shapes stay
            // enabled, so a part can still be hit without blocking anybody.
            if (shape is MeshShape) EngineLog.Error($"{shape.Owner.Name}中添加了MeshCollider组件, 需要更改为BoxCollider组件");
            shape.Trigger = true;
        }
    }

    /// <summary>
    /// Sets the layer only, in spite of the name; the tag of a part is set in Arrived.
    /// </summary>
    public static void setTagLayer(int layer, SceneObject? obj) => obj.OrNull()?.SetLayerBelow(layer);

    public static void SetBoxColliderEnable(SceneObject? obj, bool enable)
    {
        // Looks at the object's own components, not below it, unlike the search in FollowMoves.
        if (obj.OrNull()?.GetComponent<BoxShape>() is { } box) box.Enabled = enable;
    }
}
