/*
 * Pairs a request by role name and a refreshed team state with their command numbers, and lists
 * their fields in wire order.
 */
namespace Client;

public sealed class rqUserTeamIDUserCmd : BaseRequest
{
    public string roleName = "";

    public rqUserTeamIDUserCmd() => (Cmd, Para) = (17, 43);

    public override void Fields(Wire w) => w.Text(ref roleName, 33);
}

public sealed class stRefreshPlayTeamStateCmd : AutoParsRespond
{
    public ulong dwUserID;
    public byte teamState;

    public stRefreshPlayTeamStateCmd() => (Cmd, Para) = (5, 94);

    public override void Fields(Wire w) { w.Num(ref dwUserID); w.Num(ref teamState); }
}
