using System.Xml;

namespace Client;

/// <summary>A gift bag that is sold for a while.</summary>
[LuaVisible]
public sealed class CelebrationGift : IStreamRecord
{
    const int MostPartsOfItem = 5;

    public uint propId;
    public uint costMoney;
    /// <summary>Shown struck through.</summary>
    public uint oldPrice;
    public readonly List<PropVo> propList = [];
    public string des = "";
    [LuaHidden] public int type;
    public string titleStr = "";

    /// <summary>The description with its line breaks.</summary>
    public string replaceDesStr() => des.Replace("\\n", "\n");

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref propId, "propId");
        s.Field(ref costMoney, "costMoney");
        s.Field(ref oldPrice, "oldPrice");
        s.All(propList, (ref item) => s.Record(ref item!), xml => xml.GetAttribute("prop").Split(';').Select(Content));
        s.Field(ref des, xml => xml.Need("des").InnerText);
        s.Field(ref type, "type");
        s.Field(ref titleStr, "titleStr");
    }

    /// <summary>"id:count", maybe with a rate of experience and a mark, or the longer text that builds a piece of equipment.</summary>
    static PropVo Content(string text)
    {
        var parts = text.Split(':');
        if (parts.Length > MostPartsOfItem)
        {
            var built = DataManager.buildEquipObject(text) ?? throw new FormatException($"\"{text}\" builds no equipment");
            // The stream keeps the plain id only, and what builds a piece stays behind.
            return new PropVo { propId = built.propId, _num = Math.Max(1, built._num) };
        }
        var item = new PropVo { propId = ConfigXml.UInt(parts[0]), exprate = Number(2), jpMark = Number(3) };
        item.setNum(ConfigXml.UInt(parts[1]));
        return item;

        int Number(int index) => index < parts.Length ? ConfigXml.Int(parts[index]) : 0;
    }
}
