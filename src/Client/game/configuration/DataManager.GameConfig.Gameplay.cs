/*
 * Reads the rule sections of the game configuration into the manager's collections. ReadRules
 * picks the reader by the element's name and tells by its result whether it knew the section. Each
 * case replaces what an earlier read left behind, so a section can be read again.
 * ReadChangeStronger does the one section with two linked tables, and isInComebackSerLimitZone
 * queries the zone ranges that ReadRules stored.
 */
using System.Xml;

namespace Client;

/// <summary>Sections of the game configuration that hold rules.</summary>
public sealed partial class DataManager
{
    bool ReadRules(XmlElement section)
    {
        // The names are compared exactly, case included: "WarShip" and "shipHuanhuaSkill" must
        // stay as the configuration spells them.
        switch (section.Name)
        {
            case "GameOpt":
                gameOptDict.Clear();
                // Add throws on an id that is there already, so ids must be unique within the
                // section.
                foreach (var child in section.Elements()) gameOptDict.Add(child.UInt("gameOptId"), new CommonOptVo(child));
                return true;
            case "WarShip":
                warShipDataDict.Clear();
                foreach (var child in section.Elements())
                {
                    var ship = new WarShipConfig(child);
                    // The Add below throws on a rank that is already present, so this message is
                    // what tells which one came twice.
                    if (warShipDataDict.ContainsKey(ship.rank)) Util.LogError($"战船配置错误 rank id{ship.rank}的配置重复");
                    warShipDataDict.Add(ship.rank, ship);
                }
                return true;
            case "WarShipSkill":
                warShipSkillList.Clear();
                foreach (var child in section.Elements())
                    warShipSkillList.Add(new WarShipSkillConfig { skillId = child.UInt("id"), needRank = child.Byte("needRank") });
                return true;
            case "shipHuanhuaSkill":
                shipHHSkillList.Clear();
                // One entry holds all skills of its id, separated by commas: "12,15" becomes an
                // array of two numbers.
                foreach (var child in section.Elements())
                    shipHHSkillList.Add(new ShipHHSkillConfig
                    {
                        huanhuaId = child.UInt("huanhuaId"),
                        skillsArr = Array.ConvertAll(child.GetAttribute("skillIds").Split(','), ConfigXml.UInt),
                    });
                return true;
            case "QuickLevelUpCfg":
                quickLevelUpCfgList.Clear();
                // The level bounds are attributes of the section itself; its children are the
                // suggestions.
                showQuickLevelUpUIMinLevel = section.Int("showMinLevel");
                showQuickLevelUpUIMaxLevel = section.Int("showMaxLevel");
                quickLevelUpCfgList.AddRange(section.Elements().Records<QuickLevelUpCfgVo>((suggestion, xml) => suggestion.readFromXml(xml)));
                return true;
            case "countryConfig":
                // Refill takes two functions, one that reads an element into a new record and one
                // that names its key. The key comes from the record, so it has to be read first.
                countryDict.Refill(section, (country, xml) => country.readFromXml(xml), country => country.id);
                return true;
            case "allianceConfig":
                allianceDict.Refill(section, (alliance, xml) => alliance.readFromXml(xml), alliance => alliance.id);
                return true;
            case "JobConfig": jobConfigDict.Refill(section, (job, xml) => job.readFromXml(xml), job => job.jobId); return true;
            case "JobNameConfig":
                jobNameConfigDict.Clear();
                foreach (var child in section.Elements()) jobNameConfigDict.Add(child.Int("id"), child.GetAttribute("text"));
                return true;
            // Commands that the client must not send while it is on the battle server.
            case "BattleServerDisableSendCmd":
                battleServerDisableSendCmd.Clear();
                // Packs both numbers into one key: Cmd 5 and Para 12 give 5012. This is unique
                // only while Para stays between 0 and 999, as 5 with 1012 would equal 6 with 12. A
                // lookup must build its key the same way.
                foreach (var child in section.Elements()) battleServerDisableSendCmd.Add(child.Int("Cmd") * 1000 + child.Int("Para"));
                return true;
            case "ComebackSerIdLimit":
                ComebackSerIdLimit.Clear();
                // Ranges are parted by semicolons and their ends by a dash: "1-10;15" gives one
                // list with 1 and 10 and another with just 15.
                foreach (var range in section.GetAttribute("zoneSection").Split(';'))
                {
                    var zones = new List<uint>();
                    zones.AddUInts(range, '-');
                    ComebackSerIdLimit.Add(zones);
                }
                return true;
            case "stateConfig": stateCfgDict.Refill(section, (state, xml) => state.fromXml(xml), state => state.stateID); return true;
            case "netExpandDataConfig":
                netExpandDataConfigDict.Clear();
                foreach (var child in section.Elements())
                {
                    var config = new NetExpandDataConfig();
                    config.LoadXmlConfig(child);
                    // The number is cast without a check, so a type that the enum doesn't name is
                    // stored under its bare value.
                    netExpandDataConfigDict.Add((ENetExpandDataType)child.Int("type"), config);
                }
                return true;
            case "gameProtocolCfg_New":
                gameProtocolCfg.Refill(section, (documents, xml) => documents.LoadXmlConfig(xml), documents => documents.type);
                return true;
            case "changeStronger": ReadChangeStronger(section); return true;
            case "AllianceFeat":
                allianceLvList.Clear();
                // These three values belong to the whole section; the levels below come from its
                // children.
                allianceNeedNum = section.UIntOrZero("changeNeed");
                allanceExprate = section.FloatOrZero("expPreate");
                allianceFeatId = section.UIntOrZero("allianceFeatId");
                allianceLvList.AddRange(section.Elements().Records<AllianceLvVo>((level, xml) => level.readFromXml(xml)));
                return true;
            case "stateLimit": stateLimitDic.Refill(section, (limit, xml) => limit.fromXml(xml), limit => limit.state); return true;
            // False means that the section is not one of these and nothing was changed.
            default: return false;
        }
    }

    /// <summary>The first entry of an id stays, but a condition belongs to the last entry that names it.</summary>
    void ReadChangeStronger(XmlElement section)
    {
        changeStrongerOpenLv = section.IntIfPresent("openLv");
        maxChangeShow = section.Int("maxShow");
        changeConditionStrDic.Clear();
        changeStrongDic.Clear();
        foreach (var child in section.Elements())
        {
            var way = new changeStrongerVo(child);
            // If ways 3 and 7 name the same condition, it leads to 7. The conditions of a repeated
            // id count as well, although its entry is dropped below; they then lead to the first
            // entry of that id.
            foreach (var condition in way.promptName) changeConditionStrDic[condition] = way.id;
            changeStrongDic.TryAdd(way.id, way);
        }
    }

    /// <summary>Whether the current zone lies in one of the ranges of zones without buttons for returning players.</summary>
    public bool isInComebackSerLimitZone()
    {
        uint zone = (uint)AppConst.zone;
        // Both ends belong to a range, and a single number is a range of one zone: for "15" first
        // and last are the same element. Empty lists are passed over, since they have neither.
        foreach (var range in ComebackSerIdLimit)
            if (range.Count > 0 && range[0] <= zone && zone <= range[^1]) return true;
        return false;
    }
}
