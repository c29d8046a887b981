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
    float changeNoticeTime = float.MinValue;
    int curNoteNotifyCount;

    static GuildManager Guilds => GuildManager.getInstance();
    static UIManager UI => UIManager.getInstance();
    static string Text(int id) => PrefabTextDatabase.getText(id);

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
        Guilds.sendDailyAwardCmd(0);
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(GuildEvent.UPDATE_GUILD_BASEINFO, onGuildBaseInfoUpdate);
        registEventListen(GuildEvent.UPDATE_DAILYAWARD_STATE, (_, _) => setGetAwardState());
        registEventListen(RoleEvent.UPDATE_MAINUSER_ROLEVO, (_, _) => setCountryBaseInfo());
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

    static void CloseAllBeside()
    {
        UI.Close(UINameDict.GuildWeekAward);
        ToolTipsManager.getInstance().hideToolTips();
        UI.HideMessageBox();
    }

    static int getNoteNotifyCount() => Guilds.setNodeFreeCount - (Guilds.guildBaseInfo?.noteNotifyCount ?? 0);

    bool onGuildBaseInfoUpdate(string eventName, object? data)
    {
        setCountryBaseInfo();
        if (getNoteNotifyCount() != curNoteNotifyCount) setEditNoteInfo();
        return true;
    }

    bool setCountryBaseInfo()
    {
        if (Guilds.guildBaseInfo is not { } guild) return true;
        guildName.OrNull()?.Value = UIMiscUtils.getRoleShowName(guild.guildName);
        masterName.OrNull()?.Value = UIMiscUtils.getRoleShowName(guild.masterName);
        levelText.OrNull()?.Value = string.Format(Text(3067), guild.dwLevel);
        powerText.OrNull()?.Value = UIMiscUtils.getFormatPowerStr(guild.power);
        peopleNum.OrNull()?.Value = $"{guild.userNum}/{guild.maxUserNum}";
        guildMoney.OrNull()?.Value = $"{guild.dwMoney}/{Guilds.getUpLevelNeedExp()}";
        GuildNotice.Show(noticeText, guild.notice, 20);
        editBtn.OrNull()?.Active = Guilds.canChangeGuildData(GuildManager.GuildOptType.EDIT_NOTICE);
        upLevBtn.OrNull()?.Active = Guilds.canChangeGuildData(GuildManager.GuildOptType.UPLEVEL);
        roleModel.OrNull()?.CreateModel(new RoleVo { type = guild.masterJob, sculpt = guild.masterSculptData });
        if (guild.groupId < GuildManager.zhengbaStrArr.Length) scoreText.OrNull()?.Value = GuildManager.zhengbaStrArr[guild.groupId];
        changeNameBtn.OrNull()?.Active = Guilds.isGuildMaster();
        return true;
    }

    bool setGetAwardState()
    {
        UIMiscUtils.setButtonEnable(getBtn.OrNull(), !Guilds.isGetDailyAward);
        getBtnLabel.OrNull()?.Value = Text(Guilds.isGetDailyAward ? 3210 : 3211);
        return true;
    }

    bool setEditNoteInfo()
    {
        if (!editNotice.Alive() || !editNotice.Active) return true;
        if (noticeInput.Alive() && Guilds.guildBaseInfo is { } guild) noticeInput.Value = GuildNotice.Of(guild.notice);
        curNoteNotifyCount = getNoteNotifyCount();
        freeNumText.OrNull()?.Value = curNoteNotifyCount < 1
            ? string.Format(Text(3220) + Text(3221), Guilds.setNoteCost)
            : string.Format(Text(3222) + Text(3223), curNoteNotifyCount);
        return true;
    }

    void onButtonClick(SceneObject button)
    {
        switch (button.Name)
        {
            case "upLevBtn": LevelUp(); break;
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

    static void LevelUp()
    {
        var refusal = !Guilds.canChangeGuildData(GuildManager.GuildOptType.UPLEVEL) || Guilds.guildBaseInfo is not { } guild ? 3212
            : guild.dwLevel >= Guilds.guildMaxLevel ? 3213
            : guild.dwMoney < Guilds.getUpLevelNeedExp() ? 3214 : 0;
        if (refusal != 0)
        {
            GuildManager.Refuse(refusal);
            return;
        }
        AudioManager.getInstance().PlaySystemUpLevelSound();
        new rqGuildLevelupCmd().SendCmd();
    }

    void OpenEditor()
    {
        if (!Guilds.canChangeGuildData(GuildManager.GuildOptType.EDIT_NOTICE)) GuildManager.Refuse(3215);
        else if (Guilds.guildBaseInfo!.dwLevel < Guilds.setNoteNeedGuildLevel)
            UI.ShowHintMsg(string.Format(Text(3216), Guilds.setNoteNeedGuildLevel));
        else
        {
            editNotice.OrNull()?.Active = true;
            GameMain.getInstance().setCurrHitHideTargetUI(editNotice, (Action<SceneObject>?)null);
            setEditNoteInfo();
        }
    }

    void SaveNotice(byte type)
    {
        var text = noticeInput.OrNull()?.Value ?? "";
        if (Wire.BytesOf(text) > NoticeBytes) GuildManager.Refuse(3217);
        else if (GameTime.Now - changeNoticeTime < NoticePatience) GuildManager.Refuse(3218);
        else if (type == Save || getNoteNotifyCount() >= 1) saveNote(type);
        else if ((GameMain.getInstance().m_SelfPlayer.mainData?.gold ?? 0) < Guilds.setNoteCost) GuildManager.Refuse(3150);
        else
            UI.PopMessageBox(MessageBoxType.EN_OK_AND_CANCEL, string.Format(Text(3219), Guilds.setNoteCost), MessageBox.Centred,
                Text(2964), Text(2965), onOkClick, null, null);
    }

    void onOkClick(object? data)
    {
        saveNote(SaveAndSend);
        UI.ShowHintMsg(Text(4372), "3f9b1aff");
        UI.HideMessageBox();
    }

    void saveNote(byte type)
    {
        new rqNoteGuildCmd { type = type, noteBuf = noticeInput!.Value }.SendCmd();
        changeNoticeTime = GameTime.Now;
    }
}
