namespace Engine;

/// <summary>Something that cameras draw. Its materials go with the ranges of its mesh; one beyond them draws the last range again.</summary>
public abstract partial class Renderer : Component
{
    Material?[] shared = [];
    bool[] own = [];
    MaterialValues? values;

    /// <summary>Copied at the first access; the copies belong to this renderer.</summary>
    [NotCopied] public Material?[] Materials
    {
        get
        {
            for (int i = 0; i < shared.Length; i++) Own(i);
            return [.. shared];
        }
        set => SetMaterials(value, true);
    }

    /// <summary>Without a copy: a change shows on everything that uses them.</summary>
    public Material?[] SharedMaterials { get => [.. shared]; set => SetMaterials(value, false); }

    [NotCopied] public Material? Material
    {
        get => shared.Length == 0 ? null : Own(0);
        set => SetFirst(value, true);
    }

    [NotCopied] public Material? SharedMaterial
    {
        get => shared.Length == 0 ? null : shared[0];
        set => SetFirst(value, false);
    }

    public int MaterialCount => shared.Length;

    /// <summary>Overrides properties of the materials for this renderer alone, without a copy.</summary>
    public MaterialValues MaterialValues => values ??= new();

    /// <summary>A place in <see cref="SortingLayers"/>; with the order one system for canvases and renderers.</summary>
    public int SortingLayer { get; set; }
    [NotCopied] public string SortingLayerName { get => SortingLayers.NameOf(SortingLayer); set => SortingLayer = Math.Max(0, SortingLayers.Of(value)); }
    public int SortingOrder { get; set; }

    /// <summary>The box around it in the world.</summary>
    public Bounds Bounds => LocalBounds.Transformed(Transform.LocalToWorld);
    [NotCopied] public abstract Bounds LocalBounds { get; set; }

    /// <summary>What the last frame's culling found, over all cameras. True until it was culled for the first time.</summary>
    public bool SeenByAnyCamera { get; internal set; } = true;

    /// <summary>Raised for each camera that is about to draw it.</summary>
    public event Action<Camera>? WillDraw;

    /// <summary>A place in <see cref="Atmosphere.LightMaps"/>; −1 is none.</summary>
    public int LightMapIndex { get; set; } = -1;
    public Vector4 LightMapScaleOffset { get; set; } = new(1, 1, 0, 0);
    /// <summary>Cameras further away leave it out; 0 sets no limit.</summary>
    public float SeenWithin { get; set; }
    public bool CastsShadow { get; set; } = true;

    /// <summary>For kinds that are defined in later folders.</summary>
    internal virtual void Collect(RenderModule module, DrawPass pass, Camera camera, float distance) { }

    internal void TellWillDraw(Camera camera) => WillDraw?.Invoke(camera);
    internal MaterialValues? ValuesOrNull => values;
    internal Material?[] MaterialList => shared;

    internal bool TakesFog
    {
        get
        {
            foreach (var material in shared)
                if (material is { Shader.Fog: 0 }) return false;
            return true;
        }
    }

    Material? Own(int i)
    {
        if (own[i] || shared[i] == null) return shared[i];
        own[i] = true;
        return shared[i] = new Material(shared[i]!);
    }

    void SetMaterials(Material?[] materials, bool owned)
    {
        shared = [.. materials];
        own = new bool[shared.Length];
        if (owned) Array.Fill(own, true);
    }

    void SetFirst(Material? material, bool owned)
    {
        if (shared.Length == 0) (shared, own) = ([material], [owned]);
        else (shared[0], own[0]) = (material, owned);
    }
}

public sealed partial class MeshRenderer : Renderer
{
    Bounds? bounds;

    public Mesh? Mesh { get; set; }
    [NotCopied] public override Bounds LocalBounds { get => bounds ?? (Mesh == null ? default : Mesh!.Bounds); set => bounds = value; }
}

/// <summary>The bones of a skeleton as an animator leaves them, in the space of the object with the animator.</summary>
public sealed class Pose(string[] bones)
{
    public string[] Bones { get; } = bones;
    public Matrix4x4[] Matrices { get; } = [.. Enumerable.Repeat(Matrix4x4.Identity, bones.Length)];
    public int IndexOf(string bone) => Array.IndexOf(Bones, bone);
}

/// <summary>A mesh that follows a skeleton; the graphics card bends it.</summary>
public sealed partial class SkinnedRenderer : Renderer
{
    Bounds? bounds;

    public Mesh? Mesh { get; set; }
    /// <summary>Shared by all body parts of one model. Without it the bones count, without those the mesh stands as it was made.</summary>
    public Pose? Pose { get; set; }
    /// <summary>The object whose space the pose is in; the own one when null.</summary>
    public Transform? PoseRoot { get; set; }
    /// <summary>Ordinary transforms as bones, in the order of the mesh's bone names.</summary>
    public Transform?[] Bones { get; set; } = [];
    [NotCopied] public override Bounds LocalBounds { get => bounds ?? (Mesh == null ? default : Mesh!.Bounds); set => bounds = value; }
}

public sealed partial class SpriteRenderer : Renderer
{
    public Sprite? Sprite { get; set; }
    public Color Color { get; set; } = Color.White;
    public bool FlipX { get; set; }
    public bool FlipY { get; set; }

    [NotCopied] public override Bounds LocalBounds
    {
        get
        {
            if (Sprite == null) return default;
            var size = Sprite.Size / Sprite.PixelsPerUnit;
            return new(new((new Vector2(0.5f) - Sprite.Pivot) * size, 0), new(size, 0));
        }
        set { }
    }
}

/// <summary>The names and order of the layers that are drawn one above the other. 0 is "Default".</summary>
public static class SortingLayers
{
    static List<string> Names => Runtime.Current.Module<RenderModule>().SortingLayers;

    /// <summary>Above all layers that are there; the same name twice gives the same place.</summary>
    public static int Add(string name)
    {
        int i = Names.IndexOf(name);
        if (i >= 0) return i;
        Names.Add(name);
        return Names.Count - 1;
    }

    /// <summary>−1 for an unknown name.</summary>
    public static int Of(string name) => Names.IndexOf(name);
    public static string NameOf(int layer) => layer >= 0 && layer < Names.Count ? Names[layer] : "";
}
