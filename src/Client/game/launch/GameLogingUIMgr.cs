/*
 * Maps the loading of update check, login and game onto one bar that runs from 0 to 100. Loaders
 * report a step through setState, which stores it in loadstep and moves the bar at fixed points;
 * showProgress then reads loadstep to choose the stretch that a progress fills. So a step has to
 * be set before its progress is reported. The state in GameStateMgr decides between the login's
 * shares and the simpler split of the game. Without a bar in UIManager, the calls that would move
 * it do nothing.
 */
namespace Client;

/// <summary>The steps of connecting and loading, as the loading bar follows them.</summary>
public enum GameLodingStep
{
    STAT_BEGIN_CONNEC_TO_GATE = 1,
    STAT_BEGIN_LOAD_SELECT_MAP,
    STAT_BEGIN_LOAD_CHOICE_MAP,
    STAT_BEGIN_LOAD_CHOICE_UI,
    STAT_END_LOAD_CHOICEORSELECT_UI,
    STATE_STARTLOADAB,
    STATE_LOAD_MAPSCENEABING,
    STATE_LOADMAPSCENE_INAB,
    STATE_LOADMAPSCENE_END,
}

/// <summary>The shares of the bar that the phases of a login fill.</summary>
public static class LoginLoadPercent
{
    /// <summary>
    /// The four shares must add up to 100, since each getter starts where the phases before it end:
    /// bundles fill 10 to 67, the scene 67 to 97, the windows 97 to 100.
    /// </summary>
    public const int CONNECT_TO_GATE = 10;
    public const int LOAD_SCENEAB = 57;
    public const int LOAD_SCENEINAB = 30;
    public const int LOAD_UI = 3;

    public static int getNetWork() => CONNECT_TO_GATE;
    /// <summary>
    /// Progress runs from 0 to 1 and the fraction is cut off: 0.5 gives 28.5 + 10, so 38.
    /// </summary>
    public static int getSceneAb(float progress) => (int)(progress * LOAD_SCENEAB + CONNECT_TO_GATE);
    public static int getSceneInAb(float progress) => (int)(progress * LOAD_SCENEINAB + CONNECT_TO_GATE + LOAD_SCENEAB);
    public static int getLoadUI(float progress) => (int)(progress * LOAD_UI + CONNECT_TO_GATE + LOAD_SCENEAB + LOAD_SCENEINAB);
}

/// <summary>Turns loading steps and progress into positions of the one loading bar.</summary>
public sealed class GameLogingUIMgr
{
    /// <summary>The share of the bar that a map's bundle fills in the game.</summary>
    public const int SCENE_AB_LOAD_PERCENT = 75;

    static GameLogingUIMgr? sInstance;

    public GameLodingStep loadstep = GameLodingStep.STAT_BEGIN_CONNEC_TO_GATE;
    public float maxShowProgressCoff = 1;
    /// <summary>The login scene's message box.</summary>
    public MessageBox? messageBoxInWEXOLogin;

    public GameLogingUIMgr()
    {
        if (sInstance != null) throw new Exception("multi GameLoadingUIMgr");
        // The constructor registers the instance, so getInstance needs no assignment of its own.
        sInstance = this;
    }

    public static GameLogingUIMgr getInstance() => sInstance ?? new GameLogingUIMgr();

    /// <summary>
    /// Looked up on each use, because TOVLoginGame.init puts another bar into UIManager.
    /// </summary>
    static LoadingManager? Bar => UIManager.getInstance().m_LoadIngMgr.OrNull();
    static GameSceneState State => GameStateMgr.getInstance().m_gameCurState;

    public void setState(GameLodingStep stateIn, object? param = null)
    {
        // Stored for steps without a case too: STATE_LOADMAPSCENE_INAB moves nothing here but
        // changes what showProgress does.
        loadstep = stateIn;
        switch (stateIn)
        {
            case GameLodingStep.STAT_BEGIN_CONNEC_TO_GATE:
                Bar?.Show();
                Bar?.setPercenge(LoginLoadPercent.getNetWork(), 3000);
                setTipText(GameTexts.ConnectingToServer);
                break;
            case GameLodingStep.STAT_BEGIN_LOAD_SELECT_MAP or GameLodingStep.STAT_BEGIN_LOAD_CHOICE_MAP:
                if (param is true) UIManager.getInstance().SetLoadingIconActive(true);
                break;
            case GameLodingStep.STAT_END_LOAD_CHOICEORSELECT_UI:
                UIManager.getInstance().SetLoadingIconActive(false);
                Bar?.setPercenge(100, 5);
                break;
            case GameLodingStep.STATE_LOAD_MAPSCENEABING:
                // Comes boxed, from 0 to 1; null converts to 0. At 0.4 the bar goes to 32 in the
                // login state and to 30 in the game.
                var progress = Convert.ToSingle(param);
                Bar?.setPercenge(State == GameSceneState.STATE_LOGIN ? LoginLoadPercent.getSceneAb(progress) : (int)(progress * SCENE_AB_LOAD_PERCENT), 5);
                break;
            case GameLodingStep.STATE_LOADMAPSCENE_END:
                if (State == GameSceneState.STATE_LOGIN && GameStateMgr.getInstance().isTOVLoginGame) Bar?.setPercenge(100, 5);
                break;
        }
    }

    /// <summary>A progress of 0 to 100; 0 also shows the bar.</summary>
    public void showProgress(int progress, bool useSmallIcon = false, int curCount = 0, int totalCount = 0, long curloadfile = 0, long totalloadsize = 0)
    {
        if (Bar is not { } bar) return;
        var login = State == GameSceneState.STATE_LOGIN;
        if (loadstep == GameLodingStep.STATE_LOADMAPSCENE_INAB)
        {
            const int rest = 100 - SCENE_AB_LOAD_PERCENT;
            // Here progress runs to 100: 40 gives 10 + 57 + 12 = 79 in the login state and 75 + 10
            // = 85 in the game.
            bar.setPercenge(login ? LoginLoadPercent.getSceneInAb(progress / 100f) : (int)(SCENE_AB_LOAD_PERCENT + progress * rest / 100f), 5);
            return;
        }
        // Until the windows' step has ended, the login's bar follows setState instead.
        if (login && loadstep != GameLodingStep.STAT_END_LOAD_CHOICEORSELECT_UI) return;
        if (progress == 0)
        {
            bar.Show();
            // That step already sent the bar to 100; a progress of 0 must not pull it back.
            if (login) return;
        }
        bar.setPercenge((int)(maxShowProgressCoff * progress), getLoadStep(), false, curCount, totalCount, curloadfile, totalloadsize);
    }

    /// <summary>Frames in which the bar reaches its place.</summary>
    public int getLoadStep() => State == GameSceneState.STATE_CHECK_UPDATE ? 5 : 1;

    public void showSecProgress(int progress)
    {
        if (State == GameSceneState.STATE_CHECK_UPDATE) Bar?.setPercenge(progress, 1, true);
    }

    public void setTipText(string text) => Bar?.setLoadingInfo(text);

    /// <summary>Before the table of texts is there, the line goes on saying what it said.</summary>
    public void updateTipText()
    {
        if ((State == GameSceneState.STATE_CHECK_UPDATE ? GameTexts.LookingForUpdates : GameTexts.Loading) is { Length: > 0 } text) setTipText(text);
    }

    public void setShowProgress2Num(bool showUpdate2) => Bar?.setShowProgress2Num(showUpdate2);
    public bool isLoadingShowing() => Bar?.isProgressShowing() ?? false;
}
