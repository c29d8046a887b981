/*
 * Collects the elements, drops and zones of a map and carries them between XML and a binary form.
 * The Add methods take one XML node each; serialize writes the three collections in a fixed order,
 * and unSerialize replaces the contents with what it reads. The binary form has no field names or
 * version mark, so each serialize and its unSerialize must keep the same fields, types and order.
 * A change to one side needs the same on the other, and data written before it no longer fits.
 */
using System.Xml;

namespace Client;

/// <summary>What stands on a map: people and monsters, drops, and zones that mark cells.</summary>
[LuaVisible]
public sealed class MapElementVo
{
    public readonly Dictionary<int, MapNpcData> m_elementDict = [];
    public readonly List<ShowPropBase> m_dropItems = [];
    public readonly List<MapRectInfo> m_mapRectList = [];

    /// <summary>The first element with an id wins.</summary>
    [LuaHidden]
    public void AddMapElement(XmlElement xml)
    {
        int id = xml.Int("id");
        if (m_elementDict.ContainsKey(id)) return;
        var element = new MapNpcData();
        element.loadFromXml(id, xml);
        // loadFromXml has set npcId to id, so the key is the one tested above.
        m_elementDict.Add(element.npcId, element);
    }

    /// <summary>
    /// Drops with the same id are kept side by side, unlike elements.
    /// </summary>
    [LuaHidden]
    public void AddMapDrowProp(XmlElement xml) => m_dropItems.Add(new ShowPropBase { propId = xml.UInt("id") });

    [LuaHidden]
    public void AddRectInfo(XmlElement xml) => m_mapRectList.Add(new MapRectInfo(xml));

    /// <summary>
    /// Each collection follows its count. An element's id goes out twice, as the key and within the
    /// element: a map with one element of id 7 begins 1, 7, 7.
    /// </summary>
    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(m_elementDict.Count);
        foreach (var (id, element) in m_elementDict)
        {
            bw.Write(id);
            element.serialize(bw);
        }
        bw.Write(m_dropItems.Count);
        foreach (var item in m_dropItems) item.serialize(bw);
        bw.Write(m_mapRectList.Count);
        foreach (var zone in m_mapRectList) zone.serialize(bw);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        m_elementDict.Clear();
        m_dropItems.Clear();
        m_mapRectList.Clear();
        // A count of 0 reads nothing. A repeated id makes Add throw, where AddMapElement would
        // skip it, and the later collections then stay empty.
        for (int count = br.ReadInt32(); count > 0; count--)
        {
            int id = br.ReadInt32();
            var element = new MapNpcData();
            element.unSerialize(br);
            m_elementDict.Add(id, element);
        }
        for (int count = br.ReadInt32(); count > 0; count--)
        {
            var item = new ShowPropBase();
            item.unSerialize(br);
            m_dropItems.Add(item);
        }
        for (int count = br.ReadInt32(); count > 0; count--)
        {
            var zone = new MapRectInfo();
            zone.unSerialize(br);
            m_mapRectList.Add(zone);
        }
    }
}

/// <summary>The place of an NPC or monster, with what the local map says about it.</summary>
[LuaVisible]
public sealed class MapNpcData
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
        npcId = id;
        pt = new(xml.Int("x"), xml.Int("y"));
        lowLv = xml.IntIfPresent("lowLv");
        highLv = xml.IntIfPresent("highLv");
        recommendDef = xml.IntIfPresent("recommendDef");
        // GetAttribute gives an empty string for an absent attribute, not null, which BinaryWriter
        // would refuse.
        blueEquipInfo = xml.GetAttribute("blueEquipInfo");
        purpleEquipInfo = xml.GetAttribute("purpleEquipInfo");
        expInfo = xml.GetAttribute("expInfo");
        // Any text but 0 hides the mark, so an empty value or the word false does too.
        hideMark = xml.HasAttribute("hideMark") && xml.GetAttribute("hideMark") != "0";
        // The default stands in for an absent attribute; an empty one stays empty.
        color = xml.HasAttribute("color") ? xml.GetAttribute("color") : "ff0000ff";
        showLocalMapNeedExist = xml.IsOne("showLocalMapNeedExist");
    }

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(npcId);
        DataSerializeUtils.serializeVector2(pt, bw);
        bw.Write(lowLv);
        bw.Write(highLv);
        bw.Write(recommendDef);
        bw.Write(blueEquipInfo);
        bw.Write(purpleEquipInfo);
        bw.Write(expInfo);
        bw.Write(hideMark);
        bw.Write(color);
        bw.Write(showLocalMapNeedExist);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        npcId = br.ReadInt32();
        DataSerializeUtils.unSerializeVector2(br, out pt);
        lowLv = br.ReadInt32();
        highLv = br.ReadInt32();
        recommendDef = br.ReadInt32();
        blueEquipInfo = br.ReadString();
        purpleEquipInfo = br.ReadString();
        expInfo = br.ReadString();
        hideMark = br.ReadBoolean();
        color = br.ReadString();
        showLocalMapNeedExist = br.ReadBoolean();
    }
}

/// <summary>A rectangle of cells and the kind of zone it marks.</summary>
[LuaVisible]
public sealed class MapRectInfo
{
    public int type;
    public Rect rect;

    /// <summary>
    /// For reading back: MapElementVo makes an empty zone and lets unSerialize fill it.
    /// </summary>
    public MapRectInfo() { }

    [LuaHidden]
    public MapRectInfo(XmlElement xml)
    {
        type = xml.Int("type");
        rect = new(xml.Int("x"), xml.Int("y"), xml.Int("width"), xml.Int("height"));
    }

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(type);
        bw.Write(rect.X);
        bw.Write(rect.Y);
        bw.Write(rect.Width);
        bw.Write(rect.Height);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        type = br.ReadInt32();
        // C# evaluates arguments from left to right, so the four reads meet X, Y, Width and Height
        // in the order they were written.
        rect = new(br.ReadSingle(), br.ReadSingle(), br.ReadSingle(), br.ReadSingle());
    }
}
