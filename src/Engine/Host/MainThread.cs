namespace Engine;

/// <summary>The way from other threads to the main one. Whoever works elsewhere takes it along: Runtime.Current.MainThread.</summary>
public sealed class MainThread
{
    // Follows the main thread into the threads and tasks that it starts, for reports of platform services that know no runtime.
    static readonly AsyncLocal<MainThread?> Carried = new();
    internal static MainThread? Nearest { get => Carried.Value; set => Carried.Value = value; }

    // Guards the two fields below: any thread posts, the main thread takes the whole list.
    readonly Lock gate = new();
    List<Action> posted = [];
    bool ended;
    List<Action> running = [];

    internal MainThread() { }

    /// <summary>From any thread; the action runs at the start of the next frame, in posting order.</summary>
    public void Post(Action action)
    {
        lock (gate)
        {
            if (!ended) posted.Add(action);
        }
    }

    internal void Run()
    {
        lock (gate)
        {
            if (posted.Count == 0) return;
            (posted, running) = (running, posted);
        }
        foreach (var action in running) Runtime.Guard(action, "posted action");
        running.Clear();
    }

    internal void End()
    {
        lock (gate)
        {
            ended = true;
            posted.Clear();
        }
    }
}

/// <summary>Lets an await that began on the main thread continue there.</summary>
sealed class EngineContext(MainThread mainThread) : SynchronizationContext
{
    public override void Post(SendOrPostCallback d, object? state) => mainThread.Post(() => d(state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (Runtime.Exists && Runtime.Current.MainThread == mainThread)
        {
            d(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        mainThread.Post(() =>
        {
            try
            {
                d(state);
            }
            finally
            {
                done.Set();
            }
        });
        done.Wait();
    }

    public override SynchronizationContext CreateCopy() => this;
}
