namespace Client;

// The back key closes every open window but those of the skip list.
public sealed partial class UIManager
{
    readonly HashSet<string> skipUI = [];
    /// <summary>Windows beside which one steers and fights on.</summary>
    readonly HashSet<string> leavesKeys = [];

    public void onLoadUISkipConfig()
    {
        foreach (var element in ConfigXml.ParseRoot(ConfigStreams.ReadText("stream/xml/uiSkip"), "Config").Elements())
        {
            if (element.GetAttribute("ui") is { Length: > 0 } name) skipUI.Add(name);
            if (element.GetAttribute("leavesKeys") is { Length: > 0 } window) leavesKeys.Add(window);
        }
    }

    public bool isInSkipUI(string uiname) => skipUI.Contains(uiname);

    // In the game hall's edition the panel of functions is always there.
    static bool IsFunctionPanelOpen => GameFunctionBtmState && !AppConst.isPzGame();

    /// <summary>Menus are no windows, but the back key closes them, too.</summary>
    [LuaHidden]
    public int OpenMenus =>
        new[] { _changeStrongerMenuUI is { IsMenuOpen: true }, PopMenuManager.IsOpen, TopFunctionManager.getInstance().IsChildBtnGroupOpen, IsFunctionPanelOpen }.Count(open => open);

    public bool getBackUI()
    {
        Util.LogWarning("getBackUI start");
        var menus = OpenMenus;
        _changeStrongerMenuUI?.hidePopMenu();
        PopMenuManager.Hide();
        TopFunctionManager.getInstance().HideChildBtnGroup();
        var closed = OpenMenus < menus;
        // A window that was closed for another comes back with that one's end, and is closed after it.
        var openers = m_RestoreUIDict.Values.Select(info => info.newOpenUI.uiName).Reverse();
        foreach (var name in openers.Where(m_uiBindInfos.ContainsKey).Union(m_uiBindInfos.Keys).ToArray())
        {
            if (!m_loadedUIs.ContainsKey(name)) continue;
            Util.LogWarning("Clear all UI:" + name);
            if (name == UINameDict.LoginUI && IsShow(name))
            {
                if (LoginUi.checkHasUiShow()) closed = true;
            }
            else if (name == UINameDict.UIFrame && IsShow(name))
            {
                if (getUICountollerBase(name) is not UIFrame frame) continue;
                frame.Close();
                closed = true;
            }
            else if (!isInSkipUI(name))
            {
                Close(name);
                closed = true;
            }
        }
        // What was opened from there closes first.
        if (!closed && IsFunctionPanelOpen) EventManager.getInstance().Send(UIEvent.SETTOPFUN_BTM_ACTIVATE, false);
        else if (!closed) SDKMgr.getInstance().exitGame();
        return false;
    }
}
