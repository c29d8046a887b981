/*
 * Sends numbered progress steps to a statistics server. reportGameData drops steps already in
 * reportSet and passes the rest to the one live component, whose Report either queues a step,
 * sends it over the open connection or starts beginConnnect. Once connected, Verify names the
 * account, then the queued steps follow in order, while Read takes in the answers. Close nulls
 * mxClient and mxStream, and the code after each wait compares them with its own copy to learn
 * whether it has been replaced.
 */
using System.Net.Sockets;
using System.Text;

namespace Client;

/// <summary>
/// Reports how far this device gets, over a connection of its own that first names account and device. Its waits continue on the
/// main thread, so all of its state belongs to that.
/// </summary>
public sealed partial class GameDataStatisticsNetSystem : Component
{
    const int MAX_RECV_BUF_LENGTH = 65535;
    /// <summary>
    /// Size of the ring that gathers received bytes; the buffer for unpacked messages is twice
    /// that.
    /// </summary>
    const int MAX_IOBUFFER_LENGTH = 131072;
    const int SendTimeout = 2000;
    /// <summary>
    /// Limit in UTF-8 bytes, not characters, that Cut applies to account and device names.
    /// </summary>
    const int AccountBytes = 49;
    const int HeaderSize = 6;
    static readonly TimeSpan ConnectLimit = TimeSpan.FromSeconds(5);

    static GameDataStatisticsNetSystem? instance;
    /// <summary>
    /// Static, so it outlives the component. A step enters it when it is queued or just before it
    /// is sent, so it isn't taken a second time even if the sending fails.
    /// </summary>
    static readonly HashSet<int> reportSet = [];
    /// <summary>
    /// Works only as a mark: its length decides whether Verify runs again, while the name sent
    /// comes from AppConst.UserId.
    /// </summary>
    static string reVerifyAccCollect = "";

    public static string deviceUniqueIdentifier = "";
    /// <summary>The zone that the gateway named, for the next verification.</summary>
    public static ushort platZoneIDForReport;
    /// <summary>Until the login window is there, steps only wait.</summary>
    public static bool waitGameInit = true;

    readonly stHookAccCollectUserCmd hookAccCollectCmd = new();
    readonly List<int> waitHookIdList = [];
    TcpClient? mxClient;
    NetworkStream? mxStream;
    /// <summary>
    /// Turns false when no server address is configured or a connection attempt fails; nothing here
    /// turns it on again, so this component then ignores further steps.
    /// </summary>
    bool reportServer = true;

    public override void OnCreated()
    {
        // A second component removes its own object and leaves the first one in charge.
        if (instance.Alive())
        {
            Objects.Destroy(Owner);
            return;
        }
        instance = this;
        Objects.Stay(Owner);
        deviceUniqueIdentifier = Device.Id;
        DataManager.realApplactionQuitFun += Close;
    }

    public override void OnDestroyed()
    {
        // A duplicate that removed itself in OnCreated also ends up here and must not clear the
        // instance or the handler of the live one.
        if (instance != this) return;
        instance = null;
        DataManager.realApplactionQuitFun -= Close;
        Close();
    }

    /// <summary>
    /// May run repeatedly. The fields become null so that Report sees no connection and a waiting
    /// Read or beginConnnect sees that it is no longer current.
    /// </summary>
    void Close()
    {
        mxClient?.Dispose();
        mxClient = null;
        mxStream = null;
    }

    /// <summary>The account is to be named again before the next step.</summary>
    public static void verifyAccCollectUseCmd(string userId) => reVerifyAccCollect = userId;

    public static void reportGameData(EReprotStep hookID) => reportGameData((int)hookID);

    /// <summary>
    /// Creates the component on the CheckSwitchScreen object when none is alive. Without that
    /// object the step is dropped, but not marked as reported, so it can be reported later.
    /// </summary>
    public static void reportGameData(int hookID)
    {
        // This way skips reportSet, so repeated steps reach the handler each time.
        if (AppConst.isPzGame())
        {
            AppConst.PzMsgHandler?.reportGameLog(hookID);
            return;
        }
        if (reportSet.Contains(hookID)) return;
        (instance.OrNull() ?? SceneObject.Find("CheckSwitchScreen")?.AddComponent<GameDataStatisticsNetSystem>())?.Report(hookID);
    }

    void Report(int hookID)
    {
        // Steps queued here go out once a later step, reported after waitGameInit has turned
        // false, opens the connection.
        if (waitGameInit)
        {
            Queue(hookID);
            return;
        }
        if (!reportServer) return;
        try
        {
            if (mxClient is { Connected: true } && mxStream != null)
            {
                // The account goes first, so that the step after it counts for the new one.
                if (reVerifyAccCollect.Length > 0) Verify();
                reportSet.Add(hookID);
                Send(hookID);
                return;
            }
            GameSundryConfig config = DataManager.getInstance().getGameSundryConfig();
            if (string.IsNullOrEmpty(config.report_server_addr))
            {
                reportServer = false;
                return;
            }
            // Queued before connecting, because beginConnnect sends whatever is in the list once
            // the connection stands. A step that comes during the attempt is queued too and starts
            // the attempt anew.
            Queue(hookID);
            beginConnnect(config.report_server_addr, config.report_server_port);
        }
        catch (Exception e)
        {
            Close();
            EngineLog.Warning("连接失效:" + e.Message);
        }
    }

    void Queue(int hookID)
    {
        waitHookIdList.Add(hookID);
        reportSet.Add(hookID);
    }

    /// <summary>A later attempt takes the place of one that still runs.</summary>
    public async void beginConnnect(string ipAddr, int port)
    {
        Close();
        var client = new TcpClient(AddressFamily.InterNetwork) { NoDelay = true, SendTimeout = SendTimeout };
        // Set before the wait, so that a later attempt, which puts its own client here, can be
        // told from this one.
        mxClient = client;
        try
        {
            using var limit = new CancellationTokenSource(ConnectLimit);
            (string host, int to) = Routes.Find(ipAddr, port);
            await client.ConnectAsync(host, to, limit.Token);
            // Closed or replaced during the wait: the queue is left to the attempt that is
            // current.
            if (mxClient != client) return;
            mxStream = client.GetStream();
            // Returns at its first wait for data, so Verify follows without waiting for an answer.
            Read(mxStream);
            Verify();
            foreach (int step in waitHookIdList) Send(step);
            waitHookIdList.Clear();
        }
        catch (Exception e)
        {
            // The failure of a replaced attempt must neither close its successor nor switch
            // reporting off.
            if (mxClient != client) return;
            Close();
            reportServer = false;
            // Players never notice it: what isn't reported is only missing in a statistic.
            EngineLog.Info($"{GameTime.LocalNow}:::::连接服务器失败{e.Message}");
        }
    }

    void Verify()
    {
        // Forgotten first: an account that can't be sent must not come again with every step.
        reVerifyAccCollect = "";
        var request = new rqVerifyAccCollectUserCmd
        {
            accName = Cut(AppConst.UserId),
            flatZoneID = platZoneIDForReport,
            device = Cut(deviceUniqueIdentifier),
            pid = AppConst.PID,
            gid = AppConst.getGID(),
        };
        // The zone goes with one verification only; the next sends 0 unless it is set again.
        platZoneIDForReport = 0;
        sendCmd(request);
        Util.Log("请求埋点登录信息~~~~~~~" + deviceUniqueIdentifier);
    }

    /// <summary>
    /// Drops characters from the end until the text fits. Twenty characters of 3 bytes make 60, so
    /// four go and 48 bytes remain.
    /// </summary>
    static string Cut(string text)
    {
        while (Encoding.UTF8.GetByteCount(text) > AccountBytes) text = text[..^1];
        return text;
    }

    void Send(int hookID)
    {
        // The same request object serves each step, so what the last one wrote has to go first.
        hookAccCollectCmd.ClearBuffer();
        hookAccCollectCmd.hookID = hookID;
        sendCmd(hookAccCollectCmd);
    }

    /// <summary>
    /// Returns 1 when the request was written, 0 without a connection or after a failed write. The
    /// failure also closes the connection, so the next new step connects again.
    /// </summary>
    public int sendCmd(BaseRequest request)
    {
        if (mxStream == null) return 0;
        if (request.SendCmd(mxStream)) return 1;
        Close();
        return 0;
    }

    async void Read(NetworkStream stream)
    {
        // A read can end in the middle of a message, so the ring lives as long as the connection
        // and keeps the rest for the next read.
        var ring = new NetMessageBuffer(MAX_IOBUFFER_LENGTH);
        byte[] received = new byte[MAX_RECV_BUF_LENGTH], package = new byte[2 * MAX_IOBUFFER_LENGTH];
        try
        {
            while (await stream.ReadAsync(received) is > 0 and var size)
            {
                ring.Write(received, 0, size);
                NetSystem.parsePacketFromIOBuffer(ring, package, OnAnswer, 1);
            }
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException)
        {
            // Closed, by us or by the server: the next step connects again.
        }
        catch (Exception e)
        {
            EngineLog.Warning("网络信息:" + e.Message);
        }
        // The reader of a replaced connection must leave the new one open.
        if (mxStream == stream) Close();
    }

    /// <summary>
    /// Takes only the answer marked 134, 12 and ignores other messages. One shorter than 6 bytes is
    /// dropped before its marks are read; the fields start after those 6.
    /// </summary>
    static void OnAnswer(byte[] body, int length)
    {
        if (length < HeaderSize || body[0] != 134 || body[1] != 12) return;
        var answer = new rtVerifyAccCollectUserCmd();
        answer.unserialize(new BytesBuffer(body, length) { position = HeaderSize });
        AppConst.verifyacctime = answer.time;
    }
}
