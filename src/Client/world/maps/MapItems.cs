namespace Client;

/// <summary>Where an item dropped, and from where; both NPC cells 0 mean that it does not fly in.</summary>
[LuaVisible]
public sealed partial class DropBagVo : AutoParsRespond, IWireRecord
{
    public uint tempId;
    public uint propId;
    public ushort x;
    public ushort y;
    public ushort npcX;
    public ushort npcY;

    public override void Fields(Wire w)
    {
        w.Num(ref tempId); w.Num(ref propId); w.Num(ref x); w.Num(ref y); w.Num(ref npcX); w.Num(ref npcY);
    }
}

/// <summary>An item that lies on the map.</summary>
[LuaVisible]
public sealed partial class MapPropVo : AutoParsRespond, IWireRecord
{
    public DropBagVo dropBagVo = new();
    public uint num;
    public ushort lv;
    public byte upgrade;
    public byte kind;
    public byte ownerType;
    public ulong ownerId;
    public uint validTime;
    public uint forbidTime;
    public uint protectTime;
    public uint fetchval;

    /// <summary>Only for show, from the map's list of displayed items.</summary>
    public bool isShowItem { get; set; }
    public bool insert { get; set; }

    public override void Fields(Wire w)
    {
        dropBagVo.Fields(w);
        w.Num(ref num); w.Num(ref lv); w.Num(ref upgrade); w.Num(ref kind); w.Num(ref ownerType); w.Num(ref ownerId);
        w.Num(ref validTime); w.Num(ref forbidTime); w.Num(ref protectTime); w.Num(ref fetchval);
    }
}

/// <summary>An item displayed on the map.</summary>
[LuaVisible]
public sealed partial class MapShowItemPropVo : IWireRecord
{
    public static uint mapShowItemId = 1;

    public uint propId;
    public uint num;
    public byte bind;
    public ushort x;
    public ushort y;
    public ushort npcX;
    public ushort npcY;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w)
    {
        w.Num(ref propId); w.Num(ref num); w.Num(ref bind); w.Num(ref x); w.Num(ref y); w.Num(ref npcX); w.Num(ref npcY);
    }

    /// <summary>The same as a map item, under an id of the client's own counting.</summary>
    public MapPropVo getMapPropVo() => new()
    {
        dropBagVo = new DropBagVo { tempId = mapShowItemId++, propId = propId, x = x, y = y, npcX = npcX, npcY = npcY },
        num = num,
        lv = 1,
        isShowItem = true,
    };
}

/// <summary>One position of the server's debug path.</summary>
public sealed partial class ShowMapPos : IWireRecord
{
    public int x;
    public int y;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w) { w.I16(ref x); w.I16(ref y); }
}
