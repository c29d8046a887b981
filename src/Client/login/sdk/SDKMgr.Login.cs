namespace Client;

public sealed partial class SDKMgr
{
    /// <summary>
    /// Takes the result of a login: "auth=…&amp;sign=…&amp;userid=…" and options. A text that lacks one of the three, names a key twice or
    /// holds a malformed number changes nothing. Its credentials never reach a log.
    /// </summary>
    public void onLogin(string loginParam)
    {
        UserLog("recv from sdk:login result");
        if (ReadPairs(loginParam) is not { } values || !values.TryGetValue("auth", out string? auth) || !values.TryGetValue("sign", out string? sign)
            || !values.TryGetValue("userid", out string? user) || !Number("pid", out uint pid) || !Number("gid", out uint gid)
            || !Number("haskor", out uint crashReports) || !Number("update", out int update))
        {
            EngineLog.Error($"loginParam format error:{string.Join(',', ReadPairs(loginParam)?.Keys ?? Enumerable.Empty<string>())}");
            return;
        }
        AppConst.sdkLoginStatus = (int)SDKLoginStatus.LoginStatus_LoginFromSdk;
        AppConst.authString = $"auth={auth}&sign={sign}";
        AppConst.setUserId(user);
        UserLog(" userid:" + user);
        if (pid != 0 && AppConst.PID == 0) AppConst.PID = pid;
        if (gid != 0 && AppConst.getGID() == 0) AppConst.setGID(gid);
        if (values.ContainsKey("debug") && DeveloperMode.On) ShowDebugInPhone.setShowLevel(ShowDebugInPhone.ShowLogLevel.ShowLevel_GM);
        if (values.ContainsKey("collect")) AppConst.useCollect = true;
        if (values.ContainsKey("update") && update == 0) AppConst.supportUpdate = false;
        if (AppConst.isCheckHaykor() && (values.ContainsKey("haskor") ? crashReports != 0 : DataManager.getInstance().getUpdateServerConfig().isGm != 1))
            HaskorHelper.InitHaskorSDK();
        EventManager.getInstance().Send(GameEvent.SDK_LOGIN_NOTIFY_EVENT);

        bool Number<T>(string key, out T value) where T : struct, IParsable<T>
        {
            value = default;
            return !values.TryGetValue(key, out string? text) || T.TryParse(text, null, out value);
        }
    }

    /// <summary>Pairs "key=value" between "&amp;"; null when a key stands twice. A value may hold further "=".</summary>
    public static Dictionary<string, string>? ReadPairs(string text)
    {
        Dictionary<string, string> values = [];
        foreach (string piece in text.Split('&'))
        {
            int cut = piece.IndexOf('=');
            if (cut >= 0 && !values.TryAdd(piece[..cut], piece[(cut + 1)..])) return null;
        }
        return values;
    }
}
