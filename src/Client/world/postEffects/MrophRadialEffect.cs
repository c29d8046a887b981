/*
 * Carries three numbers of a blur and hands them by reference and name to StreamFields; the XML
 * constructor goes through the same Fields method, so the names stand once.
 */
using System.Xml;

namespace Client;

/// <summary>The radial blur of the own player's morph states.</summary>
[LuaVisible]
public sealed class MrophRadialEffect : IStreamRecord
{
    public float blurFactor;
    public float lerpFactor;
    public float lastTime;

    public MrophRadialEffect() { }

    [LuaHidden]
    public MrophRadialEffect(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref blurFactor, "blurFactor");
        s.Field(ref lerpFactor, "lerpFactor");
        s.Field(ref lastTime, "lastTime");
    }
}
