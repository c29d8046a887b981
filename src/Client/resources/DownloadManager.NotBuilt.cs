/*
 * A singleton made on first use, whose calls keep no state.
 */
namespace Client;

public partial class DownloadManager
{
    static DownloadManager? instance;

    public static DownloadManager getInstance() => instance ??= new DownloadManager();
    [NotBuilt] public void init() { }
    [NotBuilt] public void clearClientCrcFileItem(string fileName) { }
    [NotBuilt] public void resetClientVersionFile() { }
    /// <summary>
    /// Gives 1 for any name, so a division by the size stays defined.
    /// </summary>
    [NotBuilt] public int getServerFileSize(string filename) => 1;
    [NotBuilt] public string doItemMaxLikelihood(string filename, int type) => "";
}
