namespace Client;

/// <summary>
/// Receives a download into a temporary file beside its destination. A later request for the same address goes on where
/// the file ends; a marker file beside it names the address, so that a new version begins anew.
/// </summary>
public sealed class MyHttpDownloadHandler : HttpReceiver
{
    readonly string savePath;
    readonly string markerPath;
    FileStream? fs;
    bool checkedStatus;

    public event Action<long>? _eventTotalLength;
    public event Action<float>? _eventProgress;
    public event Action<string>? _eventComplete;

    public MyHttpDownloadHandler(string dstpath, string url)
    {
        savePath = Storage.PathOf(StorageRoot.Persistent, dstpath).Replace('\\', '/');
        markerPath = savePath + ".crc";
        Directory.CreateDirectory(DirectoryPath);
        if (getContentInFile(markerPath) != url)
        {
            Util.LogFormat("update the crcfile {0}", markerPath);
            deleteTheFile(TempPath);
            writeToFile(markerPath, url);
        }
        else
        {
            Util.LogFormat("not need update the crcfile {0}", markerPath);
        }
        fs = new FileStream(TempPath, FileMode.OpenOrCreate, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete);
        DownedLength = fs.Seek(0, SeekOrigin.End);
    }

    /// <summary>Of the whole file.</summary>
    public long ContentLength { get; private set; }
    public long DownedLength { get; private set; }
    public string FileName => savePath[(savePath.LastIndexOf('/') + 1)..];
    public string FileNameTemp => FileName + ".temp";
    public string DirectoryPath => savePath[..savePath.LastIndexOf('/')];
    string TempPath => savePath + ".temp";

    public void RegisteReceiveTotalLengthBack(Action<long>? back) => _eventTotalLength += back;
    public void RegisteProgressBack(Action<float>? back) => _eventProgress += back;
    public void RegisteCompleteBack(Action<string>? back) => _eventComplete += back;

    public override void OnLength(long length)
    {
        CheckStatus();
        if (Request.StatusError) return;
        ContentLength = length + DownedLength;
        _eventTotalLength?.Invoke(ContentLength);
    }

    public override bool OnBlock(ReadOnlySpan<byte> data)
    {
        CheckStatus();
        // An error page is no part of the file.
        if (Request.StatusError) return true;
        if (data.IsEmpty || fs == null)
        {
            Util.Log("没有获取到数据缓存！");
            return false;
        }
        fs.Write(data);
        DownedLength += data.Length;
        if (ContentLength > 0) _eventProgress?.Invoke((float)DownedLength / ContentLength);
        return true;
    }

    public override void OnComplete()
    {
        CheckStatus();
        OnDispose();
        if (Request.StatusError)
        {
            // The server has nothing behind the end of what is here, so this belongs to another file.
            if (Request.Status == 416) deleteTheFile(TempPath);
            return;
        }
        if (File.Exists(TempPath)) Storage.Replace(TempPath, savePath);
        else Util.Log("生成文件失败=>下载的文件不存在！");
        deleteTheFile(markerPath);
        _eventComplete?.Invoke(savePath);
    }

    // A server that doesn't know ranges sends the file from its first byte.
    void CheckStatus()
    {
        if (checkedStatus) return;
        checkedStatus = true;
        if (Request.Status != 200 || DownedLength == 0) return;
        fs?.SetLength(0);
        DownedLength = 0;
    }

    /// <summary>The first line; "" when there is no such file.</summary>
    public static string getContentInFile(string path) => File.Exists(path) ? File.ReadLines(path).FirstOrDefault("") : "";
    public static void writeToFile(string path, string content) => File.WriteAllText(path, content + "\n");
    public static void deleteTheFile(string path) => GameFileUtil.DeleteFile(path);

    public void OnDispose()
    {
        fs?.Dispose();
        fs = null;
    }
}
