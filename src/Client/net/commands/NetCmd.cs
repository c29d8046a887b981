/*
 * Gives names to the numbers that identify a message, and to some size limits of the protocol.
 * NetCmd holds the first number, the command; the Para and Param classes hold the second, which
 * has a meaning only together with a command. Since a para is a byte, it stays below 1000, so a
 * key splits back without loss: 134016 / 1000 is 134 and the remainder is 16. The other end of the
 * connection uses the same numbers, so changing one here alone breaks that message. Constants are
 * also compiled into the code that uses them, so an assembly built against an old value keeps it
 * until it is rebuilt.
 */
namespace Client;

// Numbers on the wire, so plain constants: a command's key is cmd * 1000 + para.

/// <summary>The command groups.</summary>
public static class NetCmd
{
    /// <summary>
    /// The values in this class are unique and rise from top to bottom, with gaps. A new group
    /// needs a number of its own: a second group with 3 would share each key from 3000 to 3255 with
    /// CMD_DATA.
    /// </summary>
    public const byte CMD_LOGIN = 1;
    /// <summary>
    /// HeartRequest in NetSystem writes this 2 as a plain number, so a change here would not reach
    /// the heartbeat.
    /// </summary>
    public const byte CMD_TIME = 2;
    public const byte CMD_DATA = 3;
    public const byte CMD_PROPERTY = 4;
    public const byte CMD_MAPSCREEN_USERCMD = 5;
    public const byte CMD_MOVE = 6;
    public const byte CMD_EQUIP = 8;
    public const byte CMD_RELIVE = 9;
    public const byte CMD_CHAT = 10;
    public const byte CMD_TRADE = 12;
    public const byte CMD_ATTACK = 13;
    public const byte CMD_COUNTRY = 14;
    public const byte CMD_GIRFET = 15;
    public const byte CMD_SELECT = 16;
    public const byte CMD_TEAM = 17;
    public const byte CMD_GUILD = 19;
    public const byte CMD_PET = 21;
    public const byte CMD_COUNTRY_OFFICIAL = 29;
    public const byte SCRIPT_USERCMD = 32;
    public const byte UPGRADE_USERCMD = 33;
    public const byte CMD_ACTIVITY = 38;
    public const byte CMD_HORSE = 47;
    public const byte CMD_NOTIFY = 49;
    public const byte CMD_BATTLE_USERCMD = 50;
    public const byte CMD_BOSS = 55;
    /// <summary>
    /// Neighbouring groups can't run into each other: the highest key under 55 is 55255, and the
    /// keys of this group start at 56000.
    /// </summary>
    public const byte CMD_ACTIVITY_FIRST = 56;
    public const byte CMD_SCENE_ACT = 59;
    public const byte CMD_XUNBAO = 61;
    /// <summary>
    /// A key needs an int. Group 61 still ends at 61255, below the ushort limit of 65535, but this
    /// one already starts at 83000.
    /// </summary>
    public const byte CMD_RANKUP = 83;
    public const byte CMD_PLATCMD = 90;
    public const byte CMD_HUANHUA = 93;
    public const byte CMD_TREASURESHOP = 109;
    /// <summary>
    /// From here on the values don't fit a signed byte, so code that stores or reads a command must
    /// treat it as unsigned; as an sbyte, 128 would turn into -128.
    /// </summary>
    public const byte CMD_DATA_1 = 128;
    public const byte CMD_ROBOT_USERCMD = 131;
    public const byte CMD_REFRESH_SCORECMD = 132;
    /// <summary>
    /// The highest command, so the largest key that these groups can form is 134 * 1000 + 255 =
    /// 134255.
    /// </summary>
    public const byte CMD_COLLECT_USERCMD = 134;
}

public static class LoginPara
{
    public const byte PARA_LOGIN_RETURN = 2;
    /// <summary>
    /// The same value as PARA_LOGIN_RETURN. Under CMD_LOGIN both give the key 1002, so the number
    /// alone can't tell them apart, and a switch with both as case labels would not compile.
    /// </summary>
    public const byte USER_REQUEST_LOGIN_PARA = 2;
    public const byte PARA_RETURN_LOGIN_FAILED = 3;
    public const byte SERVER_RETURN_LOGIN_OK = 4;
    public const byte PARA_LOGIN = 5;
    public const byte PARA_LOGIN_ROBOT = 6;
    public const byte PARA_LOGIN_SELECT_ROLE_RETURN = 7;
    public const byte PARA_LOGIN_NOTIFY_USER_INFO = 8;
    public const byte RQ_QUIT_LOGIN_CMD = 10;
    public const byte PARA_LOGIN_OTHER_USER_OFF_LINE = 11;
    public const byte PARA_GET_CURRENT_SERVER_TIME = 12;
    public const byte PARA_GOTO_SCENE_SUCCESS = 13;
    public const byte PARA_NOTIFY_OTHER_USERINFO = 14;
    public const byte PARA_EQUIP_PACKAGE = 15;
    public const byte PARA_COMMON_PACKAGE = 16;
    public const byte RT_RECONNECT_PASSWD_LOGIN_CMD = 23;
    public const byte PARA_SEND_GEMCOMPOSE = 25;
    public const byte LOGIN_NEXTLOGINWAY = 26;
    public const byte PARA_SEND_GEMINLAY = 27;
    public const byte PARA_RECV_GEMINLAY = 28;
    public const byte PARA_SEND_GEMDISBOARD = 29;
    public const byte PARA_RECV_GEMDISBOARD = 30;
}

/// <summary>
/// The heartbeat also uses command 2, with para 14, which isn't listed here. A new value in this
/// class has to keep clear of 14 as well, or it would share the key 2014.
/// </summary>
public static class TimePara
{
    public const byte PARA_SERVER_GETTIME = 2;
    public const byte PARA_SENDTIME_TO_SERVER = 3;
    public const byte ST_CMDS_PACK_TIME_USERCMD = 7;
}

/// <summary>
/// With CMD_SELECT the keys run from 16001 to 16022. The numbers jump from 3 to 19, so the position
/// in the list says nothing about the value.
/// </summary>
public static class SelectUserPara
{
    public const byte USERINFO_SELECT_USERCMD_PARA = 1;
    public const byte ROLE_CREATE = 2;
    public const byte REQUEST_SELECT_PARA = 3;
    public const byte ROLE_GET_NAME = 19;
    public const byte RT_ROLE_GET_NAME = 20;
    public const byte NEW_USERINFO_USERCMD_PARA = 22;
}

/// <summary>
/// With CMD_BATTLE_USERCMD this gives 50001.
/// </summary>
public static class BattlePara
{
    public const byte BATTLE_STATE_PARA = 1;
}

/// <summary>
/// With CMD_ROBOT_USERCMD this gives 131021: keys have six digits once the command passes 99.
/// </summary>
public static class RobotPara
{
    public const byte SHOW_POSLIST_ROBOT_USERCMD = 21;
}

/// <summary>
/// The values run from 11 to 16 without a gap, so with CMD_COLLECT_USERCMD they cover the keys
/// 134011 to 134016. A value put between two of them would collide with one already there.
/// </summary>
public static class ReportPara
{
    public const byte RQ_VERIFY_ACC_COLLECT_USERCMD = 11;
    public const byte RT_VERIFY_ACC_COLLECT_USERCMD = 12;
    public const byte ST_HOOK_ACC_COLLECT_USERCMD = 13;
    public const byte CHECK_ENTRYPOS_COLLECT_USERCMD = 14;
    public const byte RT_ERR_ENTRYPOS_COLLECT_USERCMD = 15;
    public const byte RQ_UI_OPT_COLLECT_USERCMD = 16;
}

/// <summary>
/// Paired with CMD_DATA, not CMD_DATA_1, which has its own list in Data1Param. The two lists reuse
/// numbers, so taking the wrong command gives a valid key for a different message.
/// </summary>
public static class DataParam
{
    public const byte MAINUSER_DATA = 2;
    public const byte MAINUSER_UPDATE_HP_MP = 3;
    public const byte RQ_WATCH_PLAYER_BASE = 6;
    public const byte WATCH_PLAYER_BASE_RET = 7;
    public const byte MAIN_PROPS_USERCMD_PARA = 11;
    public const byte RT_TRIGGERGUIDE = 12;
    public const byte RT_UPLEVELNOTIFY_USERCMD = 13;
    public const byte EQUIP_RESOLVE = 16;
    public const byte RESPONSE_NPCALIASNAME_USERCMD_PARA = 23;
    public const byte RTQ_FINISHFUNCTIONGUIDE = 27;
    public const byte MAPSCREENSIZE_DATA_USERCMD_PARAM = 28;
    public const byte ST_PKVALTIME_USERCMD = 30;
    public const byte ST_PTVIP_USERCMD = 31;
    public const byte ST_PAYMENTVALUE_USERCMD = 32;
    public const byte RET_FIGHTCAPCITY_USERCMD_S = 34;
    public const byte NEWROLE_FIRSTENTER_USERCMD_S = 35;
    public const byte NOTIFY_NEWBIEEVENT_C = 47;
    public const byte RQ_GET_NOVIP_STORE_EXP_USERCMD = 60;
    public const byte RT_NOVIP_STORE_EXP_USERCMD = 61;
    public const byte RT_CHATTITLE_DIY_DATA = 68;
    public const byte VIP_EXPERIENCE_PARA = 69;
    public const byte REFRESH_VIP_PARA = 70;
    public const byte REFRESH_HONORVALUE_PARA = 135;
    public const byte NOTIFY_WORLD_LEVEL = 148;
    public const byte ST_UPDATE_JUMPVALUE_PARA = 201;
    public const byte ST_UPDATE_JUMPDEF_PARA = 202;
    public const byte ST_UPDATE_ANGERYVALUE_PARA = 207;
    public const byte ST_FULL_ANGERYVALUE_PARA = 212;
    public const byte RT_SPEED_DATA_USERCMD = 225;
    /// <summary>
    /// Key 3249 under CMD_DATA; its counterpart at the end of the list has 3255.
    /// </summary>
    public const byte START_INITDATA_DATA_USERCMD_PARA = 249;
    public const byte REFRESH_MONEY_PARA = 252;
    public const byte REFRESH_GOLD_PARA = 253;
    /// <summary>
    /// 255 is the largest byte, so nothing can be added above it. New values have to go into the
    /// gaps further up.
    /// </summary>
    public const byte ENDOFINITDATA_DATA_USERCMD_PARA = 255;
}

/// <summary>
/// Several values also occur in DataParam and stay apart only through the command: 11 is 3011 under
/// CMD_DATA and 128011 under CMD_DATA_1.
/// </summary>
public static class Data1Param
{
    public const byte RT_RUNE_RESOUCE_CHANGE = 7;
    public const byte RQ_RUNE_STRENGTH = 8;
    public const byte RQ_RUNE_RESOLUTION = 9;
    public const byte RQ_RUNE_SYTHSIES = 10;
    public const byte RT_RUNE_LIST_UPDATE = 11;
    public const byte RQ_ONEKEYTURN_USERCMD = 17;
    public const byte RQ_TURN_USERCMD = 18;
    public const byte RQ_STARTTURNSTAGE_USERCMD = 19;
    public const byte RQ_TURNINFO_USERCMD = 20;
    public const byte ST_TURNINFO_USERCMD = 21;
    public const byte RQ_STARTTURNACTIVEMINGGE_USERCMD = 59;
    public const byte ST_REFRESHSTRENGTHACTLEVEL_USERCMD = 92;
    public const byte ST_DAYPAYGOLD_USERCMD = 93;
    public const byte ST_UPDATESELECTGUARDINDEX_USERCMD = 107;
    public const byte ST_REFRESHEQUIP_MINGKESHENHUN = 108;
    public const byte ST_UPDATEMAGICSTONEVALUE_USERCMD = 109;
    public const byte ST_EQUIPPOSHISTORYENGRAVELEV_USERCMD = 113;
    public const byte ST_FIGHTSOUL_USERCMD = 115;
    public const byte ST_FIGHTSOULBILL_DATA_USERCMD = 116;
    public const byte ST_ELESOUL_USERCMD = 140;
    public const byte RQ_SENDELEPROP_USERCMD = 147;
    public const byte RT_SENDELEPROP_USERCMD = 148;
}

/// <summary>
/// With CMD_MAPSCREEN_USERCMD the keys run from 5011 to 5131. Single and list forms have separate
/// numbers, such as DELETE_NPC_USERCMD_PARA with 5051 and DELETE_NPC_LIST_USERCMD_PARA with 5061,
/// so handling one doesn't cover the other.
/// </summary>
public static class MapScreenParam
{
    public const byte DEL_ROLE_DATA = 11;
    public const byte RESPONSE_NPCOWNERDATA_USERCMD_PARA = 39;
    public const byte DELETE_NPC_USERCMD_PARA = 51;
    public const byte NPCHP_MAPSCREEN_USERCMD_PARA = 53;
    public const byte PET_DATA_UPDATE_LIST = 55;
    public const byte DELETE_NPC_LIST_USERCMD_PARA = 61;
    public const byte DEL_ROLE_LIST = 62;
    public const byte SETSTATE_MAPSCREEN_USERCMD_PARA = 63;
    public const byte CLEARSTATE_MAPSCREEN_USERCMD_PARA = 64;
    public const byte ADDUSER_MAPSCENE_STATE_USERCMD_PARA = 68;
    public const byte ADDMAPNPC_MAPSCREEN_STATE_USERCMD_PARA = 69;
    public const byte ADDUSER_AND_POS_MAPSCREEN_STATE_USERCMD_PARA = 70;
    public const byte NPC_MAP_STATE_DATA_ADD = 71;
    public const byte NPC_PET_DATA_ADD = 72;
    public const byte ADDMAPHUMANNPC_MAPSCREEN_STATE_USERCMD_PARA = 76;
    public const byte HUMANNPC_MAPSCREEN_USERCMD_PARA = 77;
    public const byte FRESH_HUMANPOCKET_MAPSCREEN_USERCMD_PARA = 78;
    public const byte ST_TRIBE_MAPSCREEN_STATE_USERCMD_PARA = 79;
    public const byte REFRESH_PROGRESS_MAP_USERCMD_PARA = 86;
    public const byte REMOVE_PROGRESS_MAP_USERCMD_PARA = 87;
    public const byte RQ_END_PROGRESS_MAP_USERCMD_PARA = 88;
    public const byte ADDUSER_LIST_DATA = 91;
    /// <summary>
    /// This name and REFRESH_NINE_STATE_USERCMD_PARE end in PARE, so a search for names ending in
    /// PARA misses both.
    /// </summary>
    public const byte ADDNPC_AND_POS_MAPSCREEN_STATE_USERCMD_PARE = 92;
    public const byte MAPDATA_TEAMSTANTENINE_USERCMD_PARA = 94;
    public const byte REFRESH_NINE_STATE_USERCMD_PARE = 95;
    public const byte NPC_POPOTALK9P_USERCMD_S = 99;
    public const byte EXIT_ACTIVE_MAP = 109;
    public const byte ST_NPCGRAVE_INFO_USERCMD_PARA = 110;
    public const byte RQ_OPT_DOUBLE_RIDE_MAPSCREEN_USERCMD = 112;
    public const byte RECV_OPT_DOUBLE_RIDE_MAPSCREEN_USERCMD = 113;
    public const byte REPLY_OPT_DOUBLE_RIDE_MAPSCREEN_USERCMD = 114;
    public const byte SHAREDBOSSUSERLIST_PARA = 130;
    public const byte ST_PREPARE_FOR_ENTER_MAPUSERCMD = 131;
}

/// <summary>
/// With CMD_MOVE the keys run from 6001 to 6043.
/// </summary>
public static class MovePara
{
    public const byte PARA_USER_MOVE = 1;
    public const byte PARA_USER_MOVE_RETURN = 2;
    public const byte PARA_USERINSTANTJUMP_MOVE = 3;
    public const byte PARA_USERINSTANTJUMP = 4;
    public const byte RQ_APPROACH_MOVE_USERCMD_PARA = 6;
    public const byte PARA_NPC_MOVE = 21;
    public const byte RQ_CHANGE_ROTATION_USERCMD_PARA = 22;
    public const byte RT_CHANGE_DIR_NINE_USERCMD_PARA = 23;
    public const byte MAP_BLOCKSET = 37;
    public const byte RQ_JUMP_USERCMD_PARA = 40;
    public const byte RQ_RAPIDLY_MOVE_USERCMD_PARA = 42;
    /// <summary>
    /// A key of its own, 6043, next to 6002 for PARA_USER_MOVE_RETURN. Code that must see both
    /// kinds of return has to handle both numbers.
    /// </summary>
    public const byte PARA_USER_MOVE2_RETURN = 43;
}

/// <summary>
/// With CMD_RELIVE these give 9001 to 9004. UserPara has relive numbers too, from 10 to 12, and
/// they can't stand in for these.
/// </summary>
public static class RelivePara
{
    public const byte PARA_MAINUSER_DIE = 1;
    public const byte PARA_MAINUSER_RELIVE = 2;
    public const byte PARA_MAINSUER_SELECT_RELIVE = 3;
    public const byte PARA_MAINUSER_RELIVE_COUNTDOWN = 4;
}

/// <summary>
/// With CMD_ATTACK the keys run from 13004 to 13046. The first two differ by one, 13004 and 13005,
/// and are easily confused in a log that shows only numbers.
/// </summary>
public static class AttackPara
{
    public const byte PARA_PLAYER_ATTACK = 4;
    public const byte PARA_PLAYER_REAL_ATTACK = 5;
    public const byte PARA_RT_MAGIC_USERCMD = 6;
    public const byte PARA_OBTAINEXP_USERCMD_PARA = 8;
    public const byte PARA_NPC_DEATH = 9;
    public const byte PARA_NPC_HPCHANGE = 11;
    public const byte PARA_NPC_MAIGC_USERCMD_PARA = 15;
    public const byte PARA_TIME_SYNC = 25;
    public const byte PARA_NOTIFY_SCENE_USER_HP = 42;
    public const byte SHOW_MAGIC_USERCMD_PARA = 45;
    public const byte RT_FRESHTAUNTER_USERCMD = 46;
}

/// <summary>
/// With CMD_PROPERTY the keys run from 4001 to 4234. Related values can lie far apart:
/// PARA_ITEM_ADD is 1 and PARA_ADD_ITEM_LIST is 41, so check the whole class before giving out a
/// number.
/// </summary>
public static class PropertyPara
{
    public const byte PARA_ITEM_ADD = 1;
    public const byte PARA_ITEM_DELETE = 2;
    public const byte PARA_ITEM_SWAP = 3;
    public const byte PARA_ITEM_SPLIT = 4;
    public const byte PARA_ITEM_NUM_UPDATE = 6;
    public const byte PARA_ITEM_USE = 7;
    public const byte PARA_PROPERTY_PARA = 13;
    public const byte ST_HALO_PROPERTY_USERCMD_PARA = 17;
    public const byte PARA_UPSKILLLV_PARA = 18;
    public const byte PARA_UPGRADE_SUBSKILL = 19;
    public const byte PARA_MAP_ADD_ITEM = 20;
    public const byte PARA_MAP_DEL_ITEM = 21;
    public const byte PARA_SELECT_PROPERTY = 27;
    /// <summary>
    /// The list has 4032 and the single buff 4033, one apart, so a slip by one picks the other
    /// layout.
    /// </summary>
    public const byte PARA_ADD_BUFF_LIST = 32;
    public const byte PARA_ADD_BUFF = 33;
    public const byte PARA_CLEAR_BUFF = 40;
    public const byte PARA_ADD_ITEM_LIST = 41;
    public const byte RQ_CHANGE_ROLENAME_PROPERTY_USERCMD = 47;
    public const byte ST_HALO_PROPERTY_LIST = 48;
    public const byte ST_SPECIALGIFTBAGDATA_USERCMD = 56;
    public const byte PARA_OPEN_WAREHOUSE = 65;
    public const byte PARA_MAP_DEL_ITEM_LIST = 73;
    public const byte RT_UPLEVEL_SKILL_PROPERTY_USERCMD_PARA = 80;
    public const byte PARA_SKILLBAR_PROPERTY = 84;
    public const byte RQ_MELT_EQUIP_INFO = 99;
    public const byte RT_MELT_EQUIP_INFO = 100;
    public const byte RQ_MELT_EQUIP = 101;
    public const byte RT_MELT_EQUIP = 102;
    public const byte RT_OBJ_USENUM_USERCMD = 104;
    public const byte RQ_SETSELECTGUARDINDEX_USERCMD = 106;
    public const byte PARA_MAP_ADDA_SHOW_ITEM_LIST = 115;
    public const byte RESPONSE_PROPERTY_USERCMD_PARA = 129;
    public const byte PICK_UP_PROP = 130;
    public const byte ST_PICKCHECK_PROPERTY_USERCMD_PARA = 132;
    public const byte ST_NAME_USER_DATA_USERCMD_PARA = 180;
    public const byte PARA_ITEM_TIDY = 186;
    public const byte RT_OPEN_COUNT_DOWN_PACKET_PARA = 226;
    public const byte REQUEST_RESET_MAINPACKET_PARA = 227;
    public const byte UPGRADEEQUIP_PROPERTY_USERCMD_PARA = 231;
    public const byte PARA_GRID_MAX_NUM = 234;
}

/// <summary>
/// With CMD_GUILD the keys run from 19002 to 19143.
/// </summary>
public static class GuildPara
{
    public const byte RQ_CREATE_GUILD_PARA = 2;
    public const byte ST_GUILD_CREATE_SUCC = 3;
    public const byte ST_ALL_GUILD_MEMBER_PARA = 4;
    public const byte ST_ADD_MEMBER_TO_GUILD_PARA = 5;
    public const byte RQ_FIRE_MEMBER_FROM_GUILD_PARA = 6;
    public const byte ST_GUILD_MEMBER_INFO_PARA = 7;
    public const byte ST_GUILD_BASE_INFO_PARA = 8;
    public const byte RQ_GUILDMEMBER_LEAVE_GUILD_PARA = 9;
    public const byte RQ_NOTE_GUILD_PARA = 10;
    public const byte RQ_JOIN_GUILD_PARA = 11;
    public const byte RQ_ALLREQUEST_ENTERGUILD_PARA = 12;
    public const byte ST_REQUEST_ENTERGUILD_PARA = 13;
    public const byte RQ_AGREE_ENTERGUILD_PARA = 14;
    public const byte ST_GUILD_OFFICIAL_NUM_PARA = 15;
    public const byte ST_REFRESH_GUILD_SELFDATA_PARA = 20;
    public const byte RQ_GUILD_SORT_PARA = 21;
    public const byte ST_GUILD_SORT_PARA = 22;
    public const byte RQ_GUILD_OFFICIAL_SET = 23;
    public const byte RQ_CHANGE_GUILD_MASTER = 25;
    public const byte RQ_UP_GRADE = 26;
    public const byte ST_MYCONTIBUTION_GUILD_PARA = 28;
    public const byte ST_GUILD_KING_PARA = 41;
    public const byte RQ_FEEDGUILDBOSS_USERCMD = 67;
    public const byte REFRESH_GUILD_BOSS_DATA_PARA = 68;
    public const byte RQ_SUMMONGUILDBOSS_USERCMD = 71;
    public const byte REQ_ENTER_GUILD_BOSS_MAP_PARA = 72;
    public const byte RQ_LEAVEGUILDBOSSMAP_USERCMD = 73;
    public const byte RQ_SELECT_GUILD_AUTOJIOIN_PARA = 83;
    public const byte RQ_GUILD_MEMBERLIST = 107;
    public const byte ST_GUILD_BASE_PART_USERCMD = 109;
    /// <summary>
    /// From here the numbers run without a gap to 127, then go on at 135. A value is free in this
    /// list only if no other constant of the class has it, and the other end must still learn it.
    /// </summary>
    public const byte RQ_GUILDWAREHOUSE_OPT = 116;
    public const byte RQ_WATCHGUILDWAREHOUSE_OPT = 117;
    public const byte ST_WAREHOUSE_INFO = 118;
    public const byte ST_NOTIFY_ALL_WAREHOUSE_LOG = 119;
    public const byte RQ_GETGUILDDAILYREWARD = 120;
    public const byte ST_GETGUILDDAILYREWARD = 121;
    public const byte RQ_STUDYGUILDSKILL = 122;
    public const byte ST_GUILDSKILLS = 123;
    public const byte ST_SYNCNOTECOUNT = 124;
    public const byte RQ_GUILDBOSSDATA_USERCMD = 125;
    public const byte ST_GUILDBOSSSTAR_USERCMD = 126;
    public const byte ST_JOINGUILDNOTIFY_USERCMD = 127;
    public const byte RQ_BUYGUILDWEEKLYRWDBAG_USERCMD = 135;
    public const byte RQ_GUILDWEEKLYRWDBAGDATA_USERCMD = 136;
    public const byte ST_GUILDWEEKLYRWDBAGDATA_USERCMD = 137;
    public const byte ST_CREATEGUILD_AUTOALLIANCE_USERCMD = 142;
    public const byte RQ_CHANGEGUILDNAME_USERCMD = 143;
}

/// <summary>
/// Belongs with CMD_COUNTRY, so 43 gives 14043. CountryOfficialPara goes with a different command.
/// </summary>
public static class CountryPara
{
    public const byte CHANGE_COUNTRY_PARA = 1;
    public const byte COUNTRY_CREATE_TALKWU_PARA = 7;
    public const byte COUNTRY_NOTE_PARA = 11;
    public const byte RQ_COUNTRY_INFO = 42;
    public const byte RT_COUNTRY_INFO = 43;
    public const byte NOTIFY_COUNTRY_LEVEL = 44;
    public const byte RQ_COUNTRY_DONATE = 45;
    public const byte RQ_COUNTRY_LEVELUP = 46;
    public const byte NOTIFY_DONATE_NUM = 51;
}

/// <summary>
/// With CMD_COUNTRY_OFFICIAL the keys run from 29002 to 29021.
/// </summary>
public static class CountryOfficialPara
{
    public const byte REQ_COUNTRY_OFFICIAL_PARA = 2;
    public const byte RET_COUNTRY_OFFICIAL_PARA = 3;
    public const byte RQ_MENGZHU_LIST = 19;
    public const byte RT_MENGZHU_LIST = 20;
    public const byte RT_MY_VIE_INFO = 21;
}

/// <summary>
/// With CMD_CHAT these give 10001 and 10022. The first serves both directions by its name, so the
/// key doesn't show who sent the message.
/// </summary>
public static class ChatPara
{
    public const byte PARA_CHAT_SEND_AND_RECV = 1;
    public const byte PARA_SEEKHELP_NOTICE_USERCMD = 22;
}

/// <summary>
/// With CMD_TRADE these give 12010 and 12041.
/// </summary>
public static class TradePara
{
    public const byte PARA_BUY_MALLOBJECT = 10;
    public const byte PARA_SELLOBJECT = 41;
}

/// <summary>
/// With CMD_GIRFET this gives 15054.
/// </summary>
public static class GriftPara
{
    public const byte RT_REWARD_GIFT_BAG_USERCMD = 54;
}

/// <summary>
/// With CMD_TEAM these give 17043 and 17044.
/// </summary>
public static class TeamPara
{
    public const byte RQ_USERTEAMID_USERCMD = 43;
    public const byte ST_USERTEAMID_USERCMD = 44;
}

/// <summary>
/// With CMD_PET the keys are 21010 and 21016 to 21018.
/// </summary>
public static class PetPara
{
    public const byte RT_PETDATA_NEWPET_PARA = 10;
    public const byte RQ_REFORM_NEWPET_PARA = 16;
    public const byte RT_REFORM_NEWPET_PARA = 17;
    public const byte FRESH_DATA_NEWPET_PARA = 18;
}

/// <summary>
/// With CMD_ACTIVITY the highest key is 38224. ActiveFirstPara is a separate list for
/// CMD_ACTIVITY_FIRST.
/// </summary>
public static class ActivityPara
{
    public const byte RT_DEFY_HONOR_DARE_USERCMD = 74;
    public const byte RT_NEWACTCFG_FILENAME_S = 164;
    public const byte RT_XIAOXIAOLESCORE_USERCMD = 224;
}

/// <summary>
/// With CMD_HORSE these give 47001 to 47004, the same paras as in RelivePara, told apart by the
/// command.
/// </summary>
public static class HorsePara
{
    public const byte PARA_HORSE_USERCMD = 1;
    public const byte PARA_REFINE_HORSE_USERCMD = 2;
    public const byte PARA_REFINE_HORSE_USERCMD_BACK = 3;
    public const byte PARA_REFINE_FIRST_GET = 4;
}

/// <summary>
/// With CMD_NOTIFY this gives 49002.
/// </summary>
public static class NotifyPara
{
    public const byte VERSION_UPDATE = 2;
}

/// <summary>
/// With CMD_BOSS, 25 and 26 give 55025 and 55026.
/// </summary>
public static class BossParam
{
    public const byte UPDATE_KILLNUM = 3;
    public const byte UPDATE_BOSSOWN = 10;
    public const byte UPDATE_BOSSKILLER = 25;
    public const byte RQ_BOSSFIRSTKILLMB_USERCMD = 26;
}

/// <summary>
/// Uses 25 and 26 just as BossParam does; with CMD_ACTIVITY_FIRST they become 56025 and 56026.
/// </summary>
public static class ActiveFirstPara
{
    public const byte RT_SCORE_TITLE_NINE_FIRSTUNDERHEAVEN_USERCMD = 25;
    public const byte RT_SCORRT_SCORE_CHANGE_FIRSTUNDERHEAVEN_USERCMD = 26;
}

/// <summary>
/// With CMD_XUNBAO this gives 61010.
/// </summary>
public static class XunbaoPara
{
    public const byte RQ_ITEM_GET_XUNBAO_USERCMD = 10;
}

/// <summary>
/// Three blocks share the command CMD_RANKUP: 1 to 3, 10 to 13 and 41 to 46. A new value has to
/// avoid all of them, as 83010 can mean only one message.
/// </summary>
public static class RankUpPara
{
    public const byte PARA_BATTLEFLAG_OPT_RESULT_USERCMD = 1;
    public const byte PARA_BATTLEFLAG_DATE_USERCMD = 2;
    public const byte PARA_BATTLEFLAG_REFINE_USERCMD = 3;
    public const byte PARA_NEWGODWEAPON_REFINE_USERCMD = 10;
    public const byte PARA_NEWGODWEAPON_OPT_RESULT_USERCMD = 11;
    public const byte PARA_NEWGODWEAPON_DATA_USERCMD = 13;
    public const byte RT_TRUMP_DATA_USERCMD_PARA = 41;
    public const byte RQ_TRUMP_OPT_DATA_USERCMD_PARA = 42;
    public const byte RT_TRUMP_OPT_DATA_USERCMD_PARA = 43;
    public const byte RT_REFRESH_TRUMP_DATA_USERCMD_PARA = 46;
}

/// <summary>
/// With CMD_PLATCMD this gives 90008.
/// </summary>
public static class PlatPara
{
    public const byte SET_PZ_PTVIP_VALUE = 8;
}

/// <summary>
/// With CMD_HUANHUA the keys are 93001 to 93005 and 93013 to 93015.
/// </summary>
public static class HuanHuaPara
{
    public const byte PARA_OPERATE_HUANHUA_USERCMD = 1;
    public const byte PARA_HUANHUA_USERCMD = 2;
    public const byte PARA_HUANHUA_ACTIVE_USERCMD = 3;
    public const byte PARA_SINGLE_HUANHUA_ACTIVE_USERCMD = 4;
    public const byte PARA_SUITSKILL_ACTIVE_USERCMD = 5;
    public const byte RQ_HUANHUADTE_USERCMD = 13;
    public const byte ST_HUANHUADTE_USERCMD = 14;
    public const byte SYNC_HUANHUADYE_USERCMD = 15;
}

/// <summary>
/// With CMD_TREASURESHOP these give 109001 to 109004. The number 109 also occurs as a para, for
/// example in GuildPara, where it gives 19109.
/// </summary>
public static class TreasreShopPara
{
    public const byte RQ_TREASURE_INFO = 1;
    public const byte RQ_TREASURE_BUY = 2;
    public const byte RT_TREASURE_INFO = 3;
    public const byte RT_TREASURE_BUY = 4;
}

/// <summary>
/// With CMD_REFRESH_SCORECMD, also 132, the key is 132132. The equal halves are two separate
/// numbers, and changing one doesn't call for changing the other.
/// </summary>
public static class ScorePara
{
    public const byte REFRESH_ALLIANCEFEATSCORENINE_USERCMD = 132;
}

/// <summary>
/// No command in NetCmd bears this class's name. Its 14 is the para that HeartRequest sends with
/// command 2; 3 and 7 also occur in TimePara, so under that command they would give the same keys,
/// 2003 and 2007.
/// </summary>
public static class UserPara
{
    public const byte PARA_USER_SKILL_START = 3;
    public const byte PARA_USER_SKILL_START_RETURN = 4;
    public const byte PARA_USER_SKILL_RELEASE = 5;
    public const byte PARA_NOTIFY_OTHER_SKILL = 6;
    public const byte PARA_NOTIFY_USER_CHANGE_ATTR = 7;
    public const byte PARA_USER_RELIVE = 10;
    public const byte PARA_USER_RELIVE_RETURN = 11;
    public const byte PARA_NOTIFY_USER_RELIVE = 12;
    public const byte PARA_NOTIFY_USER_DEATH = 13;
    public const byte PARA_SEND_HEART = 14;
    public const byte PARA_RECV_HEART = 15;
    public const byte PARA_CHANGE_MAP = 16;
    public const byte PARA_CHANGE_MAP_RETURN = 17;
    public const byte PARA_NOTIFY_SCENE_MONSTER = 18;
    public const byte PARA_ADD_USER_EXP = 19;
    public const byte PARA_SEND_GM_CMD = 20;
    public const byte PARA_RECV_SKILL_DMG = 21;
    public const byte PARA_MONSTER_CHANGE_ATTR = 22;
    public const byte PARA_USER_SKILL_LEVELUP_CMD = 23;
    public const byte PARA_USER_SKILL_LEVELUP_RETURN_CMD = 24;
    public const byte USER_EXCHANGE_COIN_CMD = 31;
    /// <summary>
    /// One above 31, the highest number before it in this class. It is no limit for paras in
    /// general, since DataParam goes up to 255.
    /// </summary>
    public const byte MAX_PARA_NUM = 32;
}

/// <summary>Sizes of the protocol.</summary>
public static class CmdConstParam
{
    /// <summary>
    /// These are ints, unlike the message numbers, as MAX_STATE with 406 doesn't fit a byte.
    /// </summary>
    public const int MAX_CHARINFO = 2;
    /// <summary>
    /// NetExpandData counts 33 bytes for each string with a number of its own, so changing this one
    /// leaves the size of its tail as it is.
    /// </summary>
    public const int MAX_NAMESIZE = 32;
    public const int MAX_TITLE_NUM = 40;
    public const int MAX_ACCNAMESIZE = 48;
    public const int MAX_STATE = 406;
}
