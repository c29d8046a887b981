/*
 * Computes small formulas and fills them into texts. Compute goes down from Sum through Product to
 * Factor, which returns to Sum for brackets; this is how * binds tighter than +. All of them move
 * one shared position through the text.
 */
using System.Globalization;
using System.Text;

namespace ContentTool;

/// <summary>Whole numbers, n, brackets and + - * / %.</summary>
public static class Arithmetic
{
    /// <summary>Puts values in the place of "{expressions}"; one without a value stays as it stands.</summary>
    public static string Fill(string text, Func<string, long?> value)
    {
        if (!text.Contains('{')) return text;
        var filled = new StringBuilder();
        int at = 0;
        // A "{" without a later "}" ends the loop and stays as text. Values put in are not
        // searched again.
        while (text.IndexOf('{', at) is >= 0 and var from && text.IndexOf('}', from) is >= 0 and var to)
        {
            filled.Append(text, at, from - at);
            if (value(text[(from + 1)..to]) is { } number) filled.Append(CultureInfo.InvariantCulture, $"{number}");
            else filled.Append(text, from, to - from + 1);
            at = to + 1;
        }
        return filled.Append(text, at, text.Length - at).ToString();
    }

    public static long Compute(string expression, long n)
    {
        int at = 0;
        long value = Sum(expression, ref at, n);
        // Whatever is left over is an error, so "2 3" fails instead of giving 2.
        return at == expression.Length ? value : throw Wrong(expression);
    }

    static long Sum(string text, ref int at, long n)
    {
        long value = Product(text, ref at, n);
        while (Next(text, ref at) is '+' or '-') value = text[at++] == '+' ? checked(value + Product(text, ref at, n)) : checked(value - Product(text, ref at, n));
        return value;
    }

    static long Product(string text, ref int at, long n)
    {
        long value = Factor(text, ref at, n);
        while (Next(text, ref at) is '*' or '/' or '%')
        {
            char sign = text[at++];
            long other = Factor(text, ref at, n);
            if (sign != '*' && other == 0) throw new FormatException($"{{{text}}} divides by 0");
            // Division cuts towards 0 and the remainder keeps the left sign: -7/2 is -3 and -7%2
            // is -1.
            value = sign switch { '*' => checked(value * other), '/' => value / other, _ => value % other };
        }
        return value;
    }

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
        // Without digits the span is empty and parsing fails, which is how "1+" is caught.
        return long.TryParse(text.AsSpan(start, at - start), out long number) ? number : throw Wrong(text);
    }

    static char Next(string text, ref int at)
    {
        while (at < text.Length && text[at] == ' ') at++;
        // The zero character at the end equals no sign, so callers need no check of the length.
        return at < text.Length ? text[at] : '\0';
    }

    static FormatException Wrong(string text) => new($"{{{text}}} can't be computed");
}
