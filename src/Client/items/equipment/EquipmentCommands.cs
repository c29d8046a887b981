/*
 * Defines the messages about suits, guards, melting and forging that are exchanged with the
 * server. Each constructor sets the Cmd and Para pair that identifies the message, and Fields
 * hands its body to the Wire. The order of the calls in Fields is the order of the values in the
 * message, so moving one changes the format.
 */
namespace Client;

public sealed class stEquipSuitLevel : BaseRespond
{
    public ushort curLevel;

    public stEquipSuitLevel() => (Cmd, Para) = (128, 92);

    /// <summary>
    /// Num takes the field by ref with its exact type, so changing ushort to another type changes
    /// the call and with it the message.
    /// </summary>
    public override void Fields(Wire w) => w.Num(ref curLevel);
}

public sealed class rqSetSelectGuardIndexUserCmd : BaseRequest
{
    public byte index;

    public rqSetSelectGuardIndexUserCmd() => (Cmd, Para) = (128, 106);

    public override void Fields(Wire w) => w.Num(ref index);
}

public sealed class stUpdateSelectGuardIndexUserCmd : BaseRespond
{
    public byte guardIndex;

    public stUpdateSelectGuardIndexUserCmd() => (Cmd, Para) = (128, 107);

    public override void Fields(Wire w) => w.Num(ref guardIndex);
}

public sealed class stUpdateEngraveSoulValueUserCmd : BaseRespond
{
    public uint engraveSoulValue;

    public stUpdateEngraveSoulValueUserCmd() => (Cmd, Para) = (128, 108);

    public override void Fields(Wire w) => w.Num(ref engraveSoulValue);
}

public sealed class stUpdateMaxEngraveSoulValueUserCmd : BaseRespond
{
    public byte oprType;
    public byte count;
    public List<int> posList = [];

    public stUpdateMaxEngraveSoulValueUserCmd() => (Cmd, Para) = (128, 113);

    /// <summary>
    /// The count must pass before the positions, because it tells ListU16 how many there are. The
    /// positions are ints in memory but travel as 16-bit values.
    /// </summary>
    public override void Fields(Wire w) { w.Num(ref oprType); count = (byte)w.Count8(posList.Count); w.ListU16(posList, count); }
}

public sealed class RqMeltEquipInfoRqstCmd : BaseRequest
{
    /// <summary>
    /// Has no Fields of its own, since the request carries no values beyond its command pair.
    /// </summary>
    public RqMeltEquipInfoRqstCmd() => (Cmd, Para) = (4, 99);
}

[LuaVisible]
public sealed class RtMeltEquipInfoRspdCmd : BaseRespond
{
    public uint level, exp;
    public byte setting, isVip;
    public uint score;

    public RtMeltEquipInfoRspdCmd() => (Cmd, Para) = (4, 100);

    public override void Fields(Wire w)
    {
        // The two bytes stand between the 32-bit values, so score has to come after isVip, as
        // declared.
        w.Num(ref level); w.Num(ref exp); w.Num(ref setting); w.Num(ref isVip); w.Num(ref score);
    }
}

/// <summary>Melts the items with these ids, 200 at most.</summary>
[LuaVisible]
public sealed class stRequestMeltEquipCmd : BaseRequest
{
    public const int MaxMeltCount = 200;

    public List<uint> list = [];

    public stRequestMeltEquipCmd() => (Cmd, Para) = (4, 101);

    /// <summary>
    /// The argument is evaluated first, so the count passes before the ids. With 250 ids the count
    /// is 200 and the first 200 are sent; the others stay in the list unsent, and the caller has to
    /// send them in another request.
    /// </summary>
    public override void Fields(Wire w) => w.List(list, w.Count16(Math.Min(list.Count, MaxMeltCount)));
}

[LuaVisible]
public sealed class RtMeltEquipDeleteRspdCmd : BaseRespond
{
    public uint num;
    public List<uint> list = [];

    public RtMeltEquipDeleteRspdCmd() => (Cmd, Para) = (4, 102);

    /// <summary>
    /// num is set from the count on the wire and then used as the length of the list, so the two
    /// agree after Fields.
    /// </summary>
    public override void Fields(Wire w) { num = (uint)w.Count32(list.Count); w.List(list, (int)num); }
}

/// <summary>Forging: type 5 rank-up, 6 inherit, 7 suit upgrade, 14 seal.</summary>
[LuaVisible]
public sealed class stUpgradeEquipPropertyUserCmd : BaseRequest
{
    public byte type;
    /// <summary>
    /// What these mean depends on type, but all of them pass through Fields whatever the type, so
    /// unused ones still take up their place.
    /// </summary>
    public uint qwThisID, param, param1, param2;

    public stUpgradeEquipPropertyUserCmd() => (Cmd, Para) = (4, 231);

    public override void Fields(Wire w)
    {
        w.Num(ref type); w.Num(ref qwThisID); w.Num(ref param); w.Num(ref param1); w.Num(ref param2);
    }
}

public sealed class equipResolveUserCmd : BaseRequest
{
    public uint thisId;

    public equipResolveUserCmd() => (Cmd, Para) = (8, 16);

    /// <summary>
    /// Names a single item by thisId; several pieces need one request each.
    /// </summary>
    public override void Fields(Wire w) => w.Num(ref thisId);
}
