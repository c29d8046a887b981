/*
 * Defines the response that brings a boss first-kill record and the request that sends a flageId;
 * both use Cmd 55 and differ by Para.
 */
namespace Client;

public sealed class stBossFirstKillInfoUserCmd : BaseRespond
{
    public BossFirstKillVo bossFirstKillvo = new();

    public stBossFirstKillInfoUserCmd() => (Cmd, Para) = (55, 25);

    public override void Fields(Wire w) => bossFirstKillvo.Fields(w);
}

public sealed class rqBossFirstKillMBUserCmd : BaseRequest
{
    public uint flageId;

    public rqBossFirstKillMBUserCmd() => (Cmd, Para) = (55, 26);

    public override void Fields(Wire w) => w.Num(ref flageId);
}
