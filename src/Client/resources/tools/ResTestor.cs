/*
 * startRunTest fills the lists of bundles, windows and maps, and updateResTest then works through
 * them, one step per call. The step counter alone decides what a call does: a window on multiples
 * of 10, a map on multiples of 200, a bundle on the other even steps. Finished loads come back
 * through onAssetGameProxyCreated into loadeds, which is emptied before a map change and trimmed
 * before a further load. The counters are not reset by a new start, so a second run goes on where
 * the first ended.
 */
namespace Client;

/// <summary>One resource that the load test asks for.</summary>
public sealed record TestLoadItem(string resptah, GameAssetType assetType);

/// <summary>
/// A load test: frame after frame it opens bundles, windows, maps and pictures, with a bounded number of handles at a time.
/// The debug overlay starts it and calls each step.
/// </summary>
public static class ResTestor
{
    const int WindowEvery = 10, MapEvery = 200, MostHandles = 150;

    static readonly List<TestLoadItem> allLoadABs = [], allloadMaps = [];
    /// <summary>
    /// Paths already listed, one set for each list above. A set must be cleared together with its
    /// list, or its paths could not be added again.
    /// </summary>
    static readonly HashSet<string> allbaNames = [], allmapNames = [];
    static readonly List<AssetGameObjectProxy> loadeds = [];
    static readonly List<UIFrameVo> allmainframeId = [];
    static TestMapLoader? testmapLoader;
    static int curLoadIdx;
    static int curMainIdx;

    public static void startRunTest()
    {
        EngineConfig.runTest = true;
        // The map list and its set are kept instead; loadmap then adds only maps that are not in
        // it yet.
        allLoadABs.Clear();
        allbaNames.Clear();
        loadui();
        loadOthers();
        loadmap();
        TestSpriteResLoader.testLoad();
        TestMapJump();
    }

    /// <summary>What is loaded stays loaded. When a map of the test has taken the place of the game's, the way back is the login.</summary>
    public static void stopRunTest()
    {
        EngineConfig.runTest = false;
        EventManager.getInstance().Rem(SceneEvent.MAPFILE_LOADED, onLoadSceneComplete);
        TestSpriteResLoader.RemoveImages();
        // The loader exists only once updateResTest has opened a map, so a test without one leaves
        // the player where he is.
        if (testmapLoader == null) return;
        testmapLoader.clear();
        testmapLoader = null;
        MessageEventsMgr.getInstance().ReturnLogin(false);
    }

    public static void loadui()
    {
        allmainframeId.Clear();
        allmainframeId.AddRange(DataManager.getInstance().mainUIElementCfgDict?.Values ?? Enumerable.Empty<UIFrameVo>());
    }

    public static void loadOthers()
    {
        // Bundle names are of use only when the game loads from bundles; otherwise the list holds
        // what loadItem brings.
        if (!AppConst.useABModel) return;
        foreach (var abname in GameResManager.getInstance().getAllABs() ?? [])
            if (abname.Contains("assets@resources@projectart")) statOneAB(abname);
    }

    // The one kind whose path is the bundle's own name.
    static void statOneAB(string abname) => loadItemInternal(abname, GameAssetType.GameAsset_Lua, allbaNames, allLoadABs);

    public static void loadItem(string respath, GameAssetType type)
    {
        if (!respath.Contains("Base/UIRoot")) loadItemInternal(respath, type, allbaNames, allLoadABs);
    }

    static void loadItemInternal(string respath, GameAssetType type, HashSet<string> names, List<TestLoadItem> items)
    {
        if (names.Add(respath)) items.Add(new TestLoadItem(respath, type));
    }

    /// <summary>Takes the maps into the test.</summary>
    public static void loadmap()
    {
        foreach (var map in GameTblManager.getInstance().getAllMapCfgs())
            loadItemInternal(ABNameGetter.getSceneABPathFromNoAb(map.mapFileName, false), GameAssetType.GameAsset_MapPath, allmapNames, allloadMaps);
    }

    static void TestMapJump()
    {
        // The listener goes in before the command, so that the map it opens is noticed too. It
        // stays until stopRunTest, and runs the player command after later map loads as well.
        EventManager.getInstance().Add(SceneEvent.MAPFILE_LOADED, onLoadSceneComplete);
        exeLuaCmd("changeMap space=15 count=0");
    }

    static bool onLoadSceneComplete(string eventName, object? data)
    {
        exeLuaCmd("testPlayer num=10");
        return true;
    }

    static void exeLuaCmd(string cmdText)
    {
        if (GameLuaClient.require("Manage/LuaGmCmd") is not LuaTableRef commands) return;
        // The table reference is released as soon as the command has run.
        using (commands) GameLuaClient.callMememberFunc(commands, "OnCMD", (object)cmdText);
    }

    public static void updateResTest()
    {
        TestSpriteResLoader.randomLoad();
        // Counted before the early returns, so steps go by while a map is loading and their
        // bundles are left out in that round.
        var step = curLoadIdx++;
        if (step % WindowEvery == 0) ShowNextWindow();
        if (allLoadABs.Count == 0) return;
        // True only for a loader that is still busy; with no loader yet the comparison with null
        // is false and the test goes on.
        if (testmapLoader?.isLoaded() == false) return;
        if (step % MapEvery == 0 && allloadMaps.Count > 0)
        {
            foreach (var proxy in loadeds) proxy.destroy();
            loadeds.Clear();
            (testmapLoader ??= new TestMapLoader()).loadmap(allloadMaps[step / MapEvery % allloadMaps.Count].resptah);
            return;
        }
        if (step % 2 == 1) return;
        // The oldest handles go first, until 150 are left; the load below then adds its own when
        // it is finished.
        while (loadeds.Count > MostHandles)
        {
            loadeds[0].destroy();
            loadeds.RemoveAt(0);
        }
        // Odd steps have returned, so halving visits the items in turn: step 2 takes index 1, step
        // 4 index 2.
        loadtestab(allLoadABs[step / 2 % allLoadABs.Count]);
    }

    static void ShowNextWindow()
    {
        if (allmainframeId.Count == 0) return;
        var ui = UIManager.getInstance();
        // At the very first window there is none of the test's own to hide.
        if (curMainIdx > 0) ui.HideMainFrame();
        var frame = allmainframeId[curMainIdx++ % allmainframeId.Count];
        ui.ShowMainFrame(frame.id, Rng.Int(0, frame.elementList.Count), 0);
    }

    static void loadtestab(TestLoadItem item)
    {
        // loadItem accepts any type, and maps are opened only through the map loader.
        if (item.assetType == GameAssetType.GameAsset_MapPath) return;
        var proxy = AssetGameObjectProxy.Create();
        proxy.nullItemThrowException = item.assetType != GameAssetType.GameAsset_Lua;
        proxy.LoadRes(item.resptah, item.assetType, onAssetGameProxyCreated);
    }

    static void onAssetGameProxyCreated(AssetGameObjectProxy proxy)
    {
        var name = proxy.getResOrAbName();
        // A resource outside the packages is let go at once and does not count towards the limit.
        if (!SubPackageManager.getInstance().isInPackage(name))
        {
            proxy.destroy();
            return;
        }
        Util.Log(name + " loaded");
        loadeds.Add(proxy);
    }
}
