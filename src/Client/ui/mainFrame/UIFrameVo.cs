using System.Xml;

namespace Client;

/// <summary>One main-frame window: its tabs and the page that lies under all of them.</summary>
public sealed class UIFrameVo : IStreamRecord
{
    public int id;
    public bool hideLeftBarBg;
    public bool hideLeftBar;
    public int openSoundId;
    public bool dontPlayCloseAni;
    public int kuaFuLimit;
    public bool ignoreSaveHistory;
    public UIFrameBaseVo? frameBase;
    public readonly List<UIFrameElementVo> elementList = [];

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
        if (xmlNode["base"] is not { } basePage) return;
        frameBase = new UIFrameBaseVo();
        frameBase.ReadXml(basePage);
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref id);
        s.Field(ref openSoundId);
        s.Field(ref hideLeftBarBg);
        s.Field(ref hideLeftBar);
        s.Field(ref dontPlayCloseAni);
        s.Field(ref kuaFuLimit);
        s.Field(ref ignoreSaveHistory);
        s.Optional(ref frameBase);
        s.All(elementList);
    }
}

/// <summary>The page that a main frame shows under every tab.</summary>
public sealed class UIFrameBaseVo : IStreamRecord
{
    public string prefabName = "";
    public string className = "";
    public int frameIndx;
    public bool useLuaScript;

    public void ReadXml(XmlElement xml)
    {
        prefabName = xml.GetAttribute("pName");
        className = xml.GetAttribute("className");
        useLuaScript = xml.IsOne("useLua");
        frameIndx = xml.IntOr("frameIndx");
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref prefabName);
        s.Field(ref className);
        s.Field(ref useLuaScript);
        s.Field(ref frameIndx);
    }
}
