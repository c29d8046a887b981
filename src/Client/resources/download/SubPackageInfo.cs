namespace Client;

public sealed class SubPackageFileInfo(string filenameIn, bool downloadedIn, ulong filesizeIn)
{
    public readonly string filename = filenameIn;
    public bool downloaded = downloadedIn;
    public readonly ulong filesize = filesizeIn;
}

/// <summary>The files of one package, and how many of them the device has.</summary>
public sealed class SubPackageInfo
{
    /// <summary>Downloaded as one archive.</summary>
    public bool useZipUpdate;
    public ulong totalfilesize;
    public ulong totalDownloadedSize;
    public uint totalDownloadedFileNum;
    public bool hasStartLoad;
    /// <summary>Somebody waits for it, whether the player lets it load at once or with all the rest.</summary>
    public bool isWanted;
    public readonly OrderedDictionary<string, SubPackageFileInfo> fileList = [];

    public bool isDownloaded() => totalDownloadedFileNum == fileList.Count;
    public ulong getNeedDownSize() => totalfilesize - totalDownloadedSize;
    public int getNeedDownCount() => fileList.Count - (int)totalDownloadedFileNum;
}
