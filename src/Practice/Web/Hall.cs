/*
 * Plays the platform around the game on three ways in: Answer for signed questions, Listen for the
 * WebSocket line and Take for reports, with Run steering it from the console. A purchase takes two
 * steps: Order stores it under a token, and a later "pay" message with that token makes Deliver
 * hand it over through the server. Membership is kept by the server as one packed number, which
 * Enrol writes and Answer reads. The lists of lines, orders and heard words are each locked on
 * themselves.
 */
using System.Collections.Specialized;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Practice;

/// <summary>
/// The game hall that starts the game: it knows the player, sells for money and hides the window. Its page for paying always agrees. It checks
/// every key and signature by itself. All of it may be asked by several threads at once.
/// </summary>
public sealed class Hall
{
    /// <summary>
    /// In bytes, for one whole message on the line, however many parts it comes in.
    /// </summary>
    const int LongestText = 16 << 10;
    const int RefusedAnswer = -10, WrongSignature = -5, WrongLogin = -3;

    readonly PracticeServer server;
    /// <summary>
    /// From hall.json: appId, appKey and a reportKey each under "live" and "test". Without the file
    /// it is an empty object.
    /// </summary>
    readonly JsonNode settings;
    readonly List<(string User, WebSocket Line)> lines = [];
    /// <summary>
    /// By token. An order waits here until it is paid, and leaves on delivery.
    /// </summary>
    readonly Dictionary<string, (string User, ulong Role, Row Product)> orders = [];
    readonly List<string> heard = [];
    /// <summary>
    /// One of "ok", "slow", "refuse" and "away". Slow delays answers, refuse turns down questions
    /// and reports, and away drops connections without an answer.
    /// </summary>
    string mood = "ok";
    int slowness;

    internal Hall(PracticeServer server, string folder)
    {
        this.server = server;
        var file = Path.Combine(folder, "hall.json");
        settings = JsonNode.Parse(File.Exists(file) ? File.ReadAllText(file) : "{}", null, new() { CommentHandling = JsonCommentHandling.Skip })!;
    }

    /// <summary>The key with which it lets the game log in, another one for each run.</summary>
    public string LoginKey { get; } = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
    public string PlatformKey { get; } = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));

    /// <summary>What it puts behind the program's name when it starts the game; "ID=name" comes to it.</summary>
    public IEnumerable<string> Words => [$"KEY={LoginKey}", $"PFKEY={PlatformKey}", $"PORT={server.WebPort}"];

    /// <summary>What the game has told: the name of a command, or "report " and the fields of an action.</summary>
    public string[] Heard
    {
        get
        {
            lock (heard) return [.. heard];
        }
    }

    public bool IsOpen
    {
        get
        {
            lock (lines) return lines.Count > 0;
        }
    }

    internal bool IsAway => mood == "away";
    /// <summary>
    /// The key is the same for every user of a run, so a name is only checked for not being empty.
    /// </summary>
    internal bool Lets(string user, string? key) => user.Length > 0 && key == LoginKey;

    /// <summary>As the game packs it: the level, then a bit each for a member, for a year and for a super member.</summary>
    int Membership(string user) => server.HallMembership(user);

    internal async Task Hesitate()
    {
        if (mood == "slow") await Task.Delay(TimeSpan.FromSeconds(slowness));
    }

    /// <summary>A line of the console. What isn't a mood of the hall goes to the game as a command.</summary>
    internal string Run(string[] words)
    {
        // The word at 0 is passed over: in "hall slow 3" the mood is word 1 and the seconds are
        // word 2.
        switch (words.Word(1))
        {
            case "":
                return $"{mood}; {string.Join(", ", Users().DefaultIfEmpty("nobody"))} on the line\n{string.Join('\n', Heard.TakeLast(5))}";
            case "ok" or "slow" or "refuse" or "away":
                (mood, slowness) = (words[1], words.Number(2, 5));
                // Lines that are already open would outlast the change of mood, so they are cut
                // here.
                if (IsAway) HangUp();
                return "ok";
            case "member":
                // Enrols everyone on the line, then reports the paying page as closed, as Join
                // does after a purchase.
                foreach (var user in Users()) Enrol(user, words.Number(2, 1), words.Contains("year"), words.Contains("super"));
                return Tell("buy_vip_close", 0);
            default:
                return Tell(words[1], words.Number(2));
        }
    }

    string[] Users()
    {
        lock (lines) return [.. lines.Select(line => line.User)];
    }

    void Enrol(string user, int level, bool year, bool super)
    {
        // The level fills the low eight bits and the flags lie above it. Level 3 with a year gives
        // 3 + 256 + 512 + 4096 = 4867. Super takes the place of Member, it isn't added to it.
        const int Member = 1 << 8, Yearly = 1 << 9, Super = 1 << 10, Known = 1 << 12;
        server.JoinHall(user, level | (super ? Super : Member) | (year ? Yearly : 0) | Known);
    }

    void HangUp()
    {
        // Abort skips the closing handshake. The receive pending in Listen fails, and its finally
        // block takes the line off the list.
        lock (lines)
            foreach (var (_, line) in lines) line.Abort();
    }

    /// <summary>
    /// Goes to every open line, not just to the user whose message led to it.
    /// </summary>
    string Tell(string command, int show)
    {
        var text = Encoding.UTF8.GetBytes(new JsonObject { ["cmd"] = command, ["show"] = show }.ToJsonString());
        lock (lines)
        {
            if (lines.Count == 0) return "no game is on the line";
            // A lock can't be held across an await, so the sends are only started here: "ok"
            // doesn't mean that the game has received the command.
            foreach (var (_, line) in lines) _ = line.SendAsync(text, WebSocketMessageType.Text, true, CancellationToken.None);
        }
        return "ok";
    }

    /// <summary>Listens to a game until it hangs up.</summary>
    internal async Task Listen(string user, WebSocket line)
    {
        lock (lines) lines.Add((user, line));
        try
        {
            // One buffer serves all messages of this line; length starts at 0 again for each.
            var text = new byte[LongestText];
            while (true)
            {
                var length = 0;
                ValueWebSocketReceiveResult part;
                do
                {
                    // Reached only when the last part didn't end the message. One of exactly 16384
                    // bytes still passes if its end comes with the part that fills the buffer.
                    if (length == text.Length)
                    {
                        server.Say($"hall: {user} talks without an end");
                        line.Abort();
                        return;
                    }
                    part = await line.ReceiveAsync(text.AsMemory(length), CancellationToken.None);
                    length += part.Count;
                }
                while (!part.EndOfMessage);
                if (part.MessageType == WebSocketMessageType.Close) return;
                Hear(user, Encoding.UTF8.GetString(text, 0, length));
            }
        }
        catch (WebSocketException)
        {
            // The game has gone without a word.
        }
        finally
        {
            // Runs however the listening ends, so that IsOpen and Tell stop counting on this line.
            lock (lines) lines.Remove((user, line));
        }
    }

    void Hear(string user, string text)
    {
        var message = JsonNode.Parse(text)!;
        var command = (string)message["cmd"]!;
        // Noted before any check, so Heard also shows commands that are ignored or refused below.
        Note(command);
        if (command is not ("pay" or "buy_vip")) return;
        // The param is JSON inside JSON, percent-encoded as a whole: it has to be unescaped before
        // it can be parsed.
        var order = JsonNode.Parse(Uri.UnescapeDataString((string)message["param"]!))!;
        // The order must name this hall's app and the user whose line it came on, and carry the
        // login key.
        if ((int)order["appid"]! != (int)settings["appId"]! || (string?)order["openid"] != user || !Lets(user, (string?)order["openkey"]))
        {
            server.Say($"hall: {user} wants to {command} and isn't logged in");
            return;
        }
        if (command == "pay")
        {
            Deliver((string?)order["goodstokenurl"] ?? "");
            // Told even if Deliver found no order under the token.
            Tell("pay_close", 0);
        }
        else server.Post(() => Join(user));
    }

    /// <summary>
    /// Runs by server.Post, not directly from Hear. Starting at level 0, three purchases give
    /// levels 1, 2 and 3, the third with the yearly flag; 9 is the highest.
    /// </summary>
    void Join(string user)
    {
        // Who comes again gets more.
        var level = Math.Min((Membership(user) & 0xFF) + 1, 9);
        Enrol(user, level, level > 2, false);
        server.Say($"hall: {user} has paid for membership, level {level}");
        Tell("buy_vip_close", 0);
    }

    void Deliver(string token)
    {
        lock (orders)
        {
            // Looking up and removing are one step under the lock, so a token sent twice delivers
            // once. Role and gold come from the stored order, not from the message.
            if (!orders.Remove(token, out var order)) return;
            server.Say($"hall: {order.User} has paid {order.Product["cash"]} for {order.Product["product"]}");
            server.Post(() => server.Bought(order.Role, (uint)order.Product.Number("gold")));
        }
    }

    void Note(string what)
    {
        lock (heard) heard.Add(what);
    }

    /// <summary>The answer to a question with its values as they were before they were encoded.</summary>
    internal string Answer(string path, NameValueCollection values)
    {
        if (mood == "refuse") return Refusal(RefusedAnswer, "not today");
        if (!Lets(values["openid"] ?? "", values["openkey"])) return Refusal(WrongLogin, "not logged in");
        // Branches off before the signature is checked: Order asks for the platform key instead.
        if (path == "/buy") return Order(values);
        if (values["sig"] != Signature(path, values)) return Refusal(WrongSignature, "wrong signature");
        var member = Membership(values["openid"]!);
        // With 4867, bits 8 and 9 are set and bit 10 isn't, and the low byte gives level 3.
        int Bit(int index) => member >> index & 1;
        return path switch
        {
            "/v3/user/get_info" => JsonSerializer.Serialize(new
            {
                ret = 0, msg = "", uin = 7, seq = 1, pf = "pzgame", nickname = values["openid"], gender = "", figureurl = "",
                is_glimra_vip = Bit(8) != 0, is_glimra_year_vip = Bit(9) != 0, is_super_glimra_vip = Bit(10) != 0, glimra_vip_level = member & 0xFF,
            }),
            "/v3/user/glimra_vip_info" => JsonSerializer.Serialize(new
            {
                ret = 0, msg = "", is_glimra_vip = Bit(8), is_glimra_year_vip = Bit(9), is_expand_glimra_vip = Bit(10), glimra_vip_level = member & 0xFF, is_mobile_glimra_vip = 0,
            }),
            _ => """{"ret":0,"msg":"logged in"}""",
        };
    }

    static string Refusal(int code, string reason) => JsonSerializer.Serialize(new { ret = code, msg = reason });

    string Signature(string path, NameValueCollection values)
    {
        // Names go in ordinal order, without sig itself, which can't be part of what it signs.
        var sorted = string.Join("&", values.AllKeys.Where(name => name != "sig").Order(StringComparer.Ordinal).Select(name => name + "=" + values[name]));
        using var hash = new HMACSHA1(Encoding.ASCII.GetBytes((string?)settings["appKey"] + "&"));
        // Path and joined values are each escaped once more as a whole, so openid=a&pf=b is signed
        // as openid%3Da%26pf%3Db. The HMAC key is the appKey with "&" behind it.
        return Convert.ToBase64String(hash.ComputeHash(Encoding.UTF8.GetBytes("GET&" + Uri.EscapeDataString(path) + "&" + Uri.EscapeDataString(sorted))));
    }

    string Order(NameValueCollection values)
    {
        var product = server.Data.HallGoods.Find(goods => goods["product"] == values["productid"]);
        if (values["pfkey"] != PlatformKey) return Refusal(WrongLogin, "wrong platform key");
        // The price is compared as text with the product's own, so it must be written the same
        // way.
        if (product is null || product["cash"] != values["cash"]) return Refusal(RefusedAnswer, "no such goods at this price");
        // The game sends this back as goodstokenurl when it pays; Deliver looks for exactly this
        // text.
        var token = "/pay/" + Convert.ToHexString(RandomNumberGenerator.GetBytes(8));
        lock (orders) orders[token] = (values["openid"]!, ulong.Parse(values["charid"] ?? "0"), product);
        return JsonSerializer.Serialize(new { ret = 0, is_lost = 0, url_params = token, token, msg = "ok" });
    }

    /// <summary>Takes the report of an action, if it is signed.</summary>
    internal bool Take(string path, string body, string? signature)
    {
        // The path chooses the key: below /testdev/ it is the one under "test", anywhere else the
        // one under "live".
        var key = (string?)settings[path.StartsWith("/testdev/", StringComparison.Ordinal) ? "test" : "live"]?["reportKey"];
        // Signed is the body with the key behind it, as MD5 in lowercase hex; capitals don't
        // match. The body is parsed only after this.
        if (mood == "refuse" || signature != Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(body + key))).ToLowerInvariant()) return false;
        var report = JsonNode.Parse(body)!;
        Note($"report {report["title"]!["seq_id"]} {report["data"]![0]!["log_fields"]}");
        return true;
    }
}
