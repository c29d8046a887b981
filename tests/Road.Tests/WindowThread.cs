using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;
using Engine;
using Xunit;

[assembly: AssemblyFixture(typeof(Road.Tests.WindowThread))]

namespace Road.Tests;

/// <summary>
/// Owns the one window of the process and the thread it belongs to. Each test runs its body there, with a runtime of its own:
/// drawing from another thread would fail in silence.
/// </summary>
public sealed class WindowThread : IDisposable
{
    readonly BlockingCollection<Action> work = [];
    readonly Thread thread;

    public WindowThread()
    {
        thread = new(() => { foreach (var action in work.GetConsumingEnumerable()) action(); }) { Name = "window", IsBackground = true };
        thread.Start();
    }

    public void Run(Action<Runtime> body, int width = 320, int height = 200) => OnThread(() =>
    {
        string folder = Directory.CreateTempSubdirectory("window-test-").FullName;
        try
        {
            using var runtime = new Runtime(new() { Window = new("Test", width, height, Resizable: false), Folder = folder, Seed = 7 });
            body(runtime);
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    });

    /// <summary>For a body that makes its runtimes itself.</summary>
    public void OnThread(Action body)
    {
        using var done = new ManualResetEventSlim();
        ExceptionDispatchInfo? failure = null;
        work.Add(() =>
        {
            try { body(); }
            catch (Exception e) { failure = ExceptionDispatchInfo.Capture(e); }
            finally { done.Set(); }
        });
        done.Wait();
        failure?.Throw();
    }

    public void Dispose()
    {
        work.CompleteAdding();
        thread.Join();
        work.Dispose();
    }
}
