/*
 * Defines the messages about items, bags and their limits that client and server exchange. Each
 * constructor sets the Cmd and Para that identify the message, and a request and its answer may
 * share the same pair. Fields lists the members in the order in which they travel, so reordering
 * them changes the format. The two messages that add items read the buffer by hand instead, since
 * they need the size of an item before they can read it.
 */
namespace Client;

public sealed class stObjLimitUseInfo : IWireRecord
{
    public uint limitType, num;

    /// <summary>
    /// Reading runs through the same Fields list, so the order is written down once.
    /// </summary>
    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w) { w.Num(ref limitType); w.Num(ref num); }
}

[LuaVisible]
public sealed class stItemAddUserCmd : BaseRespond
{
    public byte actionType;
    /// <summary>
    /// Created up front because unserialize fills it in place.
    /// </summary>
    public PropVo propVo = new();
    public byte from;

    public stItemAddUserCmd() => (Cmd, Para) = (4, 1);

    public override void unserialize(BytesBuffer buffer)
    {
        actionType = buffer.readByte();
        // The size has to be worked out while the buffer stands right before the item. The last
        // argument matches the one byte, from, that still follows; the list message passes 0, as
        // nothing comes after its items.
        propVo.unserialize(buffer, PropVo.SizeOf(buffer, 1, 1));
        from = buffer.readByte();
    }
}

[LuaVisible]
public sealed class stItemDelUserCmd : BaseRespond
{
    public uint thisId;

    public stItemDelUserCmd() => (Cmd, Para) = (4, 2);

    public override void Fields(Wire w) => w.Num(ref thisId);
}

[LuaVisible]
public sealed class rqSwapItemUserCmd : BaseRequest
{
    public uint thisId, param;
    public PropPosVo pos = new();

    public rqSwapItemUserCmd() => (Cmd, Para) = (4, 3);

    /// <summary>
    /// The zero between thisId and param holds the place that bind has in the answer, so it can't
    /// be left out.
    /// </summary>
    public override void Fields(Wire w) { w.Num(ref thisId); w.Zero8(); w.Num(ref param); pos.Fields(w); }
}

[LuaVisible]
public sealed class stItemSwapUserCmd : BaseRespond
{
    public uint thisId;
    public byte bind;
    public uint param;
    public PropPosVo propPosVo = new();

    /// <summary>
    /// The same pair as the request; only the direction tells the two apart.
    /// </summary>
    public stItemSwapUserCmd() => (Cmd, Para) = (4, 3);

    public override void Fields(Wire w) { w.Num(ref thisId); w.Num(ref bind); w.Num(ref param); propPosVo.Fields(w); }
}

public sealed class sqItemSplitCmd : BaseRequest
{
    public uint thisId, num;
    public PropPosVo propPosVo = new();

    public sqItemSplitCmd() => (Cmd, Para) = (4, 4);

    /// <summary>
    /// The zero fills the place where the answer carries newThisId.
    /// </summary>
    public override void Fields(Wire w) { w.Num(ref thisId); w.Zero32(); w.Num(ref num); propPosVo.Fields(w); }
}

[LuaVisible]
public sealed class stItemSplitCmd : BaseRespond
{
    public uint thisId, newThisId, num;
    public PropPosVo propPosVo = new();

    public stItemSplitCmd() => (Cmd, Para) = (4, 4);

    public override void Fields(Wire w) { w.Num(ref thisId); w.Num(ref newThisId); w.Num(ref num); propPosVo.Fields(w); }
}

[LuaVisible]
public sealed class stItemNumChangeCmd : AutoParsRespond
{
    public uint thisId, num;
    public byte type, srcType;

    public stItemNumChangeCmd() => (Cmd, Para) = (4, 6);

    public override void Fields(Wire w) { w.Num(ref thisId); w.Num(ref num); w.Num(ref type); w.Num(ref srcType); }
}

[LuaVisible]
public sealed class rqUseItemUserCmd : BaseRequest
{
    public uint thisId, num;
    public byte type;
    public uint useArg;

    public rqUseItemUserCmd() => (Cmd, Para) = (4, 7);

    public override void Fields(Wire w) { w.Num(ref thisId); w.Num(ref num); w.Num(ref type); w.Num(ref useArg); }
}

/// <summary>Items of a bag, each as if it had come alone.</summary>
[LuaVisible]
public sealed class stItemAddListUserCmd : BaseRespond
{
    public byte sendCount;
    public List<stItemAddUserCmd> addList = [];

    public stItemAddListUserCmd() => (Cmd, Para) = (4, 41);

    public override void unserialize(BytesBuffer buffer)
    {
        sendCount = buffer.readByte();
        int count = buffer.readUShort();
        // An empty list ends here, before a size is worked out from items that are not there, and
        // addList stays as it was.
        if (count == 0) return;
        // Worked out once, before the first item, and used for each of them, so all items of one
        // message share a size.
        int size = PropVo.SizeOf(buffer, count, 0);
        addList = new List<stItemAddUserCmd>(count);
        for (int i = 0; i < count; i++)
        {
            // The list carries neither actionType nor from, so both stay 0 in these entries.
            var add = new stItemAddUserCmd();
            add.propVo.unserialize(buffer, size);
            addList.Add(add);
        }
    }
}

[LuaVisible]
public sealed class rqOpenWarehouse : BaseRequest
{
    public byte packageType;

    public rqOpenWarehouse() => (Cmd, Para) = (4, 65);

    public override void Fields(Wire w) => w.Num(ref packageType);
}

public sealed class rtObjUseNumUserCmd : BaseRespond
{
    public byte isAll;
    public uint count;
    /// <summary>Kind of limit to uses.</summary>
    public Dictionary<uint, uint> dic = [];

    public rtObjUseNumUserCmd() => (Cmd, Para) = (4, 104);

    /// <summary>
    /// The count travels ahead of the pairs and has to be read before the map. Each pair takes 8
    /// bytes, two uint of 4.
    /// </summary>
    public override void Fields(Wire w) { w.Num(ref isAll); w.Num(ref count); w.Map(dic, w.Fit(count, 8)); }
}

[LuaVisible]
public sealed class stResponsePropertyUserCmd : BaseRespond
{
    public byte kind, status;
    public uint qwThisID;

    public stResponsePropertyUserCmd() => (Cmd, Para) = (4, 129);

    public override void Fields(Wire w) { w.Num(ref kind); w.Num(ref status); w.Num(ref qwThisID); }
}

[LuaVisible]
public sealed class rqPackageTidy : BaseRequest
{
    public byte gridType;

    public rqPackageTidy() => (Cmd, Para) = (4, 186);

    public override void Fields(Wire w) => w.Num(ref gridType);
}

public sealed class rtOpenCountDownPacketCmd : BaseRespond
{
    public byte packType;
    public uint nextSize, time;

    public rtOpenCountDownPacketCmd() => (Cmd, Para) = (4, 226);

    public override void Fields(Wire w) { w.Num(ref packType); w.Num(ref nextSize); w.Num(ref time); }
}

public sealed class stRequestResetMainPacketCmd : BaseRequest
{
    public uint dwLocation;
    public ushort byNumber;
    public byte bindFirst;

    public stRequestResetMainPacketCmd() => (Cmd, Para) = (4, 227);

    /// <summary>
    /// Num takes each field by reference, so the declared type decides the call; changing a field's
    /// type would change the message as well.
    /// </summary>
    public override void Fields(Wire w) { w.Num(ref dwLocation); w.Num(ref byNumber); w.Num(ref bindFirst); }
}

[LuaVisible]
public sealed class stBagGridMaxNum : AutoParsRespond
{
    public ushort bagMaxGridNum, storeMaxGridNum, canOpenGridNum, assistGirdNum;

    public stBagGridMaxNum() => (Cmd, Para) = (4, 234);

    public override void Fields(Wire w)
    {
        // All four have the same type, so a swapped order would still read without an error but
        // mix up the limits.
        w.Num(ref bagMaxGridNum); w.Num(ref storeMaxGridNum); w.Num(ref canOpenGridNum); w.Num(ref assistGirdNum);
    }
}

public sealed class stCustomGiftBagDataUserCmd : BaseRespond
{
    public List<CustomGiftBagVo> customGiftBagList = [];

    public stCustomGiftBagDataUserCmd() => (Cmd, Para) = (15, 56);

    /// <summary>
    /// The argument is evaluated before List runs, which puts the count ahead of the entries.
    /// Count32 is handed the present length of the list.
    /// </summary>
    public override void Fields(Wire w) => w.List(customGiftBagList, w.Count32(customGiftBagList.Count));
}
