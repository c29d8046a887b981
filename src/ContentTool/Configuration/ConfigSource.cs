using System.Xml;
using System.Xml.Linq;

namespace ContentTool;

/// <summary>The documents below config/ as their authors wrote them, so that a mistake can be named with its line.</summary>
static class ConfigSource
{
    public static IReadOnlyList<(string File, XElement Root)> All(BuildContext build)
    {
        if (build.Documents is { } known) return known;
        var all = new List<(string, XElement)>();
        foreach (string file in build.Sources.Files("config", ".xml"))
            build.Try(file, () => all.Add((file, XDocument.Parse(build.Sources.Read(file), LoadOptions.SetLineInfo).Root!)));
        return build.Documents = all;
    }

    public static string Place(string file, XObject what) => $"{file}({((IXmlLineInfo)what).LineNumber})";

    /// <summary>The elements at the end of a path such as "SkillJob/skill", in one document or in those of a folder.</summary>
    public static IEnumerable<XElement> Elements(BuildContext build, string source, string path) => Found(build, source, path).Select(found => found.Element);

    public static string PathOf(XElement element) => string.Join('/', element.AncestorsAndSelf().Select(parent => parent.Name.LocalName));

    public static IEnumerable<(string File, XElement Element)> Found(BuildContext build, string source, string path)
    {
        string[] names = path.Split('/');
        return All(build).Where(document => document.File == source || document.File.StartsWith(source + "/", StringComparison.Ordinal))
            .SelectMany(document => document.Root.Descendants(names[^1]).Where(element => IsAt(element, names)).Select(element => (document.File, element)));
    }

    static bool IsAt(XElement element, string[] names)
    {
        XElement? at = element;
        for (int i = names.Length - 1; i >= 0; i--, at = at.Parent)
            if (at?.Name.LocalName != names[i]) return false;
        return true;
    }

    /// <summary>What stands in "path@attribute", or in the elements of a path.</summary>
    public static IEnumerable<(string Place, string Value)> Values(BuildContext build, string source, string field, string[] chosen)
    {
        string[] parts = field.Split('@');
        foreach (var (file, element) in Found(build, source, parts[0]))
            if (chosen.Length == 0 || element.Attribute(chosen[0])?.Value == chosen[1])
            {
                if (parts.Length == 1) yield return (Place(file, element), element.Value.Trim());
                else if (element.Attribute(parts[1]) is { } attribute) yield return (Place(file, attribute), attribute.Value);
            }
    }
}
