using System.Xml;

namespace Client;

/// <summary>The map that stands in for another while the build is under store review.</summary>
[LuaVisible]
public sealed class ReplaceMapVo(XmlElement xml)
{
    public uint oldMapId = xml.UInt("oldMapId");
    public uint mapId = xml.UInt("mapId");
    public string mapName = xml.GetAttribute("mapName");
    public string mapFileName = xml.GetAttribute("mapFileName");
    public Vector2 birthPos = Cells(xml.GetAttribute("birthPos"));
    public Vector2 size = Cells(xml.GetAttribute("size"));

    static Vector2 Cells(string text)
    {
        string[] parts = text.Split(',');
        return new(ConfigXml.Int(parts[0]), ConfigXml.Int(parts[1]));
    }
}
