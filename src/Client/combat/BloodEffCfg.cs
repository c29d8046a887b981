/*
 * Holds how float texts look and move: a BloodEffCfg per display type with an ordered list of
 * BloodEffPhase steps. A record is filled either from XML by its constructor or from a binary
 * stream by unSerialize on an empty instance. The stream carries no field names, so serialize and
 * unSerialize must name the same fields in the same order and with the same types. DataManager
 * keys the records it reads from XML by their type.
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
    public string appendType;
    /// <summary>Seconds.</summary>
    public float delay;

    /// <summary>
    /// Scale on x and y and alpha fall back to 1, so a step that leaves them out keeps the text at
    /// full size and opaque.
    /// </summary>
    public BloodEffPhase(XmlElement xml)
    {
        type = xml.Int("type");
        moveX = xml.FloatOr("moveX");
        moveY = xml.FloatOr("moveY");
        scaleX = xml.FloatOr("scaleX", 1);
        scaleY = xml.FloatOr("scaleY", 1);
        alpha = xml.FloatOr("alpha", 1);
        // GetAttribute gives an empty string for a missing attribute, not null.
        // BinaryWriter.Write(string) throws on null, so a phase built without this constructor
        // needs its appendType set before it can be serialized.
        appendType = xml.GetAttribute("appendType");
        duration = xml.IntOr("duration");
        delay = xml.FloatOr("delay");
    }
}

/// <summary>Look and animation of one display type of float texts.</summary>
public sealed class BloodEffCfg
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
    /// <summary>
    /// Null and empty are different states, and the stream keeps them apart. The XML constructor
    /// makes a list even when the element has no children.
    /// </summary>
    public List<BloodEffPhase>? phaseList;

    /// <summary>
    /// Gives an instance for unSerialize to fill. The strings start empty rather than null so that
    /// serialize also accepts an untouched record.
    /// </summary>
    public BloodEffCfg() { }

    public BloodEffCfg(XmlElement xml)
    {
        type = xml.Int("type");
        titleStr = xml.GetAttribute("titleStr");
        addStr = xml.GetAttribute("addStr");
        subStr = xml.GetAttribute("subStr");
        fontStr = xml.GetAttribute("fontStr");
        // The pieces are split at commas and keep their order. A missing attribute yields one
        // empty piece, not an empty array.
        numStrArr = xml.GetAttribute("numStr").Split(',');
        startScale = ConfigXml.Vector(xml.GetAttribute("scale"), ';');
        gradientTop = UIMiscUtils.HexToColor(xml.GetAttribute("gradientTop"));
        gradientBottom = UIMiscUtils.HexToColor(xml.GetAttribute("gradientBottom"));
        timeSpan = xml.FloatOr("timeSpan");
        sequeCount = xml.IntOr("sequeCount", 3);
        offestY = xml.FloatOr("offestY", 50);
        phaseList = [];
        // Child elements become phases in document order, whatever their element name is.
        foreach (var phase in xml.Elements()) phaseList.Add(new BloodEffPhase(phase));
    }

    public void serialize(BinaryWriter bw)
    {
        bw.Write(type);
        bw.Write(titleStr);
        bw.Write(addStr);
        bw.Write(subStr);
        DataSerializeUtils.serialize(numStrArr, bw);
        DataSerializeUtils.serializeVector3(startScale, bw);
        bw.Write(fontStr);
        DataSerializeUtils.serialize(gradientTop, bw);
        DataSerializeUtils.serialize(gradientBottom, bw);
        bw.Write(timeSpan);
        bw.Write(sequeCount);
        bw.Write(offestY);
        // The flag is written before the count, so a null list ends the record here, while an
        // empty list goes on with a count of 0.
        bw.Write(phaseList != null);
        if (phaseList == null) return;
        bw.Write(phaseList.Count);
        foreach (var phase in phaseList)
        {
            bw.Write(phase.type);
            bw.Write(phase.moveX);
            bw.Write(phase.moveY);
            bw.Write(phase.scaleX);
            bw.Write(phase.scaleY);
            bw.Write(phase.scaleZ);
            bw.Write(phase.alpha);
            bw.Write(phase.duration);
            bw.Write(phase.appendType);
            bw.Write(phase.delay);
        }
    }

    public void unSerialize(BinaryReader br)
    {
        type = br.ReadInt32();
        titleStr = br.ReadString();
        addStr = br.ReadString();
        subStr = br.ReadString();
        DataSerializeUtils.unSerialize(br, out numStrArr);
        DataSerializeUtils.unSerializeVector3(br, out startScale);
        fontStr = br.ReadString();
        DataSerializeUtils.unSerialize(br, out gradientTop);
        DataSerializeUtils.unSerialize(br, out gradientBottom);
        timeSpan = br.ReadSingle();
        sequeCount = br.ReadInt32();
        offestY = br.ReadSingle();
        // Cleared first, so that a reused instance does not keep old phases when the flag is
        // false.
        phaseList = null;
        if (!br.ReadBoolean()) return;
        phaseList = [];
        // The initializer below runs in its written order, which makes that order the stream
        // layout. Reordering its lines would read values into the wrong fields.
        for (int count = br.ReadInt32(); count > 0; count--)
            phaseList.Add(new BloodEffPhase
            {
                type = br.ReadInt32(),
                moveX = br.ReadSingle(),
                moveY = br.ReadSingle(),
                scaleX = br.ReadSingle(),
                scaleY = br.ReadSingle(),
                scaleZ = br.ReadSingle(),
                alpha = br.ReadSingle(),
                duration = br.ReadInt32(),
                appendType = br.ReadString(),
                delay = br.ReadSingle(),
            });
    }
}
