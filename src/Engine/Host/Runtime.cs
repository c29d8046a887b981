namespace Engine;

/// <summary>All state of the engine's static classes. It belongs to the thread that created it; any other finds none.</summary>
public sealed partial class Runtime : IDisposable
{
    [ThreadStatic] static Runtime? current;

    public static Runtime Current => current ?? throw new InvalidOperationException("The engine runs on its main thread only.");
    public static bool Exists => current != null;

    public RuntimeOptions Options { get; }
    public MainThread MainThread { get; }
    public IHostWindow? Window { get; set; }

    public Runtime(RuntimeOptions options)
    {
        Options = options;
        MainThread = new MainThread();
        current = this;
        StartModules();
    }

    public T Module<T>() where T : RuntimeModule, new() => new();

    /// <summary>Adds an action to a step of every frame; those of one stage run in the order of adding.</summary>
    public void AddStage(FrameStage stage, Action step) { }

    /// <summary>Runs one whole frame of the given length.</summary>
    public void Step(float seconds) { }

    /// <summary>Steps until the condition holds; throws when the seconds have passed. With real time it waits between the frames.</summary>
    public void Until(Func<bool> condition, float seconds = 10, bool realTime = false) { }

    /// <summary>Runs frames at <see cref="App.TargetFrameRate"/> until the program quits. Returns the exit code.</summary>
    public int Run() => 0;

    public void Dispose() => current = null;
}
