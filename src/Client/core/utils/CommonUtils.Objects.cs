/*
 * Cuts a piece out of a screen capture, and reads or sets renderer sorting layers, object layers,
 * the static mark and material properties. The methods keep no state between calls and need no
 * order. The layer, static and material helpers pass over a null object or material in silence.
 */
namespace Client;

public static partial class CommonUtils
{
    /// <summary>A copy of the lower left 800 × 400 pixels of the picture.</summary>
    public static Texture CaptureScreenTexture()
    {
        const int width = 800, height = 400;
        var screen = Screen.Capture();
        var part = new Texture(width, height);
        var copied = Math.Min(width, screen.Width);
        // Row by row, since the two widths differ: in a capture 1024 wide row 2 starts at 2048, in
        // the copy at 1600. The minimums keep a smaller screen from being read past its edges.
        for (var y = 0; y < Math.Min(height, screen.Height); y++)
            screen.Pixels.Slice(y * screen.Width, copied).CopyTo(part.Pixels[(y * width)..]);
        part.Apply();
        Objects.Destroy(screen);
        return part;
    }

    public static void setMeshRenderSortLayerName(SceneObject obj, bool skinMesh, string layerName)
    {
        Renderer[] renderers = skinMesh ? obj.FindAllBelow<SkinnedRenderer>() : obj.FindAllBelow<MeshRenderer>();
        foreach (var renderer in renderers) renderer.SortingLayerName = layerName;
    }

    public static Renderer? getOneRenderer(SceneObject obj, bool hidden = false) => obj.FindBelow<SkinnedRenderer>(hidden) as Renderer ?? obj.FindBelow<MeshRenderer>(hidden);

    /// <summary>
    /// An excluded object keeps its own layer, but its children are still visited and moved.
    /// </summary>
    public static void setObjectLayerId(SceneObject? obj, int dstLayer, bool recursive, int excludeLayer)
    {
        if (obj == null) return;
        if (obj.Layer != excludeLayer) obj.Layer = dstLayer;
        if (!recursive) return;
        foreach (var child in obj.Transform.Children) setObjectLayerId(child.Owner, dstLayer, true, excludeLayer);
    }

    public static void setStaticTag(SceneObject? obj, bool staticOrNot)
    {
        if (obj == null) return;
        obj.Static = staticOrNot;
        foreach (var child in obj.Transform.Children) setStaticTag(child.Owner, staticOrNot);
    }

    public static void setMaterialProperty(Material? mat, string? propertyName, object? value, string propertyTypeID)
    {
        if (mat == null || string.IsNullOrEmpty(propertyName) || value == null || !mat.Has(propertyName)) return;
        // The casts need a Vector4 for "vector" and a Color for "color", else they throw; another
        // type id changes nothing.
        if (propertyTypeID == "vector") mat.SetVector(propertyName, (Vector4)value);
        else if (propertyTypeID == "color") mat.SetColor(propertyName, (Color)value);
    }

    /// <summary>
    /// Unless every condition holds, dataOut keeps what the caller put in, so that value serves as
    /// the fallback.
    /// </summary>
    public static void getMaterialVectorProperty(Material? mat, string propertyName, string propertyTypeID, ref Vector4 dataOut)
    {
        if (mat != null && propertyTypeID == "vector" && mat.Has(propertyName)) dataOut = mat.GetVector(propertyName);
    }

    public static void getMaterialColorProperty(Material? mat, string propertyName, string propertyTypeID, ref Color dataOut)
    {
        if (mat != null && propertyTypeID == "color" && mat.Has(propertyName)) dataOut = mat.GetColor(propertyName);
    }
}
