/*
 * Turns the text of a table source into rows and computes the expressions in braces.
 * TableText.Read goes line by line: Split cuts a line into tokens, Runs tells how often the line
 * is repeated, Fill replaces the braces with the help of Arithmetic, and each pass yields a new
 * SourceRow. Defaults gathered from earlier lines are added last, where the row has no value of
 * its own. A SourceRow also remembers which names its readers asked for, so Unknown is meaningful
 * only after they are done. Mistakes end the reading with a ContentException that carries file and
 * line.
 */
using System.Globalization;
using System.Text;

namespace ContentTool;

/// <summary>One row of a table source: its leading words and its "name=value" pairs, with the defaults of the file filled in.</summary>
public sealed class SourceRow(string file, int line)
{
    /// <summary>
    /// Holds the row's own pairs and the defaults alike; afterwards nothing tells them apart.
    /// </summary>
    readonly Dictionary<string, string> values = [];
    /// <summary>
    /// Grows with each Find, also for names the row doesn't have.
    /// </summary>
    readonly HashSet<string> asked = [];

    /// <summary>What stands before the first pair: the number of a text, the target and the kind of a rule.</summary>
    public List<string> Words { get; } = [];

    /// <summary>
    /// Asking has an effect: the name no longer counts as unknown. Null means that the name is
    /// missing, while "name=" with nothing behind it gives an empty text.
    /// </summary>
    public string? Find(string name)
    {
        asked.Add(name);
        return values.GetValueOrDefault(name);
    }

    public IEnumerable<string> Names => values.Keys;

    /// <summary>Names that nobody asked for.</summary>
    public IEnumerable<string> Unknown => values.Keys.Where(name => !asked.Contains(name));

    /// <summary>The row without a name that its reader has dealt with.</summary>
    public SourceRow Without(string name)
    {
        // Changes this row and returns the same one, so the name is gone for later readers too.
        values.Remove(name);
        return this;
    }

    /// <summary>
    /// Only makes the exception, so that a caller can throw it or use just its message.
    /// </summary>
    public ContentException Wrong(string message) => new(file, line, message);

    internal void Set(string name, string value)
    {
        if (!values.TryAdd(name, value)) throw Wrong($"\"{name}\" is given twice");
    }

    /// <summary>
    /// Keeps a value that is already there. It has to run after the calls of Set, which would
    /// otherwise take the row's own value for a second one and throw.
    /// </summary>
    internal void Default(string name, string value) => values.TryAdd(name, value);
}

/// <summary>Reads sources with one row a line:
/// <c>npcId=2001 name="Slime"</c>; <c>default scale=10000</c> for all rows that follow; <c>level={1..120} lvUpExp={n*n*40}</c>
/// repeats a row with n running through the range; <c>#</c> begins a comment.</summary>
public static class TableText
{
    /// <summary>
    /// Rows are made while the caller enumerates: a mistake in a later line shows only after the
    /// rows before it have been handed out.
    /// </summary>
    public static IEnumerable<SourceRow> Read(string text, string file)
    {
        var defaults = new List<(string Name, string Value)>();
        int number = 0;
        foreach (var line in text.Split('\n'))
        {
            // Empty lines and comments count as well, so the number matches the line in an editor.
            number++;
            var tokens = Split(line, file, number);
            if (tokens.Count == 0) continue;
            // Only the bare word begins a line of defaults. A quoted "default" or a pair
            // "default=1" belongs to an ordinary row.
            if (tokens[0] is { Name: null, Value: "default", Quoted: false })
            {
                foreach (var (name, value, _) in tokens.Skip(1))
                {
                    if (name == null) throw new ContentException(file, number, $"\"{value}\" is no default");
                    // A later default replaces an earlier one of that name, for the rows below it;
                    // rows already yielded keep theirs.
                    defaults.RemoveAll(other => other.Name == name);
                    defaults.Add((name, value));
                }
                continue;
            }
            // Runs at least once: without a range n is null, and braces in the values stay as they
            // are.
            foreach (var (n, range) in Runs(tokens, file, number))
            {
                var row = new SourceRow(file, number);
                foreach (var (name, value, _) in tokens)
                {
                    string filled = n == null ? value : Fill(value, n.Value, range, row);
                    if (name == null) row.Words.Add(filled);
                    else row.Set(name, filled);
                }
                // Defaults are kept unfilled and computed for each row: "default hp={n*10}" gives
                // 30 in the row with n=3.
                foreach (var (name, value) in defaults) row.Default(name, n == null ? value : Fill(value, n.Value, range, row));
                yield return row;
            }
        }
    }

    /// <summary>The values through which n runs: none when no token holds a range.</summary>
    static IEnumerable<(long? N, string Range)> Runs(List<(string? Name, string Value, bool Quoted)> tokens, string file, int line)
    {
        string? range = null;
        foreach (var (_, value, _) in tokens)
            foreach (var expression in Expressions(value))
                if (expression.Contains(".."))
                {
                    // The same range may stand in several values and runs once: "id={1..3}
                    // level={1..3}" makes three rows, not nine.
                    if (range != null && range != expression) throw new ContentException(file, line, "one row can hold one range");
                    range = expression;
                }
        if (range == null)
        {
            yield return (null, "");
            yield break;
        }
        var ends = range.Split("..");
        // Both ends belong to the range, so "5..5" gives one row and "1..120" gives 120. The limit
        // on the distance keeps a slip of the pen from making endless rows.
        if (ends.Length != 2 || !long.TryParse(ends[0], out long from) || !long.TryParse(ends[1], out long to) || to < from || to - from > 1_000_000)
            throw new ContentException(file, line, $"{{{range}}} is no range");
        for (long n = from; n <= to; n++) yield return (n, range);
    }

    static IEnumerable<string> Expressions(string value)
    {
        for (int from = value.IndexOf('{'); from >= 0; from = value.IndexOf('{', from + 1))
        {
            int to = value.IndexOf('}', from);
            // A brace that is never closed is plain text, here as in Fill.
            if (to < 0) yield break;
            yield return value[(from + 1)..to];
        }
    }

    /// <summary>
    /// Replaces each pair of braces and copies what lies between: with n=3, "lv{n}_{n*n*40}"
    /// becomes "lv3_360".
    /// </summary>
    static string Fill(string value, long n, string range, SourceRow row)
    {
        if (!value.Contains('{')) return value;
        var filled = new StringBuilder();
        int at = 0;
        while (at < value.Length)
        {
            int from = value.IndexOf('{', at), to = from < 0 ? -1 : value.IndexOf('}', from);
            if (to < 0) break;
            string expression = value[(from + 1)..to];
            filled.Append(value, at, from - at);
            try
            {
                // The range itself stands for n and has to be caught here, since Arithmetic can't
                // read "..".
                filled.Append((expression == range ? n : Arithmetic.Compute(expression, n)).ToString(CultureInfo.InvariantCulture));
            }
            catch (FormatException e)
            {
                // Arithmetic knows no file or line, so the row adds them.
                throw row.Wrong(e.Message);
            }
            at = to + 1;
        }
        return filled.Append(value, at, value.Length - at).ToString();
    }

    /// <summary>
    /// Name is null for a word without "=". An unquoted value ends at the first space, so "{n * 2}"
    /// has to stand in quotation marks, while "{n*2}" needs none.
    /// </summary>
    static List<(string? Name, string Value, bool Quoted)> Split(string line, string file, int number)
    {
        var tokens = new List<(string?, string, bool)>();
        int at = 0;
        while (true)
        {
            while (at < line.Length && char.IsWhiteSpace(line[at])) at++;
            // A # begins a comment only where a token would start; inside a word or value, as in
            // "a#b", it is kept.
            if (at == line.Length || line[at] == '#') return tokens;
            int start = at;
            while (at < line.Length && !char.IsWhiteSpace(line[at]) && line[at] is not ('=' or '"')) at++;
            string? name = null;
            if (at < line.Length && line[at] == '=')
            {
                name = line[start..at];
                if (name.Length == 0) throw new ContentException(file, number, "a name is missing before \"=\"");
                start = ++at;
            }
            if (at < line.Length && line[at] == '"')
            {
                // After "=" the start has moved up to the mark, so the two differ only when a word
                // without "=" runs into it, as in ab"c".
                if (at != start) throw new ContentException(file, number, "a quotation mark stands inside a word");
                tokens.Add((name, Quoted(line, ref at, file, number), true));
                continue;
            }
            while (at < line.Length && !char.IsWhiteSpace(line[at])) at++;
            tokens.Add((name, line[start..at], false));
        }
    }

    /// <summary>\" and \\ stand for themselves; any other backslash stays, since the client reads "\n" as a line break.</summary>
    static string Quoted(string line, ref int at, string file, int number)
    {
        // "at" comes in on the opening mark and leaves just behind the closing one, where Split
        // goes on.
        var text = new StringBuilder();
        for (at++; at < line.Length; at++)
        {
            if (line[at] == '"')
            {
                at++;
                return text.ToString();
            }
            if (line[at] == '\\' && at + 1 < line.Length && line[at + 1] is '"' or '\\') at++;
            text.Append(line[at]);
        }
        throw new ContentException(file, number, "the closing quotation mark is missing");
    }
}

/// <summary>Whole numbers, n, brackets and + - * / %.</summary>
public static class Arithmetic
{
    /// <summary>
    /// Sum calls Product and Product calls Factor, which gives * / % their precedence: "2+3*n" with
    /// n=4 is 14. Anything left over at the end makes the whole expression wrong. A result of + - *
    /// too large for long throws an OverflowException instead of wrapping round.
    /// </summary>
    public static long Compute(string expression, long n)
    {
        int at = 0;
        long value = Sum(expression, ref at, n);
        return at == expression.Length ? value : throw Wrong(expression);
    }

    static long Sum(string text, ref int at, long n)
    {
        long value = Product(text, ref at, n);
        while (Next(text, ref at) is '+' or '-') value = text[at++] == '+' ? checked(value + Product(text, ref at, n)) : checked(value - Product(text, ref at, n));
        return value;
    }

    /// <summary>
    /// Works from left to right on whole numbers, and division drops the fraction: "7/2*2" is 6.
    /// </summary>
    static long Product(string text, ref int at, long n)
    {
        long value = Factor(text, ref at, n);
        while (Next(text, ref at) is '*' or '/' or '%')
        {
            char sign = text[at++];
            long other = Factor(text, ref at, n);
            if (sign != '*' && other == 0) throw new FormatException($"{{{text}}} divides by 0");
            value = sign switch { '*' => checked(value * other), '/' => value / other, _ => value % other };
        }
        return value;
    }

    /// <summary>
    /// A minus binds to the next factor alone and may be repeated. Where none of the signs fits and
    /// no digit follows, as after "3+", the empty number fails to parse and is reported.
    /// </summary>
    static long Factor(string text, ref int at, long n)
    {
        char next = Next(text, ref at);
        if (next == '-')
        {
            at++;
            return -Factor(text, ref at, n);
        }
        if (next == 'n')
        {
            at++;
            return n;
        }
        if (next == '(')
        {
            at++;
            long value = Sum(text, ref at, n);
            if (Next(text, ref at) != ')') throw Wrong(text);
            at++;
            return value;
        }
        int start = at;
        while (at < text.Length && char.IsAsciiDigit(text[at])) at++;
        return long.TryParse(text.AsSpan(start, at - start), out long number) ? number : throw Wrong(text);
    }

    /// <summary>
    /// Skips blanks but doesn't consume the sign it returns; callers move on themselves. The end
    /// gives '\0', which matches no sign and so ends their loops.
    /// </summary>
    static char Next(string text, ref int at)
    {
        while (at < text.Length && text[at] == ' ') at++;
        return at < text.Length ? text[at] : '\0';
    }

    static FormatException Wrong(string text) => new($"{{{text}}} can't be computed");
}
