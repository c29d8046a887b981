/*
 * Names the events that scene code sends together with an optional data object, grouped by
 * element, NPC, team and scene. Sender and listener meet through the string value, not the
 * constant's name, and the two often differ, so a value has to stay the same on both sides.
 */
namespace Client;

public static class ElementEvent
{
    public const string CREATED_COMPLETE = "CREATED_COMPLETE";
    public const string ELEMENT_DEL = "ELEMENT_DEL";
    public const string ELEMENT_UPDATE = "ELEMENT_UPDATE";
}

public static class NpcEvent
{
    /// <summary>
    /// Carries the scene id of the monster whose HP changed; ChangeHp doesn't send it for a human
    /// NPC.
    /// </summary>
    public const string UPDATE_NPCHP = "updateNpcHp";
    /// <summary>
    /// Carries the record itself instead of the id, for monsters and human NPCs alike.
    /// </summary>
    public const string UPDATE_NPCHP_FORLUA = "updateNpcHpForLua";
    public const string UPDATE_MY_INCARNATION = "updateMyIncarnation";
    public const string SHOW_COLLECTION_PROGRESS = "ShowCollectionProgress";
    public const string CANCEL_COLLECTION_PROGRESS = "CancelCollectionProgress";
    public const string UPDATE_BOSS_OWEN = "updateBossOwen";
    /// <summary>
    /// Sent without data; the new counts are already in DataManager's mapKillNpcDic by then.
    /// </summary>
    public const string UPDATE_KILL_NUM = "updateMapKillNpcNum";
    public const string ADD_BOSS_KILLER = "addBossKiller";
    public const string USER_BOSS_CARD = "updateUseBossUpdateCard";
    public const string USER_BOSS_WASHITI = "updateBossUpdateWaShiTi";
    public const string NEXT_BOSS_KILLER = "nextBossKiller";
}

public static class TeamEvent
{
    public const string RECV_TEAM_ID = "RecvTeamId";
}

public static partial class SceneEvent
{
    public const string SCENE_ADD_NPC = "AddSceneNpc";
    public const string REMOVE_NPC = "RemoveSceneNpc";
    public const string ADD_HUMANNPC = "AddHumanNpc";
    public const string REMOVE_HUMANNPC = "RemoveHumanNpc";
    /// <summary>
    /// Carries the configuration id, while KILL_MONSTER carries the whole death message.
    /// </summary>
    public const string MONSTER_DEATH = "MonsterDeath";
    /// <summary>
    /// Sent only if the own player made the kill and the NPC's row has the MovieNpc mark.
    /// </summary>
    public const string MOIVEMONSTER_DEATH = "MovieMonsterDeath";
    public const string ADD_PLAYER = "AddPlayer";
    public const string PLAYER_AVATARANI_CREATE = "PlayerAatarAniCreate";
    public const string REMOVE_PLAYER = "RemovePlayer";
    public const string KILL_MONSTER = "KillMonster";
    public const string KILL_PLAYER = "KillPlayer";
    public const string SCENE_PLAYER_DEATH = "ScenePlayerDeath";
    public const string SCENE_PLAYER_RELIVE = "ScenePlayerRelive";
    public const string MAIN_BE_ATTACKED = "MainBeAttacked";
    public const string UPDATE_SELECT_TARGET = "UpdateSelectTarget";
    public const string UPDATE_SELECT_TARGET_AGAIN = "UpdateAgainSelectTarget";
    public const string EVENT_ADDUSER_LIST_DATA = "EVENT_ADDUSER_LIST_DATA";
}
