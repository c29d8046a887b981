namespace Engine;

/// <summary>The picture that the cameras make. Its size is separate from the window's; pointer and screen points are in its pixels.</summary>
public static class Screen
{
    static RenderModule State => Runtime.Current.Module<RenderModule>();

    public static int Width => State.Width;
    public static int Height => State.Height;
    public static Vector2 Size => new(Width, Height);

    /// <summary>The window's own size, in which it could show every pixel.</summary>
    public static Vector2 WindowSize => State.WindowSize;

    /// <summary>Renders in another size and scales the picture into the window; it grows and shrinks with it. 0 × 0 is the window's own size.</summary>
    public static void SetResolution(int width, int height) => State.SetResolution(width, height);

    /// <summary>Kept for settings.</summary>
    public static int VerticalSync { get => State.VerticalSync; set => State.VerticalSync = value; }

    /// <summary>The last finished picture.</summary>
    public static Texture Capture() => State.Capture();
}

/// <summary>Changes the finished picture of the camera beside it. Several run in component order.</summary>
public abstract class ScreenEffect : Component
{
    /// <summary>Asked before the first picture; false switches the effect off.</summary>
    public virtual bool CheckResources() => true;

    /// <summary>Has to fill the destination; with nothing to do, <see cref="Copy"/> passes the picture on.</summary>
    public abstract void OnImage(RenderTarget source, RenderTarget destination);

    internal bool Checked;

    /// <summary>Draws one picture over the whole of another, through a pass of a material when there is one.</summary>
    public static void Copy(Texture source, RenderTarget destination, Material? material = null, int pass = 0) =>
        Runtime.Current.Module<RenderModule>().Copy(source, destination, material, pass);
}

/// <summary>Drawing without objects. Counts for the next drawing of each camera, or of the one given.</summary>
public static class Draw
{
    public const int MaxCopies = 1023;

    /// <summary>How many drawings the last frame took; each costs time of its own.</summary>
    public static int Calls => Runtime.Current.Module<RenderModule>().Drawings;

    /// <summary>
    /// Draws one range of a mesh many times. The values may hold one vector for each copy. Where the space that holds all copies is given,
    /// cameras draw only those that they see, and none further away than the given distance (0 sets no limit).
    /// </summary>
    public static void Instanced(
        Mesh mesh, int part, Material material, Matrix4x4[] places, int count, MaterialValues? values = null, int layer = 0, Camera? camera = null,
        Bounds? space = null, float seenWithin = 0) =>
        Runtime.Current.Module<RenderModule>().Add(new DirectDraw(mesh, part, material, places, Math.Min(count, MaxCopies), values, layer, camera, space, seenWithin));

    public static void Once(Mesh mesh, int part, Material material, in Matrix4x4 place, MaterialValues? values = null, int layer = 0, Camera? camera = null) =>
        Runtime.Current.Module<RenderModule>().Add(new DirectDraw(mesh, part, material, [place], 1, values, layer, camera, null, 0));
}

readonly record struct DirectDraw(
    Mesh Mesh, int Part, Material Material, Matrix4x4[] Places, int Count, MaterialValues? Values, int Layer, Camera? Camera, Bounds? Space, float SeenWithin);
