namespace Client;

/// <summary>What a role level costs, and what one unit of a level-scaled experience reward is worth there.</summary>
[LuaVisible]
public sealed class RoleExpBaseVo : TableRow
{
    public uint level;
    public ulong lvUpExp;
    public ulong rewardExp;

    protected override void Read(RowFields row)
    {
        level = row.UInt(nameof(level));
        lvUpExp = row.ULong(nameof(lvUpExp));
        rewardExp = row.ULong(nameof(rewardExp));
    }
}

public sealed partial class GameTblManager
{
    readonly TblDataInfo<uint, RoleExpBaseVo> RoleExp_c_Dict = Table<uint, RoleExpBaseVo>(ETabType.RoleExp_c, "RoleExp_c", row => row.level);

    public RoleExpBaseVo? getRoleExpBaseVo(uint key) => RoleExp_c_Dict.getValue(key);
}
