/*
 * Declares a component for showing a model in the UI, with option fields and methods to create,
 * place, light and animate it. It also implements IMagicProxy, so code that works on scene actors
 * can take such a model in their place. The methods do not read the option fields: they have empty
 * bodies or return fixed values. Only the field initializers and the auto-properties hold state,
 * and callers may set those in any order.
 */
namespace Client;

[LuaVisible]
public partial class UI3dModelCreater : Component, IMagicProxy
{
    /// <summary>
    /// The values run from 0 for weaponLeft to 3 for MKEffect. Add new ones at the end, since
    /// inserting one would renumber those after it for code that passes plain numbers.
    /// </summary>
    public enum EElementType { weaponLeft, weaponRight, Wing, MKEffect }

    [NotBuilt] public bool loadSync;
    [NotBuilt] public bool NeedRotation = true;
    [NotBuilt] public bool deleRote;
    [NotBuilt] public RectNode? clickRect;
    /// <summary>
    /// Ten slots, index 0 to 9, all null at the start; index 10 throws. A reader must test a slot
    /// before use.
    /// </summary>
    [NotBuilt] public JobModelParam?[] JobModelParamArr = new JobModelParam?[10];
    [NotBuilt] public bool isNeedSetRoatation { get; set; }
    [NotBuilt] public bool isNotNeedSetScale { get; set; }
    [NotBuilt] public bool isFromReset;
    [NotBuilt] public AvatarAnimation? avatarAni;
    /// <summary>
    /// May be null, so it needs a test before it is invoked. luaObj and loadFinishLuaFun are a
    /// second pair, a table and a function name, and either of them can be null too.
    /// </summary>
    [NotBuilt] public AssetGameObjectProxy.OnAssetGameObjectProxyCreate? onLoadFinish;
    [NotBuilt] public LuaTableRef? luaObj;
    [NotBuilt] public string? loadFinishLuaFun;
    [NotBuilt] public string wingCreateAniName = "";
    [NotBuilt] public bool isMainPlayer;
    [NotBuilt] public bool isIgnoreMainPlayer;
    [NotBuilt] public bool needRecord = true;
    [NotBuilt] public bool needChangeAction = true;
    [NotBuilt] public bool needUseSpeicUIbg;
    [NotBuilt] public string idleUIShowSuffix = "";
    [NotBuilt] public string roleDisplaySuffix = "";
    [NotBuilt] public bool needPlaySound;
    [NotBuilt] public bool needPlayBirth;
    [NotBuilt] public string uiModelBrithName = "";
    /// <summary>
    /// The same text that AniNameMgr registers for uiIdleAniNameHash. Change both together, or a
    /// lookup by name and one by hash would mean different clips.
    /// </summary>
    [NotBuilt] public string uiModelIdleName = "ui_idle";
    [NotBuilt] public bool isUseOtherCamera;
    [NotBuilt] public bool NeedOffLight = true;
    [NotBuilt] public object? modInfo;

    /// <summary>
    /// The optional arguments let CreateModel(info) stand for a light id of -1 and two empty clip
    /// names. Such defaults are compiled into the callers, so these need a rebuild when a default
    /// changes.
    /// </summary>
    [NotBuilt] public void CreateModel(object? info, int modelLightId = -1, string birthName = "", string idleName = "") { }
    [NotBuilt] public void CreateModelRoation(uint npcID, Vector3 rotation, string birthName = "", bool isPlayBirth = false, int modelLightId = -1) { }
    [NotBuilt] public void CreateHorseModel(ModeBaseVo? row, bool brith = false, int forceTypeScale = 0) { }
    [NotBuilt] public void CreateUIAniModel(ModeBaseVo? row, string brithName, string idleName, int forceTypeScale = 0) { }
    [NotBuilt] public void CreateModelShow(ModeBaseVo? row, bool brith, int forceTypeScale, RoleVo? role) { }
    [NotBuilt] public void setModelScale(float x, float y, float z) { }
    [NotBuilt] public void setModelRotation(float x, float y, float z) { }
    [NotBuilt] public void setOffesPos(float x, float y, float z) { }
    [NotBuilt] public void SetWingScale(float x, float y, float z) { }
    [NotBuilt] public void setNeedPlayDisplayAni(bool need) { }
    [NotBuilt] public void setNeedParamArr(bool need) { }
    [NotBuilt] public void setModeUseInUI(bool use) { }
    [NotBuilt] public void setIsUseOtherCamera(bool use) { }
    [NotBuilt] public void forbitChildRote(bool forbid) { }
    [NotBuilt] public void setLoadFinishFun(AssetGameObjectProxy.OnAssetGameObjectProxyCreate? fun) { }
    [NotBuilt] public void setLuaLoadFinishFun(LuaTableRef? table, string? function) { }
    [NotBuilt] public void setTagLayerId(int layer) { }
    [NotBuilt] public void setTagLayerByName(string layerName) { }
    [NotBuilt] public void startRotate(bool on, float speed) { }
    [NotBuilt] public void setCurPlayerAni(string ani) { }
    [NotBuilt] public void cleanCatch() { }
    [NotBuilt] public void removeChildren() { }
    [NotBuilt] public void reSetModelScale(float x, float y, float z) { }
    [NotBuilt] public void setModelLightSaveDic(int lightId, bool save) { }
    [NotBuilt] public void updateModeLight(int lightId) { }
    [NotBuilt] public void setModelCameraDepth(int depth) { }
    [NotBuilt] public void setModelCanmeraEnable(bool enable) { }
    [NotBuilt] public void setTagLayer(int layer, SceneObject? obj) { }
    /// <summary>
    /// Null is an ordinary result, so callers test it before passing the object on; setTagLayer
    /// accepts null for its object.
    /// </summary>
    [NotBuilt] public SceneObject? getObj() => null;
    [NotBuilt] public void attachScuplt() { }
    [NotBuilt] public void attachElement(EElementType slot, uint resId) { }
    [NotBuilt] public void addEffectObj(SceneObject? obj) { }
    [NotBuilt] public void playWingAni(string clip) { }
    [NotBuilt] public void playBirth() { }
    [NotBuilt] public void playUIIdle() { }
    [NotBuilt] public void playAnimator(string clip, bool isBrith) { }
    /// <summary>
    /// Separate from the two-argument PlayAnimation below, and neither forwards to the other. A
    /// call with only a clip name binds here.
    /// </summary>
    [NotBuilt] public void PlayAnimation(string clip) { }
    [NotBuilt] public void playDanceAni(string clip) { }
    [NotBuilt] public void playUIDisplay() { }
    [NotBuilt] public void setIsUIModel(bool flag) { }
    [NotBuilt] public void clearAniData() { }
    [NotBuilt] public void enableDissoveEffect(bool enable) { }
    [NotBuilt] public void ModeBaseContr() { }
    [NotBuilt] public void PlaySkill(uint skillId) { }
    [NotBuilt] public void playMagic(int magicId) { }
    [NotBuilt] public void destroyCurMagic() { }

    [NotBuilt] public Vector3 getPos() => default;
    [NotBuilt] public Vector3 getVec3Dir() => default;
    /// <summary>
    /// Does nothing, so a skill played on the model can report its hit without asking what kind of
    /// proxy it has.
    /// </summary>
    public void onMagicHit() { }
    public void onMagicHitTarget(uint skillId, IMagicProxy? target) { }
    public void onStiffOrHang(uint effect, float effectPara) { }
    [NotBuilt] public Transform? getTransformForPos() => null;
    [NotBuilt] public Transform? getTransformForDir() => null;
    [NotBuilt] public Transform? getBindBone(string bindName) => null;
    [NotBuilt] public void stopSkillAnimation() { }
    public void changeRimColor(Color rimColor, float rimPower, Vector3 rimMask, uint magicUUiD) { }
    /// <summary>
    /// False whatever isMainPlayer holds, so the field and this answer must not be used in place of
    /// each other.
    /// </summary>
    public bool isMainRole() => false;
    public bool isDeath() => false;
    /// <summary>
    /// True without looking at any load state, so code that waits for a created model goes on at
    /// once. It must still test getTransformForPos and getBindBone for null.
    /// </summary>
    public bool isModCreated() => true;
    public float getBodyHeight() => 0;
    /// <summary>
    /// All UI models share the id 0, so it cannot serve as a unique key for them.
    /// </summary>
    public ulong getTempId() => 0;
    public void playRecoil(Vector3 targetPos) { }
    [NotBuilt] public void PlayAnimation(string aniName, bool corssFade) { }
    public uint getFightSoulId() => 0;
}
