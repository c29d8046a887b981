using System.Buffers.Binary;
using System.IO.Compression;
using System.Net.Sockets;

namespace Practice;

/// <summary>One client's connection: cuts frames out of the stream and sends whole ones.</summary>
public sealed class Session(PracticeServer server, TcpClient client, int port)
{
    const int Compressed = 1 << 30;
    const int LongestRequest = 64 * 1024;
    const int MostUnsent = 16 << 20;
    readonly byte[] unread = new byte[LongestRequest + 4];
    readonly Queue<byte[]> unsent = new();
    int sentOfFirst, unsentLength;
    int arrived;
    int longBodies;
    bool closed;

    public int Port => port;
    internal Socket Socket => client.Client;
    public Account? Account { get; set; }
    public Role? Role { get; set; }
    public bool IsReport { get; set; }
    public bool Closed => closed;

    /// <summary>It has asked for the ladder, and hears how that changes.</summary>
    public bool SeesLadder { get; set; }

    /// <summary>The wait for the client's answer to a preload request: what happens when it comes or times out.</summary>
    public Action? AfterPreload { get; set; }

    /// <summary>Answers what has arrived.</summary>
    internal void TakeIn()
    {
        try
        {
            while (!closed && Socket.Poll(0, SelectMode.SelectRead))
            {
                var count = Socket.Receive(unread.AsSpan(arrived));
                if (count == 0)
                {
                    Close();
                    return;
                }
                arrived += count;
                CutFrames();
            }
        }
        catch (SocketException)
        {
            Close();
        }
    }

    void CutFrames()
    {
        var at = 0;
        while (!closed && arrived - at >= 4)
        {
            var length = BinaryPrimitives.ReadInt32LittleEndian(unread.AsSpan(at));
            if (length is < 6 or > LongestRequest)
            {
                server.Say($"a frame of {length} bytes: connection closed");
                Close();
                return;
            }
            if (arrived - at < length + 4) break;
            var bytes = unread.AsSpan(at + 4, length);
            var frame = new Frame(DateTime.UtcNow, true, bytes[0], bytes[1], BinaryPrimitives.ReadUInt32LittleEndian(bytes[2..]), bytes[6..].ToArray());
            at += length + 4;
            server.Log.Add(frame);
            server.Guard(() => server.Receive(this, frame));
        }
        unread.AsSpan(at, arrived - at).CopyTo(unread);
        arrived -= at;
    }

    public void Send(int cmd, int para, BodyWriter? body = null) => Send(cmd, para, body, 0);

    /// <summary>Sends a command; some carry data of their own in the head's time field.</summary>
    public void Send(int cmd, int para, BodyWriter? body, uint time)
    {
        if (closed) return;
        var fields = server.Faults.Apply(cmd, para, body is null ? [] : body.ToArray());
        server.Faults.Queue(this, new Frame(DateTime.UtcNow, false, (byte)cmd, (byte)para, time == 0 ? server.Clock.Seconds : time, fields));
    }

    internal void Write(Frame frame)
    {
        server.Log.Add(frame);
        var body = new byte[frame.Body.Length + 6];
        body[0] = frame.Cmd;
        body[1] = frame.Para;
        BinaryPrimitives.WriteUInt32LittleEndian(body.AsSpan(2), frame.Time);
        frame.Body.CopyTo(body, 6);
        var flag = 0;
        if (server.Faults.Zip(body.Length > 200 && ++longBodies % 3 == 0))
        {
            body = server.Faults.Bomb ? Deflate(new byte[64 * 1024 * 1024]) : Deflate(body);
            flag = Compressed;
        }
        var bytes = new byte[body.Length + 4];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, body.Length | flag);
        body.CopyTo(bytes, 4);
        WriteRaw(bytes);
    }

    internal void WriteRaw(byte[] bytes)
    {
        var pause = server.Faults.Slices;
        if (pause == 0)
        {
            Put(bytes);
            return;
        }
        foreach (var slice in bytes.Chunk(Math.Max(1, bytes.Length / 3)))
        {
            Put(slice);
            Thread.Sleep(pause);
        }
    }

    void Put(byte[] bytes)
    {
        if (closed) return;
        unsent.Enqueue(bytes);
        unsentLength += bytes.Length;
        SendOn();
        if (closed || unsentLength <= MostUnsent) return;
        server.Say($"{Account?.Name ?? "a client"} asks and never reads: connection closed");
        Close();
    }

    /// <summary>Sends what the client has room for. The rest waits, and the world doesn't.</summary>
    internal void SendOn()
    {
        while (!closed && unsent.TryPeek(out var bytes))
        {
            var count = Socket.Send(bytes.AsSpan(sentOfFirst), SocketFlags.None, out var error);
            if (error == SocketError.WouldBlock) return;
            if (error != SocketError.Success)
            {
                Close();
                return;
            }
            unsentLength -= count;
            sentOfFirst += count;
            if (sentOfFirst < bytes.Length) continue;
            unsent.Dequeue();
            sentOfFirst = 0;
        }
    }

    public void Close()
    {
        closed = true;
        client.Close();
    }

    static byte[] Deflate(byte[] bytes)
    {
        using var packed = new MemoryStream();
        using (var zlib = new ZLibStream(packed, CompressionLevel.Fastest, true))
        {
            zlib.Write(bytes);
        }
        return packed.ToArray();
    }
}
