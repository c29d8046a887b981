namespace Client;

/// <summary>A drop-down whose blocker goes with it, also while the list is open.</summary>
public sealed class UIDropdown : Dropdown
{
    SceneObject? blocker;

    protected override SceneObject CreateBlocker(Canvas root) => blocker = base.CreateBlocker(root);

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        if (blocker.Alive()) Objects.Destroy(blocker);
    }
}

/// <summary>Lets scripts fill and read a drop-down.</summary>
[LuaVisible]
public sealed class SettingDropdown : Component
{
    public int value;

    Dropdown? dropdown;

    public override void OnCreated()
    {
        dropdown = Owner.GetOrAdd<Dropdown>();
        value = dropdown.Value;
    }

    public void setOptions(string text) => dropdown!.AddOptions([text]);
    public void clearOptions() => dropdown!.ClearOptions();

    public void setValue(int value)
    {
        dropdown!.Value = value;
        dropdown.RefreshCaption();
    }

    public int getValue() => dropdown!.Value;
    public Listeners<int>? onValueChanged => dropdown?.OnChanged;

    /// <summary>Every call adds one more.</summary>
    public void AddDropdownValueChangedListener(LuaTableRef luaObj, string lfunc) =>
        dropdown!.OnChanged.Add(index => GameLuaClient.callMememberFunc(luaObj, lfunc, (object)index));
}
