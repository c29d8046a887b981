/*
 * Holds plain records for equipment configuration, with public fields and no code that fills them.
 * Numbers start at 0, while texts, lists and nested records start empty but not null, so they can
 * be read at once.
 */
namespace Client;

[NotBuilt]
public sealed class InheritCostCfg
{
    public int rank, type, cost;
}

[NotBuilt]
public sealed class EquipJinJieCostVo
{
    public int rank;
    public List<PropVo> costPropVo = [];
}

[NotBuilt]
public sealed class Equipaddlevsuit
{
    public int lv;
    public string attrValue = "";
    public RankPropVo rankPropvo = new();
}

[NotBuilt]
public sealed class MarriageRingVo
{
    public int level, needbless, quality, rank, bless, nedmatNum;
    public PropVo matVo = new();
    public int maxhp, pdamage, pdef, puncture, mxhp_rank, damage_rank, defence_rank, puncture_rank;
    /// <summary>
    /// Unlike matVo, this starts as null and has to be checked before use.
    /// </summary>
    public GameBasePropertyVo? gameBasePropertyVo;
}

[NotBuilt]
public sealed class ResolveRankEquip
{
    public int id, rank, equipType;
    /// <summary>
    /// Slot numbers joined by ";", such as "1;3", which posIsIn splits and compares one by one.
    /// </summary>
    public string posStr = "";
}

[NotBuilt]
public sealed class CelebrationGift
{
    public uint propId, costMoney, oldPrice;
    public List<PropVo> propList = [];
    public string des = "", titleStr = "";
    public int type;

    /// <summary>
    /// Gives empty text whatever des holds.
    /// </summary>
    public string replaceDesStr() => "";
}

[NotBuilt]
public sealed class MeltingCfgVo : GameBasePropertyVo
{
    public int level;
    public uint exp;
}

[NotBuilt]
public sealed class EquipAppraisalGroupCfg
{
    public uint index;
    public int needVipLevel, needLevel, materialQuality, clearCost;

    /// <summary>
    /// Both methods answer 0 for any rank, position or attribute type.
    /// </summary>
    public int GetCostMoneyByRank(int rank) => 0;
    public int GetRankMaxAttrValueByPos(int pos, int rank, int attrType) => 0;
}
