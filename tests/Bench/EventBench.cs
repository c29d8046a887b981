/*
 * Registers the same 50 handlers with an event bus and in an array, so that the difference between
 * the two measures is the cost of the bus.
 */
using BenchmarkDotNet.Attributes;
using Client;

/// <summary>One event sent to 50 handlers, beside the 50 calls alone.</summary>
public class EventBench
{
    const int Handlers = 50;

    readonly EventManager bus = new();
    readonly OnEvent[] handlers = new OnEvent[Handlers];
    int handled;

    [GlobalSetup]
    public void Setup()
    {
        for (int i = 0; i < Handlers; i++)
        {
            // A copy for each turn: capturing i itself would leave every handler adding 50 instead
            // of 0 to 49.
            int amount = i;
            handlers[i] = (_, _) =>
            {
                handled += amount;
                return false;
            };
            bus.Add("Bench", handlers[i]);
        }
    }

    [Benchmark]
    public int Send()
    {
        bus.Send("Bench", this);
        return handled;
    }

    [Benchmark]
    public int PlainCalls()
    {
        foreach (var handler in handlers) handler("Bench", this);
        return handled;
    }
}
