namespace Client;

/// <summary>
/// The client's Lua host, on its own object "LuaClient". The machine starts once in a run, with the managers;
/// before that there is no state, and calls into scripts do nothing.
/// </summary>
public sealed partial class GameLuaClient : LuaClient
{
    static GameLuaClient? instance;

    readonly HashSet<string> knownFaults = [];
    LuaFunctionRef? newClassFunc;

    public static GameLuaClient GetLuaClient()
    {
        if (instance != null) return instance;
        var node = new SceneObject("LuaClient");
        Objects.Stay(node);
        return instance = node.AddComponent<GameLuaClient>();
    }

    public static GameLuaClient? GetInstance() => instance.OrNull();

    /// <summary>Null until the managers have been created.</summary>
    public static LuaState? GetMainLuaState() => GetLuaClient().State;

    /// <summary>Runs a script file, each time anew, and returns its first result; null when it fails.</summary>
    public static object? require(string fileName) => TryRun(fileName, out var result) ? result : null;

    static bool TryRun(string fileName, out object? result)
    {
        result = null;
        try
        {
            result = GetMainLuaState()?.DoFile(fileName);
            return true;
        }
        catch (Exception e)
        {
            // Some scripts are asked for again and again.
            var fault = fileName + " " + e.Message;
            if (GetLuaClient().knownFaults.Add(fault)) EngineLog.Error(fault);
            return false;
        }
    }

    public static void doString(string str) => GetMainLuaState()?.DoText(str, "LuaState");

    /// <summary>The table that a script file returns or, when asked, a new instance of that class.</summary>
    public static LuaTableRef? CreateObjFromFile(string scriptName, bool needCreate)
    {
        if (!TryRun(scriptName, out var script)) return null;
        if (script is not LuaTableRef table)
        {
            EngineLog.Error("Invalid script file '" + scriptName + "', metatable needed as a result.");
            return null;
        }
        return needCreate ? CreateObjOfClass(table) : table;
    }

    public static LuaTableRef? CreateObjOfClass(LuaTableRef clsName)
    {
        if (GetInstance()?.newClassFunc is not { } create)
        {
            EngineLog.Error("Invalid NewClassFunc");
            return null;
        }
        var made = create.Call(clsName) is [var first, ..] ? first : null;
        if (made == null) EngineLog.Error("Invalid 'NewClassFunc' method of clsName " + clsName);
        return made as LuaTableRef;
    }
}
