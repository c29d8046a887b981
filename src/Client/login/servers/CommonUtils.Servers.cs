/*
 * Shortcuts to the managers; a zone that is not listed has an empty name.
 */
namespace Client;

public static partial class CommonUtils
{
    public static string getServerName(uint platZone) => ServerListDataManager.getInstance().getServerInfo((int)platZone)?.name ?? "";

    public static void notifyCmdResultToSDK(string param) => SDKMgr.getInstance().notifyCmdResultToSDK(param);
}
