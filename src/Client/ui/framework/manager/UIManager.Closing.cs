namespace Client;

// Closing parks windows that are wanted again soon, and destroys the others.
public sealed partial class UIManager
{
    public const float CACHE_TIME = 600;
    const int PooledTitles = 10;

    readonly Dictionary<string, CacheUIVo> m_uiCacheDict = [];

    /// <summary>A parked window, and when it may go.</summary>
    sealed class CacheUIVo
    {
        public AssetGameObjectProxy? uiProxy;
        public float freeTime;
    }

    AssetGameObjectProxy? TakeCached(string uiName)
    {
        if (!m_uiCacheDict.TryGetValue(uiName, out var entry)) return null;
        var proxy = entry.uiProxy;
        entry.uiProxy = null;
        return proxy;
    }

    public void Close(string ui_name)
    {
        if (!m_loadedUIs.Remove(ui_name, out var proxy)) return;
        var record = getUiBindInfo(ui_name);
        var park = false;
        if (m_uiBindInfos.ContainsKey(ui_name))
        {
            if (record.needShowBlurBg) setBlurBgState(false);
            park = record.needCache;
            if (record.type == (int)UICanvasType.FrameCanvas && ui_name != UINameDict.UIFrame)
                SetUIActive(UINameDict.UIFrame, true, (int)EUIHideType.FrameCanvasUsed);
        }
        var loaded = proxy.isLoaded();
        if (loaded) CloseController(proxy);
        var data = proxy.addOnParam;
        if (park && loaded) ParkWindow(ui_name, proxy);
        else ReleaseWindow(proxy);

        GetParentCanvasInfo(record.type)?.OnUIClose(record);
        EventManager.getInstance().Send(UIEvent.WIN_CLOSE, ui_name);
        if (ui_name == UINameDict.UIFrame) curOpenFrameElementId = 0;
        OnUIActiveChange(record, false);
        tryRestoreUI(ui_name, data);
    }

    static void CloseController(AssetGameObjectProxy proxy) => (proxy.appendCom as UIControllerBase).OrNull()?.CloseUI();

    void ParkWindow(string uiName, AssetGameObjectProxy proxy)
    {
        if (!m_uiCacheDict.TryGetValue(uiName, out var entry)) m_uiCacheDict[uiName] = entry = new CacheUIVo();
        if (entry.uiProxy != null)
        {
            Util.LogErrorFormat("UI:{0}缓存错误", uiName);
            ReleaseWindow(proxy);
            return;
        }
        // A parked window goes on living, far outside the picture.
        proxy.getTransform().OrNull()?.GetComponent<PressGuard>()?.Enabled = false;
        HideGameTransform(proxy.getTransform());
        entry.uiProxy = proxy;
        entry.freeTime = GameTime.Now + CACHE_TIME;
    }

    void ReleaseWindow(AssetGameObjectProxy proxy)
    {
        m_loadingUIProxyList.Remove(proxy);
        if (proxy.getTransform().OrNull() is { } window) RemoveGameTransform(window);
        proxy.destroy();
    }

    public void tryClearCacheUI(bool force)
    {
        foreach (var entry in m_uiCacheDict.Values)
        {
            if (entry.uiProxy == null || (!force && GameTime.Now < entry.freeTime)) continue;
            ReleaseWindow(entry.uiProxy);
            entry.uiProxy = null;
        }
    }

    /// <summary>Closes everything that is stacked on the canvases and forgets all hide marks.</summary>
    public void ClearSceneUI()
    {
        ClearPopupMenus();
        clearRestoreDic();
        closeRevertUI();
        for (var i = 1; i < CanvasCount; i++) GameCanvas[i]?.ClearOpenUIList();
        m_uiHideMarkDict.Clear();
    }

    bool onLoadSceneStart(string eventName, object? data)
    {
        ClearSceneUI();
        Close(UINameDict.UIFrame);
        CloseSmallWindows();
        return true;
    }

    /// <summary>Those that belong to what they were opened from: a page of the main frame, or a map.</summary>
    internal void CloseSmallWindows()
    {
        foreach (var name in m_loadedUIs.Keys.ToArray())
            if (m_uiBindInfos.GetValueOrDefault(name).isMessageBoxUI) Close(name);
    }

    /// <summary>After a map change: closes the windows that the configuration lists for it.</summary>
    public void HideSomePopFrame()
    {
        var data = DataManager.getInstance();
        foreach (var record in data.popUIElementList ?? [])
            if (data.isChangeMapHide(record.uiName)) Close(record.uiName);
    }

    public void ClearAllUI()
    {
        GameDelayOptManager.getInstance().Clear();
        FunctionGuideModel.getInstance().disableGuideHllowOutMask();
        if (_messageBoxUI.Alive())
        {
            _messageBoxUI.Clear();
            HideMessageBox();
        }
        _GameHintMgr.OrNull()?.closeAllHint();
        ClearSceneUI();
        foreach (var name in m_uiBindInfos.Keys.ToArray()) Close(name);
        HideJoystickGroups();
        m_loadedUIs.Clear();
        m_uiBindInfos.Clear();
        isInitLoginUI = false;
        isInitGameUI = false;
        ClearPopupMenus();
        if (m_titleManager != null) m_titleManager.ClearAllTitle(PooledTitles);
        foreach (var proxy in m_loadingUIProxyList) proxy.destroy();
        m_loadingUIProxyList.Clear();
        tryClearCacheUI(true);
        ClearAutoMarks();
        GameFunctionBtmState = AppConst.isPzGame();
    }

    /// <summary>Drops the open windows of one set together with their records. There is no event and no stack change.</summary>
    public void ClearUIByuiType(int type)
    {
        foreach (var (name, record) in m_uiBindInfos.ToArray())
        {
            if (record.uiType != type || !m_loadedUIs.Remove(name, out var proxy)) continue;
            // Without this step the dead window's handlers would stay on the bus and in the network registry.
            CloseController(proxy);
            ReleaseWindow(proxy);
            m_uiBindInfos.Remove(name);
        }
        if (type == m_uiType) m_uiType = (int)UIType.UI_NONE;
    }

    public void ResetCanvas()
    {
        for (var i = 1; i < CanvasCount; i++) ForceActiveCanvas(i);
        // Whoever held the presses back, such as the effect of an arrival, may have gone with the game.
        DisableGameMouse.clearAllState();
        UpdateDisableGameMouse();
        onSceneCanvasVisibleChange();
    }

    public void ClearBgObjectState() => m_UIRoot.OrNull()?.GetComponent<UIRoot>()?.clearBgObjectState();
}
