/*
 * Builds a Catmull-Rom curve through the given points and measures it in short straight samples,
 * so that a share of the length can be turned into a piece and a place in it. PathTween puts the
 * target's position before its points when it first begins, builds the curve once and then walks
 * it by the eased share.
 */
namespace Engine;

/// <summary>A smooth curve through points, walked with even speed.</summary>
sealed class SmoothCurve
{
    readonly Vector3[] points;
    readonly bool closed;
    readonly int resolution;
    // The length of the curve up to each sample; resolution samples for each piece between two points.
    readonly float[] lengths;

    public SmoothCurve(ReadOnlySpan<Vector3> through, int resolution, bool closed = false)
    {
        points = through.ToArray();
        // Closing takes at least three points; fewer stay an open line.
        this.closed = closed && points.Length > 2;
        this.resolution = Math.Max(resolution, 1);
        Pieces = points.Length < 2 ? 0 : this.closed ? points.Length : points.Length - 1;
        // Three open points at resolution 10 make 2 pieces and 21 entries, the first being 0.
        lengths = new float[Pieces * this.resolution + 1];
        var last = points.Length > 0 ? points[0] : default;
        for (var i = 1; i < lengths.Length; i++)
        {
            // The part runs above 0 up to 1: at resolution 10, sample 10 is the end of piece 0 and
            // sample 11 is 0.1 into piece 1.
            var next = On((i - 1) / this.resolution, ((i - 1) % this.resolution + 1f) / this.resolution);
            lengths[i] = lengths[i - 1] + (next - last).Length();
            last = next;
        }
    }

    public int Pieces { get; }
    public float Length => lengths[^1];

    Vector3 Point(int i)
    {
        if (closed) return points[(i + points.Length) % points.Length];
        // Beyond the ends the curve goes on as it came.
        if (i < 0) return points[0] * 2 - points[1];
        return i < points.Length ? points[i] : points[^1] * 2 - points[^2];
    }

    Vector3 On(int piece, float t)
    {
        Vector3 a = Point(piece - 1), b = Point(piece), c = Point(piece + 1), d = Point(piece + 2);
        // Gives b at t = 0 and c at t = 1, so neighbouring pieces meet in the points.
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }

    /// <summary>The piece, and the place in it, at a share of the length.</summary>
    public (int Piece, float Part) Locate(float share)
    {
        if (Pieces == 0) return (0, 0);
        var goal = Math.Clamp(share, 0, 1) * Length;
        var i = Array.BinarySearch(lengths, goal);
        // A missed search returns the complement of the next larger entry, which is the end of the
        // sample that holds the goal.
        if (i < 0) i = ~i;
        // A goal of 0 finds entry 0, but the sample needs an entry before it.
        i = Math.Clamp(i, 1, lengths.Length - 1);
        var span = lengths[i] - lengths[i - 1];
        var sample = i - 1 + (span > 0 ? Math.Clamp((goal - lengths[i - 1]) / span, 0, 1) : 1);
        // At the very end the division gives Pieces; the cap turns that into the last piece with
        // part 1.
        var piece = Math.Min((int)(sample / resolution), Pieces - 1);
        return (piece, sample / resolution - piece);
    }

    /// <summary>The share of the length at which a point lies.</summary>
    public float ShareOf(int point) => Length > 0 ? lengths[Math.Clamp(point, 0, Pieces) * resolution] / Length : point >= Pieces ? 1 : 0;

    public Vector3 At(float share)
    {
        if (Pieces == 0) return points.Length > 0 ? points[0] : default;
        var (piece, part) = Locate(share);
        return On(piece, part);
    }

    public Vector3 Direction(float share)
    {
        if (Pieces == 0) return default;
        var (piece, part) = Locate(share);
        const float step = 0.01f;
        return Geo.Normalized(On(piece, Math.Min(part + step, 1)) - On(piece, Math.Max(part - step, 0)));
    }
}

sealed class PathTween : Tween
{
    readonly Vector3[] through;
    readonly int resolution;
    SmoothCurve? curve;

    public PathTween(Transform target, ReadOnlySpan<Vector3> points, float seconds, int resolution)
    {
        Target = target;
        Duration = seconds;
        through = [default, .. points];
        this.resolution = resolution;
    }

    protected private override void Begin()
    {
        // A restart keeps the curve, and with it the first start position.
        if (curve != null) return;
        through[0] = ((Transform)Target!).LocalPosition;
        curve = new SmoothCurve(through, resolution);
    }

    protected private override void Show(int loop, double share)
    {
        var place = curve!.At((float)Eased(Turned(loop, share)));
        if (LoopKind == LoopKind.Incremental) place += (through[^1] - through[0]) * loop;
        ((Transform)Target!).LocalPosition = place;
    }
}
