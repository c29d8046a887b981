namespace Client;

// The newest window of a canvas hides the one below it, and everything on the canvases above.
public sealed partial class UIManager
{
    readonly List<string> activeUIs = [];

    public sealed partial class GameCanvasVo
    {
        static bool needAddList(uiBindInfo record) => record.canRevert && record.type > (int)UICanvasType.StaticCanvasTop;

        internal void OnUIShow(uiBindInfo record)
        {
            var name = record.uiName;
            if (ui_base_Z > 0 && uiManager.getUiGameObjectByName(name)?.Transform is { } window)
                window.LocalPosition = window.LocalPosition with { Z = -ui_base_Z };
            if (!needAddList(record)) return;
            // Whoever is asked for shows, also above a lower canvas that had hidden it.
            uiManager.SetUIActive(name, true, (int)EUIHideType.HightUIOpen);
            uiManager.SetUIActive(name, true, (int)EUIHideType.LowCanvasUIOpen);
            var place = openUIList.IndexOf(name);
            if (place >= 0 && place == openUIList.Count - 1) return;
            if (place >= 0) openUIList.RemoveAt(place);
            if (openUIList.Count > 0) uiManager.SetUIActive(openUIList[^1], false, (int)EUIHideType.HightUIOpen);
            openUIList.Add(name);
            if (place < 0) SetHigherVisible(false);
        }

        internal void OnUIClose(uiBindInfo record)
        {
            if (!needAddList(record)) return;
            var place = openUIList.IndexOf(record.uiName);
            if (place >= 0)
            {
                uiManager.SetUIActive(record.uiName, true, (int)EUIHideType.LowCanvasUIOpen);
                openUIList.RemoveAt(place);
                if (place == openUIList.Count && place > 0) uiManager.SetUIActive(openUIList[^1], true, (int)EUIHideType.HightUIOpen);
            }
            if (openUIList.Count == 0) SetHigherVisible(true);
        }

        void SetHigherVisible(bool visible)
        {
            for (var i = canvasType + 1; i < CanvasCount; i++) uiManager.GameCanvas[i]?.SetUIVisible(visible, (int)EUIHideType.LowCanvasUIOpen);
        }

        public void SetUIVisible(bool visible, int type)
        {
            // A copy: a window that hides may close others.
            foreach (var name in openUIList.ToArray()) uiManager.SetUIActive(name, visible, type);
        }

        /// <summary>The top window while it shows, else the empty text.</summary>
        public string GetActiveUI() =>
            openUIList.Count > 0 && uiManager.GetUIActive(openUIList[^1]) && uiManager.IsShow(openUIList[^1]) ? openUIList[^1] : "";

        public List<string>? GetOpenUIList() => openUIList.Count == 0 ? null : [.. openUIList];

        public void ClearOpenUIList()
        {
            foreach (var name in openUIList.ToArray()) uiManager.Close(name);
            openUIList.Clear();
        }
    }

    /// <summary>The visible top window of every canvas. The next call refills the same list.</summary>
    public List<string> GetCanvasActiveUIs()
    {
        activeUIs.Clear();
        foreach (var canvas in GameCanvas)
            if (canvas?.GetActiveUI() is { Length: > 0 } name) activeUIs.Add(name);
        return activeUIs;
    }

    public bool CanvasHasActiveUI(int type) => GetParentCanvasInfo(type)?.GetActiveUI().Length > 0;

    /// <summary>Also windows that hide no others.</summary>
    public bool HasWindow(int type) => ShownOn(type).Any();

    IEnumerable<SceneObject> ShownOn(int type) =>
        m_loadedUIs.Keys.Where(name => getUiBindInfo(name).type == type && IsShow(name)).Select(name => getUiGameObjectByName(name)!);

    const int OrderStep = 2, MostAbove = 8;

    /// <summary>Particles are drawn just above their canvas, so a window that opens over another of the same canvas gets an order above them.</summary>
    void PutAboveOthers(SceneObject window, uiBindInfo record)
    {
        if (record.type is not ((int)UICanvasType.PopupCanvas or (int)UICanvasType.TopPopupCanvas) || GetParentCanvas(record.type) is not { } canvas) return;
        var highest = ShownOn(record.type).Where(other => other != window).Select(other => OrderOf(other.GetComponent<Canvas>() ?? canvas)).DefaultIfEmpty(-1).Max();
        if (highest < 0 && window.GetComponent<Canvas>() == null) return;
        var own = window.GetOrAdd<Canvas>();
        own.OwnOrder = highest >= 0;
        own.SortingOrder = Math.Min(highest + OrderStep, canvas.SortingOrder + MostAbove);
    }

    /// <summary>The order in which a canvas is drawn.</summary>
    [LuaHidden]
    public static int OrderOf(Canvas? canvas) => canvas == null ? 0 : canvas.OwnOrder ? canvas.SortingOrder : canvas.Root.SortingOrder;
}
