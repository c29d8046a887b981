/*
 * Brings the client back to the server after a lost connection, or back to the login when that
 * fails. A disconnect sets WaitReConnecting; StepReconnect, called from Update, then starts
 * attempts at growing distances, and their callbacks either begin the login or go back to waiting.
 * One deadline covers the attempts; once it has passed, a last one goes out and GiveUp shows the
 * ReConnect window or returns to the login. onReConnect sends the requests kept while offline.
 * reLogin starts the login anew on the player's wish, and ReturnLogin takes the game down.
 */
using System.Net.Sockets;

namespace Client;

/// <summary>
/// ReConnectStop is final for the automatic attempts: neither a lost connection nor a late callback
/// leads out of it, just resetReConnectState or reConnectLogin.
/// </summary>
public enum EReConnectState { NotConnecting = 0, WaitReConnecting = 1, ReConnecting = 2, ReLoginConnect = 3, ReConnectStop = 4 }

public sealed partial class MessageEventsMgr
{
    /// <summary>
    /// In frames. Each attempt adds MoreSpace, so the spacing grows from 40 to 70, then 100.
    /// </summary>
    const int FirstSpace = 40;
    const int MoreSpace = 30;

    EReConnectState _reConnectState;
    /// <summary>Game time at which the attempts end; 0 when there is no limit.</summary>
    float sysTryConnectTimeOut;
    int reConnectSpace = FirstSpace;
    int lastStepFrame;
    string reConnectErrorMsg = "";

    public EReConnectState reConnectState
    {
        get => _reConnectState;
        private set
        {
            _reConnectState = value;
            Util.Log($"set reconnect state:{value}");
        }
    }

    static bool InGame => GameStateMgr.getInstance().m_gameCurState == GameSceneState.STATE_GAME;

    public bool isReConnecting() => reConnectState != EReConnectState.NotConnecting;

    public void resetReConnectState() => EndAttempts(EReConnectState.NotConnecting);
    public void reConnectLogin() => EndAttempts(EReConnectState.ReLoginConnect);
    public void reConnectStop() => EndAttempts(EReConnectState.ReConnectStop);

    public void setWaitReConnect()
    {
        if (reConnectState != EReConnectState.ReConnectStop) reConnectState = EReConnectState.WaitReConnecting;
    }

    public void beginConnectToGateway()
    {
        resetReConnectState();
        GameNetProxy.getInstance().beginConnectToGateway();
    }

    void EndAttempts(EReConnectState state)
    {
        reConnectState = state;
        sysTryConnectTimeOut = 0;
    }

    /// <summary>
    /// Data of true means that no reconnect is wanted; anything else, null included, asks for one.
    /// </summary>
    bool onDisconnected(string eventName, object? data)
    {
        if (data is not true) reConnnect();
        return true;
    }

    /// <summary>A connection that breaks again while the login runs is tried again too; only the end of all attempts is final.</summary>
    void reConnnect()
    {
        if (reConnectState is not (EReConnectState.NotConnecting or EReConnectState.ReLoginConnect)) return;
        // One deadline for the whole chain: with a loss at 100 and SysReConnectTime 10 it is 110,
        // and a login that breaks at 106 does not move it.
        if (sysTryConnectTimeOut == 0) sysTryConnectTimeOut = GameTime.Now + DataManager.getInstance().SysReConnectTime;
        reConnectSpace = FirstSpace;
        if (GameMain.isInBattleServer)
        {
            GameNetProxy.getInstance().clearGameData();
            GameNetProxy.getInstance().setUserSSIDLogin(true);
        }
        reConnectState = EReConnectState.WaitReConnecting;
    }

    void StepReconnect()
    {
        if (reConnectErrorMsg.Length > 0)
        {
            UIManager.getInstance().ShowCenterMsg(reConnectErrorMsg);
            reConnectErrorMsg = "";
        }
        // While power is saved not every frame comes here, so the exact multiple may be missed.
        int frame = GameTime.Frame;
        // With a spacing of 40, a step from frame 79 to 81 changes the quotient from 1 to 2, so
        // the attempt is due although 80 was skipped.
        bool due = frame / reConnectSpace != lastStepFrame / reConnectSpace;
        lastStepFrame = frame;
        if (!due || reConnectState != EReConnectState.WaitReConnecting) return;
        // Read before reConnectStop sets the deadline to 0. It counts just when an attempt is due,
        // so one attempt still goes out after the time has passed.
        bool last = sysTryConnectTimeOut != 0 && GameTime.Now > sysTryConnectTimeOut;
        // Before the connect, which may be there at once: a login that went on behind the question would close it.
        if (last) reConnectStop();
        else reConnectState = EReConnectState.ReConnecting;
        NetSystem.getInstance().beginConnnect(AppConst.ipAddr, AppConst.port, onReConnectConnectSuccess, onReConnectConnectTimeOut);
        reConnectSpace += MoreSpace;
        if (last) GiveUp();
    }

    void GiveUp()
    {
        if (!InGame)
        {
            UIManager.getInstance().ShowCenterMsg("服务器连接失败");
            ReturnLogin(true);
        }
        else if (!UIManager.getInstance().IsShow("ReConnect")) UIManager.getInstance().Show("ReConnect", 0);
    }

    void onReConnectConnectSuccess(TcpClient? client)
    {
        // The attempts ended while this connect was under way, so its connection is closed and no
        // login follows.
        if (reConnectState == EReConnectState.ReConnectStop)
        {
            NetSystem.getInstance().ClientCloseServer();
            return;
        }
        try
        {
            if (client is { Connected: true })
            {
                // The deadline stays until the login is through: it may fail as well.
                reConnectState = EReConnectState.ReLoginConnect;
                GameNetProxy.getInstance().onReConnectConnectSuccess();
                return;
            }
        }
        catch (Exception e)
        {
            Util.LogError(e.ToString());
        }
        // Reached without a connection or after an exception at the start of the login; the next
        // due step tries again.
        setWaitReConnect();
    }

    void onReConnectConnectTimeOut() => setWaitReConnect();

    /// <summary>The role's data begin to arrive again: what was asked for while offline is sent now.</summary>
    public void onReConnect()
    {
        EventManager.getInstance().Send(NetEvent.RECONNECT_SUCCEED);
        // The list is swapped first, so a request kept during the sending lands in the new list
        // and does not disturb the walk.
        List<CacheCmdBase> kept = m_caechRequestList;
        m_caechRequestList = [];
        for (int i = 0; i < kept.Count; i++)
        {
            if (!NetSystem.getInstance().IsConnected())
            {
                // Lost again: of five, with two sent, the last three go back ahead of newer ones,
                // so the order stays.
                m_caechRequestList.InsertRange(0, kept.GetRange(i, kept.Count - i));
                return;
            }
            kept[i].SendCacheCmd();
        }
    }

    /// <summary>The login from the start, asked for by the player.</summary>
    public void reLogin()
    {
        // The server may have asked for it, and wait on the old connection.
        if (NetSystem.getInstance().IsConnected() && !isReConnecting()) NetSystem.getInstance().ClientCloseServer();
        if (!NetSystem.getInstance().IsDisconnected())
        {
            reConnectErrorMsg = "正在尝试中,请稍候";
            return;
        }
        // From ReLoginConnect, a connection that breaks during this login starts the automatic
        // attempts, with a new deadline.
        reConnectLogin();
        GameNetProxy.getInstance().clearGameData();
        GameNetProxy.getInstance().setUserSSIDLogin(true);
        NetSystem.getInstance().beginConnnect(AppConst.ipAddr, AppConst.port, onReLoginConnectSuccess, onReLoginConnectTimeOut);
    }

    void onReLoginConnectSuccess(TcpClient? client)
    {
        if (client is { Connected: true }) GameNetProxy.getInstance().onReLoginConnectSuccess();
        else reConnectErrorMsg = "服务器连接失败";
    }

    /// <summary>
    /// Leaves just the message: the state stays ReLoginConnect, so StepReconnect does not try again
    /// by itself.
    /// </summary>
    void onReLoginConnectTimeOut() => reConnectErrorMsg = "服务器连接失败";

    public void ononConnectMethodLogin(ConnectMethodLoginCmdRspd value)
    {
        EventManager.getInstance().Send(NetEvent.CONNECT_METHOD_LOGIN, value.state);
        if (value.state == 0 && !beKicking) UIManager.getInstance().Show("ReConnect", 1);
    }

    bool onRunBackgroundTimeOut(string eventName, object? data)
    {
        if (!InGame) return false;
        Util.Log("切出后台超时,主动断开连接");
        NetSystem.getInstance().ClientCloseServer();
        ClearQueues();
        return true;
    }

    bool onLoinFromSDK(string eventName, object? data)
    {
        GameDataStatisticsNetSystem.reportGameData(GameDataStatisticsNetSystem.EReprotStep.LOGIN_SDK_CALLBACK);
        ReturnToLoginSafe();
        return true;
    }

    public void ReturnToLoginSafe()
    {
        if (Scenes.ActiveName != "TOV_Game") ReturnLogin(false);
    }

    /// <summary>Takes everything down and shows the login again. This is the way out of every trouble, so no step stops the others.</summary>
    public void ReturnLogin(bool clearAccount)
    {
        // After a takeover the account is cleared even when the caller wants to keep it.
        if (clearAccount || beKicking)
        {
            if (!AppConst.isPzGame()) AppConst.clearUserId();
            if (InGame) AppConst.loginWithReturnFromGame = true;
            AppConst.authString = "";
        }
        ShowDebugInPhone.HangleUserLog("ReturnToLogin");
        // Before the steps, because one of them closes the connection, and in this state
        // reConnnect ignores the loss.
        reConnectStop();
        UIManager ui = UIManager.getInstance();
        // Method groups fetch their target while the array is built, outside the try below; a
        // lambda fetches it when its step runs.
        Action[] steps =
        [
            GameNetProxy.getInstance().rqQuitGame,
            ui.ClearAllUI,
            () => { if (ui.m_titleManager != null) ui.m_titleManager.setTitleRootVisible(false, 2); },
            ui.ResetCanvas,
            ui.ClearBgObjectState,
            () => ResDownloader.getInstance().clearAllDownloads(),
            DataManager.getInstance().enterLogin,
            GameMain.getInstance().ReturnLogin,
            MagicManager.getInstance().OnDestroy,
            () => MainPlayer.ClearMoveDisabledState(true),
            ScenePlayerService.getInstance().onClearExpDefficiency,
            () => GameMain.getInstance().m_SelfPlayer.SubmitEnterGame = false,
            NetSystem.getInstance().ClientCloseServer,
            ClearQueues,
        ];
        foreach (Action step in steps)
        {
            try
            {
                step();
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, "return to login: ");
            }
        }
        // DispatchQueued takes nothing from the queue while this is true, so the next login would
        // get no answers.
        pauseProcessPacket = false;
        beKicking = false;
        ui.isShowChargeFirstEft = true;
        EquipDataManager.getInstance().isPopSealGuide = false;
        ui.hideFightEff();
    }
}
