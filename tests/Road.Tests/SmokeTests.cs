/*
 * Passes whenever the test runner can load and start tests.
 */
using Xunit;

namespace Road.Tests;

public class SmokeTests
{
    [Fact]
    public void Runs() => Assert.True(true);
}
