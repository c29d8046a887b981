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
    public string appendType;
    /// <summary>Seconds.</summary>
    public float delay;

    public BloodEffPhase(XmlElement xml)
    {
        type = xml.Int("type");
        moveX = xml.FloatOr("moveX");
        moveY = xml.FloatOr("moveY");
        scaleX = xml.FloatOr("scaleX", 1);
        scaleY = xml.FloatOr("scaleY", 1);
        alpha = xml.FloatOr("alpha", 1);
        appendType = xml.GetAttribute("appendType");
        duration = xml.IntOr("duration");
        delay = xml.FloatOr("delay");
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref type);
        s.Field(ref moveX);
        s.Field(ref moveY);
        s.Field(ref scaleX);
        s.Field(ref scaleY);
        s.Field(ref scaleZ);
        s.Field(ref alpha);
        s.Field(ref duration);
        s.Field(ref appendType);
        s.Field(ref delay);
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
    public float timeSpan;
    public int sequeCount;
    public float offestY;
    public List<BloodEffPhase>? phaseList;

    public BloodEffCfg() { }

    public BloodEffCfg(XmlElement xml)
    {
        type = xml.Int("type");
        titleStr = xml.GetAttribute("titleStr");
        addStr = xml.GetAttribute("addStr");
        subStr = xml.GetAttribute("subStr");
        fontStr = xml.GetAttribute("fontStr");
        numStrArr = xml.GetAttribute("numStr").Split(',');
        startScale = ConfigXml.Vector(xml.GetAttribute("scale"), ';');
        gradientTop = UIMiscUtils.HexToColor(xml.GetAttribute("gradientTop"));
        gradientBottom = UIMiscUtils.HexToColor(xml.GetAttribute("gradientBottom"));
        timeSpan = xml.FloatOr("timeSpan");
        sequeCount = xml.IntOr("sequeCount", 3);
        offestY = xml.FloatOr("offestY", 50);
        phaseList = [];
        foreach (var phase in xml.Elements()) phaseList.Add(new BloodEffPhase(phase));
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref type);
        s.Field(ref titleStr);
        s.Field(ref addStr);
        s.Field(ref subStr);
        s.Nullable(ref numStrArr!);
        s.Field(ref startScale);
        s.Field(ref fontStr);
        s.Field(ref gradientTop);
        s.Field(ref gradientBottom);
        s.Field(ref timeSpan);
        s.Field(ref sequeCount);
        s.Field(ref offestY);
        s.Optional(ref phaseList, phases => s.All(phases, (ref phase) => phase.Fields(s)));
    }
}
