using BenchmarkDotNet.Attributes;
using Client;
using Client.Tests;
using ContentTool;
using Engine;

/// <summary>The main frame with the own player's page, from the request until it shows: opened for the first time, and again.</summary>
[IterationCount(5)]
public class MainFrameBench
{
    const int Role = 2;
    const float Frame = 1f / 45;

    readonly string folder = Directory.CreateTempSubdirectory("frame-bench-").FullName;
    Runtime run = null!;

    static UIManager Ui => UIManager.getInstance();

    [GlobalSetup]
    public void Setup()
    {
        ContentBuild.Run(new BuildOptions { Content = Path.GetFullPath("content"), Out = folder });
        run = new Runtime(new RuntimeOptions { Folder = Path.Combine(folder, "run") });
        StaticState.Reset();
        ComponentTypes.RegisterAll(typeof(UIManager).Assembly);
        var project = Path.Combine(folder, "Assets");
        WindowBench.Start(Assets.Mount(project), project);
        Step(60);
    }

    void Step(int frames)
    {
        for (var i = 0; i < frames; i++) run.Step(Frame);
    }

    [IterationSetup(Target = nameof(FirstOpening))]
    public void Forget()
    {
        Close();
        Ui.tryClearCacheUI(true);
        GameResManager.getInstance().clearGCImmediate();
        Step(10);
    }

    [Benchmark] public void FirstOpening() => Open();

    [IterationSetup(Target = nameof(FromTheCache))]
    public void Close()
    {
        Ui.Close(UINameDict.UIFrame);
        Step(10);
    }

    [Benchmark] public void FromTheCache() => Open();

    void Open()
    {
        Ui.ShowMainFrame(Role, 0, 0);
        do Step(1);
        while (!Ui.IsShow(UINameDict.UIFrame));
    }

    [GlobalCleanup]
    public void End()
    {
        run.Dispose();
        Directory.Delete(folder, true);
    }
}
