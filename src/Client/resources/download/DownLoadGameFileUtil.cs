using System.Collections;

namespace Client;

/// <summary>Downloads as routines that a component runs, one step a frame.</summary>
public static class DownLoadGameFileUtil
{
    public delegate void HandleFinishDownload(UrlLoader www);
    public delegate void HandleDownloadProgress(UrlLoader www);
    public delegate void HandleFinishDownloadWithWebRequest(MyKernaWebRequest request);
    public delegate void HandleDownloadProgressWithWeb(float progress, ulong downloaded, bool isPriority);

    /// <summary>The finisher comes with or without an error.</summary>
    public static IEnumerator DownLoad(string url, HandleFinishDownload? finishFun, HandleDownloadProgress? progressFunc = null)
    {
        var www = new UrlLoader(url);
        while (!www.Done)
        {
            progressFunc?.Invoke(www);
            yield return null;
        }
        finishFun?.Invoke(www);
    }

    /// <summary>
    /// An answer with an HTTP error status counts as finished. A download that is cancelled, or whose request was disposed,
    /// ends in silence.
    /// </summary>
    public static IEnumerator DownLoadWithWebQuest(string url, string urlfilename, bool dispose,
        HandleFinishDownloadWithWebRequest? finishFun, HandleDownloadProgressWithWeb? progressFunc = null, string dstfilename = "",
        MyKernaWebRequest? myWebQuest = null, bool isPrority = false)
    {
        var request = myWebQuest ?? new MyKernaWebRequest();
        request.setParam(url, url.Contains(".zip") && dstfilename.Length > 0, dstfilename, urlfilename, isPrority);
        // The query may hold a login's signature.
        var where = WebAddress.WithoutQuery(url);
        Util.Log("request download:" + where);
        request.Send();
        HttpGet? failed = null;
        while (true)
        {
            request.checkTimeOut();
            if (progressFunc != null && request.getProgress() is >= 0 and var progress)
                progressFunc(progress, (ulong)request.getDownloadedSize(), request.isPriority);
            yield return null;

            if (request.isAbort)
            {
                Util.Log("主动放弃下载" + where);
                if (dispose) request.Dispose();
                yield break;
            }
            if (request.www is not { } www) yield break;
            if (!www.Done) continue;
            if (!www.NetworkError || www.TooLong || (request.errorThrowOut && !request.hasNextTry())) break;
            if (failed != www) Util.Log("网络下载错误,强制等待重新下载" + where);
            failed = www;
        }
        try
        {
            finishFun?.Invoke(request);
        }
        finally
        {
            if (dispose) request.Dispose();
        }
    }

    /// <summary>Loads a file that was delivered with the program.</summary>
    public static IEnumerator readStringFromStream(string filename, HandleFinishDownload? finishFun) =>
        DownLoad(GameFileUtil.getStreamFilePathForWWW(filename), finishFun);

    /// <summary>Copies a delivered file to the persistent folder; the action follows only a copy that succeeded.</summary>
    public static IEnumerator CopyFileFromSSToPersist(string filename, Action? endAction) =>
        DownLoad(GameFileUtil.getStreamFilePathForWWW(filename), www =>
        {
            if (www.Error != null) return;
            var target = GameFileUtil.getPersistFilePath(filename);
            try
            {
                GameFileUtil.writeBytesToLocalWithPath(www.Bytes, target);
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, "copying " + filename);
                return;
            }
            Util.Log("完成拷贝" + www.Url + "到" + target);
            endAction?.Invoke();
        });
}
