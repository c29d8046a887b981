/*
 * Remembers one object at a time and hides it when HideOnClickOutside finds the pointer elsewhere.
 * The overloads of setCurrHitHideTargetUI register it with a callback, a script function or a
 * second object on which presses don't count. After hiding, the callbacks run, the target is
 * forgotten and an event is sent.
 */
namespace Client;

// Hides one object when a press lands outside it.
public sealed partial class GameMain
{
    public SceneObject? currHitHideTargetUI;
    public SceneObject? currHitHideIgnoreUI;
    public Action<SceneObject>? onHideTargetUI;
    public LuaTableRef? onHideLuaTable;
    public string onHideLuaFunction = "";

    public void setCurrHitHideTargetUI(SceneObject? target, Action<SceneObject>? onHide)
    {
        currHitHideTargetUI = target;
        onHideTargetUI = onHide;
        currHitHideIgnoreUI = null;
    }

    public void setCurrHitHideTargetUI(SceneObject? target, LuaTableRef? luaTable, string luaFunction)
    {
        currHitHideTargetUI = target;
        onHideLuaTable = luaTable;
        onHideLuaFunction = luaFunction;
    }

    public void setCurrHitHideTargetUI(SceneObject? target, SceneObject? ignored)
    {
        currHitHideTargetUI = target;
        currHitHideIgnoreUI = ignored;
        onHideTargetUI = null;
    }

    /// <summary>
    /// Looks only at where the pointer is, so it is meant to be called when a press happens.
    /// </summary>
    void HideOnClickOutside()
    {
        // An ignored object counts only while it is active.
        if (currHitHideIgnoreUI != null && currHitHideIgnoreUI.Active && IsPointerOver(currHitHideIgnoreUI)) return;
        var target = currHitHideTargetUI;
        if (target == null || !target.Active || IsPointerOver(target)) return;
        target.Active = false;
        onHideTargetUI?.Invoke(target);
        if (onHideLuaTable is { } table && onHideLuaFunction.Length > 0)
        {
            // Both fields are emptied before the call, so a registered script function runs only
            // once.
            var function = onHideLuaFunction;
            onHideLuaTable = null;
            onHideLuaFunction = "";
            GameLuaClient.CallBack(table, function);
        }
        currHitHideTargetUI = null;
        EventManager.getInstance().Send("ShortcutWin_Show", false);
    }

    static bool IsPointerOver(SceneObject ui) => UIManager.getInstance().IsPointerOverUIObject(ui.Transform, null);
}
