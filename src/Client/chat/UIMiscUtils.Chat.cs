namespace Client;

public static partial class UIMiscUtils
{
    /// <summary>A line of the server with its codes, turned into text for an <see cref="InlineText"/>.</summary>
    public static string formatChatMsg(string msgStr, string? roleColor) => RegMatString.formatChatMsg(msgStr, roleColor);

    public static string wordsOfPlayer(string text) => PlayerWords.InLine(text);

    /// <summary>For scripts, which show names as the client does.</summary>
    public static string nameOfPlayer(string name) => getRoleShowName(name);
}
