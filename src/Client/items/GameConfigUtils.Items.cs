/*
 * Builds items and attribute records from configuration, given as XML attributes or as separated
 * texts. The item methods go through setNum for the count, and both record methods share Add,
 * which differs only in the record it fills.
 */
using System.Xml;

namespace Client;

// Items and attributes.
public static partial class GameConfigUtils
{
    public static PropVo getPropVo(XmlElement subRoot)
    {
        var item = new PropVo { propId = Number("id"), bless = Number("addBless") };
        item.setNum(Number("num"));
        // The plain count must be set first, because getDynamicnum returns it unchanged for
        // anything but experience.
        if (subRoot.GetAttribute("exprate") is { Length: > 0 } rate)
            item.setNum(DataManager.getInstance().getDynamicnum(item.propId, item.num, ConfigXml.Int(rate)));
        return item;

        // A missing or empty attribute counts as 0.
        uint Number(string name) => subRoot.GetAttribute(name) is { Length: > 0 } text ? ConfigXml.UInt(text) : 0;
    }

    /// <summary>"id:count"; null when the count is missing.</summary>
    public static PropVo? getPropFromStr(string str, char sp)
    {
        // Pieces after the second are ignored.
        if (str.Split(sp) is not [var id, var count, ..]) return null;
        var item = new PropVo { propId = ConfigXml.UInt(id) };
        item.setNum(ConfigXml.UInt(count));
        return item;
    }

    public static List<PropVo> getPropVecFromStr(string? str, char sp, char numSp)
    {
        var items = new List<PropVo>();
        // Pieces without a count are left out, so the list can be shorter than the text; null
        // gives an empty list.
        foreach (var piece in str?.Split(sp) ?? [])
            if (getPropFromStr(piece, numSp) is { } item) items.Add(item);
        return items;
    }

    public static RankPropVo getRankPropVo(string? str) => Add(new RankPropVo(), str);

    public static GameBasePropertyVo getBasePropVo(string? str) => Add(new GameBasePropertyVo(), str);

    static T Add<T>(T record, string? text) where T : GameBasePropertyVo
    {
        // "1-100;2-50" adds 100 to attribute 1 and 50 to attribute 2.
        foreach (var row in StrSplitUtils.strComplexSplByArr(text, ';', '-') ?? [])
            if (row != null) PowerCalculator.addProperty(record, ConfigXml.Int(row[0]), ConfigXml.Int(row[1]));
        return record;
    }
}
