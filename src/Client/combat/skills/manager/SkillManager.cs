/*
 * Holds the run-wide side of the own player's skills: the one instance, its event hooks and the
 * reset of its data. The first getInstance call makes the instance, whose constructor registers it
 * with DataManager. Init then ties handlers to map, role and setting events, and these refresh the
 * job queue, the rage rank or the faction types banned on the map. onMainRoleCreated sets up the
 * queue and the rank once there is a role, and onClearGameData empties them again.
 */
namespace Client;

/// <summary>
/// The own player's skills: which each job has, which are learned or lent, how long each still has to rest, and how one is cast.
/// </summary>
[LuaVisible]
public sealed partial class SkillManager : IGameDataManager
{
    /// <summary>Below this level the bans of a map may change without a new map.</summary>
    const int FirstLevels = 9;
    static readonly string[] dashEffects = ["ProjectArt/skill/1000193", "ProjectArt/skill/1000225", "ProjectArt/skill/1000226"];
    // Held for the whole run.
    static readonly AssetGameObjectProxy?[] dashEffectProxys = new AssetGameObjectProxy?[dashEffects.Length];

    static SkillManager? _instance;

    /// <summary>
    /// Faction types the current map bans; null, before a map is read or when it has no entry, bans
    /// nothing.
    /// </summary>
    HashSet<int>? curMapDisableFactionSkill;

    static MainPlayer? Self => GameMain.getInstance().OrNull()?.m_SelfPlayer;
    static EventManager Events => EventManager.getInstance();
    static float Now => GameTime.UnscaledNow;
    static SkillCfgVo? Row(uint skillId) => GameTblManager.getInstance().getSkillCfgVo(skillId, 1);

    SkillManager() => DataManager.getInstance().addGameDataManager(this);

    public static SkillManager getInstance() => _instance ??= new SkillManager();

    [LuaHidden]
    public void Init()
    {
        Events.Add("onMessageUpdateSkillTargetPos", onMessageUpdateSkillTargetPos);
        Events.Add(SceneEvent.MAPFILE_LOADED, onLoadSceneComplete);
        Events.Add(RoleEvent.UPDATE_MAINUSER_ROLEVO, onUpdateMainUserData);
        Events.Add(RoleEvent.MAINROLE_JOBCHANGE, onMainRoleJobChange);
        Events.Add("AutoShiShenChange", OnRageSettingChanged);
        for (int i = 0; i < dashEffects.Length; i++)
        {
            // The proxies are static and onClearGameData leaves them alone, so a second Init keeps
            // those it finds instead of loading them again.
            if (dashEffectProxys[i] != null) continue;
            dashEffectProxys[i] = AssetGameObjectProxy.Create();
            dashEffectProxys[i]!.LoadRes(dashEffects[i], GameAssetType.GameAsset_Prefab, needInstIfPrefabIn: false);
        }
    }

    [LuaHidden]
    public void onMainRoleCreated()
    {
        initSkillUseQueue();
        updateAngerySkillLevel();
    }

    bool OnRageSettingChanged(string eventName, object? data)
    {
        RefreshRageAutoUse();
        return true;
    }

    bool onMainRoleJobChange(string eventName, object? data)
    {
        refreshJobSkillQueue();
        // Each job has a skill of rage of its own.
        updateAngerySkillLevel();
        return true;
    }

    bool onUpdateMainUserData(string eventName, object? data)
    {
        // Without a role the level is null and the comparison false, so nothing is looked up;
        // level 9 itself still reads the bans again.
        if (Self?.level <= FirstLevels) onLoadSceneComplete(eventName, data);
        return true;
    }

    // Some maps forbid whole families of skills.
    bool onLoadSceneComplete(string eventName, object? data)
    {
        // Without a current map the earlier set stays, while a map that has no entry sets null and
        // so lifts the bans.
        if (GameMain.getInstance().OrNull()?.currMapVo is { } map)
            curMapDisableFactionSkill = DataManager.getInstance().mapDisableFactionSkillDict.GetValueOrDefault(map.mapId);
        return true;
    }

    public bool isCurMapDisableFactionSkill(int factionType) => curMapDisableFactionSkill?.Contains(factionType) == true;

    [LuaHidden]
    public void onClearGameData()
    {
        studySkillList.Clear();
        newSkills.Clear();
        jobSkillAutoUseDict.Clear();
        // Places are emptied rather than dropped, so the queue keeps its length; a place may
        // itself be null.
        foreach (var place in skillUseQueue) place?.Clear();
        curUseJobSkill = 0;
        tempCloneSkillDict.Clear();
        skillCds.Clear();
        skillCloneCds.Clear();
        shareSkillCdTypeDict.Clear();
        lastUseSuccessSkillTime.Clear();
        nextUseAngerySkillTime = 0;
        isAngeryValMax = false;
        curAngerySkillLevel = UnknownRank;
        angerySkillId = 0;
        tempStudySkillList = null;
        Events.Send(SkillEvent.CLEAR_SKILLDATA);
        Events.Send(UIEvent.DEL_LOWBLOODEFF_STATE, 0);
        waitUseSkillId = 0;
        delayAttackVo.clear();
        foreach (var skill in assistSkillArray) skill.Clear();
    }
}
