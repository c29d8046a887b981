/*
 * Creates one shared instance on first use and offers two plain fields; the methods have empty
 * bodies, so calling openLinkGuide does not change currPropId.
 */
namespace Client;

public partial class GuidQuickBuyManager
{
    static GuidQuickBuyManager? _instance;

    public static GuidQuickBuyManager getInstance() => _instance ??= new GuidQuickBuyManager();

    /// <summary>What the shop opens on.</summary>
    [NotBuilt] public uint currPropId;
    [NotBuilt] public int toggleId;
    [NotBuilt] public void openLinkGuide(uint propId, string parentUIName) { }
    [NotBuilt] public void onLoadConfig() { }
    [NotBuilt] public void openLinkGuide(uint propId, UIControllerBase? triggerController) { }
}
