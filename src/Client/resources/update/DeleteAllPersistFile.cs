namespace Client;

/// <summary>The repair: without its files the next launch copies and downloads everything anew.</summary>
public static class DeleteAllPersistFile
{
    /// <summary>Subfolders stay.</summary>
    public static void deleteAllFiles()
    {
        // Written at the end of this run, the version file would name files that are gone.
        ResDownloader.End();
        DownloadManager.getInstance().resetClientVersionFile();
        if (!Directory.Exists(Storage.PersistentPath)) return;
        foreach (var file in Directory.GetFiles(Storage.PersistentPath))
        {
            try
            {
                File.Delete(file);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Util.LogFormat("{0} delete error:{1}", file, e.Message);
            }
        }
    }
}
