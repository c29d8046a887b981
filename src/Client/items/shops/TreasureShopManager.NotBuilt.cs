/*
 * Provides one shared manager on demand, whose onLoadConfig does nothing.
 */
namespace Client;

public partial class TreasureShopManager
{
    static TreasureShopManager? _instance;

    public static TreasureShopManager getInstance() => _instance ??= new TreasureShopManager();

    [NotBuilt] public void onLoadConfig() { }
}
