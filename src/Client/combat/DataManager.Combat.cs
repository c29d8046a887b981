/*
 * Reads the combat sections of the configuration into dictionaries and answers questions about
 * them. ReadCombatConfig and ReadCombatGlobals each choose by the section's name and return false
 * for a name they do not handle. Both can fill mapDropDic: the first clears it and the second only
 * adds, so the config section has to be read before the globals. The list of pet skills is not
 * read from XML but collected from the skill table on first use.
 */
using System.Xml;

namespace Client;

// Whom and where one may attack, and how a hit looks.
public sealed partial class DataManager
{
    /// <summary>
    /// Lets player appearances and NPC types share one set. Player 35 is stored as 35 and NPC type
    /// 35 as 10035, so player values must stay below 10000 to remain distinct.
    /// </summary>
    const int NpcTypeOffset = 10000;

    /// <summary>
    /// Null until a bloodEffCfg section has been read; getBloodEffCfgByType then answers null for
    /// every type.
    /// </summary>
    Dictionary<int, BloodEffCfg>? bloodEffCfgDict;
    /// <summary>
    /// Used as a set: only the keys matter, and the value 1 is never looked at.
    /// </summary>
    Dictionary<int, byte>? bloodJustTitleDic;
    public Dictionary<uint, uint> mapDropDic = [];
    public static BloodDataConfigVo bloodDataConfig = new();
    /// <summary>Where automatic attack stays, by map; (0, 0) stands for the player's own place.</summary>
    public Dictionary<uint, Vector2>? needFixdPosAttackMapInfoDict;
    public Dictionary<uint, HashSet<int>> mapDisableFactionSkillDict = [];
    public Dictionary<int, HashSet<int>> AttackCheckByResTypeDict = [];
    /// <summary>
    /// The default of 6 holds until a FindTargetVaildDis section replaces it.
    /// </summary>
    public float FindTargetVaildDis = 6;
    public Dictionary<int, FightInfo> fightCfgDic = [];
    public List<ZhanHunBuffVo>? zhanhunBuffIdList;
    public List<SkillCfgVo>? petsCfgDataDict;

    void initBloodEffCfg(XmlElement section)
    {
        // Without the attribute, or with an empty one, the set of types is left as it was.
        if (section.GetAttribute("justTitle") is { Length: > 0 } types)
        {
            bloodJustTitleDic = [];
            // Add throws on a repeated key, so a type may be listed only once.
            foreach (var type in types.Split(';')) bloodJustTitleDic.Add(ConfigXml.Int(type), 1);
        }
        bloodEffCfgDict = [];
        bloodEffCfgDict.Refill(section.Elements().Select(xml => new BloodEffCfg(xml)), look => look.type);
    }

    void AddMapDrops(XmlElement section)
    {
        // Does not clear first, because the globals add to what is already there. An itemId that
        // occurs twice, even across the two sources, makes Add throw.
        foreach (var child in section.Elements()) mapDropDic.Add(child.UInt("itemId"), child.UInt("skillId"));
    }

    /// <summary>Whom a player of one appearance may not attack: appearances of players, and types of NPCs from 10000 up.</summary>
    void ReadAttackRules(XmlElement section)
    {
        AttackCheckByResTypeDict.Clear();
        foreach (var child in section.Elements())
        {
            var refused = new HashSet<int>();
            AttackCheckByResTypeDict.Add(child.Int("resType"), refused);
            // TryInt passes over pieces that are not numbers, so a missing or empty attribute adds
            // nothing to the set.
            foreach (var piece in child.GetAttribute("player").Split('-'))
                if (ConfigXml.TryInt(piece, out int type)) refused.Add(type);
            foreach (var piece in child.GetAttribute("npc").Split('-'))
                if (ConfigXml.TryInt(piece, out int type)) refused.Add(type + NpcTypeOffset);
        }
    }

    public bool isHaveDropItem { get; set; }
    public BloodEffCfg? getBloodEffCfgByType(int type) => bloodEffCfgDict?.GetValueOrDefault(type);
    public bool getBloodJustTitleByType(int type) => bloodJustTitleDic?.ContainsKey(type) == true;

    /// <summary>The pet skills at level 1, collected once.</summary>
    public List<SkillCfgVo> GetPetsSkillCfgDic()
    {
        // Later calls return this same list, so callers share it and a change made by one is seen
        // by the others.
        if (petsCfgDataDict != null) return petsCfgDataDict;
        var skills = new List<SkillCfgVo>();
        GameTblManager.getInstance().ForEachSkillCfgListByFactionType((int)SkillFactionType.PetsSkill, row =>
        {
            if (row is SkillCfgVo { level: 1 } skill) skills.Add(skill);
            return false;
        }, out _);
        // Stored only after the walk has finished, so a failure on the way leaves no half-filled
        // list behind.
        return petsCfgDataDict = skills;
    }

    bool ReadCombatConfig(XmlElement section)
    {
        switch (section.Name)
        {
            case "bloodEffCfg": initBloodEffCfg(section); return true;
            case "bloodDataConfig": bloodDataConfig.loadXml(section); return true;
            case "mapDropEffectItem":
                // Starts afresh, so reading this section again does not collide with its own
                // earlier entries.
                mapDropDic.Clear();
                AddMapDrops(section);
                return true;
            default: return false;
        }
    }

    bool ReadCombatGlobals(XmlElement section)
    {
        switch (section.Name)
        {
            case "mapDropEffectItem": AddMapDrops(section); return true;
            case "fightCfg":
                // Cleared because the entries are added with Add, which would throw on the second
                // reading of the same type.
                fightCfgDic.Clear();
                foreach (var child in section.Elements())
                    fightCfgDic.Add(child.Int("type"), new FightInfo(child.GetAttribute("fightBg"), child.GetAttribute("addBg"),
                        child.GetAttribute("textImg"), child.GetAttribute("fontStr")));
                return true;
            case "zhanhunBuffIds":
                zhanhunBuffIdList = [.. section.Elements().Records<ZhanHunBuffVo>((buff, xml) => buff.fromXml(xml))];
                return true;
            case "fixedPosAttackCfg":
                // The range is kept in a static member of MainPlayer, while the places stay in the
                // dictionary here.
                MainPlayer.FixedPosAttackRange = section.Int("range");
                needFixdPosAttackMapInfoDict = [];
                // An entry has the form map:x,y. "12:30,40;15:0,0" stores (30, 40) for map 12 and
                // (0, 0) for map 15. An entry without a colon is skipped, and a repeated map keeps
                // its last place because the indexer overwrites.
                foreach (var entry in StrSplitUtils.strSplByStr(section.GetAttribute("mapIds"), ';') ?? [])
                    if (entry.Split(':') is [var map, var place, ..])
                        needFixdPosAttackMapInfoDict[ConfigXml.UInt(map)] = StrSplitUtils.strSplitToVector2(place, ',');
                return true;
            case "mapDisableFactionSkill":
                mapDisableFactionSkillDict.Clear();
                // Each map may occur only once, since Add throws on a repeat. Repeated faction
                // types within one map simply merge in the set.
                foreach (var child in section.Elements())
                    mapDisableFactionSkillDict.Add(child.UInt("mapId"), [.. child.GetAttribute("factionTypes").Split(',').Select(ConfigXml.Int)]);
                return true;
            case "PKCheckByResType": ReadAttackRules(section); return true;
            case "FindTargetVaildDis": FindTargetVaildDis = section.Float("dis"); return true;
            default: return false;
        }
    }
}
