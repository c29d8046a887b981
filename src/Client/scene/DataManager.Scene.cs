/*
 * Fills the tables of states and the rules for which NPCs show from the XML configuration.
 * ReadSceneConfig and ReadSceneGlobals each take one section, choose by its element name and
 * return true when they have used it, false when the name is not theirs. The NPC rules stored here
 * are read by isShowMonster and isOnlyOneShowMonster.
 */
using System.Xml;

namespace Client;

// States, and which NPCs show.
public sealed partial class DataManager
{
    public static int MaxStateNum;
    public MrophRadialEffect mrophRadialEffect = new();
    public Dictionary<int, StateCfgVo> stateCfgDict = [];
    [LuaHidden] public readonly Dictionary<int, StateLimitVo> stateLimitDic = [];
    /// <summary>Activity id, side type and the side's display type.</summary>
    public List<Vector3>? defendActivityIds = [];
    public Dictionary<uint, byte> bossKillForbiddrenMapDic = [];
    public List<uint> dontShowCollectUINpcIdList = [];
    /// <summary>
    /// NPC id to the mark that isShowMonster tests; an NPC without an entry shows without a test.
    /// </summary>
    readonly Dictionary<uint, byte> limitShowMonsterDic = [];
    readonly Dictionary<uint, byte> onlyOneShowMonsterIdDic = [];

    public StateCfgVo? GetStateCfgVo(int state) => stateCfgDict.GetValueOrDefault(state);

    bool ReadSceneConfig(XmlElement section)
    {
        switch (section.Name)
        {
            case "stateConfig": stateCfgDict.Refill(section, (state, xml) => state.fromXml(xml), state => state.stateID); return true;
            case "stateLimit": stateLimitDic.Refill(section, (limit, xml) => limit.fromXml(xml), limit => limit.state); return true;
            case "mrophRadialEffect": mrophRadialEffect = new MrophRadialEffect(section); return true;
            default: return false;
        }
    }

    bool ReadSceneGlobals(XmlElement section)
    {
        switch (section.Name)
        {
            case "collect":
                foreach (var child in section.Elements())
                    if (child.Name == "dontShowCollectUINpcIds") dontShowCollectUINpcIdList.AddUInts(child.GetAttribute("npcIds"), ';');
                return true;
            case "limitShowNpc":
                // The text "501,3;502,4" gives NPC 501 mark 3 and NPC 502 mark 4. An entry without
                // a comma, such as the empty one after a closing semicolon, is skipped; an NPC
                // listed twice makes Add throw.
                foreach (var entry in section.InnerText.Split(';'))
                    if (entry.Split(',') is [var npc, var mark, ..]) limitShowMonsterDic.Add(ConfigXml.UInt(npc), ConfigXml.Byte(mark));
                return true;
            // Takes one id per element, the text before the first semicolon. The dictionary serves
            // as a set: isOnlyOneShowMonster looks at the key alone.
            case "onlyOneShowNpc": onlyOneShowMonsterIdDic.Add(ConfigXml.UInt(section.InnerText.Split(';')[0]), 1); return true;
            case "state": MaxStateNum = section.IntOrZero("MaxStateNum"); return true;
            case "forbiddrenBossKillShow":
                // Emptied first, so a section read later replaces the maps instead of colliding
                // with them in Add.
                bossKillForbiddrenMapDic.Clear();
                foreach (var map in section.GetAttribute("mapIds").Split(',')) bossKillForbiddrenMapDic.Add(ConfigXml.UInt(map), 1);
                return true;
            case "DefendActivity": defendActivityIds = GameConfigUtils.getVector3List(section.InnerText, ',', ':'); return true;
            default: return false;
        }
    }
}
