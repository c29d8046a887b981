namespace Engine;

public enum ImageKind { Simple, Sliced, Tiled, Filled }

public enum FillMethod { Horizontal, Vertical, Radial90, Radial180, Radial360 }

/// <summary>A sprite on a rectangle.</summary>
public class Image : Graphic, ILayoutElement, IFilled
{
    /// <summary>The image's own sprite.</summary>
    public Sprite? Sprite { get; set => SetSprite(ref field, value); }
    /// <summary>Covers the own sprite while it is set.</summary>
    public Sprite? OverrideSprite { get; set => SetSprite(ref field, value); }
    /// <summary>The sprite that shows.</summary>
    public Sprite? ShownSprite => OverrideSprite.OrNull() ?? Sprite.OrNull();

    public ImageKind Kind { get; set => Set(ref field, value); }
    /// <summary>Whether sliced and tiled images show the part inside the borders.</summary>
    public bool FillCenter { get; set => Set(ref field, value); } = true;
    public bool KeepAspect { get; set => Set(ref field, value); }

    public FillMethod FillMethod { get; set => Set(ref field, value); } = FillMethod.Radial360;
    /// <summary>
    /// Horizontal: left, right. Vertical: bottom, top. Radial90: the corners from bottom left, clockwise.
    /// Radial180 and Radial360: bottom, left, top, right for the former; bottom, right, top, left for the latter.
    /// </summary>
    public int FillOrigin { get; set => Set(ref field, value); }
    public bool FillClockwise { get; set => Set(ref field, value); } = true;
    public float FillAmount { get; set => Set(ref field, Math.Clamp(value, 0, 1)); } = 1;

    /// <summary>The whole of a texture as the sprite.</summary>
    [NotCopied] public Texture? Texture
    {
        get => ShownSprite?.Texture;
        set => Sprite = value == null ? null : new Sprite(value);
    }

    public override Texture? MainTexture => ShownSprite?.Texture;

    private protected override void Changed()
    {
        if (!Filled) SetVerticesDirty();
    }

    void SetSprite(ref Sprite? field, Sprite? value)
    {
        if (ReferenceEquals(field, value)) return;
        field = value;
        if (!Filled) SetAllDirty();
    }

    /// <summary>Canvas units for a pixel of the sprite.</summary>
    float UnitsPerPixel => ShownSprite is { } sprite ? 100 / sprite.PixelsPerUnit : 1;

    /// <summary>Gives the rectangle the sprite's own size.</summary>
    public void SetNativeSize()
    {
        if (ShownSprite is not { } sprite) return;
        Node.AnchorMax = Node.AnchorMin;
        Node.SizeDelta = sprite.Size * UnitsPerPixel;
        SetAllDirty();
    }

    protected override void OnBuildMesh(MeshBuilder mesh)
    {
        if (ShownSprite is not { } sprite)
        {
            var whole = Node.Rect;
            if (Kind == ImageKind.Filled) ImageShapes.Fill(mesh, whole, new(0, 0, 1, 1), Color, this);
            else mesh.AddQuad(whole, new(0, 0, 1, 1), Color);
            return;
        }
        var place = Node.Rect;
        if (KeepAspect && Kind is ImageKind.Simple or ImageKind.Filled) place = WithAspect(place, sprite.Size);
        var border = sprite.Border * UnitsPerPixel;
        switch (Kind)
        {
            case ImageKind.Sliced when border != default:
                ImageShapes.Slice(mesh, place, sprite, border, Color, FillCenter);
                break;
            case ImageKind.Tiled:
                ImageShapes.Tile(mesh, place, sprite, border, UnitsPerPixel, Color, FillCenter);
                break;
            case ImageKind.Filled:
                ImageShapes.Fill(mesh, place, sprite.Uv, Color, this);
                break;
            default:
                mesh.AddQuad(place, sprite.Uv, Color);
                break;
        }
    }

    Rect WithAspect(Rect place, Vector2 size)
    {
        if (!KeepAspect || size.X <= 0 || size.Y <= 0 || place.Width <= 0 || place.Height <= 0) return place;
        var fitted = size * Math.Min(place.Width / size.X, place.Height / size.Y);
        return new(place.Min + (place.Size - fitted) * Node.Pivot, fitted);
    }

    public virtual float MinWidth => 0;
    public virtual float MinHeight => 0;
    public virtual float FlexibleWidth => -1;
    public virtual float FlexibleHeight => -1;
    public virtual float PreferredWidth => Preferred(0);
    public virtual float PreferredHeight => Preferred(1);
    public virtual int LayoutPriority => 0;

    float Preferred(int axis)
    {
        if (ShownSprite is not { } sprite) return 0;
        if (Kind is ImageKind.Sliced or ImageKind.Tiled)
            return (axis == 0 ? sprite.Border.X + sprite.Border.Z : sprite.Border.Y + sprite.Border.W) * UnitsPerPixel;
        return sprite.Size[axis] * UnitsPerPixel;
    }
}
