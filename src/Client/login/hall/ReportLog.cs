using System.Net;
using System.Net.Http.Headers;
using System.Net.Sockets;
using System.Text;

namespace Client;

/// <summary>Tells the hall's log service what the player did: a signed document for each action. Nobody waits for it, and none is sent twice.</summary>
public sealed class ReportLog(MsgHandler msgHandler)
{
    public enum EAction { unknow = -1, login = 1, register = 2, logout = 9, characterLogin = 11, createCharacter = 12, characterLogout = 13 }

    public sealed class TitleVo
    {
        public string app_id = "", timestamp = "", seq_id = "", retry_times = "";
    }

    public sealed class LogVo
    {
        public string log_name = "log_common", log_fields = "";
    }

    public sealed class ReportLogVo
    {
        public TitleVo title = new();
        public LogVo[] data = [];
    }

    const int domain = 10, iworldid = 1;
    static readonly TimeSpan LastWait = TimeSpan.FromSeconds(3);

    static int seqId;
    readonly List<Task> underWay = [];

    public void SendLog_Login() => SendlLog(EAction.login);
    public void SendLog_Register() => SendlLog(EAction.register);
    public void SendLog_LogOut(int runTime) => SendlLog(EAction.logout, runTime);
    public void SendLog_CharacterLogin() => SendlLog(EAction.characterLogin);
    public void SendLog_CreateCharacter() => SendlLog(EAction.createCharacter);
    public void SendLog_CharacterLogout() => SendlLog(EAction.characterLogout);

    public static long UnixTimeNow() => new DateTimeOffset(GameTime.UtcNow).ToUnixTimeSeconds();
    public static int GetSeqId() => ++seqId;

    /// <summary>The online time in seconds stands in the report when it is above 0.</summary>
    public void SendlLog(EAction action, int runTime = 0)
    {
        underWay.RemoveAll(report => report.IsCompleted);
        underWay.Add(Send(action, runTime));
    }

    /// <summary>The program ends after its last reports, though not long after: the window is gone by then.</summary>
    public void LetFinish()
    {
        var last = Task.WhenAll(underWay);
        // A new start takes the process over, with all of its threads.
        if (App.QuitReason == QuitReason.Restart) last.Wait(LastWait);
        else if (!last.IsCompleted) new Thread(() => last.Wait(LastWait)) { Name = "last reports" }.Start();
    }

    // Never fails, and needs the main thread for its first part only: the last report is sent when there is none any more.
    async Task Send(EAction action, int runTime)
    {
        try
        {
            var settings = msgHandler.settings;
            var title = GetTitleVo();
            string before = $"dtEventTime={GameTime.LocalNow:yyyy-MM-dd HH:mm:ss}&actionid={(int)action}&appid={settings.appId}&opopenid={msgHandler.openID}"
                + $"&opuid={msgHandler.game_playerId}&level={msgHandler.game_playerLevel}&iversion=1.0.0.0&domain={domain}";
            string after = $"action_time={UnixTimeNow()}&iworldid={iworldid}{(runTime > 0 ? $"&onlinetime={runTime}" : "")}";
            string key = settings.Current.reportKey;
            var address = HallWeb.Address(settings.Current.report + (MsgHandler.ISTEST ? "/testdev/report/" : "/webgame/report/"));
            string answer = await HallWeb.Ask(() =>
            {
                string body = JCode.Encode(new ReportLogVo { title = title, data = [new() { log_fields = $"{before}&userip={GetIPAddress()}&{after}" }] });
                msgHandler.AddLog("Send Http Param:" + body);
                var request = new HttpRequestMessage(HttpMethod.Post, address)
                {
                    Version = HttpVersion.Version10, VersionPolicy = HttpVersionPolicy.RequestVersionExact,
                    Content = new ByteArrayContent(Encoding.UTF8.GetBytes(body)) { Headers = { ContentType = new MediaTypeHeaderValue("application/json") } },
                };
                request.Headers.Add("signature", Util.md5(body + key));
                return request;
            }).ConfigureAwait(false);
            msgHandler.AddLog("re:" + answer);
        }
        catch (Exception e)
        {
            msgHandler.AddLog("SendlLog Error:" + e.Message);
        }
    }

    public TitleVo GetTitleVo() => new()
    {
        app_id = msgHandler.settings.appId.ToString(), timestamp = UnixTimeNow().ToString(), seq_id = GetSeqId().ToString(), retry_times = "0",
    };

    /// <summary>May take seconds. Nothing where the machine doesn't know its own name.</summary>
    public static string GetIPAddress()
    {
        try
        {
            return Dns.GetHostAddresses(Dns.GetHostName()).FirstOrDefault()?.ToString() ?? "";
        }
        catch (SocketException)
        {
            return "";
        }
    }
}
