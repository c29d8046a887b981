/*
 * Runs as a chain of callbacks: begin either goes straight to beginUpdateApp or reads the
 * package's version file, from which onVersionFile makes firstCopyList. The files are then copied
 * one at a time. Without AppConst.copyfromandroid, onFileRead writes a file and starts the next;
 * with it, the host copies, onAndroidCopyEnd counts and OnFrame starts the next. Both ways share
 * curCopy and finish in endCopy, which saves the version file before beginUpdateApp hands the
 * server addresses to CheckUpdateAppSelf. The saved file lets a later begin skip the copy.
 */
namespace Client;

/// <summary>The first step: copies the content that was delivered with the program, unless the device has some, and chooses the update servers.</summary>
public sealed class CheckFirstPackageCopy : CheckUpdateBase
{
    const int ClearMemoryAfter = 100;

    /// <summary>
    /// Null except while a copy runs; OnFrame and onAndroidCopyEnd test it for that.
    /// </summary>
    List<string>? firstCopyList;
    /// <summary>
    /// Index of the file being copied, and so also the number of files already dealt with.
    /// </summary>
    int curCopy;
    bool androidCopyEnd;
    /// <summary>Written at the end; a file that fails takes it away, so that the next launch copies again.</summary>
    GameVersionFile? version;

    static LoadingManager? Screen => UIManager.getInstance().m_LoadIngMgr.OrNull();

    public override void begin()
    {
        EventManager.getInstance().Add(GameEvent.ANDROID_COPY_EVENT, onAndroidCopyEnd);
        if (!AppConst.useABModel)
        {
            Util.Log("beginUpdateApp2");
            beginUpdateApp();
            return;
        }
        // Both files go, so that the next test finds no version file and the copy runs. The mark
        // goes too, or each launch would copy again.
        if (!AppConst.useSSDown && GameFileUtil.isFileExistInPersist(GameVersionFile.VERSION_FILE_FIRST))
        {
            GameFileUtil.DeleteFile(GameFileUtil.getPersistFilePath(GameVersionFile.VERSION_FILE_FIRST));
            GameFileUtil.DeleteFile(GameFileUtil.getPersistFilePath(GameVersionFile.VERSION_FILE));
        }
        if (GameFileUtil.isFileExistInPersist(GameVersionFile.VERSION_FILE))
        {
            Util.Log("copyFileFromSSToPS");
            beginUpdateApp();
            return;
        }
        Util.Log("prepare copyFileFromSSToPS");
        copyFileFromSSToPS();
    }

    /// <summary>
    /// Pairs with the Add in begin, so that the event manager keeps no handler of a destroyed
    /// component.
    /// </summary>
    public override void OnDestroyed() => EventManager.getInstance().Rem(GameEvent.ANDROID_COPY_EVENT, onAndroidCopyEnd);

    public void copyFileFromSSToPS()
    {
        Screen?.setLoadingInfo("第一次安裝解壓中(此過程不消息流量)");
        var source = PackageFileDir.getUrl(GameVersionFile.VERSION_FILE);
        Util.Log("prepare download:" + source);
        DeviceCollectInfo.reportCollectInfo(4, 0);
        StartRoutine(DownLoadGameFileUtil.DownLoad(source, true, onVersionFile, AppConst.useBigFirstPackage ? showReadProgress : null));
    }

    static void showReadProgress(UrlLoader www)
    {
        // The total comes from the file on disk, because the loader gives only a fraction: 0.5 of
        // 2000 bytes shows as 1000/2000.
        var total = new FileInfo(PackageFileDir.getFileInFirstPackage(GameVersionFile.VERSION_FILE)).Length;
        Screen?.setLoadingInfo($"读取压缩文件{(long)(www.Progress * total)}/{total}...");
        showPercent((int)(www.Progress * 100));
    }

    /// <summary>
    /// 100 is shown as 90, so this step alone never fills the bar; smaller values pass unchanged.
    /// </summary>
    static void showPercent(int percent) => Screen?.setPercenge(percent >= 100 ? 90 : percent, 5);

    void onVersionFile(UrlLoader www)
    {
        GameStateMgr.getInstance().checkUpdateState = CheckUpdateSubState.CheckUpdate_FirstCopy;
        if (readVersion(www) is { } fault)
        {
            Util.Log(fault);
            Util.Log("ss中没有这个wexoVersion.ver,代表是测试版,那下载吧");
            beginUpdateApp();
            return;
        }
        Util.Log("read wexoVersion.ver from firstpackage");
        firstCopyList = [GameVersionFile.APP_VERSION_FILE];
        // The application's version file comes first and is in the list in any case, so index 0
        // exists. With useSSDown it is the only one; otherwise the release's files follow, without
        // archives and names that isInsideContent refuses.
        if (!AppConst.useSSDown) firstCopyList.AddRange(version!.items.Keys.Where(name => !name.Contains(".zip") && DownloadManager.isInsideContent(name)));
        curCopy = 0;
        startCopyOneFile(firstCopyList[0]);
    }

    /// <summary>
    /// Returns null on success, otherwise the reason.
    /// </summary>
    string? readVersion(UrlLoader www)
    {
        if (www.Error != null) return www.Error;
        try
        {
            version = new GameVersionFile();
            version.readFromBytes(www.Bytes);
            return null;
        }
        catch (Exception e)
        {
            // An error halfway leaves a partly filled list, which must not be taken for the
            // release.
            version = null;
            return e.Message;
        }
    }

    void startCopyOneFile(string filename)
    {
        Screen?.setLoadingInfo($"解壓文件{curCopy + 1}/{firstCopyList!.Count}...");
        // The cast keeps the fraction: file 1 of 4 gives 25, where whole numbers would give 0.
        showPercent((int)((float)(curCopy + 1) / firstCopyList!.Count * 100));
        var source = PackageFileDir.getUrl(filename);
        Util.Log("begin download from : " + source);
        if (!AppConst.copyfromandroid)
        {
            StartRoutine(DownLoadGameFileUtil.DownLoad(source, true, www => onFileRead(filename, www)));
            return;
        }
        // Cleared before the host is asked, so that an answer arriving during the call isn't lost.
        androidCopyEnd = false;
        var hostPath = $"{AppConst.GetOS()}/firstPackage/{filename}";
        Util.Log("copyfromandroid" + hostPath);
        SDKMgr.getInstance().notifyAndroidToCopy(hostPath, GameFileUtil.getPersistFilePath(filename));
    }

    void onFileRead(string filename, UrlLoader www)
    {
        if (www.Error != null)
        {
            Util.LogError($"{filename} can't be copied: {www.Error}");
            // The other files are still copied, but endCopy then has no version file to save.
            version = null;
        }
        else
        {
            try
            {
                var target = GameFileUtil.getPersistFilePath(filename);
                Util.LogFormat("copy {0} to ps:{1}", filename, target);
                GameFileUtil.writeBytesToLocalWithPath(www.Bytes, target);
                // A file that the version file doesn't list is not checked. The item belongs to
                // version.items, so endCopy saves the changed checksum.
                if (version?.getItem(filename) is { } item && item.crc != DownloadManager.checksumOf(www.Bytes))
                {
                    // Damaged in the delivery: the update check fetches this one.
                    Util.LogError($"{filename} has a wrong checksum");
                    item.crc = "";
                }
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                EngineLog.Exception(e, "copying " + filename);
                LaunchStop.Show(LaunchStop.NotWritten);
                return;
            }
        }
        // Failed reads count as well, so the chain reaches its end: with three files, curCopy goes
        // 1, 2, 3 and the third call ends the copy.
        if (++curCopy >= firstCopyList!.Count)
        {
            endCopy();
            return;
        }
        if (curCopy % ClearMemoryAfter == 0) Util.ClearMemory();
        startCopyOneFile(firstCopyList[curCopy]);
    }

    void endCopy()
    {
        try
        {
            if (version != null) version.saveToLocalFile(GameFileUtil.getPersistFilePath(GameVersionFile.VERSION_FILE));
            else Util.LogError("wexoVersion.ver not saved");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            EngineLog.Exception(e, "saving " + GameVersionFile.VERSION_FILE);
            LaunchStop.Show(LaunchStop.NotWritten);
            return;
        }
        version = null;
        // Ends the work of OnFrame; a late event from the host can't call endCopy a second time.
        firstCopyList = null;
        Util.Log("copy all ss to ps ok,and begin update");
        beginUpdateApp();
    }

    /// <summary>The host has copied the file that it was asked for.</summary>
    public bool onAndroidCopyEnd(string eventName, object? data)
    {
        androidCopyEnd = true;
        curCopy++;
        // Only the last file is handled here; for the others OnFrame sees the flag and starts the
        // next one.
        if (firstCopyList != null && curCopy >= firstCopyList.Count) endCopy();
        return true;
    }

    public override void OnFrame()
    {
        if (androidCopyEnd && firstCopyList != null && curCopy < firstCopyList.Count) startCopyOneFile(firstCopyList[curCopy]);
    }

    public void beginUpdateApp()
    {
        DeviceCollectInfo.reportCollectInfo(5, 0);
        GameLogingUIMgr.getInstance().updateTipText();
        var config = DataManager.getInstance().getUpdateServerConfig();
        if (config.getGoodVersion() < 1)
        {
            AppConst.supportUpdate = false;
            Util.LogError("此版本不支持更新了");
            LaunchStop.Show(LaunchStop.Outdated);
            return;
        }
        // Semicolons separate the servers: "a;b" gives two entries, a text without one gives a
        // single entry.
        checkApplicationVersion([.. (Addresses(config) ?? "").Split(';')]);
    }

    /// <summary>
    /// iOS is decided first; the test address counts only on other platforms and only when isPzGame
    /// holds.
    /// </summary>
    static string? Addresses(UpdateServerConfig config)
    {
        if (AppConst.isIosPlatform()) return AppConst.iosVerfiying ? config.update_server_addrIosVerify : config.update_server_addrIos;
        if (!AppConst.isPzGame()) return config.update_server_addr;
        return MsgHandler.ISTEST ? config.update_server_addrWinTest : config.update_server_addrWin;
    }

    public void checkApplicationVersion(List<string> addresses) => Owner.GetOrAdd<CheckUpdateAppSelf>().setUpdateServerAddr(addresses);
}
