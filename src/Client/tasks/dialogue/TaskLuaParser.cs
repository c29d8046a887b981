namespace Client;

/// <summary>
/// Reads the script in which the server writes a dialogue. It is never run: only the calls that add lines and the answer are looked for,
/// and what is cut off or wrongly written says nothing.
/// </summary>
[LuaVisible]
public static class TaskLuaParser
{
    const int Longest = 16000;

    public static NpcTalkVo? GetNpcTalkVo(string? luaStr)
    {
        if (string.IsNullOrEmpty(luaStr)) return null;
        if (luaStr.Length > Longest)
        {
            EngineLog.Warning($"A dialogue of {luaStr.Length} characters is left out");
            return null;
        }
        var talk = new NpcTalkVo { btnStr = Between(luaStr, "this:AddChoseButton(", ",1)").FirstOrDefault() is { } label ? throwSemicolon(label) : "" };
        ReadLabel(talk);
        var npc = getTalkContentList(Between(luaStr, "this:AddTalk(", ")"), false);
        var user = getTalkContentList(Between(luaStr, "this:AddUserTalk(", ")"), true);
        for (int i = 0; i < npc.Count; i++)
        {
            talk.talkContentList.Add(npc[i]);
            if (i < user.Count) talk.talkContentList.Add(user[i]);
        }
        return talk;
    }

    // What stands in brackets behind the label is for the server. A label of two characters is drawn apart.
    static void ReadLabel(NpcTalkVo talk)
    {
        string label = talk.btnStr;
        int note = label.IndexOf('【');
        if (note < 0) note = label.IndexOf('(');
        if (note > 0) label = label[..note];
        else if (Says(label, TaskTexts.DailyTask))
        {
            talk.isDailyTask = true;
            if (Says(label, TaskTexts.Accept)) label = TaskTexts.AcceptDailyTask;
            else if (Says(label, TaskTexts.HandIn)) label = TaskTexts.HandInDailyTask;
        }
        talk.btnStr = label.Length == 2 ? $"{label[0]}  {label[1]}" : label;
    }

    // A text that nobody has written stands in no label.
    static bool Says(string label, string words) => words.Length > 0 && label.Contains(words);

    static IEnumerable<string> Between(string text, string open, string close)
    {
        for (int at = text.IndexOf(open, StringComparison.Ordinal); at >= 0; at = text.IndexOf(open, at, StringComparison.Ordinal))
        {
            at += open.Length;
            int end = text.IndexOf(close, at, StringComparison.Ordinal);
            if (end < 0) yield break;
            yield return text[at..end];
            at = end;
        }
    }

    static List<TalkContentVo> getTalkContentList(IEnumerable<string> arguments, bool isSelf)
    {
        var lines = new List<TalkContentVo>();
        foreach (string argument in arguments)
        {
            if (argument.Length == 0 || argument == "\"\"") continue;
            var line = new TalkContentVo { isSelf = isSelf, content = throwSemicolon(argument) };
            setAwardPropList(ref line);
            Dictionary<string, string>? command = null;
            line.content = TaskXmlParser.toKernaRichTextFmt(line.content, ref command);
            lines.Add(line);
        }
        return lines;
    }

    /// <summary>What stands between the first and the last quotation mark.</summary>
    public static string throwSemicolon(string script)
    {
        int first = script.IndexOf('"'), last = script.LastIndexOf('"');
        return last > first ? script[(first + 1)..last] : script;
    }

    /// <summary>Takes the rewards out of the line's text.</summary>
    public static void setAwardPropList(ref TalkContentVo contentVo)
    {
        const string open = "<object id='", close = "' />";
        string text = contentVo.content;
        foreach (string award in Between(text, open, close))
        {
            contentVo.awardList ??= [];
            contentVo.content = contentVo.content.Replace(open + award + close, "");
            if (ReadAward(award) is { } item) contentVo.awardList.Add(item);
        }
    }

    // "item", "item,count" or one item for each job. What is no number gives nothing.
    static PropVo? ReadAward(string award)
    {
        const string choice = "selectcareer(";
        const int jobs = 4;
        string[] parts = award.Split(',');
        ulong count = 1;
        int index = 0;
        if (Between(award, choice, ")").FirstOrDefault() is { } each)
        {
            parts = each.Split(',');
            index = GameMain.getInstance().m_SelfPlayer.getJob(true) - 1;
            if (index < 0 || index >= jobs || parts.Length != jobs) return null;
        }
        else if (parts.Length > 1 && !ulong.TryParse(parts[1], out count)) return null;
        if (!uint.TryParse(parts[index], out uint id)) return null;
        var item = new PropVo { propId = id };
        item.setNum(count);
        return item;
    }
}
