/*
 * Adds or removes a script's update function through the Lua UI manager.
 */
namespace Client;

public partial class LuaBehaviour
{
    partial void Tick(LuaFunctionRef update, bool on) =>
        GameLuaClient.callMememberFunc(UIManager.getInstance().luaUIManager, on ? "AddLuaUpdate" : "RemoveLuaUpdate", update, luaObj);
}
