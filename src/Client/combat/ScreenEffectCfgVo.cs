/*
 * Settings of one screen effect, read from an XML element or from a compact binary form. serialize
 * and unSerialize carry the same fields without names or a version mark, so both must change
 * together.
 */
using System.Xml;

namespace Client;

/// <summary>A full-screen effect that a skill shows.</summary>
[LuaVisible]
public sealed class ScreenEffectCfgVo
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

    /// <summary>
    /// disappearType isn't read from the XML and keeps 0. A missing canOverride counts as 1 and so
    /// as true, while any other number, such as 0 or 2, gives false.
    /// </summary>
    [LuaHidden]
    public ScreenEffectCfgVo(XmlElement xml)
    {
        id = xml.Int("id");
        resPath = xml.GetAttribute("resPath");
        delayShowTime = xml.Float("delayShowTime");
        scale = xml.Float("scale");
        showDur = xml.Float("showDur");
        offsetPos = new(xml.FloatOr("offsetX"), xml.FloatOr("offsetY"), 0);
        canOverride = xml.IntOr("canOverride", 1) == 1;
        showType = xml.Int("showType");
    }

    /// <summary>
    /// The order and width of the writes are the format: a field added or moved here alone would
    /// make unSerialize read every later value from the wrong bytes.
    /// </summary>
    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(id);
        bw.Write(resPath);
        bw.Write(delayShowTime);
        bw.Write(scale);
        bw.Write(showDur);
        bw.Write(disappearType);
        bw.Write(offsetPos.X);
        bw.Write(offsetPos.Y);
        bw.Write(offsetPos.Z);
        bw.Write(canOverride);
        bw.Write(showType);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        id = br.ReadInt32();
        resPath = br.ReadString();
        delayShowTime = br.ReadSingle();
        scale = br.ReadSingle();
        showDur = br.ReadSingle();
        disappearType = br.ReadInt32();
        // C# evaluates arguments from left to right, so the three reads yield X, Y and Z as they
        // were written.
        offsetPos = new(br.ReadSingle(), br.ReadSingle(), br.ReadSingle());
        canOverride = br.ReadBoolean();
        showType = br.ReadInt32();
    }
}
