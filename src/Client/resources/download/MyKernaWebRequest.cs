namespace Client;

/// <summary>
/// One download that starts anew whenever it makes no progress for a while. A failed try waits for the same moment, so a
/// download fails only when its owner bounds the tries.
/// </summary>
public sealed class MyKernaWebRequest
{
    const float Patience = 10;
    /// <summary>For version files and the like, whose size nobody tells beforehand.</summary>
    const long LongestUnlisted = 16 << 20;

    /// <summary>The present try; none once the download was disposed.</summary>
    public HttpGet? www;
    public string url = "";
    /// <summary>The caller's name for the file.</summary>
    public string urlfilename = "";
    public string dstfilename = "";
    /// <summary>Receives into <see cref="dstfilename"/> and goes on there after an interruption.</summary>
    public bool useMyHttpDownHandle;
    public float nextCheckTimeOutTime;
    public ulong lastDownloadSize;
    /// <summary>The network error of the last try is reported instead of waiting for another one.</summary>
    public bool errorThrowOut;
    /// <summary>A stall in the last try ends the download.</summary>
    public bool timeoutThrow;
    public int maxTryCount = 5;
    public bool isPriority;
    public bool isAbort;
    public uint tryCount;
    /// <summary>Also written by the thread that wrote the file.</summary>
    public volatile bool processFinished;

    /// <summary>How far the earlier tries got.</summary>
    ulong furthest;

    MyHttpDownloadHandler? Handler => www?.Receiver as MyHttpDownloadHandler;

    /// <summary>At least one try failed or stalled, and nothing has arrived that wasn't there before.</summary>
    public bool IsInTrouble() => www != null && (tryCount > 1 || www.NetworkError) && www is not { Done: true, NetworkError: false }
        && (ulong)getDownloadedSize() <= furthest;

    public void setParam(string urlIn, bool useMyHttpDownHandleIn, string dstfilenameIn, string urlfilenameIn, bool isPriorityIn)
    {
        Dispose();
        url = urlIn;
        urlfilename = urlfilenameIn;
        dstfilename = dstfilenameIn;
        useMyHttpDownHandle = useMyHttpDownHandleIn;
        isPriority = isPriorityIn;
        tryCount = 0;
        furthest = 0;
        prepareDownload();
    }

    public void prepareDownload()
    {
        tryCount++;
        if (useMyHttpDownHandle)
        {
            var handler = new MyHttpDownloadHandler(dstfilename, url);
            www = new HttpGet(url, handler);
            if (handler.DownedLength > 0) www.SetHeader("Range", $"bytes={handler.DownedLength}-");
        }
        else
        {
            var listed = DownloadManager.getInstance().serverVersionFile.getItem(urlfilename);
            www = new HttpGet(url) { SizeLimit = (long?)listed?.filesize ?? LongestUnlisted };
        }
        lastDownloadSize = 0;
        processFinished = false;
        adjustNextCheckTimeOutTime();
    }

    public void Send() => www?.Send();

    public void adjustNextCheckTimeOutTime() => nextCheckTimeOutTime = GameTime.Now + Patience;

    /// <summary>The stall check, once a frame.</summary>
    public void checkTimeOut()
    {
        var size = (ulong)getDownloadedSize();
        if (size != lastDownloadSize)
        {
            lastDownloadSize = size;
            adjustNextCheckTimeOutTime();
        }
        if (GameTime.Now <= nextCheckTimeOutTime) return;
        if (AppConst.needDebugDownloadCheckOut)
        {
            AppConst.needDebugDownloadCheckOut = false;
            EngineLog.Error(" 超时中断,注意:" + WebAddress.WithoutQuery(url));
        }
        if (timeoutThrow && !hasNextTry()) cancelDownload();
        else reStart();
    }

    public void reStart()
    {
        furthest = Math.Max(furthest, lastDownloadSize);
        Dispose();
        prepareDownload();
        Send();
    }

    public void cancelDownload()
    {
        if (www == null) return;
        Util.Log("abort:" + WebAddress.WithoutQuery(url));
        www.Abort();
        isAbort = true;
        tryCount = 0;
    }

    public bool hasNextTry() => tryCount < maxTryCount;

    public long getDownloadedSize() => Handler?.DownedLength ?? www?.Received ?? 0;

    /// <summary>Negative until the size is known.</summary>
    public float getProgress()
    {
        if (Handler is not { } handler) return www?.Progress ?? -1;
        return handler is { DownedLength: > 0, ContentLength: > 0 } ? (float)handler.DownedLength / handler.ContentLength : 0;
    }

    public void Dispose()
    {
        var handler = Handler;
        www?.Abort();
        handler?.OnDispose();
        www = null;
    }
}
