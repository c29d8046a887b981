/*
 * Offers login, payment, clipboard and role reports through one shared object. Its void methods
 * take their arguments and do nothing, so a caller gets no result and no callback from them.
 */
namespace Client;

public partial class SDKMgr
{
    static SDKMgr? _instance;

    /// <summary>
    /// Creates the object at the first call and returns the same one afterwards; no lock guards
    /// this, so first use belongs to one thread.
    /// </summary>
    public static SDKMgr getInstance() => _instance ??= new SDKMgr();

    [NotBuilt] public void notifyCmdResultToSDK(string param) { }
    [NotBuilt] public void onLoadConfig() { }
    [NotBuilt] public void onLogin(string loginParam) { }
    [NotBuilt] public void restartApp() { }
    [NotBuilt] public void exitGame() { }
    [NotBuilt] public void requestLogin(string checkurl) { }
    [NotBuilt] public void changeAccount() { }
    [NotBuilt] public void notifySdkOfGameInitOK() { }
    [NotBuilt] public void notifySDKOfGameClickKVB() { }
    [NotBuilt] public void notifyAndroidToCopy(string filename, string dstfilepath) { }
    [NotBuilt] public void gotoUrl() { }
    [NotBuilt] public void openUrl(string url, int method) { }
    [NotBuilt] public void copyToClipboard(string text) { }
    /// <summary>
    /// Answers false for each account, so callers take the way of an ordinary one.
    /// </summary>
    [NotBuilt] public bool isWhiteAccount(string userid) => false;
    [NotBuilt] public void charge(string goods, string currency, int flatzone, string servername, string extendParam, long roleid, string rolename, int rolelevel, float money, float moneyrate) { }
    [NotBuilt] public void onSubmitRoleInfo(int datatype, int serverId, string servername, long roleid, string rolename, int rolelevel, int balance, string partyname, int viplevel, long roleCTime, long roleLevelMTime, long zoneopentime) { }
}
