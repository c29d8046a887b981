namespace Client;

// Windows, canvases and anchor groups show exactly while none of their hide reasons is set.
public sealed partial class UIManager
{
    const int SceneLoading = 7;
    const int LowConsumption = 8;

    readonly Dictionary<string, int> m_uiHideMarkDict = [];
    public int lowConsumptionDisibleMinCanvas = 4;
    public int lowConsumptionDisibleMaxCanvas = 10;
    SceneObject? focusBeforeRest;

    static void ShowWhenFree(SceneObject? target, BitStateUtil reasons)
    {
        if (target.Alive() && target.Active == reasons.isUse()) target.Active = !reasons.isUse();
    }

    /// <summary>Takes the reason <paramref name="type"/> away (active) or sets it. The mark belongs to the name, open or not.</summary>
    public void SetUIActive(string uiName, bool active, int type)
    {
        var mark = m_uiHideMarkDict.GetValueOrDefault(uiName);
        BitStateUtil.SetBitState(ref mark, !active, type);
        m_uiHideMarkDict[uiName] = mark;
        var window = getUiGameObjectByName(uiName);
        if (window == null || window.Active == (mark == 0)) return;
        // The main frame appears when its first page is there.
        if (mark == 0 && uiName == UINameDict.UIFrame && UIFrame.isLoading) return;
        window.Active = mark == 0;
        if (m_uiBindInfos.ContainsKey(uiName)) OnUIActiveChange(getUiBindInfo(uiName), active);
    }

    public bool GetUIActive(string uiName) => m_uiHideMarkDict.GetValueOrDefault(uiName) == 0;

    /// <summary>Whether an open window has the keys. All that lie over the map do, but for those beside which one steers on.</summary>
    [LuaHidden]
    public bool HasKeys()
    {
        foreach (var name in m_loadedUIs.Keys)
            if ((UICanvasType)getUiBindInfo(name).type is UICanvasType.FrameCanvas or UICanvasType.PopupCanvas or UICanvasType.TopPopupCanvas
                && !leavesKeys.Contains(name) && IsShow(name)) return true;
        return false;
    }

    public void ClearUIActiveMark(string uiName)
    {
        if (m_uiHideMarkDict.ContainsKey(uiName)) m_uiHideMarkDict[uiName] = 0;
    }

    /// <summary>A window of the frame canvas hides the main frame while it shows.</summary>
    public void OnUIActiveChange(uiBindInfo bindInfo, bool visible)
    {
        if (bindInfo.type == (int)UICanvasType.FrameCanvas && bindInfo.uiName != UINameDict.UIFrame)
            SetUIActive(UINameDict.UIFrame, !visible, (int)EUIHideType.FrameCanvasUsed);
    }

    public void SetCanvasActive(int canvasType, bool active, int type)
    {
        var info = GetParentCanvasInfo(canvasType);
        if (info == null) return;
        info.activeState.setState(!active, type);
        // Recorded only: the canvas stays hidden until the state ends.
        if (GameMain.isLowConsumptionState && type != LowConsumption
            && canvasType > lowConsumptionDisibleMinCanvas && canvasType <= lowConsumptionDisibleMaxCanvas) return;
        ShowWhenFree(info.transform.OrNull()?.Owner, info.activeState);
        if (canvasType == (int)UICanvasType.SceneCanvas) onSceneCanvasVisibleChange();
    }

    public void ForceActiveCanvas(int canvasType)
    {
        var info = GetParentCanvasInfo(canvasType);
        if (info == null) return;
        info.activeState.clearAllState();
        ShowWhenFree(info.transform.OrNull()?.Owner, info.activeState);
    }

    public void onSceneCanvasVisibleChange()
    {
        if (GetParentTransform((int)UICanvasType.SceneCanvas) is { Owner.Active: true } && m_titleManager.Alive())
            m_titleManager.makeNeedUpdateMainPlayerTitlePosition();
    }

    public void setStaticLayoutCanvasActive(int layoutType, bool active, int type) => GetStaticlayoutVo(layoutType)?.setVisible(active, type);

    bool onLoadingStart(string eventName, object? data)
    {
        SetCanvasActive((int)UICanvasType.ToolTipsCanvas, false, SceneLoading);
        SetLoadingIconActive(false);
        return true;
    }

    bool onLoadingFinish(string eventName, object? data)
    {
        SetCanvasActive((int)UICanvasType.ToolTipsCanvas, true, SceneLoading);
        SetLoadingIconActive(false);
        return true;
    }

    bool onLowConsumptionStateChange(string eventName, object? data)
    {
        var rests = Input.Resting = GameMain.isLowConsumptionState;
        if (rests) focusBeforeRest ??= PointerHub.Current.Selected;
        ForceActiveCanvas((int)UICanvasType.MovieCanvas);
        for (var i = lowConsumptionDisibleMinCanvas; i < lowConsumptionDisibleMaxCanvas; i++)
            SetCanvasActive(i, !rests, LowConsumption);
        if (rests || focusBeforeRest is not { } focus) return true;
        PointerHub.Current.Select(focus.OrNull());
        focusBeforeRest = null;
        return true;
    }
}
