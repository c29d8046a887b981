/*
 * Holds one configuration row whose fields are listed once, in Fields, for XML and stream alike.
 * The XML constructor wraps the element and runs the same list, in which a name or a converter
 * says how a value is read from XML.
 */
using System.Xml;

namespace Client;

/// <summary>A full-screen effect that a skill shows.</summary>
[LuaVisible]
public sealed class ScreenEffectCfgVo : IStreamRecord
{
    public int id;
    public string resPath = "";
    public float delayShowTime;
    public float scale;
    public float showDur;
    public int disappearType;
    public Vector3 offsetPos;
    /// <summary>A later request may replace it.</summary>
    public bool canOverride;
    /// <summary>1: for the own player's skills only.</summary>
    public int showType;

    public ScreenEffectCfgVo() { }

    [LuaHidden]
    public ScreenEffectCfgVo(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id, "id");
        s.Field(ref resPath, "resPath");
        s.Field(ref delayShowTime, "delayShowTime");
        s.Field(ref scale, "scale");
        s.Field(ref showDur, "showDur");
        s.Field(ref disappearType);
        s.Field(ref offsetPos, xml => new(xml.FloatOr("offsetX"), xml.FloatOr("offsetY"), 0));
        // A missing attribute counts as 1 and gives true.
        s.Field(ref canOverride, xml => xml.IntOr("canOverride", 1) == 1);
        s.Field(ref showType, "showType");
    }
}
