/*
 * Answers questions about forging rules and applies them to the pieces the player wears. Simple
 * lookups read configuration dictionaries; the totals and counts go through Worn, which asks
 * PropManager anew on each call, so results follow the current equipment. getCanInheritEquip is
 * the longest path: it compares table rows of the new and the worn pieces, then calls
 * HasMoreProgress, which falls back on AppraisalPower when the levels show no lead.
 */
namespace Client;

/// <summary>The rules of forging, and what follows from them for the player's own pieces.</summary>
[LuaVisible]
public sealed partial class EquipDataManager
{
    /// <summary>
    /// The propType a worn piece's row must have to hand on its progress. It has to stay a constant
    /// because getCanInheritEquip uses it in a pattern.
    /// </summary>
    const int Equipment = 1;

    static EquipDataManager? _instance;

    /// <summary>
    /// Private, so that getInstance is the way to the one shared instance.
    /// </summary>
    EquipDataManager() { }

    public static EquipDataManager getInstance() => _instance ??= new();

    /// <summary>
    /// An id, level or group without an entry gives null in these lookups instead of throwing.
    /// </summary>
    public CelebrationGift? getCelebrationGift(uint id) => celebrationGiftDic.GetValueOrDefault(id);
    public MarriageRingVo? getMarriageRingVoByLevel(int level) => marriageRingVoDic.GetValueOrDefault(level);
    public int getMarriageRingVoDicCount() => marriageRingVoDic.Count;
    public EquipAppraisalGroupCfg? GetEquipAppraisalGroupCfg(uint groupID) => equipAppraisalGroupList.GetValueOrDefault(groupID);

    /// <summary>A rank without an entry is an error; <see cref="RankUpCost"/> is for who can do without.</summary>
    public EquipJinJieCostVo getEquipJinJieCostVoByRank(int rank) => equipJinJieCostDic[rank];
    [LuaHidden] public EquipJinJieCostVo? RankUpCost(int rank) => equipJinJieCostDic.GetValueOrDefault(rank);

    /// <summary>Suits have no configuration of their own here.</summary>
    public EquipSuitAttrVo? getEquipSuitAttrVoByPos(int pos) => null;
    public EquipSuitPosVo? getEquipSuitPosVoByPos(int pos) => null;
    /// <summary>
    /// attr must not be null, although getEquipSuitAttrVoByPos can hand out null; a level without
    /// an entry gives null.
    /// </summary>
    public SuitLevelVo? getSuitLevelVoByLv(EquipSuitAttrVo attr, int level) => attr.suitLevelDic.GetValueOrDefault(level);

    /// <summary>What taking a piece apart gives, in words.</summary>
    public string? getItemsByRankAndQua(int rank, int lv, int pos, int propType)
    {
        // The first rule that fits rank, type and position decides. lv is the key into its
        // qualityList, and if that key is absent the answer is null without trying further rules.
        foreach (var rule in ResolveRankEquipDic.Values)
            if (rule.rank == rank && rule.equipType == propType && posIsIn(rule.posStr, pos)) return rule.qualityList.GetValueOrDefault(lv)?.desc;
        return null;
    }

    /// <summary>
    /// Compares whole numbers, not text: "1;11;" matches 1 and 11 but not 2, and position 1 is not
    /// found in "11;12". Empty or unreadable parts are skipped.
    /// </summary>
    static bool posIsIn(string str, int pos) =>
        Array.Exists(str.Split(';', StringSplitOptions.RemoveEmptyEntries), part => ConfigXml.TryInt(part, out int number) && number == pos);

    /// <summary>
    /// A missing grid becomes an empty list, so sums and counts over it give 0 and loops do not
    /// run.
    /// </summary>
    static List<PropVo> Worn() => PropManager.getInstance().getPropListValueByGridType((uint)GridType.GRIDTYPE_EQUIP) ?? [];

    [LuaHidden] public int getAllJIngZhuLv() => Worn().Sum(item => item.jingZhuLev);

    /// <summary>
    /// The arms are tried from the top, so the higher threshold must come first: 160 gives 2, 80 to
    /// 159 gives 1, and 79 gives 0.
    /// </summary>
    public int getStarType() => getAllJIngZhuLv() switch { > 159 => 2, > 79 => 1, _ => 0 };

    /// <summary>Slots share their rows of enhancement in two groups.</summary>
    public int getIntensifyEquipPos(PropVo propvo) => propvo.propPos.y switch { >= 0 and <= 5 => 1, >= 6 and <= 11 => 2, _ => 0 };

    /// <summary>
    /// The texts in pos count slots from 1 while propPos.y counts from 0. With lv 3 and pos "1",
    /// "2", it counts pieces in slots y 0 and 1 whose suitLevel is at least 3.
    /// </summary>
    public int getNumByLv(int lv, string[] pos) => Worn().Count(item => item.suitLevel >= lv && Array.IndexOf(pos, (item.propPos.y + 1).ToString()) >= 0);

    /// <summary>What one level of forging adds: display name → value.</summary>
    public Dictionary<string, int> getDate(PropUpBaseVo? propUpBaseVo)
    {
        var gains = new Dictionary<string, int>();
        // A null row gives an empty dictionary, and the script is not called.
        if (propUpBaseVo is not { } row) return gains;
        // The field names serve as keys for getPropName, so renaming a field changes the lookup.
        // Fields without a display name are left out, while a value of 0 is kept. Add throws if
        // two fields share a display name, so the names must differ.
        foreach (var (key, value) in new (string, int)[]
            {
                (nameof(row.equipPos), row.equipPos), (nameof(row.job), row.job), (nameof(row.upType), row.upType), (nameof(row.addLevel), row.addLevel),
                (nameof(row.costPrice), row.costPrice), (nameof(row.damage), row.damage), (nameof(row.defence), row.defence), (nameof(row.maxhp), row.maxhp),
                (nameof(row.puncture), row.puncture), (nameof(row.exp), (int)row.exp), (nameof(row.dodge), row.dodge), (nameof(row.bang), row.bang),
                (nameof(row.flex), row.flex), (nameof(row.hurtBoss), row.hurtBoss), (nameof(row.fightPetDmg), row.fightPetDmg),
            })
            if (DataManager.getInstance().getPropName(key, false) is { Length: > 0 } name) gains.Add(name, value);
        // Runs after the loop, so the script function is handed the gains already collected,
        // together with the row.
        new ScriptManager("luaPowerCalculator").Call("getPropUpDate", gains, row);
        return gains;
    }

    /// <summary>What the appraised attributes of a piece are worth.</summary>
    [LuaHidden]
    public static uint AppraisalPower(PropVo item)
    {
        var sum = new RankPropVo();
        var any = false;
        foreach (var attribute in item.equipAppraisalList)
        {
            // The comparison with true skips null entries as well as attributes without a value.
            if (attribute?.isHaveValue() != true) continue;
            any = true;
            PowerCalculator.addProperty(sum, attribute.pType, (int)attribute.pValue);
        }
        // With no usable attribute the result is 0 directly, without asking PowerCalculator about
        // an empty sum.
        return any ? PowerCalculator.getFightCapacity(sum) : 0;
    }

    /// <summary>Whether one piece has progress that the other lacks.</summary>
    [LuaHidden]
    public static bool HasMoreProgress(PropVo item, PropVo other) =>
        other.addLevel < item.addLevel || other.suitLevel < item.suitLevel || AppraisalPower(other) < AppraisalPower(item);

    /// <summary>The worn piece whose progress a better new one can take over.</summary>
    public PropVo? getCanInheritEquip(PropVo inprop)
    {
        var table = GameTblManager.getInstance();
        // An unknown item, or one whose needLevel is above the player's level, takes over nothing.
        if (table.getPropBaseVo(inprop.propId) is not { } offered || GameMain.getInstance().m_SelfPlayer.level < offered.needLevel) return null;
        // The first match in the grid's order wins. Job and slot must be equal, the new piece must
        // be higher in quality or in rank, and the worn one must lead in some progress. A new
        // piece of quality 4, rank 2 thus qualifies against a worn one of quality 3, rank 5 if the
        // worn one has addLevel 6 and the new one 0.
        foreach (var worn in Worn())
            if (table.getPropBaseVo(worn.propId) is { propType: Equipment } own && own.needJob == offered.needJob && own.pos == offered.pos
                && (offered.qualityLv > own.qualityLv || offered.rankLv > own.rankLv) && HasMoreProgress(worn, inprop))
                return worn;
        return null;
    }
}
