using System.Collections;

namespace Client;

/// <summary>Runs web requests for code that is no component, and for scripts. Each request reports once, also when it never got an answer.</summary>
[LuaVisible]
public sealed class StartCoroutineCom : Component
{
    static readonly string[] cachedKinds = [".json", ".txt", ".jpg", ".png", ".bytes", ".xml"];

    public static StartCoroutineCom? instance;

    public static StartCoroutineCom getInstance()
    {
        if (instance == null) instance = AppConst.getGameManagerNode().AddComponent<StartCoroutineCom>();
        return instance;
    }

    /// <summary>Calls luaObj:lfunc(ok, text, address). Files that a cache may hold are asked for with the minute as version.</summary>
    public void DoStartCoroutine_lua(string wwwPath, LuaTableRef? luaObj, string lfunc)
    {
        var kind = Path.GetExtension(wwwPath).ToLowerInvariant();
        var url = cachedKinds.Contains(kind) ? WebAddress.AddQuery(wwwPath, "v=" + FileCDNTag.getAppVersionTag()) : wwwPath;
        Start(url, null, (ok, answer) => GameLuaClient.CallBack(luaObj, lfunc, ok, ok ? answer!.Text : "", url));
    }

    /// <summary>A text for (ok, text, address). Nothing comes when the owner is gone by then.</summary>
    [LuaHidden]
    public void DoStartCoroutine(string wwwPath, Action<bool, string, string>? endAciton, EngineObject? obj) =>
        Start(wwwPath, new MyKernaWebRequest { errorThrowOut = true, timeoutThrow = true }, (ok, answer) =>
        {
            if (obj == null) return;
            EngineLog.Info(WebAddress.WithoutQuery(wwwPath) + " finished" + (answer is { NetworkError: false } ? " ok" : answer?.Error));
            endAciton?.Invoke(ok, ok ? answer!.Text : "", wwwPath);
        });

    /// <summary>Bytes for (ok, data, address). 1 tries once, more than 1 five times, less goes on without end.</summary>
    [LuaHidden]
    public void DoStartCoroutine(string wwwPath, Action<bool, byte[]?, string> endAciton, EngineObject? obj, int throwerror)
    {
        var request = throwerror < 1 ? null : new MyKernaWebRequest { errorThrowOut = true, timeoutThrow = true, maxTryCount = throwerror == 1 ? 1 : 5 };
        Start(wwwPath, request, (ok, answer) =>
        {
            if (obj != null) endAciton(ok, ok ? answer!.Bytes : null, wwwPath);
        });
    }

    void Start(string url, MyKernaWebRequest? request, Action<bool, HttpGet?> report) => StartRoutine(Run(url, request, report));

    static IEnumerator Run(string url, MyKernaWebRequest? request, Action<bool, HttpGet?> report)
    {
        var reported = false;
        var download = DownLoadGameFileUtil.DownLoadWithWebQuest(url, url, true, finished =>
        {
            reported = true;
            report(finished.www is { Succeeded: true }, finished.www);
        }, myWebQuest: request);
        while (download.MoveNext()) yield return download.Current;
        // A download that is given up ends in silence.
        if (!reported) report(false, null);
    }
}
