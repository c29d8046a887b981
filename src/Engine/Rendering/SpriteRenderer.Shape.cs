namespace Engine;

public sealed partial class SpriteRenderer
{
    Mesh? shape;
    Sprite? shaped;
    bool shapedX, shapedY;

    /// <summary>The rectangle as a mesh, made anew when the sprite changes.</summary>
    internal Mesh Shape()
    {
        var sprite = Sprite!;
        if (shape is not null && ReferenceEquals(shaped, sprite) && shapedX == FlipX && shapedY == FlipY) return shape;
        (shaped, shapedX, shapedY) = (sprite, FlipX, FlipY);
        shape ??= Mesh.Quad();
        Vector2 size = sprite.Size / sprite.PixelsPerUnit, low = -sprite.Pivot * size, high = low + size;
        var uv = sprite.Uv;
        float u0 = FlipX ? uv.XMax : uv.X, u1 = FlipX ? uv.X : uv.XMax, v0 = FlipY ? uv.YMax : uv.Y, v1 = FlipY ? uv.Y : uv.YMax;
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
