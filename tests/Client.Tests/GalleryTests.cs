/*
 * Checks that each gallery page opens and runs for five frames without a serious complaint, and
 * that the gallery's command line is judged rightly. Gallery.Names supplies the pages, so a new
 * one is tested without a change here.
 */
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

    /// <summary>
    /// A null stands for a line that is accepted; otherwise the whole message has to match.
    /// </summary>
    [Theory]
    [InlineData("--gallery town --x -5 --far 16", null)]
    [InlineData("--gallery --measure --folder here", null)]
    [InlineData("--gallery --snapshot FILE --after 8", null)]
    [InlineData("--gallery --snapshot FILE --after soon", "--after needs a number of seconds")]
    [InlineData("--gallery town --zoom 3", "The gallery has no option --zoom")]
    [InlineData("--gallery moon", "The gallery has no scene \"moon\"")]
    public void Only_known_options_are_taken(string line, string? fault) => Assert.Equal(fault, Gallery.Fault(line.Split(' ')));
}
