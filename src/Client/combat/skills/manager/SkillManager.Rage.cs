namespace Client;

// Rage has ranks, each with a skill and a shape for every job.
public sealed partial class SkillManager
{
    const int UnknownRank = -1;
    const int RankUpPage = 46;

    public int curAngerySkillLevel { get; private set; } = UnknownRank;
    public uint angerySkillId { get; private set; }
    /// <summary>Rage is full; set by scripts.</summary>
    public bool isAngeryValMax;
    float nextUseAngerySkillTime;

    static int OwnJob => Self?.getJob() ?? 0;

    public AngerySkillLevelVo? getCurAngerySkillLevelVo() => RankRow(curAngerySkillLevel);

    [LuaHidden] public AngerySkillLevelVo? getNextAngerySkillLevelVo() => RankRow(curAngerySkillLevel + 1);

    AngerySkillLevelVo? RankRow(int rank) => rank >= 1 && rank <= angerySkillCfgList.Count ? angerySkillCfgList[rank - 1] : null;

    /// <summary>That of the first rank.</summary>
    public uint getAngerySkillId() => (uint)(RankRow(1)?.getSkillIdByJob(OwnJob) ?? 0);

    /// <summary>That of the present rank, or of the next one. The first rank counts as none.</summary>
    public uint getAngerySkillIdByLevel(bool isNext)
    {
        int index = isNext ? curAngerySkillLevel : curAngerySkillLevel - 1;
        return index >= 1 ? (uint)(RankRow(index + 1)?.getSkillIdByJob(OwnJob) ?? 0) : 0;
    }

    public string getAngerySkillDesc(uint skillId) => angerySkillDescStrDict.GetValueOrDefault(skillId, "");

    /// <summary>The highest rank whose skill is learned.</summary>
    public void updateAngerySkillLevel()
    {
        if (OwnJob == 0) return;
        for (int rank = angerySkillCfgList.Count; rank >= 1; rank--)
        {
            if (!isSkillStudy((uint)RankRow(rank)!.getSkillIdByJob(OwnJob))) continue;
            int before = curAngerySkillLevel;
            if (rank < before) break;
            curAngerySkillLevel = rank;
            if (before != UnknownRank && rank >= 2 && rank > before) UIManager.getInstance().ShowMainFrame(RankUpPage, -1, 0);
            break;
        }
        if (getCurAngerySkillLevelVo() is { } row) angerySkillId = (uint)row.getSkillIdByJob(OwnJob);
        Events.Send(SkillEvent.UPDATE_ANGERY_SKILL);
    }
}
