using System.Text.RegularExpressions;

namespace Client;

/// <summary>A guild's notice in a scrolled text. It may have colours, but no links, pictures or sizes: anybody with an office writes it.</summary>
static partial class GuildNotice
{
    [GeneratedRegex(@"<(?!/?color\b)")]
    private static partial Regex OtherTags { get; }

    /// <summary>What a guild has written, or what stands where it has written nothing.</summary>
    public static string Of(string notice) => notice.Length > 0 ? notice : GuildManager.getInstance().defaultNotice;

    public static void Show(InlineText? text, string notice, float margin)
    {
        if (!text.Alive()) return;
        text.Value = OtherTags.Replace(Of(notice), "＜").Replace('[', '［');
        text.Node.SizeDelta = new(text.Node.SizeDelta.X, text.PreferredHeight + margin);
    }
}
