namespace Client;

// What the scripts answer in place of the game; null where they have no answer.
public partial class GameAvatar
{
    protected object? Ask(string hook, params object?[] args) => tryCallLuaFunction(hook, args) is [{ } answer, ..] ? answer : null;
    protected string? AskText(string hook) => Ask(hook)?.ToString();
    protected int? AskNumber(string hook) => AsNumber(Ask(hook));

    protected static int? AsNumber(object? answer) => answer switch
    {
        null => null,
        long number => (int)number,
        double number => (int)number,
        _ => ConfigXml.TryInt(answer.ToString() ?? "", out int number) ? number : null,
    };

    // A wrong placeholder in a text of the table costs the text, not the title.
    protected static string Filled(string format, params object?[] values)
    {
        try
        {
            return string.Format(format, values);
        }
        catch (FormatException)
        {
            EngineLog.Error($"a text asks for more than it gets: {format}");
            return format;
        }
    }
}
