/*
 * Announces who killed a boss first and counts down until the window closes by itself. Show stores
 * the kill, sets the time and fills the texts; OnFrame then lowers needTime. The button and the
 * end of the countdown go through useItem, the close button straight to closeUI. Each way ends by
 * closing the window and sending NEXT_BOSS_KILLER, but only the button sends the request.
 */
namespace Client;

/// <summary>Somebody was the first to kill a field boss. One may pay respect.</summary>
public sealed class BossFirstKiller : UIControllerBase
{
    const float SHOW_TIME = 30;

    float needTime;
    BossFirstKillVo? curBossFirstKillVo;

    public override void Init()
    {
        base.Init();
        registerBtnClick("CloseButton", _ => closeUI());
        registerBtnClick("mobaiBtn", _ => useItem(true));
    }

    public override void Show(object? data)
    {
        base.Show(data);
        curBossFirstKillVo = data as BossFirstKillVo;
        needTime = SHOW_TIME;
        setData();
    }

    void setData()
    {
        if (curBossFirstKillVo is not { } kill) return;
        // The kill carries only a flag id; the script turns it into the id of the npc whose row
        // gives picture, name and level. Without a row these stay as they are.
        var boss = (uint)new ScriptManager("wildBossManager").Int("GetNpcIdByFlageId", kill.flageId);
        if (GameTblManager.getInstance().getNpcBaseCfgData(boss) is { } row)
        {
            UIResManager.getInstance().changeImgSourceSprite(this.Part<Image>("head"), $"UITexture/npc/{row.headId}_head.png", false);
            this.Part<Text>("bossName")?.Value = string.Format(GuideTexts.NameAndLevel, row.name, row.level);
        }
        string Plain(string text) => UIMiscUtils.getHtmlColorTxt("#ffffe3ff", text);
        this.Part<Text>("des1")?.Value = Plain(GuideTexts.BeforeFirstKiller) + UIMiscUtils.getHtmlColorTxt("#6bff5aff", UIMiscUtils.getRoleShowName(kill.killName)) + Plain(GuideTexts.BehindFirstKiller);
        setTxt();
    }

    /// <summary>
    /// Rounds up while time is left: 29.4 seconds show as 30 and 0.5 as 1.
    /// </summary>
    void setTxt() => this.Part<Text>("mobaiBtn/Text")?.Value = $"({(int)MathF.Floor(needTime + 1)}s)";

    public override void OnFrame()
    {
        base.OnFrame();
        // Zero means that the countdown is over or was stopped, which keeps a later frame from
        // closing a second time.
        if (needTime == 0) return;
        // The text is set again only when the whole second changes, not in each frame.
        var before = (int)needTime;
        needTime = Math.Max(0, needTime - GameTime.Delta);
        if (needTime == 0) useItem(false);
        else if ((int)needTime != before) setTxt();
    }

    void useItem(bool byButton)
    {
        needTime = 0;
        if (byButton && curBossFirstKillVo is { } kill) new rqBossFirstKillMBUserCmd { flageId = kill.flageId }.SendCmd();
        closeUI();
    }

    void closeUI()
    {
        needTime = 0;
        UIManager.getInstance().Close(UINameDict.bossFirstKill);
        EventManager.getInstance().Send(NpcEvent.NEXT_BOSS_KILLER);
    }
}
