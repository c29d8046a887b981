/*
 * Carries a component's life into Lua. OnCreated loads the script named in scriptName unless a
 * table is bound already, and the later events become calls of functions with fixed names on that
 * table. The methods share luaObj, which bindScript sets; while it is null, CallMethod does
 * nothing. OnDestroyed ends the binding by stopping the updates and giving the references back.
 */
namespace Client;

/// <summary>Binds one Lua table to an object and tells it what happens to the component.</summary>
public partial class LuaBehaviour : Component
{
    [LuaVisible] public string scriptName = "";
    public bool needCreate;
    protected LuaState? luaState;
    public LuaTableRef? luaObj;
    LuaFunctionRef? updateFunction;
    bool isPrefabBindLuaScript;

    [LuaVisible] public LuaTableRef? script => luaObj;

    protected virtual void onAwake() { }
    protected virtual void onStart() { }

    /// <summary>Runs a script file and binds the table that it returns. With <paramref name="needCreate"/> nothing is loaded.</summary>
    [LuaVisible]
    public LuaTableRef? loadScript(string scriptNameIn, bool needCreate = false)
    {
        if (needCreate) return null;
        if (string.IsNullOrEmpty(scriptNameIn))
        {
            EngineLog.Error("The ScriptName must be set.");
            return null;
        }
        if (!AppConst.useLua) return null;
        scriptName = scriptNameIn;
        var table = GameLuaClient.CreateObjFromFile(scriptNameIn, false);
        bindScript(table);
        return table;
    }

    [LuaVisible]
    public void bindScript(LuaTableRef? script)
    {
        if (script == null) return;
        luaObj = script;
        // These three fields are how the script reaches its object, so they have to be set before
        // Awake is called.
        script["transform"] = Transform;
        script["gameObject"] = Owner;
        script["behaviour"] = this;
    }

    public void CallMethod(string funName, object? arg = null) => GameLuaClient.callMememberFunc(luaObj, funName, arg);

    [LuaVisible]
    public void setUserData(object? data) => CallMethod("setUserData", data);

    public override void OnCreated()
    {
        luaState = GameLuaClient.GetMainLuaState();
        // A table bound beforehand gets neither Awake from here nor Init later; whoever bound it
        // has to see to both.
        if (luaObj == null && !string.IsNullOrEmpty(scriptName))
        {
            isPrefabBindLuaScript = true;
            loadScript(scriptName, needCreate);
            CallMethod("Awake");
        }
        onAwake();
    }

    public override void OnFirstFrame()
    {
        CallMethod("Start");
        if (isPrefabBindLuaScript) CallMethod("Init");
        // Looked up after Start and Init, so an Update function that the script assigns in either
        // of them still counts.
        updateFunction = luaObj?["Update"] as LuaFunctionRef;
        if (updateFunction != null) Tick(updateFunction, true);
        onStart();
    }

    public override void OnEnabled()
    {
        if (GameLuaClient.GetInstance() != null) CallMethod("OnEnable");
    }

    public override void OnDisabled()
    {
        if (GameLuaClient.GetInstance() != null) CallMethod("OnDisable");
    }

    public override void OnDestroyed()
    {
        if (GameLuaClient.GetInstance() == null || luaObj == null) return;
        // The updates are switched off while the reference is still valid, and only then is it
        // released.
        if (updateFunction != null)
        {
            Tick(updateFunction, false);
            updateFunction.Release();
            updateFunction = null;
        }
        // Has to come before the releases, because a released table hears no more calls.
        CallMethod("OnDestroy");
        // Each time the table came back from a script counts as a use of its own.
        while (!luaObj.Released) luaObj.Release();
    }

    /// <summary>The scripts' own manager calls the updates.</summary>
    partial void Tick(LuaFunctionRef update, bool on);
}
