namespace Client;

public partial class GuidQuickBuyManager
{
    static GuidQuickBuyManager? _instance;

    public static GuidQuickBuyManager getInstance() => _instance ??= new GuidQuickBuyManager();

    [NotBuilt] public void onLoadConfig() { }
    [NotBuilt] public void openLinkGuide(uint propId, UIControllerBase? triggerController) { }
}
