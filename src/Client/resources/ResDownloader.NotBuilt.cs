/*
 * A singleton that the component system has to create first.
 */
namespace Client;

public partial class ResDownloader : Component
{
    static ResDownloader? instance;

    /// <summary>
    /// Throws instead of creating one, since the instance is set only in OnCreated.
    /// </summary>
    public static ResDownloader getInstance() => instance ?? throw new Exception("ResDownloader not init");

    /// <summary>
    /// A component created later takes the place of the earlier one.
    /// </summary>
    public override void OnCreated() => instance = this;

    [NotBuilt] public void init() { }
    [NotBuilt] public void checkDownloadNow() { }
    [NotBuilt] public void clearAllDownloads() { }
    [NotBuilt] public void restartDownload() { }
    [NotBuilt] public void testdownload(int packageid, bool forcenow) { }
}
