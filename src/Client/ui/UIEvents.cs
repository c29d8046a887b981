/*
 * Names the events that the interface sends and listens to. Sender and listener meet only through
 * the text of the constant, so each text must differ from the others, or listeners would get
 * events not meant for them. The class is partial, which lets other areas add names to it.
 */
namespace Client;

public static partial class UIEvent
{
    public const string PREPARE_OPEN_WIN = "PREPARE_OPEN_WIN";
    public const string WIN_OPEN = "WIN_OPEN";
    public const string WIN_CLOSE = "WIN_CLOSE";
    public const string SHOW_BGIMG = "SHOW_BGIMG";
    public const string HIDE_BGIMG = "HIDE_BGIMG";
    public const string MODELSPEIC_BGIMG = "MODELSPEIC_BGIMG";
    public const string UI_TAIZI_WATAR_ACTIVE = "UI_TAIZI_WATAR_ACTIVE";
    public const string UI_SHOW_MODEL_EFFECT_ACTIVE = "UI_SHOW_MODEL_EFFECT_ACTIVE";
    public const string RESET_BGIMG = "RESET_BGIMG";
    public const string NORMAL_SETBG_ACTIVATE = "NORMAL_SETBG_ACTIVATE";
    /// <summary>
    /// The text differs from the constant's name here, as it does in several lines below. Whoever
    /// writes an event as plain text must use the value.
    /// </summary>
    public const string ANIMATION_KEY_EVENT_TRIGGER = "ANIMATION_EVENT_TRIGGER";
    public const string TITLESET_OPEN = "TITLESET_OPEN";
    public const string ADD_LOWBLOODEFF_STATE = "AddLowBloodEffState";
    public const string DEL_LOWBLOODEFF_STATE = "DelLowBloodEffState";
    /// <summary>
    /// Begin and end are two separate events, so a listener that needs both has to register for
    /// both.
    /// </summary>
    public const string UI_LOADM_BEGIN = "UILOAD_MODULE_BEGIN";
    public const string UI_LOADM_END = "UILOAD_MODULE_END";
    public const string UI_MOVE_OUT_STATECHANGE = "UI_MOVE_OUT_STATECHANGE";
    public const string UI_GUIDE_CLICK_ERROR = "UI_GUIDE_CLICK_ERROR";
    public const string UI_MESSAGEBOX_OPEN = "UI_MESSAGEBOX_OPEN";
    public const string EXIT_BTN_STATE = "EXIT_BTN_STATE";
    public const string GOTO_CHARGE = "GotoCharge";
    public const string UI_ROOT_CREATE = "UIRootCreate";
    public const string FRAMEELEMENT_OPEN = "FRAMEELEMENT_OPEN";
    public const string FRAMEELEMENT_CLOSE = "FRAMEELEMENT_CLOSE";
    public const string FRAMESHOW_FINISHED = "FRAMESHOW_FINISHED";
    /// <summary>
    /// Search for this text as well as for the constant before renaming it.
    /// </summary>
    public const string SET_FRAMETITLEBG_STATE = "EVENT_SETTITLEBG";
    public const string SET_FRAMETITLE_VISIBLE = "SetFrameTitleVisible";
    public const string SET_FRAMETAB_VISIBLE = "SetFrameTabVisible";
    public const string CHANGE_UIFRAME_TAB = "ChangeUIFrameTab";
    public const string UPDATE_HONOUR_FRAMETITLE_STATE = "UpdateHonourFrameTitleState";
}
