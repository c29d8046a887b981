using System.Collections.Concurrent;
using StbTrueTypeSharp;

namespace Engine;

/// <summary>Measures of one glyph in pixels, from the pen on the baseline, y up.</summary>
public readonly record struct GlyphShape(float Advance, float MinX, float MinY, float MaxX, float MaxY)
{
    public bool IsEmpty => MaxX <= MinX || MaxY <= MinY;
}

/// <summary>One face of a font file. Faces are shared by all runtimes of the process, so they hold nothing that changes.</summary>
abstract class FontFace
{
    public abstract bool Has(int codepoint);
    public abstract GlyphShape Shape(int codepoint, int size, bool bold);
    /// <summary>Height above and depth below the baseline for one pixel of size.</summary>
    public abstract (float Ascent, float Descent) Measures { get; }
    /// <summary>Writes the coverage of the glyph, whose box is that of <see cref="Shape"/>.</summary>
    public abstract void Paint(int codepoint, int size, bool bold, Span<byte> target, int width, int height, int stride);
}

sealed unsafe class TrueTypeFace : FontFace
{
    static readonly ConcurrentDictionary<(string Path, int Index), TrueTypeFace?> opened = new();

    readonly StbTrueType.stbtt_fontinfo info;
    readonly float emScale;
    // The reader keeps cursors in its font record while it walks outlines, and runtimes on other threads share the face.
    readonly Lock reading = new();

    TrueTypeFace(StbTrueType.stbtt_fontinfo info)
    {
        this.info = info;
        emScale = StbTrueType.stbtt_ScaleForMappingEmToPixels(info, 1);
        int ascent, descent, gap;
        StbTrueType.stbtt_GetFontVMetrics(info, &ascent, &descent, &gap);
        Measures = (ascent * emScale, -descent * emScale);
    }

    public override (float Ascent, float Descent) Measures { get; }

    public static TrueTypeFace? Open(string path, int index = 0) => opened.GetOrAdd((path, index), key =>
    {
        try { return File.Exists(key.Path) ? Open(File.ReadAllBytes(key.Path), key.Index) : null; }
        catch (IOException) { return null; }
        catch (UnauthorizedAccessException) { return null; }
    });

    public static TrueTypeFace? Open(byte[] data, int index = 0)
    {
        if (data.Length < 12) return null;
        int offset;
        fixed (byte* start = data) offset = StbTrueType.stbtt_GetFontOffsetForIndex(start, index);
        if (offset < 0 || offset >= data.Length) return null;
        var info = StbTrueType.CreateFont(data, offset);
        return info == null ? null : new(info);
    }

    public override bool Has(int codepoint) => StbTrueType.stbtt_FindGlyphIndex(info, codepoint) != 0;

    static int Thickness(int size) => Math.Max(1, (size + 12) / 24);

    public override GlyphShape Shape(int codepoint, int size, bool bold)
    {
        lock (reading)
        {
            var glyph = StbTrueType.stbtt_FindGlyphIndex(info, codepoint);
            var scale = emScale * size;
            int advance, bearing, x0, y0, x1, y1;
            StbTrueType.stbtt_GetGlyphHMetrics(info, glyph, &advance, &bearing);
            StbTrueType.stbtt_GetGlyphBitmapBox(info, glyph, scale, scale, &x0, &y0, &x1, &y1);
            if (bold && x1 > x0) x1 += Thickness(size);
            return new(MathF.Round(advance * scale), x0, -y1, x1, -y0);
        }
    }

    public override void Paint(int codepoint, int size, bool bold, Span<byte> target, int width, int height, int stride)
    {
        var extra = bold ? Thickness(size) : 0;
        lock (reading)
        {
            var glyph = StbTrueType.stbtt_FindGlyphIndex(info, codepoint);
            fixed (byte* p = target)
                StbTrueType.stbtt_MakeGlyphBitmap(info, p, width - extra, height, stride, emScale * size, emScale * size, glyph);
        }
        if (extra == 0) return;
        // Small characters would run together if they grew by a whole pixel.
        var strength = size < 32 ? 150 : 255;
        for (var y = 0; y < height; y++)
        {
            var row = target.Slice(y * stride, width);
            for (var x = width - 1; x > 0; x--)
                for (var k = 1; k <= extra && k <= x; k++)
                    row[x] = Math.Max(row[x], (byte)(row[x - k] * strength / 255));
        }
    }
}

/// <summary>Fixed measures: Latin characters are half as wide as the size, all others as wide.</summary>
sealed class FixedFace : FontFace
{
    public override (float Ascent, float Descent) Measures => (0.8f, 0.2f);
    public override bool Has(int codepoint) => true;

    public override GlyphShape Shape(int codepoint, int size, bool bold)
    {
        float advance = codepoint < 0x2E80 ? size / 2 : size;
        return new(advance, 0, -MathF.Round(size * 0.2f), advance, MathF.Round(size * 0.8f));
    }

    public override void Paint(int codepoint, int size, bool bold, Span<byte> target, int width, int height, int stride)
    {
        for (var y = 0; y < height; y++) target.Slice(y * stride, width).Fill(255);
    }
}
