namespace Client;

public sealed partial class ResDownloader
{
    const ulong SaveAfter = 15 << 20;
    const float RetrySeconds = 10;

    // The threads that write the files move their records from the first list to the second.
    static readonly Lock lockWriteInfo = new();

    readonly List<WriteInfo> writeInfos = [];
    readonly List<WriteInfo> finishedWriteInfos = [];
    readonly List<WriteInfo> processed = [];
    ulong downloadFileSizeForVersionCalc;
    /// <summary>A file that the game waits for has arrived, and the game hasn't heard of it yet.</summary>
    bool hasAwaited;

    void onBeginWriteCallBack(MyKernaWebRequest w, bool isPriority)
    {
        if (DownloadManager.getInstance().FaultOf(w.www!, w.urlfilename) is { } fault)
        {
            EngineLog.Error($"{w.urlfilename} is not downloaded: {fault}");
            FetchAgain(w.urlfilename, isPriority);
            parallel_downloader!.onWritedFinished(w);
            return;
        }
        var info = new WriteInfo();
        lock (lockWriteInfo) writeInfos.Add(info);
        info.writeFileAsync(w, w.urlfilename, isPriority, onWriteFinished);
    }

    void FetchAgain(string filename, bool isPriority) =>
        parallel_downloader.OrNull()?.TryAgain(filename, DownloadManager.getInstance().GetServerFileUrl(filename), isPriority, RetrySeconds);

    // On a pool thread, except for the files that the game waits for.
    void onWriteFinished(WriteInfo writeInfo)
    {
        var request = writeInfo.curDownloadWWW!;
        var downloader = parallel_downloader;
        lock (lockWriteInfo)
        {
            // A cancelled record is no longer in the list; its request belongs to nobody.
            if (!writeInfos.Remove(writeInfo)) return;
            finishedWriteInfos.Add(writeInfo);
        }
        downloader?.onWritedFinished(request);
    }

    /// <summary>Records what has been written since the last frame.</summary>
    public void processWriteInfoFinished()
    {
        RecordWritten();
        if (downloadFileSizeForVersionCalc >= SaveAfter) SaveProgress();
        if (parallel_downloader is not { } downloader) return;
        var packages = SubPackageManager.getInstance();
        // The thread that wrote the last file may give its request back a moment later: then it is the next frame's turn.
        if (hasAwaited && downloader.isAllPriorityLoaded() && packages.IsAllStartedLoaded())
        {
            hasAwaited = false;
            packages.setSubPackageLoaded();
        }
        if (!downloader.isAllFinished() || IsWriting()) return;
        parallel_downloader = null;
        SaveProgress();
        var data = DataManager.getInstance();
        data.downloadedSize = data.totalDownloadSize;
        GameDataStatisticsNetSystem.reportGameData(GameDataStatisticsNetSystem.EReprotStep.UPDATE_PACKAGE2_FINISH);
        onAllDownloaded();
    }

    void RecordWritten()
    {
        processed.Clear();
        lock (lockWriteInfo)
        {
            processed.AddRange(finishedWriteInfos);
            finishedWriteInfos.Clear();
        }
        var packages = SubPackageManager.getInstance();
        foreach (var info in processed)
        {
            // A package may have been asked for while its last files were being written.
            var awaited = info.isPriority || packages.isPackageDownloading(packages.getPackageId(info.curDownloadFileName));
            if (info.written)
            {
                downloadFileSizeForVersionCalc += info.getWriteFileSize();
                packages.setFileLoaded(info.curDownloadFileName);
                hasAwaited |= awaited || packages.getPackageInfo(packages.getPackageId(info.curDownloadFileName)) is { isWanted: true } package && package.isDownloaded();
            }
            else
            {
                count(info.getWriteFileSize(), info.isPriority, -1);
                FetchAgain(info.curDownloadFileName, awaited);
                // Tried until there is room: whoever waits should know.
                if (info.refused && awaited) UIManager.getInstance().ShowHintMsg(LaunchStop.NotWritten);
            }
            info.clearAfterFinish();
        }
    }

    // A write may have ended since the records were taken.
    bool IsWriting()
    {
        lock (lockWriteInfo) return writeInfos.Count + finishedWriteInfos.Count > 0;
    }

    void SaveProgress()
    {
        if (downloadFileSizeForVersionCalc == 0) return;
        downloadFileSizeForVersionCalc = 0;
        DownloadManager.getInstance().writeClientVersionFile();
    }

    void onAllDownloaded() => Util.Log("onAllDownloaded");
}
