namespace Client;

// Which skills the player has: learned, lent for a while, or those that every role of its job has.
public sealed partial class SkillManager
{
    static readonly ScriptManager scripts = new("luaSkillManager"), shipScripts = new("luaHorseManager");

    readonly Dictionary<uint, MainSkillData> studySkillList = [];
    HashSet<uint>? tempStudySkillList;
    /// <summary>Borrowed skills, with the value from the text that lent them.</summary>
    readonly Dictionary<uint, uint> tempCloneSkillDict = [];
    HashSet<uint>? suitSkillList;

    public MainSkillData? getStudySkillData(uint skillId) => studySkillList.GetValueOrDefault(skillId);

    /// <summary>A job's plain strike needs no learning.</summary>
    public bool isSkillStudy(uint skillId) => isUserBaseSkill(skillId) || tempStudySkillList?.Contains(skillId) == true || studySkillList.ContainsKey(skillId);

    /// <summary>The whole list, or what is new in it.</summary>
    [LuaHidden]
    public void addUserSkillPropertyUserCmd(rtAddUserSkillPropertyUserCmd command)
    {
        bool whole = command.isAll == 0;
        if (whole) studySkillList.Clear();
        foreach (var skill in command.mainSkillDatas)
        {
            uint id = skill.data.skillid;
            if (Row(id) == null) continue;
            if (!whole)
            {
                if (studySkillList.TryGetValue(id, out var before)) checkSubSkillUpgrade(before, skill);
                else if (canShowSkillStudyGuide(id)) Present(id);
            }
            studySkillList[id] = skill;
            setSkillLastUseTimeInfo(id, skill.data.lastTime_msecs);
        }
        updateAngerySkillLevel();
        Events.Send(SkillEvent.SKILL_UPDATE, command);
    }

    /// <summary>Learned, and not presented yet: the window may have to wait for its turn, and it is asked for once only.</summary>
    readonly Queue<uint> newSkills = [];

    void Present(uint skill)
    {
        newSkills.Enqueue(skill);
        UIManager.getInstance().Show(UINameDict.SkillStudyGuide, skill);
    }

    /// <summary>The next skill to present, or 0.</summary>
    public uint TakeNewSkill() => newSkills.TryDequeue(out uint skill) ? skill : 0;

    /// <summary>Tells of the first sub-skill that is new or higher.</summary>
    static void checkSubSkillUpgrade(MainSkillData before, MainSkillData now)
    {
        for (int i = 0; i < now.data.holes.Length; i++)
        {
            var (old, hole) = (before.data.holes[i], now.data.holes[i]);
            string? change = old.skillid == 0 && hole.skillid != 0 ? SkillEvent.SUBSKILL_ACTIVE : old.level < hole.level ? SkillEvent.SUBSKILL_UPGRADE : null;
            if (change == null) continue;
            Events.Send(change, hole.skillid);
            return;
        }
    }

    /// <summary>Lends skills, as "id-id-id"; an empty text takes them back.</summary>
    public void changeTempListSkill(string? text)
    {
        tempStudySkillList = string.IsNullOrEmpty(text) ? null : [.. text.Split('-').Select(ConfigXml.UInt)];
        Events.Send(SkillEvent.REFRESH_SKILL_STATE);
    }

    /// <summary>Borrows skills of another, as "id:value;id:value".</summary>
    public void changeTempCloneSkill(string? text)
    {
        tempCloneSkillDict.Clear();
        foreach (string entry in (text ?? "").Split(';'))
            if (entry.Split(':') is [var id, var value, ..]) tempCloneSkillDict[ConfigXml.UInt(id)] = ConfigXml.UInt(value);
    }

    public void setSuitSkillList(uint[] skillIds) => (suitSkillList ??= []).UnionWith(skillIds);

    public bool isSuitSkill(uint skillId) => SuitSkills()?.Contains(skillId) == true;

    /// <summary>The learned ones.</summary>
    public List<uint>? getHasSuitSkills() => SuitSkills()?.Where(isSkillStudy).ToList();

    // Scripts know them, and tell when they are asked.
    HashSet<uint>? SuitSkills()
    {
        if (suitSkillList == null) scripts.Call("getSuitSkills");
        return suitSkillList;
    }

    /// <summary>The learned skills of the ship's present form.</summary>
    public List<uint>? getCurrShipHuanhuaSkills() =>
        DataManager.getInstance().getCurrShipHHSKills((uint)shipScripts.Int("getCurrShipHHId"))?.Where(isSkillStudy).ToList();

    public JobSkillList? getJobSkillList(int job) => jobSkillCfgs.GetValueOrDefault((uint)job);
    public List<uint>? getJobSkillIds(int job) => getJobSkillList(job)?.commonSkills.ConvertAll(skill => skill.skillId);
    public JobSkillVo? getJobSkillId(int job, int index) => getJobSkillList(job)?.commonSkills is { } skills && (uint)index < (uint)skills.Count ? skills[index] : null;
    public JobSkillVo? getJobSkillVo(int job, uint skillId) => getJobSkillList(job)?.commonSkills.Find(skill => skill.skillId == skillId);
    public bool isUserBaseSkill(uint skillId) => Self is { } self && getJobSkillId(self.getJob(), 0)?.skillId == skillId;
    [LuaHidden] public IReadOnlyList<JobSkillVo> PassiveSkills => passiveSkillCfgList;
    public bool isPassiveSkill(uint skillId) => passiveSkillCfgList.Exists(skill => skill.skillId == skillId);
}
