namespace Client;

public enum Arrangement { Horizontal, Vertical }
public enum HorizontalAlign { Left, Middle, Right }
public enum VerticalAlign { Top, Middle, Bottom }

/// <summary>
/// Any number of items in a scroll view, with no more cells than cover the view and one line. Its owner draws an item into a cell when
/// <see cref="onItemRender"/> asks. A cell is named after the item that it shows.
/// </summary>
public sealed partial class ScrollList : Component
{
    public delegate void OnItemRender(int index, Transform child);
    public delegate void OnValueChange();

    /// <summary>The names of the cells; scrolling back and forth makes no new ones.</summary>
    static readonly List<string> numerals = [];

    public OnItemRender? onItemRender;
    /// <summary>The view has moved to another first line.</summary>
    public OnValueChange? onValueChange;
    public Arrangement arrangement = Arrangement.Vertical;
    public float rowSpace;
    public float columuSpace;
    public HorizontalAlign horizontalAlign;
    public VerticalAlign verticalAlign;
    public float marginTop, marginBottom, marginLeft, marginRight;
    /// <summary>A cell; its size is the size of all.</summary>
    public ObjectTemplate? item;
    public int maxPerLine;

    readonly List<RectNode> items = [];
    readonly Dictionary<int, int> contains = [];
    readonly Queue<int> outOfContains = [];
    ScrollView? scrollRect;
    RectNode? content;
    Vector2 viewPort, itemSize, startPos;
    int childCount, scrollLineIndex, totalCount, startIndex, endIndex;
    DelayExecute? delayUpdateAllChild;

    bool Vertical => arrangement != Arrangement.Horizontal;
    bool Usable => scrollRect.Alive() && content.Alive() && item != null;
    Vector2 Pitch => itemSize + new Vector2(columuSpace, rowSpace);

    [NotStored]
    public int MaxPerLine
    {
        get => maxPerLine;
        set
        {
            maxPerLine = Math.Max(1, value);
            ReBuild();
        }
    }

    [NotStored]
    public Vector2 ViewPort
    {
        get => viewPort;
        set
        {
            if (Geo.Near(viewPort, value)) return;
            viewPort = value;
            ReBuild();
        }
    }

    public void SetMaxPerLine(int max) => MaxPerLine = max;
    public void SetViewPort(Vector2 port) => ViewPort = port;
    public void SetArrangement(Arrangement arr) => arrangement = arr;
    public void SetHorizontal(HorizontalAlign h) => horizontalAlign = h;
    public void SetVerticle(VerticalAlign v) => verticalAlign = v;
    public int getViewStarIndex() => startIndex;
    public int getViewEndIndex() => endIndex;

    public override void OnCreated()
    {
        maxPerLine = Math.Max(1, maxPerLine);
        scrollRect = GetComponent<ScrollView>();
        content = scrollRect?.Content;
        if (content == null)
        {
            Util.Log($"ScrollRect {Name} Has No Content, Please Check And Retry.");
            return;
        }
        viewPort = scrollRect!.Viewport!.Size;
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (Vector2.UnitY, Vector2.UnitY, Vector2.UnitY);
        ReBuild();
    }

    public override void OnDestroyed() => delayUpdateAllChild?.Destroy();

    /// <summary>Lays all out anew and goes to the top.</summary>
    public void ReBuild()
    {
        if (!Usable) return;
        items.Clear();
        for (var i = 0; i < content!.ChildCount; i++) content.Child(i).Owner.Active = false;
        if (itemSize == default) Measure();
        if (itemSize.X <= 0 || itemSize.Y <= 0) return;

        var line = itemSize * maxPerLine + new Vector2(columuSpace, rowSpace) * (maxPerLine - 1);
        totalCount = (int)MathF.Ceiling(Vertical ? viewPort.Y / itemSize.Y : viewPort.X / itemSize.X) + 1;
        startPos = Vertical
            ? new(horizontalAlign switch
            {
                HorizontalAlign.Left => marginLeft,
                HorizontalAlign.Middle => (viewPort.X - line.X) / 2,
                _ => viewPort.X - marginRight - line.X,
            }, -marginTop)
            : new(marginLeft, -(verticalAlign switch
            {
                VerticalAlign.Top => marginTop,
                VerticalAlign.Middle => (viewPort.Y - line.Y) / 2,
                _ => viewPort.Y - marginBottom - line.Y,
            }));
        SetChildCount(childCount, false);
        BackTop();
        scrollRect!.OnChanged.Clear();
        scrollRect.OnChanged.Add(OnScrolled);
    }

    void Measure()
    {
        var first = Cell(0);
        first.Owner.Active = false;
        itemSize = first.Size;
    }

    Vector2 PositionOf(int index)
    {
        var (line, place) = Math.DivRem(index, maxPerLine);
        return startPos + (Vertical ? new Vector2(place, -line) : new Vector2(line, -place)) * Pitch;
    }

    // A cell of an earlier build, or one that stood in the layout, serves again.
    RectNode Cell(int slot)
    {
        var cell = (RectNode)(slot < content!.ChildCount ? content.Child(slot) : item!.Create(content).Transform);
        var size = cell.Size;
        (cell.AnchorMin, cell.AnchorMax, cell.Pivot, cell.SizeDelta) = (Vector2.UnitY, Vector2.UnitY, Vector2.UnitY, size);
        return cell;
    }

    static string Numeral(int index)
    {
        while (numerals.Count <= index) numerals.Add(numerals.Count.ToString());
        return numerals[index];
    }
}
