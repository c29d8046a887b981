using System.Diagnostics;

namespace Engine;

public enum LogLevel { Info, Warning, Assertion, Error, Exception, None }

public readonly record struct LogLine(LogLevel Level, string Text, string Stack);

/// <summary>May be used from any thread, and is shared by all runtimes of a process.</summary>
public static class EngineLog
{
    /// <summary>Lines below it are dropped.</summary>
    public static LogLevel MinimumLevel { get; set; } = LogLevel.Info;
    /// <summary>Lines from this level on are also written to the console.</summary>
    public static LogLevel ConsoleLevel { get; set; } = LogLevel.Exception;
    /// <summary>Comes on the thread that logged.</summary>
    public static event Action<LogLine>? Written;

    public static void Info(string text) => Write(LogLevel.Info, text, null);
    public static void Warning(string text) => Write(LogLevel.Warning, text, null);
    public static void Error(string text) => Write(LogLevel.Error, text, null);
    /// <summary>For a text of its own; the trace tells where the cause arose.</summary>
    public static void Error(string text, Exception cause) => Write(LogLevel.Error, text, cause.ToString());

    public static void Exception(Exception exception, string doing = "") =>
        Write(LogLevel.Exception, $"{(doing.Length > 0 ? doing + ": " : "")}{exception.GetType().Name}: {exception.Message}", exception.ToString());

    public static void Assert(bool condition, string text)
    {
        if (!condition) Write(LogLevel.Assertion, text, null);
    }

    // A listener that logs by itself, or fails, must not bring the line back to it.
    [ThreadStatic] static bool telling;

    static void Write(LogLevel level, string text, string? stack)
    {
        if (level < MinimumLevel) return;
        if (level >= ConsoleLevel) Console.WriteLine(stack == null ? $"{level}: {text}" : $"{level}: {text}\n{stack}");
        if (Written is not { } listeners || telling) return;
        telling = true;
        try
        {
            listeners(new(level, text, stack ?? new StackTrace(2, false).ToString()));
        }
        catch (Exception e)
        {
            Console.Error.WriteLine($"A listener of the log failed: {e}");
        }
        finally
        {
            telling = false;
        }
    }
}
