/*
 * Draws the own guild's data and carries the daily reward, the raising of the guild's level and
 * the editing of its notice. All data is read from GuildManager, and events redraw the part they
 * concern, so a button sends its command and leaves the drawing to the event that follows. The
 * notice editor is a panel inside the page: OpenEditor fills it, setEditNoteInfo keeps it current
 * while it is open, and SaveNotice checks the text before saveNote sends it. The fields
 * filledNotice and curNoteNotifyCount tell what the editor showed last, and changeNoticeTime
 * spaces out the saves.
 */
namespace Client;

/// <summary>The page of the own guild: who leads it, how it stands, its notice, and what its officers may change.</summary>
public sealed class GuildInfo : UIFrameElementBase
{
    const int NoticeBytes = 512;
    const float NoticePatience = 3;
    const byte Save = 0, SaveAndSend = 1;

    UI3dModelCreater? roleModel;
    Text? guildName, masterName, levelText, scoreText, powerText, peopleNum, guildMoney, freeNumText, getBtnLabel;
    InlineText? noticeText;
    SceneObject? editBtn, upLevBtn, editNotice, changeNameBtn;
    InputField? noticeInput;
    Button? getBtn;
    /// <summary>
    /// The lowest float makes the first save pass the waiting test, as the time since then is far
    /// above 3 seconds.
    /// </summary>
    float changeNoticeTime = float.MinValue;
    /// <summary>
    /// The count of free sendings the editor last showed. onGuildBaseInfoUpdate compares it with
    /// the present one and redraws the editor only on a difference.
    /// </summary>
    int curNoteNotifyCount;
    /// <summary>What the editor was filled with; anything else is the player's own text.</summary>
    string filledNotice = "";

    static GuildManager Guilds => GuildManager.getInstance();
    static UIManager UI => UIManager.getInstance();

    public override void Init()
    {
        base.Init();
        roleModel = this.Part<UI3dModelCreater>("roleModel");
        guildName = this.Part<Text>("guildName");
        masterName = this.Part<Text>("masterName");
        levelText = this.Part<Text>("levelText");
        scoreText = this.Part<Text>("scoreText");
        powerText = this.Part<Text>("powerText");
        peopleNum = this.Part<Text>("peopleNum");
        guildMoney = this.Part<Text>("guildMoney");
        noticeText = this.Part<InlineText>("notice/noticeTextScroll/Viewport/Content");
        editBtn = this.Part("notice/editBtn");
        upLevBtn = this.Part("upLevBtn");
        editNotice = this.Part("EditNotice");
        noticeInput = this.Part<InputField>("EditNotice/InputField");
        freeNumText = this.Part<Text>("EditNotice/freeNumText");
        getBtn = this.Part<Button>("GetBtn");
        getBtnLabel = this.Part<Text>("GetBtn/Text");
        changeNameBtn = this.Part("changeNameBtn");
        foreach (var button in new[] { "upLevBtn", "GetBtn", "notice/editBtn", "EditNotice/saveButton", "EditNotice/closeBtn", "EditNotice/saveNotifyBtn", "redbagBtn", "weekAwardBtn", "changeNameBtn" })
            registerBtnClick(button, onButtonClick);
        // Sent with 0 when the page is made, while a press on GetBtn sends 1. The button itself is
        // redrawn on UPDATE_DAILYAWARD_STATE.
        Guilds.sendDailyAwardCmd(0);
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(GuildEvent.UPDATE_GUILD_BASEINFO, onGuildBaseInfoUpdate);
        registEventListen(GuildEvent.UPDATE_DAILYAWARD_STATE, (_, _) => setGetAwardState());
        registEventListen(RoleEvent.UPDATE_MAINUSER_ROLEVO, (_, _) => setCountryBaseInfo());
        // The second call runs only because setCountryBaseInfo returns true on every path. If it
        // ever returned false, an open editor would miss the new notice.
        registEventListen(GuildEvent.GUILD_NOTICE_CHANGE, (_, _) => setCountryBaseInfo() && setEditNoteInfo());
    }

    public override void OnShow(object? data)
    {
        base.OnShow(data);
        setCountryBaseInfo();
        setGetAwardState();
    }

    public override void OnHide()
    {
        base.OnHide();
        CloseAllBeside();
    }

    public override void OnCloseMainFrame()
    {
        base.OnCloseMainFrame();
        CloseAllBeside();
    }

    /// <summary>
    /// Runs both when the page is hidden and when the main frame closes, so that the award window,
    /// the tooltip and an open question do not outlast the page.
    /// </summary>
    static void CloseAllBeside()
    {
        UI.Close(UINameDict.GuildWeekAward);
        ToolTipsManager.getInstance().hideToolTips();
        UI.HideOwnQuestion();
    }

    /// <summary>
    /// Free sendings left: the allowance less those used, where missing guild data counts as none
    /// used. With 3 allowed and 2 used it gives 1. Callers test for less than 1 rather than for 0.
    /// </summary>
    static int getNoteNotifyCount() => Guilds.setNodeFreeCount - (Guilds.guildBaseInfo?.noteNotifyCount ?? 0);

    bool onGuildBaseInfoUpdate(string eventName, object? data)
    {
        setCountryBaseInfo();
        if (getNoteNotifyCount() != curNoteNotifyCount) setEditNoteInfo();
        return true;
    }

    bool setCountryBaseInfo()
    {
        // Without guild data the old texts stay. The result is still true, which the notice
        // handler needs.
        if (Guilds.guildBaseInfo is not { } guild) return true;
        guildName.OrNull()?.Value = UIMiscUtils.getRoleShowName(guild.guildName);
        masterName.OrNull()?.Value = UIMiscUtils.getRoleShowName(guild.masterName);
        levelText.OrNull()?.Value = string.Format(GuildTexts.Feat, guild.dwLevel);
        powerText.OrNull()?.Value = UIMiscUtils.getFormatPowerStr(guild.power);
        peopleNum.OrNull()?.Value = $"{guild.userNum}/{guild.maxUserNum}";
        guildMoney.OrNull()?.Value = $"{guild.dwMoney}/{Guilds.getUpLevelNeedExp()}";
        GuildNotice.Show(noticeText, guild.notice, 20);
        editBtn.OrNull()?.Active = Guilds.canChangeGuildData(GuildManager.GuildOptType.EDIT_NOTICE);
        upLevBtn.OrNull()?.Active = Guilds.canChangeGuildData(GuildManager.GuildOptType.UPLEVEL);
        roleModel.OrNull()?.CreateModel(new RoleVo { type = guild.masterJob, sculpt = guild.masterSculptData });
        // The group is an index into the names. One past their end leaves the label as it was
        // instead of throwing.
        if (guild.groupId < GuildManager.zhengbaStrArr.Length) scoreText.OrNull()?.Value = GuildManager.zhengbaStrArr[guild.groupId];
        changeNameBtn.OrNull()?.Active = Guilds.isGuildMaster();
        return true;
    }

    bool setGetAwardState()
    {
        UIMiscUtils.setButtonEnable(getBtn.OrNull(), !Guilds.isGetDailyAward);
        getBtnLabel.OrNull()?.Value = Guilds.isGetDailyAward ? GuildTexts.RewardTaken : GuildTexts.DailyReward;
        return true;
    }

    bool setEditNoteInfo()
    {
        // A closed editor is left alone, since OpenEditor calls this again after showing it.
        if (!editNotice.Alive() || !editNotice.Active) return true;
        // The field is refilled only while it still holds what was last put there. Once the player
        // has typed something else, a notice changed by another officer does not wipe it out.
        if (noticeInput.Alive() && noticeInput.Value == filledNotice && Guilds.guildBaseInfo is { } guild)
        {
            noticeInput.Value = GuildNotice.Of(guild.notice);
            // Read back from the field, so that the next comparison is with what the field really
            // holds, even if it took the text in another form.
            filledNotice = noticeInput.Value;
        }
        curNoteNotifyCount = getNoteNotifyCount();
        freeNumText.OrNull()?.Value = curNoteNotifyCount < 1
            ? string.Format(GuildTexts.SendToAll + GuildTexts.ForDiamonds, Guilds.setNoteCost)
            : string.Format(GuildTexts.SendToAllFree + GuildTexts.TimesFree, curNoteNotifyCount);
        return true;
    }

    /// <summary>
    /// The cases use the last part of the registered path: "notice/editBtn" arrives here as
    /// "editBtn".
    /// </summary>
    void onButtonClick(SceneObject button)
    {
        switch (button.Name)
        {
            case "upLevBtn": LevelUp(button); break;
            case "GetBtn":
                if (!Guilds.isGetDailyAward) Guilds.sendDailyAwardCmd(1);
                break;
            case "editBtn": OpenEditor(); break;
            case "closeBtn": editNotice.OrNull()?.Active = false; break;
            case "saveButton": SaveNotice(Save); break;
            case "saveNotifyBtn": SaveNotice(SaveAndSend); break;
            case "redbagBtn": UI.Show(UINameDict.RedBag); break;
            case "weekAwardBtn": UI.Show(UINameDict.GuildWeekAward); break;
            case "changeNameBtn":
                if (Guilds.isGuildMaster()) UI.Show(UINameDict.ChangeGuildNameUI);
                break;
        }
    }

    static void LevelUp(SceneObject button)
    {
        // The first reason that applies wins, and null means that the guild may be raised. The
        // missing guild is ruled out in the first arm, so the later arms can read its level and
        // money.
        var refusal = !Guilds.canChangeGuildData(GuildManager.GuildOptType.UPLEVEL) || Guilds.guildBaseInfo is not { } guild ? GuildTexts.MayNotRaiseGuild
            : guild.dwLevel >= Guilds.guildMaxLevel ? GuildTexts.GuildAtHighestLevel
            : guild.dwMoney < Guilds.getUpLevelNeedExp() ? GuildTexts.GuildFundsMissing : null;
        if (refusal != null)
        {
            GuildManager.Refuse(refusal);
            return;
        }
        AudioManager.getInstance().PlaySystemUpLevelSound();
        new rqGuildLevelupCmd().SendCmd();
        SinglePress.Await(button.GetComponent<Button>(), changes: true, GuildEvent.UPDATE_GUILD_BASEINFO);
    }

    void OpenEditor()
    {
        // The right comes first. The level test after it takes it that whoever has the right also
        // has guild data.
        if (!Guilds.canChangeGuildData(GuildManager.GuildOptType.EDIT_NOTICE)) GuildManager.Refuse(GuildTexts.MayNotEditNotice);
        else if (Guilds.guildBaseInfo!.dwLevel < Guilds.setNoteNeedGuildLevel)
            UI.ShowHintMsg(string.Format(GuildTexts.NoticesOpenAtLevel, Guilds.setNoteNeedGuildLevel));
        else
        {
            // The panel must be active before setEditNoteInfo is called, which returns at once for
            // a hidden one.
            editNotice.OrNull()?.Active = true;
            // Taking the field's present text as the filled one makes the comparison in
            // setEditNoteInfo succeed. A draft left from an earlier opening thus gives way to the
            // current notice.
            filledNotice = noticeInput.OrNull()?.Value ?? "";
            GameMain.getInstance().setCurrHitHideTargetUI(editNotice, (Action<SceneObject>?)null);
            setEditNoteInfo();
            noticeInput.OrNull()?.Focus();
        }
    }

    void SaveNotice(byte type)
    {
        // A plain save is sent once length and waiting time pass. Sending to all uses a free turn
        // if one is left; otherwise the gold must reach setNoteCost and the player must agree.
        // With no free turn, a cost of 100 and 60 gold, it is refused before any question.
        var text = noticeInput.OrNull()?.Value ?? "";
        // The limit counts bytes as sent, not characters, so a text in a script of several bytes a
        // character reaches it sooner.
        if (Wire.BytesOf(text) > NoticeBytes) GuildManager.Refuse(GuildTexts.NoticeTooLong);
        else if (GameTime.Now - changeNoticeTime < NoticePatience) GuildManager.Refuse(GuildTexts.WaitAMoment);
        else if (type == Save || getNoteNotifyCount() >= 1) saveNote(type, text);
        else if ((GameMain.getInstance().m_SelfPlayer.mainData?.gold ?? 0) < Guilds.setNoteCost) GuildManager.Refuse(GuildTexts.DiamondsMissing);
        else UIManager.Ask(string.Format(GuildTexts.SendNoticeForDiamonds, Guilds.setNoteCost), () => onOkClick(text),
            holds: () => getNoteNotifyCount() < 1 && Guilds.canChangeGuildData(GuildManager.GuildOptType.EDIT_NOTICE));
    }

    /// <summary>
    /// The text is the one held when the question was asked, so typing while it is open does not
    /// change what is sent.
    /// </summary>
    void onOkClick(string text)
    {
        saveNote(SaveAndSend, text);
        UI.ShowHintMsg(GuildTexts.NoticeSent, "3f9b1aff");
    }

    void saveNote(byte type, string text)
    {
        new rqNoteGuildCmd { type = type, noteBuf = text }.SendCmd();
        // The sent text now counts as filled in, so the notice that comes back may replace it in
        // an open editor.
        filledNotice = text;
        // Both kinds of save start the same 3 seconds of waiting.
        changeNoticeTime = GameTime.Now;
    }
}
