namespace Client;

/// <summary>The publisher's web services. Paths and query keys are fixed, the hosts are settings.</summary>
public static class PHPUrls
{
    /// <summary>The test services of the local network.</summary>
    public static string LanService = "http://127.0.0.1:20480";
    /// <summary>The publisher's services; several hosts for one service are separated by ";".</summary>
    public static string SdkService = "http://127.0.0.1:20480/sdk";
    public static string LoginService = "http://127.0.0.1:20480";
    public static string ApiService = "http://127.0.0.1:20480";

    public static string getRandomUrl(string checkurl)
    {
        var all = checkurl.Split(';');
        return all[Rng.Int(0, all.Length)];
    }

    public static string getAppTagUrl()
    {
        if (DataManager.getInstance().getUpdateServerConfig().appTagUrl is { Length: > 0 } configured) return configured;
        return AppConst.innerNetWork ? LanService + "/php/mysdk/getAppTag.php" : getRandomUrl(SdkService) + "/getAppTag.php";
    }

    public static string getCdnPhpUrl() => $"{getRandomUrl(SdkService)}/getcdn.php?gamezone={AppConst.gamezone}";

    public static string getAbCollectorUrl(int rolelevel, string abname, string username) =>
        $"{LanService}/php/collect/ab.php?rolelevel={rolelevel}&abname={Safe(abname)}&username={Safe(username)}";

    public static string getTestVerifyUrl(uint testGID, uint testPID, object? obj) =>
        $"{(AppConst.innerNetWork ? LanService + "/php" : LoginService)}/mysdk/verifyTokenMySDKtest.php?pid={testPID}&gid={testGID}&userid={Safe(obj)}";

    /// <summary>Where the publisher's stand-in takes the player's money.</summary>
    public static string getPayUrl(string account, long role, string product) =>
        $"{LoginService}/mysdk/pay?uid={Safe(account)}&sign={UIMiscUtils.getSign(account)}&charid={role}&product={Safe(product)}";

    public static string getDeviceTransCollectUrl(string uuid, string collectpath, int step) =>
        $"{(AppConst.innerNetWork ? LanService + "/php" : ApiService)}/collect/collect.php?uuid={Safe(uuid)}&path={Safe(collectpath)}&step={step}";

    static string Safe(object? value) => Uri.EscapeDataString(value?.ToString() ?? "");
}
