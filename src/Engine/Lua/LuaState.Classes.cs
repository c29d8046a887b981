using System.Collections;
using System.Reflection;
using System.Runtime.InteropServices;
using static Engine.LuaNative;

namespace Engine;

public sealed unsafe partial class LuaState
{
    readonly int weakValues, makeClass, makeStatics, makeGlobals;
    readonly List<object?> objects = [null];
    readonly Dictionary<object, int> places = new(ReferenceEqualityComparer.Instance);
    readonly Stack<int> free = new();
    readonly List<int> dropped = [];
    readonly Dictionary<Type, int> metas = [];
    readonly Dictionary<string, Type> globalTypes = [];
    /// <summary>The tables that stand for classes in scripts.</summary>
    readonly Dictionary<nint, Type> classes = [];

    /// <summary>Shows a type that can't carry the mark: those of its public members that are listed, or all it declares when none is.</summary>
    public static void Show(Type type, params string[] members) => LuaClasses.Show(type, members);

    /// <summary>Shows all marked classes of an assembly as globals. The engine's own are there from the start.</summary>
    public void ShowMarked(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
            if (!type.IsGenericTypeDefinition && (type.IsPublic || type.IsNestedPublic) && LuaClasses.IsShown(type)) globalTypes[type.Name] = type;
    }

    /// <summary>Whether scripts can read, or set, a member of a global class or table. Null when there is no such global. Nothing runs for it.</summary>
    public bool? Shows(string global, string member, bool write = false)
    {
        if (globalTypes.TryGetValue(global, out var type) && !type.IsEnum) return LuaClasses.Find(type, member, write) != null;
        using var all = Globals();
        if (!all.Has(global)) return null;
        using var table = all[global] as LuaTableRef;
        return table != null && (write || table.Has(member));
    }

    /// <summary>Whether a member belongs to the objects of a global class: the class itself has no value there, and its methods need an object before ":".</summary>
    public bool NeedsObject(string global, string member, bool isSelf) =>
        globalTypes.TryGetValue(global, out var type) && !type.IsEnum
        && type.GetMember(member, BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.FlattenHierarchy) is { Length: > 0 } found
        && Array.TrueForAll(found, one => one switch
        {
            MethodInfo method => isSelf && !method.IsStatic,
            PropertyInfo property => property.GetAccessors() is [{ IsStatic: false }, ..],
            FieldInfo field => !field.IsStatic,
            _ => false,
        });

    public int ObjectCount => places.Count;

    int NewWeakTable()
    {
        lua_createtable(main, 0, 0);
        lua_createtable(main, 0, 1);
        Push(main, "__mode");
        Push(main, "v");
        lua_rawset(main, -3);
        lua_setmetatable(main, -2);
        return luaL_ref(main, Registry);
    }

    /// <summary>The same object is always the same Lua value, for as long as a script holds it.</summary>
    void PushObject(nint l, object value)
    {
        if (value is EngineObject { Gone: true })
        {
            lua_pushnil(l);
            return;
        }
        lua_rawgeti(l, Registry, weakValues);
        if (places.TryGetValue(value, out var place))
        {
            if (lua_rawgeti(l, -1, place) != Nil)
            {
                lua_copy(l, -1, -2);
                Pop(l);
                return;
            }
            Pop(l);
        }
        // Lua has dropped the old value, but its finaliser may still come: so the new one never takes its place over.
        if (dropped.Count > 0) FreeDropped();
        if (!free.TryPop(out place))
        {
            place = objects.Count;
            objects.Add(null);
        }
        objects[place] = value;
        places[value] = place;
        *(int*)lua_newuserdatauv(l, sizeof(int), 0) = place;
        PushMeta(l, value.GetType());
        lua_setmetatable(l, -2);
        lua_pushvalue(l, -1);
        lua_rawseti(l, -3, place);
        Remove(l, -2);
    }

    // Comes in the middle of any allocation, so it only takes a note.
    int Collected(nint l)
    {
        dropped.Add(*(int*)lua_touserdata(l, 1));
        return 0;
    }

    void FreeDropped()
    {
        foreach (var place in dropped)
        {
            if (objects[place] is { } value && places.TryGetValue(value, out var now) && now == place) places.Remove(value);
            objects[place] = null;
            free.Push(place);
        }
        dropped.Clear();
    }

    object? ObjectAt(nint l, int index)
    {
        var place = lua_type(l, index) == UserData ? *(int*)lua_touserdata(l, index) : 0;
        return objects[place];
    }

    /// <summary>The object before the colon.</summary>
    internal T Self<T>(nint l) where T : class => ObjectAt(l, 1) as T
        ?? throw new LuaException($"{typeof(T).Name} expected before the member, got {NameOf(lua_type(l, 1))}; is it called with \":\"?");

    internal T? Argument<T>(nint l, int index, int number)
    {
        try
        {
            return Read<T>(l, index);
        }
        catch (LuaException e) when (number > 0)
        {
            throw new LuaException($"argument {number}: {e.Message}");
        }
    }

    /// <summary>The remaining arguments; one table or array of the right kind counts as all of them.</summary>
    internal T[] Rest<T>(nint l, int from, int count)
    {
        if (count < from) return [];
        if (count == from && lua_type(l, from) == UserData && ObjectAt(l, from) is T[] whole) return whole;
        if (count == from && lua_type(l, from) == Table && typeof(T) != typeof(object) && Distance(l, from, typeof(T)) < 0) return Read<T[]>(l, from) ?? [];
        var rest = new T[count - from + 1];
        for (var i = 0; i < rest.Length; i++) rest[i] = Argument<T>(l, from + i, 0)!;
        return rest;
    }

    /// <summary>The distance of a number from text and the other way round: further than from an object, which takes it as it is.</summary>
    const int Respelt = 25;

    /// <summary>How far a value is from a parameter's type; negative when it can't become one.</summary>
    internal int Distance(nint l, int index, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        var any = type == typeof(object);
        var code = type.IsEnum ? TypeCode.Object : Type.GetTypeCode(type);
        switch (lua_type(l, index))
        {
            case -1 or Nil:
                return type.IsValueType ? 30 : 0;
            case Truth:
                return code == TypeCode.Boolean ? 0 : any ? 20 : -1;
            case Number:
                if (any) return 20;
                if (type.IsEnum) return 3;
                var whole = lua_isinteger(l, index) != 0;
                return code switch
                {
                    TypeCode.Int32 => whole ? 0 : 6,
                    TypeCode.Int64 => whole ? 1 : 5,
                    TypeCode.UInt32 or TypeCode.UInt64 or TypeCode.Int16 or TypeCode.UInt16 or TypeCode.Byte or TypeCode.SByte => whole ? 2 : 7,
                    TypeCode.Double or TypeCode.Single or TypeCode.Decimal => whole ? 4 : 0,
                    TypeCode.String => Respelt,
                    _ => -1,
                };
            case LuaNative.String:
                if (code == TypeCode.String) return 0;
                if (any) return 20;
                if (code == TypeCode.Char) return 3;
                if (type == typeof(byte[])) return 5;
                int ok;
                lua_tonumberx(l, index, &ok);
                return type.IsPrimitive && ok != 0 && code != TypeCode.Boolean ? Respelt : -1;
            case Table:
                if (any) return 20;
                if (type == typeof(Type)) return classes.ContainsKey(lua_topointer(l, index)) ? 0 : -1;
                if (lua_getmetatable(l, index) != 0)
                {
                    var identity = lua_topointer(l, -1);
                    Pop(l);
                    foreach (var kind in valueKinds)
                        if (kind.Identity == identity) return kind.Type == type || type == typeof(Color32) && kind.Type == typeof(Color) ? 0 : -1;
                }
                if (type.IsAssignableFrom(typeof(LuaTableRef))) return 0;
                if (type.IsValueType) return valueKinds.Exists(k => k.Type == type) ? 5 : -1;
                return type.IsArray || type.IsGenericType && typeof(IEnumerable).IsAssignableFrom(type) ? 5 : -1;
            case LuaNative.Function:
                return any ? 20 : type.IsAssignableFrom(typeof(LuaFunctionRef)) ? 0 : typeof(Delegate).IsAssignableFrom(type) ? 1 : -1;
            default:
                if (ObjectAt(l, index) is not { } value || !type.IsInstanceOfType(value)) return -1;
                if (any) return 20;
                if (type.IsInterface) return 10;
                var steps = 0;
                for (var t = value.GetType(); t != type && t != null; t = t.BaseType) steps++;
                return steps;
        }
    }

    internal string Describe(nint l, int count)
    {
        var names = new string[count];
        for (var i = 0; i < count; i++) names[i] = ObjectAt(l, i + 1)?.GetType().Name ?? NameOf(lua_type(l, i + 1));
        return string.Join(", ", names);
    }

    void PushMeta(nint l, Type type)
    {
        if (metas.TryGetValue(type, out var known))
        {
            lua_rawgeti(l, Registry, known);
            return;
        }
        var top = lua_gettop(l);
        PushHandler(l);
        lua_rawgeti(l, Registry, makeClass);
        PushFunction(l, (s, at, _) => s.Resolve(at, type));
        Push(l, type.Name);
        PushFunction(l, static (s, at, _) => s.Collected(at));
        var shape = LuaCollections.For(type);
        PushOptional(l, shape.Get);
        PushOptional(l, shape.Set);
        PushOptional(l, shape.Walk);
        PushOptional(l, shape.Count);
        lua_pushboolean(l, shape.TextKeys ? 1 : 0);
        PushOptional(l, shape.Invoke);
        Invoke(l, top + 1, 9, 1);
        lua_pushvalue(l, -1);
        metas[type] = luaL_ref(l, Registry);
        Remove(l, top + 1);
    }

    void PushOptional(nint l, LuaInvoker? invoke)
    {
        if (invoke == null) lua_pushnil(l);
        else PushFunction(l, invoke);
    }

    // Hands Lua the kind of a member and the function behind it; nothing when the class doesn't show one.
    int Resolve(nint l, Type type)
    {
        if (lua_type(l, 1) != LuaNative.String) return 0;
        var name = ToText(l, 1);
        var write = lua_toboolean(l, 2) != 0;
        var member = LuaClasses.Find(type, name, write);
        if (member == null)
        {
            if (write) throw new LuaException($"{type.Name} has no member \"{name}\" that can be set");
            // A dictionary without that entry is as it should be.
            if (LuaCollections.For(type).TextKeys) return 0;
            // The script lies above the binding's own function.
            luaL_where(l, 2);
            unknownReads.Add(new(ToText(l, -1).TrimEnd(':', ' '), type.Name, name));
            return 0;
        }
        lua_pushinteger(l, (int)member.Kind);
        PushFunction(l, member.Invoke);
        return 2;
    }

    int FindGlobal(nint l)
    {
        if (lua_type(l, 1) != LuaNative.String || !globalTypes.TryGetValue(ToText(l, 1), out var type)) return 0;
        lua_settop(l, 0);
        if (type.IsEnum)
        {
            lua_createtable(l, 0, 0);
            foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Static))
            {
                Push(l, field.Name);
                lua_pushinteger(l, Whole(field.GetValue(null)!));
                lua_rawset(l, -3);
            }
            return 1;
        }
        PushHandler(l);
        lua_rawgeti(l, Registry, makeStatics);
        PushFunction(l, (s, at, _) => s.Resolve(at, type));
        Push(l, type.Name);
        PushOptional(l, LuaClasses.Constructor(type)?.Invoke);
        Invoke(l, 1, 3, 1);
        // Held for good, so that no other table can ever lie where it does.
        lua_pushvalue(l, -1);
        luaL_ref(l, Registry);
        classes[lua_topointer(l, -1)] = type;
        return 1;
    }
}
