/*
 * Describes purchase and sale requests to the server. Each constructor sets the Cmd and Para pair
 * that names the request, and Fields passes the values to the Wire in the order of the message
 * body, so neither may change on this side alone.
 */
namespace Client;

[LuaVisible]
public sealed class rqBuyMallObjectCmd : BaseRequest
{
    public uint propId, buyNum;
    public byte buyType, mallTabId;

    public rqBuyMallObjectCmd() => (Cmd, Para) = (12, 10);

    public override void Fields(Wire w)
    {
        // Zero8 takes a place between buyNum and buyType that no field fills.
        w.Num(ref propId); w.Num(ref buyNum); w.Zero8(); w.Num(ref buyType); w.Num(ref mallTabId);
    }
}

[LuaVisible]
public sealed class rqSellObjectCmd : BaseRequest
{
    public uint propThisId;
    public ulong npcTemlId;

    public rqSellObjectCmd() => (Cmd, Para) = (12, 41);

    public override void Fields(Wire w) { w.Num(ref propThisId); w.Num(ref npcTemlId); }
}

[LuaVisible]
public sealed class rqGetXunbaoItemCmd : BaseRequest
{
    public uint objID;

    public rqGetXunbaoItemCmd() => (Cmd, Para) = (61, 10);

    public override void Fields(Wire w) => w.Num(ref objID);
}

/// <summary>Type 6 exchanges alliance feats, 8 is the guild shop.</summary>
public sealed class reTreasureShopBuyRqst : BaseRequest
{
    public byte type;
    /// <summary>
    /// One piece unless the caller sets another number.
    /// </summary>
    public uint itemId, num = 1;

    public reTreasureShopBuyRqst() => (Cmd, Para) = (109, 2);

    public override void Fields(Wire w) { w.Num(ref type); w.Num(ref itemId); w.Num(ref num); }
}
