/*
 * Turns a horizontal scroll view into pages. doRefresh fills posList with the scroll position of
 * each page and must run before paging, since an empty list makes pageTo and OnEndDrag return.
 * Buttons, pageTo, reset and the end of a drag set a target through GlideTo, and OnFrame moves
 * towards it. OnPageChangeg is called when the page is chosen, not when the glide ends.
 */
namespace Client;

/// <summary>Pages side by side: one for each child of the content, with buttons "leftBtn" and "rightBtn". A drag ends at the nearest page.</summary>
public sealed class ScrollRectHelper : Component, IBeginDrag, IEndDrag
{
    public delegate void PageChange(int index);

    [NotStored] public PageChange? OnPageChangeg;
    [NotStored] public bool stopMove = true;
    /// <summary>Glides a second.</summary>
    public float smoothing = 1;
    /// <summary>How far a drag carries on.</summary>
    public float sensitivity;

    readonly List<float> posList = [];
    ScrollView? rect;
    /// <summary>
    /// startTime holds the seconds the glide has lasted, not a moment.
    /// </summary>
    float targetPos, startTime, startDragHorizontal;
    bool isDrag;

    public int currentPageIndex { get; private set; }

    public override void OnCreated()
    {
        rect = GetComponent<ScrollView>();
        Util.Get<Button>(this, "leftBtn")?.OnClick.Add(onLeftBtn);
        Util.Get<Button>(this, "rightBtn")?.OnClick.Add(onRightBtn);
    }

    /// <summary>Counts the pages again and jumps to one.</summary>
    public void doRefresh(int currRank)
    {
        if (!rect.Alive() || rect.Content is not { } content) return;
        var view = (RectNode)Transform;
        var pages = content.ChildCount;
        content.SetSize(view.Width * pages, view.Height);
        posList.Clear();
        // Five pages give 0, 0.25, 0.5, 0.75 and 1. The two Math.Max calls keep one page from
        // dividing by zero and give an empty content one entry, which the lookup below needs.
        for (var i = 0; i < Math.Max(1, pages); i++) posList.Add((float)i / Math.Max(1, pages - 1));
        // Set directly, so a refresh does not call OnPageChangeg.
        currentPageIndex = Math.Clamp(currRank, 0, posList.Count - 1);
        targetPos = posList[currentPageIndex];
        stopMove = true;
        rect.HorizontalPosition = targetPos;
    }

    public void pageTo(int index)
    {
        if (index < 0 || index >= posList.Count) return;
        GlideTo(posList[index]);
        SetPageIndex(index);
    }

    public void SetPageIndex(int index)
    {
        if (index == currentPageIndex) return;
        currentPageIndex = index;
        OnPageChangeg?.Invoke(index);
    }

    public void onLeftBtn() => pageTo(currentPageIndex - 1);
    public void onRightBtn() => pageTo(currentPageIndex + 1);
    public void reset() => GlideTo(targetPos);

    void GlideTo(float position)
    {
        (isDrag, startTime, stopMove, targetPos) = (false, 0, false, position);
        rect.OrNull()?.Stop();
    }

    public override void OnFrame()
    {
        if (isDrag || stopMove || !rect.Alive()) return;
        startTime += GameTime.Delta;
        var part = startTime * smoothing;
        // Starts from the present position each frame, so the glide is not linear; once part
        // reaches 1 it lands exactly on the target.
        rect.HorizontalPosition = float.Lerp(rect.HorizontalPosition, targetPos, Math.Min(part, 1));
        stopMove = part >= 1;
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (!rect.Alive()) return;
        isDrag = true;
        startDragHorizontal = rect.HorizontalPosition;
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (!rect.Alive() || posList.Count == 0) return;
        var p = rect.HorizontalPosition;
        // With five pages, a drag from 0.25 to 0.35 and sensitivity 1 aims at 0.45 and ends at
        // 0.5; with sensitivity 0 it falls back to 0.25.
        var aim = Math.Clamp(p + (p - startDragHorizontal) * sensitivity, 0, 1);
        var nearest = 0;
        // The small margin lets the lower page win a tie despite rounding.
        for (var i = 1; i < posList.Count; i++)
            if (Math.Abs(posList[i] - aim) < Math.Abs(posList[nearest] - aim) - 1e-5f) nearest = i;
        SetPageIndex(nearest);
        GlideTo(posList[nearest]);
    }
}
