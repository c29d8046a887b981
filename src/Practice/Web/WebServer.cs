/*
 * Speaks HTTP/1.1 by hand over TCP. Accept starts one Serve for each connection, which reads
 * requests with ReadHead and passes them to Answer until that returns false or the client leaves.
 * Answer turns a hall path into a WebSocket line when asked to, and otherwise gets status, type
 * and body from Report or Find. It then applies the fault set for the path, first to the content
 * and later to the way it is sent. Purchases reach the game through server.Post.
 */
using System.Globalization;
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using System.Web;

namespace Practice;

/// <summary>Content, server lists and the small services, over plain sockets, so that every fault can be produced on the wire.</summary>
public sealed partial class WebServer : IDisposable
{
    readonly PracticeServer server;
    /// <summary>
    /// The full path of what is served as content; null makes all content a 404.
    /// </summary>
    readonly string? folder;
    readonly TcpListener listener;

    // Set from the simulation thread, read by the threads that answer.
    readonly Dictionary<string, (string Kind, int Number)> faults = [];

    internal WebServer(PracticeServer server, string? folder, int port)
    {
        this.server = server;
        this.folder = folder is null ? null : Path.GetFullPath(folder);
        listener = PracticeServer.Open(port);
        // Read back from the socket, since for port 0 the system picks the number.
        Port = ((IPEndPoint)listener.LocalEndpoint).Port;
        // Not awaited: it runs beside the constructor until Dispose stops the listener.
        _ = Accept();
    }

    public int Port { get; }

    /// <summary>
    /// The path "*" covers all paths without a fault of their own. The number counts bytes for
    /// "short" and "stall", and hundreds of bytes per step for "slow".
    /// </summary>
    public void SetFault(string path, string kind, int number)
    {
        lock (faults)
        {
            if (kind == "ok")
            {
                faults.Remove(path);
                // "ok" for "*" lifts the faults of single paths too.
                if (path == "*") faults.Clear();
                return;
            }
            faults[path] = (kind, number);
        }
    }

    /// <summary>
    /// Makes the waiting accept fail, which ends Accept. Connections already accepted aren't closed
    /// by this.
    /// </summary>
    public void Dispose() => listener.Stop();

    async Task Accept()
    {
        while (true)
        {
            TcpClient client;
            try
            {
                client = await listener.AcceptTcpClientAsync();
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException or InvalidOperationException)
            {
                return;
            }
            // Not awaited, so a slow or stalled client doesn't keep others from being accepted.
            _ = Task.Run(() => Serve(client));
        }
    }

    async Task Serve(TcpClient client)
    {
        using (client)
        {
            try
            {
                // Small pieces leave at once instead of being gathered, which the "slow" fault
                // relies on.
                client.NoDelay = true;
                var stream = client.GetStream();
                while (await ReadHead(stream) is { } request)
                    if (!await Answer(stream, request.Head, request.Body)) return;
            }
            catch (Exception e) when (e is IOException or SocketException or ObjectDisposedException or InvalidOperationException)
            {
                // The client has gone.
            }
        }
    }

    /// <summary>
    /// Gives null when the client closes before a head is complete, or when 8192 bytes hold no end
    /// of one; Serve then closes the connection.
    /// </summary>
    static async Task<(string[] Head, string Body)?> ReadHead(NetworkStream stream)
    {
        var bytes = new byte[8192];
        var used = 0;
        while (used < bytes.Length)
        {
            var read = await stream.ReadAsync(bytes.AsMemory(used));
            if (read == 0) return null;
            used += read;
            // Latin-1 makes one character of each byte, so a position in the text is also one in
            // the buffer. UTF-8 would break that.
            var text = Encoding.Latin1.GetString(bytes, 0, used);
            // A head may arrive in several reads; until its blank line is there, reading goes on
            // behind what is already held.
            if (text.IndexOf("\r\n\r\n", StringComparison.Ordinal) is not (>= 0 and var end)) continue;
            var head = text[..end].Split("\r\n");
            var start = end + 4;
            // Without a readable length, or with one too long for the buffer, the request counts
            // as having no body.
            if (!int.TryParse(Header(head, "Content-Length"), out var length) || length > bytes.Length - start) return (head, "");
            // Part of the body may have come with the head. With the body starting at 200, a
            // length of 50 and 230 bytes held, 20 are still to be read; if all are there, none.
            await stream.ReadExactlyAsync(bytes.AsMemory(used, Math.Max(0, start + length - used)));
            return (head, Encoding.UTF8.GetString(bytes, start, length));
        }
        return null;
    }

    /// <summary>
    /// The name matches in any case and only up to its colon; the first such line counts, and null
    /// means there is none.
    /// </summary>
    static string? Header(string[] head, string name) =>
        head.FirstOrDefault(line => line.StartsWith(name + ":", StringComparison.OrdinalIgnoreCase))?[(name.Length + 1)..].Trim();

    /// <summary>
    /// The names aren't anchored, so longer ones ending in them match as well: openkey=abc is
    /// logged as openkey=...
    /// </summary>
    [GeneratedRegex("(key|sign|sig|token)=[^&]*", RegexOptions.IgnoreCase)]
    private static partial Regex Secrets();

    /// <summary>
    /// True means that the connection can take another request, false that Serve shall close it.
    /// </summary>
    async Task<bool> Answer(NetworkStream stream, string[] head, string sent)
    {
        var target = head[0].Split(' ') is { Length: > 1 } parts ? parts[1] : "/";
        server.Log.AddRequest(Secrets().Replace(target, "$1=..."));
        var cut = target.Split('?', 2);
        var path = Uri.UnescapeDataString(cut[0]);
        var query = cut.Length > 1 ? cut[1] : "";
        var hall = IsHall(path);
        if (hall) await server.Hall.Hesitate();
        // Closes without a single byte of answer, after any delay.
        if (hall && server.Hall.IsAway) return false;
        if (Header(head, "Sec-WebSocket-Key") is { } key && path.StartsWith(HallLine, StringComparison.Ordinal))
        {
            // The handshake must be written before the stream becomes a WebSocket, as from then on
            // it carries frames.
            await stream.WriteAsync(Encoding.Latin1.GetBytes(
                $"HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Accept: {Accepted(key)}\r\n\r\n"));
            using var line = WebSocket.CreateFromStream(stream, new WebSocketCreationOptions { IsServer = true });
            await server.Hall.Listen(path[HallLine.Length..], line);
            // Once the line has ended, the stream can't go back to HTTP requests.
            return false;
        }
        // Only reports use the body that was sent; everything else is answered from path and
        // query, whatever the method.
        var (status, type, body) = path.EndsWith("/report/", StringComparison.Ordinal) ? Report(path, sent, Header(head, "signature")) : Find(path, query);
        (string Kind, int Number) fault;
        lock (faults)
        {
            // A fault of the path itself goes before the one for "*". With neither, Kind is null
            // and no case below applies.
            fault = faults.GetValueOrDefault(path, faults.GetValueOrDefault("*"));
        }
        // These faults change the content before it is measured, so Content-Length fits what is
        // sent. "wrong" flips bits in each byte and keeps the length.
        switch (fault.Kind)
        {
            case "404":
                (status, body) = (404, "<html><body>Not found; try again later</body></html>"u8.ToArray());
                break;
            case "500":
                (status, body) = (500, "<html><body>Internal error; sorry</body></html>"u8.ToArray());
                break;
            case "empty":
                body = [];
                break;
            case "wrong":
                body = [.. body.Select(b => (byte)(b ^ 0x55))];
                break;
        }
        if (fault.Kind == "endless")
        {
            // Names no Content-Length, so the client can't tell where the body ends.
            await stream.WriteAsync("HTTP/1.1 200 OK\r\nContent-Type: application/octet-stream\r\nConnection: close\r\n\r\n"u8.ToArray());
            // Ends with the error of writing to a client that has heard enough.
            for (var piece = new byte[64 << 10];;) await stream.WriteAsync(piece);
        }
        var total = body.Length;
        // Only the start of a range is used. For 1000 bytes, bytes=100-199 gives 206 with 100-999,
        // and bytes=1000- gives 416. A start that isn't a number, as in bytes=-500, gets the whole
        // body with 200, and so does any range under the fault "whole".
        var range = head.FirstOrDefault(l => l.StartsWith("Range: bytes=", StringComparison.OrdinalIgnoreCase));
        var extra = "";
        if (range is not null && status == 200 && fault.Kind != "whole" && long.TryParse(range[13..].Split('-')[0], out var from))
            if (from >= total) (status, extra, body) = (416, $"Content-Range: bytes */{total}\r\n", []);
            else (status, extra, body) = (206, $"Content-Range: bytes {from}-{total - 1}/{total}\r\n", body[(int)from..]);
        var words = status switch { 200 => "OK", 206 => "Partial Content", 403 => "Forbidden", 404 => "Not Found", 416 => "Range Not Satisfiable", _ => "Error" };
        // Content-Length is that of the full body even if "short" or "stall" sends less below:
        // that is how the client notices that something is missing.
        await stream.WriteAsync(Encoding.Latin1.GetBytes(
            $"HTTP/1.1 {status} {words}\r\nContent-Type: {type}\r\nContent-Length: {body.Length}\r\nAccept-Ranges: bytes\r\n{extra}\r\n"));
        switch (fault.Kind)
        {
            case "short":
                await stream.WriteAsync(body.AsMemory(0, Math.Min(fault.Number, body.Length)));
                return false;
            case "stall":
                await stream.WriteAsync(body.AsMemory(0, Math.Min(fault.Number, body.Length)));
                // The connection stays open and silent, so the client meets its own time limit
                // rather than a closed socket.
                await Task.Delay(TimeSpan.FromMinutes(2));
                return false;
            case "slow":
                // A number of 5 sends 500 bytes every 100 ms, about 5000 a second; 0 counts as 1.
                var piece = Math.Max(1, fault.Number) * 100;
                for (var at = 0; at < body.Length; at += piece)
                {
                    await stream.WriteAsync(body.AsMemory(at, Math.Min(piece, body.Length - at)));
                    await Task.Delay(100);
                }
                return true;
            default:
                await stream.WriteAsync(body);
                return true;
        }
    }

    /// <summary>
    /// What follows it in the path is the user's name, which Answer passes to Listen.
    /// </summary>
    const string HallLine = "/websocket/";

    static bool IsHall(string path) => path == "/buy" || path.StartsWith(HallLine, StringComparison.Ordinal)
        || path.StartsWith("/v3/user/", StringComparison.Ordinal) || path.EndsWith("/report/", StringComparison.Ordinal);

    /// <summary>What the protocol wants to hear.</summary>
    static string Accepted(string key) => Convert.ToBase64String(SHA1.HashData(Encoding.ASCII.GetBytes(key + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11")));

    (int Status, string Type, byte[] Body) Report(string path, string body, string? signature) => server.Hall.Take(path, body, signature)
        ? (200, "application/json", """{"title":{},"data":{"code":0,"msg":"taken"}}"""u8.ToArray())
        : (403, "text/plain", "wrong signature"u8.ToArray());

    /// <summary>In true Unix time: what opens when is read on the player's own clock, not on the world's.</summary>
    static uint Now => (uint)DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    (int Status, string Type, byte[] Body) Find(string path, string query)
    {
        // Where the testers' own network has its services.
        if (path.StartsWith("/php/")) path = path["/php".Length..];
        if (path.StartsWith("/content/") || path.StartsWith("/activity/") || path.StartsWith("/logo/")) return FromFolder(path);
        if (IsHall(path)) return (200, "application/json", Encoding.UTF8.GetBytes(server.Hall.Answer(path, HttpUtility.ParseQueryString(query))));
        // Parts without "=" are dropped. A name may come several times, of which Field takes the
        // first.
        var fields = query.Split('&').Select(p => p.Split('=', 2)).Where(p => p.Length == 2)
            .ToLookup(p => p[0], p => Uri.UnescapeDataString(p[1]));
        switch (path)
        {
            case "/tag":
                // Whole minutes, so the tag stays the same within a minute and then changes.
                return Text($"time={Now / 60}&x=1");
            case "/list/servers.json":
                return Text(Servers());
            case "/list/servers":
                var plain = Encoding.UTF8.GetBytes(Servers());
                // Packed unless the client asks for compress=0; leaving the field out means
                // packed.
                return (200, "application/octet-stream", Field("compress") == "0" ? plain : Gzip(plain));
            case "/list/status":
                return Text(ServerList.Status(Now));
            case "/list/roles":
                return Roles(Field("uid") ?? "", Field("sign") ?? "");
            case "/token":
            case "/mysdk/verifyTokenMySDKtest.php":
                // The gateway knows the account by what vouches for it.
                var user = Field("userid", "uid") ?? "tester";
                return Text($"auth={user}&sign=practice&userid={user}&pid=1&gid=1000004");
            case "/mysdk/pay":
                return Pay(Field("uid") ?? "", Field("sign") ?? "", Field("charid") ?? "", Field("product") ?? "");
        }
        // Whatever is sent to /collect/ gets an empty 200 and isn't used.
        return path.StartsWith("/collect/") ? Text("") : (404, "text/plain", "no such page"u8.ToArray());

        static (int, string, byte[]) Text(string text) => (200, "text/plain; charset=utf-8", Encoding.UTF8.GetBytes(text));
        // Tries the names in order. An empty value counts as found; only a missing one leads to
        // the next name.
        string? Field(params string[] names) => names.Select(name => fields[name].FirstOrDefault()).FirstOrDefault(value => value != null);
        string Servers() => ServerList.All(Now, Field("version_notice"), Field("version_list"));
    }

    (int Status, string Type, byte[] Body) FromFolder(string path)
    {
        if (folder is null) return (404, "text/plain", []);
        // The leading slash has to go, or Path.Combine would take the path as absolute and drop
        // the folder. GetFullPath resolves any ".." before the check below.
        var file = Path.GetFullPath(Path.Combine(folder, path[1..]));
        // A tester's launch takes the release from the second server too.
        const string second = "/activity/";
        // /activity/a/b that isn't in its own place is looked for as content/a/b.
        if (path.StartsWith(second, StringComparison.Ordinal) && !File.Exists(file)) file = Path.GetFullPath(Path.Combine(folder, "content", path[second.Length..]));
        // The separator belongs to the comparison: with the folder /srv/game, a file in /srv/game2
        // would otherwise pass. Outside and missing get the same answer.
        return file.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal) && File.Exists(file)
            ? (200, "application/octet-stream", File.ReadAllBytes(file))
            : (404, "text/plain", "no such file"u8.ToArray());
    }

    static readonly (int, string, byte[]) WrongSign = (403, "text/plain", "wrong sign"u8.ToArray());

    /// <summary>
    /// The sign is the MD5 of the name with the key behind it, as hex in either case. It covers the
    /// name alone, not the role or the product.
    /// </summary>
    static bool IsSigned(string user, string sign)
    {
        const string SharedKey = "practice-only";
        return string.Equals(sign, Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(user + SharedKey))), StringComparison.OrdinalIgnoreCase);
    }

    (int Status, string Type, byte[] Body) Roles(string user, string sign) =>
        IsSigned(user, sign) ? (200, "application/json", Encoding.UTF8.GetBytes(server.RolesAsJson(user))) : WrongSign;

    /// <summary>The publisher has the player's money: the game hands over what was bought.</summary>
    (int Status, string Type, byte[] Body) Pay(string user, string sign, string role, string product)
    {
        if (!IsSigned(user, sign)) return WrongSign;
        // The role must be a number and the product one of PublisherGoods; otherwise nothing is
        // handed over.
        if (!ulong.TryParse(role, out var buyer) || server.Data.PublisherGoods.Find(goods => goods["product"] == product) is not { } sold)
            return (404, "text/plain", "no such goods"u8.ToArray());
        server.Say($"{user} has paid the publisher {sold["cash"]} for {product}");
        // The amount of gold comes from the goods' own row, not from the request. The answer
        // doesn't wait for Bought.
        server.Post(() => server.Bought(buyer, (uint)sold.Number("gold")));
        return (200, "text/plain", "paid"u8.ToArray());
    }

    static byte[] Gzip(byte[] bytes)
    {
        using var packed = new MemoryStream();
        // The inner using has to end before ToArray, as closing writes the last of the packed
        // data; the true keeps the memory stream open for it.
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest, true))
        {
            gzip.Write(bytes);
        }
        return packed.ToArray();
    }
}
