namespace Client;

/// <summary>Merges a burst of requests into one call, a quiet period after the last of them. Its owner polls it.</summary>
[LuaVisible]
public sealed class SynActionUtils
{
    public delegate void OnSynAction();

    readonly OnSynAction? onSynAction;
    QuietPeriod quiet;

    public SynActionUtils(OnSynAction? synAction, float spaceTime)
    {
        onSynAction = synAction;
        quiet.space = spaceTime;
    }

    public void action() => quiet.Request();

    public void check()
    {
        if (quiet.Due()) onSynAction?.Invoke();
    }
}

/// <summary>The same for a member function of a Lua table, polling itself.</summary>
public sealed class SynActionCom : Component
{
    LuaTableRef? _luaObj;
    string _lfunc = "";
    QuietPeriod quiet = new() { space = 0.2f };

    [LuaVisible] public float space { get => quiet.space; set => quiet.space = value; }

    [LuaVisible]
    public void synAction(LuaTableRef luaObj, string lfunc)
    {
        // Also when it is the same table: each time it comes from a script counts as a use of its own.
        _luaObj?.Release();
        _luaObj = luaObj;
        _lfunc = lfunc;
        quiet.Request();
    }

    public override void OnFrame()
    {
        if (quiet.Due()) GameLuaClient.callMememberFunc(_luaObj, _lfunc);
    }

    public override void OnDestroyed()
    {
        _luaObj?.Release();
        _luaObj = null;
    }
}

struct QuietPeriod
{
    public float space;
    float synTime;
    bool needAction;

    public void Request()
    {
        var now = GameTime.Now;
        if (synTime <= 0) needAction = true;
        else if (now - synTime >= space) return; // overdue: the next poll makes the call
        synTime = now + space;
    }

    public bool Due()
    {
        if (!needAction || GameTime.Now <= synTime) return false;
        needAction = false;
        synTime = 0;
        return true;
    }
}
