/*
 * Opens the windows of the built content one by one in a WindowBench and looks for layout faults:
 * texts that are cut, and list parts that cover the edge of their frame. Windows is a lazy
 * sequence, so the body of each loop runs while the window just yielded is open, and the next one
 * opens only when the loop goes on. Both tests gather what they find and fail once at the end with
 * the full list.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>All windows with their sample data, in the sizes that players have.</summary>
[Collection("Game")]
public class TextFitTests(BuiltContent content) : GameTest, IClassFixture<BuiltContent>
{
    /// <summary>
    /// From about 16:9 to the much wider 2340 x 1080, as the shape of the screen changes the room
    /// for a text as well as its size does.
    /// </summary>
    static readonly (int Width, int Height)[] sizes = [(1136, 640), (1280, 720), (1366, 768), (1600, 900), (1920, 1080), (2340, 1080)];

    [Fact]
    public void No_window_cuts_a_text_at_any_size()
    {
        List<string> cut = [];
        foreach (var window in Windows())
        {
            foreach (var (width, height) in sizes)
            {
                Screen.SetResolution(width, height);
                // The new size needs a frame to reach the layout before the texts are judged.
                Steps(1);
                cut.AddRange(Objects.FindAll<Text>().Where(IsCut).Select(text => $"{window}, {width} x {height}: {text.Name} \"{text.Value}\""));
            }
        }
        // Distinct, since a row repeated in a list would report the same line many times.
        Assert.True(cut.Count == 0, string.Join('\n', cut.Distinct()));
    }

    [Fact]
    public void No_list_covers_the_edge_of_its_frame()
    {
        List<string> covering = [];
        foreach (var window in Windows())
        {
            Steps(1);
            foreach (var frame in Objects.FindAll<Image>().Where(image => image.Owner.ActiveInScene && image.Sprite?.Name == "frame"))
                covering.AddRange(frame.Owner.FindAllBelow<Image>().Where(part => Covers(part, frame)).Select(part => $"{window}: {part.Transform.Parent!.Name}/{part.Name}"));
        }
        Assert.True(covering.Count == 0, string.Join('\n', covering.Distinct()));
    }

    /// <summary>Opens one after the other.</summary>
    IEnumerable<string> Windows()
    {
        // The types have to be known before the bench creates windows from templates that name
        // them.
        ComponentTypes.RegisterAll(typeof(UIManager).Assembly);
        string project = Path.Combine(content.Folder, "Assets");
        var bench = WindowBench.Start(Assets.Mount(project), project, Repository.At("content"));
        // These change what opens after them.
        foreach (var entry in bench.Entries().Where(e => e.Template is not ("Pop" or "LowConsumptionStateUI")))
        {
            bench.Show(entry);
            // Waits until the window is ready, so that no test judges a half loaded one; the name
            // tells which window hung.
            Until(() => bench.Ready, entry.Name);
            yield return entry.Name;
        }
    }

    // Lists go on above and below what one sees of them, so the sides tell.
    static bool Covers(Image part, Image frame)
    {
        // How far, in the units of the frame, a part must stay inside each side: in a frame from
        // -100 to 100 it may reach from -91 to 91.
        const float edge = 9;
        if (part == frame || part.Owner.FindAbove<ScrollView>() == null) return false;
        var (corners, room) = (part.Node.WorldCorners(), frame.Node.Rect);
        // The corners are brought into the space of the frame, so its scale and place on the
        // screen play no part. Corners 0 and 2 lie opposite each other and give the left and right
        // side.
        float left = Vector3.Transform(corners[0], frame.Transform.WorldToLocal).X, right = Vector3.Transform(corners[2], frame.Transform.WorldToLocal).X;
        return left < room.Min.X + edge || right > room.Max.X - edge;
    }

    // The mini chat shows as much as there is room for.
    static bool IsCut(Text text)
    {
        // A text that nobody can see cannot be cut: inactive, disabled, without a canvas or fully
        // transparent.
        if (!text.Owner.ActiveInScene || !text.Enabled || text.Canvas == null || text.Color.A == 0 || text.Name == "lines") return false;
        // The generator tells of its last run, so the text is built anew at the present size
        // before it is asked.
        text.Rebuild();
        return text.Generator.IsCut;
    }
}
