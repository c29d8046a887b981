namespace Client;

/// <summary>One captured line.</summary>
public sealed class logdata
{
    static readonly OverlayStyle large = new(25);

    public string output = "";
    public string stack = "";
    // Kept, since each new line moves all others up.
    string? text;
    Vector2 size;

    public static logdata Init(string o, string s) => new() { output = o, stack = s };

    public void Show(Color color)
    {
        text ??= output + " " + stack;
        if (size == default) size = Overlay.Measure(text, large);
        Overlay.Label(text, size.X, size.Y, large with { Color = color });
    }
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

    /// <summary>Which information lines are kept: all, or those with "log2:".</summary>
    public UserLogLevel userLogLevel;
    public bool autoShowError = true;

    readonly List<logdata> logDatas = [];
    readonly List<logdata> warningDatas = [];
    readonly List<logdata> errorDatas = [];

    public static void setShowLevel(ShowLogLevel level) => showLogLevel = level;
    public static ShowLogLevel getShowLevel() => showLogLevel;

    /// <summary>Adds a line to the user log; from any thread, and also while no overlay exists.</summary>
    public static void HangleUserLog(string logString, string stackTrace = "")
    {
        var line = logdata.Init($"<color=#00FF00> {logString}</color>", $"<color=#00FF00> {stackTrace}</color>");
        lock (linesLock) AddLine(userLogDatas, line);
    }

    internal static string UserLog
    {
        get
        {
            lock (linesLock) return string.Join('\n', userLogDatas.Select(line => line.output));
        }
    }

    /// <summary>Takes a line of the engine's log, from any thread.</summary>
    public void HangleLog(LogLine log)
    {
        var line = logdata.Init($"<color=#FFFF00> {log.Text}</color>", $"<color=#FFFF00> {log.Stack}</color>");
        lock (linesLock)
        {
            switch (log.Level)
            {
                case LogLevel.Error or LogLevel.Exception:
                    AddLine(errorDatas, line);
                    if (fileWorks) mWriteTxt.AddRange([line.output, line.stack]);
                    if (autoShowError) showError = true;
                    break;
                case LogLevel.Warning:
                    AddLine(warningDatas, line);
                    break;
                case LogLevel.Info when userLogLevel < UserLogLevel.UserLog_Normal2 || line.output.Contains("log2:"):
                    AddLine(logDatas, line);
                    break;
            }
        }
    }

    static void AddLine(List<logdata> lines, logdata line)
    {
        lines.Add(line);
        if (lines.Count > MaxLines) lines.RemoveRange(0, lines.Count - MaxLines);
    }

    public override void OnCreated() => Objects.Stay(Owner);
    public override void OnEnabled() => EngineLog.Written += HangleLog;
    public override void OnDisabled() => EngineLog.Written -= HangleLog;
    public override void OnFirstFrame() => Storage.Delete(StorageRoot.Persistent, ErrorFile);

    public override void OnFrame()
    {
        WriteErrors();
        if (Input.KeyDown(MapEditor.OpenKey)) MapEditor.Toggle();
        if (EngineConfig.runTest) ResTestor.updateResTest();
    }
}
