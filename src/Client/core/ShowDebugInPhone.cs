namespace Client;

/// <summary>One captured line.</summary>
public sealed class logdata
{
    public string output = "";
    public string stack = "";

    public static logdata Init(string o, string s) => new() { output = o, stack = s };
}

/// <summary>The log on the device: what the engine logs, and a user log that any thread may write to.</summary>
public sealed partial class ShowDebugInPhone : Component
{
    public enum ShowLogLevel { ShowLevel_justUserLog, ShowLevel_Normal, ShowLevel_GM }
    public enum UserLogLevel { UserLog_Normal, UserLog_Normal2 }

    const int MaxLines = 500;

    // Guards all lists: the network's threads write the user log while the main thread draws it.
    static readonly Lock linesLock = new();
    static readonly List<logdata> userLogDatas = [];
    static ShowLogLevel showLogLevel = ShowLogLevel.ShowLevel_Normal;

    public static bool open;
    public static string netSendInfo = "";
    public static string netGetInfo = "";
    public static string netDisposeInfo = "";

    public static void setShowLevel(ShowLogLevel level) => showLogLevel = level;
    public static ShowLogLevel getShowLevel() => showLogLevel;

    /// <summary>Adds a line to the user log; from any thread, and also while no overlay exists.</summary>
    public static void HangleUserLog(string logString, string stackTrace = "")
    {
        var line = logdata.Init($"<color=#00FF00> {logString}</color>", $"<color=#00FF00> {stackTrace}</color>");
        lock (linesLock) AddLine(userLogDatas, line);
    }

    static void AddLine(List<logdata> lines, logdata line)
    {
        lines.Add(line);
        if (lines.Count > MaxLines) lines.RemoveRange(0, lines.Count - MaxLines);
    }
}
