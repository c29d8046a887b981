/*
 * Holds one nullable bundle, which readers must test before use.
 */
namespace Client;

public partial class AssetBundleHandler
{
    [NotBuilt] public BundleFile? assetBundle;
}
