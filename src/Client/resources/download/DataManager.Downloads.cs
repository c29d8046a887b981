/*
 * Keeps the list and counters of the pending download, and passes requests on to the managers that
 * carry them out. A new list begins with initDownloadList, followed by pushToDownloadList for each
 * file. DownloadManager.init later moves the names into its own list and empties this one, but
 * leaves totalDownloadSize as it was.
 */
namespace Client;

/// <summary>What the scripts and the login screen ask of the resource layer, and its shared progress.</summary>
public sealed partial class DataManager
{
    public List<string> downloadFileList = [];
    public long totalDownloadSize;
    public long downloadedSize;
    public uint downloadedCount;
    public uint totalNeedDownloadColunt;
    public bool isDownloading;
    public CheckUpdateBussinessActCfg? bussinessActCfgUpdater;

    /// <summary>The downloaded size goes on counting.</summary>
    public void initDownloadList()
    {
        downloadFileList.Clear();
        totalDownloadSize = 0;
        downloadedCount = 0;
        totalNeedDownloadColunt = 0;
    }

    /// <summary>
    /// The server's version file must have been read before, as the size comes from it. An unknown
    /// name counts as 1 byte: files of 500 and 300 bytes and one unknown give 801.
    /// </summary>
    public void pushToDownloadList(string filename)
    {
        downloadFileList.Add(filename);
        totalDownloadSize += (long)DownloadManager.getInstance().getServerFileSize(filename);
        totalNeedDownloadColunt++;
    }

    public void beginDownload() => SetDownloading(true);
    public void pauseDownload() => SetDownloading(false);
    public void onConfirmLoad(SubPackageLoadSaveParam data) => SubPackageManager.getInstance().onConfirmLoad(data);
    public void restartDownload() => ResDownloader.getInstance().restartDownload();
    public void restartDownloadFinish() => MessageEventsMgr.getInstance().ReturnToLoginSafe();
    public void beginCheckBussinessActCfg() => bussinessActCfgUpdater.OrNull()?.beginCheckResVersion();

    public void printItemVersion(string item, int type) =>
        UIManager.Tell(DownloadManager.getInstance().doItemMaxLikelihood(item, type));

    /// <summary>Offers to delete all downloaded files and to start anew; not during the update check.</summary>
    public void onRepairRes()
    {
        // Relies on the order of the enum's values: states before STATE_LOGIN are refused.
        if (GameStateMgr.getInstance().m_gameCurState < GameSceneState.STATE_LOGIN) return;
        UIManager.Ask("修复资源", onConfirmRepairRes);
    }

    /// <summary>
    /// Asks nothing itself, so the player must have agreed before. The restart follows the
    /// deletion, so that the new start finds the files gone.
    /// </summary>
    internal void onConfirmRepairRes()
    {
        EngineLog.Info("onConfirmRepairRes");
        UIMiscUtils.writeBytesToLocal(null, LoginUi.LocalJsonServerListFileName);
        UIManager.getInstance().HideMessageBox();
        DeleteAllPersistFile.deleteAllFiles();
        SDKMgr.getInstance().restartApp();
    }

    /// <summary>
    /// The flag is set before the event, so listeners that read it see the new value. The event is
    /// sent even when the value stays the same.
    /// </summary>
    void SetDownloading(bool value)
    {
        isDownloading = value;
        EventManager.getInstance().Send(SceneEvent.PLAYORPAUSE_DOWNLOAD_MAPFILE);
    }
}
