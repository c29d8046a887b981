namespace Client;

/// <summary>What all worn pieces give together when each has reached a level.</summary>
[LuaVisible]
public sealed class Equipaddlevsuit : IStreamRecord
{
    public int lv;
    public string attrValue = "";
    RankPropVo? _rankPropvo;

    public RankPropVo rankPropvo => _rankPropvo ??= GameConfigUtils.getRankPropVo(attrValue);

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref lv, "lev");
        s.Field(ref attrValue, "attrvalues");
    }
}

/// <summary>Never filled.</summary>
[LuaVisible]
public sealed class EquipOtherVo
{
    public int equipSuitNeedVip;
}
