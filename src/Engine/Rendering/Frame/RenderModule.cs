/*
 * Keeps what one runtime can draw: cameras, renderers, lights, projectors, terrains and the draw
 * lists of canvases. On start it takes the backend and hooks drawing and presenting into the
 * frame's stages, so sizes can be asked for only after that. Components find the module through
 * the current runtime, enter their list when they start to run or are enabled, and leave it when
 * that ends. Cameras are held twice, in order of arrival and by depth; SortedCameras brings the
 * second list up to date whenever it is called.
 */
namespace Engine;

/// <summary>The lists of what can be drawn, and the frame's last steps: culling with its notices, then the cameras.</summary>
sealed partial class RenderModule : RuntimeModule
{
    readonly List<Camera> cameras = [], sorted = [];
    readonly List<UiDrawList> lists = [];
    readonly List<DirectDraw> direct = [];
    bool sortNeeded;
    Vector2 share = Vector2.One;
    IBackend backend = null!;

    public readonly List<Renderer> Renderers = [];
    public readonly List<Light> Lights = [];
    public readonly List<Projector> Projectors = [];
    public readonly List<TerrainSettings> Terrains = [];
    public readonly List<string> SortingLayers = ["Default"];
    public readonly ShaderLibrary Shaders = new();
    public readonly TargetPool Targets = new();
    public AtmosphereState Atmosphere = new();
    public Camera? DrawingCamera;
    public int VerticalSync;

    Mesh Post => field ??= MakePost();

    static Mesh MakePost()
    {
        var post = Mesh.Box(new(0.5f, 1.7f, 0.5f));
        post.Name = "Missing";
        // The loop variable must be a ref, or only copies would change. The lift of 0.85 is half
        // the height of 1.7, so a box centred on its origin ends up standing on it.
        foreach (ref var v in post.Vertices.AsSpan()) (v.Position.Y, v.Color) = (v.Position.Y + 0.85f, new(255, 0, 255));
        post.Apply();
        return post;
    }

    public Texture White => field ??= new Texture(1, 1, [new(255, 255, 255)]) { Name = "white", Filter = TextureFilter.Point };
    public Texture Black => field ??= new Texture(1, 1, [new(0, 0, 0)]) { Name = "black", Filter = TextureFilter.Point };

    protected internal override void OnStart()
    {
        backend = Runtime.Module<BackendModule>().Backend;
        // Somebody whose body is missing shows as a post of a body's size.
        Runtime.Module<AssetsModule>().StandIns[typeof(Mesh)] = w => w.Owner is Renderer ? Post : null;
        Runtime.AddStage(FrameStage.Draw, DrawFrame);
        Runtime.AddStage(FrameStage.Present, Present);
    }

    public int Width => Math.Max(1, (int)MathF.Round(share.X * backend.Size.Width));
    public int Height => Math.Max(1, (int)MathF.Round(share.Y * backend.Size.Height));
    public Vector2 WindowSize => new(backend.Size.Width, backend.Size.Height);

    /// <summary>
    /// Stored as a share of the window, not in pixels, so the picture follows later window changes:
    /// 960 by 540 in a window of 1920 by 1080 gives 0.5, and after growing to 2560 by 1440 the size
    /// is 1280 by 720. A width or height of zero or less goes back to the full window.
    /// </summary>
    public void SetResolution(int width, int height) =>
        share = width > 0 && height > 0 ? new Vector2(Math.Min(width, 8192), Math.Min(height, 8192)) / WindowSize : Vector2.One;

    public void Show(UiDrawList list)
    {
        // The flag spares a search and keeps a list from being entered, and so drawn, twice.
        if (list.Shown) return;
        list.Shown = true;
        lists.Add(list);
    }

    public void Hide(UiDrawList list)
    {
        if (!list.Shown) return;
        list.Shown = false;
        lists.Remove(list);
    }

    public void Add(in DirectDraw draw) => direct.Add(draw);

    public void Add(Camera camera) { cameras.Add(camera); sortNeeded = true; }
    public void Remove(Camera camera) { cameras.Remove(camera); sorted.Remove(camera); }

    public Camera? MainCamera()
    {
        foreach (var camera in cameras)
            if (camera != null && camera.Owner.Tag == "MainCamera") return camera;
        return null;
    }

    // Insertion keeps cameras of one depth in the order of their creation, and costs nothing when little changes.
    public List<Camera> SortedCameras()
    {
        if (sortNeeded || sorted.Count != cameras.Count)
        {
            sorted.Clear();
            sorted.AddRange(cameras);
            sortNeeded = false;
        }
        // Runs on each call, since a camera's depth can change without notice to the module. With
        // depths 0, 5, 1 the last camera is lifted out, 5 moves up one place, 0 stays, and 1 lands
        // between them.
        for (int i = 1; i < sorted.Count; i++)
        {
            var camera = sorted[i];
            int at = i;
            for (; at > 0 && Before(camera, sorted[at - 1]); at--) sorted[at] = sorted[at - 1];
            sorted[at] = camera;
        }
        return sorted;

        static bool Before(Camera a, Camera b) => a.Depth != b.Depth ? a.Depth < b.Depth : a.Id < b.Id;
    }
}

public sealed partial class Camera
{
    internal override void Run(bool running)
    {
        var module = Runtime.Current.Module<RenderModule>();
        if (running) module.Add(this);
        else module.Remove(this);
    }
}

public abstract partial class Renderer
{
    internal override void Run(bool running)
    {
        // New ones count as seen until they are culled.
        SeenByAnyCamera = running;
        var module = Runtime.Current.Module<RenderModule>();
        if (running) module.Renderers.Add(this);
        else module.Remove(this);
    }
}

public sealed partial class Light
{
    public override void OnEnabled() => Runtime.Current.Module<RenderModule>().Lights.Add(this);
    public override void OnDisabled() => Runtime.Current.Module<RenderModule>().Lights.Remove(this);
}

public sealed partial class Projector
{
    public override void OnEnabled() => Runtime.Current.Module<RenderModule>().Projectors.Add(this);
    public override void OnDisabled() => Runtime.Current.Module<RenderModule>().Projectors.Remove(this);
}

public sealed partial class TerrainSettings
{
    /// <summary>
    /// Order matters here: ActiveTerrain takes the last entry, so enabling one makes it active and
    /// disabling it hands over to the one enabled before.
    /// </summary>
    public override void OnEnabled() => Runtime.Current.Module<RenderModule>().Terrains.Add(this);
    public override void OnDisabled() => Runtime.Current.Module<RenderModule>().Terrains.Remove(this);
}
