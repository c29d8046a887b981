namespace Client;

// How a part comes: from the pool at once, or when it is loaded. One that arrives for a handle that was given back belongs to nobody.
public partial class PlayerBase
{
    const string PartPool = "PlayerPart";

    static void LoadPart(ref AvatarAssetGameObjectProxy? part, string path, AssetGameObjectProxy.OnAssetGameObjectProxyCreate created,
        string standIn = "", bool important = false, GameAssetType type = GameAssetType.GameAsset_Avatar, object? note = null) =>
        GamePoolManager.getInstance().LoadPooled(ref part, path, created, note, important, standIn, type);

    void LoadFollower(ref AssetGameObjectProxy? carrier, string path, AssetGameObjectProxy.OnAssetGameObjectProxyCreate created) =>
        GamePoolManager.getInstance().LoadPooled(ref carrier, path, GameAssetType.GameAsset_Prefab, created, isImportRes: isMainRole());

    protected static SceneObject? InstanceOf(AssetGameObjectProxy? part) => part?.getInstObj().OrNull();

    /// <summary>The instance of a part that is still wanted, on the avatar's layers.</summary>
    SceneObject? Arrived(AssetGameObjectProxy proxy, AssetGameObjectProxy? part)
    {
        if (!ReferenceEquals(proxy, part) || InstanceOf(part) is not { } made) return null;
        updateObjectLayerInfo(made);
        made.Tag = World.TAG_Role;
        return made;
    }

    static void Hang(SceneObject part, Transform below, float? scale = null, Vector3 at = default, Vector3 turn = default)
    {
        var node = part.Transform;
        node.SetParent(below, false);
        if (scale is { } size) node.LocalScale = new(size);
        node.LocalPosition = at;
        node.LocalEuler = turn;
        disableCollider(part);
    }

    static void ReturnPart(ref AvatarAssetGameObjectProxy? part) => GamePoolManager.getInstance().RecycleAssetObjectProxy(ref part, PartPool);

    void ReturnClickable(ref AvatarAssetGameObjectProxy? part)
    {
        World.getInstance().unRegisterHitObject(InstanceOf(part), this);
        ReturnPart(ref part);
    }

    static ModeBaseVo? ModelRow(int type, uint id) => GameTblManager.getInstance().getModeBaseVoByTypeAndId(type, (int)id);

    static bool IsSeaMap => World.getInstance().isInSeasMap();

    // Hidden players put nothing on; they catch up when they show.
    bool changedWhileHidden;

    /// <summary>Puts on what the appearance allows, and changes only what differs.</summary>
    public void reshEquip()
    {
        if (roleVo is not { } role) return;
        changedWhileHidden = !isVisible();
        var look = role.sculpt;
        if (InActivityBody)
        {
            detachHorse(true);
            detachFabao();
            attachWeapon();
            attachChildrenHorse();
            attachEquipGuard();
        }
        else if (look.mapUseModelId != 0 && GameTblManager.getInstance().getAvatarGuiseCfg(look.mapUseModelId) is { } mapRow
            && (IsSeaMap || mapRow.CheckResType(AvatarGuiseCfg.EResType.WarCar) || mapRow.CheckResType(AvatarGuiseCfg.EResType.Mecha)))
        {
            detachHorse(true);
            detachFabao();
            if (IsSeaMap) attachShipRunTrac();
            else if (!mapRow.CheckResType(AvatarGuiseCfg.EResType.WarCar))
            {
                detachWing();
                detachFightSoul();
                attachWeapon();
            }
        }
        else
        {
            onRefreshHorse();
            attachWeapon();
            attachWing();
            attachFightSoul();
            attachFabao(look.trumpId);
            attachChildrenHorse();
            attachEquipGuard();
            attachMKEffect();
        }
        tryCallLuaFunction("reshEquip");
    }

    /// <summary>Takes off all that hangs on the body. The companions stay.</summary>
    public void unloadBodyParts()
    {
        detachHorse(true);
        detachWeapon();
        detachWing();
        detachFightSoul();
        detachMKEff();
        detachShipRunTrac();
        tryCallLuaFunction("unloadBodyParts");
    }
}
