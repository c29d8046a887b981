/*
 * Holds the rows of two level tables, one for role levels and one for the incarnation curve. For a
 * stored row, fromByteArray wraps the buffer in a StoredRow and passes it to readFields, which
 * accepts any RowFields and looks fields up by name. Those names come from nameof, so renaming a
 * field also changes the name that is asked for.
 */
namespace Client;

/// <summary>What a role level costs, and what one unit of a level-scaled experience reward is worth there.</summary>
[LuaVisible]
public sealed class RoleExpBaseVo : IRowRecord
{
    public const int extendIntCount = RowFields.ExtendCount;

    public uint level;
    public ulong lvUpExp;
    public ulong rewardExp;
    /// <summary>
    /// Allocated up front at the fixed extend count, because readFields passes the array itself to
    /// row.Ints to be filled.
    /// </summary>
    public int[] extend_ints = new int[extendIntCount];
    public string extend_str = "";

    [LuaHidden]
    public void fromByteArray(BytesBuffer buffer) => readFields(new StoredRow(buffer));

    [LuaHidden]
    public void readFields(RowFields row)
    {
        level = row.UInt(nameof(level));
        lvUpExp = row.ULong(nameof(lvUpExp));
        rewardExp = row.ULong(nameof(rewardExp));
        row.Ints(nameof(extend_ints), extend_ints);
        extend_str = row.Text(nameof(extend_str));
    }
}

/// <summary>One step of the incarnation level curve.</summary>
[LuaVisible]
public sealed class IncarnationLevelVo : IRowRecord
{
    public const int extendIntCount = RowFields.ExtendCount;

    public int type;
    public int lv;
    public int blessLimit;
    public int reBlood;
    [LuaHidden] public string attrKey = "";
    public int[] extend_ints = new int[extendIntCount];
    public string extend_str = "";
    GameBasePropertyVo? _attr;

    /// <summary>
    /// Looked up on first use and then kept; a later change of attrKey doesn't refresh it. A null
    /// result is not kept, so the next read looks again.
    /// </summary>
    public GameBasePropertyVo? attributeVo => _attr ??= DataManager.getInstance().GetGamePropertyVo(attrKey);

    [LuaHidden]
    public void fromByteArray(BytesBuffer buffer) => readFields(new StoredRow(buffer));

    [LuaHidden]
    public void readFields(RowFields row)
    {
        type = row.Int(nameof(type));
        lv = row.Int(nameof(lv));
        reBlood = row.Int(nameof(reBlood));
        blessLimit = row.Int(nameof(blessLimit));
        attrKey = row.Text(nameof(attrKey));
        row.Ints(nameof(extend_ints), extend_ints);
        extend_str = row.Text(nameof(extend_str));
    }

    [LuaHidden]
    public void fromXML(System.Xml.XmlElement xml) { }
}
