using System.Collections.Concurrent;
using System.Reflection;
using static Engine.LuaNative;

namespace Engine;

/// <summary>A Lua function held by C#. The generic forms pass numbers, texts and objects without allocating.</summary>
public sealed class LuaFunctionRef : LuaRef
{
    internal LuaFunctionRef(LuaState state, int slot) : base(state, slot) { }

    /// <summary>All results: empty when the function returned nothing, one null when it returned nil.</summary>
    public object?[] Call(params object?[] arguments)
    {
        var l = Begin(out var top);
        try
        {
            lua_checkstack(l, arguments.Length + 8);
            foreach (var argument in arguments) State.PushAny(l, argument);
            State.Invoke(l, top + 1, arguments.Length, -1);
            return State.Results(l, top + 1);
        }
        finally
        {
            lua_settop(l, top);
        }
    }

    nint Begin(out int top)
    {
        State.Check(this);
        var l = State.Enter(out top);
        State.PushHandler(l);
        State.PushRef(l, this);
        return l;
    }

    /// <summary>Calls without looking at results.</summary>
    public void Run() => Call<int, int, int, int, int, int>(0, 0, 0, 0, 0, 0, 0);
    public void Run<A>(A a) => Call<A, int, int, int, int, int>(1, 0, a, 0, 0, 0, 0);
    public void Run<A, B>(A a, B b) => Call<A, B, int, int, int, int>(2, 0, a, b, 0, 0, 0);
    public void Run<A, B, C>(A a, B b, C c) => Call<A, B, C, int, int, int>(3, 0, a, b, c, 0, 0);
    public void Run<A, B, C, D>(A a, B b, C c, D d) => Call<A, B, C, D, int, int>(4, 0, a, b, c, d, 0);
    public void Run<A, B, C, D, E>(A a, B b, C c, D d, E e) => Call<A, B, C, D, E, int>(5, 0, a, b, c, d, e);

    /// <summary>Calls and converts the first result; the neutral value when there is none.</summary>
    public R? Ask<R>() => Call<int, int, int, int, int, R>(0, 1, 0, 0, 0, 0, 0);
    public R? Ask<A, R>(A a) => Call<A, int, int, int, int, R>(1, 1, a, 0, 0, 0, 0);
    public R? Ask<A, B, R>(A a, B b) => Call<A, B, int, int, int, R>(2, 1, a, b, 0, 0, 0);
    public R? Ask<A, B, C, R>(A a, B b, C c) => Call<A, B, C, int, int, R>(3, 1, a, b, c, 0, 0);
    public R? Ask<A, B, C, D, R>(A a, B b, C c, D d) => Call<A, B, C, D, int, R>(4, 1, a, b, c, d, 0);
    public R? Ask<A, B, C, D, E, R>(A a, B b, C c, D d, E e) => Call<A, B, C, D, E, R>(5, 1, a, b, c, d, e);

    // Only the first so many arguments are handed over; the others stand in for the missing ones.
    R? Call<A, B, C, D, E, R>(int arguments, int results, A a, B b, C c, D d, E e)
    {
        var l = Begin(out var top);
        try
        {
            if (arguments > 0) State.Push(l, a);
            if (arguments > 1) State.Push(l, b);
            if (arguments > 2) State.Push(l, c);
            if (arguments > 3) State.Push(l, d);
            if (arguments > 4) State.Push(l, e);
            State.Invoke(l, top + 1, arguments, results);
            return results == 0 ? default : State.Read<R>(l, -1);
        }
        finally
        {
            lua_settop(l, top);
        }
    }

    static readonly ConcurrentDictionary<Type, MethodInfo> Bodies = new();

    /// <summary>A new delegate, unequal to all earlier ones. Its target is a reference of its own, so that an owner can release it.</summary>
    public T ToDelegate<T>() where T : Delegate => (T)ToDelegate(typeof(T));

    public Delegate ToDelegate(Type type)
    {
        var l = State.Enter(out var top);
        State.PushRef(l, this);
        var own = State.NewFunction(l, -1);
        lua_settop(l, top);
        return own.AsDelegate(type);
    }

    /// <summary>Whether both call the same. A script's function is a new delegate each time it is handed over, so whoever removes a listener asks here.</summary>
    public static bool AreSame(Delegate? a, Delegate? b) =>
        Equals(a, b) || a?.Target is LuaFunctionRef one && b?.Target is LuaFunctionRef other && one.State == other.State && one.State.HoldSame(one, other);

    internal Delegate AsDelegate(Type type) => Delegate.CreateDelegate(type, this, Bodies.GetOrAdd(type, static t => BodyFor(t)));

    // The delegate is one of the generic forms above, closed over this reference.
    static MethodInfo BodyFor(Type type)
    {
        var invoke = type.GetMethod("Invoke")!;
        var types = invoke.GetParameters().Select(p => p.ParameterType).ToList();
        var name = invoke.ReturnType == typeof(void) ? nameof(Run) : nameof(Ask);
        if (name == nameof(Ask)) types.Add(invoke.ReturnType);
        var body = types.Exists(t => t.IsByRef || t.IsByRefLike) ? null
            : Array.Find(typeof(LuaFunctionRef).GetMethods(), m => m.Name == name && m.GetGenericArguments().Length == types.Count);
        if (body == null) throw new LuaException($"A Lua function can't become a {type.Name}.");
        return types.Count == 0 ? body : body.MakeGenericMethod([.. types]);
    }

    public LuaFunctionRef Use()
    {
        AddUse();
        return this;
    }
}
