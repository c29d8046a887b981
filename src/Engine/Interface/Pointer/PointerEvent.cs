namespace Engine;

/// <summary>One object under the pointer.</summary>
public readonly record struct PointerHit(SceneObject Object, Graphic Graphic, Canvas Canvas)
{
    public Transform Transform => Object.Transform;
}

/// <summary>What a pointer handler is told. The same record serves a whole press: who needs a value later copies it.</summary>
public sealed class PointerEvent
{
    /// <summary>In pixels of the render size, origin bottom left.</summary>
    public Vector2 Position { get; set; }
    public Vector2 PressPosition { get; set; }
    /// <summary>Since the last frame.</summary>
    public Vector2 Delta { get; set; }
    /// <summary>Steps of the wheel, up is positive.</summary>
    public Vector2 Scroll { get; set; }
    /// <summary>0 is the left one, 1 the right one, 2 the middle one.</summary>
    public int Button { get; set; }
    /// <summary>The camera of the canvas that was pressed.</summary>
    public Camera? PressCamera { get; set; }
    /// <summary>The object whose handler got the press.</summary>
    public SceneObject? Pressed { get; set; }
    /// <summary>The object that is being dragged.</summary>
    public SceneObject? Dragged { get; set; }
    /// <summary>The topmost object under the pointer.</summary>
    public SceneObject? Over { get; set; }
    /// <summary>1 for a single click, 2 for the second one in quick succession.</summary>
    public int ClickCount { get; set; }
    public bool Dragging { get; set; }
    /// <summary>Whether the release may still count as a click.</summary>
    public bool MayClick { get; set; }

    internal SceneObject? ClickTarget;
    internal float PressTime;
}

public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }
public interface IPointerExit { void OnPointerExit(PointerEvent e); }
public interface IPointerDown { void OnPointerDown(PointerEvent e); }
public interface IPointerUp { void OnPointerUp(PointerEvent e); }
public interface IPointerClick { void OnPointerClick(PointerEvent e); }
public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }
public interface IDrag { void OnDrag(PointerEvent e); }
public interface IEndDrag { void OnEndDrag(PointerEvent e); }
public interface IDrop { void OnDrop(PointerEvent e); }
public interface IScroll { void OnScroll(PointerEvent e); }

/// <summary>Scripts name the kinds by these numbers.</summary>
public enum PointerKind { Enter, Exit, Down, Up, Click, BeginDrag, Drag, EndDrag, Drop, Scroll }
