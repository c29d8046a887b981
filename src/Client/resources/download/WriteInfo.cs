namespace Client;

/// <summary>A downloaded file on its way to the disk: at once when the game waits for it, else in pieces on a pool thread.</summary>
public sealed class WriteInfo
{
    public delegate void OnWriteFinishedForResDownloader(WriteInfo writeInfo);

    public MyKernaWebRequest? curDownloadWWW;
    public string curDownloadFileName = "";
    public bool isPriority;
    /// <summary>The file is in its place; false when it was damaged or couldn't be written.</summary>
    public bool written;
    /// <summary>The disk takes nothing.</summary>
    public bool refused;

    DownloadFileStreamer? downFileStreamer;
    OnWriteFinishedForResDownloader? finishCallBackToResDownloader;
    ulong realWriteFileSize;

    public ulong getWriteFileSize() => realWriteFileSize;
    public bool hasWriting() => downFileStreamer != null;

    /// <summary>The callback comes on the thread that ended the write.</summary>
    public void writeFileAsync(MyKernaWebRequest www, string dstfilename, bool isPriorityIn, OnWriteFinishedForResDownloader onFinishedIn)
    {
        curDownloadWWW = www;
        curDownloadFileName = dstfilename;
        isPriority = isPriorityIn;
        finishCallBackToResDownloader = onFinishedIn;
        var data = www.www?.Bytes ?? [];
        realWriteFileSize = (ulong)data.Length;
        var manager = DownloadManager.getInstance();
        var checksum = manager.getServerFileCrc(dstfilename);
        try
        {
            if (!isPriority)
            {
                downFileStreamer = new DownloadFileStreamer();
                downFileStreamer.beginWrite(GameFileUtil.getPersistFilePath(dstfilename), false);
                downFileStreamer.writeBytes(data, data.Length, null, OnFinishWriteFile, checksum);
                return;
            }
            if (DownloadManager.ChecksumOf(data) != checksum) throw new InvalidDataException("wrong checksum");
            manager.ReplaceLocalRes(dstfilename, data);
            written = true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            EngineLog.Error($"{dstfilename} is not written: {e.Message}");
            refused = e is not InvalidDataException;
        }
        finishCallBackToResDownloader(this);
    }

    public void OnFinishWriteFile()
    {
        written = downFileStreamer is { isFinishWrited: true };
        finishCallBackToResDownloader?.Invoke(this);
    }

    public void cancelWrite() => downFileStreamer?.cancelWrite();

    public void shiftPriority()
    {
        if (downFileStreamer != null) downFileStreamer.isPriority = true;
    }

    public void clearAfterFinish()
    {
        curDownloadWWW = null;
        downFileStreamer = null;
    }
}
