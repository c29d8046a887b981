/*
 * Holds the skill table, one row for each skill at each level, and what is derived from a row.
 * Read takes the columns and parses effect ids and breakthrough entries at once, while the effects
 * themselves are fetched by LoadSteps on first use and then kept. Which combo step is current is
 * state of the row itself: setCurEffect moves it, and whoever holds the same row sees the change.
 * GameTblManager finds rows by the number that getKey packs from skill and level.
 */
namespace Client;

/// <summary>A breakthrough entry: which level opens which sub-skill, and what it costs.</summary>
[LuaVisible]
public sealed class SkillTupoCfgVo
{
    public int level;
    public uint skillID;
    public int success;
    public uint popID;
    public int popNum;
}

/// <summary>The time window of a combo step, in milliseconds.</summary>
[LuaVisible]
public sealed class BattleSkillDelayInfo
{
    public double battleMinDelay;
    public double battleMaxDelay;
}

/// <summary>
/// The dirLimit column holds these as numbers counted from 0, so a name put in between would shift
/// the meaning of the rows. Targeting treats Free (0) and NoLimit (1) alike in its test for "no
/// direction", so these two must stay lowest.
/// </summary>
[LuaVisible]
public enum EDirLimit { Free, NoLimit, LimitLeft, LimitRight, LimitForward, LimitBack, LimitHorizontal, LimitVertical }

/// <summary>Bits of <see cref="SkillCfgVo.attackTragetType"/>.</summary>
[LuaVisible]
public enum ESkillTragetType { MYSELF, FREIND, ENEMY, OTHERPALYER, MONSTER, PET, CART }

[LuaVisible]
public enum ESkillMoveControl { BanMove, AllowMove, Ignore }

[LuaVisible]
public enum SkillFactionType
{
    PLAYER = 1,
    NPC = 2,
    PET = 3,
    FABAO = 4,
    BEAUTY = 5,
    HORSE = 6,
    WINGS = 7,
    PetsSkill = 34,
    CARDSUITSKILL = 39,
    HIDDENEQUIP = 45,
}

[LuaVisible]
public enum SkillType { OTHER, COMMON, SUB, PASSIVITY }

/// <summary>One skill at one level.</summary>
[LuaVisible]
public sealed class SkillCfgVo : TableRow
{
    /// <summary>Bits of <see cref="specialMark"/>.</summary>
    public enum ESpecialMark { IgnoreAttackDistance }

    static readonly BattleSkillDelayInfo battleSkillDelayInfo = new();

    public uint skillId;
    public string name = "";
    public int icon;
    public int level;
    public int maxLevel;
    public int factionType;
    public int skillType;
    public int skillZBType;
    public uint needLevel;
    public uint needMoney;
    public uint needMoneyUp;
    /// <summary>
    /// A mask with one bit for each ESkillTragetType, at the place of its number: ENEMY (2) and
    /// MONSTER (4) together give 4 + 16 = 20.
    /// </summary>
    public int attackTragetType;
    public int attackGridDistance;
    public int cdTime;
    public int rangeAngle;
    public string effectStr = "";
    /// <summary>
    /// Picks the case in SkillManager.FindTarget, from 0 to 4; another number matches no case
    /// there, and the cast goes on without a target.
    /// </summary>
    public uint targetSelectMode;
    public string describe = "";
    public float levitateRate;
    public int actionTime;
    public uint moveControl;
    public int batterSkillMaxTime;
    public string batterSkills = "";
    public string tupoStr = "";
    public int lvUpCostPropId;
    public int castPath;
    public int skillBehitRate;
    public int screenEffect;
    public int dirLimit;
    public uint hitTriggerSkillID;
    public int releaseGrade;
    public int skillPower;
    public BitStateUtil specialMark;

    /// <summary>
    /// The effect of the current step. Null may mean "not loaded" or "this step has no effect";
    /// only _serEffectData tells the two apart.
    /// </summary>
    MagicData? _effectData;
    MagicData?[]? _serEffectData;

    public int[] effectId { get; set; } = [];
    public List<SkillTupoCfgVo>? tupoCfgVec { get; set; }

    /// <summary>The product wraps in 32 bits, as the keys of the catalogue do.</summary>
    public static long getKey(uint skillId, int level) => (long)unchecked(skillId * 1000) + level;

    /// <summary>
    /// Skill 12 at level 3 gives 12003, so levels must stay below 1000 to keep clear of the next
    /// skill. From skill 4294968 on the product wraps: 4294968000 becomes 704, and level 1 gives
    /// 705.
    /// </summary>
    public long getKey() => getKey(skillId, level);

    /// <summary>
    /// The form the table takes as its key function; a row of another type gets key 0.
    /// </summary>
    [LuaHidden]
    public static long getKey(ITblData row) => row is SkillCfgVo skill ? skill.getKey() : 0;

    /// <summary>
    /// Each column is asked for by the name of its field, so renaming a field also changes the
    /// column name that is looked up.
    /// </summary>
    protected override void Read(RowFields row)
    {
        skillId = row.UInt(nameof(skillId));
        name = row.Text(nameof(name));
        icon = row.Int(nameof(icon));
        level = row.Int(nameof(level));
        maxLevel = row.Int(nameof(maxLevel));
        factionType = row.Int(nameof(factionType));
        skillType = row.Int(nameof(skillType));
        skillZBType = row.Int(nameof(skillZBType));
        needLevel = row.UInt(nameof(needLevel));
        needMoney = row.UInt(nameof(needMoney));
        needMoneyUp = row.UInt(nameof(needMoneyUp));
        attackTragetType = row.Int(nameof(attackTragetType));
        attackGridDistance = row.Int(nameof(attackGridDistance));
        cdTime = row.Int(nameof(cdTime));
        rangeAngle = row.Int(nameof(rangeAngle));
        effectStr = row.Text(nameof(effectStr));
        targetSelectMode = row.UInt(nameof(targetSelectMode));
        describe = row.Text(nameof(describe));
        levitateRate = row.TenThousandths(nameof(levitateRate));
        actionTime = row.Int(nameof(actionTime));
        moveControl = row.UInt(nameof(moveControl));
        batterSkillMaxTime = row.Int(nameof(batterSkillMaxTime));
        batterSkills = row.Text(nameof(batterSkills));
        tupoStr = row.Text(nameof(tupoStr));
        lvUpCostPropId = row.Int(nameof(lvUpCostPropId));
        castPath = row.Int(nameof(castPath));
        skillBehitRate = row.Int(nameof(skillBehitRate));
        screenEffect = row.Int(nameof(screenEffect));
        dirLimit = row.Int(nameof(dirLimit));
        hitTriggerSkillID = row.UInt(nameof(hitTriggerSkillID));
        releaseGrade = row.Int(nameof(releaseGrade));
        skillPower = row.Int(nameof(skillPower));
        specialMark = row.Bits(nameof(specialMark));
        // Empty steps become 0 and keep their place, so "12--7" gives 12, 0, 7. An empty text
        // still splits into one empty piece, which makes a single step 0.
        effectId = Array.ConvertAll(effectStr.Split('-'), step => step.Length == 0 ? 0 : ConfigXml.Int(step));
        tupoCfgVec = parseTupo(tupoStr);
    }

    /// <summary>The group of skills that share a cooldown.</summary>
    public int shareCDType => extend_ints[0];

    public bool checkSpecialMark(int bit) => specialMark.isBitUse(bit);

    /// <summary>
    /// With no list the comparison is against null and therefore false, so a skill without entries
    /// gives null just as an index past the end does.
    /// </summary>
    public SkillTupoCfgVo? getTupoByIndex(int index) => index < tupoCfgVec?.Count ? tupoCfgVec[index] : null;

    /// <summary>The effect of the current combo step.</summary>
    public MagicData? effectData
    {
        get
        {
            // Both must be null before loading: when the first step has no effect, _effectData
            // stays null after loading, and testing it alone would fetch the steps again at each
            // call.
            if (_effectData == null && _serEffectData == null) LoadSteps();
            return _effectData;
        }
    }

    /// <summary>The effects of all combo steps; a step without effect is null.</summary>
    public MagicData?[] serEffectData => _serEffectData ?? LoadSteps();

    public void setCurEffect(byte step)
    {
        // Asking the property first loads the steps, which is why the field can be used right
        // after it. A step past the end leaves the current effect as it was.
        if (step < serEffectData.Length) _effectData = _serEffectData![step];
    }

    public void clearEffectData()
    {
        // Both go together, so that the next access loads anew; with the array left in place,
        // effectData would go on returning null.
        _effectData = null;
        _serEffectData = null;
    }

    /// <summary>One shared record: read it before asking again.</summary>
    public BattleSkillDelayInfo getBattleSkillDelay(int battleCount)
    {
        var steps = serEffectData;
        // A single step is no combo and has no window. With three steps, counts 0 to 2 find their
        // step, and any other count gives 0 for both delays.
        var step = steps.Length > 1 && battleCount >= 0 && battleCount < steps.Length ? steps[battleCount] : null;
        battleSkillDelayInfo.battleMinDelay = step?.battleMinDelay ?? 0;
        battleSkillDelayInfo.battleMaxDelay = step?.battleMaxDelay ?? 0;
        return battleSkillDelayInfo;
    }

    /// <summary>Grid cells are one unit wide; a monster is reached at its edge.</summary>
    public float getAttackRadius(GameAvatar? target) =>
        attackGridDistance + (target is SceneMonster monster ? monster.npcCfg?.monsterRadius ?? 0 : 0);

    public string getTipsDes(int skillLevel) => describe.Length == 0 ? "" : getJobDescStr(describe);

    /// <summary>Replaces "[S]id,id,id[/S]" by the name of the skill that stands at the own job's place.</summary>
    public static string getJobDescStr(string text)
    {
        int from = text.IndexOf("[S]", StringComparison.Ordinal);
        int to = text.IndexOf("[/S]", StringComparison.Ordinal);
        // A missing end tag gives -1, which is below any valid start, so this one test also covers
        // it.
        if (from < 0 || to < from) return text;
        string[] skills = text[(from + 3)..to].Split(',');
        var player = GameMain.getInstance().m_SelfPlayer;
        // Jobs count from 1. When the list is too short for the job, the number from getJob(true)
        // is tried instead, and if that doesn't fit either the text stays unchanged.
        int job = player.job <= skills.Length ? player.job : player.getJob(true);
        if (job < 1 || job > skills.Length) return text;
        var skill = GameTblManager.getInstance().getSkillCfgVo(ConfigXml.UInt(skills[job - 1]), 1);
        // For job 2, "Use [S]11,12,13[/S]!" becomes "Use ", the name of skill 12 and "!". Only the
        // first pair of tags is replaced, and an unknown skill empties the whole text, not just
        // the tagged part.
        return skill == null ? "" : text[..from] + skill.name + text[(to + 4)..];
    }

    MagicData?[] LoadSteps()
    {
        // The result has the length of effectId, so a step number fits both arrays; ids of 0 or
        // less aren't looked up.
        _serEffectData = Array.ConvertAll(effectId, id => id > 0 ? DataManager.getInstance().GetMagicDataById(id) : null);
        if (_serEffectData.Length > 0) _effectData = _serEffectData[0];
        return _serEffectData;
    }

    // An entry with another number of fields, an empty one included, is passed over.
    static List<SkillTupoCfgVo>? parseTupo(string text)
    {
        if (text.Length == 0) return null;
        var entries = new List<SkillTupoCfgVo>();
        foreach (string entry in text.Split(';'))
        {
            string[] fields = entry.Split(',');
            // What is passed over leaves no gap: the next good entry takes its index, and
            // MainSkillVo.initSubSkill uses that index as the place of the sub-skill.
            if (fields.Length != 5) continue;
            // The fields go by position: "5,101,80,200,3" is level 5, sub-skill 101, success 80,
            // and 3 of item 200.
            entries.Add(new SkillTupoCfgVo
            {
                level = ConfigXml.Int(fields[0]),
                skillID = ConfigXml.UInt(fields[1]),
                success = ConfigXml.Int(fields[2]),
                popID = ConfigXml.UInt(fields[3]),
                popNum = ConfigXml.Int(fields[4]),
            });
        }
        return entries;
    }
}

public sealed partial class GameTblManager
{
    const int ClassifiedFaction = 34;

    /// <summary>
    /// Rows are found by key whatever their faction type, but only type 34 is also grouped for
    /// ForEachSkillCfgListByFactionType.
    /// </summary>
    readonly TblDataInfo<long, SkillCfgVo> SkillBase_c_Dict =
        Table<long, SkillCfgVo>(ETabType.SkillBase_c, "SkillBase_c", SkillCfgVo.getKey).In(row => row.factionType, type => type == ClassifiedFaction);

    public SkillCfgVo? getSkillCfgVo(uint skillId, int level) => SkillBase_c_Dict.getValue(SkillCfgVo.getKey(skillId, level));

    /// <summary>Only the skills of faction type 34 are listed.</summary>
    public void ForEachSkillCfgListByFactionType(int factionType, ForEachFun fun, out object? outObject) =>
        SkillBase_c_Dict.ForEachByClassifyType(factionType, fun, out outObject);
}
