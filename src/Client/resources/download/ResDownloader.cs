namespace Client;

/// <summary>Downloads what the login didn't need while the player plays, and the packages that the game asks for.</summary>
public sealed partial class ResDownloader : Component
{
    static ResDownloader? instance;

    public bool checkEnable;
    public bool started;
    public readonly DownloadProgressPrinter dpPrinter = new();
    public readonly DownloadProgressPrinter priorityQueuePrinter = new();

    bool listenerMark;
    PriorityParallelDownloader? parallel_downloader;

    public static ResDownloader getInstance() => instance ?? throw new Exception("ResDownloader not init");

    public override void OnCreated()
    {
        instance = this;
        EventManager.getInstance().Add(RoleEvent.MAINUSER_LEVELUP, onMainPlayerLevelUp);
        EventManager.getInstance().Add("MainRoleCreated", onMainPlayerLevelUp);
    }

    public override void OnDestroyed()
    {
        clearAllDownloads();
        EventManager.getInstance().Rem(RoleEvent.MAINUSER_LEVELUP, onMainPlayerLevelUp);
        EventManager.getInstance().Rem("MainRoleCreated", onMainPlayerLevelUp);
        EventManager.getInstance().Rem(SceneEvent.PLAYORPAUSE_DOWNLOAD_MAPFILE, onPlayOrPauseDownload);
    }

    /// <summary>The level decides which packages the next login downloads.</summary>
    public bool onMainPlayerLevelUp(string eventname, object? data)
    {
        if (SubPackageManager.getInstance().getMyRoleLevel() is > 0 and var level) DownloadManager.getInstance().saveLoadLevelFile(level);
        return true;
    }

    /// <summary>Takes over the list of the download manager.</summary>
    public void init()
    {
        var manager = DownloadManager.getInstance();
        if (manager.needDownloadFileList.Count == 0) return;
        parallel_downloader = Owner.GetOrAdd<PriorityParallelDownloader>();
        parallel_downloader.setCallback(onOneResDownloadProgress, onOneResDownloadFinished, onBeginWriteCallBack);
        parallel_downloader.allfileneedLoades =
            [.. manager.needDownloadFileList.Select(name => new DownLoadSingleFileInfo(name, manager.GetServerFileUrl(name), false))];
        // Once for the list: what is done stays done when a map change goes on with it.
        Begin(dpPrinter, (ulong)DataManager.getInstance().totalDownloadSize, manager.needDownloadFileList.Count);
        TellStore();
        manager.ForgetChecksums(manager.needDownloadFileList);
        manager.needDownloadFileList.Clear();
    }

    public void restartDownload()
    {
        clearAllDownloads();
        beginCheckResVersion();
    }

    public void checkDownloadNow()
    {
        if (!AppConst.debugForOutNet && AppConst.autoDownload) beginNow();
    }

    public void beginNow()
    {
        Util.Log("beginNow");
        started = true;
        setEnable(true);
        updateUI();
        parallel_downloader?.beginDownload();
        updatePriorityPrinterInfo();
        if (dpPrinter.curTotalDownloadedFileCount < dpPrinter.totalNeedDownloadFileCount)
            GameDataStatisticsNetSystem.reportGameData(GameDataStatisticsNetSystem.EReprotStep.UPDATE_PACKAGE2);
    }

    public void updateUI() => DataManager.getInstance().isDownloading = true;

    public void setEnable(bool enableIn)
    {
        checkEnable = enableIn;
        if (listenerMark) return;
        listenerMark = true;
        EventManager.getInstance().Add(SceneEvent.PLAYORPAUSE_DOWNLOAD_MAPFILE, onPlayOrPauseDownload);
    }

    public bool onPlayOrPauseDownload(string eventname, object? param)
    {
        if (started) parallel_downloader?.setPauseDownload(!DataManager.getInstance().isDownloading);
        return true;
    }

    public override void OnFrame()
    {
        if (checkEnable && started) processWriteInfoFinished();
    }

    /// <summary>Where there is a downloader, it records what it has and stops.</summary>
    internal static void End() => instance.OrNull()?.clearAllDownloads();

    /// <summary>Cancels all that is on its way.</summary>
    public void clearAllDownloads()
    {
        // Later the names may stand for the files of another release.
        RecordWritten();
        hasAwaited = false;
        lock (lockWriteInfo)
        {
            foreach (var info in writeInfos) info.cancelWrite();
            writeInfos.Clear();
        }
        parallel_downloader.OrNull()?.cancalAllDownloads();
        SaveProgress();
        checkEnable = false;
        started = false;
    }
}
