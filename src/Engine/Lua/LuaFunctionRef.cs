namespace Engine;

/// <summary>A Lua function held by C#. The generic forms pass numbers, texts and objects without allocating.</summary>
public sealed class LuaFunctionRef : IDisposable
{
    internal LuaFunctionRef() { }

    public int Id => 0;
    public int Uses => 0;
    public bool Released => false;
    public LuaState State => throw new NotSupportedException();

    /// <summary>All results: empty when the function returned nothing, one null when it returned nil.</summary>
    public object?[] Call(params object?[] arguments) => [];

    /// <summary>Calls without looking at results.</summary>
    public void Run() { }
    public void Run<A>(A a) { }
    public void Run<A, B>(A a, B b) { }
    public void Run<A, B, C>(A a, B b, C c) { }
    public void Run<A, B, C, D>(A a, B b, C c, D d) { }

    /// <summary>Calls and converts the first result; the neutral value when there is none.</summary>
    public R? Ask<R>() => default;
    public R? Ask<A, R>(A a) => default;
    public R? Ask<A, B, R>(A a, B b) => default;
    public R? Ask<A, B, C, R>(A a, B b, C c) => default;
    public R? Ask<A, B, C, D, R>(A a, B b, C c, D d) => default;

    /// <summary>A new delegate, unequal to all earlier ones; its target is this reference.</summary>
    public T ToDelegate<T>() where T : Delegate => throw new NotSupportedException();

    public LuaFunctionRef Use() => this;
    public void Release() { }
    void IDisposable.Dispose() => Release();
}
