/*
 * Holds the fixed configuration of each kind of buff and the table through which it is found. Read
 * fills one row from its columns, and the table in GameTblManager files rows by id and also by
 * roleState. BuffManager looks a row up by id when a buff starts or ends, and by state when it
 * needs the row behind a state. The delayed change stays text in aheadDecayStr until aheadDecay is
 * asked for, which parses it through AheadDecayVo.Create.
 */
namespace Client;

/// <summary>The kinds of delayed effects that a buff can have.</summary>
[LuaVisible]
public enum EAheadDecay
{
    ShipMoveSpeed = 73,
}

/// <summary>A change that a buff makes some seconds after it was added.</summary>
[LuaVisible]
public sealed class AheadDecayVo(int time, EAheadDecay type, int value)
{
    public int time = time;
    public EAheadDecay type = type;
    public int value = value;

    /// <summary>From "time,type,value"; null for anything else.</summary>
    public static AheadDecayVo? Create(BuffBaseVo row, string text)
    {
        // "5,73,200" gives time 5, ShipMoveSpeed and value 200. A fourth part would be ignored,
        // and "5,73" gives null because it has too few parts. The type number is cast without a
        // check against the enum.
        string[] parts = text.Split(',');
        return parts.Length >= 3 && ConfigXml.TryInt(parts[0], out int time)
            && ConfigXml.TryInt(parts[1], out int type) && ConfigXml.TryInt(parts[2], out int value)
            ? new AheadDecayVo(time, (EAheadDecay)type, value) : null;
    }
}

/// <summary>What is fixed about a kind of buff.</summary>
[LuaVisible]
public sealed class BuffBaseVo : TableRow
{
    public uint id;
    public string name = "";
    public uint type;
    public uint life;
    public uint roleState;
    public string staticValue0 = "";
    public uint imgID;
    public uint effectID;
    public string declare = "";
    public uint[] morphModelIdArr = [];
    public uint morphHeadIcon;
    public int buffBloodType;
    public int morphWeapon;
    public int needShowLevel;
    public bool immediatelyAddSpeed;
    public string aheadDecayStr = "";
    /// <summary>
    /// Null until a parse has succeeded.
    /// </summary>
    AheadDecayVo? _aheadDecay;

    protected override void Read(RowFields row)
    {
        // Columns are asked for by the field's own name, so renaming a field also changes the
        // column that is read.
        id = row.UInt(nameof(id));
        name = row.Text(nameof(name));
        type = row.UInt(nameof(type));
        life = row.UInt(nameof(life));
        roleState = row.UInt(nameof(roleState));
        staticValue0 = row.Text(nameof(staticValue0));
        imgID = row.UInt(nameof(imgID));
        effectID = row.UInt(nameof(effectID));
        declare = row.Text(nameof(declare));
        string models = row.Text(nameof(morphModelIdArr));
        // "11;12" gives two models, in job order. Empty text is handled apart because Split would
        // return one empty part rather than none.
        morphModelIdArr = models.Length == 0 ? [] : Array.ConvertAll(models.Split(';'), ConfigXml.UInt);
        morphHeadIcon = row.UInt(nameof(morphHeadIcon));
        buffBloodType = row.Int(nameof(buffBloodType));
        morphWeapon = row.Int(nameof(morphWeapon));
        needShowLevel = row.Int(nameof(needShowLevel));
        immediatelyAddSpeed = row.Int(nameof(immediatelyAddSpeed)) != 0;
        aheadDecayStr = row.Text(nameof(aheadDecayStr));
    }

    /// <summary>The model into which a player of this job turns; 0 for none.</summary>
    public uint getMorphModelByJob(int job) =>
        morphModelIdArr.Length == 0 ? 0 : morphModelIdArr[job < 1 || job > morphModelIdArr.Length ? 0 : job - 1];

    /// <summary>
    /// Parsed on first use and then kept. Text that yields null is parsed again at the next read.
    /// </summary>
    public AheadDecayVo? aheadDecay => _aheadDecay ??= AheadDecayVo.Create(this, aheadDecayStr);
}

public sealed partial class GameTblManager
{
    /// <summary>
    /// The second index, by roleState, is what ForEachBuffListByRoleState walks.
    /// </summary>
    readonly TblDataInfo<uint, BuffBaseVo> BufferBase_c_Dict =
        Table<uint, BuffBaseVo>(ETabType.BufferBase_c, "BufferBase_c", row => row.id).In(row => row.roleState);

    public BuffBaseVo? getBuffBaseVo(uint key) => BufferBase_c_Dict.getValue(key);

    public void ForEachBuffListByRoleState(uint roleState, ForEachFun fun, out object? outObject) =>
        BufferBase_c_Dict.ForEachByClassifyType(roleState, fun, out outObject);
}
