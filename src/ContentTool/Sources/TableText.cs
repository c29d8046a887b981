/*
 * Turns the text of a table source into rows, lazily and one line at a time. Read hands each line
 * to Rows together with one shared list of defaults, so a "default" line acts only on the lines
 * below it. Rows cuts the line into tokens with Split, asks Runs for the values of n and builds a
 * SourceRow for each, while Fill works out what stands in braces. A line that can't be read raises
 * a ContentException with file and line, which Read passes on or, given a listener, reports before
 * it goes to the next line.
 */
using System.Text;

namespace ContentTool;

/// <summary>Reads sources with one row a line:
/// <c>npcId=2001 name="Slime"</c>; <c>default scale=10000</c> for all rows that follow; <c>level={1..120} lvUpExp={n*n*40}</c>
/// repeats a row with n running through the range; <c>#</c> begins a comment.</summary>
public static class TableText
{
    /// <param name="wrong">Hears of the lines that can't be read, and the others go on; without it the first one ends all.</param>
    public static IEnumerable<SourceRow> Read(string text, string file, Action<string>? wrong = null)
    {
        var defaults = new List<(string Name, string Value, int Line)>();
        int number = 0;
        foreach (string line in text.Split('\n'))
        {
            List<SourceRow> rows = [];
            try
            {
                // The rows of a line are gathered first because C# allows no yield return inside a
                // try with a catch. The number goes up before the line is parsed, so a line that
                // fails is still counted.
                rows.AddRange(Rows(line, file, ++number, defaults));
            }
            catch (ContentException e) when (wrong != null)
            {
                wrong(e.Message);
            }
            foreach (var row in rows) yield return row;
        }
    }

    static IEnumerable<SourceRow> Rows(string line, string file, int number, List<(string Name, string Value, int Line)> defaults)
    {
        var tokens = Split(line, file, number);
        if (tokens.Count == 0) yield break;
        // Only a bare first word switches to defaults; "default" in quotation marks is an ordinary
        // word of a row.
        if (tokens[0] is { Name: null, Value: "default", Quoted: false })
        {
            foreach (var (name, value, _) in tokens.Skip(1))
            {
                if (name == null) throw new ContentException(file, number, $"\"{value}\" is no default");
                // A later default replaces the earlier one of that name and brings its own line
                // number, which SourceRow uses to say where the value stands.
                defaults.RemoveAll(other => other.Name == name);
                defaults.Add((name, value, number));
            }
            yield break;
        }
        // level={1..3} lvUpExp={n*n*40} gives three rows with 40, 160 and 360. A line without a
        // range gives one row, with n null and its braces left as text.
        foreach (var (n, range) in Runs(tokens, file, number))
        {
            var row = new SourceRow(file, number);
            foreach (var (name, value, _) in tokens)
            {
                string filled = n == null ? value : Fill(value, n.Value, range, row);
                if (name == null) row.Words.Add(filled);
                else row.Set(name, filled);
            }
            // Has to follow the row's own pairs: Default passes over a name that is already there,
            // whereas Set would throw if a default had taken the name first.
            foreach (var (name, value, at) in defaults) row.Default(name, n == null ? value : Fill(value, n.Value, range, row), at);
            yield return row;
        }
    }

    /// <summary>The rows of a table of the client; none where it has no source.</summary>
    internal static IEnumerable<SourceRow> Rows(BuildContext build, string table)
    {
        string source = $"tables/{table}.tbl";
        return build.Sources.Find(source) == null ? [] : build.Rows(source);
    }

    /// <summary>The values through which n runs: none when no token holds a range.</summary>
    static IEnumerable<(long? N, string Range)> Runs(List<(string? Name, string Value, bool Quoted)> tokens, string file, int line)
    {
        string? range = null;
        foreach (var (_, value, _) in tokens)
            foreach (string expression in Expressions(value))
                if (expression.Contains(".."))
                {
                    // The same range may stand in several tokens, which then run together; two
                    // different ones are refused.
                    if (range != null && range != expression) throw new ContentException(file, line, "one row can hold one range");
                    range = expression;
                }
        if (range == null)
        {
            yield return (null, "");
            yield break;
        }
        string[] ends = range.Split("..");
        // Both ends belong to the range, so {5..5} gives one row.
        if (ends.Length != 2 || !long.TryParse(ends[0], out long from) || !long.TryParse(ends[1], out long to) || to < from || to - from > 1_000_000)
            throw new ContentException(file, line, $"{{{range}}} is no range");
        for (long n = from; n <= to; n++) yield return (n, range);
    }

    static IEnumerable<string> Expressions(string value)
    {
        for (int from = value.IndexOf('{'); from >= 0; from = value.IndexOf('{', from + 1))
        {
            int to = value.IndexOf('}', from);
            if (to < 0) yield break;
            yield return value[(from + 1)..to];
        }
    }

    static string Fill(string value, long n, string range, SourceRow row)
    {
        try
        {
            // The text of the range stands for n itself; other expressions are computed from n. A
            // failure there becomes an error at the row's line.
            return Arithmetic.Fill(value, expression => expression == range ? n : Arithmetic.Compute(expression, n));
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            throw row.Wrong(e.Message);
        }
    }

    static List<(string? Name, string Value, bool Quoted)> Split(string line, string file, int number)
    {
        var tokens = new List<(string?, string, bool)>();
        int at = 0;
        while (true)
        {
            while (at < line.Length && char.IsWhiteSpace(line[at])) at++;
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
                if (at != start) throw new ContentException(file, number, "a quotation mark stands inside a word");
                tokens.Add((name, Quoted(line, ref at, file, number), true));
                continue;
            }
            while (at < line.Length && !char.IsWhiteSpace(line[at])) at++;
            // Only white space ends an unquoted value: a=b#c keeps "b#c", and a= gives an empty
            // value. A # begins a comment only where a token would start.
            tokens.Add((name, line[start..at], false));
        }
    }

    /// <summary>\" and \\ stand for themselves; any other backslash stays, since the client reads "\n" as a line break.</summary>
    static string Quoted(string line, ref int at, string file, int number)
    {
        var text = new StringBuilder();
        // Enters with at on the opening quotation mark and leaves it just behind the closing one,
        // where Split goes on.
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
