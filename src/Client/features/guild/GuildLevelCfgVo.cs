/*
 * Loads the settings of one guild level from a row: fromByteArray wraps the buffer in a StoredRow,
 * and readFields takes the values from any RowFields. Values are requested by the names of the
 * fields themselves, so renaming a field also changes the name that is looked up.
 */
namespace Client;

/// <summary>Limits and prices of one guild level.</summary>
[LuaVisible]
public sealed class GuildLevelCfgVo : IRowRecord
{
    public const int extendIntCount = RowFields.ExtendCount;

    public int level;
    public int maxUserNum;
    public int upLevelNeedGold;
    public int upLevelNeedMoney;
    public int jinyan_count;
    public int chengfa_count;
    public int zhaogao_count;
    public int zhaoji_count;
    public int[] extend_ints = new int[extendIntCount];
    public string extend_str = "";

    [LuaHidden]
    public void fromByteArray(BytesBuffer buffer) => readFields(new StoredRow(buffer));

    [LuaHidden]
    public void readFields(RowFields row)
    {
        level = row.Int(nameof(level));
        maxUserNum = row.Int(nameof(maxUserNum));
        upLevelNeedGold = row.Int(nameof(upLevelNeedGold));
        upLevelNeedMoney = row.Int(nameof(upLevelNeedMoney));
        jinyan_count = row.Int(nameof(jinyan_count));
        chengfa_count = row.Int(nameof(chengfa_count));
        zhaogao_count = row.Int(nameof(zhaogao_count));
        zhaoji_count = row.Int(nameof(zhaoji_count));
        // The array is handed over to be filled, so it must already exist with its extendIntCount
        // slots.
        row.Ints(nameof(extend_ints), extend_ints);
        extend_str = row.Text(nameof(extend_str));
    }
}
