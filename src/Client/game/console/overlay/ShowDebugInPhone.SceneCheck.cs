/*
 * Loads each configured map file in turn and logs an error for each empty material slot it finds.
 * checkSceneAB fills the queue, and loadScene starts the next map that can be loaded and returns.
 * The loader then calls onMapLoaded, which checks the renderers and calls loadScene again, so the
 * run is a chain of callbacks and not a loop. The queue, the set of names and the current name
 * carry it from one callback to the next.
 */
namespace Client;

// Loads one map after another and looks for missing materials.
public sealed partial class ShowDebugInPhone
{
    readonly Queue<MapCfgVo> _mapCfgList = new();
    readonly HashSet<string> _checkMapDict = [];
    string curLoadMapFileName = "";

    public void checkSceneAB()
    {
        _mapCfgList.Clear();
        foreach (var map in GameTblManager.getInstance().getAllMapCfgs()) _mapCfgList.Enqueue(map);
        _checkMapDict.Clear();
        loadScene();
    }

    public void loadScene()
    {
        while (_mapCfgList.TryDequeue(out var map))
        {
            curLoadMapFileName = map.mapFileName;
            // Several map entries may name the same file; Add returns false for a repeat, which is
            // skipped.
            if (!_checkMapDict.Add(curLoadMapFileName)) continue;
            EngineLog.Info("开始加载场景:" + curLoadMapFileName);
            // Whoever waits for a package may wait for good: before the login none is fetched.
            var (packages, bundle) = (SubPackageManager.getInstance(), ABNameGetter.getSceneABPathFromNoAb(curLoadMapFileName, false));
            if (!packages.isInPackage(bundle) || !packages.isPackageDownloaded(packages.getPackageId(bundle)))
            {
                EngineLog.Info(curLoadMapFileName + "资源不在Package管理中");
                continue;
            }
            World.getInstance().ClearJumpPointDict();
            var loader = GameMain.getInstance().getMapLoader();
            loader.LoadMap(curLoadMapFileName, null, false, false, false, null, true);
            loader.sceneLoadFinish = onMapLoaded;
            // One map per call: the rest of the queue waits for onMapLoaded.
            return;
        }
    }

    public void onMapLoaded()
    {
        EngineLog.Info("场景加载完成:" + curLoadMapFileName);
        // Turns false only when reading a renderer throws. A missing material is logged and the
        // run goes on to the next map, while an exception ends it after this one.
        var sound = true;
        foreach (var renderer in Objects.FindAll<MeshRenderer>())
        {
            try
            {
                foreach (var material in renderer.SharedMaterials)
                    if (material == null) EngineLog.Error($"节点{renderer.Name} 贴图丢失");
            }
            catch (Exception e)
            {
                EngineLog.Error($"节点{renderer.Name}:{e.Message}");
                sound = false;
            }
        }
        if (sound) loadScene();
        // After the last map nothing is left of what was there before the first.
        if (!GameMain.getInstance().getMapLoader().IsLoading) MessageEventsMgr.getInstance().ReturnLogin(false);
    }
}
