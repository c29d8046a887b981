namespace Client;

/// <summary>Where a scrolled content stands in its viewport, whatever the pivots of both are.</summary>
static class ContentEdges
{
    /// <summary>0 while the left edges meet; below it the content has moved to the left.</summary>
    public static float LeftEdge(this RectNode content) => content.LocalPosition.X - LeftHome(content);

    /// <summary>0 while the upper edges meet; above it the content has moved up.</summary>
    public static float TopEdge(this RectNode content) =>
        content.LocalPosition.Y + content.Rect.YMax - ((content.Parent as RectNode)?.Rect.YMax ?? 0);

    /// <summary>The local x at which the left edges meet.</summary>
    public static float LeftHome(this RectNode content) => ((content.Parent as RectNode)?.Rect.XMin ?? 0) - content.Rect.XMin;
}
