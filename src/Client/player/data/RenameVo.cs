using System.Xml;

namespace Client;

/// <summary>The item that changes a name: what it costs and where it is sold.</summary>
[LuaVisible]
public sealed class RenameVo : IStreamRecord
{
    public uint propId;
    public int sellPrice;
    public int mallTabId;

    [LuaHidden]
    public void readFromXml(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref propId, "id");
        s.Field(ref sellPrice, "price");
        s.Field(ref mallTabId, "mallTabId");
    }
}
