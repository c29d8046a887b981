namespace Engine;

/// <summary>A Lua table held by C#. Each <see cref="Use"/> asks for one more <see cref="Release"/>.</summary>
public sealed class LuaTableRef : IDisposable
{
    internal LuaTableRef() { }

    /// <summary>Identity: two references with one number mean the same table.</summary>
    public int Id => 0;
    public int Uses => 0;
    public bool Released => false;
    public LuaState State => throw new NotSupportedException();

    public object? this[string field] { get => null; set { } }
    public object? this[long index] { get => null; set { } }
    public object? this[object key] { get => null; set { } }

    /// <summary>A field converted to a C# type; its neutral value when it is nil.</summary>
    public T? Get<T>(string field) => default;
    public T? Get<T>(long index) => default;

    /// <summary>True when reading the member gives something else than nil, metatables included.</summary>
    public bool Has(string member) => false;

    /// <summary>The number of the table's list part, as "#" gives it.</summary>
    public int Length => 0;

    /// <summary>All pairs, as they were when the walk began.</summary>
    public IEnumerable<KeyValuePair<object, object?>> Pairs() => [];

    /// <summary>The member as function: null when it is nil, an error when it is anything else.</summary>
    public LuaFunctionRef? Function(string member) => null;

    /// <summary>Calls table:member(arguments); null when there is no such member.</summary>
    public object?[]? Call(string member, params object?[] arguments) => null;

    public LuaTableRef Use() => this;
    public void Release() { }
    void IDisposable.Dispose() => Release();
}
