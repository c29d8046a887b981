namespace Client;

// Calls into scripts. A script's error reaches the caller as an exception.
public sealed partial class GameLuaClient
{
    /// <summary>Calls a global function and drops its results.</summary>
    public static void callGlobalFunc(string funcName, params object?[]? args)
    {
        var function = GetMainLuaState()?.Function(funcName);
        if (function == null)
        {
            Util.LogError("Invalid" + funcName);
            return;
        }
        using (function) function.Call(args ?? []);
    }

    /// <summary>Calls table:member(arguments) and returns all results; null when there is no table or no such member.</summary>
    public static object?[]? callMememberFunc(LuaTableRef? table, string? member, params object?[]? args) =>
        table == null || string.IsNullOrEmpty(member) ? null : table.Call(member, args ?? []);

    /// <summary>Calls function(table, arguments) and releases the function, also when the caller wanted to keep it.</summary>
    public static object?[]? callMememberFunc(LuaTableRef? table, LuaFunctionRef? function, params object?[]? args)
    {
        if (table == null || function == null) return null;
        using (function) return function.Call([table, .. args ?? []]);
    }

    /// <summary>As the form with an array, for one argument; nothing is passed when it is null.</summary>
    public static void callMememberFunc(LuaTableRef? table, string? member, object? arg)
    {
        if (table == null || string.IsNullOrEmpty(member)) return;
        if (arg == null) table.Call(member);
        else table.Call(member, [arg]);
    }

    /// <summary>Calls function(table, arguments); the function stays usable.</summary>
    public static object?[]? callMememberFuncWithResult(LuaTableRef? table, LuaFunctionRef? function, object?[]? args) =>
        table == null || function == null ? null : function.Call([table, .. args ?? []]);

    public static object?[]? callMememberFuncWithResult(LuaTableRef? table, string? member, object? arg) =>
        table == null || string.IsNullOrEmpty(member) ? null : table.Call(member, [arg]);

    /// <summary>Calls a plain function, which stays usable.</summary>
    public static void callLuaFunction(LuaFunctionRef? function, object?[]? args) => function?.Call(args ?? []);

    public static void callLuaFunction(LuaFunctionRef? function, object? arg)
    {
        if (arg == null) function?.Run();
        else function?.Run(arg);
    }
}
