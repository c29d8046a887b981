/*
 * Opens windows by name and brings them to the screen. Show asks TryShow, which refuses the
 * window, leaves it to GameDelayOptManager or passes it to ShowSync; that one files a proxy in
 * m_loadedUIs and starts the load. onUILoaded then puts the object on its canvas and ends in
 * showUIWithControlClass, where a request for an already loaded window arrives directly. The data
 * of a request travels in proxy.addOnParam, so the latest request wins when several come during
 * one load. Later steps look into m_loadedUIs to learn whether the window is still wanted.
 */
namespace Client;

// A window's road: record, refusals, queue, load or cache, canvas, controller, show, stack.
public sealed partial class UIManager
{
    /// <summary>From the start of a window's load until it is closed.</summary>
    public readonly Dictionary<string, AssetGameObjectProxy> m_loadedUIs = [];
    /// <summary>
    /// Proxies whose asynchronous load is under way; onUILoaded takes them out again, after a
    /// failed load too.
    /// </summary>
    readonly List<AssetGameObjectProxy> m_loadingUIProxyList = [];
    /// <summary>
    /// Set once the handler for FRAMESHOW_FINISHED is added, so that reopening the main frame
    /// doesn't add a second one.
    /// </summary>
    bool listenFrameFinished;
    /// <summary>
    /// First id of the data the main frame was last shown with; data of another shape leaves the
    /// old value standing.
    /// </summary>
    int curOpenFrameElementId;

    public void Show(string ui_name) => Show(ui_name, (object?)null);

    /// <summary>
    /// Packs both ids into the int array that the main frame reads: the frame's id at index 0, the
    /// tab at index 1.
    /// </summary>
    public void Show(string ui_name, int winID, int selID) => Show(ui_name, new[] { winID, selID });

    /// <summary>
    /// A queued window counts as accepted, so nothing is restored for it. If the refused window is
    /// still open from before, what it displaced stays closed too.
    /// </summary>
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
            // For the main frame the limit belongs to the frame named by ids[0], not to the
            // window's record. An unknown id is logged but let through.
            if (data is int[] { Length: > 0 } ids)
            {
                var frame = DataManager.getInstance().GetUIFrameVo(ids[0]);
                if (frame == null) Util.LogError("没有找到" + ids[0] + "的frame配置");
                else if (isKuaFuLimt(frame.kuaFuLimit)) return false;
            }
            // Comes before the queue, so it happens even if the main frame itself is only queued.
            Close(UINameDict.HorseModShow);
        }
        else if (isKuaFuLimt(record.kuaFuLimit))
        {
            return false;
        }
        // True ends the attempt as accepted although nothing is loaded yet.
        if (GameDelayOptManager.getInstance().checkPushDelayOpenUI(record, data)) return true;
        if (!m_uiBindInfos.ContainsKey(ui_name)) return false;
        // Reported before the load, because ShowSync can show the window, or fail, within the
        // call.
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
        // Tested here as well, since this method is public; a direct call skips the refusals, the
        // queue and OnUIActiveChange.
        if (!m_uiBindInfos.ContainsKey(ui_name)) return false;
        var record = getUiBindInfo(ui_name);
        // A record with the prefabPath "CreateRole_Win" loads Prefab/UI/CreateRole_Win; with an
        // empty one the window's name takes its place.
        var path = "Prefab/UI/" + (string.IsNullOrEmpty(record.prefabPath) ? ui_name : record.prefabPath);
        var events = EventManager.getInstance();
        if (AssetGameObjectProxy.isResDownloaded(path, GameAssetType.GameAsset_Prefab)) events.Send(UIEvent.PREPARE_OPEN_WIN, ui_name);

        if (m_loadedUIs.TryGetValue(ui_name, out var open))
        {
            open.addOnParam = data;
            // The load is still running: swapping the data is enough, as onUILoaded will show the
            // window with it.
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
        // True for a cached proxy that still has its object; it goes through onUILoaded like a
        // fresh one, so parent, controller and events are handled in one place.
        if (proxy.isLoaded())
        {
            onUILoaded(proxy);
        }
        else if (sync)
        {
            proxy.LoadRes(path, GameAssetType.GameAsset_Prefab);
            // No callback was passed to LoadRes, so the end of the load is reported by hand.
            onUILoaded(proxy);
        }
        else
        {
            if (record.canRevert) showUIProgressOfUILoading();
            // Added before LoadRes: if the callback ran inside the call and the proxy were added
            // afterwards, it would stay in the list for good.
            m_loadingUIProxyList.Add(proxy);
            proxy.LoadRes(path, GameAssetType.GameAsset_Prefab, onUILoaded, loadSyncIfPackageExist: true);
        }
        tryClearCacheUI(false);
        return true;
    }

    /// <summary>
    /// Ends each load, whether it succeeded, failed or was answered from the cache. The name comes
    /// from proxy.key, which therefore has to be set before the load starts.
    /// </summary>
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
            // Taken out before the restore below, so that this name no longer counts as open while
            // other windows come back.
            m_loadedUIs.Remove(uiName);
            // Asking for it had hidden the main frame and told the arbiter that a window is coming.
            OnUIActiveChange(record, false);
            GameDelayOptManager.getInstance().OnOpenUIFailed(uiName);
            tryRestoreUI(uiName, proxy.addOnParam);
            return;
        }

        // On the two static canvases a window hangs on an anchor group chosen by static_type;
        // elsewhere it hangs on the canvas itself.
        var onAnchor = record.type is (int)UICanvasType.StaticCanvas or (int)UICanvasType.StaticCanvasTop;
        var parent = onAnchor ? GetStaticTransform(record.static_type) : GetParentTransform(record.type);
        if (parent != null)
        {
            window.Transform.SetParent(parent, false);
            if (parent.Owner.Layer != window.Layer) window.SetLayerBelow(parent.Owner.Layer);
            window.Name = getSrcPrefabPathByUIBindInfo(uiName) + "(Clone)";
        }
        window.Transform.LocalScale = Vector3.One;
        // A cached window may be parked outside the screen; this puts it back in its remembered
        // place and switches it on.
        ActiveGameTransform(window.Transform);

        if (!string.IsNullOrEmpty(record.className))
        {
            var controller = window.GetComponent<UIControllerBase>();
            if (controller == null) controller = AddController(window, record);
            else controller.Enabled = true;
            proxy.appendCom = controller;
            if (IsGuarded(record))
            {
                var guard = window.GetOrAdd<PressGuard>();
                (guard.Open, guard.Enabled) = (controller is { IsTalk: true }, true);
            }
        }
        // Off again, because showUIWithControlClass takes an active window for one already shown
        // and would only call onUpdate.
        window.Active = false;
        showUIWithControlClass(record);
    }

    /// <summary>What stands open all the time takes every press.</summary>
    static bool IsGuarded(uiBindInfo record) => (UICanvasType)record.type is >= UICanvasType.FrameCanvas and <= UICanvasType.TopPopupCanvas or UICanvasType.ToolTipsCanvas;

    /// <summary>
    /// For a Lua window className is the script to load into a plain UIControllerBase; otherwise it
    /// names the component to add. The result is null when that component is no UIControllerBase.
    /// </summary>
    internal static UIControllerBase? AddController(SceneObject window, uiBindInfo record)
    {
        if (!record.useLuaScript) return window.AddComponent(record.className) as UIControllerBase;
        var controller = window.AddComponent<UIControllerBase>();
        controller.loadScript(record.className, false);
        return controller;
    }

    /// <summary>
    /// Needs an entry in m_loadedUIs for the record's name; the indexer throws without one.
    /// </summary>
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
        // A window already showing only gets the new data. Listeners, its place among the others,
        // WIN_OPEN and the canvas stack are left as they are.
        if (window.Active)
        {
            if (data != null) window.GetComponent<PressGuard>()?.Renew();
            controller.onUpdate(data);
            return;
        }

        controller.uiName = record.uiName;
        controller.bindInfo = record;
        PutAboveOthers(window, record);
        // Once per controller: a window kept after closing doesn't repeat Init or its net
        // listeners, while the event listeners below are added at each showing.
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
        // GetUIActive may say no at this moment; the window is then fully set up and only its
        // object is switched off.
        if (!GetUIActive(record.uiName)) window.Active = false;
        if (m_uiBindInfos.GetValueOrDefault(record.uiName).needShowBlurBg) setBlurBgState(true);
        if (!isFrame) EventManager.getInstance().Send(UIEvent.WIN_OPEN, record.uiName);
        // Asked a second time, since a listener of WIN_OPEN may have closed the window, which must
        // not enter the stack then.
        if (StillOpen()) GetParentCanvasInfo(record.type)?.OnUIShow(record);

        // Compares the proxy and not just the name: if the window was closed and opened anew
        // meanwhile, another proxy stands under the same name.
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
        // The second element of the list is taken as the frame's object; with other data only the
        // loading icon goes away.
        if (data is System.Collections.IList { Count: > 1 } list && (list[1] as SceneObject).OrNull() is { } frame) frame.Active = GetUIActive(UINameDict.UIFrame);
        SetLoadingIconActive(false);
        return true;
    }

    /// <summary>Refuses, with a hint, what is barred on the current kind of cross-server map.</summary>
    public bool isKuaFuLimt(int kuaFuLimit)
    {
        var game = GameMain.getInstance();
        // Both numbers are bit masks: map 2 against limit 6 gives 2 and refuses, against limit 4
        // gives 0 and passes. A limit of 0 bars nothing, nor is anything barred without a
        // GameMain.
        if (game == null || (game.isKuaFuMap & kuaFuLimit) == 0) return false;
        ShowHintMsg(UITexts.NotOnForeignServer);
        return true;
    }

    public bool checkKuaFu(int limit) => false;

    public bool IsShow(string ui_name) => getUiGameObjectByName(ui_name) is { Active: true };

    /// <summary>
    /// True from the start of the load, so also for a window that is not visible yet or is hidden
    /// for a while; IsShow asks for an active object.
    /// </summary>
    public bool IsOpen(string uiName) => m_loadedUIs.ContainsKey(uiName);

    public SceneObject? getUiGameObjectByName(string uiName) =>
        !string.IsNullOrEmpty(uiName) && m_loadedUIs.TryGetValue(uiName, out var proxy) ? proxy.getAssetItemAsGameObject().OrNull() : null;

    public UIControllerBase? getUICountollerBase(string uiName) => getUiGameObjectByName(uiName)?.GetComponent<UIControllerBase>().OrNull();

    public bool CheckGameCurState(int state) => (int)GameStateMgr.getInstance().m_gameCurState == state;

    public SceneObject? createUIGameObject(int CType) => (ECustomUIGameObjectType)CType switch
    {
        ECustomUIGameObjectType.UI_Text => new SceneObject("Text", typeof(RectNode), typeof(Text)),
        ECustomUIGameObjectType.UI_Image => new SceneObject("Image", typeof(RectNode), typeof(Image)),
        _ => null,
    };

    public void enterGame() { }
}
