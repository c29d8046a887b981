/*
 * Finds what lies under the pointer and delivers events to it. Cast lists the hit graphics from
 * the topmost canvas down, FindHandler climbs from an object to the first one that handles a kind,
 * and Tell calls that object's handlers. The lists are reused between calls: ordered and found are
 * refilled at each use, while handlers is shared by nested Tell calls, each owning the stretch at
 * its end.
 */
namespace Engine;

public sealed partial class PointerHub
{
    readonly List<Canvas> ordered = [];
    /// <summary>
    /// Overwritten by each query, so nothing may call a handler while walking it; Tell copies to
    /// handlers first.
    /// </summary>
    readonly List<Component> found = [];

    /// <summary>Everything under a screen point, topmost first.</summary>
    public void Cast(Vector2 position, List<PointerHit> results)
    {
        results.Clear();
        Order();
        foreach (var canvas in ordered)
        {
            // Brings the graphics into order before they are read, as the loop below relies on it.
            canvas.Sort();
            var camera = canvas.ShownBy;
            if (!RectNode.ScreenToLocal(canvas.Node, position, camera, out var inCanvas)) continue;
            var graphics = canvas.Graphics;
            // The pointer's spot on the canvas plane, used for the cheap test of graphics parallel
            // to it.
            var world = canvas.Transform.PointToWorld(new(inCanvas, 0));
            var facing = canvas.Transform.Forward;
            // With a perspective camera a graphic before or behind the plane is seen at another
            // spot, so the shortcut holds only without one.
            var straight = camera is null or { Orthographic: true };
            // Later graphics lie on top, so walking backwards gives the topmost first.
            for (var i = graphics.Count - 1; i >= 0; i--)
            {
                var graphic = graphics[i];
                if (!graphic.TakesHits || !graphic.GroupTakesHits || !graphic.Running) continue;
                // The clip area is compared in the canvas's own space, not in that of the graphic.
                if (graphic.Clipped && !graphic.Clip.Contains(inCanvas)) continue;
                // Most graphics lie in the canvas's plane, where this is the whole answer and saves asking the camera.
                if (straight && Vector3.Dot(graphic.Transform.Forward, facing) > 0.9999f && !LiesOn(graphic.Node, world)) continue;
                if (graphic.IsHit(position, camera)) results.Add(new(graphic.Owner, graphic, canvas));
            }
        }
    }

    // The topmost canvas first.
    void Order()
    {
        ordered.Clear();
        foreach (var canvas in InterfaceModule.Current.Canvases)
        {
            if (!canvas.Running || !canvas.Separate) continue;
            var at = ordered.Count;
            while (at > 0 && Above(canvas, ordered[at - 1])) at--;
            // An insertion sort: the canvas moves ahead of each one that it lies above.
            ordered.Insert(at, canvas);
        }
    }

    static bool LiesOn(RectNode node, Vector3 world)
    {
        var local = node.PointToLocal(world);
        var rect = node.Rect;
        // Half a unit of slack leaves borderline points to IsHit: for a rectangle from 0 to 100,
        // 100.4 goes on and 100.6 is dropped.
        return local.X >= rect.XMin - 0.5f && local.X <= rect.XMax + 0.5f && local.Y >= rect.YMin - 0.5f && local.Y <= rect.YMax + 0.5f;
    }

    static bool Above(Canvas a, Canvas b)
    {
        // A canvas without a camera counts as depth 0, so one shown by a camera of depth 1 comes
        // before it.
        float depthA = a.ShownBy is { } ca ? ca.Depth : 0, depthB = b.ShownBy is { } cb ? cb.Depth : 0;
        if (depthA != depthB) return depthA > depthB;
        if (a.SortingLayer != b.SortingLayer) return a.SortingLayer > b.SortingLayer;
        if (a.SortingOrder != b.SortingOrder) return a.SortingOrder > b.SortingOrder;
        // The last tie-break; without it equal canvases would keep the order in which they were
        // added.
        return a.Id > b.Id;
    }

    /// <summary>The nearest object from here upwards that handles the event.</summary>
    public SceneObject? FindHandler(SceneObject? from, PointerKind kind)
    {
        if (from == null) return null;
        // The object itself is asked before its ancestors.
        for (var t = from!.Transform; t != null; t = t.Parent)
            if (Handles(t.Owner, kind)) return t.Owner;
        return null;
    }

    SceneObject? FindSelectable(SceneObject? from)
    {
        if (from == null) return null;
        // Looks for a running Control, whatever events it handles.
        for (var t = from!.Transform; t != null; t = t.Parent)
            if (t.Owner.GetComponent<Control>() is { Running: true }) return t.Owner;
        return null;
    }

    bool Handles(SceneObject target, PointerKind kind)
    {
        found.Clear();
        target.GetComponents(found);
        foreach (var component in found)
            if (Handles(component, kind)) return true;
        return false;
    }

    static bool Handles(Component component, PointerKind kind)
    {
        if (!component.Running) return false;
        // PointerHooks implements all the interfaces, so the type test below would say yes to
        // every kind; its entries decide instead.
        if (component is PointerHooks hooks) return hooks.Has(kind);
        return kind switch
        {
            PointerKind.Enter => component is IPointerEnter,
            PointerKind.Exit => component is IPointerExit,
            PointerKind.Down => component is IPointerDown,
            PointerKind.Up => component is IPointerUp,
            PointerKind.Click => component is IPointerClick,
            PointerKind.BeginDrag => component is IBeginDrag,
            PointerKind.Drag => component is IDrag,
            PointerKind.EndDrag => component is IEndDrag,
            PointerKind.Drop => component is IDrop,
            _ => component is IScroll,
        };
    }

    /// <summary>Calls all handlers of one object. What a handler throws is logged, and the others still hear the event.</summary>
    public void Tell(SceneObject target, PointerKind kind, PointerEvent e)
    {
        if (target == null) return;
        // This call's stretch of the list begins here. If an outer call holds entries 0 to 2, a
        // nested one uses 3 onwards and removes them before it returns.
        var first = handlers.Count;
        found.Clear();
        target.GetComponents(found);
        foreach (var component in found)
            if (Handles(component, kind)) handlers.Add(component);
        // A handler may tell others in turn, so each call works on its own end of the list.
        var last = handlers.Count;
        for (var i = first; i < last; i++)
        {
            var handler = handlers[i];
            // Asked again because an earlier handler may have destroyed or disabled this one.
            if (!handler.Alive() || !handler.Running) continue;
            try { Call(handler, kind, e); }
            catch (Exception error) { EngineLog.Exception(error, $"{kind} on {handler.GetType().Name} of {handler.Name}"); }
        }
        handlers.RemoveRange(first, handlers.Count - first);
    }

    /// <summary>
    /// The casts rely on Handles having accepted the component for the same kind.
    /// </summary>
    static void Call(Component handler, PointerKind kind, PointerEvent e)
    {
        switch (kind)
        {
            case PointerKind.Enter: ((IPointerEnter)handler).OnPointerEnter(e); break;
            case PointerKind.Exit: ((IPointerExit)handler).OnPointerExit(e); break;
            case PointerKind.Down: ((IPointerDown)handler).OnPointerDown(e); break;
            case PointerKind.Up: ((IPointerUp)handler).OnPointerUp(e); break;
            case PointerKind.Click: ((IPointerClick)handler).OnPointerClick(e); break;
            case PointerKind.BeginDrag: ((IBeginDrag)handler).OnBeginDrag(e); break;
            case PointerKind.Drag: ((IDrag)handler).OnDrag(e); break;
            case PointerKind.EndDrag: ((IEndDrag)handler).OnEndDrag(e); break;
            case PointerKind.Drop: ((IDrop)handler).OnDrop(e); break;
            case PointerKind.Scroll: ((IScroll)handler).OnScroll(e); break;
        }
    }
}
