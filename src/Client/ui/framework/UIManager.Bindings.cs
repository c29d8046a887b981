/*
 * Holds the record that binds a window name to its settings, and the list that turns canvas names
 * into numbers. loadByXmlElement fills a record from the configuration, while serialize and
 * unSerialize store and restore it as binary data without names, so these two must agree in order
 * and types. The canvas is kept as its index in uiCanvaNames, which ties stored records to the
 * order of that list.
 */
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

        public void loadByXmlElement(XmlElement element)
        {
            uiName = element.GetAttribute("uiName");
            className = element.GetAttribute("className");
            // "PopupCanvas" becomes 5. A missing attribute reads as an empty text, which is not in
            // the list, and so gives -1.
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
            // Only 1 switches this flag on, as with clickOutSideCloseUI and isMessageBoxUI. The
            // other flags take anything but 0, so a 2 is true for canRevert and false here.
            needCache = element.IntOr("needCache") == 1;
            kuaFuLimit = element.IntOr("kuaFuLimit");
            clickOutSideCloseUI = element.IntOr("clickOutSideCloseUI") == 1;
            isMessageBoxUI = element.IntOr("messageBox") == 1;
        }

        /// <summary>
        /// The record must be filled first: in a default one the texts are null, and BinaryWriter
        /// throws on null.
        /// </summary>
        public readonly void serialize(BinaryWriter bw)
        {
            bw.Write(uiName);
            bw.Write(className);
            // Written as a number, so moving a name in uiCanvaNames would send records stored
            // earlier to another canvas.
            bw.Write(type);
            bw.Write(static_type);
            bw.Write(prefabPath);
            bw.Write(needShowBlurBg);
            bw.Write(uiType);
            bw.Write(useLuaScript);
            bw.Write(popid);
            bw.Write(openSoundID);
            bw.Write(canRevert);
            bw.Write(showPriority);
            bw.Write(needCache);
            bw.Write(kuaFuLimit);
            bw.Write(clickOutSideCloseUI);
            bw.Write(isMessageBoxUI);
        }

        /// <summary>
        /// Changes the struct in place. Call it on the variable that is to keep the values, as a
        /// copy would take them with it.
        /// </summary>
        public void unSerialize(BinaryReader br)
        {
            uiName = br.ReadString();
            className = br.ReadString();
            type = br.ReadInt32();
            static_type = br.ReadInt32();
            prefabPath = br.ReadString();
            needShowBlurBg = br.ReadBoolean();
            uiType = br.ReadInt32();
            useLuaScript = br.ReadBoolean();
            // popid and openSoundID come before canRevert here, as in serialize, though
            // loadByXmlElement reads canRevert first.
            popid = br.ReadInt32();
            openSoundID = br.ReadInt32();
            canRevert = br.ReadBoolean();
            showPriority = br.ReadInt32();
            needCache = br.ReadBoolean();
            kuaFuLimit = br.ReadInt32();
            clickOutSideCloseUI = br.ReadBoolean();
            isMessageBoxUI = br.ReadBoolean();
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
