/*
 * Turns a text into cells, one per UTF-16 unit, that line breaking and vertex building then work
 * on. Read lets FindTags collect the tags in text order and mark those that count, then walks the
 * text once: the units of a counting tag become hidden cells and change the current style,
 * everything else goes through ReadCharacter. Cells name their style by index and quads keep their
 * box in placeholders, so these collections belong together and hold good only until the next
 * Read. A tag that can't be read or has no partner is shown as plain text.
 */
using System.Globalization;

namespace Engine;

public sealed partial class TextGenerator
{
    enum TagName : byte { Color, Size, Bold, Italic, Quad }

    struct Tag
    {
        public int Start, Length;
        public TagName Name;
        public bool Closes, Valid;
        public Color32 Color;
        public float Size, Width;
    }

    struct Style
    {
        public int Size;
        public FontStyle Font;
        public Color32 Color;
    }

    /// <summary>
    /// In order of Start, since FindTags scans forward; Read relies on this to find the next tag
    /// with a single index.
    /// </summary>
    readonly List<Tag> tags = [];
    /// <summary>
    /// Indices into tags of openings that still wait for their closing, innermost last.
    /// </summary>
    readonly List<int> open = [];
    /// <summary>
    /// Entry 0 is the text's own style, which AddRow also falls back on for a line where it
    /// measured no cell.
    /// </summary>
    readonly List<Style> styles = [];
    readonly List<short> nested = [];
    readonly Dictionary<int, Vector2> placeholders = [];

    void Read(string value, in TextSettings s, int fontSize)
    {
        count = value.Length;
        // The array only grows, so entries past count may be left from a longer text; Read writes
        // each entry below count.
        if (cells.Length < count) cells = new Cell[Math.Max(count, cells.Length * 2)];
        styles.Clear();
        nested.Clear();
        placeholders.Clear();
        tags.Clear();
        styles.Add(new() { Size = Pixels(fontSize), Font = s.FontStyle, Color = s.Color });
        if (s.RichText && value.Contains('<')) FindTags(value);

        short style = 0;
        var next = 0;
        for (var i = 0; i < value.Length; i++)
        {
            while (next < tags.Count && !tags[next].Valid) next++;
            if (next < tags.Count && tags[next].Start == i)
            {
                var tag = tags[next++];
                // Every unit of the tag keeps a cell, so that vertices still go by text position;
                // a quad then overwrites its first cell with the placeholder.
                for (var k = 0; k < tag.Length; k++) cells[i + k] = new() { Style = style };
                if (tag.Name == TagName.Quad)
                {
                    Vector2 box = new(tag.Size * tag.Width, tag.Size);
                    placeholders[i] = box;
                    cells[i] = new() { Kind = Kind.Placeholder, Style = style, Advance = box.X };
                }
                else if (tag.Closes)
                {
                    // There is an entry to take: FindTags marks only pairs that nest, so the
                    // opening has pushed its outer style before.
                    style = nested[^1];
                    nested.RemoveAt(nested.Count - 1);
                }
                else
                {
                    nested.Add(style);
                    style = AddStyle(styles[style], tag, s);
                }
                i += tag.Length - 1;
                continue;
            }
            cells[i] = ReadCharacter(value, i, style, s);
        }
    }

    /// <summary>
    /// Round takes halves to the even number: 12.5 gives 12 and 13.5 gives 14. A size of 0 becomes
    /// 1.
    /// </summary>
    static int Pixels(float size) => Math.Max(1, (int)MathF.Round(size));

    short AddStyle(Style style, in Tag tag, in TextSettings s)
    {
        switch (tag.Name)
        {
            case TagName.Bold: style.Font |= FontStyle.Bold; break;
            case TagName.Italic: style.Font |= FontStyle.Italic; break;
            case TagName.Size: style.Size = Pixels(tag.Size); break;
            // A tag alpha of 255 under a text alpha of 0.5 gives 127.5 + 0.5 = 128.
            case TagName.Color:
                // The text's own alpha still counts, so that a coloured text can fade.
                style.Color = new Color32(tag.Color.R, tag.Color.G, tag.Color.B, (byte)(tag.Color.A * Math.Clamp(s.Color.A, 0, 1) + 0.5f));
                break;
        }
        // Cells keep the index as a short, so from 32,767 styles on further openings share the
        // last one instead of overflowing.
        if (styles.Count >= short.MaxValue) return (short)(styles.Count - 1);
        styles.Add(style);
        return (short)(styles.Count - 1);
    }

    Cell ReadCharacter(string value, int i, short style, in TextSettings s)
    {
        var c = value[i];
        var look = styles[style];
        if (c == '\n') return new() { Kind = Kind.Break, Style = style };
        if (c == '\r' || c is '\u200B' or '\uFEFF' or '\uFE0F') return new() { Style = style };
        if (c is ' ' or '\t' or '\u3000' or '\u00A0')
        {
            var blank = s.Font.Find(c == '\t' ? ' ' : c, look.Size, look.Font);
            // A hard blank holds words together: it is an empty glyph, not a place to break.
            return new() { Kind = c == '\u00A0' ? Kind.Glyph : Kind.Blank, Style = style, Advance = blank.Shape.Advance * (c == '\t' ? 4 : 1), Glyph = blank };
        }
        int codepoint = c;
        // The high half of a pair carries the glyph; the low half stays hidden with no advance. A
        // half without its partner is looked up by its own value.
        if (char.IsLowSurrogate(c) && i > 0 && char.IsHighSurrogate(value[i - 1])) return new() { Style = style };
        if (char.IsHighSurrogate(c) && i + 1 < value.Length && char.IsLowSurrogate(value[i + 1])) codepoint = char.ConvertToUtf32(c, value[i + 1]);
        var glyph = s.Font.Find(codepoint, look.Size, look.Font);
        return new() { Kind = Kind.Glyph, Style = style, Advance = glyph.Shape.Advance, Glyph = glyph };
    }

    void FindTags(string value)
    {
        open.Clear();
        for (var i = value.IndexOf('<'); i >= 0 && i < value.Length; i = value.IndexOf('<', i))
        {
            if (!TryReadTag(value.AsSpan(i), out var tag))
            {
                // One step only: the failed stretch may hold another opening bracket that starts a
                // real tag.
                i++;
                continue;
            }
            tag.Start = i;
            i += tag.Length;
            if (tag.Name == TagName.Quad) tag.Valid = true;
            else if (tag.Closes)
            {
                // Closes the nearest opening of its kind; what was opened after that stays unclosed.
                var at = open.Count - 1;
                while (at >= 0 && tags[open[at]].Name != tag.Name) at--;
                if (at < 0) continue;
                var opening = tags[open[at]];
                opening.Valid = tag.Valid = true;
                tags[open[at]] = opening;
                // Drops the partner and all that was opened after it. With b opened, then i, then
                // b closed, the i stays text, and a later closing i finds no partner and stays
                // text too.
                open.RemoveRange(at, open.Count - at);
            }
            else open.Add(tags.Count);
            tags.Add(tag);
        }
    }

    static bool TryReadTag(ReadOnlySpan<char> rest, out Tag tag)
    {
        tag = default;
        var end = rest.IndexOf('>');
        // At least one character must stand between the brackets, as inside[0] relies on it; a
        // missing end gives -1 and fails here too.
        if (end < 2) return false;
        var inside = rest[1..end];
        tag.Length = end + 1;
        if (inside[0] == '/')
        {
            tag.Closes = true;
            return TryName(inside[1..], out tag.Name);
        }
        // Tested before the search for an equals sign, since the attributes of a quad contain
        // their own.
        if (inside.StartsWith("quad", StringComparison.OrdinalIgnoreCase) && (inside.Length == 4 || inside[4] is ' ' or '/'))
            return TryReadQuad(inside[4..], ref tag);
        var equals = inside.IndexOf('=');
        if (equals < 0) return TryName(inside, out tag.Name) && tag.Name is TagName.Bold or TagName.Italic;
        if (!TryName(inside[..equals], out tag.Name)) return false;
        var given = inside[(equals + 1)..].Trim().Trim('"');
        return tag.Name switch
        {
            TagName.Color => Color32.TryParse(given, out tag.Color),
            TagName.Size => TryNumber(given, out tag.Size),
            _ => false,
        };
    }

    static bool TryName(ReadOnlySpan<char> name, out TagName found)
    {
        name = name.Trim();
        found = default;
        if (name.Equals("color", StringComparison.OrdinalIgnoreCase)) found = TagName.Color;
        else if (name.Equals("size", StringComparison.OrdinalIgnoreCase)) found = TagName.Size;
        else if (name.Equals("b", StringComparison.OrdinalIgnoreCase)) found = TagName.Bold;
        else if (name.Equals("i", StringComparison.OrdinalIgnoreCase)) found = TagName.Italic;
        else return false;
        return true;
    }

    static bool TryReadQuad(ReadOnlySpan<char> attributes, ref Tag tag)
    {
        tag.Name = TagName.Quad;
        tag.Width = 1;
        if (attributes.EndsWith("/")) attributes = attributes[..^1];
        foreach (var range in attributes.Split(' '))
        {
            var attribute = attributes[range];
            var equals = attribute.IndexOf('=');
            if (equals < 0) continue;
            var name = attribute[..equals];
            if (name.SequenceEqual("size") && !TryNumber(attribute[(equals + 1)..], out tag.Size)) return false;
            if (name.SequenceEqual("width") && !TryNumber(attribute[(equals + 1)..], out tag.Width)) return false;
        }
        // Size starts at 0, so a quad that gives none is refused, while a width of 0 is allowed.
        return tag.Size > 0 && tag.Width >= 0;
    }

    /// <summary>
    /// The range also keeps out NaN and infinity, which TryParse accepts; the invariant culture
    /// reads 1.5 alike on every machine.
    /// </summary>
    static bool TryNumber(ReadOnlySpan<char> text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && number is >= 0 and <= 10_000;
}
