/*
 * Keeps the 19 places from which automatic fighting takes its skills, with the flag that says
 * which are used automatically. initSkillUseQueue fills them in order: the job's skills and rage,
 * then the helpers, then the learned skills of suits. Later writes replace earlier ones in the
 * same place. A change of job rebuilds only the job's part, and a new helper only its own place.
 * The player's choices are kept by skill id in Preferences, while rage and suits follow the
 * settings.
 */
using System.Text;

namespace Client;

// The places from which automatic fighting takes its skills: the job's own, rage, helpers and those of suits.
public sealed partial class SkillManager
{
    /// <summary>
    /// Counts the plain strike too, so at least three places are written even for a job with fewer
    /// skills.
    /// </summary>
    public const int MAX_JOBSKILL_NUM = 4;
    public const int skillUseQueueMax = 12;
    /// <summary>Places for the skills of suits, behind the others.</summary>
    public const int skillUseQueueExtraSuit = 7;
    const string JobSkillAutoUseLocalCacheName = "JobSkillAutoUseInfo";
    const int AssistSkills = 20;
    /// <summary>
    /// Slots count from 0. A job's sixth common skill would land in slot 4 as well, where rage
    /// replaces it unless the job disables rage.
    /// </summary>
    const int RageSlot = 4, HiddenSlot = 7, RebirthSlot = 9;
    static readonly uint[] hiddenSkills = [9800, 9810, 9820, 9830, 9840, 9850];

    /// <summary>
    /// Slots 0 to 11 are the general ones, 12 to 18 belong to suits. A place stays null until
    /// something is first put there.
    /// </summary>
    readonly SkillUseInfo?[] skillUseQueue = new SkillUseInfo?[skillUseQueueMax + skillUseQueueExtraSuit];
    readonly AssistSkillVo[] assistSkillArray = [.. Enumerable.Range(0, AssistSkills).Select(_ => new AssistSkillVo())];
    /// <summary>What the player has chosen for each skill.</summary>
    readonly Dictionary<uint, uint> jobSkillAutoUseDict = [];

    /// <summary>The job whose skills are in use; 0 for the own one.</summary>
    public ushort curUseJobSkill { get; private set; }
    /// <summary>Set by scripts: it goes before the queue.</summary>
    public uint[]? curUseSkillList;

    static string AutoUseKey => UIMiscUtils.GetKey(JobSkillAutoUseLocalCacheName);

    public int getCurVildJob() => curUseJobSkill != 0 ? curUseJobSkill : Self?.getJob() ?? 0;

    public void setCurUseJobSkill(ushort job)
    {
        if (job == curUseJobSkill) return;
        curUseJobSkill = job;
        refreshJobSkillQueue();
    }

    public void setCurUseSkillList(uint[]? skillIds) => curUseSkillList = skillIds;

    /// <summary>The place at 1 to 18; the first can't be asked for.</summary>
    public SkillUseInfo? getSkillQueueSkill(int index) => index >= 1 && index < skillUseQueue.Length ? skillUseQueue[index] : null;

    /// <summary>
    /// Unlike getSkillQueueSkill this also gives slot 0. The cast turns a negative slot into a huge
    /// number, so one comparison guards both ends.
    /// </summary>
    [LuaHidden] public SkillUseInfo? QueuePlace(int slot) => (uint)slot < (uint)skillUseQueue.Length ? skillUseQueue[slot] : null;

    SkillUseInfo Place(int slot) => skillUseQueue[slot] ??= new();

    public void initSkillUseQueue()
    {
        // A skill in slot 0 means the queue is built. While the job is unknown or has only its
        // plain strike the slot holds 0, and the next call tries again.
        if (skillUseQueue[0] is { skillId: not 0 }) return;
        refreshJobSkillQueue();
        refreshSpecialSkillQueue();
        refreshSuitAutoSkill();
        Events.Send(SkillEvent.UPDATE_SKILLCONTROL);
    }

    public void refreshJobSkillQueue()
    {
        var list = getJobSkillList(getCurVildJob());
        var skills = list?.commonSkills ?? [];
        // The plain strike at index 0 gets no place, hence the minus one. Six skills fill slots 0
        // to 4; two skills still write three slots, the last two with 0.
        int places = Math.Min(Math.Max(MAX_JOBSKILL_NUM, skills.Count) - 1, skillUseQueueMax);
        for (int slot = 0; slot < places; slot++) Place(slot).skillId = slot + 1 < skills.Count ? skills[slot + 1].skillId : 0;
        if (list?.disableAngerySkill != true) refreshAngerySkillInfo();
        parseJobSkillAutoUseInfo(Preferences.GetString(AutoUseKey));
        refreshJobSkillAutoUseInfo();
        // Comes last, so that the setting wins over a choice stored for the same skill.
        RefreshRageAutoUse();
    }

    public void refreshAngerySkillInfo() => Place(RageSlot).skillId = getAngerySkillId();

    /// <summary>
    /// Slot 4 is rage only while it holds the first rank's skill. Where a job disables rage, a
    /// common skill may stand there, and its choice is stored like any other.
    /// </summary>
    bool HoldsRage(int slot) => slot == RageSlot && skillUseQueue[slot] is { skillId: not 0 } place && place.skillId == getAngerySkillId();

    // One setting says it for every job and rank.
    void RefreshRageAutoUse()
    {
        if (HoldsRage(RageSlot)) Place(RageSlot).needAutoUse = SettingDataBase.getInstance().autoShiShen == 1 ? 1u : 0;
    }

    public void refreshSpecialSkillQueue()
    {
        // Empty helpers are passed over, because writing them would put 0 over a skill already in
        // their place.
        for (int type = 0; type < assistSkillArray.Length; type++)
            if (assistSkillArray[type].skillId != 0) RefreshUseQueueAssistSkill(type);
        scripts.Call("refreshSpecialSkillQueue");
    }

    public void refreshSuitAutoSkill()
    {
        if (getHasSuitSkills() is not { } skills) return;
        // The third learned skill goes to slot 14, and an eighth gets no place.
        for (int i = 0; i < Math.Min(skills.Count, skillUseQueueExtraSuit); i++)
            (Place(skillUseQueueMax + i).skillId, Place(skillUseQueueMax + i).needAutoUse) = (skills[i], (uint)SettingDataBase.getInstance().autoSuitSkill);
    }

    public AssistSkillVo? GetAssistSkillVo(int type) => (uint)type < AssistSkills ? assistSkillArray[type] : null;
    public uint GetAssistSkillId(int type) => GetAssistSkillVo(type)?.skillId ?? 0;

    public void RefreshUseQueueAssistSkill(int type)
    {
        // A helper with a position outside the queue is remembered, but gets no place.
        if (GetAssistSkillVo(type) is not { } skill || (uint)skill.useQueuePos >= (uint)skillUseQueue.Length) return;
        (Place(skill.useQueuePos).skillId, Place(skill.useQueuePos).needAutoUse) = (skill.skillId, skill.autoUse ? 1u : 0);
    }

    public void SetAssistSkill(int type, uint skillId, bool autoUse, int useQueuePos)
    {
        if (GetAssistSkillVo(type) is not { } skill) return;
        // Compared before the assignment below overwrites the old id.
        bool changed = skill.skillId != skillId;
        (skill.skillId, skill.autoUse, skill.useQueuePos) = (skillId, autoUse, useQueuePos);
        if (!changed) return;
        RefreshUseQueueAssistSkill(type);
        Events.Send(SkillEvent.ASSIST_SKILL_CHANGE, type);
    }

    [LuaHidden]
    public void SetAssistSkillAutoUse(EAssistSkillType type, bool autoUse)
    {
        var skill = assistSkillArray[(int)type];
        if (skill.autoUse == autoUse) return;
        skill.autoUse = autoUse;
        RefreshUseQueueAssistSkill((int)type);
    }

    /// <summary>The player's choice for the skill in a place, kept on the device.</summary>
    public void setJobSkillAutoUse(int slot, bool autoUse)
    {
        if ((uint)slot >= (uint)skillUseQueue.Length || skillUseQueue[slot] is not { } place) return;
        if (HoldsRage(slot))
        {
            SettingDataBase.getInstance().autoShiShen = autoUse ? 1 : 0;
            return;
        }
        // Stored by skill and not by slot, so the choice follows the skill when the queue is
        // rebuilt.
        place.needAutoUse = jobSkillAutoUseDict[place.skillId] = autoUse ? 1u : 0;
        var text = new StringBuilder();
        foreach (var (skill, use) in jobSkillAutoUseDict) text.Append(text.Length > 0 ? ":" : "").Append(skill).Append('-').Append(use);
        Preferences.SetString(AutoUseKey, text.ToString());
    }

    void parseJobSkillAutoUseInfo(string text)
    {
        // The text reads like "101-1:102-0". An item that doesn't parse is dropped and the others
        // still count.
        jobSkillAutoUseDict.Clear();
        foreach (string item in text.Split(':'))
            if (item.Split('-') is [var id, var use, ..] && uint.TryParse(id, out uint skill) && uint.TryParse(use, out uint value)) jobSkillAutoUseDict[skill] = value;
    }

    void refreshJobSkillAutoUseInfo()
    {
        foreach (var (skill, use) in jobSkillAutoUseDict)
            if (Array.Find(skillUseQueue, place => place?.skillId == skill) is { } place) place.needAutoUse = use;
    }
}
