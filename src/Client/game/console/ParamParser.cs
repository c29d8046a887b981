/*
 * Splits a console line into a command and its values with one regular expression and keeps them
 * for the getters. The command is stored as typed, slashes included, and the getters need exactly
 * that name.
 */
using System.Text.RegularExpressions;

namespace Client;

/// <summary>Reads a console line of the form "//command key=value key=value".</summary>
public sealed partial class ParamParser
{
    // In the order of adding.
    readonly OrderedDictionary<string, Dictionary<string, string>> cmdList = [];

    /// <summary>
    /// At least one key=value is required, so "//add" alone gives no command and Run sends it to
    /// the server. Group 2 keeps a capture for each pair.
    /// </summary>
    [GeneratedRegex(@"^(//\S+)(?:\s+(\S+=\S+))+", RegexOptions.IgnoreCase)]
    private static partial Regex Line();

    public void parseStr(string text)
    {
        var match = Line().Match(text);
        if (!match.Success) return;
        var command = match.Groups[1].Value;
        if (!cmdList.TryGetValue(command, out var properties)) cmdList[command] = properties = [];
        foreach (Capture token in match.Groups[2].Captures)
        {
            // The name may hold "=" itself.
            var at = token.Value.LastIndexOf('=', token.Length - 2);
            // "a=b=c" gives the name "a=b" and the value "c". The search starts one before the
            // end, so a value is never empty: "a=b=" gives "a" and "b=". A repeated name keeps its
            // last value.
            properties[token.Value[..at]] = token.Value[(at + 1)..];
        }
    }

    public List<string> getCmdList() => [.. cmdList.Keys];

    public string? getCmdPropertyValue(string cmd, string propertyName) =>
        cmdList.TryGetValue(cmd, out var properties) ? properties.GetValueOrDefault(propertyName) : null;

    /// <summary>
    /// A missing property gives 0, but a negative number or other text throws.
    /// </summary>
    public uint getCmdPropertyValueAsUInt(string cmd, string propertyName) =>
        getCmdPropertyValue(cmd, propertyName) is { } value ? uint.Parse(value) : 0;
}
