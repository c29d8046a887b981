using System.IO.Compression;
using System.Net.Sockets;

namespace Client;

public sealed partial class NetSystem
{
    public delegate void OnParsePacketCallBack(byte[] packagebuffer, int pl);

    /// <summary>One connection and the thread that reads it.</summary>
    public sealed class NetInfoVo(TcpClient tcpClient, NetworkStream networkReadStream)
    {
        static int NetInfoID;

        readonly int _id = NetInfoID++;
        public readonly TcpClient tcpClient = tcpClient;
        public readonly NetworkStream networkReadStream = networkReadStream;
        public readonly NetMessageBuffer sockBuffer = new(RingSize);
        public readonly byte[] packageBuffer = new byte[PackageSize];
        public readonly byte[] recvData = new byte[MAX_RECV_BUF_LENGTH];
        public Thread? readThread;
        /// <summary>Set by the main thread; the read thread then closes the socket and ends.</summary>
        public volatile bool needClose;
        /// <summary>Set by the read thread while it has data that are not in the dispatcher's queue yet, or an end that is not reported yet.</summary>
        public volatile bool taking;

        public int getId => _id;

        public void Close()
        {
            needClose = true;
            try
            {
                // Wakes the read thread. What was already sent still arrives.
                tcpClient.Client?.Shutdown(SocketShutdown.Both);
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException)
            {
                // The other side, or the read thread, was faster.
            }
        }
    }

    const int MAX_RECV_BUF_LENGTH = 65535;
    const int MAX_IOBUFFER_LENGTH = 131072;
    public const int RingSize = 10 * MAX_IOBUFFER_LENGTH;
    public const int PackageSize = 2 * MAX_IOBUFFER_LENGTH;
    const int PollTime = 10_000;
    const int ErrorReports = 3;

    const int LiveData = 2;
    const int Replay = 3;

    // One parse at a time, over all read threads and replays: they share the buffer for inflating.
    static readonly Lock socketResetEvent = new();
    static readonly byte[] inflated = new byte[PackageSize];
    // Written by read threads, taken by the main thread.
    static string errorMsg = "";

    int errorReportsLeft = ErrorReports;

    void ReportReadErrors()
    {
        if (errorReportsLeft == 0 || errorMsg.Length == 0) return;
        errorReportsLeft--;
        Util.LogError($"{AppConst.debugVersion}:{Interlocked.Exchange(ref errorMsg, "")}");
    }

    void ReadDataInThread(NetInfoVo info)
    {
        int received = 0;
        try
        {
            while (!info.needClose)
            {
                received = 0;
                // Readable without a byte to read means that the server closed.
                if (!info.tcpClient.Client.Poll(PollTime, SelectMode.SelectRead)) continue;
                info.taking = true;
                received = info.networkReadStream.Read(info.recvData, 0, MAX_RECV_BUF_LENGTH);
                if (received == 0) break;
                info.sockBuffer.Write(info.recvData, 0, received);
                parsePacketFromIOBuffer(info.sockBuffer, info.packageBuffer, Deliver, LiveData);
                info.taking = false;
            }
            UserLog($"close tcpClick in ReadDataInThread thread:{Environment.CurrentManagedThreadId}");
        }
        catch (Exception e)
        {
            // Once the client has closed, the other side may end the connection in any way. It is no failure of the next one.
            if (!info.needClose) AddError($"网络信息{(received > 0 ? 1 : 0)}:{e.Message} {received}");
        }
        info.tcpClient.Dispose();
        mainThread.Post(() => OnReadEnded(info));
        info.taking = false;
    }

    /// <summary>Whether all that has arrived is known to the main thread: commands, and the end of the connection.</summary>
    internal bool HasTakenIn => current is not { needClose: false } info || !HasNews(info.tcpClient) && !info.taking;

    static bool HasNews(TcpClient client)
    {
        try
        {
            return client.Client is { } socket && socket.Poll(0, SelectMode.SelectRead);
        }
        catch (ObjectDisposedException)
        {
            // The read thread has ended the connection in this moment.
            return false;
        }
    }

    void OnReadEnded(NetInfoVo info)
    {
        netInfoDict.Remove(info.getId);
        UserLog($"网络读取线程结束成功:剩余线程数量:{netInfoDict.Count} {info.getId}");
        if (current != info)
        {
            // The next connection waits for this end, and must not hear what was still said on the old one.
            Lost();
            return;
        }
        Util.Log("远端已失效，正在关闭网络");
        _close("ReadDataInThread", false);
    }

    /// <summary>
    /// Cuts all whole frames out of the ring. A body of a length that can't be used costs only its own frame. A length word
    /// beyond the ring means that the stream is out of step: it fails, which ends the connection.
    /// </summary>
    public static void parsePacketFromIOBuffer(NetMessageBuffer socketBuffer, byte[] packageBuffer, OnParsePacketCallBack onExecuteBytesBuffer, int callparent)
    {
        lock (socketResetEvent)
        {
            while (socketBuffer.CanReadPackage(out int bodyLength, out bool hasCompress))
            {
                int usable = bodyLength;
                if (bodyLength > packageBuffer.Length) socketBuffer.Skip(bodyLength);
                else
                {
                    socketBuffer.Read(packageBuffer, 0, bodyLength);
                    if (hasCompress) Decompress(packageBuffer, bodyLength, packageBuffer, out usable);
                }
                if (usable is > 0 and < PackageSize) onExecuteBytesBuffer(packageBuffer, usable);
                else AddError($"package buffer error p1:{usable}p2:{bodyLength} callparent:{callparent}{(hasCompress ? "hasZipzipError" : "")}");
            }
        }
    }

    /// <summary>Inflates a zlib stream; stops when the output is full, so that a small body can't fill the memory.</summary>
    public static void Decompress(byte[] buffer, int buffSize, byte[] outBuffer, out int outLength)
    {
        using var stream = new ZLibStream(new MemoryStream(buffer, 0, buffSize), CompressionMode.Decompress);
        outLength = stream.ReadAtLeast(inflated, inflated.Length, throwOnEndOfStream: false);
        inflated.AsSpan(0, outLength).CopyTo(outBuffer);
    }

    /// <summary>Feeds a recorded chunk through the same framing and dispatch as live data.</summary>
    public static void onTestRecvSocketData(byte[] buffer, NetMessageBuffer socketBuffer, byte[] packageBuffer)
    {
        socketBuffer.Write(buffer, 0, buffer.Length);
        parsePacketFromIOBuffer(socketBuffer, packageBuffer, Deliver, Replay);
    }

    static void Deliver(byte[] packagebuffer, int pl) => Arrived(packagebuffer, pl);

    static void AddError(string text) => errorMsg = text;
}
