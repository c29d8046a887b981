namespace Client;

/// <summary>An attribute text that is read on first use and not kept after that.</summary>
struct LateAttributes
{
    string? text;
    RankPropVo? record;

    public LateAttributes(string text) => this.text = text;

    public RankPropVo Value
    {
        get
        {
            record ??= GameConfigUtils.getRankPropVo(text);
            text = null;
            return record;
        }
    }
}

/// <summary>Which positions make up a suit, and what each of its levels gives.</summary>
[LuaVisible]
public sealed class EquipSuitAttrVo
{
    public int suittype;
    public string[]? posList;
    public Dictionary<int, SuitLevelVo> suitLevelDic = [];

    [LuaHidden]
    public void fromXML(System.Xml.XmlElement xml)
    {
        suittype = xml.IntOr("suittype");
        posList = StrSplitUtils.strSplByStr(xml.GetAttribute("allpos"), '-');
        suitLevelDic = xml.Elements().Records<SuitLevelVo>((level, child) => level.fromXML(child)).ToDictionary(level => level.lv);
    }
}

/// <summary>Bonuses of one suit level, by the number of pieces that they need.</summary>
[LuaVisible]
public sealed class SuitLevelVo
{
    public int lv;
    public Dictionary<int, RankPropVo> attrDic = [];

    [LuaHidden]
    public void fromXML(System.Xml.XmlElement xml)
    {
        lv = xml.IntOr("lev");
        attrDic = xml.Elements().ToDictionary(child => child.IntOr("num"), child => GameConfigUtils.getRankPropVo(child.GetAttribute("attrvalue")));
    }
}

/// <summary>What the levels of one position cost.</summary>
[LuaVisible]
public sealed class EquipSuitPosVo
{
    public int pos;
    public Dictionary<int, EquipLvCostVo> levelDic = [];

    [LuaHidden]
    public void fromXML(System.Xml.XmlElement xml)
    {
        pos = xml.IntOr("index");
        levelDic = xml.Elements().Records<EquipLvCostVo>((level, child) => level.fromXML(child)).ToDictionary(level => level.lv);
    }
}

[LuaVisible]
public sealed class EquipLvCostVo
{
    public int lv;
    public List<PropVo> itemCostList = [];
    LateAttributes attributes;

    public RankPropVo rankPropVo => attributes.Value;

    [LuaHidden]
    public void fromXML(System.Xml.XmlElement xml)
    {
        lv = xml.IntOr("lev");
        attributes = new(xml.GetAttribute("attrvalue"));
        itemCostList = [.. xml.Elements().FirstOrDefault()?.Elements().Select(GameConfigUtils.getPropVo) ?? []];
    }
}

/// <summary>What a number of gems of one level gives.</summary>
[LuaVisible]
public sealed class EquipGemSuitPropVo
{
    public int num;
    public int lv;
    LateAttributes attributes;

    public RankPropVo rankPropVo => attributes.Value;

    [LuaHidden]
    public void fromXML(System.Xml.XmlElement xml)
    {
        if (xml.GetAttribute("condition").Split('-') is [var count, var level, ..]) (num, lv) = (ConfigXml.Int(count), ConfigXml.Int(level));
        attributes = new(xml.GetAttribute("attrvalues"));
    }
}
