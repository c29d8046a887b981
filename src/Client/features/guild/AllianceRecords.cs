/*
 * Defines country, alliance and alliance level records that load from XML through readFromXml or
 * exchange their values with a StreamFields through Fields. Fields passes each member by reference
 * in a fixed order, which is the order of the stream, so inserting or moving a call changes the
 * format.
 */
using System.Xml;

namespace Client;

/// <summary>A country or an alliance: its name, and the form that titles use.</summary>
[LuaVisible]
public abstract class TitledGroupVo : IStreamRecord
{
    public int id;
    public string name = "";
    public string titleName = "";

    [LuaHidden]
    public void readFromXml(XmlElement xml)
    {
        id = xml.IntOrZero("id");
        name = xml.GetAttribute("name");
        // Taken from a child element, unlike id and name, which are attributes; without that
        // element it is "".
        titleName = xml["titleName"]?.InnerText ?? "";
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id);
        s.Field(ref name);
        s.Field(ref titleName);
    }
}

/// <summary>
/// Adds no fields, so it shares its layout with AllianceVo and differs in type alone.
/// </summary>
[LuaVisible]
public sealed class CountryVo : TitledGroupVo;

[LuaVisible]
public sealed class AllianceVo : TitledGroupVo;

/// <summary>One level of the personal alliance score.</summary>
[LuaVisible]
public sealed class AllianceLvVo : IStreamRecord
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
        // A child element named attrDes replaces the attribute of that name, and the last such
        // child wins.
        foreach (var text in xml.Children("attrDes")) attrDes = text.InnerText;
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        // maxExp comes before colorStr here, although readFromXml takes them the other way round.
        s.Field(ref lv);
        s.Field(ref name);
        s.Field(ref maxExp);
        s.Field(ref colorStr);
        s.Field(ref icon);
        s.Field(ref attrValues);
        s.Field(ref attrDes);
    }
}
