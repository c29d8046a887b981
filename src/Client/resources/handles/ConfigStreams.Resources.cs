/*
 * Loads config resources through a handle that lives for one call, and takes the content version
 * from GameResManager.
 */
namespace Client;

public static partial class ConfigStreams
{
    static partial void Load(string path, bool needed, ref object? resource)
    {
        var proxy = AssetGameObjectProxy.Create();
        proxy.nullItemThrowException = needed;
        try
        {
            // Passing no callback makes this load synchronous, so the result is ready before the
            // handle goes.
            resource = proxy.LoadRes(path, GameAssetType.GameAsset_Stream);
        }
        finally
        {
            proxy.destroy();
        }
    }
}

public partial struct ContentFault
{
    static partial void Ask(ref int contentVersion) => contentVersion = GameResManager.getInstance().contentVersion;
}
