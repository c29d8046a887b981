namespace Engine;

/// <summary>The component that owns the game's Lua state.</summary>
[LuaVisible]
public class LuaClient : Component
{
    /// <summary>Made by <see cref="Initialize"/>.</summary>
    [LuaHidden] public LuaState? State { get; private set; }

    /// <summary>Creates the state once; the second call does nothing. Ends in <see cref="OnLoadFinished"/>.</summary>
    [LuaHidden]
    public void Initialize()
    {
        if (State != null) return;
        State = new LuaState();
        State.ShowMarked(GetType().Assembly);
        OnLoadFinished();
    }

    /// <summary>The state exists and the classes are bound.</summary>
    [LuaHidden] protected virtual void OnLoadFinished() { }

    [LuaHidden] public override void OnAfterFrame() => State?.ReleaseForgotten();

    [LuaHidden]
    public override void OnDestroyed()
    {
        State?.Dispose();
        State = null;
    }
}
