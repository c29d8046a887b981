/*
 * Moves Content by its AnchoredPosition and works out in the viewport's space how far it may go.
 * Drag and wheel handlers place the content directly, with Overrun giving the way back to the
 * edge. After each frame OnAfterFrame lets Glide apply spring and inertia, takes the speed of a
 * running drag from the distance covered, and tells OnChanged if place or sizes differ from the
 * last frame. The flag settled lets a view at rest skip this work; code here that moves the
 * content, sets the speed or exchanges a rectangle clears it.
 */
namespace Engine;

/// <summary>
/// Moves a content larger than its viewport, by drag and wheel, with inertia and an elastic edge. While it is disabled
/// the content stays where code puts it.
/// </summary>
public class ScrollView : UiComponent, IBeginDrag, IDrag, IEndDrag, IScroll, IPointerDown
{
    const float SmoothTime = 0.1f, WheelStep = 40;

    Vector2 velocity, contentStart, pointerStart, lastPosition;
    /// <summary>
    /// Compared in OnAfterFrame, so a change of size, or a move made by other code, wakes a settled
    /// view.
    /// </summary>
    Vector2 lastContentSize, lastViewSize;
    bool dragging, settled;

    public RectNode? Content { get => field.OrNull(); set { field = value; settled = false; } }
    /// <summary>The own rectangle unless set.</summary>
    public RectNode? Viewport { get => field.OrNull() ?? Transform as RectNode; set { field = value; settled = false; } }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; }
    public bool Inertia { get; set; } = true;
    /// <summary>Lets the content be pulled beyond its edge; it glides back.</summary>
    public bool Elastic { get; set; } = true;
    /// <summary>The part of the speed that is left after a second.</summary>
    public float Deceleration { get; set; } = 0.135f;
    public float WheelSpeed { get; set; } = 1;

    /// <summary>Told when the content has moved, with the normalised position.</summary>
    public Listeners<Vector2> OnChanged { get; set; } = new();

    public override void OnDestroyed() => OnChanged.Clear();

    /// <summary>Canvas units a second.</summary>
    [NotCopied] public Vector2 Velocity { get => velocity; set { velocity = value; settled = false; } }
    public bool Dragging => dragging;

    public void Stop() => velocity = default;

    /// <summary>0 is left and bottom, 1 right and top. While the content fits, it is 0 or 1.</summary>
    [NotCopied] public Vector2 Position
    {
        get => new(Get(0), Get(1));
        set
        {
            Put(0, value.X);
            Put(1, value.Y);
        }
    }

    [NotCopied] public float HorizontalPosition { get => Get(0); set => Put(0, value); }
    [NotCopied] public float VerticalPosition { get => Get(1); set => Put(1, value); }

    // The content's rectangle in the viewport's space.
    bool Measure(out Rect view, out Rect content)
    {
        view = content = default;
        if (Content is not { } node || Viewport is not { } port) return false;
        view = port.Rect;
        var matrix = node.LocalToWorld * port.WorldToLocal;
        var rect = node.Rect;
        // Two opposite corners are enough as long as the content is not turned against the
        // viewport. The minimum and the absolute size below also hold for a mirrored one.
        Vector2 a = Vector2.Transform(rect.Min, matrix), b = Vector2.Transform(rect.Max, matrix);
        content = new(Vector2.Min(a, b), Vector2.Abs(b - a));
        return true;
    }

    float Get(int axis)
    {
        if (!Measure(out var view, out var content)) return 0;
        var hidden = content.Size[axis] - view.Size[axis];
        // Nothing is hidden, and the division below would be by zero or by a negative length.
        if (hidden <= 0.01f) return view.Min[axis] > content.Min[axis] + 0.01f ? 1 : 0;
        // With a view of 0 to 100 and a content of -150 to 150, 200 units are hidden, 150 of them
        // below: 0.75.
        return (view.Min[axis] - content.Min[axis]) / hidden;
    }

    void Put(int axis, float value)
    {
        if (!float.IsFinite(value) || !Measure(out var view, out var content)) return;
        var hidden = content.Size[axis] - view.Size[axis];
        // The reverse of Get: for 1, the same content has to move by 0 - 200 + 150 = -50, which
        // brings its top to the view's top. The value is not clamped.
        var by = view.Min[axis] - value * hidden - content.Min[axis];
        if (Math.Abs(by) <= 0.01f) return;
        var position = Content!.AnchoredPosition;
        position[axis] += by;
        Content!.AnchoredPosition = position;
        // A glide under way would carry the content off the place just set.
        velocity[axis] = 0;
        settled = false;
    }

    /// <summary>How far the content has to go back so that it covers the viewport, after it moved by so much.</summary>
    Vector2 Overrun(Vector2 by)
    {
        if (!Measure(out var view, out var content)) return default;
        Vector2 back = default;
        for (var axis = 0; axis < 2; axis++)
        {
            // A locked axis reports no overrun and is left where it is.
            if (!(axis == 0 ? Horizontal : Vertical)) continue;
            float min = content.Min[axis] + by[axis], max = content.Max[axis] + by[axis];
            float low = view.Min[axis] - min, high = view.Max[axis] - max;
            // Content that fits stays at the left and upper side.
            if (content.Size[axis] <= view.Size[axis]) back[axis] = axis == 0 ? low : high;
            else if (low < 0) back[axis] = low;
            else if (high > 0) back[axis] = high;
        }
        return back;
    }

    /// <summary>
    /// Turns the distance pulled beyond the edge into the one shown, which stays below size however
    /// far the pull goes. With a size of 100, a pull of 100 shows about 35.
    /// </summary>
    static float Rubber(float beyond, float size) => size <= 0 ? 0 : (1 - 1 / (Math.Abs(beyond) * 0.55f / size + 1)) * size * Math.Sign(beyond);

    void MoveTo(Vector2 position)
    {
        var node = Content!;
        var now = node.AnchoredPosition;
        if (!Horizontal) position.X = now.X;
        if (!Vertical) position.Y = now.Y;
        if (position != now) node.AnchoredPosition = position;
    }

    /// <summary>Stops a list that glides; false for one at rest.</summary>
    internal bool Hold()
    {
        // In canvas units a second; a slower content counts as being at rest.
        const float gliding = 30;
        if (!Running || dragging || velocity.Length() < gliding) return false;
        velocity = default;
        return true;
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (e.Button == 0) velocity = default;
    }

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (e.Button != 0 || !Running || Content is not { } content || Viewport is not { } view) return;
        // Measured in the viewport, which stays put while the content moves under the pointer.
        RectNode.ScreenToLocal(view, e.Position, e.PressCamera, out pointerStart);
        contentStart = content.AnchoredPosition;
        dragging = true;
        velocity = default;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!dragging || e.Button != 0 || !Running || Content is not { } content || Viewport is not { } view) return;
        if (!RectNode.ScreenToLocal(view, e.Position, e.PressCamera, out var pointer)) return;
        // Reckoned from the start of the drag and not from the last step, so the give of the
        // elastic edge does not add up from call to call.
        var wanted = contentStart + pointer - pointerStart;
        var back = Overrun(wanted - content.AnchoredPosition);
        wanted += back;
        if (Elastic)
        {
            // By now wanted lies exactly at the edge. Since back points inwards, subtracting puts
            // the softened pull outside again.
            if (back.X != 0) wanted.X -= Rubber(back.X, view.Size.X);
            if (back.Y != 0) wanted.Y -= Rubber(back.Y, view.Size.Y);
        }
        MoveTo(wanted);
        settled = false;
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (e.Button == 0) dragging = false;
    }

    public virtual void OnScroll(PointerEvent e)
    {
        if (!Running || Content is not { } content) return;
        var steps = e.Scroll * WheelSpeed * WheelStep;
        // A view that scrolls only sideways takes the vertical wheel for it. A positive step moves
        // the content down and so shows what lies above.
        Vector2 by = Vertical ? new(0, -steps.Y) : new(steps.Y, 0);
        var position = content.AnchoredPosition + by;
        // The wheel stops hard at the edge, even when the view is elastic.
        MoveTo(position + Overrun(position - content.AnchoredPosition));
        velocity = default;
        settled = false;
    }

    internal override void Run(bool running)
    {
        // A drag cut off by switching off might get no end, and with dragging left set Glide would
        // do nothing afterwards.
        settled = dragging = false;
        velocity = default;
    }

    public override void OnAfterFrame()
    {
        if (Content is not { } content || Viewport is not { } view) return;
        var position = content.AnchoredPosition;
        var unchanged = position == lastPosition && content.Size == lastContentSize && view.Size == lastViewSize;
        if (settled && unchanged) return;
        Glide(content);
        position = content.AnchoredPosition;
        if (dragging && Inertia && GameTime.UnscaledDelta > 0)
        {
            var speed = (position - lastPosition) / GameTime.UnscaledDelta;
            // Smooths the speed over several frames, so that one uneven frame does not decide the
            // throw. At 0.02 seconds a frame, a fifth of the difference is taken over.
            velocity = Vector2.Lerp(velocity, speed, Math.Min(1, GameTime.UnscaledDelta * 10));
        }
        var changed = position != lastPosition || content.Size != lastContentSize || view.Size != lastViewSize;
        (lastPosition, lastContentSize, lastViewSize) = (position, content.Size, view.Size);
        // Rest needs a frame without movement, drag or speed.
        settled = !changed && !dragging && velocity == default;
        // Told after the last values are stored, so a listener that moves the content causes a new
        // change in the next frame.
        if (changed) OnChanged.Call(Position);
    }

    void Glide(RectNode content)
    {
        if (dragging) return;
        var back = Overrun(default);
        var seconds = GameTime.UnscaledDelta;
        if (seconds <= 0 || back == default && velocity == default) return;
        var position = content.AnchoredPosition;
        for (var axis = 0; axis < 2; axis++)
        {
            if (Elastic && back[axis] != 0)
            {
                var speed = velocity[axis];
                position[axis] = Spring(position[axis], position[axis] + back[axis], ref speed, seconds);
                velocity[axis] = Math.Abs(speed) < 1 ? 0 : speed;
                // Close to the edge and nearly still, the content is set exactly on it; the spring
                // alone would approach it in ever smaller steps.
                if (velocity[axis] == 0 && Math.Abs(back[axis]) < 1) position[axis] = content.AnchoredPosition[axis] + back[axis];
            }
            else if (back[axis] != 0)
            {
                position[axis] += back[axis];
                velocity[axis] = 0;
            }
            else if (Inertia)
            {
                // The power makes the slowing independent of the frame rate: at 0.135, a speed of
                // 1000 is 135 after one second, however many frames that took.
                velocity[axis] *= MathF.Pow(Deceleration, seconds);
                if (Math.Abs(velocity[axis]) < 1) velocity[axis] = 0;
                position[axis] += velocity[axis] * seconds;
            }
            else velocity[axis] = 0;
        }
        // The step above may have crossed the edge, which lay ahead when back was measured. The
        // content has not been moved yet, so the difference is this frame's step.
        if (!Elastic) position += Overrun(position - content.AnchoredPosition);
        MoveTo(position);
    }

    // A critically damped spring.
    static float Spring(float from, float to, ref float speed, float seconds)
    {
        // The polynomial stands in for e to the power of -x and keeps long frames stable. At 0.02
        // seconds x is 0.4 and fade 0.67.
        float omega = 2 / SmoothTime, x = omega * seconds, fade = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var way = from - to;
        var pull = (speed + omega * way) * seconds;
        speed = (speed - omega * pull) * fade;
        // From rest 10 units away, that frame gives a pull of 4 and leaves 14 * 0.67 = 9.4 units,
        // with a speed of about -54.
        return to + (way + pull) * fade;
    }
}
