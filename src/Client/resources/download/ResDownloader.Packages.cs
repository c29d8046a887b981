/*
 * Raises files to priority when the game needs them before the rest. A package request goes
 * through the packages from id 1 up to the wanted one and marks their missing files; single files
 * can be raised too, with their dependencies. Nothing is queued here: a mark only affects a file
 * that the downloader or a write record already holds.
 */
namespace Client;

public sealed partial class ResDownloader
{
    /// <summary>Downloads the package and every lower one that is missing before all other files are done.</summary>
    public void beginDownloadSubPackage(SubPackageLoadSaveParam param)
    {
        var packages = SubPackageManager.getInstance();
        if (packages.getPackageInfo(param.packageId) is not { } wanted)
        {
            Util.LogError("invalid packageId ; " + param.packageId);
            return;
        }
        if (wanted.isDownloaded())
        {
            param.callback?.Invoke(LoadEvent.SUBPACKAGE_LOADED, param);
            return;
        }
        // Registered before the check for a started package, so a second request for a package
        // already on its way still gets its callback.
        if (param.callback != null) EventManager.getInstance().Add(LoadEvent.SUBPACKAGE_LOADED, param.callback);
        if (wanted.hasStartLoad) return;
        // The game hall's edition asks before the login does.
        if (parallel_downloader == null) init();
        // With package 1 downloaded and 2 already started, a request for 3 marks only the files of
        // 3.
        for (var id = 1; id <= param.packageId; id++)
        {
            if (packages.getPackageInfo(id) is not { hasStartLoad: false } info || info.isDownloaded()) continue;
            info.hasStartLoad = true;
            // Such a package is fetched as one archive, so the archive's name is marked instead of
            // the names of its files.
            if (info.useZipUpdate)
            {
                shiftToPriorityQueue(packages.getPackageZipName(id));
                continue;
            }
            foreach (var file in info.fileList.Values)
                if (!file.downloaded) shiftToPriorityQueue(file.filename);
        }
        beginNow();
    }

    public void pushToPriorityDownLoadQueue(string filename, bool pushDepency)
    {
        if (pushDepency)
            foreach (var needed in GameResManager.getInstance().getABAllDependices(filename) ?? []) shiftToPriorityQueue(needed);
        shiftToPriorityQueue(filename);
    }

    /// <summary>
    /// A file may be waiting, on its way or already being written, so both the downloader and the
    /// write records are told. The lock is needed because writing threads remove records from that
    /// list. A name found in neither place changes nothing.
    /// </summary>
    public void shiftToPriorityQueue(string filename)
    {
        parallel_downloader?.shiftPriority(filename);
        lock (lockWriteInfo) writeInfos.Find(info => info.curDownloadFileName == filename)?.shiftPriority();
    }

    /// <summary>For tests: downloads a package once more, or all of them with 0.</summary>
    public void testdownload(int packageid, bool forcenow)
    {
        var packages = SubPackageManager.getInstance();
        var data = DataManager.getInstance();
        List<int> ids = packageid == 0 ? packages.getAllPackageId() : [packageid];
        data.initDownloadList();
        foreach (var id in ids)
        {
            if (packages.getPackageInfo(id) is not { } info) continue;
            packages.resetPackageDownloadInfo(id);
            // A package still marked as started would be skipped by beginDownloadSubPackage.
            info.hasStartLoad = false;
            // The files are listed one by one below, so the later marking has to look for their
            // own names and not for the archive's.
            info.useZipUpdate = false;
            foreach (var name in info.fileList.Keys) data.pushToDownloadList(name);
        }
        DownloadManager.getInstance().init();
        if (!forcenow) return;
        foreach (var id in ids) beginDownloadSubPackage(new SubPackageLoadSaveParam { packageId = id, abpath = "testdownload" });
    }
}
