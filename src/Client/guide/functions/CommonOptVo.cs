using System.Xml;

namespace Client;

/// <summary>A configured operation: its type and the whole element that configured it. The scripts carry it out on the event "EXECUTE_OPT".</summary>
[LuaVisible]
public class CommonOptBaseVo : IStreamRecord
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

    public XmlElement optXml => _optXml ??= ConfigXml.Parse(xmlStr);

    public virtual void Fields(StreamFields s)
    {
        int type = optType;
        s.Field(ref type);
        optType = type;
        s.Field(ref xmlStr);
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
        foreach (var child in element.Children("subOpt")) (subOptList ??= []).Add(new CommonOptBaseVo(child));
    }

    public override void Fields(StreamFields s)
    {
        base.Fields(s);
        s.Optional(ref subOptList, operations => s.All(operations));
    }
}
