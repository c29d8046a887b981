using System.Text.Json;

namespace Client;

/// <summary>A command of the hall to the game.</summary>
public sealed class PzGameCmdVo
{
    public string? cmd;
    public int show;
}

/// <summary>
/// The game's talk with the game hall, which starts it, says who plays, hides and shows its window, and takes the money. The hall may be slow or
/// away at any time: nothing here waits for it. Its login key reaches no log.
/// </summary>
[LuaVisible]
public sealed partial class MsgHandler
{
    public const string PF = "pzgame";
    const string GameExit = """{"cmd":"game_exit"}""";

    /// <summary>The hall tries the game out: there is no line to it, and the game doesn't end by itself.</summary>
    public static bool ISTEST;
    /// <summary>The game is tried out without a hall: the account is typed.</summary>
    public static bool LOCAL_TEST;

    /// <summary>What the action reports say of the role.</summary>
    public ulong game_playerId;
    public int game_playerLevel = 1;

    internal readonly HallSettings settings = HallSettings.Load();
    readonly PzGameCom pzGameCom;
    readonly HallSocket? ws;
    readonly RequestAPI? requestAPI;
    readonly ReportLog? reportLog;
    bool closed;

    /// <summary>Once for each run, with the words that the hall has put behind the program's name.</summary>
    [LuaHidden]
    public MsgHandler(PzGameCom window, IEnumerable<string> commandLine)
    {
        pzGameCom = window;
        GameMain.applicationQuitAction = OnRealQuit;
        foreach (string word in commandLine) ReadWord(word);
        string[] missing = [.. new[] { ("ID", openID), ("KEY", openKey), ("PORT", prot) }.Where(given => given.Item2.Length == 0).Select(given => given.Item1)];
        if (missing.Length > 0)
        {
            string reason = "the game hall has not told " + string.Join(", ", missing);
            EngineLog.Error(reason);
            QuitGame(reason);
            if (!ISTEST) return;
        }
        AppConst.setUserId(openID);
        AppConst.PF = PF;
        if (ISTEST)
        {
            AppConst.ptVip = testVip;
            return;
        }
        ws = new(new($"ws://localhost:{prot}/websocket/{Uri.EscapeDataString(openID)}"))
        {
            OnOpen = () => AddLog("MsgHandler WebSocket OnOpen"),
            OnMessage = OnMessage,
            OnError = message => AddLog("MsgHandler OnError Message:" + message),
            OnClose = (code, message) => AddLog($"MsgHandler OnClose code:{code} message:{message}"),
        };
        ws.Open();
        requestAPI = new(this);
        reportLog = new(this);
        Ask("get info error:", async () => pzGameCom.SetUserInfo(await requestAPI.requestGetInfo()));
    }

    public uint APPID => settings.appId;

    public void QuitGame(string msg)
    {
        AddLog("QuitGame:" + msg);
        if (ISTEST) return;
        App.Quit(QuitReason.Decided);
    }

    /// <summary>From any thread.</summary>
    public void AddLog(string log) => ShowDebugInPhone.HangleUserLog(log);

    /// <summary>The name of a command, which may be logged. What stands beside it may hold a login key.</summary>
    internal static string NameOf(string command)
    {
        try
        {
            return JCode.Decode<PzGameCmdVo>(command)?.cmd ?? "";
        }
        catch (JsonException)
        {
            return "";
        }
    }

    /// <summary>A command of the scripts, sent as it is.</summary>
    public void SendCmdToPzGame(string cmd)
    {
        if (ws is { IsOpen: true }) AddLog("MsgHandler Send:" + NameOf(cmd));
        SendMessage(cmd);
    }

    public void SendMessage(string msg)
    {
        if (ws is { IsOpen: true }) ws.Send(msg);
        else AddLog("websocket error" + (ws == null ? "ws is null" : "ws is not open"));
    }

    void OnMessage(string text)
    {
        if (text.Length == 0) return;
        try
        {
            var command = JCode.Decode<PzGameCmdVo>(text);
            AddLog($"MsgHandler OnMessage:{command.cmd} {command.show}");
            switch (command.cmd)
            {
                case "boss_key" when command.show == 0: pzGameCom.Hide(); break;
                case "boss_key": pzGameCom.ShowRestore(); break;
                case "bring_to_top": pzGameCom.SetForeground(); break;
                case "buy_vip_close": OnMembersPageClosed(); break;
            }
        }
        catch (Exception e)
        {
            AddLog("MsgHandler OnMessage failed:" + e.GetType().Name);
        }
    }

    public void requestIsLogin()
    {
        if (requestAPI != null) Ask("is login error:", requestAPI.requestIsLogin);
    }

    // The hall's answer comes when it comes. Without one, all stays as it is.
    async void Ask(string complaint, Func<Task> question)
    {
        try
        {
            await question();
        }
        catch (Exception e)
        {
            AddLog(complaint + e.Message);
        }
    }

    /// <summary>The program ends.</summary>
    internal void OnRealQuit()
    {
        if (closed) return;
        closed = true;
        SendCmdToPzGame(GameExit);
        ws?.Close();
    }

    /// <summary>The last that the hall hears of this run may still be on its way.</summary>
    internal void LetReportsFinish() => reportLog?.LetFinish();
}
