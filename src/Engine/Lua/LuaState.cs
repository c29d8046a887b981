using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using static Engine.LuaNative;

namespace Engine;

/// <summary>One Lua 5.4 machine, used on the thread that made it. Scripts see marked members only, and no files, processes or debug tools.</summary>
public sealed unsafe partial class LuaState : IDisposable
{
    const int MultipleResults = -1;

    readonly int thread = Environment.CurrentManagedThreadId;
    readonly List<Func<string, byte[]?>> loaders = [];
    readonly HashSet<UnknownRead> unknownReads = [];
    readonly int fail, handler, getMember, setMember, length;
    nint main;
    // The coroutine that runs now; callbacks work on its stack.
    nint current;
    Exception? failure;
    string failureText = "";

    public LuaState()
    {
        main = current = luaL_newstate();
        if (main == 0) throw new OutOfMemoryException("There is no memory for a Lua state.");
        luaL_openlibs(main);
        lua_createtable(main, 0, 0);
        lua_pushvalue(main, -1);
        fail = luaL_ref(main, Registry);
        weakValues = NewWeakTable();
        lua_createtable(main, 0, 0);
        slotsOfValues = luaL_ref(main, Registry);

        Load(main, Encoding.UTF8.GetBytes(Prelude), "=binding");
        lua_rotate(main, -2, 1);
        PushFunction(main, static (s, l, _) => s.LoadModule(l));
        PushFunction(main, static (s, l, _) => { EngineLog.Info(s.Read<string>(l, 1) ?? ""); return 0; });
        PushFunction(main, static (s, l, _) => { lua_pushboolean(l, s.ToObject(l, 1) is { } o && o is not EngineObject { Gone: true } ? 1 : 0); return 1; });
        if (lua_pcallk(main, 4, 8, 0, 0, 0) != 0) throw new LuaException(ToText(main, -1));
        makeGlobals = luaL_ref(main, Registry);
        makeValue = luaL_ref(main, Registry);
        makeStatics = luaL_ref(main, Registry);
        makeClass = luaL_ref(main, Registry);
        length = luaL_ref(main, Registry);
        setMember = luaL_ref(main, Registry);
        getMember = luaL_ref(main, Registry);
        handler = luaL_ref(main, Registry);

        RegisterValues();
        lua_rawgeti(main, Registry, makeGlobals);
        PushFunction(main, static (s, l, _) => s.FindGlobal(l));
        Invoke(main, 0, 1, 0);
        ShowMarked(typeof(LuaState).Assembly);
    }

    /// <summary>What keeps a script from being read, and its line. Nothing of it runs.</summary>
    public static (int Line, string Text)? MistakeIn(ReadOnlySpan<byte> script)
    {
        var l = luaL_newstate();
        try
        {
            Load(l, script, "=");
            return null;
        }
        catch (LuaException e)
        {
            // Lua says ":12: 'end' expected near <eof>".
            var parts = e.Message.Split(':', 3);
            return (int.Parse(parts[1], CultureInfo.InvariantCulture), parts[2].Trim());
        }
        finally
        {
            lua_close(l);
        }
    }

    /// <summary>A global, read and written as a C# value.</summary>
    public object? this[string global]
    {
        get { using var all = Globals(); return all[global]; }
        set { using var all = Globals(); all.Set(global, value); }
    }

    LuaTableRef Globals()
    {
        var l = Enter(out var top);
        lua_rawgeti(l, Registry, GlobalsPlace);
        var all = Read<LuaTableRef>(l, -1)!;
        lua_settop(l, top);
        return all;
    }

    /// <summary>Adds a source of script files. It gets the module path with "/" and ".lua" and answers null for a file it doesn't have;
    /// the loader added last is asked first.</summary>
    public void AddLoader(Func<string, byte[]?> loader) => loaders.Add(loader);

    /// <summary>Runs a module's file, each time anew, and returns its first result. The path may end in ".lua" or not.</summary>
    public object? DoFile(string path)
    {
        var (name, text) = Find(path);
        var results = Do(text, "@" + name);
        return results.Length > 0 ? results[0] : null;
    }

    /// <summary>Runs a text and returns all its results.</summary>
    public object?[] DoText(string text, string chunkName = "LuaState") => Do(Encoding.UTF8.GetBytes(text), "=" + chunkName);

    object?[] Do(ReadOnlySpan<byte> text, string name)
    {
        var l = Enter(out var top);
        try
        {
            PushHandler(l);
            Load(l, text, name);
            Invoke(l, top + 1, 0, MultipleResults);
            return Results(l, top + 1);
        }
        finally
        {
            lua_settop(l, top);
        }
    }

    (string Name, byte[] Text) Find(string path)
    {
        var name = path.Replace('\\', '/');
        if (!name.EndsWith(".lua", StringComparison.OrdinalIgnoreCase)) name = name.Replace('.', '/') + ".lua";
        for (var i = loaders.Count - 1; i >= 0; i--)
            if (loaders[i](name) is { } text) return (name, text);
        throw new LuaException($"There is no script \"{path}\".");
    }

    static void Load(nint l, ReadOnlySpan<byte> text, string name)
    {
        if (text is [0xEF, 0xBB, 0xBF, ..]) text = text[3..];
        fixed (byte* start = text, label = Encoding.UTF8.GetBytes(name + "\0"), mode = "t\0"u8)
        {
            if (luaL_loadbufferx(l, start, (nuint)text.Length, label, mode) != 0) throw new LuaException(ToText(l, -1));
        }
    }

    // For "require": it runs inside the calling script, so that its errors carry that script's trace.
    int LoadModule(nint l)
    {
        var path = Read<string>(l, 1) ?? throw new LuaException("require needs a name");
        var (name, text) = Find(path);
        lua_settop(l, 0);
        PushHandler(l);
        Load(l, text, "@" + name);
        Push(l, path);
        Invoke(l, 1, 1, 1);
        return 1;
    }

    /// <summary>A global function, also inside tables ("a.b.c"); null when there is none.</summary>
    public LuaFunctionRef? Function(string path)
    {
        var table = Globals();
        try
        {
            var names = path.Split('.');
            for (var i = 0; i < names.Length - 1; i++)
            {
                var next = table[names[i]] as LuaTableRef;
                table.Release();
                if (next == null) return null;
                table = next;
            }
            return table.Function(names[^1]);
        }
        finally
        {
            table.Release();
        }
    }

    /// <summary>Reads of members that don't exist: the first of each.</summary>
    public IReadOnlyCollection<UnknownRead> UnknownReads => unknownReads;

    /// <summary>Lua's size in bytes, after a full collection.</summary>
    public long Collect()
    {
        DoText("collectgarbage() collectgarbage()");
        return (long)((double)DoText("return collectgarbage('count') * 1024.0")[0]!);
    }

    internal bool Ended => main == 0;

    public void Dispose()
    {
        if (Ended) return;
        CheckThread();
        lua_close(main);
        main = current = 0;
        foreach (var handle in handles) handle.Free();
        handles.Clear();
        objects.Clear();
        places.Clear();
    }

    void CheckThread()
    {
        if (Environment.CurrentManagedThreadId != thread) throw new InvalidOperationException("A Lua state works on the thread that made it.");
        if (main == 0) throw new ObjectDisposedException(nameof(LuaState));
    }

    internal nint Enter(out int top)
    {
        CheckThread();
        var l = current;
        if (lua_checkstack(l, 24) == 0) throw new LuaException("The Lua stack is full.");
        top = lua_gettop(l);
        return l;
    }

    internal void PushHandler(nint l) => lua_rawgeti(l, Registry, handler);

    /// <summary>Calls the function below its arguments. The handler's place is given; an error becomes an exception.</summary>
    internal void Invoke(nint l, int handlerAt, int arguments, int results)
    {
        if (lua_pcallk(l, arguments, results, handlerAt, 0, 0) != 0) throw Failure(l);
    }

    LuaException Failure(nint l)
    {
        var text = ToText(l, -1);
        var cut = text.IndexOf('\0');
        var (message, trace) = cut < 0 ? (text, "") : (text[..cut], text[(cut + 1)..].TrimStart('\n'));
        // The message of a C# failure travels through Lua as text; the exception itself waits here.
        var inner = failure != null && message.Contains(failureText, StringComparison.Ordinal) ? failure : null;
        return new(message, trace, inner);
    }

    /// <summary>Everything above the handler, as C# values.</summary>
    internal object?[] Results(nint l, int handlerAt)
    {
        var count = lua_gettop(l) - handlerAt;
        if (count == 0) return [];
        var results = new object?[count];
        for (var i = 0; i < count; i++) results[i] = ToObject(l, handlerAt + 1 + i);
        return results;
    }

    sealed class Bound(LuaState state, LuaInvoker invoke)
    {
        public readonly LuaState State = state;
        public readonly LuaInvoker Invoke = invoke;
    }

    readonly List<GCHandle> handles = [];

    void PushFunction(nint l, LuaInvoker invoke)
    {
        var handle = GCHandle.Alloc(new Bound(this, invoke));
        handles.Add(handle);
        lua_pushlightuserdata(l, GCHandle.ToIntPtr(handle));
        lua_pushcclosure(l, &Dispatch, 1);
    }

    // No exception may leave it: Lua's own frames lie above.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Dispatch(nint l)
    {
        var bound = Unsafe.As<Bound>(GCHandle.FromIntPtr((nint)lua_touserdata(l, Registry - 1)).Target!);
        var state = bound.State;
        var before = state.current;
        state.current = l;
        try
        {
            return bound.Invoke(state, l, lua_gettop(l));
        }
        catch (Exception e)
        {
            return state.Fail(l, e);
        }
        finally
        {
            state.current = before;
        }
    }

    int Fail(nint l, Exception e)
    {
        failure = e;
        failureText = e is LuaException ? e.Message : $"{e.GetType().Name}: {e.Message}";
        lua_settop(l, 0);
        lua_rawgeti(l, Registry, fail);
        Push(l, failureText);
        return 2;
    }
}

/// <summary>A script has asked an object for a member that its class doesn't show. The place is Lua's: "UI/Shop.lua:12".</summary>
public readonly record struct UnknownRead(string Place, string Class, string Member);

/// <summary>The C# side of one bound function: reads its arguments from the stack, pushes the results and returns their number.</summary>
delegate int LuaInvoker(LuaState state, nint l, int count);
