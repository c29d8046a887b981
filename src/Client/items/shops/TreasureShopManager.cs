/*
 * Keeps the treasure shops by index and moves them between XML, a binary stream and memory.
 * serializeConfig fills the dictionary from XML and writes the stream, and onLoadConfig reads that
 * stream back. Both directions run through the same Fields methods, from shop to bag to VIP range,
 * so their call order defines the stream, and a stream must be written again after a change to it.
 */
namespace Client;

/// <summary>Shops that sell bags of items; who is more of a VIP may buy more of them.</summary>
[LuaVisible]
public sealed class TreasureShopManager
{
    static TreasureShopManager? _instance;

    public readonly Dictionary<int, TreasureShopVo> treasureShopDic = [];

    TreasureShopManager() { }

    public static TreasureShopManager getInstance() => _instance ??= new();

    public void onLoadConfig()
    {
        using var br = ConfigStreams.Open("stream/binary/treasureShop");
        Fields(new(br));
    }

    [LuaHidden]
    public void serializeConfig(string text)
    {
        // The dictionary is filled first, because the write below takes its shops from there.
        treasureShopDic.Refill(ConfigXml.ParseRoot(text, "Config").Children("shop").Records<TreasureShopVo>((shop, xml) => shop.Fields(new(xml))), shop => shop.index);
        ConfigStreams.Write("treasureShop", bw => Fields(new(bw)));
    }

    void Fields(StreamFields s) => s.Map(treasureShopDic, (ref index) => s.Field(ref index));
}

[LuaVisible]
public sealed class TreasureShopVo : IStreamRecord
{
    public int index;
    public int costType;
    public readonly List<TreasureShopBagVo> bagList = [];

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref index, "index");
        s.Field(ref costType, "costType");
        s.All(bagList, "bag");
    }
}

/// <summary>One bag for sale.</summary>
[LuaVisible]
public sealed class TreasureShopBagVo : IStreamRecord
{
    const string Content = "obj";

    public string[] costArr = [];
    public PropVo? propvo;
    public readonly List<TreasureVipVo> treasureVipList = [];

    /// <summary>How often somebody may buy it; the first range that fits counts.</summary>
    public int getBuyTimes(int vip) => treasureVipList.Find(range => range.isFire(vip))?.buyTimes ?? 0;

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        // In XML the cost is one attribute, so "3-100" becomes the parts "3" and "100".
        s.All(ref costArr, (ref part) => s.Field(ref part), xml => StrSplitUtils.strSplByStr(xml.GetAttribute("cost"), '-') ?? []);
        // Starts with the present item, so that writing has something to write; an XML source
        // replaces it by its obj child, or by null when there is none.
        var sold = propvo;
        s.Document(xml => sold = xml[Content] is { } item ? GameConfigUtils.getPropVo(item) : null);
        s.Optional(ref sold, item => DataSerializeUtils.PropConfig(s, ref item));
        propvo = sold;
        // In XML the ranges are the children other than obj, whatever their names; without the
        // filter the item would be read as a range.
        s.All(treasureVipList, (ref range) => s.Record(ref range!), xml => xml.Elements().Where(child => child.Name != Content)
            .Records<TreasureVipVo>((range, child) => range.Fields(new(child))));
    }
}

[LuaVisible]
public sealed class TreasureVipVo : IStreamRecord
{
    public int min;
    public int max;
    public int buyTimes;

    /// <summary>
    /// Both ends belong to the range, so min 3 and max 3 fit VIP 3 alone.
    /// </summary>
    public bool isFire(int vip) => min <= vip && vip <= max;

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref min, "min");
        s.Field(ref max, "max");
        s.Field(ref buyTimes, "buyTimes");
    }
}
