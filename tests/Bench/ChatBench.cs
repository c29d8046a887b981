using BenchmarkDotNet.Attributes;
using Client;
using Client.Tests;
using ContentTool;
using Engine;

/// <summary>The chat window of the practice world with a hundred lines, each with two links and a picture: opened, and with one line more.</summary>
public class ChatBench
{
    const string Window = "chat/chatMainUI";
    const float Frame = 1f / 45;
    const ulong Speaker = 7;

    readonly string folder = Directory.CreateTempSubdirectory("chat-bench-").FullName;
    Runtime run = null!;
    int said;

    static UIManager Windows => UIManager.getInstance();

    [GlobalSetup]
    public void Setup()
    {
        ContentBuild.Run(new BuildOptions { Content = Path.GetFullPath("content"), Out = folder });
        run = new Runtime(new RuntimeOptions { Folder = Path.Combine(folder, "run") });
        StaticState.Reset();
        ComponentTypes.RegisterAll(typeof(UIManager).Assembly);
        var project = Path.Combine(folder, "Assets");
        WindowBench.Start(Assets.Mount(project), project);
        for (var i = 0; i < 90; i++) run.Step(Frame);
        for (var i = 0; i < 100; i++) Say();
        Open();
    }

    void Say() => DataManager.getInstance().CallLuaDataManagerFunction("chatManager", "hear",
        [1, Speaker, "Ann", "", $"Line {said++}: #E[bread;1001;{said % 9 + 1}] is sold beside the warehouse [1#smile], and it takes three loaves to cross the field"]);

    void Open()
    {
        Windows.Show(Window);
        run.Step(Frame);
        if (!Windows.IsShow(Window)) throw new InvalidOperationException("the window didn't open");
    }

    [Benchmark]
    public void HundredLines()
    {
        Windows.Close(Window);
        Open();
    }

    [Benchmark]
    public void OneLineMore()
    {
        Say();
        run.Step(Frame);
    }

    [Benchmark]
    public void FrameWithTheWindow() => run.Step(Frame);

    [GlobalCleanup]
    public void End()
    {
        run.Dispose();
        Directory.Delete(folder, true);
    }
}
