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

    protected virtual void Step(float seconds) => Run.Step(seconds);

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

    public virtual void Dispose()
    {
        Run.Dispose();
        EngineLog.Written -= Collect;
        Directory.Delete(Folder, true);
        GC.SuppressFinalize(this);
    }
}
