/*
 * Keeps a strip of items aligned to one of them. index is the wish and currentIndex the state:
 * OnFrame calls SetShowIndex when they differ, while OnScrolled sets both, so scrolling by hand
 * starts no move. During a glide isReviseing silences OnScrolled and the scroll view is disabled,
 * until Arrived undoes both.
 */
namespace Client;

/// <summary>A strip of equal items that comes to rest at one of them, and knows which one that is.</summary>
[LuaVisible]
public sealed class ScrollViewControl : Component, IEndDrag
{
    public bool moveStopRevisePos;
    /// <summary>The wanted item. Setting it moves the strip.</summary>
    public int index;
    /// <summary>Seconds; 0 jumps.</summary>
    public float moveSpeed;
    /// <summary>So many items stay in view to the left of a centred one.</summary>
    public int showLeftCount = 2;

    ScrollView? sr;
    RectNode? content;
    bool isReviseing;
    int currentIndex;

    RectNode? First => content.Alive() && content.ChildCount > 0 ? content.Child(0) as RectNode : null;
    LineLayout? Line => content.OrNull()?.Owner.GetComponent<LineLayout>();

    [LuaHidden]
    public override void OnCreated()
    {
        sr = GetComponent<ScrollView>();
        content = sr?.Content;
        sr?.OnChanged.Add(OnScrolled);
    }

    void OnScrolled(Vector2 position)
    {
        if (isReviseing || First is not { } first) return;
        // Items 100 wide with spacing 10 have a pitch of 110. Moved 59 to the left, (59 + 50) /
        // 110 still gives 0; from 60 on it gives 1.
        index = currentIndex = (int)(-(content!.LeftEdge() - 0.5f * first.Width) / Pitch(first));
    }

    /// <summary>
    /// At least 1, because callers divide by it.
    /// </summary>
    float Pitch(RectNode first) => Math.Max(1, first.Width + (Line?.Spacing ?? 0));

    [LuaHidden]
    public override void OnFrame()
    {
        if (index != currentIndex) SetShowIndex(index, false, false);
    }

    public void SetShowIndex(int pIndex) => SetShowIndex(pIndex, false, false);

    public void SetShowIndex(int pIndex, bool force, bool needCenter)
    {
        if (First == null) return;
        index = currentIndex = Math.Clamp(pIndex, 0, content!.ChildCount - 1);
        // The part that does not fit the view limits the move. Five such items are 540 wide; in a
        // view of 300 item 4 wants 440 but gets 240, so no gap opens behind it.
        var hidden = Math.Max(getContentWidth() - sr!.Viewport!.Width, 0);
        var x = content.LeftHome() - Math.Clamp(GetTargetXByIndex(index, needCenter), 0, hidden);
        Tweens.Kill(content);
        if (moveSpeed <= 0 || force)
        {
            content.LocalPosition = content.LocalPosition with { X = x };
            // Needed after a jump too, as a glide ended above may have left the scroll view
            // disabled.
            Arrived();
            return;
        }
        isReviseing = true;
        sr.Enabled = false;
        UIAnimationUtils.DOLocalMoveShow(content, x, 2, moveSpeed, Arrived);
    }

    void Arrived()
    {
        sr!.Enabled = true;
        isReviseing = false;
    }

    public void SetShowTransform(Transform t, bool needCenter)
    {
        if (content.Alive() && t.Alive() && t.Parent == content) SetShowIndex(t.SiblingIndex, true, needCenter);
    }

    public int GetCurrentIndex() => currentIndex;

    /// <summary>The last item that can stand at the left edge.</summary>
    public int GetLastShowIndex() => First is { } first ? (int)((content!.Width - sr!.Viewport!.Width) / Pitch(first)) + 1 : 0;

    [LuaHidden]
    public float GetTargetXByIndex(int index, bool needCenter)
    {
        if (First is not { } first) return 0;
        // With showLeftCount 2 and a pitch of 110, a centred item 5 gives 330 plus the left
        // padding, and items 0 to 2 give the padding alone.
        return needCenter ? (Line?.Padding.X ?? 0) + Pitch(first) * Math.Max(index - showLeftCount, 0) : Pitch(first) * index;
    }

    /// <summary>
    /// Each pitch includes a gap, so the one after the last item is taken off: 5 * 110 - 10 = 540,
    /// plus the padding on both sides.
    /// </summary>
    [LuaHidden]
    public float getContentWidth() => First is { } first
        ? Pitch(first) * content!.ChildCount - (Line?.Spacing ?? 0) + (Line is { } line ? line.Padding.X + line.Padding.Z : 0) : 0;

    public void OnEndDrag(PointerEvent eventData)
    {
        sr.OrNull()?.OnEndDrag(eventData);
        // OnScrolled has kept index up to date during the drag, so this settles on the item
        // reached.
        if (moveStopRevisePos) SetShowIndex(index, false, false);
    }
}
