/*
 * Builds shapes as functions from a point to its distance from the outline, which painters
 * evaluate to fill, outline, shift or grow them. Box, Circle, Line and Polygon are the basic
 * forms; Union and Cut combine functions into new ones, and Symbol puts named icons together from
 * all of these. Symbols are laid out in units of a radius around a centre, with Y upwards, so one
 * description serves every size. Building a shape only captures its values; the work is done at
 * each call, and the calls change nothing shared, so pictures drawn in parallel do not disturb
 * each other.
 */
using System.Numerics;

namespace ContentTool;

/// <summary>Distance functions: negative inside, positive outside, in pixels.</summary>
static class Shapes
{
    /// <summary>
    /// Size is the full width and height, and the radius rounds the corners without making the box
    /// larger. Keep the radius between 0 and half the shorter side; beyond that the straight edges
    /// no longer lie where size puts them.
    /// </summary>
    public static Func<Vector2, float> Box(Vector2 center, Vector2 size, float radius = 0) => p =>
    {
        // Abs folds the four quarters into one. What remains is the offset from a smaller box
        // whose corners are the centres of the rounding arcs.
        var d = Vector2.Abs(p - center) - size / 2 + new Vector2(radius);
        // The first term measures points beyond the smaller box, the second those within it; one
        // of them is always zero. For a box of 64 with radius 10, the middle of a side has d =
        // (10, -22), so 10 + 0 - 10 = 0, on the outline. The square corner has d = (10, 10), so
        // 14.1 - 10 = 4.1, outside.
        return Vector2.Max(d, Vector2.Zero).Length() + Math.Min(Math.Max(d.X, d.Y), 0) - radius;
    };

    public static Func<Vector2, float> Circle(Vector2 center, float radius) => p => (p - center).Length() - radius;

    /// <summary>
    /// A stroke with round ends. Thickness is the full width, and the ends reach half of it beyond
    /// a and b, which matters when a symbol must stay within its radius.
    /// </summary>
    public static Func<Vector2, float> Line(Vector2 a, Vector2 b, float thickness) => p =>
    {
        // How far along the stroke the nearest point lies, from 0 at a to 1 at b; the clamp makes
        // the ends round. The small minimum avoids dividing by zero when a and b coincide, which
        // then gives a circle around a.
        float t = Math.Clamp(Vector2.Dot(p - a, b - a) / Math.Max((b - a).LengthSquared(), 1e-6f), 0, 1);
        return (p - a - (b - a) * t).Length() - thickness / 2;
    };

    /// <summary>
    /// Takes the corners in order, in either direction, and closes the outline itself; hollow forms
    /// such as stars work too. Where an outline crosses itself, areas that it encloses twice count
    /// as outside. The array is kept and read at each call, so it must not be changed afterwards.
    /// </summary>
    public static Func<Vector2, float> Polygon(params Vector2[] corners) => p =>
    {
        // Holds a squared distance, so that one root at the end is enough. Without corners it
        // stays at this value and every point is far outside.
        float nearest = float.MaxValue;
        bool inside = false;
        // j trails i by one and starts at the last corner, so the first round handles the closing
        // edge.
        for (int i = 0, j = corners.Length - 1; i < corners.Length; j = i++)
        {
            var (a, b) = (corners[i], corners[j]);
            // The nearest point on this edge, found in the same way as in Line, including the
            // guard for two equal corners.
            float t = Math.Clamp(Vector2.Dot(p - a, b - a) / Math.Max((b - a).LengthSquared(), 1e-6f), 0, 1);
            nearest = Math.Min(nearest, (p - a - (b - a) * t).LengthSquared());
            // Counts the edges crossed by a ray to the right; an odd count means inside. In a
            // square from (0, 0) to (4, 4), the point (2, 2) crosses only the edge at x = 4, while
            // (-1, 2) crosses two and is outside. Comparing both ends with the same strict sign
            // counts a shared corner once and skips level edges, so the division never meets a
            // zero.
            if (a.Y > p.Y != b.Y > p.Y && p.X < (b.X - a.X) * (p.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
        }
        // The sign comes from the crossings and the size from the nearest edge: the point (2, 2)
        // in that square gives -2.
        return inside ? -MathF.Sqrt(nearest) : MathF.Sqrt(nearest);
    };

    /// <summary>
    /// Tips lie on the outer radius and notches on the inner one, in turn. The turn is in degrees,
    /// anticlockwise from the right, so the default of 90 puts the first tip at the top.
    /// </summary>
    public static Func<Vector2, float> Star(Vector2 center, int points, float outer, float inner, float turn = 90)
    {
        var corners = new Vector2[points * 2];
        for (int i = 0; i < corners.Length; i++)
        {
            // Tips and notches together divide the circle into twice as many steps: 5 points give
            // 36 degrees each, so a tip at 90, a notch at 126 and a tip at 162.
            float angle = (turn + i * 180f / points) * MathF.PI / 180;
            corners[i] = center + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * (i % 2 == 0 ? outer : inner);
        }
        return Polygon(corners);
    }

    /// <summary>
    /// A point is inside when it is inside at least one shape. Outside, the least distance is exact
    /// for exact parts; where parts overlap it can understate the depth, so drawing a union inwards
    /// may open seams between them. With no shapes every point is outside.
    /// </summary>
    public static Func<Vector2, float> Union(params Func<Vector2, float>[] shapes) => p =>
    {
        float least = float.MaxValue;
        foreach (var shape in shapes) least = Math.Min(least, shape(p));
        return least;
    };

    /// <summary>
    /// A point stays inside only if it is in the shape and not in the hole: distances -5 and 3 give
    /// -3, while -5 and -2 give 2. A shape cut with a shifted copy of itself leaves a thin edge,
    /// which the pictures use for highlights. A Cut as the hole takes out a ring and keeps the
    /// middle, as in the coin and the eye.
    /// </summary>
    public static Func<Vector2, float> Cut(Func<Vector2, float> shape, Func<Vector2, float> hole) => p => Math.Max(shape(p), -hole(p));

    /// <summary>
    /// A polygon from a flat list of x, y pairs in units of r around c, with Y upwards. Values may
    /// pass 1, and the symbol then reaches outside its radius: the helmet's crest goes up to 1.2.
    /// Give the numbers in pairs, since a single one left at the end is ignored.
    /// </summary>
    static Func<Vector2, float> In(Vector2 c, float r, params float[] xy)
    {
        var corners = new Vector2[xy.Length / 2];
        for (int i = 0; i < corners.Length; i++) corners[i] = c + new Vector2(xy[i * 2], xy[i * 2 + 1]) * r;
        return Polygon(corners);
    }

    /// <summary>The symbols of icons, by name; null for an unknown one.</summary>
    public static Func<Vector2, float>? Symbol(string name, Vector2 c, float r) => name switch
    {
        "circle" => Circle(c, r),
        "square" => Box(c, new(r * 1.7f), r * 0.2f),
        "diamond" => In(c, r, 0, 1, 0.8f, 0, 0, -1, -0.8f, 0),
        "star" => Star(c, 5, r, r * 0.42f),
        "burst" => Star(c, 8, r, r * 0.55f),
        "gear" => Cut(Union(Star(c, 8, r, r * 0.72f, 0), Circle(c, r * 0.75f)), Circle(c, r * 0.3f)),
        "ring" => Cut(Circle(c, r), Circle(c, r * 0.68f)),
        "cross" => Union(
            Line(c + new Vector2(-0.7f) * r, c + new Vector2(0.7f) * r, r * 0.32f),
            Line(c + new Vector2(-0.7f, 0.7f) * r, c + new Vector2(0.7f, -0.7f) * r, r * 0.32f)),
        "plus" => Union(
            Line(c - new Vector2(0.8f * r, 0), c + new Vector2(0.8f * r, 0), r * 0.36f),
            Line(c - new Vector2(0, 0.8f * r), c + new Vector2(0, 0.8f * r), r * 0.36f)),
        "minus" => Line(c - new Vector2(0.8f * r, 0), c + new Vector2(0.8f * r, 0), r * 0.36f),
        "check" => Union(
            Line(c + new Vector2(-0.8f, 0) * r, c + new Vector2(-0.2f, -0.6f) * r, r * 0.34f),
            Line(c + new Vector2(-0.2f, -0.6f) * r, c + new Vector2(0.8f, 0.65f) * r, r * 0.34f)),
        "arrow" => In(c, r, -0.9f, 0.25f, 0.1f, 0.25f, 0.1f, 0.7f, 0.95f, 0, 0.1f, -0.7f, 0.1f, -0.25f, -0.9f, -0.25f),
        "hand" => In(c, r, -0.42f, 0.95f, -0.08f, 0.95f, -0.05f, 0.15f, 0.78f, 0.02f, 0.8f, -0.5f, 0.5f, -0.95f, -0.28f, -0.95f, -0.8f, -0.22f, -0.62f, -0.02f, -0.42f, -0.2f),
        "needle" => In(c, r, 0, 1, 0.78f, -0.85f, 0, -0.45f, -0.78f, -0.85f),
        "left" => In(c, r, 0.6f, 0.9f, -0.7f, 0, 0.6f, -0.9f),
        "right" => In(c, r, -0.6f, 0.9f, 0.7f, 0, -0.6f, -0.9f),
        "up" => In(c, r, 0, 0.8f, 0.9f, -0.6f, -0.9f, -0.6f),
        "down" => In(c, r, 0, -0.8f, 0.9f, 0.6f, -0.9f, 0.6f),
        "sword" => Union(
            In(c, r, -0.15f, -0.35f, 0.75f, 0.75f, 0.9f, 0.9f, 0.95f, 0.95f, 0.9f, 0.7f, 0.1f, -0.5f),
            Line(c + new Vector2(-0.45f, -0.05f) * r, c + new Vector2(0.2f, -0.7f) * r, r * 0.18f),
            Line(c + new Vector2(-0.15f, -0.4f) * r, c + new Vector2(-0.75f, -0.95f) * r, r * 0.2f)),
        "bow" => Union(
            Cut(
                Cut(Circle(c - new Vector2(0.3f * r, 0), r), Circle(c - new Vector2(0.5f * r, 0), r * 0.95f)),
                Box(c - new Vector2(r * 1.1f, 0), new(r * 1.4f, r * 2.2f))),
            Line(c + new Vector2(-0.38f, 0.95f) * r, c + new Vector2(-0.38f, -0.95f) * r, r * 0.07f),
            Line(c + new Vector2(-0.8f, 0) * r, c + new Vector2(0.95f, 0) * r, r * 0.12f)),
        "staff" => Union(Line(c + new Vector2(-0.7f, -0.9f) * r, c + new Vector2(0.35f, 0.35f) * r, r * 0.16f), Circle(c + new Vector2(0.55f, 0.6f) * r, r * 0.34f)),
        "blades" => Union(In(c, r, -0.8f, -0.7f, 0.9f, 0.9f, -0.55f, -0.95f), In(c, r, 0.8f, -0.7f, -0.9f, 0.9f, 0.55f, -0.95f)),
        "shield" => In(c, r, -0.8f, 0.8f, 0, 0.98f, 0.8f, 0.8f, 0.72f, -0.2f, 0, -0.98f, -0.72f, -0.2f),
        "heart" => Union(
            Circle(c + new Vector2(-0.4f, 0.3f) * r, r * 0.48f),
            Circle(c + new Vector2(0.4f, 0.3f) * r, r * 0.48f),
            In(c, r, -0.82f, 0.08f, 0.82f, 0.08f, 0, -0.95f)),
        "drop" => Union(Circle(c + new Vector2(0, -0.3f) * r, r * 0.62f), In(c, r, -0.57f, -0.05f, 0, 1, 0.57f, -0.05f)),
        "flame" => Cut(
            Union(Circle(c + new Vector2(0, -0.35f) * r, r * 0.6f), In(c, r, -0.6f, -0.3f, -0.35f, 0.55f, -0.05f, 0.2f, 0.25f, 1, 0.6f, -0.3f)),
            Circle(c + new Vector2(0, -0.5f) * r, r * 0.25f)),
        "bolt" => In(c, r, 0.15f, 1, -0.6f, -0.1f, -0.05f, -0.1f, -0.2f, -1, 0.6f, 0.2f, 0.08f, 0.2f),
        "leaf" => Cut(
            In(c, r, -0.8f, -0.8f, -0.7f, 0.3f, 0.1f, 0.85f, 0.9f, 0.9f, 0.85f, 0.1f, 0.3f, -0.7f),
            Line(c + new Vector2(-0.7f) * r, c + new Vector2(0.5f) * r, r * 0.08f)),
        "bag" => Union(
            In(c, r, -0.75f, 0.1f, -0.45f, 0.45f, 0.45f, 0.45f, 0.75f, 0.1f, 0.85f, -0.85f, -0.85f, -0.85f),
            Cut(Circle(c + new Vector2(0, 0.45f) * r, r * 0.42f), Circle(c + new Vector2(0, 0.45f) * r, r * 0.26f))),
        "book" => Cut(
            Union(In(c, r, -0.95f, 0.65f, 0, 0.45f, 0, -0.75f, -0.95f, -0.55f), In(c, r, 0.95f, 0.65f, 0, 0.45f, 0, -0.75f, 0.95f, -0.55f)),
            Line(c + new Vector2(0, 0.5f) * r, c + new Vector2(0, -0.8f) * r, r * 0.1f)),
        "chest" => Cut(
            Box(c, new(r * 1.8f, r * 1.3f), r * 0.15f),
            Union(Line(c + new Vector2(-0.9f, 0.1f) * r, c + new Vector2(0.9f, 0.1f) * r, r * 0.1f), Circle(c + new Vector2(0, -0.1f) * r, r * 0.15f))),
        "coin" => Cut(Circle(c, r * 0.95f), Cut(Circle(c, r * 0.72f), Circle(c, r * 0.6f))),
        "flag" => Union(Line(c + new Vector2(-0.65f, -0.95f) * r, c + new Vector2(-0.65f, 0.9f) * r, r * 0.14f), In(c, r, -0.6f, 0.9f, 0.9f, 0.5f, -0.6f, 0.05f)),
        "scroll" => Union(
            Box(c, new(r * 1.2f, r * 1.6f), r * 0.1f),
            Line(c + new Vector2(-0.7f, 0.8f) * r, c + new Vector2(0.7f, 0.8f) * r, r * 0.3f),
            Line(c + new Vector2(-0.7f, -0.8f) * r, c + new Vector2(0.7f, -0.8f) * r, r * 0.3f)),
        "skull" => Cut(
            Union(Circle(c + new Vector2(0, 0.2f) * r, r * 0.75f), Box(c + new Vector2(0, -0.6f) * r, new(r * 0.8f, r * 0.6f), r * 0.1f)),
            Union(Circle(c + new Vector2(-0.3f, 0.1f) * r, r * 0.2f), Circle(c + new Vector2(0.3f, 0.1f) * r, r * 0.2f))),
        "head" => Union(
            Circle(c + new Vector2(0, 0.3f) * r, r * 0.5f),
            Cut(Circle(c + new Vector2(0, -0.95f) * r, r * 0.85f), Box(c + new Vector2(0, -1.6f) * r, new(r * 2, r)))),
        "wing" => Union(
            In(c, r, -0.8f, -0.5f, -0.6f, 0.5f, 0.95f, 0.9f, 0.5f, 0.3f),
            In(c, r, -0.8f, -0.5f, 0.75f, 0.45f, 0.25f, -0.1f),
            In(c, r, -0.8f, -0.5f, 0.4f, 0, 0, -0.5f)),
        "lock" => Union(
            Box(c + new Vector2(0, -0.35f) * r, new(r * 1.4f, r * 1.1f), r * 0.15f),
            Cut(Circle(c + new Vector2(0, 0.3f) * r, r * 0.52f), Circle(c + new Vector2(0, 0.3f) * r, r * 0.32f))),
        "eye" => Cut(
            In(c, r, -1, 0, -0.5f, 0.45f, 0, 0.58f, 0.5f, 0.45f, 1, 0, 0.5f, -0.45f, 0, -0.58f, -0.5f, -0.45f),
            Cut(Circle(c, r * 0.38f), Circle(c, r * 0.2f))),
        "aim" => Union(
            Cut(Circle(c, r * 0.7f), Circle(c, r * 0.5f)),
            Circle(c, r * 0.14f),
            Line(c + new Vector2(-1, 0) * r, c + new Vector2(-0.4f, 0) * r, r * 0.16f), Line(c + new Vector2(1, 0) * r, c + new Vector2(0.4f, 0) * r, r * 0.16f),
            Line(c + new Vector2(0, -1) * r, c + new Vector2(0, -0.4f) * r, r * 0.16f), Line(c + new Vector2(0, 1) * r, c + new Vector2(0, 0.4f) * r, r * 0.16f)),
        "house" => Cut(
            Union(In(c, r, -1, 0.1f, 0, 0.95f, 1, 0.1f), Box(c + new Vector2(0, -0.35f) * r, new(r * 1.4f, r * 1))),
            Box(c + new Vector2(0, -0.55f) * r, new(r * 0.4f, r * 0.65f))),
        "gem" => Cut(
            In(c, r, -0.95f, 0.35f, -0.5f, 0.85f, 0.5f, 0.85f, 0.95f, 0.35f, 0, -0.95f),
            Union(
                Line(c + new Vector2(-0.9f, 0.33f) * r, c + new Vector2(0.9f, 0.33f) * r, r * 0.08f),
                Line(c + new Vector2(-0.35f, 0.33f) * r, c + new Vector2(0, -0.8f) * r, r * 0.06f),
                Line(c + new Vector2(0.35f, 0.33f) * r, c + new Vector2(0, -0.8f) * r, r * 0.06f))),
        "fish" => Cut(
            Union(
                In(c, r, -0.45f, 0, -0.2f, 0.34f, 0.2f, 0.48f, 0.6f, 0.38f, 0.95f, 0, 0.6f, -0.38f, 0.2f, -0.48f, -0.2f, -0.34f),
                In(c, r, -0.3f, 0, -0.95f, 0.52f, -0.78f, 0, -0.95f, -0.52f)),
            Circle(c + new Vector2(0.58f, 0.12f) * r, r * 0.09f)),
        "loaf" => Cut(
            Union(
                Box(c + new Vector2(0, -0.2f) * r, new(r * 1.9f, r * 0.95f), r * 0.35f),
                Circle(c + new Vector2(-0.5f, 0.15f) * r, r * 0.42f),
                Circle(c + new Vector2(0, 0.25f) * r, r * 0.46f),
                Circle(c + new Vector2(0.5f, 0.15f) * r, r * 0.42f)),
            Union(
                Line(c + new Vector2(-0.55f, 0.3f) * r, c + new Vector2(-0.4f, -0.1f) * r, r * 0.09f),
                Line(c + new Vector2(-0.02f, 0.4f) * r, c + new Vector2(0.12f, -0.02f) * r, r * 0.09f),
                Line(c + new Vector2(0.48f, 0.3f) * r, c + new Vector2(0.62f, -0.1f) * r, r * 0.09f))),
        "helmet" => Cut(
            Union(
                Cut(Circle(c, r * 0.9f), Box(c - new Vector2(0, r * 0.85f), new(r * 2, r * 0.8f))),
                Box(c + new Vector2(0, -0.35f) * r, new(r * 1.7f, r * 0.35f), r * 0.08f),
                In(c, r, -0.12f, 0.6f, 0, 1.2f, 0.12f, 0.6f)),
            Union(Box(c + new Vector2(0, -0.15f) * r, new(r * 1.1f, r * 0.16f)), Box(c + new Vector2(0, -0.35f) * r, new(r * 0.14f, r * 0.6f)))),
        "coat" => Cut(
            In(c, r, -0.35f, 0.85f, -1, 0.5f, -0.8f, -0.05f, -0.5f, 0.1f, -0.6f, -0.95f, 0.6f, -0.95f, 0.5f, 0.1f, 0.8f, -0.05f, 1, 0.5f, 0.35f, 0.85f),
            Union(Circle(c + new Vector2(0, 0.95f) * r, r * 0.3f), Line(c + new Vector2(-0.5f, -0.35f) * r, c + new Vector2(0.5f, -0.35f) * r, r * 0.1f))),
        "legs" => Cut(
            In(c, r, -0.55f, 0.9f, 0.55f, 0.9f, 0.72f, -0.95f, 0.2f, -0.95f, 0, 0.2f, -0.2f, -0.95f, -0.72f, -0.95f),
            Line(c + new Vector2(-0.6f, 0.6f) * r, c + new Vector2(0.6f, 0.6f) * r, r * 0.08f)),
        "glove" => Cut(
            Union(
                Box(c + new Vector2(0.1f, 0.05f) * r, new(r * 1.05f, r * 1), r * 0.2f),
                Box(c + new Vector2(0.1f, -0.72f) * r, new(r * 0.95f, r * 0.42f), r * 0.08f),
                Line(c + new Vector2(-0.4f, -0.1f) * r, c + new Vector2(-0.72f, 0.3f) * r, r * 0.3f),
                Line(c + new Vector2(-0.27f, 0.4f) * r, c + new Vector2(-0.27f, 0.75f) * r, r * 0.27f),
                Line(c + new Vector2(0.1f, 0.4f) * r, c + new Vector2(0.1f, 0.88f) * r, r * 0.27f),
                Line(c + new Vector2(0.47f, 0.4f) * r, c + new Vector2(0.47f, 0.75f) * r, r * 0.27f)),
            Line(c + new Vector2(-0.5f, -0.48f) * r, c + new Vector2(0.7f, -0.48f) * r, r * 0.08f)),
        // A ring of sickles, waves running out, a ball with a tail, a winged boot, a leap.
        "whirl" => Union([.. Enumerable.Range(0, 4).Select(i => Turned(c, i * 90, Cut(
            Cut(Circle(c + new Vector2(0.1f, 0.45f) * r, r * 0.52f), Circle(c + new Vector2(0.02f, 0.28f) * r, r * 0.46f)),
            Box(c + new Vector2(-0.7f, 0) * r, new(r * 1.1f, r * 2))))), Circle(c, r * 0.16f)]),
        "wave" => Union([.. Enumerable.Range(0, 3).Select(i => Cut(
            Cut(
                Circle(c + new Vector2(-1.1f + i * 0.28f, 0) * r, r * (0.62f + i * 0.26f)),
                Circle(c + new Vector2(-1.1f + i * 0.28f, 0) * r, r * (0.44f + i * 0.26f))),
            Box(c + new Vector2(-1.5f + i * 0.16f, 0) * r, new(r * 1.5f, r * 3))))]),
        "comet" => Union(
            Circle(c + new Vector2(0.45f) * r, r * 0.42f),
            In(c, r, 0.12f, 0.72f, -0.95f, -0.6f, -0.35f, 0),
            In(c, r, 0.72f, 0.12f, -0.6f, -0.95f, 0, -0.35f),
            In(c, r, 0.3f, 0.3f, -0.95f, -0.95f, 0.1f, 0.5f)),
        "boot" => Union(
            In(c, r, -0.25f, 0.9f, 0.35f, 0.9f, 0.3f, -0.1f, 0.95f, -0.4f, 0.95f, -0.75f, -0.35f, -0.75f),
            In(c, r, -0.35f, 0.7f, -0.95f, 0.95f, -0.4f, 0.4f),
            In(c, r, -0.35f, 0.38f, -0.98f, 0.45f, -0.4f, 0.08f),
            In(c, r, -0.36f, 0.05f, -0.9f, -0.02f, -0.4f, -0.25f)),
        "dash" => Union(
            In(c, r, -0.15f, 0.8f, 0.95f, 0, -0.15f, -0.8f, 0.25f, 0),
            In(c, r, -0.65f, 0.6f, 0.15f, 0, -0.65f, -0.6f, -0.32f, 0),
            In(c, r, -1, 0.38f, -0.5f, 0, -1, -0.38f, -0.82f, 0)),
        "leap" => Turned(c, 90, Symbol("dash", c, r)!),
        _ => null,
    };

    /// <summary>
    /// Turns a shape anticlockwise around the centre. Turning keeps lengths, so the result is still
    /// a distance in pixels. The whirl uses it for four copies a quarter turn apart, and the leap
    /// is the dash turned by 90 degrees to point up.
    /// </summary>
    static Func<Vector2, float> Turned(Vector2 center, float degrees, Func<Vector2, float> shape)
    {
        // The angle is negative because the point is turned back rather than the shape forwards.
        // Sine and cosine are worked out once per shape, not once per point.
        var (sin, cos) = MathF.SinCos(-degrees * MathF.PI / 180);
        return p =>
        {
            var d = p - center;
            // With 90 degrees sin is -1 and cos 0, so a point at (0, 1) from the centre asks the
            // shape at (1, 0): what pointed right now points up.
            return shape(center + new Vector2(d.X * cos - d.Y * sin, d.X * sin + d.Y * cos));
        };
    }
}
