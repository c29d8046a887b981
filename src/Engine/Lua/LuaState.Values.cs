/*
 * Converts values between C# and the Lua stack in both directions. Push and Read pick the
 * conversion from the static type T and handle numbers, enums and the small structures without
 * boxing; other types go on to PushAny and ReadAs, which decide at run time. ReadAs in turn uses
 * ToObject when C# asks for a plain object and ToCollection for lists and dictionaries, which
 * calls ReadAs again for the elements. RegisterValues must have filled valueKinds before a
 * structure is pushed or read, since its position in that list is the kind number that the other
 * methods pass.
 */
using System.Buffers;
using System.Collections;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using static Engine.LuaNative;

namespace Engine;

public sealed unsafe partial class LuaState
{
    /// <summary>Structures that scripts hold as tables with fields.</summary>
    sealed class ValueKind(Type type, string[] fields, int meta, int[] keys, nint identity)
    {
        public readonly Type Type = type;
        public readonly string[] Fields = fields;
        /// <summary>
        /// Registry slot that keeps the metatable alive, which also keeps the address in Identity
        /// valid.
        /// </summary>
        public readonly int Meta = meta;
        public readonly int[] Keys = keys;
        public readonly nint Identity = identity;
    }

    readonly List<ValueKind> valueKinds = [];
    readonly int makeValue;

    /// <summary>
    /// The order of the Add calls fixes the kind numbers 0 to 5 that Push, Read and ToValue use as
    /// constants. The field names must follow the order in memory, because Parts and ReadValue
    /// treat a structure as consecutive floats.
    /// </summary>
    void RegisterValues()
    {
        Add<Vector2>(0, "X", "Y");
        Add<Vector3>(0, "X", "Y", "Z");
        Add<Vector4>(0, "X", "Y", "Z", "W");
        Add<Quaternion>(0, "X", "Y", "Z", "W");
        Add<Rect>(0, "X", "Y", "Width", "Height");
        // The 1 is the default of the last field: a script's Color(1, 0.5) gets R 1, G 0.5, B 0, A
        // 1.
        Add<Color>(1, "R", "G", "B", "A");

        void Add<T>(float last, params string[] fields)
        {
            var l = main;
            var top = lua_gettop(l);
            var keys = new int[fields.Length];
            for (var i = 0; i < fields.Length; i++)
            {
                Push(l, fields[i]);
                keys[i] = luaL_ref(l, Registry);
            }
            PushHandler(l);
            lua_rawgeti(l, Registry, makeValue);
            Push(l, typeof(T).Name);
            lua_createtable(l, fields.Length, 0);
            lua_createtable(l, fields.Length, 0);
            for (var i = 0; i < fields.Length; i++)
            {
                lua_rawgeti(l, Registry, keys[i]);
                lua_rawseti(l, -3, i + 1);
                lua_pushnumber(l, i == fields.Length - 1 ? last : 0);
                lua_rawseti(l, -2, i + 1);
            }
            Invoke(l, top + 1, 3, 1);
            var identity = lua_topointer(l, -1);
            valueKinds.Add(new(typeof(T), fields, luaL_ref(l, Registry), keys, identity));
            lua_settop(l, top);
        }
    }

    /// <summary>
    /// Needs one number for each field of the kind. A Vector2 of 3 and 4 becomes { X = 3, Y = 4 }
    /// with the shared metatable, by which ToObject knows it again.
    /// </summary>
    void PushValue(nint l, int kind, ReadOnlySpan<float> parts)
    {
        var shape = valueKinds[kind];
        lua_createtable(l, 0, parts.Length);
        for (var i = 0; i < parts.Length; i++)
        {
            lua_rawgeti(l, Registry, shape.Keys[i]);
            lua_pushnumber(l, parts[i]);
            lua_rawset(l, -3);
        }
        lua_rawgeti(l, Registry, shape.Meta);
        lua_setmetatable(l, -2);
    }

    /// <summary>
    /// A view of the structure's own memory, without a copy: T must begin with count floats, and
    /// the span is valid only as long as the caller's variable.
    /// </summary>
    static ReadOnlySpan<float> Parts<T>(in T value, int count) =>
        MemoryMarshal.CreateReadOnlySpan(ref Unsafe.As<T, float>(ref Unsafe.AsRef(in value)), count);

    /// <summary>Reads a table with the fields by name (either case) or in order.</summary>
    T ReadValue<T>(nint l, int index, int kind) where T : struct
    {
        if (lua_type(l, index) == Nil) return default;
        if (lua_type(l, index) != Table) throw Wrong(l, index, typeof(T));
        index = lua_absindex(l, index);
        var shape = valueKinds[kind];
        T value = default;
        for (var i = 0; i < shape.Keys.Length; i++)
        {
            // Looks for X, then x, then position 1, so { 3, y = 4 } reads as X 3, Y 4. Raw access
            // runs no metamethod. A field found nowhere, or one that can't be read as a number,
            // gives 0.
            lua_rawgeti(l, Registry, shape.Keys[i]);
            if (lua_rawget(l, index) == Nil)
            {
                Pop(l);
                Push(l, shape.Fields[i].ToLowerInvariant());
                if (lua_rawget(l, index) == Nil)
                {
                    Pop(l);
                    lua_rawgeti(l, index, i + 1);
                }
            }
            Unsafe.Add(ref Unsafe.As<T, float>(ref value), i) = (float)lua_tonumberx(l, -1, null);
            Pop(l);
        }
        return value;
    }

    internal void Push<T>(nint l, T value)
    {
        // For a value type the runtime compiles this method separately, so the chain shrinks to
        // the one branch that matches. A ulong above the range of long keeps its bits and shows in
        // Lua as a negative number: ulong.MaxValue becomes -1. A nullable type matches no branch
        // and reaches PushAny, where boxing turns it into its inner value or null.
        if (typeof(T) == typeof(int)) lua_pushinteger(l, Unsafe.As<T, int>(ref value));
        else if (typeof(T) == typeof(float)) lua_pushnumber(l, Unsafe.As<T, float>(ref value));
        else if (typeof(T) == typeof(bool)) lua_pushboolean(l, Unsafe.As<T, bool>(ref value) ? 1 : 0);
        else if (typeof(T) == typeof(long) || typeof(T) == typeof(ulong)) lua_pushinteger(l, Unsafe.As<T, long>(ref value));
        else if (typeof(T) == typeof(uint)) lua_pushinteger(l, Unsafe.As<T, uint>(ref value));
        else if (typeof(T) == typeof(double)) lua_pushnumber(l, Unsafe.As<T, double>(ref value));
        else if (typeof(T) == typeof(byte)) lua_pushinteger(l, Unsafe.As<T, byte>(ref value));
        else if (typeof(T) == typeof(sbyte)) lua_pushinteger(l, Unsafe.As<T, sbyte>(ref value));
        else if (typeof(T) == typeof(short)) lua_pushinteger(l, Unsafe.As<T, short>(ref value));
        else if (typeof(T) == typeof(ushort)) lua_pushinteger(l, Unsafe.As<T, ushort>(ref value));
        else if (typeof(T) == typeof(char)) PushText(l, [Unsafe.As<T, char>(ref value)]);
        else if (typeof(T) == typeof(Vector2)) PushValue(l, 0, Parts(value, 2));
        else if (typeof(T) == typeof(Vector3)) PushValue(l, 1, Parts(value, 3));
        else if (typeof(T) == typeof(Vector4)) PushValue(l, 2, Parts(value, 4));
        else if (typeof(T) == typeof(Quaternion)) PushValue(l, 3, Parts(value, 4));
        else if (typeof(T) == typeof(Rect)) PushValue(l, 4, Parts(value, 4));
        else if (typeof(T) == typeof(Color)) PushValue(l, 5, Parts(value, 4));
        else if (typeof(T) == typeof(Color32)) Push<Color>(l, Unsafe.As<T, Color32>(ref value));
        else if (typeof(T).IsEnum) lua_pushinteger(l, EnumNumber(value));
        else PushAny(l, value);
    }

    static long EnumNumber<T>(T value)
    {
        var type = EnumType<T>.Code;
        // The size gives the width and the type code the sign: the bits 0xFFFFFFFF go out as
        // 4294967295 from an enum over uint, but as -1 from one over int.
        if (Unsafe.SizeOf<T>() == 4) return type == TypeCode.UInt32 ? Unsafe.As<T, uint>(ref value) : Unsafe.As<T, int>(ref value);
        if (Unsafe.SizeOf<T>() == 1) return type == TypeCode.SByte ? Unsafe.As<T, sbyte>(ref value) : Unsafe.As<T, byte>(ref value);
        if (Unsafe.SizeOf<T>() == 2) return type == TypeCode.Int16 ? Unsafe.As<T, short>(ref value) : Unsafe.As<T, ushort>(ref value);
        return Unsafe.As<T, long>(ref value);
    }

    static class EnumType<T>
    {
        public static readonly TypeCode Code = Type.GetTypeCode(typeof(T));
    }

    internal void PushAny(nint l, object? value)
    {
        switch (value)
        {
            case null: lua_pushnil(l); break;
            case string text: PushText(l, text); break;
            case bool flag: lua_pushboolean(l, flag ? 1 : 0); break;
            case int or long or uint or ulong or byte or sbyte or short or ushort or Enum: lua_pushinteger(l, Whole(value)); break;
            case float or double or decimal: lua_pushnumber(l, Convert.ToDouble(value)); break;
            case char c: Push(l, c); break;
            case LuaRef reference: PushRef(l, reference); break;
            // A delegate whose target is a LuaFunctionRef goes back as the Lua function itself,
            // not wrapped as a C# object.
            case Delegate { Target: LuaFunctionRef function }: PushRef(l, function); break;
            case Vector2 v: Push(l, v); break;
            case Vector3 v: Push(l, v); break;
            case Vector4 v: Push(l, v); break;
            case Quaternion v: Push(l, v); break;
            case Rect v: Push(l, v); break;
            case Color v: Push(l, v); break;
            case Color32 v: Push(l, v); break;
            default: PushObject(l, value); break;
        }
    }

    /// <summary>
    /// Convert.ToInt64 throws for a ulong beyond the range of long, so ulong and enums over it are
    /// cast and keep their bits.
    /// </summary>
    static long Whole(object value) => value switch
    {
        int v => v,
        ulong v => (long)v,
        Enum v when Type.GetTypeCode(v.GetType()) == TypeCode.UInt64 => (long)Convert.ToUInt64(v),
        _ => Convert.ToInt64(value),
    };

    static void PushText(nint l, ReadOnlySpan<char> text)
    {
        // One UTF-16 unit needs at most 3 bytes in UTF-8, and a surrogate pair 4 for its two
        // units. Texts up to 256 units therefore fit into the 768 bytes on the stack; longer ones
        // rent an array.
        var most = text.Length * 3;
        byte[]? rented = null;
        var buffer = most <= 768 ? stackalloc byte[768] : rented = ArrayPool<byte>.Shared.Rent(most);
        var length = Encoding.UTF8.GetBytes(text, buffer);
        // Lua copies the bytes, so the buffer can go back to the pool right after. The length is
        // passed, so zero characters inside the text survive.
        fixed (byte* start = buffer) lua_pushlstring(l, start, (nuint)length);
        if (rented != null) ArrayPool<byte>.Shared.Return(rented);
    }

    static string ToText(nint l, int index)
    {
        // lua_tolstring turns a number into text in place, so it gets a copy.
        lua_pushvalue(l, index);
        nuint length;
        var start = lua_tolstring(l, -1, &length);
        var text = start == null ? "" : Encoding.UTF8.GetString(start, (int)length);
        Pop(l);
        return text;
    }

    static long ToWhole(nint l, int index)
    {
        // lua_tointegerx gives 0 for a number with a fraction; the cast cuts the fraction off
        // instead, so 2.7 gives 2 and -2.7 gives -2.
        if (lua_type(l, index) == Number && lua_isinteger(l, index) == 0)
        {
            var number = lua_tonumberx(l, index, null);
            // 2^63 to 2^64 are unsigned numbers that went through a division.
            return number is >= 9223372036854775808.0 and < 18446744073709551616.0 ? (long)(ulong)number : (long)number;
        }
        return lua_tointegerx(l, index, null);
    }

    /// <summary>A value as the C# type asks for it. Nil gives the neutral value; what can't be converted raises an exception.</summary>
    internal T? Read<T>(nint l, int index)
    {
        if (typeof(T) == typeof(bool))
        {
            var flag = lua_toboolean(l, index) != 0;
            return Unsafe.As<bool, T>(ref flag);
        }
        if (typeof(T) == typeof(int) || typeof(T) == typeof(long) || typeof(T) == typeof(uint) || typeof(T) == typeof(ulong) || typeof(T) == typeof(byte)
            || typeof(T) == typeof(sbyte) || typeof(T) == typeof(short) || typeof(T) == typeof(ushort) || typeof(T).IsEnum)
        {
            CheckNumber(l, index, typeof(T));
            var whole = ToWhole(l, index);
            // Takes the low bytes of the long, so a number out of range wraps: 300 read as byte
            // gives 44, and -1 read as uint gives 4294967295.
            return Unsafe.As<long, T>(ref whole);
        }
        if (typeof(T) == typeof(float))
        {
            CheckNumber(l, index, typeof(T));
            var number = (float)lua_tonumberx(l, index, null);
            return Unsafe.As<float, T>(ref number);
        }
        if (typeof(T) == typeof(double))
        {
            CheckNumber(l, index, typeof(T));
            var number = lua_tonumberx(l, index, null);
            return Unsafe.As<double, T>(ref number);
        }
        if (typeof(T) == typeof(Vector2)) { var v = ReadValue<Vector2>(l, index, 0); return Unsafe.As<Vector2, T>(ref v); }
        if (typeof(T) == typeof(Vector3)) { var v = ReadValue<Vector3>(l, index, 1); return Unsafe.As<Vector3, T>(ref v); }
        if (typeof(T) == typeof(Vector4)) { var v = ReadValue<Vector4>(l, index, 2); return Unsafe.As<Vector4, T>(ref v); }
        if (typeof(T) == typeof(Quaternion)) { var v = ReadValue<Quaternion>(l, index, 3); return Unsafe.As<Quaternion, T>(ref v); }
        if (typeof(T) == typeof(Rect)) { var v = ReadValue<Rect>(l, index, 4); return Unsafe.As<Rect, T>(ref v); }
        if (typeof(T) == typeof(Color)) { var v = ReadValue<Color>(l, index, 5); return Unsafe.As<Color, T>(ref v); }
        if (typeof(T) == typeof(Color32)) { Color32 v = ReadValue<Color>(l, index, 5); return Unsafe.As<Color32, T>(ref v); }
        return (T?)ReadAs(l, index, typeof(T));
    }

    /// <summary>
    /// Must come before the number is read, because Lua's conversion gives 0 for what it can't
    /// convert. Nil and a missing value pass and become 0; the text "12" passes, while "abc" and
    /// truth values throw.
    /// </summary>
    static void CheckNumber(nint l, int index, Type type)
    {
        switch (lua_type(l, index))
        {
            case -1 or Nil or Number: return;
            case LuaNative.String:
                int ok;
                lua_tonumberx(l, index, &ok);
                if (ok != 0) return;
                break;
        }
        throw Wrong(l, index, type);
    }

    static LuaException Wrong(nint l, int index, Type type) => new($"{type.Name} expected, got {NameOf(lua_type(l, index))}");

    static string NameOf(int type) => type switch
    {
        -1 or Nil => "nil", Truth => "boolean", Number => "number", LuaNative.String => "string", Table => "table",
        LuaNative.Function => "function", UserData or LightUserData => "another object", _ => "thread",
    };

    object? ReadAs(nint l, int index, Type type)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner)
        {
            // A missing value (-1) and nil both lie at or below Nil, so a nullable type gets null
            // where its inner type would get zero.
            if (lua_type(l, index) <= Nil) return null;
            type = inner;
        }
        if (type == typeof(object)) return ToObject(l, index);
        switch (lua_type(l, index))
        {
            case -1 or Nil:
                return type.IsValueType ? RuntimeHelpers.GetUninitializedObject(type) : null;
            case Truth when type == typeof(bool):
                return lua_toboolean(l, index) != 0;
            case Number or LuaNative.String when type == typeof(string):
                return ToText(l, index);
            case LuaNative.String when type == typeof(char):
                return ToText(l, index) is [var first, ..] ? first : '\0';
            case LuaNative.String when type == typeof(byte[]):
                nuint length;
                var start = lua_tolstring(l, index, &length);
                return new ReadOnlySpan<byte>(start, (int)length).ToArray();
            case Number when type == typeof(char):
                return (char)ToWhole(l, index);
            case Number when type == typeof(decimal):
                return (decimal)lua_tonumberx(l, index, null);
            case Number when type.IsPrimitive:
                // A float going into a whole type also takes ToWhole, which cuts the fraction: 2.7
                // gives 2, where Convert.ChangeType would round to 3.
                return lua_isinteger(l, index) != 0 || type != typeof(float) && type != typeof(double)
                    ? ReadWhole(ToWhole(l, index), type) : Convert.ChangeType(lua_tonumberx(l, index, null), type);
            case Number when type.IsEnum:
                return Enum.ToObject(type, ToWhole(l, index));
            case Table when type == typeof(Type) && classes.TryGetValue(lua_topointer(l, index), out var named):
                return named;
            case Table when type.IsAssignableFrom(typeof(LuaTableRef)):
                return Share(l, index);
            case LuaNative.Function when type.IsAssignableFrom(typeof(LuaFunctionRef)):
                return Share(l, index);
            case LuaNative.Function when typeof(Delegate).IsAssignableFrom(type):
                // Each conversion takes a registry slot of its own, so reading the same function
                // twice gives two references.
                return NewFunction(l, index).AsDelegate(type);
            case UserData:
                var found = ObjectAt(l, index);
                if (type.IsInstanceOfType(found)) return found;
                throw new LuaException($"{type.Name} expected, got {found?.GetType().Name ?? "nothing"}");
            case Table:
                if (type.IsValueType && valueKinds.Exists(k => k.Type == type)) return ToValue(l, index, type);
                return ToCollection(l, index, type) ?? throw Wrong(l, index, type);
        }
        throw Wrong(l, index, type);
    }

    /// <summary>
    /// The cast to object in the first arm keeps each result in its own type; without it the arms
    /// would all be converted to double and boxed so. Numbers out of range wrap.
    /// </summary>
    static object ReadWhole(long number, Type type) => Type.GetTypeCode(type) switch
    {
        TypeCode.Int32 => (object)(int)number,
        TypeCode.Int64 => number,
        TypeCode.UInt32 => (uint)number,
        TypeCode.UInt64 => (ulong)number,
        TypeCode.Byte => (byte)number,
        TypeCode.SByte => (sbyte)number,
        TypeCode.Int16 => (short)number,
        TypeCode.UInt16 => (ushort)number,
        TypeCode.Single => (float)number,
        TypeCode.Double => (double)number,
        _ => number,
    };

    /// <summary>
    /// Anything but the first five types is read as Color, so callers pass only types found in
    /// valueKinds.
    /// </summary>
    object ToValue(nint l, int index, Type type)
    {
        if (type == typeof(Vector2)) return ReadValue<Vector2>(l, index, 0);
        if (type == typeof(Vector3)) return ReadValue<Vector3>(l, index, 1);
        if (type == typeof(Vector4)) return ReadValue<Vector4>(l, index, 2);
        if (type == typeof(Quaternion)) return ReadValue<Quaternion>(l, index, 3);
        if (type == typeof(Rect)) return ReadValue<Rect>(l, index, 4);
        return ReadValue<Color>(l, index, 5);
    }

    /// <summary>What the value is by itself: long, double, text, truth value, object, table or function.</summary>
    internal object? ToObject(nint l, int index)
    {
        switch (lua_type(l, index))
        {
            case Truth: return lua_toboolean(l, index) != 0;
            // The cast keeps an integer boxed as long; without it the conditional would turn both
            // sides into double.
            case Number: return lua_isinteger(l, index) != 0 ? (object)lua_tointegerx(l, index, null) : lua_tonumberx(l, index, null);
            case LuaNative.String: return ToText(l, index);
            case LuaNative.Function: return Share(l, index);
            case UserData: return ObjectAt(l, index);
            case Table:
                // Only a table with a structure's metatable becomes that structure: Vector2(1, 2)
                // gives a Vector2, while a plain { X = 1, Y = 2 } stays a table reference.
                if (lua_getmetatable(l, index) != 0)
                {
                    var identity = lua_topointer(l, -1);
                    Pop(l);
                    foreach (var kind in valueKinds)
                        if (kind.Identity == identity) return ToValue(l, index, kind.Type);
                }
                return Share(l, index);
            default: return null;
        }
    }

    /// <summary>A table as list, array, set or dictionary; null when the type is none of them.</summary>
    object? ToCollection(nint l, int index, Type type)
    {
        index = lua_absindex(l, index);
        // Nested tables come back here through ReadAs while the entries of the outer level still
        // lie on the stack, so each level asks for its own room.
        if (lua_checkstack(l, 8) == 0) throw new LuaException("The Lua stack is full.");
        var arguments = type.IsGenericType ? type.GetGenericArguments() : [];
        if (arguments.Length == 2 && type.IsAssignableFrom(typeof(Dictionary<,>).MakeGenericType(arguments)))
        {
            var map = (IDictionary)Activator.CreateInstance(typeof(Dictionary<,>).MakeGenericType(arguments))!;
            // lua_next takes the key from the top and pushes the next key and value; nil starts
            // the walk. The value is popped after each step and the key stays for the next. Keys
            // that convert to the same C# key overwrite one another, such as 1 and "1" when the
            // dictionary has text keys.
            lua_pushnil(l);
            while (lua_next(l, index) != 0)
            {
                map[ReadAs(l, -2, arguments[0])!] = ReadAs(l, -1, arguments[1]);
                Pop(l);
            }
            return map;
        }
        var element = type.IsArray ? type.GetElementType()
            : arguments.Length == 1 ? arguments[0]
            : type == typeof(ArrayList) || type == typeof(IList) ? typeof(object)
            : null;
        if (element == null) return null;
        // Counts without __len and takes only the positions 1 to count; entries under other keys
        // are left out.
        var count = (int)lua_rawlen(l, index);
        var items = Array.CreateInstance(element, count);
        for (var i = 0; i < count; i++)
        {
            lua_rawgeti(l, index, i + 1);
            items.SetValue(ReadAs(l, -1, element), i);
            Pop(l);
        }
        // An array would also satisfy a generic IList or IEnumerable; the IsArray test leaves
        // those to the List below, which can grow.
        if (type.IsInstanceOfType(items) && type.IsArray) return items;
        var list = typeof(List<>).MakeGenericType(element);
        if (type.IsAssignableFrom(list)) return Activator.CreateInstance(list, items);
        // Sets and queues take the items in their constructor.
        if (type.IsAbstract) return null;
        // Serves types such as HashSet and Queue. Without such a constructor the result is null,
        // which ReadAs turns into the "expected, got" error.
        return type.GetConstructor([typeof(IEnumerable<>).MakeGenericType(element)])?.Invoke([items]);
    }
}
