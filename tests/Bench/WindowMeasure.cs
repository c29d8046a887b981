/*
 * Starts the game's windows for the benchmarks that derive from it and takes them down again. A
 * derived class calls Begin first in its own setup, then drives the game with Step and Deliver;
 * End is inherited as its cleanup.
 */
using BenchmarkDotNet.Attributes;
using Client;
using Client.Tests;
using ContentTool;
using Engine;

/// <summary>The practice world's windows and scripts, without a server or a map. What measures a window begins here.</summary>
public abstract class WindowMeasure
{
    const float Frame = 1f / 45;

    readonly string folder = Directory.CreateTempSubdirectory("window-bench-").FullName;
    Runtime run = null!;

    protected void Begin()
    {
        // The content is looked for in the working directory, so the benchmarks have to be started
        // from the folder that holds it.
        ContentBuild.Run(new BuildOptions { Content = Path.GetFullPath("content"), Out = folder });
        run = new Runtime(new RuntimeOptions { Folder = Path.Combine(folder, "run") });
        StaticState.Reset();
        ComponentTypes.RegisterAll(typeof(UIManager).Assembly);
        var project = Path.Combine(folder, "Assets");
        WindowBench.Start(Assets.Mount(project), project);
        Step(60);
    }

    protected void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++) run.Step(Frame);
    }

    /// <summary>
    /// Hands the command straight to the message manager, with no bytes or connection between.
    /// </summary>
    protected static void Deliver(BaseRespond command) => MessageEventsMgr.getInstance().Deliver(command);

    [GlobalCleanup]
    public void End()
    {
        run.Dispose();
        Directory.Delete(folder, true);
    }
}
