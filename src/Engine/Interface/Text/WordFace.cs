namespace Engine;

/// <summary>
/// Characters that show as whole words, as the picture letters of floating texts do; what it lacks comes from the faces behind.
/// A file of it has a line for each: the character, a blank, the word, in which underscores are blanks. A character alone shows nothing.
/// </summary>
sealed class WordFace(Font letters, (float Ascent, float Descent) measures) : FontFace
{
    readonly Dictionary<int, string> words = [];

    public override (float Ascent, float Descent) Measures => measures;

    public void Read(string text)
    {
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            if (line.Length == 1 || line[1] == ' ') words[line[0]] = line.Length == 1 ? "" : line[2..].Replace('_', ' ');
    }

    public override bool Has(int codepoint) => words.ContainsKey(codepoint);

    static FontStyle Style(bool bold) => bold ? FontStyle.Bold : FontStyle.Normal;

    public override GlyphShape Shape(int codepoint, int size, bool bold)
    {
        float pen = 0, minX = float.MaxValue, minY = float.MaxValue, maxX = float.MinValue, maxY = float.MinValue;
        foreach (var letter in words[codepoint])
        {
            var shape = letters.Shape(letter, size, Style(bold));
            if (!shape.IsEmpty)
            {
                (minX, maxX) = (Math.Min(minX, pen + shape.MinX), Math.Max(maxX, pen + shape.MaxX));
                (minY, maxY) = (Math.Min(minY, shape.MinY), Math.Max(maxY, shape.MaxY));
            }
            pen += shape.Advance;
        }
        return maxX < minX ? new(pen, 0, 0, 0, 0) : new(pen, minX, minY, maxX, maxY);
    }

    public override void Paint(int codepoint, int size, bool bold, Span<byte> target, int width, int height, int stride)
    {
        var whole = Shape(codepoint, size, bold);
        var pen = -whole.MinX;
        foreach (var letter in words[codepoint])
        {
            var glyph = letters.Find(letter, size, Style(bold));
            var shape = glyph.Shape;
            if (!shape.IsEmpty)
            {
                int wide = (int)(shape.MaxX - shape.MinX), high = (int)(shape.MaxY - shape.MinY);
                var box = new byte[wide * high];
                glyph.Face.Paint(glyph.Codepoint, size, glyph.Bold, box, wide, high, wide);
                // Boxes of neighbours may overlap.
                for (var y = 0; y < high; y++)
                {
                    var row = target[(((int)(whole.MaxY - shape.MaxY) + y) * stride)..];
                    for (int x = 0, at = (int)(pen + shape.MinX); x < wide; x++) row[at + x] = Math.Max(row[at + x], box[y * wide + x]);
                }
            }
            pen += shape.Advance;
        }
    }
}
