/*
 * Reads the text values of one source row as strings, colours, numbers and sizes, with a fallback
 * for each name that is absent. A value that is there but can't be read throws the row's error
 * instead of taking the fallback. End belongs after the reads, for it throws on the first name
 * that the row then lists as unknown.
 */
using System.Globalization;
using Engine;

namespace ContentTool;

/// <summary>The values of one rule of art/, read as the kinds that generators need.</summary>
sealed class ArtRule(SourceRow row, IReadOnlyDictionary<string, MadeModel>? models = null)
{
    /// <summary>A generated model by its path.</summary>
    public MadeModel Model(string path) => models?.GetValueOrDefault(path) ?? throw row.Wrong($"There is no model \"{path}\"");

    public string Text(string name, string otherwise = "") => row.Find(name) ?? otherwise;
    public bool Has(string name) => row.Find(name) != null;

    public Color Color(string name, string otherwise) =>
        Color32.TryParse(row.Find(name) ?? otherwise, out var color) ? color : throw row.Wrong(name, $"{name} is no colour");

    /// <summary>
    /// Has has already found the name, so the empty fallback is not used.
    /// </summary>
    public Color? ColorOrNone(string name) => Has(name) ? Color(name, "") : null;

    public float Number(string name, float otherwise) => row.Find(name) is not { } text ? otherwise
        : float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : throw row.Wrong(name, $"{name} is no number");

    public (int Width, int Height) Size(int width, int height)
    {
        if (row.Find("size") is not { } text) return (width, height);
        string[] parts = text.Split('x');
        // parts[^1] is the last part, so "64" gives 64 by 64 and "64x32" gives 64 by 32.
        if (!int.TryParse(parts[0], out width) || !int.TryParse(parts[^1], out height) || width is < 1 or > 2048 || height is < 1 or > 2048)
            throw row.Wrong("a size is written 64 or 64x32");
        return (width, height);
    }

    public ContentException Wrong(string message) => row.Wrong(message);

    /// <summary>A value that nobody asked for is a mistake.</summary>
    public void End(string kind)
    {
        foreach (string name in row.Unknown) throw row.Wrong(name, $"A {kind} has no \"{name}\"");
    }
}
