/*
 * Names the events of operations, guides, the function bar and prompts. EventManager finds
 * handlers by the text, so sender and listener must use the same constant or exactly the same
 * string. UIEvent and GameEvent are partial and share their constant names with their other
 * declarations.
 */
namespace Client;

public static class GameOptEvent
{
    /// <summary>
    /// Scripts carry out a CommonOptBaseVo on this event and know it by its text, so changing the
    /// value here alone would cut them off.
    /// </summary>
    public const string EXECUTEOPTEVENT = "EXECUTE_OPT";
    public const string EXECUT_DO_TASK = "EXECUT_DO_TASK";
    public const string PROP_OPT = "PROP_OPT";
    public const string EXECUT_JOYSTICK_OPT = "EXECUT_JOYSTICK_OPT";
    public const string AUTO_FUNEXECUTE_STOP = "AUTO_FUNEXECUTE_STOP";
    public const string GAME_LEAVE_BACKGROUND = "GAME_LEAVE_BACKGROUND";
    public const string SEL_AUTO_NOW_RELIVE_CHANGE = "SEL_AUTO_NOW_RELIVE_CHANGE";
    public const string EXECUTE_USE_PROP_OR_EQUIP = "EXECUTE_USE_PROP_OR_EQUIP";
}

public static class GuideEvent
{
    /// <summary>
    /// The texts follow no single style, so a value cannot be derived from the name of its
    /// constant.
    /// </summary>
    public const string ADD_PROP_GUIDE = "addPropGuide";
    public const string DEL_PROP_GUIDE = "delPropGuide";
    public const string DO_NEXT_GUIDE = "doNextGuide";
    public const string NUMUPDATE_PROP_GUIDE = "NUMUPDATE_PROP_GUIDE";
    public const string DO_CUR_GUIDE = "doCurGuide";
    public const string REFRESH_GUIDE_UI = "REFRESH_GUIDE_UI";
    public const string TIME_OVER_PROP_GUIDE = "timeOverPropGuide";
    public const string ADD_NEWPROP_GUIDE = "addNewPropGuide";
}

public static partial class UIEvent
{
    public const string CHANGETOPFUN_HIDE_MODE = "CHANGETOPFUN_HIDE_MODE";
    public const string SETTOPFUN_TOP_ACTIVATE = "SETTOPFUN_TOP_ACTIVATE";
    public const string SETTOPFUN_BTM_ACTIVATE = "SETTOPFUN_BTM_ACTIVATE";
    public const string FUNCTION_BTM_ACTIVATE = "FUNCTION_BTM_ACTIVATE";
    public const string FUNCTION_BTN_STATE_CHANGE = "FUNCTION_BTN_STATE_CHANGE";
    public const string FUNCTION_TOPRIGHTBTN_STATECHANGE = "FUNCTION_TOPRIGHTBTN_STATECHANGE";
    /// <summary>
    /// Here name and text differ: whoever listens by string needs "TriggerAddTopBtn".
    /// </summary>
    public const string TRIGGER_ADDTOPFUNBTN = "TriggerAddTopBtn";
    /// <summary>
    /// The small l in DElTOPFUNBTN belongs to the identifier, here and in the forced variant below.
    /// </summary>
    public const string TRIGGER_DElTOPFUNBTN = "TriggerDelTopBtn";
    public const string TRIGGER_FORCEDElTOPFUNBTN = "TriggerForceDelTopBtn";
    public const string TOPFUNCTION_SUBBTN_CHANGE = "TopFunction_SubBtn_Change";
}

public static partial class GameEvent
{
    public const string UPDATE_PROMPTMARK = "UpdatePromptMark";
    public const string UPDATE_CHANGSTRONG = "UpdateChangeStrong";
    public const string UPDATE_CHANGSTRONGBTN_STATE = "UpdateChangeStrongBtnState";
    public const string UPDATE_CHANGSTRONGPOPCLOSE = "UpdateChangeStrongPopClose";
    public const string FUNCTION_GUIDE_START = "FUNCTION_GUIDE_START";
    public const string FUNCTION_GUIDE_END = "FUNCTION_GUIDE_END";
}
