namespace Client;

/// <summary>A visible rectangle, as shaders take it: in fractions of the picture.</summary>
[LuaVisible]
public sealed class UIClipRect(float l, float t, float r, float b)
{
    public Vector4 rect = new(l, t, r, b);

    readonly RectNode? place;
    readonly Camera? camera;

    /// <summary>The rectangle of a node wherever it moves, also when the window gets another size.</summary>
    internal UIClipRect(RectNode place, Camera camera) : this(0, 0, 1, 1)
    {
        (this.place, this.camera) = (place, camera);
        getVector();
    }

    public Vector4 getVector()
    {
        if (!place.Alive() || !camera.Alive()) return rect;
        Span<Vector3> corners = stackalloc Vector3[4];
        place.GetWorldCorners(corners);
        Vector3 low = camera.WorldToViewport(corners[0]), high = camera.WorldToViewport(corners[2]);
        return rect = new(low.X, low.Y, high.X, high.Y);
    }
}

/// <summary>Keeps the particles of its object inside a rectangle.</summary>
public sealed class ClippedParticles : Component
{
    UIClipRect? clip;
    Vector4 shown;

    public void KeepIn(UIClipRect clipRect)
    {
        clip = clipRect;
        Cut(clipRect.getVector());
    }

    public override void OnAfterFrame()
    {
        if (clip?.getVector() is { } now && now != shown) Cut(now);
    }

    void Cut(Vector4 range)
    {
        shown = range;
        foreach (var renderer in Owner.FindAllBelow<Renderer>(true)) renderer.Material?.SetVector("_ClipRange0", range);
    }
}
