/*
 * Checks config/tasks.xml against the server's tables, the client's kinds of people and the maps
 * they stand on, and reports what doesn't fit through build.Error without stopping. Run tests the
 * values that hold several numbers, then fills lookups that its local functions share. For each
 * task it walks the steps in document order: Part judges each part by the action of its <goto>,
 * and Stands, Gathered and Answers compare the ids found there with the lookups. Order works on
 * the server's task rows alone and follows their "after" fields.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Client;
using Practice;

namespace ContentTool;

/// <summary>Tasks are read by both sides, and the server makes its steps of what the client shows: each part has to say what such a step needs.</summary>
static partial class TaskChecks
{
    const string Source = "config/tasks.xml";
    static readonly string[] parts = ["npc", "state1", "state2"];

    /// <summary>Those that are given out again and are never over.</summary>
    static readonly string[] endless = [$"{(int)TaskType.TaskType_Guild}", $"{(int)TaskType.TASK_TYPE_DAILY_HERO}"];

    /// <summary>Values that hold several numbers.</summary>
    static readonly (string Field, Regex Form, string Example)[] forms =
    [
        ("challengeTask@items", new(@"^\d+:[1-9]\d{0,3}(;\d+:[1-9]\d{0,3})*$"), "1003:2;1001:5"), ("subTask@showPropId", new(@"^\d+,\d+$"), "1003,3"),
        ("subTask@acceptSound", new(@"^\d+:\d+(:\d+)?$"), "162:2000:1"), ("subTask@finishSound", new(@"^\d+:\d+(:\d+)?$"), "162:2000:1"),
        ("dungeonTask/npc@dungeon", new(@"^\d+-\d+-\d+$"), "14-1-103"), ("bountyTurnTable/row@lv", new(@"^\d+-\d+$"), "1-20"),
        ("bountyTurnTable/row@propList", new(@"^\d+(,\d+){7}$"), "1001,1002,1003,1001,1002,1003,1001,1003"),
    ];

    /// <summary>
    /// One to nine digits without a leading zero, so whatever matches is above 0 and at most
    /// 999999999, which still fits an int. "0", "07" and "-1" all fail.
    /// </summary>
    [GeneratedRegex("^[1-9][0-9]{0,8}$")]
    private static partial Regex Number();

    public static void Run(BuildContext build)
    {
        // The message names only what follows the "@": for "subTask@showPropId" that is
        // showPropId.
        foreach (var (field, form, example) in forms)
            foreach (var (place, value) in ConfigSource.Values(build, Source, field, []))
                if (!form.IsMatch(value)) build.Error($"{place}: {field[(field.IndexOf('@') + 1)..]}=\"{value}\" has to look like \"{example}\"");
        // Pairs of map and person, in that order. Stands has to ask in the same order, since both
        // are strings and a swap would still compile.
        var standing = MapLines.Standing(build).Select(one => (one.Map, one.Who)).ToHashSet();
        // Only ways that start at Home are kept. Home itself is added, so that a task there passes
        // even if no way leads back to it.
        var reached = Whereabouts.Ways(build).Where(way => way.From == Whereabouts.Home).Select(way => way.To).Append(Whereabouts.Home).ToHashSet();
        // Several rows may share a key, so each key holds one true or false per row, and a single
        // row with an answer is enough. A lookup gives an empty group for an unknown key, which is
        // why the code below indexes these lookups without asking first.
        var talks = ServerSource.Rows(build, "talk").ToLookup(row => row.Find("key"), row => row.Find("answer") != null);
        var served = ServerSource.Rows(build, "npcs").ToLookup(row => row.Find("id"));
        var drops = ServerSource.Rows(build, "drops").ToLookup(row => row.Find("key"), row => row.Find("item"));
        var kinds = TableText.Rows(build, "NpcBase_c").ToLookup(row => row.Find("npcId"), row => row.Find("type"));
        Order(build);
        var daily = ServerSource.Rows(build, "tasks").Where(row => row.Find("type") == $"{(int)TaskType.TASK_TYPE_DAILY_HERO}").Select(row => row.Find("id")).ToHashSet();
        foreach (var task in ConfigSource.Elements(build, Source, "task"))
        {
            // A missing or malformed id comes back as "". That doesn't parse below, so such a row
            // is still checked as a real task.
            string id = Need(task, "id");
            // The client's startlv is judged by the rule for the server's field "level". The "is
            // var" pattern also matches null, so a missing attribute is put to that rule as well.
            foreach (var (name, field) in (ReadOnlySpan<(string, string)>)[("name", "name"), ("startlv", "level")])
                if (task.Attribute(name)?.Value is var value && ServerFields.Wrong("tasks", field, value) is { } called) Wrong(task, $"{name}=\"{value}\" is no {called}");
            // Some rows only tell what one could do next.
            bool isTask = !uint.TryParse(id, out uint row) || !UITaskList.isGuideTask(row);
            int number = 0;
            foreach (var step in task.Elements())
            {
                // The number rises only for a <subTask>, so ids have to be 1, 2, 3 in document
                // order. With 1, 3, 4 both the second and the third step are reported.
                if (step.Name != "subTask") Wrong(step, $"a task has no part <{step.Name}>");
                else if (Need(step, "id") != $"{++number}") Wrong(step, $"this is step {number} of its task, and needs id=\"{number}\"");
                foreach (var part in step.Elements()) Part(step, part);
                if (!step.Elements().Any()) Wrong(step, "a step needs one of the parts npc, state1 and state2");
                // A missing <state2>, <goto> or action counts like action 10 here, because the
                // chain of "?." yields null for each of them.
                if (isTask && step.Element("npc") == null && step.Element("state2")?.Element("goto")?.Attribute("action")?.Value is null or "10")
                    Wrong(step.Element("state2") ?? step, "a step without <npc> is a talk or a walk: its <state2> needs a <goto action=\"4\"> to somebody");
                // The daily ones are given out in turn, with one talk for all.
                if (number == 1 && !daily.Contains(id)) Answers(step.Element("state1"), $"{id}.accept");
                // Who has nothing to say is only walked up to, and what is handed in ends its step at once.
                string? wanted = step.Element("npc")?.Element("goto")?.Attribute("action")?.Value;
                // If the step has no <npc>, or that has no action, wanted is null and both
                // comparisons are false.
                bool isHandedIn = wanted == $"{(int)TaskActionType.ACTION_COMMIT_EQUIP}" || wanted == $"{(int)TaskActionType.ACTION_COMMIT_SCOREOBJ}";
                // A step with a goal has its closing talk checked in any case, one without a goal
                // only if the talk table has its key. For step 2 of a task 1001 that key is
                // "1001.2".
                if (!isHandedIn && (wanted != null || talks.Contains($"{id}.{number}"))) Answers(step.Element("state2"), $"{id}.{number}");
            }
            if (number == 0) Wrong(task, "a task needs a step");
        }

        // Judges one child of a step by its name, text and way. A state1 or state2 is done once
        // its way is checked; only an npc goes on to the switch, where the goal itself is tested.
        void Part(XElement step, XElement part)
        {
            string name = part.Name.LocalName;
            // Compares the element itself, not its content: the first of a name passes and every
            // later one is reported.
            if (!parts.Contains(name)) Wrong(part, $"a step has no part <{name}>, only npc, state1 and state2");
            else if (step.Elements(name).First() != part) Wrong(part, $"a step has one <{name}>");
            if (part.Element("de") is not { Value.Length: > 0 }) Wrong(part, "it needs its text: <de>");
            if (part.Elements().FirstOrDefault(e => e.Name != "de" && e.Name != "goto") is { } other) Wrong(other, $"<{name}> holds a text <de> and a way <goto>");
            if (part.Element("goto") is not { } way)
            {
                if (name == "npc") Wrong(part, "what has to be done needs a <goto>, whose action says what it is");
                return;
            }
            // An action that is missing or no number becomes -1, so it can't be mistaken for
            // whatever action has the number 0.
            var action = (TaskActionType)(int.TryParse(way.Attribute("action")?.Value, out int value) ? value : -1);
            if (name != "npc")
            {
                if (action == TaskActionType.ACTION_FIND_NPC) Stands(way);
                else if (action != TaskActionType.ACTION_FINISH_TASK) Wrong(way, $"action=\"{way.Attribute("action")?.Value}\": one is sent to somebody (4) or reports with a tap (10)");
                return;
            }
            // The result isn't needed, only the error that Need reports if the count is missing,
            // zero or no number.
            Need(part, "num");
            switch (action)
            {
                case TaskActionType.ACTION_FIND_NPC or TaskActionType.ACTION_COLLECT_ITEM:
                    Stands(way);
                    string who = Need(part, "id");
                    // The message reads the attribute again, as who is "" when the id was
                    // malformed.
                    if (who != way.Attribute("id")?.Value) Wrong(part, $"it wants {part.Attribute("id")?.Value}, but leads to {way.Attribute("id")?.Value}");
                    // An id may have several rows, and one with fights=1 is enough. An unknown id
                    // has none and so counts as not fought.
                    bool isFought = served[who].Any(row => row.Find("fights") == "1");
                    if (action == TaskActionType.ACTION_COLLECT_ITEM) Gathered(step, way, who, isFought);
                    else if (!isFought) Wrong(part, $"nobody can slay {who}, as action=\"4\" asks here: a monster has fights=1 in server/npcs.txt, and a talk is a step without <npc>");
                    break;
                case TaskActionType.ACTION_ENTER_DUNGEON or TaskActionType.ACTION_ENTER_MONSTERTOWER: Need(way, "id"); break;
                case TaskActionType.ACTION_OPENUI:
                    if (part.Attribute("name")?.Value != "Power") Wrong(part, "of what a window shows, the practice server knows the goal \"Power\" only");
                    break;
                case TaskActionType.ACTION_COMMIT_EQUIP:
                    // The pattern wants exactly two pieces of one digit each, from 1 to 9. "1-4"
                    // passes; "1-10", "0-4", "1" and a missing parm don't.
                    if (way.Attribute("parm")?.Value.Split('-') is not [[>= '1' and <= '9'], [>= '1' and <= '9']]) Wrong(way, "parm has to be a rank and a quality: \"1-4\"");
                    break;
                case TaskActionType.ACTION_COMMIT_SCOREOBJ: Need(way, "parm"); break;
                default: Wrong(way, $"action=\"{way.Attribute("action")?.Value}\" is nothing that a step can want"); break;
            }
        }

        // Follows a thing from the person to its drops. If the row of who in npcs has drops=5, and
        // the rows of drops with key=5 list the items 1001 and 1003, then parm=1003 passes and
        // parm=1002 is reported. The drops are only looked at once the kind of who is accepted.
        void Gathered(XElement step, XElement way, string who, bool isFought)
        {
            string thing = Need(way, "parm");
            // What monsters drop counts as well, if it is brought to somebody.
            if (!kinds[who].Contains($"{(int)NPCTYPE.NpcType_Resource}") && !(isFought && IsSentTo(step.Element("state2"))))
                Wrong(way, $"{who} can't be gathered: such a thing has type=14 in tables/NpcBase_c.tbl");
            else if (!served[who].Any(row => drops[row.Find("drops")].Contains(thing)))
                Wrong(way, $"{who} doesn't drop {thing}: server/npcs.txt names what it \"drops\", and server/drops.txt says what that is");
        }

        // A task begins and a step ends with the answer to what is said.
        void Answers(XElement? state, string key)
        {
            // Past this line the state and its <goto> exist, as IsSentTo is false without them;
            // the "!" below relies on it.
            if (!IsSentTo(state)) return;
            var way = state!.Element("goto")!;
            string? who = way.Attribute("id")?.Value;
            // An id without a row in NpcBase_c isn't judged by its kind. The three tests exclude
            // each other, so a way gets one message at most, and the last is skipped while there
            // are no talks at all.
            if (kinds.Contains(who) && !kinds[who].Contains($"{(int)NPCTYPE.NpcType_Task}")) Wrong(way, $"nobody can talk to {who}: such a person has type=7 in tables/NpcBase_c.tbl");
            else if (served[who].Any(row => row.Find("to") != null)) Wrong(way, $"{who} takes players to another map at once and says nothing: this needs somebody without a \"to\" in server/npcs.txt");
            else if (talks.Count > 0 && !talks[key].Contains(true)) Wrong(way, $"players get no further here: server/talk.txt needs key={key} with an answer");
        }

        static bool IsSentTo(XElement? state) => state?.Element("goto")?.Attribute("action")?.Value == $"{(int)TaskActionType.ACTION_FIND_NPC}";

        void Stands(XElement way)
        {
            string who = Need(way, "id"), map = Need(way, "mapid");
            // A bad id or map was already reported by Need, so the pair is only looked up if both
            // are there. The map is still tested for a way to it when just the id is bad.
            if (who.Length > 0 && map.Length > 0 && !standing.Contains((map, who))) Wrong(way, $"{who} doesn't stand on map {map}");
            else if (map.Length > 0 && !reached.Contains(map)) Wrong(way, $"nobody takes a player to map {map}: somebody on another one needs to={map} in server/npcs.txt");
        }

        // Returns the attribute as text if it is a number from 1 up. Otherwise it reports the
        // error and returns "", so callers can go on and have to expect an empty text.
        string Need(XElement element, string name)
        {
            string value = element.Attribute(name)?.Value ?? "";
            if (Number().IsMatch(value)) return value;
            Wrong(element, value.Length == 0 ? $"{name} is missing" : $"{name}=\"{value}\" is no number from 1 up");
            return "";
        }

        void Wrong(XElement element, string message) => build.Error($"{ConfigSource.Place(Source, element)}: {message}");
    }

    /// <summary>A task that waits for itself, or for one that is never over, doesn't begin.</summary>
    static void Order(BuildContext build)
    {
        // The first row of an id is kept, because ToDictionary would throw on a second one.
        var tasks = ServerSource.Rows(build, "tasks").DistinctBy(row => row.Find("id")).ToDictionary(row => row.Find("id") ?? "");
        foreach (var (id, task) in tasks)
        {
            List<string> before = [];
            // Stops at the end of the chain, at an id without a row, or at the first repetition,
            // so a circle can't hold it forever. If 1 waits for 2, 2 for 3 and 3 for 1, the list
            // for 1 becomes 2, 3, 1 and holds 1 itself. A task 4 that waits for 1 collects 1, 2, 3
            // and isn't reported, only the members of the circle are.
            for (string? next = task.Find("after"); next != null && !before.Contains(next); next = tasks.GetValueOrDefault(next)?.Find("after")) before.Add(next);
            // Only the direct predecessor is tested for being endless: if 3 waits for 2 and 2 for
            // an endless 1, the error names 2 alone.
            if (before.Contains(id)) build.Error(task.Wrong("after", $"task {id} never begins, as it waits for itself: after {string.Join(", after ", before)}").Message);
            else if (before.Count > 0 && tasks.GetValueOrDefault(before[0]) is { } last && (last.Find("again") != null || endless.Contains(last.Find("type"))))
                build.Error(task.Wrong("after", $"task {id} never begins: task {before[0]} can be done again and again, and is never over").Message);
        }
    }
}
