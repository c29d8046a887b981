/*
 * Downloads the files listed in needDownFilesOfLogin and keeps the client's version file in step
 * with what has arrived. BeginLoginDownload adds up the sizes and asks the player if they exceed a
 * limit; beginDownLoadFromList then starts the ParallelDownloader. Its callbacks store each file
 * and note the outcome in finishedWriteFiles. UpdateLoginDownload works through those notes, saves
 * the progress at intervals and, once the downloader has finished, either ends the step or stops
 * the launch.
 */
namespace Client;

// The download before the login.
public sealed partial class CheckUpdateRes
{
    /// <summary>
    /// 10 &lt;&lt; 20 is 10,485,760 bytes. A smaller value would lose less after a break but write
    /// the version file more often.
    /// </summary>
    const long SaveAfter = 10 << 20;
    const int TriesOfFile = 3;
    const float RetrySeconds = 0.5f;

    int curLoadFileCountOfLogin;
    ulong curLoadFileSizeOfLogin;
    ulong totalSizeOfNeedDownFilesInLogin;
    /// <summary>
    /// Bytes stored since the last save; files that failed don't count, and 0 means that there is
    /// nothing to save.
    /// </summary>
    long loadSizeForVersoinCalc;
    ParallelDownloader? paralleldownloader;
    readonly List<(string Name, bool Written)> finishedWriteFiles = [];
    readonly Dictionary<string, int> failedTries = [];
    readonly List<string> missingFiles = [];
    readonly DownloadProgressPrinter onTheirWay = new();

    void BeginLoginDownload()
    {
        totalSizeOfNeedDownFilesInLogin = 0;
        foreach (var name in needDownFilesOfLogin) totalSizeOfNeedDownFilesInLogin += Manager.getServerFileSize(name);
        curLoadFileCountOfLogin = 0;
        curLoadFileSizeOfLogin = 0;
        // 5,242,880 bytes make 5.0 megabytes. A size of exactly AskAbove is still downloaded
        // without a question.
        var megabytes = totalSizeOfNeedDownFilesInLogin / 1048576f;
        if (megabytes > AskAbove) showDownSizeMessageBox(megabytes);
        else beginDownLoadFromList();
    }

    void showDownSizeMessageBox(float downfilesize) =>
        GameLogingUIMgr.getInstance().messageBoxInWEXOLogin.OrNull()?.Show(MessageBoxType.EN_OK_AND_CANCEL,
            Wording.Of("發現新版本，更新包大小為{0:F2}M,\n是否立即下載（建議wifi環境下載）?", downfilesize), MessageBox.Centred, "確定", "取消", onConfirmClick, onCancelClicked, null);

    void onConfirmClick(object? data)
    {
        GameLogingUIMgr.getInstance().messageBoxInWEXOLogin.OrNull()?.Close();
        beginDownLoadFromList();
    }

    static void onCancelClicked(object? data) => LaunchStop.Show(LaunchStop.Declined);

    public void beginDownLoadFromList()
    {
        GameStateMgr.getInstance().checkUpdateState = CheckUpdateSubState.CheckUpdate_UpdateRes;
        GameLogingUIMgr.getInstance().setTipText("更新資源文件");
        // It only counts up, and stands at the end of the version file.
        NotifySecondBar(0);
        UIManager.getInstance().m_LoadIngMgr.OrNull()?.showLoadBar2(true, 1);
        updateMasterProgressUI();
        Util.Log("need to updateRes:" + needDownFilesOfLogin.Count);
        failedTries.Clear();
        missingFiles.Clear();
        // Has to succeed before the downloader starts; otherwise the launch stops with no file
        // replaced.
        if (!Manager.ForgetChecksums(needDownFilesOfLogin))
        {
            LaunchStop.Show(LaunchStop.NotWritten);
            return;
        }
        paralleldownloader = Owner.GetOrAdd<ParallelDownloader>();
        paralleldownloader.beginDown([.. needDownFilesOfLogin.Select(name => new DownLoadSingleFileInfo(name, Manager.GetServerFileUrl(name), true))],
            finishOneDownload, progressOneDownload);
    }

    void progressOneDownload(float progress, string filename, bool isPriority)
    {
        // Half of a 4,000-byte file counts as 2,000 bytes in the total shown, until
        // UpdateLoginDownload books the whole file.
        onTheirWay.setCurDownloadSize(filename, (ulong)(progress * Manager.getServerFileSize(filename)));
        NotifySecondBar(progress);
        updateMasterProgressUI();
    }

    // Of a file that fails for good the old copy serves, until the next check fetches it.
    void finishOneDownload(MyKernaWebRequest webReq, string filename, bool isPriority)
    {
        if (Store(webReq.www!, filename) is { } fault)
        {
            // The first and second failure each lead to another try after half a second; the third
            // is final. Until then the file isn't noted as finished.
            var tries = failedTries[filename] = failedTries.GetValueOrDefault(filename) + 1;
            if (tries < TriesOfFile)
            {
                paralleldownloader!.TryAgain(filename, Manager.GetServerFileUrl(filename), isPriority, RetrySeconds);
                return;
            }
            Util.LogErrorFormat("文件{0}下载错误,但是仍然标志为下载完成,继续下一个其他文件的下载{1}", filename, fault);
            // An old copy lets the launch go on. A file with no copy at all is remembered, and
            // stops the launch once the other downloads are over.
            if (GameFileUtil.isFileExistInPersist(filename)) SubPackageManager.getInstance().KeepOldFile(filename);
            else missingFiles.Add(filename);
            finishedWriteFiles.Add((filename, false));
            return;
        }
        finishedWriteFiles.Add((filename, true));
    }

    /// <summary>
    /// Gives null on success, otherwise the fault. The local file is replaced only after the answer
    /// and its checksum have passed, and a failed write is reported like a failed download, so it
    /// is tried again as well.
    /// </summary>
    static string? Store(HttpGet answer, string filename)
    {
        if (Manager.FaultOf(answer, filename) is { } fault) return fault;
        if (DownloadManager.ChecksumOf(answer.Span) != Manager.getServerFileCrc(filename)) return "wrong checksum";
        try
        {
            Manager.ReplaceLocalRes(filename, answer.Span);
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return e.Message;
        }
    }

    /// <summary>
    /// Needs paralleldownloader to be set, so it may run only between beginDownLoadFromList and the
    /// end of the download.
    /// </summary>
    void UpdateLoginDownload()
    {
        foreach (var (name, written) in finishedWriteFiles)
        {
            var size = Manager.getServerFileSize(name);
            if (written)
            {
                SubPackageManager.getInstance().setFileLoaded(name);
                loadSizeForVersoinCalc += (long)size;
                // What runs was loaded from the old files.
                AppConst.needRestart |= AppConst.isEverLoginGame;
            }
            // The partial bytes are taken out before the full size is added, or the file would
            // count twice. Failed files are added too, so that the bar can reach its end.
            onTheirWay.clearCurDownload(name);
            curLoadFileSizeOfLogin += size;
            curLoadFileCountOfLogin++;
        }
        if (loadSizeForVersoinCalc >= SaveAfter)
        {
            SaveProgress();
            Util.ClearMemory();
        }
        if (finishedWriteFiles.Count > 0)
        {
            finishedWriteFiles.Clear();
            updateMasterProgressUI();
            NotifySecondBar(0);
        }
        // Tested after the notes are worked through, so that the last files are already booked
        // when SaveProgress runs below.
        if (!paralleldownloader!.isAllFinished())
        {
            LaunchStop.Watch(paralleldownloader.IsInTrouble());
            return;
        }
        paralleldownloader = null;
        SaveProgress();
        // With an old copy the game runs; without any it would stop somewhere later.
        if (missingFiles.Count > 0) LaunchStop.Show($"{Wording.Of(LaunchStop.FilesMissing)}\n{missingFiles[0]}");
        else notifyAllDownLoadEnd();
    }

    /// <summary>
    /// The cast comes before the division: 3 of 4 files give 0.75, where whole numbers would give
    /// 0.
    /// </summary>
    void updateMasterProgressUI() => notifyDownloadInfoToUI(true, (float)curLoadFileCountOfLogin / needDownFilesOfLogin.Count,
        curLoadFileCountOfLogin, needDownFilesOfLogin.Count, (long)(curLoadFileSizeOfLogin + onTheirWay.getCurDownloadSize()), (long)totalSizeOfNeedDownFilesInLogin);

    /// <summary>What has arrived isn't fetched again, also after a stop in the middle.</summary>
    void SaveProgress()
    {
        // Without newly stored files the version file isn't written again, as at the end of a
        // download whose last files were just saved.
        if (loadSizeForVersoinCalc == 0) return;
        loadSizeForVersoinCalc = 0;
        Manager.writeClientVersionFile();
    }
}
