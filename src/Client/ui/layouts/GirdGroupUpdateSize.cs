namespace Client;

/// <summary>Makes a grid tall enough for its children when there are more of them.</summary>
public sealed class GirdGroupUpdateSize : Component
{
    /// <summary>The grid hangs on the height of this one.</summary>
    public RectNode? ParentTransform;

    GridLayout? group;
    int curNum;

    public override void OnFirstFrame() => group = GetComponent<GridLayout>();

    public override void OnFrame()
    {
        var count = Transform.ChildCount;
        if (count == 0 || count == curNum || !group.Alive() || Transform is not RectNode grid) return;
        curNum = count;
        var height = (group.Cell.Y + group.Spacing.Y) * group.RowsFor(count);
        if (grid.Height >= height) return;
        grid.Height = height;
        if (ParentTransform.Alive()) grid.AnchoredPosition = grid.AnchoredPosition with { Y = ParentTransform.Height - 1.5f * height };
    }
}
