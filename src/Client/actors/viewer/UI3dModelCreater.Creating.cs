/*
 * Turns a request into a body name, a stance and a light, then starts the load. CreateModel sorts
 * its argument into asset name, role or NPC id; CreateHorseModel and CreateModelShow work from
 * model rows. All of them store _data before loading, because the completion reads it to choose
 * animation and parts, and a synchronous load completes inside the call. Scale, rotation and
 * entrance settings are fields that outlast a request, so a later one inherits what it doesn't
 * set.
 */
namespace Client;

// What to show: NPCs, roles, model rows, assets by name.
public sealed partial class UI3dModelCreater
{
    /// <summary>An NPC id, a role record or an asset name. Light −1 is the model's own.</summary>
    public void CreateModel(object? info, int modelLightId = -1, string birthName = "", string idleName = "")
    {
        if (info == null) return;
        _data = info;
        if (!string.IsNullOrEmpty(birthName)) uiModelBrithName = birthName;
        if (!string.IsNullOrEmpty(idleName)) uiModelIdleName = idleName;
        // An entrance name left by an earlier call counts too, since an empty birthName doesn't
        // clear it.
        needPlayBirth = uiModelBrithName.Length > 0;
        switch (info)
        {
            case string name: LoadBody(name, OnAttachModCreate, null); break;
            case RoleVo role: ShowRole(role, ref modelLightId); break;
            default:
                if (NpcId(info) is { } npcId) ShowNpc(npcId, ref modelLightId);
                break;
        }
        RaiseCamera();
        // ShowNpc and ShowRole may have replaced −1 by a light of their own; if it is still −1,
        // the window lights stay as they are.
        if (modelLightId != -1) setModelLightSaveDic(modelLightId, true);
    }

    // Scripts have one kind of number.
    static uint? NpcId(object? info) => info switch
    {
        int id => (uint)id,
        uint id => id,
        long id => (uint)id,
        double id => (uint)id,
        _ => null,
    };

    /// <summary>An NPC that stands turned, in its own size.</summary>
    public void CreateModelRoation(uint npcID, Vector3 rotation, string birthName = "", bool isPlayBirth = false, int modelLightId = -1)
    {
        // Set directly, so an empty name really clears the entrance; CreateModel would keep the
        // old one.
        uiModelBrithName = birthName;
        modelRotation = rotation;
        isNeedSetRoatation = isNotNeedSetScale = true;
        CreateModel(npcID, modelLightId);
    }

    void ShowNpc(uint npcId, ref int lightId)
    {
        if (GameTblManager.getInstance().getNpcBaseCfgData(npcId) is not { modelName.Length: > 0 } row) return;
        LoadBody(DataManager.getInstance().getIsNpcUlLoadUseUI(npcId) ? row.modelName + "_ui" : row.modelName, OnBodyModelCreate, null);
        if (lightId == -1) lightId = NPC_DELAULT_LIGHTID;
    }

    void ShowRole(RoleVo role, ref int lightId)
    {
        // Type 0 is no role, and ParamOf counts on this when it subtracts 1 for its index.
        if (role.type == 0) return;
        AnnounceBackground(role.sculpt.bodyId != 0 ? role.sculpt.bodyId : role.type);
        // Settled before the load, as the display clip in SetUpAnimation depends on isMainPlayer.
        TakeOwner(role);
        AvatarGuiseCfg? guise = null;
        PlayerBase.setModelResInfo(out string name, ref guise, role, false, useInUI, 0);
        // A layout entry replaces offset, scale and rotation together; after setModelScale none of
        // the three is taken from it.
        if (!isFromReset && needParamArr && ParamOf(role, guise) is { } param)
            (offesPos, modelScale, modelRotation) = (param.offestPos, param.modelScale, param.startRotation);
        string substitute = PlayerBase.getBodyProxyResModelName(role.type, out bool includeUI);
        if (includeUI && substitute.Length > 0) substitute += "_ui";
        LoadRole(name, substitute);
        if (lightId == -1 && guise != null) lightId = guise.lightId;
    }

    JobModelParam? ParamOf(RoleVo role, AvatarGuiseCfg? guise)
    {
        // A mecha takes only its scale from here; the entry for the role's job is passed over.
        if (guise?.CheckResType(AvatarGuiseCfg.EResType.Mecha) == true)
            return new JobModelParam { modelScale = DataManager.getInstance().getMechaUImodelScale() };
        // Type 1 reads entry 0. With ten entries type 10 reads the last one, and type 11 gets
        // null, which keeps the present stance.
        return role.type <= JobModelParamArr.Length ? JobModelParamArr[role.type - 1] : null;
    }

    void TakeOwner(RoleVo role)
    {
        // Own means the very same record object, not one with equal values. The override below is
        // used up by this one role.
        isMainPlayer = isIgnoreMainPlayer || ReferenceEquals(GameMain.getInstance().OrNull()?.m_SelfPlayer.getRoleVo(), role);
        isIgnoreMainPlayer = false;
    }

    // The same body only changes its parts.
    void LoadRole(string name, string? substitute)
    {
        // LoadBody also returns false for an empty name; without any body proxy there is nothing
        // to dress or report.
        if (LoadBody(name, OnBodyModelCreate, substitute) || bodyProxy == null) return;
        attachScuplt();
        onLoadFinish?.Invoke(bodyProxy);
    }

    /// <summary>A mount, wing or other model row, in the scale of its window (0), stage (1), change of form (2) or top window (3).</summary>
    public void CreateHorseModel(ModeBaseVo? row, bool brith = false, int forceTypeScale = 0)
    {
        needPlayBirth = brith;
        _data = row;
        if (row != null)
        {
            modelScale = new(forceTypeScale switch
            {
                0 => row.meshScaleUI,
                1 => row.showMeshScale,
                2 => row.huanHuaScale,
                3 => row.topUIMeshScale,
                _ => 1,
            });
            TurnAs(row);
        }
        // Set before LoadBody, whose completion clears it. When nothing is loaded no completion
        // follows, so the flag is cleared here.
        isHorse = true;
        RaiseCamera();
        // A missing row or an empty asset name falls back to the "horse" model.
        if (!LoadBody(row is { pathVo.assetName.Length: > 0 } ? row.pathVo.assetName : "horse", OnBodyModelCreate, null)) isHorse = false;
        setModelLightSaveDic(row != null && row.modelLightId != -1 ? row.modelLightId : NPC_DELAULT_LIGHTID, true);
        if (row == null) return;
        if (row.soundID > 0 && needPlaySound) AudioManager.PlaySound(row.soundID);
        AnnounceBackground(row.horseId);
    }

    void TurnAs(ModeBaseVo row)
    {
        modelRotation = row.rotation;
        isNeedSetRoatation = true;
        NeedRotation = row.pathVo.forbitRotation != 1;
        // A body that is already shown isn't loaded again, so it has to be turned here.
        if (Body is { } body) body.Transform.LocalEuler = modelRotation;
    }

    /// <summary>A model row with an entrance and an idle clip.</summary>
    public void CreateUIAniModel(ModeBaseVo? row, string brithName, string idleName, int forceTypeScale = 0)
    {
        uiModelBrithName = brithName;
        uiModelIdleName = idleName;
        CreateHorseModel(row, true, forceTypeScale);
    }

    /// <summary>A role that stands as the row says.</summary>
    public void CreateModelShow(ModeBaseVo? row, bool brith, int forceTypeScale, RoleVo? role)
    {
        if (role == null || row == null)
        {
            CreateHorseModel(row, brith, forceTypeScale);
            return;
        }
        _data = role;
        TakeOwner(role);
        AvatarGuiseCfg? guise = null;
        PlayerBase.setModelResInfo(out string name, ref guise, role, false, useInUI, 0);
        // The scale is the row's window scale here; forceTypeScale matters only without a role or
        // row.
        modelScale = new(row.meshScaleUI);
        TurnAs(row);
        LoadRole(name, null);
        setModelLightSaveDic(row.modelLightId, true);
    }

    void RaiseCamera()
    {
        if (!isUseOtherCamera) setModelCameraDepth(CameraManager.getInstance().getUICameraDepth(ModelCamera));
    }

    void AnnounceBackground(uint modelId)
    {
        if (!needUseSpeicUIbg || !Owner.Active) return;
        var record = DataManager.getInstance().speicModelBgDic.GetValueOrDefault(modelId);
        var events = EventManager.getInstance();
        // Sent without a record as well, with null and zeros, so the values of the model before
        // don't linger.
        events.Send(UIEvent.MODELSPEIC_BGIMG, record?.modelBg);
        events.Send(UIEvent.UI_TAIZI_WATAR_ACTIVE, record?.hideType ?? 0u);
        events.Send(UIEvent.UI_SHOW_MODEL_EFFECT_ACTIVE, record?.showType ?? 0u);
    }
}
