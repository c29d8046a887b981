/*
 * Asks AssetBundleManagar for the bundle and puts the handler into the entry before loadCallBack
 * runs. Both ways of loading end in OnLoadAssetBundle, so the caller's callback runs inside
 * beginLoad when the load is synchronous.
 */
namespace Client;

/// <summary>Opens one bundle for an entry of the cache.</summary>
public sealed class ABAssetWithoutDepencyLoader(AssetGameObject assetObj, OnAssetGameObjectLoaded loadCallBack, GameResProgressPrinter? gameResProgress) : IABOrResLoader
{
    string abPathName = "";
    bool async;

    public void beginLoad(string abnameIn, bool aysnc)
    {
        async = aysnc;
        abPathName = abnameIn;
        if (EngineConfig.printAssetResLoadDeep) Util.Log("ABAssetWithoutDepencyLoader---------->requestLoadAB:" + abnameIn);
        var bundles = AssetBundleManagar.getInstance();
        if (aysnc) bundles.Load(abnameIn, OnLoadAssetBundle, gameResProgress == null ? null : onBundleProgressPrint);
        else OnLoadAssetBundle(abnameIn, bundles.Load(abnameIn, null));
    }

    void OnLoadAssetBundle(string eventName, AssetBundleHandler? assetBundleIn)
    {
        if (assetBundleIn != null && EngineConfig.printAssetResLoad) Util.Log("OnLoadAssetBundle:" + eventName);
        // Null is stored too and the callback still runs, so a load without a result also reaches
        // its end.
        assetObj.assetBundle = assetBundleIn;
        loadCallBack(assetObj);
    }

    public void changeToSync()
    {
        // A synchronous start has finished within beginLoad, which leaves nothing to switch.
        if (async) AssetBundleManagar.getInstance().changeToSync(abPathName);
    }

    void onBundleProgressPrint(float progress) => gameResProgress!.addCurLoadProgress(progress);
}
