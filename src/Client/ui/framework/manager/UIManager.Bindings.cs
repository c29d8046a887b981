/*
 * Holds the records that tell UIManager how each window is built and treated. Records come from
 * XML through Below or from the binary stream through Fields, and UiBindClass enters them by name
 * into m_uiBindInfos. Other parts of the manager look them up there, such as Close, which takes
 * from them whether to park a window and which canvas to inform. getUiBindInfo asks the platform's
 * configuration first, whereas getSrcPrefabPathByUIBindInfo reads the registry alone.
 */
using System.Xml;

namespace Client;

public partial class UIManager
{
    /// <summary>Ties a window's name to its controller, its canvas, its template and its behaviour.</summary>
    [LuaVisible]
    public struct uiBindInfo
    {
        public string uiName;
        public string className;
        /// <summary>
        /// Index into uiCanvaNames, matching UICanvasType; -1 when the configured name is unknown.
        /// </summary>
        public int type;
        public int static_type;
        public string prefabPath;
        public bool needShowBlurBg;
        /// <summary>
        /// The set the window belongs to; ClearUIByuiType drops open windows by it.
        /// </summary>
        public int uiType;
        public bool useLuaScript;
        public int popid;
        public int openSoundID;
        public bool canRevert;
        public int showPriority;
        /// <summary>
        /// On Close a loaded window is parked for CACHE_TIME instead of being destroyed.
        /// </summary>
        public bool needCache;
        public int kuaFuLimit;
        public bool clickOutSideCloseUI;
        public bool isMessageBoxUI;

        /// <summary>Each "element" below the parent as a binding.</summary>
        [LuaHidden]
        public static IEnumerable<uiBindInfo> Below(XmlElement parent)
        {
            // Runs lazily, so elements are parsed only while the caller enumerates.
            foreach (var element in parent.Children("element"))
            {
                var binding = new uiBindInfo();
                binding.loadByXmlElement(element);
                yield return binding;
            }
        }

        [LuaHidden] public void loadByXmlElement(XmlElement element) => Fields(new(element));

        /// <summary>
        /// One list serves the XML reader, the stream writer and the stream reader. Its order is
        /// the order of the stream, so after moving, adding or removing a line the UIConfig stream
        /// must be written again.
        /// </summary>
        [LuaHidden]
        public void Fields(StreamFields s)
        {
            s.Field(ref uiName, "uiName");
            s.Field(ref className, "className");
            // "FrameCanvas" becomes 4, its place in uiCanvaNames.
            s.Field(ref type, xml => getUICanvasTypeByName(xml.GetAttribute("type")));
            s.Field(ref static_type, xml => xml.IntOr("static_type"));
            s.Field(ref prefabPath, "prefabPath");
            s.Field(ref needShowBlurBg, xml => xml.IntOr("needShowBlurBg") != 0);
            s.Field(ref uiType, "uiType");
            s.Field(ref useLuaScript, xml => xml.IntOr("useLuaScript") != 0);
            s.Field(ref popid, xml => xml.IntOr("popId"));
            s.Field(ref openSoundID, xml => xml.IntOr("openSoundID"));
            s.Field(ref canRevert, xml => xml.IntOr("canRevert") != 0);
            s.Field(ref showPriority, xml => xml.IntOr("showPriority"));
            // Only 1 counts as true here, whereas needShowBlurBg takes any number but 0: a 2 turns
            // the blur on but not the cache.
            s.Field(ref needCache, xml => xml.IntOr("needCache") == 1);
            s.Field(ref kuaFuLimit, xml => xml.IntOr("kuaFuLimit"));
            s.Field(ref clickOutSideCloseUI, xml => xml.IntOr("clickOutSideCloseUI") == 1);
            s.Field(ref isMessageBoxUI, xml => xml.IntOr("messageBox") == 1);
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

    readonly Dictionary<string, uiBindInfo> m_uiBindInfos = [];
    /// <summary>All that can be shown now.</summary>
    internal IReadOnlyCollection<uiBindInfo> Bindings => m_uiBindInfos.Values;

    /// <summary>
    /// The record joins the current set, m_uiType. Fields not given stay at their defaults, so such
    /// a window is destroyed on Close and is not among those CloseSmallWindows closes.
    /// </summary>
    public void UiBindClass(string uiName, string className, int type, int static_type, string prefabPath, bool needShowBlurBg, bool useLuaScript) =>
        UiBindClass(new uiBindInfo
        {
            uiName = uiName,
            className = className,
            type = type,
            static_type = static_type,
            prefabPath = prefabPath,
            needShowBlurBg = needShowBlurBg,
            uiType = m_uiType,
            useLuaScript = useLuaScript,
            openSoundID = -1,
        });

    /// <summary>The first record of a name wins.</summary>
    public void UiBindClass(uiBindInfo bindInfo) => m_uiBindInfos.TryAdd(bindInfo.uiName, bindInfo);

    /// <summary>The platform's own record before the registered one; all zero for an unknown name.</summary>
    public uiBindInfo getUiBindInfo(string uiName) =>
        OSGameConfigManager.getInstance().getOsUIBindInfo(uiName, out var own) ? own : m_uiBindInfos.GetValueOrDefault(uiName);

    public string getSrcPrefabPathByUIBindInfo(string uiName)
    {
        // An unknown name yields an empty record, whose null path falls back to the window's name.
        var path = m_uiBindInfos.GetValueOrDefault(uiName).prefabPath;
        if (string.IsNullOrEmpty(path)) path = uiName;
        // "ui/bag/BagWin" gives "BagWin"; without a slash LastIndexOf returns -1, so the cut
        // starts at 0 and keeps the whole text.
        return path[(path.LastIndexOf('/') + 1)..];
    }
}
