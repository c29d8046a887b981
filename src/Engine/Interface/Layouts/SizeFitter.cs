/*
 * Holds two components that take part in a layout pass from opposite ends. SizeFitter writes:
 * after measuring, LayoutQueue calls it ahead of the node's other controllers, so that they divide
 * the fitted size. LayoutSize only answers, with values that Layout weighs by priority against
 * those of the node's other parts.
 */
namespace Engine;

public enum FitMode { Free, Min, Preferred }

/// <summary>Gives its object the size that its content asks for.</summary>
public sealed class SizeFitter : UiComponent, ILayoutController
{
    public FitMode Horizontal { get; set => Set(ref field, value); }
    public FitMode Vertical { get; set => Set(ref field, value); }

    private protected override void Changed()
    {
        if (Running) Layout.MarkDirty(Node);
    }

    internal override void Run(bool running) => Changed();
    protected override void OnRectChanged() => Changed();

    public void SetWidths() => Fit(0, Horizontal);
    public void SetHeights() => Fit(1, Vertical);

    void Fit(int axis, FitMode mode)
    {
        // A free axis keeps whatever size the node has.
        if (mode == FitMode.Free) return;
        var queue = InterfaceModule.Current.Layouts;
        var before = queue.Setting;
        // Resizing can come back through OnRectChanged; with the node named here the queue ignores
        // that mark.
        queue.Setting = Node;
        var size = Node.Size;
        // Preferred is never below the least size. If no part has an opinion, both give 0.
        size[axis] = mode == FitMode.Min ? Layout.Min(Node, axis) : Layout.Preferred(Node, axis);
        Node.SetSize(size);
        queue.Setting = before;
    }
}

/// <summary>Overrides what the object's other components say about its size. −1 leaves theirs.</summary>
public sealed class LayoutSize : UiComponent, ILayoutElement
{
    public float MinWidth { get; set => Set(ref field, value); } = -1;
    public float MinHeight { get; set => Set(ref field, value); } = -1;
    public float PreferredWidth { get; set => Set(ref field, value); } = -1;
    public float PreferredHeight { get; set => Set(ref field, value); } = -1;
    public float FlexibleWidth { get; set => Set(ref field, value); } = -1;
    public float FlexibleHeight { get; set => Set(ref field, value); } = -1;
    /// <summary>
    /// The default lies above the 0 of layout groups; at equal priority the larger value counts.
    /// </summary>
    public int LayoutPriority { get; set => Set(ref field, value); } = 1;
    /// <summary>The layout above passes this object over.</summary>
    public bool Ignored { get; set => Set(ref field, value); }

    private protected override void Changed()
    {
        // Marks without asking whether it runs, so switching it off also brings a new layout.
        if (Transform is RectNode node) Layout.MarkDirty(node);
    }

    internal override void Run(bool running) => Changed();
}
