/*
 * Hands out one MenuScale, made on first request; its setUIHideShow does nothing.
 */
namespace Client;

public partial class MenuScale
{
    static MenuScale? _instance;

    public static MenuScale getInstance() => _instance ??= new MenuScale();

    [NotBuilt] public void setUIHideShow(bool isHide, float speed) { }
}
