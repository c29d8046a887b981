/*
 * Pairs an item id with a buff id, both read from the attributes of one XML element through
 * UIntOrZero.
 */
using System.Xml;

namespace Client;

/// <summary>One war-soul buff.</summary>
[LuaVisible]
public sealed class ZhanHunBuffVo
{
    public uint itemId;
    public uint buffId;

    [LuaHidden]
    public void fromXml(XmlElement xml)
    {
        itemId = xml.UIntOrZero("itemId");
        buffId = xml.UIntOrZero("buffId");
    }
}
