namespace Client;

/// <summary>Hides the HUD's menus and brings them back, as the scripts know how.</summary>
public sealed class MenuScale
{
    static readonly ScriptManager scripts = new("menuScale");
    static readonly MenuScale instance = new();

    MenuScale() { }

    public static MenuScale getInstance() => instance;

    /// <summary>For these groups of the HUD only.</summary>
    public void setUIHideShow(List<int> layouts, bool isHide, float speed) => scripts.Call("setUIHideShow_list", layouts, isHide, speed);

    public void setUIHideShow(bool isHide, float speed) => scripts.Call("setUIHideShow", isHide, speed);
}
