using System.Text;
using System.Text.RegularExpressions;
using Client;
using Engine;

namespace ContentTool;

/// <summary>The client reads a script when it first needs it, and runs a line of it when somebody presses something: by then nobody can say what is wrong.</summary>
static partial class ScriptChecks
{
    /// <summary>What begins with a capital and has a member is a class of the client or a table of the scripts. Comments and texts are passed over.</summary>
    [GeneratedRegex("""--\[\[.*?\]\]|--[^\n]*|"(\\.|[^"\\\n])*"|'(\\.|[^'\\\n])*'|(?<![\w.:])(?<class>[A-Z]\w*)[.:](?<member>\w+)""", RegexOptions.Singleline | RegexOptions.ExplicitCapture)]
    private static partial Regex Uses();

    [GeneratedRegex(@"\b(local|function)\s+(?<name>\w+)|\b(?<name>[A-Z]\w*)\s*(,[\s\w,]*)?=[^=]", RegexOptions.ExplicitCapture)]
    private static partial Regex Makes();

    [GeneratedRegex(@"\brequire\s*\(?\s*""(?<name>[^""]+)""")]
    private static partial Regex Requires();

    public static void Run(BuildContext build)
    {
        var scripts = build.Sources.Files("", ".lua").ToDictionary(file => file, build.Sources.Read);
        var made = scripts.Values.SelectMany(script => Makes().Matches(script)).Select(name => name.Groups["name"].Value).ToHashSet();
        var classes = new[] { typeof(DataManager), typeof(Runtime), typeof(System.Numerics.Vector3) }.SelectMany(type => type.Assembly.GetTypes()).ToLookup(type => type.Name);
        foreach (var (file, script) in scripts)
        {
            if (LuaState.MistakeIn(Encoding.UTF8.GetBytes(script)) is var (line, text)) build.Error($"{file}({line}): {text}");
            foreach (Match use in Uses().Matches(script))
                if (use.Groups["class"].Value is { Length: > 0 } name && !made.Contains(name))
                {
                    if (!classes.Contains(name)) build.Error($"{Place(file, script, use)}: neither the client nor a script knows \"{name}\"");
                    else if (!classes[name].Any(type => type.GetMember(use.Groups["member"].Value).Length > 0)) build.Error($"{Place(file, script, use)}: {name} has no \"{use.Groups["member"].Value}\"");
                }
        }
    }

    /// <summary>Once all are there: the tool makes some of them.</summary>
    public static void Modules(BuildContext build)
    {
        foreach (string file in build.Sources.Files("", ".lua"))
        {
            string script = build.Sources.Read(file);
            foreach (Match asked in Requires().Matches(script))
                if (!build.HasMade($"Assets/Lua/{asked.Groups["name"].Value}.lua")) build.Error($"{Place(file, script, asked)}: there is no script lua/{asked.Groups["name"].Value}.lua");
        }
    }

    static string Place(string file, string script, Match at) => $"{file}({script.AsSpan(0, at.Index).Count('\n') + 1})";
}
