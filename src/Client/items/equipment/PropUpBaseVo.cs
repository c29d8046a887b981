/*
 * Describes one enhancement step and the table that finds it by job, slot, level and type. Read
 * only stores the columns; materials, success rates and summed attributes are worked out on demand
 * and then kept in the row. Rows are therefore shared state: whoever changes a returned list
 * changes it for later callers as well.
 */
namespace Client;

/// <summary>
/// The members count from 0, so UPTYPE_SEAL is 3. These numbers go into the table key, and
/// inserting a member in the middle would shift the later ones away from their rows.
/// </summary>
[LuaVisible]
public enum PropUpType
{
    UPTYPE_QH,
    UPTYPE_SHENSHOU,
    UPTYPE_WARSHIP,
    UPTYPE_SEAL,
    UPTYPE_HORSE,
    UPTYPE_PET,
    UPTYPE_FIGHTPET,
}

/// <summary>Costs and gains of one enhancement step.</summary>
[LuaVisible]
public sealed class PropUpBaseVo : TableRow
{
    public int equipPos;
    public int job;
    public int upType;
    public int addLevel;
    /// <summary>
    /// Split at ";" into parts that are addressed by position; within a materials part, "," and ":"
    /// are the separators.
    /// </summary>
    public string needMaterial = "";
    public int costPrice;
    public int damage;
    public int defence;
    public int maxhp;
    public int puncture;
    public uint exp;
    public int dodge;
    public int bang;
    public int flex;
    public int hurtBoss;
    public int fightPetDmg;

    List<int>? successRate;
    readonly Dictionary<int, List<PropVo>> materials = [];

    /// <summary>What the step adds. The scripts sum it up, and they may come after the row.</summary>
    public GameBasePropertyVo? baseProperty
    {
        get
        {
            // While luaDataManager is null, the getter returns null and tries again on the next
            // access; once built, the object is kept.
            if (field == null && DataManager.getInstance().luaDataManager != null) setBaseProperty();
            return field;
        }
        private set;
    }

    protected override void Read(RowFields row)
    {
        equipPos = row.Int(nameof(equipPos));
        job = row.Int(nameof(job));
        upType = row.Int(nameof(upType));
        addLevel = row.Int(nameof(addLevel));
        needMaterial = row.Text(nameof(needMaterial));
        costPrice = row.Int(nameof(costPrice));
        damage = row.Int(nameof(damage));
        defence = row.Int(nameof(defence));
        maxhp = row.Int(nameof(maxhp));
        puncture = row.Int(nameof(puncture));
        exp = row.UInt(nameof(exp));
        dodge = row.Int(nameof(dodge));
        bang = row.Int(nameof(bang));
        flex = row.Int(nameof(flex));
        hurtBoss = row.Int(nameof(hurtBoss));
        fightPetDmg = row.Int(nameof(fightPetDmg));
    }

    /// <summary>Wraps in 32 bits, as the keys of the catalogue do.</summary>
    public static long getKey(int job, int pos, int addLevel, int propUpType) =>
        unchecked(job * 1_000_000_000 + pos * 10_000_000 + addLevel * 10_000 + propUpType);

    public void setBaseProperty()
    {
        // Must come first: Add reads baseProperty, and with the field still null the getter would
        // call this method again without end. Starting from a new object also keeps a repeated
        // call from counting the gains twice.
        baseProperty = new GameBasePropertyVo();
        Add(5, damage);
        Add(7, defence);
        Add(2, maxhp);
        Add(17, puncture);
        Add(10, dodge);
        Add(11, bang);
        Add(12, flex);
        Add(71, fightPetDmg);

        void Add(int attribute, int gain)
        {
            // Gains of 0 or less are not passed on.
            if (gain > 0) PowerCalculator.addProperty(baseProperty!, attribute, gain);
        }
    }

    public List<PropVo> getMaterialPropList() => Materials(0);

    /// <summary>
    /// The type chooses the part of needMaterial: in "a;b;c" the seal reads c, the first three
    /// types read b, and the others read a.
    /// </summary>
    public List<PropVo> getMaterialPropListByType(int propUpType) => Materials(propUpType switch
    {
        (int)PropUpType.UPTYPE_QH or (int)PropUpType.UPTYPE_SHENSHOU or (int)PropUpType.UPTYPE_WARSHIP => 1,
        (int)PropUpType.UPTYPE_SEAL => 2,
        _ => 0,
    });

    public PropVo? getMaterialPropListByTypeByIdx(int propUpType, int index)
    {
        var list = getMaterialPropListByType(propUpType);
        // An index past the end, or an empty list, gives null; index must not be negative.
        return index < list.Count ? list[index] : null;
    }

    /// <summary>
    /// Needs at least two parts in needMaterial: without a ";" the index 1 throws, whereas
    /// Materials returns an empty list for a missing part.
    /// </summary>
    public List<int> getIntensifyCfg() => successRate ??= GameConfigUtils.getSuccessRate(needMaterial.Split(';')[1], ',');

    // One list for each part: types with different parts must not show each other's materials.
    List<PropVo> Materials(int part)
    {
        // Empty results are kept too, so a missing part is split only once.
        if (materials.TryGetValue(part, out var list)) return list;
        string[] parts = needMaterial.Split(';');
        return materials[part] = part < parts.Length ? GameConfigUtils.getPropVecFromStr(parts[part], ',', ':') : [];
    }
}

public sealed partial class GameTblManager
{
    readonly TblDataInfo<long, PropUpBaseVo> ObjectUpBase_c_Dict = Table<long, PropUpBaseVo>(ETabType.ObjectUpBase_c, "ObjectUpBase_c",
        row => PropUpBaseVo.getKey(row.job, row.equipPos, row.addLevel, row.upType));

    /// <summary>
    /// Uses the same getKey as the table, so wrapped keys still meet. Job 0, slot 3, level 12, type
    /// 3 gives 30,120,003; job 3 alone overflows and wraps to a negative number on both sides.
    /// </summary>
    public PropUpBaseVo? getPropUpBaseVo(int job, int pos, int addLevel, int propUpType) =>
        ObjectUpBase_c_Dict.getValue(PropUpBaseVo.getKey(job, pos, addLevel, propUpType));
}
