namespace Client;

/// <summary>Base of windows and main-frame pages: what it subscribes while it is open goes with it.</summary>
public class UIBehaviour : LuaBehaviour
{
    bool eventListenFinish;
    readonly Dictionary<string, OnEvent> eventListenList = [];
    readonly Dictionary<string, LuaFunctionRef> luaEventListenDict = [];

    [LuaVisible] public UIManager.uiBindInfo bindInfo;

    /// <summary>Here a window subscribes its handlers, once for each showing.</summary>
    public virtual void onAddEventListen() { }

    public virtual void onClose() { }

    [LuaVisible]
    public virtual void Show(object? data)
    {
        if (!Enabled) Enabled = true;
    }

    public void AddEventListen()
    {
        if (eventListenFinish) return;
        eventListenFinish = true;
        onAddEventListen();
        CallScript("onAddEventListen");
    }

    /// <summary>The first handler of a name stays.</summary>
    public void registEventListen(string eventName, OnEvent eventFun)
    {
        if (eventListenList.TryAdd(eventName, eventFun)) EventManager.getInstance().Add(eventName, eventFun);
    }

    public void removeEventListen(string eventName)
    {
        if (eventListenList.Remove(eventName, out var handler)) EventManager.getInstance().Rem(eventName, handler);
    }

    [LuaVisible]
    public void registLuaEventListen(string eventName, LuaFunctionRef luaFunction)
    {
        if (luaEventListenDict.ContainsKey(eventName)) return;
        EventManager.getInstance().AddLuaEvent(eventName, luaFunction);
        luaEventListenDict[eventName] = luaFunction.Use();
    }

    [LuaVisible]
    public void removeLuaEventListen(string eventName)
    {
        if (luaEventListenDict.Remove(eventName, out var function)) drop(eventName, function);
    }

    static void drop(string eventName, LuaFunctionRef function)
    {
        var events = EventManager.getInstance();
        events.RemoveLuaEvent(eventName, function);
        // Released in the next frame: the function may be the one that runs now.
        events.pushLuaFunctionToGCList(function);
    }

    public void removeAllEventListen()
    {
        if (!eventListenFinish) return;
        foreach (var (name, handler) in eventListenList) EventManager.getInstance().Rem(name, handler);
        eventListenList.Clear();
        foreach (var (name, function) in luaEventListenDict) drop(name, function);
        luaEventListenDict.Clear();
        eventListenFinish = false;
    }

    /// <summary>One step of the window's script. Its failure is logged and leaves the other windows alone.</summary>
    protected object?[]? CallScript(string step, object? data = null)
    {
        try
        {
            object?[] arguments = data == null ? [] : [data];
            return GameLuaClient.callMememberFunc(script, step, arguments);
        }
        catch (LuaException e)
        {
            EngineLog.Exception(e, $"{scriptName}.{step}");
            return null;
        }
    }

    public void CloseUI()
    {
        Enabled = false;
        removeAllEventListen();
        CallScript("onClose");
        onClose();
    }
}
