using static Engine.LuaNative;

namespace Engine;

/// <summary>A Lua table held by C#. Fields are read as scripts read them, metatables included.</summary>
public sealed class LuaTableRef : LuaRef
{
    internal LuaTableRef(LuaState state, int slot) : base(state, slot) { }

    public object? this[string field] { get => Get<object>(field); set => Set(field, value); }
    public object? this[long index] { get => Get<object>(index); set => Set(index, value); }
    public object? this[object key] { get => Read<object, object>(key); set => Set(key, value); }

    /// <summary>A field converted to a C# type; its neutral value when it is nil.</summary>
    public T? Get<T>(string field) => Read<string, T>(field);
    public T? Get<T>(long index) => Read<long, T>(index);

    /// <summary>True when reading the member gives something else than nil.</summary>
    public bool Has(string member)
    {
        var l = State.Enter(out var top);
        try
        {
            State.PushMember(l, this, member);
            return lua_type(l, -1) != Nil;
        }
        finally
        {
            lua_settop(l, top);
        }
    }

    T? Read<K, T>(K key)
    {
        var l = State.Enter(out var top);
        try
        {
            State.PushMember(l, this, key);
            return State.Read<T>(l, -1);
        }
        finally
        {
            lua_settop(l, top);
        }
    }

    public void Set<K, T>(K key, T value)
    {
        var l = State.Enter(out var top);
        try
        {
            State.SetMember(l, this, key, value);
        }
        finally
        {
            lua_settop(l, top);
        }
    }

    /// <summary>The length of the table's list part, as "#" gives it.</summary>
    public int Length => State.LengthOf(this);

    /// <summary>All pairs of the table itself, as they are when the walk begins.</summary>
    public List<KeyValuePair<object, object?>> Pairs()
    {
        var pairs = new List<KeyValuePair<object, object?>>();
        var l = State.Enter(out var top);
        try
        {
            State.PushRef(l, this);
            lua_pushnil(l);
            while (lua_next(l, top + 1) != 0)
            {
                pairs.Add(new(State.ToObject(l, -2)!, State.ToObject(l, -1)));
                Pop(l);
            }
        }
        finally
        {
            lua_settop(l, top);
        }
        return pairs;
    }

    /// <summary>The member as function: null when it is nil, an error when it is anything else.</summary>
    public LuaFunctionRef? Function(string member)
    {
        var l = State.Enter(out var top);
        try
        {
            State.PushMember(l, this, member);
            return lua_type(l, -1) switch
            {
                Nil => null,
                LuaNative.Function => State.Read<LuaFunctionRef>(l, -1),
                _ => throw new LuaException($"The member \"{member}\" is no function."),
            };
        }
        finally
        {
            lua_settop(l, top);
        }
    }

    /// <summary>Calls table:member(arguments); null when there is no such member.</summary>
    public object?[]? Call(string member, params object?[] arguments)
    {
        var l = State.Enter(out var top);
        try
        {
            State.PushHandler(l);
            State.PushMember(l, this, member);
            switch (lua_type(l, -1))
            {
                case Nil: return null;
                case LuaNative.Function: break;
                default: throw new LuaException($"The member \"{member}\" is no function.");
            }
            State.PushRef(l, this);
            lua_checkstack(l, arguments.Length + 8);
            foreach (var argument in arguments) State.PushAny(l, argument);
            State.Invoke(l, top + 1, arguments.Length + 1, -1);
            return State.Results(l, top + 1);
        }
        finally
        {
            lua_settop(l, top);
        }
    }

    public LuaTableRef Use()
    {
        AddUse();
        return this;
    }
}
