namespace Client;

public enum GameSceneState { STATE_NONE, STATE_CHECK_UPDATE, STATE_LOGIN, STATE_GAME }

public enum CheckUpdateSubState { CheckUpdate_FirstCopy, CheckUpdate_UpdateDll, CheckUpdate_UpdateRes, CheckUpdate_UpdateResEnd }

/// <summary>One of the game's states, as a component on "SceneMgr".</summary>
public abstract class SceneBase : Component
{
    public int m_state;

    public virtual void Load() { }
    public virtual void Show() { }
    public virtual void Close() { }
}

/// <summary>Holds the game's state and the component that implements it.</summary>
public sealed class GameStateMgr
{
    static GameStateMgr? sInstance;
    static bool isInited;

    public CheckUpdateSubState checkUpdateState;
    public GameSceneState m_gameCurState;
    public SceneBase? m_Scene;
    /// <summary>The scene "Launcher/TOV_Game" is loaded.</summary>
    public bool isTOVLoginGame = true;
    SceneObject? m_SceneMgr;

    public GameStateMgr()
    {
        if (sInstance != null) throw new Exception("multi GameStateMgr");
        sInstance = this;
    }

    public static GameStateMgr getInstance() => sInstance ?? new GameStateMgr();

    public SceneObject? SceneMgr => m_SceneMgr.OrNull();

    public void init()
    {
        if (isInited && m_SceneMgr != null) return;
        isInited = true;
        m_SceneMgr = new SceneObject("SceneMgr");
        Objects.Stay(m_SceneMgr);
    }

    public SceneBase? getSceneByType(GameSceneState state) => state switch
    {
        GameSceneState.STATE_GAME => m_SceneMgr!.GetOrAdd<GameScene>(),
        GameSceneState.STATE_LOGIN => m_SceneMgr!.GetOrAdd<LoginScene>(),
        GameSceneState.STATE_CHECK_UPDATE => m_SceneMgr!.GetOrAdd<CheckUpdateScene>(),
        _ => null,
    };

    /// <summary>
    /// Loads the new state's component, closes the old one and shows the new one. <c>STATE_NONE</c> leaves the old
    /// component where it is; a later switch to its state finds it again.
    /// </summary>
    public bool ShowScene(GameSceneState _state)
    {
        if (_state == m_gameCurState) return true;
        m_gameCurState = _state;
        DataManager.getInstance().setSceneState((int)_state);
        var old = m_Scene;
        m_Scene = getSceneByType(_state);
        if (m_Scene == null)
        {
            if (_state != GameSceneState.STATE_NONE) Util.LogError("切换页面错误 ： " + _state);
            return false;
        }
        m_Scene.Load();
        if (old != null)
        {
            old.Close();
            Objects.Destroy(old);
        }
        m_Scene.Show();
        return true;
    }

    /// <summary>Between two states, with the loading bar at its start.</summary>
    public void clearState()
    {
        ShowScene(GameSceneState.STATE_NONE);
        if (UIManager.getInstance().m_LoadIngMgr.OrNull() is not { } bar) return;
        bar.setPercenge(0, 5);
        bar.Show();
    }
}
