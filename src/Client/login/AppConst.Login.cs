/*
 * Keeps the account state of the login and answers questions about the edition from DataManager
 * and its update server configuration. setUserId stores the id, and clearUserId resets it together
 * with authString and the login status.
 */
namespace Client;

// The account, and what the built-in configuration says about the edition.
public static partial class AppConst
{
    /// <summary>The program's talk with the game hall.</summary>
    public static MsgHandler? PzMsgHandler;
    public static int sdkLoginStatus = (int)SDKLoginStatus.LoginStatus_None;

    public static void setUserId(string pUserId)
    {
        UserId = pUserId ?? "";
        // Null has become an empty string by now, and an empty id isn't reported; that lets
        // clearUserId reuse this method.
        if (UserId.Length > 0) GameDataStatisticsNetSystem.verifyAccCollectUseCmd(UserId);
    }

    public static void clearUserId()
    {
        authString = "";
        setUserId("");
        sdkLoginStatus = (int)SDKLoginStatus.LoginStatus_None;
    }

    public static bool isQVGame() =>
        (EVersionMark)DataManager.getInstance().getUpdateServerConfig().getGoodVersion() is EVersionMark.QuorvinTest or EVersionMark.Quorvin;

    public static bool isTestVersion() => DataManager.getInstance().isTestVersion();

    public static bool isCheckHaykor() => DataManager.getInstance().getUpdateServerConfig().getHaykorId() != 0;
}
