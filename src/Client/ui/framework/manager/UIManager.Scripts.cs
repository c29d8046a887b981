/*
 * Wraps a script function, given as a table and a name, in a new delegate and adds that to the
 * event of a control. When the event fires, the delegate passes table, name and arguments to
 * GameLuaClient. The other methods are small reads and writes on controls for scripts. All are
 * static and share no state.
 */
namespace Client;

// Lets scripts hook their functions to controls. A hook lives as long as its control.
public sealed partial class UIManager
{
    /// <summary>
    /// Hooking the same function twice makes it run twice per change, since each call adds a
    /// delegate of its own.
    /// </summary>
    public static void AddScrollValueChangedListener(ScrollView scrollRect, LuaTableRef luaObj, string lfunc) =>
        scrollRect.OnChanged.Add(position => GameLuaClient.callMememberFunc(luaObj, lfunc, [position]));

    /// <summary>
    /// The script function gets the new state first, then the param that was given when it was
    /// hooked.
    /// </summary>
    public static void AddToggleValueChangedListener(Toggle tg, LuaTableRef luaObj, string lfunc, object? param) =>
        tg.OnChanged.Add(on => GameLuaClient.callMememberFunc(luaObj, lfunc, [on, param]));

    public static void AddListenerButtonClick(Button button, LuaTableRef luaObj, string lfunc, object? param) =>
        button.OnClick.Add(() => GameLuaClient.callMememberFunc(luaObj, lfunc, [param]));

    public static void AddSliderValueChangedListener(Slider slider, LuaTableRef luaObj, string lfunc) =>
        slider.OnChanged.Add(value => GameLuaClient.callMememberFunc(luaObj, lfunc, [value]));

    /// <summary>
    /// The new text is dropped: the function gets no arguments and has to read the field itself.
    /// </summary>
    public static void AddInputFieldValueChangeLister(InputField inputField, LuaTableRef luaObj, string lfunc) =>
        inputField.OnChanged.Add(_ => GameLuaClient.callMememberFunc(luaObj, lfunc));

    /// <summary>The first direct child that has such a component, else the object itself.</summary>
    public static Component? GetComponentInChildren(Transform transform, string type)
    {
        foreach (var child in transform.Children)
            if (child.Owner.GetComponent(type) is { } found) return found;
        return transform.Owner.GetComponent(type);
    }

    public static List<Toggle> GetToggleGroupActiveToggles(ToggleGroup toggleGroup) => toggleGroup.ActiveToggles();

    public static void SelecteToggle(Toggle? tg)
    {
        if (tg.Alive()) tg.On = true;
    }

    public static void SetButtonInteractabl(Control btn, bool interactable) => btn.Interactable = interactable;

    /// <summary>
    /// Takes digits without "#": "FF0000" gives opaque red, an empty text black, while "red"
    /// throws.
    /// </summary>
    public static void SetColor(Graphic g, string hexColor) => g.Color = UIMiscUtils.HexToColor(hexColor);

    /// <summary>Null for a clip that the player doesn't have.</summary>
    public static ClipState? GetAnimationState(ClipPlayer ani, string name) => ani.Find(name) is { } clip ? new(ani, clip) : null;
}
