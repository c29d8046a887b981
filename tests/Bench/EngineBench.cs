/*
 * Measures the engine in three classes that share nothing, each with a Runtime of its own made in
 * Setup. The frame and window measures advance that Runtime by steps of 0.02 seconds, while the
 * text, script and bundle ones call their part directly. Where a scene is built, Setup also runs
 * frames beforehand, so that the first work on new objects stays out of the figures.
 */
using System.Numerics;
using System.Text;
using BenchmarkDotNet.Attributes;
using Engine;

/// <summary>The interface: 2,000 graphics laid out and meshed, after one change and after none; long texts; a window of 200 objects.</summary>
public class InterfaceBench
{
    const int Graphics = 2000;
    /// <summary>
    /// One piece has 49 characters, so 250 make 12,250, of which the first 10,000 stay; the cut
    /// falls after 204 whole pieces and "Word", outside the bold tags.
    /// </summary>
    static readonly string LongText = string.Concat(Enumerable.Repeat("Words wrap at blanks, 中文在字间换行, <b>bold</b> ends. ", 250))[..10_000];

    readonly TextGenerator generator = new();
    Runtime run = null!;
    Image changed = null!;
    ObjectTemplate window = null!;
    TextSettings settings;
    bool wide;

    [GlobalSetup]
    public void Setup()
    {
        run = new Runtime(new RuntimeOptions());
        var camera = new SceneObject("UICamera").AddComponent<Camera>();
        (camera.Orthographic, camera.OrthographicSize) = (true, 5);
        camera.Transform.Position = new(0, 0, -10);
        var canvas = new SceneObject("Canvas", typeof(RectNode)).AddComponent<Canvas>();
        canvas.Owner.AddComponent<CanvasFit>();
        canvas.Camera = camera;
        for (var column = 0; column < 20; column++)
        {
            var rows = Put(canvas.Transform, new(column * 50 - 500, 0), new(50, 640));
            rows.Owner.AddComponent<ColumnLayout>();
            // A hundred images for each of the 20 columns make the 2,000; changed ends up as the
            // last one, in the rightmost column.
            for (var i = 0; i < Graphics / 20; i++) changed = Put(rows, default, new(40, 6)).Owner.AddComponent<Image>();
        }
        // The area has no height, so the text can only run on downwards because vertical overflow
        // is allowed.
        settings = new TextSettings(Font.Default, 20) { Area = new(600, 0), RichText = true, VerticalOverflow = VerticalOverflow.Overflow };
        generator.Populate(LongText, settings);

        var text = new StringBuilder("""<object name="Window" size="640,400"><Image/>""");
        // Each row is three objects, so 66 rows and the window itself make 199.
        for (var i = 0; i < 66; i++)
        {
            text.Append($"""<object name="row{i}" at="0,{i}" size="600,20"><Image/><object name="icon" size="20,20"><Image/></object><object name="label" size="300,20"><Text Value="Row {i}" FontSize="14"/></object></object>""");
        }
        window = ObjectTemplate.Parse(text.Append("</object>").ToString());
        Objects.Destroy(window.Create(canvas.Transform));
        for (var i = 0; i < 60; i++) run.Step(0.02f);
    }

    static RectNode Put(Transform parent, Vector2 at, Vector2 size)
    {
        var node = (RectNode)new SceneObject("node", typeof(RectNode)).Transform;
        node.SetParent(parent, false);
        (node.AnchoredPosition, node.SizeDelta) = (at, size);
        return node;
    }

    [Benchmark]
    public void FrameAfterNoChange() => run.Step(0.02f);

    [Benchmark]
    public void FrameAfterOneChange()
    {
        wide = !wide;
        // Alternates between 45 and 40, as setting the same width again would be no change.
        changed.Node.SizeDelta = new(wide ? 45 : 40, 6);
        changed.SetVerticesDirty();
        run.Step(0.02f);
    }

    [Benchmark]
    public int TenThousandCharacters()
    {
        // Text and settings are the same each time, so without this the generator could keep its
        // former result.
        generator.Invalidate();
        generator.Populate(LongText, settings);
        return generator.CharacterCount;
    }

    [Benchmark]
    public void WindowOfTwoHundredObjects()
    {
        // Each call gives up the window it made, so that windows don't add up from call to call.
        Objects.Destroy(window.Create());
        run.Step(0.02f);
    }
}

/// <summary>A headless frame of a busy map: 60 animated avatars with their titles, and three open windows.</summary>
public class BusyMapBench
{
    Runtime run = null!;

    [GlobalSetup]
    public void Setup()
    {
        run = new Runtime(new RuntimeOptions());
        Engine.Tests.BusyMap.Open();
        for (var i = 0; i < 90; i++) run.Step(0.02f);
    }

    [Benchmark]
    public void Frame() => run.Step(0.02f);

    [GlobalCleanup]
    public void End() => run.Dispose();
}

/// <summary>Calls between the program and its scripts, and a bundle of 5 MB that is opened and read.</summary>
public class ScriptAndBundleBench
{
    readonly string folder = Directory.CreateTempSubdirectory("engine-bench-").FullName;
    Runtime run = null!;
    LuaState lua = null!;
    LuaFunctionRef hook = null!;

    [GlobalSetup]
    public void Setup()
    {
        run = new Runtime(new RuntimeOptions { Folder = folder });
        lua = new LuaState();
        lua.DoText("function hook(a, b, c) return a + b + c end");
        hook = lua.Function("hook")!;
        var writer = new BundleWriter();
        // The fixed seed gives the same bytes in each run, and random bytes hardly shrink if
        // packed, so 50 times 100,000 stay about 5 MB.
        var random = new Random(1);
        for (var i = 0; i < 50; i++)
        {
            var bytes = new byte[100_000];
            random.NextBytes(bytes);
            writer.Add($"Assets/{i}.bytes", bytes);
        }
        File.WriteAllBytes(Path.Combine(folder, "big.ab"), writer.ToBytes());
    }

    /// <summary>
    /// Three numbers go in and their sum, 6, comes back, so each call crosses the border both ways.
    /// </summary>
    [Benchmark]
    public int IntoAScriptAndBack() => hook.Ask<int, int, int, int>(1, 2, 3);

    [Benchmark]
    public int BundleOfFiveMegabytes()
    {
        var bundle = BundleFile.Open(Path.Combine(folder, "big.ab"))!;
        var names = bundle.Names.Count;
        bundle.Close(true);
        return names;
    }

    [GlobalCleanup]
    public void End()
    {
        lua.Dispose();
        run.Dispose();
        Directory.Delete(folder, true);
    }
}
