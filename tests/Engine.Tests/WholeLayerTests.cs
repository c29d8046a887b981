using System.Diagnostics;

namespace Engine.Tests;

public sealed class WholeLayerTests : EngineTest
{
    [Fact]
    public void ABusyMapStepsWithoutAllocating()
    {
        BusyMap.Open();
        Steps(90);
        AllocatesNothing(() => Steps(100));
    }

    /// <summary>The best of several rounds counts: other programs take time too.</summary>
    [Fact]
    public void ABusyMapCostsLessThanAFifthOfAFrame()
    {
        BusyMap.Open();
        Steps(200);
        var least = TimeSpan.MaxValue;
        for (int round = 0; round < 50; round++)
        {
            long start = Stopwatch.GetTimestamp();
            Steps(5);
            var spent = Stopwatch.GetElapsedTime(start) / 5;
            if (spent < least) least = spent;
        }
        Assert.True(least < TimeSpan.FromMilliseconds(22 / 5.0), $"{least.TotalMilliseconds:0.00} ms");
    }
}
