namespace Client;

/// <summary>A manager whose data belongs to the current role and is dropped on the return to login.</summary>
public interface IGameDataManager
{
    void onClearGameData();
}

/// <summary>Subscribers run when the application really quits.</summary>
public delegate void RealApplactionQuit();

/// <summary>The program-wide store: configuration read at start, state that several features share, and the road to the script side's data.
/// It also tells the scripts how far the game has come. Scripts may put other collections into its public fields.</summary>
[LuaVisible]
public sealed partial class DataManager
{
    public static readonly DateTime zeroTime = ServerClock.Start;
    public static RealApplactionQuit? realApplactionQuitFun;

    static DataManager? instance;

    readonly List<IGameDataManager> gameDataManagerList = [];
    bool _m_isSceneLoading = true;
    bool hasStartEnterGame;

    public static DataManager getInstance() => instance ??= new DataManager();

    public static void setInstance(DataManager value) => instance = value;

    /// <summary>Every assignment is announced, one of the same value too.</summary>
    public bool m_isSceneLoading
    {
        get => _m_isSceneLoading;
        set
        {
            _m_isSceneLoading = value;
            EventManager.getInstance().Send("SceneLoadingStateChange");
        }
    }

    public void addGameDataManager(IGameDataManager dataManager)
    {
        if (!gameDataManagerList.Contains(dataManager)) gameDataManagerList.Add(dataManager);
    }

    /// <summary>The return to login.</summary>
    [LuaHidden]
    public void enterLogin()
    {
        m_isMirrorLoading = false;
        m_isSceneLoading = false;
        onClearGameData();
        onLuaEnterLogin();
    }

    void onClearGameData()
    {
        fatigueDict.Clear();
        openFunDict.Clear();
        mapKillNpcDic.Clear();
        (onLineEnterLv, m_isNewCreatePlay, inTransferZoneState) = (0, false, false);
        // A manager that fails must not keep the others from forgetting the old role.
        foreach (var manager in gameDataManagerList.ToArray())
        {
            try
            {
                manager.onClearGameData();
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, $"{manager.GetType().Name}.onClearGameData");
            }
        }
        clearLuaCache();
    }

    [LuaHidden]
    public void onLuaEnterLogin() => TellScripts("EnterLogin");

    /// <summary>Once in a run of the program.</summary>
    [LuaHidden]
    public void startEnterGame()
    {
        if (luaDataManager == null || hasStartEnterGame) return;
        hasStartEnterGame = true;
        TellScripts("StartEnterGame");
    }

    [LuaHidden]
    public void enterGame()
    {
        if (luaDataManager == null) return;
        TellScripts("EnterGame");
        GameMain.getInstance().m_SelfPlayer.setAbScenceExcuTime(mapGuaJiTime);
    }

    [LuaHidden]
    public void setSceneState(int state) => TellScripts("SetGameSceneState", state);

    [LuaHidden]
    public void onTransferZone()
    {
        onLuaEnterLogin();
        TellScripts("ReEnterGame");
    }

    /// <summary>Empties the scene before a new map is set up.</summary>
    public void ClearSceneData()
    {
        SceneNpcManager.getInstance().Clear();
        ScenePlayerManager.getInstance().Clear();
        ClearSceneThings();
    }

    /// <summary>A new connection to the same map tells of everybody again: those who are still there keep their bodies.</summary>
    internal void ClearSceneForReconnect()
    {
        SceneNpcManager.getInstance().AwaitRecords();
        ScenePlayerManager.getInstance().AwaitRecords();
        ClearSceneThings();
    }

    void ClearSceneThings()
    {
        new ScriptManager("sceneMapDropManager").Call("Clear");
        PickUpBeizerEffectMgr.Present?.onClearGameData();
        ArenaPkManager.getInstance().LeaveStage();
        GameLuaClient.Tell(luaDataManager, "ClearSceneData");
    }

    public static void OnRealApplicationQuit() => realApplactionQuitFun?.Invoke();

    void TellScripts(string moment, params object?[] arguments)
    {
        if (luaDataManager == null) return;
        initLuaDataManager();
        GameLuaClient.Tell(luaDataManager, moment, arguments);
    }
}
