namespace Client;

// How long skills rest after a use, by the unscaled clock. Borrowed skills have times of their own, and groups of skills rest together.
public sealed partial class SkillManager
{
    /// <summary>Automatic fighting gives the player this long to see its rage.</summary>
    const float RageSeconds = 5;

    // When each can be used again.
    readonly Dictionary<uint, float> skillCds = [], skillCloneCds = [];
    readonly Dictionary<int, float> shareSkillCdTypeDict = [];
    readonly Dictionary<uint, float> lastUseSuccessSkillTime = [];

    /// <summary>Before this time no skill at all may be cast.</summary>
    public float nextCanAtcTime { get; private set; }

    public bool isCanDoNextAction() => Now >= nextCanAtcTime;

    /// <summary>What is left of the rest after a use that the server remembers, in whole seconds.</summary>
    [LuaHidden]
    public void setSkillLastUseTimeInfo(uint skillId, ulong lastTime)
    {
        if (Row(skillId) is not { } row) return;
        int rest = row.cdTime / 1000;
        long passed = (long)BaseRequest.getServerTimeStamp(Now) - (long)(lastTime / 1000);
        setSkillCDInfo(row, Now + Math.Clamp(rest - passed, 0, rest), false, 0);
    }

    /// <summary>A skill was cast, and with it a step of its combination. Type 1 is a borrowed skill.</summary>
    [LuaHidden]
    public void setSkillCD(uint skillId, byte step, int type)
    {
        if (skillId == angerySkillId) nextUseAngerySkillTime = Now + RageSeconds;
        if (Row(skillId) is not { cdTime: not 0 } row) return;
        var stepRow = baseSkillDict.ContainsKey(skillId) && step < row.effectId.Length ? Row((uint)row.effectId[step]) : null;
        setSkillCDInfo(row, Now + row.cdTime / 1000f, true, type);
        nextCanAtcTime = Math.Max(nextCanAtcTime, Now + (stepRow ?? row).actionTime / 1000f);
        if (type != 0) Events.Send(SkillEvent.CLONESKILL_START_CD + skillId, skillId);
        else TellRest(skillId);
    }

    // Each button hears of its own skill, the skill bar of all.
    static void TellRest(uint skillId)
    {
        Events.Send(SkillEvent.SKILL_START_CD + skillId, skillId);
        Events.Send(SkillEvent.SKILL_START_CD, skillId);
    }

    void setSkillCDInfo(SkillCfgVo row, float end, bool setShareCD, int type)
    {
        if (type != 0)
        {
            skillCloneCds[row.skillId] = end;
            return;
        }
        skillCds[row.skillId] = end;
        if (setShareCD && row.shareCDType != 0) shareSkillCdTypeDict[row.shareCDType] = end;
    }

    /// <summary>Seconds until the skill can be used again.</summary>
    public float getSkillLastCD(uint skillId, int type)
    {
        if (type != 0) return Math.Max(skillCloneCds.GetValueOrDefault(skillId) - Now, 0);
        float end = skillCds.GetValueOrDefault(skillId);
        if (Row(skillId) is { shareCDType: not 0 and var group }) end = Math.Max(end, shareSkillCdTypeDict.GetValueOrDefault(group));
        return Math.Max(end - Now, 0);
    }

    public float getSkillLastCD(uint skillId) => getSkillLastCD(skillId, 0);

    public bool isCDing(uint skillId, int type)
    {
        if (Row(skillId) is { } row) return (row.actionTime > 0 && !isCanDoNextAction()) || getSkillLastCD(skillId, type) > 0;
        Util.LogError($"技能{skillId} 配置不存在");
        return false;
    }

    /// <summary>The attack didn't take place: the skill and its group are ready at once.</summary>
    [LuaHidden]
    public void resetSkillCD(SkillCfgVo row)
    {
        float left = lastUseSuccessSkillTime.TryGetValue(row.skillId, out float last) ? Math.Min(row.cdTime / 1000f - (Now - last), 0) : 0;
        setSkillCDInfo(row, left, true, 0);
        TellRest(row.skillId);
    }

    [LuaHidden] public void markUseSkillSuccess(uint skillId) => lastUseSuccessSkillTime[skillId] = Now;

    public bool hasHiddenSkillsInCD() => Array.Exists(hiddenSkills, skill => getSkillLastCD(skill, 0) > 0);

    public bool isFightPetSkillCding() => GetAssistSkillId((int)EAssistSkillType.FightPet) is var pet && (pet == 0 || getSkillLastCD(pet, 0) > 0);
}
