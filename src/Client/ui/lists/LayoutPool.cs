namespace Client;

/// <summary>A button with one record.</summary>
public sealed class Button_Data : Button
{
    [NotStored] public object? data;
}

/// <summary>Button cells in rows of fixed size, cloned from the first child of the content. Rows are cut, never rounded up.</summary>
public sealed class LayoutPool : Component
{
    public delegate void OnItemClickDelegate(SceneObject cell);

    public float intervalTop = 6;
    public float intervalLeft = 6;
    /// <summary>Between columns.</summary>
    public float verticalSpacing = 6;
    /// <summary>Between rows.</summary>
    public float columnSpacing = 6;
    public RectNode? contentRectTransform;
    /// <summary>The room for columns; without fixed columns, for rows.</summary>
    public int contentSize = 806;
    public float cellw = 300;
    public float cellh = 300;
    /// <summary>So many cells are made at least.</summary>
    public int minDataSize = 12;
    /// <summary>A fixed number of columns that grow downwards, else a fixed number of rows that grow sideways.</summary>
    public bool transverseFixed = true;

    public event OnItemClickDelegate? OnItemClickFun;

    readonly HashSet<Button> heard = [];

    /// <summary>The content is always the component's own.</summary>
    public void Init(RectNode? contentRect, int contentSize, float cellw, float cellh, int minDataSize, bool transverseFixed) =>
        (this.contentSize, this.cellw, this.cellh, this.minDataSize, this.transverseFixed) = (contentSize, cellw, cellh, minDataSize, transverseFixed);

    public void UpdateByDataSize(int dataSize)
    {
        UpdateContentRect(contentRectTransform, contentSize, cellw, cellh, dataSize, true);
        UpdateContentItemPosition(contentRectTransform, contentSize, cellw, cellh, dataSize, true);
    }

    static int PerLine(int room, float cell) => Math.Max(1, room / Math.Max(1, (int)cell));

    public void UpdateContentRect(RectNode? rect, int contentSize, float cellw, float cellh, int dataSize, bool transverseFixed)
    {
        if (!rect.Alive()) return;
        if (transverseFixed) rect.Height = (int)intervalTop + ((int)cellh + (int)columnSpacing) * (dataSize / PerLine(contentSize, cellw));
        else rect.Width = (int)intervalLeft + ((int)cellw + (int)verticalSpacing) * (dataSize / PerLine(contentSize, cellh));
    }

    public void UpdateContentItemPosition(RectNode? rect, int contentSize, float cellw, float cellh, int dataSize, bool transverseFixed)
    {
        var count = MakeCells(rect, dataSize);
        var perLine = PerLine(contentSize, transverseFixed ? cellw : cellh);
        for (var i = 0; i < count; i++)
        {
            var (line, place) = Math.DivRem(i, perLine);
            var (row, column) = transverseFixed ? (line, place) : (place, line);
            rect!.Child(i).LocalPosition = new(column * (cellw + verticalSpacing) + intervalLeft, -(row * (cellh + columnSpacing) + intervalTop), 0);
        }
    }

    /// <summary>Where a layout on the content places the cells.</summary>
    public void UpdateContentItemCount(int dataSize) => MakeCells(contentRectTransform, dataSize);

    // Cells with data show, the others hide.
    int MakeCells(RectNode? rect, int dataSize)
    {
        if (!rect.Alive() || rect.ChildCount == 0)
        {
            Util.LogError("contentRectTransform.childCount == 0!!! can not UpdateContentItemPosition!!!");
            return 0;
        }
        var count = Math.Max(rect.ChildCount, Math.Max(dataSize, minDataSize));
        for (var i = 0; i < count; i++)
        {
            var cell = i < rect.ChildCount ? rect.Child(i).Owner : Objects.Clone(rect.Child(0).Owner, rect);
            cell.Active = i < dataSize;
            if (cell.GetComponent<Button>() is { OnClick.WrittenCount: 0 } button && heard.Add(button)) button.OnClick.Add(() => OnItemClick(cell));
        }
        return count;
    }

    /// <summary>Gives the records to the data buttons that show, in order.</summary>
    public void Refresh(object?[] dataArr)
    {
        UpdateContentItemPosition(contentRectTransform, contentSize, cellw, cellh, dataArr.Length, true);
        var buttons = contentRectTransform.OrNull()?.Owner.FindAllBelow<Button_Data>() ?? [];
        for (var i = 0; i < Math.Min(buttons.Length, dataArr.Length); i++) buttons[i].data = dataArr[i];
    }

    public void AddEventListener(OnItemClickDelegate callback) => OnItemClickFun += callback;
    public void RemEventListener(OnItemClickDelegate callback) => OnItemClickFun -= callback;
    public void RemEventListenerAll() => OnItemClickFun = null;

    public void OnItemClick(SceneObject cell) => OnItemClickFun?.Invoke(cell);

    public override void OnDestroyed()
    {
        foreach (var button in heard) button.OnClick.Clear();
        OnItemClickFun = null;
    }
}
