/*
 * Checks how the bundle cache counts references, opens needed bundles first and closes unused ones
 * after a delay. Tests build one small graph with ThreeNeeds, load through Cache.loadRes and let
 * frames pass with Steps, Run.Until or Seconds. Then they compare which bundles are open, which
 * callbacks reached the list heard, and what landed in Complaints. Every loadRes takes a reference
 * that a decRef must give back before the cache can become empty.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>
/// The cache and the managers are singletons, so these classes share one xUnit collection, which
/// keeps their tests from running in parallel.
/// </summary>
[Collection("Game")]
public class BundleCacheTests : BundleTest
{
    readonly List<string> heard = [];

    void Hear(AssetGameObject entry) => heard.Add(entry.resPath);

    void ThreeNeeds()
    {
        // Hero needs skin and bone, and skin needs base, so one load of hero opens four bundles.
        // Horse shares bone with it.
        Bundle("base");
        Bundle("skin", "base");
        Bundle("bone");
        Bundle("hero", "skin bone");
        Bundle("horse", "bone");
        List();
    }

    [Fact]
    public void What_a_bundle_needs_is_open_before_it_and_progress_is_told()
    {
        ThreeNeeds();
        var progress = new List<float>();
        var order = new List<string>();
        var printer = new GameResProgressPrinter(p =>
        {
            progress.Add(p);
            // Open filters its arguments and keeps their order, so each entry is the set open at
            // that moment; growth from entry to entry shows the order of opening.
            order.Add(Open("base", "skin", "bone", "hero"));
        });
        var hero = Cache.loadRes("hero", true, Hear, progressPrinter: printer);
        Assert.False(hero.isLoaded());
        Run.Until(() => hero.isLoaded(), 5);
        Assert.Equal(["hero"], heard);
        Assert.Equal(progress.Order(), progress);
        // Four bundles make steps of a quarter.
        Assert.All(new[] { 0.25f, 0.5f, 0.75f, 1 }, done => Assert.Contains(done, progress));
        Assert.Equal(["base", "base skin", "base skin bone", "base skin bone hero"], order.Distinct());
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_released_bundle_stays_for_a_while_and_its_needs_as_long_again()
    {
        ThreeNeeds();
        var hero = Cache.loadRes("hero", true, null);
        var horse = Cache.loadRes("horse", true, null);
        Cache.Update();
        hero.decRef();
        Seconds(15);
        Assert.Same(hero, Cache.loadRes("hero", true, Hear));
        Assert.Equal(["hero"], heard);
        hero.decRef();
        // The second release starts the wait anew: hero is still open here, 34 seconds after the
        // first release, and closed 12 seconds later.
        Seconds(19);
        Assert.Equal("hero", Open("hero"));
        Seconds(12);
        Assert.Equal("base skin bone", Open("hero", "base", "skin", "bone"));
        // The needs are let go only when hero closes, so their own wait begins then. Bone stays
        // because horse holds it.
        Seconds(32);
        Assert.Equal("bone horse", Open("hero", "base", "skin", "bone", "horse"));
        horse.decRef();
        // The first pass removes horse and thereby frees bone, the second removes bone.
        Cache.clearGCImmediate();
        Cache.clearGCImmediate();
        Assert.Equal("AssetCount:0,gcCount:0,loading:0", Cache.getDebugInfo());
        Assert.Throws<InvalidOperationException>(horse.decRef);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Requests_during_a_load_take_no_needs_twice()
    {
        ThreeNeeds();
        var hero = Cache.loadRes("hero", true, Hear);
        Steps(2);
        Cache.loadRes("hero", true, Hear);
        Cache.loadRes("skin", true, null);
        Cache.loadRes("horse", true, Hear);
        Run.Until(() => heard.Count == 2, 5);
        Steps(10);
        Assert.Equal(["hero", "horse"], heard.Order());
        // One decRef for each of the four loadRes calls; the needs must not have been counted
        // again by the later requests.
        foreach (var name in new[] { "hero", "hero", "skin", "horse" }) Cache.Find(name)!.decRef();
        for (var i = 0; i < 4; i++) Cache.clearGCImmediate();
        Assert.Equal("AssetCount:0,gcCount:0,loading:0", Cache.getDebugInfo());
        Assert.Empty(Complaints);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(6)]
    public void Who_cannot_wait_ends_a_load_on_the_spot(int frames)
    {
        ThreeNeeds();
        Cache.loadRes("hero", true, Hear);
        Steps(frames);
        // Without a callback the load is finished inside the call, and the earlier caller hears of
        // it before the call returns, whatever stage the load had reached.
        var hero = Cache.loadRes("hero", true, null);
        Assert.True(hero.isLoadOK());
        Assert.Equal(["hero"], heard);
        Assert.Equal("base skin bone", Open("base", "skin", "bone"));
        Steps(10);
        Assert.Equal(["hero"], heard);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_missing_or_damaged_bundle_ends_its_load_and_holds_nobody_up()
    {
        ThreeNeeds();
        // Skin needs base and hero needs bone, yet both still open; the two bad bundles give two
        // complaints.
        Storage.Delete(StorageRoot.Persistent, "base");
        Storage.Write(StorageRoot.Persistent, "bone", "damaged");
        var hero = Cache.loadRes("hero", true, Hear);
        Run.Until(() => heard.Count == 1, 5);
        Assert.True(hero.isLoadOK());
        Assert.Equal("skin hero", Open("base", "skin", "bone", "hero"));
        Assert.Equal(2, Complaints.Count);
    }

    [Fact]
    public void Released_while_it_loads_a_bundle_goes_all_the_same()
    {
        ThreeNeeds();
        var hero = Cache.loadRes("hero", true, Hear);
        hero.noGc = true;
        Steps(2);
        hero.decRef();
        Cache.Update();
        Seconds(70);
        Assert.Empty(heard);
        Assert.Equal("AssetCount:0,gcCount:0,loading:0", Cache.getDebugInfo());
        Assert.Empty(Complaints);
    }
}
