namespace Client;

public delegate void OnAssetGameObjectLoaded(AssetGameObject obj);

/// <summary>One entry of the cache: an open bundle, or a resource file, with its references and with all who wait for it.</summary>
public sealed partial class AssetGameObject(string resPath)
{
    /// <summary>The bundle's file name, or the resource path without bundles.</summary>
    public readonly string resPath = resPath;
    public object? resourceObject;
    public AssetBundleHandler? assetBundle;
    /// <summary>When the last reference went, in seconds of game time.</summary>
    public float unloadtime;
    /// <summary>Unloaded at once when it is released, not after a while.</summary>
    public bool noGc;
    /// <summary>Which entry first needed this one.</summary>
    public string callerName = "";
    public bool useAbLoad;
    public bool useDepencyAb;
    public GameAssetType assetType;
    public GameResProgressPrinter? progressPrinter;

    IABOrResLoader? abOrResLoader;
    List<OnAssetGameObjectLoaded> loadCallBack = [];
    int refCount;
    bool loaded;

    public int getCount() => refCount;
    public string getABOrResName() => resPath;
    public bool isLoaded() => loaded;
    public bool isLoadOK() => loaded && (resourceObject != null || assetBundle?.assetBundle != null);
    public bool isLoading() => abOrResLoader != null;
    public bool isLoadingOrHasItemLoading() => !loaded || assetBundle?.hasItemLoading() == true;

    public void addRef() => refCount++;

    public void decRef()
    {
        if (--refCount < 0) throw new InvalidOperationException("sth wrong in AssetGameObject:" + resPath);
        if (refCount == 0) GameResManager.getInstance().unLoadRes(resPath, false);
    }

    public void beginLoad(bool aysnc)
    {
        if (loaded || abOrResLoader != null) return;
        abOrResLoader = !useAbLoad ? new ResourceFileLoader(this)
            : useDepencyAb ? new ABAssetWithDepencyLoader(this, progressPrinter)
            : new ABAssetWithoutDepencyLoader(this, onLoadFinished, progressPrinter);
        abOrResLoader.beginLoad(resPath, aysnc);
    }

    public void changeToSync()
    {
        if (loaded) return;
        if (abOrResLoader == null) beginLoad(false);
        else abOrResLoader.changeToSync();
    }

    /// <summary>Also after a load that failed.</summary>
    public void onLoadFinished(AssetGameObject mainObj)
    {
        var waiting = loadCallBack;
        loadCallBack = [];
        loaded = true;
        abOrResLoader = null;
        foreach (var callback in waiting)
        {
            try
            {
                callback(this);
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, $"use of {resPath}");
            }
        }
    }

    public void addCallback(OnAssetGameObjectLoaded callback)
    {
        if (!loadCallBack.Contains(callback)) loadCallBack.Add(callback);
    }

    public void removeResOrABLoadCallBack(OnAssetGameObjectLoaded callback) => loadCallBack.Remove(callback);
    public void ClearCallbacks() => loadCallBack.Clear();

    /// <summary>Closes the bundle and gives back what it held of others.</summary>
    public void finalRelease()
    {
        if (EngineConfig.printAssetResLoadDeep) Util.Log("safeRelease:" + resPath);
        if (refCount > 0) throw new InvalidOperationException("sth wrong in AssetGameObject finalRelease" + resPath);
        if (isLoadingOrHasItemLoading()) Util.LogError("没有加载完就被卸载");
        ReleaseDepencies();
        if (useAbLoad) AssetBundleManagar.getInstance().Rem(resPath);
        assetBundle = null;
        resourceObject = null;
        if (loadCallBack.Count > 0) Util.LogError("有问题，资源卸载有listener没有卸载干净");
    }

    public string dumpCallName()
    {
        if (callerName.Length == 0) return resPath;
        var caller = GameResManager.getInstance().Find(callerName);
        return $"{resPath}<----{(caller == null || ReferenceEquals(caller, this) ? callerName : caller.dumpCallName())}";
    }
}
