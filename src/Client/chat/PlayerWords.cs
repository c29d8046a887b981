using System.Text.RegularExpressions;

namespace Client;

/// <summary>
/// What other players typed, made safe for a chat line: it shows as it was typed, and no code, colour, size or link in it takes effect.
/// Players may show items that exist, under their real names, and the small pictures of chat.
/// </summary>
public static partial class PlayerWords
{
    /// <summary>Takes no room, and parts what would be read as one.</summary>
    const char Seam = '\u200B';

    [GeneratedRegex(@"#E\[[^\[\]]*;(?<id>\d{1,9});(?<count>\d{1,9})\]|(?<picture>\[\d{1,9}#\w{1,20}\])|hyperlk(?=_)|[<#$\[]|\p{Cc}")]
    private static partial Regex Marks();

    public static string InLine(string text) => Marks().Replace(text, match =>
    {
        if (match.Groups["picture"].Success) return match.Value;
        if (match.Groups["id"].Success) return Item(match) ?? match.Value.Replace("#", "#" + Seam).Replace("[", "[" + Seam);
        if (char.IsControl(match.Value[0])) return " ";
        // A bracket that isn't closed would swallow what stands behind it.
        if (match.Value == "[" && !IsClosed(text, match.Index)) return "［";
        return match.Value + Seam;
    });

    static string? Item(Match match) =>
        GameTblManager.getInstance().getPropBaseVo(uint.Parse(match.Groups["id"].ValueSpan)) is { } item ? $"#E[{item.name};{item.id};{match.Groups["count"].ValueSpan}]" : null;

    static bool IsClosed(string text, int at) => text.IndexOfAny(['[', ']'], at + 1) is > 0 and var next && text[next] == ']';

    /// <summary>For names inside of codes and links: each mark becomes its wide twin.</summary>
    public static string AsName(string name) =>
        string.Create(name.Length, name, static (made, name) =>
        {
            const int wide = '＃' - '#';
            for (var i = 0; i < name.Length; i++) made[i] = "<>[]#$&;".Contains(name[i]) ? (char)(name[i] + wide) : char.IsControl(name[i]) ? ' ' : name[i];
        });
}
