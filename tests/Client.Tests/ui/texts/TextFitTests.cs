using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>All windows with their sample data, in the sizes that players have.</summary>
[Collection("Game")]
public class TextFitTests(BuiltContent content) : GameTest, IClassFixture<BuiltContent>
{
    static readonly (int Width, int Height)[] sizes = [(1136, 640), (1280, 720), (1366, 768), (1600, 900), (1920, 1080), (2340, 1080)];

    [Fact]
    public void No_window_cuts_a_text_at_any_size()
    {
        ComponentTypes.RegisterAll(typeof(UIManager).Assembly);
        string project = Path.Combine(content.Folder, "Assets");
        var bench = WindowBench.Start(Assets.Mount(project), project, Repository.At("content"));
        List<string> cut = [];
        // These change what opens after them.
        foreach (var entry in bench.Entries().Where(e => e.Template is not ("Pop" or "LowConsumptionStateUI")))
        {
            bench.Show(entry);
            Until(() => bench.Ready, entry.Name);
            foreach (var (width, height) in sizes)
            {
                Screen.SetResolution(width, height);
                Steps(1);
                cut.AddRange(Objects.FindAll<Text>().Where(IsCut).Select(text => $"{entry.Name}, {width} x {height}: {text.Name} \"{text.Value}\""));
            }
        }
        Assert.True(cut.Count == 0, string.Join('\n', cut.Distinct()));
    }

    // The mini chat shows as much as there is room for.
    static bool IsCut(Text text)
    {
        if (!text.Owner.ActiveInScene || !text.Enabled || text.Canvas == null || text.Color.A == 0 || text.Name == "lines") return false;
        text.Rebuild();
        return text.Generator.IsCut;
    }
}
