/*
 * Leads from the announcement of a map to a playable scene. onInitMap shows the loading screen,
 * drops what belongs to the old map and starts the load. onLoadSceneComplete then readies player,
 * engine, music and windows, with OnMapReady applying the map's configuration and marking its
 * zones. The second half relies on currMapVo, which must be set by then. perLoadMap stands apart:
 * it fetches a map ahead without entering it.
 */
namespace Client;

public sealed partial class GameMain
{
    public MapVo? oldMapVo;
    public MapVo? currMapVo;
    /// <summary>No map has been entered yet.</summary>
    public bool sFirstEnterMap = true;

    /// <summary>
    /// Asks World for its current configuration, while getMapFileName looks up the row of the map
    /// it is given. Both give an empty text if there is none.
    /// </summary>
    public string getCurMapFileName() => World.getInstance().getCurrentMapConfig()?.mapFileName ?? "";
    public string getMapFileName(MapVo? map) => RowOf(map)?.mapFileName ?? "";
    /// <summary>
    /// Taken from the map being left; 0 on the first entry, when oldMapVo is null.
    /// </summary>
    public int getLeaveMapPlayMagicId() => RowOf(oldMapVo)?.leaveMapPlayMagicId ?? 0;

    public int getEnterMapPlayMagicId()
    {
        // 0 stands for no effect: in low consumption mode, while the player follows somebody, or
        // when no loading bar is visible.
        if (enableLowConsumpt() || m_SelfPlayer.getFollowType() != EFollowType.None) return 0;
        if (UIManager.getInstance().m_LoadIngMgr is not { } bar || !bar.isShowProgeressVisable) return 0;
        return World.getInstance().getCurrentMapConfig()?.enterMapPlayMagicId ?? 0;
    }

    /// <summary>
    /// Passes a missing map on as null, which the callers turn into an empty name or 0.
    /// </summary>
    static MapCfgVo? RowOf(MapVo? map) => map == null ? null : GameTblManager.getInstance().getMapBaseConfig(map.mapId);

    public void loadKernaScene(string mapFileName, Action? onFinish, bool noUseAB, MapVo? mapVo) =>
        getMapLoader().LoadMap(mapFileName, onFinish, noUseAB, false, false, mapVo, true);

    /// <summary>Fetches a map ahead and tells the server when it is there.</summary>
    public void perLoadMap(uint mapID) => getMapLoader().PreLoadMap(mapID, onPerLoadMapFinish);

    void onPerLoadMapFinish(uint mapID) => new rqPrepareForEnterMapUserCmd(mapID).SendCmd();

    /// <summary>The server has announced a map: starts its load. False when the map is unknown.</summary>
    public bool onInitMap(string eventName, object? data)
    {
        DataManager.getInstance().startEnterGame();
        GameStateMgr.getInstance().ShowScene(GameSceneState.STATE_GAME);
        // Data of another type becomes null and ends in the same error branch as a map without a
        // configuration.
        var map = data as MapVo;
        var config = RowOf(map);
        var loading = GameLogingUIMgr.getInstance();
        loading.setTipText($"{WorldTexts.TravellingTo} {map?.getMapShowName()}");
        loading.showProgress(0);
        // Tested before the start event and the clearing below, so an unknown map leaves the old
        // nodes and jump points in place.
        if (string.IsNullOrEmpty(config?.mapFileName))
        {
            Util.LogError(map == null ? WorldTexts.MapNotConfigured : string.Format(WorldTexts.MapWithNumberNotConfigured, map.mapId));
            return false;
        }
        EventManager.getInstance().Send(SceneEvent.LOAD_SCENE_START);
        World.getInstance().DestroyNodeList();
        // Must come before the load: registJumpPoint keeps the first entry of a number, so old
        // points left here would shut out the new map's.
        World.getInstance().ClearJumpPointDict();
        loadKernaScene(config.mapFileName, null, false, map);
        prepareEnterGameState = EPrepareEnterGame.EnterGame;
        sFirstEnterMap = false;
        return true;
    }

    bool onLoadSceneComplete(string eventName, object? data)
    {
        // Without a current map, or in the arena, none of the steps below run.
        if (currMapVo == null || ArenaPkManager.IsInArenaScene) return false;
        m_SelfPlayer.mapLoaded();
        EngineMgr.getInstance().onSceneLoaded();
        checkFpsCheck();
        setEnterGameFinishState((int)EnterGameState.ENTERGAME_MAPLOADED);
        ResDownloader.getInstance().checkDownloadNow();
        if (World.getInstance().getCurrentMapConfig() is { } config) OnMapReady(config);
        AddEventMgr();
        playCurMapBGMusic();
        PopMenuManager.Hide();
        UIManager.getInstance().Close(UINameDict.GuideQuickBuy);
        m_SelfPlayer.forceTriggerCameraRadial(0, 0, 0, 0);
        DataManager.getInstance().submitNewbieEvent(ESubmitType.Map_Load, currMapVo.mapId);
        ToolTipsManager.getInstance().hideToolTips();
        if (AppConst.singlePlayer) AddTestRole();
        return true;
    }

    void OnMapReady(MapCfgVo config)
    {
        const int noRiding = 0;
        TakeFlags(config);
        if (config.checkMapOptMark(noRiding)) m_SelfPlayer.rideOrDown(PRideState.DOWN, true);
        // The suffix lets both forms of the scene's name match: for "town", an active scene "town"
        // or "town_ab" ends the loading state.
        if ((config.mapFileName + "_ab").Contains(Scenes.ActiveName)) DataManager.getInstance().m_isSceneLoading = false;
        World.getInstance().onMapLoadFinish();
        initMapRectInfo();
    }

    /// <summary>Marks the cells that the map's zones cover.</summary>
    void initMapRectInfo()
    {
        // Without element data it returns before the updateArea calls as well.
        if (DataManager.getInstance().getMapElementDataById(currMapVo?.mapId ?? 0) is not { } elements) return;
        var grid = ZjGridManager.GetInstance();
        // A zone at (10, 5), 3 wide and 2 high, marks columns 10 to 12 in rows 5 and 6.
        // Overlapping zones each add their own type to a cell.
        foreach (var zone in elements.m_mapRectList)
            for (var i = 0; i < zone.rect.Height; i++)
                for (var j = 0; j < zone.rect.Width; j++)
                    grid.AddNodeAreaMarkInfo(j + (int)zone.rect.X, i + (int)zone.rect.Y, zone.type);
        // Who is there already stands in one or in none.
        m_SelfPlayer.updateArea();
        foreach (var player in ScenePlayerManager.getInstance().playerDict.Values) player.updateArea();
    }

    public void playCurMapBGMusic()
    {
        var sound = AudioCfgManager.getInstance().getMapSoundID(currMapVo?.mapFileName ?? "");
        // A map without a sound, 0 or below, starts nothing, and no sound is stopped here.
        if (sound > 0) AudioManager.PlaySound(sound, 1);
    }

    bool onReConnectSuccess(string eventName, object? data)
    {
        ScenePlayerManager.getInstance().MarkReConnectDel();
        SceneNpcManager.getInstance().MarkReConnectDel();
        return true;
    }

    /// <summary>Slow devices are watched on the first map only.</summary>
    public void checkFpsCheck()
    {
        // Tests for a part of the file name, so variants of that map with a prefix or suffix count
        // too.
        if (isEnterGameRqst) EngineConfig.checkChangePixelRate(getCurMapFileName().Contains("novice_village_01"));
    }
}
