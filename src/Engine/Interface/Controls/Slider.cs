/*
 * Holds a number between two limits and shows it by moving the anchors of a fill and a handle.
 * Changes to the number, from code or from the pointer by way of Follow, pass through Set, which
 * limits it, calls Arrange and then tells the listeners. Before the control is created, Set only
 * stores the number, and Run sends it through again.
 */
namespace Engine;

public enum SliderDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

public class Slider : Control, IBeginDrag, IDrag, IEndDrag
{
    float value;

    /// <summary>Stretches from the start to the value.</summary>
    public RectNode? Fill { get => field.OrNull(); set { field = value; Arrange(); } }
    /// <summary>Stands at the value.</summary>
    public RectNode? Handle { get => field.OrNull(); set { field = value; Arrange(); } }
    public SliderDirection Direction { get; set { field = value; Arrange(); } }
    public float Min { get; set { field = value; Value = Value; } }
    public float Max { get; set { field = value; Value = Value; } } = 1;
    public bool WholeNumbers { get; set { field = value; Value = Value; } }

    public Listeners<float> OnChanged { get; set; } = new();

    public override void OnDestroyed() => OnChanged.Clear();

    public float Value { get => value; set => Set(value, true); }
    [NotCopied] public float Normalized
    {
        // Here value is the slider's field; in the setter it is the incoming share. Min 10, Max 20
        // and a stored 15 give 0.5, and equal limits give 0 rather than a division by zero.
        get => Max > Min ? Math.Clamp((value - Min) / (Max - Min), 0, 1) : 0;
        set => Value = Min + (Max - Min) * value;
    }

    public void SetQuietly(float wanted) => Set(wanted, false);

    void Set(float wanted, bool tell)
    {
        if (!Created)
        {
            // A template may give the value before its limits.
            value = wanted;
            return;
        }
        // If Max is below Min, Min wins.
        wanted = Math.Min(Math.Max(wanted, Min), Math.Max(Min, Max));
        if (WholeNumbers) wanted = MathF.Round(wanted);
        // Compared after limiting and rounding, so a drag that stays within one whole step calls
        // no listener.
        var changed = wanted != value;
        value = wanted;
        Arrange();
        if (changed && tell) OnChanged.Call(wanted);
    }

    int Axis => Direction is SliderDirection.LeftToRight or SliderDirection.RightToLeft ? 0 : 1;
    bool Reversed => Direction is SliderDirection.RightToLeft or SliderDirection.TopToBottom;

    void Arrange()
    {
        // RightToLeft at a quarter gives 0.75: the fill spans 0.75 to 1 and the handle stands at
        // 0.75.
        var at = Reversed ? 1 - Normalized : Normalized;
        if (Fill is { } fill)
        {
            Vector2 min = default, max = Vector2.One;
            if (Reversed) min[Axis] = at;
            else max[Axis] = at;
            (fill.AnchorMin, fill.AnchorMax) = (min, max);
        }
        if (Handle is not { } handle) return;
        Vector2 low = default, high = Vector2.One;
        low[Axis] = high[Axis] = at;
        (handle.AnchorMin, handle.AnchorMax) = (low, high);
    }

    internal override void Run(bool running)
    {
        base.Run(running);
        if (running) SetQuietly(value);
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        Follow(e);
    }

    public void OnBeginDrag(PointerEvent e) => Follow(e);
    public void OnDrag(PointerEvent e) => Follow(e);
    public void OnEndDrag(PointerEvent e) { }

    void Follow(PointerEvent e)
    {
        if (e.Button != 0 || !Running || !CanAct) return;
        // The anchors are shares of the parent, so the pointer is measured against that same
        // rectangle.
        var track = (Handle ?? Fill)?.Parent as RectNode ?? Node;
        if (!RectNode.ScreenToLocal(track, e.Position, e.PressCamera, out var point)) return;
        var rect = track.Rect;
        if (rect.Size[Axis] <= 0) return;
        var at = Math.Clamp((point[Axis] - rect.Min[Axis]) / rect.Size[Axis], 0, 1);
        Normalized = Reversed ? 1 - at : at;
    }
}
