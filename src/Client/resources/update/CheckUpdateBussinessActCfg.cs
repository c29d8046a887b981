/*
 * Compares the server's version text with the stored one each time beginCheckResVersion is called.
 * If they are equal, RunStored runs the scripts from the persistent folder; if not, both are
 * downloaded side by side, and each is run and then stored by its own callback. Either way a
 * script passes through RunIfGenuine. The callbacks share running and accepted, and the last one
 * records the new version if both scripts were accepted. setUpdateServerAddr must come first.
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
    /// <summary>
    /// Script downloads still under way; a new check is refused until it is back at 0.
    /// </summary>
    int running;

    public void setUpdateServerAddr(string updateAddr) => updateServerAdrr = updateAddr;

    /// <summary>What the scripts call; it does something only while the update check is open.</summary>
    public void beginCheckResVersion()
    {
        if (updateServerAdrr.Length == 0 || running > 0) return;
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
        if (version == curVersion)
        {
            Util.Log("校验活动配置成功，无更新");
            for (var i = 0; i < activeCfgNameArr.Length; i++) RunStored(i);
            yield break;
        }
        // Set for all scripts before the first starts, so that one finishing at once can't bring
        // it to 0 early.
        running = activeCfgNameArr.Length;
        var accepted = 0;
        for (var i = 0; i < activeCfgNameArr.Length; i++)
        {
            // Each callback needs its own copy, since i has moved on by the time a download ends.
            var script = i;
            var url = $"{updateServerAdrr}/{activeCfgNameArr[i]}?v={Uri.EscapeDataString(version)}";
            Util.Log("begin download " + url);
            StartRoutine(DownLoadGameFileUtil.DownLoad(url, www =>
            {
                if (www.Error != null) Util.LogWarning($"{activeCfgNameArr[script]}: {www.Error}");
                else if (RunIfGenuine(script, www.Bytes, version, url))
                {
                    accepted++;
                    // Stored only after it has run without an error, so a rejected script doesn't
                    // replace the stored one.
                    Storage.Write(StorageRoot.Persistent, activeCfgNameArr[script], www.Bytes);
                }
                if (--running > 0 || accepted < activeCfgNameArr.Length) return;
                // Recorded last: a script that failed is fetched again.
                curVersion = version;
                GameFileUtil.writeTextToPersist(version, VersionFileName);
            }));
        }
    }

    void RunStored(int script)
    {
        var name = activeCfgNameArr[script];
        // curVersion equals the server's text here, so the stored bytes are checked against the
        // current checksums.
        if (Storage.ReadBytes(StorageRoot.Persistent, name) is { } data) RunIfGenuine(script, data, curVersion, $"{updateServerAdrr}/{name}");
    }

    static bool RunIfGenuine(int script, byte[] data, string version, string url)
    {
        var name = activeCfgNameArr[script];
        var checksums = version.Trim().Split(';');
        // Entry 0 is the version, so script 0 uses entry 1 and script 1 entry 2. A text such as
        // "7;aa" has no entry for script 1, which is refused.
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
