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
    public void loadXml(XmlElement xml)
    {
        magicId = xml.Int("magicId");
        replaceMagicId = xml.IntOr("replaceMagicId");
        disableEffect = xml.IsOne("disablePlayerEffect");
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref magicId);
        s.Field(ref replaceMagicId);
        s.Field(ref disableEffect);
    }
}
