using System.Globalization;

namespace Client;

/// <summary>
/// A manager that the scripts keep, asked by name. Without it, without the function or when the function fails there is no answer; a failure is
/// logged and holds nobody up.
/// </summary>
public readonly record struct ScriptManager(string Name)
{
    public object?[]? Call(string function, params object?[] arguments)
    {
        try
        {
            return DataManager.getInstance().CallLuaDataManagerFunction(Name, function, arguments);
        }
        catch (LuaException e)
        {
            EngineLog.Exception(e, $"{Name}.{function}");
            return null;
        }
    }

    public bool Is(string function, params object?[] arguments) => Call(function, arguments) is [true, ..];

    public T? Get<T>(string function, params object?[] arguments) where T : class => Call(function, arguments) is [T found, ..] ? found : null;

    /// <summary>Null when there is no answer, 0 when it is no number.</summary>
    public long? Number(string function, params object?[] arguments) => NumberOf(Call(function, arguments));

    public static long? NumberOf(object?[]? results)
    {
        if (results is not [{ } answer, ..]) return null;
        return double.TryParse(answer.ToString(), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? (long)number : 0;
    }
}
