/*
 * Moves a value of up to four components from a start to an end and writes it to a target. A
 * TweenAccess turns the target's own type into Parts and back, so ValueTween does the same
 * arithmetic for all kinds of value. Start and end are fixed once, by From or by Begin, and stay
 * until ChangeEnd sets them anew; Show then computes each value from them afresh, so no rounding
 * error builds up from call to call.
 */
namespace Engine;

/// <summary>Up to four numbers. Doubles, so that whole numbers of any size count exactly.</summary>
readonly record struct Parts(double X, double Y = 0, double Z = 0, double W = 0)
{
    public static Parts operator +(Parts a, Parts b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z, a.W + b.W);
    public static Parts operator -(Parts a, Parts b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z, a.W - b.W);
    public static Parts operator *(Parts a, double f) => new(a.X * f, a.Y * f, a.Z * f, a.W * f);
    /// <summary>
    /// Halves go to the even neighbour: 2.5 becomes 2, and 3.5 becomes 4.
    /// </summary>
    public Parts Rounded => new(Math.Round(X), Math.Round(Y), Math.Round(Z), Math.Round(W));
    public static implicit operator Parts(Vector3 v) => new(v.X, v.Y, v.Z);
    public static implicit operator Parts(Color c) => new(c.R, c.G, c.B, c.A);
    public Vector3 Vector => new((float)X, (float)Y, (float)Z);
    public Color Color => new((float)X, (float)Y, (float)Z, (float)W);
}

/// <summary>Reads and writes one kind of value of a target.</summary>
abstract class TweenAccess
{
    public abstract Parts Get(object? target);
    public abstract void Set(object? target, Parts value);
    /// <summary>Where the change from start to end really leads; rotations take the short way.</summary>
    public virtual Parts End(object? target, Parts start, Parts end) => end;
}

sealed class TweenAccess<T>(Func<T, Parts> get, Action<T, Parts> set, Func<T, Parts, Parts, Parts>? end = null) : TweenAccess where T : class
{
    public override Parts Get(object? target) => get((T)target!);
    public override void Set(object? target, Parts value) => set((T)target!, value);
    public override Parts End(object? target, Parts start, Parts given) => end == null ? given : end((T)target!, start, given);
}

/// <summary>
/// Ignores the target, since the two delegates already know where the value lies. End is not
/// overridden, so the given end is taken as it is.
/// </summary>
sealed class DelegateAccess<T>(Func<T> get, Action<T> set, Func<T, Parts> take, Func<Parts, T> give) : TweenAccess
{
    public override Parts Get(object? target) => take(get());
    public override void Set(object? target, Parts value) => set(give(value));
}

sealed class ValueTween : Tween
{
    readonly TweenAccess access;
    /// <summary>
    /// The given value stays as it was passed, because Take needs it again whenever the start
    /// changes.
    /// </summary>
    Parts given, start, end;
    bool hasStart, relative, snap;

    public ValueTween(TweenAccess access, object? target, Parts to, float seconds)
    {
        this.access = access;
        given = to;
        Target = target;
        Duration = seconds;
    }

    public override Tween Snap(bool snap = true)
    {
        this.snap = snap;
        return this;
    }

    /// <summary>
    /// Read only when start and end are computed, so it must come before From to have a say there.
    /// </summary>
    public override Tween Relative(bool relative = true)
    {
        this.relative = relative;
        return this;
    }

    /// <summary>
    /// Swaps the ends: with 10 present and 3 given it runs from 3 to 10, or from 13 to 10 when
    /// relative. The start is written at once, and hasStart keeps Begin from replacing it.
    /// </summary>
    public override Tween From()
    {
        end = access.Get(Target);
        start = relative ? end + given : given;
        hasStart = true;
        access.Set(Target, start);
        return this;
    }

    protected private override void Begin()
    {
        if (!hasStart) Take(access.Get(Target));
    }

    void Take(Parts from)
    {
        hasStart = true;
        start = from;
        end = relative ? from + given : access.End(Target, from, given);
    }

    protected private override void Show(int loop, double share)
    {
        var way = end - start;
        var value = start + way * Eased(Turned(loop, share));
        // Each finished loop shifts the value by the whole way: from 0 to 10, loop 2 at an eased
        // 0.5 gives 5 + 20 = 25.
        if (LoopKind == LoopKind.Incremental) value += way * loop;
        access.Set(Target, snap ? value.Rounded : value);
    }

    Tween Change(Parts to, float duration, bool fromPresent)
    {
        // Must precede Take, which reads it. Without a start yet, this alone is enough: Begin
        // computes the rest.
        given = to;
        if (fromPresent) Take(access.Get(Target));
        else if (hasStart) Take(start);
        StartOver(duration);
        return this;
    }

    public override Tween ChangeEnd(Vector3 end, float duration = -1, bool fromPresent = false) => Change(end, duration, fromPresent);
    public override Tween ChangeEnd(float end, float duration = -1, bool fromPresent = false) => Change(new(end), duration, fromPresent);
    public override Tween ChangeEnd(Color end, float duration = -1, bool fromPresent = false) => Change(end, duration, fromPresent);
}
