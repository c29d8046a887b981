/*
 * Reads one row of the guild level table into a record and lets GameTblManager find it by level.
 * The table is keyed by the level field, which Read has to fill.
 */
namespace Client;

/// <summary>Limits and prices of one guild level.</summary>
[LuaVisible]
public sealed class GuildLevelCfgVo : TableRow
{
    public int level;
    public int maxUserNum;
    public int upLevelNeedGold;
    public int upLevelNeedMoney;
    public int jinyan_count;
    public int chengfa_count;
    public int zhaogao_count;
    public int zhaoji_count;

    protected override void Read(RowFields row)
    {
        // The column is looked up by the field's own name, so renaming a field also changes the
        // column that is asked for.
        level = row.Int(nameof(level));
        maxUserNum = row.Int(nameof(maxUserNum));
        upLevelNeedGold = row.Int(nameof(upLevelNeedGold));
        upLevelNeedMoney = row.Int(nameof(upLevelNeedMoney));
        jinyan_count = row.Int(nameof(jinyan_count));
        chengfa_count = row.Int(nameof(chengfa_count));
        zhaogao_count = row.Int(nameof(zhaogao_count));
        zhaoji_count = row.Int(nameof(zhaoji_count));
    }
}

public sealed partial class GameTblManager
{
    readonly TblDataInfo<int, GuildLevelCfgVo> GuildLevelBase_c_Dict =
        Table<int, GuildLevelCfgVo>(ETabType.GuildLevelBase_c, "GuildLevelBase_c", row => row.level);

    /// <summary>
    /// The key is a guild level, not a row number.
    /// </summary>
    public GuildLevelCfgVo? getGuildLevelCfg(int key) => GuildLevelBase_c_Dict.getValue(key);
}
