/*
 * Packs textures in rows into one target whose sides are powers of two, or the greatest size where
 * that is less. Pack sorts them and calls TryPlace with an ever smaller scale until all fit; only
 * then does it resize the target, copy the pixels and turn the places into fractions. Targets and
 * sources must have the Color format, as both are reached through Pixels.
 */
namespace Engine;

/// <summary>Puts several textures into one.</summary>
public static class TexturePacker
{
    public const int MaxSize = 1024;

    /// <summary>
    /// Resizes the target and copies the textures into it. Returns their rectangles in texture coordinates, in the given order.
    /// Where they don't fit into the greatest size, all are made smaller alike.
    /// </summary>
    public static Rect[] Pack(Texture target, IReadOnlyList<Texture> textures, int padding = 0, int maxSize = MaxSize)
    {
        maxSize = Math.Clamp(maxSize, 1, MaxSize);
        var places = new Rect[textures.Count];
        if (textures.Count == 0) return places;
        // Tallest first, so the first texture of a row sets its height.
        int[] order = [.. Enumerable.Range(0, textures.Count).OrderByDescending(i => textures[i].Height).ThenByDescending(i => textures[i].Width)];
        int width = 0, height = 0;
        float scale = 1;
        while (!TryPlace(textures, order, places, padding, maxSize, scale, ref width, ref height))
        {
            scale *= 0.9f;
            // Each texture has shrunk to one pixel by then.
            if (scale < 1e-5f) throw new ArgumentException($"{textures.Count} textures with a padding of {padding} don't fit into {maxSize} × {maxSize}");
        }

        // Resize replaces the bytes, so Pixels is fetched after it, and the target must not be
        // among the textures.
        target.Resize(width, height);
        var pixels = target.Pixels;
        for (int i = 0; i < places.Length; i++)
        {
            // Copy needs the place in pixels, so the division comes after it.
            Copy(textures[i], pixels, width, places[i]);
            places[i] = new(places[i].X / width, places[i].Y / height, places[i].Width / width, places[i].Height / height);
        }
        target.Apply();
        return places;
    }

    /// <summary>
    /// Tries row widths from a low guess upwards, doubling each time. Three textures of 64 × 64
    /// without padding start at 64 and reach a height of 192, more than twice the width; at 128
    /// they take two rows and give 128 × 128. Width and height are set only on success.
    /// </summary>
    static bool TryPlace(IReadOnlyList<Texture> textures, int[] order, Rect[] places, int padding, int maxSize, float scale, ref int width, ref int height)
    {
        long area = 0;
        int widest = 1;
        foreach (var t in textures)
        {
            int w = Scaled(t.Width, scale), h = Scaled(t.Height, scale);
            area += (long)(w + padding) * (h + padding);
            widest = Math.Max(widest, w);
        }
        if (widest > maxSize) return false;
        for (int size = PowerOfTwo(Math.Max(widest, (int)Math.Sqrt(area) / 2)); ; size *= 2)
        {
            size = Math.Min(size, maxSize);
            int x = 0, y = 0, row = 0, right = 0;
            foreach (int i in order)
            {
                int w = Scaled(textures[i].Width, scale), h = Scaled(textures[i].Height, scale);
                // The size is at least the widest texture, so a row never starts with one that is
                // too wide.
                if (x + w > size) (x, y, row) = (0, y + row + padding, 0);
                places[i] = new(x, y, w, h);
                right = Math.Max(right, x + w);
                x += w + padding;
                row = Math.Max(row, h);
            }
            int top = y + row;
            // Up to twice as high as wide is accepted; at the greatest width any height that fits
            // will do.
            if (top <= maxSize && (top <= size * 2 || size == maxSize))
            {
                width = Math.Min(PowerOfTwo(right), maxSize);
                height = Math.Min(PowerOfTwo(top), maxSize);
                return true;
            }
            if (size == maxSize) return false;
        }
    }

    /// <summary>
    /// Cuts off fractions but keeps one pixel: 3 at 0.9 gives 2, and 1 stays 1.
    /// </summary>
    static int Scaled(int length, float scale) => Math.Max(1, (int)(length * scale));
    static int PowerOfTwo(int n) => (int)System.Numerics.BitOperations.RoundUpToPowerOf2((uint)Math.Max(1, n));

    static void Copy(Texture from, Span<Color32> to, int stride, Rect place)
    {
        var source = from.Pixels;
        int w = (int)place.Width, h = (int)place.Height;
        for (int y = 0; y < h; y++)
        {
            // Takes the nearest lower row or pixel without blending: from 4 down to 2, it reads 0
            // and 2.
            var row = source.Slice(y * from.Height / h * from.Width, from.Width);
            var into = to.Slice(((int)place.Y + y) * stride + (int)place.X, w);
            if (w == from.Width) row.CopyTo(into);
            else for (int x = 0; x < w; x++) into[x] = row[x * from.Width / w];
        }
    }
}
