using System.Xml;

namespace Client;

/// <summary>Turns the compact texts of configuration into items, attributes, numbers and vectors.</summary>
[LuaVisible]
public static class GameConfigUtils
{
    public static PropVo getPropVo(XmlElement subRoot)
    {
        var item = new PropVo { propId = Number("id"), bless = Number("addBless") };
        item.setNum(Number("num"));
        if (subRoot.GetAttribute("exprate") is { Length: > 0 } rate)
            item.setNum(DataManager.getInstance().getDynamicnum(item.propId, item.num, ConfigXml.Int(rate)));
        return item;

        uint Number(string name) => subRoot.GetAttribute(name) is { Length: > 0 } text ? ConfigXml.UInt(text) : 0;
    }

    /// <summary>"id:count"; null when the count is missing.</summary>
    public static PropVo? getPropFromStr(string str, char sp)
    {
        if (str.Split(sp) is not [var id, var count, ..]) return null;
        var item = new PropVo { propId = ConfigXml.UInt(id) };
        item.setNum(ConfigXml.UInt(count));
        return item;
    }

    public static List<PropVo> getPropVecFromStr(string? str, char sp, char numSp)
    {
        var items = new List<PropVo>();
        foreach (var piece in str?.Split(sp) ?? [])
            if (getPropFromStr(piece, numSp) is { } item) items.Add(item);
        return items;
    }

    public static RankPropVo getRankPropVo(string? str) => Add(new RankPropVo(), str);

    public static GameBasePropertyVo getBasePropVo(string? str) => Add(new GameBasePropertyVo(), str);

    public static List<int> getSuccessRate(string? str, char sp) => [.. StrSplitUtils.strSplitToIntArr(str, sp) ?? []];

    public static Vector2 getVector2Str(string str, char sp) =>
        str.Split(sp) is [var x, var y, ..] ? new(ConfigXml.Float(x), ConfigXml.Float(y)) : default;

    /// <summary>Null for an empty text.</summary>
    [LuaHidden]
    public static List<Vector2>? getVector2List(string? str, char sp, char sp1) =>
        string.IsNullOrEmpty(str) ? null : [.. str.Split(sp).Select(piece => getVector2Str(piece, sp1))];

    /// <summary>Missing parts after the first are 0.</summary>
    public static Vector3 getVector3Str(string str, char sp)
    {
        var parts = str.Split(sp);
        return new(ConfigXml.Float(parts[0]), parts.Length > 1 ? ConfigXml.Float(parts[1]) : 0, parts.Length > 2 ? ConfigXml.Float(parts[2]) : 0);
    }

    /// <summary>Null for an empty text.</summary>
    [LuaHidden]
    public static List<Vector3>? getVector3List(string? str, char sp, char sp1) =>
        string.IsNullOrEmpty(str) ? null : [.. str.Split(sp).Select(piece => getVector3Str(piece, sp1))];

    static T Add<T>(T record, string? text) where T : GameBasePropertyVo
    {
        foreach (var row in StrSplitUtils.strComplexSplByArr(text, ';', '-') ?? [])
            if (row != null) PowerCalculator.addProperty(record, ConfigXml.Int(row[0]), ConfigXml.Int(row[1]));
        return record;
    }
}
