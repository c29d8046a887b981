/*
 * Describes the dye colours of a mount form or dress, read either from XML or from a binary form
 * that serialize writes. A DyeConfigVo reads its own fields and then builds its HorseDyeElement
 * list. The binary form has no field names, so each reading constructor must take the same fields
 * in the same order and types as its serialize writes them.
 */
using System.Xml;

namespace Client;

/// <summary>One colour that a mount or a dress can be dyed in.</summary>
[LuaVisible]
public sealed class HorseDyeElement
{
    public int id;
    public int huanhuaId;
    public string name = "";
    public string modelName = "";
    public Color color;
    public int[]? models;
    public uint needPropId;
    public uint needPropNum;
    public uint activeShowPropId;
    public string?[] propertyIds = [];
    public string specialPropertyInfo = "";

    /// <summary>
    /// The huanhuaId comes from the owning config, not from the element's own XML.
    /// </summary>
    [LuaHidden]
    public HorseDyeElement(int huanhuaId, XmlElement xml)
    {
        this.huanhuaId = huanhuaId;
        id = xml.IntOrZero("id");
        name = xml.GetAttribute("name");
        modelName = xml.GetAttribute("modelName");
        color = UIMiscUtils.HexToColor(xml.GetAttribute("color"));
        // A part that is no number becomes 0 and keeps its position: "3;x;7" gives 3, 0, 7. An
        // absent attribute gives a single 0, not an empty array.
        models = Array.ConvertAll(xml.GetAttribute("model").Split(';'), static part => int.TryParse(part, out int model) ? model : 0);
        needPropId = xml.UIntOrZero("needPropId");
        needPropNum = xml.UIntOrZero("needPropNum");
        activeShowPropId = xml.UIntOrZero("activeShowPropId");
        // An absent attribute gives one empty string, so the array has length 1.
        propertyIds = xml.GetAttribute("propertyIds").Split(',');
        specialPropertyInfo = xml.GetAttribute("specialPropertyInfo");
    }

    [LuaHidden]
    public HorseDyeElement(BinaryReader br)
    {
        id = br.ReadInt32();
        huanhuaId = br.ReadInt32();
        name = br.ReadString();
        modelName = br.ReadString();
        DataSerializeUtils.unSerialize(br, out color);
        DataSerializeUtils.unSerialize(br, out models);
        needPropId = br.ReadUInt32();
        needPropNum = br.ReadUInt32();
        activeShowPropId = br.ReadUInt32();
        DataSerializeUtils.unSerialize(br, out propertyIds);
        specialPropertyInfo = br.ReadString();
    }

    /// <summary>
    /// A field added here must be added at the same place in the BinaryReader constructor, or
    /// everything after it is read from the wrong bytes.
    /// </summary>
    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(id);
        bw.Write(huanhuaId);
        bw.Write(name);
        bw.Write(modelName);
        DataSerializeUtils.serialize(color, bw);
        DataSerializeUtils.serialize(models, bw);
        bw.Write(needPropId);
        bw.Write(needPropNum);
        bw.Write(activeShowPropId);
        DataSerializeUtils.serialize(propertyIds, bw);
        bw.Write(specialPropertyInfo);
    }
}

/// <summary>The colours of one mount form or dress.</summary>
[LuaVisible]
public sealed class DyeConfigVo
{
    public const int DYETYPE_HUANHUA = 1;
    public const int DYETYPE_FASHION = 2;

    public int id;
    public int type;
    public int huanhuaId;
    public Color defaultColor;
    public HorseDyeElement[]? elements;

    public DyeConfigVo(XmlElement xml)
    {
        id = xml.IntOrZero("id");
        type = xml.IntOrZero("type");
        huanhuaId = xml.IntOrZero("huanhuaId");
        defaultColor = UIMiscUtils.HexToColor(xml.GetAttribute("defaultColor"));
        // huanhuaId must be read before this line, because it is passed on to each element.
        elements = [.. xml.Children("element").Select(child => new HorseDyeElement(huanhuaId, child))];
    }

    public DyeConfigVo(BinaryReader br)
    {
        id = br.ReadInt32();
        type = br.ReadInt32();
        huanhuaId = br.ReadInt32();
        DataSerializeUtils.unSerialize(br, out defaultColor);
        int count = br.ReadInt32();
        var read = new List<HorseDyeElement>();
        for (int i = 0; i < count; i++) read.Add(new(br));
        elements = [.. read];
    }

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(id);
        bw.Write(type);
        bw.Write(huanhuaId);
        DataSerializeUtils.serialize(defaultColor, bw);
        // The count goes before the elements because the reader loops by it. A null array is
        // written as 0 and comes back as an empty array.
        bw.Write(getElementCount());
        foreach (var element in elements ?? []) element.serialize(bw);
    }

    public int getElementCount() => elements?.Length ?? 0;
    /// <summary>
    /// Null only when there is no array; an index outside it throws, so check against
    /// getElementCount first.
    /// </summary>
    public HorseDyeElement? getElement(int index) => elements?[index];
}
