using System.Xml;

namespace Client;

/// <summary>An item and the ways to get it.</summary>
[LuaVisible]
public sealed class PropGetGuideVo : IStreamRecord
{
    uint _propId;
    public uint propId => _propId;
    public List<PropGetWayVo> waysList = [];
    /// <summary>Shifts the list of ways and the item's tooltip beside it.</summary>
    public Vector3 offset;

    [LuaHidden]
    public void fromXML(XmlElement xml)
    {
        _propId = xml.UIntOrZero("propId");
        if (xml.HasAttribute("offset")) offset = GuideTipVo.Vector(xml, "offset");
        foreach (var child in xml.Elements())
        {
            var way = new PropGetWayVo();
            way.fromXML(child);
            waysList.Add(way);
        }
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref _propId);
        s.Field(ref offset);
        s.All(waysList);
    }
}

/// <summary>Tells a player who lacks an item how to get it.</summary>
[LuaVisible]
public sealed class GuidQuickBuyManager
{
    const string Stream = "guidQuickBuy";

    static GuidQuickBuyManager? instance;

    readonly Dictionary<uint, PropGetGuideVo> guidePropDict = [];

    /// <summary>What the shop opens on, its page, and how many.</summary>
    public uint currPropId;
    public int toggleId;
    public uint buyNum;

    public static GuidQuickBuyManager getInstance() => instance ??= new GuidQuickBuyManager();

    public void onLoadConfig() => unSerializeConfig();

    public void unSerializeConfig()
    {
        using var br = ConfigStreams.Open("stream/binary/" + Stream);
        Fields(new(br));
    }

    void Fields(StreamFields s) => s.Map(guidePropDict, (ref id) => s.Field(ref id));

    public void onLoadXMLConfig(string text)
    {
        guidePropDict.Clear();
        foreach (var section in ConfigXml.ParseRoot(text, "root").Children("item"))
        {
            var guide = new PropGetGuideVo();
            guide.fromXML(section);
            guidePropDict[guide.propId] = guide;
        }
    }

    public void serializeGameConfig(string text)
    {
        onLoadXMLConfig(text);
        ConfigStreams.Write(Stream, bw => Fields(new(bw)));
    }

    public bool guideHasThisPropvoId(uint propId) => guidePropDict.ContainsKey(propId);
    public PropGetGuideVo? getGuideVo(uint propId) => guidePropDict.GetValueOrDefault(propId);

    /// <summary>The window from which it is asked for steps aside while the player is on his way.</summary>
    public void openLinkGuide(uint propId, string? parentUIName)
    {
        if (getGuideVo(propId) is { } guide) UIManager.getInstance().Show(UINameDict.GuideQuickBuy, new object?[] { guide, parentUIName });
    }

    public void openLinkGuide(uint propId, string? parentUIName, uint num)
    {
        if (guideHasThisPropvoId(propId)) buyNum = num;
        openLinkGuide(propId, parentUIName);
    }

    public void openLinkGuide(uint propId, UIControllerBase? triggerController) => openLinkGuide(propId, triggerController.OrNull()?.uiName);
}
