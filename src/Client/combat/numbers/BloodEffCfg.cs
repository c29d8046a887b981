/*
 * Holds how each kind of float text looks, where it is stacked and how it moves. The XML
 * constructor reads the attributes through Fields and then takes the phases from the child
 * elements, in document order. That order matters, because Lane looks only at the first phase, and
 * BloodEffManager uses Lane, timeSpan, sequeCount and offestY to choose a place for each text.
 */
using System.Xml;

namespace Client;

/// <summary>One step of a float text's animation.</summary>
public struct BloodEffPhase
{
    public int type;
    public float moveX;
    public float moveY;
    public float scaleX;
    public float scaleY;
    public float scaleZ;
    public float alpha;
    /// <summary>Milliseconds.</summary>
    public int duration;
    /// <summary>"append" or "join".</summary>
    public string appendType = "";
    /// <summary>Seconds.</summary>
    public float delay;

    public BloodEffPhase(XmlElement xml) => Fields(new(xml));

    public void Fields(StreamFields s)
    {
        s.Field(ref type, "type");
        s.Field(ref moveX, xml => xml.FloatOr("moveX"));
        s.Field(ref moveY, xml => xml.FloatOr("moveY"));
        // Scale and alpha fall back to 1, so a phase that leaves them out asks for full size and
        // full opacity, not for 0.
        s.Field(ref scaleX, xml => xml.FloatOr("scaleX", 1));
        s.Field(ref scaleY, xml => xml.FloatOr("scaleY", 1));
        s.Field(ref scaleZ);
        s.Field(ref alpha, xml => xml.FloatOr("alpha", 1));
        s.Field(ref duration, xml => xml.IntOr("duration"));
        s.Field(ref appendType, "appendType");
        s.Field(ref delay, xml => xml.FloatOr("delay"));
    }
}

/// <summary>Look and animation of one display type of float texts.</summary>
public sealed class BloodEffCfg : IStreamRecord
{
    public int type;
    public string titleStr = "";
    public string addStr = "";
    public string subStr = "";
    public string?[] numStrArr = [];
    public Vector3 startScale;
    public string fontStr = "";
    public Color gradientTop;
    public Color gradientBottom;
    /// <summary>
    /// How long a text keeps its place from others; with 0 it keeps it until it ends.
    /// </summary>
    public float timeSpan;
    /// <summary>
    /// Number of places above each other; less than 1 is treated as 1.
    /// </summary>
    public int sequeCount;
    public float offestY;
    public List<BloodEffPhase>? phaseList;

    /// <summary>How far its texts step aside before they are seen, away from the attacker.</summary>
    internal Vector2 Lane => phaseList is [{ type: FloatWordEffect.Position, duration: 0 } step, ..] ? new(step.moveX, step.moveY) : default;

    public BloodEffCfg() { }

    public BloodEffCfg(XmlElement xml)
    {
        Fields(new(xml));
        // Replaces whatever Fields left in phaseList and takes the child elements without regard
        // to their names.
        phaseList = [.. xml.Elements().Select(phase => new BloodEffPhase(phase))];
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref type, "type");
        s.Field(ref titleStr, "titleStr");
        s.Field(ref addStr, "addStr");
        s.Field(ref subStr, "subStr");
        // Splitting an empty string gives one empty entry, so a missing attribute does not lead to
        // an empty array.
        s.Nullable(ref numStrArr!, xml => xml.GetAttribute("numStr").Split(','));
        s.Field(ref startScale, xml => ConfigXml.Vector(xml.GetAttribute("scale"), ';'));
        s.Field(ref fontStr, "fontStr");
        s.Field(ref gradientTop, xml => UIMiscUtils.HexToColor(xml.GetAttribute("gradientTop")));
        s.Field(ref gradientBottom, xml => UIMiscUtils.HexToColor(xml.GetAttribute("gradientBottom")));
        s.Field(ref timeSpan, xml => xml.FloatOr("timeSpan"));
        s.Field(ref sequeCount, xml => xml.IntOr("sequeCount", 3));
        s.Field(ref offestY, xml => xml.FloatOr("offestY", 50));
        s.Optional(ref phaseList, phases => s.All(phases, (ref phase) => phase.Fields(s)));
    }
}
