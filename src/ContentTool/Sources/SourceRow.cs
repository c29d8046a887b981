namespace ContentTool;

/// <summary>One row of a table source: its leading words and its "name=value" pairs, with the defaults of the file filled in.</summary>
public sealed class SourceRow(string file, int line)
{
    readonly Dictionary<string, string> values = [];
    readonly HashSet<string> asked = [];
    /// <summary>Where the values stand that the row has from a "default".</summary>
    Dictionary<string, int>? defaults;

    /// <summary>What stands before the first pair: the number of a text, the target and the kind of a rule.</summary>
    public List<string> Words { get; } = [];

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
        values.Remove(name);
        return this;
    }

    public string Place => $"{file}({line})";

    /// <summary>Where the value of a name stands: the row's own line, or that of its default.</summary>
    public string PlaceOf(string name) => $"{file}({LineOf(name)})";
    int LineOf(string name) => defaults?.GetValueOrDefault(name, line) ?? line;

    public ContentException Wrong(string message) => new(file, line, message);

    /// <summary>What is wrong with the value of one name.</summary>
    public ContentException Wrong(string name, string message) => new(file, LineOf(name), message);

    internal void Set(string name, string value)
    {
        if (!values.TryAdd(name, value)) throw Wrong($"\"{name}\" is given twice");
    }

    internal void Default(string name, string value, int? at = null)
    {
        if (values.TryAdd(name, value) && at is { } known) (defaults ??= [])[name] = known;
    }
}
