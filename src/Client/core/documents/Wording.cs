using System.Globalization;
using System.Text.Json;

namespace Client;

/// <summary>
/// The texts that the code itself holds, as the player reads them. The program and the content may bring another wording by the original
/// text; without one the original stands. Whoever shows such a text asks here, boxes, notices and the loading screen by themselves. What is
/// compared, sent or logged stays the original.
/// </summary>
public static class Wording
{
    static Dictionary<string, string>? known;

    static Dictionary<string, string> Known
    {
        get
        {
            if (known != null) return known;
            known = [];
            // The content tool asks before there is a program.
            if (Runtime.Exists && BuiltIn.Load<string>("MyBuildIn/Config/wording") is { } text) Add(text);
            return known;
        }
    }

    public static string Of(string? original) => original == null ? "" : Known.GetValueOrDefault(original, original);

    /// <summary>The pattern is looked up, and then filled.</summary>
    public static string Of(string pattern, params object?[] values)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, Of(pattern), values);
        }
        catch (FormatException e)
        {
            EngineLog.Error($"The wording of \"{pattern}\" can't be filled: {e.Message}");
            return string.Format(CultureInfo.InvariantCulture, pattern, values);
        }
    }

    /// <summary>Content that has arrived goes before what the program brought along. It needn't word anything.</summary>
    public static void ReadContent()
    {
        if (ConfigStreams.Find("stream/json/wording", needed: false) is { } bytes) Add(JCode.GetString(bytes));
    }

    /// <summary>Takes an object of originals with their wordings.</summary>
    public static void Add(string json)
    {
        try
        {
            foreach (var (original, text) in JCode.Decode<Dictionary<string, string>>(json)) Known[original] = text;
        }
        catch (JsonException e)
        {
            EngineLog.Error("The wordings can't be read: " + e.Message);
        }
    }
}
