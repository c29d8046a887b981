namespace Client;

static class PressOutside
{
    /// <summary>A press has begun in this frame, beside the rectangle.</summary>
    public static bool PressedOutside(this RectNode rect) =>
        Input.ButtonDown(0) && !RectNode.Contains(rect, Input.PointerPosition, rect.Owner.FindAbove<Canvas>()?.ShownBy);
}
