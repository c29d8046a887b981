/*
 * Passes whenever xUnit can load this assembly and run a test.
 */
using Xunit;

namespace Practice.Tests;

public class SmokeTests
{
    [Fact]
    public void Runs() => Assert.True(true);
}
