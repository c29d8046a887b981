/*
 * Expands ranges in place, in the tree it is given. Expand walks the children and puts copies
 * where a child has a range, filling n into each copy before it expands the ranges further inside.
 * A range on the element passed in is not looked at, only those below it.
 */
using Engine;

namespace ContentTool;

/// <summary>Copies an element for each number of its range: repeat="0..4" name="item{n}" at="{n*100-200},-20".</summary>
public static class Repeater
{
    public static void Expand(TemplateElement element)
    {
        for (int i = 0; i < element.Children.Count; i++)
        {
            var child = element.Children[i];
            if (child["repeat"] is not { } range)
            {
                Expand(child);
                continue;
            }
            string[] ends = range.Split("..");
            if (ends.Length != 2 || !int.TryParse(ends[0], out int from) || !int.TryParse(ends[1], out int to) || to < from || to - from > 10000)
                throw new ContentException(child.File, child.Line, $"repeat=\"{range}\" is no range");
            // Cleared before copying, so that no copy carries the range along.
            child["repeat"] = null;
            element.Children.RemoveAt(i);
            for (int n = from; n <= to; n++)
            {
                var copy = child.Copy();
                Fill(copy, n);
                Expand(copy);
                element.Children.Insert(i + n - from, copy);
            }
            // Steps over the copies, which are already expanded: with 0..4 at index 2 they take 2
            // to 6, and the loop goes on at 7.
            i += to - from;
        }
    }

    static void Fill(TemplateElement element, long n)
    {
        for (int i = 0; i < element.Attributes.Count; i++)
        {
            var (key, value) = element.Attributes[i];
            element.Attributes[i] = new(key, Fill(value, n, element));
        }
        element.Text = Fill(element.Text, n, element);
        // An inner range has an n of its own.
        foreach (var child in element.Children)
            if (child["repeat"] == null) Fill(child, n);
    }

    // Only what names n is arithmetic; "{0}" stays a place for text.
    static string Fill(string text, long n, TemplateElement element)
    {
        try
        {
            // With n = 4, "{n*100-200},-20" becomes "200,-20". Any letter n inside the braces
            // makes the expression arithmetic.
            return Arithmetic.Fill(text, expression => expression.Contains('n') ? Arithmetic.Compute(expression, n) : null);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            throw new ContentException(element.File, element.Line, e.Message);
        }
    }
}
