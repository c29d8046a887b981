using System.Net;
using System.Net.Sockets;

namespace Client;

public sealed partial class NetSystem
{
    /// <summary>A host that keeps silent would otherwise hold an attempt for minutes.</summary>
    static readonly TimeSpan AttemptTime = TimeSpan.FromSeconds(5);

    /// <summary>One connect. It ends in exactly one of its two callbacks, or in none when the client gave it up.</summary>
    sealed class Attempt(string host, int port, CommonEvent? settled, Action? timedOut)
    {
        public readonly string Host = host;
        public readonly int Port = port;
        public readonly CommonEvent? Settled = settled;
        public readonly Action? TimedOut = timedOut;
        readonly CancellationTokenSource limit = new();

        public CancellationToken Start()
        {
            limit.CancelAfter(AttemptTime);
            return limit.Token;
        }

        public void End() => limit.Cancel();
    }

    string m_ipAddr = "";
    Attempt? attempt;
    // Set while the read threads of earlier connections are still ending.
    Attempt? waiting;

    /// <summary>
    /// Starts a connect. <paramref name="_onConnectIn"/> comes when the server answered, connected or refused;
    /// <paramref name="_onTimeOut"/> when the host is unknown or silent.
    /// </summary>
    public void beginConnnect(string ipAddr, int port, CommonEvent? _onConnectIn, Action? _onTimeOut)
    {
        Util.Log($"开始连接服务器 IP:{ipAddr} Port:{port}");
        UserLog($"开始连接服务器 IP:{ipAddr} Port:{port}");
        _close("beginConnnect", true);
        netState = ConnectState.Connecting;
        m_ipAddr = ipAddr;
        attempt = new Attempt(ipAddr, port, _onConnectIn, _onTimeOut);
        if (netInfoDict.Count > 0) waiting = attempt;
        else beginConnectInter(attempt);
    }

    // Started on the main thread, so every step after a wait is on it again.
    async void beginConnectInter(Attempt started)
    {
        var client = new TcpClient(AddressFamily.InterNetwork) { NoDelay = true, SendTimeout = SendTimeout };
        mxClient = client;
        bool answered = true;
        try
        {
            CancellationToken limit = started.Start();
            (string host, int port) = Routes.Find(started.Host, started.Port);
            IPAddress[] addresses = await Dns.GetHostAddressesAsync(host, AddressFamily.InterNetwork, limit);
            await client.ConnectAsync(addresses, port, limit);
        }
        catch (Exception e)
        {
            answered = e is SocketException { SocketErrorCode: SocketError.ConnectionRefused };
            UserLog("连接失效:" + e.Message);
        }
        if (attempt != started)
        {
            client.Dispose();
            return;
        }
        onConnectResult(started, client, answered);
    }

    // A connect that the client gives up gets no callback. One that never began, since earlier connections were still ending, is told here.
    void EndAttempt(bool byClient)
    {
        if (attempt is not { } ended) return;
        ended.End();
        if (byClient || waiting != null) attempt = null;
        if (!byClient && waiting != null) mainThread.Post(() => ended.TimedOut?.Invoke());
        waiting = null;
    }

    void onConnectResult(Attempt ended, TcpClient client, bool answered)
    {
        attempt = null;
        try
        {
            if (client.Connected) SetTcpClient(client);
        }
        catch (Exception e)
        {
            Util.LogError($"{GameTime.LocalNow}:::::连接服务器失败{e}");
        }
        if (netState != ConnectState.Connected)
        {
            client.Dispose();
            _close("connectExecute", false);
        }
        Util.Log("onConnectResult");
        if (answered) ended.Settled?.Invoke(client);
        else ended.TimedOut?.Invoke();
    }

    void SetTcpClient(TcpClient client)
    {
        mxStream = client.GetStream();
        var info = new NetInfoVo(client, mxStream);
        netInfoDict.Add(info.getId, info);
        current = info;
        info.readThread = new Thread(() => ReadDataInThread(info)) { IsBackground = true, Name = "Connection " + info.getId };
        info.readThread.Start();
        netState = ConnectState.Connected;
        Util.Log("NetState = ConnectState.Connected");
    }
}
