using BenchmarkDotNet.Attributes;
using Client;
using Engine;

/// <summary>The chat window of the practice world with a hundred lines, each with two links and a picture: opened, and with one line more.</summary>
public class ChatBench : WindowMeasure
{
    const string Window = "chat/chatMainUI";
    const ulong Speaker = 7;

    int said;

    static UIManager Windows => UIManager.getInstance();

    [GlobalSetup]
    public void Setup()
    {
        Begin();
        for (var i = 0; i < 100; i++) Say();
        Open();
    }

    void Say() => new ScriptManager("chatManager").Call("hear",
        1, Speaker, "Ann", "", $"Line {said++}: #E[bread;1001;{said % 9 + 1}] is sold beside the warehouse [1#smile], and it takes three loaves to cross the field");

    void Open()
    {
        Windows.Show(Window);
        Step();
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
        Step();
    }

    [Benchmark]
    public void FrameWithTheWindow() => Step();
}
