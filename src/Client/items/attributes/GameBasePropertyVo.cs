/*
 * Defines the record that carries attribute values, and the two tables from which such records
 * come. Read fills a record from a table row, and the static list of PropertyField entries lets
 * other code, such as DataManager's display methods, walk the values by name without reflection.
 * GameTblManager finds a record by a key made of its type and id, trying one table and then the
 * other. A new attribute needs a field, an entry in the list and, if the tables supply it, a line
 * in Read.
 */
namespace Client;

/// <summary>A set of attributes: a row of the property tables, and the record in which attributes are summed.</summary>
[LuaVisible]
public class GameBasePropertyVo : TableRow
{
    /// <summary>
    /// Together with id this forms the key under which the tables file the record. Both are also in
    /// the field list, so an attribute configured under either name would be displayed like the
    /// others.
    /// </summary>
    public int type;
    public int id;
    /// <summary>
    /// The attribute values are unsigned, so a sum can't go below 0; a subtraction that would do so
    /// wraps to a huge number unless it is checked.
    /// </summary>
    public uint hp;
    public uint mxhp;
    public uint damage;
    public uint defence;
    public uint bang;
    public uint flex;
    public uint puncture;
    /// <summary>
    /// In fields ending in "_rank", DataManager.getVaildValue takes the value as hundredths of a
    /// percent: 250 is shown as 2.5%. The suffix is tested by name there, so renaming such a field
    /// changes how it is displayed.
    /// </summary>
    public uint mxhp_rank;
    public uint damage_rank;
    public uint defence_rank;
    public uint puncture_rank;
    public uint atthurt_rank;
    public uint dishurt_rank;
    public uint bang_rank;
    public uint bangResist_rank;
    public uint bangAtthurt_rank;
    public uint bangDishurt_rank;
    public uint holystrike_rank;
    public uint holystrikeDishurt_rank;
    public uint fiveDamage;
    public uint fiveDefence;
    public uint fiveDamage_rank;
    public uint fiveDefence_rank;
    public uint dodge_rank;
    public uint defencevar_rank;
    public uint defencevar_puncture_rank;
    public uint moveSpeed;
    public uint skill_damage_rank;
    public uint skill_defence_rank;
    public uint killMonster_exp_rank;
    public uint fightPetDmg;
    public uint fightPetDmg_rank;
    public uint fightPetBang_rank;
    public uint bangAttAddhurt_rank;
    public uint bangDisSubhurt_rank;
    public uint pvpDisSubhurt_rank;
    public uint warshipMoveSpeed;
    public uint bossAddHurt_rank;
    /// <summary>
    /// Read does not set this one, so a record fresh from a table holds 0 here until other code
    /// assigns it.
    /// </summary>
    public uint propertyPower;

    /// <summary>The whole-number fields by name, in the order in which attribute lists show them.</summary>
    [LuaHidden]
    public virtual IReadOnlyList<PropertyField> Fields => fields;

    /// <summary>
    /// One list serves all records, because the getters take the record as their argument and hold
    /// no values themselves. The name must equal the configured attribute key, or the lookup in
    /// DataManager finds nothing and the field is left out of the display. The getters box their
    /// result, which keeps int and uint apart; callers convert it before comparing. A subclass can
    /// show a different set by overriding Fields.
    /// </summary>
    protected static readonly PropertyField[] fields =
    [
        new(nameof(type), v => v.type),
        new(nameof(id), v => v.id),
        new(nameof(hp), v => v.hp),
        new(nameof(mxhp), v => v.mxhp),
        new(nameof(damage), v => v.damage),
        new(nameof(defence), v => v.defence),
        new(nameof(bang), v => v.bang),
        new(nameof(flex), v => v.flex),
        new(nameof(puncture), v => v.puncture),
        new(nameof(mxhp_rank), v => v.mxhp_rank),
        new(nameof(damage_rank), v => v.damage_rank),
        new(nameof(defence_rank), v => v.defence_rank),
        new(nameof(puncture_rank), v => v.puncture_rank),
        new(nameof(atthurt_rank), v => v.atthurt_rank),
        new(nameof(dishurt_rank), v => v.dishurt_rank),
        new(nameof(bang_rank), v => v.bang_rank),
        new(nameof(bangResist_rank), v => v.bangResist_rank),
        new(nameof(bangAtthurt_rank), v => v.bangAtthurt_rank),
        new(nameof(bangDishurt_rank), v => v.bangDishurt_rank),
        new(nameof(holystrike_rank), v => v.holystrike_rank),
        new(nameof(holystrikeDishurt_rank), v => v.holystrikeDishurt_rank),
        new(nameof(fiveDamage), v => v.fiveDamage),
        new(nameof(fiveDefence), v => v.fiveDefence),
        new(nameof(fiveDamage_rank), v => v.fiveDamage_rank),
        new(nameof(fiveDefence_rank), v => v.fiveDefence_rank),
        new(nameof(dodge_rank), v => v.dodge_rank),
        new(nameof(defencevar_rank), v => v.defencevar_rank),
        new(nameof(defencevar_puncture_rank), v => v.defencevar_puncture_rank),
        new(nameof(moveSpeed), v => v.moveSpeed),
        new(nameof(skill_damage_rank), v => v.skill_damage_rank),
        new(nameof(skill_defence_rank), v => v.skill_defence_rank),
        new(nameof(killMonster_exp_rank), v => v.killMonster_exp_rank),
        new(nameof(fightPetDmg), v => v.fightPetDmg),
        new(nameof(fightPetDmg_rank), v => v.fightPetDmg_rank),
        new(nameof(fightPetBang_rank), v => v.fightPetBang_rank),
        new(nameof(bangAttAddhurt_rank), v => v.bangAttAddhurt_rank),
        new(nameof(bangDisSubhurt_rank), v => v.bangDisSubhurt_rank),
        new(nameof(pvpDisSubhurt_rank), v => v.pvpDisSubhurt_rank),
        new(nameof(warshipMoveSpeed), v => v.warshipMoveSpeed),
        new(nameof(bossAddHurt_rank), v => v.bossAddHurt_rank),
        new(nameof(propertyPower), v => v.propertyPower),
    ];

    /// <summary>
    /// The columns are asked for by the names of the fields, so renaming a field here also changes
    /// which column is read. The sequence of these lines does not set the display order; that comes
    /// from the field list.
    /// </summary>
    protected override void Read(RowFields row)
    {
        type = row.Int(nameof(type));
        id = row.Int(nameof(id));
        hp = row.UInt(nameof(hp));
        mxhp = row.UInt(nameof(mxhp));
        damage = row.UInt(nameof(damage));
        defence = row.UInt(nameof(defence));
        bang = row.UInt(nameof(bang));
        flex = row.UInt(nameof(flex));
        puncture = row.UInt(nameof(puncture));
        mxhp_rank = row.UInt(nameof(mxhp_rank));
        damage_rank = row.UInt(nameof(damage_rank));
        defence_rank = row.UInt(nameof(defence_rank));
        puncture_rank = row.UInt(nameof(puncture_rank));
        atthurt_rank = row.UInt(nameof(atthurt_rank));
        dishurt_rank = row.UInt(nameof(dishurt_rank));
        bang_rank = row.UInt(nameof(bang_rank));
        bangResist_rank = row.UInt(nameof(bangResist_rank));
        bangAtthurt_rank = row.UInt(nameof(bangAtthurt_rank));
        bangDishurt_rank = row.UInt(nameof(bangDishurt_rank));
        holystrike_rank = row.UInt(nameof(holystrike_rank));
        holystrikeDishurt_rank = row.UInt(nameof(holystrikeDishurt_rank));
        fiveDamage = row.UInt(nameof(fiveDamage));
        fiveDefence = row.UInt(nameof(fiveDefence));
        fiveDamage_rank = row.UInt(nameof(fiveDamage_rank));
        fiveDefence_rank = row.UInt(nameof(fiveDefence_rank));
        dodge_rank = row.UInt(nameof(dodge_rank));
        defencevar_rank = row.UInt(nameof(defencevar_rank));
        defencevar_puncture_rank = row.UInt(nameof(defencevar_puncture_rank));
        moveSpeed = row.UInt(nameof(moveSpeed));
        skill_damage_rank = row.UInt(nameof(skill_damage_rank));
        skill_defence_rank = row.UInt(nameof(skill_defence_rank));
        killMonster_exp_rank = row.UInt(nameof(killMonster_exp_rank));
        fightPetDmg = row.UInt(nameof(fightPetDmg));
        fightPetDmg_rank = row.UInt(nameof(fightPetDmg_rank));
        fightPetBang_rank = row.UInt(nameof(fightPetBang_rank));
        bangAttAddhurt_rank = row.UInt(nameof(bangAttAddhurt_rank));
        bangDisSubhurt_rank = row.UInt(nameof(bangDisSubhurt_rank));
        warshipMoveSpeed = row.UInt(nameof(warshipMoveSpeed));
        pvpDisSubhurt_rank = row.UInt(nameof(pvpDisSubhurt_rank));
        bossAddHurt_rank = row.UInt(nameof(bossAddHurt_rank));
    }

    /// <summary>The scripts add every attribute of this record to the new one.</summary>
    public GameBasePropertyVo clone()
    {
        // The new record starts with zeros, so adding this one to it yields the same values. It is
        // a plain GameBasePropertyVo even when clone is called on a RankPropVo, so the result
        // can't be cast back to that class.
        var copy = new GameBasePropertyVo();
        PowerCalculator.addPropertyVo(copy, this);
        return copy;
    }
}

/// <summary>One attribute field: its name is the attribute's key, its value is an int or a uint.</summary>
public sealed record PropertyField(string Name, Func<GameBasePropertyVo, object> Get);

/// <summary>Attribute totals of rank-up bonuses and appraisals; never a table row.</summary>
[LuaVisible]
public sealed class RankPropVo : GameBasePropertyVo
{
    public void reset() { }
}

public sealed partial class GameTblManager
{
    /// <summary>
    /// Both tables are built by the same method and therefore share one key format, which is what
    /// lets getGameBasePropertyVo try a single key on both.
    /// </summary>
    readonly TblDataInfo<string, GameBasePropertyVo> Property_c_Dict = Attributes(ETabType.Property_c, "Property_c");
    readonly TblDataInfo<string, GameBasePropertyVo> Property2_c_Dict = Attributes(ETabType.Property2_c, "Property2_c");

    /// <summary>
    /// The second table is asked only when the first has no record, so for a key present in both
    /// the first one wins. The result is null when neither has it. DataManager.GetGamePropertyVo
    /// passes that null on, and callers have to expect it.
    /// </summary>
    public GameBasePropertyVo? getGameBasePropertyVo(string key) => Property_c_Dict.getValue(key) ?? Property2_c_Dict.getValue(key);

    /// <summary>
    /// The row's key joins type and id with an underscore: type 3 and id 12 give "3_12". Keys kept
    /// in other tables, such as attrKey in IncarnationLevelVo, have to be written in just this form
    /// to be found.
    /// </summary>
    static TblDataInfo<string, GameBasePropertyVo> Attributes(ETabType number, string name) =>
        Table<string, GameBasePropertyVo>(number, name, row => $"{row.type}_{row.id}");
}
