/*
 * Describes a main-frame window with its tabs and an optional base page, read from XML by the
 * constructor or from binary data by unSerialize. Both ways create the UIFrameElementVo and
 * UIFrameBaseVo objects and let each read its own part, and serialize writes them in the same
 * nested order. The writing and reading methods of each class must change together.
 */
using System.Xml;

namespace Client;

/// <summary>One main-frame window: its tabs and the page that lies under all of them.</summary>
public sealed class UIFrameVo
{
    public int id;
    public bool hideLeftBarBg;
    public bool hideLeftBar;
    public int openSoundId;
    public bool dontPlayCloseAni { get; set; }
    public int kuaFuLimit;
    public bool ignoreSaveHistory { get; set; }
    public UIFrameBaseVo? frameBase;
    public readonly List<UIFrameElementVo> elementList = [];

    /// <summary>
    /// For unSerialize, which expects a new object: it adds to elementList without clearing it.
    /// </summary>
    public UIFrameVo() { }

    public UIFrameVo(XmlElement xmlNode)
    {
        id = xmlNode.Int("id");
        hideLeftBarBg = xmlNode.IsOne("hideLeftBarBg");
        hideLeftBar = xmlNode.IsOne("hideLeftBar");
        openSoundId = xmlNode.IntOr("openSoundId");
        dontPlayCloseAni = xmlNode.IntOr("dontPlayCloseAni") > 0;
        kuaFuLimit = xmlNode.IntOr("kuaFuLimit");
        ignoreSaveHistory = xmlNode.IntOr("ignoreSaveHistory") > 0;
        foreach (XmlElement child in xmlNode.Children("child"))
        {
            var element = new UIFrameElementVo();
            element.ReadXml(child);
            elementList.Add(element);
        }
        // The base page may be missing, and frameBase then stays null. Because of this return,
        // anything that every frame needs must be read above it.
        if (xmlNode["base"] is not { } basePage) return;
        frameBase = new UIFrameBaseVo();
        frameBase.ReadXml(basePage);
    }

    public void serialize(BinaryWriter bw)
    {
        // openSoundId is second here but fourth in the XML constructor; unSerialize follows this
        // order.
        bw.Write(id);
        bw.Write(openSoundId);
        bw.Write(hideLeftBarBg);
        bw.Write(hideLeftBar);
        bw.Write(dontPlayCloseAni);
        bw.Write(kuaFuLimit);
        bw.Write(ignoreSaveHistory);
        // Tells the reader whether a base page follows, since nothing else in the data shows it.
        bw.Write(frameBase != null);
        frameBase?.serialize(bw);
        bw.Write(elementList.Count);
        foreach (UIFrameElementVo element in elementList) element.serialize(bw);
    }

    public void unSerialize(BinaryReader br)
    {
        id = br.ReadInt32();
        openSoundId = br.ReadInt32();
        hideLeftBarBg = br.ReadBoolean();
        hideLeftBar = br.ReadBoolean();
        dontPlayCloseAni = br.ReadBoolean();
        kuaFuLimit = br.ReadInt32();
        ignoreSaveHistory = br.ReadBoolean();
        if (br.ReadBoolean())
        {
            frameBase = new UIFrameBaseVo();
            frameBase.unSerialize(br);
        }
        // The stored count says how many elements follow: 3 reads three, 0 reads none and ends the
        // frame.
        for (int count = br.ReadInt32(); count > 0; count--)
        {
            var element = new UIFrameElementVo();
            element.unSerialize(br);
            elementList.Add(element);
        }
    }
}

/// <summary>The page that a main frame shows under every tab.</summary>
public sealed class UIFrameBaseVo
{
    public string prefabName { get; set; } = "";
    public string className { get; set; } = "";
    public int frameIndx { get; set; }
    public bool useLuaScript { get; set; }

    public void ReadXml(XmlElement xml)
    {
        prefabName = xml.GetAttribute("pName");
        className = xml.GetAttribute("className");
        useLuaScript = xml.IsOne("useLua");
        frameIndx = xml.IntOr("frameIndx");
    }

    public void serialize(BinaryWriter bw)
    {
        bw.Write(prefabName);
        bw.Write(className);
        // The flag goes before frameIndx, unlike the order of the properties above.
        bw.Write(useLuaScript);
        bw.Write(frameIndx);
    }

    public void unSerialize(BinaryReader br)
    {
        prefabName = br.ReadString();
        className = br.ReadString();
        useLuaScript = br.ReadBoolean();
        frameIndx = br.ReadInt32();
    }
}

/// <summary>Why a tab of the main frame is locked.</summary>
public enum ElementCloseType
{
    /// <summary>
    /// UnKnow is 0 and so the default value of the enum.
    /// </summary>
    UnKnow,
    ReincarnateLevel,
    FunctionOpen,
    LandOpenDay,
    FuncExclude,
}
