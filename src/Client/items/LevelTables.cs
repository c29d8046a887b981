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
