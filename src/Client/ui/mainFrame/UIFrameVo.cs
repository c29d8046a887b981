/*
 * Describes one frame window, with its tabs and an optional page shared by them, as read from a
 * record. The constructor with an XmlElement runs Fields at once; the empty one leaves the
 * defaults until Fields is called. Fields then descends into "base" and "child", whose objects
 * read themselves through their own Fields.
 */
using System.Xml;

namespace Client;

/// <summary>One main-frame window: its tabs and the page that lies under all of them.</summary>
[LuaVisible]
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
    /// <summary>
    /// The position in this list is the tab index that UIFrame works with, so reordering it changes
    /// which tab curIndex means.
    /// </summary>
    public readonly List<UIFrameElementVo> elementList = [];

    public UIFrameVo() { }

    public UIFrameVo(XmlElement xmlNode) => Fields(new(xmlNode));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id, "id");
        s.Field(ref openSoundId, xml => xml.IntOr("openSoundId"));
        s.Field(ref hideLeftBarBg, "hideLeftBarBg");
        s.Field(ref hideLeftBar, "hideLeftBar");
        s.Field(ref dontPlayCloseAni, xml => xml.IntOr("dontPlayCloseAni") > 0);
        s.Field(ref kuaFuLimit, xml => xml.IntOr("kuaFuLimit"));
        s.Field(ref ignoreSaveHistory, xml => xml.IntOr("ignoreSaveHistory") > 0);
        // frameBase may remain null, so readers must check it.
        s.Optional(ref frameBase, "base");
        s.All(elementList, "child");
    }
}

/// <summary>The page that a main frame shows under every tab.</summary>
[LuaVisible]
public sealed class UIFrameBaseVo : IStreamRecord
{
    public string prefabName = "";
    public string className = "";
    public int frameIndx;
    public bool useLuaScript;

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref prefabName, "pName");
        s.Field(ref className, "className");
        s.Field(ref useLuaScript, "useLua");
        s.Field(ref frameIndx, xml => xml.IntOr("frameIndx"));
    }
}
