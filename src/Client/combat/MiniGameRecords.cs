/*
 * Plain records that carry a mini-game's setup: the own player with its skills, the map with its
 * NPCs, and how those NPCs fight.
 */
namespace Client;

/// <summary>The own player as a mini-game takes it over.</summary>
public sealed class MainPlayerConfig
{
    public RoleVo? roleVo;
    public t_MainUserData? mainPlayerData;
    public List<MainSkillData> studySkillList = [];

    public MainPlayerConfig() { }

    /// <summary>
    /// Copies the dictionary's values into a new list, so skills added to the dictionary later
    /// don't appear in it.
    /// </summary>
    public MainPlayerConfig(RoleVo role, t_MainUserData mainData, Dictionary<uint, MainSkillData> skills) =>
        (roleVo, mainPlayerData, studySkillList) = (role, mainData, [.. skills.Values]);
}

public sealed class SceneConfig
{
    public MapVo? currMapVo;
    public List<NpcVo> npcList = [];
}

/// <summary>How an NPC of a mini-game fights.</summary>
public sealed class NPCAiConfig
{
    public int npcId;
    public List<int> skillList = [];
    public float attackSpace;
}

public sealed class MiniGameAiConfig
{
    public List<NPCAiConfig> npcAiConfigList = [];
    public List<AttackHurtVo> attackHurtList = [];
}

public sealed class MiniGameData;
