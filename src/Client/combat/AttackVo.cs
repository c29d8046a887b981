/*
 * Holds the result of one attack as it comes off the wire. unserialize reads the plain fields and
 * then the arrays through Fields, and folds one figure into another. Properties such as dam and
 * defState are views on single array slots, not fields of their own. The array lengths are taken
 * from DataManager.bloodDataConfig when a record is built, so the counts must be in place by then.
 * ResetData empties a record for its next use, and Clone fills one from another without sharing
 * arrays.
 */
namespace Client;

public enum RTMagicType : byte
{
    RTMAGIC_FAILURE = 0, RTMAGIC_DUCK = 1, RTMAGIC_FREEZE = 2, RTMAGIC_SPEEDUP = 3, RTMAGIC_POISON = 4, RTMAGIC_PLAGUE = 5,
    RTMAGIC_LANDIFICATION = 6, RTMAGIC_VAMPIRE = 7, RTMAGIC_VAMPIREMAGIC = 8, RTMAGIC_HIDE = 9, RTMAGIC_BLANKSCREEN = 10,
    RTMAGIC_SUCCESS = 11, RTMAGIC_ATTACKED = 12, RTMAGIC_DEFENCE = 13, RTMAGIC_CANNOT_ATTACK = 14, RTMAGIC_WEAPON_BROKEN = 15,
    RTMAGIC_FAR = 16, RTMAGIC_NOHIT = 17, RTMAGIC_ABS_NOHI = 200, RTMAGIC_INVINCIBLE = 201, RTMAGIC_DAMAGEABSORPTION = 202,
    RTMAGIC_CONFIGEFFECT = 203,
}

/// <summary>One typed extra figure of an attack result.</summary>
public sealed partial class AttackInfoVo : IWireRecord
{
    public byte type;
    public uint value;

    public AttackInfoVo clone() => new() { type = type, value = value };

    public void ResetData()
    {
        type = 0;
        value = 0;
    }

    public void Fields(Wire w) { w.Num(ref type); w.Num(ref value); }
}

public sealed partial class AttackHurtVo
{
    public int skillId;
    public int attackHurt;
}

/// <summary>
/// One attack result: which skill hit whom, from whom, and how. The lengths of its three arrays come from the configuration,
/// on the server's side as well; an array of length 0 is absent, reads 0 and ignores writes. Records are pooled.
/// </summary>
[LuaVisible]
public sealed partial class AttackVo : IPool, IWireRecord
{
    public uint skillId;
    public ulong dwUserTempId;
    public byte byTarget;
    public byte byRetCode;
    public ushort byRotation;
    public byte bySrc;
    public ulong dwSrcTempID;
    /// <summary>The server's id of the cast, the same as in the echo of the skill's start.</summary>
    public ulong skillMagicID;
    public uint dwHp;
    public uint[]? singlePropertys = Slots<uint>(DataManager.bloodDataConfig.AttackVo_SiglePropertyCount);
    public byte[]? singleStates = Slots<byte>(DataManager.bloodDataConfig.AttackVo_SingleStatesCount);
    public AttackInfoVo[]? attackInfos = Infos(DataManager.bloodDataConfig.AttackVo_AttackInfoCount);
    /// <summary>Only set by local builders; otherwise the own player counts as the attacker.</summary>
    public GameAvatar? attacker;
    public int magicType;

    public uint damfatal => Figure(0);
    public uint fiveDam => Figure(1);
    public uint dam { get => Figure(2); set => SetFigure(2, value); }
    public uint sdwHp { get => Figure(3); set => SetFigure(3, value); }
    public byte byAttType => singleStates?.Length > 0 ? singleStates[0] : (byte)0;

    public byte defState
    {
        get => singleStates?.Length > 1 ? singleStates[1] : (byte)0;
        set { if (singleStates?.Length > 1) singleStates[1] = value; }
    }

    public uint attdmg
    {
        get => attackInfos?.Length > 0 ? attackInfos[0].value : 0;
        set { if (attackInfos?.Length > 0) attackInfos[0].value = value; }
    }

    public void unserialize(BytesBuffer buffer)
    {
        Fields(Wire.Read(buffer));
        // Slot 2 takes in slot 1: with 20 in slot 1 and 100 in slot 2, dam becomes 120 while
        // fiveDam still reads 20. Only reading does this, so Fields alone leaves the figures as
        // they were sent.
        if (singlePropertys?.Length > 2) dam += fiveDam;
    }

    /// <summary>
    /// The order of these calls is the wire layout. An absent array is skipped altogether, so both
    /// sides must agree on which arrays exist.
    /// </summary>
    public void Fields(Wire w)
    {
        w.Num(ref skillId); w.Num(ref dwUserTempId); w.Num(ref byTarget); w.Num(ref byRetCode); w.Num(ref byRotation);
        w.Num(ref bySrc); w.Num(ref dwSrcTempID); w.Num(ref skillMagicID); w.Num(ref dwHp);
        if (singlePropertys != null) w.Array(singlePropertys);
        if (singleStates != null) w.Array(singleStates);
        if (attackInfos != null) w.Array(attackInfos);
    }

    /// <summary>
    /// Copies from the source into this record. An array that is absent in the source leaves this
    /// record's own array as it was.
    /// </summary>
    public void Clone(AttackVo source)
    {
        skillId = source.skillId;
        dwUserTempId = source.dwUserTempId;
        byTarget = source.byTarget;
        byRetCode = source.byRetCode;
        byRotation = source.byRotation;
        bySrc = source.bySrc;
        dwSrcTempID = source.dwSrcTempID;
        dwHp = source.dwHp;
        attacker = source.attacker;
        skillMagicID = source.skillMagicID;
        Copy(source.singlePropertys, ref singlePropertys);
        Copy(source.singleStates, ref singleStates);
        if (source.attackInfos == null) return;
        // The entries are objects, so type and value are copied one by one; copying the array
        // itself would leave both records changing the same entries.
        if (attackInfos?.Length != source.attackInfos.Length) attackInfos = Infos(source.attackInfos.Length);
        for (int i = 0; i < source.attackInfos.Length; i++) (attackInfos![i].type, attackInfos[i].value) = (source.attackInfos[i].type, source.attackInfos[i].value);
    }

    static void Copy<T>(T[]? from, ref T[]? to)
    {
        if (from == null) return;
        if (to?.Length != from.Length) to = new T[from.Length];
        from.CopyTo(to, 0);
    }

    public override void ResetData()
    {
        skillId = 0;
        dwUserTempId = 0;
        byTarget = 0;
        byRetCode = 0;
        byRotation = 0;
        bySrc = 0;
        dwSrcTempID = 0;
        skillMagicID = 0;
        dwHp = 0;
        // A null array gives an empty span, so absent arrays need no test. The arrays are cleared
        // in place and keep their lengths.
        singlePropertys.AsSpan().Clear();
        singleStates.AsSpan().Clear();
        for (int i = 0; i < attackInfos?.Length; i++) attackInfos[i].ResetData();
        attacker = null;
        magicType = 0;
    }

    /// <summary>
    /// A comparison with a null length is false, so an absent array and one that is too short both
    /// read 0: with 2 slots, Figure(2) gives 0.
    /// </summary>
    uint Figure(int index) => singlePropertys?.Length > index ? singlePropertys[index] : 0;

    void SetFigure(int index, uint value)
    {
        if (singlePropertys?.Length > index) singlePropertys[index] = value;
    }

    static T[]? Slots<T>(int count) => count > 0 ? new T[count] : null;

    /// <summary>
    /// A new array of a class type holds only nulls, so each slot gets its object here; attdmg and
    /// ResetData use the entries without a null test.
    /// </summary>
    static AttackInfoVo[]? Infos(int count)
    {
        AttackInfoVo[]? infos = Slots<AttackInfoVo>(count);
        for (int i = 0; i < infos?.Length; i++) infos[i] = new AttackInfoVo();
        return infos;
    }
}
