namespace Client;

// A window's road: record, refusals, queue, load or cache, canvas, controller, show, stack.
public sealed partial class UIManager
{
    public static string UIItemBasePath = "Prefab/UI/UIItemBase";
    public static bool GameFunctionBtmState;

    readonly Dictionary<string, uiBindInfo> m_uiBindInfos = [];
    /// <summary>All that can be shown now.</summary>
    internal IReadOnlyCollection<uiBindInfo> Bindings => m_uiBindInfos.Values;

    /// <summary>From the start of a window's load until it is closed.</summary>
    public readonly Dictionary<string, AssetGameObjectProxy> m_loadedUIs = [];
    readonly List<AssetGameObjectProxy> m_loadingUIProxyList = [];
    int m_uiType = (int)UIType.UI_LOGIN;
    bool isInitLoginUI;
    bool listenFrameFinished;
    int curOpenFrameElementId;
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
            BindLoginWindows();
            if (DeveloperMode.On)
                foreach (var record in DataManager.getInstance().popUIElementList ?? [])
                    if (record.uiName is UINameDict.GMInput or UINameDict.debLogWin) UiBindClass(record);
            isInitLoginUI = true;
        }

        var blur = root.Part("UIBlurCanvas");
        blurBgImage = blur?.GetComponent<Image>();
        if (blur != null) blur.Active = false;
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
        BindPopup(UINameDict.CreateRole, "CreateRoleUICtrl", AppConst.isPzGame() ? "CreateRole_Win" : "");
        UiBindClass(UINameDict.LoginSceneADShowUI, "Module/LoginSceneAD/LoginSceneADShowUI",
            (int)UICanvasType.TopPopupCanvas, (int)UIStaticLayoutType.CENTER, "", false, true);
        BindPopup(UINameDict.QuestionFeedbackUI, "Module/QuestionFeedback/QuestionFeedbackUI", useLuaScript: true);

        void BindPopup(string name, string className, string prefabPath = "", bool useLuaScript = false) => UiBindClass(name, className,
            (int)UICanvasType.PopupCanvas, (int)UIStaticLayoutType.BOTTOM_CENTER, prefabPath, false, useLuaScript);
    }

    public void UiBindClass(string uiName, string className, int type, int static_type, string prefabPath, bool needShowBlurBg, bool useLuaScript) =>
        UiBindClass(new uiBindInfo
        {
            uiName = uiName,
            className = className,
            type = type,
            static_type = static_type,
            prefabPath = prefabPath,
            needShowBlurBg = needShowBlurBg,
            uiType = m_uiType,
            useLuaScript = useLuaScript,
            openSoundID = -1,
        });

    /// <summary>The first record of a name wins.</summary>
    public void UiBindClass(uiBindInfo bindInfo) => m_uiBindInfos.TryAdd(bindInfo.uiName, bindInfo);

    /// <summary>The platform's own record before the registered one; all zero for an unknown name.</summary>
    public uiBindInfo getUiBindInfo(string uiName) =>
        OSGameConfigManager.getInstance().getOsUIBindInfo(uiName, out var own) ? own : m_uiBindInfos.GetValueOrDefault(uiName);

    public string getSrcPrefabPathByUIBindInfo(string uiName)
    {
        var path = m_uiBindInfos.GetValueOrDefault(uiName).prefabPath;
        if (string.IsNullOrEmpty(path)) path = uiName;
        return path[(path.LastIndexOf('/') + 1)..];
    }

    public void Show(string ui_name) => Show(ui_name, (object?)null);

    public void Show(string ui_name, int winID, int selID) => Show(ui_name, new[] { winID, selID });

    public void Show(string ui_name, object? data)
    {
        // What was closed for a window that doesn't come opens again.
        if (!TryShow(ui_name, data) && !IsOpen(ui_name)) tryRestoreUI(ui_name, data);
    }

    /// <summary>False for a window that is refused or unknown.</summary>
    bool TryShow(string ui_name, object? data)
    {
        var record = getUiBindInfo(ui_name);
        if (ui_name == UINameDict.UIFrame)
        {
            if (data is int[] { Length: > 0 } ids)
            {
                var frame = DataManager.getInstance().GetUIFrameVo(ids[0]);
                if (frame == null) Util.LogError("没有找到" + ids[0] + "的frame配置");
                else if (isKuaFuLimt(frame.kuaFuLimit)) return false;
            }
            Close(UINameDict.HorseModShow);
        }
        else if (isKuaFuLimt(record.kuaFuLimit))
        {
            return false;
        }
        if (GameDelayOptManager.getInstance().checkPushDelayOpenUI(record, data)) return true;
        if (!m_uiBindInfos.ContainsKey(ui_name)) return false;
        OnUIActiveChange(record, true);
        ShowSync(ui_name, data, false);
        if (record.canRevert || ui_name == UINameDict.UIFrame) ClearPopupMenus();
        return true;
    }

    static void ClearPopupMenus()
    {
        PopMenuManager.Hide();
        ChangeSrongerManager.getInstance().clearPopupMenu();
    }

    /// <summary>Loads the window or takes it from the cache; false only for a name that is not registered.</summary>
    public bool ShowSync(string ui_name, object? data, bool sync)
    {
        if (!m_uiBindInfos.ContainsKey(ui_name)) return false;
        var record = getUiBindInfo(ui_name);
        var path = "Prefab/UI/" + (string.IsNullOrEmpty(record.prefabPath) ? ui_name : record.prefabPath);
        var events = EventManager.getInstance();
        if (AssetGameObjectProxy.isResDownloaded(path, GameAssetType.GameAsset_Prefab)) events.Send(UIEvent.PREPARE_OPEN_WIN, ui_name);

        if (m_loadedUIs.TryGetValue(ui_name, out var open))
        {
            open.addOnParam = data;
            if (!open.isLoaded()) return true;
            if (record.useLuaScript && open.appendCom is UIControllerBase { script: null } controller)
            {
                Util.Log("重新加载lua脚本,只供开发人员方便,外网不应该出现");
                controller.loadScript(record.className, false);
            }
            showUIWithControlClass(record);
            return true;
        }

        var proxy = TakeCached(ui_name);
        if (proxy == null)
        {
            proxy = AssetGameObjectProxy.Create();
            proxy.setAssetSubType(GameAssetSubType.AssetSubType_UI);
        }
        // Registered before the load: it may call back inside the call.
        m_loadedUIs[ui_name] = proxy;
        proxy.key = ui_name;
        proxy.addOnParam = data;
        events.Send(UIEvent.UI_LOADM_BEGIN, ui_name);
        if (proxy.isLoaded())
        {
            onUILoaded(proxy);
        }
        else if (sync)
        {
            proxy.LoadRes(path, GameAssetType.GameAsset_Prefab);
            onUILoaded(proxy);
        }
        else
        {
            if (record.canRevert) showUIProgressOfUILoading();
            m_loadingUIProxyList.Add(proxy);
            proxy.LoadRes(path, GameAssetType.GameAsset_Prefab, onUILoaded, loadSyncIfPackageExist: true);
        }
        tryClearCacheUI(false);
        return true;
    }

    void onUILoaded(AssetGameObjectProxy proxy)
    {
        var uiName = proxy.key;
        EventManager.getInstance().Send(UIEvent.UI_LOADM_END, uiName);
        SetLoadingIconActive(false);
        m_loadingUIProxyList.Remove(proxy);
        var window = proxy.getAssetItemAsGameObject().OrNull();
        var record = getUiBindInfo(uiName);
        if (!m_uiBindInfos.ContainsKey(uiName) || window == null)
        {
            proxy.destroy();
            m_loadedUIs.Remove(uiName);
            // Asking for it had hidden the main frame and told the arbiter that a window is coming.
            OnUIActiveChange(record, false);
            GameDelayOptManager.getInstance().OnOpenUIFailed(uiName);
            tryRestoreUI(uiName, proxy.addOnParam);
            return;
        }

        var onAnchor = record.type is (int)UICanvasType.StaticCanvas or (int)UICanvasType.StaticCanvasTop;
        var parent = onAnchor ? GetStaticTransform(record.static_type) : GetParentTransform(record.type);
        if (parent != null)
        {
            window.Transform.SetParent(parent, false);
            if (parent.Owner.Layer != window.Layer) window.SetLayerBelow(parent.Owner.Layer);
            window.Name = getSrcPrefabPathByUIBindInfo(uiName) + "(Clone)";
        }
        window.Transform.LocalScale = Vector3.One;
        ActiveGameTransform(window.Transform);

        if (!string.IsNullOrEmpty(record.className))
        {
            var controller = window.GetComponent<UIControllerBase>();
            if (controller == null) controller = AddController(window, record);
            else controller.Enabled = true;
            proxy.appendCom = controller;
        }
        window.Active = false;
        showUIWithControlClass(record);
    }

    internal static UIControllerBase? AddController(SceneObject window, uiBindInfo record)
    {
        if (!record.useLuaScript) return window.AddComponent(record.className) as UIControllerBase;
        var controller = window.AddComponent<UIControllerBase>();
        controller.loadScript(record.className, false);
        return controller;
    }

    void showUIWithControlClass(uiBindInfo record)
    {
        var proxy = m_loadedUIs[record.uiName];
        if (string.IsNullOrEmpty(record.className))
        {
            Util.LogErrorFormat("{0} 对应绑定的脚本不能为空 检查GameConfig.xml", record.uiName);
            return;
        }
        var isFrame = record.uiName == UINameDict.UIFrame;
        var data = proxy.addOnParam;
        if (isFrame && data is int[] { Length: > 0 } ids) curOpenFrameElementId = ids[0];
        if (proxy.appendCom is not UIControllerBase controller || controller == null)
        {
            Util.LogFormat("uiname : {0} error!!!", record.uiName);
            return;
        }
        var window = controller.Owner;
        if (window.Active)
        {
            controller.onUpdate(data);
            return;
        }

        controller.uiName = record.uiName;
        controller.bindInfo = record;
        PutAboveOthers(window, record);
        if (controller.isFirst)
        {
            controller.Init();
            controller.AddNetListen();
            controller.isFirst = false;
        }
        controller.AddEventListen();
        if (isFrame) AwaitFrame(controller);
        else window.Active = true;
        controller.Show(data);
        // A window that finds nothing to show closes itself.
        if (!StillOpen()) return;
        // Each time: closing has ended it, also for a window that is kept.
        if (record.clickOutSideCloseUI) controller.registClickOutSideCloseUI();
        if (!GetUIActive(record.uiName)) window.Active = false;
        if (m_uiBindInfos.GetValueOrDefault(record.uiName).needShowBlurBg) setBlurBgState(true);
        if (!isFrame) EventManager.getInstance().Send(UIEvent.WIN_OPEN, record.uiName);
        if (StillOpen()) GetParentCanvasInfo(record.type)?.OnUIShow(record);

        bool StillOpen() => m_loadedUIs.GetValueOrDefault(record.uiName) == proxy;
    }

    /// <summary>The main frame stays hidden until its pages are there.</summary>
    void AwaitFrame(UIControllerBase controller)
    {
        if (controller is not UIFrame) Util.LogError("sth error in uiFrame as");
        showUIProgressOfUILoading();
        if (listenFrameFinished) return;
        listenFrameFinished = true;
        EventManager.getInstance().Add(UIEvent.FRAMESHOW_FINISHED, onFrameShowFinished);
    }

    bool onFrameShowFinished(string eventName, object? data)
    {
        if (data is System.Collections.IList { Count: > 1 } list && (list[1] as SceneObject).OrNull() is { } frame) frame.Active = GetUIActive(UINameDict.UIFrame);
        SetLoadingIconActive(false);
        return true;
    }

    /// <summary>Refuses, with a hint, what is barred on the current kind of cross-server map.</summary>
    public bool isKuaFuLimt(int kuaFuLimit)
    {
        var game = GameMain.getInstance();
        if (game == null || (game.isKuaFuMap & kuaFuLimit) == 0) return false;
        ShowHintMsg(UITexts.NotOnForeignServer);
        return true;
    }

    public bool checkKuaFu(int limit) => false;

    public bool IsShow(string ui_name) => getUiGameObjectByName(ui_name) is { Active: true };

    public bool IsOpen(string uiName) => m_loadedUIs.ContainsKey(uiName);

    public SceneObject? getUiGameObjectByName(string uiName) =>
        !string.IsNullOrEmpty(uiName) && m_loadedUIs.TryGetValue(uiName, out var proxy) ? proxy.getAssetItemAsGameObject().OrNull() : null;

    public UIControllerBase? getUICountollerBase(string uiName) => getUiGameObjectByName(uiName)?.GetComponent<UIControllerBase>().OrNull();

    public bool CheckGameCurState(int state) => (int)GameStateMgr.getInstance().m_gameCurState == state;

    public void SetLoadingIconActive(bool active)
    {
        if (m_loadingIconObj == null) return;
        m_loadingIconObj.Active = active;
        if (m_loadingTween == null) return;
        if (active) m_loadingTween.Play();
        else m_loadingTween.Pause();
    }

    public void showUIProgressOfUILoading()
    {
        if (!CheckGameCurState((int)GameSceneState.STATE_GAME) || DataManager.getInstance().m_isSceneLoading) return;
        if (m_LoadIngMgr != null && m_LoadIngMgr.isShow()) return;
        SetLoadingIconActive(true);
    }

    public int getLoadingPercent() => m_LoadIngMgr == null ? 0 : m_LoadIngMgr.getCurLoadPercent();

    public void setBlurBgState(bool state)
    {
        if (blackBackgroud.Alive()) blackBackgroud.Active = state;
    }

    public void setBlurBgEnable(bool state)
    {
        if (blocalBackImg.Alive()) blocalBackImg.Enabled = state;
    }

    public SceneObject? createUIGameObject(int CType) => (ECustomUIGameObjectType)CType switch
    {
        ECustomUIGameObjectType.UI_Text => new SceneObject("Text", typeof(RectNode), typeof(Text)),
        ECustomUIGameObjectType.UI_Image => new SceneObject("Image", typeof(RectNode), typeof(Image)),
        _ => null,
    };

    public void enterGame() { }
}
