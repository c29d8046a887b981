/*
 * Names the events of login, scene and interface as string constants in three partial classes. The
 * text is what sender and listener must share, as when LoginScene adds and removes its handler
 * under EnterSelOrCreateRole.
 */
namespace Client;

public static partial class GameEvent
{
    public const string SDK_LOGIN_NOTIFY_EVENT = "sdkLoginNotifyEvent";
    /// <summary>
    /// The spelling inside the quotes is part of the key, so correcting it breaks whoever uses the
    /// literal text.
    /// </summary>
    public const string SDK_GAMEID_EVENT = "sdkLogingGameIdEvent";
    public const string SDK_GAMEIDANDPID_EVENT = "sdkLogingGameIdAndPIDEvent";
    public const string ABSENCE_OF_MIND = "AbsenceOfMindEvent";
    public const string RESTART_WEXOLOGINGAME = "RESTART_WEXOLOGINGAME";
    public const string EnterSelOrCreateRole = "EnterSelOrCreateRole";
    public const string GameServerListSucceed = "GameServerListSucceed";
    public const string SDK_RETURN_AGEURL = "SDK_RETURN_AGEURL";
    public const string PLAT_EVENT = "PlatEvent";
}

public static partial class SceneEvent
{
    public const string KUATIAN_EVENT = "KUATIAN_EVENT";
    public const string SERVER_SYN_TIME = "SERVER_SYN_TIME";
    public const string ON_CHANGE_LINE = "OnChangeLine";
    public const string SCENE_OTHERUSEOFFLINE_SHOW = "SCENE_OTHERUSEOFFLINE_SHOW";
    /// <summary>
    /// Constant and text differ here; a search for one doesn't find uses of the other.
    /// </summary>
    public const string SCENE_RECONNECT_SHOW = "ReConnect_Show";
    public const string UPDATE_PTVIP = "UPDATE_PTVIP";
}

public static partial class UIEvent
{
    public const string UIElementVisibleChange = "UIElementVisibleChange";
    public const string KVBButtonVisibleChange = "KVBButtonVisibleChange";
    public const string KVBMsgCountChange = "KVBMsgCountChange";
}
