namespace Client;

/// <summary>Widens its object on screens that are wider than the one it was made for.</summary>
public sealed class ScaleWithSceenSize : Component
{
    static readonly Vector2 defaultScreenSize = new(1387, 640);

    public override void OnFirstFrame()
    {
        float usual = defaultScreenSize.X / defaultScreenSize.Y, shown = (float)Screen.Width / Screen.Height;
        if (usual < shown) Transform.LocalScale *= shown / usual;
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
