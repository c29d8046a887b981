/*
 * Writes four bundles of twenty assets of 10,000 bytes each, and a manifest in which hero needs
 * the other three, then measures how GameResManager hands out and takes back hero. Two measures
 * clear the cache after each load, so that the next one has to open hero anew; the third only
 * gives its reference back and leaves the cache alone. They use the one cache and run that Setup
 * makes.
 */
using BenchmarkDotNet.Attributes;
using Client;
using Engine;

/// <summary>A bundle that needs three others, opened and closed again; and one that is still in the cache.</summary>
public class BundleBench
{
    static readonly string[] Needs = ["skin", "bone", "base"];

    readonly string folder = Directory.CreateTempSubdirectory("bundle-bench-").FullName;
    Runtime run = null!;
    GameResManager cache = null!;

    [GlobalSetup]
    public void Setup()
    {
        run = new Runtime(new RuntimeOptions { Folder = folder });
        EngineConfig.SetLogSwitch(false);
        foreach (var name in Needs.Append("hero"))
        {
            var writer = new BundleWriter();
            for (var i = 0; i < 20; i++) writer.Add($"Assets/{name}/{i}.bytes", new byte[10_000]);
            Write(name, writer);
        }
        var list = new BundleWriter();
        // The three needs get empty lists of their own, so the chain from hero is one level deep.
        list.Add("AssetBundleManifest.manifest", BundleManifest.Write([("hero", Needs), .. Needs.Select(n => (n, Enumerable.Empty<string>()))]));
        Write("allPackage", list);
        cache = GameResManager.getInstance();
        cache.init(true);
        run.Step(0.02f);
    }

    static void Write(string name, BundleWriter writer) => Storage.Write(StorageRoot.Persistent, name, writer.ToBytes());

    [Benchmark]
    public int AtOnce() => Close(cache.loadRes("hero", true, null));

    /// <summary>As the game does it, over some twenty frames.</summary>
    [Benchmark]
    public int OverFrames()
    {
        var hero = cache.loadRes("hero", true, static _ => { });
        while (!hero.isLoaded()) run.Step(0.02f);
        return Close(hero);
    }

    [Benchmark]
    public int StillInTheCache()
    {
        var hero = cache.loadRes("hero", true, null);
        hero.decRef();
        return hero.getCount();
    }

    int Close(AssetGameObject hero)
    {
        // The reference goes back before the clearing, which would otherwise meet hero still in
        // use.
        hero.decRef();
        cache.clearGCImmediate();
        cache.clearGCImmediate();
        return hero.getCount();
    }

    [GlobalCleanup]
    public void End()
    {
        run.Dispose();
        Directory.Delete(folder, true);
    }
}
