namespace Client;

/// <summary>A handler of the event bus. True ends a stoppable send.</summary>
public delegate bool OnEvent(string eventName, object? data);

/// <summary>
/// The program-wide event bus. Handlers run at once, inside the send, in the order of their slots; a freed slot is
/// filled by the next subscription. A handler's failure reaches the sender, a script's is logged.
/// </summary>
[LuaVisible]
public sealed partial class EventManager
{
    const int EVENT_DELETED = 1;
    const int EVENT_ADDED = 2;
    const int EVENT_REUSED = 3;

    sealed class EventItemCtx
    {
        public OnEvent? onEvent;
        public int flag;
    }

    static EventManager? instance;

    public bool ApplicationQuitMark;

    readonly Dictionary<string, List<EventItemCtx>> eventsDic = [];
    // Holds the functions too: a reference keeps its identity only while somebody has it.
    readonly Dictionary<(string, int), (LuaFunctionRef Function, OnEvent Adapter)> luaEventDict = [];
    Queue<LuaFunctionRef>? luaFuncGCList;

    public static EventManager getInstance() => instance ??= new EventManager();

    public void Add(string eventName, OnEvent onEventp)
    {
        if (!eventsDic.TryGetValue(eventName, out var list)) eventsDic[eventName] = list = [];
        Subscribe(list, onEventp);
    }

    public void Rem(string eventName, OnEvent onEventp)
    {
        if (!eventsDic.TryGetValue(eventName, out var list)) return;
        foreach (var item in list)
        {
            if (item.onEvent != onEventp) continue;
            item.flag = EVENT_DELETED;
            item.onEvent = null;
        }
    }

    public void Send(string eventName) => Send(eventName, null, false);
    public void Send(string eventName, object? data) => Send(eventName, data, false);

    public void Send(string eventName, object? data, bool isStopAble)
    {
        if (ApplicationQuitMark) return;
        eventsDic.TryGetValue(eventName, out var list);
        Count(eventName);
        if (list == null) return;
        // By index, with the length read again: handlers subscribe and unsubscribe while the event runs.
        for (var i = 0; i < list.Count; i++)
        {
            var item = list[i];
            if (item.onEvent is not { } handler || item.flag == EVENT_DELETED) continue;
            if (!handler(eventName, data) || !isStopAble) continue;
            Util.LogWarning("EventName " + eventName + " Stop by Target " + handler.Target);
            return;
        }
    }

    /// <summary>Subscribes a Lua function. The bus keeps the reference it gets and takes no count of its own.</summary>
    public void AddLuaEvent(string eventName, LuaFunctionRef luaFunction)
    {
        if (!eventsDic.TryGetValue(eventName, out var list)) eventsDic[eventName] = list = [];
        var key = (eventName, luaFunction.Id);
        if (luaEventDict.ContainsKey(key)) return;
        var call = luaFunction.ToDelegate<OnEvent>();
        // A script's mistake must not end what the sender is doing.
        OnEvent adapter = (name, data) =>
        {
            try
            {
                return call(name, data);
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, $"a script's listener to \"{name}\"");
                return false;
            }
        };
        luaEventDict[key] = (luaFunction, adapter);
        Subscribe(list, adapter);
    }

    /// <summary>Unsubscribes a Lua function and drops the bus's count of it.</summary>
    public void RemoveLuaEvent(string eventName, LuaFunctionRef luaFunction)
    {
        if (!luaEventDict.Remove((eventName, luaFunction.Id), out var held)) return;
        held.Function.Release();
        Rem(eventName, held.Adapter);
    }

    /// <summary>Drops a holder's count at the next frame, so that a function may unsubscribe itself while it runs.</summary>
    public void pushLuaFunctionToGCList(LuaFunctionRef luac) => (luaFuncGCList ??= new()).Enqueue(luac);

    public void Update() => gcAllLuaGcList();

    /// <summary>Those that would hear something; places that others have left wait for the next.</summary>
    [LuaHidden] public Dictionary<string, int> Listening => eventsDic.ToDictionary(e => e.Key, e => e.Value.Count(item => item.flag != EVENT_DELETED));

    public string getDebugInfo()
    {
        var slots = 0;
        foreach (var list in eventsDic.Values) slots += list.Count;
        return $"{eventsDic.Count}/{slots},n:0";
    }

    public void showDebugInfo()
    {
        foreach (var name in eventsDic.Keys) Util.Log(name);
    }

    [LuaHidden]
    public void gcAllLuaGcList()
    {
        if (luaFuncGCList == null) return;
        while (luaFuncGCList.TryDequeue(out var reference)) reference.Release();
    }

    static partial void Count(string eventName);

    static void Subscribe(List<EventItemCtx> list, OnEvent handler)
    {
        EventItemCtx? free = null;
        foreach (var item in list)
        {
            if (item.onEvent == handler) return;
            if (free == null && item.flag == EVENT_DELETED) free = item;
        }
        if (free != null)
        {
            free.onEvent = handler;
            free.flag = EVENT_REUSED;
            return;
        }
        list.Add(new EventItemCtx { onEvent = handler, flag = EVENT_ADDED });
    }
}
