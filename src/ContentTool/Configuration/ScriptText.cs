using System.Text.RegularExpressions;

namespace ContentTool;

/// <summary>A script as the checks search it: its lines stay, its comments are gone, and quotation marks stand around texts only.</summary>
static partial class ScriptText
{
    [GeneratedRegex("""--\[(?<level>=*)\[.*?\]\k<level>\]|--[^\n]*|\[(?<level>=*)\[(?<text>.*?)\]\k<level>\]|(?<mark>["'])(?<text>(\\z\s*|\\.|[^\\\n])*?)\k<mark>""", RegexOptions.Singleline | RegexOptions.ExplicitCapture)]
    private static partial Regex Parts();

    public static string Plain(string script) => Parts().Replace(script, part =>
        part.Groups["text"] is { Success: true, Value: var text } ? $"\"{text.Replace('"', '\'').Replace("\n", "\"\n\"")}\"" : " " + new string('\n', part.Value.Count(c => c == '\n')));
}
