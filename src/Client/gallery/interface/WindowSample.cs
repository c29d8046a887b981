using System.Collections;
using System.Reflection;

namespace Client;

/// <summary>
/// What a window shows in the gallery: a script beside its template, "NAME.sample.lua". Lines before <c>open(data)</c> run before the window
/// opens, those behind it once it is there; <c>wait()</c> lets a frame pass, and <c>like "OTHER"</c> takes what another window shows. The public
/// methods are further words beside the game's own.
/// </summary>
public sealed class WindowSample
{
    const string Begin = """
        local text, name, sample = ...
        local words = { window = sample.window }
        for _, word in ipairs { "own", "server", "make" } do
          words[word] = function(...) return sample[word](sample, ...) end
        end
        words.wait = coroutine.yield
        function words.open(data)
          sample.data, sample.opens = data, true
          coroutine.yield()
        end
        setmetatable(words, { __index = _G })
        local function run(text, name)
          local script, fault = load(text, "@" .. name, "t", words)
          if not script then error(fault, 0) end
          script()
        end
        function words.like(other) run(sample:TextOf(other), other) end
        return coroutine.wrap(function() run(text, name) return true end)
        """;

    string[] sources = [];
    LuaFunctionRef? steps;

    static WindowSample() => LuaState.Show(typeof(WindowSample), nameof(data), nameof(opens), nameof(window), nameof(own), nameof(server), nameof(make), nameof(TextOf));

    /// <summary>What the window is opened with.</summary>
    public object? data;
    /// <summary>The window is to open now.</summary>
    public bool opens;
    /// <summary>The name of the window, for templates that serve several.</summary>
    public string window = "";

    /// <summary>The sample data of the window's own name, else those of its template; null when there are none.</summary>
    public static WindowSample? Read(string[] sources, WindowBench.Entry entry)
    {
        var sample = new WindowSample { window = entry.Name, sources = sources };
        if (new[] { entry.Name, entry.Template }.FirstOrDefault(name => sample.FileOf(name) != null) is not { } name) return null;
        sample.Try(() => sample.steps = GameLuaClient.GetMainLuaState()!.DoText($"return function(...) {Begin} end") is [LuaFunctionRef begin]
            ? (LuaFunctionRef?)begin.Call(sample.TextOf(name), name, sample)[0] : null);
        return sample;
    }

    string? FileOf(string name) => Array.FindLast([.. sources.Select(folder => Path.Combine(folder, $"templates/Prefab/UI/{name}.sample.lua"))], File.Exists);

    public string TextOf(string name) => File.ReadAllText(FileOf(name) ?? throw new ArgumentException($"{name} has no sample data"));

    /// <summary>Runs to the next word that takes time; false at the end.</summary>
    public bool Continue()
    {
        if (steps != null) Try(() => { if (steps.Call() is [true, ..]) steps = null; });
        return steps != null;
    }

    void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            steps = null;
            EngineLog.Error($"The sample data of {window} have failed: {e.Message}");
        }
    }

    /// <summary>Changes the own role: fields of its record and of its main data by their names.</summary>
    public void own(LuaTableRef fields)
    {
        var me = GameMain.getInstance().m_SelfPlayer;
        foreach (var (key, value) in fields.Pairs())
            if (!TrySet(me.mainData!, (string)key, value) & !TrySet(me.roleVo!, (string)key, value)) throw new ArgumentException($"the own role has no {key}");
        me.setRoleVo(me.roleVo!);
    }

    /// <summary>A command of the server arrives, given by the name of its class and its fields.</summary>
    public void server(string command, LuaTableRef? fields) => MessageEventsMgr.getInstance().Deliver((BaseRespond)make(command, fields)!);

    /// <summary>An object of the client, for windows that want one as data: make("PropVo", { thisId = 7 }), make("int[]", { 1, 2 }).</summary>
    public object? make(string type, LuaTableRef? fields) => fields == null ? Activator.CreateInstance(TypeOf(type)) : Convert(fields, TypeOf(type));

    static Type TypeOf(string name) => name switch
    {
        [.. var one, '[', ']'] => TypeOf(one).MakeArrayType(),
        "bool" => typeof(bool), "byte" => typeof(byte), "int" => typeof(int), "uint" => typeof(uint), "long" => typeof(long),
        "ulong" => typeof(ulong), "float" => typeof(float), "string" => typeof(string), "object" => typeof(object),
        _ => Array.Find(typeof(WindowSample).Assembly.GetTypes(), t => t.Name == name) ?? throw new ArgumentException($"there is no class {name}"),
    };

    static object? Convert(object? value, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (value == null || type == typeof(object) || type.IsInstanceOfType(value)) return value;
        if (value is LuaTableRef table) return FromTable(table, type);
        if (type.IsEnum) return Enum.ToObject(type, value);
        // Scripts carry the same 64 bits with a sign.
        return value is long id && type == typeof(ulong) ? (ulong)id : System.Convert.ChangeType(value, type);
    }

    static object FromTable(LuaTableRef table, Type type)
    {
        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, table.Length);
            for (var i = 0; i < array.Length; i++) array.SetValue(Convert(table[i + 1L], type.GetElementType()!), i);
            return array;
        }
        var made = Activator.CreateInstance(type, true)!;
        var kinds = type.GetGenericArguments();
        if (made is IDictionary map)
            foreach (var (key, value) in table.Pairs()) map.Add(Convert(key, kinds[0])!, Convert(value, kinds[1]));
        else if (made is IList list)
            for (var i = 1L; i <= table.Length; i++) list.Add(Convert(table[i], kinds[0]));
        else
            foreach (var (key, value) in table.Pairs())
                if (!TrySet(made, (string)key, value)) throw new ArgumentException($"{type.Name} has no {key}");
        return made;
    }

    static bool TrySet(object target, string name, object? value)
    {
        const BindingFlags members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase;
        if (target.GetType().GetField(name, members) is { } field) field.SetValue(target, Convert(value, field.FieldType));
        else if (target.GetType().GetProperty(name, members) is { CanWrite: true } property) property.SetValue(target, Convert(value, property.PropertyType));
        else return false;
        return true;
    }
}
