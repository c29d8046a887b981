/*
 * Fills one row of a guild's member list and reports clicks on it. Init looks up the parts;
 * SetData and UpdateData hand their data to the base class and then run setMemberInfo, which reads
 * it back from baseData and writes the texts, the own-row mark and the colours. Parts that are
 * missing are skipped through OrNull. memberVo, set along the way, also decides whether a click
 * counts.
 */
namespace Client;

/// <summary>A member of the guild.</summary>
public sealed class GuildMemberInfoItemRender : UIRenderBase, IPointerClick
{
    /// <summary>
    /// Away is a value of byOnline, next to 1 for online.
    /// </summary>
    const int Away = 2, LevelPicture = 20;
    /// <summary>
    /// All in seconds; a month is taken as 30 days, 2592000 seconds.
    /// </summary>
    const int Minute = 60, Hour = 3600, Day = 86400, Month = 30 * Day;

    Text? nameText, officialText, contributeText, powerText, onlineText;
    TextPic? levelText;
    SceneObject? selectImg, selfMarkImg;
    VipImgCom? vipCom;

    [NotStored] public GuildMemberVo? memberVo { get; private set; }

    static MainPlayer Self => GameMain.getInstance().m_SelfPlayer;

    public override void Init()
    {
        base.Init();
        nameText = this.Part<Text>("name");
        vipCom = this.Part<VipImgCom>("vipLvCom");
        levelText = this.Part<TextPic>("level");
        officialText = this.Part<Text>("official");
        contributeText = this.Part<Text>("contribute");
        powerText = this.Part<Text>("power");
        onlineText = this.Part<Text>("onlineState");
        selectImg = this.Part("selectImg");
        selfMarkImg = this.Part("selfMark");
    }

    public override void SetData(int index, object? data, object? otherParam)
    {
        base.SetData(index, data, otherParam);
        setMemberInfo();
    }

    public override void UpdateData(object? data)
    {
        base.UpdateData(data);
        setMemberInfo();
    }

    public override void SetSelectState(bool state) => selectImg.OrNull()?.Active = state;

    public void OnPointerClick(PointerEvent e)
    {
        // The player's own row and a row without a member ignore clicks.
        if (memberVo is not { } member || member.memberName == Self.name) return;
        onClickDown?.Invoke(Owner);
        SetSelectState(true);
    }

    void setMemberInfo()
    {
        memberVo = baseData as GuildMemberVo;
        if (memberVo is not { } member) return;
        selfMarkImg.OrNull()?.Active = member.tempID == Self.tempId;
        nameText.OrNull()?.Value = GuildNames.Titled(member.nobility, member.memberName);
        vipCom.OrNull()?.setVipLv(member.vipLevel);
        levelText.OrNull()?.Value = Wording.Of("{0}级", UIMiscUtils.getLevelTextPic(member.level, LevelPicture));
        officialText.OrNull()?.Value = GuildManager.OfficeName(member.rank);
        contributeText.OrNull()?.Value = member.weekContribute.ToString();
        powerText.OrNull()?.Value = UIMiscUtils.getFormatPowerStr(member.equipValue);
        // An away member has byOnline 2, so counts as not online here and is drawn grey.
        var online = member.byOnline == 1;
        onlineText.OrNull()?.Value = online ? GuildTexts.Online : getOfflineStr(member);
        var grey = new Color(0.5f, 0.5f, 0.5f, 1);
        var plain = online ? UIMiscUtils.HexToColor("393631") : grey;
        foreach (var text in new[] { nameText, levelText, officialText, contributeText, onlineText }) text.OrNull()?.Color = plain;
        powerText.OrNull()?.Color = online ? UIMiscUtils.HexToColor("b09900") : grey;
    }

    /// <summary>How long a member has been away.</summary>
    public static string getOfflineStr(GuildMemberVo member)
    {
        if (member.byOnline == Away) return GuildTexts.Away;
        var now = TimeUtils.GetTimeStamp();
        // An unset time and one ahead of the clock both count as zero seconds, which reads as just
        // now instead of giving a huge or negative span.
        var seconds = member.lastOfflineTime == 0 || member.lastOfflineTime > now ? 0 : now - member.lastOfflineTime;
        // The first bound that fits decides, so they must stay in ascending order: 7200 seconds is
        // past Hour but below Day and gives 7200 / 3600 = 2 hours, while 2592000 or more falls
        // through to LongAgo.
        return seconds switch
        {
            < Minute => GuildTexts.JustNow,
            < Hour => seconds / Minute + GuildTexts.MinutesAgo,
            < Day => seconds / Hour + GuildTexts.HoursAgo,
            < Month => seconds / Day + GuildTexts.DaysAgo,
            _ => GuildTexts.LongAgo,
        };
    }
}
