/*
 * Plays the client's side of the protocol over TCP for the tests. The constructor asks the
 * gateway, which either refuses or names a user and a key, and with these it logs in at the game
 * port; Enter must follow before anything is done on the map. Send writes one frame, Next reads
 * one, and Until calls Next up to the wanted key. Nothing reads in the background, so Seen grows
 * only through these calls.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Net.Sockets;

namespace Practice.Tests;

/// <summary>A player reduced to its wire: sends commands and keeps what comes back.</summary>
public sealed class Player : IDisposable
{
    readonly PracticeServer server;
    TcpClient client = null!;

    public Player(PracticeServer server, string account)
    {
        this.server = server;
        Connect(server.GatewayPort);
        var token = System.Text.Encoding.UTF8.GetBytes($"uid={account}&sid=31&time=0");
        Send("1/6", new BodyWriter().U16(token.Length).Bytes(token));
        var answer = Next();
        // -1 stands for no refusal. Otherwise the first byte of the 1/3 is kept, and the player
        // stays without a login.
        Refusal = answer.Key == "1/3" ? answer.Body[0] : -1;
        if (Refusal >= 0) return;
        var redirect = answer.Read();
        redirect.Skip(33 + 2 + 2 + 2);
        var user = redirect.U64();
        var key = redirect.U32();
        client.Dispose();
        Connect(server.GamePort);
        Login(account, user, key);
    }

    public int Refusal { get; }
    public List<Frame> Seen { get; } = [];

    public Player Login(string account, ulong user, uint key)
    {
        Send("1/5", new BodyWriter().U8(1).U16(1).Fix(account, 49).U16(31).U64(user).U32(key));
        return this;
    }

    public void Connect(int port)
    {
        // A silent server ends a read with an exception after 10 seconds instead of hanging the
        // test.
        client = new TcpClient { ReceiveTimeout = 10_000 };
        client.Connect("127.0.0.1", port);
    }

    public void Send(string key, BodyWriter? body = null)
    {
        var cut = key.Split('/');
        var fields = body is null ? [] : body.ToArray();
        var bytes = new byte[fields.Length + 10];
        // The length leaves out its own 4 bytes but counts the 2 of the key and 4 that stay zero.
        // A command without fields takes 10 bytes and says 6.
        BinaryPrimitives.WriteInt32LittleEndian(bytes, fields.Length + 6);
        bytes[4] = byte.Parse(cut[0]);
        bytes[5] = byte.Parse(cut[1]);
        fields.CopyTo(bytes, 10);
        client.GetStream().Write(bytes);
    }

    public Frame Next()
    {
        var stream = client.GetStream();
        var head = new byte[4];
        stream.ReadExactly(head);
        var word = BinaryPrimitives.ReadInt32LittleEndian(head);
        // The lower 30 bits are the length, and bit 30 says that the body is packed with zlib. The
        // key is inside the packed part, so unpacking comes first.
        var body = new byte[word & 0x3fff_ffff];
        stream.ReadExactly(body);
        if ((word & (1 << 30)) != 0)
        {
            using var inflated = new MemoryStream();
            using (var zlib = new ZLibStream(new MemoryStream(body), CompressionMode.Decompress))
            {
                zlib.CopyTo(inflated);
            }
            body = inflated.ToArray();
        }
        var frame = new Frame(DateTime.UtcNow, false, body[0], body[1], BinaryPrimitives.ReadUInt32LittleEndian(body.AsSpan(2)), body[6..]);
        Seen.Add(frame);
        return frame;
    }

    /// <summary>
    /// Frames on the way are kept in Seen but can't be awaited again, so callers have to wait in
    /// the order in which the server sends.
    /// </summary>
    public Frame Until(string key)
    {
        // The world goes on: there is always another frame.
        for (var deadline = DateTime.UtcNow.AddSeconds(10); DateTime.UtcNow < deadline;)
            if (Next() is var frame && frame.Key == key) return frame;
        throw new TimeoutException("no " + key);
    }

    /// <summary>Creates a role, or picks the first one, and stands on the map.</summary>
    public ulong Enter(string name = "Tester")
    {
        var first = Next();
        // After the login a 1/3 means that the account has no role yet. For an account that has
        // one, the name is ignored.
        if (first.Key == "1/3") Send("16/2", new BodyWriter().Fix(name, 33).U16(1).U16(0).U16(0).U16(0).U8(0));
        else Send("16/3", new BodyWriter().U64(first.Read().U64()));
        var id = Until("3/249").Read().U64();
        Until("3/255");
        return id;
    }

    /// <summary>Uses a skill on a monster, and hears that all see it.</summary>
    public void Cast(ulong own, ulong monster, uint skill, int hits)
    {
        Send("13/4", new BodyWriter().U32(0).U8(1).U8(0).U64(monster).U8(1).U64(own).U32(skill).U16(0).U16(0).U16(0).U8(0).U8(hits).U8(0).U16(0).U16(0).U64(0).U8(0));
        // The wait keeps a caller's next step from overtaking the cast.
        Until("13/4");
    }

    public void Dispose()
    {
        client.Dispose();
        GC.KeepAlive(server);
    }
}
