/*
 * Hangs weapons, wings and effects on the body as the role's sculpt says. attachScuplt passes each
 * id to attachElement, which skips unchanged ids, empties what the same request filled before and
 * loads the new asset into a slot. onCreateElement then finds the bone and places the part. Parts
 * need a living body, so attachScuplt runs when a body completes or when the same body is asked
 * for again.
 */
namespace Client;

// What a role carries.
public sealed partial class UI3dModelCreater
{
    /// <summary>
    /// The values index elements and filledFor, so their order has to match the slots.
    /// </summary>
    public enum EElementType { weaponLeft, weaponRight, Wing, MKEffect }

    const string WingBone = "Bip01/Bip01 Pelvis/Bip01 Spine/Bip01 Spine1/chibangZD";
    const int WingModel = 2, EffectModel = 10;

    readonly ElementObjectInfo[] elements = [new(0), new(1), new(2), new(3)];
    // Which request filled a slot, + 1: a weapon says itself in which hands it lies.
    readonly int[] filledFor = new int[4];
    SceneObject? roleExtraEffectObj;

    /// <summary>Played on a wing when it appears.</summary>
    public string wingCreateAniName = "";

    public void attachScuplt()
    {
        if (_data is not RoleVo role) return;
        var look = role.sculpt;
        bool mecha = GameTblManager.getInstance().getAvatarGuiseCfg(look.bodyId)?.CheckResType(AvatarGuiseCfg.EResType.Mecha) == true;
        attachElement(EElementType.weaponRight, look.handId);
        // Only a mecha has an id of its own for the left hand; for others a left weapon comes from
        // the right hand's request.
        attachElement(EElementType.weaponLeft, mecha ? look.weaponEffect : 0);
        attachElement(EElementType.Wing, look.dwBattleFlagEffect);
        attachElement(EElementType.MKEffect, look.MKModeId);
        // Hangs an effect that was handed over before there was a body.
        addEffectObj(roleExtraEffectObj);
    }

    /// <summary>Id 0 takes the part away.</summary>
    public void attachElement(EElementType type, uint resId)
    {
        var slot = elements[(int)type];
        if (slot.curResId == resId || !Body.Alive()) return;
        // One request can fill two slots. A right-hand request (value 1) for a two-handed weapon
        // marks both hands with 2, so the next right-hand request empties both.
        for (int i = 0; i < elements.Length; i++) if (filledFor[i] == (int)type + 1) Empty(i);
        slot.curResId = resId;
        string path = getModResourcePath(type, resId, out var guise, out var row);
        if (path.Length == 0) return;
        if (type is EElementType.weaponLeft or EElementType.weaponRight)
        {
            // A path that isn't empty proves that guise was found, and for the other types below
            // that row was.
            onCreateWeapon(path, type, guise!);
            return;
        }
        slot.bonePathStr = type == EElementType.Wing ? WingBone : null;
        // wingScale counts for both kinds that get here, the wing and the MKEffect.
        slot.localScale = wingScale * row!.meshScale;
        slot.localPosition = default;
        slot.localEulerAngles = new(0, 180, 0);
        filledFor[(int)type] = (int)type + 1;
        slot.proxy.LoadRes(path, GameAssetType.GameAsset_Avatar, onCreateElement, isImportRes: needRecord, proxyResPath: getModProxyRes(type));
    }

    void Empty(int slot)
    {
        filledFor[slot] = 0;
        elements[slot].releaseRes();
    }

    string getModResourcePath(EElementType type, uint resId, out AvatarGuiseCfg? guise, out ModeBaseVo? row)
    {
        guise = null;
        row = null;
        var tables = GameTblManager.getInstance();
        if (resId == 0) return "";
        if (type is EElementType.weaponLeft or EElementType.weaponRight)
        {
            guise = tables.getAvatarGuiseCfg(resId);
            // An isIncludeUI of 1 selects the window version: model "m" loads "weapon/m_ui",
            // otherwise "weapon/m".
            return guise == null ? "" : guise.isIncludeUI == 1 ? $"weapon/{guise.modelName}_ui" : "weapon/" + guise.modelName;
        }
        row = tables.getModeBaseVoByTypeAndId(type == EElementType.Wing ? WingModel : EffectModel, (int)resId);
        return row?.pathVoShow.assetName ?? "";
    }

    string? getModProxyRes(EElementType type) =>
        type == EElementType.Wing && _data is RoleVo role ? PlayerBase.getWingProxyResModelName(role.type, true) : null;

    /// <summary>
    /// The table's weaponPos decides the hands, not the slot that asked; a weapon for both hands is
    /// loaded twice.
    /// </summary>
    void onCreateWeapon(string path, EElementType askedBy, AvatarGuiseCfg guise)
    {
        if (guise.weaponPos is BindBonePosDict.WeaponLeft_BindBoneName or BindBonePosDict.WEAPON_LEFT_RIGHT)
            addWeapon(path, BindBonePosDict.WeaponLeft_BindBoneName, EElementType.weaponLeft, askedBy, guise);
        if (guise.weaponPos is BindBonePosDict.WeaponRight_BindBoneName or BindBonePosDict.WEAPON_LEFT_RIGHT)
            addWeapon(path, BindBonePosDict.WeaponRight_BindBoneName, EElementType.weaponRight, askedBy, guise);
    }

    void addWeapon(string path, string bone, EElementType hand, EElementType askedBy, AvatarGuiseCfg guise)
    {
        string? substitute = null;
        if (_data is RoleVo role)
        {
            substitute = PlayerBase.getWeaponProxyResModelName(role.type, out bool includeUI);
            if (includeUI) substitute += "_ui";
        }
        var slot = elements[(int)hand];
        // The hand may still hold a weapon from another request, which the loop in attachElement
        // doesn't reach. Empty also clears the mark, so the new one is written after it.
        Empty((int)hand);
        filledFor[(int)hand] = (int)askedBy + 1;
        slot.boneNodeStr = bone;
        slot.bonePathStr = "Bip01/" + bone;
        slot.localPosition = slot.localEulerAngles = default;
        // The table gives percent: 150 becomes 1.5 on each axis.
        slot.localScale = new(guise.scale / 100f);
        var proxy = slot.proxy;
        proxy.LoadRes(path, GameAssetType.GameAsset_Avatar, loadSync ? null : onCreateElement, isImportRes: needRecord, proxyResPath: substitute);
        // Called only after the slot's bone and placement are filled in, as onCreateElement reads
        // them.
        if (loadSync) onCreateElement(proxy);
    }

    void onCreateElement(AssetGameObjectProxy proxy)
    {
        // A part that was replaced on its way belongs nowhere.
        if (Gone || proxy.addOnParam is not ElementObjectInfo slot || slot.proxy != proxy) return;
        // The body went away or the part failed to appear, so the slot is given up.
        if (Body is not { } body || slot.Shown is not { } part)
        {
            slot.destroy();
            return;
        }
        // The exact path is tried first, then a search for the bone by name; if both fail, the
        // part hangs on the viewer itself.
        var bone = slot.bonePathStr is { Length: > 0 } path ? body.Transform.Find(path).OrNull() : null;
        if (bone == null && !string.IsNullOrEmpty(slot.boneNodeStr)) bone = UIMiscUtils.findChildTransform(body.Transform, slot.boneNodeStr);
        setTagLayer(_layerId, part);
        var at = part.Transform;
        // The local values are written after this, as they are relative to the new parent.
        at.SetParent(bone ?? Transform, false);
        at.LocalPosition = slot.localPosition;
        at.LocalEuler = slot.localEulerAngles;
        at.LocalScale = slot.localScale;
        if (slot.type == (int)EElementType.Wing) playWingAni(wingCreateAniName);
    }

    public void playWingAni(string clip)
    {
        if (!string.IsNullOrEmpty(clip)) UIMiscUtils.animatorPlay(elements[(int)EElementType.Wing].Shown, clip, this, true);
    }

    /// <summary>Hangs an effect on the body, now or with the next one.</summary>
    public void addEffectObj(SceneObject? obj)
    {
        if (!obj.Alive()) return;
        if (Body is not { } body)
        {
            // One effect can wait at a time; a later one takes its place.
            roleExtraEffectObj = obj;
            return;
        }
        obj.Transform.SetParent(body.Transform, true);
        obj.Transform.LocalPosition = default;
        obj.Transform.LocalScale = Vector3.One;
        obj.Active = true;
        // Nothing waits any more, so the next attachScuplt won't hang the effect again.
        roleExtraEffectObj = null;
    }
}
