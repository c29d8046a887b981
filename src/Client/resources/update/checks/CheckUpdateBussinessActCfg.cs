/*
 * Fetches and runs two Lua scripts while the game is running; CheckUpdateAppSelf only creates the
 * component and gives it an address. beginCheckResVersion starts a coroutine that compares the
 * server's version text with the version in force and with the stored one. If neither will do,
 * both scripts are downloaded, and the callback of each runs and stores it. The last callback
 * records the version, provided that both were accepted. Stored or fresh, a script has to pass the
 * checksum test in RunIfGenuine before it runs.
 */
using System.Collections;

namespace Client;

/// <summary>
/// Brings the activities up to date: two scripts of the activity server, which run once their checksums match. Its version
/// text names them: "version;checksum;checksum".
/// </summary>
public sealed class CheckUpdateBussinessActCfg : Component
{
    const string VersionFileName = "activeVer.txt";

    static readonly string[] activeCfgNameArr = ["ActivePackage.lua", "newActive.lua"];

    string curVersion = "";
    string updateServerAdrr = "";
    /// <summary>The version whose scripts have run since the start.</summary>
    string? inForce;
    /// <summary>
    /// Script downloads still under way. Failed ones are counted down too, or beginCheckResVersion
    /// would stay blocked.
    /// </summary>
    int running;

    public void setUpdateServerAddr(string updateAddr) => updateServerAdrr = updateAddr;

    /// <summary>What the scripts call, after the login and from time to time.</summary>
    public void beginCheckResVersion()
    {
        if (updateServerAdrr.Length == 0 || running > 0 || !AppConst.needUpdateRes()) return;
        curVersion = getLoalVersion();
        StartRoutine(DownloadCfgVersion($"{updateServerAdrr}/{VersionFileName}?v={FileCDNTag.getAppVersionTag()}"));
    }

    public string getLoalVersion() => GameFileUtil.isFileExistInPersist(VersionFileName) ? GameFileUtil.readTextFromPersist(VersionFileName) : "";

    IEnumerator DownloadCfgVersion(string serverVersionUrl)
    {
        Util.Log(serverVersionUrl);
        var request = new UrlLoader(serverVersionUrl);
        yield return request;
        if (request.Error != null)
        {
            Util.LogWarning("activity version: " + request.Error);
            yield break;
        }
        var version = request.Text;
        if (version.Length == 0) Util.LogError("活动配置版本为空");
        // The version in force needs no second run. If only the stored version matches, the stored
        // scripts are run, and when one of them fails the code goes on to download both.
        if (version == inForce || version == curVersion && RunStored())
        {
            inForce = version;
            Util.Log("校验活动配置成功，无更新");
            yield break;
        }
        running = activeCfgNameArr.Length;
        var accepted = 0;
        for (var i = 0; i < activeCfgNameArr.Length; i++)
        {
            // A copy for each pass: the callbacks run later, and a shared i would have moved past
            // the end of the array by then.
            var script = i;
            var url = $"{updateServerAdrr}/{activeCfgNameArr[i]}?v={Uri.EscapeDataString(version)}";
            Util.Log("begin download " + url);
            StartRoutine(DownLoadGameFileUtil.DownLoad(url, www =>
            {
                if (www.Error != null) Util.LogWarning($"{activeCfgNameArr[script]}: {www.Error}");
                else if (RunIfGenuine(script, www.Bytes, version, url))
                {
                    accepted++;
                    UIMiscUtils.writeBytesToLocal(www.Bytes, activeCfgNameArr[script]);
                }
                // Only the last callback gets past this line, and only with both scripts accepted.
                // With one of two, no version is recorded.
                if (--running > 0 || accepted < activeCfgNameArr.Length) return;
                // Recorded last: a script that failed is fetched again.
                curVersion = inForce = version;
                Storage.TryWrite(VersionFileName, () => GameFileUtil.writeTextToPersist(version, VersionFileName));
            }));
        }
    }

    /// <summary>False when a script isn't here as it was published.</summary>
    bool RunStored()
    {
        var sound = true;
        for (var i = 0; i < activeCfgNameArr.Length; i++)
        {
            var name = activeCfgNameArr[i];
            // &= evaluates its right side even when sound is already false, so the second script
            // is tried after the first has failed.
            sound &= Storage.ReadBytes(StorageRoot.Persistent, name) is { } data && RunIfGenuine(i, data, curVersion, $"{updateServerAdrr}/{name}");
        }
        return sound;
    }

    static bool RunIfGenuine(int script, byte[] data, string version, string url)
    {
        var name = activeCfgNameArr[script];
        var checksums = version.Trim().Split(';');
        // The first field is the version, so script 0 belongs to field 1. With "7;aa;bb" the
        // scripts must match "aa" and "bb"; "7;aa" has nothing for the second script, which is
        // refused.
        if (checksums.Length <= script + 1 || DownloadManager.ChecksumOf(data) != checksums[script + 1])
        {
            Util.LogError($"{name} has a wrong checksum: {url}");
            return false;
        }
        try
        {
            GameLuaClient.GetMainLuaState()?.DoText(System.Text.Encoding.UTF8.GetString(data), name);
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, name);
            return false;
        }
        EventManager.getInstance().Send("updateActivePackageCfg", url);
        return true;
    }
}
