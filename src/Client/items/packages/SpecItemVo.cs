/*
 * Describes one special item: its id, its enhancement level and a fixed number of attribute slots,
 * read from XML or passed through the binary stream.
 */
using System.Xml;

namespace Client;

/// <summary>An item that comes enhanced and with attributes of its own.</summary>
[LuaVisible]
public sealed class SpecItemVo : IStreamRecord
{
    public uint matid;
    public ObjRandomPropVo?[] vecObjRankPropVo = new ObjRandomPropVo?[PropVo.AppraisalCount];
    public int addlevel;
    public int used;
    public int miliRank;

    [LuaHidden]
    public void fromXml(XmlElement xml)
    {
        matid = xml.UIntOrZero("id");
        addlevel = xml.IntOrZero("addLevel");
        used = xml.IntOrZero("used");
        miliRank = xml.IntOrZero("miliRank");
        int slot = 0;
        // Attributes fill the slots from 0 up; those beyond the array's length are ignored, and
        // slots without one stay null.
        foreach (var attribute in xml.Children("rankProp").Take(vecObjRankPropVo.Length).Records<ObjRandomPropVo>((own, element) => own.fromXml(element)))
            vecObjRankPropVo[slot++] = attribute;
    }

    /// <summary>A free slot stands as an attribute without type.</summary>
    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref matid);
        s.All(ref vecObjRankPropVo, (ref attribute) =>
        {
            // The refs below need an object, so a null slot gets an empty attribute even when
            // writing. Only type and value are passed, not extrValue.
            attribute ??= new();
            s.Field(ref attribute.pType);
            s.Field(ref attribute.pValue);
        });
        s.Field(ref addlevel);
        s.Field(ref used);
        s.Field(ref miliRank);
    }
}
