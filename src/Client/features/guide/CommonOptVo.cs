/*
 * Keeps an operation as its type number plus the full text of its XML element, so attributes that
 * are not read here still travel through the binary stream. CommonOptVo adds one level of
 * sub-operations; these are base objects and so hold no list of their own.
 */
using System.Xml;

namespace Client;

/// <summary>A configured operation: its type and the whole element that configured it. The scripts carry it out on the event "EXECUTE_OPT".</summary>
[LuaVisible]
public class CommonOptBaseVo
{
    public int optType { get; set; }
    public object? data;
    public string? tempCloseUI;
    [LuaHidden] public string xmlStr = "";
    XmlElement? _optXml;

    public CommonOptBaseVo() { }

    public CommonOptBaseVo(XmlElement element)
    {
        optType = element.IntIfPresent("type");
        xmlStr = element.OuterXml;
    }

    /// <summary>
    /// Parsed at the first access and then kept, so operations that are loaded but not looked into
    /// cost no parsing.
    /// </summary>
    public XmlElement optXml => _optXml ??= ConfigXml.Parse(xmlStr);

    public virtual void serialize(BinaryWriter bw)
    {
        bw.Write(optType);
        bw.Write(xmlStr);
    }

    public virtual void unSerialize(BinaryReader br)
    {
        optType = br.ReadInt32();
        xmlStr = br.ReadString();
    }
}

/// <summary>An operation with sub-operations; without any it has no list.</summary>
[LuaVisible]
public sealed class CommonOptVo : CommonOptBaseVo
{
    public List<CommonOptBaseVo>? subOptList;

    public CommonOptVo() { }

    public CommonOptVo(XmlElement element) : base(element)
    {
        // The list is created with the first subOpt, which is why it stays null when there is
        // none.
        foreach (var child in element.Children("subOpt")) (subOptList ??= []).Add(new CommonOptBaseVo(child));
    }

    public override void serialize(BinaryWriter bw)
    {
        base.serialize(bw);
        // Separates a null list from a list with a count; unSerialize stops at the same point.
        bw.Write(subOptList != null);
        if (subOptList == null) return;
        bw.Write(subOptList.Count);
        foreach (var sub in subOptList) sub.serialize(bw);
    }

    public override void unSerialize(BinaryReader br)
    {
        base.unSerialize(br);
        subOptList = null;
        if (!br.ReadBoolean()) return;
        subOptList = [];
        for (int count = br.ReadInt32(); count > 0; count--)
        {
            var sub = new CommonOptBaseVo();
            sub.unSerialize(br);
            subOptList.Add(sub);
        }
    }
}
