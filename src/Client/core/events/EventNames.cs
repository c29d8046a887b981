namespace Client;

// The names of the event bus. Scripts use the texts, so a text never changes; its constant may.
public static class GameEvent
{
    public const string UPDATE_PROMPTMARK = "UpdatePromptMark";
    public const string MESSAGE_RESPOND = "MessageRespond";
    public const string GLIDEX_START = "GlidexStart";
    public const string GLIDEX_PLAY = "GlidexPlay";
    public const string GLIDEX_UPDATE = "GlidexUpdate";
    public const string GLIDEX_STEP = "GlidexStep";
    public const string GLIDEX_COMPLETE = "GlidexComplete";
    public const string UPDATE_AUTOATTACK_RANGETYPE = "UpdateAutoAttackRangeType";
    public const string UPDATE_CHANGSTRONG = "UpdateChangeStrong";
    public const string UPDATE_CHANGSTRONGBTN_STATE = "UpdateChangeStrongBtnState";
    public const string UPDATE_CHANGSTRONGPOPCLOSE = "UpdateChangeStrongPopClose";
    public const string FUNCTION_GUIDE_START = "FUNCTION_GUIDE_START";
    public const string FUNCTION_GUIDE_END = "FUNCTION_GUIDE_END";
    public const string SEND_GATHER = "SendGather";
    public const string GAME_LOST_FOCUS = "GameLoseFocus";
    public const string GAME_GET_FOCUS = "GameGetFocus";
    public const string GAME_RUN_BACKGROUND_OUTTIME = "GameRunBackgroundTimeOut";
    public const string SDK_LOGIN_NOTIFY_EVENT = "sdkLoginNotifyEvent";
    public const string SDK_GAMEID_EVENT = "sdkLogingGameIdEvent";
    public const string SDK_GAMEIDANDPID_EVENT = "sdkLogingGameIdAndPIDEvent";
    public const string ABSENCE_OF_MIND = "AbsenceOfMindEvent";
    public const string EnterLowConsumptionState = "EnterLowConsumptionState";
    public const string LowConsumptionStateChange = "LowConsumptionStateChange";
    public const string GameClick = "GameClick";
    public const string RESTART_WEXOLOGINGAME = "RESTART_WEXOLOGINGAME";
    public const string EnterSelOrCreateRole = "EnterSelOrCreateRole";
    public const string FatigueChange = "FatigueChange";
    public const string GameServerListSucceed = "GameServerListSucceed";
    public const string GetCDNPath = "GetCDNPath";
    public const string MOVIEPLAY = "MoviePlayer";
    public const string ANDROID_COPY_EVENT = "AndroidCopyEvent";
    public const string SDK_RETURN_AGEURL = "SDK_RETURN_AGEURL";
    public const string PLAT_EVENT = "PlatEvent";
    public const string ALL_DOWNLOADED = "AllDownLoaded";
}

public sealed class GameEventName
{
    public const string MainPlayerAttackEventName = "MainPlayerAttackEvent";
}

public static class SceneEvent
{
    public const string FIRST_ENTER_SCENE = "FirstEnterScene";
    public const string START_LOAD_SCENE = "StartSceneLoad";
    public const string LOAD_SCENE_START = "MapLoadStart";
    public const string MAPFILE_LOADED = "MapFileLoaded";
    public const string LOAD_SCENE_COMPLETE = "MapLoadCmp";
    public const string CAMERAANIMATOR_COMPLETE = "KurvolaAnimatorCompelete";
    public const string CAMERA_INIT_FINISH = "CameraInitFinish";
    public const string CAMERA_PARAM_CHANGE = "CameraParamChange";
    public const string CAMERA_VIEWRECT_CHANGE = "CameraViewRectChange";
    public const string SCENE_ADD_NPC = "AddSceneNpc";
    public const string REMOVE_NPC = "RemoveSceneNpc";
    public const string ADD_HUMANNPC = "AddHumanNpc";
    public const string REMOVE_HUMANNPC = "RemoveHumanNpc";
    public const string MONSTER_DEATH = "MonsterDeath";
    public const string MOIVEMONSTER_DEATH = "MovieMonsterDeath";
    public const string ADD_PLAYER = "AddPlayer";
    public const string PLAYER_AVATARANI_CREATE = "PlayerAatarAniCreate";
    public const string REMOVE_PLAYER = "RemovePlayer";
    public const string KILL_MONSTER = "KillMonster";
    public const string KILL_PLAYER = "KillPlayer";
    public const string SCENE_PLAYER_DEATH = "ScenePlayerDeath";
    public const string SCENE_PLAYER_RELIVE = "ScenePlayerRelive";
    public const string AreaEventTriggerEvent = "AreaEventTriggerEvent";
    public const string MAIN_BE_ATTACKED = "MainBeAttacked";
    public const string UPDATE_SELECT_TARGET = "UpdateSelectTarget";
    public const string UPDATE_SELECT_TARGET_AGAIN = "UpdateAgainSelectTarget";
    public const string PREPARE_CHANGEMAP = "PrepareChangeMap";
    public const string LOAD_MIRROR_MAP_START = "StartLoadMirrorMap";
    public const string CHANGE_MIRROR_DUNGEON = "ChangeMirrorDungeon";
    public const string CHANGE_MIRROR_MAP = "ChangeMirrorMap";
    public const string SHOW_MAP_CENTERCD = "ShowMapCenterCD";
    public const string REFRESH_MAP_BLOCK = "refresh_map_block";
    public const string KUATIAN_EVENT = "KUATIAN_EVENT";
    public const string SERVER_SYN_TIME = "SERVER_SYN_TIME";
    public const string TRIGGER_DOWNLOAD_SCENE = "TRIGGER_DOWNLOAD_SCENE";
    public const string PLAYORPAUSE_DOWNLOAD_MAPFILE = "PlayOrPauseDownLoadMapFile";
    public const string SCENE_INIT_COMPLETE = "SceneIniComplete";
    public const string ENTER_ARENA_SCENE = "EnterArenaScene";
    public const string LEAVE_ARENA_SCENE = "LeaveArenaScene";
    public const string ON_CHANGE_LINE = "OnChangeLine";
    public const string SCENE_OTHERUSEOFFLINE_SHOW = "SCENE_OTHERUSEOFFLINE_SHOW";
    public const string SCENE_RECONNECT_SHOW = "ReConnect_Show";
    public const string EVENT_ADDUSER_LIST_DATA = "EVENT_ADDUSER_LIST_DATA";
    public const string UPDATE_PTVIP = "UPDATE_PTVIP";
}

public static class UIEvent
{
    public const string PREPARE_OPEN_WIN = "PREPARE_OPEN_WIN";
    public const string WIN_OPEN = "WIN_OPEN";
    public const string WIN_CLOSE = "WIN_CLOSE";
    public const string FRAMEELEMENT_OPEN = "FRAMEELEMENT_OPEN";
    public const string FRAMEELEMENT_CLOSE = "FRAMEELEMENT_CLOSE";
    public const string FRAMESHOW_FINISHED = "FRAMESHOW_FINISHED";
    public const string SET_FRAMETITLEBG_STATE = "EVENT_SETTITLEBG";
    public const string SET_FRAMETITLE_VISIBLE = "SetFrameTitleVisible";
    public const string SET_FRAMETAB_VISIBLE = "SetFrameTabVisible";
    public const string SHOW_BGIMG = "SHOW_BGIMG";
    public const string HIDE_BGIMG = "HIDE_BGIMG";
    public const string MODELSPEIC_BGIMG = "MODELSPEIC_BGIMG";
    public const string UI_TAIZI_WATAR_ACTIVE = "UI_TAIZI_WATAR_ACTIVE";
    public const string UI_SHOW_MODEL_EFFECT_ACTIVE = "UI_SHOW_MODEL_EFFECT_ACTIVE";
    public const string RESET_BGIMG = "RESET_BGIMG";
    public const string NORMAL_SETBG_ACTIVATE = "NORMAL_SETBG_ACTIVATE";
    public const string CHANGETOPFUN_HIDE_MODE = "CHANGETOPFUN_HIDE_MODE";
    public const string SETTOPFUN_TOP_ACTIVATE = "SETTOPFUN_TOP_ACTIVATE";
    public const string SETTOPFUN_BTM_ACTIVATE = "SETTOPFUN_BTM_ACTIVATE";
    public const string FUNCTION_BTM_ACTIVATE = "FUNCTION_BTM_ACTIVATE";
    public const string FUNCTION_BTN_STATE_CHANGE = "FUNCTION_BTN_STATE_CHANGE";
    public const string FUNCTION_TOPRIGHTBTN_STATECHANGE = "FUNCTION_TOPRIGHTBTN_STATECHANGE";
    public const string ANIMATION_KEY_EVENT_TRIGGER = "ANIMATION_EVENT_TRIGGER";
    public const string CHANGE_UIFRAME_TAB = "ChangeUIFrameTab";
    public const string TITLESET_OPEN = "TITLESET_OPEN";
    public const string ADD_LOWBLOODEFF_STATE = "AddLowBloodEffState";
    public const string DEL_LOWBLOODEFF_STATE = "DelLowBloodEffState";
    public const string UPDATE_HONOUR_FRAMETITLE_STATE = "UpdateHonourFrameTitleState";
    public const string UI_LOADM_BEGIN = "UILOAD_MODULE_BEGIN";
    public const string UI_LOADM_END = "UILOAD_MODULE_END";
    public const string UI_MOVE_OUT_STATECHANGE = "UI_MOVE_OUT_STATECHANGE";
    public const string UI_GUIDE_CLICK_ERROR = "UI_GUIDE_CLICK_ERROR";
    public const string UI_MESSAGEBOX_OPEN = "UI_MESSAGEBOX_OPEN";
    public const string EXIT_BTN_STATE = "EXIT_BTN_STATE";
    public const string VISITNPC_SHOW = "VISITNPC_SHOW";
    public const string GOTO_CHARGE = "GotoCharge";
    public const string UI_ROOT_CREATE = "UIRootCreate";
    public const string SCENE_LOADINGUISTATRT = "SceneLoadingUIStatr";
    public const string SCENE_LOADINGUIFINISH = "SceneLoadingUIFinish";
    public const string TRIGGER_ADDTOPFUNBTN = "TriggerAddTopBtn";
    public const string TRIGGER_DElTOPFUNBTN = "TriggerDelTopBtn";
    public const string TRIGGER_FORCEDElTOPFUNBTN = "TriggerForceDelTopBtn";
    public const string SHIPSTOPBTNCLICK = "ShipStopBtnClick";
    public const string UIElementVisibleChange = "UIElementVisibleChange";
    public const string KVBButtonVisibleChange = "KVBButtonVisibleChange";
    public const string KVBMsgCountChange = "KVBMsgCountChange";
    public const string TOPFUNCTION_SUBBTN_CHANGE = "TopFunction_SubBtn_Change";
}

public static class RoleEvent
{
    public const string UPDATE_ROLEHP = "updateRoleHp";
    public const string UPDATE_MAINUSER_DATA = "UpdateMainUserData";
    public const string UPDATE_MAIN_PROPS = "UPDATE_MAIN_PROPS";
    public const string UPDATE_MAINUSER_ELEMDATA = "UpdateMainUserElemData";
    public const string UPDATE_MAINUSER_HP = "UPDATE_MAINUSER_HP";
    public const string UPDATE_MAINUSER_ATTACKEXP = "UPDATE_MAINUSER_ATTACKEXP";
    public const string UPDATE_MAINUSER_ROLEVO = "UpdateMainUserRoleVo";
    public const string UPDATE_PLAYER_SCULPT = "UpdatePlayerSculpt";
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
    public const string MAINUSER_UPDATEPKVALTIME = "UpdatePkValTime";
    public const string MAINUSER_ANICHANGE = "MainUserAniChange";
    public const string WATCH_PLAYER_RETURN = "WatchPlayerReturn";
    public const string MAIN_PLAYER_DIE = "MainPlayerDie";
    public const string MAIN_PLAYER_RELIVE = "MainPlayerRelive";
    public const string MAIN_PLAYER_RIDESTATE_CHANGE = "MainPlayerRideStateChange";
    public const string AUTO_ATTACK_STATECHANGE = "AutoAttackStateChange";
    public const string AUTO_ATTACK_STARTSTATE = "AutoAttackStartState";
    public const string AUTO_ATTACK_CHANGETARGET = "AutoAttackChangeTarget";
    public const string ADD_ROLE_BUFF = "UpdateRoleBuff";
    public const string CLEAR_ROLE_BUFF = "ClearRoleBuff";
    public const string MAINUSER_UPDATE_HEADFRAME = "MainUserUpdateHeadFrame";
    public const string CHANGEROLENAME = "ChangeRoleName";
    public const string UPDATE_MAINPLAYER_FIGHTSTATE = "UpdateMainPlayerFightState";
    public const string UPDATE_USEREXPSTORE = "UpdateUserExpStore";
    public const string AUTO_ATTACK_TEMP_BREAK = "AUTO_ATTACK_TEMP_BREAK";
    public const string UPDATE_JUMPVALUE_BACK = "UPDATE_JUMPVALUE_BACK";
    public const string UPDATE_JUMPDEF_BACK = "UPDATE_JUMPDEF_BACK";
    public const string JoinAllianceEvent = "JoinAllianceEvent";
    public const string AllianceOfficialChange = "AllianceOfficialChange";
    public const string MainMKModelIdChange = "MainMKModelIdChange";
    public const string FightSoulBillChange = "FightSoulBillChange";
    public const string MoveBrckStateChange = "MoveBrickStateChange";
    public const string InvadeBombStateChange = "InvadeBombStateChange";
    public const string InvadeBombSkillStateChange = "InvadeBombSkillStateChange";
    public const string MainFollowStateChange = "MainFollowStateChange";
    public const string MAINUSER_VIEWER_STATECHANGE = "MainUserViewerStateChange";
}

public static class PropEvent
{
    public const string ADD_PROP = "AddProp";
    public const string ADD_PROP_LIST = "AddPropList";
    public const string DEL_GRID_PROP = "DelGridProp";
    public const string DELETE_PROP = "DeleteProp";
    public const string UPDATE_PROP_NUM = "UpdatePropNum";
    public const string SPLIT_PROP_NUM = "SplitPropNum";
    public const string UPDATE_BAG_ITEM = "UpdateBagItem";
    public const string UPDATE_ASSIST_BAG = "UPDATE_ASSIST_BAG";
    public const string UPDATE_SWAP_PROP = "UpdateSwapProp";
    public const string UPDATE_WAREHOUSE_ITEM = "UpdateWarehouseItem";
    public const string UPDATE_ROLE_EQUIP = "UpdateRoleEquip";
    public const string UPDATE_GRID_MAXNUM = "UpdateGridMaxNum";
    public const string UPDATE_SPECIALITEM = "UpdateSpecialItem";
    public const string UPDATE_MAPPROP_NUM = "UpdateMapPropNum";
    public const string UPDATE_XUNBAO_ITEM = "UpdateXunbaoItem";
    public const string UPDATE_SHENSHOUBAG_ITEM = "UpdateShenShouBagItem";
    public const string UPDATE_SHENSHOU_EQUIP = "UpdateShenShouEquip";
    public const string EQUIP_OPERATE_EVENT = "EquipOperateEvent";
    public const string UPDATE_RUNE_BAG = "UpdateRuneBag";
    public const string UPDATE_RUNEEQUIP_BAG = "UpdateRuneEquipBag";
    public const string UPDATE_GET_ITEM_SHOW = "showGetItem";
    public const string MELT_EQUIP_BACK = "meltEquipBack";
    public const string MELT_EQUIP_DELETE = "meltEquipDelete";
    public const string UPDATE_GRID_NUM_CHANGE = "UpdateGridNumChange";
    public const string UPDATE_HIDDEN_EQUIP_BAG = "UpdateHiddenEquipBag";
    public const string UPDATE_WARSHIP_EQUIP_BAG = "UpdateWarshipEquipBag";
    public const string UPDATE_WARSHIP_EQUIP = "UpdateWarshipEquip";
    public const string UPDATE_EQUIPSUITLEVEL = "UpdateEquipSuitLevel";
    public const string UPDATE_EQUIPMINGKESHENWEN = "UpdateEquipMingKeShenWen";
    public const string UPDATE_MAX_EQUIPMINGKESHENWEN = "UpdateMaxEquipMingKeShenWen";
    public const string UPDATE_HORSE_EQUIP = "UpdateHorseEquip";
    public const string UPDATE_HORSE_EQUIP_BAG = "UpdateHorseEquipBag";
    public const string UPDATE_PET_EQUIP = "UpdatePetEquip";
    public const string UPDATE_PET_EQUIP_BAG = "UpdatePetEquipBag";
    public const string UPDATE_FIGHTPET_EQUIP_BAG = "UpdateFightPetEquipBag";
    public const string UPDATE_FIGHTPET_EQUIP = "UpdateFightPetEquip";
    public const string UPDATE_FIGHTSOUL_CHANGE = "UpdateFightSoulChange";
    public const string UPDATE_ITEM_FROMSUBMIT = "UPDATE_ITEM_FROMSUBMIT";
    public const string UPDATE_GRID_ITEM = "UPDATE_GRID_ITEM";
    public const string UPDATE_ELEMSOUL_EQUIP = "UPDATE_GRID_ITEM_6";
    public const string UPDATE_ELEMSOUL_EQUIP_BAG = "UPDATE_GRID_ITEM_7";
    public const string UPDATE_XXLSCORE_CHANGE = "UpdateXXLScoreChange";
    public const string UPDATE_REBIRTH_EQUIP = "UpdateRebirthtEquip";
    public const string UPDATE_ITEM_FROMXXL = "UPDATE_ITEM_FROMXXL";
    public const string UPDATE_XXLSCORE_BLOOD_CHANGE = "UpdateXXLBloodChange";
    public const string UPDATE_PROP_NUM_WITH_GRID = "UPDATE_PROP_NUM_WITH_GRID";
}

public static class NetEvent
{
    public const string CONNECT_DISCONNECTED = "CONNECT_DISCONNECTED";
    public const string CONNECT_METHOD_LOGIN = "CONNECT_METHOD_LOGIN";
    public const string RECONNECT_SUCCEED = "RECONNECT_SUCCEED";
}

public static class TaskEvent
{
    public const string UPDATE_ADDMAINTASK = "AddMainTask";
    public const string UPDATE_FINISHMAINTASK = "FinishMainTask";
    public const string UPDATE_TASK = "UpdateTask";
    public const string DELETE_SUB_TASK = "DeleteSubTask";
    public const string DELETE_MAIN_TASK = "DeleteMainTask";
    public const string UPDATE_DAILY_TASK = "UpdateDailyTask";
    public const string START_MONEYTABLE_TURN = "StartTurnTable";
    public const string UPDATE_SUBTASK_STATE = "UpdateTakState";
    public const string DO_TASK = "DoTask";
    public const string UPDATE_GUILDTASK_DATA = "UpadteGuildTaskData";
    public const string UPDATE_CANRECV_GUILDTASK = "UpdateCanRecvGuildTask";
    public const string DOTASK_STATE_CHANGE = "OnDoTaskStateChange";
    public const string ON_CLICK_ODTASK = "OnClickTaskItem";
    public const string ON_TASK_STATECHANGE = "OnTaskStateChange";
    public const string ON_BRANCHTASK_STATECHANGE = "OnBranchTaskStateChange";
    public const string DELETE_WARSHIPSUB_TASK = "DeleteWarshipSubTask";
    public const string UPDATE_BAOJIDIAN_TASK = "UpdateBaoJiDianTask";
}

public static class GuildEvent
{
    public const string CREATE_JOIN_GUILD = "CreateOrJoinGuild";
    public const string UPDATE_GUILD_BASEINFO = "UpdateGuildBaseInfo";
    public const string GUILD_NOTICE_CHANGE = "GuildNoticeChange";
    public const string UPDATE_MEMBER_LIST = "UpdateMemberList";
    public const string UPDATE_GUILD_LIST = "UpdateGuildList";
    public const string UPDATE_GUILD_APPLY_LIST = "UpdateGuildApplyList";
    public const string ON_REMOVE_REQUESTER = "OnRemoveRequest";
    public const string UPDATE_WAREHOUSE_ITEM = "UpdateWarehouseItem";
    public const string UPDATE_WAREHOUSE_OPTLOG = "UpdateWarehouseOptLog";
    public const string UPDATE_DAILYAWARD_STATE = "UpdateDailyAwardState";
    public const string UPDATE_GUILD_SKILLS = "UpdateGuildSkills";
    public const string UPDATE_GUILD_CONTRIBUTE = "UpdateContribute";
    public const string UPDATE_GUILD_BOSSINFO = "UpdateGuildBossInfo";
    public const string UPDATE_GUILD_BOSSSTAR = "UpdateGuildBossStar";
    public const string UPDATE_JOINGUILD_STATE = "UpdateJoinGuildState";
    public const string UPDATE_CRAFOKING_INFO = "UpdateCrafoKing";
    public const string UPDATE_GUILDWEEKBAG_DATA = "UpdateGuildWeekbagData";
    public const string QUIT_GUILD = "QuitGuild";
}

public static class GuideEvent
{
    public const string ADD_PROP_GUIDE = "addPropGuide";
    public const string DEL_PROP_GUIDE = "delPropGuide";
    public const string DO_NEXT_GUIDE = "doNextGuide";
    public const string NUMUPDATE_PROP_GUIDE = "NUMUPDATE_PROP_GUIDE";
    public const string DO_CUR_GUIDE = "doCurGuide";
    public const string REFRESH_GUIDE_UI = "REFRESH_GUIDE_UI";
    public const string TIME_OVER_PROP_GUIDE = "timeOverPropGuide";
    public const string ADD_NEWPROP_GUIDE = "addNewPropGuide";
}

public static class MoveEvent
{
    public const string CLICK_MOVE_TERRAIN = "ClickMoveTerrain";
    public const string CLICK_MOVE_LINK = "ClickMoveLink";
    public const string MOVE_TO_NEXT = "MoveToNext";
    public const string MOVE_COMPLETE = "MoveComplete";
    public const string JUMP_COMPLETE = "JumpComplete";
    public const string MOVE_JUMP_COMPLETE = "MoveJumpComplete";
    public const string IS_AUTOMOVE = "IS_AUTOMOVE";
    public const string IS_STOPMOVE = "IS_STOPMOVE";
}

public static class GameOptEvent
{
    public const string EXECUTEOPTEVENT = "EXECUTE_OPT";
    public const string EXECUT_DO_TASK = "EXECUT_DO_TASK";
    public const string PROP_OPT = "PROP_OPT";
    public const string EXECUT_JOYSTICK_OPT = "EXECUT_JOYSTICK_OPT";
    public const string AUTO_FUNEXECUTE_STOP = "AUTO_FUNEXECUTE_STOP";
    public const string GAME_LEAVE_BACKGROUND = "GAME_LEAVE_BACKGROUND";
    public const string SEL_AUTO_NOW_RELIVE_CHANGE = "SEL_AUTO_NOW_RELIVE_CHANGE";
    public const string EXECUTE_USE_PROP_OR_EQUIP = "EXECUTE_USE_PROP_OR_EQUIP";
}

public static class HorseEvent
{
    /// <summary>The own player mounted or left its mount.</summary>
    public const string EVENT_HORSE_STATE = "EVENT_HORSE_STATE";
}

public static class ElementEvent
{
    public const string CREATED_COMPLETE = "CREATED_COMPLETE";
    public const string ELEMENT_DEL = "ELEMENT_DEL";
    public const string ELEMENT_UPDATE = "ELEMENT_UPDATE";
}

public static class ReincarnateEvent
{
    public const string UPDATE_STAGE_NUM = "UpdateStageNum";
    public const string USER_REINCARNATE_SUCC = "ReincarnateSucc";
}

public static class ReplenishEvent
{
    public const string REPLENISH_COMPLETE = "REPLENISH_COMPLETE";
    public const string REPLENISH_FAIL = "REPLENISH_FAIL";
}

public static class RuneEvent
{
    public const string UPDATE_RES_CHANGE = "UpdateResChange";
    public const string UPDATE_RES_COMBINE_SUESS = "UpdateResCombineScuess";
}

public static class NpcEvent
{
    public const string UPDATE_NPCHP = "updateNpcHp";
    public const string UPDATE_NPCHP_FORLUA = "updateNpcHpForLua";
    public const string UPDATE_MY_INCARNATION = "updateMyIncarnation";
    public const string SHOW_COLLECTION_PROGRESS = "ShowCollectionProgress";
    public const string CANCEL_COLLECTION_PROGRESS = "CancelCollectionProgress";
    public const string UPDATE_BOSS_OWEN = "updateBossOwen";
    public const string UPDATE_KILL_NUM = "updateMapKillNpcNum";
    public const string ADD_BOSS_KILLER = "addBossKiller";
    public const string USER_BOSS_CARD = "updateUseBossUpdateCard";
    public const string USER_BOSS_WASHITI = "updateBossUpdateWaShiTi";
    public const string NEXT_BOSS_KILLER = "nextBossKiller";
}

public static class LoadEvent
{
    public const string SUBPACKAGE_LOADED = "SubPackageLoaded";
    public const string ABLoadEvent = "ABLoadEvent";
}

public static class MoveBrickEvent
{
    public const string UPDATE_MOVEBRICK_STATE_CHANGE = "UpdateMoveBrickStateChange";
}

public static class TreasureShopEvent
{
    public const string UPDATE_BUY_SUESCC = "UpdateBuySuess";
}

public static class ComposeEvent
{
    public const string UPDATE_COMPOSE_DOWN = "composeDown";
}

public static class TeamEvent
{
    public const string RECV_TEAM_ID = "RecvTeamId";
}

public static class DropEvent
{
    public const string DEL_DROP_ITEM = "deleteDropItem";
}
