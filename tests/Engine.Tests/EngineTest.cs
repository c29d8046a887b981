/*
 * Gives tests a runtime that moves only when they step it, and a component that records its
 * callbacks. The test framework makes a new instance for each test, so the constructor starts a
 * runtime and Dispose ends it and removes its folder. Run holds the current runtime, and a test
 * that starts another must store it there.
 */
namespace Engine.Tests;

/// <summary>A headless runtime for each test, in a folder of its own.</summary>
public abstract class EngineTest : IDisposable
{
    /// <summary>
    /// Set by an initializer, which runs before the constructor body, so NewRuntime already finds
    /// the folder.
    /// </summary>
    protected readonly string Folder = Directory.CreateTempSubdirectory("engine-test-").FullName;
    protected Runtime Run;

    protected EngineTest() => Run = NewRuntime();

    /// <summary>
    /// Repeated calls share the folder, so a second runtime finds what the first one saved. The
    /// fixed seed makes random numbers repeatable.
    /// </summary>
    protected Runtime NewRuntime() => new(new RuntimeOptions { Folder = Folder, Seed = 7 });

    protected void Steps(int count, float seconds = 1f / 45)
    {
        for (var i = 0; i < count; i++) Run.Step(seconds);
    }

    public virtual void Dispose()
    {
        // The runtime goes first, so that it no longer uses the folder when that is deleted.
        Run.Dispose();
        Directory.Delete(Folder, true);
        GC.SuppressFinalize(this);
    }
}

/// <summary>Writes down its callbacks as "name.Callback" and does what the test asks in one of them.</summary>
public class Recorder : Component
{
    public List<string> Log = [];
    public string Label = "";
    public string ActIn = "";
    public Action<Recorder>? Act;
    public bool Agrees = true;

    protected void Note(string callback)
    {
        Log.Add($"{(Label.Length > 0 ? Label : Owner.Name)}.{callback}");
        if (ActIn != callback) return;
        // Cleared before Act runs, so an action that sets off the same callback again does not
        // call itself without end. Act may also set a new ActIn.
        ActIn = "";
        Act?.Invoke(this);
    }

    public override void OnCreated() => Note("Created");
    public override void OnEnabled() => Note("Enabled");
    public override void OnFirstFrame() => Note("First");
    public override void OnFixedStep() => Note("Fixed");
    public override void OnFrame() => Note("Frame");
    public override void OnAfterFrame() => Note("After");
    public override void OnDisabled() => Note("Disabled");
    public override void OnDestroyed() => Note("Destroyed");
    public override void OnPaused(bool paused) => Note($"Paused({paused})");
    public override bool OnQuitAsked()
    {
        Note("QuitAsked");
        // Read after Note, so Act can still change the answer.
        return Agrees;
    }
}
