namespace Engine;

/// <summary>Orders several tweens in time. Its parts do not run by themselves.</summary>
public sealed class Timeline : Tween
{
    readonly record struct Part(double At, Tween? Tween, Action? Callback);

    readonly List<Part> parts = [];
    double lastStart, shown = -1;

    internal Timeline() => Ease = Ease.Linear;

    public Timeline Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Beside the last one.</summary>
    public Timeline Join(Tween tween) => Insert((float)lastStart, tween);

    public Timeline Insert(float at, Tween tween)
    {
        if (tween.Within != null || !tween.Alive || ReferenceEquals(tween, this))
            throw new InvalidOperationException("A tween stands in one timeline, once, and before it ended.");
        if (double.IsInfinity(tween.Whole)) throw new ArgumentException("An endless tween can't stand in a timeline.", nameof(tween));
        tween.Within = this;
        Add(new(Math.Max(at, 0), tween, null));
        lastStart = Math.Max(at, 0);
        Duration = (float)Math.Max(Duration, lastStart + tween.Whole);
        return this;
    }

    public Timeline AppendInterval(float seconds)
    {
        lastStart = Duration;
        Duration += Math.Max(seconds, 0);
        return this;
    }

    public Timeline AppendCallback(Action callback) => InsertCallback(Duration, callback);

    public Timeline InsertCallback(float at, Action callback)
    {
        Add(new(Math.Max(at, 0), null, callback));
        Duration = Math.Max(Duration, at);
        return this;
    }

    void Add(Part part)
    {
        var i = parts.Count;
        while (i > 0 && parts[i - 1].At > part.At) i--;
        parts.Insert(i, part);
    }

    internal override void Rewind()
    {
        base.Rewind();
        RewindParts();
    }

    void RewindParts()
    {
        shown = -1;
        foreach (var part in parts) part.Tween?.Rewind();
    }

    protected private override void Begin() { }

    protected private override void LoopsPassed(int from, int to)
    {
        // The rest of the loop that ended still happens. Back and forth, the next one walks over the same parts again.
        ShowAt(from, 1);
        if (LoopKind != LoopKind.BackAndForth) RewindParts();
    }

    protected private override void Show(int loop, double share) => ShowAt(loop, share);

    void ShowAt(int loop, double share)
    {
        var time = Eased(Turned(loop, share)) * Duration;
        // A callback may restart or kill the timeline, which ends this walk.
        var from = shown;
        shown = time;
        for (var i = 0; i < parts.Count && Alive && shown == time; i++)
        {
            var part = parts[i];
            if (part.Tween is not { } tween)
            {
                if (part.At > from && part.At <= time) Runtime.Guard(part.Callback, "timeline callback");
                continue;
            }
            if (time < part.At && from < part.At) continue;
            if (!tween.Alive || tween.TargetGone) continue;
            // At the end every part has ended, whatever the rounding of the sums says.
            tween.MoveTo(time >= Duration ? Math.Max(time - part.At, tween.Whole) : Math.Max(time - part.At, 0));
        }
    }
}
