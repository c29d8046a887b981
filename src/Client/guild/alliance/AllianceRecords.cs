/*
 * Holds the records of countries, alliances, alliance score levels, contest entries and officials.
 * The first three are configuration: readFromXml wraps the element in a StreamFields and hands it
 * to Fields, which names the source of each value. The last two travel inside network messages,
 * where Fields lists the values in wire order without names.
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
    public void readFromXml(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id, xml => xml.IntOrZero("id"));
        s.Field(ref name, "name");
        // The title is the text of a child element, not an attribute; without that element it is
        // empty.
        s.Field(ref titleName, xml => xml["titleName"]?.InnerText ?? "");
    }
}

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
    /// <summary>
    /// Parts split by semicolons, each starting with the number of an attribute type and a hyphen.
    /// AllianceFeatProety reads both the power and the attribute names out of it.
    /// </summary>
    public string attrValues = "";
    public string attrDes = "";

    [LuaHidden]
    public void readFromXml(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref lv, xml => xml.IntOrZero("lv"));
        s.Field(ref name, "name");
        s.Field(ref maxExp, xml => xml.UIntOrZero("maxExp"));
        s.Field(ref colorStr, "titleColor");
        s.Field(ref icon, "icon");
        s.Field(ref attrValues, "attrValues");
        // The last attrDes child element wins; only when there is none does the attribute of that
        // name count.
        s.Field(ref attrDes, xml => xml.Children("attrDes").LastOrDefault()?.InnerText ?? xml.GetAttribute("attrDes"));
    }
}

/// <summary>One entry of the alliance-leader contest.</summary>
public sealed partial class MengZhuZDSortInfo : IWireRecord
{
    public byte index;
    public byte type;
    public string name = "";
    public ulong userID;
    public uint score;
    public uint power;

    public void Fields(Wire w)
    {
        // The order of the calls and the type of each field are the layout, so neither may change
        // on its own.
        w.Num(ref index); w.Num(ref type); w.Text(ref name, 33); w.Num(ref userID); w.Num(ref score); w.Num(ref power);
    }
}

/// <summary>A country official; the look comes without a script's tail.</summary>
public sealed partial class OfficialInfo : IWireRecord
{
    public ulong userID;
    public string userName = "";
    public ushort officialId;
    public uint time;
    public ushort head;
    public t_MapUserSculpt sculpt = new();

    public void Fields(Wire w)
    {
        w.Num(ref userID); w.Text(ref userName, 33); w.Num(ref officialId); w.Num(ref time); w.Num(ref head);
        // The look is filled into the existing object, so sculpt must not be null here.
        sculpt.LookFields(w);
    }
}
