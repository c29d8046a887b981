namespace Engine;

/// <summary>A glyph at one size: its measures, and its place in the atlas once it has been asked for.</summary>
sealed class Glyph(FontFace face, int codepoint, int size, bool bold, GlyphShape shape)
{
    public readonly FontFace Face = face;
    public readonly int Codepoint = codepoint, Size = size;
    public readonly bool Bold = bold;
    public readonly GlyphShape Shape = shape;
    public int X, Y, Packing;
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
        Texture = new(Start, Start, TextureFormat.Alpha) { Name = "Glyphs" };
        Clear();
    }

    void Clear()
    {
        unpainted.Clear();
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
        else
        {
            Texture.Data.Clear();
            Texture.Apply();
        }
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
            glyph.Face.Paint(glyph.Codepoint, glyph.Size, glyph.Bold, data[(glyph.Y * Texture.Width + glyph.X)..], width, height, Texture.Width);
            Texture.Apply(glyph.X, glyph.Y, width, height);
        }
        unpainted.Clear();
    }
}
