using System.Xml;

namespace Client;

[LuaVisible]
public sealed class CountryVo
{
    public int id;
    public string name = "";
    public string titleName = "";

    [LuaHidden]
    public void readFromXml(XmlElement xml)
    {
        id = xml.IntOrZero("id");
        name = xml.GetAttribute("name");
        titleName = xml["titleName"]?.InnerText ?? "";
    }

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(id);
        bw.Write(name);
        bw.Write(titleName);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        id = br.ReadInt32();
        name = br.ReadString();
        titleName = br.ReadString();
    }
}

[LuaVisible]
public sealed class AllianceVo
{
    public int id;
    public string name = "";
    public string titleName = "";

    [LuaHidden]
    public void readFromXml(XmlElement xml)
    {
        id = xml.IntOrZero("id");
        name = xml.GetAttribute("name");
        titleName = xml["titleName"]?.InnerText ?? "";
    }

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(id);
        bw.Write(name);
        bw.Write(titleName);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        id = br.ReadInt32();
        name = br.ReadString();
        titleName = br.ReadString();
    }
}

/// <summary>One level of the personal alliance score.</summary>
[LuaVisible]
public sealed class AllianceLvVo
{
    public int lv;
    public string name = "";
    /// <summary>The score from which the level counts as reached.</summary>
    public uint maxExp;
    public string colorStr = "";
    public string icon = "";
    public string attrValues = "";
    public string attrDes = "";

    [LuaHidden]
    public void readFromXml(XmlElement xml)
    {
        lv = xml.IntOrZero("lv");
        name = xml.GetAttribute("name");
        colorStr = xml.GetAttribute("titleColor");
        maxExp = xml.UIntOrZero("maxExp");
        icon = xml.GetAttribute("icon");
        attrValues = xml.GetAttribute("attrValues");
        attrDes = xml.GetAttribute("attrDes");
        foreach (var text in xml.Children("attrDes")) attrDes = text.InnerText;
    }

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(lv);
        bw.Write(name);
        bw.Write(maxExp);
        bw.Write(colorStr);
        bw.Write(icon);
        bw.Write(attrValues);
        bw.Write(attrDes);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        lv = br.ReadInt32();
        name = br.ReadString();
        maxExp = br.ReadUInt32();
        colorStr = br.ReadString();
        icon = br.ReadString();
        attrValues = br.ReadString();
        attrDes = br.ReadString();
    }
}
