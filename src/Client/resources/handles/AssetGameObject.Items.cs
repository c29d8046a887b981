/*
 * Answers item requests from resourceObject if there is one, else from the bundle handler, which
 * keeps items by name. With neither, lookups give null or false and the loading calls do nothing.
 */
namespace Client;

// The items of the bundle. A resource file is its own only item, whatever name it is asked for by.
public sealed partial class AssetGameObject
{
    public object? getAssetItem(string itemName) => resourceObject ?? assetBundle?.getAssetItem(itemName);
    public bool isItemLoaded(string assetItem) => resourceObject != null || assetBundle?.hasItemLoaded(assetItem) == true;
    public bool isItemLoading(string assetItem) => assetBundle?.isItemLoading(assetItem) == true;
    /// <summary>
    /// An empty name is refused for a bundle but accepted for a resource file.
    /// </summary>
    public bool containAssetItem(string assetItem) => resourceObject != null || assetItem.Length > 0 && assetBundle?.containItem(assetItem) == true;

    public void loadAssetItem(string assetItem, OnAssetGameObjectItemLoaded? callback, GameAssetType assetTyp)
    {
        // Only a resource file calls back at once. An item that the bundle already has starts
        // nothing and calls nothing, so getAssetItem has to be asked first.
        if (resourceObject != null) callback?.Invoke(resourceObject);
        else if (assetBundle?.getAssetItem(assetItem) == null) assetBundle?.loadAssetItem(assetItem, callback, assetTyp);
    }

    public void changeLoadItemToSync(string assetItem)
    {
        if (resourceObject == null) assetBundle?.changeLoadItemToSync(assetItem);
    }

    public void removeItem(string assetItemKey) => assetBundle?.removeAssetItem(assetItemKey);
    public void removeItemLoadCallback(string assetItemKey, OnAssetGameObjectItemLoaded itemCallback) => assetBundle?.removeAssetItemCallback(assetItemKey, itemCallback);
}
