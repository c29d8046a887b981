using System.Text;

namespace Engine;

/// <summary>All bundles of a release and what each needs; item "AssetBundleManifest" of the bundle "allPackage".</summary>
public sealed class BundleManifest : EngineObject
{
    readonly List<string> bundles = [];
    readonly Dictionary<string, string[]> direct = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, string[]> all = new(StringComparer.OrdinalIgnoreCase);

    public IReadOnlyList<string> Bundles => bundles;
    public IReadOnlyList<string> Direct(string bundle) => direct.GetValueOrDefault(bundle, []);

    /// <summary>Direct and indirect ones, in an order that never changes: what a bundle needs stands before it.</summary>
    public IReadOnlyList<string> All(string bundle)
    {
        if (all.TryGetValue(bundle, out var known)) return known;
        var order = new List<string>();
        var seen = new HashSet<string>(StringComparer.OrdinalIgnoreCase) { bundle };
        Visit(bundle);
        return all[bundle] = [.. order];

        void Visit(string name)
        {
            foreach (var needed in Direct(name))
            {
                if (!seen.Add(needed)) continue;
                Visit(needed);
                order.Add(needed);
            }
        }
    }

    /// <summary>One line for each bundle: its name, then the names that it needs, separated by "|".</summary>
    public static BundleManifest Read(string text)
    {
        var manifest = new BundleManifest { Name = "AssetBundleManifest" };
        foreach (var line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var names = line.TrimEnd('\r').Split('|');
            if (!manifest.direct.TryAdd(names[0], names[1..])) continue;
            manifest.bundles.Add(names[0]);
        }
        return manifest;
    }

    public static string Write(IEnumerable<(string Bundle, IEnumerable<string> Needs)> bundles)
    {
        var text = new StringBuilder();
        foreach (var (bundle, needs) in bundles) text.AppendJoin('|', needs.Prepend(bundle)).Append('\n');
        return text.ToString();
    }
}
