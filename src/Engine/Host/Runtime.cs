using System.Globalization;

namespace Engine;

/// <summary>All state of the engine's static classes. It belongs to the thread that created it; any other finds none.</summary>
public sealed partial class Runtime : IDisposable
{
    [ThreadStatic] static Runtime? current;

    public static Runtime Current => current ?? throw new InvalidOperationException("The engine runs on its main thread only, and while a runtime exists.");
    public static bool Exists => current != null;

    readonly SynchronizationContext? outerContext = SynchronizationContext.Current;
    readonly Thread thread = Thread.CurrentThread;
    bool ended;

    internal readonly World World;
    internal readonly Passes Passes;
    internal readonly TimedCalls Calls;
    internal readonly Routines Routines;
    internal readonly Clock Clock;
    internal readonly AppState App = new();
    internal Random Random;

    public RuntimeOptions Options { get; }
    public MainThread MainThread { get; }
    public IHostWindow? Window { get; set; }
    public StorageFolders Folders { get; }

    public Runtime(RuntimeOptions options)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture =
            CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = CultureInfo.InvariantCulture;
        // One that a broken test left on this thread.
        current?.Dispose();
        Options = options;
        Random = options.Seed == 0 ? new Random() : new Random(options.Seed);
        Clock = new Clock(this);
        MainThread = new MainThread();
        World = new World(this);
        Passes = new Passes(this);
        Calls = new TimedCalls(this);
        Routines = new Routines(this);
        Folders = new StorageFolders(options);
        current = this;
        MainThread.Nearest = MainThread;
        SynchronizationContext.SetSynchronizationContext(new EngineContext(MainThread));
        StartModules();
    }

    /// <summary>The folders above say which of their modules exist from the start.</summary>
    partial void StartModules();

    /// <summary>Destroys every object, so that sockets and files close. Work that is still queued is dropped.</summary>
    public void Dispose()
    {
        if (ended) return;
        if (thread != Thread.CurrentThread) throw new InvalidOperationException("A runtime ends on its own thread.");
        ended = true;
        App.Quitting = true;
        World.DestroyAll();
        MainThread.End();
        for (var i = started.Count - 1; i >= 0; i--) Guard(started[i].OnEnd, "end of a module");
        SynchronizationContext.SetSynchronizationContext(outerContext);
        if (MainThread.Nearest == MainThread) MainThread.Nearest = null;
        current = null;
    }
}
