/*
 * Subscribes to the server's duel message once ready is called, and hands each duel to
 * ArenaPkManager, which keeps, queues or stages it.
 */
namespace Client;

/// <summary>Receives the duels that the server has decided.</summary>
public sealed class ArenaPkService
{
    static ArenaPkService? instance;

    public static ArenaPkService getInstance() => instance ??= new ArenaPkService();

    public void ready() => MessageEventsMgr.getInstance().registerEvent<stArenaPkInfoUserCmd>(onArenaPkInfoUpdate);

    static void onArenaPkInfoUpdate(stArenaPkInfoUserCmd duel) => ArenaPkManager.getInstance().setArenaPkInfo(duel);
}
