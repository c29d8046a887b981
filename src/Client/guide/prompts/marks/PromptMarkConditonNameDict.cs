/*
 * Holds the texts under which condition values are stored and looked up, and no logic. The text is
 * what counts: GamePromptMarkManager finds values and limits by exact, case-sensitive comparison,
 * so a changed text must change in the configuration and the scripts as well.
 */
namespace Client;

/// <summary>Names of the numbers behind red dots, as configuration and scripts know them.</summary>
[LuaVisible]
public static class PromptMarkConditonNameDict
{
    public const string ZhuangBeiQiangHua = "ZhuangBeiQiangHua";
    /// <summary>
    /// Identifier and text differ here, as they do for several others below; search for "HorseLvUp"
    /// when following this condition through configuration or scripts.
    /// </summary>
    public const string HorseRankUp = "HorseLvUp";
    public const string HorseRankUpBtn = "HorseRankUpBtn";
    public const string PetRankUp = "PetLvUp";
    public const string RankUp = "RankUp";
    public const string WingRankUp = "WingRankUp";
    public const string WeaponRankUp = "WeaponRankUp";
    public const string FabaoRankUp = "FabaoRankUp";
    public const string WingHuanhua = "WingRankHH";
    public const string WeaponHuanhua = "WeaponRankHH";
    public const string FabaoHuanhua = "FabaoRankHH";
    public const string HorseHuanhuaPromp = "HorseRankHH";
    public const string PetHuanhuaPromp = "PetRankHH";
    public const string ShipHuanhuaPromp = "WarShipRankHH";
    public const string HuanhuaDyePromp = "HuanhuaDyePromp";
    public const string RongLian = "RongLian";
    /// <summary>
    /// Starts with a small letter, as do the next few; "EquipIntensify" would be another key.
    /// </summary>
    public const string EquipIntensifyM = "equipIntensify";
    public const string EquipJingzhuMark = "equipJingzhu";
    public const string EquipMingkeMark = "equipMingke";
    /// <summary>
    /// Contains the text of EquipIntensifyM, yet the two are separate conditions, since whole names
    /// are compared.
    /// </summary>
    public const string EquipIntensifyTab = "equipIntensifyTab";
    public const string RuneInfo = "runeInfo";
    public const string RuneTihuan = "RuneTihuan";
    public const string RuneReslution = "RuneReslution";
    public const string RuneSysthesis = "RuneSysthesis";
    public const string GetGuildMoney = "GetGuildMoney";
    public const string GuildSkillUp = "GuildSkillUp";
    public const string JoinGuild = "JoinGuild";
    /// <summary>
    /// Not to be mixed up with JoinGuild above, whose text is the beginning of this one.
    /// </summary>
    public const string GuildRequestList = "JoinGuildRequest";
    public const string GuildFeedBoss = "GuildFeedBoss";
    public const string GuildBossStart = "GuildBossStart";
    public const string GuildWarehouseBetterEquip = "GuildWarehouseBetterEquip";
    public const string SpeicReincarnateTurn = "SpeicReincarnateTurn";
    public const string ReincarnateTurn = "ReincarnateTurn";
    public const string ReincarnateNextStage = "ReincarnateNextStage";
    public const string DailyTaskAwd = "DailyTaskAwd";
    public const string GuildTaskAwd = "GuildTaskAwd";
    public const string SUBSKILL_UPGRADE = "SubSkillUpgrade";
    public const string SEALEQUIP = "SealEquip";
    public const string DragonBall = "DragonBall";
    public const string BAOJIDIAN_RENWU_NUM = "BaoJiDianTask";
}
