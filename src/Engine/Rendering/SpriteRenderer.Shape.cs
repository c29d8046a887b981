/*
 * Builds the rectangle and the material values with which a sprite is drawn. An unflipped sprite
 * keeps its mesh on the Sprite itself, while a flipped one gets a mesh of this renderer, refilled
 * when the sprite or a flip changes.
 */
namespace Engine;

public sealed partial class SpriteRenderer
{
    Mesh? flipped;
    (Sprite, bool, bool) shown;

    /// <summary>The rectangle as a mesh. All that show the sprite as it is share one.</summary>
    internal Mesh Shape()
    {
        var sprite = Sprite!;
        if (!FlipX && !FlipY) return sprite.Shape ??= Fill(Mesh.Quad(), sprite, false, false);
        if (flipped is null || shown != (sprite, FlipX, FlipY)) flipped = Fill(flipped ?? Mesh.Quad(), sprite, FlipX, FlipY);
        shown = (sprite, FlipX, FlipY);
        return flipped;
    }

    static Mesh Fill(Mesh shape, Sprite sprite, bool flipX, bool flipY)
    {
        // With a size of 100 × 50, 100 pixels a unit and the pivot at 0.5, the corners are (-0.5,
        // -0.25) and (0.5, 0.25).
        Vector2 size = sprite.Size / sprite.PixelsPerUnit, low = -sprite.Pivot * size, high = low + size;
        var uv = sprite.Uv;
        // Flipping swaps texture coordinates and leaves the corners alone, so the triangles keep
        // facing the same way.
        float u0 = flipX ? uv.XMax : uv.X, u1 = flipX ? uv.X : uv.XMax, v0 = flipY ? uv.YMax : uv.Y, v1 = flipY ? uv.Y : uv.YMax;
        var n = -Vector3.UnitZ;
        var v = shape.Vertices;
        v[0] = new(new(low, 0), n, new(u0, v0));
        v[1] = new(new(low.X, high.Y, 0), n, new(u0, v1));
        v[2] = new(new(high, 0), n, new(u1, v1));
        v[3] = new(new(high.X, low.Y, 0), n, new(u1, v0));
        shape.Apply();
        return shape;
    }

    internal MaterialValues Values()
    {
        MaterialValues.SetTexture("_MainTex", Sprite!.Texture);
        MaterialValues.SetColor("_Color", Color);
        return MaterialValues;
    }
}
