/*
 * Sorts the needed bundles into three groups: loaded ones are registered on the main entry at
 * once, those under way elsewhere are waited for, and new ones are opened in turn. When both lists
 * are empty, tryLoadMainAB opens the main bundle through a second loader, whose callback reports
 * the end to the entry. A synchronous start does all this inside beginLoad, and changeToSync
 * brings a running load to the same end.
 */
namespace Client;

/// <summary>Opens a bundle after all that it needs. Each of these is loaded without its own needs: the list holds them too.</summary>
public sealed class ABAssetWithDepencyLoader(AssetGameObject mainAbObj, GameResProgressPrinter? gameResProgress) : IABOrResLoader
{
    /// <summary>Loaded by this loader, one after the other.</summary>
    readonly List<AssetGameObject> depencyList = [];
    /// <summary>Loaded by others already.</summary>
    readonly List<AssetGameObject> waitDepencyList = [];
    ABAssetWithoutDepencyLoader? mainAbLoader;
    string abname = "";
    bool loadAsync;
    /// <summary>Until then what arrives is only registered.</summary>
    bool initDepencyListOk;

    public void beginLoad(string abnameIn, bool aysnc)
    {
        abname = abnameIn;
        loadAsync = aysnc;
        // The printer must have been reset by its init before this load, or the counts of two
        // loads would mix.
        if (gameResProgress is { } printer && (printer.curLoaded != 0 || printer.totalLoaded != 0))
            Util.LogErrorFormat("{0} {1} {2}", printer.curLoaded, printer.totalLoaded, printer.debugstring);
        var cache = GameResManager.getInstance();
        foreach (var needed in cache.getABAllDependices(abname) ?? [])
        {
            var known = cache.tryGetAssetObject(needed);
            if (known?.isLoaded() == true)
            {
                // The lookup adds no reference, whereas loadRes in the branches below does.
                known.addRef();
                registerOneDepencyAB(known);
                continue;
            }
            if (EngineConfig.printAssetResLoad) Util.Log(abname + "需要加载depency:" + needed);
            if (!loadAsync) registerOneDepencyAB(cache.loadRes(needed, true, null, false, abname));
            else if (known != null) waitDepencyList.Add(cache.loadRes(needed, true, onWaitDepencyAbLoaded, false, abname, null, false));
            else depencyList.Add(cache.loadRes(needed, true, onDepencyAbLoaded, false, abname, null, false));
        }
        initDepencyListOk = true;
        // Bundles found loaded don't count: with five needed, two of them loaded, one under way
        // and two new, the total is 1 + 2 + 1 = 4.
        if (gameResProgress != null) gameResProgress.totalLoaded = 1 + depencyList.Count + waitDepencyList.Count;
        loadNextDepencyAb();
    }

    void loadNextDepencyAb()
    {
        // Only the first is begun; its arrival removes it from the list and leads back here for
        // the next.
        if (depencyList.Count > 0) depencyList[0].beginLoad(loadAsync);
        else tryLoadMainAB();
    }

    void onDepencyAbLoaded(AssetGameObject obj)
    {
        if (!Arrived(obj, depencyList)) return;
        loadNextDepencyAb();
    }

    void onWaitDepencyAbLoaded(AssetGameObject obj)
    {
        if (!Arrived(obj, waitDepencyList)) return;
        // Doesn't go through loadNextDepencyAb, since the first of depencyList may still be
        // opening and would be begun twice.
        tryLoadMainAB();
    }

    bool Arrived(AssetGameObject obj, List<AssetGameObject> from)
    {
        if (EngineConfig.printAssetResLoadDeep) Util.Log("ABAssetWithDepencyLoader:onDepencyAbLoaded:" + obj.dumpCallName());
        // In a synchronous switch the lists are being walked by changeToSync, which clears them
        // itself; removing here would break its loop.
        if (loadAsync) from.Remove(obj);
        registerOneDepencyAB(obj);
        if (!initDepencyListOk) return false;
        gameResProgress?.addCurLoad(1);
        return true;
    }

    void registerOneDepencyAB(AssetGameObject obj) => mainAbObj.registerDepencyAB(obj.resPath, obj);

    void tryLoadMainAB()
    {
        if (depencyList.Count > 0 || waitDepencyList.Count > 0 || mainAbLoader != null) return;
        mainAbLoader = new ABAssetWithoutDepencyLoader(mainAbObj, onMainABLoaded, gameResProgress);
        mainAbLoader.beginLoad(abname, loadAsync);
    }

    void onMainABLoaded(AssetGameObject obj)
    {
        gameResProgress?.addCurLoad(1);
        obj.onLoadFinished(obj);
    }

    public void changeToSync()
    {
        if (!loadAsync) return;
        // Both flags are set before the loops: the callbacks that run inside them then only
        // register their bundle and neither alter the lists nor start the main bundle early.
        loadAsync = false;
        initDepencyListOk = false;
        foreach (var needed in depencyList) needed.changeToSync();
        foreach (var needed in waitDepencyList) needed.changeToSync();
        depencyList.Clear();
        waitDepencyList.Clear();
        initDepencyListOk = true;
        if (mainAbObj.isLoaded()) return;
        // A main bundle that is already opening is finished now; otherwise it is opened
        // synchronously, as loadAsync is false by this point.
        if (mainAbLoader != null) mainAbLoader.changeToSync();
        else tryLoadMainAB();
    }
}
