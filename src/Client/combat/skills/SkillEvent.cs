/*
 * Names the events by which SkillManager and SkillService tell listeners about learned skills,
 * sub-skills and level results.
 */
namespace Client;

[LuaVisible]
public static class SkillEvent
{
    public const string SKILL_UPDATE = "SkillUpdate";
    public const string SUBSKILL_ACTIVE = "SubSkillActive";
    public const string SUBSKILL_UPGRADE = "SubSkillUpgrade";
    public const string SKILL_LEVEL_RESULT = "SKILL_LEVEL_RESULT";
    public const string CLEAR_SKILLDATA = "ClearSkillData";
}
