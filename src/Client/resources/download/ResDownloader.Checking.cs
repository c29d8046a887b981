/*
 * Fetches the server's version file and turns its differences into a new download list. The
 * request runs as a routine and ends in OnVersionFile, which returns at a missing file, a failed
 * request or unreadable content before the list is touched. Only a parsed file is compared; then
 * the list is rebuilt, the download manager and this class are initialised, and the download check
 * comes last because it builds on all of these.
 */
namespace Client;

public sealed partial class ResDownloader
{
    const uint EveryLevel = 100000000;

    /// <summary>Fetches the server's version file and lists everything that differs.</summary>
    public void beginCheckResVersion()
    {
        if (AppConst.appTag.Length == 0) AppConst.appTag = FileCDNTag.getAppVersionTag();
        // The tag is looked up only while it is empty, and as part of the query it makes the
        // address differ from one tag to the next.
        var url = $"{DownloadManager.getInstance().getServerFilePath(GameVersionFile.VERSION_FILE)}?{AppConst.appTag}";
        ShowDebugInPhone.HangleUserLog(url);
        Util.Log(url);
        StartRoutine(DownLoadGameFileUtil.DownLoadWithWebQuest(url, GameVersionFile.VERSION_FILE, true, request => OnVersionFile(request.www!)));
    }

    void OnVersionFile(HttpGet answer)
    {
        if (answer.Status == 404)
        {
            Util.LogError("发生致命错误404:" + answer.Url + "文件都不存在");
            return;
        }
        if (answer.Error != null)
        {
            Util.LogError("发生致命错误:" + answer.Error);
            return;
        }
        Util.Log("download server version.txt ok");
        var manager = DownloadManager.getInstance();
        // What is registered stays as it is when the new file can't be read.
        try
        {
            if (!manager.ParseVersionFile(answer.Bytes, false))
            {
                Util.LogError("服务器version.txt文件格式有问题,重新md5");
                return;
            }
        }
        catch (Exception e)
        {
            Util.LogError("下载的版本号文件错误,需要重新下载" + e.Message);
            return;
        }
        List<string> files = [];
        // The second list that the comparison takes is thrown away; only the names in the first
        // are queued.
        manager.CompareVersion(files, [], manager.getPackageAsLevelInServerVersionFile(EveryLevel));
        var data = DataManager.getInstance();
        data.initDownloadList();
        foreach (var name in files) data.pushToDownloadList(name);
        manager.init();
        init();
        checkDownloadNow();
    }
}
