/*
 * Leads from the click on the enter button to the connection with the gateway. onEnterGameClick
 * needs a server list first, then goes through the publisher's login or through a name; both ways
 * meet in loginGameInternal, which puts the server's address into AppConst before it connects.
 * With debugForOutNet a web request comes in between, and its answer is handed to SDKMgr before
 * the connection begins. onGetCDNPath either joins the same way or returns to the login with
 * another content address.
 */
namespace Client;

public sealed partial class LoginUi
{
    const float LoginStateOutTime = 360;
    /// <summary>In bytes; the server takes no longer one.</summary>
    const int LongestAccountName = 48;

    void onEnterGameClick()
    {
        if (AppConst.singlePlayer)
        {
            MessageEventsMgr.getInstance().testCmd(3, 28);
            return;
        }
        if (!initLoginState)
        {
            // There is no server to enter yet: its list is asked for again, unless it is on its way.
            initServerList(ERequestServerListState.Get_AllServerList);
            UIManager.getInstance().ShowCenterMsg(GameTexts.ConnectingToServer);
            return;
        }
        if (AppConst.packWithSDK) EnterWithSDK();
        else EnterWithName();
    }

    void EnterWithSDK()
    {
        bool loggedIn = AppConst.sdkLoginStatus == (int)SDKLoginStatus.LoginStatus_LoginFromSdk;
        // On this branch no click enters the game: a player who is logged in is told that the
        // login expired, any other one loses the stored id and is asked to log in.
        if (AppConst.sdkVersion <= 19 && !AppConst.isQVGame())
        {
            if (loggedIn)
            {
                UIManager.Tell(LoginTexts.LoginExpired);
                return;
            }
            AppConst.clearUserId();
            requestLoginInLoginUI(false);
        }
        else if (GameTime.UnscaledNow - startTimer > LoginStateOutTime)
        {
            // Too much time has passed since startTimer, whatever the login status says. The timer
            // is renewed so that the next click isn't sent here again, and authString is emptied
            // because requestLoginInLoginUI changes the account only while it is empty.
            startTimer = GameTime.UnscaledNow;
            AppConst.authString = "";
            requestLoginInLoginUI(true);
        }
        else if (loggedIn) loginGameInternal();
        else requestLoginInLoginUI(false);
    }

    /// <summary>Null where nobody types a name.</summary>
    string? TypedName => inputAccountName.OrNull() is { Owner.Active: true } input ? input.Value.Trim() : null;

    void EnterWithName()
    {
        // The hall says who plays. Its ids may be longer than what the hidden field holds.
        string name = TypedName ?? AppConst.UserId;
        // Measured in bytes, so a name of fewer than 49 characters can still be too long.
        if (name.Length == 0 || Wire.BytesOf(name) > LongestAccountName)
        {
            UIManager.Tell(name.Length == 0 ? LoginTexts.EnterAccountName : LoginTexts.AccountNameTooLong);
            return;
        }
        // Loads the servers remembered for this name. False keeps the zone that is selected now,
        // instead of jumping to the one this name entered last.
        SetAccountInfo(name, false);
        Preferences.SetString("Account", Account);
        AppConst.setUserId(Account);
        loginGameInternal();
    }

    void loginGameInternal()
    {
        // The typed address counts only while its fields are visible. Both ways write to AppConst
        // only after their checks, so a refusal leaves the former server in place.
        if (!(ipEditGroup is { ActiveInScene: true } ? UseTypedServer() : UseChosenServer())) return;
        UserLog("loginGameInternal");
        connectToGateway();
    }

    bool UseTypedServer()
    {
        string address = inputIpText?.Value.Trim() ?? "";
        // The zone is read as unsigned, so "-1" is refused; the port only has to be a whole
        // number.
        if (address.Length == 0 || !int.TryParse(inputPortText?.Value, out int port) || !uint.TryParse(inputZoneText?.Value, out uint zone))
        {
            Util.LogError($"no server: {address}:{inputPortText?.Value} zone {inputZoneText?.Value}");
            return false;
        }
        (AppConst.ipAddr, AppConst.port, AppConst.zone) = (address, port, zone);
        Preferences.SetString("TestServer_Ip", address);
        Preferences.SetString("TestServer_Port", port.ToString());
        Preferences.SetString("TestServer_Zone", zone.ToString());
        return true;
    }

    bool UseChosenServer()
    {
        // When the index leads to no zone, the recommended one is taken; without that either, the
        // click ends here.
        if ((ServerListDataManager.getInstance().getServerInfo(selectServerIndex) ?? SelectRecommended()) is not { } server) return false;
        // Accounts on the white list may enter during maintenance.
        if (server.state == EServerState.Maintain && !SDKMgr.getInstance().isWhiteAccount(AppConst.UserId))
        {
            UIManager.getInstance().ShowCenterMsg(LoginTexts.ServerClosed);
            return false;
        }
        (AppConst.ipAddr, AppConst.port, AppConst.zone, AppConst.gamezone, AppConst.servername) =
            (server.IP, server.Port, server.platzone, server.gamezone, server.name);
        return true;
    }

    void connectToGateway()
    {
        if (!AppConst.debugForOutNet)
        {
            beginConnectToGateway();
            return;
        }
        // An id of 0 is sent as 1.
        string address = PHPUrls.getTestVerifyUrl(AppConst.getGID() == 0 ? 1 : AppConst.getGID(), AppConst.getPID() == 0 ? 1 : AppConst.getPID(), Account);
        // Stays on until onTestLoginEndAction, which switches it off first, for success and
        // failure alike.
        UIManager.getInstance().SetLoadingIconActive(true);
        StartCoroutineCom.getInstance().DoStartCoroutine(address, (ok, bytes, from) => onTestLoginEndAction(ok, ok ? JCode.GetString(bytes!) : "", from), this, 1);
    }

    // The answer holds credentials: it goes to no log.
    void onTestLoginEndAction(bool ok, string text, string address)
    {
        UIManager.getInstance().SetLoadingIconActive(false);
        if (!ok)
        {
            UIManager.Tell(GameNetProxy.getLoginErrorMsg(GameNetProxy.TimedOut));
            return;
        }
        // Has to come before the connection, which follows at once.
        SDKMgr.getInstance().onLogin(text);
        beginConnectToGateway();
    }

    public static void beginConnectToGateway()
    {
        GameLogingUIMgr.getInstance().setState(GameLodingStep.STAT_BEGIN_CONNEC_TO_GATE);
        if (AppConst.singlePlayer) MessageEventsMgr.getInstance().testCmd(16, 1);
        else MessageEventsMgr.getInstance().beginConnectToGateway();
        GameDataStatisticsNetSystem.reportGameData(GameDataStatisticsNetSystem.EReprotStep.CLICK_ENTERGAME);
    }

    /// <summary>Nothing asks for the content's address at the login any more.</summary>
    public void checkCdnPath() => connectToGateway();

    /// <summary>The answer to a question for the content's address: another one than before starts the login anew from there.</summary>
    public void onGetCDNPath(bool got, string result, string address)
    {
        if (AppConst.debugForOutNet && !got) UIManager.getInstance().ShowHintMsg(address + " request fail");
        UserLog($"onGetCDNPath geted:{got} result:{result} wwwpath:{address}");
        // An empty answer stands for innerCDN. The raw answer is compared too, so an empty one
        // also counts as unchanged while CDNPath is still empty.
        string path = result.Length > 0 ? result : AppConst.innerCDN;
        if (result == AppConst.CDNPath || path == AppConst.CDNPath)
        {
            connectToGateway();
            return;
        }
        // Stored before the return to the login: when the same answer comes again it matches, and
        // the login goes on instead of starting over.
        AppConst.CDNPath = path;
        GameMain.getInstance().ReturnLogin();
    }
}
