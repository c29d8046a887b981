using Xunit;

static class Allocation
{
    /// <summary>A collection that another thread causes counts the rest of this thread's buffer as allocated, so one clean round of several counts.</summary>
    public static void AllocatesNothing(Action action)
    {
        var least = long.MaxValue;
        for (var round = 0; round < 8 && least > 0; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            action();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.Equal(0, least);
    }
}
