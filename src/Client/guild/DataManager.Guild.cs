/*
 * Keeps the settings for countries, alliances and guild renaming, and answers lookups on them.
 * Each of the two readers takes one XML section, picks the matching case by its element name and
 * returns whether the section was one of its own. The lookups by id give null for an unknown id.
 */
using System.Xml;

namespace Client;

// Guild, country and alliance.
public sealed partial class DataManager
{
    public RenameVo guildRenameCfg = new();
    readonly Dictionary<int, CountryVo> countryDict = [];
    readonly Dictionary<int, AllianceVo> allianceDict = [];
    public uint allianceNeedNum;
    public float allanceExprate;
    public uint allianceFeatId;
    public List<AllianceLvVo> allianceLvList = [];

    public CountryVo? getCountryVo(int country) => countryDict.GetValueOrDefault(country);
    public AllianceVo? getAllianceVo(int alliance) => allianceDict.GetValueOrDefault(alliance);

    /// <summary>The title that an alliance score has earned; the first level has none.</summary>
    public string getAlianceTitleStrByNum(uint num)
    {
        // Takes the last level whose maxExp is reached, so the list has to stand in rising order.
        // With 100, 200 and 300, a score of 250 gives index 1 and its name; 150 gives index 0 and
        // 50 gives -1, both without a title.
        int index = allianceLvList.FindLastIndex(level => level.maxExp <= num);
        return index < 1 ? "" : UIMiscUtils.getHtmlColorTxt(allianceLvList[index].colorStr, $"[{allianceLvList[index].name}]");
    }

    bool ReadGuildConfig(XmlElement section)
    {
        switch (section.Name)
        {
            case "countryConfig":
                countryDict.Refill(section, (country, xml) => country.readFromXml(xml), country => country.id);
                return true;
            case "allianceConfig":
                allianceDict.Refill(section, (alliance, xml) => alliance.readFromXml(xml), alliance => alliance.id);
                return true;
            case "AllianceFeat":
                // AddRange only appends, so without this a second reading would list each level
                // twice.
                allianceLvList.Clear();
                allianceNeedNum = section.UIntOrZero("changeNeed");
                allanceExprate = section.FloatOrZero("expPreate");
                allianceFeatId = section.UIntOrZero("allianceFeatId");
                allianceLvList.AddRange(section.Elements().Records<AllianceLvVo>((level, xml) => level.readFromXml(xml)));
                return true;
            // False tells the caller that the section belongs to another reader and that nothing
            // was changed.
            default: return false;
        }
    }

    bool ReadGuildGlobals(XmlElement section)
    {
        switch (section.Name)
        {
            case "GuildRenameCfg": guildRenameCfg.readFromXml(section); return true;
            default: return false;
        }
    }
}
