/*
 * Closes windows in favour of another one and remembers how to bring them back. TryTempCloseUI
 * collects them in one RestoreUIInfo, filed in m_RestoreUIDict under the key of the window being
 * opened. An entry ends in one of three ways: tryRestoreUI reopens its windows, clearRestoreDic
 * closes them for good, closeRevertUI merely forgets them. The key is computed anew at each end,
 * so the main frame has to be named with the same frame id both times.
 */
namespace Client;

// A window can close others for as long as it is open itself.
public sealed partial class UIManager
{
    /// <summary>
    /// One entry per key from GetRestoreUIKey; a later opener with the same key replaces the
    /// earlier entry.
    /// </summary>
    readonly Dictionary<string, RestoreUIInfo> m_RestoreUIDict = [];

    public sealed class UIOpenInfo
    {
        public string uiName = "";
        public object? data;
        public string? key;
    }

    public sealed class RestoreUIInfo(UIManager manager, UIOpenInfo opener)
    {
        readonly UIManager uiManager = manager;
        public readonly UIOpenInfo newOpenUI = opener;
        public List<UIOpenInfo>? tempCloseUIList;

        public void addTempCloseUI(string uiName, object? data) => (tempCloseUIList ??= []).Add(new UIOpenInfo { uiName = uiName, data = data });

        public bool hasTempCloseUI(string uiName) => tempCloseUIList?.Exists(x => x.uiName == uiName) ?? false;

        public void restoreUI()
        {
            foreach (var closed in tempCloseUIList?.ToArray() ?? [])
            {
                var window = uiManager.getUiGameObjectByName(closed.uiName);
                // The object is gone, as after a real close, so the window takes the whole road of
                // Show again with the data kept for it.
                if (window == null)
                {
                    uiManager.Show(closed.uiName, closed.data);
                    continue;
                }
                // The window was only hidden and still has its state; being switched on is enough,
                // except for the main frame, which is shown again with its data.
                window.Active = true;
                if (window.GetComponent<UIFrame>() is not { } frame) continue;
                frame.Show(closed.data);
                uiManager.m_loadedUIs[closed.uiName].addOnParam = closed.data;
            }
        }

        public void Clear()
        {
            // A window that was really closed has no controller to be found any more and is
            // skipped.
            foreach (var closed in tempCloseUIList?.ToArray() ?? []) uiManager.getUICountollerBase(closed.uiName)?.Close();
        }
    }

    public void Show(string ui_name, object? data, List<string>? tempCloseUIs)
    {
        // Shared by all names through the ref parameter and created at the first window that is
        // really open, so they come back together; if none is open, nothing is recorded.
        RestoreUIInfo? info = null;
        // A copy: closing a window can refill the caller's list.
        foreach (var name in tempCloseUIs?.ToArray() ?? [])
            if (name != ui_name) TryTempCloseUI(ui_name, data, ref info, name);
        Show(ui_name, data);
    }

    public void Show(string ui_name, object? data, string tempCloseUI)
    {
        RestoreUIInfo? info = null;
        TryTempCloseUI(ui_name, data, ref info, tempCloseUI);
        Show(ui_name, data);
    }

    public void Show(string ui_name, int winID, int selID, string tempCloseUI) => Show(ui_name, new[] { winID, selID }, tempCloseUI);

    public void TryTempCloseUI(string ui_name, object? data, ref RestoreUIInfo? info, string tempCloseUI)
    {
        if (string.IsNullOrEmpty(tempCloseUI) || getUICountollerBase(tempCloseUI) is not { } controller) return;
        var name = controller.bindInfo.uiName;
        if (string.IsNullOrEmpty(name) || !m_loadedUIs.TryGetValue(name, out var proxy) || proxy.getInstObj() == null) return;
        info ??= new RestoreUIInfo(this, new UIOpenInfo { uiName = ui_name, data = data });
        if (controller is UIFrame frame)
        {
            // In place: the data that brings the frame back then names the tab that was open.
            if (proxy.addOnParam is int[] { Length: >= 2 } opened) opened[1] = frame.getCurrTabIndex();
            controller.CloseUI();
        }
        // Read after the tab was written into the array: [7, 0] with tab 2 open is kept as [7, 2].
        info.addTempCloseUI(name, proxy.addOnParam);
        m_RestoreUIDict[GetRestoreUIKey(info.newOpenUI.uiName, info.newOpenUI.data)] = info;
        // A window can make way for itself, such as the main frame for another frame id; it is
        // recorded but must not be hidden, as it is about to be shown.
        if (ui_name == tempCloseUI) return;
        // Windows of the scene canvas are really closed and have to be opened anew later; the
        // others are only switched off and keep their state.
        if (controller.bindInfo.type == (int)UICanvasType.SceneCanvas)
        {
            controller.Close();
            return;
        }
        controller.Owner.Active = false;
        OnUIActiveChange(controller.bindInfo, false);
    }

    /// <summary>The window's name; for the main frame also the frame that it shows.</summary>
    public string GetRestoreUIKey(string ui_name, object? data)
    {
        if (ui_name != UINameDict.UIFrame) return ui_name;
        // Data [7, 2] gives the name plus "_7". The tab stays out of the key because
        // TryTempCloseUI overwrites it in place, and the entry could not be found afterwards.
        if (data is int[] { Length: >= 2 } ids) return ui_name + "_" + ids[0];
        Util.LogErrorFormat("UI 参数异常 {0} {1}", ui_name, data);
        return "";
    }

    public void tryRestoreUI(string ui_name, object? data)
    {
        // The count is tested first, which spares the error log of GetRestoreUIKey when nothing
        // waits. The entry is removed before the restore, so a nested call can't run it twice.
        if (m_RestoreUIDict.Count > 0 && m_RestoreUIDict.Remove(GetRestoreUIKey(ui_name, data), out var info)) info.restoreUI();
    }

    /// <summary>Really closes what was closed only for a while.</summary>
    void clearRestoreDic()
    {
        // Copied and emptied before the closing, so that a window closed here finds no entry from
        // which others would reopen.
        var waiting = m_RestoreUIDict.Values.ToArray();
        m_RestoreUIDict.Clear();
        foreach (var info in waiting) info.Clear();
    }

    void closeRevertUI() => m_RestoreUIDict.Clear();
}
