using System.Diagnostics;
using System.Runtime.CompilerServices;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Runs beside no other test: the log and the static state belong to the process.</summary>
[CollectionDefinition("Game", DisableParallelization = true)]
public sealed class GameCollection;

/// <summary>
/// A headless runtime and fresh singletons for each test. The managers belong to the process, so classes that derive
/// from this carry [Collection("Game")] and run one after another.
/// </summary>
public abstract class GameTest : IDisposable
{
    protected readonly string Folder = Directory.CreateTempSubdirectory("game-test-").FullName;
    protected readonly Runtime Run;
    /// <summary>The errors and warnings logged since the start, from any thread.</summary>
    protected readonly List<LogLine> Complaints = [];

    protected GameTest(TimeProvider? clock = null, string program = "")
    {
        EngineLog.Written += Collect;
        // A released launcher raises it for the whole process.
        EngineLog.MinimumLevel = LogLevel.Info;
        Run = new Runtime(new RuntimeOptions { Folder = Folder, Seed = 7, Clock = clock ?? TimeProvider.System, StreamingFolder = program });
        StaticState.Reset();
    }

    protected const float FrameSeconds = 1f / 45;

    protected void Steps(int count, float seconds = FrameSeconds)
    {
        for (int i = 0; i < count; i++) Step(seconds);
    }

    /// <summary>One frame of the game, then one of its server: what one has sent is there in the other's next frame.</summary>
    void Step(float seconds)
    {
        Run.Step(seconds);
        Serve(seconds);
        var (spin, limit) = (new SpinWait(), Environment.TickCount64 + 1000);
        while (NetSystem.getInstance() is { HasTakenIn: false } && Environment.TickCount64 < limit) spin.SpinOnce();
    }

    protected virtual void Serve(float seconds) { }

    /// <summary>Set while files are on their way.</summary>
    protected bool Downloads;

    // The game's patience with other threads ends.
    bool WaitsOutside => Downloads || HttpGet.Pending > 0 || NetSystem.getInstance() is { NetState: NetSystem.ConnectState.Connecting };

    /// <summary>
    /// The game's time runs as fast as the machine can, but while the game waits for other threads never faster than
    /// the wall's, or than its multiple, for tests that sit out the game's patience.
    /// </summary>
    protected void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "", float seconds = 60, float speed = 1)
    {
        var clock = Stopwatch.StartNew();
        double played = 0, last = 0;
        while (played < seconds || last < seconds)
        {
            var now = clock.Elapsed.TotalSeconds;
            var frame = WaitsOutside ? Math.Min(now - last, FrameSeconds) * speed : FrameSeconds;
            (played, last) = (played + frame, now);
            Step((float)frame);
            if (condition()) return;
            Thread.Yield();
        }
        throw new TimeoutException($"{what}; {Situation}");
    }

    /// <summary>What a wait in vain tells.</summary>
    protected virtual string Situation => string.Join(" | ", Complaints.Select(line => line.Text));

    /// <summary>A camera among the avatars that has all of them in view: what none sees stands still. Without a grid they are at height 1000.</summary>
    protected static void SeeEverything()
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        (camera.Orthographic, camera.OrthographicSize, camera.Near, camera.Far) = (true, 3000, -3000, 3000);
        camera.Transform.Position = new(0, 1000, 0);
    }

    void Collect(LogLine line)
    {
        if (line.Level == LogLevel.Info) return;
        lock (Complaints) Complaints.Add(line);
    }

    // What was on its way to the disk may still arrive there.
    void RemoveFolder()
    {
        for (int tries = 1; ; tries++)
        {
            try
            {
                Directory.Delete(Folder, true);
                return;
            }
            catch (IOException) when (tries < 100)
            {
                Thread.Sleep(10);
            }
        }
    }

    public virtual void Dispose()
    {
        Run.Dispose();
        EngineLog.Written -= Collect;
        RemoveFolder();
        GC.SuppressFinalize(this);
    }
}
