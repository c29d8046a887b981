namespace Client;

public sealed partial class LoginUi
{
    const string ServerIndexName = "ServerIndex";
    const int Remembered = 10;
    /// <summary>Stands for the server that is selected now.</summary>
    const int CurrentSelection = int.MaxValue;

    /// <summary>The account whose servers are remembered.</summary>
    public static string Account = "";
    /// <summary>The chosen zone; -1 before any choice, 0 when there was none to choose.</summary>
    public static int selectServerIndex = -1;
    /// <summary>The zones that the account entered last, the oldest first.</summary>
    public static List<int> lastServerInfo = [];

    public static string getKestory(string key) => $"{Account}_{key}";

    public static void SetAccountInfo(string account, bool refreshSelectServer)
    {
        if (Account == account) return;
        Account = account;
        lastServerInfo.Clear();
        foreach (string part in Preferences.GetString(getKestory(ServerIndexName)).Split(','))
            if (int.TryParse(part, out int zone) && !lastServerInfo.Contains(zone)) lastServerInfo.Add(zone);
        if (!refreshSelectServer || lastServerInfo is not [.., not 0 and var last] || last == selectServerIndex) return;
        selectServerIndex = last;
        EventManager.getInstance().Send(SELECT_SERVER_INDEX);
    }

    /// <summary>The account has entered this zone.</summary>
    public static void saveLastSelServer(int zoneID)
    {
        if (zoneID == CurrentSelection) zoneID = selectServerIndex;
        selectServerIndex = zoneID;
        lastServerInfo.Remove(zoneID);
        lastServerInfo.Add(zoneID);
        if (lastServerInfo.Count > Remembered) lastServerInfo.RemoveRange(0, lastServerInfo.Count - Remembered);
        Preferences.SetString(getKestory(ServerIndexName), string.Join(',', lastServerInfo));
    }

    /// <summary>Asks the publisher's service for an account; without one there is nothing to ask.</summary>
    void requestLoginInLoginUI(bool changeAccount)
    {
        if (!AppConst.packWithSDK) return;
        if (AppConst.changeAccontByVOVorivo)
        {
            AppConst.changeAccontByVOVorivo = false;
            return;
        }
        bool force = changeAccount;
        if (!changeAccount && AppConst.loginWithReturnFromGame)
        {
            AppConst.loginWithReturnFromGame = false;
            force = true;
        }
        if (AppConst.changeAccountFromSDK)
        {
            AppConst.changeAccountFromSDK = false;
            AppConst.authString = "";
        }
        else if (!force)
        {
            SDKMgr.getInstance().requestLogin(getLoginCheckServer());
            return;
        }
        if (AppConst.authString.Length == 0) SDKMgr.getInstance().changeAccount();
    }

    static string getLoginCheckServer() =>
        DataManager.getInstance().getGameSundryConfig().loginCheckServer is { Length: > 0 } ? DataManager.getInstance().getCheckUrl() : "";

    bool onLoginNotify(string eventName, object? data)
    {
        if (lastUserId != AppConst.UserId) (lastUserId, userLoadInfos) = ("", null);
        // The service may log in after the list has come, and into another account than before.
        if (initLoginState && AppConst.packWithSDK) SetAccountInfo(AppConst.UserId, true);
        if (requestServerListMark) return true;
        if (!initServerList(ERequestServerListState.SDK_GetNotice)) return false;
        initLoadLoginIcon();
        // An empty panel would only stand in the way until the words come.
        noticeAwaited = true;
        requestServerListMark = true;
        return true;
    }

    bool onGameIDAndPidSet(string eventName, object? data)
    {
        onLoginNotify(eventName, data);
        return true;
    }

    void onAccountBtnClick()
    {
        AppConst.clearUserId();
        requestLoginInLoginUI(true);
    }
}
