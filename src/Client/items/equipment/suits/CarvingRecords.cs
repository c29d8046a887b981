/*
 * Describes configuration rows as records whose Fields method hands each value by reference to a
 * StreamFields. A call that also has an XML name or function can take its value from an XML
 * element; the others have no name, so only their order tells the values apart. A position holds
 * its carving levels in a dictionary keyed by level, and the remaining records stand alone.
 */
namespace Client;

/// <summary>The carving levels of one position.</summary>
[LuaVisible]
public sealed class EquipMKPosVo : IStreamRecord
{
    public int pos;
    public readonly Dictionary<int, EquipMingKeVo> mingkePosDict = [];

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref pos, xml => xml.IntOr("pos"));
        // From XML, the key of an entry is the level number of the record itself.
        s.All(mingkePosDict, (ref entry) =>
        {
            var (level, record) = entry;
            s.Field(ref level);
            s.Record(ref record!);
            // A KeyValuePair can't be changed in place, so a new one goes back through the
            // reference.
            entry = new(level, record);
        }, xml => xml.Children("mingke").Records<EquipMingKeVo>((level, child) => level.Fields(new(child))).Select(level => KeyValuePair.Create(level.level, level)));
    }
}

[LuaVisible]
public sealed class EquipMingKeVo : IStreamRecord
{
    public int level;
    public string attribute = "";
    public int baseRate;
    public int extrRate;
    public int costsoul;

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref level, xml => xml.IntOr("level"));
        s.Field(ref attribute, "attribute");
        s.Field(ref baseRate, xml => xml.IntOr("baseRate"));
        s.Field(ref extrRate, xml => xml.IntOr("extrRate"));
        s.Field(ref costsoul, xml => xml.IntOr("costsoul"));
    }
}

/// <summary>One level of refining.</summary>
[LuaVisible]
public sealed class EquipJingZhuVo : IStreamRecord
{
    public int level;
    public int attrRate;
    /// <summary>Item and count, joined by "-".</summary>
    public string costItems = "";
    public int needJingZhuTotalLev;
    public int maxLuckyValue;
    public int successrate;

    /// <summary>
    /// "12-3" gives item 12 and count 3, and parts after the second are ignored. Text without "-",
    /// such as the empty default, leaves both at 0.
    /// </summary>
    public void getCostItemInfo(out uint propId, out uint num)
    {
        propId = num = 0;
        if (costItems.Split('-') is [var item, var count, ..]) (propId, num) = (ConfigXml.UInt(item), ConfigXml.UInt(count));
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref level);
        s.Field(ref attrRate);
        s.Field(ref costItems);
        s.Field(ref needJingZhuTotalLev);
        s.Field(ref maxLuckyValue);
        s.Field(ref successrate);
    }
}

/// <summary>What all pieces give together from a level of enhancement on.</summary>
[LuaVisible]
public sealed class EquipIntensifySuitVo : IStreamRecord
{
    public int level;
    public int checkLevel;
    public Dictionary<string, int>? propertyDic;

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref level);
        s.Field(ref checkLevel);
        s.Optional(ref propertyDic, map => s.Map(map, (ref key) => s.Field(ref key), (ref value) => s.Field(ref value)));
    }
}
