namespace Engine;

/// <summary>
/// Draws the graphics below it, in sibling order, depth first. With a camera it is placed and scaled to fill that camera's
/// picture; without one it stands in the world where it was put.
/// </summary>
public sealed partial class Canvas : UiComponent
{
    UiDrawList list = null!;
    Fitted fitted;
    bool shown;

    readonly record struct Fitted(Vector3 Position, Quaternion Rotation, Vector2 Pixels, float WorldHeight, float Distance, float Scale, Vector3 ParentScale);

    public Camera? Camera
    {
        get => field.OrNull();
        set
        {
            if (ReferenceEquals(field, value)) return;
            field = value;
            fitted = default;
            Fit();
            Refill();
        }
    }

    /// <summary>How far in front of its camera the canvas lies.</summary>
    public float PlaneDistance { get; set { field = value; Fit(); } } = 100;

    /// <summary>A place in <see cref="SortingLayers"/>; with the order one system for canvases and renderers.</summary>
    public int SortingLayer { get; set { field = value; OrderChanged(); } }
    [NotCopied] public string SortingLayerName { get => SortingLayers.NameOf(SortingLayer); set => SortingLayer = Math.Max(0, SortingLayers.Of(value)); }
    public int SortingOrder { get; set { field = value; OrderChanged(); } }

    /// <summary>Lets a nested canvas have its own order; else it is drawn in the place that its siblings give it.</summary>
    public bool OwnOrder { get; set { field = value; OrderChanged(); } }

    /// <summary>Pixels of the picture for one canvas unit.</summary>
    public float PixelsPerUnit => Root.Unit;
    internal float Unit { get; private set; } = 1;

    /// <summary>The topmost canvas of the branch.</summary>
    public Canvas Root
    {
        get
        {
            var root = this;
            for (var t = Transform.Parent; t != null; t = t.Parent)
                if (t is RectNode { OwnCanvas: { } canvas }) root = canvas;
            return root;
        }
    }

    public bool IsRoot => ReferenceEquals(Root, this);

    /// <summary>The camera that shows it: a nested canvas takes that of its root.</summary>
    public Camera? ShownBy => Root.Camera;

    /// <summary>Whether it keeps its own list instead of standing in that of the canvas above.</summary>
    internal bool Separate => OwnOrder || IsRoot;

    internal override void Attach()
    {
        base.Attach();
        Node.OwnCanvas = this;
        list = new(Transform);
        InterfaceModule.Current.Add(this);
    }

    internal override void Run(bool running)
    {
        InterfaceModule.HierarchyChanged(Transform.Parent);
        if (running)
        {
            Fit();
            Reorder();
            return;
        }
        Forget();
        SetShown(false);
    }

    internal override void Detach()
    {
        InterfaceModule.Current.Remove(this);
        SetShown(false);
        if (ReferenceEquals(Node.OwnCanvas, this)) Node.OwnCanvas = null;
        base.Detach();
    }

    void OrderChanged()
    {
        if (!Running) return;
        InterfaceModule.HierarchyChanged(Transform.Parent);
        Reorder();
    }

    void SetShown(bool value)
    {
        if (shown == value) return;
        shown = value;
        if (value) list.Show();
        else list.Hide();
    }

    /// <summary>Places and sizes a root canvas by its camera and screen. Runs every frame and does nothing when those are as before.</summary>
    public void Fit()
    {
        if (list is null || Camera is not { } camera || !IsRoot) return;
        Vector2 pixels = new(camera.PixelWidth, camera.PixelHeight);
        if (pixels.X < 1 || pixels.Y < 1) return;
        var fit = Owner.GetComponent<CanvasFit>();
        var scale = fit is { Running: true } ? fit.ScaleFor(pixels) : 1;
        var worldHeight = camera.Orthographic ? camera.OrthographicSize * 2 : MathF.Tan(camera.FieldOfView * 0.5f * Geo.ToRadians) * PlaneDistance * 2;
        var eye = camera.Transform;
        var now = new Fitted(eye.Position, eye.Rotation, pixels, worldHeight, PlaneDistance, scale, Transform.Parent?.WorldScale ?? Vector3.One);
        if (now == fitted) return;
        fitted = now;
        var rescaled = Unit != scale;
        Unit = scale;
        Node.AnchorMin = Node.AnchorMax = new(0.5f);
        Node.SizeDelta = pixels / scale;
        var unit = worldHeight / Node.SizeDelta.Y;
        Transform.LocalScale = new Vector3(unit) / Vector3.Max(now.ParentScale, new(1e-6f));
        Transform.Rotation = eye.Rotation;
        Transform.Position = eye.Position + eye.Forward * PlaneDistance + Vector3.Transform(new((Node.Pivot - new Vector2(0.5f)) * Node.SizeDelta * unit, 0), eye.Rotation);
        if (rescaled) Rescaled(Transform);
    }

    // Texts are rasterised for the size in pixels.
    static void Rescaled(Transform node)
    {
        if (node is RectNode { Graphic: Text text }) text.SetAllDirty();
        for (var i = 0; i < node.ChildCount; i++) Rescaled(node.Child(i));
    }
}
