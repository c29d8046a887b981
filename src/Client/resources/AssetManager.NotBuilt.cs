namespace Client;

public partial class AssetManager
{
    static AssetManager? instance;

    public static AssetManager getInstance() => instance ??= new AssetManager();
    [NotBuilt] public int getLoadingItemCount() => 0;
}
