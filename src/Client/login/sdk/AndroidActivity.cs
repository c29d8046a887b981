namespace Client;

/// <summary>
/// The phone's side of the publisher's services: methods called by name. It answers with reports to the object
/// "GameManagerGO". On a desktop there is no such service, so this stand-in does what the machine can do by itself, knows two
/// accounts, and takes no real money.
/// </summary>
public static class AndroidActivity
{
    /// <summary>Every call with its arguments, for whoever wants to see them.</summary>
    public static event Action<string, object[]>? Called;

    const string OtherAccount = "guest", FirstAccount = "tester", LastAccount = "PublisherAccount";

    /// <summary>Who logs in without being asked: the one who did last.</summary>
    public static string Account
    {
        get => Preferences.GetString(LastAccount, FirstAccount);
        set
        {
            Preferences.SetString(LastAccount, value);
            Preferences.Save();
        }
    }

    /// <summary>From 32 on the service has a user agreement of its own, from 34 on a sign for the age of the players.</summary>
    public static int Version = 34;

    public static void Call(string method, params object[] arguments)
    {
        Called?.Invoke(method, arguments);
        switch (method)
        {
            case "onNotifyGameOk":
                Report(nameof(SDKLoginProxy.setSdkVersion), Version.ToString());
                Report(nameof(SDKLoginProxy.notifyGameIDAndPID), "gameid=1000004&pid=1");
                if (CheckSwitchScene.isLiuHai()) App.Inbox("CheckSwitchScreen", nameof(CheckSwitchScene.ScreenAdaptation), $"{Screen.Width}x{Screen.Height}");
                break;
            case "requestLogin": LogIn(Account); break;
            case "changeAccount": ShowPage("Who plays?", FirstAccount, () => LogIn(FirstAccount), OtherAccount, () => LogIn(OtherAccount)); break;
            case "requestAgeAppropriateUrl":
                // Beside the logos.
                Report(nameof(SDKLoginProxy.notifyKernaOfAgeAppropriateUrl), string.Format(DataManager.getInstance().getGameSundryConfig().login_icon_path ?? "", "age"));
                break;
            case "onClickAgeAppropriate": ShowPage("This game is made for players from 12 years on.", "OK"); break;
            case "showUAgreement": ShowPage("The publisher's user agreement:\nplay fair, and take a break now and then.", "I agree"); break;
            case "charge": AskForMoney((string)arguments[0], (string)arguments[4], (long)arguments[5], (float)arguments[8]); break;
            case "submitRoleData" when arguments[0] is UIManager.EnteredGame: ShowClubButton(); break;
            case "notifySDKOfGameClickKVB":
                Report(nameof(SDKLoginProxy.notifyGameToShowKVBMsgCount), "0");
                ShowPage("The publisher's club:\nwelcome back, and thank you for playing!", "OK");
                break;
            case "restartApplication": App.Restart(); break;
            case "exitGame": ShowPage("Leave the game?", "Leave", () => App.Quit(), "Play on"); break;
            case "openUrl": Device.OpenAddress((string)arguments[0]); break;
            case "notifyAndroidToCopy": Copy((string)arguments[0], (string)arguments[1]); break;
            case "CopyTextToClipboard": Device.Clipboard = (string)arguments[0]; break;
        }
    }

    static void LogIn(string account)
    {
        Account = account;
        Report(nameof(SDKLoginProxy.onLogin), $"auth={account}&sign=practice&userid={account}&pid=1&gid=1000004");
    }

    static void ShowClubButton()
    {
        Report(nameof(SDKLoginProxy.notifyGameToShowKVBButton), "true");
        Report(nameof(SDKLoginProxy.notifyGameToShowKVBMsgCount), "2");
    }

    // The game's server hears from the publisher that the money is there, never from the game. An order goes out once: the publisher may have it,
    // though its answer got lost.
    static void AskForMoney(string goods, string product, long role, float money) => ShowPage($"{goods} for {money} yuan?", "Pay", () =>
        StartCoroutineCom.getInstance().DoStartCoroutine(PHPUrls.getPayUrl(Account, role, product), (paid, _, _) =>
        {
            if (!paid) ShowPage("The publisher has not confirmed the payment. If the money was taken, what you bought comes by itself.", "OK");
        }, GameMain.getInstance(), 1), "Not now");

    // A page of the service lies over the game, and has to be answered.
    static void ShowPage(string text, string yes, Action? onYes = null, string? no = null, Action? onNo = null) => Runtime.Current.MainThread.Post(() =>
    {
        if (no == null) UIManager.Tell(text, () => onYes?.Invoke(), yes);
        else UIManager.Ask(text, () => onYes?.Invoke(), onNo, yes, no, needed: true);
    });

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
