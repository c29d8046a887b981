/*
 * Prepares the interface for the login or the game state and switches the parts that windows
 * share: loading icon, progress and background. Init finds these parts through m_UIRoot and the
 * canvas table, so InitBase has to come first, and it registers the records without which ShowSync
 * turns a window away. It can run again: the loading and blur parts are looked up afresh, while
 * window records, joysticks and title manager are guarded by flags or null tests. The switching
 * methods do nothing while their part is missing.
 */
namespace Client;

// The windows of a game state, and the parts that all of them share.
public sealed partial class UIManager
{
    public static string UIItemBasePath = "Prefab/UI/UIItemBase";
    public static bool GameFunctionBtmState;

    int m_uiType = (int)UIType.UI_LOGIN;
    bool isInitLoginUI;
    SceneObject? m_loadingIconObj;
    TweenPlayer? m_loadingTween;
    SceneObject? blackBackgroud;
    Image? blocalBackImg;

    public bool isInitGameUI { get; private set; }
    public AvatarTitleManager? m_titleManager;
    public LoadingManager? m_LoadIngMgr;
    public CanvasPosManager? m_canvsaPos;
    public LuaTableRef? luaUIManager;
    public Image? blurBgImage;
    public string curRechargeFirstUIName = UINameDict.CheckOpenChargeFirstUI;
    public bool isShowChargeFirstEft = true;

    /// <summary>Prepares the window set of a game state.</summary>
    public void Init(int type)
    {
        if (m_UIRoot == null)
        {
            Util.LogError("找不到主ui节点");
            return;
        }
        var root = m_UIRoot.Transform;
        var top = GetParentTransform((int)UICanvasType.TopPopupCanvas);
        m_loadingIconObj = top?.Part("LoadingIcon");
        m_loadingTween = m_loadingIconObj?.FindBelow<TweenPlayer>(true);
        m_uiType = type;

        // The flag is set before the binding, and as long as it stays set a later Init neither
        // binds records nor registers joysticks again.
        if (type == (int)UIType.UI_GAME && !isInitGameUI)
        {
            isInitGameUI = true;
            var scene = GetParentTransform((int)UICanvasType.SceneCanvas);
            if (m_titleManager == null && scene != null)
            {
                m_titleManager = scene.Owner.AddComponent<AvatarTitleManager>();
                m_titleManager.Init();
            }
            foreach (var record in DataManager.getInstance().popUIElementList ?? []) UiBindClass(record);
            registerJoySticks();
        }
        if (type == (int)UIType.UI_LOGIN && !isInitLoginUI)
        {
            // The login windows are described in code and don't depend on popUIElementList.
            BindLoginWindows();
            // Developer mode adds just two windows of the list to the login state; the others wait
            // for the game state.
            if (DeveloperMode.On)
                foreach (var record in DataManager.getInstance().popUIElementList ?? [])
                    if (record.uiName is UINameDict.GMInput or UINameDict.debLogWin) UiBindClass(record);
            isInitLoginUI = true;
        }

        var blur = root.Part("UIBlurCanvas");
        blurBgImage = blur?.GetComponent<Image>();
        if (blur != null) blur.Active = false;
        // Done only while the object is missing, so a later Init doesn't switch off a background
        // that an open window is using.
        if (blackBackgroud == null)
        {
            blackBackgroud = root.Part("blackBackGroud");
            blocalBackImg = blackBackgroud?.GetComponent<Image>();
            if (blackBackgroud != null) blackBackgroud.Active = false;
        }
        if (m_canvsaPos == null && top != null) m_canvsaPos = top.Owner.GetOrAdd<CanvasPosManager>();
        m_LoadIngMgr = GetParentTransform((int)UICanvasType.MovieCanvas)?.Part<LoadingManager>("Loading");
        if (AppConst.useLua && luaUIManager == null) luaUIManager = GameLuaClient.require("Manage/LuaUIManager") as LuaTableRef;
    }

    void BindLoginWindows()
    {
        BindPopup(UINameDict.LoginUI, "LoginUi");
        BindPopup(UINameDict.ServerSelectUI, "ServerSelect");
        BindPopup(UINameDict.SelectRoleUI, "SelectRoleUICtrl");
        // An empty prefab path makes ShowSync fall back on the window's name, so only the one game
        // variant loads CreateRole_Win.
        BindPopup(UINameDict.CreateRole, "CreateRoleUICtrl", AppConst.isPzGame() ? "CreateRole_Win" : "");
        UiBindClass(UINameDict.LoginSceneADShowUI, "Module/LoginSceneAD/LoginSceneADShowUI",
            (int)UICanvasType.TopPopupCanvas, (int)UIStaticLayoutType.CENTER, "", false, true);
        BindPopup(UINameDict.QuestionFeedbackUI, "Module/QuestionFeedback/QuestionFeedbackUI", useLuaScript: true);

        void BindPopup(string name, string className, string prefabPath = "", bool useLuaScript = false) => UiBindClass(name, className,
            (int)UICanvasType.PopupCanvas, (int)UIStaticLayoutType.BOTTOM_CENTER, prefabPath, false, useLuaScript);
    }

    /// <summary>
    /// onUILoaded calls this after each load, even before Init has found the icon, hence the null
    /// tests. The tween is paused along with the icon.
    /// </summary>
    public void SetLoadingIconActive(bool active)
    {
        if (m_loadingIconObj == null) return;
        m_loadingIconObj.Active = active;
        if (m_loadingTween == null) return;
        if (active) m_loadingTween.Play();
        else m_loadingTween.Pause();
    }

    /// <summary>
    /// The icon appears only in the game state, and not while a scene loads or the loading screen
    /// is up. onUILoaded and onFrameShowFinished switch it off again.
    /// </summary>
    public void showUIProgressOfUILoading()
    {
        if (!CheckGameCurState((int)GameSceneState.STATE_GAME) || DataManager.getInstance().m_isSceneLoading) return;
        if (m_LoadIngMgr != null && m_LoadIngMgr.isShow()) return;
        SetLoadingIconActive(true);
    }

    public int getLoadingPercent() => m_LoadIngMgr == null ? 0 : m_LoadIngMgr.getCurLoadPercent();

    /// <summary>
    /// Switches the object blackBackgroud; blurBgImage and its canvas are not touched.
    /// </summary>
    public void setBlurBgState(bool state)
    {
        if (blackBackgroud.Alive()) blackBackgroud.Active = state;
    }

    /// <summary>
    /// Switches only the image on the background object, so the background is seen only when
    /// setBlurBgState has switched the object on as well.
    /// </summary>
    public void setBlurBgEnable(bool state)
    {
        if (blocalBackImg.Alive()) blocalBackImg.Enabled = state;
    }
}
