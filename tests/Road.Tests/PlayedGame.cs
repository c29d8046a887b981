using System.Diagnostics;
using System.Numerics;
using Client;
using Client.Tests;
using ContentTool;
using Engine;
using Practice;
using Xunit;

namespace Road.Tests;

/// <summary>
/// The whole client in a real window, out of bundles, against the practice server. Clicks and keys take the way a person's take.
/// Pictures go to the folder "artifacts".
/// </summary>
public sealed class PlayedGame : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("road-").FullName;
    readonly string artifacts;
    readonly Runtime runtime;
    readonly List<string> complaints = [];
    readonly Stopwatch started = Stopwatch.StartNew();
    int pictures;

    public PracticeServer? Server { get; }
    /// <summary>The errors and warnings logged so far.</summary>
    public IReadOnlyList<string> Complaints => complaints;

    /// <summary>Runs on the window's thread.</summary>
    public PlayedGame(BuiltContent content, string name, params string[] options)
    {
        artifacts = Artifacts(name);
        EngineLog.MinimumLevel = LogLevel.Info;
        EngineLog.Written += Collect;
        runtime = new(new() { Window = new("Game", 1136, 640), Folder = Path.Combine(folder, "client"), StreamingFolder = content.Program, Seed = 7 });
        StaticState.Reset();
        App.ForcedFocus = true;
        if (!options.Contains("--offline"))
        {
            Server = PracticeServer.Start(new() { Folder = Path.Combine(content.Folder, "server"), WebFolder = Path.Combine(content.Folder, "web") });
            foreach (var route in Server.Routes) Routes.Add(route);
        }
        StartOptions.Parse(options).Start();
    }

    void Collect(LogLine line)
    {
        if (line.Level == LogLevel.Info) return;
        lock (complaints) complaints.Add(line.Text);
    }

    /// <summary>Plays on in real time until the condition holds.</summary>
    public void Until(Func<bool> condition, string what, double seconds = 60)
    {
        var clock = Stopwatch.StartNew();
        for (double last = 0; !condition();)
        {
            var now = clock.Elapsed.TotalSeconds;
            if (now > seconds)
            {
                Picture("late");
                throw new TimeoutException($"{what}; {string.Join(" | ", complaints)}");
            }
            runtime.Step((float)(now - last));
            last = now;
            // The cap of the program itself.
            var spare = 1.0 / App.TargetFrameRate - (clock.Elapsed.TotalSeconds - now);
            if (spare > 0) Thread.Sleep(TimeSpan.FromSeconds(spare));
        }
    }

    public void Wait(double seconds)
    {
        var clock = Stopwatch.StartNew();
        Until(() => clock.Elapsed.TotalSeconds >= seconds, "time passes", seconds + 10);
    }

    /// <summary>Also complains about texts that the practice world left in the code's own language.</summary>
    public void Picture(string station)
    {
        Note($"{station}: {started.Elapsed.TotalSeconds:0.0} s");
        runtime.Snapshot(Path.Combine(artifacts, $"{++pictures:00}-{station}.png"));
        foreach (var text in Objects.FindAll<Text>())
            if (text.Value.Any(letter => letter is >= '\u4E00' and <= '\u9FFF')) complaints.Add($"{station} shows \"{text.Value}\"");
    }

    /// <summary>A line beside the pictures. How long things take depends on the machine, so it is noted, not demanded.</summary>
    public void Note(string line) => File.AppendAllText(Path.Combine(artifacts, "times.txt"), line + "\n");

    static string Artifacts(string name)
    {
        var target = Repository.At("artifacts/" + name);
        if (Directory.Exists(target)) Directory.Delete(target, true);
        return Directory.CreateDirectory(target).FullName;
    }

    public static bool Shows(string window, string path = "") =>
        UIManager.getInstance().IsShow(window) && Find(window, path) is { Owner.ActiveInScene: true };

    public static Transform? Find(string window, string path)
    {
        var root = UIManager.getInstance().getUiGameObjectByName(window)?.Transform;
        return path == "" ? root : root?.Find(path);
    }

    /// <summary>Waits until the part is there, then presses in its middle: what lies above it gets the press instead.</summary>
    public void Click(string window, string path)
    {
        Until(() => Shows(window, path), $"{window} shows {path}");
        // What has come by itself takes no press at once.
        Wait(0.7);
        Click(Find(window, path)!);
    }

    /// <summary>A button of the function bar, once it is there.</summary>
    public Transform Button(int id)
    {
        TopBtnCom? button = null;
        Until(() => (button = Objects.FindAll<TopBtnCom>().FirstOrDefault(b => b.Owner.ActiveInScene && b.getButtonDataID() == id)) != null, $"the bar has button {id}");
        return button!.Transform;
    }

    /// <summary>Presses again when nothing has come of it, as a person would: what moves or opens just then may take a press.</summary>
    public void ClickUntil(Func<Transform?> part, Func<bool> done, string what)
    {
        const double patience = 8;
        const int presses = 5;
        for (int press = 0; press < presses && !done(); press++)
        {
            if (part() is { Owner.ActiveInScene: true } found) Click(found);
            var clock = Stopwatch.StartNew();
            Until(() => done() || clock.Elapsed.TotalSeconds > patience, what);
        }
        Until(done, what, 1);
    }

    public void Click(Transform part)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        ((RectNode)part).GetWorldCorners(corners);
        var at = part.Owner.FindAbove<Canvas>()!.ShownBy!.WorldToScreen((corners[0] + corners[2]) / 2);
        Click(new Vector2(at.X, at.Y));
    }

    public void Click(Vector2 at)
    {
        Input.FeedPointer(at);
        Wait(0.05);
        Input.FeedButton(0, true);
        Wait(0.08);
        Input.FeedButton(0, false);
        Wait(0.05);
    }

    public void Type(string text)
    {
        Input.FeedText(text);
        Wait(0.1);
    }

    public void Dispose()
    {
        // What the game still writes must not meet a folder that is gone.
        LoginUi.saveJsonThread.Wait();
        runtime.Dispose();
        Server?.Dispose();
        EngineLog.Written -= Collect;
        Directory.Delete(folder, true);
    }
}
