/*
 * Carries the fixed contents of a map between an XML document and a binary stream. FromDocument
 * fills the three collections from the XML, and Fields passes the same collections through the
 * stream. For a single NPC or zone one Fields method serves both forms, so a member is described
 * in one place. The order of the calls in Fields is the layout of the stream, and changing it
 * makes existing streams unreadable.
 */
using System.Xml;

namespace Client;

/// <summary>What stands on a map: people and monsters, drops, and zones that mark cells.</summary>
[LuaVisible]
public sealed class MapElementVo : IStreamRecord
{
    public readonly Dictionary<int, MapNpcData> m_elementDict = [];
    public readonly List<ShowPropBase> m_dropItems = [];
    public readonly List<MapRectInfo> m_mapRectList = [];

    [LuaHidden]
    public static MapElementVo FromDocument(string text)
    {
        var root = ConfigXml.Parse(text);
        var elements = new MapElementVo();
        // NPCs go in before monsters, so where both use an id the NPC stays and the monster is
        // dropped.
        foreach (var npc in root.Children("npc")) elements.AddMapElement(npc);
        foreach (var monster in root.Children("mob")) elements.AddMapElement(monster);
        foreach (var item in root.Children("dropItem")) elements.AddMapDrowProp(item);
        foreach (var zone in root.Children("zonedef")) elements.AddRectInfo(zone);
        return elements;
    }

    /// <summary>The first element with an id wins.</summary>
    [LuaHidden]
    public void AddMapElement(XmlElement xml)
    {
        int id = xml.Int("id");
        if (m_elementDict.ContainsKey(id)) return;
        var element = new MapNpcData();
        element.loadFromXml(id, xml);
        m_elementDict.Add(element.npcId, element);
    }

    [LuaHidden]
    public void AddMapDrowProp(XmlElement xml) => m_dropItems.Add(new ShowPropBase { propId = xml.UInt("id") });

    [LuaHidden]
    public void AddRectInfo(XmlElement xml) => m_mapRectList.Add(new MapRectInfo(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        // The key is passed on its own, although each element carries the same number in npcId.
        s.Map(m_elementDict, (ref id) => s.Field(ref id));
        s.All(m_dropItems);
        s.All(m_mapRectList);
    }
}

/// <summary>The place of an NPC or monster, with what the local map says about it.</summary>
[LuaVisible]
public sealed class MapNpcData : IStreamRecord
{
    public int npcId;
    public Vector2 pt;
    public int lowLv;
    public int highLv;
    public int recommendDef;
    public string blueEquipInfo = "";
    public string purpleEquipInfo = "";
    public string expInfo = "";
    public bool hideMark;
    public string color = "";
    public bool showLocalMapNeedExist;

    [LuaHidden]
    public void loadFromXml(int id, XmlElement xml)
    {
        Fields(new(xml));
        // Fields names no XML source for npcId, so the id that the caller has read is set here,
        // after Fields has run.
        npcId = id;
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref npcId);
        // The function is the source for XML, here two attributes that make up one point.
        s.Field(ref pt, xml => new(xml.Int("x"), xml.Int("y")));
        s.Field(ref lowLv, xml => xml.IntIfPresent("lowLv"));
        s.Field(ref highLv, xml => xml.IntIfPresent("highLv"));
        s.Field(ref recommendDef, xml => xml.IntIfPresent("recommendDef"));
        s.Field(ref blueEquipInfo, "blueEquipInfo");
        s.Field(ref purpleEquipInfo, "purpleEquipInfo");
        s.Field(ref expInfo, "expInfo");
        // A missing attribute or "0" means false. Any other text means true, even "false" or an
        // empty one.
        s.Field(ref hideMark, xml => xml.HasAttribute("hideMark") && xml.GetAttribute("hideMark") != "0");
        // The default applies only when the attribute is missing; an empty attribute stays empty.
        s.Field(ref color, xml => xml.HasAttribute("color") ? xml.GetAttribute("color") : "ff0000ff");
        s.Field(ref showLocalMapNeedExist, "showLocalMapNeedExist");
    }
}

/// <summary>A rectangle of cells and the kind of zone it marks.</summary>
[LuaVisible]
public sealed class MapRectInfo : IStreamRecord
{
    public int type;
    public Rect rect;

    /// <summary>
    /// Written out because the constructor below would otherwise leave the class without one that
    /// takes no arguments.
    /// </summary>
    public MapRectInfo() { }

    [LuaHidden]
    public MapRectInfo(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref type, "type");
        s.Field(ref rect, xml => new(xml.Int("x"), xml.Int("y"), xml.Int("width"), xml.Int("height")));
    }
}
