/*
 * Turns task mark-up into rich text and into the parameters of its command, and chooses which text
 * and command fit a task's present state. toKernaRichTextFmt first collects the elements with
 * NextElement and Take, then renders them in order through Style or, for the command, TargetOf.
 * TaskMarkup calls it once for each text and keeps the result, so names looked up in the tables
 * are fixed at that moment. getTaskDescByState and getTaskCommandParams read those results through
 * the configuration of the step.
 */
using System.Globalization;
using System.Text;

namespace Client;

/// <summary>
/// Turns the mark-up of tasks and dialogues into rich text. Only its elements count: styled text (e), plain text (de) and one command (goto),
/// which shows whom or what it leads to.
/// </summary>
[LuaVisible]
public static class TaskXmlParser
{
    /// <summary>
    /// Only the beginnings are matched, since attributes may follow before the element closes.
    /// </summary>
    const string Styled = "<e", Plain = "<de", Command = "<goto";
    const string Goto = "goto", White = "FFFFFFFF";
    /// <summary>An element that follows so much text is no longer looked for.</summary>
    const int FarthestElement = 999;
    const string Red = "ec1c1cff", Green = "64ff54ff";

    /// <summary>
    /// The empty answer for a step without npcCfg. Callers share this one instance, so an entry
    /// added to it would turn up in later answers.
    /// </summary>
    static readonly Dictionary<string, string> cp = [];

    /// <summary>"name=value" between blanks; values may stand in quotes.</summary>
    public static Dictionary<string, string> parseStr(string attributes)
    {
        var result = new Dictionary<string, string>();
        foreach (string piece in attributes.Trim().Split(' '))
        {
            // The last equals sign cuts: "a=b=c" gives the name "a=b" and the value "c". Pieces
            // without a name or with nothing after the sign are dropped, and a repeated name keeps
            // its last value. Blanks split first, so a value cannot contain one, even in quotes.
            int cut = piece.LastIndexOf('=');
            if (cut > 0 && cut < piece.Length - 1) result[piece[..cut]] = piece[(cut + 1)..].Trim('"', '\'', '\0');
        }
        return result;
    }

    /// <summary>The parameters stay as they are when the mark-up holds no command.</summary>
    public static string toKernaRichTextFmt(string xml, ref Dictionary<string, string>? xmlCommand)
    {
        // Keyed by the shown text, in order of first appearance. A text that comes twice is shown
        // once, at its first place with its last attributes; likewise, of several commands the
        // last one counts.
        var elements = new OrderedDictionary<string, Dictionary<string, string>>();
        var rest = xml.AsSpan();
        // Ends at -1, when no element is left, or when the next one is 999 or more characters
        // away. Take shortens the rest on every path, so the loop cannot stand still.
        while (NextElement(rest) is >= 0 and < FarthestElement and var next)
        {
            rest = rest[next..];
            if (rest.StartsWith(Styled)) Take(ref rest, Styled, "</e>", elements);
            else if (rest.StartsWith(Plain)) Take(ref rest, Plain, "</de>", elements);
            else Take(ref rest, Command, "/>", elements);
        }
        var text = new StringBuilder();
        foreach (var (key, attributes) in elements)
        {
            if (key == Goto)
            {
                xmlCommand = attributes;
                text.Append(TargetOf(attributes));
            }
            else text.Append(Style(key, attributes));
        }
        return text.ToString();
    }

    /// <summary>
    /// Returns the place of the next known element and steps over any other "&lt;". In
    /// "a&lt;b&gt;x&lt;/b&gt;&lt;e" it passes two of them and returns 9.
    /// </summary>
    static int NextElement(ReadOnlySpan<char> text)
    {
        for (int from = 0; ; from++)
        {
            int at = text[from..].IndexOf('<');
            if (at < 0) return -1;
            from += at;
            var here = text[from..];
            if (here.StartsWith(Styled) || here.StartsWith(Plain) || here.StartsWith(Command)) return from;
        }
    }

    // An element without its end says nothing; what follows it may.
    static void Take(ref ReadOnlySpan<char> rest, string open, string close, OrderedDictionary<string, Dictionary<string, string>> elements)
    {
        int end = rest.IndexOf(close);
        if (end < 0)
        {
            // Only the opening is skipped, so elements inside the unclosed one are still found.
            rest = rest[open.Length..];
            return;
        }
        string inside = end > open.Length ? rest[open.Length..end].ToString() : "";
        rest = rest[(end + close.Length)..];
        if (open == Command)
        {
            elements[Goto] = parseStr(inside);
            return;
        }
        // Plain text starts after the first ">", so it may contain that sign itself. Styled text
        // starts after the last one, but the search begins at the last character but one, so a ">"
        // at the very end does not count as the cut.
        int cut = open == Plain ? inside.IndexOf('>') : inside.Length < 2 ? -1 : inside.LastIndexOf('>', inside.Length - 2);
        if (cut < 0 || inside[(cut + 1)..].Trim() is not { Length: > 0 } text) return;
        elements[text] = open == Plain ? new() { ["color"] = White } : parseStr(inside[..cut]);
    }

    static string Style(string text, Dictionary<string, string> attributes)
    {
        foreach (var (name, value) in attributes)
        {
            // Each attribute wraps what is there, so the last one ends up outermost. "size=20
            // color=0xffd200" around Hi gives <color=#ffd200FF><size=20>Hi</size></color>.
            if (name == "font") continue;
            // Colours are written with two characters before their digits.
            string shown = name == "color" && value.Length > 2 ? $"#{value[2..]}FF" : value;
            text = $"<{name}={shown}>{text}</{name}>";
        }
        return text;
    }

    static string TargetOf(Dictionary<string, string> command)
    {
        if (!uint.TryParse(command.GetValueOrDefault("action"), out uint action)) return "";
        var tables = GameTblManager.getInstance();
        // Every action up to ACTION_FIND_NPC names its NPC by "id", red for a monster and green
        // otherwise. Collecting names an item by "parm". Other actions, bad numbers and unknown
        // ids show nothing.
        if (action <= (uint)TaskActionType.ACTION_FIND_NPC)
            return Number("id") is { } npc && tables.getNpcBaseCfgData(npc) is { } row ? Coloured(row.name, row.isMonster() ? Red : Green) : "";
        return action == (uint)TaskActionType.ACTION_COLLECT_ITEM && Number("parm") is { } item && tables.getPropBaseVo(item) is { } prop ? Coloured(prop.name, Red) : "";

        uint? Number(string name) => uint.TryParse(command.GetValueOrDefault(name), out uint value) ? value : null;
        static string Coloured(string name, string colour) => $"<color=#{colour}>{name}</color>";
    }

    /// <summary>What is to be done at present, with how much of it is done.</summary>
    public static string getTaskDescByState(TaskSubVo? task)
    {
        if (task == null || TaskManager.getInstance().getSubTaskCfg(task.mainId, task.subId) is not { } step) return "";
        // Asked before the state, so a step that can be accepted shows state1 whatever its state
        // says. getTaskCommandParams tests in the same order, which keeps the text and the command
        // together.
        if (task.isCanRevTask) return step.state1?.contentText ?? "";
        if (task.state >= TaskState.TaskState_CanDone) return step.state2?.contentText ?? "";
        if (step.npcCfg is not { } goal) return "";
        if (goal.npcname == "enterDungeon")
        {
            string text = "";
            setEnterDungeonContent(ref text, step);
            return text;
        }
        if (goal.npcname == TaskTexts.Power)
            return $"{goal.npcContent}({UIMiscUtils.numberFormat(MainPlayerFightVo.GetTotalFight(), true)}/{UIMiscUtils.numberFormat(goal.npcnum, true)})";
        if (goal.npcname == TaskTexts.Activity) return $"{goal.npcContent}{DataManager.getInstance().dailyVitalityScore}/{goal.npcnum}";
        // Counts come from the first state entry: 3 done of 10 gives "(3/10)" after the text, and
        // without an entry 0 is shown.
        return $"{goal.npcContent}({(task.stateInfoList is [var first, ..] ? first.operate : 0)}/{goal.npcnum})";
    }

    public static void setEnterDungeonContent(ref string content, SubTaskCfg step)
    {
        uint needed = step.npcCfg?.npcnum ?? 0;
        // With 30 needed, level 29 gets the text about the level and level 30 the one for
        // entering. A step without npcCfg needs 0.
        content = GameMain.getInstance().m_SelfPlayer.level < needed ? string.Format(TaskTexts.NeedsLevel, needed) : TaskTexts.EnterDungeon;
    }

    /// <summary>How the task is done at present; null without a configuration.</summary>
    public static Dictionary<string, string>? getTaskCommandParams(TaskSubVo task)
    {
        if (TaskManager.getInstance().getSubTaskCfg(task.mainId, task.subId) is not { } step) return null;
        if (task.isCanRevTask) return step.state1?.commandParams;
        if (task.state >= TaskState.TaskState_CanDone) return step.state2?.commandParams;
        // A goal whose mark-up has no command gives null, while a step with no goal gives the
        // empty dictionary.
        return step.npcCfg == null ? cp : step.npcCfg.commandParams;
    }

    /// <summary>"item", "item,count" or the description of a piece of equipment.</summary>
    public static PropVo? getShowAwdProp(string award)
    {
        if (award.Length == 0 || GameMain.getInstance().OrNull()?.m_SelfPlayer.roleVo == null) return null;
        // Tested before the split, so a description of equipment that contains commas stays whole.
        if (award.Contains(':')) return DataManager.buildEquipObject(award);
        string[] parts = award.Split(',');
        if (!uint.TryParse(parts[0], NumberStyles.Integer, CultureInfo.InvariantCulture, out uint id)) return null;
        var item = new PropVo { propId = id };
        // "1001,5" gives five of item 1001. Without a readable count the item keeps the one it was
        // created with.
        if (parts.Length > 1 && ulong.TryParse(parts[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out ulong count)) item.setNum(count);
        return item;
    }
}
