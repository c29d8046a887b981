/*
 * Loads one table row per model into an object that names the clip asset for each state.
 * readFields takes the columns from a RowFields reader, and fromByteArray feeds it a stored row,
 * so both ways in share one mapping. The manager's half keeps the rows in a table keyed by
 * npcmodelname, where getNpcAnimCfg looks them up.
 */
namespace Client;

/// <summary>The clip assets of a model's standard states; an empty path means that the state has no clip of its own.</summary>
[LuaVisible]
public sealed class NpcAnimCfg : IRowRecord
{
    /// <summary>
    /// Sizes extend_strs and bounds the loop in readFields, so a larger value also asks the row for
    /// more columns.
    /// </summary>
    public const int extendIntCount = 10;

    public string npcmodelname = "";
    public string idle = "";
    public string ui_idle = "";
    public string fightIdle = "";
    public string run = "";
    public string die = "";
    public string attack = "";
    public string attack1 = "";
    public string attack2 = "";
    public string attack3 = "";
    public string attack4 = "";
    public string hit = "";
    public string dance = "";
    public string spell = "";
    public string hang = "";
    public string birth = "";
    public string attackStateChange = "";
    public string jump = "";
    public string ui_display = "";
    public string[] extend_strs = new string[extendIntCount];

    [LuaHidden]
    public void fromByteArray(BytesBuffer buffer) => readFields(new StoredRow(buffer));

    /// <summary>
    /// Columns are found by the fields' own names through nameof: renaming a field here changes the
    /// column that is asked for.
    /// </summary>
    [LuaHidden]
    public void readFields(RowFields row)
    {
        npcmodelname = row.Text(nameof(npcmodelname));
        idle = row.Text(nameof(idle));
        ui_idle = row.Text(nameof(ui_idle));
        fightIdle = row.Text(nameof(fightIdle));
        run = row.Text(nameof(run));
        die = row.Text(nameof(die));
        attack = row.Text(nameof(attack));
        attack1 = row.Text(nameof(attack1));
        attack2 = row.Text(nameof(attack2));
        attack3 = row.Text(nameof(attack3));
        attack4 = row.Text(nameof(attack4));
        hit = row.Text(nameof(hit));
        dance = row.Text(nameof(dance));
        spell = row.Text(nameof(spell));
        hang = row.Text(nameof(hang));
        birth = row.Text(nameof(birth));
        attackStateChange = row.Text(nameof(attackStateChange));
        jump = row.Text(nameof(jump));
        ui_display = row.Text(nameof(ui_display));
        // The index is part of the column name: i = 0 reads extend_str0, and the last pass, i = 9,
        // reads extend_str9.
        for (int i = 0; i < extendIntCount; i++) extend_strs[i] = row.Text($"extend_str{i}");
    }
}

public sealed partial class GameTblManager
{
    readonly TblDataInfo<string, NpcAnimCfg> NpcAnimCfg_c_Dict =
        Table<string, NpcAnimCfg>(ETabType.NpcAnimCfg_c, "NpcAnimCfg_c", row => row.npcmodelname);

    public NpcAnimCfg? getNpcAnimCfg(string key) => NpcAnimCfg_c_Dict.getValue(key);
}
