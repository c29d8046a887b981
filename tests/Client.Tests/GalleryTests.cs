using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class GalleryTests : GameTest
{
    public static TheoryData<string> Pages => [.. Gallery.Names];

    [Theory, MemberData(nameof(Pages))]
    public void Each_page_opens_and_runs(string page)
    {
        Gallery.Open(page);
        Steps(5);
        Assert.DoesNotContain(Complaints, line => line.Level >= LogLevel.Assertion);
    }
}
