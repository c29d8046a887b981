/*
 * Measures and places child nodes in a row, a column or a grid. LayoutQueue drives a pass in a
 * fixed order: MeasureWidth, SetWidths, MeasureHeight, SetHeights. MeasureWidth gathers the
 * children and the later steps reuse that list, so none of them may run before it. Measuring
 * stores totals through SetTotals, which a layout above or a SizeFitter reads by way of Layout;
 * setting divides the node's actual size and writes it to the children through Place. Property
 * changes only mark the node, and the work waits for the queue.
 */
namespace Engine;

/// <summary>Places the active children of its object. While it is disabled they stay where code puts them.</summary>
public abstract class LayoutGroup : UiComponent, ILayoutElement, ILayoutController
{
    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Padding { get; set => Set(ref field, value); }
    /// <summary>Where the children stand when they don't fill the rectangle.</summary>
    public Align Align { get; set => Set(ref field, value); }

    /// <summary>
    /// Filled by MeasureWidth in child order and kept for the rest of the pass; a child activated
    /// in between is placed only after the next measuring.
    /// </summary>
    private protected readonly List<RectNode> Children = [];
    /// <summary>
    /// Totals of the last measuring, with padding included; component 0 is the width and 1 the
    /// height.
    /// </summary>
    Vector2 min = default, preferred = default, flexible = default;

    /// <summary>Lays out again at the end of the frame.</summary>
    private protected override void Changed()
    {
        if (Running) Layout.MarkDirty(Node);
    }

    /// <summary>
    /// A group that stops has nothing more to place, but its sizes no longer count for the layout
    /// above, so the parent is marked instead.
    /// </summary>
    internal override void Run(bool running)
    {
        if (running) Layout.MarkDirty(Node);
        else if (Node.Parent is RectNode parent) Layout.MarkDirty(parent);
    }

    protected override void OnRectChanged()
    {
        // As a child of another layout it is reached by that one.
        if (Node.Parent is RectNode { HasLayout: true } && InterfaceModule.Current.Layouts.Setting != null) return;
        // A resize from outside a running layout comes here even below another layout; the queue
        // then climbs to the topmost one.
        Changed();
    }

    /// <summary>
    /// Overrides call this first, since their sums run over the list that it refreshes.
    /// </summary>
    public virtual void MeasureWidth()
    {
        Children.Clear();
        for (var i = 0; i < Node.ChildCount; i++)
            if (Node.Child(i) is RectNode { Owner.Active: true } child && !child.IgnoresLayout) Children.Add(child);
    }

    public abstract void MeasureHeight();
    public abstract void SetWidths();
    public abstract void SetHeights();

    /// <summary>
    /// A negative stretch means no opinion, because Layout passes over values below 0.
    /// </summary>
    private protected void SetTotals(int axis, float least, float wanted, float stretch) =>
        (min[axis], preferred[axis], flexible[axis]) = (least, wanted, stretch);

    public float MinWidth => min.X;
    public float MinHeight => min.Y;
    public float PreferredWidth => preferred.X;
    public float PreferredHeight => preferred.Y;
    public float FlexibleWidth => flexible.X;
    public float FlexibleHeight => flexible.Y;
    /// <summary>
    /// Below the default 1 of LayoutSize, so a value set there wins over the measured one.
    /// </summary>
    public int LayoutPriority => 0;

    private protected float Sides(int axis) => axis == 0 ? Padding.X + Padding.Z : Padding.Y + Padding.W;
    /// <summary>
    /// Distances count from the left and from the top, hence W, the top padding, for the vertical
    /// axis.
    /// </summary>
    private protected float Start(int axis) => axis == 0 ? Padding.X : Padding.W;
    /// <summary>0 at the left or upper side, 1 at the right or lower one.</summary>
    private protected float AlignOn(int axis) => (axis == 0 ? (int)Align % 3 : (int)Align / 3) * 0.5f;

    /// <summary>Puts a child at a distance from the left or upper side. A negative size leaves the child's own.</summary>
    private protected void Place(RectNode child, int axis, float at, float size = -1)
    {
        var queue = InterfaceModule.Current.Layouts;
        var before = queue.Setting;
        // While the child is named here, LayoutQueue.Add ignores requests to mark it, so placing
        // it does not queue it again.
        queue.Setting = child;
        // Read before the anchors change, since the child's own size is needed when none is given.
        var own = child.Size;
        Vector2 anchorMin = child.AnchorMin, anchorMax = child.AnchorMax, delta = child.SizeDelta, position = child.AnchoredPosition;
        // Both anchors go to one point on the left or upper edge, so that the delta below can be
        // the plain size.
        anchorMin[axis] = anchorMax[axis] = axis == 0 ? 0 : 1;
        if (size < 0) size = own[axis];
        delta[axis] = size;
        // The position is that of the pivot, and up is positive. With at 10, size 40 and a pivot
        // of 0.25 on both axes, x is 10 + 10 = 20 and y is -10 - 30 = -40.
        position[axis] = axis == 0 ? at + size * child.Pivot.X : -at - size * (1 - child.Pivot.Y);
        child.SetAll(anchorMin, anchorMax, delta, position);
        queue.Setting = before;
    }
}

/// <summary>Children in one line.</summary>
public abstract class LineLayout : LayoutGroup
{
    public float Spacing { get; set => Set(ref field, value); }
    /// <summary>Gives the children the width that they prefer; else they keep their own.</summary>
    public bool ControlWidth { get; set => Set(ref field, value); }
    public bool ControlHeight { get; set => Set(ref field, value); }
    /// <summary>Shares the room that is left among all children, also those that don't ask for it.</summary>
    public bool StretchWidth { get; set => Set(ref field, value); }
    public bool StretchHeight { get; set => Set(ref field, value); }

    /// <summary>
    /// The axis on which sizes add up, 0 for a row and 1 for a column; on the other one the largest
    /// child decides.
    /// </summary>
    private protected abstract int Along { get; }

    bool Controls(int axis) => axis == 0 ? ControlWidth : ControlHeight;
    bool Stretches(int axis) => axis == 0 ? StretchWidth : StretchHeight;

    public override void MeasureWidth()
    {
        base.MeasureWidth();
        Measure(0);
    }

    public override void MeasureHeight() => Measure(1);
    public override void SetWidths() => Set(0);
    public override void SetHeights() => Set(1);

    (float Min, float Preferred, float Flexible) SizeOf(RectNode child, int axis)
    {
        // Stretching raises a child's share to at least 1; a child that asks for 3 keeps 3.
        var flexible = Stretches(axis) ? 1 : 0f;
        if (!Controls(axis))
        {
            // An uncontrolled child counts with its present size as both least and preferred, so
            // its slot never shrinks below it.
            var size = child.Size[axis];
            return (size, size, flexible);
        }
        return (Layout.Min(child, axis), Layout.Preferred(child, axis), Math.Max(flexible, Layout.Flexible(child, axis)));
    }

    void Measure(int axis)
    {
        float least = Sides(axis), wanted = least, stretch = 0;
        foreach (var child in Children)
        {
            var size = SizeOf(child, axis);
            if (axis == Along)
            {
                // Each child brings one spacing, and the surplus one is taken off after the loop.
                // Padding 5 + 5, spacing 4 and preferred sizes 20 and 30 give 10 + 24 + 34 - 4 =
                // 64.
                least += size.Min + Spacing;
                wanted += size.Preferred + Spacing;
                stretch += size.Flexible;
            }
            else
            {
                least = Math.Max(least, size.Min + Sides(axis));
                wanted = Math.Max(wanted, size.Preferred + Sides(axis));
                stretch = Math.Max(stretch, size.Flexible);
            }
        }
        if (axis == Along && Children.Count > 0)
        {
            least -= Spacing;
            wanted -= Spacing;
        }
        SetTotals(axis, least, Math.Max(least, wanted), stretch);
    }

    void Set(int axis)
    {
        var room = Node.Size[axis];
        if (axis != Along)
        {
            var inner = room - Sides(axis);
            foreach (var child in Children)
            {
                var size = SizeOf(child, axis);
                // The least size wins even where it overflows. With inner 100, least 20 and
                // preferred 60 the child gets 60, or 100 if it is flexible. The inner Max keeps
                // the upper bound from falling below the lower one, for which Math.Clamp would
                // throw.
                var given = Math.Clamp(inner, size.Min, Math.Max(size.Min, size.Flexible > 0 ? room : size.Preferred));
                // What the child leaves free is split by the alignment: 100 inside and 60 used
                // puts a centred child 20 further in.
                var at = Start(axis) + (inner - (Controls(axis) ? given : child.Size[axis])) * AlignOn(axis);
                Place(child, axis, at, Controls(axis) ? given : -1);
            }
            return;
        }
        float least = axis == 0 ? MinWidth : MinHeight, wanted = axis == 0 ? PreferredWidth : PreferredHeight, stretch = axis == 0 ? FlexibleWidth : FlexibleHeight;
        float left = room - wanted, place = Start(axis), share = 0;
        // Free room goes to flexible children first, and alignment moves the line only if there
        // are none. Room 200, wanted 140 and stretch 3 give a share of 20, so a child with
        // flexible 2 grows by 40.
        if (left > 0 && stretch > 0) share = left / stretch;
        else if (left > 0) place += left * AlignOn(axis);
        // Runs from 0 at the least total to 1 at the wanted one. Room 100 between 60 and 140 gives
        // 0.5, and a child of 20 to 50 gets 35. Below the least total it stays 0 and the line
        // overflows. Equal totals skip the division.
        var mix = wanted > least ? Math.Clamp((room - least) / (wanted - least), 0, 1) : 1;
        foreach (var child in Children)
        {
            var size = SizeOf(child, axis);
            var given = size.Min + (size.Preferred - size.Min) * mix + size.Flexible * share;
            // An uncontrolled child keeps its size and is only aligned within its slot.
            if (Controls(axis)) Place(child, axis, place, given);
            else Place(child, axis, place + (given - child.Size[axis]) * AlignOn(axis));
            // Advances by the slot, which can be larger than the child in it.
            place += given + Spacing;
        }
    }
}

/// <summary>Children beside each other, from the left.</summary>
public sealed class RowLayout : LineLayout
{
    private protected override int Along => 0;
}

/// <summary>Children below each other, from the top.</summary>
public sealed class ColumnLayout : LineLayout
{
    private protected override int Along => 1;
}

/// <summary>Children in cells of one size, in rows from the upper left.</summary>
public sealed class GridLayout : LayoutGroup
{
    public Vector2 Cell { get; set => Set(ref field, value); } = new(100);
    public Vector2 Spacing { get; set => Set(ref field, value); }
    /// <summary>A fixed number of columns; 0 takes as many as fit.</summary>
    public int Columns { get; set => Set(ref field, Math.Max(0, value)); }
    /// <summary>A fixed number of rows, where <see cref="Columns"/> is 0.</summary>
    public int Rows { get; set => Set(ref field, Math.Max(0, value)); }
    /// <summary>Fills column after column instead of row after row.</summary>
    public bool ByColumns { get; set => Set(ref field, value); }

    public override void MeasureWidth()
    {
        base.MeasureWidth();
        int least = 1, wanted;
        // The division rounds up: 7 children in 3 rows need 3 columns. With neither number fixed,
        // one column is the least and a roughly square grid is wanted, 3 columns for 7 children.
        if (Columns > 0) least = wanted = Columns;
        else if (Rows > 0) least = wanted = (Children.Count + Rows - 1) / Rows;
        else wanted = (int)MathF.Ceiling(MathF.Sqrt(Children.Count));
        SetTotals(0, Total(0, least), Total(0, wanted), -1);
    }

    public override void MeasureHeight()
    {
        // The width is already set here, so the columns that fit can be counted from it.
        var rows = RowsFor(Children.Count);
        SetTotals(1, Total(1, rows), Total(1, rows), -1);
    }

    /// <summary>The rows that so many cells take.</summary>
    public int RowsFor(int cells)
    {
        if (Columns == 0 && Rows > 0) return Rows;
        var columns = Columns > 0 ? Columns : Fitting(0);
        // Rounds up, so 7 cells in 3 columns take 3 rows; the column count is at least 1 here.
        return (cells + columns - 1) / columns;
    }

    /// <summary>
    /// Spacing lies only between cells: 3 cells of 100 with spacing 10 take 320 plus padding. No
    /// cells leave just the padding.
    /// </summary>
    float Total(int axis, int cells) => Sides(axis) + (cells > 0 ? cells * (Cell[axis] + Spacing[axis]) - Spacing[axis] : 0);

    /// <summary>
    /// One spacing is added because the last cell needs none after it: 320 gives 330 / 110 = 3. The
    /// 0.001 absorbs rounding errors. Cells without extent give half the int range, so that adding
    /// a cell count in RowsFor does not overflow.
    /// </summary>
    int Fitting(int axis) => Cell[axis] + Spacing[axis] <= 0
        ? int.MaxValue / 2
        : Math.Max(1, (int)MathF.Floor((Node.Size[axis] - Sides(axis) + Spacing[axis] + 0.001f) / (Cell[axis] + Spacing[axis])));

    public override void SetWidths()
    {
        // Only the width is final; the column can depend on the height, so SetHeights sets the
        // horizontal place again.
        foreach (var child in Children) Place(child, 0, 0, Cell.X);
    }

    public override void SetHeights()
    {
        var count = Children.Count;
        // Without children the upper bound of the clamps below would be 0, under their lower bound
        // 1, and they would throw.
        if (count == 0) return;
        var columns = Columns > 0 ? Columns : Rows > 0 ? (count + Rows - 1) / Rows : Fitting(0);
        var rows = Columns > 0 ? (count + Columns - 1) / Columns : Rows > 0 ? Rows : Fitting(1);
        int usedColumns, usedRows;
        if (ByColumns)
        {
            // The count along the filling direction is fixed first and the other follows from it,
            // so a few children don't reserve empty lines.
            usedRows = Math.Clamp(rows, 1, count);
            usedColumns = (count + usedRows - 1) / usedRows;
        }
        else
        {
            usedColumns = Math.Clamp(columns, 1, count);
            usedRows = (count + usedColumns - 1) / usedColumns;
        }
        // The block of used cells is aligned as a whole: 320 wide in 500 without padding, centred,
        // starts at 90.
        var left = Start(0) + (Node.Size.X - Total(0, usedColumns)) * AlignOn(0);
        var top = Start(1) + (Node.Size.Y - Total(1, usedRows)) * AlignOn(1);
        for (var i = 0; i < count; i++)
        {
            // With 3 used rows or columns, child 5 stands in column 1, row 2 when filling by
            // columns, and in column 2, row 1 otherwise.
            int column = ByColumns ? i / usedRows : i % usedColumns, row = ByColumns ? i % usedRows : i / usedColumns;
            Place(Children[i], 0, left + column * (Cell.X + Spacing.X), Cell.X);
            Place(Children[i], 1, top + row * (Cell.Y + Spacing.Y), Cell.Y);
        }
    }
}
