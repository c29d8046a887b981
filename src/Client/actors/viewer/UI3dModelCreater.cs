namespace Client;

/// <summary>
/// Shows one model in a window or on a small stage: a player with weapons and wings, an NPC, a mount or wing, or any
/// model by name. Effects can start from it and end at it.
/// </summary>
[LuaVisible]
public sealed partial class UI3dModelCreater : Component, IMagicProxy
{
    /// <summary>The window camera that draws the models.</summary>
    const int ModelCamera = 1;

    AssetGameObjectProxy? bodyProxy;
    string? bodyAssetName;
    /// <summary>What is shown: an NPC id, an asset name, a role record or a model row.</summary>
    object? _data;
    int _layerId = EngineConfig.ui3dLayerId;

    Vector3 modelRotation;
    Vector3 offesPos;
    Vector3 modelScale = Vector3.One;
    Vector3 wingScale = Vector3.One;
    bool needPlayDisplayAni = true;
    bool needParamArr = true;
    bool useInUI = true;
    bool isHorse;
    bool isStartRotate;
    float rotateSpeed = 10;

    /// <summary>Loads everything inside the call.</summary>
    public bool loadSync;
    /// <summary>The player may turn the body by dragging.</summary>
    public bool NeedRotation = true;
    public bool deleRote;
    public RectNode? clickRect;
    /// <summary>How roles stand here, one entry for each job.</summary>
    public JobModelParam?[] JobModelParamArr = new JobModelParam?[10];
    /// <summary>The scale was set by hand; what the layout says for the job doesn't count.</summary>
    public bool isFromReset;
    public bool isMainPlayer;
    /// <summary>The next role counts as the own player's.</summary>
    public bool isIgnoreMainPlayer;
    /// <summary>A model whose package is missing asks for the download.</summary>
    public bool needRecord = true;
    public bool needUseSpeicUIbg;
    public bool needPlaySound;
    public bool isUseOtherCamera;
    public bool NeedOffLight = true;
    public object? modInfo;
    [LuaHidden] public AvatarAnimation? avatarAni;
    [LuaHidden] public AssetGameObjectProxy.OnAssetGameObjectProxyCreate? onLoadFinish;
    public LuaTableRef? luaObj;
    public string? loadFinishLuaFun;

    public bool isNeedSetRoatation { get; set; }
    public bool isNotNeedSetScale { get; set; }

    SceneObject? Body => bodyProxy?.getInstObj().OrNull();

    public SceneObject? getObj() => Body;

    public void setModelScale(float x, float y, float z)
    {
        modelScale = new(x, y, z);
        isFromReset = true;
    }

    /// <summary>The scale of the present body alone.</summary>
    public void reSetModelScale(float x, float y, float z)
    {
        if (!isNotNeedSetScale && Body is { } body) body.Transform.LocalScale = new(x, y, z);
    }

    public void setModelRotation(float x, float y, float z) => modelRotation = new(x, y, z);
    public void setOffesPos(float x, float y, float z) => offesPos = new(x, y, z);
    public void SetWingScale(float x, float y, float z) => wingScale = new(x, y, z);
    public void setNeedPlayDisplayAni(bool need) => needPlayDisplayAni = need;
    public void setNeedParamArr(bool need) => needParamArr = need;
    public void setModeUseInUI(bool use) => useInUI = use;
    public void setIsUseOtherCamera(bool use) => isUseOtherCamera = use;
    public void forbitChildRote(bool forbid) => deleRote = forbid;
    [LuaHidden] public void setLoadFinishFun(AssetGameObjectProxy.OnAssetGameObjectProxyCreate? fun) => onLoadFinish = fun;

    /// <summary>Calls a function of a script table whenever a body is complete.</summary>
    public void setLuaLoadFinishFun(LuaTableRef? table, string? function)
    {
        if (!ReferenceEquals(luaObj, table)) luaObj?.Release();
        (luaObj, loadFinishLuaFun) = (table, function);
    }

    /// <summary>The layer, and so the camera, of the next model.</summary>
    public void setTagLayerId(int layer) => _layerId = layer;
    public void setTagLayerByName(string layerName) => _layerId = EngineConfig.getLayerId(layerName);

    public void setTagLayer(int layer, SceneObject? obj)
    {
        if (obj.Alive()) obj.SetLayerBelow(layer);
    }

    public void startRotate(bool on, float speed) => (isStartRotate, rotateSpeed) = (on, speed);

    public void setModelCameraDepth(float depth)
    {
        if (CameraManager.getInstance().getUICamera(ModelCamera) is { } camera) camera.Depth = depth;
    }

    public void setModelCanmeraEnable(bool enable)
    {
        if (CameraManager.getInstance().getUICamera(ModelCamera) is { } camera) camera.Enabled = enable;
    }

    public override void OnFrame()
    {
        if (Body is not { } body) return;
        if (needPlayBirth) EndEntrance();
        if (isStartRotate) body.Transform.Rotate(Vector3.UnitY, rotateSpeed * GameTime.Delta);
    }

    public override void OnEnabled()
    {
        if (aniName != null && Body is { } body) UIMiscUtils.animatorPlay(body, aniName, this, false);
    }

    /// <summary>Releases the body and all that hangs on it.</summary>
    public void cleanCatch()
    {
        bodyProxy?.destroy();
        bodyProxy = null;
        bodyAssetName = null;
        foreach (var element in elements) element.destroy();
        Array.Clear(filledFor);
    }

    public void removeChildren()
    {
        cleanCatch();
        foreach (var child in Transform.Children) Objects.Destroy(child.Owner);
    }

    public override void OnDestroyed()
    {
        if (avatarAni is not null) avatarAni.aniInitFinish = null;
        cleanCatch();
        birthMagic = null;
        onLoadFinish = null;
        luaObj?.Release();
        luaObj = null;
        loadFinishLuaFun = null;
        uiModelBrithName = "";
        ReleaseLight();
    }
}
