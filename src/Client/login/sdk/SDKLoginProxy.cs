/*
 * Turns reports that arrive as text into calls and events inside the game. AndroidActivity posts a
 * method name and a string to the main thread, and the method here parses the string and passes it
 * to SDKMgr, AppConst, UIManager or the EventManager. The single string parameter belongs to that
 * form of call, so it stays even where it is ignored, and a renamed method is no longer found by
 * callers that name it in text.
 */
using System.Text.RegularExpressions;

namespace Client;

/// <summary>Hears what the publisher's services report. Its methods are called by name, with one text.</summary>
public sealed partial class SDKLoginProxy : Component
{
    public override void OnFirstFrame() => SDKMgr.getInstance().notifySdkOfGameInitOK();

    public void onLogin(string param) => SDKMgr.getInstance().onLogin(param);

    public void onExit(string param) => App.Quit();

    public void notifyGameID(string param)
    {
        // An id of 0 means not yet known; the first report wins, and later ones are not even
        // parsed.
        if (AppConst.getGID() == 0) AppConst.setGID(uint.Parse(param));
    }

    public void notifyGameIDAndPID(string param)
    {
        ShowDebugInPhone.HangleUserLog(param);
        // "gameid=1000004&pid=1" gives both values. A key that stands twice throws, while a
        // missing one ends the method without the event.
        Dictionary<string, string> values = SDKMgr.ReadPairs(param) ?? throw new FormatException("a key stands twice");
        if (!values.TryGetValue("gameid", out string? game) || !values.TryGetValue("pid", out string? publisher)) return;
        if (AppConst.getGID() == 0)
        {
            // Parsed before anything is stored, so a malformed number leaves both ids unset.
            uint pid = uint.Parse(publisher);
            AppConst.setGID(uint.Parse(game));
            AppConst.PID = pid;
        }
        // Sent also when the id was known before, so whoever waits for it can go on.
        EventManager.getInstance().Send(GameEvent.SDK_GAMEIDANDPID_EVENT);
    }

    public void onAndroidCopyEnd(string param)
    {
        EngineLog.Info("onAndroidCopyEnd:" + param);
        EventManager.getInstance().Send(GameEvent.ANDROID_COPY_EVENT);
    }

    public void setSdkVersion(string param) => AppConst.sdkVersion = int.Parse(param);

    public void onGetOrient(string param) { }

    public void reportHookID(string param) => GameDataStatisticsNetSystem.reportGameData((GameDataStatisticsNetSystem.EReprotStep)int.Parse(param));

    /// <summary>Without a text the account is forgotten too; "vovorivo" is a change of account that the service has already made.</summary>
    public void returnToLogin(string param)
    {
        // Three cases: an empty text forgets the user, "vovorivo" only marks the change, and
        // another text sets no flag. Each of them returns to the login.
        if (string.IsNullOrEmpty(param))
        {
            AppConst.changeAccountFromSDK = true;
            AppConst.clearUserId();
            AppConst.changeAccontByVOVorivo = false;
        }
        else if (param == "vovorivo") AppConst.changeAccontByVOVorivo = true;
        MessageEventsMgr.getInstance().ReturnToLoginSafe();
    }

    /// <summary>
    /// A text other than "paused" counts as going on.
    /// </summary>
    public void notifyKernaPause(string param) => GameMain.getInstance().OrNull()?.SetApplicationPause(param == "paused");

    public void sdkCmdNotify(string param)
    {
        // "cmd=jhm&param=abc" gives "jhm" and "abc"; the value ends at the first blank. The two
        // keys match in either case, but the command below is compared exactly. A text of another
        // form is ignored.
        if (Command().Match(param) is not { Success: true } match) return;
        var (cmd, value) = (match.Groups[1].Value, match.Groups[2].Value);
        EngineLog.Info($"{cmd} {value}");
        if (cmd == "jhm") new ScriptManager("gradeGiftManager").Call("requestActiveChangeGift", value);
    }

    [GeneratedRegex(@"^cmd=(\S+)&param=(\S+)", RegexOptions.IgnoreCase)]
    private static partial Regex Command();

    public void setUIElementVisible(string param) => UIManager.getInstance().setUIElementVisible(IsTrue(param));
    public void notifyGameToShowKVBButton(string param) => UIManager.getInstance().notifyGameToShowKVBButton(IsTrue(param));

    static bool IsTrue(string param) => param.Equals("true", StringComparison.OrdinalIgnoreCase);

    public void notifyGameToShowKVBMsgCount(string param)
    {
        // A text that is no number leaves count at 0, which is passed on like a real count.
        int.TryParse(param, out int count);
        UIManager.getInstance().notifyGameToShowKVBMsgCount(count);
    }

    public void notifyKernaOfAgeAppropriateUrl(string param)
    {
        ShowDebugInPhone.HangleUserLog("notifyKernaOfAgeAppropriateUrl:" + param);
        EventManager.getInstance().Send(GameEvent.SDK_RETURN_AGEURL, param);
    }
}
