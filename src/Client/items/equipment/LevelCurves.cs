/*
 * Describes the level steps of runes, ranks and incarnations as table rows, and gives
 * GameTblManager the tables that hold them. Read fills a row from its columns, and the table then
 * stores it under a key made from type and level. A lookup has to build its key by the same
 * formula as the table, or it misses the row. Attributes are resolved from attrKey on first use,
 * not while reading.
 */
namespace Client;

/// <summary>Values of a rune at one level.</summary>
[LuaVisible]
public sealed class RuneProetyVo : TableRow
{
    const int LowestQuality = 2;

    public int type;
    public int lv;
    public int[] numList = new int[5];

    /// <summary>
    /// The column names come from nameof, so renaming a field also changes the column that is read.
    /// </summary>
    protected override void Read(RowFields row)
    {
        type = row.Int(nameof(type));
        lv = row.Int(nameof(lv));
        row.Ints(nameof(numList), numList);
    }

    /// <summary>Wraps in 32 bits, as the keys of the catalogue do.</summary>
    public static long getKey(int type, int lv) => unchecked(type * 10_000_000 + lv);

    public int getCurNumByQuality(int quality)
    {
        // numList starts at quality 2: quality 2 reads index 0 and quality 6 reads index 4.
        // Qualities outside 2 to 6 give 0 instead of throwing.
        int index = quality - LowestQuality;
        return index >= 0 && index < numList.Length ? numList[index] : 0;
    }
}

/// <summary>One rank-level step.</summary>
[LuaVisible]
public sealed class RankLevelVo : TableRow
{
    public int type;
    public int lv;
    public int blessLimit;
    public int skillNum;
    public string attrKey = "";
    GameBasePropertyVo? _attr;

    /// <summary>
    /// Resolved on first access and then kept. A null result is not kept, so the next access asks
    /// DataManager again.
    /// </summary>
    public GameBasePropertyVo? attributeVo => _attr ??= DataManager.getInstance().GetGamePropertyVo(attrKey);

    protected override void Read(RowFields row)
    {
        type = row.Int(nameof(type));
        lv = row.Int(nameof(lv));
        blessLimit = row.Int(nameof(blessLimit));
        skillNum = row.Int(nameof(skillNum));
        attrKey = row.Text(nameof(attrKey));
    }

    /// <summary>
    /// Does nothing; the values arrive through Read.
    /// </summary>
    public void fromXML(System.Xml.XmlElement xml) { }
}

/// <summary>One step of the incarnation level curve.</summary>
[LuaVisible]
public sealed class IncarnationLevelVo : TableRow
{
    public int type;
    public int lv;
    public int blessLimit;
    public int reBlood;
    [LuaHidden] public string attrKey = "";
    GameBasePropertyVo? _attr;

    /// <summary>
    /// Read must have set attrKey before the first access, because a found result is kept and a
    /// later change of the key goes unnoticed.
    /// </summary>
    public GameBasePropertyVo? attributeVo => _attr ??= DataManager.getInstance().GetGamePropertyVo(attrKey);

    protected override void Read(RowFields row)
    {
        type = row.Int(nameof(type));
        lv = row.Int(nameof(lv));
        reBlood = row.Int(nameof(reBlood));
        blessLimit = row.Int(nameof(blessLimit));
        attrKey = row.Text(nameof(attrKey));
    }

    [LuaHidden]
    public void fromXML(System.Xml.XmlElement xml) { }
}

public sealed partial class GameTblManager
{
    /// <summary>
    /// getKey multiplies as int before widening: type 3, level 25 gives 30,000,025, but type 215,
    /// level 0 wraps to -2,144,967,296.
    /// </summary>
    readonly TblDataInfo<long, RuneProetyVo> Rune_c_Dict =
        Table<long, RuneProetyVo>(ETabType.Rune_c, "Rune_c", row => RuneProetyVo.getKey(row.type, row.lv));
    readonly TblDataInfo<long, RankLevelVo> RankUpLevel_c_Dict =
        Table<long, RankLevelVo>(ETabType.ShenqiLevelUp_c, "ShenqiLevelUp_c", row => TypeLevelKey(row.type, row.lv));
    /// <summary>
    /// The enum member and the table name are spelled differently here, so neither can be derived
    /// from the other.
    /// </summary>
    readonly TblDataInfo<long, IncarnationLevelVo> IncarnationUpLevel_c_Dict =
        Table<long, IncarnationLevelVo>(ETabType.IncarnationUp_c, "IncarnationLevelUp_c", row => TypeLevelKey(row.type, row.lv));

    /// <summary>
    /// Takes a finished key, unlike the two lookups below, so callers must build it with
    /// RuneProetyVo.getKey to get the same wrapping.
    /// </summary>
    public RuneProetyVo? getRuneProetyVo(long key) => Rune_c_Dict.getValue(key);
    public RankLevelVo? getRankLevelVoByTypeAndLv(int type, int lv) => RankUpLevel_c_Dict.getValue(TypeLevelKey(type, lv));
    public IncarnationLevelVo? getIncarnationLevelVoByTypeAndLv(int type, int lv) => IncarnationUpLevel_c_Dict.getValue(TypeLevelKey(type, lv));

    /// <summary>
    /// The L makes this 64-bit, so it does not wrap like the rune key. Type 2, level 15 gives
    /// 20,015. Levels must stay within 0 to 9999: type 1, level 10,000 would share 20,000 with type
    /// 2, level 0.
    /// </summary>
    static long TypeLevelKey(int type, int lv) => type * 10_000L + lv;
}
