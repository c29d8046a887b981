using System.Text.RegularExpressions;

namespace Client;

/// <summary>
/// Turns the short codes of chat lines into links and colours for an <see cref="InlineText"/>. The first part of a link's key is its kind,
/// and the chat window's script decides what a click does. A code that is not sound stays as it came.
/// </summary>
public static partial class RegMatString
{
    const string NameColor = "#6cdce0", OptionColor = "64ff54";

    static readonly Dictionary<string, Regex> regexCache = [];

    /// <summary>In the order in which they apply. They get what stands between the brackets, and the colour for names of players.</summary>
    static readonly (string Key, Func<string, string?, string?> Make)[] codes =
    [
        ("#N$U", (inside, color) => $"[hyperlk_3${PlayerKey(inside)}#<color={color ?? NameColor}>{UIMiscUtils.getRoleShowName(inside.Split('&')[0])}</color>]"),
        ("#TG[", (inside, _) => short.TryParse(inside, out var level) ? AttackText(level) : null),
        ("#GT[", (inside, _) => inside.Split('$') is [var a, var b, var c, var shown, ..] ? $"[hyperlk_2${a}${b}${c}#<color={NameColor}>【{shown}】</color>]" : null),
        ("#E[", (inside, _) => ItemLink(inside.Split(';'))),
        ("#F[", (inside, _) => Option().Match(inside) is { Success: true } option
            ? $"[hyperlk_5${option.Groups["OptId"].Value}#<color=#{OptionColor}>{option.Groups["Label"].Value}</color>]" : string.Format(ChatTexts.ChooseLink, inside)),
        ("#G[", (inside, _) => string.Format(ChatTexts.JoinGuildLink, inside)),
        ("#D[", (inside, _) => inside.Split(';') is [var name, var id, var quality, ..] ? $"[hyperlk_9${id}#<color=#{QualityColor(quality)}>【{name}】</color>]" : null),
        ("#T[", (inside, _) => string.Format(ChatTexts.JoinTeamLink, inside.Replace('&', '$'))),
        ("#Z[", (inside, _) => string.Format(ChatTexts.GoThereLink, inside.Replace('&', '$'))),
        ("#S[", (inside, _) => CallLink(10, inside.Split('$'), ChatTexts.HaveALook)),
        ("#B[", (inside, _) => CallLink(11, inside.Split('$'), ChatTexts.LendAHand)),
    ];

    [GeneratedRegex(@"^(?<Label>\S+)\$(?<OptId>\d+)\z")]
    private static partial Regex Option();

    /// <summary>All places of a code; null where it doesn't occur.</summary>
    public static MatchCollection? regexMatch(string strMsg, string regKey)
    {
        if (!strMsg.Contains(regKey, StringComparison.Ordinal)) return null;
        if (!regexCache.TryGetValue(regKey, out var regex)) regexCache.Add(regKey, regex = new(Regex.Escape(regKey.TrimEnd('[')) + @"\[(.+?)\]", RegexOptions.Singleline));
        return regex.Matches(strMsg);
    }

    /// <summary>Names of players take the given colour, written "#6cdce0".</summary>
    public static string formatChatMsg(string msgStr, string? roleColor)
    {
        if (!msgStr.AsSpan().ContainsAny('#', '$')) return msgStr;
        var result = msgStr;
        foreach (var (key, make) in codes) Replace(key, inside => make(inside, roleColor));
        foreach (var (label, color) in DataManager.getInstance().systemChatColor)
            Replace("$" + label, inside => $"<color=#{color}>{(label is "U" or "C" ? UIMiscUtils.getRoleShowName(inside) : inside)}</color>");
        return result;

        void Replace(string key, Func<string, string?> make)
        {
            // Codes are looked for in the line as it came, never in what others have turned into.
            foreach (Match match in regexMatch(msgStr, key) ?? Enumerable.Empty<Match>())
                if (make(match.Groups[1].Value) is { } made) result = result.Replace(match.Value, made);
        }
    }

    // A link's key ends at the first blank, and the id behind the name must be in it.
    static string PlayerKey(string inside) => inside.Any(char.IsWhiteSpace) && inside.IndexOf('&') is >= 0 and var id ? inside[id..] : inside;

    static string AttackText(short level) =>
        level > 0 ? new ScriptManager("equipManager").Text("getTgLevelADText", level) : "";

    static string? ItemLink(string[] parts)
    {
        if (parts.Length < 2 || !Util.IsNumber(parts[1]) || !uint.TryParse(parts[1], out var id)) return null;
        var count = parts.Length > 2 && Util.IsNumber(parts[2]) && uint.TryParse(parts[2], out var told) ? told : 0;
        return GameTblManager.getInstance().getPropBaseVo(id) is { } item
            ? $"[hyperlk_1${id}${count}#<color=#{item.getQualityColor()}>【{parts[0]}】</color>]" : $"[hyperlk_1${id}${count}#【{parts[0]}】]";
    }

    static string QualityColor(string quality) =>
        PropDict.qualityColor[Util.IsNumber(quality) && int.TryParse(quality, out var number) ? Math.Min(number, PropDict.qualityColor.Length - 1) : 0];

    static string CallLink(int kind, string[] parts, string text) =>
        $"[hyperlk_{kind}${parts[0]}${(parts.Length > 1 ? parts[1] : "")}#<color=#{OptionColor}>{text}</color>]";
}
