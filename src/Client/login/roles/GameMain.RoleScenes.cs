/*
 * Moves the game between the login scene, role creation and role selection. Both role screens
 * follow one path: set the step, load the scene, show the window when the scene is there, and
 * close the other window once the new one has loaded. prepareEnterGameState keeps a scene that was
 * already asked for from being loaded again. Two ways lead back to the login:
 * enterLoginFromSelOrCreateRole from the role screens, and ReturnLogin, which also clears the data
 * of the running game.
 */
namespace Client;

public sealed partial class GameMain
{
    const string CreateRoleScene = "choice_avater/choice_avater";
    const string SelectRoleScene = "selectavater/select_avater";

    public int createRoleIndex;

    public void enterCreateRole(int index)
    {
        // Kept in a field because the window opens only after the scene has loaded, and
        // OnCreateRoleSceneLoaded hands it on then. It is updated even when the scene is already
        // the current one.
        createRoleIndex = index;
        GameLogingUIMgr.getInstance().setState(GameLodingStep.STAT_BEGIN_LOAD_CHOICE_MAP, index > 0);
        if (prepareEnterGameState == EPrepareEnterGame.ChoiceAvatar) return;
        loadKernaScene(CreateRoleScene, OnCreateRoleSceneLoaded, false, null);
        prepareEnterGameState = EPrepareEnterGame.ChoiceAvatar;
        EventManager.getInstance().Send(GameEvent.EnterSelOrCreateRole);
    }

    void OnCreateRoleSceneLoaded() => ShowRoleWindow(UINameDict.CreateRole, createRoleIndex);

    public void enterSelectRole(bool fromCreateRole)
    {
        var ui = UIManager.getInstance();
        ui.HideMessageBox();
        ui.Close(UINameDict.CreateRole);
        ui.Close(UINameDict.QuestionFeedbackUI);
        GameLogingUIMgr.getInstance().setState(GameLodingStep.STAT_BEGIN_LOAD_SELECT_MAP, fromCreateRole);
        // Only the loading depends on the state. The windows are closed and the login is hidden on
        // each call.
        if (prepareEnterGameState != EPrepareEnterGame.SelectAvatar)
        {
            loadKernaScene(SelectRoleScene, OnSelectRoleSceneLoaded, false, null);
            prepareEnterGameState = EPrepareEnterGame.SelectAvatar;
            EventManager.getInstance().Send(GameEvent.EnterSelOrCreateRole);
        }
        ui.SetUIActive(UINameDict.LoginUI, false, (int)EUIHideType.CommonOpt);
    }

    void OnSelectRoleSceneLoaded()
    {
        GameLogingUIMgr.getInstance().loadstep = GameLodingStep.STAT_BEGIN_LOAD_CHOICE_UI;
        ShowRoleWindow(UINameDict.SelectRoleUI, null);
    }

    void ShowRoleWindow(string name, object? data)
    {
        // Has to be registered before Show, so that an end of loading reported during Show isn't
        // missed.
        EventManager.getInstance().Add(UIEvent.UI_LOADM_END, onLoadUIEnd);
        var ui = UIManager.getInstance();
        ui.Show(name, data);
        if (ui.m_LoadIngMgr is { } bar) bar.setActive(false);
        // A window that isn't open after Show leaves the player with nothing to use, so the way
        // goes back to the login.
        if (!ui.IsOpen(name)) LaunchStop.BackToLogin(() => MessageEventsMgr.getInstance().ReturnLogin(false));
    }

    /// <summary>One of the two role windows is there: the other one goes.</summary>
    bool onLoadUIEnd(string eventName, object? data)
    {
        switch (data as string)
        {
            case UINameDict.CreateRole:
                UIManager.getInstance().Close(UINameDict.SelectRoleUI);
                break;
            case UINameDict.SelectRoleUI:
                UIManager.getInstance().Close(UINameDict.CreateRole);
                break;
            default:
                Util.LogErrorFormat("sth wrong on onLoadUIEnd:{0}", data);
                break;
        }
        // The listener serves one report, and ShowRoleWindow registers it anew for the next
        // window.
        EventManager.getInstance().Rem(UIEvent.UI_LOADM_END, onLoadUIEnd);
        GameLogingUIMgr.getInstance().setState(GameLodingStep.STAT_END_LOAD_CHOICEORSELECT_UI, null);
        return true;
    }

    public void enterLoginFromSelOrCreateRole()
    {
        GameStateMgr.getInstance().ShowScene(GameSceneState.STATE_NONE);
        var ui = UIManager.getInstance();
        ui.HideMessageBox();
        ui.Close(UINameDict.CreateRole);
        ui.Close(UINameDict.SelectRoleUI);
        NetSystem.getInstance().ClientCloseServer();
        // The connection was closed on purpose, so no attempt to restore it may go on.
        MessageEventsMgr.getInstance().reConnectStop();
        ResDownloader.getInstance().clearAllDownloads();
        LoadLoginScene();
    }

    /// <summary>
    /// With TOV_Game active and no map loading, an event is enough to restart the login; otherwise
    /// the login scene is loaded.
    /// </summary>
    public void ReturnLogin()
    {
        // The map that would have taken the old view away may never come.
        UIManager.getInstance().ClearPrintScreenLoadMap();
        GameStateMgr.getInstance().clearState();
        OnRemoveGameData();
        // A scene on its way would take the login's place.
        if (Scenes.ActiveName != "TOV_Game" || getMapLoader().IsLoading) LoadLoginScene();
        else EventManager.getInstance().Send(GameEvent.RESTART_WEXOLOGINGAME);
        m_SelfPlayer.StopMoveAndAttack("ReturnLogin", true, false);
        m_SelfPlayer.currPKValue = -1;
        isToBeNumberOneMap = false;
        MIRROR_EVENT = "";
        // A screenshot call still pending would otherwise run after the return to the login.
        CancelCalls(nameof(onSaveScreenshotSucc));
        // A body that is gone tells of no more steps.
        AudioManager.instance.OrNull()?.stopPlayerAniLoopSound();
        checkFpsCheck();
        // What follows is only for the low consumption state; steps needed on each return belong
        // above this line.
        if (!isLowConsumptionState) return;
        // Its window went with the others, and nobody else would end it.
        SetIsLowComsumptionState(false);
        EventManager.getInstance().Send(GameEvent.LowConsumptionStateChange);
    }

    void LoadLoginScene() => getMapLoader().LoadMap(Launcher.LoginScene, null, true, true, false, null, true);

    public void OnRemoveGameData()
    {
        currMapVo = null;
        GameNetProxy.getInstance().clearGameData();
        MessageEventsMgr.getInstance().Clear();
    }
}
