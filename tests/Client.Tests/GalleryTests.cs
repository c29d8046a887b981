using Client;
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class GalleryTests
{
    public static TheoryData<string> Pages => [.. Gallery.Names];

    [Theory, MemberData(nameof(Pages))]
    public void Each_page_opens_and_runs(string page)
    {
        var errors = new List<string>();
        void Note(LogLine line) { if (line.Level >= LogLevel.Assertion) errors.Add(line.Text); }
        using var run = new Runtime(new() { Folder = Directory.CreateTempSubdirectory("gallery-").FullName, Seed = 7 });
        EngineLog.Written += Note;
        try
        {
            Gallery.Open(page);
            for (int i = 0; i < 5; i++) run.Step(1f / 45);
        }
        finally
        {
            EngineLog.Written -= Note;
        }
        Assert.Empty(errors);
    }
}
