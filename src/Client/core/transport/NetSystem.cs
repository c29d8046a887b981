using System.Net.Sockets;

namespace Client;

/// <summary>
/// The client's one connection to a server. All of its state belongs to the main thread; the read thread of a connection
/// only fills the dispatcher's queue and reports its own end through <see cref="MainThread"/>.
/// </summary>
public sealed partial class NetSystem : Component
{
    public enum ConnectState { Connecting = 0, Connected = 1, Disconnected = 2 }

    /// <summary>The end of a connect, with the client that was connecting: connected or not.</summary>
    public delegate void CommonEvent(TcpClient? client);

    const int SendTimeout = 5000;

    static NetSystem? instance;

    readonly Dictionary<int, NetInfoVo> netInfoDict = [];
    MainThread mainThread = null!;
    ConnectState netState = ConnectState.Disconnected;
    bool triggerDisconnected;
    // Kept from the moment of the close: a new connect may follow before the event is sent.
    bool closedByClient;
    TcpClient? mxClient;
    NetworkStream? mxStream;
    NetInfoVo? current;

    public static NetSystem getInstance() => instance!;

    public ConnectState NetState => netState;

    public bool IsConnected() => netState == ConnectState.Connected;
    public bool IsDisconnected() => netState == ConnectState.Disconnected;
    public bool hasActiveSocketThread() => netInfoDict.Count > 0;

    public override void OnCreated()
    {
        instance = this;
        errorMsg = "";
        mainThread = Runtime.Current.MainThread;
        Listen(true);
    }

    public override void OnDestroyed()
    {
        Listen(false);
        _close("OnDestroyed", true);
        if (instance == this) instance = null;
    }

    public override void OnFrame()
    {
        if (AppConst.singlePlayer) return;
        if (waiting is { } attempt && netInfoDict.Count == 0)
        {
            waiting = null;
            beginConnectInter(attempt);
        }
        ReportReadErrors();
        if (netState != ConnectState.Disconnected || !triggerDisconnected) return;
        triggerDisconnected = false;
        Lost();
        // The way to the game server may have been among the last commands: then the client has moved on.
        if (netState != ConnectState.Disconnected) closedByClient = true;
        Util.LogWarning($"Net Disconnected initiativeOff:{closedByClient}");
        EventManager.getInstance().Send(NetEvent.CONNECT_DISCONNECTED, closedByClient);
    }

    /// <summary>Closes at the client's own wish, so that no reconnect follows.</summary>
    public void ClientCloseServer()
    {
        if (netState != ConnectState.Disconnected) _close("ClientCloseServer", true);
        // The server may have been faster, and its close not yet announced.
        closedByClient = true;
    }

    /// <summary>Gives the connection up as lost, so that a reconnect follows.</summary>
    public void GiveUpServer(string reason) => _close(reason, false);

    /// <summary>Writes an encoded request. One made while offline may be kept for the reconnect instead.</summary>
    public bool sendCmd(BaseRequest _cmd)
    {
        int size = _cmd.getCmdSize();
        if (size <= 0) return false;
        if (AppConst.DebugNetMsg) Util.Log($"[SEND] cmd : {_cmd.GetType().Name}, {_cmd.Cmd} para :{_cmd.Para} msgLength : {size}");
        if (netState != ConnectState.Connected || mxStream is null)
        {
            Keep(_cmd);
            return false;
        }
        Sending(_cmd, size);
        try
        {
            mxStream.Write(BaseRequest.gloablSendBuffer.bytes, 0, size);
            return true;
        }
        catch (Exception e)
        {
            _close("sendCmd:" + e.Message, false);
            return false;
        }
    }

    /// <summary>Round-trip time to the server in milliseconds; -1 where the machine lets nobody ask.</summary>
    public long Ping()
    {
        try
        {
            using var ping = new System.Net.NetworkInformation.Ping();
            var reply = ping.Send(m_ipAddr, 1000);
            return reply.Status == System.Net.NetworkInformation.IPStatus.Success ? reply.RoundtripTime : -1;
        }
        catch (Exception e)
        {
            Util.LogWarning("Ping: " + e.Message);
            return -1;
        }
    }

    void _close(string reason, bool byClient)
    {
        EndAttempt(byClient);
        if (netState != ConnectState.Disconnected)
        {
            netState = ConnectState.Disconnected;
            triggerDisconnected = true;
            closedByClient = byClient;
        }
        foreach (NetInfoVo info in netInfoDict.Values)
        {
            UserLog($"_close key:{info.getId} Id:{info.getId} count:{netInfoDict.Count}");
            info.Close();
        }
        current = null;
        mxStream = null;
        UserLog("NetSystem Close" + reason);
    }

    void OnApplicationReallyQuits()
    {
        EventManager.getInstance().ApplicationQuitMark = true;
        _close("ApplicationQuit", true);
    }

    // What those above do with it.
    partial void Listen(bool on);
    /// <summary>Comes on a read thread, which goes on with its buffer at once.</summary>
    static partial void Arrived(byte[] bytes, int length);
    static partial void Lost();
    static partial void Keep(BaseRequest unsent);
    static partial void Sending(BaseRequest request, int size);
    static partial void UserLog(string text);
}
