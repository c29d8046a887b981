using System.Text;
using System.Xml;
using Engine;

namespace ContentTool;

/// <summary>What the steps of one build share: the sources, the project files made so far, and the errors.</summary>
public sealed class BuildContext
{
    readonly List<string> errors = [], made = [];
    readonly HashSet<string> placed = [];
    readonly Dictionary<string, string> exact = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, List<string>> stems = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<string> doubts = [];
    Dictionary<string, string>? scripts;

    public BuildContext(SourceTree sources, BuildOptions options)
    {
        (Sources, Options) = (sources, options);
        Folder = Path.GetFullPath(options.Target);
        Code = new(PathOf("kept/code"));
    }

    public SourceTree Sources { get; }
    public BuildOptions Options { get; }
    public string Folder { get; }

    internal KnownCode Code { get; }

    /// <summary>Templates made by code, by path without extension; sources may place them with "use".</summary>
    public Dictionary<string, TemplateElement> MadeTemplates { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Objects made by code that join a scene, by its path below scenes/.</summary>
    public Dictionary<string, List<TemplateElement>> SceneParts { get; } = [];

    /// <summary>What was read of the server's tables, by their name.</summary>
    internal Dictionary<string, IReadOnlyList<SourceRow>> ServerRows { get; } = [];

    internal IReadOnlyList<(string File, System.Xml.Linq.XElement Root)>? Documents { get; set; }

    /// <summary>All scripts, as the checks search them.</summary>
    internal IReadOnlyDictionary<string, string> Scripts => scripts ??= Sources.Files("", ".lua").ToDictionary(file => file, file => ScriptText.Plain(Sources.Read(file)));

    /// <summary>Generated models by path below the folder of creatures, for pictures that show them.</summary>
    internal Dictionary<string, MadeModel> Models { get; } = [];

    /// <summary>The rules of all files "art/NAME*.txt".</summary>
    internal List<SourceRow> ArtRules(string name)
    {
        List<SourceRow> rules = [.. Sources.Files("art", ".txt").Where(file => Path.GetFileName(file).StartsWith(name, StringComparison.Ordinal)).SelectMany(Rows)];
        foreach (var same in rules.Where(row => row.Words.Count > 0).GroupBy(row => row.Words[0]))
            foreach (var row in same.Skip(1)) Error(row.Wrong($"\"{same.Key}\" is made twice").Message);
        return rules;
    }

    /// <summary>The rows of a source. Lines that can't be read are reported.</summary>
    internal IEnumerable<SourceRow> Rows(string file) => TableText.Read(Sources.Read(file), file, Error);

    public string PathOf(string file) => Path.Combine(Folder, file);

    /// <summary>Where a file of the output belongs that the caller writes by itself.</summary>
    public string Place(string path)
    {
        string full = Path.GetFullPath(PathOf(path));
        if (!full.StartsWith(Folder + Path.DirectorySeparatorChar, StringComparison.Ordinal))
            throw new ContentException($"\"{path}\" leads out of the output folder");
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        if (placed.Add(path)) made.Add(path);
        return full;
    }

    /// <summary>All files that this build has placed, in their order.</summary>
    internal IReadOnlyList<string> Made => made;
    internal bool HasMade(string path) => placed.Contains(path);
    internal int ErrorCount => errors.Count;

    /// <summary>Takes away what an earlier build left below a folder of the output.</summary>
    internal void Sweep(string folder, IEnumerable<string> stays, string? except = null)
    {
        if (!Directory.Exists(PathOf(folder))) return;
        var kept = stays.ToHashSet();
        foreach (string file in Directory.EnumerateFiles(PathOf(folder), "*", SearchOption.AllDirectories))
        {
            string path = Path.GetRelativePath(Folder, file).Replace('\\', '/');
            if (!kept.Contains(path) && (except == null || !path.StartsWith(except, StringComparison.Ordinal))) File.Delete(file);
        }
    }

    /// <summary>Writes a project file ("Assets/UITexture/common/panel.png") with what its loader has to know.</summary>
    public void Write(string path, ReadOnlySpan<byte> bytes, params ReadOnlySpan<(string Key, string Value)> settings)
    {
        WriteFile(path, bytes);
        if (settings.Length > 0)
        {
            var text = new StringBuilder();
            foreach (var (key, value) in settings) text.Append(key).Append('=').Append(value).Append('\n');
            WriteFile(path + ".set", Encoding.UTF8.GetBytes(text.ToString()));
        }
        Announce(path);
    }

    public void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Makes a project file known that another step has written or will write.</summary>
    public void Announce(string path)
    {
        exact[path] = path;
        string stem = path[..^Path.GetExtension(path).Length];
        if (!stems.TryGetValue(stem, out var twins)) stems[stem] = twins = [];
        if (!twins.Contains(path)) twins.Add(path);
    }

    /// <summary>Any file of the output: "app/Android/cfg/cfg.txt".</summary>
    public void WriteFile(string path, ReadOnlySpan<byte> bytes)
    {
        string full = Place(path);
        // A file that holds this already keeps its time, by which the client and later steps know what is new.
        if (new FileInfo(full) is { Exists: true } old && old.Length == bytes.Length && bytes.SequenceEqual(File.ReadAllBytes(full))) return;
        File.WriteAllBytes(full, bytes);
    }

    /// <summary>
    /// The project file that a reference means. It may leave out the extension and "Assets/" or "Resources/";
    /// pictures of the interface lie outside the resources folder.
    /// </summary>
    public string? Resolve(string reference, params ReadOnlySpan<string> extensions)
    {
        string rest = WithoutRoot(reference);
        foreach (string candidate in (ReadOnlySpan<string>)[reference, "Assets/" + rest, "Assets/Resources/" + rest])
        {
            if (exact.TryGetValue(candidate, out string? found)) return found;
            if (!stems.TryGetValue(candidate, out var twins)) continue;
            if (extensions.Length == 0) return twins[0];
            foreach (string twin in twins)
                if (extensions.Contains(Path.GetExtension(twin).ToLowerInvariant())) return twin;
        }
        return null;
    }

    /// <summary>A project path as short as references may write it.</summary>
    internal static string WithoutRoot(string path)
    {
        foreach (string root in (ReadOnlySpan<string>)["Assets/", "Resources/"])
            if (path.StartsWith(root, StringComparison.Ordinal)) path = path[root.Length..];
        return path;
    }

    public void Error(TemplateError error) => errors.Add(error.ToString());
    public void Error(string text) => errors.AddRange(text.Split('\n'));

    /// <summary>What looks wrong and may be meant so is told, and stops nothing.</summary>
    public void Doubt(string text)
    {
        if (doubts.Add(text)) Options.Doubts?.Invoke(text);
    }

    /// <summary>A wrong row costs itself only, so that one run shows all of them. A mistake that doesn't tell where it is has the place given here.</summary>
    public void Try(string place, Action action)
    {
        try
        {
            action();
        }
        catch (Exception e) when (e is ContentException or TemplateException)
        {
            Error(e.Message);
        }
        catch (XmlException e)
        {
            errors.Add($"{place}({e.LineNumber}): {TemplateElement.Explain(e)}");
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            errors.Add($"{place}: {e.Message}");
        }
    }

    internal void ThrowErrors()
    {
        if (errors.Count > 0) throw new ContentException(string.Join('\n', errors.Distinct()));
    }
}
