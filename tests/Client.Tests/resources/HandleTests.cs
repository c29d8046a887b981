/*
 * Covers AssetGameObjectProxy, the handle through which a caller loads an asset and gives it back.
 * The constructor writes three bundles and starts the cache; the tests then call LoadRes, mostly
 * with heard.Add as callback, and wait with Until. Without a callback LoadRes finishes at once and
 * returns the result. With one it answers later, or inside the call if everything is cached, so
 * the tests check both the number of callbacks and the references left in the cache.
 */
using Engine;
using Xunit;
using static Client.GameAssetType;

namespace Client.Tests;

[Collection("Game")]
public class HandleTests : BundleTest
{
    /// <summary>
    /// Bundle1 is the name the client derives from Path for a prefab, so the two must be changed
    /// together.
    /// </summary>
    const string Path = "ProjectArt/fx", Bundle1 = "assets@resources@projectart@fx.ab";

    readonly List<AssetGameObjectProxy> heard = [];

    public HandleTests()
    {
        Bundle(Bundle1, "", "Assets/Resources/ProjectArt/fx.prefab");
        Bundle("assets@resources@projectart@substitute.ab", "", "Assets/Resources/ProjectArt/substitute.prefab");
        Bundle("assets@resources@stream@xml.ab", "", "Assets/Resources/stream/xml/a.xml");
        List();
    }

    /// <summary>
    /// Returns as soon as enough calls have come; surplus ones pass unnoticed, so exact counts are
    /// asserted separately.
    /// </summary>
    void Until(int calls) => Run.Until(() => heard.Count >= calls, 5);

    [Fact]
    public void It_brings_an_instance_later_or_at_once()
    {
        var later = AssetGameObjectProxy.Create();
        Assert.Null(later.LoadRes(Path, GameAsset_Prefab, heard.Add));
        Assert.Empty(heard);
        Until(1);
        Assert.Equal("fx(Clone)", later.getInstObj()!.Name);

        var now = AssetGameObjectProxy.Create();
        Assert.Same(now.LoadRes(Path, GameAsset_Prefab), now.getInstObj());
        // Handles share the bundle, but each has an instance of its own.
        Assert.NotSame(now.getInstObj(), later.getInstObj());
        // The cache has it all: the callback comes inside the call.
        Assert.Null(AssetGameObjectProxy.Create().LoadRes(Path, GameAsset_Prefab, heard.Add, needInstIfPrefabIn: false));
        // With needInstIfPrefabIn false the handle carries the template and makes no instance.
        Assert.IsType<ObjectTemplate>(heard[1].getAssetItem());
        Assert.IsType<byte[]>(AssetGameObjectProxy.Create().LoadRes("stream/xml/a", GameAsset_Stream));

        Assert.Empty(Complaints);
        // This handle is already in use: the call returns something, adds one complaint and does
        // not call back.
        Assert.NotNull(now.LoadRes("other", GameAsset_Prefab, heard.Add));
        Assert.Equal((2, 1), (heard.Count, Complaints.Count));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Destroyed_at_any_time_it_gives_everything_back_and_is_silent(int frames)
    {
        // The counter must be back at this value after the destroy, so despite its name it does
        // not add up destructions.
        var live = AssetGameObjectProxy.proxyDestroyNum;
        var handle = AssetGameObjectProxy.Create();
        handle.LoadRes(Path, GameAsset_Prefab, heard.Add);
        Steps(frames);
        // With enough frames the callback has already come, so the count is compared with this
        // value and not with zero.
        var before = heard.Count;
        handle.destroy();
        // A second destroy must not give the same reference back twice.
        handle.destroy();
        Steps(10);
        Assert.Equal((before, live), (heard.Count, AssetGameObjectProxy.proxyDestroyNum));
        // An unused bundle would otherwise stay for a while; after this call only a reference
        // still held can keep it.
        Cache.clearGCImmediate();
        Assert.Equal("AssetCount:0,gcCount:0,loading:0", Cache.getDebugInfo());
        Assert.Null(SceneObject.Find("fx(Clone)"));
        Assert.Empty(Complaints);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Destroyed_in_its_callback_it_holds_nothing(bool cached)
    {
        // The first handle keeps the bundle loaded, so the second one's callback runs inside
        // LoadRes, which must not take hold of anything after the destroy. The one reference left
        // at the end is the first handle's.
        if (cached) AssetGameObjectProxy.Create().LoadRes(Path, GameAsset_Prefab);
        var handle = AssetGameObjectProxy.Create();
        handle.LoadRes(Path, GameAsset_Prefab, proxy =>
        {
            proxy.destroy();
            heard.Add(proxy);
        });
        Until(1);
        Assert.Null(handle.getResOrAb());
        Assert.Equal(cached ? 1 : 0, Cache.Find(Bundle1)!.getCount());
    }

    [Fact]
    public void Failure_reaches_whoever_waits()
    {
        // The first two requests name bundles that do not exist; the stream's bundle exists but
        // has no item b. All three call back with a null asset.
        AssetGameObjectProxy.Create().LoadRes("ProjectArt/none", GameAsset_Prefab, heard.Add);
        AssetGameObjectProxy.Create().LoadRes("ProjectArt/none2", GameAsset_Prefab, heard.Add, loadSyncIfPackageExist: true);
        AssetGameObjectProxy.Create().LoadRes("stream/xml/b", GameAsset_Stream, heard.Add);
        Until(3);
        Assert.All(heard, handle => Assert.Null(handle.getAssetItem()));
        // An empty path gives null or empty text at once and no callback, so the count stays at
        // three.
        Assert.Equal("", "" + AssetGameObjectProxy.Create().LoadRes("", GameAsset_Prefab, heard.Add));
        Assert.Equal(3, heard.Count);
    }

    [Fact]
    public void A_missing_package_is_replaced_left_out_or_asked_for()
    {
        GameStateMgr.getInstance().m_gameCurState = GameSceneState.STATE_GAME;
        PrefabTextDatabase.allTexts.Add(3795, "{0} {1} {2}");
        var packages = SubPackageManager.getInstance();
        packages.registerAb(1, "assets@resources@projectart@substitute.ab", 1, true);
        // The bundle's file is on disk since the constructor, yet it counts as not downloaded: the
        // registration decides.
        packages.registerAb(2, Bundle1, 1, false);
        var asked = new List<object?>();
        EventManager.getInstance().Add(SceneEvent.TRIGGER_DOWNLOAD_SCENE, (_, wanted) => { asked.Add(wanted); return true; });

        Assert.False(AssetGameObjectProxy.isResDownloaded(Path, GameAsset_Prefab));
        // With isImportRes false a missing asset is left out without callback or question; the
        // next call names a substitute and gets that instead.
        AssetGameObjectProxy.Create().LoadRes(Path, GameAsset_Prefab, heard.Add, isImportRes: false);
        AssetGameObjectProxy.Create().LoadRes(Path, GameAsset_Prefab, heard.Add, isImportRes: false, proxyResPath: "ProjectArt/substitute");
        Until(1);
        Assert.Equal("substitute(Clone)", Assert.Single(heard).getInstObj()!.Name);
        Assert.Empty(asked);

        var window = AssetGameObjectProxy.Create();
        window.setAssetSubType(GameAssetSubType.AssetSubType_UI);
        window.LoadRes(Path, GameAsset_Prefab, heard.Add);
        AssetGameObjectProxy.Create().LoadRes(Path, GameAsset_Prefab, heard.Add);
        // Both requests ask for the package, but only one callback comes at once: the count goes
        // from 1 to 2 while window still has no asset.
        Assert.Equal(2, asked.Count);
        Assert.Equal((2, null), (heard.Count, window.getAssetItem()));

        // The test plays the downloader: it subscribes the callbacks passed with the requests and
        // marks the file before it reports the package, so that the repeated loads find the bundle
        // available.
        foreach (SubPackageLoadSaveParam wanted in asked.Cast<SubPackageLoadSaveParam>()) EventManager.getInstance().Add(LoadEvent.SUBPACKAGE_LOADED, wanted.callback!);
        packages.setFileLoaded(Bundle1);
        packages.setSubPackageLoaded();
        Until(3);
        // Extra frames would bring a surplus callback to light.
        Steps(5);
        Assert.Equal(3, heard.Count);
        Assert.NotNull(window.getInstObj());
    }

    [Fact]
    public void Particles_that_were_stilled_come_back()
    {
        // Written after List, so the manifest does not know this bundle; it has no needs and loads
        // all the same.
        Put("assets@resources@projectart@smoke.ab", Smoke());
        // The Particles elements in the prefab can become components only if their type is
        // registered before the load.
        ComponentTypes.RegisterAll(typeof(Particles).Assembly);
        var handle = AssetGameObjectProxy.Create();
        handle.LoadRes("ProjectArt/smoke", GameAsset_Prefab);
        SceneObject[] parts = [.. handle.getTransform()!.Children.Select(c => c.Owner)];
        handle.enableParticleSystem(false);
        // Only children with particles are switched off; c has none and stays active.
        Assert.Equal([false, false, true], parts.Select(p => p.Active));
        handle.enableParticleSystem(true);
        // The handle brings back just what it switched off itself: b was inactive in the prefab
        // and stays so.
        Assert.Equal([true, false, true], parts.Select(p => p.Active));
    }

    static BundleWriter Smoke()
    {
        var writer = new BundleWriter();
        writer.Add("Assets/Resources/ProjectArt/smoke.prefab", """
            <object name="smoke"><object name="a"><Particles/></object><object name="b" active="false"><Particles/></object><object name="c"/></object>
            """);
        return writer;
    }
}
