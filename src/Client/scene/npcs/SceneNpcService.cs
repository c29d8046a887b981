/*
 * Subscribes one handler to the NPC commands and only stores what arrives. ready does the
 * subscribing, and SceneNpcManager.Update later passes the list to handleMessageInList. Its Clear
 * and AwaitRecords empty the list, so commands still waiting then are dropped.
 */
namespace Client;

/// <summary>The commands about NPCs. All wait in a queue for <see cref="SceneNpcManager"/>, which applies it once a frame.</summary>
public sealed class SceneNpcService
{
    static SceneNpcService? instance;

    /// <summary>In the order of arrival.</summary>
    public readonly List<BaseRespond> cacheNpcList = [];

    public static SceneNpcService getInstance() => instance ??= new SceneNpcService();

    public void ready()
    {
        // A command type needs its own line here, or this class never puts it in the queue.
        Queue<notifyMonsterListRspd>();
        Queue<rtAddMapNpcMapScreenStateUserCmd>();
        Queue<rtAddMapNpcAndPosMapScreenStateUserCmd>();
        Queue<rtNpcMoveCmd>();
        Queue<rtNpcGraveInfoUserCmd>();
        Queue<NpcPetDataAddRspd>();
        Queue<NpcDataUpdateListRspd>();
        Queue<deleteNpcCmd>();
        Queue<deleteNpcListCmd>();
        Queue<rtNpcHPMapScreenUserCmd>();
        Queue<stNpcDeathUserCmd>();
        Queue<TribeMapScreenStateUserRspd>();
        Queue<stUpdateNpcTaskStateList>();
        Queue<stUpdateNpcTaskState>();
        Queue<stUpdateBossOwn>();
        Queue<stBossFirstKillInfoUserCmd>();
        Queue<rtTotalNpcKillUserCmd>();
        Queue<stNpcPoPoTalk9pUserCmd>();
        Queue<stResponseNpcAliasNameUserCmd>();
        Queue<stResponseNpcOwnerDataUserCmd>();
        Queue<stAddMapHumanNpcMapScreenStateUserCmd>();
        Queue<stHumanNpcDataMapScreenUserCmd>();
    }

    void Queue<T>() where T : BaseRespond, new() => MessageEventsMgr.getInstance().registerEvent<T>(onNpcService);

    /// <summary>
    /// Nothing is applied here: Update returns early while a map loads, so the list can grow over
    /// several frames.
    /// </summary>
    public void onNpcService(BaseRespond message) => cacheNpcList.Add(message);
}
