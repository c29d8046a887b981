/*
 * Merges the server's own text rows with what the client's tables and XML say about the same
 * things, and writes one file of key="value" lines per table. Build takes the plain tables first,
 * then tasks and items, then the server's other sources. Each passes through Write, which hands a
 * row to a callback before putting it down; the callback uses Share to fill in a missing value or
 * report a contradiction. Tasks also writes the wheels, from the same XML as the tasks.
 */
using System.Globalization;
using System.Text;
using System.Xml;
using Client;
using Practice;

namespace ContentTool;

/// <summary>
/// People, skills, maps and tasks as the server reads them: its own numbers, and what the client has to know about the same thing from where the
/// client has it. A row of the server may repeat that, but not contradict it.
/// </summary>
static class ServerTables
{
    /// <summary>
    /// Keyed by server table: the client's table, its id column, and pairs of client column and
    /// server key. The last loop of Build passes over these names, so that none is written twice.
    /// </summary>
    static readonly Dictionary<string, (string Table, string Id, (string Field, string Name)[] Shared)> tables = new()
    {
        ["npcs"] = ("NpcBase_c", "npcId", [("name", "name"), ("type", "type"), ("level", "level"), ("monsterRadius", "radius")]),
        ["skills"] = ("SkillBase_c", "skillId", [("needLevel", "level"), ("attackGridDistance", "reach"), ("cdTime", "cool")]),
        ["maps"] = ("Map_c", "mapId", [("mapName", "name"), ("mapFileName", "file"), ("enterLevel", "level"), ("showMapType", "shown"), ("mapSpecialMark", "marks")]),
    };

    public static void Build(BuildContext build)
    {
        foreach (var (name, (table, id, shared)) in tables)
        {
            // Grouping first lets an id occur more than once in the client's table: its first row
            // counts, where ToDictionary alone would throw.
            var known = TableText.Rows(build, table).GroupBy(row => row.Find(id)).ToDictionary(same => same.Key!, same => same.First());
            Write(build, name, row =>
            {
                if (!known.TryGetValue(row.Find("id") ?? "", out var client)) build.Error(row.Wrong($"id={row.Find("id")}: no such row of {table}").Message);
                else
                    foreach (var (field, key) in shared)
                    {
                        string? value = field == "cdTime" ? Seconds(client.Find(field)) : client.Find(field);
                        Share(build, row, key, value);
                        // Checks the client's value itself, so the message points to the client's
                        // row and not to the server's.
                        if (ServerFields.Wrong(name, key, value) is { } called) build.Error(client.Wrong(field, $"{field}={client.Find(field)} is no {called}").Message);
                    }
            });
        }
        Tasks(build);
        Items(build);
        foreach (string name in ServerSource.Names(build))
            if (name is not ("tasks" or "items") && !tables.ContainsKey(name)) Write(build, name, _ => { });
    }

    /// <summary>
    /// Does nothing when the server has no source of that name, so complete may never be called. It
    /// has to run before the names are read, because the defaults it adds are written too.
    /// </summary>
    static void Write(BuildContext build, string name, Action<SourceRow> complete)
    {
        if (build.Sources.Find($"server/{name}.txt") == null) return;
        var lines = new StringBuilder();
        foreach (var row in ServerSource.Rows(build, name))
        {
            complete(row);
            lines.AppendJoin(' ', row.Names.ToList().Select(key => $"{key}=\"{row.Find(key)}\"")).Append('\n');
        }
        build.WriteFile(ServerFiles.Folder + name + ".txt", Encoding.UTF8.GetBytes(lines.ToString()));
    }

    /// <summary>
    /// An absent key takes the client's value unless that is null or empty; a present one has to
    /// match it as text, so "1.0" against "1" is an error.
    /// </summary>
    static void Share(BuildContext build, SourceRow row, string name, string? value)
    {
        if (row.Find(name) is not { } own)
        {
            if (value is { Length: > 0 }) row.Default(name, value);
        }
        else if (own != value) build.Error(row.Wrong($"{name}=\"{own}\", but the client has {(value == null ? "none" : $"\"{value}\"")}").Message);
    }

    /// <summary>
    /// Turns "1500" into "1.5"; the invariant culture keeps the point whatever the machine's
    /// language.
    /// </summary>
    static string? Seconds(string? milliseconds) =>
        milliseconds == null ? null : (double.Parse(milliseconds, CultureInfo.InvariantCulture) / 1000).ToString(CultureInfo.InvariantCulture);

    /// <summary>A gift costs and holds what its window shows.</summary>
    static void Items(BuildContext build)
    {
        const string source = "config/gifts.xml";
        var gifts = build.Sources.Find(source) == null ? []
            : ConfigXml.Parse(build.Sources.Read(source)).Children("gift").ToDictionary(gift => gift.GetAttribute("propId"));
        // Gifts that no row has claimed yet. Remove both tells whether a row is a gift and crosses
        // it off.
        var left = gifts.Keys.ToHashSet();
        Write(build, "items", row =>
        {
            if (!left.Remove(row.Find("id") ?? "")) return;
            var gift = gifts[row.Find("id")!];
            Share(build, row, "costs", gift.GetAttribute("costMoney"));
            // "1003:2;1001:5" becomes "1003x2 1001x5", the form in which the server's row lists
            // it.
            string given = gift.GetAttribute("prop").Replace(':', 'x').Replace(';', ' ');
            Share(build, row, "gives", given);
            if (ServerFields.Wrong("items", "gives", given) != null)
                build.Error($"{XmlFolder.PlaceOf(new ConfigException(gift, ""), build.Sources, source)}: prop=\"{gift.GetAttribute("prop")}\" has to look like \"1003:2;1001:5\"");
        });
        // Without server/items.txt the callback never ran, so every gift is reported here.
        foreach (string id in left) build.Error($"{source}: gift {id} has no row in server/items.txt");
    }

    static void Tasks(BuildContext build)
    {
        const string source = "config/tasks.xml", daily = "6";
        // Without the client's tasks neither tasks.txt nor wheels.txt is written, as Build leaves
        // "tasks" to this method alone.
        if (build.Sources.Find(source) == null) return;
        var root = ConfigXml.Parse(build.Sources.Read(source));
        var known = root.Children("task").ToDictionary(task => task.GetAttribute("id"));
        var prizes = root.Children("challengeTask").ToDictionary(task => task.GetAttribute("id"), task => task.GetAttribute("items").Replace(':', 'x').Replace(';', ' '));
        // Keys have the form task.step with steps counted from 1: "12.1" belongs to the first step
        // of task 12.
        var said = ServerSource.Rows(build, "talk").Select(line => line.Find("key")).ToHashSet();
        Write(build, "tasks", row =>
        {
            string id = row.Find("id") ?? "";
            if (!known.TryGetValue(id, out var task))
            {
                build.Error(row.Wrong($"id={id}: no such task in {source}").Message);
                return;
            }
            var steps = task.Children("subTask").ToList();
            Share(build, row, "name", task.GetAttribute("name"));
            Share(build, row, "level", task.GetAttribute("startlv"));
            // The daily ones are given out in turn.
            if (row.Find("type") != daily) Share(build, row, "start", Person(steps[0]["state1"]));
            Share(build, row, "steps", string.Join(' ', steps.Select((step, i) => Wanted(step, said.Contains($"{id}.{i + 1}")))));
            if (prizes.TryGetValue(id, out string? items)) Share(build, row, "item", items);
        });
        // Only the upper end of a level range is kept: lv="10-20" gives to=20, and a lone "10"
        // gives to=10.
        build.WriteFile(ServerFiles.Folder + "wheels.txt", Encoding.UTF8.GetBytes(string.Concat(root.Children("bountyTurnTable").SelectMany(wheel => wheel.Elements())
            .Select(row => $"to={row.GetAttribute("lv").Split('-')[^1]} fields=\"{row.GetAttribute("propList").Replace(',', ' ')}\"\n"))));
    }

    /// <summary>Whom the player is sent to.</summary>
    static string? Person(XmlElement? state) =>
        state?["goto"] is { } way && way.GetAttribute("action") == $"{(int)TaskActionType.ACTION_FIND_NPC}" ? way.GetAttribute("id") : null;

    /// <summary>A step in the server's words. Who has nothing to say about it is only walked up to.</summary>
    static string Wanted(XmlElement step, bool isSaid)
    {
        // Who hears of the finished step, or null if its second state sends the player to nobody.
        string? hears = Person(step["state2"]);
        if (step["npc"] is not { } goal) return (isSaid ? "talk:" : "walk:") + hears;
        string who = goal.GetAttribute("id"), count = goal.GetAttribute("num"), detail = goal["goto"]?.GetAttribute("parm") ?? "";
        // The action of the goal's goto picks the verb. Gathering names its detail only when
        // nobody hears of it, as in gather:7:3:detail.
        string wanted = (TaskActionType)(goal["goto"]?.IntOr("action") ?? 0) switch
        {
            TaskActionType.ACTION_ENTER_DUNGEON or TaskActionType.ACTION_ENTER_MONSTERTOWER => $"clear:{goal["goto"]!.GetAttribute("id")}:1",
            TaskActionType.ACTION_OPENUI => $"power:{count}:1",
            TaskActionType.ACTION_COLLECT_ITEM => $"gather:{who}:{count}{(hears == null ? "" : $":{detail}")}",
            TaskActionType.ACTION_COMMIT_EQUIP => $"gear:{detail.Replace("-", "")}:{count}",
            TaskActionType.ACTION_COMMIT_SCOREOBJ => $"money:{detail}",
            _ => $"slay:{who}:{count}",
        };
        // Slaying 5 of 301 and then reporting to 1002 reads slay:301:5>1002.
        return hears == null ? wanted : $"{wanted}>{hears}";
    }
}
