/*
 * Carries a gift bag with its texts, times and items over the wire, and builds the text that
 * describes it. Fields serves both directions: it writes the present values or fills them from the
 * buffer, in the same order.
 */
namespace Client;

/// <summary>A gift bag whose content the server chose.</summary>
public sealed class CustomGiftBagVo : IWireRecord
{
    public uint propId;
    public uint giftId;
    public string name = "";
    public string des = "";
    public uint createTime;
    public uint validTime;
    public List<PropVo> giftBagList = [];

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w)
    {
        w.Num(ref propId); w.Num(ref giftId); w.Text(ref name, 33); w.Text(ref des, 128); w.Num(ref createTime); w.Num(ref validTime);
        int count = w.Fit(w.Count32(giftBagList.Count), 16);
        for (int i = 0; i < count; i++)
        {
            PropVo item = w.Writing ? giftBagList[i] : new PropVo();
            // Both pass through locals: writing sends their values, while reading fills them and
            // then stores the amount through setNum.
            uint id = item.propId;
            ulong num = item._num;
            w.Num(ref id); w.Num(ref item.isBind); w.Num(ref num);
            if (w.Writing) continue;
            item.propId = id;
            item.setNum(num);
            giftBagList.Add(item);
        }
    }

    /// <summary>The description and, below it, what is inside.</summary>
    public string getGiftDesStr() => des.Replace("\\n", "\n") + "\n" + getGiftPropsStr();

    /// <summary>
    /// One coloured line for each item, with its amount as in *3; items without a definition are
    /// left out, and an empty bag gives an empty text.
    /// </summary>
    public string getGiftPropsStr()
    {
        var lines = new List<string>();
        foreach (PropVo item in giftBagList)
            if (GameTblManager.getInstance().getPropBaseVo(item.propId) is { } definition)
                lines.Add(definition.getNameWithQualityColor(false, $"*{item.num}", ""));
        return string.Join('\n', lines);
    }
}
