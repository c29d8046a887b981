/*
 * A singleton made by the first getInstance call, with an item count of 0.
 */
namespace Client;

public partial class AssetBundleManagar
{
    static AssetBundleManagar? instance;

    public static AssetBundleManagar getInstance() => instance ??= new AssetBundleManagar();
    [NotBuilt] public int getItemCount() => 0;
}
