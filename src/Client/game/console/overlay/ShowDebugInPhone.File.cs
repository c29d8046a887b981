namespace Client;

// Keeps every error in a file.
public sealed partial class ShowDebugInPhone
{
    const string ErrorFile = "outLog.txt";

    static readonly List<string> mWriteTxt = [];
    static bool fileWorks = true;

    void WriteErrors()
    {
        string[] lines;
        lock (linesLock)
        {
            if (errorDatas.Count == 0 || mWriteTxt.Count == 0) return;
            lines = [.. mWriteTxt];
            mWriteTxt.Clear();
        }
        try
        {
            Storage.Append(StorageRoot.Persistent, ErrorFile, string.Join('\n', lines) + "\n");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // No second try: its failure would be the next error to write.
            fileWorks = false;
            EngineLog.Exception(e, "writing " + ErrorFile);
        }
    }
}
