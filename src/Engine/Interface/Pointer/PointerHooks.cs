/*
 * Turns the pointer events of one object into calls to registered listeners. PointerHub first asks
 * Has, and only a kind with an entry makes the component a handler, so other kinds go on to
 * objects further up. It then calls the matching interface method, which runs the entries of that
 * kind through Call.
 */
namespace Engine;

/// <summary>The listeners of one kind of pointer event.</summary>
[Serializable]
public sealed class PointerHook
{
    public PointerKind Kind { get; set; }
    public Listeners<PointerEvent> Listeners { get; set; } = new();

    public PointerHook() { }
    public PointerHook(PointerKind kind) => Kind = kind;
}

/// <summary>Lets others listen to the pointer events of an object. It handles only the kinds that it has an entry for.</summary>
public sealed class PointerHooks : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick, IBeginDrag, IDrag, IEndDrag, IDrop, IScroll
{
    /// <summary>
    /// May hold several entries of one kind: Call serves them all, while For and Find see the
    /// first.
    /// </summary>
    public List<PointerHook> Hooks { get; set; } = [];

    /// <summary>
    /// The first listener of a kind also creates the entry, and from then on the object takes such
    /// events instead of its ancestors.
    /// </summary>
    public void Add(PointerKind kind, Action<PointerEvent> listener) => For(kind).Listeners.Add(listener);
    /// <summary>
    /// The number is cast as it is, so it has to be one of PointerKind, from 0 for Enter to 9 for
    /// Scroll.
    /// </summary>
    public void Add(int kind, Action<PointerEvent> listener) => Add((PointerKind)kind, listener);

    /// <summary>
    /// The entry itself stays, so the object goes on handling the kind.
    /// </summary>
    public void Remove(PointerKind kind, Action<PointerEvent> listener) => Find(kind)?.Listeners.Remove(listener);

    /// <summary>The entry of a kind; a new one when there is none.</summary>
    public PointerHook For(PointerKind kind)
    {
        if (Find(kind) is { } hook) return hook;
        hook = new(kind);
        Hooks.Add(hook);
        return hook;
    }

    PointerHook? Find(PointerKind kind)
    {
        foreach (var hook in Hooks)
            if (hook.Kind == kind) return hook;
        return null;
    }

    internal bool Has(PointerKind kind) => Find(kind) != null;

    void Call(PointerKind kind, PointerEvent e)
    {
        // Counts by index because a listener may add entries during the call, which would break a
        // foreach.
        for (var i = 0; i < Hooks.Count; i++)
            if (Hooks[i].Kind == kind) Hooks[i].Listeners.Call(e);
    }

    public override void OnDestroyed() => Hooks.Clear();

    public void OnPointerEnter(PointerEvent e) => Call(PointerKind.Enter, e);
    public void OnPointerExit(PointerEvent e) => Call(PointerKind.Exit, e);
    public void OnPointerDown(PointerEvent e) => Call(PointerKind.Down, e);
    public void OnPointerUp(PointerEvent e) => Call(PointerKind.Up, e);
    public void OnPointerClick(PointerEvent e) => Call(PointerKind.Click, e);
    public void OnBeginDrag(PointerEvent e) => Call(PointerKind.BeginDrag, e);
    public void OnDrag(PointerEvent e) => Call(PointerKind.Drag, e);
    public void OnEndDrag(PointerEvent e) => Call(PointerKind.EndDrag, e);
    public void OnDrop(PointerEvent e) => Call(PointerKind.Drop, e);
    public void OnScroll(PointerEvent e) => Call(PointerKind.Scroll, e);
}
