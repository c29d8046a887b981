namespace Client;

/// <summary>The own player's skills: which exist for each job, which are learned, and how long each still has to rest.</summary>
public sealed partial class SkillManager : IGameDataManager
{
    static SkillManager? _instance;

    readonly Dictionary<uint, MainSkillData> studySkillList = [];
    // When each can be used again, in unscaled seconds.
    readonly Dictionary<uint, float> skillCds = [];

    SkillManager() => DataManager.getInstance().addGameDataManager(this);

    public static SkillManager getInstance() => _instance ??= new SkillManager();

    public JobSkillList? getJobSkillList(int job) => jobSkillCfgs.GetValueOrDefault((uint)job);

    public List<uint>? getJobSkillIds(int job) => getJobSkillList(job)?.commonSkills.ConvertAll(skill => skill.skillId);

    public MainSkillData? getStudySkillData(uint skillId) => studySkillList.GetValueOrDefault(skillId);

    /// <summary>A job's plain strike needs no learning.</summary>
    public bool isSkillStudy(uint skillId) => studySkillList.ContainsKey(skillId) || isUserBaseSkill(skillId);

    public bool isUserBaseSkill(uint skillId) =>
        getJobSkillList(GameMain.getInstance().m_SelfPlayer.getJob())?.commonSkills is [var first, ..] && first.skillId == skillId;

    /// <summary>The whole list, or what is new in it.</summary>
    public void addUserSkillPropertyUserCmd(rtAddUserSkillPropertyUserCmd command)
    {
        if (command.isAll == 0) studySkillList.Clear();
        foreach (var skill in command.mainSkillDatas)
        {
            uint id = skill.data.skillid;
            if (GameTblManager.getInstance().getSkillCfgVo(id, 1) == null) continue;
            if (studySkillList.TryGetValue(id, out var before)) checkSubSkillUpgrade(before, skill);
            studySkillList[id] = skill;
            setSkillLastUseTimeInfo(id, skill.data.lastTime_msecs);
        }
        EventManager.getInstance().Send(SkillEvent.SKILL_UPDATE, command);
    }

    /// <summary>Tells of the first sub-skill that is new or higher.</summary>
    static void checkSubSkillUpgrade(MainSkillData before, MainSkillData now)
    {
        for (int i = 0; i < now.data.holes.Length; i++)
        {
            var (old, hole) = (before.data.holes[i], now.data.holes[i]);
            string? change = old.skillid == 0 && hole.skillid != 0 ? SkillEvent.SUBSKILL_ACTIVE : old.level < hole.level ? SkillEvent.SUBSKILL_UPGRADE : null;
            if (change == null) continue;
            EventManager.getInstance().Send(change, hole.skillid);
            return;
        }
    }

    /// <summary>What is left of the rest after a use that the server remembers, in whole seconds.</summary>
    public void setSkillLastUseTimeInfo(uint skillId, ulong lastTime)
    {
        if (GameTblManager.getInstance().getSkillCfgVo(skillId, 1) is not { } row) return;
        int rest = row.cdTime / 1000;
        long passed = (long)BaseRequest.getServerTimeStamp(GameTime.UnscaledNow) - (long)(lastTime / 1000);
        skillCds[skillId] = GameTime.UnscaledNow + Math.Clamp(rest - passed, 0, rest);
    }

    /// <summary>Seconds until the skill can be used again.</summary>
    public float getSkillLastCD(uint skillId) => Math.Max(skillCds.GetValueOrDefault(skillId) - GameTime.UnscaledNow, 0);

    public void onClearGameData()
    {
        studySkillList.Clear();
        skillCds.Clear();
        EventManager.getInstance().Send(SkillEvent.CLEAR_SKILLDATA);
    }
}
