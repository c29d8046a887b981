namespace Client;

/// <summary>
/// Writes a downloaded file in small pieces away from the main thread, and puts it in its place when it is whole. Both
/// callbacks come from a pool thread.
/// </summary>
public sealed class DownloadFileStreamer
{
    public delegate void OnFinishWriteFile();
    public delegate void OnProgressWriteFile(float progress);

    public const int onceBytes = 80960;
    const int Tries = 21;
    /// <summary>Milliseconds before another try.</summary>
    public static int c_taskwaitTime = 20;
    const int Pause = 10;

    string target = "";
    byte[] bytes = [];
    long bytesDownload;
    long curPos;
    FileStream? downloadFS;

    // The main thread sets both while the writer runs.
    volatile bool enableWrite = true;
    /// <summary>The rest is written in one piece.</summary>
    public volatile bool isPriority;

    /// <summary>The whole file is in its place; false when the finish callback comes after a failure.</summary>
    public bool isFinishWrited { get; private set; }
    public bool isWriteEnabled => enableWrite;

    public void beginWrite(string path, bool isPriorityIn)
    {
        if (downloadFS != null) EngineLog.Error("file write error in DownloadfileStreamer");
        downloadFS?.Dispose();
        target = path;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        downloadFS = new FileStream(PartPath, FileMode.Create, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete);
        curPos = 0;
        isFinishWrited = false;
        isPriority = isPriorityIn;
        enableWrite = true;
    }

    // Two writers of one file, before and after a cancel, don't meet.
    string PartPath => $"{target}.{GetHashCode():x}.part";

    /// <summary>With a checksum, data that doesn't match it is not written.</summary>
    public void writeBytes(byte[] bytesIn, long bytesDownloadIn, OnProgressWriteFile? progressFunc, OnFinishWriteFile? onFinished, string? checksum = null)
    {
        if (!enableWrite) return;
        bytes = bytesIn;
        bytesDownload = bytesDownloadIn;
        _ = Task.Run(() => Write(progressFunc, onFinished, checksum));
    }

    async Task Write(OnProgressWriteFile? progressFunc, OnFinishWriteFile? onFinished, string? checksum)
    {
        try
        {
            if (checksum != null && DownloadManager.ChecksumOf(bytes) != checksum) throw new InvalidDataException("wrong checksum of " + target);
            while (enableWrite && curPos < bytesDownload)
            {
                var count = (int)(isPriority ? bytesDownload - curPos : Math.Min(onceBytes, bytesDownload - curPos));
                await WritePiece(count).ConfigureAwait(false);
                curPos += count;
                progressFunc?.Invoke((float)curPos / bytesDownload);
                if (curPos < bytesDownload) await Task.Delay(Pause).ConfigureAwait(false);
            }
            Close();
            if (enableWrite)
            {
                Storage.Replace(PartPath, target);
                isFinishWrited = true;
            }
        }
        catch (Exception e)
        {
            EngineLog.Error("DownloadFileStream" + e.Message);
        }
        ClearAway();
        bytes = [];
        if (!enableWrite) return;
        try
        {
            onFinished?.Invoke();
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, "end of writing " + target);
        }
    }

    // Another program, such as a virus scanner, may hold the file for a moment.
    async Task WritePiece(int count)
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                downloadFS!.Position = curPos;
                await downloadFS.WriteAsync(bytes.AsMemory((int)curPos, count)).ConfigureAwait(false);
                return;
            }
            catch (IOException) when (tries < Tries && enableWrite)
            {
                await Task.Delay(c_taskwaitTime).ConfigureAwait(false);
            }
        }
    }

    // Whoever waits for the end hears of it all the same. What stays is in nobody's way.
    void ClearAway()
    {
        try
        {
            Close();
            if (!isFinishWrited) File.Delete(PartPath);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Its whole folder may be gone.
            if (File.Exists(PartPath)) EngineLog.Warning($"{PartPath} stays: {e.Message}");
        }
    }

    void Close()
    {
        downloadFS?.Dispose();
        downloadFS = null;
    }

    /// <summary>The writer stops at its next piece, and nobody is called.</summary>
    public void cancelWrite() => enableWrite = false;
}
