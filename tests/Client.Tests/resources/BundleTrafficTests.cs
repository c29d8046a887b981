/*
 * Drives handles, bundle cache and object pools through 4000 random steps per seed and then
 * demands that nothing is left. Ask takes a handle from a pool or creates one, puts it in held and
 * loads; Drop takes it out and recycles or destroys it. The counters asked and answered must agree
 * at the end: a request is settled by its callback, by a synchronous return, or by being dropped
 * before its answer.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Handles that load, wait, share, go to pools and are dropped at any moment, also inside callbacks.</summary>
[Collection("Game")]
public class BundleTrafficTests : BundleTest
{
    const string R = "Assets/Resources/ProjectArt/";

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Whatever_happens_in_whatever_order_nothing_stays(int seed)
    {
        string[] names = ["a", "b", "c", "d", "e", "f", "g", "h"];
        string Of(string name) => $"assets@resources@projectart@{name}.ab";
        // A bundle needs only earlier ones, so there are no cycles. For example d, at index 3,
        // needs b and c but not a, since 3 + 0 is divisible by 3.
        for (var i = 0; i < names.Length; i++) Bundle(Of(names[i]), string.Join(' ', names[..i].Where((_, j) => (i + j) % 3 != 0).Select(Of)), R + names[i] + ".prefab");
        List();

        var random = new Random(seed);
        var held = new List<AssetGameObjectProxy>();
        var pools = GamePoolManager.getInstance();
        var (asked, answered) = (0, 0);

        void Ask(int depth)
        {
            var path = "ProjectArt/" + names[random.Next(names.Length)];
            AssetGameObjectProxy proxy;
            if (random.Next(3) == 0)
            {
                // A pooled handle already has its instance, so it makes no request and is not
                // counted in asked.
                if (pools.GetPoolAssetObjectProxy(path, out proxy))
                {
                    held.Add(proxy);
                    return;
                }
            }
            else proxy = AssetGameObjectProxy.Create();
            // This must come before LoadRes, whose callback can run inside the call and drop the
            // handle again.
            held.Add(proxy);
            var sync = random.Next(4) == 0;
            var dropped = random.Next(5) == 0;
            asked++;
            proxy.LoadRes(path, GameAssetType.GameAsset_Prefab, sync ? null : p =>
            {
                answered++;
                Assert.NotNull(p.getInstObj());
                if (dropped) Drop(p);
                // The depth limit bounds the recursion when cached loads call back at once.
                if (depth < 3 && random.Next(4) == 0) Ask(depth + 1);
            });
            if (sync)
            {
                answered++;
                Assert.NotNull(proxy.getInstObj());
            }
        }

        void Drop(AssetGameObjectProxy? proxy)
        {
            held.Remove(proxy!);
            // Without an instance the callback has not come and will not come after the drop, so
            // the request is settled here. A drop inside the callback finds an instance and is not
            // counted twice.
            if (proxy!.getInstObj() == null) answered++;
            if (random.Next(2) == 0) pools.RecycleAssetObjectProxy(ref proxy, "");
            else proxy.destroy();
        }

        for (var step = 0; step < 4000; step++)
        {
            if (held.Count < 30 && random.Next(3) > 0) Ask(0);
            else if (held.Count > 0) Drop(held[random.Next(held.Count)]);
            if (random.Next(3) == 0) Steps(1, 0.1f);
            if (random.Next(40) == 0) Cache.Update();
            if (random.Next(300) == 0) Cache.clearGCImmediate();
            if (random.Next(500) == 0) pools.ClearGameObjectPool();
            if (random.Next(500) == 0) pools.Update();
        }
        // Lets the loads still under way finish before the counters are compared.
        Steps(400);
        Assert.Equal(asked, answered);
        while (held.Count > 0) Drop(held[0]);
        pools.ClearGameObjectPool();
        // A pass may free only bundles that nothing else needs, so chains go layer by layer; ten
        // passes cover eight bundles.
        for (var i = 0; i < 10; i++) Cache.clearGCImmediate();
        Assert.Equal(("AssetCount:0,gcCount:0,loading:0", 0, 0u), (Cache.getDebugInfo(), AssetBundleManagar.getInstance().getItemCount(), AssetGameObjectProxy.proxyDestroyNum));
        Assert.Empty(Complaints.Select(c => c.Text));
    }
}
