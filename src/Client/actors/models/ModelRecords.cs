/*
 * Holds small independent records about how models look, each filled from the attributes of one
 * XML element. The readers copy values straight into fields and fall back to a default only where
 * a method shows one. Several attribute names differ from the field they fill, so the string in
 * the reader, not the field name, is what the XML must match.
 */
using System.Xml;

namespace Client;

/// <summary>An effect that belongs to a mount and shows only with one of its clips.</summary>
[LuaVisible]
public sealed class HorseDecorateEffVo
{
    public uint horseId;
    public string effPath = "";
    public Vector3 offset;
    public string needShowAniName = "";
    public float scale = 1;

    [LuaHidden]
    public void readFromXml(XmlElement xml)
    {
        horseId = xml.UInt("horseId");
        effPath = xml.GetAttribute("effPath");
        offset = new(xml.Float("offsetX"), xml.Float("offsetY"), xml.Float("offsetZ"));
        needShowAniName = xml.GetAttribute("needShowAniName");
        // A missing scale means 1, the natural size; 0 would shrink the effect to nothing.
        scale = xml.HasAttribute("scale") ? xml.Float("scale") : 1;
    }
}

/// <summary>A magic weapon drawn as one model that carries copies of another.</summary>
[LuaVisible]
public sealed class ChildrenFabaoModelVo
{
    public uint modelId;
    public Vector3 parentScale = Vector3.One;
    public Vector3 parentPos;
    public Vector3 childrenScale = Vector3.One;
    public byte isSuit;
    public string parentModelPath = "";
    public string childModelPath = "";
    public string bindBones = "";

    [LuaHidden]
    public void fromXml(XmlElement xml)
    {
        // The attribute is "modeId" though the field is modelId; childModePath and bindBone below
        // differ from their fields in the same way.
        modelId = xml.UIntOrZero("modeId");
        parentModelPath = xml.GetAttribute("parentModelPath");
        childModelPath = xml.GetAttribute("childModePath");
        bindBones = xml.GetAttribute("bindBone");
        isSuit = xml.Byte("isSuit");
        Read("parentScale", ref parentScale);
        Read("parentPos", ref parentPos);
        Read("childrenScale", ref childrenScale);

        // Overwrites the target only when the text has at least three parts between '-' signs.
        // "0-90-0" has three and is parsed; "" has one and "1-2" has two, so both leave the target
        // alone. On a new object that means scale one and position zero.
        void Read(string name, ref Vector3 target)
        {
            string text = xml.GetAttribute(name);
            if (text.Split('-').Length >= 3) target = ConfigXml.Vector(text, '-');
        }
    }
}

/// <summary>The window background that belongs to a model.</summary>
[LuaVisible]
public sealed class ModelUISpeicVo : IStreamRecord
{
    public uint modeId;
    public string modelBg = "";
    public uint hideType;
    public uint showType;

    [LuaHidden]
    public void fromXml(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref modeId);
        // The background is stored under the attribute "icon".
        s.Field(ref modelBg, "icon");
        s.Field(ref hideType, xml => xml.UIntOrZero("hideType"));
        s.Field(ref showType, xml => xml.UIntOrZero("showType"));
    }
}

/// <summary>The look of a monster that is drawn as a player.</summary>
[LuaVisible]
public sealed class RoleMonsterVo
{
    public int key;
    public uint handId;
    public int titleId;
    public uint windId;
    public string nameColor = "";
    public string nameStr = "";

    [LuaHidden]
    public void fromXML(XmlElement xml)
    {
        key = xml.Int("key");
        handId = xml.UInt("handId");
        titleId = xml.Int("titleId");
        nameStr = xml.GetAttribute("nameStr");
        nameColor = xml.GetAttribute("nameColor");
        // The field windId is fed by the attribute "wingId".
        windId = xml.UInt("wingId");
    }
}

/// <summary>A pet that changes its model twice.</summary>
[LuaVisible]
public sealed class PetSpeicModelVo
{
    public uint firstModelId;
    public uint sencedModelId;
    public float time0;
    public float time1;
    public float time2;

    public void fromXml(XmlElement xml)
    {
        firstModelId = xml.UInt("firstModel");
        sencedModelId = xml.UInt("sencendModel");
        // The fields count from 0 but the attributes from first to three, so time2 is "threeTime".
        // The misspelt names are the ones looked up and must match the XML.
        time0 = xml.Float("firstTime");
        time1 = xml.Float("sencendTime");
        time2 = xml.Float("threeTime");
    }
}
