namespace Engine;

/// <summary>The steps of a frame that other folders plug into with <see cref="Runtime.AddStage"/>, in their order.</summary>
public enum FrameStage
{
    /// <summary>Sampling of the input, before the posted actions.</summary>
    Input,
    /// <summary>After each fixed step: touch enter and exit.</summary>
    Touches,
    /// <summary>Pointer events of the interface, before OnFrame.</summary>
    Pointer,
    /// <summary>After routines and timed calls.</summary>
    Tweens,
    Animators,
    /// <summary>After OnAfterFrame and the removal of destroyed objects: layout and mesh rebuild.</summary>
    Layout,
    /// <summary>Particles, trails and sounds.</summary>
    Effects,
    /// <summary>Culling with its notices, then drawing of the cameras.</summary>
    Draw,
    /// <summary>Immediate-mode drawing; see <see cref="Runtime.CallOverlay"/>.</summary>
    Overlay,
    /// <summary>Shows the finished picture.</summary>
    Present,
}

/// <summary>
/// The state that one folder of the engine keeps for each runtime. <c>Runtime.Current.Module&lt;T&gt;()</c> creates it at first
/// use; what must exist from the first frame on stands in the list of <c>Runtime.Modules.cs</c>.
/// </summary>
public abstract class RuntimeModule
{
    public Runtime Runtime { get; internal set; } = null!;

    /// <summary>The place for <see cref="Runtime.AddStage"/> and for observers.</summary>
    protected internal virtual void OnStart() { }

    /// <summary>Called after all objects are gone, in reverse order of creation.</summary>
    protected internal virtual void OnEnd() { }
}

/// <summary>What the run loop asks of the window. The window's module sets it as <see cref="Runtime.Window"/>.</summary>
public interface IHostWindow
{
    /// <summary>Takes in what happened since the last call; the loop calls it about every millisecond while it waits for the next frame.</summary>
    void Poll();
    /// <summary>True once after each wish to close.</summary>
    bool TakeCloseWish();
    /// <summary>Hidden counts as minimised.</summary>
    bool Minimised { get; }
    bool Focused { get; }
    void Show(bool shown);
    void Raise();
    void OfferClose(bool offered);
    /// <summary>Usually the system does it at the end of the process. Nothing can be drawn any more.</summary>
    void Close();
}
