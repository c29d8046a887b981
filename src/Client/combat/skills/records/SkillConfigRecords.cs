/*
 * Holds the configured skills of jobs, sub-skill levels and rage ranks, and the state of the own
 * player's dash. In each record Fields names the members once for the stream, so the order of its
 * calls is part of the stored form. SubSkillLevelCfgVo and AngerySkillLevelVo can also be built
 * from XML: their constructors run the same Fields first and then work out what takes more than
 * one attribute read.
 */
using System.Xml;

namespace Client;

/// <summary>The skills of one job; the first is its plain strike.</summary>
[LuaVisible]
public sealed class JobSkillList : IStreamRecord
{
    /// <summary>The job has no rage skill.</summary>
    public bool disableAngerySkill;
    /// <summary>
    /// Order matters, since the plain strike is known only by standing first.
    /// </summary>
    public readonly List<JobSkillVo> commonSkills = [];

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref disableAngerySkill);
        s.All(commonSkills);
    }
}

/// <summary>A skill of a job, or a passive one.</summary>
[LuaVisible]
public sealed class JobSkillVo : IStreamRecord
{
    public uint skillId;
    public bool canDragUse;
    /// <summary>Shown until the skill is learned.</summary>
    public string openConditionStr = "";
    /// <summary>The job that may have a passive skill; below 1 for every job.</summary>
    public int needJob;
    public readonly List<uint> subSkillIDList = [];
    public string detailDescrideStr = "";

    public JobSkillVo() { }

    public JobSkillVo(uint skillId, bool canDragUse, string openConditionStr, int needJob, string subSkillIds, string detailDescrideStr)
    {
        this.skillId = skillId;
        this.canDragUse = canDragUse;
        this.openConditionStr = openConditionStr;
        this.needJob = needJob;
        if (subSkillIds.Length > 0) subSkillIDList.AddUInts(subSkillIds, ';');
        this.detailDescrideStr = detailDescrideStr;
    }

    public string[] getSubSkillIDArr() => [.. subSkillIDList.Select(id => id.ToString())];

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref skillId);
        s.Field(ref canDragUse);
        s.Field(ref openConditionStr);
        s.Field(ref needJob);
        s.All(subSkillIDList, (ref id) => s.Field(ref id));
        s.Field(ref detailDescrideStr);
    }
}

/// <summary>What one level of a sub-skill needs.</summary>
[LuaVisible]
public sealed class SubSkillLevelCfgVo : IStreamRecord
{
    public int level;
    public PropVo? needPropVo;
    public string openConditionStr = "";
    public int needReincarnateLv;
    public int needChapterLv;
    public string desc = "";

    public SubSkillLevelCfgVo() { }

    [LuaHidden]
    public SubSkillLevelCfgVo(XmlElement xml)
    {
        // Must come first, because the condition text below is built from the levels read here.
        Fields(new(xml));
        // "30012;5" asks for 5 of item 30012. A missing attribute reads as empty text and splits
        // into one piece, so needPropVo stays null and no item is needed.
        if (xml.GetAttribute("needProp").Split(';') is [var id, var count, ..])
        {
            needPropVo = new PropVo { propId = ConfigXml.UInt(id) };
            needPropVo.setNum(ConfigXml.UInt(count));
        }
        // Rebirth comes before chapter: with both above 0 only the rebirth is named. With neither,
        // openConditionStr keeps what Fields gave it.
        if (needReincarnateLv > 0) openConditionStr = $"<color=#ec1c1c>{Wording.Of("{0}转开启", CommonUtils.GetChineseNumStr((uint)needReincarnateLv))}</color>";
        else if (needChapterLv > 0) openConditionStr = $"<color=#ec1c1c>{Wording.Of("心诀第{0}章获得", CommonUtils.GetChineseNumStr((uint)needChapterLv))}</color>";
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref level, "lv");
        s.Optional(ref needPropVo, item => s.Other(bw => DataSerializeUtils.serializePropConfig(item, bw), br => DataSerializeUtils.unSerializePropConfig(br, item)));
        s.Field(ref openConditionStr);
        s.Field(ref needReincarnateLv, xml => xml.IntOr("needReincarnateLv"));
        s.Field(ref needChapterLv, xml => xml.IntOr("needChapter"));
        s.Field(ref desc, xml => xml.InnerText);
    }
}

/// <summary>The one dash of the own player.</summary>
public sealed class QuickNearInfoVo : IStreamRecord
{
    public uint targetNpcId;
    public float cdEndTime;
    /// <summary>Seconds between two dashes.</summary>
    public int quickCdTime;
    public uint skillId;

    /// <summary>
    /// Forgets the skill and the target but leaves cdEndTime and quickCdTime, so clearing doesn't
    /// shorten a running cooldown.
    /// </summary>
    public void clear()
    {
        skillId = 0;
        targetNpcId = 0;
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref targetNpcId);
        s.Field(ref cdEndTime);
        s.Field(ref quickCdTime);
        s.Field(ref skillId);
    }
}

/// <summary>A rank of rage, with its skill and its shape for each job.</summary>
[LuaVisible]
public sealed class AngerySkillLevelVo : IStreamRecord
{
    public int level;
    public string rankName = "";
    public uint maxAngeryVal;
    /// <summary>
    /// One entry for each job, with job 1 at index 0; jobBodyIdArr is laid out the same way.
    /// </summary>
    public int[]? jobSkillIdArr;
    public float durTime;
    public int[]? jobBodyIdArr;
    public int openNeedTaskLv;
    public int useMagicId;
    public List<ObjRandomPropVo>? addAttrList;

    public AngerySkillLevelVo() { }

    [LuaHidden]
    public AngerySkillLevelVo(XmlElement xml)
    {
        Fields(new(xml));
        // Set after Fields, which handles this member too, so that the list built here is the one
        // that stays. It is empty, not null, when the rank has no bonuses.
        addAttrList = [];
        // "3-50;4-20" gives type 3 with value 50 and type 4 with value 20; a piece without "-" is
        // passed over.
        foreach (string bonus in xml.GetAttribute("addAttr").Split(';'))
            if (bonus.Split('-') is [var type, var value, ..]) addAttrList.Add(new ObjRandomPropVo { pType = ConfigXml.Int(type), pValue = ConfigXml.UInt(value) });
    }

    /// <summary>
    /// The pieces keep their order, because OfJob finds a job's number by its position.
    /// </summary>
    static int[] Numbers(string text) => [.. text.Split(';').Select(ConfigXml.Int)];

    public int getSkillIdByJob(int job) => OfJob(jobSkillIdArr, job);
    public int getAngeryBodyIdByJob(int job) => OfJob(jobBodyIdArr, job);

    /// <summary>
    /// From 101, 102, 103 job 2 gets 102, and job 0 or 4 gets 0. So 0 means "none" to callers, also
    /// when there is no array.
    /// </summary>
    static int OfJob(int[]? values, int job) => values != null && job >= 1 && job <= values.Length ? values[job - 1] : 0;

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref level, "id");
        s.Field(ref rankName, "rankName");
        s.Field(ref maxAngeryVal, "maxAngeryVal");
        s.Nullable(ref jobSkillIdArr, xml => Numbers(xml.GetAttribute("skillIds")));
        s.Field(ref durTime, "durTime");
        s.Nullable(ref jobBodyIdArr, xml => Numbers(xml.GetAttribute("bodyId")));
        s.Field(ref openNeedTaskLv, xml => xml.IntOr("openTaskLv"));
        s.Field(ref useMagicId, "useMagicId");
        s.Optional(ref addAttrList, s.All);
    }
}
