/*
 * Tests HTTP and file requests against a small local server that sends fixed bytes, malformed ones
 * included. A test starts the Server, sends a request and steps the runtime in real time until the
 * request is done, then compares its state and what the Receiver logged. The server works on a
 * thread of its own, and Asked carries the latest request's text back to the test.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Engine.Tests;

public class HttpTests : EngineTest
{
    /// <summary>Answers every connection with fixed bytes and closes it, or keeps silent.</summary>
    sealed class Server : IDisposable
    {
        /// <summary>
        /// Port 0 lets the system pick a free port, which can be read only after Start.
        /// </summary>
        readonly TcpListener listener = new(IPAddress.Loopback, 0);
        public readonly int Port;
        public string Asked = "";

        public Server(string? answer)
        {
            listener.Start();
            Port = ((IPEndPoint)listener.LocalEndpoint).Port;
            new Thread(() =>
            {
                try
                {
                    while (true)
                    {
                        var client = listener.AcceptTcpClient();
                        var stream = client.GetStream();
                        var buffer = new byte[4096];
                        Asked = Encoding.ASCII.GetString(buffer, 0, stream.Read(buffer));
                        // Without an answer the connection stays open and silent, so the request
                        // can end only by its timeout.
                        if (answer == null) continue;
                        stream.Write(Encoding.ASCII.GetBytes(answer));
                        client.Close();
                    }
                }
                catch (SocketException)
                {
                    // The test has ended.
                }
            }) { IsBackground = true }.Start();
        }

        /// <summary>
        /// Stopping the listener makes the waiting AcceptTcpClient throw a SocketException, which
        /// ends the thread's loop.
        /// </summary>
        public void Dispose() => listener.Stop();
    }

    sealed class Receiver : HttpReceiver
    {
        public readonly StringBuilder Log = new();
        public override void OnLength(long length) => Log.Append($"length {length} ");
        public override bool OnBlock(ReadOnlySpan<byte> data)
        {
            Log.Append(Encoding.ASCII.GetString(data));
            return true;
        }
        /// <summary>
        /// The word is logged only for a complete body, so a log without it shows an answer that
        /// was cut short.
        /// </summary>
        public override void OnComplete() => Log.Append(" whole");
    }

    const string Ok = "HTTP/1.1 200 OK\r\n";

    /// <summary>
    /// A 404 is an error but not a network error, and its body is still delivered. Three of 9
    /// promised bytes are kept, yet count as a network error. A declared length of 900, or 23 bytes
    /// with no length, breaks the limit of 20 and delivers nothing.
    /// </summary>
    [Theory]
    [InlineData(Ok + "Content-Length: 5\r\n\r\nhello", 200, false, true, "hello", "length 5 hello whole")]
    [InlineData(Ok + "Connection: close\r\n\r\nhello", 200, false, true, "hello", "hello whole")]
    [InlineData("HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\n\r\nnone", 404, false, false, "none", "length 4 none whole")]
    [InlineData(Ok + "Content-Length: 9\r\n\r\nhel", 200, true, false, "hel", "length 9 hel")]
    [InlineData(Ok + "Content-Length: 900\r\n\r\nhello", 200, true, false, "", "")]
    [InlineData(Ok + "Connection: close\r\n\r\n12345678901234567890123", 200, true, false, "", "")]
    [InlineData("nonsense\r\n\r\n", 0, true, false, "", "")]
    [InlineData(null, 0, true, false, "", "")]
    public void Every_kind_of_answer_is_told_apart(string? answer, int status, bool networkError, bool good, string text, string received)
    {
        using var server = new Server(answer);
        // Leads the made-up host to the local server, whatever port it was given.
        Routes.Add($"content.test:80=127.0.0.1:{server.Port}");
        var receiver = new Receiver();
        // The silent case has to wait out its timeout twice, so it gets a short one. The others
        // get ample time.
        var patience = answer == null ? 0.3f : 10;
        var plain = new HttpGet("http://content.test/x?y=1") { SizeLimit = 20, Timeout = patience };
        plain.SetHeader("X-Mark", "7");
        var streaming = new HttpGet("http://content.test/x", receiver) { SizeLimit = 20, Timeout = patience };
        Assert.True(plain.Progress < 0);
        plain.Send();
        Run.Until(() => plain.Done, realTime: true);
        // Must be checked before the second request is sent, because that one overwrites Asked and
        // carries no X-Mark.
        if (answer != null) Assert.Contains("X-Mark: 7", server.Asked);
        streaming.Send();
        Run.Until(() => streaming.Done, realTime: true);
        foreach (var get in new[] { plain, streaming })
            Assert.Equal((status, networkError, good), (get.Status, get.NetworkError, get.Error == null));
        Assert.Equal(text, plain.Text);
        Assert.Equal(received, receiver.Log.ToString());
    }

    [Fact]
    public void An_aborted_request_says_nothing_more()
    {
        using var server = new Server(Ok + "Content-Length: 5\r\n\r\nhello");
        var receiver = new Receiver();
        var get = new HttpGet($"http://127.0.0.1:{server.Port}/", receiver).Send();
        get.Abort();
        Assert.True(get.Done && get.Aborted);
        // Gives the answer real time to arrive. The steps after it would then deliver any callback
        // still waiting.
        Thread.Sleep(50);
        Steps(3);
        Assert.Equal("", receiver.Log.ToString());
    }

    [Fact]
    public void Addresses_of_files_stay_in_the_roots()
    {
        // The leading byte order mark must be gone from the loaded text. The space and the # stand
        // unescaped in the address and must be taken as part of the file name.
        Storage.Write(StorageRoot.Persistent, "a/b #1.txt", "\uFEFFinside");
        var inside = new UrlLoader("file://" + Storage.PersistentPath + "/a/b #1.txt");
        var outside = new UrlLoader("file:///etc/hostname");
        // Starts inside the root but climbs out of it, so it must fail like the foreign path
        // above.
        var up = new UrlLoader("file://" + Storage.PersistentPath + "/../../x");
        Run.Until(() => inside.Done && outside.Done && up.Done, realTime: true);
        Assert.Equal(("inside", null), (inside.Text, inside.Error));
        Assert.NotNull(outside.Error);
        Assert.NotNull(up.Error);
    }
}
