using System.Diagnostics;
using System.Text;
using Client;

namespace ContentTool;

/// <summary>Values that every converter takes and the client would only stumble over much later.</summary>
static class ValueChecks
{
    static readonly (string Table, string Field, Predicate<string> Sound, string Rule)[] rules =
    [
        ("avt_c", "guiseId", v => v != "0", "row 0 would make every player look morphed"),
        ("Map_c", "fatigueNpcType", v => int.TryParse(v, out _), "every map needs a number there"),
        ("Map_c", "mapFileName", v => v.Count(c => c == '/') == 1 && Encoding.UTF8.GetByteCount(v) <= 32,
            "a folder and a name, joined by one \"/\" and 32 bytes at most"),
        ("ObjBase_c", "needJob", v => v is not ("" or "0"), "nobody could wear the item, though everybody could equip it"),
        ("ObjectUpBase_c", "needMaterial", v => v.Split(';').Length == 3, "three parts, separated by \";\", are needed"),
    ];

    static readonly (string Table, string Id)[] numbered =
        [("ObjBase_c", "id"), ("NpcBase_c", "npcId"), ("Map_c", "mapId"), ("SkillBase_c", "skillId"), ("BufferBase_c", "id"), ("ModeBase_c", "horseId")];

    public static void Run(BuildContext build)
    {
        foreach (var table in rules.GroupBy(rule => rule.Table))
            foreach (var row in TableText.Rows(build, table.Key))
                foreach (var (_, field, sound, rule) in table)
                    if (row.Find(field) is var value && !sound(value ?? "")) build.Error(row.Wrong(field, $"{field}={value}: {rule}").Message);
        foreach (var (table, id) in numbered)
            foreach (var row in TableText.Rows(build, table))
                if (row.Find(id) is null or "0") build.Error(row.Wrong($"{id} is missing").Message);
        var properties = TableText.Rows(build, "Property_c").Concat(TableText.Rows(build, "Property2_c")).Select(row => $"{row.Find("type")}_{row.Find("id")}").ToHashSet();
        foreach (var item in TableText.Rows(build, "ObjBase_c"))
            if (item.Find("attrKey") is { Length: > 0 } key && !properties.Contains(key))
                build.Error(item.Wrong("attrKey", $"attrKey={key}: no such row of Property_c").Message);
        Attributes(build);
        ReadBack(build);
        foreach (var frame in DataManager.getInstance().mainUIElementCfgDict?.Values.AsEnumerable() ?? [])
            if (!frame.elementList.Select(tab => tab.tabID).SequenceEqual(Enumerable.Range(0, frame.elementList.Count)))
                build.Error($"config/UIConfig: the tabs of main frame {frame.id} have to be numbered 0, 1, 2 …");
    }

    /// <summary>Reads every source of the client's start as the client will.</summary>
    static void ReadBack(BuildContext build)
    {
        using var files = ConfigStreams.UseFolder(build.PathOf("Assets"));
        DataManager.setInstance(new DataManager());
        try
        {
            XmlLoader.Instance.LoadGameXml();
        }
        catch (Exception e)
        {
            // The step of the pass that failed tells which source is wrong.
            var step = new StackTrace(e).GetFrames().Select(frame => frame.GetMethod())
                .TakeWhile(method => method?.Name != nameof(XmlLoader.LoadGameXml)).LastOrDefault();
            string place = XmlFolder.PlaceOf(e, build.Sources, "config");
            build.Error($"The client can't read its configuration: {step?.DeclaringType?.Name}.{step?.Name}: {place}: {e.Message}");
        }
    }

    /// <summary>Attribute lists are kept by name, and only numbers can stand in them.</summary>
    static void Attributes(BuildContext build)
    {
        var names = new Dictionary<string, string>();
        foreach (var attribute in ConfigXml.ParseRoot(XmlFolder.Join(build.Sources, "config/GameConfig"))["Attribute"]?.Elements() ?? [])
            names[attribute.GetAttribute("key")] = attribute.GetAttribute("name");
        var named = new GameBasePropertyVo().Fields.Where(field => names.ContainsKey(field.Name)).GroupBy(field => names[field.Name]);
        foreach (var shared in named.Where(group => group.Count() > 1))
            build.Error($"config/GameConfig: the attributes {string.Join(" and ", shared.Select(field => field.Name))} are both called \"{shared.Key}\"");
        if (names.ContainsKey(nameof(PropUpBaseVo.needMaterial))) build.Error("config/GameConfig: needMaterial is a text and can't be an attribute");
    }
}
