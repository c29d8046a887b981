/*
 * Holds three numbers, read from XML attributes or from a binary stream that serialize has
 * written. The empty constructor serves unSerialize, which fills an existing instance.
 */
using System.Xml;

namespace Client;

/// <summary>The radial blur of the own player's morph states.</summary>
[LuaVisible]
public sealed class MrophRadialEffect
{
    public float blurFactor;
    public float lerpFactor;
    public float lastTime;

    public MrophRadialEffect() { }

    [LuaHidden]
    public MrophRadialEffect(XmlElement xml)
    {
        blurFactor = xml.Float("blurFactor");
        lerpFactor = xml.Float("lerpFactor");
        lastTime = xml.Float("lastTime");
    }

    /// <summary>
    /// Three singles, 12 bytes in all, with nothing to tell them apart; unSerialize relies on this
    /// order.
    /// </summary>
    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(blurFactor);
        bw.Write(lerpFactor);
        bw.Write(lastTime);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        blurFactor = br.ReadSingle();
        lerpFactor = br.ReadSingle();
        lastTime = br.ReadSingle();
    }
}
