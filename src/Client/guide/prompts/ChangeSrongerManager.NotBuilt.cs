/*
 * Holds a single instance, created on first use, whose [NotBuilt] menu methods do nothing and
 * whose isHavaChangeNum reports that there is nothing to offer.
 */
namespace Client;

public partial class ChangeSrongerManager
{
    static ChangeSrongerManager? _instance;

    public static ChangeSrongerManager getInstance() => _instance ??= new ChangeSrongerManager();

    [NotBuilt] public void Init(SceneObject obj) { }
    [NotBuilt] public void clearPopupMenu() { }
    [NotBuilt] public bool isHavaChangeNum() => false;
    [NotBuilt] public void showMenu(Vector3 btnPos, int width, int dir) { }
    [NotBuilt] public void hidePopMenu() { }
}
