/*
 * Names the events of reincarnation, movement, the scene camera and the own role. An event is
 * known by its text and not by its identifier, so sender and listener should both use the
 * constant. Many texts are spelled differently from their identifiers, which matters when
 * searching or when a script writes the text itself. SceneEvent and RoleEvent are partial, so a
 * new identifier has to be unique in the whole class.
 */
namespace Client;

public static class ReincarnateEvent
{
    public const string UPDATE_STAGE_NUM = "UpdateStageNum";
    /// <summary>
    /// The text drops the USER part of the identifier.
    /// </summary>
    public const string USER_REINCARNATE_SUCC = "ReincarnateSucc";
}

public static class MoveEvent
{
    public const string CLICK_MOVE_TERRAIN = "ClickMoveTerrain";
    public const string CLICK_MOVE_LINK = "ClickMoveLink";
    /// <summary>
    /// Marks the end of one step of a path walk, so it can come several times in one walk;
    /// MOVE_COMPLETE is a separate event.
    /// </summary>
    public const string MOVE_TO_NEXT = "MoveToNext";
    public const string MOVE_COMPLETE = "MoveComplete";
    public const string JUMP_COMPLETE = "JumpComplete";
    /// <summary>
    /// Not the same event as JUMP_COMPLETE: a listener to one does not hear the other.
    /// </summary>
    public const string MOVE_JUMP_COMPLETE = "MoveJumpComplete";
    public const string IS_AUTOMOVE = "IS_AUTOMOVE";
    public const string IS_STOPMOVE = "IS_STOPMOVE";
}

public static partial class SceneEvent
{
    /// <summary>
    /// The text shares neither wording nor spelling with the identifier, and "Compelete" has to
    /// stay exactly so wherever it is written out.
    /// </summary>
    public const string CAMERAANIMATOR_COMPLETE = "KurvolaAnimatorCompelete";
    public const string CAMERA_INIT_FINISH = "CameraInitFinish";
    public const string CAMERA_PARAM_CHANGE = "CameraParamChange";
    public const string CAMERA_VIEWRECT_CHANGE = "CameraViewRectChange";
}

public static partial class RoleEvent
{
    /// <summary>
    /// Starts with a small letter, unlike its neighbours, and string comparison in C# heeds case.
    /// UPDATE_MAINUSER_HP is a separate event.
    /// </summary>
    public const string UPDATE_ROLEHP = "updateRoleHp";
    public const string UPDATE_MAINUSER_DATA = "UpdateMainUserData";
    public const string UPDATE_MAIN_PROPS = "UPDATE_MAIN_PROPS";
    public const string UPDATE_MAINUSER_ELEMDATA = "UpdateMainUserElemData";
    public const string UPDATE_MAINUSER_HP = "UPDATE_MAINUSER_HP";
    public const string UPDATE_MAINUSER_ATTACKEXP = "UPDATE_MAINUSER_ATTACKEXP";
    public const string UPDATE_MAINUSER_ROLEVO = "UpdateMainUserRoleVo";
    public const string UPDATE_PLAYER_SCULPT = "UpdatePlayerSculpt";
    /// <summary>
    /// The text leaves out the ON of the identifier.
    /// </summary>
    public const string ON_MAINPLAYER_CHANGEBODY = "MainPlayerChangeBody";
    public const string PLAYER_CREATE = "PlayerCreate";
    public const string PLAYER_CLEAR = "PlayerClear";
    public const string MAINROLE_GRIDCHANGE = "MainRoleGridChange";
    public const string MAINROLE_JOBCHANGE = "MainRoleJobChange";
    public const string MAINROLE_JOBNIRVANA = "MainRoleJobNirvana";
    public const string MAINROLE_TRIBEIDCHANGE = "MainRoleTribeidChange";
    public const string MAINUSER_UPDATE_FIGHT = "MainUserUpdateFight";
    public const string MAINUSER_LEVELUP = "MainUserLevelUp";
    public const string MAINUSER_UPDATE_MONEY = "MainUserUpdateMoney";
    public const string MAINUSER_UPDATE_GOLD = "MainUserUpdateGold";
    public const string MAINUSER_UPDATE_VIP = "MainUserUpdateVip";
    public const string MAINUSER_UPDATE_WORLDLV = "MainUserUpdateWorldLv";
    public const string MAINUSER_UPDATE_HONOUR = "MainUserUpdateHonour";
    public const string MAINUSER_UPDATE_ELEMENTSOUL_SCORE = "MAINUSER_UPDATE_ELEMENTSOUL_SCORE";
    public const string MAINUSER_SHAKECAMERA = "MainUserShakeCamera";
    public const string MAINUSER_SHIFTSTATECHANGE = "MainUserShiftStateChange";
    /// <summary>
    /// The text has no MainUser prefix, so a search for that prefix among the texts misses it.
    /// </summary>
    public const string MAINUSER_UPDATEPKVALTIME = "UpdatePkValTime";
    public const string MAINUSER_ANICHANGE = "MainUserAniChange";
    public const string WATCH_PLAYER_RETURN = "WatchPlayerReturn";
    public const string MAIN_PLAYER_DIE = "MainPlayerDie";
    public const string MAIN_PLAYER_RELIVE = "MainPlayerRelive";
    public const string MAINUSER_UPDATE_HEADFRAME = "MainUserUpdateHeadFrame";
    public const string CHANGEROLENAME = "ChangeRoleName";
    public const string UPDATE_MAINPLAYER_FIGHTSTATE = "UpdateMainPlayerFightState";
    public const string UPDATE_USEREXPSTORE = "UpdateUserExpStore";
    /// <summary>
    /// Differs from the next text in VALUE against DEF alone, so the two are easily confused.
    /// </summary>
    public const string UPDATE_JUMPVALUE_BACK = "UPDATE_JUMPVALUE_BACK";
    public const string UPDATE_JUMPDEF_BACK = "UPDATE_JUMPDEF_BACK";
    public const string MainMKModelIdChange = "MainMKModelIdChange";
    public const string FightSoulBillChange = "FightSoulBillChange";
    /// <summary>
    /// The identifier says Brck and the text says Brick; a search for one spelling does not find
    /// the other.
    /// </summary>
    public const string MoveBrckStateChange = "MoveBrickStateChange";
    public const string InvadeBombStateChange = "InvadeBombStateChange";
    /// <summary>
    /// Separate from InvadeBombStateChange: code interested in both has to listen to both.
    /// </summary>
    public const string InvadeBombSkillStateChange = "InvadeBombSkillStateChange";
    public const string MainFollowStateChange = "MainFollowStateChange";
    public const string MAINUSER_VIEWER_STATECHANGE = "MainUserViewerStateChange";
}
