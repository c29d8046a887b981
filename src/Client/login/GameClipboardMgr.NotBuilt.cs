/*
 * Hands out one shared manager, created on first use; copyToClipboard ignores its text.
 */
namespace Client;

public partial class GameClipboardMgr
{
    static GameClipboardMgr? _instance;

    public static GameClipboardMgr getInstance() => _instance ??= new GameClipboardMgr();

    [NotBuilt] public void copyToClipboard(string text) { }
}
