/*
 * Copies the delivered first package to persistent storage and then hands the update servers to
 * CheckUpdateAppSelf. begin decides whether a copy is needed; if so, the delivered version file is
 * loaded and gives the list of names. The files are then copied by the coroutine CopyFiles, or one
 * at a time by the host, whose event moves on to the next. Both ways share firstCopyList, curCopy
 * and version, and end in EndCopy, which saves the version file after the last file. Without a
 * copy, control goes straight to beginUpdateApp.
 */
using System.Collections;
using System.Diagnostics;

namespace Client;

/// <summary>The first step: copies the content that was delivered with the program, unless the device has some, and chooses the update servers.</summary>
public sealed class CheckFirstPackageCopy : CheckUpdateBase
{
    const int ClearMemoryAfter = 100;
    static readonly TimeSpan FrameShare = TimeSpan.FromMilliseconds(15);

    List<string>? firstCopyList;
    int curCopy;
    bool androidCopyEnd;
    /// <summary>Written at the end; a file that fails takes it away, so that the next launch copies again.</summary>
    GameVersionFile? version;

    static LoadingManager? Screen => UIManager.getInstance().m_LoadIngMgr.OrNull();

    public override void begin()
    {
        // Registered even if no copy follows; the handler returns at once while firstCopyList is
        // null, and OnDestroyed takes it off again.
        EventManager.getInstance().Add(GameEvent.ANDROID_COPY_EVENT, onAndroidCopyEnd);
        Storage.ClearRemains();
        if (!AppConst.useABModel)
        {
            Util.Log("beginUpdateApp2");
            beginUpdateApp();
            return;
        }
        // With VERSION_FILE_FIRST in persistent storage and useSSDown off, both version files are
        // deleted, so the next test finds none and the whole copy runs again.
        if (!AppConst.useSSDown && GameFileUtil.isFileExistInPersist(GameVersionFile.VERSION_FILE_FIRST))
        {
            GameFileUtil.DeleteFile(GameFileUtil.getPersistFilePath(GameVersionFile.VERSION_FILE_FIRST));
            GameFileUtil.DeleteFile(GameFileUtil.getPersistFilePath(GameVersionFile.VERSION_FILE));
        }
        // EndCopy writes this file last, so its presence shows that an earlier copy came to its
        // end. A copy that was broken off leaves none and is repeated.
        if (GameFileUtil.isFileExistInPersist(GameVersionFile.VERSION_FILE))
        {
            Util.Log("copyFileFromSSToPS");
            beginUpdateApp();
            return;
        }
        Util.Log("prepare copyFileFromSSToPS");
        copyFileFromSSToPS();
    }

    public override void OnDestroyed() => EventManager.getInstance().Rem(GameEvent.ANDROID_COPY_EVENT, onAndroidCopyEnd);

    public void copyFileFromSSToPS()
    {
        Screen?.setLoadingInfo("第一次安裝解壓中(此過程不消息流量)");
        var source = PackageFileDir.GetUrl(GameVersionFile.VERSION_FILE);
        Util.Log("prepare download:" + source);
        DeviceCollectInfo.reportCollectInfo(4, 0);
        StartRoutine(DownLoadGameFileUtil.DownLoad(source, OnVersionFile, AppConst.useBigFirstPackage ? ShowReadProgress : null));
    }

    static void ShowReadProgress(UrlLoader www)
    {
        // The loader gives only a fraction, so the byte counts are worked out from the size of the
        // file on disk. Where that file can't be seen, 0/0 is shown.
        var file = new FileInfo(PackageFileDir.getFileInFirstPackage(GameVersionFile.VERSION_FILE));
        var total = file.Exists ? file.Length : 0;
        Screen?.setLoadingInfo(Wording.Of("读取压缩文件{0}/{1}...", (long)(www.Progress * total), total));
        ShowPercent((int)(www.Progress * 100));
    }

    /// <summary>
    /// Only values from 100 up are changed: 99 goes through as 99, 100 becomes 90.
    /// </summary>
    static void ShowPercent(int percent) => Screen?.setPercenge(percent >= 100 ? 90 : percent, 5);

    void OnVersionFile(UrlLoader www)
    {
        GameStateMgr.getInstance().checkUpdateState = CheckUpdateSubState.CheckUpdate_FirstCopy;
        // Without a readable version file there is no list to copy from. That doesn't stop the
        // launch: the update check begins with nothing copied.
        if (ReadVersion(www) is { } fault)
        {
            Util.Log(fault);
            Util.Log("ss中没有这个wexoVersion.ver,代表是测试版,那下载吧");
            beginUpdateApp();
            return;
        }
        Util.Log("read wexoVersion.ver from firstpackage");
        firstCopyList = [GameVersionFile.APP_VERSION_FILE];
        // The names come out of a data file and become paths to write to, so only those that
        // IsInsideContent accepts are copied. Names containing ".zip" are left out, and with
        // useSSDown only APP_VERSION_FILE is copied.
        if (!AppConst.useSSDown) firstCopyList.AddRange(version!.items.Keys.Where(name => !name.Contains(".zip") && DownloadManager.IsInsideContent(name)));
        curCopy = 0;
        if (AppConst.copyfromandroid) AskHost();
        else StartRoutine(CopyFiles());
    }

    /// <summary>
    /// Gives null on success, otherwise the text of the fault. An exception while parsing also
    /// clears version, so that a half-read table can't be saved later.
    /// </summary>
    string? ReadVersion(UrlLoader www)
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
            version = null;
            return e.Message;
        }
    }

    void ShowCurrentFile()
    {
        Screen?.setLoadingInfo(Wording.Of("解壓文件{0}/{1}...", curCopy + 1, firstCopyList!.Count));
        ShowPercent((int)((float)(curCopy + 1) / firstCopyList!.Count * 100));
    }

    // As many files as fit into a frame, so that many small ones don't take their number in frames.
    IEnumerator CopyFiles()
    {
        var frame = Stopwatch.GetTimestamp();
        for (; curCopy < firstCopyList!.Count; curCopy++)
        {
            ShowCurrentFile();
            // Copy has already put up the stop screen. EndCopy isn't reached, so no version file
            // is written and the next launch copies again.
            if (!Copy(firstCopyList[curCopy])) yield break;
            if ((curCopy + 1) % ClearMemoryAfter == 0) Util.ClearMemory();
            // Goes on within the same frame until 15 ms are used up. The clock is read again only
            // after the yield, so the time spent outside this coroutine isn't counted.
            if (Stopwatch.GetElapsedTime(frame) < FrameShare) continue;
            yield return null;
            frame = Stopwatch.GetTimestamp();
        }
        EndCopy();
    }

    /// <summary>False when the device takes no more files.</summary>
    bool Copy(string filename)
    {
        var data = read(StorageRoot.Streaming, PackageFileDir.getFileInFirstPackage(filename));
        Check(filename, data);
        // An unreadable file is skipped and the others are still copied; Check has dropped version
        // by then, so this copy won't be recorded as complete.
        if (data == null) return true;
        var target = GameFileUtil.getPersistFilePath(filename);
        Util.LogFormat("copy {0} to ps:{1}", filename, target);
        return Written(filename, () => GameFileUtil.writeBytesToLocalWithPath(data, target));
    }

    static byte[]? read(StorageRoot root, string path)
    {
        try
        {
            return Storage.ReadBytes(root, path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            EngineLog.Exception(e, "reading " + path);
            return null;
        }
    }

    /// <summary>
    /// Missing data drops the whole version, after which later files pass without a checksum test.
    /// A wrong checksum only blanks the crc of that one item in the table that EndCopy saves, and
    /// the file is copied all the same.
    /// </summary>
    void Check(string filename, byte[]? data)
    {
        if (data == null)
        {
            Util.LogError(filename + " can't be copied");
            version = null;
        }
        else if (version?.getItem(filename) is { } item && item.crc != DownloadManager.ChecksumOf(data))
        {
            // Damaged in the delivery: the update check fetches this one.
            Util.LogError(filename + " has a wrong checksum");
            item.crc = "";
        }
    }

    static bool Written(string what, Action write)
    {
        if (Storage.TryWrite(what, write)) return true;
        LaunchStop.Show(LaunchStop.NotWritten);
        return false;
    }

    void EndCopy()
    {
        // A lost version is only logged and the launch goes on, whereas a version file that can't
        // be written ends here with the stop screen.
        if (version == null) Util.LogError("wexoVersion.ver not saved");
        else if (!Written(GameVersionFile.VERSION_FILE, () => version.saveToLocalFile(GameFileUtil.getPersistFilePath(GameVersionFile.VERSION_FILE)))) return;
        version = null;
        // From here on OnFrame and a late event from the host find no list and do nothing.
        firstCopyList = null;
        Util.Log("copy all ss to ps ok,and begin update");
        beginUpdateApp();
    }

    /// <summary>On a device whose delivered files only the host can read.</summary>
    void AskHost()
    {
        ShowCurrentFile();
        // Cleared before the request goes out; clearing it afterwards could wipe out an answer
        // that came during the call.
        androidCopyEnd = false;
        var hostPath = $"{AppConst.GetOS()}/firstPackage/{firstCopyList![curCopy]}";
        Util.Log("copyfromandroid" + hostPath);
        SDKMgr.getInstance().notifyAndroidToCopy(hostPath, GameFileUtil.getPersistFilePath(firstCopyList[curCopy]));
    }

    /// <summary>The host has copied the file that it was asked for.</summary>
    public bool onAndroidCopyEnd(string eventName, object? data)
    {
        if (firstCopyList == null) return true;
        // The host has already put the file in persistent storage, so it is read back from there
        // to be checked.
        Check(firstCopyList[curCopy], read(StorageRoot.Persistent, firstCopyList[curCopy]));
        androidCopyEnd = true;
        if (++curCopy >= firstCopyList.Count) EndCopy();
        return true;
    }

    public override void OnFrame()
    {
        // The next request is made here and not in the event handler, so that requests don't nest
        // inside the answers to earlier ones.
        if (androidCopyEnd && firstCopyList != null && curCopy < firstCopyList.Count) AskHost();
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
        // A missing address turns into a list with one empty string, so the next step finds an
        // entry 0 in any case.
        checkApplicationVersion([.. (Addresses(config) ?? "").Split(';')]);
    }

    static string? Addresses(UpdateServerConfig config)
    {
        if (AppConst.isIosPlatform()) return AppConst.iosVerfiying ? config.update_server_addrIosVerify : config.update_server_addrIos;
        if (!AppConst.isPzGame()) return config.update_server_addr;
        return MsgHandler.ISTEST ? config.update_server_addrWinTest : config.update_server_addrWin;
    }

    public void checkApplicationVersion(List<string> addresses) => Owner.GetOrAdd<CheckUpdateAppSelf>().setUpdateServerAddr(addresses);
}
