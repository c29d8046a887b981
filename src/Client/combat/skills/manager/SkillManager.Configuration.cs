/*
 * Loads the skill configuration and can turn its XML form into the binary one. In play
 * onLoadConfig reads the binary stream; serializeGameConfig parses XML into the same collections
 * and writes them out. Both go through Fields, so one list of fields serves reading and writing.
 * The XML is split by section name, with separate readers for jobs, sub-skills and rage.
 */
using System.Xml;

namespace Client;

// What the skill configuration says beside the levels of the skills.
public sealed partial class SkillManager
{
    /// <summary>
    /// The keys are the plain strikes of the jobs; getBattleAttackCount only asks whether a skill
    /// is among them.
    /// </summary>
    readonly Dictionary<uint, uint> baseSkillDict = [];
    readonly Dictionary<uint, JobSkillList> jobSkillCfgs = [];
    /// <summary>
    /// The items that sub-skill levels need, each id once.
    /// </summary>
    readonly List<uint> needUpdatePropIdList = [];
    readonly Dictionary<uint, List<SubSkillLevelCfgVo>> subSkillDict = [];
    readonly List<JobSkillVo> passiveSkillCfgList = [];
    public readonly Dictionary<int, QuickNearCfgVo> quickNearCfgDict = [];
    QuickNearInfoVo quickNearInfoVo = new();
    public readonly Dictionary<int, ScreenEffectCfgVo> skillScreenEffectCfgDict = [];
    int showAngerySkillGuideLevel;
    readonly Dictionary<uint, string> angerySkillDescStrDict = [];
    readonly List<AngerySkillLevelVo> angerySkillCfgList = [];
    readonly Dictionary<uint, string> skillStudyDesDic = [];

    [LuaHidden]
    public void onLoadConfig()
    {
        using var br = ConfigStreams.Open("stream/binary/SkillConfig");
        Fields(new(br));
        GamePromptMarkManager.getInstance().addIGamePromptMarkMgr(this);
    }

    [LuaHidden]
    public void serializeGameConfig(string xmlText)
    {
        // Must come first, since the writing below takes whatever the collections hold.
        onLoadXMLConfig(xmlText);
        ConfigStreams.Write("SkillConfig", bw => Fields(new(bw)));
    }

    /// <summary>
    /// The order of these lines is the binary format. Whoever adds, removes or moves one has to
    /// write the stream again, or each later field is read from the wrong place.
    /// </summary>
    void Fields(StreamFields s)
    {
        s.Map(baseSkillDict, (ref skill) => s.Field(ref skill), (ref mark) => s.Field(ref mark));
        s.Map(jobSkillCfgs, (ref job) => s.Field(ref job));
        s.All(needUpdatePropIdList, (ref item) => s.Field(ref item));
        // A skill's list of levels may be absent from the stream, hence Optional.
        s.Map(subSkillDict, (ref skill) => s.Field(ref skill), (ref levels) => s.Optional(ref levels!, s.All));
        s.All(passiveSkillCfgList);
        s.Map(quickNearCfgDict, (ref job) => s.Field(ref job));
        s.Record(ref quickNearInfoVo!);
        s.Map(skillScreenEffectCfgDict, (ref id) => s.Field(ref id));
        s.Field(ref showAngerySkillGuideLevel);
        s.Map(angerySkillDescStrDict, (ref skill) => s.Field(ref skill), (ref text) => s.Field(ref text));
        s.All(angerySkillCfgList);
        s.Map(skillStudyDesDic, (ref skill) => s.Field(ref skill), (ref text) => s.Field(ref text));
    }

    [LuaHidden]
    public void onLoadXMLConfig(string xmlText)
    {
        // Emptied before parsing, because several readers use Add, which throws on a key left from
        // an earlier load.
        baseSkillDict.Clear();
        subSkillDict.Clear();
        passiveSkillCfgList.Clear();
        quickNearCfgDict.Clear();
        skillScreenEffectCfgDict.Clear();
        angerySkillCfgList.Clear();
        skillStudyDesDic.Clear();
        // Only elements are taken, so comments and white space between sections do no harm; a
        // section with an unknown name is skipped.
        foreach (var section in ConfigXml.ParseRoot(xmlText, "SkillCfg").ChildNodes.OfType<XmlElement>())
        {
            var entries = section.ChildNodes.OfType<XmlElement>();
            switch (section.Name)
            {
                case "SkillJob": ReadJob(section, entries); break;
                case "SubSkill":
                    foreach (var entry in entries) ReadSubSkill(entry);
                    break;
                case "PassiveSkill":
                    // Passive skills carry the job they need and a detailed text, but no
                    // sub-skills.
                    foreach (var entry in entries) passiveSkillCfgList.Add(ReadSkill(entry, entry.IntOr("needJob"), "", entry.GetAttribute("detailDescride")));
                    break;
                case "quickNear":
                    quickNearInfoVo.quickCdTime = section.Int("cd");
                    foreach (var entry in entries)
                    {
                        var dash = new QuickNearCfgVo();
                        dash.readFromXml(entry);
                        // A second dash for the same job throws here, while a screen effect with a
                        // repeated id is ignored and the first one stays.
                        quickNearCfgDict.Add(dash.job, dash);
                    }
                    break;
                case "skillScreenEff":
                    foreach (var entry in entries)
                    {
                        var effect = new ScreenEffectCfgVo(entry);
                        skillScreenEffectCfgDict.TryAdd(effect.id, effect);
                    }
                    break;
                case "angerySkill": ReadRage(section, entries); break;
                case "skillStudyDes":
                    // Elements with other names are passed over; two texts for one skill throw.
                    foreach (var entry in entries.Where(entry => entry.Name == "desc")) skillStudyDesDic.Add(entry.UInt("skillId"), entry.InnerText);
                    break;
            }
        }
    }

    static JobSkillVo ReadSkill(XmlElement entry, int needJob, string subSkills, string details) =>
        new(entry.UInt("skillID"), entry.UInt("canDragUse") != 0, entry.GetAttribute("openConditionStr"), needJob, subSkills, details);

    void ReadJob(XmlElement section, IEnumerable<XmlElement> entries)
    {
        uint skill = section.UInt("baseSkillID");
        var list = new JobSkillList { disableAngerySkill = section.GetAttribute("disableAngerySkill") == "1" };
        // Add throws if two jobs name the same plain strike.
        baseSkillDict.Add(skill, 1);
        // The plain strike has to be first: isUserBaseSkill compares only with the first entry of
        // the list.
        list.commonSkills.Add(new JobSkillVo { skillId = skill });
        foreach (var entry in entries) list.commonSkills.Add(ReadSkill(entry, 0, entry.GetAttribute("subSkillIds"), ""));
        // A later section for the same job replaces the earlier one.
        jobSkillCfgs[section.UInt("job")] = list;
    }

    void ReadSubSkill(XmlElement entry)
    {
        List<SubSkillLevelCfgVo> levels = [.. entry.ChildNodes.OfType<XmlElement>().Select(level => new SubSkillLevelCfgVo(level))];
        // Collects the items before the levels are stored; a level without an item adds nothing.
        foreach (var level in levels)
            if (level.needPropVo is { } item && !needUpdatePropIdList.Contains(item.propId)) needUpdatePropIdList.Add(item.propId);
        // If an id is repeated, the first list of levels stays.
        subSkillDict.TryAdd(entry.UInt("id"), levels);
    }

    void ReadRage(XmlElement section, IEnumerable<XmlElement> entries)
    {
        showAngerySkillGuideLevel = section.Int("showGuideLevel");
        angerySkillDescStrDict.Clear();
        // The XML holds a backslash and an n as two characters, which become one line break.
        // Whatever isn't a desc is read as a rage level.
        foreach (var entry in entries)
            if (entry.Name == "desc") angerySkillDescStrDict[entry.UInt("skillId")] = entry.InnerText.Replace("\\n", "\n");
            else angerySkillCfgList.Add(new AngerySkillLevelVo(entry));
    }
}
