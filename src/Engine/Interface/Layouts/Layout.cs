namespace Engine;

/// <summary>Says how large its object would like to be. A negative value is no opinion.</summary>
public interface ILayoutElement
{
    /// <summary>Called children first, before the widths are read.</summary>
    void MeasureWidth() { }
    /// <summary>Called children first, when the widths are set, before the heights are read.</summary>
    void MeasureHeight() { }
    float MinWidth { get; }
    float PreferredWidth { get; }
    float FlexibleWidth { get; }
    float MinHeight { get; }
    float PreferredHeight { get; }
    float FlexibleHeight { get; }
    /// <summary>The highest one with an opinion counts.</summary>
    int LayoutPriority { get; }
}

/// <summary>Sets the sizes and places of its object or of the children, parents first.</summary>
public interface ILayoutController
{
    void SetWidths();
    void SetHeights();
}

/// <summary>Layouts run by themselves once a frame, where something changed.</summary>
public static class Layout
{
    /// <summary>Computes a branch immediately: widths, then heights, each measured children before parents.</summary>
    public static void Now(RectNode rect) => InterfaceModule.Current.Layouts.Run(rect, whole: true);

    public static void MarkDirty(RectNode rect) => InterfaceModule.Current.Layouts.Add(rect);

    /// <summary>What will be laid out at the end of this frame, and what will build its mesh anew.</summary>
    public static IReadOnlyList<RectNode> Waiting => InterfaceModule.Current.Layouts.Waiting;
    public static IReadOnlyList<Graphic> WaitingGraphics => InterfaceModule.Current.Dirty;

    public static float Min(RectNode rect, int axis) => Read(rect, axis, 0);
    public static float Preferred(RectNode rect, int axis) => Math.Max(Read(rect, axis, 0), Read(rect, axis, 1));
    public static float Flexible(RectNode rect, int axis) => Read(rect, axis, 2);

    static float Read(RectNode rect, int axis, int kind)
    {
        var best = 0f;
        var priority = int.MinValue;
        foreach (var part in rect.Parts)
        {
            if (part is not ILayoutElement element || !part.Running) continue;
            if (element.LayoutPriority < priority) continue;
            var value = (kind, axis) switch
            {
                (0, 0) => element.MinWidth, (0, _) => element.MinHeight,
                (1, 0) => element.PreferredWidth, (1, _) => element.PreferredHeight,
                (_, 0) => element.FlexibleWidth, _ => element.FlexibleHeight,
            };
            if (value < 0) continue;
            best = element.LayoutPriority > priority ? value : Math.Max(best, value);
            priority = element.LayoutPriority;
        }
        return best;
    }
}

/// <summary>The branches whose layout has to run again.</summary>
sealed class LayoutQueue
{
    List<RectNode> waiting = [], running = [];

    public bool Any => waiting.Count > 0;
    public IReadOnlyList<RectNode> Waiting => waiting;

    /// <summary>The node that a running layout is setting: it need not be marked for what the layout itself does.</summary>
    public RectNode? Setting;

    public void Add(RectNode node)
    {
        if (ReferenceEquals(node, Setting)) return;
        var root = node;
        while (root.Parent is RectNode parent && parent.HasLayout) root = parent;
        if (ReferenceEquals(root, node) && !node.HasController) return;
        if (root.LayoutWaits) return;
        root.LayoutWaits = true;
        waiting.Add(root);
    }

    public void Run()
    {
        (waiting, running) = (running, waiting);
        foreach (var node in running) node.LayoutWaits = false;
        foreach (var node in running)
        {
            if (!node.Alive() || !node.Owner.ActiveInScene) continue;
            try { Run(node, whole: false); }
            catch (Exception e) { EngineLog.Exception(e, $"layout of {node.Owner.Path}"); }
        }
        running.Clear();
    }

    public void Run(RectNode node, bool whole)
    {
        var before = Setting;
        try
        {
            Measure(node, 0, whole);
            Set(node, 0, whole);
            Measure(node, 1, whole);
            Set(node, 1, whole);
        }
        finally
        {
            // A part that failed may have left its mark.
            Setting = before;
        }
    }

    static bool Ends(RectNode node, bool whole) => !whole && !node.HasElement;

    static void Measure(RectNode node, int axis, bool whole)
    {
        if (Ends(node, whole)) return;
        for (var i = 0; i < node.ChildCount; i++)
            if (node.Child(i) is RectNode { Owner.Active: true } child) Measure(child, axis, whole);
        foreach (var part in node.Parts)
        {
            if (part is not ILayoutElement element || !part.Running) continue;
            if (axis == 0) element.MeasureWidth();
            else element.MeasureHeight();
        }
    }

    static void Set(RectNode node, int axis, bool whole)
    {
        if (Ends(node, whole)) return;
        // What sets its own size comes before what places children in it.
        foreach (var part in node.Parts)
            if (part is SizeFitter { Running: true } fitter) Call(fitter, axis);
        foreach (var part in node.Parts)
            if (part is ILayoutController controller and not SizeFitter && part.Running) Call(controller, axis);
        for (var i = 0; i < node.ChildCount; i++)
            if (node.Child(i) is RectNode { Owner.Active: true } child) Set(child, axis, whole);
    }

    static void Call(ILayoutController controller, int axis)
    {
        if (axis == 0) controller.SetWidths();
        else controller.SetHeights();
    }
}
