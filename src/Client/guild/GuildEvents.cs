/*
 * Holds the names under which guild, brick-moving and alliance events are sent and listened for
 * through EventManager. Sender and listener meet only by the text, so both should use these
 * constants, and two events must not share a value. The alliance names join the other parts of
 * RoleEvent, where a member's name may stand only once.
 */
namespace Client;

public static class GuildEvent
{
    public const string CREATE_JOIN_GUILD = "CreateOrJoinGuild";
    public const string UPDATE_GUILD_BASEINFO = "UpdateGuildBaseInfo";
    public const string GUILD_NOTICE_CHANGE = "GuildNoticeChange";
    public const string UPDATE_MEMBER_LIST = "UpdateMemberList";
    public const string UPDATE_GUILD_LIST = "UpdateGuildList";
    public const string UPDATE_GUILD_APPLY_LIST = "UpdateGuildApplyList";
    /// <summary>
    /// The text ends in Request although the constant ends in REQUESTER; whoever writes the text by
    /// hand has to follow the value.
    /// </summary>
    public const string ON_REMOVE_REQUESTER = "OnRemoveRequest";
    public const string UPDATE_WAREHOUSE_ITEM = "UpdateWarehouseItem";
    public const string UPDATE_WAREHOUSE_OPTLOG = "UpdateWarehouseOptLog";
    public const string UPDATE_DAILYAWARD_STATE = "UpdateDailyAwardState";
    public const string UPDATE_GUILD_SKILLS = "UpdateGuildSkills";
    public const string UPDATE_GUILD_CONTRIBUTE = "UpdateContribute";
    public const string UPDATE_GUILD_BOSSINFO = "UpdateGuildBossInfo";
    public const string UPDATE_GUILD_BOSSSTAR = "UpdateGuildBossStar";
    public const string UPDATE_JOINGUILD_STATE = "UpdateJoinGuildState";
    public const string UPDATE_CRAFOKING_INFO = "UpdateCrafoKing";
    public const string UPDATE_GUILDWEEKBAG_DATA = "UpdateGuildWeekbagData";
    /// <summary>
    /// LeaveGuild sends this last, when guildBaseInfo is already null, so listeners find the player
    /// without a guild.
    /// </summary>
    public const string QUIT_GUILD = "QuitGuild";
}

public static class MoveBrickEvent
{
    public const string UPDATE_MOVEBRICK_STATE_CHANGE = "UpdateMoveBrickStateChange";
}

public static partial class RoleEvent
{
    public const string JoinAllianceEvent = "JoinAllianceEvent";
    public const string AllianceOfficialChange = "AllianceOfficialChange";
}
