namespace Client;

// The skill that rage allows, and the one of the next rank, by the figure that the job turns into.
public sealed partial class SkillMainUINew
{
    const int MostRebirths = 4;

    /// <summary>The shape of each job in its rage.</summary>
    static readonly uint[] angeryBodyIds = [0, 1120030, 1520030, 1320030, 1220030];

    public void setAngerySkillInfo()
    {
        nextAngerySkillBtn.OrNull()?.Active = Skills.getAngerySkillIdByLevel(true) != 0;
        if (Skills.getAngerySkillIdByLevel(false) is not 0 and var current) setAngeryBaseInfo(current);
    }

    public void onCurAngerySkillBtnClick() => setAngerySkillInfo();

    public void onNextAngerySkillBtnClick()
    {
        if (Skills.getAngerySkillIdByLevel(true) is not 0 and var next) setAngeryBaseInfo(next);
    }

    public void setAngeryBaseInfo(uint skillId)
    {
        if (SkillPictures.Row(skillId) is not { } row) return;
        splitLine.OrNull()?.Active = false;
        currSelectSkill = new JobSkillVo { skillId = skillId };
        Describe(row, CombatTexts.NeedsFullRage, RageText(skillId));
        if (roleModel == null) return;
        int job = Self.getJob(true);
        roleModel.setModeUseInUI(false);
        roleModel.CreateModel(SkillPictures.Figure(Self, job >= 0 && job < angeryBodyIds.Length ? angeryBodyIds[job] : 0));
    }

    // Whoever has been reborn so often reads no condition any more.
    static string RageText(uint skillId)
    {
        string text = Skills.getAngerySkillDesc(skillId), mark = CombatTexts.Rebirth;
        for (int times = 1; times <= Math.Min(MostRebirths, Self.getReincarnateLevel()); times++)
            text = text.Replace(UIMiscUtils.GetChineseNumStr((uint)times) + mark, "");
        return text;
    }
}
