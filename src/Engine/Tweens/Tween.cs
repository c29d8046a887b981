namespace Engine;

/// <summary>What a graphic, a material or a light offers to colour tweens.</summary>
public interface IColored { Color Color { get; set; } }
/// <summary>What a fade group offers to alpha tweens.</summary>
public interface IFaded { float Alpha { get; set; } }
public interface IFilled { float FillAmount { get; set; } }

/// <summary>Controls one running change. The settings return the tween, so that they can be chained.</summary>
public class Tween
{
    internal Tween() { }

    /// <summary>The transform or graphic that it was started for, or null.</summary>
    public object? Target { get; internal set; }
    /// <summary>Free for the caller, to find it again.</summary>
    public object? Tag { get; set; }
    public float Duration { get; internal set; }
    /// <summary>Seconds since the delay ended, all loops included.</summary>
    public float Elapsed => 0;
    /// <summary>Not killed; a kept one stays alive after its completion.</summary>
    public bool Alive => false;
    public bool Playing => false;
    public bool Completed => false;

    public Tween SetEase(Ease ease) => this;
    public Tween SetEase(int number) => SetEase((Ease)number);
    public Tween SetEase(Func<float, float> curve) => this;
    public Tween SetDelay(float seconds) => this;
    /// <summary>-1 loops without end.</summary>
    public Tween SetLoops(int count, LoopKind kind = LoopKind.Restart) => this;
    /// <summary>Not removed on completion, so that it can be restarted.</summary>
    public Tween Keep(bool keep = true) => this;
    public Tween IgnoreTimeScale(bool ignore = true) => this;
    /// <summary>Rounds the values to whole numbers.</summary>
    public Tween Snap(bool snap = true) => this;
    /// <summary>The end value counts from the start value.</summary>
    public Tween Relative(bool relative = true) => this;
    /// <summary>Runs from the given end value to the present one.</summary>
    public Tween From() => this;

    public Tween OnStart(Action callback) => this;
    public Tween OnUpdate(Action callback) => this;
    public Tween OnLoop(Action callback) => this;
    public Tween OnComplete(Action callback) => this;
    public Tween OnKill(Action callback) => this;

    public void Pause() { }
    public void Resume() { }
    public void Restart(bool withDelay = true) { }
    /// <summary>Jumps to the end, with the completion callback.</summary>
    public void Complete() { }
    public void Kill(bool complete = false) { }
    public void Seek(float seconds) { }

    /// <summary>A new end value; a duration below 0 keeps the old one. It starts over, from the present value when asked.</summary>
    public Tween ChangeEnd(Vector3 end, float duration = -1, bool fromPresent = false) => this;
    public Tween ChangeEnd(float end, float duration = -1, bool fromPresent = false) => this;
    public Tween ChangeEnd(Color end, float duration = -1, bool fromPresent = false) => this;
}
