namespace Client;

/// <summary>The canvases of the interface root, from back to front.</summary>
public enum UICanvasType
{
    UnKnow = -1,
    GUI_Camera,
    SceneCanvas,
    StaticCanvas,
    StaticCanvasTop,
    FrameCanvas,
    PopupCanvas,
    EffectsCanvas,
    TopPopupCanvas,
    GuideCanvas,
    ToolTipsCanvas,
    MovieCanvas,
    Canvas_Max,
}

/// <summary>The anchor groups of the two static canvases.</summary>
public enum UIStaticLayoutType
{
    TOP_LEFT,
    TOP_RIGHT,
    BOTTOM_LEFT,
    BOTTOM_RIGHT,
    TOP_CENTER,
    BOTTOM_CENTER,
    LEFT_CENTER,
    RIGHT_CENTER,
    CENTER,
    CENTER_TOP,
    TOP_RIGHT_TEMP_UI_GROUP,
    MAXCOUNT,
}

/// <summary>The set of windows that a game state registers.</summary>
public enum UIType
{
    UI_NONE,
    UI_LOGIN,
    UI_GAME,
}

/// <summary>Why a window is hidden; it shows while no reason is set.</summary>
public enum EUIHideType
{
    CommonOpt,
    HightUIOpen,
    PlayChangeMapAni,
    UIRepel,
    GuidePropUI,
    FrameCanvasUsed,
    SceneCanvasUsed,
    Movie,
    LowConsumptionState,
    LowCanvasUIOpen,
}

public enum ECustomUIGameObjectType
{
    UI_Text,
    UI_Image,
}

public enum EMoveJoystickType
{
    Player,
    Ship,
    JoystickMax,
}

public enum EAutoMarkType
{
    Auto_Move,
    Auto_Attack,
    Hide_AutoAni,
}
