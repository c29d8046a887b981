namespace Client;

public delegate void OnLoadFinished(object? param);

/// <summary>Brings a set of resources into the cache, one after the other, and then lets go of them: whoever opens them next finds them there.</summary>
public sealed class MultiAssetLoader(object? paramin)
{
    Dictionary<string, GameAssetType>? needLoadAssets;
    OnLoadFinished? loadFinished;
    readonly List<AssetGameObjectProxy> proxyList = [];

    /// <summary>Empties the caller's table.</summary>
    public void loadResList(Dictionary<string, GameAssetType> gamePaths, OnLoadFinished? loadFinishedIn)
    {
        needLoadAssets = gamePaths;
        loadFinished = loadFinishedIn;
        loadNextRes();
    }

    void loadNextRes()
    {
        if (needLoadAssets is not { Count: > 0 } left)
        {
            Release();
            loadFinished?.Invoke(paramin);
            return;
        }
        var (path, type) = left.First();
        left.Remove(path);
        var proxy = AssetGameObjectProxy.Create();
        proxyList.Add(proxy);
        proxy.LoadRes(path, type, OnAssetGameObjectProxyCreate, needInstIfPrefabIn: false);
    }

    void OnAssetGameObjectProxyCreate(AssetGameObjectProxy obj) => loadNextRes();

    void Release()
    {
        foreach (var proxy in proxyList) proxy.destroy();
        proxyList.Clear();
    }

    /// <summary>Ends the loading without a word to the caller.</summary>
    public void close()
    {
        loadFinished = null;
        needLoadAssets?.Clear();
        Release();
    }
}
