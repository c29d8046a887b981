namespace Engine;

/// <summary>Scales the canvas beside it so that it is never smaller than the reference size.</summary>
public sealed class CanvasFit : UiComponent
{
    public Vector2 Reference { get; set => Set(ref field, value); } = new(1136, 640);

    /// <summary>Pixels for one canvas unit on a picture of that size.</summary>
    public float ScaleFor(Vector2 pixels) =>
        Reference is { X: > 0, Y: > 0 } ? Math.Max(1e-4f, Math.Min(pixels.X / Reference.X, pixels.Y / Reference.Y)) : 1;

    internal override void Run(bool running) => Changed();

    private protected override void Changed()
    {
        if (Transform is RectNode { OwnCanvas: { } canvas }) canvas.Fit();
    }
}
