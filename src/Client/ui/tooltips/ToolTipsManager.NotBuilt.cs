/*
 * Creates the ToolTipsManager on the first getInstance call; loading, showing and hiding have
 * empty bodies and change nothing.
 */
namespace Client;

public partial class ToolTipsManager
{
    static ToolTipsManager? _instance;

    public static ToolTipsManager getInstance() => _instance ??= new ToolTipsManager();

    [NotBuilt] public void onLoadConfig() { }
    [NotBuilt] public void hideToolTips() { }
    [NotBuilt] public void showToolTips(int tipsType, object? data, bool needSetMousePos) { }
}
