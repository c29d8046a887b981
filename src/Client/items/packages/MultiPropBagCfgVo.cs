/*
 * Holds a package's id and the items to choose from, built from an XML element whose children are
 * the items, or passed through Fields to and from the binary stream.
 */
using System.Xml;

namespace Client;

/// <summary>What one package offers.</summary>
[LuaVisible]
public sealed class MultiPropBagCfgVo : IStreamRecord
{
    public uint propId;
    public List<PropVo> propVec = [];

    public MultiPropBagCfgVo() { }

    public MultiPropBagCfgVo(XmlElement xml)
    {
        propId = xml.UIntOrZero("id");
        propVec = [.. xml.Elements().Select(GameConfigUtils.getPropVo)];
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref propId);
        // One delegate writes the list, the other replaces it on reading.
        s.Other(bw => DataSerializeUtils.serialize(propVec, bw), br => DataSerializeUtils.unSerialize(br, out propVec));
    }
}
