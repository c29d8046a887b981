/*
 * Shows one role at a time and replaces the one before. setSelectRoleVo stops what still runs for
 * the old role, derives roleIndex from the type and has roleModel create the model; onCreateModel
 * then adds shadow, effect, entrance, lights and camera, and hands over to OnFrame through
 * needUpdate. OnCreated has to run first, because it supplies roleModel and registers
 * onCreateModel. The stage's objects are looked up at the first selection and kept; any of them
 * may be missing, so their users check for that.
 */
namespace Client;

/// <summary>Puts a role on its stage: model, shadow, entrance, camera and lights. Stands beside the viewer that loads the model.</summary>
[LuaVisible]
public sealed partial class SelectRoleModelShow : Component
{
    const int RigJob = 0, FilmJob = 4, StarJob = 5;
    const uint StarBody = 61, FilmBody = 51;
    const int StarSound = 55;
    const string Entrance = "roleDisplay";
    const string Rest = "idle_display";
    const string Pose = "cool";

    // By the effect's index, which is the job's index; a star job in another body has the last one.
    static readonly int[] useParticeEfft = [6666, 6668, 6667, 6669, 6670, 6671, 6672];
    /// <summary>
    /// Runs parallel to useParticeEfft: the same index leads to the effect's number there and to
    /// its resource here.
    /// </summary>
    static readonly string[] magicResNameArr = ["1000094", "1000110", "1000107", "1000118", "1000410", "1000409", "1000415"];
    /// <summary>
    /// Static, so an effect loaded for one instance serves the later ones too; a filled slot is not
    /// loaded again.
    /// </summary>
    static readonly AssetGameObjectProxy?[] magicGOProxyArr = new AssetGameObjectProxy?[7];
    /// <summary>The effect that a job repeats while it stands there.</summary>
    static readonly int[] randomPlayMagicEffects = [0, 6611, 0, 0, 0, 0];
    static readonly string[] materialObjNameArr = ["scene/tiankongti", "choice_wujian01", "choice_wujian01 (4)", "scene/plane/zhong", "scene/plane/xiao"];
    static readonly Vector3 rolePosition = new(44.35f, -9.49f, 29.14f);
    static readonly Vector3 rolePosition1 = new(104.53f, 3403.79f, 26.68f);
    static readonly Vector3 cameraPos = new(0, 0, -3.39f);

    /// <summary>Slow motion in a job's entrance, by the job's index.</summary>
    public static Dictionary<int, AniSetTimeScaleVo> aniSetTimeScaleCfgDict = [];

    public bool needRecord = true;
    /// <summary>The scene's objects lie below <see cref="parentRoot"/>.</summary>
    public bool IsUseInUI;
    public Transform? parentRoot;

    UI3dModelCreater roleModel = null!;
    RoleVo? selectRoleVo;
    /// <summary>
    /// The role's type minus 1, or -1 while no role is chosen and for a type of 0. Code that
    /// indexes an array with it checks the range first.
    /// </summary>
    int roleIndex = -1;
    AssetGameObjectProxy.OnAssetGameObjectProxyCreate? onModelLoadFinishFun;
    Animator? roleAnimator;
    float playCoolTime = 1.5f;
    bool needUpdate;
    bool needSetLight;
    bool stageFound;
    AssetGameObjectProxy? shadowProxy;
    SceneObject? cameraAniObj, starObjRoot;
    Transform? cameraPosition, cameraTrans;
    Vector3 orginCameraPos;
    Quaternion orginCameraRota = Quaternion.Identity;
    MovieSceneEffectCom[]? materialColorChangeComArr;

    /// <summary>
    /// Type 6 gives roleIndex 5: with body 61 the index stays 5 and the effect is 6671, with
    /// another body it becomes 6 and the effect is 6672.
    /// </summary>
    int EffectIndex => roleIndex == StarJob && selectRoleVo?.sculpt.bodyId != StarBody ? 6 : roleIndex;

    SceneObject? Find(string name) => IsUseInUI && parentRoot.Alive() ? parentRoot.Find(name).OrNull()?.Owner : SceneObject.Find(name);

    [LuaHidden]
    public override void OnCreated()
    {
        roleModel = Owner.GetOrAdd<UI3dModelCreater>();
        roleModel.needRecord = needRecord;
        roleModel.loadSync = true;
        roleModel.wingCreateAniName = "chuchang";
        roleModel.setTagLayerId(EngineConfig.roleLayerId);
        roleModel.setLoadFinishFun(onCreateModel);
        roleModel.isIgnoreMainPlayer = true;
    }

    // Not at creation: the scene's other objects may follow this one.
    void FindStage()
    {
        if (stageFound) return;
        // Set before the search, so the search happens once; what is not found now stays null for
        // this instance.
        stageFound = true;
        cameraAniObj = Find("cameraAnimator0");
        cameraPosition = Find("mainCamera")?.Transform;
        cameraTrans = cameraPosition?.Find("camera").OrNull();
        // Kept before SetCamera first moves this camera, so that the other jobs can get the
        // placement back after the film job has replaced it.
        if (cameraTrans != null) (orginCameraPos, orginCameraRota) = (cameraTrans.LocalPosition, cameraTrans.LocalRotation);
        starObjRoot = Find("starGroup") ?? (IsUseInUI ? null : SceneObject.Find("starGroup", true));
    }

    public void setNeedRecord(bool flag)
    {
        needRecord = flag;
        roleModel.needRecord = flag;
    }

    public void setModelLoadFinishFun(AssetGameObjectProxy.OnAssetGameObjectProxyCreate? fun) => onModelLoadFinishFun = fun;

    /// <summary>Nobody waits for a model any more.</summary>
    public void Destroy()
    {
        onModelLoadFinishFun = null;
        roleModel.setLoadFinishFun(null);
    }

    /// <summary>
    /// A null role leaves the present display untouched. The order matters: everything that belongs
    /// to the old model is ended before CreateModel, because a synchronous load may bring the new
    /// one while that call still runs.
    /// </summary>
    public void setSelectRoleVo(RoleVo? role, bool loadSync, bool needPlayWinAni, bool needSetLight)
    {
        if (role == null) return;
        FindStage();
        selectRoleVo = role;
        // A PlayCool still pending from the role before would otherwise strike its pose on the new
        // one.
        CancelCalls();
        ResetCameraParent();
        if (!needPlayWinAni) roleModel.wingCreateAniName = "";
        roleIndex = role.type - 1;
        PreloadEffect();
        this.needSetLight = needSetLight;
        roleModel.destroyCurMagic();
        roleModel.cleanCatch();
        roleModel.loadSync = loadSync;
        // Keeps OnFrame from judging the old animator while the new model loads. It has to stand
        // before CreateModel, since onCreateModel sets it to true.
        needUpdate = false;
        roleModel.CreateModel(role);
        if (roleIndex == StarJob && role.sculpt.bodyId == StarBody) UIMiscUtils.PlaySound(StarSound);
        else UIMiscUtils.PlayPopupUISound(UINameDict.CreateRole, roleIndex, 0);
        // Types 5 and up stand on a second spot, far above the first (height 3403.79 against
        // -9.49). In the UI the position is left to the window.
        if (!IsUseInUI) Transform.Position = roleIndex >= FilmJob ? rolePosition1 : rolePosition;
        if (roleIndex >= FilmJob) ChangeSceneColors();
        if (starObjRoot.Alive()) starObjRoot.Active = roleIndex == StarJob;
    }

    void PreloadEffect()
    {
        int effect = EffectIndex;
        // The check for null makes each effect load once; the range check covers a type of 0,
        // whose index is -1, and types beyond the seven effects.
        if (AppConst.isPzGame() || effect < 0 || effect >= magicGOProxyArr.Length || magicGOProxyArr[effect] != null) return;
        magicGOProxyArr[effect] = AssetGameObjectProxy.Create();
        // Nothing is done on arrival: the proxy only has to stay referenced in the array.
        magicGOProxyArr[effect]!.LoadRes("ProjectArt/skill/" + magicResNameArr[effect], GameAssetType.GameAsset_Avatar, _ => { }, needInstIfPrefabIn: false);
    }

    void ChangeSceneColors()
    {
        // Names without an object or without the component drop out. The result is kept even when
        // empty, so the search is not repeated.
        materialColorChangeComArr ??= [.. materialObjNameArr.Select(name => Find(name)?.GetComponent<MovieSceneEffectCom>()).OfType<MovieSceneEffectCom>()];
        foreach (MovieSceneEffectCom change in materialColorChangeComArr)
        {
            if (!change.Alive()) continue;
            // Restored for each job that gets here, so going from the film job to the star job
            // takes its colours back, and choosing the film job again starts from the plain state.
            change.Restore();
            if (roleIndex == FilmJob) change.PlayEffect();
        }
    }

    void onCreateModel(AssetGameObjectProxy proxy)
    {
        // Without an instance needUpdate stays false, and the role gets neither entrance nor
        // camera.
        if (proxy.getInstObj() is not { } model) return;
        if (!IsUseInUI) AddShadow(model.Transform);
        // The listener runs before the entrance, lights and camera are set, so it must not count
        // on them.
        onModelLoadFinishFun?.Invoke(proxy);
        roleAnimator = model.GetComponent<Animator>();
        SetTimeScaleForAni timeScale = model.GetOrAdd<SetTimeScaleForAni>();
        if (aniSetTimeScaleCfgDict.TryGetValue(roleIndex, out AniSetTimeScaleVo? slowMotion)) timeScale.addAniFrameEvent(slowMotion);
        if (EffectIndex >= 0 && EffectIndex < useParticeEfft.Length) roleModel.playMagic(useParticeEfft[EffectIndex]);
        roleModel.setIsUIModel(true);
        roleModel.PlayAnimation(Entrance);
        roleModel.enableDissoveEffect(true);
        needUpdate = true;
        SetLights();
        SetCamera(model.Transform);
        playCoolTime = 1.5f;
    }

    void AddShadow(Transform model)
    {
        // One shadow is held at a time; the one of the model before goes first.
        shadowProxy?.destroy();
        shadowProxy = AssetGameObjectProxy.Create();
        shadowProxy.nullItemThrowException = false;
        shadowProxy.LoadRes("Prefab/ShadowCast", GameAssetType.GameAsset_Prefab);
        // The load has no callback, so the instance is asked for at once; if there is none, the
        // model simply has no shadow.
        if (shadowProxy.getInstObj() is not { } shadow) return;
        shadow.Name = "ProjectShadowCast";
        // The product applies the right factor first: a tilt of 128 degrees about X, then a turn
        // of -30 degrees about Y, both converted to radians.
        shadow.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -30 * MathF.PI / 180)
            * Quaternion.CreateFromAxisAngle(Vector3.UnitX, 128 * MathF.PI / 180);
        shadow.Transform.SetParent(model, false);
        shadow.Active = true;
        if (shadow.GetComponent<ShadowProjector>() is not { } projector) return;
        projector.SetCameraLayerMask("Role");
        projector.deltaToRole = 0;
    }

    [LuaHidden]
    public override void OnDestroyed() => shadowProxy?.destroy();

    void SetLights()
    {
        // Done on each call, also when no job lights follow.
        UIManager.getInstance().setModelLightInfo(0);
        if (!needSetLight || Find("LightForJob")?.Transform is not { } group || selectRoleVo is not { } role) return;
        // A light that is not found leaves null in its place, so the three keep their positions in
        // the array.
        Light?[] lights = [.. new[] { "UI3DObjDLght_cedeng", "UI3DObjDLght_cedeng1", "UI3DLight" }.Select(name => group.Find(name).OrNull()?.GetComponent<Light>())];
        GameTblManager tables = GameTblManager.getInstance();
        // The body's row comes first, and the type's row is asked only when the body has none. A
        // body row with a lightId of 0 therefore sets no light, even if the type's row has one.
        if ((tables.getAvatarGuiseCfg(role.sculpt.bodyId) ?? tables.getAvatarGuiseCfg(role.type)) is { lightId: > 0 } guise)
            UIManager.SetLightInfo(lights, (uint)guise.lightId);
    }
}
