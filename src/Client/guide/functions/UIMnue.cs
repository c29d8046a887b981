/*
 * Runs a menu of two bars through sliding in, waiting for a press and sliding out. Init starts the
 * slide with the buttons disabled, and OnArrived enables them and sets canClick. A press between
 * the bars starts the way back, at whose end OnArrived closes the menu; a button closes it at once
 * and then opens its page. Either way onClose brings the HUD's menus back.
 */
namespace Client;

/// <summary>Two bars of buttons that slide in from above and below while the HUD's own menus are away. A press between them closes it.</summary>
public sealed class UIMnue : UIControllerBase
{
    public enum Type { OPEN, CLOSE }

    /// <summary>
    /// The number of a value is part of its button's node name, and the first four belong to the
    /// upper bar: ZUOQI is 4 and so "di_down/Button4". Reordering would rewire the buttons.
    /// </summary>
    public enum BtnType { ZHANMENG, JUNJIE, SKILL, SHEZHI, ZUOQI, SHENGBING, CHIBANG, SHIZHUANG, DUANZAO, JINGLING }

    const float SlideTime = 0.4f;
    const float UpperWay = 195;
    const float LowerWay = 178;
    const float HalfBar = 94;
    const int ButtonsAbove = 4;
    const int GuildLevel = 80;

    RectNode? di_up;
    RectNode? di_down;
    bool canClick;

    public override void Init()
    {
        base.Init();
        di_up = Transform.Find("di_up") as RectNode;
        di_down = Transform.Find("di_down") as RectNode;
        LocalMoveShow(Type.OPEN);
        enableBtn(false);
        foreach (var button in Enum.GetValues<BtnType>())
        {
            // A page that nobody has made yet has no button.
            var path = $"{(button < (BtnType)ButtonsAbove ? "di_up" : "di_down")}/Button{(int)button}";
            if (this.OptionalPart(path) != null) registerBtnClick(path, _ => btnClickShow((int)button));
        }
    }

    void enableBtn(bool enable)
    {
        foreach (var button in Owner.FindAllBelow<Button>(true)) button.Enabled = enable;
    }

    void LocalMoveShow(Type type)
    {
        if (!di_up.Alive() || !di_down.Alive()) return;
        var way = type == Type.OPEN ? 1 : -1;
        // The goal is relative to the present position: opening takes an upper bar from 500 to
        // 305, closing from 305 back to 500. A slide started during another would therefore end in
        // the wrong place.
        UIAnimationUtils.DOLocalMoveShow(di_up, di_up.LocalPosition.Y - way * UpperWay, 1, SlideTime, () => { });
        // Both slides last equally long, so only this one reports the arrival, and OnArrived runs
        // once.
        UIAnimationUtils.DOLocalMoveShow(di_down, di_down.LocalPosition.Y + way * LowerWay, 1, SlideTime, () => OnArrived(type));
        if (type == Type.CLOSE) MenuScale.getInstance().setUIHideShow(false, SlideTime);
    }

    void OnArrived(Type type)
    {
        if (type == Type.CLOSE)
        {
            Close();
            return;
        }
        enableBtn(true);
        canClick = true;
    }

    public override void OnFrame()
    {
        base.OnFrame();
        if (!canClick || !Input.ButtonDown(0) || !di_up.Alive() || !di_down.Alive()) return;
        var camera = UIManager.getInstance().GetParentCanvas((int)UICanvasType.PopupCanvas)?.ShownBy;
        if (!RectNode.ScreenToLocal((RectNode)Transform, Input.PointerPosition, camera, out var point)) return;
        // With the bars at 300 and −300 only a press strictly between 206 and −206 closes; the
        // edges still count as bar.
        if (point.Y >= di_up.LocalPosition.Y - HalfBar || point.Y <= di_down.LocalPosition.Y + HalfBar) return;
        // Cleared before the slide starts, so that another press on the way out cannot start a
        // second one.
        canClick = false;
        LocalMoveShow(Type.CLOSE);
    }

    void btnClickShow(int index)
    {
        Close();
        switch ((BtnType)index)
        {
            case BtnType.ZHANMENG: OpenGuild(); break;
            case BtnType.SKILL: OpenFrame(3); break;
            case BtnType.ZUOQI: OpenFrame(4); break;
            case BtnType.SHENGBING: OpenFrame(9); break;
            case BtnType.SHIZHUANG: OpenFrame(10); break;
            case BtnType.DUANZAO: OpenFrame(2); break;
        }
    }

    // The back key closes it as well, and the HUD must come back then too.
    public override void onClose()
    {
        base.onClose();
        MenuScale.getInstance().setUIHideShow(false, SlideTime);
    }

    static void OpenGuild()
    {
        var ui = UIManager.getInstance();
        // Level 79 gets the hint. From 80 on, a player whose guild data is present goes to frame
        // 7, others to the list of guilds.
        if (GameMain.getInstance().m_SelfPlayer.level < GuildLevel) ui.ShowHintMsg(GuideTexts.GuildsOpenLater);
        else if (GuildManager.getInstance().guildBaseInfo != null) OpenFrame(7);
        else ui.Show(UINameDict.GuildList);
    }

    static void OpenFrame(int id) => UIManager.getInstance().ShowMainFrame(id, 0, 0);
}
