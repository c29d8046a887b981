/*
 * Holds the rules for appraising a group of equipment: the conditions to meet, the cost by rank,
 * and for each position the attribute limits and possible rolls. A lookup goes from the group to a
 * position, then to a rank, and ends in 0 or null when a step finds nothing. Fields in both
 * classes names the values once for the document and the binary stream, so their order there is
 * the stream's layout. What the document nests more deeply is taken apart by
 * EquipAppraisalPosCfg.Read.
 */
using System.Xml;

namespace Client;

/// <summary>What appraising a group of equipment asks for and may give.</summary>
[LuaVisible]
public sealed class EquipAppraisalGroupCfg : IStreamRecord
{
    public uint index;
    public int needVipLevel;
    public int needLevel;
    public int materialQuality;
    string costmoneyStr = "";
    /// <summary>
    /// Split on first use and then kept, so costmoneyStr has to be filled before costMoneyInfo is
    /// first read.
    /// </summary>
    string[]?[]? _costMoneyInfo;
    public int clearCost;
    readonly Dictionary<int, EquipAppraisalPosCfg> equipAppraisalPosInfo = [];

    /// <summary>Rows of rank and cost.</summary>
    public string[]?[]? costMoneyInfo => _costMoneyInfo ??= StrSplitUtils.strComplexSplByArr(costmoneyStr, ';', '-');

    /// <summary>
    /// With "1-100;2-250", rank 2 costs 250 and rank 3, which has no row, gives 0.
    /// </summary>
    public int GetCostMoneyByRank(int rank) => EquipAppraisalPosCfg.Find(costMoneyInfo, rank);
    public int GetRankMaxAttrValueByPos(int pos, int rank, int attrType) => equipAppraisalPosInfo.GetValueOrDefault(pos)?.GetAttrMaxValue(rank, attrType) ?? 0;
    /// <summary>
    /// Null for an unknown position or rank. This is the stored list itself, so a caller must not
    /// change it; its entries pair by index with those of GetRollAttrValueList.
    /// </summary>
    public List<string>? GetRollAttrTypeList(int pos, int rank) => equipAppraisalPosInfo.GetValueOrDefault(pos)?.rollAttrTypeDict.GetValueOrDefault(rank);
    public List<string>? GetRollAttrValueList(int pos, int rank) => equipAppraisalPosInfo.GetValueOrDefault(pos)?.rollAttrValueDict.GetValueOrDefault(rank);

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref index, "index");
        s.Field(ref needVipLevel, "needviplev");
        s.Field(ref needLevel, "needlev");
        s.Field(ref materialQuality, "materialquality");
        s.Field(ref costmoneyStr, "costmoney");
        s.Field(ref clearCost, "clearcost");
        s.All(equipAppraisalPosInfo, (ref entry) =>
        {
            // A KeyValuePair cannot be changed in place, so its halves go through locals and a new
            // pair is built from them.
            var (pos, record) = entry;
            s.Field(ref pos);
            s.Record(ref record!);
            entry = new(pos, record);
        }, xml => xml.Elements().Records<EquipAppraisalPosCfg>((place, child) => place.Fields(new(child))).Select(place => KeyValuePair.Create(place.pos, place)));
    }
}

/// <summary>The attributes that one position may get, by the rank of the piece.</summary>
public sealed class EquipAppraisalPosCfg : IStreamRecord
{
    const int FewestRolls = 4;

    public int pos;
    /// <summary>Rows of attribute type and greatest value.</summary>
    public readonly Dictionary<int, string[]?[]> rankMaxAttrDict = [];
    public readonly Dictionary<int, List<string>> rollAttrTypeDict = [];
    public readonly Dictionary<int, List<string>> rollAttrValueDict = [];

    public int GetAttrMaxValue(int rank, int attrType) => Find(rankMaxAttrDict.GetValueOrDefault(rank), attrType);

    /// <summary>The second column of the row that begins with a number; 0 without one.</summary>
    internal static int Find(string[]?[]? rows, int key)
    {
        // Missing rows count as none, rows with fewer than two columns are skipped, and the first
        // match wins.
        foreach (var row in rows ?? [])
            if (row is [var first, var value, ..] && ConfigXml.Int(first) == key) return ConfigXml.Int(value);
        return 0;
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref pos, "pos");
        s.Map(rankMaxAttrDict, (ref rank) => s.Field(ref rank), (ref rows) =>
        {
            // Rows and their columns may arrive as null, and empty arrays stand in before s.All
            // walks them.
            rows ??= [];
            s.All(ref rows, (ref row) =>
            {
                row ??= [];
                s.All(ref row, (ref text) => s.Field(ref text));
            });
        });
        s.Map(rollAttrTypeDict, (ref rank) => s.Field(ref rank), (ref types) => s.Field(ref types));
        s.Map(rollAttrValueDict, (ref rank) => s.Field(ref rank), (ref values) => s.Field(ref values));
        // The three maps name no attribute of the document; Read fills them from nested elements
        // instead.
        s.Document(Read);
    }

    void Read(XmlElement xml)
    {
        foreach (var limit in Below(xml, "limitvalue"))
            rankMaxAttrDict.Add(limit.Int("rank"), StrSplitUtils.strComplexSplByArr(limit.GetAttribute("values"), ';', ':') ?? []);
        foreach (var material in Below(xml, "material"))
        {
            List<string> types = [], values = [];
            foreach (var row in StrSplitUtils.strComplexSplByArr(material.GetAttribute("attrvalues"), ';', ':') ?? [])
            {
                if (row is not [var type, var range, ..]) throw new FormatException("attrvalues holds rows of type and value, joined by \":\"");
                types.Add(type);
                // Keeps the part before the dash: "3:10-20;5:7-9" gives types 3, 5 and values 10,
                // 7, which the loop below pads to 3, 5, 0, 0 and 10, 7, 0, 0.
                values.Add(range.Split('-')[0]);
            }
            // Body and iterator add one entry each, which keeps both lists equally long.
            for (; types.Count < FewestRolls; values.Add("0")) types.Add("0");
            // Add throws when a rank occurs twice within one position.
            rollAttrTypeDict.Add(material.Int("rank"), types);
            rollAttrValueDict.Add(material.Int("rank"), values);
        }
    }

    static IEnumerable<XmlElement> Below(XmlElement xml, string name) => xml.GetElementsByTagName(name).Cast<XmlElement>();
}
