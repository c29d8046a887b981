using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;
using Client;
using Engine;

namespace ContentTool;

/// <summary>The client reads a script when it first needs it, and runs a line of it when somebody presses something: by then nobody can say what is wrong.</summary>
static partial class ScriptChecks
{
    /// <summary>What begins with a capital and has a member is a class of the client or a table of the scripts. Texts are passed over.</summary>
    [GeneratedRegex("""
        "[^"\n]*"|(?<![\w.:])(?<class>[A-Z]\w*)[.:](?<member>\w+)
        """, RegexOptions.ExplicitCapture)]
    private static partial Regex Uses();

    [GeneratedRegex("""
        \bfunction\s+(?<name>\w+)|\blocal\s+(?<name>\w+)(\s*(<\s*\w+\s*>\s*)?,\s*(?<name>\w+))*|\b(?<name>[A-Z]\w*)(?=\s*(,[\s\w,]*)?=[^=])|\b_G\s*[\[,]\s*"(?<name>\w+)"
        """, RegexOptions.ExplicitCapture)]
    private static partial Regex Makes();

    /// <summary>What begins and ends a block, with the names that hold in it alone: parameters and the variables of loops.</summary>
    [GeneratedRegex("""
        "[^"\n]*"|\bfunction\b[^(]*\((?<names>[^)]*)\)|\bfor\b(?<names>[\w\s,]*?)(=|\bin\b)|\b(?<word>while|if|repeat|do|end|until)\b
        """, RegexOptions.ExplicitCapture)]
    private static partial Regex Blocks();

    /// <summary>"if Later then" and "Later and Later.start()": a script that asks first knows that an older client may lack it.</summary>
    [GeneratedRegex(@"(?<=\b(if|elseif|while|not|and|or|return)\s+|[^=~<>]=\s*)[A-Z]\w*(\.\w+)?(?=\s*([~=]=\s*nil|then|do|and|or)\b)", RegexOptions.ExplicitCapture)]
    private static partial Regex Asks();

    [GeneratedRegex("""
        "[^"\n]*"|(\b_G\.|(?<![\w.:]))require\s*("(?<name>[^"\n]+)"|\(\s*"(?<name>[^"\n]+)"\s*[,)])
        """, RegexOptions.ExplicitCapture)]
    private static partial Regex Requires();

    /// <summary>Scripts reach what a class has from those below it, too.</summary>
    const BindingFlags Reached = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.FlattenHierarchy;

    public static void Run(BuildContext build)
    {
        var made = build.Scripts.Values.SelectMany(script => Makes().Matches(script)).SelectMany(names => names.Groups["name"].Captures).Select(name => name.Value).ToHashSet();
        var classes = new[] { typeof(DataManager), typeof(Runtime), typeof(System.Numerics.Vector3) }.SelectMany(type => type.Assembly.GetTypes()).ToLookup(type => type.Name);
        foreach (var (file, script) in build.Scripts)
        {
            if (LuaState.MistakeIn(Encoding.UTF8.GetBytes(build.Sources.Read(file))) is var (line, text)) build.Error($"{file}({line}): {text}");
            foreach (Match use in Uses().Matches(script))
            {
                string name = use.Groups["class"].Value, member = use.Groups["member"].Value;
                if (name.Length == 0 || made.Contains(name) || classes[name].Any(type => type.GetMember(member, Reached).Length > 0) || IsBound(script, name, use.Index)) continue;
                string mistake = classes.Contains(name) ? $"{name} has no \"{member}\"" : $"neither the client nor a script knows \"{name}\"";
                Say(build, file, script, use, mistake, Asks().Matches(script).Any(asked => asked.Value == name || asked.Value == $"{name}.{member}"));
            }
        }
    }

    /// <summary>Whether a name is that of a parameter or of a loop's variable at a place of a script.</summary>
    static bool IsBound(string script, string name, int at)
    {
        var open = new Stack<(string Names, bool IsHead)>();
        foreach (Match part in Blocks().Matches(script))
        {
            if (part.Index > at) break;
            string word = part.Groups["word"].Value;
            if (word is "end" or "until") open.TryPop(out _);
            else if (word == "do" && open.TryPeek(out var loop) && loop.IsHead) open.Push(open.Pop() with { IsHead = false });
            else if (part.Value[0] != '"') open.Push((part.Groups["names"].Value, word == "while" || part.Value.StartsWith("for", StringComparison.Ordinal)));
        }
        return open.Any(block => !block.IsHead && block.Names.Split(',', StringSplitOptions.TrimEntries).Contains(name));
    }

    /// <summary>Once all are there: the tool makes some of them.</summary>
    public static void Modules(BuildContext build)
    {
        foreach (var (file, script) in build.Scripts)
            foreach (Match asked in Requires().Matches(script))
                if (asked.Groups["name"] is { Success: true, Value: var name })
                {
                    // As the client reads them: "Data.bag" is "Data/bag".
                    if (!name.EndsWith(".lua", StringComparison.Ordinal)) name = name.Replace('.', '/') + ".lua";
                    name = name.Replace(@"\\", "/");
                    if (!build.HasMade($"Assets/Lua/{name}")) Say(build, file, script, asked, $"there is no script lua/{name}");
                }
    }

    /// <summary>Whoever asks first, or tries it in a "pcall", is ready to go on without.</summary>
    static void Say(BuildContext build, string file, string script, Match at, string mistake, bool isAsked = false)
    {
        bool isTried = script.LastIndexOf("pcall", at.Index, StringComparison.Ordinal) > script.LastIndexOf('\n', at.Index);
        if (isAsked || isTried) build.Doubt($"{Place(file, script, at)}: {mistake}");
        else build.Error($"{Place(file, script, at)}: {mistake}");
    }

    internal static string Place(string file, string script, Match at) => $"{file}({script.AsSpan(0, at.Index).Count('\n') + 1})";
}
