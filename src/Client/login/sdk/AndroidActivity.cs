namespace Client;

/// <summary>
/// The phone's side of the publisher's services: methods called by name. It answers with reports to the object
/// "GameManagerGO". On a desktop there is no such service, so this stand-in does what the machine can do by itself, logs a
/// fixed account in, and charges nothing.
/// </summary>
public static class AndroidActivity
{
    /// <summary>Every call with its arguments, for whoever wants to see them.</summary>
    public static event Action<string, object[]>? Called;

    /// <summary>What a login of the stand-in reports.</summary>
    public static string LoginText = "auth=tester&sign=practice&userid=tester&pid=1&gid=1000004";
    public static string AgeIconAddress = "";
    public static int Version = 20;

    public static void Call(string method, params object[] arguments)
    {
        Called?.Invoke(method, arguments);
        switch (method)
        {
            case "onNotifyGameOk":
                Report(nameof(SDKLoginProxy.setSdkVersion), Version.ToString());
                Report(nameof(SDKLoginProxy.notifyGameIDAndPID), "gameid=1000004&pid=1");
                break;
            case "requestLogin" or "changeAccount":
                Report(nameof(SDKLoginProxy.onLogin), LoginText);
                break;
            case "requestAgeAppropriateUrl":
                Report(nameof(SDKLoginProxy.notifyKernaOfAgeAppropriateUrl), AgeIconAddress);
                break;
            case "restartApplication": App.Restart(); break;
            case "exitGame": App.Quit(); break;
            case "openUrl": Device.OpenAddress((string)arguments[0]); break;
            case "notifyAndroidToCopy": Copy((string)arguments[0], (string)arguments[1]); break;
            case "CopyTextToClipboard": Device.Clipboard = (string)arguments[0]; break;
        }
    }

    // Reported after a failure too: whoever asked checks what has arrived.
    static void Copy(string delivered, string target)
    {
        try
        {
            if (Storage.ReadBytes(StorageRoot.Streaming, delivered) is { } data) Storage.Write(StorageRoot.Persistent, target, data);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            EngineLog.Exception(e, "copying " + delivered);
        }
        Report(nameof(SDKLoginProxy.onAndroidCopyEnd), delivered);
    }

    // The answers come as a phone's do: later, from outside the call.
    static void Report(string method, string text) => Runtime.Current.MainThread.Post(() => App.Inbox(AppConst.GameManagerGO, method, text));
}
