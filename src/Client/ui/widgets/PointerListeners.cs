/*
 * Turns pointer events into calls of assigned delegates or of Listeners. The listener classes are
 * reached through a static Get, which reuses the component on the object or adds one, so callers
 * share it and a plain assignment replaces the handler set before. EventRegister passes callbacks
 * to PointerHooks instead, UIButtonPointerDownCom repeats its call while held, and mailItemClick
 * acts on the parent's Toggle.
 */
namespace Client;

// Forward pointer events of an object to handlers that code or scripts assign.

/// <summary>Forwards clicks.</summary>
[LuaVisible]
public sealed class EventTriggerListener : Component, IPointerClick
{
    public delegate void VoidDelegate(SceneObject go);

    public VoidDelegate? onClick;

    public static EventTriggerListener Get(SceneObject go) => go.GetOrAdd<EventTriggerListener>();

    public void OnPointerClick(PointerEvent e) => onClick?.Invoke(Owner);

    /// <summary>Tells whoever waits for a click on <paramref name="go"/> that a key did the same.</summary>
    public static void Press(SceneObject go) => go.GetComponent<EventTriggerListener>()?.onClick?.Invoke(go);

    /// <summary>
    /// The handler can come from a script, so it is handed over for disposal when the component
    /// goes.
    /// </summary>
    public override void OnDestroyed() => UIMiscUtils.DisposeLuaDelegate(onClick);
}

/// <summary>
/// Handlers get the object that carries the component, not the event, so they learn no position.
/// </summary>
[LuaVisible]
public sealed class PointerDownEventListener : Component, IPointerDown
{
    public delegate void VoidDelegate(SceneObject go);

    public VoidDelegate? onPinterDown;

    public static PointerDownEventListener Get(SceneObject go) => go.GetOrAdd<PointerDownEventListener>();

    public void OnPointerDown(PointerEvent e) => onPinterDown?.Invoke(Owner);
}

/// <summary>
/// Hands on the event itself, for handlers that need more than the object.
/// </summary>
[LuaVisible]
public sealed class PointerHandlerListener : Component, IPointerDown, IPointerUp
{
    public delegate void VoidDelegate(PointerEvent eventData);

    public VoidDelegate? downHandler;
    public VoidDelegate? upHandler;

    public static PointerHandlerListener Get(SceneObject go) => go.GetOrAdd<PointerHandlerListener>();

    public void OnPointerDown(PointerEvent e) => downHandler?.Invoke(e);
    public void OnPointerUp(PointerEvent e) => upHandler?.Invoke(e);
}

/// <summary>
/// Each handler is optional, and an event without one is dropped.
/// </summary>
[LuaVisible]
public sealed class DragEventListener : Component, IDrag, IPointerDown, IPointerUp, IPointerClick
{
    public delegate void VoidDelegate(Vector3 position, SceneObject go);
    public delegate void VoidPointDelegate(SceneObject go);

    public VoidDelegate? dragHandler;
    public VoidPointDelegate? downHandler;
    public VoidPointDelegate? upHandler;
    public VoidPointDelegate? clickHandler;

    public static DragEventListener Get(SceneObject go) => go.GetOrAdd<DragEventListener>();

    /// <summary>
    /// The pointer's position becomes a Vector3 with z 0.
    /// </summary>
    public void OnDrag(PointerEvent e) => dragHandler?.Invoke(new Vector3(e.Position, 0), Owner);
    public void OnPointerDown(PointerEvent e) => downHandler?.Invoke(Owner);
    public void OnPointerUp(PointerEvent e) => upHandler?.Invoke(Owner);
    public void OnPointerClick(PointerEvent e) => clickHandler?.Invoke(Owner);
}

/// <summary>Adds handlers to the pointer hooks of its object.</summary>
[LuaVisible]
public sealed class EventRegister : Component
{
    /// <summary>
    /// The hooks are added only on the first frame. A callback registered earlier finds them only
    /// if the object already had them; otherwise it is logged as an error and lost.
    /// </summary>
    public override void OnFirstFrame() => Owner.GetOrAdd<PointerHooks>();

    public void registerEventCallback(Action<PointerEvent> callback, int eventType)
    {
        if (GetComponent<PointerHooks>() is { } hooks) hooks.Add(eventType, callback);
        else Util.LogError("no EventTrigger component");
    }
}

/// <summary>A button that acts on every frame while it is held.</summary>
public sealed class UIButtonPointerDownCom : Component, IPointerDown, IPointerUp
{
    public Listeners onClickDown { get; set; } = new();
    public Listeners onPress { get; set; } = new();
    public Listeners onClickUp { get; set; } = new();

    /// <summary>
    /// Set by a press and cleared by a release or by disabling; OnFrame calls onPress as long as it
    /// is set.
    /// </summary>
    bool isPointerDown;

    public void OnPointerDown(PointerEvent e)
    {
        isPointerDown = true;
        onClickDown.Call();
    }

    public override void OnFrame()
    {
        if (isPointerDown) onPress.Call();
    }

    public void OnPointerUp(PointerEvent e)
    {
        isPointerDown = false;
        onClickUp.Call();
    }

    /// <summary>
    /// Without this a button disabled while held would go on calling onPress once enabled again.
    /// onClickUp is not called here.
    /// </summary>
    public override void OnDisabled() => isPointerDown = false;
}

/// <summary>A click on a part of a mail row chooses the row.</summary>
public sealed class mailItemClick : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent e)
    {
        // Looks only at the direct parent. It sets On instead of flipping it, so a second click
        // leaves the row chosen.
        if (Transform.Parent?.GetComponent<Toggle>() is { } row) row.On = true;
    }
}
