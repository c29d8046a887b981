namespace Client;

/// <summary>Log lines of the grid code, and a stopwatch for the stages of the start.</summary>
public static class ZjDebug
{
    static readonly List<string> performanceLog = [];
    static double startTime;

    /// <summary>A warning where warnings are shown, else a plain line.</summary>
    public static void DebugLog(string log)
    {
        if (EngineLog.MinimumLevel > LogLevel.Warning) Util.Log(log);
        else Util.LogWarning(log);
    }

    public static void DebugLogC(string log) => Util.Log(Blue(log));
    public static void DebugObject(object? obj) => Util.Log(obj?.ToString() ?? "obj is nil");
    public static void Log(string log) => Util.Log(log);
    public static void LogWarning(string log) => Util.LogWarning(log);
    public static void LogError(string log) => Util.LogError(log);
    public static void LogException(Exception exception) => EngineLog.Exception(exception);

    public static void ClearPerformanceTime() => startTime = GameTime.RealNow;

    /// <summary>Notes the seconds since the last mark.</summary>
    public static void PerformanceDebug(string log)
    {
        double now = GameTime.RealNow;
        performanceLog.Add(Blue($"{log}：{now - startTime}"));
        startTime = now;
    }

    public static void DumpPerformanceLog()
    {
        foreach (string line in performanceLog) Util.Log(line);
        performanceLog.Clear();
    }

    static string Blue(string text) => $"<color=#0000FF> {text}</color>";
}
