/*
 * Works out how far each sub-skill has risen, whether it can rise further, and which prompt marks
 * to set for that. The learned level comes from the holes of the main skill's data, the needs and
 * the top level from the configured rows. subSkillCanUpgrade joins the two into one answer, and
 * updatePromptMark asks it for the sub-skills of the own job and passes the results to
 * GamePromptMarkManager.
 */
namespace Client;

// The sub-skills that a skill opens as it rises, and the marks that say when one can be had.
public sealed partial class SkillManager : IGamePromptMarkMgr
{
    /// <summary>Answers of <see cref="subSkillCanUpgrade"/>.</summary>
    internal const int CanUpgrade = 0, AtTop = 1, NoRow = 2, NotYet = 3, NeedsNothing = 4, LacksItem = 5;

    public int getSubSkillStudyLevel(uint mainSkill, uint subSkill)
    {
        foreach (var hole in getStudySkillData(mainSkill)?.data.holes ?? [])
            if (hole.skillid == subSkill) return hole.level;
        // Level 0 stands both for a sub-skill not opened yet and for a main skill not learned.
        return 0;
    }

    public int getSubSkillMaxLevel(uint subSkill) => subSkillDict.GetValueOrDefault(subSkill)?.Count ?? 0;

    /// <summary>
    /// Levels count from 1 and the list from 0, so level 3 is read from index 2.
    /// </summary>
    public SubSkillLevelCfgVo? getSubSkillLevelCfg(uint subSkill, int level) =>
        subSkillDict.GetValueOrDefault(subSkill) is { } levels && level >= 1 && level <= levels.Count ? levels[level - 1] : null;

    /// <summary>0 when it can be raised now. The item that it needs is put into <paramref name="needed"/>.</summary>
    public int subSkillCanUpgrade(uint mainSkill, uint subSkill, PropVo? needed = null)
    {
        int level = getSubSkillStudyLevel(mainSkill, subSkill);
        // A sub-skill without any rows has a top level of 0, so it ends here too.
        if (level >= getSubSkillMaxLevel(subSkill)) return AtTop;
        if (getSubSkillLevelCfg(subSkill, level + 1) is not { } row) return NoRow;
        if (getStudySkillData(mainSkill) == null || (Self?.getReincarnateLevel() ?? 0) < row.needReincarnateLv || row.needChapterLv > 0) return NotYet;
        if (row.needPropVo is not { } item) return NeedsNothing;
        // Filled in before the count is checked, so the caller learns the item even when the
        // answer is LacksItem.
        if (needed != null) needed.propId = item.propId;
        return PropManager.getInstance().getPropNumByPropId(item.propId) < (long)item._num ? LacksItem : CanUpgrade;
    }

    /// <summary>The silver for the next level.</summary>
    public uint getSkillUpNeedSilverticket(MainSkillVo? skill) =>
        skill != null && Row(skill.skillid) is { } row ? unchecked(row.needMoney + row.needMoneyUp * skill.lv * skill.lv) : 0;

    [LuaHidden] public bool checkPropNeedUpdate(uint propId) => needUpdatePropIdList.Contains(propId);
    [LuaHidden] public string[] getRespondCmdArr() => ["4_13"];
    [LuaHidden] public int getFunctionId() => 0;
    [LuaHidden] public int[] getSubFunctionId() => [];

    [LuaHidden]
    public void updatePromptMark()
    {
        if (getJobSkillList(OwnJob) is not { } list) return;
        int raisable = 0;
        // Starts behind the plain strike.
        for (int i = 1; i < list.commonSkills.Count; i++)
        {
            var skill = list.commonSkills[i];
            bool can = skill.subSkillIDList.Exists(sub => subSkillCanUpgrade(skill.skillId, sub) == CanUpgrade);
            // Counts skills, not sub-skills: two that can rise under one skill add 1.
            if (can) raisable++;
            // The number is appended to the name, so the skill at index 1 has the mark ending in
            // 0. The bare name carries the total.
            Mark(PromptMarkConditonNameDict.SUBSKILL_UPGRADE + (i - 1), can ? 1 : 0);
        }
        Mark(PromptMarkConditonNameDict.SUBSKILL_UPGRADE, raisable);
    }

    static void Mark(string condition, int value) => GamePromptMarkManager.getInstance().setConditionValue(condition, value);

    /// <summary>Whether learning this skill is explained.</summary>
    public bool canShowSkillStudyGuide(uint skillId) =>
        Self is { } self && getJobSkillList(self.getJob(true))?.commonSkills.FindIndex(skill => skill.skillId == skillId) > 0
        || isPassiveSkill(skillId) || DataManager.getInstance().showStudyGuideSkillList.Contains(skillId);

    public string getSkillStudyDes(uint skillId) => skillStudyDesDic.GetValueOrDefault(skillId, "");
}
