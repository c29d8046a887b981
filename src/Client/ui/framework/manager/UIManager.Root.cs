/*
 * Looks up the fixed parts below m_UIRoot once and keeps them in tables for the rest of the
 * manager. InitBase fills GameCanvas first, because the joysticks, anchor groups and getters after
 * it all go through that table. Canvases are found by their UICanvasType number, anchor groups by
 * their UIStaticLayoutType number, and a number without an object gives null instead of an
 * exception. Canvases and groups each carry a set of hide reasons and count as visible only while
 * none is set.
 */
namespace Client;

// The interface root taken apart: eleven canvases, eleven anchor groups and a few fixed objects.
public sealed partial class UIManager
{
    const int CanvasCount = (int)UICanvasType.Canvas_Max;

    /// <summary>
    /// The position in this array is the UICanvasType number, since InitBase stores the object of
    /// name i in GameCanvas[i]. A name put in between would shift all canvases after it.
    /// </summary>
    static readonly string[] canvasObjects =
    [
        "UICamera", "SceneCanvas", "StaticCanvas", "StaticCanvasTop", "FrameCanvas", "PopupCanvas",
        "EffectsCanvas", "TopPopupCanvas", "GuideCanvas", "ToolTipsCanvas", "MovieCanvas",
    ];

    /// <summary>
    /// The position is the layout number under which m_staticLayoutDict is asked, so the order has
    /// to match UIStaticLayoutType. Each group is searched only below the canvas named beside it.
    /// </summary>
    static readonly (string Name, UICanvasType Canvas)[] anchorGroups =
    [
        ("TopLeft", UICanvasType.StaticCanvasTop),
        ("TopRight", UICanvasType.StaticCanvasTop),
        ("BottomLeft", UICanvasType.StaticCanvas),
        ("BottomRight", UICanvasType.StaticCanvas),
        ("TopCenter", UICanvasType.StaticCanvasTop),
        ("BottomCenter", UICanvasType.StaticCanvas),
        ("LeftCenter", UICanvasType.StaticCanvas),
        ("RightCenter", UICanvasType.StaticCanvas),
        ("Center", UICanvasType.StaticCanvasTop),
        ("CenterTop", UICanvasType.StaticCanvas),
        ("TopRightGroup", UICanvasType.StaticCanvasTop),
    ];

    static readonly string[] modelLightPaths =
        ["UIModelLights/UI3DObjDLght_cedeng", "UIModelLights/UI3DObjDLght_cedeng1", "UIModelLights/UI3DLight"];

    public SceneObject? m_UIRoot;
    /// <summary>
    /// The entries are null until InitBase has run; after that an entry exists even for a canvas
    /// that was not found, with a null transform.
    /// </summary>
    public readonly GameCanvasVo?[] GameCanvas = new GameCanvasVo?[CanvasCount];
    /// <summary>
    /// A group that was not found has no entry, so GetStaticTransform gives null for it.
    /// </summary>
    readonly Dictionary<int, StaticLayoutVo> m_staticLayoutDict = [];
    SceneObject? leftFreeCtrlRect;

    /// <summary>One canvas with its hide reasons and the stack of its open windows.</summary>
    public sealed partial class GameCanvasVo(UIManager manager, int type, Transform? canvasTransform)
    {
        public readonly int canvasType = type;
        public BitStateUtil activeState;
        public readonly List<string> openUIList = [];
        public readonly Transform? transform = canvasTransform;
        public readonly Canvas? canvas = canvasTransform?.GetComponent<Canvas>();
        /// <summary>
        /// Canvases below EffectsCanvas stay at 0, the later ones lie 1000 apart: by the order of
        /// canvasObjects, type 6 gives 1000, type 7 gives 2000 and type 10 gives 5000.
        /// </summary>
        public readonly int ui_base_Z = type < (int)UICanvasType.EffectsCanvas ? 0 : type * 1000 - 5000;

        readonly UIManager uiManager = manager;

        public bool isVisible() => !activeState.isUse();
    }

    /// <summary>One anchor group of the static canvases with its hide reasons.</summary>
    public sealed class StaticLayoutVo(Transform group)
    {
        public readonly Transform transform = group;
        public readonly Vector3 localPosition = group.LocalPosition;
        public BitStateUtil activeState;

        public bool isVisible() => !activeState.isUse();

        public void setVisible(bool visible, int type)
        {
            // Inverted, because a set bit is a reason to hide. After hiding for types 1 and 2,
            // showing for type 1 alone leaves isVisible false.
            activeState.setState(!visible, type);
            ShowWhenFree(transform.Owner, activeState);
        }
    }

    /// <summary>Run once by the root object, at its creation.</summary>
    public void InitBase()
    {
        // m_UIRoot has to be set before this call, which throws otherwise.
        var root = m_UIRoot!.Transform;
        for (var i = 0; i < CanvasCount; i++) GameCanvas[i] = new GameCanvasVo(this, i, root.Part(canvasObjects[i])?.Transform);
        // Needs the canvases just filled, and comes before the anchor groups record their
        // positions further down, so the left group is recorded after its shift.
        refreshLiuHai();
        CameraManager.getInstance().initUICamera();

        var bottomLeft = GetParentTransform((int)UICanvasType.StaticCanvas)?.Part("BottomLeft")?.Transform;
        moveJoysticks[(int)EMoveJoystickType.Player] = JoystickGroup.Find<JoystickPlayerDirController>(bottomLeft, "Joystick", "");
        moveJoysticks[(int)EMoveJoystickType.Ship] = JoystickGroup.Find<ShipJoystickPlayerDirController>(bottomLeft, "shipJoystickGroup", "joystick");
        HideJoystickGroups();

        if (leftFreeCtrlRect == null) leftFreeCtrlRect = SceneObject.Find("LeftFreeCtrlRect");
        if (leftFreeCtrlRect.Alive()) leftFreeCtrlRect.Active = false;

        for (var i = 0; i < modelLightPaths.Length; i++) uiModelLightArr[i] = root.Part<Light>(modelLightPaths[i]);

        disableGameMouse = root.Part<Empty4Raycast>("MovieCanvas/DisableGameMouse");
        // Reasons given to SetDisableGameMouse before the graphic was found take effect now.
        UpdateDisableGameMouse();

        m_staticLayoutDict.Clear();
        for (var i = 0; i < anchorGroups.Length; i++)
        {
            var group = GetParentTransform((int)anchorGroups[i].Canvas)?.Part(anchorGroups[i].Name)?.Transform;
            if (group != null) m_staticLayoutDict[i] = new StaticLayoutVo(group);
        }

        autoMarkParent = GetStaticTransform((int)UIStaticLayoutType.BOTTOM_CENTER)?.Part("autoMarkParent")?.Transform;
        if (autoMarkParent != null) autoMarkParentOriPos = autoMarkParent.LocalPosition;
        EventManager.getInstance().Add(SceneEvent.PREPARE_CHANGEMAP, onLoadSceneStart);
    }

    /// <summary>
    /// Numbers outside the table give null, which GetParentTransform and GetParentCanvas pass on,
    /// so callers have to expect it.
    /// </summary>
    public GameCanvasVo? GetParentCanvasInfo(int canvasType) =>
        canvasType is >= 0 and < CanvasCount ? GameCanvas[canvasType] : null;

    public Transform? GetParentTransform(int canvasType) => GetParentCanvasInfo(canvasType)?.transform.OrNull();

    public Canvas? GetParentCanvas(int canvasType) => GetParentCanvasInfo(canvasType)?.canvas.OrNull();

    public StaticLayoutVo? GetStaticlayoutVo(int layout) => m_staticLayoutDict.GetValueOrDefault(layout);

    public Transform? GetStaticTransform(int layout) => GetStaticlayoutVo(layout)?.transform.OrNull();

    /// <summary>
    /// Falls back on MAX_RESOLUTION when the canvas or its CanvasFit is missing.
    /// </summary>
    public Vector2 getCanvasRefrenceResolution() =>
        GetParentTransform((int)UICanvasType.StaticCanvas)?.GetComponent<CanvasFit>()?.Reference ?? AppConst.MAX_RESOLUTION;

    public bool isLiuHai() => CheckSwitchScene.isLiuHai();

    /// <summary>Keeps the left side group clear of a notch.</summary>
    public void refreshLiuHai()
    {
        if (!isLiuHai()) return;
        // Converts the offset from screen to canvas units: 80 on a screen 2560 wide with a
        // reference width of 1280 becomes 40.
        if (GetParentTransform((int)UICanvasType.StaticCanvas)?.Find("LeftCenter") is RectNode group)
            group.AnchoredPosition = new Vector2(CheckSwitchScene.OffsetX * getCanvasRefrenceResolution().X / Screen.Width, 0);
    }
}
