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
        Queue<notifyMonsterListRspd>(5, 92);
        Queue<rtAddMapNpcMapScreenStateUserCmd>(5, 69);
        Queue<rtAddMapNpcAndPosMapScreenStateUserCmd>(5, 71);
        Queue<rtNpcMoveCmd>(6, 21);
        Queue<rtNpcGraveInfoUserCmd>(5, 110);
        Queue<NpcPetDataAddRspd>(5, 72);
        Queue<NpcDataUpdateListRspd>(5, 55);
        Queue<deleteNpcCmd>(5, 51);
        Queue<deleteNpcListCmd>(5, 61);
        Queue<rtNpcHPMapScreenUserCmd>(5, 53);
        Queue<stNpcDeathUserCmd>(13, 9);
        Queue<TribeMapScreenStateUserRspd>(5, 79);
        Queue<stUpdateNpcTaskStateList>(32, 35);
        Queue<stUpdateNpcTaskState>(32, 36);
        Queue<stUpdateBossOwn>(55, 10);
        Queue<stBossFirstKillInfoUserCmd>(55, 25);
        Queue<rtTotalNpcKillUserCmd>(59, 3);
        Queue<stNpcPoPoTalk9pUserCmd>(5, 99);
        Queue<stResponseNpcAliasNameUserCmd>(3, 23);
        Queue<stResponseNpcOwnerDataUserCmd>(5, 39);
        Queue<stAddMapHumanNpcMapScreenStateUserCmd>(5, 76);
        Queue<stHumanNpcDataMapScreenUserCmd>(5, 77);
    }

    void Queue<T>(int cmd, int para) where T : BaseRespond, new() => MessageEventsMgr.getInstance().registerEvent(cmd, para, onNpcService, typeof(T));

    public void onNpcService(BaseRespond message) => cacheNpcList.Add(message);
}
