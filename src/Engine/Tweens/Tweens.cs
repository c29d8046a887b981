/*
 * The start methods build a tween and add it to the TweenModule of the current runtime, whose
 * frame step moves it from then on. Most of them make a ValueTween from a shared TweenAccess,
 * which knows how to read and write one property and, for turns, how to adapt the end value; the
 * numbers travel as Parts. Shakes, paths, waits and timelines have tween classes of their own.
 * Kill, Of and Any search the same list by target and pass over dead tweens and those inside a
 * timeline.
 */
namespace Engine;

/// <summary>Starts tweens. Scaled time, out-quad unless told otherwise.</summary>
public static class Tweens
{
    /// <summary>
    /// Only lists the tween; nothing moves until the module's step, so settings chained to the
    /// result apply from the beginning. The type parameter lets Timeline get its own type back.
    /// </summary>
    static T Start<T>(T tween) where T : Tween
    {
        Runtime.Current.Module<TweenModule>().All.Add(tween);
        return tween;
    }

    static ValueTween Start(TweenAccess access, object? target, Parts to, float seconds) => Start(new ValueTween(access, target, to, seconds));

    static TweenAccess<Transform> Place(Func<Transform, Parts> get, Action<Transform, Parts> set) => new(get, set);
    /// <summary>
    /// The vector is a copy, so the change reaches the caller through the return value alone.
    /// </summary>
    static Vector3 With(Vector3 v, int axis, double value)
    {
        v[axis] = (float)value;
        return v;
    }

    /// <summary>
    /// These accesses are shared by all tweens of their sort. They get the transform as an argument
    /// and must hold no state of a single tween.
    /// </summary>
    static readonly TweenAccess World = Place(static t => t.Position, static (t, v) => t.Position = v.Vector);
    static readonly TweenAccess Local = Place(static t => t.LocalPosition, static (t, v) => t.LocalPosition = v.Vector);
    static readonly TweenAccess Size = Place(static t => t.LocalScale, static (t, v) => t.LocalScale = v.Vector);
    /// <summary>
    /// Each write reads the present position again and replaces one axis, so tweens of X and Y can
    /// run on the same transform without undoing each other.
    /// </summary>
    static readonly TweenAccess[] LocalAxis = Axes(a => Place(t => new(t.LocalPosition[a]), (t, v) => t.LocalPosition = With(t.LocalPosition, a, v.X)));
    static readonly TweenAccess[] SizeAxis = Axes(a => Place(t => new(t.LocalScale[a]), (t, v) => t.LocalScale = With(t.LocalScale, a, v.X)));
    static TweenAccess[] Axes(Func<int, TweenAccess> make) => [make(0), make(1), make(2)];

    public static Tween Move(Transform target, Vector3 to, float seconds) => Start(World, target, to, seconds);
    public static Tween LocalMove(Transform target, Vector3 to, float seconds) => Start(Local, target, to, seconds);
    public static Tween LocalMoveX(Transform target, float to, float seconds) => Start(LocalAxis[0], target, new(to), seconds);
    public static Tween LocalMoveY(Transform target, float to, float seconds) => Start(LocalAxis[1], target, new(to), seconds);
    public static Tween LocalMoveZ(Transform target, float to, float seconds) => Start(LocalAxis[2], target, new(to), seconds);
    public static Tween Scale(Transform target, Vector3 to, float seconds) => Start(Size, target, to, seconds);
    public static Tween Scale(Transform target, float to, float seconds) => Start(Size, target, new Vector3(to), seconds);
    public static Tween ScaleX(Transform target, float to, float seconds) => Start(SizeAxis[0], target, new(to), seconds);
    public static Tween ScaleY(Transform target, float to, float seconds) => Start(SizeAxis[1], target, new(to), seconds);

    /// <summary>
    /// Moves the end to within half a turn of the start on each axis. From 350 to 10 the end
    /// becomes 370, so the value runs 20 degrees forward instead of 340 back.
    /// </summary>
    static Parts ShortWay(Parts from, Parts to) =>
        new(from.X + Geo.DeltaAngle((float)from.X, (float)to.X), from.Y + Geo.DeltaAngle((float)from.Y, (float)to.Y), from.Z + Geo.DeltaAngle((float)from.Z, (float)to.Z));

    /// <summary>
    /// The third function receives target, start and end and returns the end to use; here it takes
    /// the shorter way round.
    /// </summary>
    static readonly TweenAccess WorldTurn = new TweenAccess<Transform>(static t => t.Euler, static (t, v) => t.Euler = v.Vector, static (_, a, b) => ShortWay(a, b));
    static readonly TweenAccess LocalTurn = new TweenAccess<Transform>(static t => t.LocalEuler, static (t, v) => t.LocalEuler = v.Vector, static (_, a, b) => ShortWay(a, b));
    /// <summary>
    /// Without that function the end angles are taken as given, so 0 to 720 makes two whole turns.
    /// </summary>
    static readonly TweenAccess WorldFullTurn = Place(static t => t.Euler, static (t, v) => t.Euler = v.Vector);
    static readonly TweenAccess LocalFullTurn = Place(static t => t.LocalEuler, static (t, v) => t.LocalEuler = v.Vector);

    public static Tween Rotate(Transform target, Vector3 euler, float seconds, RotateKind kind = RotateKind.Shortest) =>
        Start(kind == RotateKind.Full ? WorldFullTurn : WorldTurn, target, euler, seconds);
    public static Tween LocalRotate(Transform target, Vector3 euler, float seconds, RotateKind kind = RotateKind.Shortest) =>
        Start(kind == RotateKind.Full ? LocalFullTurn : LocalTurn, target, euler, seconds);

    // The given value is the point; it becomes a rotation when the tween begins.
    static readonly TweenAccess Look = new TweenAccess<Transform>(static t => t.Euler, static (t, v) => t.Euler = v.Vector,
        static (t, from, point) => Geo.Near(point.Vector, t.Position) ? from : ShortWay(from, Geo.ToEuler(Geo.LookRotation(point.Vector - t.Position))));
    /// <summary>
    /// Turns about the vertical axis only: X and Z of the end are those of the start.
    /// </summary>
    static readonly TweenAccess LookAround = new TweenAccess<Transform>(static t => t.Euler, static (t, v) => t.Euler = v.Vector, static (t, from, point) =>
    {
        var way = point.Vector - t.Position;
        // Dropping the height leaves the horizontal direction. For a point straight above or below
        // nothing is left to look along, so the start rotation is returned as the end and the
        // transform doesn't turn.
        way.Y = 0;
        return Geo.Normalized(way) == default ? from : ShortWay(from, new(from.X, Geo.ToEuler(Geo.LookRotation(way)).Y, from.Z));
    });

    public static Tween LookAt(Transform target, Vector3 point, float seconds, bool verticalAxisOnly = false) =>
        Start(verticalAxisOnly ? LookAround : Look, target, point, seconds);

    static readonly TweenAccess Colors = new TweenAccess<IColored>(static t => t.Color, static (t, v) => t.Color = v.Color);
    /// <summary>
    /// Takes the present colour at each write and replaces its alpha, so changes that others make
    /// to red, green and blue meanwhile survive.
    /// </summary>
    static readonly TweenAccess ColorAlpha = new TweenAccess<IColored>(static t => new(t.Color.A), static (t, v) => t.Color = t.Color.WithAlpha((float)v.X));
    static readonly TweenAccess Fades = new TweenAccess<IFaded>(static t => new(t.Alpha), static (t, v) => t.Alpha = (float)v.X);
    static readonly TweenAccess Fills = new TweenAccess<IFilled>(static t => new(t.FillAmount), static (t, v) => t.FillAmount = (float)v.X);

    public static Tween Color(IColored target, Color to, float seconds) => Start(Colors, target, to, seconds);
    /// <summary>
    /// An object that is both IColored and IFaded must be cast to one of them, or the call is
    /// ambiguous.
    /// </summary>
    public static Tween Alpha(IColored target, float to, float seconds) => Start(ColorAlpha, target, new(to), seconds);
    public static Tween Alpha(IFaded target, float to, float seconds) => Start(Fades, target, new(to), seconds);
    public static Tween Fill(IFilled target, float to, float seconds) => Start(Fills, target, new(to), seconds);

    /// <summary>The target is only what the tween belongs to; with its destruction it ends.</summary>
    public static Tween Value(Func<float> get, Action<float> set, float to, float seconds, object? target = null) =>
        Start(new DelegateAccess<float>(get, set, static v => new(v), static v => (float)v.X), target, new(to), seconds);
    /// <summary>
    /// Rounds to the nearest whole number, where a plain cast would cut 2.9 down to 2. Halves go to
    /// the even neighbour: 2.5 gives 2 and 3.5 gives 4.
    /// </summary>
    public static Tween Value(Func<int> get, Action<int> set, int to, float seconds, object? target = null) =>
        Start(new DelegateAccess<int>(get, set, static v => new(v), static v => (int)Math.Round(v.X)), target, new(to), seconds);
    public static Tween Value(Func<long> get, Action<long> set, long to, float seconds, object? target = null) =>
        Start(new DelegateAccess<long>(get, set, static v => new(v), static v => (long)Math.Round(v.X)), target, new(to), seconds);
    public static Tween Value(Func<Vector2> get, Action<Vector2> set, Vector2 to, float seconds, object? target = null) =>
        Start(new DelegateAccess<Vector2>(get, set, static v => new(v.X, v.Y), static v => new((float)v.X, (float)v.Y)), target, new(to.X, to.Y), seconds);
    /// <summary>
    /// Vector3 and Parts convert by themselves on the way in, so the reading function hands the
    /// value through.
    /// </summary>
    public static Tween Value(Func<Vector3> get, Action<Vector3> set, Vector3 to, float seconds, object? target = null) =>
        Start(new DelegateAccess<Vector3>(get, set, static v => v, static v => v.Vector), target, to, seconds);
    public static Tween Value(Func<Color> get, Action<Color> set, Color to, float seconds, object? target = null) =>
        Start(new DelegateAccess<Color>(get, set, static v => v, static v => v.Color), target, to, seconds);

    /// <summary>
    /// Strength is the reach per axis, and an axis with 0 stays still. Vibrato is swings per
    /// second, so 10 over 2 seconds makes 20; randomness is how many degrees a swing may stray to
    /// either side, limited to 180.
    /// </summary>
    public static Tween ShakePosition(Transform target, float seconds, Vector3 strength, int vibrato = 10, float randomness = 90) =>
        Start(new ShakeTween(target, false, seconds, strength, vibrato, randomness));
    public static Tween ShakeRotation(Transform target, float seconds, Vector3 strength, int vibrato = 10, float randomness = 90) =>
        Start(new ShakeTween(target, true, seconds, strength, vibrato, randomness));
    /// <summary>From the present place through all points in local space, on a smooth curve with even speed.</summary>
    public static Tween LocalPath(Transform target, ReadOnlySpan<Vector3> points, float seconds, int resolution = 10) =>
        Start(new PathTween(target, points, seconds, resolution));

    /// <summary>A delayed call without target.</summary>
    public static Tween Delay(float seconds, Action callback, bool ignoreTimeScale = false) =>
        Start(new WaitTween(seconds)).OnComplete(callback).IgnoreTimeScale(ignoreTimeScale);

    /// <summary>
    /// Tweens put into the timeline were listed by their own start. Once Within is set, the
    /// module's step skips and then drops them, and the timeline moves them instead.
    /// </summary>
    public static Timeline Timeline(object? target = null) => Start(new Timeline { Target = target });

    /// <summary>Ends the tweens that were started for exactly this target. Returns how many there were.</summary>
    public static int Kill(object? target, bool complete = false)
    {
        // Without this, null would match the tweens that have no target, such as delayed calls.
        if (target == null) return 0;
        var all = Runtime.Current.Module<TweenModule>().All;
        var killed = 0;
        // Kill runs callbacks, which may start tweens. Those are added at the end, behind the
        // index, so walking backwards leaves them alone. Killed tweens stay listed until the
        // module's step removes them.
        for (var i = all.Count - 1; i >= 0; i--)
        {
            // Checked when its turn comes, so a tween that an earlier callback has ended is not
            // counted.
            if (i >= all.Count || !IsOf(all[i], target)) continue;
            all[i].Kill(complete);
            killed++;
        }
        return killed;
    }

    /// <summary>
    /// A new array, empty when nothing matches, so the caller may kill or start tweens while
    /// walking it.
    /// </summary>
    public static Tween[] Of(object target) => [.. Runtime.Current.Module<TweenModule>().All.Where(t => IsOf(t, target))];

    /// <summary>Whether one of the target's tweens plays.</summary>
    public static bool Any(object target)
    {
        // Paused and completed tweens don't count; one still waiting for its delay does.
        foreach (var tween in Runtime.Current.Module<TweenModule>().All)
            if (IsOf(tween, target) && tween.Playing) return true;
        return false;
    }

    /// <summary>
    /// Compares references, not equality. Tweens in a timeline are left out because Kill does
    /// nothing to them, yet they would be counted.
    /// </summary>
    static bool IsOf(Tween tween, object target) => tween.Alive && tween.Within == null && ReferenceEquals(tween.Target, target);
}

/// <summary>Changes nothing; for delayed calls.</summary>
sealed class WaitTween : Tween
{
    /// <summary>
    /// The base class counts the time and raises OnComplete when it has passed. With 0 seconds or
    /// less it completes in its first step.
    /// </summary>
    public WaitTween(float seconds) => Duration = seconds;
    protected private override void Begin() { }
    protected private override void Show(int loop, double share) { }
}
