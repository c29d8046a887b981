using System.Globalization;

namespace Client;

/// <summary>
/// A manager that the scripts keep, asked by name: <c>new ScriptManager("dungeonManager").Is("isInDungeonMap")</c>. Without it, without the
/// function or when the function fails there is no answer; a failure is logged and holds nobody up.
/// </summary>
public readonly record struct ScriptManager(string Name)
{
    /// <summary>All that the function answers.</summary>
    public object?[]? Call(string function, params object?[] arguments)
    {
        try
        {
            return DataManager.getInstance().CallLuaDataManagerFunction(Name, function, arguments);
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, $"{Name}.{function}");
            return null;
        }
    }

    public bool Is(string function, params object?[] arguments) => Truth(function, arguments) == true;

    /// <summary>Null when the answer is neither yes nor no.</summary>
    public bool? Truth(string function, params object?[] arguments) => Call(function, arguments) switch
    {
        [bool yes, ..] => yes,
        [string text, ..] when bool.TryParse(text, out var yes) => yes,
        _ => null,
    };

    public T? Get<T>(string function, params object?[] arguments) where T : class => Call(function, arguments) is [T found, ..] ? found : null;

    /// <summary>Empty without an answer.</summary>
    public string Text(string function, params object?[] arguments) => Get<object>(function, arguments)?.ToString() ?? "";

    /// <summary>0 without an answer.</summary>
    public int Int(string function, params object?[] arguments) => (int)(Number(function, arguments) ?? 0);

    /// <summary>Null without an answer, 0 when it is no number.</summary>
    public long? Number(string function, params object?[] arguments) => Get<object>(function, arguments) switch
    {
        null => null,
        long number => number,
        var answer => double.TryParse(answer.ToString(), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? (long)number : 0,
    };
}
