using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>A picture under construction. Coordinates run from the lower left corner; shapes are distance functions, so every edge is smooth.</summary>
sealed class Painter(int width, int height)
{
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
        for (int by = 0; by < height; by += block)
            for (int bx = 0; bx < width; bx += block)
            {
                if (distance(new(bx + block / 2f, by + block / 2f)) > block * 0.75f) continue;
                for (int y = by; y < Math.Min(by + block, height); y++)
                    for (int x = bx; x < Math.Min(bx + block, width); x++)
                    {
                        var p = new Vector2(x + 0.5f, y + 0.5f);
                        float cover = Math.Clamp(0.5f - distance(p), 0, 1);
                        if (cover > 0) Blend(x, y, color(p), cover);
                    }
            }
    }

    /// <summary>A line of the given width along the shape's edge, on its inner side.</summary>
    public void Outline(Func<Vector2, float> distance, float thickness, Color color) =>
        Fill(p => MathF.Abs(distance(p) + thickness / 2) - thickness / 2, color);

    public void Each(Func<Vector2, Color> color)
    {
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++) pixels[y * width + x] = color(new(x + 0.5f, y + 0.5f)).ToVector4();
    }

    public void Blend(int x, int y, Color color, float cover)
    {
        if ((uint)x >= (uint)width || (uint)y >= (uint)height) return;
        ref var under = ref pixels[y * width + x];
        float alpha = color.A * cover;
        float whole = alpha + under.W * (1 - alpha);
        if (whole <= 0) return;
        var mixed = (new Vector3(color.R, color.G, color.B) * alpha + new Vector3(under.X, under.Y, under.Z) * under.W * (1 - alpha)) / whole;
        under = new(mixed, whole);
    }

    /// <summary>Text in the built-in letters, centred, with a rim if one is given. The size is the height of capitals.</summary>
    public void Text(string text, Vector2 center, float size, Color color, Color? rim = null, float weight = 0.17f)
    {
        var strokes = Letters.Strokes(text, out float wide);
        var from = center - new Vector2(wide, 1) * size / 2;
        float half = size * weight / 2;
        float bold = Math.Max(1, size * 0.075f);
        Vector2 low = from - new Vector2(half + bold + 1), high = from + new Vector2(wide, 1) * size + new Vector2(half + bold + 1);
        for (int y = Math.Max(0, (int)(low.Y - size * 0.3f)); y < Math.Min(height, high.Y); y++)
            for (int x = Math.Max(0, (int)low.X); x < Math.Min(width, high.X); x++)
            {
                var p = (new Vector2(x + 0.5f, y + 0.5f) - from) / size;
                float nearest = float.MaxValue;
                foreach (var (a, b) in strokes)
                {
                    if (p.X < Math.Min(a.X, b.X) - 0.4f || p.X > Math.Max(a.X, b.X) + 0.4f) continue;
                    var along = b - a;
                    float t = Math.Clamp(Vector2.Dot(p - a, along) / Math.Max(along.LengthSquared(), 1e-6f), 0, 1);
                    nearest = Math.Min(nearest, (p - a - along * t).LengthSquared());
                }
                float distance = MathF.Sqrt(nearest) * size - half;
                if (rim is { } dark && distance < bold + 0.5f) Blend(x, y, dark, Math.Clamp(bold + 0.5f - distance, 0, 1));
                if (distance < 0.5f) Blend(x, y, color, Math.Clamp(0.5f - distance, 0, 1));
            }
    }

    /// <summary>Text that becomes smaller where it is too wide.</summary>
    public void Text(string text, Vector2 center, float size, float widest, Color color, Color? rim = null, float weight = 0.17f)
    {
        Letters.Strokes(text, out float wide);
        Text(text, center, Math.Min(size, widest / Math.Max(wide, 0.1f)), color, rim, weight);
    }

    /// <summary>The colour at a place of the whole picture, from 0 to 1.</summary>
    public Color At(Vector2 uv) => new(pixels[Math.Clamp((int)(uv.Y * height), 0, height - 1) * width + Math.Clamp((int)(uv.X * width), 0, width - 1)]);

    public byte[] ToPng()
    {
        var colors = new Color32[pixels.Length];
        for (int i = 0; i < colors.Length; i++) colors[i] = new Color(pixels[i]);
        return new Texture(width, height, colors).EncodePng();
    }
}
