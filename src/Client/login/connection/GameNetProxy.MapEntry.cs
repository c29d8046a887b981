/*
 * Brings the player into the map that the server names, from the map message to the event that
 * starts the scene load. onInitMap keeps the message and runs initMap at once, or leaves it
 * listening until the hall package is there. initMap asks to leave a map without scene files, or
 * goes on to EnterMap, which clears the old scene and either stays in the loaded one or calls
 * ChangeMap. The load may wait for an effect; loadIsDue and delaySendLoadNewMapEvent carry that
 * wait across calls.
 */
namespace Client;

public sealed partial class GameNetProxy
{
    /// <summary>The town: every client has its files.</summary>
    const uint FallbackMap = 100;

    DelayExecute? delaySendLoadNewMapEvent;
    /// <summary>The scene is still that of another map.</summary>
    bool loadIsDue;
    /// <summary>
    /// Kept because initMap may run later as a package listener, and that event doesn't bring the
    /// map along.
    /// </summary>
    stSceneMapInitUserCmd? mapInitUseCmd;

    public void onInitMap(stSceneMapInitUserCmd data)
    {
        answerLeft = 0;
        logsIn = false;
        DataManager.getInstance().initLuaDataManager();
        saveNewRoleIndex();
        mapInitUseCmd = data;
        if (!NeedsHallPackage)
        {
            initMap("", null);
            return;
        }
        // Set before the wait and lifted by initMap or EndPackageWaits; another way out of the
        // wait has to lift it too.
        MessageEventsMgr.getInstance().pauseProcessPacket = true;
        GameLogingUIMgr.getInstance().showProgress(0, false, 0, 0, 0, 0);
        AwaitHallPackage(initMap);
    }

    bool initMap(string eventName, object? param)
    {
        // The event may tell of another package: then the listener and the pause both stay.
        if (NeedsHallPackage) return true;
        awaitsPackage = false;
        // Otherwise a later package would enter the stored map a second time.
        EventManager.getInstance().Rem(LoadEvent.SUBPACKAGE_LOADED, initMap);
        MessageEventsMgr.getInstance().pauseProcessPacket = false;
        // The data of the own role are still to come.
        answerLeft = AnswerTime;
        MapVo? map = mapInitUseCmd?.mapVo ?? (AppConst.singlePlayer ? SinglePlayerMap() : null);
        if (map is null) return true;
        string text = $"初始化地图 mapId:{map.mapId} grid:{map.mainPlayer_x},{map.mainPlayer_y}";
        Util.Log($"<color=green>{text}</color>");
        UserLog(text);
        // The town skips the check because LeaveMissingMap sends the player there: checked as
        // well, a missing map 100 would only ask for map 100 again.
        if (map.mapId == FallbackMap || HasScene(map.mapId)) EnterMap(map);
        else LeaveMissingMap(map);
        return true;
    }

    static bool HasScene(uint map) =>
        GameTblManager.getInstance().getMapBaseConfig(map) is { mapFileName.Length: > 0 } && GameMain.getInstance().getMapLoader().isMapFileDownloaded(map);

    /// <summary>
    /// Only asks the server; currMapVo and the scene stay as they are. Maps with mapActID set are
    /// left by a request without destination, others by one for map 100.
    /// </summary>
    static void LeaveMissingMap(MapVo map)
    {
        if (map.mapActID != 0)
        {
            new ExitActiveMapRequest().SendCmd();
            UserLog($"{map.mapId}Map Resource not found Exit Map");
            return;
        }
        new stReqTransToCoordUserCmd { mapId = FallbackMap, type = 2 }.SendCmd();
        UserLog($"{map.mapId}Map Resource not found Return Map 100");
    }

    sealed class ExitActiveMapRequest : BaseRequest
    {
        public ExitActiveMapRequest() => (Cmd, Para) = (5, 109);
    }

    void EnterMap(MapVo map)
    {
        GameMain game = GameMain.getInstance();
        MainPlayer own = game.m_SelfPlayer;
        if (own.roleVo is { } role) (role.x, role.y) = (map.mainPlayer_x, map.mainPlayer_y);
        MainPlayer.MapFlag = map.mapFlag;
        // Has to precede SendLastOfflineMove, which counts on from this number: with moveStarSeq
        // 40 the kept move goes out as step 41.
        MainPlayer.moveStepIdx = map.moveStarSeq;
        MapVo? previous = game.currMapVo;
        // A map whose load still waits for an effect, or for the end of a duel, is not there yet.
        bool duels = ArenaPkManager.TakesMapsPlace;
        // One match is enough: map 7 after map 5 counts as the same when both use one scene file,
        // and ChangeMap is not called then.
        bool sameMap = previous != null && !loadIsDue && !duels && (previous.mapId == map.mapId || previous.mapFileName == map.mapFileName);
        // Read now, since resetReConnectState below ends that state while EnterSameMap still needs
        // the answer.
        bool reconnected = MessageEventsMgr.getInstance().isReConnecting();
        if (sameMap && reconnected) DataManager.getInstance().ClearSceneForReconnect();
        else DataManager.getInstance().ClearSceneData();
        // A dungeon may be a copy of the map.
        if (!sameMap || previous!.mapType != map.mapType) World.getInstance().Clear();
        GamePoolManager.getInstance().ClearGameObjectPool();
        SendLastOfflineMove();
        game.oldMapVo = previous;
        if (previous is null) GameDataStatisticsNetSystem.reportGameData(GameDataStatisticsNetSystem.EReprotStep.ENTER_MAIN_CITY);
        game.currMapVo = map;
        own.ClearCurMapAttackTargetInfo();
        MessageEventsMgr.getInstance().resetReConnectState();
        if (sameMap) EnterSameMap(previous!, map, reconnected);
        else ChangeMap(duels ? 0 : game.getLeaveMapPlayMagicId());
    }

    static void SendLastOfflineMove()
    {
        if (MainPlayer.outLineLastMoveCmd is not { } move) return;
        MainPlayer.outLineLastMoveCmd = null;
        move.moveStepIdx = ++MainPlayer.moveStepIdx;
        move.SendCmd();
    }

    /// <summary>
    /// The loaded scene stays. Without a reconnect one event is all; after one, position, map type
    /// and life are brought in line here.
    /// </summary>
    static void EnterSameMap(MapVo previous, MapVo map, bool reconnected)
    {
        if (!reconnected)
        {
            EventManager.getInstance().Send(SceneEvent.LOAD_MIRROR_MAP_START, map);
            return;
        }
        MainPlayer own = GameMain.getInstance().m_SelfPlayer;
        // Whoever had fallen rises where the server says, and doesn't ask for the place where he lay.
        bool rises = own.isDeath();
        if (!rises) own.jumptoPos(own.getPos(), (int)JumpTypeDict.MOVE_JUMP, 0, 0);
        if (map.mapType != previous.mapType)
        {
            GameMain.getInstance().EnterCopy(map.mapType);
            EventManager.getInstance().Send(SceneEvent.CHANGE_MIRROR_DUNGEON, map);
        }
        if (rises) own.OnRelive();
    }

    void ChangeMap(int effect)
    {
        GameMain game = GameMain.getInstance();
        game.setIsInMirrorMap(false);
        CameraManager.getInstance().onInitMap();
        DataManager.getInstance().m_isSceneLoading = true;
        EventManager.getInstance().Send(SceneEvent.PREPARE_CHANGEMAP);
        delaySendLoadNewMapEvent?.Clear();
        // currMapVo already names the new map while the old scene still stands; the flag keeps
        // EnterMap from taking a repeated message for that map as already loaded.
        loadIsDue = true;
        // The order matters: the effect is tried only for a nonzero id and a living player, and
        // the load starts at once if it can't be played.
        if (effect == 0 || game.m_SelfPlayer.isDeath() || !game.m_SelfPlayer.playChangeSceneEffect(effect, out Magic? magic))
        {
            SendLoadNewMapEvent();
            return;
        }
        float life = magic?.getMagicLife() ?? 0;
        if (delaySendLoadNewMapEvent is null) delaySendLoadNewMapEvent = new DelayExecute(life, SendLoadNewMapEvent);
        else delaySendLoadNewMapEvent.Reset(life, SendLoadNewMapEvent);
        delaySendLoadNewMapEvent.Execute();
    }

    /// <summary>
    /// Reads currMapVo when it runs, so after a delay it loads the map that came last.
    /// </summary>
    void SendLoadNewMapEvent()
    {
        ClearDelayedLoad();
        loadIsDue = false;
        MainPlayer.currentMapExp = 0;
        MainPlayer.MonsterDeathCount = 0;
        MainPlayer.GetMoney = 0;
        GameMain.getInstance().m_SelfPlayer.setVisible(false);
        EventManager.getInstance().Send(SceneEvent.START_LOAD_SCENE, GameMain.getInstance().currMapVo);
        UIManager.getInstance().SetDisableGameMouse(2, false);
    }

    /// <summary>
    /// Leaves loadIsDue alone: if the wait is dropped before the load, the next map still goes
    /// through ChangeMap.
    /// </summary>
    void ClearDelayedLoad()
    {
        delaySendLoadNewMapEvent?.Destroy();
        delaySendLoadNewMapEvent = null;
    }

    static void onPrepareForEnterMap(stPrepareForEnterMapUserCmd data) => GameMain.getInstance().perLoadMap(data.mapID);

    static void onInitData(stStartOfInitDataDataUserCmd data)
    {
        GameMain.getInstance().m_SelfPlayer.setMainPlayTempId(data.tempID);
        if (MessageEventsMgr.getInstance().isReConnecting()) MessageEventsMgr.getInstance().onReConnect();
        else if (DataManager.getInstance().inTransferZoneState) DataManager.getInstance().onTransferZone();
    }

    void onInitData(stEndOfInitDataDataUserCmd data)
    {
        damagedEntries = 0;
        // Cleared at the end of the data, because the handler for their start still asks for it.
        DataManager.getInstance().inTransferZoneState = false;
        ScenePlayerService.getInstance().onRoleService(data);
        SceneNpcService.getInstance().onNpcService(data);
    }

    static void onServerToGetTime(rtServerToGetTime data) => new reqSendTimeToGame { seq = data.seq }.SendCmd();

    static void onCmdsPackTimeBackCmd(stCmdsPackTimeBackCmd data) => Util.LogError("先关闭这个不用的功能onCmdsPackTimeBackCmd");

    static MapVo SinglePlayerMap() => Town(201, 243, 88, 173);

    static MapVo Town(uint columns, uint rows, ushort x, ushort y) => new()
    {
        mapTempId = 0x40064000,
        mapName = "Harbour Town",
        mapFileName = "town/harbour_town",
        npcXmlFileName = "harbour_town",
        tileCol = columns,
        tileRow = rows,
        mainPlayer_x = x,
        mainPlayer_y = y,
        blockMask = 129,
        mapFlag = 1,
    };

    /// <summary>Enters the town and, a second later, another map, without a server.</summary>
    public void testReInitMap()
    {
        onInitMap(new stSceneMapInitUserCmd { mapVo = Town(290, 290, 166, 193) });
        CallLater(nameof(loadOtherScene), 1);
    }

    /// <summary>
    /// Runs through onInitMap like a server message, so the package wait and the file check apply
    /// here too.
    /// </summary>
    public void loadOtherScene() => onInitMap(new stSceneMapInitUserCmd
    {
        mapVo = new MapVo
        {
            mapTempId = 0x40065000,
            mapName = "Old Field",
            mapFileName = "field/novice_village_01",
            npcXmlFileName = "novice_village_01",
            tileCol = 250,
            tileRow = 253,
            mainPlayer_x = 141,
            mainPlayer_y = 128,
            blockMask = 129,
            mapFlag = 2,
        },
    });
}
