/*
 * Sends one web request per record in a coroutine, so the game does not stop for the answer. A
 * network error is only shown to the user and the request is not repeated. Destroying the
 * component ends the recording through SubPackageRecord.endRecord.
 */
using System.Collections;

namespace Client;

/// <summary>Sends records to the collector. The records are saved when its object ends.</summary>
public sealed class RecordPackageUploader : Component
{
    public void sendToHttpServer(int rolelevel, string abname, string username) => StartRoutine(sendToHttpServerCoroutine(rolelevel, abname, username));

    static IEnumerator sendToHttpServerCoroutine(int rolelevel, string abname, string username)
    {
        var url = PHPUrls.getAbCollectorUrl(rolelevel, abname, username);
        Util.LogFormat("<color=#0000FF> {0}</color>", url);
        var answer = new HttpGet(url).Send();
        yield return answer;
        if (answer.NetworkError) UIManager.Tell(PHPUrls.LanService + Wording.Of("收集失败,是不是挂了?"));
    }

    public override void OnDestroyed() => SubPackageRecord.endRecord();
}
