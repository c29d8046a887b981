using System.Xml;

namespace Client;

/// <summary>What it costs to pass progress on to a piece of one rank; type 0 are diamonds, 2 is money.</summary>
[LuaVisible]
public sealed class InheritCostCfg : IStreamRecord
{
    public int rank;
    public int type;
    public int cost;

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref rank, xml => xml.IntOr("rank"));
        s.Field(ref type, xml => Part(xml, 0));
        s.Field(ref cost, xml => Part(xml, 1));
    }

    static int Part(XmlElement xml, int index) =>
        xml.GetAttribute("costmoney").Split('-') is { Length: > 1 } parts
            ? parts[index].Length == 0 ? 0 : ConfigXml.Int(parts[index])
            : throw new FormatException("costmoney is a currency and an amount, joined by \"-\"");
}

/// <summary>The materials that three pieces of one rank need to become one of the next.</summary>
[LuaVisible]
public sealed class EquipJinJieCostVo : IStreamRecord
{
    public int rank;
    readonly List<PropVo> _costPropList = [];

    public List<PropVo> costPropVo => _costPropList;

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref rank, "rank");
        s.All(_costPropList, (ref item) => DataSerializeUtils.PropConfig(s, ref item),
            xml => xml.Elements().LastOrDefault()?.Elements().Select(GameConfigUtils.getPropVo) ?? []);
    }
}

/// <summary>What a forge window tells before three pieces become one.</summary>
[LuaVisible]
public sealed class ForgeJinJieCostVo
{
    /// <summary>Null while none of the pieces has progress to pass on.</summary>
    public InheritCostCfg? inheritCostCfg;
    /// <summary>The piece that comes out; null at the highest rank.</summary>
    public PropVo? nextPropVo;
}
