using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Client;

namespace ContentTool;

/// <summary>Names that neither the client nor a script knows: whoever wrote them has most likely misspelt one that they do. Scripts may put a name together, so most of it is only told.</summary>
static partial class WordChecks
{
    /// <summary>Elements that stand beside others and are read whatever they are called.</summary>
    static readonly string[] anyName = ["state1/de", "state2/de", "npc/de", "bag/vip", "marriageRing/ranks"];

    /// <summary>Sections in which each element has the name that its author likes.</summary>
    static readonly string[] anyNames = ["bloodEffCfg"];

    /// <summary>What is asked for by such a name.</summary>
    static readonly (string Source, string Field, string Called)[] spoken =
    [
        ("config/UIConfig", "child@promptName", "prompt"), ("config/GameConfig", "a@promptName", "prompt"),
        ("config/GameConfig", "way@promptName", "prompt"), ("config/prompts.xml", "condition@conditionName", "prompt"), ("config/prompts.xml", "superscript@conditionName", "prompt"),
        ("config/global", "swing@aniName", "movement"), ("config/global", "petals@needShowAniName", "movement"), ("config/GameConfig", "Attribute/a@key", "attribute"),
        ("config/GameConfig", "opt@way", "way"),
    ];

    /// <summary>Much can be sent: an event is what the manager of events sends, under whatever name a script has it.</summary>
    [GeneratedRegex(@"([:.](AddLuaEvent|hear)|(?i:event)\w*(\.getInstance)?(\(\))?[:.]Send)\(\s*""(?<name>[^""\n]+)""\s*[,)]")]
    private static partial Regex EventCalls();

    [GeneratedRegex(@"\bUIManager\.getInstance\(\):Show\(\s*""(?<name>[^""\n]+)""\s*[,)]")]
    private static partial Regex Openings();

    /// <summary>Texts, and what stands between quotation marks inside them.</summary>
    [GeneratedRegex("""(?<=["'])[^"'\n]+(?=["'])""")]
    private static partial Regex Literals();

    [GeneratedRegex(@"^[-\d.,;:]*[A-Za-z][-\d.,;:]*$")]
    private static partial Regex OneLetter();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Identifiers();

    public static void Run(BuildContext build)
    {
        var scripts = build.Scripts;
        var literals = scripts.Values.SelectMany(script => Literals().Matches(script)).GroupBy(text => text.Value).ToDictionary(same => same.Key, same => same.Count());
        var ofClient = TextsOfClient();
        // A script that listens to what nobody sends, or sends what nobody hears. Some events of the client end in the number of what happens.
        char[] digits = [.. "0123456789"];
        foreach (var (file, script) in scripts)
            foreach (Match call in EventCalls().Matches(script))
                if (call.Groups["name"].Value is var name && literals.GetValueOrDefault(name) < 2 && !ofClient.Contains(name) && !ofClient.Contains(name.TrimEnd(digits)) && !IsSaidByTemplate(name))
                    build.Doubt($"{ScriptChecks.Place(file, script, call)}: neither the client nor another script knows the event \"{name}\"");
        var windows = ConfigSource.Values(build, "config/UIConfig", "PopUIElement/element@uiName", []).Select(window => window.Value).ToHashSet();
        foreach (var (file, script) in scripts)
            foreach (Match call in Openings().Matches(script))
                if (call.Groups["name"].Value is var name && windows.Count > 0 && !windows.Contains(name) && !ofClient.Contains(name))
                    build.Doubt($"{ScriptChecks.Place(file, script, call)}: there is no window \"{name}\" in config/UIConfig");
        if (scripts.Count == 0) return;

        bool IsSaidByTemplate(string name) => build.Sources.Files("templates", ".xml").Any(file => build.Sources.Read(file).Contains($"=\"{name}\"", StringComparison.Ordinal));

        var identifiers = scripts.Values.SelectMany(script => Identifiers().Matches(script)).Select(word => word.Value).ToHashSet();
        bool IsKnown(string word) => ofClient.Contains(word) || literals.ContainsKey(word);
        // A list may call its rows what it likes; among names that are read, here or in another element of the kind, each has to be one of them.
        var chosen = ConfigSource.All(build).SelectMany(document => document.Root.Descendants()).Where(element => IsKnown(element.Name.LocalName)).Select(element => ConfigSource.PathOf(element.Parent!)).ToHashSet();
        foreach (var (file, root) in ConfigSource.All(build)) Names(build, file, root, IsKnown, chosen);
        Numbers(build);
        Windows(build, word => IsKnown(word) || identifiers.Contains(word));
        foreach (var (source, field, called) in spoken)
            foreach (var (place, value) in ConfigSource.Values(build, source, field, []))
                foreach (string word in value.Split(';'))
                    if (word.Length > 0 && !IsKnown(word) && !identifiers.Contains(word)) build.Doubt($"{place}: {field[(field.IndexOf('@') + 1)..]}: neither the client nor a script knows a {called} \"{word}\"");
    }

    /// <summary>Scripts and some readers take a number with a letter in it for none: "1o", or "l" where all others have numbers.</summary>
    static void Numbers(BuildContext build)
    {
        var values = ConfigSource.All(build).SelectMany(document => document.Root.Descendants().Attributes().Select(attribute => (document.File, Attribute: attribute)));
        foreach (var same in values.GroupBy(value => (value.Attribute.Parent!.Name, value.Attribute.Name)))
        {
            var odd = same.Where(value => OneLetter().IsMatch(value.Attribute.Value)).ToList();
            if (odd.Count != 1) continue;
            var (file, attribute) = odd[0];
            bool isMistyped = attribute.Value.Any(char.IsAsciiDigit) && attribute.Value.Any(c => c is 'o' or 'O' or 'l' or 'I');
            if (isMistyped || same.Count() > 2 && same.All(value => value.Attribute == attribute || value.Attribute.Value.All(c => !char.IsLetter(c))))
                build.Doubt($"{ConfigSource.Place(file, attribute)}: {attribute.Name}=\"{attribute.Value}\" has a letter among its numbers");
        }
    }

    /// <summary>A window is bound to a template and to a class or a script, and somebody has to ask for it.</summary>
    static void Windows(BuildContext build, Func<string, bool> isKnown)
    {
        var classes = typeof(DataManager).Assembly.GetTypes().Select(type => type.Name).ToHashSet();
        var asked = ConfigSource.All(build).SelectMany(document => document.Root.Descendants().Attributes("ui")).Select(ui => ui.Value).ToHashSet();
        foreach (var (file, root) in ConfigSource.All(build))
            if (file.StartsWith("config/UIConfig/", StringComparison.Ordinal))
                foreach (var window in root.Descendants())
                {
                    if ((window.Attribute("uiName") ?? window.Attribute("pName")) is not { } name) continue;
                    if ((window.Attribute("prefabPath") ?? name) is var template && build.Sources.Find($"templates/Prefab/UI/{template.Value}.xml") == null)
                        Wrong(template, "there is no such template");
                    if (name.Name == "uiName" && !isKnown(name.Value) && !classes.Contains(name.Value) && !asked.Contains(name.Value)) build.Doubt($"{ConfigSource.Place(file, name)}: {name.Name}=\"{name.Value}\": nobody opens such a window");
                    if (window.Parent!.Name == "PopUIElement" && window.Attribute("type") is { } canvas && !UIManager.uiCanvaNames.Contains(canvas.Value)) Wrong(canvas, "there is no such canvas");
                    if (window.Attribute("className") is not { } controller) continue;
                    if ((window.Attribute("useLuaScript") ?? window.Attribute("useLua"))?.Value == "1" ? build.Sources.Find($"lua/{controller.Value}.lua") == null : !classes.Contains(controller.Value))
                        Wrong(controller, "there is no such class or script");

                    void Wrong(XAttribute attribute, string message) => build.Error($"{ConfigSource.Place(file, attribute)}: {attribute.Name}=\"{attribute.Value}\": {message}");
                }
    }

    static void Names(BuildContext build, string file, XElement parent, Func<string, bool> isKnown, HashSet<string> chosen)
    {
        bool isChosen = parent.Parent == null || chosen.Contains(ConfigSource.PathOf(parent));
        foreach (var element in parent.Elements())
        {
            string name = element.Name.LocalName;
            if (isChosen && !isKnown(name) && !anyNames.Contains(parent.Name.LocalName) && !anyName.Contains($"{parent.Name.LocalName}/{name}"))
                build.Doubt($"{ConfigSource.Place(file, element)}: neither the client nor a script reads an element <{name}>");
            foreach (var attribute in element.Attributes())
            {
                if (isKnown(attribute.Name.LocalName)) continue;
                string mistake = $"{ConfigSource.Place(file, attribute)}: neither the client nor a script reads \"{attribute.Name.LocalName}\" of <{name}>";
                if (IsOperation(element) || IsOperation(parent)) build.Doubt(mistake);
                else build.Error(mistake);
            }
            Names(build, file, element, isKnown, chosen);
        }
    }

    /// <summary>Scripts carry these out, and may put together the name of what they read there. All else the client reads by itself.</summary>
    static bool IsOperation(XElement element) => element.Name.LocalName.EndsWith("opt", StringComparison.OrdinalIgnoreCase);

    static HashSet<string> TextsOfClient()
    {
        using var file = new PEReader(File.OpenRead(typeof(DataManager).Assembly.Location));
        var reader = file.GetMetadataReader();
        var texts = new HashSet<string>();
        for (var at = reader.GetNextHandle(MetadataTokens.UserStringHandle(0)); !at.IsNil; at = reader.GetNextHandle(at)) texts.Add(reader.GetUserString(at));
        return texts;
    }
}
