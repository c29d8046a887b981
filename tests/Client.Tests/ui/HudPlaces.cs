using System.Numerics;
using Engine;

namespace Client.Tests;

/// <summary>Finds what lies over a text or a button of something else.</summary>
static class HudPlaces
{
    /// <summary>Less than this is the rim of a plate.</summary>
    const float Touch = 3;

    /// <summary>Opens over its surroundings, as long as somebody looks at it.</summary>
    const string Menu = "TopBtnChildGroup";

    /// <summary>What one gets flies to the bag.</summary>
    const string Flying = "UIItemBase(Clone)";

    /// <summary>The numbers of a fight rise from whoever is struck or healed, and are gone in a second.</summary>
    const string Rising = "hpFloatWord(Clone)";

    sealed record Piece(Graphic Graphic, Rect Area, Transform Thing, bool IsRead);

    public static IEnumerable<string> Overlaps()
    {
        Piece[] pieces = [.. Objects.FindAll<Graphic>().Select(PieceOf).OfType<Piece>()];
        for (int i = 0; i < pieces.Length; i++)
        {
            for (int k = 0; k < i; k++)
            {
                var (one, other) = (pieces[i], pieces[k]);
                var (upper, lower) = IsAbove(one, other) ? (one, other) : (other, one);
                // What a button bears, and what was put beside it on one plate, belongs together.
                if (upper.Thing.Name == Menu || IsPassing(upper) || IsPartOf(upper.Graphic, lower.Graphic.Transform.Parent!)) continue;
                if (IsWindow(upper) && !IsWindow(lower)) continue;
                if (!lower.IsRead || !upper.IsRead && one.Thing == other.Thing) continue;
                var common = one.Area.Intersect(other.Area);
                if (common.Width > Touch && common.Height > Touch) yield return $"{Name(one)} / {Name(other)}  {common}";
            }
        }
    }

    static bool IsAbove(Piece one, Piece other)
    {
        int between = one.Graphic.Canvas!.Root.SortingOrder - other.Graphic.Canvas!.Root.SortingOrder;
        return (between != 0 ? between : PathOf(one.Graphic.Transform).CompareTo(PathOf(other.Graphic.Transform))) > 0;
    }

    static string PathOf(Transform? node) => node == null ? "" : $"{PathOf(node.Parent)}{node.SiblingIndex:D3}.";

    // Windows may cover the map and what stands over it.
    static bool IsWindow(Piece piece) => piece.Graphic.Canvas!.Root.Name is "FrameCanvas" or "PopupCanvas" or "TopPopupCanvas" or "MovieCanvas";

    // The loading screen covers everything.
    static bool IsPassing(Piece piece) => piece.Thing.Name is "Loading" or Flying or Rising;

    static string Name(Piece piece)
    {
        var path = piece.Graphic.Name;
        for (var node = piece.Graphic.Transform; node != piece.Thing && node.Parent is { } above; node = above) path = above.Name + "/" + path;
        return piece.Graphic is Text text ? $"{path} \"{text.Value}\"" : path;
    }

    static bool IsPartOf(Graphic part, Transform whole)
    {
        for (Transform? node = part.Transform; node != null; node = node.Parent)
            if (node == whole) return true;
        return false;
    }

    static Piece? PieceOf(Graphic graphic)
    {
        if (!graphic.Owner.ActiveInScene || !graphic.Enabled || graphic.Color.A * graphic.FadeAlpha * AlphaAbove(graphic.Transform) < 0.2f) return null;
        if (graphic.Canvas?.Root is not { Enabled: true } canvas || canvas.Name == "SceneCanvas") return null;
        if (graphic is Empty4Raycast || graphic is Text { Value: "" }) return null;
        var area = AreaOf(graphic);
        for (var node = graphic.Transform.Parent; node != null; node = node.Parent)
            if (node is RectNode frame && node.Owner.GetComponent<RectMask>() is { Enabled: true }) area = area.Intersect(Whole(frame));
        if (area.X < -5000 || area.Width <= Touch || area.Height <= Touch) return null;
        return new(graphic, area, ThingOf(graphic.Transform, canvas.Transform), graphic is Text || graphic.Owner.GetComponent<Button>() != null);
    }

    static float AlphaAbove(Transform? node) => node == null ? 1 : (node.Owner.GetComponent<FadeGroup>()?.Alpha ?? 1) * AlphaAbove(node.Parent);

    // What hangs in the canvas or in one of its corners.
    static Transform ThingOf(Transform node, Transform canvas)
    {
        while (node.Name != Menu && node.Parent is { } above && above != canvas && !(above.Parent == canvas && canvas.Name.StartsWith("StaticCanvas") && above.Name != Flying)) node = above;
        return node;
    }

    static Rect Whole(RectNode node)
    {
        var corners = node.WorldCorners();
        var (low, high) = (Vector3.Min(corners[0], corners[2]), Vector3.Max(corners[0], corners[2]));
        return Rect.MinMax(low.X, low.Y, high.X, high.Y);
    }

    static Rect AreaOf(Graphic graphic)
    {
        var area = Whole(graphic.Node);
        if (graphic is not Text text) return area;
        var scale = text.Node.Width > 0 ? area.Width / text.Node.Width : 1;
        var size = new Vector2(text.PreferredWidth, text.PreferredHeight) * scale;
        if (text.HorizontalOverflow != HorizontalOverflow.Overflow) size.X = Math.Min(size.X, area.Width);
        if (text.VerticalOverflow != VerticalOverflow.Overflow) size.Y = Math.Min(size.Y, area.Height);
        return new(area.Min + (area.Size - size) * Text.PivotOf(text.Align), size);
    }
}
