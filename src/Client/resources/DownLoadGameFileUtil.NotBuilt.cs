/*
 * Declares a download coroutine and its callback types for progress and completion.
 */
namespace Client;

public static partial class DownLoadGameFileUtil
{
    public delegate void HandleFinishDownloadWithWebRequest(MyKernaWebRequest request);
    public delegate void HandleDownloadProgressWithWeb(float progress, ulong downloaded, bool isPriority);

    [NotBuilt]
    public static System.Collections.IEnumerator DownLoadWithWebQuest(string url, string urlfilename, bool dispose,
        HandleFinishDownloadWithWebRequest? finishFun, HandleDownloadProgressWithWeb? progressFunc = null, string dstfilename = "",
        MyKernaWebRequest? myWebQuest = null, bool isPrority = false)
    {
        // Makes the method an iterator that ends at its first step, so neither callback runs and
        // dstfilename isn't written.
        yield break;
    }
}
