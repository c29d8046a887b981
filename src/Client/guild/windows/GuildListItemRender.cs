/*
 * Draws one guild's row, in one of two forms chosen by IsJoinList. SetData and UpdateData both end
 * in setGuildSortInfo, which fills the common texts and then either the way to join or the power
 * and group. A press on the row goes to the list's listener, while the join button sends its
 * request from here and notes it in the guild's own data.
 */
namespace Client;

/// <summary>A guild in the ranking: with a button to join it, or with its power and group.</summary>
public sealed class GuildListItemRender : UIRenderBase, IPointerClick
{
    const string Red = "db0000ff", Plain = "393631";

    /// <summary>The cell's template says which.</summary>
    public bool IsJoinList = true;

    Text? rankText, guildNameText, masterNameText, levelText, peopleNumText, conditionText, allianceText, optButtonText, scoreText;
    SceneObject? selectBg;
    Button? optButton;

    [NotStored] public GuildSortInfoVo? guildSortInfo { get; private set; }

    static MainPlayer Self => GameMain.getInstance().m_SelfPlayer;

    public override void Init()
    {
        base.Init();
        rankText = this.Part<Text>("rankText");
        guildNameText = this.Part<Text>("guildName");
        masterNameText = this.Part<Text>("masterName");
        levelText = this.Part<Text>("levelText");
        peopleNumText = this.Part<Text>("peopleNumText");
        conditionText = this.Part<Text>("conditionText");
        allianceText = this.Part<Text>("allianceName");
        selectBg = this.Part("selectBg");
        // IsJoinList must be settled before Init. In the other form the button is neither looked
        // up nor wired, so optButton stays null.
        if (!IsJoinList)
        {
            scoreText = this.Part<Text>("scoreText");
            return;
        }
        optButton = this.Part<Button>("optButton");
        optButtonText = this.Part<Text>("optButton/Label");
        optButton?.OnClick.Add(onOptButtonClick);
    }

    public override void SetData(int index, object? data, object? otherParam)
    {
        // The base comes first, since setGuildSortInfo reads the data and index from it.
        base.SetData(index, data, otherParam);
        setGuildSortInfo();
    }

    public override void UpdateData(object? data)
    {
        base.UpdateData(data);
        setGuildSortInfo();
    }

    public override void SetSelectState(bool state) => selectBg.OrNull()?.Active = state;

    public void OnPointerClick(PointerEvent e)
    {
        // Lights this row at once; darkening the former one is left to the listener called next.
        SetSelectState(true);
        onClickDown?.Invoke(Owner);
    }

    void setGuildSortInfo()
    {
        guildSortInfo = baseData as GuildSortInfoVo;
        // Data of another type or null leaves the texts as they were.
        if (guildSortInfo is not { } guild) return;
        rankText.OrNull()?.Value = ItemIndex.ToString();
        guildNameText.OrNull()?.Value = UIMiscUtils.getRoleShowName(guild.guildName);
        masterNameText.OrNull()?.Value = GuildNames.Titled(guild.masterNobility, guild.masterName);
        levelText.OrNull()?.Value = guild.guildLevel.ToString();
        peopleNumText.OrNull()?.Value = $"{guild.memberNum}/{guild.guildMaxNum}";
        // Foreign only if both sides have an alliance and the two differ. Player 2 and guild 3 are
        // foreign to each other; a 0 on either side never is.
        var foreign = guild.allianceID != 0 && Self.mainData is { allianceFlag: not 0 and var own } && own != guild.allianceID;
        // An alliance id without an entry gives an empty name, while 0 gives the word for none.
        var alliance = guild.allianceID == 0 ? UITexts.Nobody : DataManager.getInstance().getAllianceVo(guild.allianceID)?.name ?? "";
        allianceText.OrNull()?.Value = foreign ? Util.setStrColor(alliance, "#" + Red) : alliance;
        if (IsJoinList) ShowWayIn(guild, foreign);
        else
        {
            conditionText.OrNull()?.Value = UIMiscUtils.getFormatPowerStr(guild.totalPower);
            if (guild.groupId < GuildManager.zhengbaStrArr.Length) scoreText.OrNull()?.Value = GuildManager.zhengbaStrArr[guild.groupId];
        }
    }

    void ShowWayIn(GuildSortInfoVo guild, bool foreign)
    {
        var full = guild.memberNum >= guild.guildMaxNum;
        peopleNumText.OrNull()?.Color = UIMiscUtils.HexToColor(full ? Red : Plain);
        // Holds the first obstacle in the order level, power, alliance. A full guild gets an empty
        // text, because its button already says so.
        var condition = full ? ""
            : Self.level < guild.autoJoinNeedLevel ? GuildTexts.FromLevel + UIMiscUtils.getZhiZunLv(guild.autoJoinNeedLevel)
            : MainPlayerFightVo.GetTotalFight() < guild.autoJoinNeedPower ? GuildTexts.FromPower + UIMiscUtils.numberFormat(guild.autoJoinNeedPower, false)
            : foreign ? GuildTexts.AnotherAlliance : "";
        conditionText.OrNull()?.Value = condition;
        conditionText.OrNull()?.Owner.Active = condition.Length > 0;
        if (!optButton.Alive()) return;
        // The button gives way to the condition. A player of level 40 facing a demand of 50 sees
        // the demand and no button; for a full guild the button stays visible but disabled.
        optButton.Owner.Active = condition.Length == 0;
        UIMiscUtils.setButtonEnable(optButton, !full);
        optButtonText.OrNull()?.Value = full ? GuildTexts.Full : guild.isRequest == 1 ? GuildTexts.Applied : GuildTexts.Apply;
    }

    void onOptButtonClick()
    {
        // Tested again on the press, because the guild's data may have changed since the row was
        // drawn.
        if (guildSortInfo is not { } guild) return;
        if (guild.isRequest == 1) GuildManager.Refuse(GuildTexts.Applied);
        else if (guild.memberNum >= guild.guildMaxNum) GuildManager.Refuse(GuildTexts.GuildIsFull);
        else
        {
            new rqJoinGuildCmd { requestUserID = Self.tempId, name = Self.name, guildName = guild.guildName }.SendCmd();
            // Noted in the guild's data and not just on the label, so a redraw from the same data
            // still shows the application and a second press is refused.
            guild.isRequest = 1;
            optButtonText.OrNull()?.Value = GuildTexts.Applied;
        }
    }
}
