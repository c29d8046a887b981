/*
 * Passes an experience line on to a Lua table that draws it. Init has to run first, since it
 * fetches the table and subscribes to the item event; OnDestroyed undoes both.
 */
namespace Client;

/// <summary>The line that tells what automatic fighting brings. A script draws it.</summary>
public sealed class ExpDefficiency : Component
{
    LuaTableRef? luaTable;

    public void Init()
    {
        object?[]? answer = GameLuaClient.callMememberFuncWithResult(UIManager.getInstance().luaUIManager, "GetExpDefficiency", (object)Transform);
        // An answer that does not start with a table leaves luaTable null.
        luaTable = answer is [LuaTableRef table, ..] ? table : null;
        GameLuaClient.callMememberFunc(luaTable, "Init");
        EventManager.getInstance().Add(PropEvent.UPDATE_SPECIALITEM, onUpdateEnterBtnAct);
    }

    bool onUpdateEnterBtnAct(string eventName, object? data) =>
        GameLuaClient.callMememberFunc(luaTable, "onUpdateEnterBtnAct", [eventName, data]) is [true, ..];

    public void setText(string text) => GameLuaClient.callMememberFunc(luaTable, "setText", (object)text);
    public void clear() => GameLuaClient.callMememberFunc(luaTable, "clear");

    public override void OnDestroyed()
    {
        // Unsubscribing comes before the check, since it must happen even when the Lua client is
        // already gone.
        EventManager.getInstance().Rem(PropEvent.UPDATE_SPECIALITEM, onUpdateEnterBtnAct);
        if (GameLuaClient.GetInstance() == null) return;
        GameLuaClient.callMememberFunc(luaTable, "OnDestroy");
        luaTable?.Release();
    }
}
