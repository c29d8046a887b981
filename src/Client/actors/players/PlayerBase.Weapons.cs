/*
 * Works out which two weapons a player should hold, loads them and hangs them on the hand bones.
 * attachWeapon compares the wanted ids with the worn ones and, on a difference, empties the hands
 * before onCreateWeapon starts a load for each hand. The bone and scale travel with the load as a
 * Grip, and onWeaponCreated uses them once the instance is there. detachWeapon gives both handles
 * back and clears the ids, which makes the next attachWeapon start afresh.
 */
namespace Client;

// Up to two weapons, each in one hand or in both.
public partial class PlayerBase
{
    protected AvatarAssetGameObjectProxy? m_weaponLeftObj, m_weaponRightObj;
    /// <summary>
    /// The pair of ids that was last put on, or 0 for both when the hands were emptied.
    /// </summary>
    protected uint oldWeaponId, oldScendWeapoId;
    protected AvatarGuiseCfg? avtWeaponGuiseCfg, scendAvtWeaponGuiseCfg;

    sealed record Grip(string Bone, int Percent);

    public virtual void attachWeapon()
    {
        if (roleVo is not { } role || needHidePlayerParts((int)EPlyaerParts.Weapon))
        {
            detachWeapon();
            return;
        }
        var data = DataManager.getInstance();
        uint main = avtGuiseCfg?.CheckResType(AvatarGuiseCfg.EResType.Mecha) == true ? role.sculpt.mechaWeaponId : role.sculpt.handId;
        uint second = role.sculpt.weaponEffect;
        if (moveBrickState)
        {
            // The place of the title in one list picks the weapon at the same place in the other:
            // a title at index 2 takes weapon 2. An unknown title leaves the hands as they are.
            int carried = data.moveBrikTitleList?.IndexOf(role.tempTitle) ?? -1;
            if (carried < 0 || carried >= data.moveBrikWeaponList?.Count) return;
            main = data.moveBrikWeaponList![carried];
        }
        // Checked after the bricks, so the bomb wins when both states are set.
        if (invadeBombState || invadeBombSkillState) main = data.invadeBombWeaponId;
        // An unarmed player, with 0 for both, matches the cleared ids and stops here. Without a
        // body there is no bone yet, and the ids stay unchanged for a later try.
        if ((main, second) == (oldWeaponId, oldScendWeapoId) || Model == null) return;
        if (isMorphing)
        {
            EngineLog.Info("变身中，无法穿戴武器...");
            return;
        }
        detachWeapon();
        // A hidden player stays unarmed, and the next refresh tries again.
        if (!isVisible()) return;
        (oldWeaponId, oldScendWeapoId) = (main, second);
        var tables = GameTblManager.getInstance();
        if ((avtWeaponGuiseCfg = tables.getAvatarGuiseCfg(main)) != null) onCreateWeapon("weapon/" + avtWeaponGuiseCfg.modelName, avtWeaponGuiseCfg);
        if ((scendAvtWeaponGuiseCfg = tables.getAvatarGuiseCfg(second)) != null)
            onCreateWeapon("weapon/" + scendAvtWeaponGuiseCfg.modelName, scendAvtWeaponGuiseCfg);
        tryCallLuaFunction("attachWeapon");
    }

    [LuaHidden]
    public void onCreateWeapon(string path, AvatarGuiseCfg avtWeaponCfg)
    {
        if (!isVisible()) return;
        // A weapon for both hands is loaded twice from the same path, each time with its own
        // handle and Grip.
        bool both = avtWeaponCfg.weaponPos == BindBonePosDict.WEAPON_LEFT_RIGHT;
        if (both || avtWeaponCfg.weaponPos == BindBonePosDict.WeaponRight_BindBoneName)
            addWeapon(path, BindBonePosDict.WeaponRight_BindBoneName, ref m_weaponRightObj, avtWeaponCfg.scale);
        if (both || avtWeaponCfg.weaponPos == BindBonePosDict.WeaponLeft_BindBoneName)
            addWeapon(path, BindBonePosDict.WeaponLeft_BindBoneName, ref m_weaponLeftObj, avtWeaponCfg.scale);
        tryCallLuaFunction("onCreateWeapon", path);
    }

    [LuaHidden]
    public void addWeapon(string path, string bineStr, ref AvatarAssetGameObjectProxy? weapon, int scaleNum)
    {
        // A second weapon for the same hand takes the place of the first.
        ReturnPart(ref weapon);
        LoadPart(ref weapon, path, onWeaponCreated, getWeaponProxyResModelName(roleVo?.type ?? 0), note: new Grip(bineStr, scaleNum));
    }

    [LuaHidden]
    public void onWeaponCreated(AssetGameObjectProxy obj)
    {
        // The proxy belongs to whichever hand holds this very handle. If neither does, the weapon
        // was replaced or taken off during loading and is ignored.
        if ((Arrived(obj, m_weaponLeftObj) ?? Arrived(obj, m_weaponRightObj)) is not { } weapon || obj.addOnParam is not Grip grip) return;
        if (Model?.Transform is not { } body || (body.Find(grip.Bone) ?? UIMiscUtils.findChildTransform(body, grip.Bone)) is not { } bone)
        {
            EngineLog.Warning($"{curRoleModelName} has no {grip.Bone} for {weapon.Name}");
            // The handle and the ids are kept, so a refresh with the same weapons does not load it
            // again only to fail once more.
            weapon.Active = false;
            return;
        }
        // The table gives percent: 120 becomes a scale of 1.2.
        Hang(weapon, bone, grip.Percent / 100f);
        RefreshPart(EPlyaerParts.Weapon);
        tryCallLuaFunction("onWeaponCreated", obj);
    }

    public void detachWeapon()
    {
        ReturnPart(ref m_weaponLeftObj);
        ReturnPart(ref m_weaponRightObj);
        oldWeaponId = oldScendWeapoId = 0;
        tryCallLuaFunction("detachWeapon");
    }
}
