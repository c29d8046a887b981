/*
 * Runs Lua scripts against C# objects to pin down what crosses between the two languages and how:
 * values, overloads, delegates, errors, modules and the lifetime of references. LuaTarget is the
 * marked class that scripts work on, LuaHiddenTarget its unmarked counterpart. The constructor
 * shows the marked types of this assembly to a fresh LuaState, tests put objects into globals, and
 * Eval or DoText runs the script whose results are compared. References taken from Lua are counted
 * and have to be released, by hand, by using or through the garbage collector.
 */
using System.Text;

namespace Engine.Tests;

/// <summary>
/// Enum values reach Lua as plain integers, so Angry arrives there as 7 and 7 is accepted where a
/// LuaMood is wanted.
/// </summary>
[LuaVisible]
public enum LuaMood : byte { Calm, Angry = 7 }

/// <summary>
/// The members cover the cases a binding has to tell apart: number widths, statics, collections,
/// delegates, overloads, default values, and out and ref parameters. The script rows below depend
/// on the exact names, starting values and result texts.
/// </summary>
[LuaVisible]
public class LuaTarget
{
    public static int Made;
    public const int Limit = 12;
    public static string Greeting { get; set; } = "hello";

    public ulong tempId;
    public int level;
    public short small;
    public byte tiny;
    public float share;
    public string name = "";
    public LuaMood mood;
    public Vector3 place;
    public Color tint;
    public List<int> numbers = [10, 20, 30];
    public Dictionary<string, int> scores = new() { ["a"] = 1 };
    public Dictionary<int, string> words = new() { [5] = "five" };
    public HashSet<string> tags = ["x"];
    public LuaTarget? friend;
    public Func<int, string, bool>? OnAsked;
    public List<Action> callbacks = [];
    public int ReadOnly => 3;
    /// <summary>
    /// Scripts read nil here as if there were no such field, and Shows answers false for it.
    /// </summary>
    [LuaHidden] public int secret = 1;

    public LuaTarget() => Made++;
    public LuaTarget(int level) : this() => this.level = level;

    /// <summary>
    /// The type of the Lua value picks the overload: 1 is an integer, 1.5 a float and '1' a string,
    /// without conversion between them. A table alone goes to LuaTableRef; followed by true it
    /// becomes a List&lt;int&gt;.
    /// </summary>
    public string Pick(int a) => $"int {a}";
    public string Pick(float a) => $"float {a}";
    public string Pick(string a) => $"text {a}";
    public string Pick(int a, int b) => $"two {a} {b}";
    public string Pick(LuaTableRef a) => $"table {a.Length}";
    public string Pick(List<int> a, bool b) => $"list {string.Join(' ', a)}";
    public string Pick(LuaTarget a) => $"object {a.level}";
    public string Pick(Vector3 a) => $"vector {a.Z}";

    public string Keep(string a) => $"text {a}";
    public string Keep(object a) => $"any {a}";

    /// <summary>
    /// Arguments left out take the defaults, and surplus ones are dropped: (1, 'x', false, 7) gives
    /// "1xFalse".
    /// </summary>
    public string Optional(int a, string b = "b", bool c = true) => $"{a}{b}{c}";
    /// <summary>
    /// Parameters without a default get null or zero when the script leaves them out, hence "1-0".
    /// </summary>
    public string Missing(int a, string b, float c) => $"{a}{b ?? "-"}{c}";
    /// <summary>
    /// Scripts may pass the numbers one by one, as a single table, or not at all, which gives 0.
    /// </summary>
    public int Sum(params int[] all) => all.Sum();
    /// <summary>
    /// Lua gets three results: the return value, then twice, then text. When passing arguments the
    /// out parameter keeps its place, so a script writes nil or 0 there to reach text. A missing
    /// text starts as null, and += turns that into "!".
    /// </summary>
    public bool Try(int a, out int twice, ref string text)
    {
        twice = a * 2;
        text += "!";
        return a > 0;
    }
    /// <summary>
    /// The out parameter may be left out by the script, so the count of arguments alone does not
    /// decide; the second one, number or string, does.
    /// </summary>
    public string Left(int a, int unit, string over, out int b) => $"{a} {unit} {over} {b = 1}";
    public string Left(int a, string over, out int b) => $"{a} {over} {b = 2}";
    /// <summary>
    /// A class global passed from a script arrives as its Type, and nil as null.
    /// </summary>
    public string Named(Type? type) => type?.Name ?? "none";
    public readonly Listeners Heard = new();
    public void Fail(string text) => throw new InvalidOperationException(text);
    public static int Add(int a, int b) => a + b;
    public int Bump(int by) => level += by;
    public void Keep(Action action) => callbacks.Add(action);
    public object? Echo(object? x) => x;
    public long Long(long x) => x;
    public ulong Unsigned(ulong x) => x;
    public LuaMood Mood(LuaMood x) => x;
}

/// <summary>
/// Without the LuaVisible mark there is no global for the class, and even an instance handed to a
/// script reads as nil for its members.
/// </summary>
public class LuaHiddenTarget
{
    public int level = 1;
}

public class LuaTests : EngineTest
{
    readonly LuaState lua = new();

    /// <summary>
    /// xUnit creates an instance of the class for each test, so globals set by one test are not
    /// seen by another. Static members of LuaTarget are shared all the same.
    /// </summary>
    public LuaTests() => lua.ShowMarked(typeof(LuaTests).Assembly);

    public override void Dispose()
    {
        lua.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Gives the first result, or null when there is none, so a script returning nothing and one
    /// returning nil look alike here; tests that need the difference use Call.
    /// </summary>
    object? Eval(string text) => lua.DoText("return " + text) is [var first, ..] ? first : null;

    /// <summary>
    /// What goes in and what comes back untyped: integers return as long and floats as double. A
    /// ulong keeps its bits rather than its value, so 2^63 + 1 comes back as long.MinValue + 1.
    /// </summary>
    public static IEnumerable<TheoryDataRow<object?, object?>> Values =>
    [
        new(9223372036854775809ul, long.MinValue + 1), new(-1, -1L), new(uint.MaxValue, 4294967295L), new(0.5f, 0.5), new(true, true), new("é漢😀\0x", "é漢😀\0x"),
        new(null, null), new(LuaMood.Angry, 7L), new(new Vector3(1, 2, 3), new Vector3(1, 2, 3)), new(new Color(1, 0, 0.5f), new Color(1, 0, 0.5f)),
    ];

    [Theory, MemberData(nameof(Values))]
    public void A_value_goes_through_a_Lua_function_and_back(object? given, object? back)
    {
        using var same = (LuaFunctionRef)Eval("function(x) return x end")!;
        Assert.Equal([back], same.Call(given));
    }

    [Fact]
    public void Typed_calls_keep_every_bit_and_objects_their_identity()
    {
        using var same = (LuaFunctionRef)Eval("function(x) return x end")!;
        Assert.Equal(ulong.MaxValue - 5, same.Ask<ulong, ulong>(ulong.MaxValue - 5));
        // Fractions are cut towards zero, so -2.9 gives -2, and integers that are too big keep
        // their low bits: 300 - 256 = 44.
        Assert.Equal(2, same.Ask<double, int>(2.9));
        Assert.Equal(-2, same.Ask<double, int>(-2.9));
        Assert.Equal((byte)44, same.Ask<int, byte>(300));
        Assert.Equal(LuaMood.Angry, same.Ask<LuaMood, LuaMood>(LuaMood.Angry));
        Assert.Equal(new Vector2(3, 4), same.Ask<Vector2, Vector2>(new(3, 4)));
        Assert.Null(same.Ask<int?, int?>(null));
        var o = new LuaTarget();
        Assert.Same(o, same.Ask<object, LuaTarget>(o));

        lua["o"] = o;
        lua["again"] = o;
        // The same C# object has to be one value in Lua, or it could not be found again as a table
        // key.
        Assert.Equal(true, Eval("o == again"));
        lua.DoText("t = { [o] = 1 }");
        Assert.Equal(1L, Eval("t[again]"));

        var dead = new SceneObject("dead");
        lua["dead"] = dead;
        Assert.Equal(true, Eval("IsAlive(dead)"));
        Objects.Destroy(dead);
        // Destroying takes effect for scripts at once, without a step in between, and the dead
        // object comes back as null.
        Assert.Equal(false, Eval("IsAlive(dead)"));
        Assert.Null(same.Ask<SceneObject, object>(dead));
        // No result is an empty array, while a returned nil is an array holding one null.
        Assert.Empty(((LuaFunctionRef)Eval("function() end")!).Call());
        Assert.Equal([null], ((LuaFunctionRef)Eval("function() return nil end")!).Call());
    }

    /// <summary>
    /// Rows run against an object with level 4. Lists keep their C# index from 0, in ipairs too: 0
    /// × 10 + 1 × 20 + 2 × 30 = 80. The Try row joins the result count 3, the doubled 8 and the
    /// text "a!". Extra parentheses, as around Left, keep just the first result. In the last row
    /// "or" passes on the first value that is not nil or false, so null shows that none of those
    /// names exists and that load refuses the binary chunk.
    /// </summary>
    [Theory]
    [InlineData("o.level", 4L)]
    [InlineData("o.nothing", null)]
    [InlineData("o.secret", null)]
    [InlineData("o.ReadOnly", 3L)]
    [InlineData("LuaTarget.Limit", 12L)]
    [InlineData("LuaTarget.Greeting", "hello")]
    [InlineData("LuaTarget.Add(2, 3)", 5L)]
    [InlineData("LuaTarget(9).level", 9L)]
    [InlineData("LuaMood.Angry", 7L)]
    [InlineData("NoSuchClass", null)]
    [InlineData("LuaHiddenTarget", null)]
    [InlineData("hidden.level", null)]
    [InlineData("o:Pick(1)", "int 1")]
    [InlineData("o:Pick(1.5)", "float 1.5")]
    [InlineData("o:Pick('1')", "text 1")]
    [InlineData("o:Pick(1, 2)", "two 1 2")]
    [InlineData("o:Pick(1, 2, 3)", "two 1 2")]
    [InlineData("o:Pick({1, 2})", "table 2")]
    [InlineData("o:Pick({1, 2}, true)", "list 1 2")]
    [InlineData("o:Pick(o)", "object 4")]
    [InlineData("o:Pick(Vector3(1, 2, 3))", "vector 3")]
    [InlineData("o:Keep('a')", "text a")]
    [InlineData("o:Keep(7)", "any 7")]
    [InlineData("o:Optional(1)", "1bTrue")]
    [InlineData("o:Optional(1, 'x', false, 7)", "1xFalse")]
    [InlineData("o:Missing(1)", "1-0")]
    [InlineData("o:Sum()", 0L)]
    [InlineData("o:Sum(1, 2, 3)", 6L)]
    [InlineData("o:Sum({4, 5})", 9L)]
    [InlineData("select('#', o:Try(1, nil, 'a')) .. tostring(select(2, o:Try(4))) .. select(3, o:Try(4, 0, 'a'))", "38a!")]
    [InlineData("(o:Left(1, 2, 'over'))", "1 2 over 1")]
    [InlineData("(o:Left(1, 'over'))", "1 over 2")]
    [InlineData("o:Named(LuaTarget) .. o:Named(nil)", "LuaTargetnone")]
    [InlineData("o:Long(7 // 2.0)", 3L)]
    [InlineData("math.ult(1, o:Unsigned(-1))", true)]
    [InlineData("o:Mood(7)", 7L)]
    [InlineData("o.numbers[0] + o.numbers[2] + #o.numbers + o.numbers.Count", 46L)]
    [InlineData("o.numbers[3]", null)]
    [InlineData("(function() local s = 0 for i, n in ipairs(o.numbers) do s = s + i * n end return s end)()", 80L)]
    [InlineData("o.scores.a + o.scores['a'] + o.scores.Count", 3L)]
    [InlineData("o.words[5] .. tostring(o.words[6]) .. o.words.Count", "fivenil1")]
    [InlineData("o.tags:Contains('x')", true)]
    [InlineData("(function() for k, v in pairs(o.tags) do return v end end)()", "x")]
    [InlineData("tostring(Vector3(1, 2)) .. tostring(Vector2(1, 2) == Vector2(1, 2)) .. Color(1).a", "Vector3(1, 2, 0.0)true1.0")]
    [InlineData("os.execute or os.getenv or io or debug or package.loadlib or dofile or load('\\27Lua')", null)]
    public void Scripts_reach_marked_members(string expression, object? expected)
    {
        lua["o"] = new LuaTarget(4);
        lua["hidden"] = new LuaHiddenTarget();
        Assert.Equal(expected, Eval(expression));
    }

    /// <summary>
    /// Null means that scripts have no such global, false that the global exists but the member
    /// cannot be read or set. The third argument of Shows asks about setting.
    /// </summary>
    [Theory]
    [InlineData("LuaTarget", "level", true, true)]
    [InlineData("LuaTarget", "ReadOnly", true, false)]
    [InlineData("LuaTarget", "secret", false, false)]
    [InlineData("LuaMood", "Angry", true, true)]
    [InlineData("Vector3", "Distance", false, true)]
    [InlineData("string", "format", true, true)]
    [InlineData("print", "x", false, false)]
    [InlineData("LuaHiddenTarget", "level", null, null)]
    public void A_state_tells_what_scripts_can_read_and_set(string global, string member, bool? read, bool? set) =>
        Assert.Equal((read, set), (lua.Shows(global, member), lua.Shows(global, member, true)));

    [Fact]
    public void Scripts_change_fields_lists_and_dictionaries()
    {
        var o = new LuaTarget();
        lua["o"] = o;
        // Numbers are fitted to the field: 70000 - 65536 = 4464, 257 - 256 = 1, and -1 fills a
        // ulong with ones. Tables turn into structs by name in either case or by position. Reading
        // o.place gives a copy, so v.x = 9 leaves the object alone. Setting a dictionary entry to
        // nil removes its key.
        lua.DoText("""
            o.tempId = -1  o.level = 2.9  o.small = 70000  o.tiny = 257  o.share = 1/4  o.name = "é"  o.mood = LuaMood.Angry
            o.place = { x = 1, y = 2, Z = 3 }  o.tint = { 1, 0, 0, 1 }  o.friend = o
            o.numbers:Add(40)  o.numbers[0] = 11  o.scores.b = 2  o.scores.a = nil  o.words[6] = "six"
            local v = o.place  v.x = 9
            LuaTarget.Greeting = "bye"
            """);
        Assert.Equal((ulong.MaxValue, 2, (short)4464, (byte)1, 0.25f, "é", LuaMood.Angry), (o.tempId, o.level, o.small, o.tiny, o.share, o.name, o.mood));
        Assert.Equal((new Vector3(1, 2, 3), new Color(1, 0, 0)), (o.place, o.tint));
        Assert.Same(o, o.friend);
        Assert.Equal([11, 20, 30, 40], o.numbers);
        Assert.Equal(["b"], o.scores.Keys);
        Assert.Equal("six", o.words[6]);
        Assert.Equal("bye", LuaTarget.Greeting);
        // The property is static and another test expects "hello", so it has to be put back.
        LuaTarget.Greeting = "hello";
        // A missing dictionary key is ordinary and goes unrecorded; the misspelt member on the
        // second line gives nil but is noted with its place. Setting such a member, as below,
        // throws.
        lua.DoText("local none = o.scores.none\nnone = o.lvel or 1", "slip");
        Assert.Equal([new("slip:2", "LuaTarget", "lvel")], lua.UnknownReads);
        Assert.Contains("LuaState:1", Assert.Throws<LuaException>(() => lua.DoText("o.lvel = 1")).Message);
        Assert.Contains("argument 1: Int32 expected, got table", Assert.Throws<LuaException>(() => lua.DoText("o:Optional({})")).Message);
    }

    [Fact]
    public void Functions_become_delegates_that_their_owner_can_release()
    {
        var o = new LuaTarget();
        lua["o"] = o;
        lua.DoText("heard = 0  f = function() heard = heard + 1 end  o:Keep(f)  o:Keep(f)  o.OnAsked = function(n, s) return n == 3 and s == 'x' end");
        Assert.True(o.OnAsked!(3, "x"));
        Assert.False(o.OnAsked(4, "x"));
        // Each conversion makes a new delegate, so comparing delegates says nothing about the
        // function behind them. AreSame looks at the function, and Remove finds f in the same way.
        Assert.NotEqual(o.callbacks[0], o.callbacks[1]);
        Assert.True(LuaFunctionRef.AreSame(o.callbacks[0], o.callbacks[1]));
        lua.DoText("o.Heard:Add(f)  o.Heard:Add(function() end)  o.Heard:Remove(f)");
        Assert.Equal(1, o.Heard.AddedCount);
        o.callbacks.ForEach(c => c());
        Assert.Equal(2L, lua["heard"]);
        Assert.Equal(true, Eval("o.callbacks[0] == f"));
        ((LuaFunctionRef)o.callbacks[0].Target!).Release();
        // Releasing one delegate's reference ends that delegate alone. The second still runs and
        // brings heard to 3, and list[1] to 4.
        Assert.Throws<LuaException>(o.callbacks[0]);
        o.callbacks[1]();
        var list = ((LuaFunctionRef)Eval("function() return { f, f } end")!).Ask<List<Action>>()!;
        list[1]();
        Assert.Equal(4L, lua["heard"]);
    }

    [Fact]
    public void Tables_and_functions_are_counted_references()
    {
        lua.DoText("base = { hello = function(self, x) return self.name .. x end }  t = setmetatable({ name = 'n', 5, 6 }, { __index = base })");
        using var t = (LuaTableRef)lua["t"]!;
        // Reading the global again returns the same reference and raises its count to 2; the
        // Release that follows brings it back to 1, which is left for the using.
        Assert.Same(t, lua["t"]);
        t.Release();
        Assert.Equal((1, 2, "n"), (t.Uses, t.Length, t["name"]));
        Assert.Equal(["nx"], t.Call("hello", "x")!);
        // A missing function gives null, but a member that is there and cannot be called, like the
        // string in name, throws.
        Assert.Null(t.Call("nothing"));
        Assert.Throws<LuaException>(() => t.Call("name"));
        Assert.True(t.Has("hello"));
        Assert.False(t.Has("other"));
        t["other"] = new LuaTarget(3);
        Assert.Equal(3, t.Get<LuaTarget>("other")!.level);
        // Has follows __index to base, whereas Pairs lists the table's own keys, so hello is
        // absent. Lua promises no order for pairs, hence the sorting.
        Assert.Equal(["1", "2", "name", "other"], t.Pairs().Select(p => p.Key.ToString()).Order());
        var f = t.Function("hello")!;
        // This gives up the C# reference; the Lua function lives on in base and can still be
        // called through the table.
        f.Release();
        Assert.Throws<LuaException>(() => f.Call());
        Assert.Equal(["nx"], t.Call("hello", "x")!);
    }

    [Fact]
    public void An_error_through_both_languages_brings_both_traces_and_leaves_nothing_behind()
    {
        var o = new LuaTarget();
        lua["o"] = o;
        // The call goes from C# into outer, back into C# through inner, and fails there, so the
        // error crosses both borders on its way out.
        lua["inner"] = (Action)(() => o.Fail("broken"));
        lua.DoText("function outer() inner() end", "outer");
        using var outer = lua.Function("outer")!;
        var error = Assert.Throws<LuaException>(() => outer.Call());
        Assert.Contains("InvalidOperationException: broken", error.Message);
        Assert.Contains("outer:1", error.LuaTrace);
        Assert.Contains(nameof(LuaTarget.Fail), error.InnerException!.StackTrace);

        // The first collection clears what the setup left, so that the second gives a steady
        // figure to compare with. If each of the 10,000 failures left even 1 behind, the limit of
        // 2000 would be passed five times over.
        lua.Collect();
        var before = lua.Collect();
        for (var i = 0; i < 10_000; i++) Assert.Throws<LuaException>(() => outer.Run());
        Assert.InRange(lua.Collect() - before, -2000, 2000);
        using var broken = (LuaTableRef)Eval("setmetatable({}, { __index = function() error('no') end })")!;
        // The failing __index runs in the middle of Has, and the top of the Lua stack must be the
        // same before and after it.
        lua.Enter(out var top);
        Assert.Throws<LuaException>(() => broken.Has("member"));
        lua.Enter(out var topAfter);
        Assert.Equal(top, topAfter);
        Assert.Equal("no", Eval("(function() local ok, e = pcall(inner) return ok and 'ok' or 'no' end)()"));
        // The addition after the call keeps this from being a tail call, which would loop without
        // using up the stack.
        Assert.Contains("stack overflow", Assert.Throws<LuaException>(() => lua.DoText("local function f() return 1 + f() end f()")).Message);
    }

    [Fact]
    public void Callbacks_work_inside_coroutines()
    {
        var o = new LuaTarget();
        lua["o"] = o;
        // Called from inside the coroutine, this goes back into Lua, so the nested call must work
        // while the coroutine is running.
        o.OnAsked = (n, _) => lua.Function("deeper")!.Ask<int, bool>(n);
        lua.DoText("""
            function deeper(n) return o.level == n end
            co = coroutine.wrap(function() for i = 1, 3 do o.level = i  coroutine.yield(o.OnAsked(i, "")) end o:Fail("end") end)
            """);
        Assert.Equal("true true true", Eval("tostring(co()) .. ' ' .. tostring(co()) .. ' ' .. tostring(co())"));
        // The first three calls used up the loop, so this fourth one resumes behind it and reaches
        // Fail.
        Assert.Contains("end", Assert.Throws<LuaException>(() => lua.DoText("co()")).Message);
    }

    [Fact]
    public void Modules_run_each_time_and_require_keeps_them()
    {
        var files = new Dictionary<string, string>
        {
            ["Manage/Count.lua"] = "runs = (runs or 0) + 1 return { runs = runs }",
            ["Manage/User.lua"] = "return require('Manage/Count').runs + require('Manage/Count').runs",
            ["Manage/Broken.lua"] = "local x = \nreturn nothing.field",
        };
        // The loader is asked for paths with ".lua" added if it was missing, and null says that it
        // has no such file.
        lua.AddLoader(path => files.TryGetValue(path, out var text) ? Encoding.UTF8.GetBytes(text) : null);
        Assert.Equal(2L, lua.DoFile("Manage/User"));
        Assert.Equal(2L, ((LuaTableRef)lua.DoFile("Manage/Count.lua")!)["runs"]);
        Assert.Equal(3L, ((LuaTableRef)lua.DoFile("Manage/Count")!)["runs"]);
        Assert.Contains("Manage/Broken.lua:2", Assert.Throws<LuaException>(() => lua.DoFile("Manage/Broken")).Message);
        Assert.Contains("Manage/None", Assert.Throws<LuaException>(() => lua.DoText("require 'Manage/None'")).Message);
    }

    [Fact]
    public void Objects_and_references_that_nobody_holds_are_given_back()
    {
        var o = new LuaTarget();
        lua["make"] = (Func<LuaTarget>)(() => new LuaTarget());
        lua["o"] = o;
        // Lua frees an object with a finalizer in the collection after the one that ran the
        // finalizer, hence two.
        lua.DoText("for i = 1, 5000 do local x = make() end collectgarbage() collectgarbage()");
        Eval("make()");
        Assert.InRange(lua.ObjectCount, 1, 60);
        // The references are made in a method of its own so that no local of this one keeps them
        // alive.
        Forget();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // Has to come after the finalizers: they find the forgotten references, and this call then
        // gives them back to Lua.
        lua.ReleaseForgotten();
        Assert.InRange(lua.ReferenceCount, 0, 3);

        void Forget()
        {
            for (var i = 0; i < 100; i++) Eval("{}");
        }
    }

    [Fact]
    public void Warm_calls_in_both_directions_allocate_nothing()
    {
        var o = new LuaTarget();
        lua["o"] = o;
        lua.DoText("function hook(a, b, c) o.level = a + b + c  o:Bump(1)  return o.level end");
        using var hook = lua.Function("hook")!;
        // What scripts use is interpreted until another thread has compiled it.
        SpinWait.SpinUntil(() =>
        {
            // Repeats batches of 200 calls until one allocates nothing, for ten seconds at most.
            // Running out of time is not reported here; the check below would then fail.
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 200; i++) hook.Ask<int, int, int, int>(1, 2, 3);
            return GC.GetAllocatedBytesForCurrentThread() == before;
        }, 10_000);
        AllocatesNothing(() =>
        {
            // The script stores i + 2 + 3 in level and Bump adds 1, hence i + 6.
            for (var i = 0; i < 1000; i++) Assert.True(hook.Ask<int, int, int, int>(i, 2, 3) == i + 6);
        });
    }
}
