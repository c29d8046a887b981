using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.RegularExpressions;
using Client;
using Engine;

namespace ContentTool;

/// <summary>The client reads a script when it first needs it, and runs a line of it when somebody presses something: by then nobody can say what is wrong.</summary>
static partial class ScriptChecks
{
    /// <summary>A name that is called, or whose member is read or set. "needs" is what fails when there is no such member. Texts are passed over.</summary>
    [GeneratedRegex("""
        "[^"\n]*"|(?<![\w:]|(?<!\.)\.)(?<name>[A-Za-z]\w*)\s*(((\.|(?<self>:))\s*(?<member>[A-Za-z_]\w*)|\[\s*"(?<member>\w+)"\s*\])(?=\s*((?<sets>=(?!=))|(?<needs>[({"\[.:+*/%^<>-]))?)|(?=[({"]))
        """, RegexOptions.ExplicitCapture)]
    private static partial Regex Uses();

    [GeneratedRegex("""
        "[^"\n]*"|(\b_G\.|(?<![\w.:]))require\s*("(?<name>[^"\n]+)"|\(\s*"(?<name>[^"\n]+)"\s*[,)])
        """, RegexOptions.ExplicitCapture)]
    private static partial Regex Requires();

    /// <summary>What is asked of a manager's object, and of what that answers: "GameMain.getInstance().m_SelfPlayer.level".</summary>
    [GeneratedRegex("""
        "[^"\n]*"|(?<![\w.:])(?<name>[A-Z]\w*)\.getInstance\(\)(\s*[.:](?<member>[A-Za-z_]\w*)(\(\))?)+
        """, RegexOptions.ExplicitCapture)]
    private static partial Regex Chains();

    /// <summary>What Lua has elsewhere, and scripts of the game don't. Other names in small letters are taken for those of variables.</summary>
    static readonly string[] withheld = ["io", "debug"];

    public static void Run(BuildContext build)
    {
        RuntimeHelpers.RunClassConstructor(typeof(GameLuaClient).TypeHandle);
        using var host = new LuaState();
        host.ShowMarked(typeof(GameLuaClient).Assembly);
        var made = new Dictionary<string, bool>();
        var types = typeof(GameLuaClient).Assembly.GetTypes().ToLookup(type => type.Name);
        foreach (var (file, script) in build.Scripts)
        {
            if (LuaState.MistakeIn(Encoding.UTF8.GetBytes(build.Sources.Read(file))) is var (line, text))
            {
                build.Error($"{file}({line}): {text}");
                continue;
            }
            var uses = Uses().Matches(script);
            foreach (Match use in uses)
            {
                string name = use.Groups["name"].Value, member = use.Groups["member"].Value;
                if (name.Length == 0) continue;
                bool isSet = use.Groups["sets"].Success, isNeeded = use.Groups["needs"].Success;
                bool? isShown = host.Shows(name, member, isSet);
                bool isOfObjects = isShown == true && host.NeedsObject(name, member, use.Groups["self"].Success);
                if (!isOfObjects && (isShown ?? !(char.IsUpper(name[0]) || withheld.Contains(name)))) continue;
                if (isShown != null && member.Length == 0 || !IsGlobal(script, use.Groups["name"]) || IsMade(name)) continue;
                if (isShown == null) build.Doubt($"{Place(file, script, use)}: neither the client nor a script knows \"{name}\"");
                else if (isOfObjects) Say(build, file, script, use, $"{name} is a class, and only its objects have \"{member}\"", true);
                else if (!(isNeeded && IsAsked(name, member)) && !IsAdded(name, member))
                    Say(build, file, script, use, $"{name} has no \"{member}\"{(isSet ? " that can be set" : "")}", isNeeded || isSet);
            }

            foreach (Match chain in Chains().Matches(script)) Follow(chain, Place(file, script, chain));

            // "if Objects.Later then Objects.Later() end": whoever asks first knows that there may be none, and is told where he asks.
            bool IsAsked(string name, string member) =>
                uses.Any(other => other.Groups["name"].Value == name && other.Groups["member"].Value == member && !other.Groups["needs"].Success);
        }

        void Follow(Match chain, string place)
        {
            var type = types[chain.Groups["name"].Value].FirstOrDefault();
            foreach (Capture member in chain.Groups["member"].Captures)
            {
                if (type == null || host.Shows(type.Name, member.Value) is not { } isShown) return;
                // The object may be of a class below.
                if (!isShown && !types.Any(same => same.Any(own => type.IsAssignableFrom(own) && host.Shows(own.Name, member.Value) == true)))
                {
                    build.Doubt($"{place}: {type.Name} has no \"{member}\"");
                    return;
                }
                type = type.GetMember(member.Value) switch
                {
                    [FieldInfo field, ..] => field.FieldType,
                    [PropertyInfo property, ..] => property.PropertyType,
                    [MethodInfo method] => method.ReturnType,
                    _ => null,
                };
            }
        }

        // Scripts may add to Lua's own tables, not to classes.
        bool IsAdded(string name, string member) => host.Shows(name, member, true) == true
            && build.Scripts.Values.Any(script => Regex.IsMatch(script, $@"\bfunction\s+{name}[.:]{member}\b|\b{name}\.{member}\s*=(?!=)"));

        bool IsMade(string name)
        {
            if (!made.TryGetValue(name, out bool isMade)) made[name] = isMade = build.Scripts.Values.Any(script => Makes(script, name));
            return isMade;
        }
    }

    /// <summary>Whether a name means a global at its place, and no variable.</summary>
    static bool IsGlobal(string script, Capture name)
    {
        string setting = $"{script.AsSpan(0, name.Index)}_G(function() {name} = 0 end){script.AsSpan(name.Index + name.Length)}";
        return Sets(setting, name.Value) && LuaState.MistakeIn(Encoding.UTF8.GetBytes(setting)) == null;
    }

    /// <summary>Lua itself tells whether a script sets a global: it may not once a constant has that name.</summary>
    static bool Sets(string script, string name) =>
        LuaState.MistakeIn(Encoding.UTF8.GetBytes($"local {name} <const> = 0 {script}")) is var (_, text) && text.StartsWith("attempt to assign to const", StringComparison.Ordinal);

    /// <summary>Whoever makes globals through "_G" may take their names from a list.</summary>
    static bool Makes(string script, string name) => script.Contains(name, StringComparison.Ordinal)
        && (Sets(script, name) || Regex.IsMatch(script, @"\b_G\b") && Regex.IsMatch(script, $@"(_G\.|""){name}\b"));

    /// <summary>Once all are there: the tool makes some of them.</summary>
    public static void Modules(BuildContext build)
    {
        foreach (var (file, script) in build.Scripts)
            foreach (Match asked in Requires().Matches(script))
                if (asked.Groups["name"] is { Success: true, Value: var name })
                {
                    // As the client reads them: "Data.bag" is "Data/bag".
                    if (!name.EndsWith(".lua", StringComparison.Ordinal)) name = name.Replace('.', '/') + ".lua";
                    name = name.Replace("//", "/", StringComparison.Ordinal);
                    if (!build.HasMade($"Assets/Lua/{name}")) Say(build, file, script, asked, $"there is no script lua/{name}", true);
                }
    }

    /// <summary>A script with a "pcall" may be ready to go on without.</summary>
    static void Say(BuildContext build, string file, string script, Match at, string mistake, bool isCertain)
    {
        if (isCertain && !script.Contains("pcall", StringComparison.Ordinal)) build.Error($"{Place(file, script, at)}: {mistake}");
        else build.Doubt($"{Place(file, script, at)}: {mistake}");
    }

    internal static string Place(string file, string script, Match at) => $"{file}({script.AsSpan(0, at.Index).Count('\n') + 1})";
}
