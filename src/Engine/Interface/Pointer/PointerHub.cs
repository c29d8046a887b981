namespace Engine;

/// <summary>Finds what lies under the pointer, over all canvases, and tells the handlers.</summary>
public sealed partial class PointerHub : RuntimeModule
{
    const int Buttons = 3;

    readonly PointerEvent[] events = [new() { Button = 0 }, new() { Button = 1 }, new() { Button = 2 }];
    readonly List<PointerHit> hits = [];
    readonly List<SceneObject> entered = [], chain = [], below = [];
    readonly List<Component> handlers = [];
    Vector2 lastPosition = new(float.NaN);
    int lastChanges = -1;
    SceneObject? selected, gaveWay;

    public static PointerHub Current => Runtime.Current.Module<PointerHub>();

    /// <summary>Off holds back all events; asking what lies under a point still works.</summary>
    public bool Enabled { get; set; } = true;

    /// <summary>Pixels that the pointer has to move before a press becomes a drag.</summary>
    public float DragThreshold { get; set; } = 5;

    /// <summary>The object that has the focus. A press on the interface moves it to the control pressed, or to none.</summary>
    public SceneObject? Selected { get => selected.OrNull(); set => Select(value); }

    protected internal override void OnStart() => Runtime.AddStage(FrameStage.Pointer, Step);

    public void Select(SceneObject? target)
    {
        if (target is { ActiveInScene: false }) target = null;
        selected = target;
    }

    /// <summary>Everything under a screen point, topmost first. The list is used again by the next call of this form.</summary>
    public List<PointerHit> Cast(Vector2 position)
    {
        Cast(position, hits);
        return hits;
    }

    /// <summary>Whether the point lies on anything of the interface.</summary>
    public bool IsOver(Vector2 position) => Cast(position).Count > 0;

    void Step()
    {
        if (!Enabled) return;
        if (selected is { } chosen && (chosen.Gone || !chosen.ActiveInScene)) Select(null);

        var position = Input.PointerPosition;
        var moved = position != lastPosition;
        var delta = float.IsNaN(lastPosition.X) ? default : position - lastPosition;
        lastPosition = position;
        var acts = Input.Wheel != 0;
        for (var b = 0; b < Buttons; b++) acts |= Input.ButtonDown(b) || Input.ButtonUp(b);
        var changes = InterfaceModule.Current.Changes;
        SceneObject? over;
        if (moved || acts || changes != lastChanges)
        {
            Cast(position, hits);
            LookBehind();
            lastChanges = InterfaceModule.Current.Changes;
            over = hits.Count > 0 ? hits[0].Object : null;
            foreach (var e in events) (e.Position, e.Delta, e.Over) = (position, delta, over);
            Enter(over);
        }
        else
        {
            foreach (var e in events) e.Delta = default;
            over = events[0].Over.OrNull();
        }

        for (var b = 0; b < Buttons; b++)
        {
            var e = events[b];
            if (Input.ButtonDown(b)) Press(e, over);
            DropVanished(e);
            if (moved && e.Dragged is not null) Drag(e);
            if (Input.ButtonUp(b)) Release(e, over);
        }
        if (Input.Wheel != 0)
        {
            events[0].Scroll = new(0, Input.Wheel);
            if (FindHandler(over, PointerKind.Scroll) is { } target) Tell(target, PointerKind.Scroll, events[0]);
            events[0].Scroll = default;
        }
    }

    void LookBehind()
    {
        var before = gaveWay;
        gaveWay = null;
        if (hits.Count == 0 || !hits[0].Graphic.GivesWay) return;
        // A button that was pressed through it may shrink away from the pointer.
        var isPressed = events[0].ClickTarget is not null && ReferenceEquals(before, hits[0].Object);
        if (!isPressed && (hits.Count < 2 || FindHandler(hits[1].Object, PointerKind.Click) is null)) return;
        gaveWay = hits[0].Object;
        hits.RemoveAt(0);
    }

    // Those who are left hear it from the inside out, those who are entered too.
    void Enter(SceneObject? over)
    {
        chain.Clear();
        for (var t = over?.Transform; t != null; t = t.Parent) chain.Add(t.Owner);
        for (var i = 0; i < entered.Count; i++)
        {
            var left = entered[i];
            if (chain.Contains(left)) continue;
            entered.RemoveAt(i--);
            if (left.Alive() && left.ActiveInScene) Tell(left, PointerKind.Exit, events[0]);
        }
        for (var i = 0; i < chain.Count; i++)
        {
            var target = chain[i];
            if (entered.Contains(target)) continue;
            entered.Insert(Math.Min(i, entered.Count), target);
            Tell(target, PointerKind.Enter, events[0]);
        }
    }

    void Press(PointerEvent e, SceneObject? over)
    {
        e.PressPosition = e.Position;
        e.Dragging = false;
        if (e.Button == 0 && HoldsList(over))
        {
            // Whoever stops a list may drag it on, but means none of its rows.
            (e.Pressed, e.ClickTarget, e.MayClick, e.Dragged) = (null, null, false, FindHandler(over, PointerKind.Drag));
            return;
        }
        if (!PressGuard.Hears(over, e.Position))
        {
            (e.Pressed, e.ClickTarget, e.Dragged, e.MayClick) = (null, null, null, false);
            if (e.Button == 0) Input.Withhold();
            return;
        }
        e.MayClick = true;
        below.Clear();
        foreach (var hit in hits) below.Add(hit.Object);
        e.PressCamera = hits.Count > 0 ? hits[0].Canvas.ShownBy : null;
        if (e.Button == 0) Select(FindSelectable(over));

        e.ClickTarget = FindHandler(over, PointerKind.Click);
        // The finger may be lifted after the answer has come.
        if (e.ClickTarget?.GetComponent<Control>() is { Waiting: true }) e.MayClick = false;
        var target = FindHandler(over, PointerKind.Down);
        var pressed = target ?? e.ClickTarget;
        var now = GameTime.UnscaledNow;
        e.ClickCount = pressed is not null && ReferenceEquals(pressed, e.Pressed) && now - e.PressTime < PressGuard.DoubleClick ? e.ClickCount + 1 : 1;
        e.PressTime = now;
        e.Pressed = pressed;
        e.Dragged = FindHandler(over, PointerKind.Drag);
        if (target is not null) Tell(target, PointerKind.Down, e);
    }

    static bool HoldsList(SceneObject? over)
    {
        for (var t = over?.Transform; t != null; t = t.Parent)
            if (t.Owner.GetComponent<ScrollView>() is { } list && list.Hold()) return true;
        return false;
    }

    // What vanished during a press gets neither up nor click, and its drag ends.
    void DropVanished(PointerEvent e)
    {
        if (e.Pressed is { } pressed && (pressed.Gone || !pressed.ActiveInScene)) (e.Pressed, e.MayClick) = (null, false);
        if (e.Dragged is not { } dragged || !dragged.Gone && dragged.ActiveInScene) return;
        if (e.Dragging && !dragged.Gone) Tell(dragged, PointerKind.EndDrag, e);
        e.Dragged = null;
        e.Dragging = false;
    }

    void Drag(PointerEvent e)
    {
        if (!e.Dragging)
        {
            if (Vector2.Distance(e.Position, e.PressPosition) < DragThreshold) return;
            e.Dragging = true;
            Tell(e.Dragged!, PointerKind.BeginDrag, e);
            // Only a drag on something else takes the press away from its handler.
            if (e.Dragged is { } dragged && !ReferenceEquals(dragged, e.Pressed))
            {
                if (e.Pressed is { } pressed) Tell(pressed, PointerKind.Up, e);
                e.Pressed = null;
            }
            e.MayClick = false;
        }
        DropVanished(e);
        if (e.Dragged is not { } target || !e.Dragging) return;
        Tell(target, PointerKind.Drag, e);
    }

    // A button that shrinks while it is pressed leaves a pointer at its edge to what lay behind it.
    bool ShrankAway(PointerEvent e, SceneObject? over) =>
        Vector2.Distance(e.Position, e.PressPosition) < DragThreshold && (over is null || below.Contains(over));

    void Release(PointerEvent e, SceneObject? over)
    {
        if (e.Pressed is { } pressed) Tell(pressed, PointerKind.Up, e);
        DropVanished(e);
        if (e.MayClick && e.ClickTarget is { } target && !target.Gone && target.ActiveInScene
            && (ReferenceEquals(target, gaveWay) || ReferenceEquals(target, FindHandler(over, PointerKind.Click)) || ShrankAway(e, over)))
        {
            if (gaveWay is { } before && !ReferenceEquals(before, target)) Tell(before, PointerKind.Click, e);
            Tell(target, PointerKind.Click, e);
        }
        if (e.Dragging)
        {
            if (FindHandler(over, PointerKind.Drop) is { } drop) Tell(drop, PointerKind.Drop, e);
            if (e.Dragged is { Gone: false } dragged) Tell(dragged, PointerKind.EndDrag, e);
        }
        e.Dragging = e.MayClick = false;
        e.Dragged = e.ClickTarget = null;
    }
}
