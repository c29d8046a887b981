/*
 * Connects the running game to the client's managers and drives them. OnCreated publishes the
 * instance; the first frame then subscribes the scene, reconnect and touch handlers and prepares
 * skills and animations. From then on OnFrame updates grid, world, engine settings and events
 * before it looks at input, the time scale and the time in the background. Scripts and managers
 * reach the player and the map loader through getInstance.
 */
namespace Client;

/// <summary>How far the login side has come.</summary>
public enum EPrepareEnterGame { Login, ChoiceAvatar, SelectAvatar, EnterGame }

/// <summary>Ties the running game together: own player, current map, clicks on the world, background and quitting.</summary>
[LuaVisible]
public sealed partial class GameMain : Component
{
    static GameMain? instance;

    /// <summary>While it is set, some commands are not sent.</summary>
    public static bool isInBattleServer;
    public static EPrepareEnterGame prepareEnterGameState;

    // Kept for scripts.
    public Dictionary<string, GameAvatar> forHitList = [];
    public HashSet<uint> autoAttackMarkHash = [];
    public int GuildeFightActiveMapId = 936;

    public MainPlayer m_SelfPlayer = new();
    public ScenePlayerManager m_PlayerMgr = null!;
    public SceneNpcManager m_NpcMgr = null!;
    public int DatiMapId = 931;
    public uint worldLv;
    public uint langMaxWorldLv;

    MapLoader? mapLoader;

    /// <summary>Valid once the managers have been created.</summary>
    public static GameMain getInstance() => instance!;

    /// <summary>
    /// getInstance hides the null with an exclamation mark, so whatever runs before this gets null
    /// in spite of the declared type.
    /// </summary>
    public override void OnCreated() => instance = this;

    public override void OnFirstFrame()
    {
        var events = EventManager.getInstance();
        events.Add(SceneEvent.MAPFILE_LOADED, onLoadSceneComplete);
        events.Add(SceneEvent.START_LOAD_SCENE, onInitMap);
        events.Add(SceneEvent.LOAD_MIRROR_MAP_START, onInitMirrorMap);
        events.Add(NetEvent.RECONNECT_SUCCEED, onReConnectSuccess);
        events.Add(FingerTouchEvent.GINGER_TOUCH_EVENT_FALSE, clickEventCheck);
        GameLogingUIMgr.getInstance().showProgress(100);
        SkillManager.getInstance().Init();
        AniNameMgr.initAllAniNames();
        AnimPriority.registerAnimPrioritys();
        // Package 2 is confirmed without asking the player only when all three switches are on.
        if (AppConst.isPzGame() && AppConst.useABModel && AppConst.autoDownload)
            DataManager.getInstance().onConfirmLoad(new SubPackageLoadSaveParam { packageId = 2 });
    }

    public override void OnFrame()
    {
        ZjGridManager.GetInstance().Update();
        World.getInstance().Update();
        EngineConfig.update();
        EventManager.getInstance().Update();
        // One frame leads to OnPressed or to PutOffRest, not to both, and outside the game state
        // to neither.
        if (Input.ButtonDown(0) && isGameState()) OnPressed();
        else if (Input.AnyKeyDown && isGameState()) PutOffRest();
        // This has to be polled, since nothing else ends a slowdown. At scale 0.5 the limit of 10
        // is counted in scaled seconds, about 20 real ones; at scale 0 unscaled time counts.
        RestoreTimeScale();
        CheckBackgroundTime();
    }

    public bool IsConnected() => NetSystem.getInstance().IsConnected();
    public bool isGameState() => GameStateMgr.getInstance().m_gameCurState == GameSceneState.STATE_GAME;

    public MapLoader getMapLoader()
    {
        if (mapLoader == null) mapLoader = Owner.GetOrAdd<MapLoader>();
        return mapLoader;
    }

    public void addDontDestroyOnLoad(SceneObject? root)
    {
        if (root != null) Objects.Stay(root);
    }

    public void destroyObject(SceneObject? obj)
    {
        if (obj == null) return;
        obj.Name = "destroy";
        Objects.Destroy(obj);
    }

    public string getPoolInfo() => GamePoolManager.getInstance().getPoolInfo();
    public void SetUseAssetObjectProxyPool(bool value) => GamePoolManager.getInstance().SetUseAssetObjectProxyPool(value);

    /// <summary>Hands a console line to the scripts' chat manager.</summary>
    public bool sendChatMsg(string cmd)
    {
        // True says nothing of success: ScriptManager.Call logs a failing script function and
        // returns null, which is dropped here.
        new ScriptManager("chatManager").Call("sendGmCmd", cmd);
        return true;
    }
}
