/*
 * Entry points for the two kinds of short notice: hints stacked by HintMgr and centre messages
 * shown by GameCentreMsg. Each component is looked up and initialised at first use and then kept
 * in its field; while its place in the UI isn't found, the notice is dropped and the next call
 * looks again.
 */
namespace Client;

// Short notices. In the background and in the low-consumption state they are dropped.
public sealed partial class UIManager
{
    HintMgr? _GameHintMgr;
    GameCentreMsg? m_centreMsgUI;

    public HintMgr? GameHintMgr
    {
        get
        {
            if (_GameHintMgr != null) return _GameHintMgr;
            if (HudPart("GameHintMgr", GetParentTransform((int)UICanvasType.ToolTipsCanvas)) is not { } hints) return null;
            hints.Transform.SetAsFirst();
            _GameHintMgr = hints.GetOrAdd<HintMgr>();
            _GameHintMgr.Init();
            return _GameHintMgr;
        }
    }

    public void ShowHintMsg(string? msg) => ShowHintMsg(msg, "FF0000FF");

    public void ShowHintMsg(string? msg, string color)
    {
        // GameHintMgr is asked for last, so a blank or suppressed message doesn't create it.
        if (string.IsNullOrWhiteSpace(msg) || GameMain.enableLowConsumpt() || GameHintMgr is not { } hints) return;
        // Set on every hint, so that the place fits the windows open at that moment.
        hints.Owner.GetOrAdd<NoticePlace>().Set(new(0, 65), new(0, 150));
        hints.AddHint(Wording.Of(msg), color);
    }

    public void ShowCenterMsg(string msg) => ShowCenterMsg(msg, "ff0000");

    /// <summary>
    /// The colour is given without "#", which ShowMsg puts in front.
    /// </summary>
    public void ShowCenterMsg(string msg, string color)
    {
        if (GameMain.enableLowConsumpt()) return;
        if (m_centreMsgUI == null)
        {
            if (GetParentTransform((int)UICanvasType.MovieCanvas)?.Find("GameCentreMsg").OrNull() is not { } place) return;
            m_centreMsgUI = place.Owner.GetOrAdd<GameCentreMsg>();
            m_centreMsgUI.Init();
        }
        m_centreMsgUI.ShowMsg(Wording.Of(msg), color);
    }
}
