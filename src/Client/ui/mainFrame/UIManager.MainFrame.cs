/*
 * Opens and closes the main frame and tells which frame, tab and element it shows. Both forms of
 * ShowMainFrame clear other windows through PerOpenMainFrame and then call Show with an array of
 * frame, tab and sub-tab, which UIFrame reads by position. Pop frames are known by number, and
 * NameOfPop turns that into a window name.
 */
namespace Client;

// The doors to the tabbed main frame, and to windows that others know by a number only.
public sealed partial class UIManager
{
    public void ShowMainFrame(int id, int tabId, int subTabId)
    {
        // A request made during loading is dropped, not queued.
        if (UIFrame.isLoading) return;
        PerOpenMainFrame("");
        // The list of active windows is taken after PerOpenMainFrame, so it holds what is left
        // open.
        Show(UINameDict.UIFrame, new[] { id, tabId, subTabId }, GetCanvasActiveUIs());
    }

    /// <summary>Keeps one window, closed for the time being; it returns when this frame closes.</summary>
    public void ShowMainFrame(int id, int tabId, int subTabId, string tempCloseUI)
    {
        // With no window to keep, or the frame itself named, the plain form does the work.
        if (string.IsNullOrEmpty(tempCloseUI) || tempCloseUI == UINameDict.UIFrame)
        {
            ShowMainFrame(id, tabId, subTabId);
            return;
        }
        if (UIFrame.isLoading) return;
        PerOpenMainFrame(tempCloseUI);
        Show(UINameDict.UIFrame, new[] { id, tabId, subTabId }, tempCloseUI);
    }

    public void PerOpenMainFrame(string tempCloseUI)
    {
        for (var i = (int)UICanvasType.FrameCanvas; i < CanvasCount; i++)
            foreach (var name in GameCanvas[i]?.GetOpenUIList() ?? [])
                if (name != UINameDict.UIFrame && name != tempCloseUI) Close(name);
        // Those that stood over the map would hide the page.
        if (IsShow(UINameDict.UIFrame)) return;
        // Works on a copy of the keys, so that Close may change m_loadedUIs during the loop.
        foreach (var name in m_loadedUIs.Keys.ToArray())
            if (name != tempCloseUI && !isInSkipUI(name) && getUiBindInfo(name).type == (int)UICanvasType.PopupCanvas && IsShow(name)) Close(name);
    }

    public void ShowLimitBuyActUI() => ShowMainFrame(49, 0, 0);

    public void HideMainFrame()
    {
        closeRevertUI();
        Close(UINameDict.UIFrame);
    }

    public void ShowPopFrame(int popid, int tabId) => Show(NameOfPop(popid), new[] { tabId });

    public void closePopFrame(int popid) => Close(NameOfPop(popid));

    /// <summary>
    /// The first match wins. An unknown number gives an empty name, which goes on to Show or Close
    /// as it is.
    /// </summary>
    static string NameOfPop(int popid)
    {
        foreach (var record in DataManager.getInstance().popUIElementList ?? [])
            if (record.popid == popid) return record.uiName;
        return "";
    }

    public bool isFrameElementOpen(int elementId) => elementId == curOpenFrameElementId && IsShow(UINameDict.UIFrame);
    /// <summary>
    /// Compares the number even while the frame is not shown; isFrameElementOpen asks for both.
    /// </summary>
    public bool isCurrFrameElementId(int elementId) => elementId == curOpenFrameElementId;
    public int getCurrFrameElementId() => IsShow(UINameDict.UIFrame) ? curOpenFrameElementId : 0;
    /// <summary>
    /// 0 means the first tab as well as no shown frame.
    /// </summary>
    public int getCurrFrameOpenTab() => ShownFrame()?.getCurrTabIndex() ?? 0;
    public int getCurrFrameOpenId() => ShownFrame()?.getFraneID() ?? 0;

    UIFrame? ShownFrame() => IsShow(UINameDict.UIFrame) ? getUICountollerBase(UINameDict.UIFrame) as UIFrame : null;
}
