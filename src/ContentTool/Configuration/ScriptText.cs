using System.Text.RegularExpressions;

namespace ContentTool;

/// <summary>A script as the checks search it, with its lines as they were: without comments, and with each text between plain quotation marks, which stand nowhere else.</summary>
static partial class ScriptText
{
    [GeneratedRegex("""--\[(?<level>=*)\[.*?\]\k<level>\]|--[^\n]*|\[(?<level>=*)\[(?<text>.*?)\]\k<level>\]|(?<mark>["'])(?<text>(\\.|[^\\])*?)\k<mark>""", RegexOptions.Singleline | RegexOptions.ExplicitCapture)]
    private static partial Regex Parts();

    public static string Plain(string script) => Parts().Replace(script, part =>
        part.Groups["text"] is { Success: true, Value: var text } ? $"\"{text.Replace('"', '\'').Replace("\n", "\"\n\"")}\"" : " " + new string('\n', part.Value.Count(c => c == '\n')));
}
