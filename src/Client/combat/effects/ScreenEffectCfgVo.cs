/*
 * Holds one configuration row, filled from XML attributes by the constructor or field by field
 * through Fields. The calls in Fields carry no names, so their order is the layout of the stream
 * and must stay the same for reading and writing.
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
    public ScreenEffectCfgVo(XmlElement xml)
    {
        id = xml.Int("id");
        resPath = xml.GetAttribute("resPath");
        delayShowTime = xml.Float("delayShowTime");
        scale = xml.Float("scale");
        showDur = xml.Float("showDur");
        offsetPos = new(xml.FloatOr("offsetX"), xml.FloatOr("offsetY"), 0);
        // A missing attribute counts as 1, so a row from XML can be replaced unless it says
        // otherwise.
        canOverride = xml.IntOr("canOverride", 1) == 1;
        showType = xml.Int("showType");
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id);
        s.Field(ref resPath);
        s.Field(ref delayShowTime);
        s.Field(ref scale);
        s.Field(ref showDur);
        s.Field(ref disappearType);
        s.Field(ref offsetPos);
        s.Field(ref canOverride);
        s.Field(ref showType);
    }
}
