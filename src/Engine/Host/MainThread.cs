namespace Engine;

/// <summary>The way from other threads to the main one. Whoever works elsewhere takes it along: Runtime.Current.MainThread.</summary>
public sealed class MainThread
{
    internal MainThread() { }

    /// <summary>From any thread; the action runs at the start of the next frame, in posting order.</summary>
    public void Post(Action action) { }
}
