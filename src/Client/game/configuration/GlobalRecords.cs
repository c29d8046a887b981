using System.Xml;

namespace Client;

/// <summary>One kind of payment goods.</summary>
[LuaVisible]
public sealed class ChargeGoodsItem
{
    public string id = "";
    public string typeName = "";
}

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

/// <summary>Turns, offsets, durations and waits of the melting animation.</summary>
[LuaVisible]
public struct ronglianEffStruct
{
    public float rotZ;
    public float offsetX;
    public float offsetY;
    public float moveTime;
    public float rotTime;
    public float moveWaitTime;
    public float rotWaitTime;
    public float moveBackTime;
    public float rotBackTime;
}
