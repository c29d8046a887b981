/*
 * Turns requests of the game into named calls on the Android activity. Many methods write a line
 * to the user log and test whether the program runs in the editor and is packed with the SDK
 * before they call; the order differs, so a log line alone does not prove that a call went out.
 * Others, such as restartApp, openUrl and those that use Notify, do not ask for the packing. Two
 * tables live beside the calls: the products, filled by the constructor and read by charge, and
 * the accounts, which isWhiteAccount can only find after onLoadConfig has run.
 */
using System.Xml;

namespace Client;

/// <summary>The one place that calls the publisher's services. Their answers arrive at <see cref="SDKLoginProxy"/>.</summary>
public sealed partial class SDKMgr
{
    /// <summary>
    /// Set by the constructor and not by getInstance, so an object made directly with new is also
    /// the one that getInstance hands out.
    /// </summary>
    static SDKMgr? sInstance;

    /// <summary>The publisher's product for each charge key.</summary>
    readonly Dictionary<string, string> productIds = [];
    readonly List<string> whiteAccount = [];

    public SDKMgr()
    {
        // A second object would have its own account list, empty until loaded, so it is refused.
        if (sInstance != null) throw new InvalidOperationException("mulit SDKMgr error");
        sInstance = this;
        initProductIds();
    }

    public static SDKMgr getInstance() => sInstance ?? new SDKMgr();

    void initProductIds()
    {
        // The prefix is joined to each second value, so key 100 gives a product that ends in ".6".
        // Add throws on a repeated key, which would make the constructor fail.
        foreach (var (key, product) in new[]
        {
            ("100", "6"), ("101", "30"), ("102", "68"), ("103", "128"), ("104", "198"), ("105", "328"), ("106", "648"),
            ("108", "qrfl"), ("120", "zglb6"), ("121", "zglb18"), ("122", "zglb68"),
        }) productIds.Add(key, "com.tov." + product);
    }

    static bool InPublisherBuild => AppConst.packWithSDK && !AppConst.IsEditorPlatform();

    /// <summary>The accounts that may enter a server in maintenance. The server has the last word.</summary>
    public void onLoadConfig()
    {
        // Two levels are read: the whiteAccount elements, then their child elements, whatever
        // their names. OfType skips comments and text between them. Accounts are appended, so a
        // second load keeps those of the first.
        XmlElement config = ConfigXml.Parse(ConfigStreams.ReadText("stream/xml/whiteAccount"));
        foreach (XmlElement list in config.Children("whiteAccount"))
            foreach (XmlElement account in list.ChildNodes.OfType<XmlElement>()) whiteAccount.Add(account.GetAttribute("account"));
    }

    /// <summary>
    /// The comparison is exact, including upper and lower case.
    /// </summary>
    public bool isWhiteAccount(string userid) => whiteAccount.Contains(userid);

    public void requestLogin(string checkurl)
    {
        UserLog("call sdk: requestLogin");
        if (!InPublisherBuild) return;
        // Set before the call, so that a status written in response to the request comes later and
        // stands.
        AppConst.sdkLoginStatus = (int)SDKLoginStatus.LoginStatus_reqSDKtoLogin;
        AndroidActivity.Call("requestLogin", checkurl);
    }

    public void changeAccount()
    {
        // Tested before the log line, so the editor's log shows nothing, while a build without the
        // SDK still logs the request.
        if (AppConst.IsEditorPlatform()) return;
        UserLog("call sdk:changeAccount");
        if (!AppConst.packWithSDK) return;
        AppConst.sdkLoginStatus = (int)SDKLoginStatus.LoginStatus_reqSDKtoLogin;
        AndroidActivity.Call("changeAccount");
    }

    public void notifySdkOfGameInitOK()
    {
        if (!InPublisherBuild) return;
        UserLog("call sdk: notifySdkOfGameInitOK");
        AndroidActivity.Call("onNotifyGameOk");
    }

    public void restartApp()
    {
        if (AppConst.IsEditorPlatform()) return;
        UserLog("call sdk:restartApp");
        AndroidActivity.Call("restartApplication");
    }

    public void exitGame()
    {
        if (AppConst.packWithSDK) AndroidActivity.Call("exitGame");
    }

    public void commonCollect(string goods, string currency, int flatzone, string servername, string extendParam, long roleid, string rolename,
        int rolelevel, int money, float moneyrate)
    {
        UserLog($"call sdk:commonCollect {goods} {currency} {flatzone}");
        if (!InPublisherBuild) return;
        // A failed report becomes a warning and does not reach the caller. The other calls have no
        // such guard, so their exceptions go through.
        try
        {
            AndroidActivity.Call("commonCollect", goods, currency, flatzone, servername, extendParam, roleid, rolename, rolelevel, money, moneyrate);
        }
        catch (Exception e)
        {
            EngineLog.Warning("commonCollect: " + e.Message);
        }
    }

    /// <summary>Asks the publisher to take the money. A charge key without a product fails before anything is asked.</summary>
    public void charge(string goods, string currency, int flatzone, string servername, string extendParam, long roleid, string rolename,
        int rolelevel, float money, float moneyrate)
    {
        const uint HundredthsGame = 8887, HundredthsPublisher = 8888;
        if (AppConst.IsEditorPlatform()) return;
        UserLog($"call sdk:charge {goods} {currency} {flatzone}");
        if (!AppConst.packWithSDK) return;
        // Only when both ids match is the amount multiplied: 6 goes out as 600. For other pairs it
        // goes out as it came.
        if (AppConst.getGID() == HundredthsGame && AppConst.PID == HundredthsPublisher) money *= 100;
        // The charge key in extendParam is replaced by its product here. An unknown key throws
        // while the arguments are built, hence before the call; in the editor or without the SDK
        // this line is not reached. A rate of 0 goes out as 10.
        AndroidActivity.Call("charge", goods, currency, flatzone, servername, productIds[extendParam], roleid, rolename, rolelevel, money,
            moneyrate == 0 ? 10f : moneyrate);
    }

    public void onSubmitRoleInfo(int datatype, int serverId, string servername, long roleid, string rolename, int rolelevel, int balance,
        string partyname, int viplevel, long roleCTime, long roleLevelMTime, long zoneopentime)
    {
        if (AppConst.IsEditorPlatform()) return;
        UserLog($"call sdk:onSubmitRoleInfo {datatype} {serverId} {zoneopentime}");
        if (AppConst.packWithSDK)
            AndroidActivity.Call("submitRoleData", datatype, serverId, servername, roleid, rolename, rolelevel, balance, partyname, viplevel, roleCTime, roleLevelMTime);
    }

    public void showToTK()
    {
        if (InPublisherBuild) AndroidActivity.Call("showToTK");
    }

    public void notifyCmdResultToSDK(string param)
    {
        if (AppConst.IsEditorPlatform()) return;
        UserLog("call sdk:notifyCmdResultToSDK");
        if (!AppConst.packWithSDK) return;
        UserLog("notifyCmdResult0 " + param);
        // Needs version 20 or higher as well as isQVGame. If the log has notifyCmdResult0 without
        // notifyCmdResult1, the call was left out here or threw.
        if (AppConst.sdkVersion <= 19 || !AppConst.isQVGame()) return;
        AndroidActivity.Call("notifyCmdResult", param);
        UserLog("notifyCmdResult1 " + param);
    }

    public void gotoUrl()
    {
        UserLog("call sdk:gotoUrl");
        EngineLog.Info(DataManager.getInstance().iosUpdateSelfAddr);
    }

    public void openUrl(string url, int method)
    {
        UserLog($"call sdk:openUrl {WebAddress.WithoutQuery(url)} {method}");
        // From version 30 on the activity is called with two arguments; below that, method is
        // dropped and only the address is passed.
        if (AppConst.sdkVersion > 29) AndroidActivity.Call("openUrl", url, method);
        else AndroidActivity.Call("openUrl", url);
    }

    public void notifyAndroidToCopy(string filename, string dstfilepath)
    {
        UserLog("notifyAndroidToCopy " + filename + dstfilepath);
        AndroidActivity.Call("notifyAndroidToCopy", filename, dstfilepath);
    }

    public void notifySDKOfGameClickKVB() => Notify("notifySDKOfGameClickKVB");
    public void showUAgreement() => Notify("showUAgreement");
    public void requestAgeAppropriateUrl() => Notify("requestAgeAppropriateUrl");
    public void onClickAgeAppropriate() => Notify("onClickAgeAppropriate");

    /// <summary>
    /// The text is both the log line and the name of the activity's method, so the callers' strings
    /// must match the Android side exactly.
    /// </summary>
    static void Notify(string method)
    {
        UserLog(method);
        AndroidActivity.Call(method);
    }

    public void copyToClipboard(string text)
    {
        if (string.IsNullOrEmpty(text)) return;
        // Below version 21 nothing is copied and the player sees a hint instead.
        if (AppConst.sdkVersion < 21) UIManager.getInstance().ShowHintMsg(LoginTexts.CantCopyTexts);
        else AndroidActivity.Call("CopyTextToClipboard", text);
    }

    static void UserLog(string text) => ShowDebugInPhone.HangleUserLog(text);
}
