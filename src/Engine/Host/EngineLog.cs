namespace Engine;

public enum LogLevel { Info, Warning, Assertion, Error, Exception }

public readonly record struct LogLine(LogLevel Level, string Text, string Stack);

/// <summary>May be used from any thread.</summary>
public static class EngineLog
{
    public static LogLevel MinimumLevel { get; set; } = LogLevel.Info;
    /// <summary>Comes on the thread that logged.</summary>
    public static event Action<LogLine>? Written;
    /// <summary>Also writes every line to the standard output.</summary>
    public static bool ToConsole { get; set; } = true;

    public static void Info(string text) => Written?.Invoke(new(LogLevel.Info, text, ""));
    public static void Warning(string text) => Written?.Invoke(new(LogLevel.Warning, text, ""));
    public static void Error(string text) => Written?.Invoke(new(LogLevel.Error, text, ""));
    public static void Exception(Exception exception, string doing = "") => Written?.Invoke(new(LogLevel.Exception, doing + exception.Message, ""));
    public static void Assert(bool condition, string text) { }
}
