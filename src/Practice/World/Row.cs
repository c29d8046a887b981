/*
 * Turns lines of text into rows of words and named values. Load and Table both skip blank lines
 * and those that begin with #, and hand the rest to Parse, which lets Split cut them. Load yields
 * rows unchecked as they are read, while Table reads all and throws at the first mistake. Values
 * stay text until Number or Int converts them.
 */
using System.Globalization;
using System.Text;

namespace Practice;

/// <summary>One line of a data file: a word or two, then key=value pairs; texts with blanks stand in double quotes.</summary>
public sealed class Row
{
    readonly Dictionary<string, string> values = [];

    public List<string> Words { get; } = [];

    /// <summary>
    /// A missing key reads as empty text; only Has tells it from an empty value.
    /// </summary>
    public string this[string key] => values.GetValueOrDefault(key, "");

    public bool Has(string key) => values.ContainsKey(key);

    public IReadOnlyCollection<string> Names => values.Keys;

    /// <summary>This row, with the values of another one added.</summary>
    public Row With(Row other)
    {
        // Changes this row itself: the other's values win, and its words are left out.
        foreach (var (key, value) in other.values) values[key] = value;
        return this;
    }

    /// <summary>
    /// The fallback also serves for text that is no number.
    /// </summary>
    public double Number(string key, double otherwise = 0) =>
        double.TryParse(this[key], CultureInfo.InvariantCulture, out var n) ? n : otherwise;

    /// <summary>
    /// Cuts the fraction: 2.9 gives 2.
    /// </summary>
    public int Int(string key, int otherwise = 0) => (int)Number(key, otherwise);

    public static IEnumerable<Row> Load(string path)
    {
        if (!File.Exists(path)) yield break;
        foreach (var line in File.ReadLines(path))
        {
            var text = line.Trim();
            if (text.Length > 0 && text[0] != '#') yield return Parse(text);
        }
    }

    /// <summary>The rows of a hand-written table, each of which has to be as <see cref="ServerFields"/> says.</summary>
    public static List<Row> Table(string path)
    {
        var rows = new List<Row>();
        if (!File.Exists(path)) return rows;
        // Shared by all rows, so that a key given twice is noticed.
        var known = new HashSet<string>();
        var number = 0;
        foreach (var line in File.ReadLines(path))
        {
            // Skipped lines count too, so the number in the error is that of the line in the file.
            number++;
            if (line.Trim() is not { Length: > 0 } text || text[0] == '#') continue;
            rows.Add(Parse(text));
            if (ServerFields.Mistakes(Path.GetFileNameWithoutExtension(path), rows[^1].Words, rows[^1].Names, name => rows[^1][name], known).FirstOrDefault() is { } mistake)
                throw new FormatException($"{path}({number}): {mistake}");
        }
        return rows;
    }

    public static Row Parse(string text)
    {
        var row = new Row();
        foreach (var piece in Split(text))
        {
            var equals = piece.IndexOf('=');
            // Only the first = divides: a=b=c gives a the value b=c. A repeated key keeps its last
            // value.
            if (equals > 0 && piece[..equals].All(c => char.IsLetterOrDigit(c) || c == '_'))
                row.values[piece[..equals]] = piece[(equals + 1)..];
            else row.Words.Add(piece);
        }
        return row;
    }

    /// <summary>Cuts at blanks outside double quotes; the quotes go.</summary>
    public static List<string> Split(string text)
    {
        var pieces = new List<string>();
        var piece = new StringBuilder();
        var quoted = false;
        // Tells an empty quoted piece, which counts, from a mere run of blanks.
        var any = false;
        foreach (var c in text)
        {
            if (c == '"')
            {
                // Quotes may open inside a piece: name="Old Man" becomes name=Old Man, in one
                // piece.
                quoted = !quoted;
                any = true;
            }
            else if (char.IsWhiteSpace(c) && !quoted)
            {
                if (any) pieces.Add(piece.ToString());
                piece.Clear();
                any = false;
            }
            else
            {
                piece.Append(c);
                any = true;
            }
        }
        if (any) pieces.Add(piece.ToString());
        return pieces;
    }
}
