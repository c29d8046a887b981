namespace Engine;

/// <summary>A control that looks different while it is pressed or can't be used.</summary>
public abstract class Control : UiComponent, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    bool held, hovered;

    /// <summary>Off keeps the control visible but without effect.</summary>
    public bool Interactable { get; set { if (field == value) return; field = value; ShowState(); } } = true;

    /// <summary>A press on it is still at work: it looks so, and takes no other.</summary>
    public bool Waiting { get; set { if (field == value) return; field = value; ShowState(); } }

    /// <summary>A guard still ignores presses on it: it looks as if it was waiting.</summary>
    internal bool HeldBack { get; set { if (field == value) return; field = value; ShowState(); } }

    public bool LooksDisabled => !Interactable || Waiting || HeldBack;

    /// <summary>The graphic that shows the state; the one on the same object unless set.</summary>
    public Graphic? Target { get => field.OrNull() ?? (Transform as RectNode)?.Graphic; set; }
    public Color NormalColor { get; set { field = value; ShowState(); } } = Color.White;
    public Color PressedColor { get; set { field = value; ShowState(); } } = new(0.78f, 0.78f, 0.78f);
    public Color DisabledColor { get; set { field = value; ShowState(); } } = new(0.78f, 0.78f, 0.78f, 0.5f);
    /// <summary>Covers the target's sprite while the control is pressed.</summary>
    public Sprite? PressedSprite { get; set; }
    public Sprite? DisabledSprite { get; set; }

    /// <summary>Interactable, not waiting, and in no group that isn't interactable.</summary>
    public bool CanAct
    {
        get
        {
            if (!Interactable || Waiting) return false;
            for (var t = Transform; t != null; t = t.Parent)
            {
                if (t is not RectNode { Fade: { Running: true } group }) continue;
                if (!group.Interactable) return false;
                if (group.IgnoresParents) return true;
            }
            return true;
        }
    }

    protected bool Pressed => held && hovered;

    internal override void Run(bool running)
    {
        if (!running) held = hovered = false;
        ShowState();
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (e.Button != 0) return;
        held = hovered = true;
        ShowState();
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        if (e.Button != 0) return;
        held = false;
        ShowState();
    }

    public virtual void OnPointerEnter(PointerEvent e)
    {
        hovered = true;
        ShowState();
    }

    public virtual void OnPointerExit(PointerEvent e)
    {
        hovered = false;
        ShowState();
    }

    protected virtual void ShowState()
    {
        if (Target is not { } target) return;
        target.SetTint(LooksDisabled ? DisabledColor : Pressed ? PressedColor : NormalColor);
        if (target is Image image && (PressedSprite is not null || DisabledSprite is not null))
            image.OverrideSprite = LooksDisabled ? DisabledSprite : Pressed ? PressedSprite : null;
    }
}
