using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Lays out a text. It gives four vertices for every UTF-16 unit of the given text, tag characters included (top left,
/// top right, bottom right, bottom left), so character i starts at vertex 4·i, and four closing ones after the last.
/// Positions are pixels of the rasterised size, relative to the pivot of the area. What fits and where lines break is settled in
/// canvas units, so it is the same in every window.
/// </summary>
public sealed partial class TextGenerator
{
    enum Kind : byte { Hidden, Glyph, Blank, Break, Placeholder }

    struct Cell
    {
        public Kind Kind;
        public short Style;
        /// <summary>In canvas units, as the measures of lines.</summary>
        public float Advance;
        public Glyph? Glyph;
    }

    struct Line
    {
        public int First, End;
        public float Width, Ascent, Descent;
    }

    Cell[] cells = [];
    int count;
    readonly List<Line> rows = [];
    readonly List<UiVertex> vertices = [];
    readonly List<TextLine> lines = [];
    readonly List<TextCharacter> characters = [];

    string? text;
    TextSettings settings;
    int packing;

    public IReadOnlyList<UiVertex> Vertices => vertices;
    public IReadOnlyList<TextLine> Lines => lines;
    public IReadOnlyList<TextCharacter> Characters => characters;
    /// <summary>Units of the text that are laid out; fewer than the text has when it was cut.</summary>
    public int CharacterCount => characters.Count;
    /// <summary>There was no room for the last lines.</summary>
    public bool IsCut { get; private set; }
    /// <summary>The size that best fit chose, or that of the settings.</summary>
    public int FontSize { get; private set; }

    public ReadOnlySpan<UiVertex> VertexSpan => CollectionsMarshal.AsSpan(vertices);

    /// <summary>Makes the next call build again even if nothing changed.</summary>
    public void Invalidate() => text = null;

    public void Populate(string? value, in TextSettings wanted)
    {
        value ??= "";
        var atlas = GlyphAtlas.Current;
        if (text != null && packing == atlas.Packing && text == value && settings.Equals(wanted)) return;
        text = value;
        settings = wanted;
        FontSize = wanted.BestFit ? BestSize(value, wanted) : wanted.FontSize;
        Read(value, wanted, FontSize);
        BreakLines(wanted.HorizontalOverflow == HorizontalOverflow.Wrap ? wanted.Area.X : 0, wanted);
        // A repacking in the middle leaves the first glyphs with old places: lay them out once more.
        for (var attempt = 0; attempt < 3; attempt++)
        {
            packing = atlas.Packing;
            Emit(wanted, atlas);
            if (packing == atlas.Packing) break;
        }
    }

    /// <summary>Width in pixels of the longest line when nothing limits it.</summary>
    public float PreferredWidth(string? value, in TextSettings wanted)
    {
        Measure(value ?? "", wanted, 0);
        var width = 0f;
        foreach (var row in rows) width = Math.Max(width, row.Width);
        return width * Unit(wanted);
    }

    /// <summary>Height in pixels under the width of the settings' area.</summary>
    public float PreferredHeight(string? value, in TextSettings wanted)
    {
        Measure(value ?? "", wanted, wanted.HorizontalOverflow == HorizontalOverflow.Wrap ? wanted.Area.X : 0);
        return TotalHeight(rows.Count, wanted) * Unit(wanted);
    }

    void Measure(string value, in TextSettings wanted, float limit)
    {
        text = null;
        Read(value, wanted, wanted.BestFit ? wanted.MaxSize : wanted.FontSize);
        BreakLines(limit, wanted);
    }

    static float Unit(in TextSettings s) => s.PixelsPerUnit > 0 ? s.PixelsPerUnit : 1;

    float TotalHeight(int shown, in TextSettings s)
    {
        var height = 0f;
        for (var i = 0; i < shown; i++)
            height += (rows[i].Ascent + rows[i].Descent) * (i < shown - 1 ? s.LineSpacing : 1);
        return height;
    }

    int BestSize(string value, in TextSettings s)
    {
        int low = Math.Max(1, s.MinSize), high = Math.Max(low, s.MaxSize);
        while (low < high)
        {
            var middle = (low + high + 1) / 2;
            Read(value, s, middle);
            BreakLines(s.HorizontalOverflow == HorizontalOverflow.Wrap ? s.Area.X : 0, s);
            if (Fits(s.Area, s)) low = middle;
            else high = middle - 1;
        }
        return low;
    }

    bool Fits(Vector2 area, in TextSettings s)
    {
        if (TotalHeight(rows.Count, s) > area.Y + 0.5f) return false;
        foreach (var row in rows)
            if (row.Width > area.X + 0.5f) return false;
        return true;
    }

    // Characters of these scripts stand alone: a line may break on both sides of them.
    static bool IsWide(int c) => c is >= 0x2E80 and < 0xD7A4 or >= 0xF900 and < 0xFB00 or >= 0xFE30 and < 0xFE50 or >= 0xFF00 and < 0xFFF0 or >= 0x10000;

    void BreakLines(float limit, in TextSettings s)
    {
        rows.Clear();
        int first = 0, breakAt = -1;
        float x = 0, widthAtBreak = 0, inked = 0;
        bool wideBefore = false, any = false;
        for (var i = 0; i < count; i++)
        {
            ref var cell = ref cells[i];
            switch (cell.Kind)
            {
                case Kind.Hidden:
                    continue;
                case Kind.Break:
                    AddRow(first, i + 1, x, s);
                    first = i + 1;
                    Restart();
                    continue;
                case Kind.Blank:
                    x += cell.Advance;
                    breakAt = i + 1;
                    widthAtBreak = inked;
                    wideBefore = false;
                    continue;
            }
            var wide = cell.Kind == Kind.Glyph && IsWide(cell.Glyph!.Codepoint);
            if (any && (wide || wideBefore) && breakAt != i)
            {
                breakAt = i;
                widthAtBreak = inked;
            }
            if (limit > 0 && any && x + cell.Advance > limit + 0.1f)
            {
                if (breakAt > first && widthAtBreak > 0)
                {
                    AddRow(first, breakAt, widthAtBreak, s);
                    first = breakAt;
                    i = breakAt - 1;
                }
                else
                {
                    AddRow(first, i, x, s);
                    first = i--;
                }
                Restart();
                continue;
            }
            x += cell.Advance;
            inked = x;
            any = true;
            wideBefore = wide;
        }
        AddRow(first, count, x, s);

        void Restart()
        {
            x = inked = widthAtBreak = 0;
            breakAt = -1;
            wideBefore = any = false;
        }
    }

    void AddRow(int first, int end, float width, in TextSettings s)
    {
        var row = new Line { First = first, End = end, Width = width };
        var measured = -1;
        for (var i = first; i < end; i++)
        {
            ref var cell = ref cells[i];
            if (cell.Kind == Kind.Placeholder)
            {
                row.Ascent = Math.Max(row.Ascent, placeholders[i].Y);
                continue;
            }
            if (cell.Kind == Kind.Hidden || cell.Style == measured) continue;
            measured = cell.Style;
            var size = styles[measured].Size;
            row.Ascent = Math.Max(row.Ascent, s.Font.Ascent(size));
            row.Descent = Math.Max(row.Descent, s.Font.Descent(size));
        }
        if (measured < 0)
        {
            // Nothing but placeholders, or nothing at all: the line is at least as high as the text's own size.
            row.Ascent = Math.Max(row.Ascent, s.Font.Ascent(styles[0].Size));
            row.Descent = s.Font.Descent(styles[0].Size);
        }
        rows.Add(row);
    }

    void Emit(in TextSettings s, GlyphAtlas atlas)
    {
        vertices.Clear();
        lines.Clear();
        characters.Clear();
        var unit = Unit(s);
        var area = s.Area * unit;
        var shown = rows.Count;
        if (s.VerticalOverflow == VerticalOverflow.Truncate)
            while (shown > 1 && TotalHeight(shown, s) > s.Area.Y + 0.5f) shown--;

        var free = area.Y - TotalHeight(shown, s) * unit;
        var top = MathF.Round(area.Y * (1 - s.Pivot.Y) - ((int)s.Align / 3) switch { 0 => 0, 1 => free * 0.5f, _ => free });
        var left = -area.X * s.Pivot.X;
        Vector2 pen = default;
        for (var r = 0; r < shown; r++)
        {
            var row = rows[r];
            var height = (row.Ascent + row.Descent) * unit;
            lines.Add(new(row.First, height, top));
            var start = left + ((int)s.Align % 3) switch { 0 => 0, 1 => (area.X - row.Width * unit) * 0.5f, _ => area.X - row.Width * unit };
            pen = new(MathF.Round(start), MathF.Round(top - row.Ascent * unit));
            for (var i = row.First; i < row.End; i++)
            {
                ref var cell = ref cells[i];
                characters.Add(new(pen, cell.Advance * unit));
                if (cell.Kind == Kind.Glyph && !cell.Glyph!.Shape.IsEmpty) AddGlyph(cell, pen, s, atlas);
                else if (cell.Kind == Kind.Placeholder) AddBox(pen, placeholders[i] * unit, styles[cell.Style].Color);
                else AddBox(pen, default, styles[cell.Style].Color);
                pen.X += cell.Advance * unit;
            }
            top -= height * s.LineSpacing;
        }
        IsCut = shown < rows.Count;
        if (IsCut) CutAfterLastVisible(ref pen);
        AddBox(pen, default, s.Color);
    }

    void CutAfterLastVisible(ref Vector2 pen)
    {
        var last = characters.Count - 1;
        while (last >= 0 && cells[last].Kind is not (Kind.Glyph or Kind.Placeholder)) last--;
        if (last >= 0) pen = characters[last].Pen + new Vector2(characters[last].Advance, 0);
        characters.RemoveRange(last + 1, characters.Count - last - 1);
        vertices.RemoveRange((last + 1) * 4, vertices.Count - (last + 1) * 4);
    }

    /// <summary>Where the atlas has a character with a rim of so many pixels; null for what shows nothing.</summary>
    internal Rect? Rimmed(int character, int pixels)
    {
        ref readonly var cell = ref cells[character];
        if (cell.Kind != Kind.Glyph || cell.Glyph!.Shape.IsEmpty) return null;
        var style = styles[cell.Style];
        return GlyphAtlas.Current.Place(settings.Font.Find(cell.Glyph.Codepoint, Pixels(style.Size * Unit(settings)), style.Font, pixels));
    }

    void AddGlyph(in Cell cell, Vector2 pen, in TextSettings s, GlyphAtlas atlas)
    {
        ref readonly var style = ref CollectionsMarshal.AsSpan(styles)[cell.Style];
        var glyph = cell.Glyph!;
        if (Unit(s) is not 1 and var unit)
        {
            glyph = s.Font.Find(glyph.Codepoint, Pixels(style.Size * unit), style.Font);
            // Glyphs are painted for whole pixels.
            pen.X = MathF.Round(pen.X);
        }
        var shape = glyph.Shape;
        var uv = atlas.Place(glyph);
        float topLean = 0, bottomLean = 0;
        if ((style.Font & FontStyle.Italic) != 0)
        {
            topLean = shape.MaxY * 0.2f;
            bottomLean = shape.MinY * 0.2f;
        }
        AddQuad(
            new(pen.X + shape.MinX + topLean, pen.Y + shape.MaxY), new(pen.X + shape.MaxX + topLean, pen.Y + shape.MaxY),
            new(pen.X + shape.MaxX + bottomLean, pen.Y + shape.MinY), new(pen.X + shape.MinX + bottomLean, pen.Y + shape.MinY), uv, style.Color);
    }

    void AddBox(Vector2 pen, Vector2 size, Color32 color) =>
        AddQuad(new(pen.X, pen.Y + size.Y), pen + size, new(pen.X + size.X, pen.Y), pen, default, color);

    void AddQuad(Vector2 topLeft, Vector2 topRight, Vector2 bottomRight, Vector2 bottomLeft, Rect uv, Color32 color)
    {
        var vertex = UiVertex.Default;
        vertex.Color = color;
        vertex.Position = new(topLeft, 0);
        vertex.Uv0 = new(uv.X, uv.Y);
        vertices.Add(vertex);
        vertex.Position = new(topRight, 0);
        vertex.Uv0 = new(uv.XMax, uv.Y);
        vertices.Add(vertex);
        vertex.Position = new(bottomRight, 0);
        vertex.Uv0 = new(uv.XMax, uv.YMax);
        vertices.Add(vertex);
        vertex.Position = new(bottomLeft, 0);
        vertex.Uv0 = new(uv.X, uv.YMax);
        vertices.Add(vertex);
    }
}
