/*
 * Gives the engine's C# code direct access to Lua's stack interface. Values travel over the stack
 * of l, where positive indexes count from the bottom and negative ones from the top, so callers
 * must keep track of what each call pushes and pops. The first group of imports makes the normal
 * transition to native code, the second skips it. Pop and Remove combine calls of the second
 * group.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The functions of the Lua library that comes with KeraLua. Its own wrapper allocates for callbacks from coroutines; these
/// take the bare state. Those without garbage collection, callbacks and errors skip the runtime's transition.
/// </summary>
static unsafe class LuaNative
{
    const string Library = "lua54";

    /// <summary>
    /// A pseudo-index, not a stack place: it stays valid however many values are pushed.
    /// </summary>
    public const int Registry = (int)KeraLua.LuaRegistry.Index;
    /// <summary>Where the registry keeps the table of globals.</summary>
    public const int GlobalsPlace = 2;
    /// <summary>
    /// The results of lua_type, which gives -1 where the index holds no value. Number covers
    /// integers and floats; lua_isinteger tells them apart.
    /// </summary>
    public const int Nil = 0, Truth = 1, LightUserData = 2, Number = 3, String = 4, Table = 5, Function = 6, UserData = 7;

    [DllImport(Library)] public static extern nint luaL_newstate();
    [DllImport(Library)] public static extern void lua_close(nint l);
    [DllImport(Library)] public static extern void luaL_openlibs(nint l);
    [DllImport(Library)] public static extern int luaL_loadbufferx(nint l, byte* text, nuint length, byte* name, byte* mode);
    /// <summary>
    /// Pops the function and its arguments, then pushes the results, or one error value when it
    /// returns nonzero. With -1 for results all of them are kept, as LuaFunctionRef.Call needs.
    /// </summary>
    [DllImport(Library)] public static extern int lua_pcallk(nint l, int arguments, int results, int handler, nint context, nint continuation);
    [DllImport(Library)] public static extern int lua_checkstack(nint l, int places);
    [DllImport(Library)] public static extern void luaL_where(nint l, int level);
    [DllImport(Library)] public static extern int luaL_ref(nint l, int table);
    [DllImport(Library)] public static extern void luaL_unref(nint l, int table, int reference);
    [DllImport(Library)] public static extern void lua_pushlstring(nint l, byte* text, nuint length);
    [DllImport(Library)] public static extern void lua_pushcclosure(nint l, delegate* unmanaged[Cdecl]<nint, int> function, int upvalues);
    [DllImport(Library)] public static extern void lua_createtable(nint l, int items, int fields);
    [DllImport(Library)] public static extern void* lua_newuserdatauv(nint l, nuint size, int values);
    /// <summary>
    /// A new key can make the table grow, so this allocates where lua_rawget doesn't, and stays in
    /// the first group.
    /// </summary>
    [DllImport(Library)] public static extern void lua_rawset(nint l, int table);
    [DllImport(Library)] public static extern void lua_rawseti(nint l, int table, long index);
    [DllImport(Library)] public static extern int lua_next(nint l, int table);
    /// <summary>
    /// Turns a number into text in place, which confuses lua_next when done to a key. The pointer
    /// is good only while Lua still holds the string.
    /// </summary>
    [DllImport(Library)] public static extern byte* lua_tolstring(nint l, int index, nuint* length);
    [DllImport(Library)] public static extern int lua_setmetatable(nint l, int index);

    /// <summary>
    /// During these calls the garbage collector can't suspend the thread. One that blocks, runs
    /// long or calls back into C# must not join them, or the runtime may hang or crash.
    /// </summary>
    [DllImport(Library), SuppressGCTransition] public static extern int lua_gettop(nint l);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_settop(nint l, int top);
    [DllImport(Library), SuppressGCTransition] public static extern int lua_absindex(nint l, int index);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_rotate(nint l, int index, int by);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_copy(nint l, int from, int to);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_pushvalue(nint l, int index);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_pushnil(nint l);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_pushinteger(nint l, long value);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_pushnumber(nint l, double value);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_pushboolean(nint l, int value);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_pushlightuserdata(nint l, nint value);
    [DllImport(Library), SuppressGCTransition] public static extern int lua_type(nint l, int index);
    [DllImport(Library), SuppressGCTransition] public static extern int lua_isinteger(nint l, int index);
    [DllImport(Library), SuppressGCTransition] public static extern int lua_toboolean(nint l, int index);
    /// <summary>
    /// 3.0 and the text "3" both give 3; 3.5 gives 0 and sets ok to 0.
    /// </summary>
    [DllImport(Library), SuppressGCTransition] public static extern long lua_tointegerx(nint l, int index, int* ok);
    [DllImport(Library), SuppressGCTransition] public static extern double lua_tonumberx(nint l, int index, int* ok);
    [DllImport(Library), SuppressGCTransition] public static extern void* lua_touserdata(nint l, int index);
    /// <summary>
    /// Serves as identity only while the value lives, since Lua may reuse the address; LuaState
    /// therefore holds on to its class tables.
    /// </summary>
    [DllImport(Library), SuppressGCTransition] public static extern nint lua_topointer(nint l, int index);
    [DllImport(Library), SuppressGCTransition] public static extern ulong lua_rawlen(nint l, int index);
    [DllImport(Library), SuppressGCTransition] public static extern int lua_rawget(nint l, int table);
    [DllImport(Library), SuppressGCTransition] public static extern int lua_rawgeti(nint l, int table, long index);
    /// <summary>
    /// Pushes nothing when it returns 0, so callers pop only after a nonzero result.
    /// </summary>
    [DllImport(Library), SuppressGCTransition] public static extern int lua_getmetatable(nint l, int index);

    /// <summary>
    /// A negative top counts from the current one: a count of 1 gives -2, which keeps all but the
    /// last value, and 0 gives -1, which changes nothing.
    /// </summary>
    public static void Pop(nint l, int count = 1) => lua_settop(l, -count - 1);
    public static void Remove(nint l, int index)
    {
        // Brings the value to the top and shifts those above it down: a, b, c with index 1 becomes
        // b, c, a, and the pop takes a.
        lua_rotate(l, index, -1);
        Pop(l);
    }
}
