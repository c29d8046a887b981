/*
 * Fills the tables for inheritance, rank-up, appraisal, level suits, extreme attributes, rings,
 * dismantling and gift bags. onLoadConfig reads them from binary streams, while serializeConfig
 * and serializeCGConfig parse a document into the same dictionaries and then write them out.
 * Fields and GiftFields serve both directions, so a change in their order or content makes streams
 * written before unreadable. From the document, onXmlConfig hands each known section to Add or to
 * a reader of its own.
 */
using System.Xml;

namespace Client;

// What forging costs and gives. The document is edited and converted into two streams; the game reads those alone.
public sealed partial class EquipDataManager
{
    public readonly Dictionary<int, InheritCostCfg> costCfgDict = [];
    public readonly Dictionary<int, Equipaddlevsuit> equipAddLevelSuitDic = [];
    readonly Dictionary<int, EquipJinJieCostVo> equipJinJieCostDic = [];
    /// <summary>
    /// Keyed by getJPKey from the section's type and the record's propsID.
    /// </summary>
    readonly Dictionary<string, JPProperty> jpPropertyDict = [];
    readonly Dictionary<uint, EquipAppraisalGroupCfg> equipAppraisalGroupList = [];
    public readonly Dictionary<int, MarriageRingVo> marriageRingVoDic = [];
    /// <summary>The lowest level of each rank of rings. Only the document has it; the rings carry their rank in the stream.</summary>
    public readonly Dictionary<int, int> marriageRingCfgDic = [];
    public readonly Dictionary<int, ResolveRankEquip> ResolveRankEquipDic = [];
    public readonly Dictionary<uint, CelebrationGift> celebrationGiftDic = [];
    public ushort equipSuitLevel;
    public EquipOtherVo? equipOtherVo;

    public void onLoadConfig()
    {
        GamePromptMarkManager.getInstance().addIGamePromptMarkMgr(this);
        using var equipment = ConfigStreams.Open("stream/binary/Equip");
        Fields(new(equipment));
        using var gifts = ConfigStreams.Open("stream/binary/CelebrationGiftBag");
        GiftFields(new(gifts));
    }

    [LuaHidden]
    public void serializeConfig(string text)
    {
        // Parsing comes first because the writer takes its content from the dictionaries filled
        // here.
        onXmlConfig(text);
        ConfigStreams.Write("Equip", bw => Fields(new(bw)));
    }

    [LuaHidden]
    public void serializeCGConfig(string text)
    {
        celebrationGiftDic.Refill(ConfigXml.ParseRoot(text, "Config").Children("gift").Records<CelebrationGift>((gift, xml) => gift.Fields(new(xml))), gift => gift.propId);
        ConfigStreams.Write("CelebrationGiftBag", bw => GiftFields(new(bw)));
    }

    void Fields(StreamFields s)
    {
        // The lambda handles the key alone; the value is a record that brings its own Fields. The
        // order of these maps is the order in the stream.
        s.Map(costCfgDict, (ref rank) => s.Field(ref rank));
        s.Map(equipJinJieCostDic, (ref rank) => s.Field(ref rank));
        s.Map(equipAppraisalGroupList, (ref group) => s.Field(ref group));
        s.Map(equipAddLevelSuitDic, (ref level) => s.Field(ref level));
        s.Map(jpPropertyDict, (ref key) => s.Field(ref key));
        s.Map(marriageRingVoDic, (ref level) => s.Field(ref level));
        s.Map(ResolveRankEquipDic, (ref id) => s.Field(ref id));
    }

    void GiftFields(StreamFields s) => s.Map(celebrationGiftDic, (ref gift) => s.Field(ref gift));

    void onXmlConfig(string text)
    {
        // Records are inserted with Dictionary.Add, so without this a second conversion would
        // throw on the first key it meets again.
        foreach (System.Collections.IDictionary map in new System.Collections.IDictionary[]
            { costCfgDict, equipJinJieCostDic, equipAppraisalGroupList, equipAddLevelSuitDic, jpPropertyDict, marriageRingCfgDic, marriageRingVoDic, ResolveRankEquipDic })
            map.Clear();
        equipOtherVo = new();
        // Text and comments between sections are dropped, and a section with a name not listed
        // below is ignored.
        foreach (var section in ConfigXml.ParseRoot(text, "Config").ChildNodes.OfType<XmlElement>())
            switch (section.Name)
            {
                case "equipinherit": Add(costCfgDict, section, cost => cost.rank); break;
                case "equipuprank": Add(equipJinJieCostDic, section, cost => cost.rank); break;
                case "equipappraisal": Add(equipAppraisalGroupList, section, group => group.index); break;
                case "equipaddlevsuit": Add(equipAddLevelSuitDic, section, suit => suit.lv); break;
                case "jipinprops": ReadExtremeAttributes(section); break;
                case "marriageRing": ReadRings(section); break;
                case "ResolveEquip":
                    // If this section occurs twice the last one replaces the first, whereas the
                    // sections that just call Add pile up.
                    ResolveRankEquipDic.Clear();
                    Add(ResolveRankEquipDic, section, rule => rule.id);
                    break;
            }
    }

    static void Add<K, V>(Dictionary<K, V> map, XmlElement section, Func<V, K> key) where K : notnull where V : class, IStreamRecord, new()
    {
        // Child elements count as records whatever their name, and a repeated key throws.
        foreach (var record in section.Elements().Records<V>((record, xml) => record.Fields(new(xml)))) map.Add(key(record), record);
    }

    void ReadExtremeAttributes(XmlElement section)
    {
        int type = section.Int("type");
        foreach (var element in section.Children("props"))
        {
            var property = new JPProperty { jpType = type };
            property.LoadConfig(element);
            // The indexer lets a later entry with the same type and id replace the earlier one.
            jpPropertyDict[getJPKey(type, property.propsID)] = property;
        }
    }

    void ReadRings(XmlElement section)
    {
        marriageRingCfgDic.Clear();
        marriageRingVoDic.Clear();
        foreach (var element in section.Elements())
        {
            // GetAttribute gives an empty string for a missing attribute. An element without a
            // level holds the rank limits as "rank:level" pairs instead of a ring.
            if (element.GetAttribute("level").Length == 0)
            {
                foreach (string pair in element.GetAttribute("rank").Split(';'))
                    if (pair.Split(':') is [var rank, var from]) marriageRingCfgDic.Add(ConfigXml.Int(rank), ConfigXml.Int(from));
                continue;
            }
            int level = element.Int("level");
            // Two elements describe one level: the first to come creates the ring and the other
            // completes it.
            if (!marriageRingVoDic.TryGetValue(level, out var ring)) marriageRingVoDic[level] = ring = new() { level = level };
            ring.fromXML(element);
        }
        // Ranks wait until the loop above is done, because the limits may stand after the rings.
        // The last limit that fits wins, so the pairs have to be listed by rising level: with
        // "1:1;2:10;3:20", level 12 gets 1, then 2, and stays there. A ring below the first limit
        // keeps rank 0.
        foreach (var ring in marriageRingVoDic.Values)
            foreach (var (rank, from) in marriageRingCfgDic)
                if (from <= ring.level) ring.rank = rank;
    }
}
