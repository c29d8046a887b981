using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Practice;

public sealed class PracticeOptions
{
    /// <summary>The server's data: tables as text, tile files, spawn lists.</summary>
    public required string Folder { get; init; }

    /// <summary>The release that the web services hand out; none when null.</summary>
    public string? WebFolder { get; init; }

    /// <summary>The file that keeps accounts between runs; in memory only when null.</summary>
    public string? StateFile { get; init; }

    /// <summary>Takes the fixed ports of the practice world where they are free; otherwise any.</summary>
    public bool FixedPorts { get; init; }

    /// <summary>The clock shows the hour that it is where the server runs. Otherwise a world begins on an afternoon on which nothing is on, so that a test is the same at any hour.</summary>
    public bool KeepsHours { get; init; }

    /// <summary>Console lines from the chat are taken.</summary>
    public bool Developer { get; init; }
    public int Seed { get; init; } = 1;

    /// <summary>The world stands still but in <see cref="PracticeServer.Step(double)"/>, which runs it on the thread that calls.</summary>
    public bool Stepped { get; init; }
    public Action<string>? Say { get; init; }
}

/// <summary>Gateway, game server and web services of the practice world in one process, on loopback.
/// One thread runs the world and reads its connections.</summary>
public sealed partial class PracticeServer : IDisposable
{
    const double StepSeconds = 0.1;
    readonly ConcurrentQueue<Action> posted = [];
    readonly List<(TcpListener Listener, int Port)> listeners = [];
    readonly List<Session> sessions = [];
    readonly Dictionary<string, double> failures = [];
    readonly Thread? thread;
    readonly PracticeOptions options;
    readonly Random random;
    readonly WebServer web;
    volatile bool ended;
    double next;
    int logAt;

    PracticeServer(PracticeOptions options)
    {
        this.options = options;
        random = new Random(options.Seed);
        if (options.KeepsHours) Clock.Ahead = (int)DateTimeOffset.Now.Offset.TotalSeconds - Clock.Zone;
        else Clock.GoOnTo(DayOfWeek.Tuesday, 15);
        Data = new WorldData(options.Folder);
        Faults = new Faults(this);
        LoadAccounts();
        AddRobots();
        LoadGuilds();
        GatewayPort = Listen(20409);
        GamePort = Listen(20410);
        ReportPort = Listen(20411);
        Hall = new Hall(this, options.Folder);
        web = new WebServer(this, options.WebFolder, options.FixedPorts ? 20480 : 0);
        if (options.Stepped)
        {
            Clock.Stop();
            return;
        }
        thread = new Thread(Simulate) { IsBackground = true, Name = "practice" };
        thread.Start();
    }

    public WorldData Data { get; }
    public Clock Clock { get; } = new();
    public Faults Faults { get; }
    public Hall Hall { get; }
    public WireLog Log { get; } = new();
    public int GatewayPort { get; }
    public int GamePort { get; }
    public int ReportPort { get; }
    public int WebPort => web.Port;

    /// <summary>Where a client finds this server instead of the fixed addresses that its content names.</summary>
    public IEnumerable<string> Routes =>
    [
        $"127.0.0.1:20409=127.0.0.1:{GatewayPort}", $"127.0.0.1:20410=127.0.0.1:{GamePort}",
        $"127.0.0.1:20411=127.0.0.1:{ReportPort}", $"127.0.0.1:20480=127.0.0.1:{WebPort}",
    ];

    public static PracticeServer Start(PracticeOptions options) => new(options);

    /// <summary>Answers all that clients have sent, and lets the world live on for so long.</summary>
    public void Step(double seconds)
    {
        Clock.Step(seconds);
        Turn();
    }

    /// <summary>A line of the console, run on the simulation thread; its answer comes back.</summary>
    public string Run(string line)
    {
        var answer = new TaskCompletionSource<string>();
        Post(() =>
        {
            try
            {
                answer.SetResult(RunLine(line, null));
            }
            catch (Exception e)
            {
                answer.SetResult($"{e.GetType().Name}: {e.Message}");
            }
        });
        if (options.Stepped) Turn();
        return answer.Task.Wait(TimeSpan.FromSeconds(10)) ? answer.Task.Result : "the server does not answer";
    }

    /// <summary>The next command of this key that a client sent since the last call, e.g. "13/4".</summary>
    public Frame WaitFor(string key, double seconds = 10) => Log.WaitFor(key, ref logAt, seconds, true);

    public void Dispose()
    {
        if (ended) return;
        ended = true;
        web.Dispose();
        thread?.Join();
        foreach (var (listener, _) in listeners) listener.Stop();
        foreach (var session in sessions) session.Close();
        SaveLast();
    }

    internal void Say(string text) => options.Say?.Invoke(text);

    internal void Post(Action action)
    {
        if (!ended) posted.Enqueue(action);
    }

    internal void Everyone(Action<Session> action)
    {
        foreach (var session in sessions.ToArray()) action(session);
    }

    internal void CloseAll() => Everyone(s => s.Close());

    /// <summary>A frame that arrived, on the simulation thread.</summary>
    internal void Receive(Session session, Frame frame)
    {
        if (session.Closed) return;
        if (Faults.Ignores(frame.Key)) return;
        try
        {
            if (!Handle(session, frame)) Say($"unknown command {frame.Key} ({frame.Body.Length} bytes)");
        }
        catch (EndOfStreamException e)
        {
            Say($"{frame.Key} is too short: {e.Message}");
        }
    }

    /// <summary>Another port when this one is taken, as by the world of another checkout: the routes tell which.</summary>
    internal static TcpListener Open(int port)
    {
        try
        {
            var listener = new TcpListener(IPAddress.Loopback, port);
            listener.Start();
            return listener;
        }
        catch (SocketException) when (port != 0)
        {
            return Open(0);
        }
    }

    int Listen(int port)
    {
        var listener = Open(options.FixedPorts ? port : 0);
        listeners.Add((listener, port));
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    void Simulate()
    {
        while (!ended)
        {
            Guard(Rest);
            Turn();
        }
    }

    // Until a client has something to say, or something may be due.
    void Rest()
    {
        var sockets = listeners.Select(l => l.Listener.Server).Concat(sessions.Where(s => !s.Closed).Select(s => s.Socket)).ToList();
        Socket.Select(sockets, null, null, 10_000);
    }

    void Turn()
    {
        Guard(Accept);
        Everyone(s =>
        {
            s.SendOn();
            s.TakeIn();
            if (s.Closed) Guard(() => Leave(s));
        });
        while (posted.TryDequeue(out var action)) Guard(action);
        Guard(Faults.Flush);
        if (Clock.Running >= next)
        {
            // After a long stop or a shifted clock the world goes on from now; it does not catch up step by step.
            next = Clock.Running > next + 5 ? Clock.Running + StepSeconds : next + StepSeconds;
            Guard(Step);
        }
        Guard(Save);
    }

    void Accept()
    {
        foreach (var (listener, port) in listeners)
        {
            while (listener.Pending())
            {
                var client = listener.AcceptTcpClient();
                client.NoDelay = true;
                client.Client.Blocking = false;
                if (Clock.Running < Faults.AwayUntil) client.Close();
                else sessions.Add(new Session(this, client, port));
            }
        }
    }

    /// <summary>A failure ends here, and is told again at most once a minute: many steps may fail alike.</summary>
    internal void Guard(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            TellFailure(e);
        }
    }

    void TellFailure(Exception e)
    {
        var text = e.ToString();
        if (failures.TryGetValue(text, out var told) && Clock.Running < told + 60) return;
        failures[text] = Clock.Running;
        Say($"practice server: {text}");
    }
}
