/*
 * Fetches the content server's version file, checks it, compares it with the device's, and then
 * either starts the login download or ends the update step. setUpdateServerAddr stores the address
 * and checksum and leads through beginDownload to begin, which chooses between the version check
 * and finishing at once. The answer arrives in OnServerVersion; a bad file merely raises a flag
 * there, and OnFrame sees the flag and asks again until the limit is reached. When nothing has to
 * be downloaded, control ends in notifyAllDownLoadEnd, which tells the scene on the same owner.
 */
namespace Client;

/// <summary>The third step: compares the content server's version file with the device's, and downloads what the login needs.</summary>
public sealed partial class CheckUpdateRes : CheckUpdateBase
{
    /// <summary>
    /// Counts fetches in all, not repeats: bad answers one and two lead to a new request, the third
    /// shows the stop message.
    /// </summary>
    const int MaxFetches = 3;
    const float AskAbove = 20;

    readonly List<string> needDownFilesOfLogin = [];
    string updateAddr = "";
    /// <summary>The checksum that the version file must have; "" when nobody told.</summary>
    string versionMd5 = "";
    /// <summary>
    /// Reset in begin. The retry enters at beginCheckResVersion instead, so the count survives from
    /// one attempt to the next.
    /// </summary>
    int parseErrorCount;
    /// <summary>
    /// Raised in the answer's callback and consumed by OnFrame, so that a new request starts from
    /// the frame loop and not inside the callback of the old one.
    /// </summary>
    bool serVersoinFileError;
    /// <summary>
    /// Set while the version file is on its way; null before the request and from its callback on.
    /// </summary>
    MyKernaWebRequest? versionRequest;

    static DownloadManager Manager => DownloadManager.getInstance();

    public void setUpdateServerAddr(string updateAddrIn, string versionMd5In)
    {
        updateAddr = updateAddrIn;
        versionMd5 = versionMd5In;
        beginDownload();
    }

    public void beginDownload()
    {
        // beginCheckResVersion asks the manager for the file's URL, so the address has to be there
        // before begin runs.
        Manager.updateServerAdrr = updateAddr;
        begin();
    }

    public override void begin()
    {
        GameLogingUIMgr.getInstance().setShowProgress2Num(false);
        if (AppConst.needUpdateRes())
        {
            parseErrorCount = 0;
            beginCheckResVersion();
            return;
        }
        // Without an update, the device's own version file is still read in this mode; a failed
        // read does not hold up the end of the step.
        if (AppConst.useABModel) readVersionForLocalTest();
        notifyAllDownLoadEnd();
    }

    void readVersionForLocalTest()
    {
        if (ReadClientFile()) Manager.registerClientAb();
    }

    /// <summary>False when the file is there and can't be read.</summary>
    static bool ReadClientFile()
    {
        var path = GameFileUtil.getPersistFilePath(GameVersionFile.VERSION_FILE);
        if (!GameFileUtil.isFileExist(path))
        {
            Util.Log("本地没有version.txt");
            // A missing file counts as success, so the check goes on. False would make
            // beginCheckResVersion restart the whole state.
            return true;
        }
        try
        {
            Manager.readClientVersionFile(path);
            Util.Log("read PersistFile ok");
            return true;
        }
        catch (Exception e)
        {
            Util.LogErrorFormat("调试用:,读取版本号文件{0}错误,将重新解压拷贝 {1}", path, e.Message);
            return false;
        }
    }

    public void beginCheckResVersion()
    {
        if (!ReadClientFile())
        {
            // Without the file, the delivered content is copied anew.
            GameFileUtil.DeleteFile(GameFileUtil.getPersistFilePath(GameVersionFile.VERSION_FILE));
            // Starts the check state over: CheckUpdateScene.Show begins with CheckFirstPackageCopy
            // again. The return keeps this step from sending its request meanwhile.
            GameStateMgr.getInstance().clearState();
            GameStateMgr.getInstance().ShowScene(GameSceneState.STATE_CHECK_UPDATE);
            return;
        }
        Util.Log("begin Download Server:" + GameVersionFile.VERSION_FILE);
        GameLogingUIMgr.getInstance().setTipText("更新資源版本號文件");
        UIManager.getInstance().m_LoadIngMgr.OrNull()?.setPercenge(0, 5, true);
        if (AppConst.appTag.Length == 0) AppConst.appTag = FileCDNTag.getAppVersionTag();
        var url = $"{Manager.getServerFilePath(GameVersionFile.VERSION_FILE)}?{AppConst.appTag}";
        ShowDebugInPhone.HangleUserLog(url);
        Util.Log(url);
        // Stored before the routine starts, because OnFrame watches it, OnDestroyed disposes it
        // and the callback sets it back to null.
        versionRequest = new MyKernaWebRequest();
        StartRoutine(DownLoadGameFileUtil.DownLoadWithWebQuest(url, GameVersionFile.VERSION_FILE, true, OnServerVersion,
            (progress, _, _) => NotifySecondBar(progress), "", versionRequest));
    }

    void OnServerVersion(MyKernaWebRequest request)
    {
        var answer = request.www!;
        versionRequest = null;
        // A 404 is final: the counter and the flag stay untouched, so OnFrame does not ask again.
        if (answer.Status == 404)
        {
            Util.LogError("发生致命错误404:" + answer.Url + "文件都不存在");
            LaunchStop.Show(LaunchStop.NoVersionFile);
            return;
        }
        if (ReadServerVersion(answer, versionMd5, bytes => Manager.ParseVersionFile(bytes, false)) is { } fault)
        {
            Util.LogError("下载的版本号文件错误,需要重新下载" + fault);
            parseErrorCount++;
            serVersoinFileError = true;
            return;
        }
        GameLogingUIMgr.getInstance().setTipText("資源版本號文件更新完畢");
        NotifySecondBar(1);
        Util.Log("download server version.txt ok");
        // Needs the server's file already parsed into the manager, which the check above has done.
        Compare(out var later);

        var data = DataManager.getInstance();
        data.initDownloadList();
        foreach (var (id, names) in later)
        {
            // A package whose files are queued one by one has its zip update turned off. Files of
            // an id without package info are queued all the same.
            if (SubPackageManager.getInstance().getPackageInfo(id) is { } info) info.useZipUpdate = false;
            foreach (var name in names) data.pushToDownloadList(name);
        }
        if (needDownFilesOfLogin.Count == 0)
        {
            Util.Log("no res need to update");
            notifyAllDownLoadEnd();
            return;
        }
        BeginLoginDownload();
    }

    /// <summary>Null when the server's version file was read. "" is a checksum that nobody told.</summary>
    static string? ReadServerVersion(HttpGet answer, string checksum, Action<byte[]> read)
    {
        // Goes from transport to content, so the parser gets bytes only after the error, length
        // and checksum tests. An exception from the parser becomes a fault text and so leads to a
        // retry.
        if (answer.Error != null) return answer.Error;
        if (answer.Received == 0) return "no data";
        if (checksum.Length > 0 && DownloadManager.ChecksumOf(answer.Span) != checksum) return "wrong checksum";
        try
        {
            read(answer.Bytes);
            return null;
        }
        catch (Exception e)
        {
            return e.Message;
        }
    }

    /// <summary>Lists what the login needs; the rest goes by package.</summary>
    void Compare(out Dictionary<int, List<string>> later)
    {
        Manager.readRoleLevelSaveFile();
        later = [];
        Manager.CompareVersion(needDownFilesOfLogin, later, Manager.getPackageAsLevelInServerVersionFile(Manager.loadlevel));
    }

    public override void OnFrame()
    {
        if (serVersoinFileError)
        {
            // Lowered before the retry, so that a new failure can raise it again.
            serVersoinFileError = false;
            if (parseErrorCount < MaxFetches) beginCheckResVersion();
            else LaunchStop.Show(LaunchStop.NoVersionFile);
            return;
        }
        if (versionRequest?.www != null) LaunchStop.Watch(versionRequest.IsInTrouble());
        if (paralleldownloader.Alive()) UpdateLoginDownload();
    }

    public void notifyAllDownLoadEnd()
    {
        LaunchStop.Watch(false);
        GameDataStatisticsNetSystem.reportGameData(GameDataStatisticsNetSystem.EReprotStep.UPDATEFINISH_ENGER_GAME);
        // Set before the message goes out, since onUpdateResEndMessage may at once open the login
        // or restart the app.
        GameStateMgr.getInstance().checkUpdateState = CheckUpdateSubState.CheckUpdate_UpdateResEnd;
        Owner.Tell(nameof(CheckUpdateScene.onUpdateResEndMessage), null, true);
    }

    public override void OnDestroyed()
    {
        // The scene's Close can destroy this step while the version file is still loading; after
        // the callback the field is null and nothing is disposed.
        versionRequest?.Dispose();
        SaveProgress();
    }
}
