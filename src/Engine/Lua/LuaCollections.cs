/*
 * Turns what a .NET type implements into functions that scripts can call on its objects. LuaState
 * asks For when it builds a type's metatable, and Make takes the first shape that fits: delegate,
 * dictionary, list, read-only list, plain sequence. The functions defined here find the object at
 * stack place 1, the key or index at 2 and a new value at 3, and return how many results they
 * pushed. A null function means that the shape lacks the operation.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using static Engine.LuaNative;

namespace Engine;

/// <summary>How scripts index, count, walk and call objects of one class. Lists count from 0, as in C#.</summary>
sealed class LuaCollections
{
    static readonly ConcurrentDictionary<Type, LuaCollections> Known = new();

    public LuaInvoker? Get { get; private init; }
    public LuaInvoker? Set { get; private init; }
    public LuaInvoker? Walk { get; private init; }
    public LuaInvoker? Count { get; private init; }
    public LuaInvoker? Invoke { get; private init; }
    /// <summary>Text keys name entries first, then members.</summary>
    public bool TextKeys { get; private init; }

    public static LuaCollections For(Type type) => Known.GetOrAdd(type, static t => Make(t));

    static LuaCollections Make(Type type)
    {
        if (typeof(Delegate).IsAssignableFrom(type))
        {
            // Has to come before Find, which only sees shown members. A generic delegate is shown
            // through its definition, Action<int> as Action<>.
            LuaState.Show(type.IsGenericType ? type.GetGenericTypeDefinition() : type, "Invoke");
            return new() { Invoke = LuaClasses.Find(type, "Invoke", false)?.Invoke };
        }
        if (!typeof(IEnumerable).IsAssignableFrom(type)) return new();
        if (Interface(type, typeof(IDictionary<,>)) is { } map)
        {
            return new()
            {
                Get = Generic(nameof(GetEntry), map), Set = Generic(nameof(SetEntry), map), Walk = WalkAll, Count = CountAll,
                TextKeys = map.GetGenericArguments()[0] == typeof(string),
            };
        }
        // List<T> implements both list interfaces, so the writable one is tried first; the other
        // way round its Set would be Refuse.
        if (Interface(type, typeof(IList<>)) is { } list)
            return new() { Get = Generic(nameof(GetItem), list), Set = Generic(nameof(SetItem), list), Walk = WalkAll, Count = CountAll };
        if (Interface(type, typeof(IReadOnlyList<>)) is { } fixedList)
            return new() { Get = Generic(nameof(GetFixed), fixedList), Set = Refuse, Walk = WalkAll, Count = CountAll };
        return new() { Walk = WalkAll, Count = CountAll };
    }

    static Type? Interface(Type type, Type wanted) =>
        Array.Find(type.GetInterfaces(), i => i.IsGenericType && i.GetGenericTypeDefinition() == wanted);

    /// <summary>
    /// Closes the named method over the interface's arguments: IDictionary&lt;string, int&gt; makes
    /// GetEntry&lt;string, int&gt;. The name is looked up at run time, and the signature must stay
    /// that of LuaInvoker.
    /// </summary>
    static LuaInvoker Generic(string name, Type like) =>
        typeof(LuaCollections).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(like.GetGenericArguments()).CreateDelegate<LuaInvoker>();

    static int GetItem<T>(LuaState s, nint l, int count)
    {
        var list = s.Self<IList<T>>(l);
        var index = s.Read<long>(l, 2);
        // Checked as a long, before the cast: 4294967296 would otherwise become 0. Outside the
        // range there is no result instead of an error.
        if (index < 0 || index >= list.Count) return 0;
        s.Push(l, list[(int)index]);
        return 1;
    }

    static int GetFixed<T>(LuaState s, nint l, int count)
    {
        var list = s.Self<IReadOnlyList<T>>(l);
        var index = s.Read<long>(l, 2);
        if (index < 0 || index >= list.Count) return 0;
        s.Push(l, list[(int)index]);
        return 1;
    }

    static int SetItem<T>(LuaState s, nint l, int count)
    {
        // The range is left to the list's own indexer, which throws; writing at Count doesn't
        // append.
        s.Self<IList<T>>(l)[s.Read<int>(l, 2)] = s.Read<T>(l, 3)!;
        return 0;
    }

    static int Refuse(LuaState s, nint l, int count) => throw new LuaException("This list can't be changed");

    static int GetEntry<K, V>(LuaState s, nint l, int count) where K : notnull
    {
        // A missing key gives no result, while an entry that holds null still gives one.
        if (s.Read<K>(l, 2) is not { } key || !s.Self<IDictionary<K, V>>(l).TryGetValue(key, out var value)) return 0;
        s.Push(l, value);
        return 1;
    }

    // As in a Lua table, nil takes the entry away.
    static int SetEntry<K, V>(LuaState s, nint l, int count) where K : notnull
    {
        var map = s.Self<IDictionary<K, V>>(l);
        var key = s.Read<K>(l, 2)!;
        if (lua_type(l, 3) == Nil) map.Remove(key);
        else map[key] = s.Read<V>(l, 3)!;
        return 0;
    }

    static int CountAll(LuaState s, nint l, int _)
    {
        var all = s.Self<IEnumerable>(l);
        var count = 0;
        // HashSet<T>, for one, has no non-generic ICollection and is counted by walking it.
        if (all is ICollection known) count = known.Count;
        else foreach (var item in all) count++;
        s.Push(l, count);
        return 1;
    }

    // A flat list of keys and values, so that the collection may change during the walk.
    static int WalkAll(LuaState s, nint l, int _)
    {
        var all = s.Self<IEnumerable>(l);
        lua_createtable(l, 16, 0);
        var at = 0;
        if (all is IDictionary map)
        {
            foreach (DictionaryEntry entry in map) Add(entry.Key, entry.Value);
        }
        else
        {
            // Two slots are filled per item, so at is 0, 2, 4 here and the indexes are 0, 1, 2.
            foreach (var item in all) Add(at / 2, item);
        }
        // The list a, b becomes 0, a, 1, b with length 4. The length goes along because a null
        // value leaves a hole, and Lua's own length operator is unreliable then.
        s.Push(l, at);
        return 2;

        void Add(object key, object? value)
        {
            s.PushAny(l, key);
            // The table lies just below the pushed value, which this call pops again. Slots start
            // at 1, hence the increment first.
            lua_rawseti(l, -2, ++at);
            s.PushAny(l, value);
            lua_rawseti(l, -2, ++at);
        }
    }
}
