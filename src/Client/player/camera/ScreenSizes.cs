namespace Client;

/// <summary>Widens its object on screens that are wider than the one it was made for, also when the window changes its size.</summary>
public sealed class ScaleWithSceenSize : Component
{
    static readonly Vector2 defaultScreenSize = new(1387, 640);

    Vector3 originalScale;
    Vector2 seen;

    public override void OnFirstFrame() => originalScale = Transform.LocalScale;

    public override void OnFrame()
    {
        if (seen == Screen.Size) return;
        seen = Screen.Size;
        float usual = defaultScreenSize.X / defaultScreenSize.Y, shown = (float)Screen.Width / Screen.Height;
        Transform.LocalScale = usual < shown ? originalScale * (shown / usual) : originalScale;
    }
}

/// <summary>Makes its rectangle as large as the screen.</summary>
public sealed class FillScreenSize : Component
{
    public override void OnFirstFrame()
    {
        if (Transform is RectNode rect) rect.SizeDelta = Screen.Size;
    }
}

/// <summary>Lets its picture cover what it lies in without stretching it: the edges that are too much lie outside.</summary>
public sealed class CoverParent : Component
{
    Image? picture;

    public override void OnCreated() => picture = Owner.GetComponent<Image>();

    public override void OnFrame()
    {
        if (Transform is not RectNode { Parent: RectNode place } node || picture.OrNull()?.Sprite is not { Size: { X: > 0, Y: > 0 } size }) return;
        var wanted = size * Math.Max(place.Width / size.X, place.Height / size.Y);
        if (node.SizeDelta != wanted) node.SizeDelta = wanted;
    }
}
