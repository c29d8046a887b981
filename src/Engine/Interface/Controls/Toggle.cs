/*
 * A switch with two states, and a group that ties several of them together. Toggles belong to
 * their group's list only while they run: Run and the Group setter add and remove them. Set asks
 * the group before switching off, and has it switch off the others after switching on. The group
 * turns no toggle on by itself; it only keeps the last one from going off.
 */
namespace Engine;

public class Toggle : Control, IPointerClick
{
    bool on;

    /// <summary>Told of every change, also of those made in code.</summary>
    public Listeners<bool> OnChanged { get; set; } = new();

    /// <summary>The player pressed it although its group keeps it on.</summary>
    public Listeners OnPressedAgain { get; set; } = new();

    public override void OnDestroyed()
    {
        OnChanged.Clear();
        OnPressedAgain.Clear();
    }

    /// <summary>Shows while the toggle is on.</summary>
    public Graphic? Mark { get => field.OrNull(); set { field = value; ShowMark(); } }

    public ToggleGroup? Group
    {
        get => field.OrNull();
        set
        {
            if (ReferenceEquals(field, value)) return;
            field?.Remove(this);
            field = value;
            // A toggle that isn't running yet joins later, in Run.
            if (value != null && Running) value.Add(this);
        }
    }

    public bool On { get => on; set => Set(value, true); }

    /// <summary>Changes the value without telling the listeners.</summary>
    public void SetQuietly(bool value) => Set(value, false);

    void Set(bool value, bool tell)
    {
        if (on == value) return;
        // Refuses to switch off the last one of a running group that doesn't allow none.
        if (!value && Running && Group is { Running: true } keeper && !keeper.AllowsNone && !keeper.AnyOnBut(this)) return;
        // Must be stored before the others go off: each of them passes the check above only
        // because AnyOnBut already finds this one on.
        on = value;
        if (value && Running && Group is { Running: true } group) group.SwitchOffOthers(this, tell);
        ShowMark();
        if (tell && Created) OnChanged.Call(value);
    }

    void ShowMark() => Mark?.FadeTo(on ? 1 : 0, 0);

    internal override void Run(bool running)
    {
        base.Run(running);
        if (running) Group?.Add(this);
        else Group?.Remove(this);
        ShowMark();
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (e.Button != 0 || !Running || !CanAct) return;
        var before = on;
        On = !on;
        // An unchanged state shows that Set refused.
        if (on == before) OnPressedAgain.Call();
    }
}

/// <summary>Keeps at most one of its toggles on, and one always, unless allowed otherwise.</summary>
public sealed class ToggleGroup : UiComponent
{
    readonly List<Toggle> toggles = [];

    public bool AllowsNone { get; set; }

    public IReadOnlyList<Toggle> Toggles => toggles;
    public List<Toggle> ActiveToggles() => toggles.FindAll(t => t.On);
    public bool AnyOn => toggles.Exists(t => t.On);

    internal bool AnyOnBut(Toggle one) => toggles.Exists(t => t.On && !ReferenceEquals(t, one));

    internal void Add(Toggle toggle)
    {
        if (toggles.Contains(toggle)) return;
        toggles.Add(toggle);
        // A newcomer that is on wins over the one that was on before.
        if (toggle.On) SwitchOffOthers(toggle, true);
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    internal void SwitchOffOthers(Toggle one, bool tell)
    {
        // Goes through a copy, because listeners called on the way may add or remove toggles.
        foreach (var toggle in toggles.ToArray())
        {
            if (ReferenceEquals(toggle, one) || !toggle.On) continue;
            if (tell) toggle.On = false;
            else toggle.SetQuietly(false);
        }
    }

    public void SetAllOff()
    {
        var allowed = AllowsNone;
        // Lifts the rule for a moment, or Set would refuse the last toggle.
        AllowsNone = true;
        foreach (var toggle in toggles.ToArray()) toggle.On = false;
        AllowsNone = allowed;
    }
}
