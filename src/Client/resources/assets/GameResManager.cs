namespace Client;

/// <summary>
/// The cache of all bundles and resource files. It counts who uses them, and unloads them some time after the last user
/// has gone, so that what is soon wanted again is still there.
/// </summary>
public sealed partial class GameResManager
{
    /// <summary>Seconds of game time.</summary>
    const float checkInterval = 10, unloadTimeInternal = 20;

    static GameResManager? sInstance;

    readonly OrderedDictionary<string, AssetGameObject> allAssets = [];
    /// <summary>Released entries that wait to be unloaded. An entry is in one of the two tables.</summary>
    readonly OrderedDictionary<string, AssetGameObject> gcAssetsDict = [];
    float lastTimeFrameForCheck;

    public GameResManager()
    {
        if (sInstance != null) throw new Exception("multi GameResManager");
        sInstance = this;
    }

    public static GameResManager getInstance() => sInstance ?? new GameResManager();

    /// <summary>
    /// The entry of a bundle, or of a resource file, with one more reference for the caller. Without a callback it is loaded
    /// at the return; a callback is called once, inside the call when the entry is loaded already.
    /// </summary>
    public AssetGameObject loadRes(string pathForResources, bool useAbLoad, OnAssetGameObjectLoaded? onAssetCreateFunc, bool useDepencyAb = true,
        string callername = "", GameResProgressPrinter? progressPrinter = null, bool beginLoadNow = true)
    {
        AssetGameObject? entry = null;
        Load(ref entry, pathForResources, useAbLoad, onAssetCreateFunc, useDepencyAb, callername, progressPrinter, beginLoadNow, GameAssetType.GameAsset_Config);
        return entry!;
    }

    /// <summary>The same for a holder who may release the entry in the callback: it is in its place before anything runs.</summary>
    public void LoadInto(ref AssetGameObject? holder, string pathForResources, bool useAbLoad, OnAssetGameObjectLoaded? onAssetCreateFunc,
        GameResProgressPrinter? progressPrinter, GameAssetType assetType) =>
        Load(ref holder, pathForResources, useAbLoad, onAssetCreateFunc, true, "", progressPrinter, true, assetType);

    void Load(ref AssetGameObject? holder, string path, bool useAbLoad, OnAssetGameObjectLoaded? callback, bool useDepencyAb, string callername,
        GameResProgressPrinter? progressPrinter, bool beginLoadNow, GameAssetType assetType)
    {
        var known = tryGetAssetObject(path);
        var entry = holder = known ?? new AssetGameObject(path)
        {
            useAbLoad = useAbLoad,
            useDepencyAb = useDepencyAb,
            callerName = callername,
            progressPrinter = progressPrinter,
            assetType = assetType,
        };
        entry.addRef();
        if (known == null)
        {
            allAssets.Add(path, entry);
            if (EngineConfig.printAssetResLoad) Util.Log("GameResManager.loadRes:" + path);
        }
        if (callback == null)
        {
            entry.changeToSync();
            if (!entry.isLoaded()) Util.LogError("loadsync error:" + path);
        }
        if (known != null && useAbLoad && useDepencyAb) addRefForGameObject(entry);
        if (callback == null) return;
        if (entry.isLoaded())
        {
            callback(entry);
            return;
        }
        entry.addCallback(callback);
        if (beginLoadNow) entry.beginLoad(true);
    }

    /// <summary>Brings a released entry back. Whoever gets one adds a reference.</summary>
    public AssetGameObject? tryGetAssetObject(string pathForResources)
    {
        if (allAssets.TryGetValue(pathForResources, out var active)) return active;
        if (!gcAssetsDict.Remove(pathForResources, out var released)) return null;
        allAssets.Add(pathForResources, released);
        if (EngineConfig.printAssetResLoadDeep) Util.Log("pop from gcList to AssetList:" + pathForResources);
        return released;
    }

    /// <summary>Only looks: a released entry stays released.</summary>
    public AssetGameObject? Find(string name) => allAssets.GetValueOrDefault(name) ?? gcAssetsDict.GetValueOrDefault(name);

    /// <summary>Gives an entry its references on the bundles that it needs, once: what was loaded for another has none.</summary>
    public void addRefForGameObject(AssetGameObject obj)
    {
        if (obj.hasProcessDepency() || obj.IsLoadingDepencies()) return;
        foreach (var name in getABAllDependices(obj.resPath) ?? [])
        {
            if (tryGetAssetObject(name) is not { } needed) continue;
            needed.addRef();
            if (needed.isLoaded()) obj.registerDepencyAB(name, needed);
            else obj.listenDepecyLoad(needed);
        }
    }

    /// <summary>The entry has no user any more.</summary>
    public void unLoadRes(string resPath, bool unloadNow)
    {
        if (!allAssets.Remove(resPath, out var entry)) return;
        if (gcAssetsDict.ContainsKey(resPath)) throw new InvalidOperationException("sth wrong in GameResManager.unLoadRes");
        entry.unloadtime = GameTime.Now;
        entry.noGc |= unloadNow || EngineConfig.noGC;
        entry.ClearCallbacks();
        if (entry.noGc && !entry.isLoadingOrHasItemLoading())
        {
            entry.finalRelease();
            return;
        }
        gcAssetsDict.Add(resPath, entry);
        if (EngineConfig.printAssetResLoadDeep) Util.Log("unLoadRes,push to gcList:" + resPath);
    }

    /// <summary>Every frame.</summary>
    public void Update()
    {
        var now = GameTime.Now;
        if (lastTimeFrameForCheck == 0)
        {
            lastTimeFrameForCheck = now;
            return;
        }
        if (now - lastTimeFrameForCheck < checkInterval) return;
        lastTimeFrameForCheck = now;
        // What couldn't be loaded may be there the next time.
        Unload(entry => entry.noGc || !entry.isLoadOK() || lastTimeFrameForCheck - entry.unloadtime > unloadTimeInternal);
    }

    public void clearGCImmediate() => Unload(_ => true);

    // What these held is released meanwhile, and has its own time.
    void Unload(Func<AssetGameObject, bool> due)
    {
        foreach (var entry in gcAssetsDict.Values.Where(entry => !entry.isLoadingOrHasItemLoading() && due(entry)).ToList())
        {
            gcAssetsDict.Remove(entry.resPath);
            entry.finalRelease();
        }
    }
}
