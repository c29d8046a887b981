/*
 * Makes its instance at first use, with a clearPopupMenu that does nothing.
 */
namespace Client;

public partial class PopMenuManager
{
    static PopMenuManager? _instance;

    public static PopMenuManager getInstance() => _instance ??= new PopMenuManager();

    [NotBuilt] public void clearPopupMenu() { }
}
