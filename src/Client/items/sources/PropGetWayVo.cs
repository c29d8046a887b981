using System.Xml;

namespace Client;

/// <summary>One way to get an item: a row with a picture and a title, and the operation that leads there.</summary>
[LuaVisible]
public sealed class PropGetWayVo : IStreamRecord
{
    public string btnLabel = "";
    public bool needTJ;
    public string img = "";
    public string titleDesc = "";
    /// <summary>The level that opens it. It isn't kept in the stream.</summary>
    public int openLv;
    public CommonOptVo? opt;
    /// <summary>The window from which the player came stays open.</summary>
    public bool dontClosePreUI;
    public int toggleId;
    public bool iosVerfiyingDisable;

    [LuaHidden]
    public void fromXML(XmlElement xml)
    {
        openLv = xml.IntOrZero("openLv");
        Fields(new(xml));
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref btnLabel, "btnLabel");
        s.Field(ref needTJ, xml => xml.IntOrZero("needTijian") != 0);
        s.Field(ref img, "img");
        s.Field(ref titleDesc, xml => xml["title"]?.InnerText ?? "");
        s.Optional(ref opt, xml => xml["opt"] is { } operation ? new CommonOptVo(operation) : null);
        s.Field(ref dontClosePreUI, xml => xml.IntOrZero("dontClosePreUI") == 1);
        s.Field(ref toggleId, xml => xml.IntOrZero("toggleId"));
        s.Field(ref iosVerfiyingDisable, xml => xml.GetAttribute("iosVerfiyingDisable") == "1");
    }
}
