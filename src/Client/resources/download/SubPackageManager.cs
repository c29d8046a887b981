/*
 * Keeps two maps in step: bundle path to package id, and package id to its files and running
 * totals. registerAb fills both, and setFileLoaded or KeepOldFile later counts files as present,
 * so the totals decide what a package still lacks. A request first passes
 * checkPackageDownloadInfo. If that leaves it open, showDownloadSizeMessageBox sends an event, and
 * onConfirmLoad hands the answered request to ResDownloader.
 */
using System.Text.RegularExpressions;

namespace Client;

/// <summary>Knows which package every bundle belongs to and which packages the device has, and asks the player for those it lacks.</summary>
public sealed partial class SubPackageManager
{
    const string Archive = ".zip";

    static SubPackageManager? s_subPackageMgr;

    readonly Dictionary<string, int> abToPackageIds = [];
    /// <summary>
    /// Ordered by first registration, which is also the order that getAllPackageId returns.
    /// </summary>
    readonly OrderedDictionary<int, SubPackageInfo> packageInfo = [];

    public SubPackageManager()
    {
        // The constructor stores itself as the shared instance, so a second one throws, while
        // getInstance makes the first on demand.
        if (s_subPackageMgr != null) throw new Exception("multi SubPackageManager");
        s_subPackageMgr = this;
    }

    public static SubPackageManager getInstance() => s_subPackageMgr ?? new SubPackageManager();

    public void clearAllRegisterAbs()
    {
        // Both maps go together: a path left here would make registerAb refuse the file as a
        // duplicate, and its new package would lack it.
        abToPackageIds.Clear();
        packageInfo.Clear();
    }

    public void registerAb(int packageId, string abpath, ulong filesize, bool filedownloaded)
    {
        // Claiming the path first means that a duplicate changes no totals and that the Add to
        // fileList below can't meet the same key.
        if (!abToPackageIds.TryAdd(abpath, packageId))
        {
            Util.LogErrorFormat("duplication registerAbToPackage:{0}", abpath);
            return;
        }
        if (getPackageInfo(packageId) is not { } info) packageInfo.Add(packageId, info = new SubPackageInfo());
        info.fileList.Add(abpath, new SubPackageFileInfo(abpath, filedownloaded, filesize));
        info.totalfilesize += filesize;
        // Files of 10 and 30 bytes with only the first present give totalfilesize 40, one counted
        // file and 10 bytes downloaded, so 30 are still needed.
        if (!filedownloaded) return;
        info.totalDownloadedFileNum++;
        info.totalDownloadedSize += filesize;
    }

    public SubPackageInfo? getPackageInfo(int packageId) => packageInfo.GetValueOrDefault(packageId);
    public List<int> getAllPackageId() => [.. packageInfo.Keys];
    public bool isInPackage(string abPath) => abToPackageIds.ContainsKey(abPath);

    /// <summary>0 for a file that no package has.</summary>
    public int getPackageId(string abPath)
    {
        // A miss is logged as an error; isInPackage asks the same without a log.
        if (abToPackageIds.TryGetValue(abPath, out var id)) return id;
        Util.LogErrorFormat("发现错误,有资源没有纳入package管理:{0} {1}", abPath, getMyRoleLevel());
        return 0;
    }

    public bool isPackageDownloaded(int packageId) => Known(packageId) is { } info && info.totalDownloadedFileNum >= info.fileList.Count;
    public bool isPackageDownloading(int packageId) => Known(packageId) is { hasStartLoad: true };

    /// <summary>Nothing that was asked for is still on its way.</summary>
    public bool IsAllStartedLoaded() => packageInfo.Values.All(info => !info.hasStartLoad || info.isDownloaded());

    SubPackageInfo? Known(int packageId)
    {
        var info = getPackageInfo(packageId);
        if (info == null) Util.LogFormat("错误的包id:{0}", packageId);
        return info;
    }

    public bool isFileDownloaded(string filename)
    {
        // An archive has no entry in abToPackageIds. The number in its name leads to the package,
        // which must be complete.
        if (filename.Contains(Archive)) return getPackageInfo(getPackageIdFromZipName(filename)) is { } archive && archive.isDownloaded();
        return getPackageInfo(getPackageId(filename)) is { } info && info.fileList.TryGetValue(filename, out var file) && file.downloaded;
    }

    /// <summary>What is missing of this package and of all below it.</summary>
    public ulong getPacgaeDownloadSize(int packageId)
    {
        ulong size = 0;
        // Ids without a package are skipped. With 30 bytes missing in package 1, none in 2 and 50
        // in 3, id 3 gives 80. The isDownloaded test matters, as SetArchiveLoaded raises the file
        // count but not totalDownloadedSize.
        for (var id = 1; id <= packageId; id++)
            if (getPackageInfo(id) is { } info && !info.isDownloaded()) size += info.getNeedDownSize();
        return size;
    }

    public string getPackageZipName(int packageId) => $"package{packageId}.zip";

    [GeneratedRegex(@"package(\d+).zip", RegexOptions.IgnoreCase)]
    private static partial Regex ZipName();

    public int getPackageIdFromZipName(string zipName)
    {
        // Matches anywhere in the name, so a leading path does no harm: "package12.zip" gives 12.
        // Digits too large for an int end in 0, like a name that doesn't match.
        if (ZipName().Match(zipName) is { Success: true } match && int.TryParse(match.Groups[1].Value, out var id)) return id;
        Util.LogFormat("zip包名不对{0}", zipName);
        return 0;
    }

    /// <summary>A file, or the archive of a whole package, is in its place.</summary>
    public void setFileLoaded(string filename)
    {
        if (filename.Contains(Archive))
        {
            SetArchiveLoaded(filename);
            return;
        }
        // Only a file that its package lists is recorded in the client's version list.
        if (Count(filename)) DownloadManager.getInstance().updateClientVersionFileItem(filename);
    }

    /// <summary>The new version of a file can't be had: its package counts as complete with the old one, which isn't recorded as new.</summary>
    public void KeepOldFile(string filename) => Count(filename);

    /// <summary>
    /// True means that the file is known, not that it was newly counted.
    /// </summary>
    bool Count(string filename)
    {
        if (getPackageInfo(getPackageId(filename)) is not { } info) return false;
        if (!info.fileList.TryGetValue(filename, out var file))
        {
            Util.LogError("发现错误，setFileLoaded错误:" + filename);
            return false;
        }
        // Without this return a file reported twice would raise the totals twice, and the count
        // could pass the number of files.
        if (file.downloaded) return true;
        file.downloaded = true;
        info.totalDownloadedFileNum++;
        info.totalDownloadedSize += file.filesize;
        return true;
    }

    void SetArchiveLoaded(string filename)
    {
        Util.LogFormat("包加载完成{0}", filename);
        if (getPackageInfo(getPackageIdFromZipName(filename)) is not { } info) return;
        if (!info.useZipUpdate) Util.Log("发错错误,下载了zip,但是却没有明确要求下载分包");
        if (info.totalDownloadedFileNum != 0) Util.LogError("发生错误,用包的方式更新意味totalDownloadedFileNum必须0");
        // Set, not added to, so the package is complete whatever was counted before; the two
        // checks above only log.
        info.totalDownloadedFileNum = (uint)info.fileList.Count;
        foreach (var file in info.fileList.Values)
        {
            file.downloaded = true;
            DownloadManager.getInstance().updateClientVersionFileItem(file.filename);
        }
        info.hasStartLoad = true;
    }

    /// <summary>
    /// The event carries no package id, so it reaches the callbacks of all packages that listen for
    /// it.
    /// </summary>
    public void setSubPackageLoaded() => EventManager.getInstance().Send(LoadEvent.SUBPACKAGE_LOADED);

    /// <summary>True when the request needs nothing more: its package is here, or on its way and reports then.</summary>
    public bool checkPackageDownloadInfo(SubPackageLoadSaveParam packageLoadParam)
    {
        var id = packageLoadParam.packageId;
        if (!packageLoadParam.isValid()) return true;
        // Completeness is tested before loading because SetArchiveLoaded leaves hasStartLoad set:
        // a finished package also looks like one that is loading.
        if (isPackageDownloaded(id))
        {
            packageLoadParam.callback?.Invoke(LoadEvent.SUBPACKAGE_LOADED, packageLoadParam);
            Util.LogFormat("包已经下载好了{0}", id);
            return true;
        }
        // False means that no callback was called or added, so the caller has to start the load
        // and do that itself.
        if (!isPackageDownloading(id)) return false;
        if (packageLoadParam.callback != null) EventManager.getInstance().Add(LoadEvent.SUBPACKAGE_LOADED, packageLoadParam.callback);
        Util.LogFormat("包已经开始下载了{0}", id);
        return true;
    }

    /// <summary>Has the scripts ask the player, who answers with <see cref="onConfirmLoad"/>.</summary>
    public void showDownloadSizeMessageBox(SubPackageLoadSaveParam packageLoadParam)
    {
        if (checkPackageDownloadInfo(packageLoadParam)) return;
        if (getPackageInfo(packageLoadParam.packageId) is not { } info)
        {
            Util.LogErrorFormat("包{0} {1}不存在", packageLoadParam.packageId, packageLoadParam.abpath);
            return;
        }
        // Also a package that the player doesn't want now arrives, with all the rest.
        info.isWanted = true;
        // Reached only after the check returned false, which added no listener, so this call adds
        // the callback once.
        if (packageLoadParam.callback != null) EventManager.getInstance().Add(LoadEvent.SUBPACKAGE_LOADED, packageLoadParam.callback);
        var line = string.Format(ResourceTexts.WantsPackage, packageLoadParam.abpath, packageLoadParam.packageId, getMyRoleLevel());
        ShowDebugInPhone.HangleUserLog(line);
        Util.Log(line);
        EventManager.getInstance().Send(SceneEvent.TRIGGER_DOWNLOAD_SCENE, packageLoadParam);
    }

    public void onConfirmLoad(SubPackageLoadSaveParam data)
    {
        // Checked again, since the package may have arrived or started while the player was
        // deciding.
        if (!checkPackageDownloadInfo(data)) ResDownloader.getInstance().beginDownloadSubPackage(data);
    }

    /// <summary>For tests of the download: the package counts as missing.</summary>
    public void resetPackageDownloadInfo(int packageId)
    {
        if (getPackageInfo(packageId) is not { } info) return;
        // An archive is expected to find a count of zero, which the next line provides.
        // totalfilesize stays, so the whole package counts as needed.
        info.useZipUpdate = true;
        info.totalDownloadedFileNum = 0;
        info.totalDownloadedSize = 0;
        foreach (var file in info.fileList.Values) file.downloaded = false;
    }

    /// <summary>
    /// 0 while there is no game or player; ResDownloader.onMainPlayerLevelUp ignores that level.
    /// </summary>
    public uint getMyRoleLevel() => (uint)(GameMain.getInstance().OrNull()?.m_SelfPlayer?.level ?? 0);
}
