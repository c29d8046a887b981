/*
 * Answers stateless geometric questions for rays, sweeps and contacts: whether a line meets an
 * upright box, when a moving box first touches another body, and where a triangle is hit or
 * nearest. Boxes.Corners writes a turned box in a fixed order from which Convex reads the edges
 * back, so the two must change together. Triangles builds its line-piece query from its own ray,
 * point and edge tests. Travel counts in lengths of the direction, so it is in world units only
 * for a unit direction.
 */
namespace Engine;

static class Boxes
{
    public static bool Ray(in Bounds box, Vector3 origin, Vector3 direction, float length)
    {
        Vector3 min = box.Min - origin, max = box.Max - origin;
        // Each axis can only narrow the stretch from enter to leave, and starting at 0 makes an
        // origin inside the box a hit. For a box from x = 2 to 4 and a unit direction along x,
        // length 10 leaves 2 to 4, a hit; length 1 leaves 2 to 1, a miss.
        float enter = 0, leave = length;
        for (var i = 0; i < 3; i++)
        {
            // A line that runs along the slab neither enters nor leaves it, so the origin alone
            // decides, and nothing is divided by zero.
            if (Math.Abs(direction[i]) < 1e-12f)
            {
                if (min[i] > 0 || max[i] < 0) return false;
                continue;
            }
            float a = min[i] / direction[i], b = max[i] / direction[i];
            enter = Math.Max(enter, Math.Min(a, b));
            leave = Math.Min(leave, Math.Max(a, b));
        }
        return enter <= leave;
    }

    public static void Corners(Vector3 middle, Vector3 x, Vector3 y, Vector3 z, Span<Vector3> into)
    {
        // Bits 0, 1 and 2 of the index flip x, y and z, so corners 1, 2 and 4 each differ from
        // corner 0 by one edge, as Convex.Edges needs.
        for (var i = 0; i < 8; i++) into[i] = middle + ((i & 1) == 0 ? x : -x) + ((i & 2) == 0 ? y : -y) + ((i & 4) == 0 ? z : -z);
    }

    public static Bounds Around(ReadOnlySpan<Vector3> points)
    {
        Vector3 min = points[0], max = min;
        foreach (var p in points)
        {
            min = Vector3.Min(min, p);
            max = Vector3.Max(max, p);
        }
        return Bounds.FromMinMax(min, max);
    }
}

/// <summary>Boxes (8 corners in the order of <see cref="Boxes.Corners"/>) and triangles, tested along all axes that can separate them.</summary>
static class Convex
{
    /// <summary>
    /// Without a direction every speed is zero, so Test only compares spans, and bodies that merely
    /// touch don't overlap.
    /// </summary>
    public static bool Overlap(ReadOnlySpan<Vector3> a, ReadOnlySpan<Vector3> b) => Sweep(a, b, default, 0, out _, out _, true);

    public static bool Sweep(ReadOnlySpan<Vector3> a, ReadOnlySpan<Vector3> b, Vector3 direction, float length, out float distance, out Vector3 normal) =>
        Sweep(a, b, direction, length, out distance, out normal, false);

    static bool Sweep(ReadOnlySpan<Vector3> a, ReadOnlySpan<Vector3> b, Vector3 direction, float length, out float distance, out Vector3 normal, bool atStart)
    {
        float enter = float.NegativeInfinity, leave = float.PositiveInfinity;
        distance = 0;
        normal = default;
        Span<Vector3> sidesA = stackalloc Vector3[3], sidesB = stackalloc Vector3[3];
        Edges(a, sidesA);
        Edges(b, sidesB);
        foreach (var axis in sidesA)
            if (!Test(axis, a, b, direction, ref enter, ref leave, ref normal)) return false;
        // A right-angled box has its face normals along its edges, but a triangle's normal is the
        // cross product of two edges. Only b gets this case, so a triangle belongs in b.
        if (b.Length == 3)
        {
            if (!Test(Vector3.Cross(sidesB[0], sidesB[1]), a, b, direction, ref enter, ref leave, ref normal)) return false;
        }
        else
        {
            foreach (var axis in sidesB)
                if (!Test(axis, a, b, direction, ref enter, ref leave, ref normal)) return false;
        }
        foreach (var p in sidesA)
            foreach (var q in sidesB)
                if (!Test(Vector3.Cross(p, q), a, b, direction, ref enter, ref leave, ref normal)) return false;
        if (atStart) return true;
        // Bodies that overlap at the start have enter at or below 0 and count as no hit.
        if (enter <= 0 || enter > length || enter > leave) return false;
        distance = enter;
        return true;
    }

    static void Edges(ReadOnlySpan<Vector3> corners, Span<Vector3> into)
    {
        if (corners.Length == 3) (into[0], into[1], into[2]) = (corners[1] - corners[0], corners[2] - corners[0], corners[2] - corners[1]);
        else (into[0], into[1], into[2]) = (corners[1] - corners[0], corners[2] - corners[0], corners[4] - corners[0]);
    }

    static bool Test(Vector3 axis, ReadOnlySpan<Vector3> a, ReadOnlySpan<Vector3> b, Vector3 direction, ref float enter, ref float leave, ref Vector3 normal)
    {
        axis = Geo.Normalized(axis);
        // Parallel edges have a zero cross product, which gives no axis to separate on, so it
        // counts as passed.
        if (axis == default) return true;
        var (minA, maxA) = Span(axis, a);
        var (minB, maxB) = Span(axis, b);
        var speed = Vector3.Dot(direction, axis);
        if (Math.Abs(speed) < 1e-7f) return maxA > minB && maxB > minA;
        // With a at 0 to 1, b at 3 to 4 and speed 1, the spans meet at (3 − 1) / 1 = 2 and part at
        // (4 − 0) / 1 = 4.
        float first = (speed > 0 ? minB - maxA : maxB - minA) / speed, last = (speed > 0 ? maxB - minA : minB - maxA) / speed;
        // The axis that starts to overlap last gives the side of contact, with the normal against
        // the motion. On a tie the earlier axis keeps it, so faces go before edge pairs.
        if (first > enter)
        {
            enter = first;
            normal = speed > 0 ? -axis : axis;
        }
        leave = Math.Min(leave, last);
        return enter <= leave;
    }

    static (float Min, float Max) Span(Vector3 axis, ReadOnlySpan<Vector3> points)
    {
        float min = float.PositiveInfinity, max = float.NegativeInfinity;
        foreach (var p in points)
        {
            var place = Vector3.Dot(axis, p);
            min = Math.Min(min, place);
            max = Math.Max(max, place);
        }
        return (min, max);
    }
}

static class Triangles
{
    /// <summary>The squared distance of a line piece and a triangle, with the two nearest points.</summary>
    public static float Nearest(Vector3 a, Vector3 b, Vector3 p, Vector3 q, Vector3 r, out Vector3 onLine, out Vector3 onFace)
    {
        onLine = a;
        onFace = Nearest(a, p, q, r);
        var best = (onFace - a).LengthSquared();
        if (a == b) return best;
        if (Ray(a, b - a, p, q, r, out var t) && t <= 1)
        {
            onLine = onFace = a + (b - a) * t;
            return 0;
        }
        // When the piece doesn't cross the face, some nearest pair includes an end of the piece or
        // an edge of the triangle, so these tests are enough.
        Take(b, Nearest(b, p, q, r), ref best, ref onLine, ref onFace);
        foreach (var (from, to) in (ReadOnlySpan<(Vector3, Vector3)>)[(p, q), (q, r), (r, p)])
        {
            var (line, edge) = Lines(a, b, from, to);
            Take(line, edge, ref best, ref onLine, ref onFace);
        }
        return best;
    }

    static void Take(Vector3 line, Vector3 face, ref float best, ref Vector3 onLine, ref Vector3 onFace)
    {
        var square = (line - face).LengthSquared();
        if (square < best) (best, onLine, onFace) = (square, line, face);
    }

    /// <summary>The nearest points of two line pieces.</summary>
    public static (Vector3 First, Vector3 Second) Lines(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        Vector3 u = b - a, v = d - c, w = a - c;
        float uu = u.LengthSquared(), vv = v.LengthSquared(), uv = Vector3.Dot(u, v), vw = Vector3.Dot(v, w), uw = Vector3.Dot(u, w);
        if (uu < 1e-12f) return (a, vv < 1e-12f ? c : c + v * Math.Clamp(vw / vv, 0, 1));
        if (vv < 1e-12f) return (a + u * Math.Clamp(-uw / uu, 0, 1), c);
        var flat = uu * vv - uv * uv;
        // flat falls to 0 as the pieces become parallel; starting from s = 0 then avoids the
        // division.
        var s = flat > 1e-9f * uu * vv ? Math.Clamp((uv * vw - uw * vv) / flat, 0, 1) : 0;
        var t = (uv * s + vw) / vv;
        // Clamping t moves the second point, so s must be solved again for it.
        if (t is < 0 or > 1)
        {
            t = Math.Clamp(t, 0, 1);
            s = Math.Clamp((uv * t - uw) / uu, 0, 1);
        }
        return (a + u * s, c + v * t);
    }

    public static Vector3 Nearest(Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 ab = b - a, ac = c - a, ap = point - a;
        float d1 = Vector3.Dot(ab, ap), d2 = Vector3.Dot(ac, ap);
        // The signs of the dot products tell which corner or edge is nearest. These regions must
        // be ruled out before va, vb and vc can serve as weights of a point within the face.
        if (d1 <= 0 && d2 <= 0) return a;
        var bp = point - b;
        float d3 = Vector3.Dot(ab, bp), d4 = Vector3.Dot(ac, bp);
        if (d3 >= 0 && d4 <= d3) return b;
        var vc = d1 * d4 - d3 * d2;
        if (vc <= 0 && d1 >= 0 && d3 <= 0) return a + ab * (d1 / (d1 - d3));
        var cp = point - c;
        float d5 = Vector3.Dot(ab, cp), d6 = Vector3.Dot(ac, cp);
        if (d6 >= 0 && d5 <= d6) return c;
        var vb = d5 * d2 - d1 * d6;
        if (vb <= 0 && d2 >= 0 && d6 <= 0) return a + ac * (d2 / (d2 - d6));
        var va = d3 * d6 - d5 * d4;
        if (va <= 0 && d4 - d3 >= 0 && d5 - d6 >= 0) return b + (c - b) * ((d4 - d3) / (d4 - d3 + (d5 - d6)));
        var sum = va + vb + vc;
        // Corners (0,0,0), (4,0,0), (0,4,0) and point (1,1,3) give va = 128, vb = 64, vc = 64 and
        // so (1,1,0). A triangle without area can have a sum of 0 and then answers a.
        return sum == 0 ? a : a + ab * (vb / sum) + ac * (vc / sum);
    }

    /// <summary>From either side; t counts in lengths of the direction.</summary>
    public static bool Ray(Vector3 origin, Vector3 direction, Vector3 a, Vector3 b, Vector3 c, out float t)
    {
        Vector3 ab = b - a, ac = c - a, p = Vector3.Cross(direction, ac);
        t = 0;
        var det = Vector3.Dot(ab, p);
        // det is near 0 when the direction lies in the triangle's plane or the triangle has no
        // area. Its sign depends on the side, which the divisions below cancel out.
        if (Math.Abs(det) < 1e-12f) return false;
        var s = origin - a;
        var u = Vector3.Dot(s, p) / det;
        // Rays between two triangles must not slip through their common edge.
        const float edge = 1e-6f;
        if (u is < -edge or > 1 + edge) return false;
        var q = Vector3.Cross(s, ab);
        var v = Vector3.Dot(direction, q) / det;
        if (v < -edge || u + v > 1 + edge) return false;
        t = Vector3.Dot(ac, q) / det;
        return t >= 0;
    }
}
