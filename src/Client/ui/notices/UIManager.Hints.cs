namespace Client;

// Short notices. In the background and in the low-consumption state they are dropped.
public sealed partial class UIManager
{
    const float LowestCanvas = 640;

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
        if (string.IsNullOrWhiteSpace(msg) || GameMain.enableLowConsumpt() || GameHintMgr is not { } hints) return;
        PlaceNotice(hints.Transform, new(0, 65), new(0, 150));
        hints.AddHint(Wording.Of(msg), color);
    }

    /// <summary>
    /// What flies in over everything has a place between the parts of the HUD, which keep to the upper edge, and one above what windows hold,
    /// which keep to the middle. Both are told from the middle of the lowest canvas.
    /// </summary>
    [LuaHidden]
    public void PlaceNotice(Transform notice, Vector2 overMap, Vector2 overWindows)
    {
        var hasWindow = HasWindow((int)UICanvasType.FrameCanvas) || HasWindow((int)UICanvasType.PopupCanvas);
        float taller = notice.Parent is RectNode canvas ? Math.Max(0, canvas.Height / 2 - LowestCanvas / 2) : 0;
        notice.LocalPosition = new(hasWindow ? overWindows : overMap with { Y = overMap.Y + taller }, 0);
    }

    public void ShowCenterMsg(string msg) => ShowCenterMsg(msg, "ff0000");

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
