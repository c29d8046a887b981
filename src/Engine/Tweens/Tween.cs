namespace Engine;

/// <summary>What a graphic, a material or a light offers to colour tweens.</summary>
public interface IColored { Color Color { get; set; } }
/// <summary>What a fade group offers to alpha tweens.</summary>
public interface IFaded { float Alpha { get; set; } }
public interface IFilled { float FillAmount { get; set; } }

/// <summary>
/// Controls one running change. The settings return the tween, so that they can be chained. The start value is read when the delay ends.
/// A tween inside a timeline is controlled by that alone.
/// </summary>
public abstract class Tween
{
    double clock, delay;
    int loops = 1, loop, run;
    bool begun, started, keep, paused;
    Action? onStart, onUpdate, onLoop, onComplete, onKill;
    protected private LoopKind LoopKind { get; private set; }
    internal Timeline? Within;
    internal bool Unscaled;

    protected private Tween() { }

    /// <summary>The transform or graphic that it was started for, or null.</summary>
    public object? Target { get; internal set; }
    /// <summary>Free for the caller, to find it again.</summary>
    public object? Tag { get; set; }
    public float Duration { get; internal set; }
    /// <summary>Seconds since the delay ended, all loops included.</summary>
    public float Elapsed => (float)Math.Max(clock - delay, 0);
    /// <summary>Not killed; a kept one stays alive after its completion.</summary>
    public bool Alive { get; private set; } = true;
    public bool Completed { get; private set; }
    public bool Playing => Alive && !paused && !Completed && (Within == null || (begun && Within.Playing));

    /// <summary>Delay and all loops; without end for an endless one.</summary>
    internal double Whole => loops < 0 ? double.PositiveInfinity : delay + Math.Max(Duration, 0) * loops;

    public Tween SetEase(Ease ease)
    {
        Ease = ease;
        Curve = null;
        return this;
    }

    public Tween SetEase(int number) => SetEase((Ease)number);

    public Tween SetEase(Func<float, float> curve)
    {
        Curve = curve;
        return this;
    }

    protected private Ease Ease = Ease.OutQuad;
    protected private Func<float, float>? Curve;
    protected private double Eased(double t) => Curve == null ? Easing.At(Ease, t) : Curve((float)t);

    public Tween SetDelay(float seconds)
    {
        delay = Math.Max(seconds, 0);
        return this;
    }

    /// <summary>-1 loops without end.</summary>
    public Tween SetLoops(int count, LoopKind kind = LoopKind.Restart)
    {
        loops = count < 0 ? -1 : Math.Max(count, 1);
        LoopKind = kind;
        return this;
    }

    public Tween SetLoops(int count, int kind) => SetLoops(count, (LoopKind)kind);

    /// <summary>Not removed on completion, so that it can be restarted.</summary>
    public Tween Keep(bool keep = true)
    {
        this.keep = keep;
        return this;
    }

    public Tween IgnoreTimeScale(bool ignore = true)
    {
        Unscaled = ignore;
        return this;
    }

    /// <summary>Rounds the values to whole numbers.</summary>
    public virtual Tween Snap(bool snap = true) => this;
    /// <summary>The end value counts from the start value.</summary>
    public virtual Tween Relative(bool relative = true) => this;
    /// <summary>Runs from the given end value to the present one.</summary>
    public virtual Tween From() => this;

    /// <summary>When the delay ends for the first time; a restart doesn't repeat it.</summary>
    public Tween OnStart(Action? callback)
    {
        onStart = callback;
        return this;
    }

    /// <summary>After each change.</summary>
    public Tween OnUpdate(Action? callback)
    {
        onUpdate = callback;
        return this;
    }

    public Tween OnLoop(Action? callback)
    {
        onLoop = callback;
        return this;
    }

    /// <summary>Once, after the last loop.</summary>
    public Tween OnComplete(Action? callback)
    {
        onComplete = callback;
        return this;
    }

    /// <summary>When it is removed: after its completion, and by Kill. Not when its target was destroyed.</summary>
    public Tween OnKill(Action? callback)
    {
        onKill = callback;
        return this;
    }

    public void Pause()
    {
        if (Within == null) paused = true;
    }

    public void Resume()
    {
        if (Within == null) paused = false;
    }

    /// <summary>The delay again, then from the start value that was read before.</summary>
    public void Restart(bool withDelay = true)
    {
        if (!Alive || Within != null) return;
        Rewind();
        if (!withDelay) clock = delay;
        paused = false;
    }

    internal virtual void Rewind()
    {
        run++;
        clock = 0;
        loop = 0;
        begun = Completed = false;
    }

    /// <summary>Jumps to the end, with the completion callback. An endless one has no end and stays where it is.</summary>
    public void Complete()
    {
        if (!Alive || Completed || Within != null || loops < 0) return;
        MoveTo(Whole);
        if (Completed && !keep) Remove(true);
    }

    public void Kill(bool complete = false)
    {
        if (!Alive || Within != null) return;
        if (complete) Complete();
        Remove(true);
    }

    /// <summary>To a time after the delay, without regard to pauses.</summary>
    public void Seek(float seconds)
    {
        if (!Alive || Within != null) return;
        if (Completed) Rewind();
        MoveTo(delay + Math.Max(seconds, 0));
        if (Completed && !keep) Remove(true);
    }

    /// <summary>A new end value; a duration below 0 keeps the old one. It starts over, from the present value when asked.</summary>
    public virtual Tween ChangeEnd(Vector3 end, float duration = -1, bool fromPresent = false) => this;
    public virtual Tween ChangeEnd(float end, float duration = -1, bool fromPresent = false) => this;
    public virtual Tween ChangeEnd(Color end, float duration = -1, bool fromPresent = false) => this;

    protected private void StartOver(float duration)
    {
        if (duration >= 0) Duration = duration;
        var wasBegun = begun;
        var done = Completed;
        Rewind();
        // What was past its delay doesn't wait again; what had come to its end waits for a restart.
        if (wasBegun) clock = delay;
        if (done) paused = true;
    }

    internal void Remove(bool tell)
    {
        if (!Alive) return;
        Alive = false;
        if (tell) Call(onKill);
    }

    internal bool TargetGone => Target is EngineObject { Gone: true };

    internal void Step(double delta)
    {
        if (paused || Completed || Within != null) return;
        MoveTo(clock + delta);
        if (Completed && !keep) Remove(true);
    }

    /// <summary>To a time that includes the delay. Callbacks may change anything here, the tween itself included.</summary>
    internal void MoveTo(double time)
    {
        var forward = time >= clock;
        clock = time;
        var passed = time - delay;
        if (!forward)
        {
            Completed = false;
            if (begun) passed = Math.Max(passed, 0);
        }
        if (passed < 0 || Completed) return;
        var now = run;
        if (!begun)
        {
            begun = true;
            try
            {
                Begin();
            }
            catch (Exception e)
            {
                Fail(e);
                return;
            }
            if (!started)
            {
                started = true;
                Call(onStart);
                if (!Alive || run != now) return;
            }
        }
        // The times are sums, so their last digits differ from the product.
        var finished = loops >= 0 && passed >= Duration * (double)loops - 1e-9;
        var number = finished ? loops - 1 : Duration > 0 ? (int)(passed / Duration) : 0;
        var share = finished || Duration <= 0 ? 1 : passed / Duration - number;
        if (number != loop)
        {
            if (number > loop) LoopsPassed(loop, number);
            loop = number;
            Call(onLoop);
            if (!Alive || run != now) return;
        }
        try
        {
            Show(number, share);
        }
        catch (Exception e)
        {
            Fail(e);
            return;
        }
        if (!Alive || run != now) return;
        Call(onUpdate);
        if (!finished || !Alive || run != now) return;
        Completed = true;
        Call(onComplete);
    }

    void Fail(Exception e)
    {
        EngineLog.Exception(e, $"tween of {Target}");
        Alive = false;
    }

    static void Call(Action? callback)
    {
        if (callback != null && !callback.Orphaned()) Runtime.Guard(callback, "tween callback");
    }

    /// <summary>Reads the start value, unless an earlier run did.</summary>
    protected private abstract void Begin();
    protected private virtual void LoopsPassed(int from, int to) { }
    protected private abstract void Show(int loop, double share);
    protected private double Turned(int loop, double share) => LoopKind == LoopKind.BackAndForth && loop % 2 == 1 ? 1 - share : share;
}

/// <summary>All tweens of a runtime.</summary>
sealed class TweenModule : RuntimeModule
{
    public readonly List<Tween> All = [];

    protected internal override void OnStart() => Runtime.AddStage(FrameStage.Tweens, Step);

    void Step()
    {
        // Those that callbacks start here move from the next frame on.
        var count = All.Count;
        var clock = Runtime.Clock;
        for (var i = 0; i < count; i++)
        {
            var tween = All[i];
            if (!tween.Alive || tween.Within != null) continue;
            if (tween.TargetGone) tween.Remove(false);
            else tween.Step(tween.Unscaled ? clock.UnscaledDelta : clock.FrameDelta);
        }
        All.RemoveAll(static t => !t.Alive || t.Within != null);
    }
}
