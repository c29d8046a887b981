using System.Xml;

namespace Client;

/// <summary>The names of one attribute. <see cref="attrKey"/> is the attribute's field in property records.</summary>
[LuaVisible]
public sealed class AttributeCfgVo : IStreamRecord
{
    public string attrKey = "";
    public int attrType;
    public string name = "";
    public string fullName = "";
    /// <summary>1 when values are hundredths of a percent.</summary>
    public int isPercent;

    public AttributeCfgVo() { }

    [LuaHidden]
    public AttributeCfgVo(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref attrKey, "key");
        s.Field(ref attrType, "attrType");
        s.Field(ref name, "name");
        s.Field(ref fullName, "fullName");
        s.Field(ref isPercent, xml => xml.IntIfPresent("isPercent"));
    }
}
