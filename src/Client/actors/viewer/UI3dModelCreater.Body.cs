/*
 * Takes a body from its load to its place under the viewer. LoadBody drops the old body, stores
 * the new proxy and hands it to one of two completions: OnAttachModCreate for assets asked for by
 * name, OnBodyModelCreate for the rest. The latter starts the animation that suits the data, and
 * PlaceBody runs either at once or when AvatarAnimation reports that it is ready. Both completions
 * rely on bodyProxy, the shared mark of the load that still counts.
 */
namespace Client;

// The body, from its load to its place.
public sealed partial class UI3dModelCreater
{
    const string LightArgs = "_LightArgs";

    readonly List<SceneObject> objList = [];
    Particles? birthMagic;
    Animator? animator;
    BaseAnimation? baseAni;

    /// <summary>False when there is no name or the body is shown already.</summary>
    bool LoadBody(string? name, AssetGameObjectProxy.OnAssetGameObjectProxyCreate complete, string? substitute)
    {
        if (string.IsNullOrEmpty(name) || name == bodyAssetName) return false;
        // This sets bodyAssetName to null and empties the part slots, so it has to run before the
        // new name is stored.
        cleanCatch();
        bodyAssetName = name;
        var proxy = bodyProxy = AssetGameObjectProxy.Create();
        proxy.LoadRes(name, GameAssetType.GameAsset_Avatar, loadSync ? null : complete, isImportRes: needRecord, proxyResPath: substitute);
        // In a synchronous load no callback is passed and the completion is called here, once
        // bodyProxy is set; it would return early if the two differed.
        if (loadSync) complete(proxy);
        return true;
    }

    void OnBodyModelCreate(AssetGameObjectProxy proxy)
    {
        // A body whose load was overtaken by a later LoadBody no longer matches bodyProxy and is
        // ignored.
        if (Gone || proxy != bodyProxy || Body is not { } body) return;
        setTagLayer(_layerId, body);
        birthMagic = body.Transform.Find("birthEffect").OrNull()?.GetComponent<Particles>();
        // Stopped here so that the effect shows only when playBirth replays it.
        birthMagic?.Stop();
        SetDragging(body);
        animator = body.FindBelow<Animator>();
        baseAni = body.GetComponent<BaseAnimation>();
        if (baseAni != null || _data is ModeBaseVo)
        {
            ModeBaseContr();
            PlaceBody();
        }
        else if (_data != null && (isHorse || animator != null || body.GetComponent<ClipPlayer>() != null)) SetUpAnimation(body);
        else PlaceBody();
        DarkenDynamicLight(body);
        attachScuplt();
        TellScript();
        isHorse = false;
    }

    void SetDragging(SceneObject body)
    {
        if (NeedRotation && !deleRote)
        {
            var drag = body.GetOrAdd<ModRotate>();
            drag.clickRect = clickRect;
            drag.Enabled = true;
        }
        else if (body.GetComponent<ModRotate>() is { } drag) drag.Enabled = false;
    }

    void SetUpAnimation(SceneObject body)
    {
        // An animation component kept from the body before could otherwise still call PlaceBody.
        if (avatarAni is not null) avatarAni.aniInitFinish = null;
        avatarAni = body.GetOrAdd<AvatarAnimation>();
        avatarAni.Enabled = true;
        avatarAni.setIsUIModel(true);
        // Hooked up before the role or NPC set-up below, so that a finish reported during it isn't
        // missed.
        avatarAni.aniInitFinish = PlaceBody;
        if (_data is RoleVo role)
        {
            ChangeRoleAction(role);
            if (!isMainPlayer || !needPlayDisplayAni) return;
            avatarAni.playUIDisplay();
            var all = body.FindAllBelow<Animator>();
            foreach (var part in all) if (all.Length >= 2 && part.Owner != body) part.Play("display");
        }
        else if (NpcId(_data) is { } npcId && GameTblManager.getInstance().getNpcBaseCfgData(npcId) is { } row)
        {
            // A ui_display entry wins over the entrance, and the entrance over idle.
            bool display = GameTblManager.getInstance().getNpcAnimCfg(row.modelName) is { ui_display.Length: > 0 };
            avatarAni.Init(row.modelName, display ? AvatarAnimation.EFirstPlayAniState.Display
                : needPlayBirth ? AvatarAnimation.EFirstPlayAniState.Brith : AvatarAnimation.EFirstPlayAniState.Idle, true, false);
            if (display) avatarAni.setDisplayAniName("ui_display");
        }
    }

    void PlaceBody()
    {
        if (Gone || Body is not { } body) return;
        var at = body.Transform;
        at.SetParent(Transform, false);
        at.LocalPosition = offesPos;
        if (!isNotNeedSetScale) at.LocalScale = modelScale;
        if (isNeedSetRoatation) at.LocalEuler = modelRotation;
        // Told last, so the listener finds the body with its parent, position, scale and rotation
        // set.
        onLoadFinish?.Invoke(bodyProxy!);
    }

    static void DarkenDynamicLight(SceneObject body)
    {
        foreach (var renderer in body.FindAllBelow<SkinnedRenderer>())
            if (renderer.SharedMaterial?.Has(LightArgs) == true && renderer.Material is { } material)
                material.SetVector(LightArgs, material.GetVector(LightArgs) with { Z = 0 });
    }

    /// <summary>
    /// Puts the body at the origin without modelScale or modelRotation, and reports to the script
    /// table but not to onLoadFinish.
    /// </summary>
    void OnAttachModCreate(AssetGameObjectProxy proxy)
    {
        if (Gone || proxy != bodyProxy || Body is not { } body) return;
        objList.Clear();
        setTagLayer(_layerId, body);
        body.Transform.SetParent(Transform, false);
        objList.Add(body);
        body.Transform.LocalPosition = default;
        UIMiscUtils.animatorPlay(body, "Idle", this, false);
        TellScript();
        if (NeedRotation) body.GetOrAdd<ModRotate>();
    }

    void TellScript()
    {
        if (luaObj is not { } table || string.IsNullOrEmpty(loadFinishLuaFun)) return;
        // A script error is logged and goes no further, so the steps after this call in both
        // completions still run.
        try
        {
            GameLuaClient.callMememberFunc(table, loadFinishLuaFun, (object)this);
        }
        catch (LuaException e)
        {
            EngineLog.Exception(e, "a window's model is complete");
        }
    }
}
