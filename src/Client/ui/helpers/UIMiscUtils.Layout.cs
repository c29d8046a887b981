/*
 * Places and sizes nodes for windows: rows of children, grids, scroll lists and single rects. The
 * methods share no state and write straight to the nodes they get. setScrollRectShowItem turns an
 * item into a depth in the list and leaves the scrolling to showScrollItem.
 */
namespace Client;

public static partial class UIMiscUtils
{
    /// <summary>Lays the children out in a row, centred by those that show.</summary>
    public static void LayoutTransform(Transform? trans, int anchorsType, float space, float offsetX, float offsetY)
    {
        if (!trans.Alive() || trans.ChildCount == 0 || anchorsType != 0) return;
        float first = 0, total = 0;
        var shown = 0;
        foreach (var child in trans.Children)
        {
            if (!child.Owner.Active) continue;
            var width = WidthOf(child);
            if (first == 0) first = width;
            total += width;
            shown++;
        }
        if (shown > 1) total += space * (shown - 1);
        // Starts at the middle of the first shown child that has a width. Three children of 100
        // with a space of 10 make a total of 320 and stand at -110, 0 and 110.
        var x = first * 0.5f + offsetX - total * 0.5f;
        foreach (var child in trans.Children)
        {
            child.LocalPosition = child.LocalPosition with { X = x };
            x += WidthOf(child) + space;
        }
    }

    static float WidthOf(Transform node) => node is RectNode rect ? rect.SizeDelta.X : 0;

    public static void setGridLayoutGroup(Transform trans, int constraintCount)
    {
        if (trans.GetComponent<GridLayout>() is not { } grid) return;
        // A grid that already has a row count is fixed by rows, so only the side in use changes.
        if (grid.Rows > 0) grid.Rows = constraintCount;
        else grid.Columns = constraintCount;
    }

    public static void setScrollRectShowItem(Transform scrollRectTrans, RectNode showItem) =>
        showScrollItem(scrollRectTrans, Math.Abs(showItem.AnchoredPosition.Y) + showItem.Height * 0.5f);

    public static void showScrollItem(Transform transform, float itemPosY)
    {
        if (transform.GetComponent<ScrollView>() is not { Content: { } content }) return;
        // A depth of 500 in a view 300 high moves the content to 200; a depth that fits into the
        // view leaves the content where it is.
        var y = Math.Abs(itemPosY) - ((RectNode)transform).SizeDelta.Y;
        if (y > 0) content.AnchoredPosition = content.AnchoredPosition with { Y = y };
    }

    /// <summary>Mark 2 keeps x, mark 1 keeps y.</summary>
    public static void setTransformAnchoredPos(RectNode? trans, float x, float y, int setMark)
    {
        if (trans.Alive()) trans.AnchoredPosition = Kept(trans.AnchoredPosition, x, y, setMark);
    }

    public static void setTransformSizeDelta(RectNode? trans, float x, float y, int setMark)
    {
        if (trans.Alive()) trans.SizeDelta = Kept(trans.SizeDelta, x, y, setMark);
    }

    /// <summary>
    /// Any mark other than 1 or 2 takes both new values.
    /// </summary>
    static Vector2 Kept(Vector2 old, float x, float y, int mark) => new(mark == 2 ? old.X : x, mark == 1 ? old.Y : y);
}
