/*
 * Opens and closes particular windows: the gold and charge dialogs, skill tips, chat bubbles, web
 * pages and the debug view. Windows go through UIManager, while a web page takes one of three ways
 * in ShowWebDialog. Two static fields outlive the calls: the record behind the bubble, and the web
 * panel, which ShowWebDialog creates and onWebViewClose destroys.
 */
namespace Client;

public static partial class UIMiscUtils
{
    static readonly MovieChatBubbleVo movieChatBubbleVo = new();
    static WebView? webView;

    public static void showGoldNotEnoughTips(object? data)
    {
        UIManager.getInstance().HideOwnQuestion();
        UIManager.getInstance().Show(UINameDict.GoldNotEnoughTips, data);
    }

    public static void onConfirmChargeClick(object? data)
    {
        UIManager.getInstance().HideOwnQuestion();
        gotoCharge();
    }

    public static void gotoCharge()
    {
        var ui = UIManager.getInstance();
        if (AppConst.iosVerfiying) ui.Show(UINameDict.CheckChargeMainFrame, 1);
        else ui.Show(UINameDict.ChargeMainFrame, null, ui.GetCanvasActiveUIs());
        // Sent whichever window was chosen, and only after its Show call.
        EventManager.getInstance().Send(UIEvent.GOTO_CHARGE);
    }

    /// <summary>
    /// Closes these two windows only, and each only if it is shown.
    /// </summary>
    public static void closeUI()
    {
        foreach (var name in new[] { UINameDict.ActiveRewardTips, UINameDict.EquipGuardDue })
            if (UIManager.getInstance().IsShow(name)) UIManager.getInstance().Close(name);
    }

    /// <summary>
    /// The tip gets bare numbers, so their order is the contract: main skill, sub skill, level.
    /// </summary>
    public static void showSubSkillTips(uint mainSkillId, uint subSkillId, uint skillLv) =>
        ToolTipsManager.getInstance().showToolTips(SubSkillTips, new[] { mainSkillId, subSkillId, skillLv }, true);

    /// <summary>One record serves all calls: a bubble that is still open shows the newest.</summary>
    public static void showMovieChatBubble(int type, string bubbleStr, float showX, float showY, float showTime, int param)
    {
        // Cleared first, so that nothing of the last bubble can remain in a field that isn't set
        // below.
        movieChatBubbleVo.clear();
        movieChatBubbleVo.type = type;
        movieChatBubbleVo.bubbleStr = bubbleStr;
        movieChatBubbleVo.showPos = new Vector2(showX, showY);
        movieChatBubbleVo.showDurTime = showTime;
        movieChatBubbleVo.param = param;
        UIManager.getInstance().Show(UINameDict.MovieChatBubbleUI, movieChatBubbleVo);
    }

    /// <summary>Opens a web page: in the browser, through the platform, or in a panel with these margins.</summary>
    public static void ShowWebDialog(string path, int openType, int top, int bottom, int left, int right)
    {
        var log = UIManager.getInstance();
        // The query may hold a token.
        log.AddUserLogInPhone($"ShowWebDialog:{WebAddress.WithoutQuery(path)} type:{openType} pos:{top} {bottom} {left} {right}");
        // The path comes from scripts and servers: anything but a web address could start a program.
        if (!Uri.TryCreate(path, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
        {
            log.AddUserLogInPhone("ShowWebDialog:Error msg:no web address");
            return;
        }
        try
        {
            // Windows opens the browser whatever openType says; the margins matter only to the
            // panel in the last branch.
            if (AppConst.isWinPlatform())
            {
                Device.OpenAddress(path);
            }
            else if (openType != 0)
            {
                SDKMgr.getInstance().openUrl(path, openType);
            }
            else
            {
                // The panel is reused for as long as it lives.
                if (webView == null) webView = AppConst.getGameManagerNode().GetOrAdd<WebView>();
                webView.AddCallback("Close", onWebViewClose);
                // The order here is left, top, right, bottom, unlike that of this method's own
                // parameters.
                webView.SetMargins(left, top, right, bottom);
                webView.Load(path);
            }
        }
        catch (Exception e)
        {
            // A failure ends in the log, so the caller gets no sign of it.
            log.AddUserLogInPhone("ShowWebDialog:Error msg:" + e.Message);
        }
    }

    public static void onWebViewClose(string pram)
    {
        // A second close message finds no live panel and ends here.
        if (!webView.Alive()) return;
        webView.Close();
        Objects.Destroy(webView);
        // Without this the field would go on holding the destroyed panel; null makes ShowWebDialog
        // get a new one.
        webView = null;
    }

    public static void ShowDebugWinInPhone()
    {
        // The launch may have made one already; two would lie on each other.
        if (Objects.FindAny<ShowDebugInPhone>(true) == null)
            (SceneObject.Find(AppConst.PhoneDebugNode) ?? new SceneObject(AppConst.PhoneDebugNode)).AddComponent<ShowDebugInPhone>();
        // Also applies to a window that was there before this call.
        ShowDebugInPhone.setShowLevel(ShowDebugInPhone.ShowLogLevel.ShowLevel_GM);
    }
}
