using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A glyph at one size: its measures, and its place in the atlas once it has been asked for.</summary>
sealed class Glyph(FontFace face, int codepoint, int size, bool bold, GlyphShape shape, int rim)
{
    public readonly FontFace Face = face;
    public readonly int Codepoint = codepoint, Size = size, Rim = rim;
    public readonly bool Bold = bold;
    public readonly GlyphShape Shape = shape;
    public int X, Y, Packing;

    /// <summary>How dark a rim is at most.</summary>
    const float RimAlpha = 0.85f;

    /// <summary>White letters, each pixel a grey and its alpha. Their rim is black.</summary>
    public void Paint(Span<byte> target, int width, int height, int stride)
    {
        int innerWidth = width - 2 * Rim, innerHeight = height - 2 * Rim;
        var inner = new byte[innerWidth * innerHeight];
        Face.Paint(Codepoint, Size, Bold, inner, innerWidth, innerHeight, innerWidth);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                float letter = At(x - Rim, y - Rim), free = 1;
                // The letter once more towards each corner; where these meet, the rim is thickest.
                if (Rim > 0) free = (1 - At(x, y)) * (1 - At(x - 2 * Rim, y)) * (1 - At(x, y - 2 * Rim)) * (1 - At(x - 2 * Rim, y - 2 * Rim));
                var alpha = letter + (1 - free) * RimAlpha * (1 - letter);
                var pixel = target[((y * stride + x) * 2)..];
                pixel[0] = (byte)(alpha > 0 ? letter / alpha * 255 + 0.5f : 255);
                pixel[1] = (byte)(alpha * 255 + 0.5f);
            }

        float At(int x, int y) => x >= 0 && x < innerWidth && y >= 0 && y < innerHeight ? inner[y * innerWidth + x] / 255f : 0;
    }
}

/// <summary>The one texture that holds the glyphs of all fonts. Glyphs are painted when a window first draws them.</summary>
public sealed class GlyphAtlas : RuntimeModule
{
    const int Gap = 1, Start = 1024, Largest = 4096;

    readonly List<Glyph> unpainted = [];
    int rowX, rowY, rowHeight;

    /// <summary>The glyphs have been packed anew: every text has to build its mesh again.</summary>
    public event Action? Repacked;

    public Texture Texture { get; private set; } = null!;

    /// <summary>Grows with every repacking.</summary>
    public int Packing { get; private set; } = 1;

    public static GlyphAtlas Current => Runtime.Current.Module<GlyphAtlas>();

    protected internal override void OnStart()
    {
        Texture = new(Start, Start, TextureFormat.GreyAlpha) { Name = "Glyphs" };
        Clear();
    }

    void Clear()
    {
        unpainted.Clear();
        // White without alpha, so that letters that lie between pixels have no dark edge.
        MemoryMarshal.Cast<byte, ushort>(Texture.Data).Fill(255);
        Texture.Apply();
        // The first pixels stay empty: placeholders take them.
        rowX = 4;
        rowY = 0;
        rowHeight = 4;
    }

    /// <summary>Texture coordinates of the glyph's box; the upper edge has the smaller v.</summary>
    internal Rect Place(Glyph glyph)
    {
        int width = (int)(glyph.Shape.MaxX - glyph.Shape.MinX), height = (int)(glyph.Shape.MaxY - glyph.Shape.MinY);
        if (glyph.Packing != Packing)
        {
            if (!TryPack(glyph, width, height))
            {
                Repack();
                if (!TryPack(glyph, width, height)) return default;
            }
        }
        float w = Texture.Width, h = Texture.Height;
        return new(glyph.X / w, glyph.Y / h, width / w, height / h);
    }

    bool TryPack(Glyph glyph, int width, int height)
    {
        if (rowX + width + Gap > Texture.Width)
        {
            rowY += rowHeight + Gap;
            rowX = rowHeight = 0;
        }
        if (width + Gap > Texture.Width || rowY + height + Gap > Texture.Height) return false;
        glyph.X = rowX;
        glyph.Y = rowY;
        glyph.Packing = Packing;
        rowX += width + Gap;
        rowHeight = Math.Max(rowHeight, height);
        unpainted.Add(glyph);
        return true;
    }

    /// <summary>Forgets all places and makes room; the glyphs that are still in use come back as the texts rebuild.</summary>
    public void Repack()
    {
        Packing++;
        if (Texture.Height < Largest) Texture.Resize(Texture.Width, Texture.Height * 2);
        Clear();
        Repacked?.Invoke();
    }

    /// <summary>Paints what was asked for since the last call.</summary>
    internal void Paint()
    {
        if (unpainted.Count == 0) return;
        var data = Texture.Data;
        foreach (var glyph in unpainted)
        {
            int width = (int)(glyph.Shape.MaxX - glyph.Shape.MinX), height = (int)(glyph.Shape.MaxY - glyph.Shape.MinY);
            glyph.Paint(data[((glyph.Y * Texture.Width + glyph.X) * 2)..], width, height, Texture.Width);
            Texture.Apply(glyph.X, glyph.Y, width, height);
        }
        unpainted.Clear();
    }
}
