namespace Engine;

/// <summary>A rectangle of a texture, drawn by the interface and in space.</summary>
public sealed class Sprite : EngineObject
{
    public Texture Texture { get; }
    /// <summary>In pixels of the texture, origin at the lower left.</summary>
    public Rect Rect { get; }
    /// <summary>As a fraction of the rectangle.</summary>
    public Vector2 Pivot { get; }
    /// <summary>Margins that a sliced picture keeps: left, bottom, right, top, in pixels.</summary>
    public Vector4 Border { get; }
    public float PixelsPerUnit { get; }
    internal Mesh? Shape;

    public Sprite(Texture texture, Rect rect, Vector2 pivot, float pixelsPerUnit = 100, Vector4 border = default)
    {
        (Texture, Rect, Pivot, PixelsPerUnit, Border) = (texture, rect, pivot, pixelsPerUnit > 0 ? pixelsPerUnit : 100, border);
        Name = texture.Name;
    }

    public Sprite(Texture texture, Vector4 border = default) : this(texture, new(0, 0, texture.Width, texture.Height), new(0.5f), 100, border) { }

    public Vector2 Size => Rect.Size;

    /// <summary>The rectangle in texture coordinates.</summary>
    public Rect Uv => new(Rect.X / Texture.Width, Rect.Y / Texture.Height, Rect.Width / Texture.Width, Rect.Height / Texture.Height);
}
