namespace ContentTool;

/// <summary>One row of a table source: its leading words and its "name=value" pairs, with the defaults of the file filled in.</summary>
public sealed class SourceRow(string file, int line)
{
    readonly Dictionary<string, string> values = [];
    readonly HashSet<string> asked = [];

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

    public ContentException Wrong(string message) => new(file, line, message);

    internal void Set(string name, string value)
    {
        if (!values.TryAdd(name, value)) throw Wrong($"\"{name}\" is given twice");
    }

    internal void Default(string name, string value) => values.TryAdd(name, value);
}
