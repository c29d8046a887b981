using System.Xml;

namespace Client;

public partial class UIManager
{
    /// <summary>Ties a window's name to its controller, its canvas, its template and its behaviour.</summary>
    public struct uiBindInfo
    {
        public string uiName;
        public string className;
        public int type;
        public int static_type;
        public string prefabPath;
        public bool needShowBlurBg;
        public int uiType;
        public bool useLuaScript;
        public int popid;
        public int openSoundID;
        public bool canRevert;
        public int showPriority;
        public bool needCache;
        public int kuaFuLimit;
        public bool clickOutSideCloseUI;
        public bool isMessageBoxUI;

        /// <summary>Each "element" below the parent as a binding.</summary>
        public static IEnumerable<uiBindInfo> Below(XmlElement parent)
        {
            foreach (var element in parent.Children("element"))
            {
                var binding = new uiBindInfo();
                binding.loadByXmlElement(element);
                yield return binding;
            }
        }

        public void loadByXmlElement(XmlElement element)
        {
            uiName = element.GetAttribute("uiName");
            className = element.GetAttribute("className");
            type = getUICanvasTypeByName(element.GetAttribute("type"));
            static_type = element.IntOr("static_type");
            prefabPath = element.GetAttribute("prefabPath");
            needShowBlurBg = element.IntOr("needShowBlurBg") != 0;
            uiType = element.Int("uiType");
            useLuaScript = element.IntOr("useLuaScript") != 0;
            canRevert = element.IntOr("canRevert") != 0;
            popid = element.IntOr("popId");
            openSoundID = element.IntOr("openSoundID");
            showPriority = element.IntOr("showPriority");
            needCache = element.IntOr("needCache") == 1;
            kuaFuLimit = element.IntOr("kuaFuLimit");
            clickOutSideCloseUI = element.IntOr("clickOutSideCloseUI") == 1;
            isMessageBoxUI = element.IntOr("messageBox") == 1;
        }

        public void Fields(StreamFields s)
        {
            s.Field(ref uiName);
            s.Field(ref className);
            s.Field(ref type);
            s.Field(ref static_type);
            s.Field(ref prefabPath);
            s.Field(ref needShowBlurBg);
            s.Field(ref uiType);
            s.Field(ref useLuaScript);
            s.Field(ref popid);
            s.Field(ref openSoundID);
            s.Field(ref canRevert);
            s.Field(ref showPriority);
            s.Field(ref needCache);
            s.Field(ref kuaFuLimit);
            s.Field(ref clickOutSideCloseUI);
            s.Field(ref isMessageBoxUI);
        }
    }

    /// <summary>The canvas names of the configuration, in canvas order.</summary>
    public static readonly string[] uiCanvaNames =
    [
        "GUI_Camera", "SceneCanvas", "StaticCanvas", "StaticCanvasTop", "FrameCanvas", "PopupCanvas",
        "EffectsCanvas", "TopPopupCanvas", "GuideCanvas", "ToolTipsCanvas", "MovieCanvas",
    ];

    /// <summary>The canvas index of a configured name, -1 for an unknown one.</summary>
    public static int getUICanvasTypeByName(string name) => Array.IndexOf(uiCanvaNames, name);
}
