using System.Text.RegularExpressions;

namespace ContentTool;

/// <summary>A script as the checks search it: it says the same in the same lines, but its comments are gone, and each text stands in one line between quotation marks.</summary>
static partial class ScriptText
{
    [GeneratedRegex("""--\[(?<level>=*)\[.*?\]\k<level>\]|--[^\n]*|\[(?<level>=*)\[(?<text>.*?)\]\k<level>\]|(?<mark>["'])(?<text>(\\z\s*|\\.|[^\\\n])*?)\k<mark>""", RegexOptions.Singleline | RegexOptions.ExplicitCapture)]
    private static partial Regex Parts();

    public static string Plain(string script) => Parts().Replace(script, part =>
        (part.Groups["text"] is { Success: true, Value: var text } ? $"\"{text.Replace('"', '\'').Replace('\\', '/').Replace('\n', ' ')}\"" : " ") + new string('\n', part.Value.Count(c => c == '\n')));
}
