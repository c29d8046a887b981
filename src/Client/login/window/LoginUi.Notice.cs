/*
 * Runs two panels of the login window, the notice and the user agreement. InitNotice and
 * InitProtocol look up the parts, connect the close buttons and have to run before a panel is
 * used. onShowProtocolInfo reads an agreement from XML, showProtocol spreads its paragraphs over
 * reusable rows, and OnAfterFrame stacks them once their heights are known.
 * firstProtocolTextHeight links the last two: 0 asks for placing, a positive sum waits to be
 * confirmed, and Settled ends the work.
 */
using System.Xml;

namespace Client;

public sealed partial class LoginUi
{
    internal const string ShowProtocolInfo = "ShowProtocolInfo";
    const int ClicksToLog = 11;
    /// <summary>Rows that were not placed yet lie out of sight.</summary>
    const float Parked = 1000;
    /// <summary>
    /// A sum of heights isn't negative, so this can't be mistaken for one.
    /// </summary>
    const float Settled = -1;

    Text? noticeText;
    GameNoticeVo noticeInfo = new();
    int clickNoticeBtnClickCount;
    bool noticeAwaited;
    /// <summary>Somebody types or chooses already: news that come now wait for the next time, behind their button.</summary>
    bool isBusy;
    /// <summary>
    /// Static, so it outlives the window when the login is opened anew.
    /// </summary>
    static string newsRead = "";
    Transform? protocolTextParent;
    SceneObject? protocolTextRender;
    Text? protocolTitleText;
    /// <summary>The document that the rows hold.</summary>
    string curProtocolFilePath = "";
    /// <summary>The height of all rows at the last layout.</summary>
    float firstProtocolTextHeight = Settled;

    void InitNotice()
    {
        noticePanel = Transform.Part("notice");
        noticeText = noticePanel?.Part<Text>("popFrameWindow/backGroud1/Viewport/Content");
        registerBtnClick("notice/popFrameWindow/CommonButton", _ => onNoticeCloseClick());
        registerBtnClick("notice/popFrameWindow/CloseButton", _ => onNoticeCloseClick());
        SetActive(noticePanel, false);
    }

    void selectedNotice(bool on, GameNoticeVo notice)
    {
        // An empty notice leaves the former text standing. Line breaks arrive as a backslash and
        // an n and become real ones here.
        if (on && notice.notice.Length > 0 && noticeText.Alive()) noticeText.Value = notice.notice.Replace("\\n", "\n");
    }

    public void setNoticeState() => selectedNotice(true, noticeInfo);

    void onNoticeBtnClick()
    {
        SetActive(noticePanel, true);
        // The count goes up before the mode is tested, so clicks made without developer mode count
        // too; from the eleventh on, each click opens the log.
        if (++clickNoticeBtnClickCount < ClicksToLog || !DeveloperMode.On) return;
        UIMiscUtils.ShowDebugWinInPhone();
        ShowDebugInPhone.setShowLevel(ShowDebugInPhone.ShowLogLevel.ShowLevel_justUserLog);
    }

    /// <summary>A double click on what closes a panel doesn't reach what lies behind.</summary>
    void Leave(SceneObject? panel)
    {
        SetActive(panel, false);
        PressGuard.Renew(Owner);
    }

    void onNoticeCloseClick()
    {
        Leave(noticePanel);
        GameDataStatisticsNetSystem.reportGameData(GameDataStatisticsNetSystem.EReprotStep.LOGINNOTICE_AFFIRM);
    }

    void InitProtocol()
    {
        protocolObject = Transform.Part("protocol");
        protocolTextParent = Transform.Part("protocol/popFrameWindow/backGroud/Viewport/Content")?.Transform;
        protocolTextRender = protocolTextParent?.Part("protocolTextRender");
        protocolTitleText = Transform.Part<Text>("protocol/popFrameWindow/titleBg/TitleText");
        registerBtnClick("protocol/popFrameWindow/CommonButton", _ => onProtocolCloseClick());
        SetActive(protocolObject, false);
    }

    void onProtocolCloseClick() => Leave(protocolObject);
    public void onProtocolBtnClick() => SetActive(protocolObject, true);

    /// <summary>Opens a user agreement: the publisher's own one where it has one.</summary>
    bool onShowProtocolInfo(string eventName, object? data)
    {
        string file = data as string ?? "";
        UserLog($"onShowProtocolInfo {file}, {curProtocolFilePath}");
        if (AppConst.sdkVersion > 31)
        {
            SDKMgr.getInstance().showUAgreement();
            return true;
        }
        SetActive(protocolObject, true);
        string path = "stream/xml/" + file;
        // The rows hold this document already, so showing the panel was enough.
        if (path == curProtocolFilePath || protocolTextParent == null || protocolTextRender == null) return false;
        // An agreement that can't be read must not show another one's text.
        showProtocol("", []);
        // Stays empty until the new text is in the rows, so after a failure the next request reads
        // the document again instead of taking it for loaded.
        curProtocolFilePath = "";
        if (ConfigStreams.Find(path) == null) return false;
        try
        {
            XmlElement document = ConfigXml.Parse(ConfigStreams.ReadText(path));
            // A missing title gives an empty heading, and each "protocol" element becomes one row.
            showProtocol(document.Children("title").FirstOrDefault()?.InnerText ?? "", [.. document.Children("protocol").Select(part => part.InnerText)]);
            curProtocolFilePath = path;
        }
        catch (Exception e)
        {
            Util.Log(e.ToString());
            UserLog("onShowProtocolInfo error:" + e.Message);
        }
        return true;
    }

    /// <summary>
    /// The caller has to make sure that the parent and the row pattern exist.
    /// </summary>
    void showProtocol(string title, string[] paragraphs)
    {
        if (protocolTitleText.Alive()) protocolTitleText.Value = title;
        Vector3 at = protocolTextParent!.LocalPosition;
        // Scrolls back to the top, where a new text begins.
        protocolTextParent.LocalPosition = at with { Y = 0 };
        // Covers old rows as well as new paragraphs: with two rows, five paragraphs clone three
        // more, and a later text of one paragraph empties the other four.
        for (int i = 0; i < Math.Max(paragraphs.Length, protocolTextParent.ChildCount); i++)
        {
            Transform row = i < protocolTextParent.ChildCount ? protocolTextParent.Child(i) : Objects.Clone(protocolTextRender!, protocolTextParent).Transform;
            if (row.GetComponent<Text>() is { } text) text.Value = i < paragraphs.Length ? paragraphs[i] : "";
            // The shift is only temporary, since OnAfterFrame sets every position outright. The
            // first row needs none, as it belongs at the top.
            if (i > 0) ((RectNode)row).AnchoredPosition += new Vector2(0, Parked);
        }
        // Wakes OnAfterFrame, also when an earlier text had settled.
        firstProtocolTextHeight = 0;
    }

    // A text's height is known only after the next layout, so the rows are placed again until nothing changes any more.
    public override void OnAfterFrame()
    {
        if (firstProtocolTextHeight == Settled || protocolObject is not { ActiveInScene: true } || protocolTextParent is not RectNode parent) return;
        RectNode[] rows = [.. parent.Children.Cast<RectNode>()];
        // The first row has no height yet, so a later frame tries again; while the rows are empty
        // it keeps waiting here.
        if (rows is [{ Size.Y: 0 }, ..]) return;
        float sum = 0;
        foreach (RectNode row in rows)
        {
            row.AnchoredPosition = new(0, -sum);
            sum += row.Size.Y;
        }
        parent.SizeDelta = new(parent.SizeDelta.X, sum + 10);
        // Heights of 40 and 60 put the rows at 0 and -40 and store 100. If the next pass finds 100
        // again the work is done; if it finds 120, that is stored and checked once more.
        firstProtocolTextHeight = sum == firstProtocolTextHeight ? Settled : sum;
    }
}
