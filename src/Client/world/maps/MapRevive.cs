/*
 * Two records about reviving on a map, each filled in place from one XML element by its fromXML
 * method.
 */
using System.Xml;

namespace Client;

/// <summary>One way to come back to life on a map.</summary>
[LuaVisible]
public sealed class MapReviveGlowup
{
    public string name = "";
    public int id;
    public string img = "";
    public CommonOptVo? opt;

    public void fromXML(XmlElement xml)
    {
        name = xml.GetAttribute("name");
        id = xml.IntIfPresent("id");
        img = xml.GetAttribute("img");
        // With several "opt" children the last one wins, and with none opt keeps its former value.
        foreach (var child in xml.Children("opt")) opt = new CommonOptVo(child);
    }
}

/// <summary>When the buttons for that appear.</summary>
[LuaVisible]
public sealed class MapReviveTimeVo
{
    public string mapName = "";
    public int time;
    public int needHide;
    public int btnTime;
    public string? param;

    public void fromXML(XmlElement xml)
    {
        mapName = xml.GetAttribute("name");
        time = xml.IntIfPresent("time");
        needHide = xml.IntIfPresent("needHide");
        btnTime = xml.IntIfPresent("btnTime");
        // GetAttribute returns an empty text for a missing attribute, so missing and empty both
        // become null.
        param = xml.GetAttribute("param") is { Length: > 0 } text ? text : null;
    }
}
