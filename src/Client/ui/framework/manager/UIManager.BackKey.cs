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

    public bool getBackUI()
    {
        Util.LogWarning("getBackUI start");
        // A menu is no window.
        var closed = _changeStrongerMenuUI is { IsMenuOpen: true };
        if (closed) _changeStrongerMenuUI!.hidePopMenu();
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
        if (!closed) SDKMgr.getInstance().exitGame();
        return false;
    }
}
