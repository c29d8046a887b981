/*
 * Logs the client in at the gateway and then at the game server, and hands the server's messages
 * to their handlers. beginConnectToGateway opens the first connection; onSuccessConnectGateway
 * prepares a request in a field, and OnFrame sends it. The gateway's answer reaches
 * onServerReturnLoginSucc, which closes that connection and opens the one to the game server, at
 * once or after a wait; the same callback then prepares the login there.
 * loginServerDataByServerNotify tells the two phases apart, so a new login has to clear it first.
 * After a reconnect, onReConnectConnectSuccess chooses the proof from what is still stored.
 */
using System.Globalization;
using System.Net.Sockets;
using System.Text;

namespace Client;

/// <summary>
/// The client's side of the login: gateway, game server, role, map. What a connect callback prepares is sent by the next
/// frame, and forgotten before it is sent: a request that can't be encoded must not come again with every frame.
/// </summary>
public sealed partial class GameNetProxy : Component
{
    const float ConnectWait = 1.5f;
    /// <summary>Stands for the server that is selected now.</summary>
    const int CurrentServer = int.MaxValue;
    const int HallPackage = 2;

    static GameNetProxy? instance;

    public static bool UseServerConnectWait;
    /// <summary>A role was created just now.</summary>
    public static bool isCreateUserEnter;

    /// <summary>
    /// Lets executeLogin prepare the tester login; cleared once the gateway has named a game
    /// server.
    /// </summary>
    bool userSSIDLogin;
    /// <summary>
    /// Index into createUserList. Zero is also the start value, so it means a choice only together
    /// with roleChosen.
    /// </summary>
    uint lastSelectedCharacterIndex;
    stPasswdLogonUserCmd? rqPasswdLoginCmd;
    stSignRequestLogin? signCmd;
    stRobotRequestLoginCmd? rotbotCmd;
    stPasswdLogonUserCmd? reConnectConnectSuccessPasswdLoginCmd;
    /// <summary>
    /// While set, it makes the next connection one to the game server. An accepted role list clears
    /// it, so a later reconnect falls back on the ticket.
    /// </summary>
    stServerReturnLoginSuccCmd? loginServerDataByServerNotify;
    /// <summary>
    /// Unlike the gateway's key it outlives the role list; each new ticket replaces the last.
    /// </summary>
    ReconnectPasswdLoginCmdRspd? reconnectPasswordLoginData;
    /// <summary>
    /// Time after which the game server may be called; zero means that no wait runs.
    /// </summary>
    float newServerConnectWaitTime;
    /// <summary>
    /// Counts from zero, while the job sent by onGetRandomName counts from one: index 0 asks for
    /// job 1.
    /// </summary>
    int iosVerfiyingCreatePlayerIndex;
    stLoginSelectUserCmd? selectUserCmd;
    SelectUserInfo? curSelectUserInfo;
    /// <summary>The player has chosen or created a role since the login: a reconnect enters with it again.</summary>
    bool roleChosen;
    /// <summary>The role or the map waits for files.</summary>
    bool awaitsPackage;

    public static GameNetProxy getInstance() => instance!;

    public override void OnCreated() => instance = this;

    public override void OnDestroyed()
    {
        // Takes the package listeners and the delayed load away; they could otherwise still call
        // this component after its end.
        clearGameData();
        if (instance == this) instance = null;
    }

    public void registerNetWork()
    {
        MessageEventsMgr net = MessageEventsMgr.getInstance();
        net.registerEvent<stUserInfoCmd>(onRecvSelectUserInfo);
        net.registerEvent<stNewUserInfoUserCmd>(onNewUserInfo);
        net.registerEvent<stSceneMapInitUserCmd>(onInitMap);
        net.registerEvent<stPrepareForEnterMapUserCmd>(onPrepareForEnterMap);
        net.registerEvent<stStartOfInitDataDataUserCmd>(onInitData);
        net.registerEvent<stEndOfInitDataDataUserCmd>(onInitData);
        net.registerEvent<rtRoleGetName>(onGetRandomName);
        net.registerEvent<rtLoginReturnCmd>(onLoginFail);
        net.registerEvent<rtServerToGetTime>(onServerToGetTime);
        net.registerEvent<stCmdsPackTimeBackCmd>(onCmdsPackTimeBackCmd);
        net.registerEvent<stServerReturnLoginSuccCmd>(onServerReturnLoginSucc);
        net.registerEvent<ReconnectPasswdLoginCmdRspd>(ticket => reconnectPasswordLoginData = ticket);
        net.registerEvent<ConnectMethodLoginCmdRspd>(net.ononConnectMethodLogin);
        net.registerEvent(1, 11, onOtherUserOffLine, typeof(BaseRespond));
        net.registerEvent<rtErrEntryPosAccCollectUserCmd>(onErrorPosCollect);
        net.registerEvent<rtShowPosListRobotUserCmd>(ZjGridManager.GetInstance().onShowPosListRobotUserCmd);
        net.registerEvent<rtBattleStateUserCmd>(state => GameMain.isInBattleServer = state.zoneType == 1);
        net.registerEvent<stNotifyUpdateCmd>(onVersionUpdate);
    }

    public void setUserSSIDLogin(bool value) => userSSIDLogin = value;

    /// <summary>Forgets the way to the game server, the reconnect ticket, and a role or a map that waits.</summary>
    public void clearGameData()
    {
        loginServerDataByServerNotify = null;
        reconnectPasswordLoginData = null;
        ClearDelayedLoad();
        // Lifts the packet pause too, which initMap, now no longer listening, would not do.
        EndPackageWaits();
    }

    public void rqQuitGame() => new rqQuitLoginCmd().SendCmd();

    public void beginConnectToGateway()
    {
        userSSIDLogin = true;
        // Otherwise GoOn could enter with the index of a role from another account.
        roleChosen = false;
        // All of it belongs to the account and the server that were here before.
        clearGameData();
        GameMain.isInBattleServer = false;
        // Comes after clearGameData: with an old server still stored, the success callback would
        // prepare the game server's login for the gateway.
        NetSystem.getInstance().beginConnnect(AppConst.ipAddr, AppConst.port, onSuccessConnectGateway, onTimeOutOfConnectGateway);
    }

    public override void OnFrame()
    {
        WatchAnswer();
        if (Take(ref rqPasswdLoginCmd) is { } login)
        {
            Ask(login);
            UserLog($"request password login flatID:{login.flatID} accName:{login.accName} flatZoneID:{login.flatZoneID} userID:{login.userID}");
        }
        if (Take(ref signCmd) is { } sign)
        {
            Ask(sign);
            UserLog("request sign login");
        }
        if (Take(ref rotbotCmd) is { } robot)
        {
            Ask(robot);
            UserLog("request robot login");
        }
        if (Take(ref reConnectConnectSuccessPasswdLoginCmd) is { } again) Ask(again);
        // Stays last, since it leaves the method whenever no wait has run out. With a wait set at
        // 20.0 the deadline is 21.5, and the first frame past it connects.
        if (newServerConnectWaitTime == 0 || GameTime.UnscaledNow <= newServerConnectWaitTime) return;
        newServerConnectWaitTime = 0;
        ConnectToGameServer();
    }

    static T? Take<T>(ref T? prepared) where T : class
    {
        T? taken = prepared;
        if (taken is null) return null;
        prepared = null;
        Util.Log(typeof(T).Name);
        return taken;
    }

    /// <summary>
    /// Does nothing when clearGameData has dropped the server during the wait.
    /// </summary>
    void ConnectToGameServer()
    {
        if (loginServerDataByServerNotify is { } server)
            NetSystem.getInstance().beginConnnect(server.domain, server.wdPort, onSuccessConnectGateway, onTimeOutOfConnectGateway);
    }

    // A connection is to the game server when the gateway has named one, otherwise to the gateway.
    void onSuccessConnectGateway(TcpClient? client)
    {
        // The callback may bring no client or an unconnected one; both count as a timeout.
        bool connected = client is { Connected: true };
        UserLog($"GameNetProxy {connected} {loginServerDataByServerNotify?.GetType().Name}");
        if (!connected) onTimeOutOfConnectGateway();
        else if (loginServerDataByServerNotify is { } server)
        {
            rqPasswdLoginCmd = LoginWith(server);
            UserLog("onSuccessConnectGateway send stPasswdLogonUserCmd");
        }
        else
        {
            executeLogin();
            UserLog("onSuccessConnectGateway executeLogin");
        }
    }

    void onTimeOutOfConnectGateway()
    {
        UIManager.getInstance().ShowCenterMsg("连接服务器错误");
        UserLog("connnect timeout");
    }

    static stPasswdLogonUserCmd LoginWith(stServerReturnLoginSuccCmd server) => new()
    {
        loginType = 1,
        flatID = server.myPlatID,
        accName = AppConst.UserId,
        flatZoneID = server.myPlatZoneID,
        userID = server.myUserID,
        secretKey = server.secretKey,
    };

    /// <summary>
    /// Only fills a field for OnFrame. The first case that fits wins: hall key, then the tester
    /// login for builds without SDK, then the authorisation text; with none of them the connection
    /// is closed and the player refused.
    /// </summary>
    void executeLogin()
    {
        // The hall's login key is proof enough.
        if (AppConst.PzMsgHandler is { openKey.Length: > 0 } && !MsgHandler.LOCAL_TEST)
        {
            loginWithSign();
            return;
        }
        if (!AppConst.packWithSDK && !AppConst.debugForOutNet)
        {
            if (userSSIDLogin) loginConnectWithRobot();
            return;
        }
        if (AppConst.authString.Length > 0)
        {
            loginWithSign();
            return;
        }
        NetSystem.getInstance().ClientCloseServer();
        Refuse(NotLoggedIn);
    }

    void loginWithSign()
    {
        // May be null when the authorisation text alone led here; openid and openkey are then sent
        // empty.
        MsgHandler? hall = AppConst.PzMsgHandler;
        // The authorisation text is the publisher's own and already made of keys and values.
        string token = $"{AppConst.authString}&sid={AppConst.zone}&regtime={AppConst.verifyacctime}&device={Device}&pid={AppConst.PID}&gid={AppConst.getGID()}"
            + $"&ptvip={AppConst.ptVip}&pf={Value(AppConst.PF)}&openid={Value(hall?.openID)}&openkey={Value(hall?.openKey)}";
        signCmd = new stSignRequestLogin { token = token, wsSize = SizeOf(token) };
    }

    void loginConnectWithRobot()
    {
        // Value keeps the account in its field: the name a&sid=9 travels as a%26sid%3D9 and can't
        // add a second sid.
        string token = $"uid={Value(AppConst.UserId)}&sid={AppConst.zone}&time=0&type=0&regtime={AppConst.verifyacctime}&device={Device}&pid={AppConst.PID}&gid={AppConst.getGID()}";
        rotbotCmd = new stRobotRequestLoginCmd { token = token, wsSize = SizeOf(token) };
    }

    static string Device => Value(GameDataStatisticsNetSystem.deviceUniqueIdentifier);

    /// <summary>
    /// Bytes, not characters, since wsSize goes ahead as the length of the text: a character of
    /// three bytes in UTF-8 counts 3. Above 65535 bytes the cast throws instead of wrapping.
    /// </summary>
    static ushort SizeOf(string token) => checked((ushort)Encoding.UTF8.GetByteCount(token));

    /// <summary>Keeps what a player typed from adding keys of its own; all other characters stay as they are.</summary>
    static string Value(string? text) => (text ?? "").Replace("%", "%25").Replace("&", "%26").Replace("=", "%3D");

    void onServerReturnLoginSucc(stServerReturnLoginSuccCmd server)
    {
        loginServerDataByServerNotify = server;
        AppConst.zone = server.myPlatZoneID;
        if (DataManager.getInstance().inTransferZoneState) LoginUi.saveLastSelServer(server.myPlatZoneID);
        Util.Log($"收到重连服务器消息 IP:{server.domain} Port:{server.wdPort}");
        // Without an address the present connection stays in use; zone and server data are stored
        // all the same.
        if (server.domain.Length == 0 || server.wdPort == 0) return;
        answerLeft = 0;
        GameDataStatisticsNetSystem.platZoneIDForReport = server.myPlatZoneID;
        userSSIDLogin = false;
        NetSystem.getInstance().ClientCloseServer();
        if (UseServerConnectWait) newServerConnectWaitTime = GameTime.UnscaledNow + ConnectWait;
        else ConnectToGameServer();
    }

    /// <summary>Prepares the login after an automatic reconnect: by the gateway's key, by the ticket, or from the start.</summary>
    public void onReConnectConnectSuccess()
    {
        // This key is there only until the role list is accepted; after that the ticket has to
        // serve, and it needs mainData because it holds no user id.
        if (loginServerDataByServerNotify is { } server) reConnectConnectSuccessPasswdLoginCmd = LoginWith(server);
        else if (reconnectPasswordLoginData is { } ticket && GameMain.getInstance().m_SelfPlayer.mainData is { } own)
        {
            reConnectConnectSuccessPasswdLoginCmd = new stPasswdLogonUserCmd
            {
                loginType = 1,
                flatID = ticket.flatID,
                accName = ticket.account,
                flatZoneID = ticket.flatZoneID,
                userID = own.tempID,
                secretKey = ticket.secretKey,
            };
        }
        else
        {
            // The gateway's answer cleared the flag; without it executeLogin would prepare nothing
            // in a tester build.
            userSSIDLogin = true;
            executeLogin();
        }
    }

    public void onReLoginConnectSuccess() => executeLogin();

    void onOtherUserOffLine(BaseRespond respond)
    {
        NetSystem.getInstance().ClientCloseServer();
        EventManager.getInstance().Send(SceneEvent.SCENE_OTHERUSEOFFLINE_SHOW);
        MessageEventsMgr.getInstance().beKicking = true;
        FunctionGuideModel.getInstance().endCurrentGuide(true);
        SendBack(Playing ? "您的帳號在其他設備上被登錄" : "此帳號正被使用中");
    }

    /// <summary>New content is out: compares it with what is here.</summary>
    public void onVersionUpdate(stNotifyUpdateCmd? data)
    {
        UserLog("onVersionUpdate");
        // The message itself is not read, so a caller may pass null.
        Owner.GetOrAdd<CheckUpdateRes>().checkNeedUpdate();
    }

    static void onErrorPosCollect(rtErrEntryPosAccCollectUserCmd data)
    {
        CheckPosEntry e = data.entrie;
        // The invariant culture keeps the decimal point, so that 1.5 can't become 1,5 next to the
        // comma between x and y.
        Util.LogWarning(string.Create(CultureInfo.InvariantCulture, $"错误坐标信息:type:{e.type} tempId:{e.tempId} pos:{e.x},{e.y}"));
    }

    static void UserLog(string text) => ShowDebugInPhone.HangleUserLog(text);
}
