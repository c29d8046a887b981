using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;
using Client;

namespace ContentTool;

/// <summary>What one source says of another: ids that nothing has, and rows that the other side lacks.</summary>
static partial class ReferenceChecks
{
    /// <summary>Where the ids of each kind stand.</summary>
    static readonly Dictionary<string, (string File, string Id)> kinds = new()
    {
        ["item"] = ("tables/ObjBase_c", "id"), ["person or monster"] = ("tables/NpcBase_c", "npcId"), ["map"] = ("tables/Map_c", "mapId"),
        ["skill"] = ("tables/SkillBase_c", "skillId"), ["buff"] = ("tables/BufferBase_c", "id"), ["effect"] = ("tables/effects", "magicId"),
        ["find in drops.txt"] = ("server/drops", "key"), ["word in talk.txt"] = ("server/talk", "key"), ["task"] = ("server/tasks", "id"),
    };

    /// <summary>A field may hold several ids, each with a number of pieces: "1001x3 1107014/1207014x2".</summary>
    static readonly (string File, string Field, string Kind)[] references =
    [
        ("server/items", "id", "item"), ("server/items", "gives", "item"), ("server/items", "finds", "find in drops.txt"),
        ("server/items", "buried", "person or monster"), ("server/items", "lends", "skill"),
        ("server/drops", "item", "item"), ("server/shops", "npc", "person or monster"), ("server/shops", "item", "item"),
        ("server/recipes", "from", "item"), ("server/recipes", "makes", "item"), ("server/accounts", "gives", "item"),
        ("server/npcs", "drops", "find in drops.txt"), ("server/npcs", "talk", "word in talk.txt"), ("server/npcs", "skill", "skill"),
        ("server/npcs", "wakes", "person or monster"), ("server/npcs", "to", "map"), ("server/skills", "buff", "buff"),
        ("server/dungeons", "map", "map"), ("server/dungeons", "waves", "person or monster"), ("server/robots", "map", "map"),
        ("server/tasks", "item", "item"), ("server/tasks", "after", "task"),
        ("tables/SkillBase_c", "effectStr", "effect"), ("tables/BufferBase_c", "effectID", "effect"),
    ];

    [GeneratedRegex("""(?<name>[^\s/;-]+?)(x\d+)?(?=[\s/;-]|$)""")]
    private static partial Regex Names();

    [GeneratedRegex(@"[:.](AddLuaEvent|Send)\(""(?<name>[^""]+)""")]
    private static partial Regex EventCalls();

    [GeneratedRegex("""["'](?<text>\w+)["']""")]
    private static partial Regex Literals();

    public static void Run(BuildContext build)
    {
        var known = kinds.ToDictionary(kind => kind.Key, kind => Rows(build, kind.Value.File).Select(row => row.Find(kind.Value.Id) ?? "").ToHashSet());
        foreach (var (file, field, kind) in references)
            foreach (var row in Rows(build, file))
                foreach (Match name in Names().Matches(row.Find(field) ?? ""))
                    if (name.Groups["name"].Value is var id and not "0" && !known[kind].Contains(id)) build.Error(row.Wrong($"{field}: there is no {kind} {id}").Message);
        Same(build, "server/maps", Rows(build, "tables/Map_c").Select(row => row.Find("mapId")), "map");
        Same(build, "server/tasks", ServedTasks(build), "task");
        Events(build);
    }

    static IEnumerable<SourceRow> Rows(BuildContext build, string file)
    {
        string extension = file.StartsWith("server/", StringComparison.Ordinal) ? ".txt" : ".tbl";
        IEnumerable<string> files = build.Sources.Find(file + extension) != null ? [file + extension] : build.Sources.Files(file, extension);
        return files.SelectMany(source => TableText.Read(build.Sources.Read(source), source));
    }

    /// <summary>The server has to know what the client leads players to.</summary>
    static void Same(BuildContext build, string file, IEnumerable<string?> ids, string kind)
    {
        var rows = Rows(build, file).Select(row => row.Find("id")).ToHashSet();
        if (rows.Count == 0) return;
        foreach (string? id in ids)
            if (!rows.Contains(id)) build.Error($"{file}.txt: the client has a {kind} {id}, the server none");
    }

    /// <summary>Those that only tell what one could do next are the client's own.</summary>
    static IEnumerable<string> ServedTasks(BuildContext build) =>
        build.Sources.Find("config/tasks.xml") is null ? [] : ConfigXml.Parse(build.Sources.Read("config/tasks.xml")).Children("task")
            .Select(task => task.GetAttribute("id")).Where(id => !UITaskList.isGuideTask(uint.Parse(id)));

    /// <summary>A script that listens to what nobody sends, or sends what nobody hears, has most likely misspelt it.</summary>
    static void Events(BuildContext build)
    {
        var scripts = build.Sources.Files("", ".lua").ToDictionary(file => file, build.Sources.Read);
        var spoken = scripts.Values.SelectMany(script => Literals().Matches(script)).GroupBy(text => text.Groups["text"].Value).ToDictionary(same => same.Key, same => same.Count());
        var ofClient = TextsOfClient();
        foreach (var (file, script) in scripts)
            foreach (Match call in EventCalls().Matches(script))
                if (call.Groups["name"].Value is var name && spoken.GetValueOrDefault(name) < 2 && !ofClient.Contains(name))
                    build.Error($"{file}({script.AsSpan(0, call.Index).Count('\n') + 1}): neither the client nor another script knows the event \"{name}\"");
    }

    static HashSet<string> TextsOfClient()
    {
        using var file = new PEReader(File.OpenRead(typeof(DataManager).Assembly.Location));
        var reader = file.GetMetadataReader();
        var texts = new HashSet<string>();
        for (var at = reader.GetNextHandle(MetadataTokens.UserStringHandle(0)); !at.IsNil; at = reader.GetNextHandle(at)) texts.Add(reader.GetUserString(at));
        return texts;
    }
}
