namespace Client;

// The items that are in view, and the cells that show them.
public sealed partial class ScrollList
{
    /// <summary>How many items there are. All that are in view are drawn again.</summary>
    public void SetChildCount(int value, bool forceRender)
    {
        childCount = Math.Max(0, value);
        if (totalCount < 1 || !Usable) return;
        FitContent();
        for (var slot = items.Count; slot < Math.Min(childCount, maxPerLine * totalCount); slot++)
        {
            var cell = Cell(slot);
            Show(cell, slot);
            items.Add(cell);
        }
        UpdateRectItem(GetCurLineIndex(), true);
    }

    // The view stays inside when items go.
    void FitContent()
    {
        var lines = (childCount + maxPerLine - 1) / maxPerLine;
        var size = Vertical
            ? new Vector2(viewPort.X, marginTop + marginBottom + Pitch.Y * lines - rowSpace)
            : new Vector2(marginLeft + marginRight + Pitch.X * lines - columuSpace, viewPort.Y);
        content!.SetSize(size);
        var beyond = size - viewPort;
        var at = content.AnchoredPosition;
        if (Vertical && beyond.Y > 0 && at.Y > beyond.Y) content.AnchoredPosition = at with { Y = beyond.Y };
        if (!Vertical && beyond.X > 0 && at.X < -beyond.X) content.AnchoredPosition = at with { X = -beyond.X };
    }

    void Show(RectNode cell, int index)
    {
        cell.Name = Numeral(index);
        cell.AnchoredPosition = PositionOf(index);
    }

    public void AddChild(int index)
    {
        if (index >= 0) SetChildCount(childCount + 1, false);
    }

    public void RemoveChild(int index)
    {
        if (index >= 0 && index < childCount) SetChildCount(childCount - 1, false);
    }

    /// <summary>The first line in view.</summary>
    public int GetCurLineIndex()
    {
        if (!content.Alive() || totalCount < 1) return 0;
        var at = content.AnchoredPosition;
        // A margin that is larger than the gap keeps each line in view longer.
        var gone = Vertical ? at.Y - Math.Max(0, marginTop - rowSpace) : -at.X - Math.Max(0, marginLeft - columuSpace);
        return (int)(Math.Max(0, gone) / (Vertical ? Pitch.Y : Pitch.X));
    }

    /// <summary>Moves the cells to the lines from this one on. Those that left the view go on to the items that enter it.</summary>
    public void UpdateRectItem(int curLineIndex, bool forceRender)
    {
        if (curLineIndex < 0) return;
        startIndex = curLineIndex * maxPerLine;
        endIndex = Math.Min(maxPerLine * (curLineIndex + totalCount), childCount);
        contains.Clear();
        outOfContains.Clear();
        for (var slot = 0; slot < items.Count; slot++)
        {
            if (!items[slot].Alive()) continue;
            if (int.TryParse(items[slot].Name, out var index) && index >= startIndex && index < endIndex && contains.TryAdd(index, slot)) items[slot].Owner.Active = true;
            else outOfContains.Enqueue(slot);
        }
        for (var index = startIndex; index < endIndex; index++)
        {
            if (contains.TryGetValue(index, out var slot))
            {
                if (forceRender) onItemRender?.Invoke(index, items[slot]);
            }
            else if (outOfContains.TryDequeue(out slot))
            {
                contains[index] = slot;
                Show(items[slot], index);
                items[slot].Owner.Active = true;
                onItemRender?.Invoke(index, items[slot]);
            }
        }
        foreach (var slot in outOfContains) items[slot].Owner.Active = false;
        scrollLineIndex = curLineIndex;
    }

    void OnScrolled(Vector2 position)
    {
        var line = GetCurLineIndex();
        if (line == scrollLineIndex) return;
        UpdateRectItem(line, true);
        onValueChange?.Invoke();
    }

    public void RefreshViewItem() => UpdateRectItem(scrollLineIndex, true);

    /// <summary>The cell of an item; null while it is out of view.</summary>
    public Transform? getTransFormByIndex(int index) => contains.TryGetValue(index, out var slot) ? items[slot].OrNull() : null;

    public void UpdateChild(int index)
    {
        if (index > childCount) AddChild(index);
        else if (getTransFormByIndex(index) is { } cell) onItemRender?.Invoke(index, cell);
    }

    /// <summary>Draws all that is in view again, once for all requests of 0.3 s.</summary>
    public void UpdateAllChild() => (delayUpdateAllChild ??= new DelayExecute(0.3f, RealUpdateAllChild)).Execute();

    public void RealUpdateAllChild()
    {
        if (!Usable) return;
        for (var index = startIndex; index < endIndex; index++) UpdateChild(index);
    }

    public void BackTop()
    {
        if (!content.Alive()) return;
        content.AnchoredPosition = default;
        UpdateRectItem(0, true);
    }

    public void BackBottom()
    {
        if (!content.Alive()) return;
        var beyond = content.Size - viewPort;
        content.AnchoredPosition = Vertical ? new(0, beyond.Y) : new(-beyond.X, 0);
        UpdateRectItem((childCount + maxPerLine - 1) / maxPerLine - totalCount + 1, true);
    }

    /// <summary>Scrolls to a line.</summary>
    public void moveToIndex(int index)
    {
        if (!content.Alive()) return;
        content.AnchoredPosition = Vertical ? new(0, marginTop + Pitch.Y * index) : new(-(marginLeft + Pitch.X * index), 0);
        if (GetCurLineIndex() is var line && line != scrollLineIndex) UpdateRectItem(line, true);
    }
}
