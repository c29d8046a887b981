using System.Xml;

namespace Client;

/// <summary>What a fight soul makes of one effect of its owner's skills.</summary>
[LuaVisible]
public sealed class FightSoulReplaceMagicVo : IStreamRecord
{
    public int magicId;
    /// <summary>Played in addition; 0 for none.</summary>
    public int replaceMagicId;
    public bool disableEffect;

    [LuaHidden]
    public void loadXml(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref magicId, "magicId");
        s.Field(ref replaceMagicId, xml => xml.IntOr("replaceMagicId"));
        s.Field(ref disableEffect, "disablePlayerEffect");
    }
}
