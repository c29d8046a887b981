namespace Engine;

/// <summary>
/// Something that a canvas draws. Changes only mark what has to be done again; it is done once, at the end of the frame.
/// </summary>
public abstract class Graphic : UiComponent, IColored
{
    static readonly int[] NoIndices = [];
    static readonly UiVertex[] NoVertices = [];

    Color color = Color.White;
    Material? material;
    bool takesHits = true;
    bool verticesDirty, materialDirty;
    internal bool Queued;

    // What the canvas draws.
    internal UiVertex[] Built = NoVertices;
    internal int BuiltVertices;
    internal int[] BuiltIndices = NoIndices;
    internal int BuiltIndexCount;
    internal Material? DrawnMaterial;
    internal Texture? DrawnTexture;
    internal Color Tint = Color.White;

    // Set by the canvas when it orders its graphics.
    internal Canvas? DrawnBy;
    internal float GroupAlpha = 1;
    internal bool Clipped, GroupTakesHits = true, GroupInteractable = true;
    internal Rect Clip;

    float fadeFrom, fadeGoal, fadeTime, fadeSeconds;
    bool fadeUnscaled;
    internal bool Fading;

    public Color Color
    {
        get => color;
        set
        {
            if (color == value) return;
            color = value;
            if (!Filled) SetVerticesDirty();
        }
    }

    /// <summary>Null takes the interface's own.</summary>
    public Material? Material
    {
        get => material;
        set
        {
            if (ReferenceEquals(material, value)) return;
            material = value;
            if (!Filled) SetMaterialDirty();
        }
    }

    /// <summary>Whether the pointer can hit it. A graphic without mesh can be hit too.</summary>
    public bool TakesHits { get => takesHits; set => takesHits = value; }

    /// <summary>Where something behind it can be clicked, the pointer means that. Such a click is heard here too, and first.</summary>
    public bool GivesWay { get; set; }

    /// <summary>The texture to draw with; null is white.</summary>
    public virtual Texture? MainTexture => null;

    /// <summary>False for graphics that only show what <see cref="SetMesh"/> was given.</summary>
    protected virtual bool BuildsMesh => true;

    /// <summary>The nearest canvas above.</summary>
    public Canvas? Canvas => Owner.FindAbove<Canvas>();

    /// <summary>The multiplier beside the colour's alpha that <see cref="FadeTo"/> changes. It outlives deactivation.</summary>
    public float FadeAlpha { get; private set; } = 1;

    /// <summary>Fills the empty mesh with the graphic's triangles.</summary>
    protected virtual void OnBuildMesh(MeshBuilder mesh) => mesh.AddQuad(Node.Rect, new(0, 0, 1, 1), color);

    public virtual void SetVerticesDirty()
    {
        verticesDirty = true;
        Queue();
    }

    public virtual void SetMaterialDirty()
    {
        materialDirty = true;
        Queue();
    }

    public virtual void SetLayoutDirty()
    {
        if (Running) Layout.MarkDirty(Node);
    }

    public virtual void SetAllDirty()
    {
        SetLayoutDirty();
        SetVerticesDirty();
        SetMaterialDirty();
    }

    /// <summary>Tells the canvas which material and texture to draw with.</summary>
    public virtual void UpdateMaterial()
    {
        DrawnMaterial = material.OrNull();
        DrawnTexture = MainTexture.OrNull();
        DrawnBy?.Refill();
    }

    /// <summary>
    /// Gives the canvas a finished mesh in place of a built one; null clears it. Whoever changes the mesh hands it over again.
    /// For classes that switch <see cref="BuildsMesh"/> off.
    /// </summary>
    public void SetMesh(Mesh? mesh)
    {
        BuiltVertices = BuiltIndexCount = 0;
        if (mesh != null)
        {
            BuiltVertices = mesh.Vertices.Length;
            if (Built.Length < BuiltVertices) Built = new UiVertex[BuiltVertices * 5 / 4];
            for (var i = 0; i < BuiltVertices; i++)
            {
                ref var from = ref mesh.Vertices[i];
                // Meshes made without colours are white.
                Built[i] = new() { Position = from.Position, Uv0 = from.Uv0, Uv1 = from.Uv1, Normal = from.Normal, Color = from.Color == default ? Color.White : from.Color };
            }
            Keep<int>(mesh.Indices, ref BuiltIndices);
            BuiltIndexCount = mesh.Indices.Length;
        }
        DrawnBy?.Refill();
    }

    /// <summary>Builds now what is marked, not at the end of the frame.</summary>
    public void Rebuild()
    {
        if (verticesDirty)
        {
            verticesDirty = false;
            if (BuildsMesh) BuildMesh();
        }
        if (!materialDirty) return;
        materialDirty = false;
        UpdateMaterial();
    }

    void BuildMesh()
    {
        var mesh = InterfaceModule.Current.TakeBuilder();
        try
        {
            if (Node.Size is { X: >= 0, Y: >= 0 }) OnBuildMesh(mesh);
            Node.Modify(mesh);
            Keep(mesh.Vertices, ref Built);
            Keep(mesh.Indices, ref BuiltIndices);
            BuiltVertices = mesh.VertexCount;
            BuiltIndexCount = mesh.IndexCount;
        }
        finally
        {
            InterfaceModule.Current.ReturnBuilder(mesh);
        }
        DrawnBy?.Refill();
    }

    static void Keep<T>(Span<T> built, ref T[] kept)
    {
        if (kept.Length < built.Length) kept = new T[built.Length <= 24 ? built.Length : built.Length * 5 / 4];
        built.CopyTo(kept);
    }

    /// <summary>Fields are being set in a tree that is not complete yet: all is marked anyway when the graphic starts.</summary>
    private protected bool Filled => !Created && Owner.BeingBuilt;

    void Queue()
    {
        if (Queued || !Running) return;
        Queued = true;
        InterfaceModule.Current.Add(this);
    }

    /// <summary>Changes the multiplier of the alpha over time, without touching the colour. Jumps to its end on an inactive graphic.</summary>
    public void FadeTo(float alpha, float seconds, bool ignoreTimeScale = false)
    {
        if (!Running || seconds <= 0)
        {
            Fading = false;
            SetFadeAlpha(alpha);
            return;
        }
        (fadeFrom, fadeGoal, fadeTime, fadeSeconds, fadeUnscaled) = (FadeAlpha, alpha, 0, seconds, ignoreTimeScale);
        if (Fading) return;
        Fading = true;
        InterfaceModule.Current.Fades.Add(this);
    }

    internal void StepFade()
    {
        fadeTime += fadeUnscaled ? GameTime.UnscaledDelta : GameTime.Delta;
        var t = Math.Min(1, fadeTime / fadeSeconds);
        if (t >= 1) Fading = false;
        SetFadeAlpha(fadeFrom + (fadeGoal - fadeFrom) * t);
    }

    void SetFadeAlpha(float alpha)
    {
        FadeAlpha = alpha;
        DrawnBy?.Refill();
    }

    internal void SetTint(Color tint)
    {
        if (Tint == tint) return;
        Tint = tint;
        DrawnBy?.Refill();
    }

    internal void Moved() => DrawnBy?.Refill();

    internal override void Attach()
    {
        base.Attach();
        Node.Graphic = this;
    }

    internal override void Run(bool running)
    {
        InterfaceModule.HierarchyChanged(Node);
        if (running)
        {
            try { SetAllDirty(); }
            catch (Exception e) { EngineLog.Exception(e, $"{GetType().Name}.SetAllDirty of {Owner.Path}"); }
            return;
        }
        if (Fading)
        {
            Fading = false;
            FadeAlpha = fadeGoal;
        }
        DrawnBy = null;
        Layout.MarkDirty(Node);
    }

    internal override void Detach()
    {
        if (ReferenceEquals(Node.Graphic, this)) Node.Graphic = null;
        base.Detach();
    }

    protected override void OnRectChanged() => SetVerticesDirty();

    /// <summary>Whether a screen point lies on the graphic, as far as shape and filters go.</summary>
    public virtual bool IsHit(Vector2 point, Camera? camera) => RectNode.Contains(Node, point, camera) && Accepts(point, camera);

    internal bool Accepts(Vector2 point, Camera? camera)
    {
        for (var node = Node; node != null; node = node.Parent as RectNode)
            if (!node.Accepts(point, camera)) return false;
        return true;
    }
}

/// <summary>On an object of the interface: refuses hits on its graphics and on those below it.</summary>
public interface IHitFilter
{
    bool AcceptsHit(Vector2 point, Camera? camera);
}
