namespace Client;

/// <summary>A guild's notice in a scrolled text.</summary>
static class GuildNotice
{
    public static void Show(InlineText? text, string notice, float margin)
    {
        if (!text.Alive()) return;
        text.Value = notice.Length > 0 ? notice : GuildManager.getInstance().defaultNotice;
        text.Node.SizeDelta = new(text.Node.SizeDelta.X, text.PreferredHeight + margin);
    }
}
