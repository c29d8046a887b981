namespace Engine;

public sealed partial class Camera
{
    /// <summary>The culling mask by layer names: "UI,PopUI". For templates.</summary>
    public string ShownLayers { get => LayerNames.Of(CullingMask); set => CullingMask = Layers.Mask(value.Split(',')); }
}

public sealed partial class Light
{
    /// <summary>The culling mask by layer names: "ui3d,ui3d0". For templates.</summary>
    public string LitLayers { get => LayerNames.Of(CullingMask); set => CullingMask = Layers.Mask(value.Split(',')); }
}

static class LayerNames
{
    public static string Of(int mask) =>
        string.Join(',', Enumerable.Range(0, Layers.Count).Where(i => (mask & 1 << i) != 0).Select(Layers.NameOf).Where(name => name.Length > 0));
}
