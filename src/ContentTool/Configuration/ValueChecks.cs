/*
 * Tests table rows, times and attribute names for values that parse but can't work in the game,
 * and reports them through build.Error. Run goes from rules for single fields to references
 * between tables, then to Attributes, Hours and ReadBack. Where it can, it asks the client's own
 * types instead of repeating their logic. ReadBack loads the whole configuration into a new
 * DataManager, and the last loop of Run reads the main frames from that instance, so the two have
 * to stay in this order.
 */
using System.Diagnostics;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Client;

namespace ContentTool;

/// <summary>Values that every converter takes and the client would only stumble over much later.</summary>
static partial class ValueChecks
{
    /// <summary>
    /// Matches a from or to whose whole value is not a time, by looking ahead for a good one up to
    /// the closing quotation mark. "7", "9:05" and "23:59:59" are left alone, while "24:00",
    /// "12:60" and an empty value are found. The single spaces around "=" are part of the pattern.
    /// </summary>
    [GeneratedRegex("""
        \b(from|to) = "(?!([01]?\d|2[0-3])(:[0-5]?\d){0,2}")[^"]*"
        """, RegexOptions.ExplicitCapture)]
    private static partial Regex WrongHour();

    /// <summary>
    /// Sound is given "" for a field that is missing, so each rule decides what absence means:
    /// guiseId may be left out, whereas needJob and fatigueNpcType may not.
    /// </summary>
    static readonly (string Table, string Field, Predicate<string> Sound, string Rule)[] rules =
    [
        ("avt_c", "guiseId", v => v != "0", "row 0 would make every player look morphed"),
        ("Map_c", "fatigueNpcType", v => int.TryParse(v, out _), "every map needs a number there"),
        ("Map_c", "mapFileName", v => v.Count(c => c == '/') == 1 && Encoding.UTF8.GetByteCount(v) <= 32,
            "a folder and a name, joined by one \"/\" and 32 bytes at most"),
        ("NpcBase_c", "type", v => int.TryParse(v, out int type) && type > 0 && Enum.IsDefined((NPCTYPE)type), "no such kind; 1 is a monster, 7 somebody to talk to, 14 something to gather"),
        ("ObjBase_c", "needJob", v => v is not ("" or "0"), "nobody could wear the item, though everybody could equip it"),
        ("ObjectUpBase_c", "needMaterial", v => v.Split(';').Length == 3, "three parts, separated by \";\", are needed"),
    ];

    static readonly (string Table, string Id)[] numbered =
        [("ObjBase_c", "id"), ("NpcBase_c", "npcId"), ("Map_c", "mapId"), ("SkillBase_c", "skillId"), ("BufferBase_c", "id"), ("ModeBase_c", "horseId")];

    public static void Run(BuildContext build)
    {
        // Grouping lets the rows of a table be fetched once for all its rules, as for the two of
        // Map_c.
        foreach (var table in rules.GroupBy(rule => rule.Table))
            foreach (var row in TableText.Rows(build, table.Key))
                foreach (var (_, field, sound, rule) in table)
                    if (row.Find(field) is var value && !sound(value ?? "")) build.Error(row.Wrong(field, $"{field}={value}: {rule}").Message);
        // Refuses only an absent id and the exact text "0"; whether the rest is a number isn't
        // tested here.
        foreach (var (table, id) in numbered)
            foreach (var row in TableText.Rows(build, table))
                if (row.Find(id) is null or "0") build.Error(row.Wrong($"{id} is missing").Message);
        // Joins type and id in the form that attrKey uses: a row with type=1 and id=20 becomes
        // "1_20". Rows of both property tables count, and an item with an empty attrKey passes.
        var properties = TableText.Rows(build, "Property_c").Concat(TableText.Rows(build, "Property2_c")).Select(row => $"{row.Find("type")}_{row.Find("id")}").ToHashSet();
        foreach (var item in TableText.Rows(build, "ObjBase_c"))
            if (item.Find("attrKey") is { Length: > 0 } key && !properties.Contains(key))
                build.Error(item.Wrong("attrKey", $"attrKey={key}: no such row of Property_c").Message);
        // A record with nothing but its type filled in is enough to let the client's isMonster
        // decide. Rows whose type is no number are left out.
        var monsters = TableText.Rows(build, "NpcBase_c").Where(row => int.TryParse(row.Find("type"), out int type) && new NpcBaseCfgData { type = type }.isMonster())
            .Select(row => row.Find("npcId")).ToHashSet();
        foreach (var row in ServerSource.Rows(build, "npcs"))
            if (row.Find("fights") == null && monsters.Contains(row.Find("id"))) build.Error(row.Wrong("a monster needs fights=1, or fights=0 if nobody can strike it").Message);
        Attributes(build);
        Hours(build);
        // Has to run before the loop below, which reads what this call has loaded.
        ReadBack(build);
        // The dictionary may be null after a failed load and then counts as empty. The tabs have
        // to be in order as well as complete: 0, 2, 1 is reported like 0, 1, 3.
        foreach (var frame in DataManager.getInstance().mainUIElementCfgDict?.Values.AsEnumerable() ?? [])
            if (!frame.elementList.Select(tab => tab.tabID).SequenceEqual(Enumerable.Range(0, frame.elementList.Count)))
                build.Error($"config/UIConfig: the tabs of main frame {frame.id} have to be numbered 0, 1, 2 …");
    }

    /// <summary>Times at which nothing would ever open.</summary>
    static void Hours(BuildContext build)
    {
        foreach (var (file, element) in ConfigSource.Found(build, "config", "timeInfo"))
            if (Wrong(element) is { } reason) build.Error($"{ConfigSource.Place(file, element)}: {reason}");
        // Where players read them. One that can't be read ends the drawing of all.
        const string activities = "lua/Data/activities.lua";
        if (build.Scripts.TryGetValue(activities, out string? script))
            foreach (Match hour in WrongHour().Matches(script))
                build.Error($"{ScriptChecks.Place(activities, script, hour)}: {hour.Value} is no time of a day, the last of which is \"23:59\"");

        // Returns the reason why a window is wrong, or null. The times are read by the client's
        // CheckTimeVo, so what is compared here is what the client gets from the same texts.
        static string? Wrong(XElement element)
        {
            string Value(string name) => element.Attribute(name)?.Value ?? "";
            var window = new CheckTimeVo(Value("startTime"), Value("endTime"), Value("repeatType"), -1, -1, Value("days"));
            var (start, end, repeat) = (window.startTime, window.endTime, (ErepeatType)window.repeatType);
            // Casting a number to an enum never fails, so an unknown one has to be caught here
            // before it reaches the default branch of the switch below.
            if (!Enum.IsDefined(repeat)) return $"repeatType={window.repeatType}: 0 is once, 1 every day, 2 a stretch of each week, 3 of each month, 4 some weekdays, 5 some days of the month, 6 rounds";
            var (first, last) = repeat == ErepeatType.EVERY_WEEK_MULTI_DAY ? (0, 6) : (1, 31);
            // An empty set needs its own test, because Any is false on it and it would pass as if
            // all its days were in range.
            if (repeat is ErepeatType.EVERY_WEEK_MULTI_DAY or ErepeatType.EVERY_MONTH_MULTI_DAY && (window.daySet.Count == 0 || window.daySet.Any(day => day < first || day > last)))
                return $"days=\"{Value("days")}\": it needs days from {first}{(first == 0 ? ", which is Sunday," : "")} to {last}, joined by \";\"";
            // Turns .NET's week, in which Sunday is 0, into one from Monday 0 to Sunday 6. A
            // window from Saturday to Sunday then runs from 5 to 6, and not backwards from 6 to 0.
            static int WeekDay(DateTime time) => ((int)time.DayOfWeek + 6) % 7;
            // Those that begin so many days after an opening take their length from the dates.
            bool isCounted = element.Attributes().Any(attribute => attribute.Name.LocalName is "openServerDay" or "zoneServerDay" or "mergeServerDay");
            // The isCounted arm has to stay first, as it overrides the kind of repetition. Weeks
            // and months compare the day first and the time only on equal days: Friday 20:00 to
            // Monday 2:00 is 4 against 0 and never opens. The remaining kinds look at the time of
            // day alone, so 22:00 to 2:00 fails too.
            bool opens = repeat switch
            {
                _ when isCounted => start < end,
                ErepeatType.EVERY_SINGLE => start < end,
                ErepeatType.EVERY_WEEK => (WeekDay(start), start.TimeOfDay).CompareTo((WeekDay(end), end.TimeOfDay)) < 0,
                ErepeatType.EVERY_MONTH => (start.Day, start.TimeOfDay).CompareTo((end.Day, end.TimeOfDay)) < 0,
                _ => start.TimeOfDay < end.TimeOfDay,
            };
            return opens ? null : "it ends before it begins, and so never opens; what lasts over midnight needs a second one from 0:00:00 on";
        }
    }

    /// <summary>Reads every source of the client's start as the client will.</summary>
    static void ReadBack(BuildContext build)
    {
        using var files = ConfigStreams.UseFolder(build.PathOf("Assets"));
        // Starts from an empty instance, so that nothing loaded earlier can hide a missing source.
        // It stays in place after the method returns.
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
            // Stack frames run from the throwing method outwards, so step is the last one before
            // LoadGameXml, the method which that called directly. It is null if LoadGameXml threw
            // by itself, and the message then lacks the name.
            string place = XmlFolder.PlaceOf(e, build.Sources, "config");
            build.Error($"The client can't read its configuration: {step?.DeclaringType?.Name}.{step?.Name}: {place}: {e.Message}");
        }
    }

    /// <summary>Attribute lists are kept by name, and only numbers can stand in them.</summary>
    static void Attributes(BuildContext build)
    {
        var names = new Dictionary<string, string>();
        // Maps each attribute's key to the name shown for it. If a key occurs twice, the later
        // name wins.
        foreach (var attribute in ConfigXml.ParseRoot(XmlFolder.Join(build.Sources, "config/GameConfig"))["Attribute"]?.Elements() ?? [])
            names[attribute.GetAttribute("key")] = attribute.GetAttribute("name");
        // Only fields of GameBasePropertyVo that have a configured name are compared. Two fields
        // both named "Attack" would form a group of two, which the loop below reports.
        var named = new GameBasePropertyVo().Fields.Where(field => names.ContainsKey(field.Name)).GroupBy(field => names[field.Name]);
        foreach (var shared in named.Where(group => group.Count() > 1))
            build.Error($"config/GameConfig: the attributes {string.Join(" and ", shared.Select(field => field.Name))} are both called \"{shared.Key}\"");
        if (names.ContainsKey(nameof(PropUpBaseVo.needMaterial))) build.Error("config/GameConfig: needMaterial is a text and can't be an attribute");
    }
}
