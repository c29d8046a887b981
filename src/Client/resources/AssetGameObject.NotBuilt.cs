/*
 * A handle on a loaded asset and its nullable bundle, with the callback type that receives it.
 */
namespace Client;

public delegate void OnAssetGameObjectLoaded(AssetGameObject obj);

public partial class AssetGameObject
{
    [NotBuilt] public AssetBundleHandler? assetBundle;
    [NotBuilt] public bool noGc;

    [NotBuilt] public void decRef() { }
    [NotBuilt] public string getABOrResName() => "";
}
