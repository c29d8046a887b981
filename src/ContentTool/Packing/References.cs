using System.Text.RegularExpressions;

namespace ContentTool;

/// <summary>The assets that a compiled text names.</summary>
static partial class References
{
    [GeneratedRegex("@(Assets/[^\"\\s,<>]+)")]
    private static partial Regex Mention();

    public static IEnumerable<string> In(string text) => Mention().Matches(text).Select(m => m.Groups[1].Value).Distinct();

    public static bool MayHold(string path) => Path.GetExtension(path) is ".prefab" or ".scene" or ".mat" or ".asset" or ".animator";
}
