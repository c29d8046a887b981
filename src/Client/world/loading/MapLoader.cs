/*
 * Takes the game from one map's scene to the next through a chain of states. LoadMap gives up what
 * was there and, once the package is present, beginLoadmap sets PreLoadScene; OnFrame and the
 * bundle callback then move on through setLoadState, which does the work of each state on entry.
 * When the scene is active, MapXmlAbLoader starts to stream the listed objects. checkAllLoadEnd
 * watches for the end of that first pass, runs the caller's callback and tells the rest of the
 * game, whose answer ends the progress bar.
 */
namespace Client;

/// <summary>
/// MapLoader goes through these in order and skips StartLoadSceneAb for a loose scene.
/// MapXmlAbLoader uses the same type, but only the first value and the last two.
/// </summary>
public enum ELoadState { Unknow, PreLoadScene, StartLoadSceneAb, StartLoadScene, FinishLoadScene }

/// <summary>Brings the scene of a map: its package, its bundle, the scene itself, the grid, and what is streamed into it.</summary>
[LuaVisible]
public sealed partial class MapLoader : Component
{
    const string LooseScenes = "Resources/ProjectArt/Scene/";

    public string mapName = "";
    /// <summary>The scene and all that belongs to it are there.</summary>
    public bool scendAndXmlAllLoaded;
    /// <summary>
    /// The scene itself is active; its streamed objects may still be on their way.
    /// </summary>
    public bool sceneFileLoaded;
    /// <summary>
    /// Runs as soon as the scene is active, before the wait for streamed objects is over. LoadMap
    /// clears it, so it has to be set after that call.
    /// </summary>
    [LuaHidden] public Action? sceneLoadFinish;

    ELoadState state;
    Action? loaderFinishLoadScene;
    MapXmlAbLoader? xmlAbLoader, oldXmlAbLoader;
    AssetGameObject? sceneAB, oldSceneAB;
    SceneRequest? async;
    MapVo? curMapVo;
    string loadingSceneName = "", mapPath = "", mapBundlePath = "";
    bool loadMapWithAb, loadInMakeScene, absPath;
    bool showProgress = true;

    static GameLogingUIMgr Bar => GameLogingUIMgr.getInstance();

    /// <summary>A scene is on its way and will replace the present one.</summary>
    [LuaHidden] public bool IsLoading => mapPath.Length > 0 && !sceneFileLoaded;

    /// <summary>
    /// Returns before anything is loaded. The callback runs once, when the scene and the first
    /// streamed objects are there; if another LoadMap comes first, it is replaced and doesn't run.
    /// </summary>
    public void LoadMap(string mapPathIn, Action? loaderFinishLoadScene, bool noUseABThisScene, bool absPathIn, bool loadInMakeSceneIn, MapVo? mapVo, bool showProgressIn)
    {
        pushCurMap();
        // A scene that still loads is given up; its end must not pass for this one's.
        async = null;
        sceneLoadFinish = null;
        downloadChecker.Forget();
        // The player may have left before the last map was complete.
        Bar.maxShowProgressCoff = 1;
        (showProgress, loadInMakeScene, absPath) = (showProgressIn, loadInMakeSceneIn, absPathIn);
        unLoadOldScene();
        mapPath = mapPathIn;
        loadMapWithAb = AppConst.useABModel && !noUseABThisScene;
        mapBundlePath = ABNameGetter.getSceneABPathFromNoAb(mapPathIn, false);
        scendAndXmlAllLoaded = sceneFileLoaded = false;
        this.loaderFinishLoadScene = loaderFinishLoadScene;
        curMapVo = mapVo;
        if (EngineConfig.recordAbLoad && !noUseABThisScene && IsRecorded()) EventManager.getInstance().Send(LoadEvent.ABLoadEvent, mapBundlePath);
        if (loadMapWithAb) downloadChecker.checkMapFileDownloaded(mapPath, beginLoadmap);
        else beginLoadmap();
    }

    /// <summary>
    /// Outside the game state each load is recorded; within it, only when the own role is created
    /// and the current map has a file name.
    /// </summary>
    static bool IsRecorded()
    {
        var game = GameMain.getInstance().OrNull();
        return game == null || !game.isGameState() || game.m_SelfPlayer.IsCreated() && game.getCurMapFileName().Length > 0;
    }

    void beginLoadmap()
    {
        setLoadState(ELoadState.PreLoadScene);
        // Only made here; it begins in FinishLoadScene, when there is a scene to put objects into.
        xmlAbLoader = new(mapPath, curMapVo) { loadInMakeScene = loadInMakeScene };
        // In a bundle the scene's name isn't known yet, and onMapABLoaded fills it in. A loose
        // "a/b" becomes "Resources/ProjectArt/Scene/a/b", unless the path is absolute.
        loadingSceneName = loadMapWithAb ? "" : absPath ? mapPath : LooseScenes + mapPath;
    }

    public void pushCurMap()
    {
        (oldSceneAB, sceneAB) = (sceneAB, null);
        (oldXmlAbLoader, xmlAbLoader) = (xmlAbLoader, null);
    }

    /// <summary>
    /// The fields are emptied, so a second call releases nothing twice.
    /// </summary>
    public void unLoadOldScene()
    {
        oldSceneAB?.decRef();
        oldXmlAbLoader?.destroy();
        (oldSceneAB, oldXmlAbLoader) = (null, null);
    }

    /// <summary>Scripts call it. Shaders need no reset here.</summary>
    public void resetMapShader() { }

    void setLoadState(ELoadState next)
    {
        state = next;
        switch (next)
        {
            case ELoadState.PreLoadScene:
                Bar.showProgress(0);
                // The scenes of login and roles are no place to travel to.
                if (GameMain.getInstance().OrNull()?.currMapVo is { } map) Bar.setTipText($"{WorldTexts.TravellingByPackage} {map.getMapShowName()}");
                else Bar.updateTipText();
                Util.Log("加载地图调试1\n");
                break;
            case ELoadState.StartLoadSceneAb:
                Bar.setState(GameLodingStep.STATE_STARTLOADAB);
                // A copy, since mapBundlePath changes with the next LoadMap while this load may
                // still report.
                string path = mapBundlePath;
                var progress = new GameResProgressPrinter(done =>
                {
                    // A load that was given up goes on in silence, and counts again when its map is wanted after all.
                    if (path == mapBundlePath) Bar.setState(GameLodingStep.STATE_LOAD_MAPSCENEABING, done);
                }) { debugstring = path };
                GameResManager.getInstance().LoadInto(ref sceneAB, path, true, onMapABLoaded, progress, GameAssetType.GameAsset_MapPath);
                break;
            case ELoadState.StartLoadScene:
                Bar.setState(GameLodingStep.STATE_LOADMAPSCENE_INAB);
                StartScene();
                break;
            case ELoadState.FinishLoadScene:
                Bar.setState(GameLodingStep.STATE_LOADMAPSCENE_END);
                // Without a request OnFrame stops polling, so this state is entered once for each
                // load.
                async = null;
                sceneFileLoaded = true;
                // Has to come before beginLoad: destroying an old list loader clears the static
                // lightmapInfos, which the new one is about to fill.
                unLoadOldScene();
                loadMapGridInfoFile();
                xmlAbLoader?.beginLoad();
                sceneLoadFinish?.Invoke();
                break;
        }
    }

    void onMapABLoaded(AssetGameObject obj)
    {
        // The bundle of a map that was given up meanwhile, and that others hold.
        if (obj != sceneAB) return;
        obj.noGc = true;
        if (obj.assetBundle?.assetBundle?.Scenes is [var first, ..]) loadingSceneName = first;
        setLoadState(ELoadState.StartLoadScene);
    }

    void StartScene()
    {
        try
        {
            async = Scenes.LoadAsync(loadingSceneName);
            // The scene is held back until OnFrame lets it become active.
            async.MayActivate = false;
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, "scene of " + mapPath);
            ForgetDamagedFiles();
        }
    }

    /// <summary>The next start downloads them again.</summary>
    void ForgetDamagedFiles()
    {
        var downloads = DownloadManager.getInstance();
        // The bundles it depends on are cleared as well, for the failure doesn't tell which file
        // caused it.
        foreach (string needed in GameResManager.getInstance().getABAllDependices(mapBundlePath) ?? []) downloads.clearClientCrcFileItem(needed);
        downloads.clearClientCrcFileItem(mapBundlePath);
        LaunchStop.BackToLogin(() => GameMain.getInstance()!.ReturnLogin());
    }

    /// <summary>
    /// The first three calls also run when no scene is loading, because objects go on streaming
    /// while the player moves.
    /// </summary>
    [LuaHidden]
    public override void OnFrame()
    {
        World.getInstance().Update();
        xmlAbLoader?.Update();
        checkAllLoadEnd();
        if (state == ELoadState.PreLoadScene)
        {
            // PreLoadScene itself loads nothing; the next step starts here, in the first frame
            // after it.
            setLoadState(loadMapWithAb ? ELoadState.StartLoadSceneAb : ELoadState.StartLoadScene);
            return;
        }
        if (async == null) return;
        // A request that may not activate stops at 0.9, so that counts as complete: 0.5 gives 50,
        // and 0.9 gives 100.
        int percent = async.Progress >= 0.9f ? 100 : (int)(async.Progress * 100);
        // The list loader hasn't begun at this point, so the bar stays at 99;
        // onSceneInitAvatarFinished shows the 100.
        if (showProgress) Bar.showProgress(percent == 100 && xmlAbLoader?.isFinishLoadSceneed() == false ? 99 : percent);
        if (percent == 100) async.MayActivate = true;
        // Progress gets to 1 only after activation, which may be some frames later.
        if (async.Progress == 1) setLoadState(ELoadState.FinishLoadScene);
    }

    [LuaHidden]
    public override void OnOverlay()
    {
        if (EngineConfig.debugMapLoad) xmlAbLoader?.DrawLeaves();
    }

    void checkAllLoadEnd()
    {
        // Scene and first objects must both be there, and the flag lets the rest run once for each
        // LoadMap.
        if (!sceneFileLoaded || scendAndXmlAllLoaded || xmlAbLoader?.isFinishLoadSceneed() != true) return;
        scendAndXmlAllLoaded = true;
        var finish = loaderFinishLoadScene;
        // Cleared before the call, so that a callback which starts another LoadMap doesn't lose
        // the one it has just set.
        loaderFinishLoadScene = null;
        finish?.Invoke();
        // For scenes outside the game state the callback is all.
        if (GameMain.getInstance().OrNull() is not { } game || !game.isGameState()) return;
        Bar.maxShowProgressCoff = 0.9f;
        var events = EventManager.getInstance();
        // No old map means the first one of the session, which is reported; later maps send the
        // event unless their id is in the dictionary.
        if (game.oldMapVo == null) GameDataStatisticsNetSystem.reportGameData(GameDataStatisticsNetSystem.EReprotStep.ENTER_MAIN_CITY_SUCCEED);
        else if (!DataManager.getInstance().bossKillForbiddrenMapDic.ContainsKey(game.currMapVo?.mapId ?? 0)) events.Send(NpcEvent.NEXT_BOSS_KILLER);
        // Listening starts before MAPFILE_LOADED is sent, so an answer given during Send isn't
        // missed.
        events.Add(SceneEvent.SCENE_INIT_COMPLETE, onSceneInitAvatarFinished);
        events.Send(SceneEvent.MAPFILE_LOADED);
    }

    bool onSceneInitAvatarFinished(string eventName, object? data)
    {
        // The hold at 0.9 from checkAllLoadEnd ends before 100 is shown.
        Bar.maxShowProgressCoff = 1;
        EventManager.getInstance().Send(SceneEvent.LOAD_SCENE_COMPLETE);
        Bar.showProgress(100);
        if (GameMain.getInstance().OrNull()?.oldMapVo == null)
            GameDataStatisticsNetSystem.reportGameData(GameDataStatisticsNetSystem.EReprotStep.ENTER_MAIN_CITY_ROLECREATE);
        return true;
    }

    void loadMapGridInfoFile()
    {
        // Without a MapVo or a table row the grid stays as it was.
        if (curMapVo == null || GameTblManager.getInstance().getMapBaseConfig(curMapVo.mapId) is not { } row) return;
        string[] parts = row.mapFileName.Split('/');
        // The second part of the path names the grid files: "a/b" and "a/b/c" both give
        // "bObstacle", "bHeight" and "bMapInfo". A name without a slash is used whole.
        string name = parts.Length >= 2 ? parts[1] : row.mapFileName;
        string obstacles = name + "Obstacle";
        bool edited = MapProject.HasSaved(obstacles);
        ZjGridManager.GetInstance().InitByTable(obstacles, name + "Height", name + "MapInfo", edited, null, null);
        if (edited) MapEditor.RestEdges();
    }
}
