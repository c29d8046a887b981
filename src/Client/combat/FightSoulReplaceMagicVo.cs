using System.Xml;

namespace Client;

/// <summary>What a fight soul makes of one effect of its owner's skills.</summary>
[LuaVisible]
public sealed class FightSoulReplaceMagicVo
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
    public void serialize(BinaryWriter bw)
    {
        bw.Write(magicId);
        bw.Write(replaceMagicId);
        bw.Write(disableEffect);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        magicId = br.ReadInt32();
        replaceMagicId = br.ReadInt32();
        disableEffect = br.ReadBoolean();
    }
}
