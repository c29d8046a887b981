namespace Client;

public static class MathUtils
{
    const double Epsilon = 1e-8;

    /// <summary>The line through two points as a·x + b·y + c = 0.</summary>
    public static void GetLine(Vector2 p, Vector2 q, out Vector3 line) => line = new Vector3(q.Y - p.Y, p.X - q.X, p.Y * q.X - p.X * q.Y);

    /// <summary>Whether the segments p1–q1 and p2–q2 meet, and a point that both have.</summary>
    public static bool getIntersectPoint(Vector2 p1, Vector2 p2, Vector2 q1, Vector2 q2, out Vector2 r)
    {
        r = default;
        GetLine(p2, q2, out var second);
        float d1 = Side(second, p1), d2 = Side(second, q1);
        if (d1 * d2 > 0) return false;
        if (Math.Abs((double)d1) < Epsilon && Math.Abs((double)d2) < Epsilon) return Overlap(p1, q1, p2, q2, Math.Abs((double)second.Y) < Epsilon, out r);
        GetLine(p1, q1, out var first);
        if (Side(first, p2) * Side(first, q2) > 0) return false;
        var d = second.Y * first.X - first.Y * second.X;
        r = new Vector2((first.Y * second.Z - second.Y * first.Z) / d, (second.X * first.Z - first.X * second.Z) / d);
        return true;
    }

    static float Side(Vector3 line, Vector2 p) => line.X * p.X + line.Y * p.Y + line.Z;

    // Both lie on one line: the first segment's end that the second one covers, else an end of the second.
    static bool Overlap(Vector2 p1, Vector2 q1, Vector2 p2, Vector2 q2, bool upright, out Vector2 r)
    {
        float low = Math.Min(V(p2), V(q2)), high = Math.Max(V(p2), V(q2));
        r = default;
        if (Math.Max(V(p1), V(q1)) < low || Math.Min(V(p1), V(q1)) > high) return false;
        r = Covered(p1) ? p1 : Covered(q1) ? q1 : p2;
        return true;

        float V(Vector2 p) => upright ? p.Y : p.X;
        bool Covered(Vector2 p) => V(p) >= low && V(p) <= high;
    }

    public static void removeNull<T>(List<T?>? list) where T : class => list?.RemoveAll(x => x == null);
}
