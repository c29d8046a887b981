/*
 * Receives the server's guild messages and carries them into GuildManager, which holds the state.
 * ready() ties each message type to its handler and has to run before any of them can arrive here.
 * A typical handler writes the new state first and then sends an event, so that windows listening
 * to it find the new values when they read the manager. Changes to parts of the own guild go
 * through Change, which drops them while there is no guild. A few handlers only show a hint or ask
 * the player something, and the service keeps no guild data of its own.
 */
namespace Client;

/// <summary>The commands about guilds.</summary>
public sealed class GuildService
{
    const string Green = "64FF54FF";
    /// <summary>
    /// The one message type that the two warehouse handlers accept; a message of another type
    /// changes nothing and sends no event.
    /// </summary>
    const byte WholeList = 1;

    static GuildService? instance;

    public static GuildService getInstance() => instance ??= new GuildService();

    static GuildManager Guild => GuildManager.getInstance();
    static UIManager UI => UIManager.getInstance();

    public void ready()
    {
        var events = MessageEventsMgr.getInstance();
        events.registerEvent<stCreateGuildSuccCmd>(onGuildCreateSucc);
        events.registerEvent<stGuildMemberListCmd>(onGuildMemberList);
        events.registerEvent<stBroadcastGuildMemberInfo>(onGuildMemberInfoUpdate);
        events.registerEvent<stGuildBaseInfoCmd>(onGuildBaseInfo);
        events.registerEvent<stGuildRequestListCmd>(onGuildRequestList);
        events.registerEvent<stRefreshGuildSelfDataUserCmd>(onUpdateSelfData);
        events.registerEvent<stGuildSortListCmd>(onGuildSortList);
        events.registerEvent<stMemberContributeUpdateCmd>(onUpdateMemberContribute);
        events.registerEvent<stGuildBasePartUserCmd>(onUpdateGuildBaseInfo);
        events.registerEvent<stGuildJoinInfoCmd>(onRecvGuildJoin);
        events.registerEvent<stNoticeChangeCmd>(onNoticeChange);
        events.registerEvent<stWarehouseItemCmd>(onWarehouseItemUpdate);
        events.registerEvent<stNotifyWarehouseLog>(onWarehouseLogUpdate);
        events.registerEvent<stGuildDailyRewardCount>(onDailyAwardCount);
        events.registerEvent<stSyncNoteCountGuildCmd>(onGuildNotifyNoteCountUpdate);
        events.registerEvent<stRequestJionGuildNotifyCmd>(onRequestJoinGuild);
        events.registerEvent<stGuildCraftGoldUserCmd>(onGuildCraftGoldUserCmd);
        events.registerEvent<stAddMemberToGuildCmd>(onRecvGuildInvite);
        events.registerEvent<stCreateGuildAutoJoinAllianceCmd>(onCreateGuildAutoJoinAlliance);
    }

    static void Send(string eventName, object? data = null) => EventManager.getInstance().Send(eventName, data);

    /// <summary>
    /// Only tells the player. The guild itself enters the manager through onGuildBaseInfo, and
    /// without a hint manager the news is dropped.
    /// </summary>
    void onGuildCreateSucc(stCreateGuildSuccCmd message) => UI.GameHintMgr?.AddHint(GuildTexts.GuildFounded);

    void onGuildMemberList(stGuildMemberListCmd message)
    {
        // The message's list becomes the manager's list without a copy, so it has to be sorted
        // before listeners hear of it.
        Guild.memberList = message.memberList;
        Guild.sortMemberList();
        Send(GuildEvent.UPDATE_MEMBER_LIST);
    }

    void onGuildMemberInfoUpdate(stBroadcastGuildMemberInfo message)
    {
        Guild.updateMemberInfo(message.byState, message.memberVo);
        Send(GuildEvent.UPDATE_MEMBER_LIST);
    }

    void onGuildBaseInfo(stGuildBaseInfoCmd message)
    {
        // Kept before the field is overwritten, because both the level hint and the joining event
        // depend on what was there before. From level 3 to 4 the hint appears; a first record at
        // level 4 gives none, as there is nothing to compare it with.
        var old = Guild.guildBaseInfo;
        if (old != null && message.guildBaseInfo.dwLevel > old.dwLevel) UI.ShowHintMsg(GuildTexts.NewGuildLevel, Green);
        Guild.guildBaseInfo = message.guildBaseInfo;
        Send(GuildEvent.UPDATE_GUILD_BASEINFO);
        // Sent after the general update, and only when no guild was known. onClearGameData empties
        // the field, so the first record after it raises this event even for a long-standing
        // member.
        if (old == null) Send(GuildEvent.CREATE_JOIN_GUILD);
    }

    void onNoticeChange(stNoticeChangeCmd message) => Change(guild => guild.notice = message.notice, GuildEvent.GUILD_NOTICE_CHANGE);

    void onGuildNotifyNoteCountUpdate(stSyncNoteCountGuildCmd message) =>
        Change(guild => guild.noteNotifyCount = message.noteCount, GuildEvent.UPDATE_GUILD_BASEINFO);

    /// <summary>
    /// Renews two values and leaves the rest of the record alone. memberNum is narrowed to the
    /// ushort of userNum.
    /// </summary>
    void onUpdateGuildBaseInfo(stGuildBasePartUserCmd message) =>
        Change(guild => (guild.power, guild.userNum) = (message.power, (ushort)message.memberNum), GuildEvent.UPDATE_GUILD_BASEINFO);

    // News of a guild that the player has left in the meantime tell nothing.
    static void Change(Action<GuildBaseInfoVo> change, string eventName)
    {
        if (Guild.guildBaseInfo is not { } guild) return;
        // Alters the record in place, so whoever holds a reference to it sees the change, and the
        // event follows only once it is done.
        change(guild);
        Send(eventName);
    }

    void onRecvGuildJoin(stGuildJoinInfoCmd message)
    {
        // The message serves only as a signal: its content is not used, and the whole list is
        // asked for again. canChangeGuildData lets leaders, vice leaders and ZHANGLAO through, so
        // other members send no request.
        if (Guild.canChangeGuildData(GuildManager.GuildOptType.JOINREQUEST)) Guild.sendGuildRequestList();
    }

    void onGuildRequestList(stGuildRequestListCmd message)
    {
        Guild.requestUserList = message.requestUserList;
        Send(GuildEvent.UPDATE_GUILD_APPLY_LIST);
    }

    void onUpdateSelfData(stRefreshGuildSelfDataUserCmd message)
    {
        Guild.curGuildContribute = message.nowContribute;
        // The difference of two uints is cast to int so that a loss turns negative: 100 to 120
        // gives 20, while 100 to 80 wraps around and comes out as -20. It must be taken before
        // curWarehouseScore is overwritten below.
        var gained = (int)(message.warehouseScore - Guild.curWarehouseScore);
        // uint.MaxValue is the manager's mark for a score not yet known, so the first score after
        // onClearGameData is stored without a hint. A score of 0 or a loss is stored silently as
        // well.
        if (Guild.curWarehouseScore != uint.MaxValue && message.warehouseScore != 0 && gained > 0)
            UI.ShowHintMsg(string.Format(GuildTexts.WarehousePointsGained, gained), "2BF245FF");
        (Guild.curWarehouseScore, Guild.guildMoney) = (message.warehouseScore, message.guildMoney);
        Send(GuildEvent.UPDATE_GUILD_CONTRIBUTE);
    }

    void onGuildSortList(stGuildSortListCmd message)
    {
        Guild.guildListInfo = message;
        // Assigning by page replaces an older copy of the same page and keeps the others. The
        // dictionary and guildListInfo share one list, so a change to an entry shows in both.
        Guild.guildListDict[message.page] = message.guildSortInfoList;
        Send(GuildEvent.UPDATE_GUILD_LIST, message.page);
    }

    void onUpdateMemberContribute(stMemberContributeUpdateCmd message)
    {
        // A name that is not in the member list is ignored. No event is sent, so an open window
        // shows the new value only when something else makes it redraw.
        if (Guild.getMemberVo(message.userName) is { } member) member.weekContribute = message.totalContribute;
    }

    void onGuildCraftGoldUserCmd(stGuildCraftGoldUserCmd message)
    {
        Guild.isGuildCraftKing = message.isgold;
        Send(GuildEvent.UPDATE_CRAFOKING_INFO);
    }

    void onWarehouseItemUpdate(stWarehouseItemCmd message)
    {
        if (message.type != WholeList) return;
        Guild.warehouseItemList = message.warehouseItemList;
        // Runs between storing the list and sending the event, so that the prompt is renewed
        // before listeners react.
        Guild.updateWarehouseBetterEquipPrompt();
        Send(GuildEvent.UPDATE_WAREHOUSE_ITEM);
    }

    void onWarehouseLogUpdate(stNotifyWarehouseLog message)
    {
        if (message.type != WholeList) return;
        Guild.warehouseLogList = message.warehouseLogList;
        Send(GuildEvent.UPDATE_WAREHOUSE_OPTLOG);
    }

    void onDailyAwardCount(stGuildDailyRewardCount message)
    {
        var taken = message.getTime != 0;
        // The hint marks the step from not taken to taken. isGetDailyAward starts as true, so a
        // first answer that says taken stays silent; after an answer with getTime 0 has made it
        // false, the next one above 0 shows the hint.
        if (taken && !Guild.isGetDailyAward) UI.ShowHintMsg(GuildTexts.TodaysRewardTaken, Green);
        Guild.isGetDailyAward = taken;
        Send(GuildEvent.UPDATE_DAILYAWARD_STATE);
    }

    void onRequestJoinGuild(stRequestJionGuildNotifyCmd message)
    {
        // Without a ranking there is no entry to mark, and the event is not sent either.
        if (Guild.guildListInfo == null) return;
        // Searches the page that came last, by name. When the guild is not on it nothing is
        // marked, but the event still goes out with the message.
        if (Guild.getGuildInfoByName(message.guildName) is { } guild) guild.isRequest = 1;
        Send(GuildEvent.UPDATE_JOINGUILD_STATE, message);
    }

    void onRecvGuildInvite(stAddMemberToGuildCmd message)
    {
        // The pattern fails for a missing player as well as for one with a guild, so an invitation
        // is dropped without an answer in both cases, and also while the guild function is closed.
        if (GameMain.getInstance().OrNull()?.m_SelfPlayer is not { dwGuildID: 0 }
            || !DataManager.getInstance().isFunctionOpen((int)FunctionOpenID.Guild)) return;
        // Joining answers 1 and refusing answers 2. The condition in holds looks at the player
        // again, since he may have entered a guild while the question was open.
        UIManager.Ask(string.Format(GuildTexts.InvitesYou, UIMiscUtils.getRoleShowName(message.userName), UIMiscUtils.getRoleShowName(message.guildName)),
            () => Answer(1), () => Answer(2), GuildTexts.Join, GuildTexts.RefuseInvitation,
            holds: () => GameMain.getInstance().m_SelfPlayer is { dwGuildID: 0 }, fromOthers: true);

        // Sends back the names exactly as they came in the message, while the question shows them
        // in the form that getRoleShowName gives.
        void Answer(byte answer) => Guild.handleGuildInvite(message.userName, message.userId, message.guildName, answer);
    }

    void onCreateGuildAutoJoinAlliance(stCreateGuildAutoJoinAllianceCmd message)
    {
        // An id of 0 and an alliance that the client does not know both end here, because the text
        // needs the alliance's name.
        if (message.allianceId == 0 || DataManager.getInstance().getAllianceVo(message.allianceId) is not { } alliance) return;
        UIManager.Tell(string.Format(GuildTexts.GuildJoinedAlliance, alliance.name), isNews: true);
    }
}
