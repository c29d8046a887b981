/*
 * Puts companions on the player and takes them off. Each goes much the same way: the attach method
 * compares the wanted id with the one held, detaches the old companion, stores the id and loads a
 * carrier prefab; the created callback finds the component on the carrier and has it load the
 * actual model. Carrier proxy, component and id belong together and are given up together by the
 * detach method. onFaBaoAttack keeps one more state, lastAvatar, while a chain is under way.
 */
namespace Client;

// Magic weapon, guard and small mount accompany the player.
public partial class PlayerBase
{
    const int MagicWeaponModel = 5, ChainEffect = 5, MagicWeaponSkill = 4;

    public static string FAQI_PATH = "Prefab/AvatarFollowObj_faqi";
    public static string EQUIP_GUARD_PATH = "Prefab/AvatarFollowObj_shouhu";
    public static string CHILDER_HORSE_PATH = "Prefab/AvatarFollowObj_childrenHorse";

    // The scripts' rows by item id.
    static readonly Dictionary<uint, LuaTableRef> equipGuardDict = [];

    protected AssetGameObjectProxy? fabaoFollowObjectRes, equipGuardFollowObjectRes, childrenHorseFollowObjectRes;
    protected AvatarFollowObj? faqiFollowObjCom, equipGuardFollowObjectCom;
    protected AvatarFollow? childrenHorseFollowObjCom;
    // What is shown; null after it was taken off.
    protected uint? oldFabaoId = 0, childrenHorseId = 0;
    protected uint equipGuardPropId;
    // Where the next hop of a chain begins.
    IMagicProxy? lastAvatar;

    public void attachFabao(uint id)
    {
        // The id starts at 0, so a call with 0 does nothing then; after a detach it is null and no
        // id is stopped by this comparison.
        if (id == oldFabaoId || !transGameObject.Alive()) return;
        if (isMorphing)
        {
            EngineLog.Info("变身中，无法穿戴法宝");
            return;
        }
        PutOnFabao(id);
    }

    void PutOnFabao(uint id)
    {
        detachFabao();
        // When the player is hidden or the map forbids followers, the id isn't stored, so a later
        // call with the same id tries again. An id without a row is stored and isn't tried again.
        if (!isVisible() || MapHasMark(EMapOptMark.HideAvatarFollow)) return;
        oldFabaoId = id;
        if (ModelRow(MagicWeaponModel, id) == null) return;
        LoadFollower(ref fabaoFollowObjectRes, FAQI_PATH, onFaBaoFollowResCreated);
        refreshAvatarFollowObjVisable(EFollowObject.FaQi);
        if (hasLuaFunction("attachFabao")) tryCallLuaFunction("attachFabao", id);
    }

    [LuaHidden]
    public void onFaBaoFollowResCreated(AssetGameObjectProxy proxy)
    {
        if (!ReferenceEquals(proxy, fabaoFollowObjectRes) || Carrier(proxy) is not { } follower) return;
        faqiFollowObjCom = follower;
        if (oldFabaoId is not { } id || ModelRow(MagicWeaponModel, id) is not { } row) return;
        if (DataManager.getInstance().childFabaoModelDic.TryGetValue(id, out var layout))
        {
            // setFollowInfoByModeBaseVo copies the mode, and the model's parent is later picked by
            // it, so this has to be set before both calls.
            row.followMode = EFollowMode.Lock_Follow;
            follower.setFollowInfoByModeBaseVo(row);
            // With trumpStar 3 there are 3 copies when isSuit is 1 and 4 otherwise; a missing role
            // counts as 0 stars.
            follower.loadChildrenFollowRes(layout, row.meshScale, (roleVo?.sculpt.trumpStar ?? 0) + (layout.isSuit == 1 ? 0 : 1));
        }
        else
        {
            follower.setFollowInfoByModeBaseVo(row);
            follower.loadFollowRes(row.pathVoScence.assetName, row.meshScale);
        }
        refreshAvatarFollowObjVisable(EFollowObject.FaQi);
        tryCallLuaFunction("onFaBaoFollowResCreated", proxy);
    }

    AvatarFollowObj? Carrier(AssetGameObjectProxy proxy)
    {
        if (proxy.getInstObj().OrNull() is not { } carrier || !transGameObject.Alive()) return null;
        carrier.Transform.SetParent(transGameObject.Transform, false);
        if (carrier.GetComponent<AvatarFollowObj>() is not { } follower) return null;
        follower.setOwner(this);
        // Instead of taking the owner's direction the model then faces the main camera.
        follower.setFollowMasterDir(false);
        return follower;
    }

    static void ReturnFollower(ref AssetGameObjectProxy? carrier, string pool)
    {
        // Taken out of the player's hierarchy first, so that what goes to the pool doesn't depend
        // on the player's object any longer.
        carrier?.getTransform()?.SetParent(null, true);
        GamePoolManager.getInstance().RecycleAssetObjectProxy(ref carrier, pool);
    }

    public virtual void detachFabao()
    {
        // The model has to leave the carrier before the carrier goes to its pool, or the next user
        // could get it with the old model.
        faqiFollowObjCom.OrNull()?.removeFollowRes();
        faqiFollowObjCom = null;
        ReturnFollower(ref fabaoFollowObjectRes, "FabaoFollow");
        oldFabaoId = null;
        tryCallLuaFunction("detachFabao");
    }

    /// <summary>Where the magic weapon's effects start from.</summary>
    public IMagicProxy getFaqiObj() => getFaBaoTransform() == null ? this : faqiFollowObjCom!;
    /// <summary>
    /// Non-null only when component and model both exist, which is what lets getFaqiObj rely on the
    /// component.
    /// </summary>
    public Transform? getFaBaoTransform() => faqiFollowObjCom.OrNull()?.getAttendantTransform().OrNull();

    [LuaHidden] public override IMagicProxy getAttackProxy(SkillCfgVo skillCfgVo) => skillCfgVo.factionType == MagicWeaponSkill ? getFaqiObj() : this;

    /// <summary>A chain goes on from whom it hit last.</summary>
    public void onFaBaoAttack(SkillCfgVo skillCfgVo, IMagicProxy? hurter)
    {
        if (skillCfgVo.effectData is { effectType: ChainEffect } chain)
        {
            // Hitting A, B and C in turn, the effect runs from the weapon to A, from A to B and
            // from B to C.
            bool first = lastAvatar == null;
            lastAvatar ??= getFaqiObj();
            if (MagicManager.getInstance().PlayEffect(chain, lastAvatar, hurter, isMainPlayerMagic: isMainRole()) is { } hop)
            {
                // Only the first hop is watched: its end clears lastAvatar, and the next attack
                // starts from the weapon again.
                if (first) hop.magicEndCallBack += onMagicEnd;
                lastAvatar = hurter;
                return;
            }
        }
        else MagicManager.getInstance().PlayEffect(skillCfgVo.effectData, getFaqiObj(), hurter);
        // Reached after an effect of another kind, or when a hop gave no magic: the chain is over.
        lastAvatar = null;
    }

    [LuaHidden]
    public void onMagicEnd(Magic value)
    {
        value.magicEndCallBack -= onMagicEnd;
        lastAvatar = null;
    }

    public void attachEquipGuard()
    {
        if (roleVo is not { } role || role.sculpt.guardPropId == equipGuardPropId || !transGameObject.Alive()) return;
        detachEquipGuard();
        // Stored before 0 and the map are checked, so a call with the same id stops above until a
        // detach clears it. With 0 the old guard is only taken off.
        equipGuardPropId = role.sculpt.guardPropId;
        if (equipGuardPropId == 0 || MapHasMark(EMapOptMark.HideAvatarFollow)) return;
        LoadFollower(ref equipGuardFollowObjectRes, EQUIP_GUARD_PATH, onEquipGrardFollowResCreated);
        tryCallLuaFunction("attachEquipGuard");
    }

    [LuaHidden]
    public void onEquipGrardFollowResCreated(AssetGameObjectProxy proxy)
    {
        if (!ReferenceEquals(proxy, equipGuardFollowObjectRes) || Carrier(proxy) is not { } follower) return;
        equipGuardFollowObjectCom = follower;
        // Only a row that was found is remembered, so the scripts are asked again for an id they
        // had no answer to.
        if (!equipGuardDict.TryGetValue(equipGuardPropId, out var row)
            && new ScriptManager("equipGuardManager").Get<LuaTableRef>("GetEquipGuardByPropID", equipGuardPropId) is { } answer)
            equipGuardDict[equipGuardPropId] = row = answer;
        if (row?["assetName"] is string model)
            follower.loadFollowRes(model, row["scale"] is { } scale && float.TryParse(scale.ToString(), out float size) ? size : 1);
        refreshAvatarFollowObjVisable(EFollowObject.EquipGuardFollow);
        tryCallLuaFunction("onEquipGrardFollowResCreated", proxy);
    }

    public virtual void detachEquipGuard()
    {
        equipGuardFollowObjectCom.OrNull()?.removeFollowRes();
        equipGuardFollowObjectCom = null;
        ReturnFollower(ref equipGuardFollowObjectRes, "EquipGuardFollow");
        equipGuardPropId = 0;
        tryCallLuaFunction("detachEquipGuard");
    }

    public void attachChildrenHorse()
    {
        if (roleVo is not { } role || role.sculpt.childrenHorseId == childrenHorseId || !transGameObject.Alive()) return;
        detacChildrenHorse();
        uint id = role.sculpt.childrenHorseId;
        // Has to follow the detach, which sets the field to null.
        childrenHorseId = id;
        string map = GameMain.getInstance().OrNull()?.currMapVo?.mapId.ToString() ?? "";
        if (id == 0 || DataManager.getInstance().isChildrenHorseNeedHideMap(map) || ChildMountRow(id) == null) return;
        LoadFollower(ref childrenHorseFollowObjectRes, CHILDER_HORSE_PATH, onChildFabaoCreated);
        tryCallLuaFunction("attachChildrenHorse");
    }

    /// <summary>The scripts know the small mounts.</summary>
    [LuaHidden]
    public static ModeBaseVo? ChildMountRow(uint id) => new ScriptManager("childrenPetManager").Get<ModeBaseVo>("getChildrenPetVoByidToQuelma", id);

    [LuaHidden]
    public void onChildFabaoCreated(AssetGameObjectProxy proxy)
    {
        if (!ReferenceEquals(proxy, childrenHorseFollowObjectRes)) return;
        if (childrenHorseId is not { } id || ChildMountRow(id) is not { } row || proxy.getInstObj().OrNull() is not { } carrier)
        {
            ReturnFollower(ref childrenHorseFollowObjectRes, "ChildrenHorseFollow");
            return;
        }
        // Unlike Carrier, this doesn't put the object below the player: AvatarFollow moves its
        // point in world positions, so the mount can trail without being dragged along.
        carrier.Transform.Position = default;
        if (carrier.GetComponent<AvatarFollow>() is { } follower)
        {
            childrenHorseFollowObjCom = follower;
            // The owner comes before the load, which asks it whether this is the own player's.
            follower.setOwner(this);
            follower.loadFollowRes(row.pathVoScence.assetName, row.meshScale);
        }
        disableCollider(carrier);
        if (dirGameObject.Alive()) carrier.Transform.Forward = dirGameObject.Transform.Forward;
        refreshAvatarFollowObjVisable(EFollowObject.ChildrenHorse);
        tryCallLuaFunction("onChildFabaoCreated", proxy);
    }

    public virtual void detacChildrenHorse()
    {
        childrenHorseFollowObjCom.OrNull()?.removeFollowRes();
        childrenHorseFollowObjCom = null;
        ReturnFollower(ref childrenHorseFollowObjectRes, "ChildrenHorseFollow");
        childrenHorseId = null;
        tryCallLuaFunction("detacChildrenHorse");
    }

    /// <summary>Where the small mount's effects start from.</summary>
    public IMagicProxy getChildrenHorseObj() => getChildrenHorseTransform() == null ? this : childrenHorseFollowObjCom!;
    public Transform? getChildrenHorseTransform() => childrenHorseFollowObjCom.OrNull()?.getAttendantTransform().OrNull();
}
