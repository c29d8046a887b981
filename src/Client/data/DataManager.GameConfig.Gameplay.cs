/*
 * Fills the collections that hold game rules from their XML sections and answers whether the
 * current zone is barred to returning players. ReadGameSection calls one method per section. Each
 * empties its collection before it adds the children, so reading a section again replaces its
 * entries, while a section that is absent leaves them alone. Most dictionaries are filled with
 * Add, so a repeated key throws and ends the conversion before a stream is written.
 */
using System.Xml;

namespace Client;

/// <summary>Sections of the game configuration that hold rules.</summary>
public sealed partial class DataManager
{
    void ReadOperations(XmlElement section)
    {
        gameOptDict.Clear();
        foreach (var child in section.Elements()) gameOptDict.Add(child.UInt("gameOptId"), new CommonOptVo(child));
    }

    void ReadWarShips(XmlElement section)
    {
        warShipDataDict.Clear();
        foreach (var child in section.Elements())
        {
            var ship = new WarShipConfig(child);
            // Logged because the Add below throws on a repeated rank, and its exception would not
            // say that ships are concerned.
            if (warShipDataDict.ContainsKey(ship.rank)) Util.LogError($"战船配置错误 rank id{ship.rank}的配置重复");
            warShipDataDict.Add(ship.rank, ship);
        }
    }

    void ReadWarShipSkills(XmlElement section)
    {
        warShipSkillList.Clear();
        foreach (var child in section.Elements())
            warShipSkillList.Add(new WarShipSkillConfig { skillId = child.UInt("id"), needRank = child.Byte("needRank") });
    }

    void ReadShipTransformations(XmlElement section)
    {
        shipHHSkillList.Clear();
        // The ids are separated by commas, so "3,7" becomes two numbers. An absent attribute still
        // hands one empty text to ConfigXml.UInt, because Split returns at least one part.
        foreach (var child in section.Elements())
            shipHHSkillList.Add(new ShipHHSkillConfig
            {
                huanhuaId = child.UInt("huanhuaId"),
                skillsArr = Array.ConvertAll(child.GetAttribute("skillIds").Split(','), ConfigXml.UInt),
            });
    }

    void ReadQuickLevelUp(XmlElement section)
    {
        quickLevelUpCfgList.Clear();
        // The two level bounds are attributes of the section itself, not of its children.
        showQuickLevelUpUIMinLevel = section.Int("showMinLevel");
        showQuickLevelUpUIMaxLevel = section.Int("showMaxLevel");
        foreach (var child in section.Elements())
        {
            var suggestion = new QuickLevelUpCfgVo();
            suggestion.readFromXml(child);
            quickLevelUpCfgList.Add(suggestion);
        }
    }

    void ReadCountries(XmlElement section)
    {
        countryDict.Clear();
        foreach (var child in section.Elements())
        {
            var country = new CountryVo();
            country.readFromXml(child);
            countryDict.Add(country.id, country);
        }
    }

    void ReadAlliances(XmlElement section)
    {
        allianceDict.Clear();
        foreach (var child in section.Elements())
        {
            var alliance = new AllianceVo();
            alliance.readFromXml(child);
            allianceDict.Add(alliance.id, alliance);
        }
    }

    void ReadJobs(XmlElement section)
    {
        jobConfigDict.Clear();
        foreach (var child in section.Elements())
        {
            var job = new JobConfigVo();
            job.readFromXml(child);
            jobConfigDict.Add(job.jobId, job);
        }
    }

    void ReadJobNames(XmlElement section)
    {
        jobNameConfigDict.Clear();
        foreach (var child in section.Elements()) jobNameConfigDict.Add(child.Int("id"), child.GetAttribute("text"));
    }

    /// <summary>Commands that the client must not send while it is on the battle server.</summary>
    void ReadDisabledCommands(XmlElement section)
    {
        battleServerDisableSendCmd.Clear();
        // Packs both numbers into one: Cmd 12 with Para 34 gives 12034. A lookup must use the same
        // formula, and Para has to stay between 0 and 999, or two commands could share a number.
        foreach (var child in section.Elements()) battleServerDisableSendCmd.Add(child.Int("Cmd") * 1000 + child.Int("Para"));
    }

    void ReadComebackZones(XmlElement section)
    {
        ComebackSerIdLimit.Clear();
        // Ranges are separated by ";" and the numbers within one by "-", so "1-10;30-40" makes two
        // inner lists.
        foreach (var range in section.GetAttribute("zoneSection").Split(';'))
        {
            var zones = new List<uint>();
            zones.AddUInts(range, '-');
            ComebackSerIdLimit.Add(zones);
        }
    }

    /// <summary>Whether the current zone lies in one of the ranges of zones without buttons for returning players.</summary>
    public bool isInComebackSerLimitZone()
    {
        uint zone = (uint)AppConst.zone;
        // Only the first and last number of a range count, and both belong to it: 1 and 10 cover
        // zones 1 to 10. A single number stands for one zone. The count is checked first because
        // an empty list has no first element.
        foreach (var range in ComebackSerIdLimit)
            if (range.Count > 0 && range[0] <= zone && zone <= range[^1]) return true;
        return false;
    }

    void ReadStates(XmlElement section)
    {
        stateCfgDict.Clear();
        foreach (var child in section.Elements())
        {
            var state = new StateCfgVo();
            state.fromXml(child);
            // The key is a field of the record, which lets the stream store the records alone and
            // ReadKeyed rebuild the keys.
            stateCfgDict.Add(state.stateID, state);
        }
    }

    void ReadExpansions(XmlElement section)
    {
        netExpandDataConfigDict.Clear();
        foreach (var child in section.Elements())
        {
            var config = new NetExpandDataConfig();
            config.LoadXmlConfig(child);
            // The type is taken from the element as a number without a check against the enum.
            // WriteGameConfig stores it in one byte, so it must lie between 0 and 255.
            netExpandDataConfigDict.Add((ENetExpandDataType)child.Int("type"), config);
        }
    }

    void ReadAgreements(XmlElement section)
    {
        gameProtocolCfg.Clear();
        foreach (var child in section.Elements())
        {
            var documents = new GameProtocolCfg();
            documents.LoadXmlConfig(child);
            gameProtocolCfg.Add(documents.type, documents);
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
            // Two entries with id 4 and the conditions "a" and "b" both lead to 4, though only the
            // first entry is kept. Each condition thus points to an id that changeStrongDic
            // contains.
            foreach (var condition in way.promptName) changeConditionStrDic[condition] = way.id;
            changeStrongDic.TryAdd(way.id, way);
        }
    }

    void ReadAllianceFeat(XmlElement section)
    {
        // A list, so levels keep the order of the document.
        allianceLvList.Clear();
        allianceNeedNum = section.UIntOrZero("changeNeed");
        allanceExprate = section.FloatOrZero("expPreate");
        allianceFeatId = section.UIntOrZero("allianceFeatId");
        foreach (var child in section.Elements())
        {
            var level = new AllianceLvVo();
            level.readFromXml(child);
            allianceLvList.Add(level);
        }
    }

    void ReadStateLimits(XmlElement section)
    {
        stateLimitDic.Clear();
        foreach (var child in section.Elements())
        {
            var limit = new StateLimitVo();
            limit.fromXml(child);
            // As with the states, the key comes from the record itself and is not written
            // separately.
            stateLimitDic.Add(limit.state, limit);
        }
    }
}
