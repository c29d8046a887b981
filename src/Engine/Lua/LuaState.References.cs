/*
 * Gives C# handles to Lua tables and functions by holding each value in a registry slot. Share
 * finds the handle a value already has through a table from value to slot, and makes a new one
 * when that handle is gone or released. A collected handle only queues its slot in Forget;
 * ReleaseForgotten later hands the slot to Drop on the caller's thread. PushMember, SetMember and
 * LengthOf use functions kept in the registry for work that may run metamethods, inside a
 * protected call.
 */
using System.Collections.Concurrent;
using static Engine.LuaNative;

namespace Engine;

public sealed unsafe partial class LuaState
{
    /// <summary>
    /// Weak, so that this map doesn't keep a LuaRef from being collected.
    /// </summary>
    readonly Dictionary<int, WeakReference<LuaRef>> references = [];
    readonly ConcurrentQueue<int> forgotten = new();
    // Registry slot of a table from value to the slot of its shared reference.
    readonly int slotsOfValues;

    public int ReferenceCount => references.Count;

    // Comes from the finaliser's thread.
    internal void Forget(int slot) => forgotten.Enqueue(slot);

    /// <summary>Gives back references that C# has forgotten. The Lua client calls it once a frame.</summary>
    public void ReleaseForgotten()
    {
        while (forgotten.TryDequeue(out var slot)) Drop(slot);
    }

    internal void Drop(int slot)
    {
        if (main == 0) return;
        var l = Enter(out var top);
        references.Remove(slot);
        lua_rawgeti(l, Registry, slotsOfValues);
        lua_rawgeti(l, Registry, slot);
        lua_pushvalue(l, -1);
        lua_rawget(l, top + 1);
        // A value that was taken up again meanwhile belongs to its newer reference.
        if (lua_type(l, -1) == Number && lua_tointegerx(l, -1, null) == slot)
        {
            // With the number popped, the value is the key for the nil. A stale entry would lead
            // Share to a slot that luaL_ref may have given to another value.
            Pop(l);
            lua_pushnil(l);
            lua_rawset(l, top + 1);
        }
        lua_settop(l, top);
        luaL_unref(l, Registry, slot);
    }

    internal void Check(LuaRef reference)
    {
        if (reference.State != this) throw new LuaException("The value belongs to another Lua state.");
        if (reference.Released) throw new LuaException($"{reference} was released.");
    }

    internal void PushRef(nint l, LuaRef reference)
    {
        Check(reference);
        lua_rawgeti(l, Registry, reference.Slot);
    }

    /// <summary>The shared reference of a table or function, with one more use.</summary>
    LuaRef Share(nint l, int index)
    {
        index = lua_absindex(l, index);
        lua_rawgeti(l, Registry, slotsOfValues);
        lua_pushvalue(l, index);
        lua_rawget(l, -2);
        var slot = (int)lua_tointegerx(l, -1, null);
        Pop(l);
        // The entry can outlast its reference, whose slot then still waits in the queue. Say slot
        // 5 waits and the value gets slot 9: Drop(5) reads 9 in the table, leaves the entry and
        // frees only slot 5.
        if (slot != 0 && references.TryGetValue(slot, out var weak) && weak.TryGetTarget(out var known) && !known.Released)
        {
            Pop(l);
            known.AddUse();
            return known;
        }
        lua_pushvalue(l, index);
        slot = luaL_ref(l, Registry);
        lua_pushvalue(l, index);
        lua_pushinteger(l, slot);
        lua_rawset(l, -3);
        Pop(l);
        LuaRef made = lua_type(l, index) == Table ? new LuaTableRef(this, slot) : new LuaFunctionRef(this, slot);
        references[slot] = new(made);
        return made;
    }

    /// <summary>A reference that nobody else gets.</summary>
    internal LuaFunctionRef NewFunction(nint l, int index)
    {
        lua_pushvalue(l, index);
        return new(this, luaL_ref(l, Registry));
    }

    internal bool HoldSame(LuaRef one, LuaRef other)
    {
        if (Ended || one.Released || other.Released) return false;
        var l = Enter(out var top);
        PushRef(l, one);
        PushRef(l, other);
        var same = lua_topointer(l, -1) == lua_topointer(l, -2);
        lua_settop(l, top);
        return same;
    }

    internal void PushMember<K>(nint l, LuaTableRef table, K key)
    {
        PushRef(l, table);
        Push(l, key);
        lua_pushvalue(l, -1);
        if (lua_rawget(l, -3) != Nil || lua_getmetatable(l, -3) == 0)
        {
            // Table, key, result becomes result, table, key, so popping two leaves only the
            // result.
            lua_rotate(l, -3, 1);
            Pop(l, 2);
            return;
        }
        // A metatable may run code, which may fail: that happens inside a protected call.
        Pop(l, 2);
        // Table and key are on the stack already, so the function is turned in below them and the
        // handler below that: handler, function, table, key.
        lua_rawgeti(l, Registry, getMember);
        lua_rotate(l, -3, 1);
        PushHandler(l);
        lua_rotate(l, -4, 1);
        var at = lua_gettop(l) - 3;
        Invoke(l, at, 2, 1);
        Remove(l, at);
    }

    internal void SetMember<K, T>(nint l, LuaTableRef table, K key, T value)
    {
        PushHandler(l);
        var at = lua_gettop(l);
        lua_rawgeti(l, Registry, setMember);
        PushRef(l, table);
        Push(l, key);
        Push(l, value);
        // The value is at -1 and the key at -2. A nil value is allowed and clears the entry of a
        // plain table.
        if (lua_type(l, -2) == Nil) throw new LuaException("A table key can't be nil.");
        Invoke(l, at, 3, 0);
    }

    internal int LengthOf(LuaTableRef table)
    {
        var l = Enter(out var top);
        try
        {
            PushHandler(l);
            lua_rawgeti(l, Registry, length);
            PushRef(l, table);
            Invoke(l, top + 1, 1, 1);
            return (int)lua_tointegerx(l, -1, null);
        }
        finally
        {
            lua_settop(l, top);
        }
    }
}
