/*
 * Reads ship data from config sections and answers questions about it: the ship of a rank, the
 * skills a rank opens, the skills of a huanhuaId and the maps in shipBtnHideMaps. The two Read
 * methods return true for a section they know and false for others. The dictionary and lists are
 * cleared before they are filled, so reading a section again replaces its old rows.
 */
using System.Xml;

namespace Client;

public sealed partial class DataManager
{
    readonly Dictionary<byte, WarShipConfig> warShipDataDict = [];
    readonly List<WarShipSkillConfig> warShipSkillList = [];
    readonly List<ShipHHSkillConfig> shipHHSkillList = [];
    public string[]? shipBtnHideMaps;

    public bool isShipBtnHideMaps(string mapid) => Holds(shipBtnHideMaps, mapid);
    public WarShipConfig? getWarShipData(byte rank) => warShipDataDict.GetValueOrDefault(rank);
    public List<WarShipSkillConfig> getWarShipAllSkill() => warShipSkillList;
    /// <summary>
    /// The base skill is the first row of the config, so WarShipSkill has to be read before and
    /// hold at least one.
    /// </summary>
    public uint getWarShipBaseSkillID() => warShipSkillList[0].skillId;
    public List<uint> getWarShipSkillData(byte rank) => [.. warShipSkillList.Where(skill => skill.needRank <= rank).Select(skill => skill.skillId)];
    /// <summary>
    /// Takes the first row above the rank, not the lowest, so the rows have to rise by needRank:
    /// with 1, 3 and 5, rank 3 gives 5. Null once none is left.
    /// </summary>
    public WarShipSkillConfig? getWarShipNextOpenSkill(byte rank) => warShipSkillList.Find(skill => skill.needRank > rank);
    public uint[]? getCurrShipHHSKills(uint huanhuaId) => shipHHSkillList.Find(skills => skills.huanhuaId == huanhuaId)?.skillsArr;

    bool ReadShipConfig(XmlElement section)
    {
        switch (section.Name)
        {
            case "WarShip":
                warShipDataDict.Clear();
                foreach (var child in section.Elements())
                {
                    var ship = new WarShipConfig(child);
                    // Add below throws on a rank that is there already; this names it in the log
                    // first.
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
                foreach (var child in section.Elements())
                    shipHHSkillList.Add(new ShipHHSkillConfig
                    {
                        huanhuaId = child.UInt("huanhuaId"),
                        skillsArr = Array.ConvertAll(child.GetAttribute("skillIds").Split(','), ConfigXml.UInt),
                    });
                return true;
            default: return false;
        }
    }

    bool ReadShipGlobals(XmlElement section)
    {
        switch (section.Name)
        {
            case "hideShipBtnMaps": shipBtnHideMaps = section.GetAttribute("hideMapId").Split(';'); return true;
            default: return false;
        }
    }
}
