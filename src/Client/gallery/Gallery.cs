/*
 * Runs a gallery of single pages from the command line. Gallery.Run checks the arguments, starts a
 * Runtime and puts a GalleryBrowser on an object that outlives the pages; the browser clears the
 * old page, resets the shared Atmosphere and has Gallery.Open make the next from the table of
 * scenes. A page derives from GalleryScene and builds its objects in Open with the helpers there.
 * After that the program runs until it is closed, or steps a fixed number of frames to measure or
 * to save a picture.
 */
using System.Diagnostics;

namespace Client;

/// <summary>
/// Shows one visual thing at a time. Without a scene it begins with the first; the arrow keys go on to the next. With a snapshot it saves the
/// picture after some frames and ends.
/// </summary>
public static class Gallery
{
    /// <summary>Its options stand here alone: what this doesn't name is refused.</summary>
    static string Usage => $"""
        --gallery [SCENE]                   {string.Join(", ", Names.Take(12))},
                                            {string.Join(", ", Names.Skip(12).Take(9))},
                                            {string.Join(", ", Names.Skip(21))}
        --only NAME                         models, skills, casts, pictures, window: what holds the name
        --with WINDOW,WINDOW                hud: these too
        --sheet NUMBER                      movements: the second model's fourth page is 13
        --x N, --y N, --far N               maps, follow, companions: where to look, and from how far
        --yaw N, --pitch N                  maps, companions: from where
        --facing N, --camera N              follow: the hero's direction, the row of the camera
        --targets N, --pace SECONDS         hits: how many are struck, and how fast
        --edition hall                      as the game hall has it
        --snapshot FILE [--after SECONDS]   saves the picture and ends
        --measure                           tells what a frame costs
        --folder DIR, --app DIR, --content DIR, --project DIR, --developer
                                            as for the game
        """;

    /// <summary>
    /// The order counts: the first entry is the page shown without a name, the arrow keys follow
    /// the list, and Usage breaks its lines after 12 and 21 names. The entries are factories, so a
    /// page visited again is a new object with fresh fields.
    /// </summary>
    static readonly List<(string Name, Func<GalleryScene> Make)> scenes =
    [
        ("text", () => new TextScene()),
        ("rich", () => new RichTextScene()),
        ("controls", () => new ControlsScene()),
        ("layouts", () => new LayoutsScene()),
        ("list", () => new ListScene()),
        ("scrolling", () => new ScrollingScene()),
        ("placing", () => new PlacingScene()),
        ("tweens", () => new TweensScene()),
        ("clocks", () => new ClocksScene()),
        ("overlay", () => new OverlayScene()),
        ("animation", () => new AnimationScene()),
        ("cameras", () => new CamerasScene()),
        ("lights", () => new LightsScene()),
        ("effects", () => new EffectsScene()),
        ("meadow", () => new MeadowScene()),
        ("crowd", () => new CrowdScene()),
        ("particles", () => new ParticlesScene()),
        ("hero", () => new HeroScene()),
        ("people", () => new PeopleScene()),
        ("avatars", () => new AvatarsScene()),
        ("players", () => new PlayersScene()),
        ("riders", () => new RidersScene()),
        ("companions", () => new CompanionsScene()),
        ("models", () => new ModelsScene()),
        ("movements", () => new MovementsScene()),
        ("skills", () => new SkillsScene()),
        ("casts", () => new CastsScene()),
        ("pictures", () => new PicturesScene()),
        ("window", () => new WindowScene()),
        ("hud", () => new HudScene()),
        ("hits", () => new HitsScene()),
        ("town", () => new MapScene("town/harbour_town", 88, 173)),
        ("follow", () => new FollowScene()),
        ("market", () => new MarketScene()),
        ("loot", () => new LootScene()),
        ("field", () => new MapScene("field/novice_village_01", 141, 128)),
        ("ring", () => new MapScene("ring/duel_ring", 30, 30)),
        ("cellar", () => new MapScene("dungeon/cellar", 25, 25)),
        ("bay", () => new MapScene("sea/small_bay", 72, 27)),
        ("editor", () => new MapEditorScene()),
    ];

    public static IEnumerable<string> Names => scenes.Select(s => s.Name);

    public static GalleryScene Open(string name)
    {
        // The name must match exactly, capitals too. Run has already refused unknown names in
        // Fault, so the exception is for other callers.
        int i = scenes.FindIndex(s => s.Name == name);
        if (i < 0) throw new ArgumentException($"No gallery scene \"{name}\". There are: {string.Join(", ", Names)}");
        var scene = scenes[i].Make();
        scene.Open();
        return scene;
    }

    /// <summary>
    /// Gives 2 for a bad command line, 1 when the picture couldn't be saved and 0 otherwise. The
    /// arguments are checked before the Runtime is made, so a mistyped option opens no window.
    /// </summary>
    public static int Run(string[] args)
    {
        string? name = After(args, "--gallery"), snapshot = After(args, "--snapshot");
        if (Fault(args) is { } fault)
        {
            System.Console.Error.WriteLine(fault + "\n" + Usage);
            return 2;
        }
        // Set before the runtime and the first page are made, so that both already find the hall's
        // value.
        if (After(args, "--edition") == "hall") AppConst.PF = MsgHandler.PF;
        string folder = Path.Combine(After(args, "--folder") ?? Path.GetTempPath(), "gallery");
        using var runtime = new Runtime(new() { Window = new("Gallery: the arrow keys show the next scene"), Folder = folder, StreamingFolder = After(args, "--app") ?? "", Seed = 1, Arguments = args });
        EngineLog.ConsoleLevel = LogLevel.Info;
        var browser = new SceneObject("Gallery").AddComponent<GalleryBrowser>();
        // Show destroys the roots that don't stay, so without this the browser would go with the
        // first page.
        Objects.Stay(browser.Owner);
        browser.Show(name ?? scenes[0].Name);
        // Comes before the snapshot: with both options the picture is taken after the measured
        // frames and its own waiting time.
        if (args.Contains("--measure")) Measure(runtime);
        if (snapshot != null)
        {
            // Steps of a fixed 1/45 second make the number of frames independent of the machine's
            // speed: one second is 45 steps, 0.5 is 22, as the fraction is cut off.
            for (int left = (int)(BeforeSnapshot(args) * 45); left > 0; left--) runtime.Step(1f / 45);
            return SnapshotTaker.Saved(snapshot) ? 0 : 1;
        }
        if (!args.Contains("--measure")) runtime.Run();
        return 0;
    }

    /// <summary>What is wrong with the command line.</summary>
    internal static string? Fault(string[] args)
    {
        // The help text is also the list of allowed options: it is cut at spaces, commas, line
        // ends and opening brackets, and the words with two dashes are kept, so "[--after" yields
        // "--after". An option left out of Usage is refused.
        var known = Usage.Split([' ', ',', '\n', '[']).Where(word => word.StartsWith("--", StringComparison.Ordinal)).ToHashSet();
        // Numbers are let through because a value may be negative, as in "--x -5".
        if (args.FirstOrDefault(arg => arg.StartsWith('-') && !known.Contains(arg) && !float.TryParse(arg, out _)) is { } option) return "The gallery has no option " + option;
        if (After(args, "--gallery") is { } name && !Names.Contains(name)) return $"The gallery has no scene \"{name}\"";
        try
        {
            // Called only for its exception: a time that can't be read becomes a message here,
            // before anything starts.
            BeforeSnapshot(args);
            return null;
        }
        catch (FormatException e)
        {
            return e.Message;
        }
    }

    /// <summary>
    /// Tells a missing option, which means one second, from one without a value, which goes to
    /// StartOptions.Seconds as null.
    /// </summary>
    static float BeforeSnapshot(string[] args) => args.Contains("--after") ? StartOptions.Seconds("--after", After(args, "--after")) : 1;

    /// <summary>
    /// Prints the mean frame time, the time that 95 percent of the frames keep within, processor
    /// time, allocations and drawing calls.
    /// </summary>
    static void Measure(Runtime runtime)
    {
        const int frames = 200;
        var times = new double[frames];
        // As many frames again run unmeasured first, so that loading and first-time compilation
        // weigh less on the result.
        for (int i = 0; i < frames; i++) runtime.Step(1f / 45);
        var process = Process.GetCurrentProcess();
        double worked = process.TotalProcessorTime.TotalMilliseconds;
        // Counts this thread's allocations alone, while the processor time above covers all
        // threads of the process.
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            runtime.Step(1f / 45);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        // Discards what the object has cached about the process, so that the second reading is a
        // new one.
        process.Refresh();
        worked = process.TotalProcessorTime.TotalMilliseconds - worked;
        // The percentile needs sorted times: index 200 * 19 / 20 = 190 has 190 values before it.
        Array.Sort(times);
        System.Console.WriteLine($"{times.Average():0.0} ms, nineteen of twenty within {times[frames * 19 / 20]:0.0} ms, {worked / frames:0.0} ms of work on all processors, {bytes / frames} bytes a frame, {Draw.Calls} drawings");
    }

    /// <summary>What follows a start option; null without it.</summary>
    public static string? Option(string name) => After([.. App.Arguments], name);

    /// <summary>
    /// Looks at the first place where the option stands. A following word with two dashes is the
    /// next option, not a value: "--gallery --measure" gives null for "--gallery", but "--x -5"
    /// gives "-5".
    /// </summary>
    static string? After(string[] args, string option)
    {
        int i = Array.IndexOf(args, option);
        return i >= 0 && i + 1 < args.Length && !args[i + 1].StartsWith("--", StringComparison.Ordinal) ? args[i + 1] : null;
    }
}

/// <summary>One page of the gallery. It makes its objects in <see cref="Open"/>; they go when the next page comes.</summary>
public abstract class GalleryScene
{
    /// <summary>
    /// Called once, right after the page is made. When the browser changes pages the Atmosphere has
    /// just been reset, so a page sets whatever sky and ambient light it needs.
    /// </summary>
    public abstract void Open();

    protected static Camera AddCamera(string name, Vector3 at, Vector3 lookAt, float depth = 0)
    {
        var camera = new SceneObject(name).AddComponent<Camera>();
        camera.Depth = depth;
        // The position must come first, since LookAt works out the direction from where the camera
        // stands.
        camera.Transform.Position = at;
        camera.Transform.LookAt(lookAt);
        return camera;
    }

    /// <summary>A canvas over the whole page, with the camera that draws it.</summary>
    protected static Canvas AddCanvas(Color background)
    {
        var camera = AddCamera("UICamera", new(0, 0, -10), default);
        (camera.Orthographic, camera.Clear, camera.Background) = (true, CameraClear.Color, background);
        var canvas = new SceneObject("Canvas", typeof(RectNode), typeof(CanvasFit)).AddComponent<Canvas>();
        canvas.Camera = camera;
        return canvas;
    }

    protected static MeshRenderer AddMesh(string name, Mesh mesh, Material material, Vector3 at)
    {
        var renderer = new SceneObject(name).AddComponent<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.SharedMaterial = material;
        renderer.Transform.Position = at;
        return renderer;
    }

    /// <summary>
    /// The direction is the way the light travels, so a sun overhead has a negative Y.
    /// </summary>
    protected static Light AddSun(Vector3 direction, Color color)
    {
        var light = new SceneObject("Sun").AddComponent<Light>();
        light.Transform.Forward = direction;
        light.Color = color;
        return light;
    }

    /// <summary>A chequered floor under a sky with a sun.</summary>
    protected static void AddLand(float size, Color color, float squares = 20)
    {
        Atmosphere.Sky = new("Engine/Sky");
        AddSun(new(0.4f, -1, 0.6f), new(0.8f, 0.8f, 0.75f));
        var material = Colored("Engine/Lit", color, Squares());
        // Squares draws eight squares to a side, so 20 squares need the texture 2.5 times.
        material.SetTextureScale("_MainTex", new(squares / 8));
        AddMesh("Ground", Mesh.Ground(size, size, 10), material, default);
    }

    protected static Material Colored(string shader, Color color, Texture? texture = null) => new(shader) { Color = color, MainTexture = texture };

    /// <summary>Squares of two shades, to see where a picture is stretched.</summary>
    protected static Texture Squares(int size = 64, int squares = 8)
    {
        var texture = new Texture(size, size) { Name = "squares", Wrap = TextureWrap.Repeat, Filter = TextureFilter.Trilinear };
        // Whole-number division gives the square a pixel lies in: with 64 pixels and 8 squares, x
        // = 7 is in square 0 and x = 8 in square 1. An even sum of column and row is white. The
        // even number of squares lets the pattern go on across the repeated edge.
        for (int y = 0; y < size; y++)
            for (int x = 0; x < size; x++)
                texture.SetPixel(x, y, (x * squares / size + y * squares / size) % 2 == 0 ? Color.White : new Color(0.7f, 0.7f, 0.7f));
        texture.Apply();
        return texture;
    }
}

/// <summary>Changes the page with the arrow keys.</summary>
public sealed class GalleryBrowser : Component
{
    string shown = "";

    /// <summary>
    /// The old objects are destroyed before the new page is opened, so the loop can't catch what
    /// the new page makes.
    /// </summary>
    public void Show(string name)
    {
        foreach (var root in Scenes.Roots)
            if (!root.Stays) Objects.Destroy(root);
        // Sky and ambient light belong to no object, so destroying the roots would leave them to
        // the next page.
        Atmosphere.Reset();
        shown = name;
        Gallery.Open(name);
    }

    public override void OnFrame()
    {
        // Both keys pressed in the same frame cancel out and the page stays.
        int step = (Input.KeyDown(KeyCode.RightArrow) ? 1 : 0) - (Input.KeyDown(KeyCode.LeftArrow) ? 1 : 0);
        if (step == 0) return;
        string[] names = [.. Gallery.Names];
        // Adding the length keeps the index from going negative: left from the first of 40 pages
        // is (0 - 1 + 40) % 40 = 39, the last.
        Show(names[(Array.IndexOf(names, shown) + step + names.Length) % names.Length]);
    }
}

/// <summary>Turns its object about the vertical axis.</summary>
public sealed class Turning : Component
{
    /// <summary>
    /// At 45 a full turn takes eight seconds whatever the frame rate, because the angle is scaled
    /// by the frame's time.
    /// </summary>
    public float DegreesPerSecond { get; set; } = 45;
    public override void OnFrame() => Transform.Rotate(Vector3.UnitY, DegreesPerSecond * GameTime.Delta, world: true);
}
