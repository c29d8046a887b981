namespace Client;

/// <summary>Fetches a list of files over eight requests and starts at most one of them in a frame.</summary>
public class ParallelDownloader : Component
{
    public delegate void FinishDownloadOne(MyKernaWebRequest www, string filename, bool isPriority);
    public delegate void FinishDownloadProgress(float progress, string filename, bool isPriority);
    public delegate void BeginWriteCallBack(MyKernaWebRequest www, bool isPriority);

    public const int PARALLEL_COUNT = 8;

    // The thread that has written a file gives its request back.
    static readonly Lock idleListLocker = new();

    /// <summary>Files still to start, in order.</summary>
    public List<DownLoadSingleFileInfo> allfileneedLoades = [];
    public bool downloadEnabled;
    public bool pauseDownload;
    /// <summary>Also called for answers with an HTTP error status. The data is there during the call only.</summary>
    public FinishDownloadOne? finishOneCallback;
    public FinishDownloadProgress? progressCallback;
    /// <summary>When set, the owner writes the file and reports the end with <see cref="onWritedFinished"/>.</summary>
    public BeginWriteCallBack? beginWriteCallback;

    readonly List<MyKernaWebRequest> idleWebRequestList = [];
    protected readonly List<MyKernaWebRequest> initWebRequestList = [];
    protected readonly List<(DownLoadSingleFileInfo File, float From)> laterFiles = [];

    public void beginDown(List<DownLoadSingleFileInfo> allfileneedLoadesIn, FinishDownloadOne? finish, FinishDownloadProgress? progress)
    {
        CreatePool();
        allfileneedLoades = allfileneedLoadesIn;
        finishOneCallback = finish;
        progressCallback = progress;
    }

    protected void CreatePool()
    {
        if (downloadEnabled) return;
        downloadEnabled = true;
        lock (idleListLocker)
        {
            for (var i = 0; i < PARALLEL_COUNT; i++) initWebRequestList.Add(new MyKernaWebRequest());
            idleWebRequestList.AddRange(initWebRequestList);
        }
    }

    public override void OnFrame()
    {
        for (var i = laterFiles.Count - 1; i >= 0; i--)
        {
            if (laterFiles[i].From > GameTime.Now) continue;
            allfileneedLoades.Add(laterFiles[i].File);
            laterFiles.RemoveAt(i);
        }
        if (canDownloadNow()) StartOne();
    }

    public bool canDownloadNow() =>
        downloadEnabled && !pauseDownload && allfileneedLoades.Count > 0 && idleWebRequestList.Count > 0 && (AppConst.autoDownload || !isAllPriorityLoaded());

    void StartOne()
    {
        var file = allfileneedLoades[0];
        allfileneedLoades.RemoveAt(0);
        MyKernaWebRequest request;
        lock (idleListLocker)
        {
            request = idleWebRequestList[0];
            idleWebRequestList.RemoveAt(0);
        }
        request.isAbort = false;
        StartRoutine(DownLoadGameFileUtil.DownLoadWithWebQuest(file.serverfilename, file.clientfilename, true,
            OnFinished, (progress, _, isPriority) => progressCallback?.Invoke(progress, file.clientfilename, isPriority), "", request, file.isPriorityRes));
    }

    void OnFinished(MyKernaWebRequest request)
    {
        var written = false;
        try
        {
            finishOneCallback?.Invoke(request, request.urlfilename, request.isPriority);
            if (beginWriteCallback == null) return;
            beginWriteCallback(request, request.isPriority);
            written = true;
        }
        finally
        {
            if (!written) addToIdleWebRequest(request);
        }
    }

    /// <summary>Queues a file once more after its answer turned out to be useless.</summary>
    public void TryAgain(string filename, string url, bool isPriority, float seconds) =>
        laterFiles.Add((new(filename, url, isPriority), GameTime.Now + seconds));

    public void setPauseDownload(bool paused) => pauseDownload = paused;

    public void addToIdleWebRequest(MyKernaWebRequest webreq)
    {
        webreq.processFinished = true;
        lock (idleListLocker)
        {
            // One that was cancelled meanwhile belongs to no pool any more.
            if (initWebRequestList.Contains(webreq)) idleWebRequestList.Add(webreq);
        }
    }

    public void onWritedFinished(MyKernaWebRequest webreq) => addToIdleWebRequest(webreq);

    public bool isAllFinished() => allfileneedLoades.Count == 0 && laterFiles.Count == 0 && idleWebRequestList.Count == PARALLEL_COUNT;

    public bool isAllPriorityLoaded() =>
        !allfileneedLoades.Exists(f => f.isPriorityRes) && !laterFiles.Exists(f => f.File.isPriorityRes) && !initWebRequestList.Exists(r => IsBusy(r) && r.isPriority);

    static bool IsBusy(MyKernaWebRequest request) => request is { tryCount: > 0, processFinished: false };

    /// <summary>Something is on its way, and none of it arrives.</summary>
    public bool IsInTrouble() => initWebRequestList.Exists(IsBusy) && !initWebRequestList.Exists(r => IsBusy(r) && !r.IsInTrouble());

    public void cancalAllDownloads()
    {
        downloadEnabled = false;
        allfileneedLoades.Clear();
        laterFiles.Clear();
        foreach (var request in initWebRequestList) request.cancelDownload();
        lock (idleListLocker)
        {
            idleWebRequestList.Clear();
            initWebRequestList.Clear();
        }
    }

    public override void OnDestroyed() => cancalAllDownloads();
}

/// <summary>Marks files that the game waits for.</summary>
public sealed class PriorityParallelDownloader : ParallelDownloader
{
    public void setCallback(FinishDownloadProgress? progressCallbackIn, FinishDownloadOne? finishCallbackIn, BeginWriteCallBack? beginWriteCallbackIn)
    {
        progressCallback = progressCallbackIn;
        finishOneCallback = finishCallbackIn;
        beginWriteCallback = beginWriteCallbackIn;
    }

    public void beginDownload()
    {
        CreatePool();
        pauseDownload = false;
    }

    /// <summary>What the game waits for: in the queue and on its way.</summary>
    public void getPriorityStaticsInfo(out ulong totalNeedDownsize, out int totalNeedDownFileCount)
    {
        string[] names =
        [
            .. allfileneedLoades.Where(file => file.isPriorityRes).Select(file => file.clientfilename),
            .. initWebRequestList.Where(request => request is { www: not null, isPriority: true }).Select(request => request.urlfilename),
        ];
        totalNeedDownFileCount = names.Length;
        totalNeedDownsize = 0;
        foreach (var name in names) totalNeedDownsize += DownloadManager.getInstance().getServerFileSize(name);
    }

    /// <summary>Marks a waiting file and one on its way; the order of the queue stays.</summary>
    public void shiftPriority(string clientfile)
    {
        var at = allfileneedLoades.FindIndex(f => f.clientfilename == clientfile);
        if (at >= 0) allfileneedLoades[at] = allfileneedLoades[at] with { isPriorityRes = true };
        var later = laterFiles.FindIndex(f => f.File.clientfilename == clientfile);
        if (later >= 0) laterFiles[later] = (laterFiles[later].File with { isPriorityRes = true }, laterFiles[later].From);
        if (initWebRequestList.Find(r => r.urlfilename == clientfile) is { } request) request.isPriority = true;
    }
}
