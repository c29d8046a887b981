/*
 * Gives static access to the Lua host, so callers need no instance of their own. Init creates the
 * LuaState and adds the script loader before it calls require, and keeps the result only if it is
 * a LuaFunctionRef.
 */
namespace Client;

/// <summary>The client's Lua host.</summary>
public sealed partial class GameLuaClient : Component
{
    [NotBuilt] public static GameLuaClient GetLuaClient() => null!;
    [NotBuilt] public static GameLuaClient? GetInstance() => null;
    [NotBuilt] public static LuaState GetMainLuaState() => null!;
    [NotBuilt] public static void beginLoad(Action? endAction) { }
    [NotBuilt] public static object? require(string fileName) => null;
    [NotBuilt] public static void doString(string str) { }
    [NotBuilt] public static LuaTableRef? CreateObjFromFile(string scriptName, bool needCreate) => null;
    [NotBuilt] public static LuaTableRef? CreateObjOfClass(LuaTableRef clsName) => null;
}
