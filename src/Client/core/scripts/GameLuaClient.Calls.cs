using System.Diagnostics.CodeAnalysis;

namespace Client;

// Calls into scripts. A script's error reaches the caller as an exception. A table that was given back, as that of a
// closed window is, hears nothing any more.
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

    static bool Hears([NotNullWhen(true)] LuaTableRef? table) => table is { Released: false };

    /// <summary>Calls table:member(arguments) and returns all results; null when there is no table or no such member.</summary>
    public static object?[]? callMememberFunc(LuaTableRef? table, string? member, params object?[]? args) =>
        Hears(table) && !string.IsNullOrEmpty(member) ? table.Call(member, args ?? []) : null;

    /// <summary>Tells scripts of a moment of the game. Their failure is logged and holds nothing up.</summary>
    public static void Tell(LuaTableRef? table, string moment, params object?[] args)
    {
        try
        {
            callMememberFunc(table, moment, args);
        }
        catch (LuaException e)
        {
            EngineLog.Exception(e, moment + " of the scripts");
        }
    }

    /// <summary>Calls table:member(arguments) where that is all the table was kept for: it is given back, also when the call fails.</summary>
    public static void CallBack(LuaTableRef? table, string? member, params object?[] args)
    {
        try
        {
            callMememberFunc(table, member, args);
        }
        finally
        {
            table?.Release();
        }
    }

    /// <summary>Calls function(table, arguments) and releases the function, also when the caller wanted to keep it.</summary>
    public static object?[]? callMememberFunc(LuaTableRef? table, LuaFunctionRef? function, params object?[]? args)
    {
        if (function == null) return null;
        using (function) return Hears(table) ? function.Call([table, .. args ?? []]) : null;
    }

    /// <summary>As the form with an array, for one argument; nothing is passed when it is null.</summary>
    public static void callMememberFunc(LuaTableRef? table, string? member, object? arg)
    {
        if (!Hears(table) || string.IsNullOrEmpty(member)) return;
        if (arg == null) table.Call(member);
        else table.Call(member, [arg]);
    }

    /// <summary>Calls function(table, arguments); the function stays usable.</summary>
    public static object?[]? callMememberFuncWithResult(LuaTableRef? table, LuaFunctionRef? function, object?[]? args) =>
        Hears(table) ? function?.Call([table, .. args ?? []]) : null;

    public static object?[]? callMememberFuncWithResult(LuaTableRef? table, string? member, object? arg) =>
        Hears(table) && !string.IsNullOrEmpty(member) ? table.Call(member, [arg]) : null;

    /// <summary>Calls a plain function, which stays usable.</summary>
    public static void callLuaFunction(LuaFunctionRef? function, object?[]? args) => function?.Call(args ?? []);

    public static void callLuaFunction(LuaFunctionRef? function, object? arg)
    {
        if (arg == null) function?.Run();
        else function?.Run(arg);
    }
}
