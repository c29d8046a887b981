namespace Engine;

/// <summary>A Lua value held by C#. Each <see cref="AddUse"/> asks for one more <see cref="Release"/>. A forgotten one is given back too, but late.</summary>
public abstract class LuaRef : IDisposable
{
    static int lastId;

    internal readonly int Slot;

    internal LuaRef(LuaState state, int slot) => (State, Slot, Id) = (state, slot, Interlocked.Increment(ref lastId));

    ~LuaRef() => State.Forget(Slot);

    public LuaState State { get; }

    /// <summary>Identity: never used twice. While it is held, a Lua value reaches C# as the same reference.</summary>
    public int Id { get; }
    public int Uses { get; private set; } = 1;
    public bool Released => Uses <= 0;

    internal void AddUse() => Uses++;

    /// <summary>Ends one use. After the last one the reference raises an error whenever it is used.</summary>
    public void Release()
    {
        if (Released) return;
        Uses--;
        if (!Released) return;
        GC.SuppressFinalize(this);
        State.Drop(Slot);
    }

    void IDisposable.Dispose() => Release();

    public override string ToString() => $"{GetType().Name} {Id}";
}
