using BenchmarkDotNet.Attributes;
using Client;
using Engine;

/// <summary>The main frame with the own player's page, from the request until it shows: opened for the first time, and again.</summary>
[IterationCount(5)]
public class MainFrameBench : WindowMeasure
{
    const int Role = 2;

    static UIManager Ui => UIManager.getInstance();

    [GlobalSetup]
    public void Setup()
    {
        Begin();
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
}
