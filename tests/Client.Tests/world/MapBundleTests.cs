/*
 * Loads maps out of built bundles while the second map's bundle is registered as not yet
 * downloaded. The constructor copies the built files into persistent storage, puts the game's
 * components on the manager node and registers both bundles, and the tests then drive the loader
 * frame by frame. A load of the missing map turns into a TRIGGER_DOWNLOAD_SCENE event whose data
 * carries the request, which the tests answer by hand or through ResDownloader.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Maps as a released game loads them: from bundles, the second one's from a package that is still missing.</summary>
[Collection("Game")]
public class MapBundleTests : GameTest, IClassFixture<BuiltContent>
{
    const string Town = "town@harbour_town_ab.sab", Ring = "ring@duel_ring_ab.sab";

    readonly MapLoader loader;

    public MapBundleTests(BuiltContent content)
    {
        ComponentTypes.RegisterAll(typeof(UIManager).Assembly);
        EngineConfig.nameLayers();
        AppConst.useLua = false;
        foreach (var file in Directory.EnumerateFiles(Path.Combine(content.Folder, "web/content")))
            Storage.Write(StorageRoot.Persistent, Path.GetFileName(file), File.ReadAllBytes(file));
        var node = AppConst.getGameManagerNode();
        var game = node.AddComponent<GameMain>();
        node.AddComponent<NetSystem>();
        node.AddComponent<ResDownloader>();
        GameResManager.getInstance().init(true);
        PreLoadAssetGameRes.mustLoadInit();
        // The last argument tells whether the bundle is already there: map 100 can open at once,
        // map 102 has to ask for its package first.
        SubPackageManager.getInstance().registerAb(1, Town, 100, true);
        SubPackageManager.getInstance().registerAb(2, Ring, 100, false);
        loader = game.getMapLoader();
    }

    [Fact]
    public void A_map_opens_from_its_bundles_and_the_next_one_waits_for_its_package()
    {
        int loaded = 0;
        loader.LoadMap("town/harbour_town", () => loaded++, false, false, false, new MapVo { clientMapId = 100 }, true);
        Run.Until(() => loaded == 1, 20);
        Assert.Equal("harbour_town", Scenes.ActiveName);
        Assert.Equal(201, ZjGridManager.GetInstance().m_nnumOfColumns);
        Steps(20);
        foreach (var renderer in Objects.FindAll<MeshRenderer>())
        {
            Assert.True(renderer.Mesh!.TriangleCount > 0, renderer.Name);
            Assert.NotNull(renderer.SharedMaterial?.Shader);
        }

        var asked = new List<object?>();
        // The listener keeps the request instead of acting on it, so the package stays missing
        // until the test hands it over.
        EventManager.getInstance().Add(SceneEvent.TRIGGER_DOWNLOAD_SCENE, (_, data) =>
        {
            asked.Add(data);
            return false;
        });
        Assert.Equal((true, false), (loader.isMapFileDownloaded(100), loader.isMapFileDownloaded(102)));
        loader.LoadMap("ring/duel_ring", () => loaded++, false, false, false, new MapVo { clientMapId = 102 }, true);
        Steps(20);
        // Twenty frames later the town is still open and the count still 1, so the load of the
        // ring is held back.
        Assert.Equal(("harbour_town", 1), (Scenes.ActiveName, loaded));
        var request = Assert.IsType<SubPackageLoadSaveParam>(Assert.Single(asked));
        // The bundle is marked as present before the callback runs, because the callback lets the
        // waiting load go on.
        SubPackageManager.getInstance().setFileLoaded(Ring);
        request.callback!(LoadEvent.SUBPACKAGE_LOADED, null);
        Run.Until(() => loaded == 2, 20);
        Assert.Equal(("duel_ring", 60), (Scenes.ActiveName, ZjGridManager.GetInstance().m_nnumOfColumns));
        // The town's bundle must be gone once the ring is open, or each change of map would leave
        // one behind.
        Assert.False(AssetBundleManagar.getInstance().isExist(Town));
        // No version file names the package that this test hands over.
        Assert.All(Complaints, c => Assert.Contains("version", c.Text));
    }
    [Fact]
    public void A_package_that_comes_after_the_player_has_gone_elsewhere_opens_no_map()
    {
        int loaded = 0, prepared = 0;
        SubPackageLoadSaveParam? request = null;
        EventManager.getInstance().Add(SceneEvent.TRIGGER_DOWNLOAD_SCENE, (_, data) =>
        {
            request = (SubPackageLoadSaveParam)data!;
            return false;
        });
        loader.PreLoadMap(102, _ => prepared++);
        ResDownloader.getInstance().beginDownloadSubPackage(request!);
        // The second load gives up the first one, whose bundle isn't open yet.
        for (int i = 0; i < 2; i++)
        {
            loader.LoadMap("town/harbour_town", () => loaded++, false, false, false, new MapVo { clientMapId = 100 }, true);
            Steps(2);
        }
        Run.Until(() => loaded == 1, 20);
        // Two loads of the town were begun, yet one reference remains: the abandoned load must not
        // keep its own.
        Assert.Equal(1, GameResManager.getInstance().Find(Town)!.getCount());

        Assert.Empty(Complaints);
        // An object put into the open scene serves as a probe, since opening another map would
        // remove it.
        var here = new SceneObject("here");
        SubPackageManager.getInstance().setFileLoaded(Ring);
        SubPackageManager.getInstance().setSubPackageLoaded();
        Steps(30);
        Assert.Equal((true, 1, 0), (here.Alive(), loaded, prepared));
    }
}
