namespace Client;

public partial class ChangeSrongerManager
{
    static ChangeSrongerManager? _instance;

    public static ChangeSrongerManager getInstance() => _instance ??= new ChangeSrongerManager();

    [NotBuilt] public void Init(SceneObject obj) { }
    [NotBuilt] public void clearPopupMenu() { }
}
