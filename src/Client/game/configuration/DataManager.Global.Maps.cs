using System.Xml;

namespace Client;

public sealed partial class DataManager
{
    public string? birthMapFileName;
    float mapGuaJiTime;
    public string[]? shipBtnHideMaps;
    public string[]? childrenHorseHideMaps;
    public string[]? fabaoHideMaps;
    public string[]? autoAniHideMaps;
    /// <summary>Where automatic attack stays, by map; (0, 0) stands for the player's own place.</summary>
    public Dictionary<uint, Vector2>? needFixdPosAttackMapInfoDict;
    /// <summary>Activity id, side type and the side's display type.</summary>
    public List<Vector3>? defendActivityIds = [];
    public Dictionary<uint, HashSet<int>> mapDisableFactionSkillDict = [];
    public Dictionary<uint, byte> bossKillForbiddrenMapDic = [];
    public Dictionary<int, HashSet<int>> AttackCheckByResTypeDict = [];
    public float FindTargetVaildDis = 6;

    const int NpcTypeOffset = 10000;

    bool ReadGlobalMaps(XmlElement section)
    {
        switch (section.Name)
        {
            case "birthMap": birthMapFileName = section.GetAttribute("fileName"); return true;
            case "mapGuaJi": mapGuaJiTime = section.Float("times"); return true;
            case "hideShipBtnMaps": shipBtnHideMaps = section.GetAttribute("hideMapId").Split(';'); return true;
            case "childrenHorse": childrenHorseHideMaps = section.GetAttribute("hideMapId").Split(';'); return true;
            case "hideFabao": fabaoHideMaps = section.GetAttribute("hideMapId").Split(';'); return true;
            case "autoAniHideMaps": autoAniHideMaps = section.GetAttribute("hideMapId").Split(';'); return true;
            case "fixedPosAttackCfg":
                MainPlayer.FixedPosAttackRange = section.Int("range");
                needFixdPosAttackMapInfoDict = [];
                foreach (var entry in StrSplitUtils.strSplByStr(section.GetAttribute("mapIds"), ';') ?? [])
                    if (entry.Split(':') is [var map, var place, ..])
                        needFixdPosAttackMapInfoDict[ConfigXml.UInt(map)] = StrSplitUtils.strSplitToVector2(place, ',');
                return true;
            case "DefendActivity": defendActivityIds = GameConfigUtils.getVector3List(section.InnerText, ',', ':'); return true;
            case "mapDisableFactionSkill":
                mapDisableFactionSkillDict.Clear();
                foreach (var child in section.Elements())
                    mapDisableFactionSkillDict.Add(child.UInt("mapId"), [.. child.GetAttribute("factionTypes").Split(',').Select(ConfigXml.Int)]);
                return true;
            case "forbiddrenBossKillShow":
                bossKillForbiddrenMapDic.Clear();
                foreach (var map in section.GetAttribute("mapIds").Split(',')) bossKillForbiddrenMapDic.Add(ConfigXml.UInt(map), 1);
                return true;
            case "arenaMapInfo": ArenaPkManager.getInstance().arenaMapCfgVo = new ArenaMapCfgVo(section); return true;
            case "PKCheckByResType": ReadAttackRules(section); return true;
            case "FindTargetVaildDis": FindTargetVaildDis = section.Float("dis"); return true;
            default: return false;
        }
    }

    /// <summary>Whom a player of one appearance may not attack: appearances of players, and types of NPCs from 10000 up.</summary>
    void ReadAttackRules(XmlElement section)
    {
        AttackCheckByResTypeDict.Clear();
        foreach (var child in section.Elements())
        {
            var refused = new HashSet<int>();
            AttackCheckByResTypeDict.Add(child.Int("resType"), refused);
            foreach (var piece in child.GetAttribute("player").Split('-'))
                if (ConfigXml.TryInt(piece, out int type)) refused.Add(type);
            foreach (var piece in child.GetAttribute("npc").Split('-'))
                if (ConfigXml.TryInt(piece, out int type)) refused.Add(type + NpcTypeOffset);
        }
    }
}
