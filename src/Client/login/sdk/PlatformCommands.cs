/*
 * Two messages, a request and a response, which set their command pair in the constructor and
 * carry a single number through Fields.
 */
namespace Client;

public sealed class rqPlatVipInfoCmd : BaseRequest
{
    public uint value;

    public rqPlatVipInfoCmd() => (Cmd, Para) = (90, 8);

    public override void Fields(Wire w) => w.Num(ref value);
}

public sealed class stRefreshPTVipCmd : AutoParsRespond
{
    public uint ptVip;

    public stRefreshPTVipCmd() => (Cmd, Para) = (3, 31);

    public override void Fields(Wire w) => w.Num(ref ptVip);
}
