namespace Client;

/// <summary>A file to download: its name on the device and its address.</summary>
public readonly record struct DownLoadSingleFileInfo(string clientfilename, string serverfilename, bool isPriorityRes);

/// <summary>The progress message of an update step.</summary>
public sealed class DownloadInfo
{
    /// <summary>0 to 1.</summary>
    public float progress;
    /// <summary>For the main bar with counts and sizes; else for the second one.</summary>
    public bool masterLoad;
    public int curloadCount;
    public int totalloadCount;
    public long curloadFileSize;
    public long totalLoadFileSize;
}

/// <summary>Counts what a group of downloads has brought.</summary>
public sealed class DownloadProgressPrinter
{
    public readonly Dictionary<string, ulong> curDownloadedList = [];
    public ulong curTotalDownloadedSize;
    public ulong totalNeedDownloadSize;
    public int curTotalDownloadedFileCount;
    public int totalNeedDownloadFileCount;

    /// <summary>Bytes of the files in flight.</summary>
    public ulong getCurDownloadSize()
    {
        ulong sum = 0;
        foreach (var size in curDownloadedList.Values) sum += size;
        return sum;
    }

    public void setCurDownloadSize(string filename, ulong curdownloadsize) => curDownloadedList[filename] = curdownloadsize;
    public void clearCurDownload(string filename) => curDownloadedList.Remove(filename);
}
