/*
 * Takes a button out of use until an end time on the unscaled clock. startDisable sets that time,
 * and OnFrame counts down to it, then gives the button and its label back and calls the Lua
 * function. If the component is destroyed before the end, the time is kept under cdKey in a static
 * table, and a later component with that key takes up the rest on its first frame.
 */
namespace Client;

/// <summary>Locks the button beside it for some seconds after a click. With a key the lock outlives the window.</summary>
[LuaVisible]
public sealed class CollDownOnClick : Component, IPointerClick
{
    static readonly Dictionary<string, float> EndLeftDict = [];

    public float clickCD = 3;
    public bool isClickTrigger = true;
    public Text? CDText;
    /// <summary>{0} is the whole seconds left.</summary>
    public string cdFormat = "{0}";
    public string cdKey = "";

    string btnLabel = "";
    float endCDTime;
    Button? btn;
    bool update;
    int shownSeconds = -1;
    LuaTableRef? luaTable;
    string luaFun = "";
    object? luaParam;

    public override void OnFirstFrame()
    {
        btn ??= GetComponent<Button>();
        // Kept to be put back at the end, since the seconds overwrite it.
        if (CDText.Alive()) btnLabel = CDText.Value;
        if (cdKey.Length == 0 || !EndLeftDict.TryGetValue(cdKey, out var end) || end <= GameTime.UnscaledNow) return;
        endCDTime = end;
        if (btn != null) btn.Interactable = false;
        update = true;
    }

    public void setTimeFinishLuaFun(LuaTableRef? table, string fun, object? param)
    {
        luaTable = table;
        luaFun = fun;
        luaParam = param;
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (isClickTrigger) startDisable();
    }

    public void startDisable()
    {
        btn ??= GetComponent<Button>();
        // A further call on a locked button doesn't move the end away.
        if (btn is not { Interactable: true }) return;
        endCDTime = GameTime.UnscaledNow + clickCD;
        btn.Interactable = false;
        update = true;
    }

    /// <summary>Shows the seconds without locking.</summary>
    public void forceUpdateTime()
    {
        btn ??= GetComponent<Button>();
        if (btn == null) return;
        endCDTime = GameTime.UnscaledNow + clickCD;
        update = true;
    }

    /// <summary>
    /// An end of 0 lets the next OnFrame finish a running lock, with the Lua call.
    /// </summary>
    public void restEndCdTime() => endCDTime = 0;

    public override void OnFrame()
    {
        if (!update) return;
        if (GameTime.UnscaledNow <= endCDTime)
        {
            // The cast cuts off the fraction: 2.9 seconds left show as 2, and the last second as
            // 0.
            var seconds = (int)(endCDTime - GameTime.UnscaledNow);
            if (seconds == shownSeconds || !CDText.Alive()) return;
            shownSeconds = seconds;
            CDText.Value = string.Format(cdFormat, seconds);
            return;
        }
        update = false;
        shownSeconds = -1;
        if (btn.Alive()) btn.Interactable = true;
        if (CDText.Alive()) CDText.Value = btnLabel;
        GameLuaClient.callMememberFunc(luaTable, luaFun, luaParam);
    }

    public override void OnDestroyed()
    {
        luaTable?.Release();
        luaTable = null;
        if (cdKey.Length > 0 && endCDTime > GameTime.UnscaledNow) EndLeftDict[cdKey] = endCDTime;
    }
}
