/*
 * Draws pictures in memory and encodes them as PNG. Shapes returns functions that give a point's
 * signed distance to an edge, and Fill and Outline turn that distance into a cover from 0 to 1 for
 * each pixel. Text does the same with the distance to the strokes of its letters. All three end in
 * Blend, which lays a colour over what the pixel holds, so later calls lie on top. Symbol composes
 * a shape by name, and its caller has to handle null.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>A picture under construction. Coordinates run from the lower left corner; shapes are distance functions, so every edge is smooth.</summary>
sealed class Painter(int width, int height)
{
    /// <summary>
    /// Row by row from the lowest, with colour in X, Y, Z and opacity in W. The colour isn't
    /// multiplied by the opacity. A new picture is fully transparent.
    /// </summary>
    readonly Vector4[] pixels = new Vector4[width * height];

    public int Width => width;
    public int Height => height;
    public Vector2 Center => new(width / 2f, height / 2f);

    /// <summary>Lays a colour over the inside of a shape: distance below 0.</summary>
    public void Fill(Func<Vector2, float> distance, Color color) => Fill(distance, _ => color);

    public void Fill(Func<Vector2, float> distance, Func<Vector2, Color> color)
    {
        // A distance can't shrink faster than one goes, so a block whose middle is far off holds nothing.
        const int block = 8;
        for (var by = 0; by < height; by += block)
            for (var bx = 0; bx < width; bx += block)
            {
                // The centre of a corner pixel is 3.5 * 1.414 = 4.95 from the block's middle, and
                // cover reaches half a pixel beyond the edge, 5.45 in all. The limit of 6
                // therefore loses nothing, provided that the function changes by no more than 1
                // per pixel. A function that grows faster would lose whole blocks at its edge.
                if (distance(new(bx + block / 2f, by + block / 2f)) > block * 0.75f) continue;
                for (var y = by; y < Math.Min(by + block, height); y++)
                    for (var x = bx; x < Math.Min(bx + block, width); x++)
                    {
                        var p = new Vector2(x + 0.5f, y + 0.5f);
                        // The edge is softened over one pixel: a distance of -0.5 covers it fully,
                        // 0 covers half, and 0.5 nothing.
                        var cover = Math.Clamp(0.5f - distance(p), 0, 1);
                        if (cover > 0) Blend(x, y, color(p), cover);
                    }
            }
    }

    /// <summary>A line of the given width along the shape's edge, on its inner side.</summary>
    public void Outline(Func<Vector2, float> distance, float thickness, Color color) =>
        Fill(p => MathF.Abs(distance(p) + thickness / 2) - thickness / 2, color);

    /// <summary>
    /// Sets every pixel, opacity included, without blending. It wipes out what was drawn before, so
    /// a background made with it has to come first.
    /// </summary>
    public void Each(Func<Vector2, Color> color)
    {
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++) pixels[y * width + x] = color(new(x + 0.5f, y + 0.5f)).ToVector4();
    }

    /// <summary>
    /// Lays a colour over a pixel, where cover scales the colour's own opacity. On an empty pixel,
    /// an opaque colour with cover 0.5 gives opacity 0.5 and the unchanged colour, so soft edges on
    /// a transparent ground don't turn dark.
    /// </summary>
    public void Blend(int x, int y, Color color, float cover)
    {
        // As unsigned numbers negative coordinates become huge, so one comparison for each axis
        // rejects both sides. Callers may thus draw beyond the border.
        if ((uint)x >= (uint)width || (uint)y >= (uint)height) return;
        ref var under = ref pixels[y * width + x];
        var alpha = color.A * cover;
        var whole = alpha + under.W * (1 - alpha);
        // With nothing below and nothing added, the division that follows would be by zero.
        if (whole <= 0) return;
        var mixed = (new Vector3(color.R, color.G, color.B) * alpha + new Vector3(under.X, under.Y, under.Z) * under.W * (1 - alpha)) / whole;
        under = new(mixed, whole);
    }

    /// <summary>Text in the built-in letters, centred, with a rim if one is given. The size is the height of capitals.</summary>
    public void Text(string text, Vector2 center, float size, Color color, Color? rim = null, float weight = 0.17f)
    {
        // The strokes are in units of the capitals' height, and wide is the width of the whole
        // text in the same unit. Multiplying by size gives pixels.
        var strokes = Letters.Strokes(text, out var wide);
        // The lower left corner of a box that is wide by 1 letter heights and has its middle at
        // center.
        var from = center - new Vector2(wide, 1) * size / 2;
        var half = size * weight / 2;
        // The rim is 0.075 of the height but at least one pixel, so it doesn't disappear around
        // small text.
        var bold = Math.Max(1, size * 0.075f);
        Vector2 low = from - new Vector2(half + bold + 1), high = from + new Vector2(wide, 1) * size + new Vector2(half + bold + 1);
        // Starts another 0.3 of the height lower, which leaves room for parts of letters below the
        // base line. The limits also keep the loops within the picture.
        for (var y = Math.Max(0, (int)(low.Y - size * 0.3f)); y < Math.Min(height, high.Y); y++)
            for (var x = Math.Max(0, (int)low.X); x < Math.Min(width, high.X); x++)
            {
                var p = (new Vector2(x + 0.5f, y + 0.5f) - from) / size;
                var nearest = float.MaxValue;
                foreach (var (a, b) in strokes)
                {
                    // A cheap test that skips strokes too far to the side. With the default
                    // weight, half a stroke and the rim reach 0.085 + 0.075 = 0.16 of the height
                    // at usual sizes, well inside 0.4. A much greater weight would need a wider
                    // limit, or the letters would be cut off.
                    if (p.X < Math.Min(a.X, b.X) - 0.4f || p.X > Math.Max(a.X, b.X) + 0.4f) continue;
                    var along = b - a;
                    // The nearest point of the stroke, as a share from 0 at a to 1 at b. The lower
                    // bound of the divisor lets a stroke without length act as a dot.
                    var t = Math.Clamp(Vector2.Dot(p - a, along) / Math.Max(along.LengthSquared(), 1e-6f), 0, 1);
                    nearest = Math.Min(nearest, (p - a - along * t).LengthSquared());
                }
                // Squares are compared above, so a single root per pixel is enough. Where no
                // stroke was near, nearest is still the largest float, and the pixel stays
                // untouched.
                var distance = MathF.Sqrt(nearest) * size - half;
                // The rim is also laid under the letter itself. The letter's soft edge then blends
                // with the rim and not with the background.
                if (rim is { } dark && distance < bold + 0.5f) Blend(x, y, dark, Math.Clamp(bold + 0.5f - distance, 0, 1));
                if (distance < 0.5f) Blend(x, y, color, Math.Clamp(0.5f - distance, 0, 1));
            }
    }

    /// <summary>Text that becomes smaller where it is too wide.</summary>
    public void Text(string text, Vector2 center, float size, float widest, Color color, Color? rim = null, float weight = 0.17f)
    {
        // Only the width is of interest here. A text 5 heights wide that has to fit into 100
        // pixels gets at most size 20, even if 30 was asked for. The 0.1 prevents a division by
        // zero for a text without width.
        Letters.Strokes(text, out var wide);
        Text(text, center, Math.Min(size, widest / Math.Max(wide, 0.1f)), color, rim, weight);
    }

    /// <summary>The colour at a place of the whole picture, from 0 to 1.</summary>
    public Color At(Vector2 uv) => new(pixels[Math.Clamp((int)(uv.Y * height), 0, height - 1) * width + Math.Clamp((int)(uv.X * width), 0, width - 1)]);

    public byte[] ToPng()
    {
        var colors = new Color32[pixels.Length];
        // The order of the pixels is kept, so the texture receives the lowest row first.
        for (var i = 0; i < colors.Length; i++) colors[i] = new Color(pixels[i]);
        return new Texture(width, height, colors).EncodePng();
    }
}

/// <summary>Distance functions: negative inside, positive outside, in pixels.</summary>
static class Shapes
{
    /// <summary>
    /// A rectangle by its full size, with rounded corners if a radius is given. The radius should
    /// be at most half of the shorter side.
    /// </summary>
    public static Func<Vector2, float> Box(Vector2 center, Vector2 size, float radius = 0) => p =>
    {
        // The box is shrunk by the radius here and grown again by the subtraction below, so
        // rounding leaves the outer size alone. For a size of 10 and radius 2, a point 5 to the
        // right of the middle has d = (2, -3) and a distance of 2 + 0 - 2 = 0, exactly on the
        // edge.
        var d = Vector2.Abs(p - center) - size / 2 + new Vector2(radius);
        return Vector2.Max(d, Vector2.Zero).Length() + Math.Min(Math.Max(d.X, d.Y), 0) - radius;
    };

    public static Func<Vector2, float> Circle(Vector2 center, float radius) => p => (p - center).Length() - radius;

    /// <summary>
    /// A stroke with round ends, as the distance is taken to the nearest point between a and b. If
    /// both are the same point, the result is a disc.
    /// </summary>
    public static Func<Vector2, float> Line(Vector2 a, Vector2 b, float thickness) => p =>
    {
        var t = Math.Clamp(Vector2.Dot(p - a, b - a) / Math.Max((b - a).LengthSquared(), 1e-6f), 0, 1);
        return (p - a - (b - a) * t).Length() - thickness / 2;
    };

    /// <summary>
    /// Takes the distance to the nearest edge and makes it negative inside. The corners may run
    /// either way round. Where the outline crosses itself, an area enclosed twice counts as
    /// outside.
    /// </summary>
    public static Func<Vector2, float> Polygon(params Vector2[] corners) => p =>
    {
        var nearest = float.MaxValue;
        var inside = false;
        // j follows one behind i and starts at the last corner, which closes the outline without
        // repeating the first corner.
        for (int i = 0, j = corners.Length - 1; i < corners.Length; j = i++)
        {
            var (a, b) = (corners[i], corners[j]);
            var t = Math.Clamp(Vector2.Dot(p - a, b - a) / Math.Max((b - a).LengthSquared(), 1e-6f), 0, 1);
            nearest = Math.Min(nearest, (p - a - (b - a) * t).LengthSquared());
            // Counts the edges to the right of the point; an odd number means inside. Since one
            // end has to be above p.Y and the other not, a corner at the same height isn't counted
            // twice, and level edges drop out before the division by their height of zero.
            if (a.Y > p.Y != b.Y > p.Y && p.X < (b.X - a.X) * (p.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
        }
        return inside ? -MathF.Sqrt(nearest) : MathF.Sqrt(nearest);
    };

    /// <summary>
    /// The corners alternate between the outer and the inner radius, 180 / points degrees apart,
    /// which is 36 for five points. The default turn of 90 puts the first tip straight up.
    /// </summary>
    public static Func<Vector2, float> Star(Vector2 center, int points, float outer, float inner, float turn = 90)
    {
        var corners = new Vector2[points * 2];
        for (var i = 0; i < corners.Length; i++)
        {
            var angle = (turn + i * 180f / points) * MathF.PI / 180;
            corners[i] = center + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * (i % 2 == 0 ? outer : inner);
        }
        return Polygon(corners);
    }

    /// <summary>
    /// A point is inside if it is inside at least one shape, hence the smallest distance. Without
    /// shapes the result is far outside everywhere.
    /// </summary>
    public static Func<Vector2, float> Union(params Func<Vector2, float>[] shapes) => p =>
    {
        var least = float.MaxValue;
        foreach (var shape in shapes) least = Math.Min(least, shape(p));
        return least;
    };

    /// <summary>
    /// Inside means inside the shape and outside the hole. A point 3 deep in the hole gets at least
    /// -(-3) = 3 and so counts as outside.
    /// </summary>
    public static Func<Vector2, float> Cut(Func<Vector2, float> shape, Func<Vector2, float> hole) => p => Math.Max(shape(p), -hole(p));

    /// <summary>
    /// Makes a polygon from pairs of x and y, given in units of r around c, so that symbols scale
    /// with their radius. With c = (32, 32) and r = 20, the pair 0.8, 0 becomes the corner (48,
    /// 32).
    /// </summary>
    static Func<Vector2, float> In(Vector2 c, float r, params float[] xy)
    {
        var corners = new Vector2[xy.Length / 2];
        for (var i = 0; i < corners.Length; i++) corners[i] = c + new Vector2(xy[i * 2], xy[i * 2 + 1]) * r;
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
        "cross" => Union(Line(c + new Vector2(-0.7f) * r, c + new Vector2(0.7f) * r, r * 0.32f), Line(c + new Vector2(-0.7f, 0.7f) * r, c + new Vector2(0.7f, -0.7f) * r, r * 0.32f)),
        "plus" => Union(Line(c - new Vector2(0.8f * r, 0), c + new Vector2(0.8f * r, 0), r * 0.36f), Line(c - new Vector2(0, 0.8f * r), c + new Vector2(0, 0.8f * r), r * 0.36f)),
        "minus" => Line(c - new Vector2(0.8f * r, 0), c + new Vector2(0.8f * r, 0), r * 0.36f),
        "check" => Union(Line(c + new Vector2(-0.8f, 0) * r, c + new Vector2(-0.2f, -0.6f) * r, r * 0.34f), Line(c + new Vector2(-0.2f, -0.6f) * r, c + new Vector2(0.8f, 0.65f) * r, r * 0.34f)),
        "arrow" => In(c, r, -0.9f, 0.25f, 0.1f, 0.25f, 0.1f, 0.7f, 0.95f, 0, 0.1f, -0.7f, 0.1f, -0.25f, -0.9f, -0.25f),
        "left" => In(c, r, 0.6f, 0.9f, -0.7f, 0, 0.6f, -0.9f),
        "right" => In(c, r, -0.6f, 0.9f, 0.7f, 0, -0.6f, -0.9f),
        "up" => In(c, r, 0, 0.8f, 0.9f, -0.6f, -0.9f, -0.6f),
        "down" => In(c, r, 0, -0.8f, 0.9f, 0.6f, -0.9f, 0.6f),
        "sword" => Union(In(c, r, -0.15f, -0.35f, 0.75f, 0.75f, 0.9f, 0.9f, 0.95f, 0.95f, 0.9f, 0.7f, 0.1f, -0.5f), Line(c + new Vector2(-0.45f, -0.05f) * r, c + new Vector2(0.2f, -0.7f) * r, r * 0.18f), Line(c + new Vector2(-0.15f, -0.4f) * r, c + new Vector2(-0.75f, -0.95f) * r, r * 0.2f)),
        "bow" => Union(Cut(Cut(Circle(c - new Vector2(0.3f * r, 0), r), Circle(c - new Vector2(0.5f * r, 0), r * 0.95f)), Box(c - new Vector2(r * 1.1f, 0), new(r * 1.4f, r * 2.2f))), Line(c + new Vector2(-0.38f, 0.95f) * r, c + new Vector2(-0.38f, -0.95f) * r, r * 0.07f), Line(c + new Vector2(-0.8f, 0) * r, c + new Vector2(0.95f, 0) * r, r * 0.12f)),
        "staff" => Union(Line(c + new Vector2(-0.7f, -0.9f) * r, c + new Vector2(0.35f, 0.35f) * r, r * 0.16f), Circle(c + new Vector2(0.55f, 0.6f) * r, r * 0.34f)),
        "blades" => Union(In(c, r, -0.8f, -0.7f, 0.9f, 0.9f, -0.55f, -0.95f), In(c, r, 0.8f, -0.7f, -0.9f, 0.9f, 0.55f, -0.95f)),
        "shield" => In(c, r, -0.8f, 0.8f, 0, 0.98f, 0.8f, 0.8f, 0.72f, -0.2f, 0, -0.98f, -0.72f, -0.2f),
        "heart" => Union(Circle(c + new Vector2(-0.4f, 0.3f) * r, r * 0.48f), Circle(c + new Vector2(0.4f, 0.3f) * r, r * 0.48f), In(c, r, -0.82f, 0.08f, 0.82f, 0.08f, 0, -0.95f)),
        "drop" => Union(Circle(c + new Vector2(0, -0.3f) * r, r * 0.62f), In(c, r, -0.57f, -0.05f, 0, 1, 0.57f, -0.05f)),
        "flame" => Cut(Union(Circle(c + new Vector2(0, -0.35f) * r, r * 0.6f), In(c, r, -0.6f, -0.3f, -0.35f, 0.55f, -0.05f, 0.2f, 0.25f, 1, 0.6f, -0.3f)), Circle(c + new Vector2(0, -0.5f) * r, r * 0.25f)),
        "bolt" => In(c, r, 0.15f, 1, -0.6f, -0.1f, -0.05f, -0.1f, -0.2f, -1, 0.6f, 0.2f, 0.08f, 0.2f),
        "leaf" => Cut(In(c, r, -0.8f, -0.8f, -0.7f, 0.3f, 0.1f, 0.85f, 0.9f, 0.9f, 0.85f, 0.1f, 0.3f, -0.7f), Line(c + new Vector2(-0.7f) * r, c + new Vector2(0.5f) * r, r * 0.08f)),
        "bag" => Union(In(c, r, -0.75f, 0.1f, -0.45f, 0.45f, 0.45f, 0.45f, 0.75f, 0.1f, 0.85f, -0.85f, -0.85f, -0.85f), Cut(Circle(c + new Vector2(0, 0.45f) * r, r * 0.42f), Circle(c + new Vector2(0, 0.45f) * r, r * 0.26f))),
        "book" => Cut(Union(In(c, r, -0.95f, 0.65f, 0, 0.45f, 0, -0.75f, -0.95f, -0.55f), In(c, r, 0.95f, 0.65f, 0, 0.45f, 0, -0.75f, 0.95f, -0.55f)), Line(c + new Vector2(0, 0.5f) * r, c + new Vector2(0, -0.8f) * r, r * 0.1f)),
        "chest" => Cut(Box(c, new(r * 1.8f, r * 1.3f), r * 0.15f), Union(Line(c + new Vector2(-0.9f, 0.1f) * r, c + new Vector2(0.9f, 0.1f) * r, r * 0.1f), Circle(c + new Vector2(0, -0.1f) * r, r * 0.15f))),
        "coin" => Cut(Circle(c, r * 0.95f), Cut(Circle(c, r * 0.72f), Circle(c, r * 0.6f))),
        "flag" => Union(Line(c + new Vector2(-0.65f, -0.95f) * r, c + new Vector2(-0.65f, 0.9f) * r, r * 0.14f), In(c, r, -0.6f, 0.9f, 0.9f, 0.5f, -0.6f, 0.05f)),
        "scroll" => Union(Box(c, new(r * 1.2f, r * 1.6f), r * 0.1f), Line(c + new Vector2(-0.7f, 0.8f) * r, c + new Vector2(0.7f, 0.8f) * r, r * 0.3f), Line(c + new Vector2(-0.7f, -0.8f) * r, c + new Vector2(0.7f, -0.8f) * r, r * 0.3f)),
        "skull" => Cut(Union(Circle(c + new Vector2(0, 0.2f) * r, r * 0.75f), Box(c + new Vector2(0, -0.6f) * r, new(r * 0.8f, r * 0.6f), r * 0.1f)), Union(Circle(c + new Vector2(-0.3f, 0.1f) * r, r * 0.2f), Circle(c + new Vector2(0.3f, 0.1f) * r, r * 0.2f))),
        "head" => Union(Circle(c + new Vector2(0, 0.3f) * r, r * 0.5f), Cut(Circle(c + new Vector2(0, -0.95f) * r, r * 0.85f), Box(c + new Vector2(0, -1.6f) * r, new(r * 2, r)))),
        "wing" => Union(In(c, r, -0.8f, -0.5f, -0.6f, 0.5f, 0.95f, 0.9f, 0.5f, 0.3f), In(c, r, -0.8f, -0.5f, 0.75f, 0.45f, 0.25f, -0.1f), In(c, r, -0.8f, -0.5f, 0.4f, 0, 0, -0.5f)),
        "lock" => Union(Box(c + new Vector2(0, -0.35f) * r, new(r * 1.4f, r * 1.1f), r * 0.15f), Cut(Circle(c + new Vector2(0, 0.3f) * r, r * 0.52f), Circle(c + new Vector2(0, 0.3f) * r, r * 0.32f))),
        "eye" => Cut(In(c, r, -1, 0, -0.5f, 0.45f, 0, 0.58f, 0.5f, 0.45f, 1, 0, 0.5f, -0.45f, 0, -0.58f, -0.5f, -0.45f), Cut(Circle(c, r * 0.38f), Circle(c, r * 0.2f))),
        "house" => Cut(Union(In(c, r, -1, 0.1f, 0, 0.95f, 1, 0.1f), Box(c + new Vector2(0, -0.35f) * r, new(r * 1.4f, r * 1))), Box(c + new Vector2(0, -0.55f) * r, new(r * 0.4f, r * 0.65f))),
        "gem" => Cut(In(c, r, -0.95f, 0.35f, -0.5f, 0.85f, 0.5f, 0.85f, 0.95f, 0.35f, 0, -0.95f), Union(Line(c + new Vector2(-0.9f, 0.33f) * r, c + new Vector2(0.9f, 0.33f) * r, r * 0.08f), Line(c + new Vector2(-0.35f, 0.33f) * r, c + new Vector2(0, -0.8f) * r, r * 0.06f), Line(c + new Vector2(0.35f, 0.33f) * r, c + new Vector2(0, -0.8f) * r, r * 0.06f))),
        "loaf" => Cut(Union(Box(c + new Vector2(0, -0.2f) * r, new(r * 1.9f, r * 0.95f), r * 0.35f), Circle(c + new Vector2(-0.5f, 0.15f) * r, r * 0.42f), Circle(c + new Vector2(0, 0.25f) * r, r * 0.46f), Circle(c + new Vector2(0.5f, 0.15f) * r, r * 0.42f)),
            Union(Line(c + new Vector2(-0.55f, 0.3f) * r, c + new Vector2(-0.4f, -0.1f) * r, r * 0.09f), Line(c + new Vector2(-0.02f, 0.4f) * r, c + new Vector2(0.12f, -0.02f) * r, r * 0.09f), Line(c + new Vector2(0.48f, 0.3f) * r, c + new Vector2(0.62f, -0.1f) * r, r * 0.09f))),
        "helmet" => Cut(Union(Cut(Circle(c, r * 0.9f), Box(c - new Vector2(0, r * 0.85f), new(r * 2, r * 0.8f))), Box(c + new Vector2(0, -0.35f) * r, new(r * 1.7f, r * 0.35f), r * 0.08f), In(c, r, -0.12f, 0.6f, 0, 1.2f, 0.12f, 0.6f)), Union(Box(c + new Vector2(0, -0.15f) * r, new(r * 1.1f, r * 0.16f)), Box(c + new Vector2(0, -0.35f) * r, new(r * 0.14f, r * 0.6f)))),
        // A ring of sickles, waves running out, a ball with a tail, a winged boot, a leap.
        "whirl" => Union([.. Enumerable.Range(0, 4).Select(i => Turned(c, i * 90, Cut(Cut(Circle(c + new Vector2(0.1f, 0.45f) * r, r * 0.52f), Circle(c + new Vector2(0.02f, 0.28f) * r, r * 0.46f)), Box(c + new Vector2(-0.7f, 0) * r, new(r * 1.1f, r * 2))))), Circle(c, r * 0.16f)]),
        "wave" => Union([.. Enumerable.Range(0, 3).Select(i => Cut(Cut(Circle(c + new Vector2(-1.1f + i * 0.28f, 0) * r, r * (0.62f + i * 0.26f)), Circle(c + new Vector2(-1.1f + i * 0.28f, 0) * r, r * (0.44f + i * 0.26f))), Box(c + new Vector2(-1.5f + i * 0.16f, 0) * r, new(r * 1.5f, r * 3))))]),
        "comet" => Union(Circle(c + new Vector2(0.45f) * r, r * 0.42f), In(c, r, 0.12f, 0.72f, -0.95f, -0.6f, -0.35f, 0), In(c, r, 0.72f, 0.12f, -0.6f, -0.95f, 0, -0.35f), In(c, r, 0.3f, 0.3f, -0.95f, -0.95f, 0.1f, 0.5f)),
        "boot" => Union(In(c, r, -0.25f, 0.9f, 0.35f, 0.9f, 0.3f, -0.1f, 0.95f, -0.4f, 0.95f, -0.75f, -0.35f, -0.75f), In(c, r, -0.35f, 0.7f, -0.95f, 0.95f, -0.4f, 0.4f), In(c, r, -0.35f, 0.38f, -0.98f, 0.45f, -0.4f, 0.08f), In(c, r, -0.36f, 0.05f, -0.9f, -0.02f, -0.4f, -0.25f)),
        "dash" => Union(In(c, r, -0.15f, 0.8f, 0.95f, 0, -0.15f, -0.8f, 0.25f, 0), In(c, r, -0.65f, 0.6f, 0.15f, 0, -0.65f, -0.6f, -0.32f, 0), In(c, r, -1, 0.38f, -0.5f, 0, -1, -0.38f, -0.82f, 0)),
        _ => null,
    };

    static Func<Vector2, float> Turned(Vector2 center, float degrees, Func<Vector2, float> shape)
    {
        // The point is turned backwards, which makes the shape appear turned forwards,
        // counter-clockwise with y upwards. At 90 degrees a point straight above the centre asks
        // the shape about the place to its right. Turning keeps lengths, so the result is still a
        // distance in pixels. The sine and cosine are worked out once for the shape and not for
        // every pixel.
        var (sin, cos) = MathF.SinCos(-degrees * MathF.PI / 180);
        return p =>
        {
            var d = p - center;
            return shape(center + new Vector2(d.X * cos - d.Y * sin, d.X * sin + d.Y * cos));
        };
    }
}
