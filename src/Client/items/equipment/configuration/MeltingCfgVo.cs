namespace Client;

/// <summary>One level of melting: the experience that it needs and the damage that it adds.</summary>
[LuaVisible]
public sealed class MeltingCfgVo : GameBasePropertyVo, IStreamRecord
{
    public int level;
    public uint exp;

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref level, xml => xml.IntOr("level"));
        s.Field(ref exp, xml => (uint)xml.IntOr("exp"));
        s.Field(ref damage, xml => (uint)xml.IntOr("damage"));
    }
}
