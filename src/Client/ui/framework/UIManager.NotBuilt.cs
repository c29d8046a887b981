/*
 * Gives the client one shared UIManager with its state fields and the calls for windows, canvases,
 * main frames, joysticks and messages. The members marked NotBuilt have no behaviour: void methods
 * do nothing, and the others return false, 0, null, a default value or an empty list. Callers
 * reach them through getInstance and have to cope with these answers. Only the fields keep what is
 * assigned to them, and no method here reads or changes them.
 */
namespace Client;

public partial class UIManager
{
    static UIManager? _instance;

    /// <summary>
    /// The first call creates the manager and later calls return the same object, so all callers
    /// share its fields.
    /// </summary>
    public static UIManager getInstance() => _instance ??= new UIManager();

    /// <summary>
    /// Null until it is assigned, like the other managers held here, so check before use.
    /// </summary>
    [NotBuilt] public AvatarTitleManager? m_titleManager;
    [NotBuilt] public LoadingManager? m_LoadIngMgr;
    /// <summary>
    /// LuaBehaviour hands this table on when it adds or removes the update function of a script.
    /// </summary>
    [NotBuilt] public LuaTableRef? luaUIManager;
    [NotBuilt] public SceneObject? m_UIRoot;
    /// <summary>
    /// Only the reference is readonly; entries can still be added and removed. The keys are
    /// compared with upper and lower case kept apart.
    /// </summary>
    [NotBuilt] public readonly Dictionary<string, AssetGameObjectProxy> m_loadedUIs = [];
    [NotBuilt] public PopMenuManager? m_popMenuUI;
    /// <summary>
    /// Starts as true, unlike the other flags here.
    /// </summary>
    [NotBuilt] public bool isShowChargeFirstEft = true;
    [NotBuilt] public bool testUIClick;
    [NotBuilt] public bool testOpenShowDegLog;
    [NotBuilt] public bool isInitGameUI;
    /// <summary>
    /// Takes its first value from UINameDict when the manager is created and can be replaced later.
    /// </summary>
    [NotBuilt] public string curRechargeFirstUIName = UINameDict.CheckOpenChargeFirstUI;
    /// <summary>
    /// Static, so that it can be read without creating the manager.
    /// </summary>
    [NotBuilt] public static bool GameFunctionBtmState;
    [NotBuilt] public static string UIItemBasePath = "Prefab/UI/UIItemBase";
    [NotBuilt] public BloodEffManager? bloodEffMgr;
    [NotBuilt] public BasicFloatManager? expFloatWordMgr;
    [NotBuilt] public BasicFloatManager? selfHpFloatWordMgr;
    [NotBuilt] public BasicFloatManager? proetyFloatWordMgr;

    [NotBuilt] public void Init(int type) { }
    [NotBuilt] public void InitBase() { }
    [NotBuilt] public void Show(string ui_name) { }
    /// <summary>
    /// A single number goes in here as boxed data, while two numbers choose the form with winID and
    /// selID.
    /// </summary>
    [NotBuilt] public void Show(string ui_name, object? data) { }
    [NotBuilt] public void Show(string ui_name, int winID, int selID) { }
    [NotBuilt] public void Show(string ui_name, object? data, string tempCloseUI) { }
    /// <summary>
    /// A plain null as third argument fits this form and the one with a text, and the compiler
    /// rejects the call as ambiguous. Cast the null to the type you mean.
    /// </summary>
    [NotBuilt] public void Show(string ui_name, object? data, List<string>? tempCloseUIs) { }
    [NotBuilt] public void Show(string ui_name, int winID, int selID, string tempCloseUI) { }
    /// <summary>
    /// The answer is false for every name, so a caller that goes on only after true stops here.
    /// </summary>
    [NotBuilt] public bool ShowSync(string ui_name, object? data, bool sync) => false;
    /// <summary>
    /// UIControllerBase.Close passes its own uiName to this method, and only when that is not
    /// empty.
    /// </summary>
    [NotBuilt] public void Close(string ui_name) { }
    /// <summary>
    /// False for every name, like IsOpen, even directly after Show.
    /// </summary>
    [NotBuilt] public bool IsShow(string ui_name) => false;
    [NotBuilt] public bool IsOpen(string uiName) => false;
    [NotBuilt] public SceneObject? getUiGameObjectByName(string uiName) => null;
    [NotBuilt] public UIControllerBase? getUICountollerBase(string uiName) => null;
    /// <summary>
    /// The default record has a null uiName. HostedWindows takes that for a name that is not bound
    /// and hosts nothing.
    /// </summary>
    [NotBuilt] public uiBindInfo getUiBindInfo(string uiName) => default;
    /// <summary>
    /// Takes only seven of the settings. The form with a uiBindInfo also carries the others, such
    /// as popid, showPriority and kuaFuLimit.
    /// </summary>
    [NotBuilt] public void UiBindClass(string uiName, string className, int type, int static_type, string prefabPath, bool needShowBlurBg, bool useLuaScript) { }
    [NotBuilt] public void UiBindClass(uiBindInfo bindInfo) { }
    [NotBuilt] public void enterGame() { }
    [NotBuilt] public void SetUIActive(string uiName, bool active, int type) { }
    [NotBuilt] public bool GetUIActive(string uiName) => false;
    [NotBuilt] public void SetCanvasActive(int canvasType, bool active, int type) { }
    [NotBuilt] public void ForceActiveCanvas(int canvasType) { }
    /// <summary>
    /// Null for every canvas, so check the result before you hang an object below it.
    /// </summary>
    [NotBuilt] public Transform? GetParentTransform(int canvasType) => null;
    [NotBuilt] public Transform? GetStaticTransform(int layout) => null;
    [NotBuilt] public void setStaticLayoutCanvasActive(int layoutType, bool active, int type) { }
    [NotBuilt] public void onSceneCanvasVisibleChange() { }
    [NotBuilt] public void ClearAllUI() { }
    [NotBuilt] public void ClearSceneUI() { }
    [NotBuilt] public void ClearUIByuiType(int type) { }
    [NotBuilt] public void ResetCanvas() { }
    [NotBuilt] public void ClearBgObjectState() { }
    [NotBuilt] public void HideSomePopFrame() { }
    [NotBuilt] public bool getBackUI() => false;
    [NotBuilt] public void onLoadUISkipConfig() { }
    /// <summary>
    /// Makes a new list for each call, so a caller may change it without touching the manager.
    /// </summary>
    [NotBuilt] public List<string> GetCanvasActiveUIs() => [];
    [NotBuilt] public bool CanvasHasActiveUI(int type) => false;
    [NotBuilt] public void SetLoadingIconActive(bool active) { }
    [NotBuilt] public void setBlurBgState(bool state) { }
    [NotBuilt] public void setBlurBgEnable(bool state) { }
    [NotBuilt] public void ShowMainFrame(int id, int tabId, int subTabId) { }
    [NotBuilt] public void ShowMainFrame(int id, int tabId, int subTabId, string tempCloseUI) { }
    [NotBuilt] public void HideMainFrame() { }
    [NotBuilt] public void ShowPopFrame(int popid, int tabId) { }
    [NotBuilt] public void closePopFrame(int popid) { }
    [NotBuilt] public void ShowLimitBuyActUI() { }
    [NotBuilt] public bool isFrameElementOpen(int elementId) => false;
    [NotBuilt] public bool isCurrFrameElementId(int elementId) => false;
    /// <summary>
    /// Returns 0, like the two methods after it, which a caller can't tell from a real id or tab 0.
    /// </summary>
    [NotBuilt] public int getCurrFrameElementId() => 0;
    [NotBuilt] public int getCurrFrameOpenTab() => 0;
    [NotBuilt] public int getCurrFrameOpenId() => 0;
    [NotBuilt] public void UIModelShow(int id, int type, int lv, string isHH, bool onlyShow, bool attrShow) { }
    [NotBuilt] public void setModelLightInfo(uint lightId) { }
    [NotBuilt] public void clearCurModelLight() { }
    [NotBuilt] public void setModeLightCullingMask(int layerId, bool add) { }
    [NotBuilt] public void PrintScreenLoadMap(Component? keepObject, SceneMonster? keepMonster, Vector3 pos, Vector3 rotation, Vector3 scale) { }
    [NotBuilt] public void ClearPrintScreenLoadMap() { }
    [NotBuilt] public void HideGameTransform(Transform? t) { }
    [NotBuilt] public void ActiveGameTransform(Transform? t) { }
    [NotBuilt] public void RemoveGameTransform(Transform? t) { }
    [NotBuilt] public void SetAutoMoveMark(bool show) { }
    [NotBuilt] public void SetAutoAttackMark(bool show) { }
    [NotBuilt] public void SetAutoMarkActive(bool show) { }
    [NotBuilt] public void setInitiative(bool show, bool force) { }
    [NotBuilt] public void setAutoMarkParentVisible(bool b) { }
    [NotBuilt] public void setAutoMarkParentOffset(float offsetY) { }
    [NotBuilt] public void setSkillControllerVisible(bool b) { }
    [NotBuilt] public void setGuidePropUIVisible(bool b) { }
    [NotBuilt] public void ClearUIActiveMark(string uiName) { }
    [NotBuilt] public JoystickBase? getJoystick(int type) => null;
    [NotBuilt] public void moveJoystickClear() { }
    [NotBuilt] public void setJoystickVisible(bool b) { }
    [NotBuilt] public bool isAnyJoystickMoving() => false;
    /// <summary>
    /// Empty but not null, so a loop over it needs no check, unlike the result of getJoystick.
    /// </summary>
    [NotBuilt] public List<JoystickBase> getJoysticks() => [];
    [NotBuilt] public void ShowFightChange(ulong fightPowerValue, int fightType) { }
    [NotBuilt] public void hideFightEff() { }
    [NotBuilt] public void ClearAllBloodEffect() { }
    [NotBuilt] public void cleanExpBlood() { }
    [NotBuilt] public void setExpDefficiencyText() { }
    [NotBuilt] public Transform? getExpDefficiencyTran() => null;
    /// <summary>
    /// An out parameter must be set before the method returns, which is why this body assigns false
    /// first.
    /// </summary>
    [NotBuilt] public bool IsPointerOverUIObject(Transform? includeTrans, List<JoystickBase>? exceptTranss, out bool onlyClickGuideCanvas) { onlyClickGuideCanvas = false; return false; }
    /// <summary>
    /// UIControllerBase asks this for each area that keeps a window open. False means that the
    /// press lies outside, so with this answer any press closes a window that registered for it.
    /// </summary>
    [NotBuilt] public bool IsPointerOverUIObject(Transform? includeTrans, List<JoystickBase>? exceptTranss) => false;
    [NotBuilt] public bool IsPointerOverJoystickUIObject(Transform? includeTrans, out bool isClickGuideCanvas) { isClickGuideCanvas = false; return false; }
    [NotBuilt] public bool IsPointerOverJoystickUIObject(Transform? includeTrans) => false;
    [NotBuilt] public void SetDisableGameMouse(int state, bool disable) { }
    /// <summary>
    /// The default is the point (0, 0, 0), which looks like a real position to the caller.
    /// </summary>
    [NotBuilt] public Vector3 WorldPointToCanvasPos(Vector3 piont) => default;
    [NotBuilt] public Vector3 getPackageBtnPos(int fromType) => default;
    [NotBuilt] public void onTestUIClick() { }
    [NotBuilt] public Player? getNearFormSelf() => null;
    [NotBuilt] public void setUIElementVisible(bool visible) { }
    [NotBuilt] public void notifyGameToShowKVBButton(bool visible) { }
    [NotBuilt] public void notifyGameToShowKVBMsgCount(int count) { }
    [NotBuilt] public void notifySDKOfGameClickKVB() { }
    [NotBuilt] public void sendPzGameCmd(string cmd) { }
    [NotBuilt] public void onSubmitCreateRoleInfo(SelectUserInfo? userInfo) { }
    [NotBuilt] public void onSubmitUpdateGradeRoleInfo() { }
    [NotBuilt] public void onSubmitEnterGameInfo() { }
    [NotBuilt] public void onCharge(string goods, string currency, float money, float moneyrate, string extendParam) { }
    /// <summary>
    /// With 0 as the present time, an end time of 500 still leaves 500, however often it is asked.
    /// </summary>
    [NotBuilt] public long getCurrentServerTime() => 0;
    [NotBuilt] public long getServerRawZoneTime() => 0;
    [NotBuilt] public void AddUserLogInPhone(string logInfo) { }
    [NotBuilt] public void showDegLog(string str) { }
    /// <summary>
    /// Without durTime the call passes 0. Neither callback is run here, so code that waits for the
    /// player's answer doesn't go on.
    /// </summary>
    [NotBuilt] public void PopMessageBox(MessageBoxType _type, string _text, int _alignment, string _ok_btn_name, string _cancel_btn_name, MessageBox.CommonEvent? _onClick, MessageBox.CommonEvent? _onCancel, object? parameter, float durTime = 0) { }
    [NotBuilt] public void PopMessageBlurBg(MessageBoxType _type, string _text, int _alignment, string _ok_btn_name, string _cancel_btn_name, MessageBox.CommonEvent? _onClick, MessageBox.CommonEvent? _onCancel, object? parameter, bool state, bool hideCloseBtn) { }
    [NotBuilt] public void PopCheckMessageBlurBg(MessageBoxType _type, string _text, int _alignment, string _ok_btn_name, string _cancel_btn_name, MessageBox.CommonEvent? _onClick, MessageBox.CommonEvent? _onCancel, object? parameter, bool state, bool hideCloseBtn) { }
    /// <summary>
    /// Static, so it can be called without getInstance.
    /// </summary>
    [NotBuilt] public static void ShowMessageBox(MessageBoxType boxType, string msg, int txtAnchor) { }
    [NotBuilt] public static void CloseMessageBox() { }
    [NotBuilt] public void showMessageBoxInTop() { }
    [NotBuilt] public void HideMessageBox() { }
    /// <summary>
    /// False even after PopMessageBox, so it can't tell whether a box was asked for.
    /// </summary>
    [NotBuilt] public bool isMessageBoxShowing() => false;
    [NotBuilt] public void ShowHintMsg(string msg, string color) { }
    [NotBuilt] public void ShowHintMsg(string msg) { }
    [NotBuilt] public void ShowCenterMsg(string msg, string color) { }
    [NotBuilt] public void ShowCenterMsg(string msg) { }
}
