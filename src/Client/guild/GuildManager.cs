namespace Client;

/// <summary>What the client knows of the player's guild and of the others. <see cref="GuildService"/> writes it, windows and scripts read it.</summary>
[LuaVisible]
public sealed partial class GuildManager : IUpdate, IGameDataManager, IGamePromptMarkMgr
{
    const uint Unknown = uint.MaxValue;

    static GuildManager? instance;
    static string[]? groups, offices;

    /// <summary>Null for a player without a guild.</summary>
    public GuildBaseInfoVo? guildBaseInfo;
    public uint selfGuildGroupID;
    /// <summary>Sorted by <see cref="sortMemberList"/>.</summary>
    public List<GuildMemberVo> memberList = [];
    public List<RequestUserInfo> requestUserList = [];
    public uint curGuildContribute;
    public uint curWarehouseScore = Unknown;
    public uint guildMoney;
    /// <summary>The page of the ranking that came last.</summary>
    public stGuildSortListCmd? guildListInfo;
    /// <summary>Every page of the ranking by its number, from 1.</summary>
    public readonly Dictionary<int, List<GuildSortInfoVo>> guildListDict = [];
    public bool isGetDailyAward = true;
    public int activitySubTabId;
    public uint feedItemID;
    public bool IsClickQuickJoin;
    public bool IsIgnoreShowBuyWeekGiftBox;
    public int isGuildCraftKing { get; set; }

    uint zoneOfList;

    public static GuildManager getInstance() => instance ??= new GuildManager();

    GuildManager()
    {
        GamePromptMarkManager.getInstance().addIGamePromptMarkMgr(this);
        DataManager.getInstance().addGameDataManager(this);
        EventManager.getInstance().Add(NetEvent.RECONNECT_SUCCEED, onReconnected);
    }

    /// <summary>The groups of the contest, by <see cref="GuildBaseInfoVo.groupId"/>.</summary>
    public static string[] zhengbaStrArr => groups ??= GuildTexts.Groups;
    /// <summary>The names of <see cref="GuildOfficial"/>.</summary>
    public static string[] officialName => offices ??= GuildTexts.Offices;

    static MainPlayer? Own => GameMain.getInstance().OrNull()?.m_SelfPlayer;

    public static string OfficeName(int office) => office >= 0 && office < officialName.Length ? officialName[office] : "";

    [LuaHidden]
    public void onClearGameData()
    {
        (selfGuildGroupID, guildBaseInfo, memberList, requestUserList) = (0, null, [], []);
        (guildListInfo, warehouseItemList, warehouseLogList, warehouseScore) = (null, null, null, 0);
        (IsClickQuickJoin, IsIgnoreShowBuyWeekGiftBox, isGetDailyAward) = (false, false, true);
        (curGuildContribute, curWarehouseScore, nextRequestTime) = (0, Unknown, 0);
    }

    /// <summary>The player's first steps in the world since the login.</summary>
    [LuaHidden]
    public void onFirstEnter()
    {
        isGuildCraftKing = 0;
        // Another server has other guilds.
        if (zoneOfList != AppConst.zone) guildListDict.Clear();
        zoneOfList = AppConst.zone;
        sendDailyAwardCmd(0);
        sendGuildRequestList();
        if (!IsOldEnough) return;
        watchOrQuitWarehouse(true);
        nextRequestTime = GameTime.Now + RewatchSeconds;
    }

    // What has changed meanwhile was told to nobody, and the warehouse's news go to whoever has asked over this line.
    bool onReconnected(string eventName, object? data)
    {
        if (guildBaseInfo == null) return true;
        requestMemberList();
        sendGuildRequestList();
        if (isWarehouseUIOpen) watchOrQuitWarehouse(true);
        return true;
    }

    public bool isGuildMaster() => guildBaseInfo != null && getSelfGuildOfficial() == (int)GuildOfficial.LEADER;
    public bool isCanJoinKing() => guildBaseInfo != null && getSelfGuildOfficial() > (int)GuildOfficial.ZHANGLAO;
    public byte getSelfGuildOfficial() => Own?.dwGuildRank ?? 0;
    public string getSelfGuildOfficalName() => OfficeName(getSelfGuildOfficial());
    public int getMemberNum() => guildBaseInfo?.userNum ?? 0;
    public bool hasGuildNumber() => guildBaseInfo != null;

    /// <summary>What the next level costs the guild.</summary>
    public int getUpLevelNeedExp() =>
        guildBaseInfo is { } guild ? GameTblManager.getInstance().getGuildLevelCfg(guild.dwLevel)?.upLevelNeedMoney ?? 0 : 0;

    public GuildSortInfoVo? getGuildInfoByName(string guildName) =>
        guildListInfo?.guildSortInfoList.Find(guild => guild.guildName == guildName);

    public string getGuildNames() => string.Join(';', guildListInfo?.guildSortInfoList.Select(guild => guild.guildName) ?? []);

    public bool canChangeGuildData(int type) => guildBaseInfo != null && (GuildOfficial)getSelfGuildOfficial() switch
    {
        GuildOfficial.LEADER or GuildOfficial.VICELEADER => true,
        GuildOfficial.ZHANGLAO => (GuildOptType)type is GuildOptType.INVITE_JOINGUILD or GuildOptType.JOINREQUEST
            or GuildOptType.SUMMON_BOGIETRUCK or GuildOptType.WAREHOUSE,
        _ => false,
    };

    [LuaHidden] public bool canChangeGuildData(GuildOptType type) => canChangeGuildData((int)type);

    public bool canChangeGuildDataForLua(int type) => canChangeGuildData(type);

    /// <summary>What needs an office.</summary>
    public enum GuildOptType
    {
        INVITE_JOINGUILD = 1, EDIT_NOTICE, APPLY_SET, UPLEVEL, OFFICIALSET, JOINREQUEST, SUMMON_BOSS, SUMMON_BOGIETRUCK, ROB_BOGIETRUCK,
        WAREHOUSE, RESOURCEFIGHT_ORDER, REWARD_ALLOCATE,
    }
}
