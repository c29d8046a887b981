/*
 * Describes the messages about things lying on the map, all with Cmd 4 and told apart by Para.
 * Each class sets both numbers in its constructor and names its fields in Fields. The order of the
 * calls there is the order on the wire, so moving one changes the format.
 */
namespace Client;

public sealed class PropMapAddRspd : AutoParsRespond
{
    public byte act;
    public MapPropVo mapPropVo = new();

    public PropMapAddRspd() => (Cmd, Para) = (4, 20);

    public override void Fields(Wire w) { w.Num(ref act); mapPropVo.Fields(w); }
}

public sealed class PropMapDelRspd : AutoParsRespond
{
    public uint propTempId;

    public PropMapDelRspd() => (Cmd, Para) = (4, 21);

    public override void Fields(Wire w) => w.Num(ref propTempId);
}

public sealed class PropMapDelListRspd : AutoParsRespond
{
    public ushort num;
    public List<uint> idList = [];

    public PropMapDelListRspd() => (Cmd, Para) = (4, 73);

    /// <summary>
    /// The count stands before the entries and tells List how many there are, so it has to be
    /// handled first.
    /// </summary>
    public override void Fields(Wire w) { num = (ushort)w.Count16(idList.Count); w.List(idList, num); }
}

public sealed class PropMapShowListRspd : AutoParsRespond
{
    public ushort num;
    public List<MapShowItemPropVo> itemList = [];

    public PropMapShowListRspd() => (Cmd, Para) = (4, 115);

    public override void Fields(Wire w) { num = (ushort)w.Count16(itemList.Count); w.List(itemList, num); }
}

public sealed class rqPickUpPropCmd : BaseRequest
{
    /// <summary>
    /// y comes before x here and in Fields; whoever fills them in should go by name.
    /// </summary>
    public uint tempId, y, x, fetchVal, dynNum;
    public byte[] checkArr = [];

    public rqPickUpPropCmd() => (Cmd, Para) = (4, 130);

    public override void Fields(Wire w)
    {
        w.Num(ref tempId); w.Num(ref y); w.Num(ref x); w.Num(ref fetchVal); w.Num(ref dynNum); w.Array(checkArr);
    }
}

public sealed class PickCheckPropertyRspd : BaseRespond
{
    /// <summary>
    /// Has its six bytes from the start, because Fields hands the array itself to the wire.
    /// </summary>
    public byte[] checkArr = new byte[6];
    public bool isRong;

    public PickCheckPropertyRspd() => (Cmd, Para) = (4, 132);

    public override void Fields(Wire w)
    {
        w.Array(checkArr);
        isRong = !checkArr.AsSpan().ContainsAnyExcept((byte)0);
    }
}
