/*
 * Covers the three kinds of things that GamePoolManager keeps: asset handles with their instances,
 * plain data objects, and scene objects under a key. Take and Give wrap the asset calls and check
 * on the way whether the pool had something and whether the caller's reference was cleared. What a
 * test gives back decides what the next Take may expect, so the order of calls is part of each
 * test.
 */
using System.Numerics;
using Engine;
using Xunit;
using static Client.GameAssetType;

namespace Client.Tests;

[Collection("Game")]
public class PoolTests : BundleTest
{
    const string Path = "ProjectArt/fx";

    static GamePoolManager Pools => GamePoolManager.getInstance();

    public PoolTests()
    {
        Bundle("assets@resources@projectart@fx.ab", "", "Assets/Resources/ProjectArt/fx.prefab");
        Steps(1);
    }

    /// <summary>
    /// The flag says whether the pool must have a handle. Without one the caller gets an unloaded
    /// handle, which is loaded here.
    /// </summary>
    static AssetGameObjectProxy Take(bool pooled)
    {
        Assert.Equal(pooled, Pools.GetPoolAssetObjectProxy(Path, out AssetGameObjectProxy handle));
        if (!pooled) handle.LoadRes(Path, GameAsset_Prefab);
        return handle;
    }

    static bool Give(AssetGameObjectProxy? handle)
    {
        var kept = Pools.RecycleAssetObjectProxy(ref handle, "test");
        Assert.Null(handle);
        return kept;
    }

    [Fact]
    public void A_handle_comes_back_with_its_instance_where_the_template_put_it()
    {
        var handle = Take(false);
        var instance = handle.getInstObj();
        handle.setPos(new(3, 4, 5));
        handle.setScale(2);
        Assert.True(Give(handle));
        // Giving the same handle back twice is accepted but stores it once, as the count of 1
        // shows.
        Assert.True(Give(handle));
        Assert.Equal(1, Pools.getAssetCount());
        // Still moved while it lies in the pool; it is back at the origin with scale 1 after being
        // taken.
        Assert.NotEqual(default, handle.getPos());
        Assert.Same(handle, Take(true));
        Assert.Same(instance, handle.getInstObj());
        Assert.Equal((default, new Vector3(1)), (handle.getPos(), handle.getTransform()!.LocalScale));
        Take(false);
    }

    [Fact]
    public void What_cannot_be_kept_is_destroyed()
    {
        // Refused in turn: a handle not made for the pool, one that never loaded anything, and
        // null.
        var own = AssetGameObjectProxy.Create();
        own.LoadRes(Path, GameAsset_Prefab);
        Assert.False(Give(own));
        Assert.False(Give(AssetGameObjectProxy.CreatePoolProxy()));
        Assert.False(Give(null));

        var handle = Take(false);
        Give(handle);
        // The instance dies while pooled, so the next Take must pass the handle over and find
        // nothing.
        Objects.Destroy(handle.getInstObj());
        handle = Take(false);
        EngineConfig.noGC = true;
        Assert.False(Give(handle));
        // Refused handles let go of their bundle, which may already have left the cache; that
        // counts as 0 too.
        Assert.Equal(0, Cache.Find("assets@resources@projectart@fx.ab")?.getCount() ?? 0);
    }

    [Fact]
    public void After_a_minute_a_handle_goes()
    {
        var (old, young) = (Take(false), Take(false));
        Give(old);
        Seconds(45);
        Give(young);
        // The old handle has now waited 45 + 15 = 60 seconds and goes, the young one only 15.
        Seconds(15);
        Pools.Update();
        Assert.Equal((1, false, true), (Pools.getAssetCount(), old.getInstObj() != null, young.getInstObj() != null));
        Pools.ClearGameObjectPool();
        Assert.Equal(0, Pools.getAssetCount());
    }

    sealed class Data : IPool
    {
        public int Resets;
        public override void ResetData() => Resets++;
    }

    [Fact]
    public void Data_objects_are_reset_when_they_come_in_and_the_oldest_makes_room()
    {
        // One more than the pool holds: the 351st pushes out all[0], so all[1] is the oldest left
        // and is handed out first.
        var all = Enumerable.Range(0, 351).Select(_ => new Data()).ToList();
        foreach (var data in all) Pools.RecycleObject(data);
        // Already inside, so it is neither stored nor reset again.
        Pools.RecycleObject(all[1]);
        Assert.Equal(1, all[1].Resets);
        Assert.Same(all[1], Pools.GetPoolObject(typeof(Data)));
        Pools.ClearPool(typeof(Data));
        Assert.Equal(0, ((Data)Pools.GetPoolObject(typeof(Data))).Resets);
        // The base class has no reset of its own, so a type that doesn't override ResetData can't
        // be pooled.
        Assert.Throws<NotSupportedException>(() => Pools.RecycleObject(new IPool()));
    }

    [Fact]
    public void Destroyed_scene_objects_are_passed_over()
    {
        SceneObject? gone = new("a"), kept = new("b");
        // Copies, because recycling takes the variables by reference.
        var (a, b) = (gone, kept);
        Pools.RecycleSceneGameObject(ref gone, "x");
        Pools.RecycleSceneGameObject(ref kept, "x");
        Objects.Destroy(a);
        Assert.True(Pools.GetPoolSceneGameObject("x", out var taken));
        Assert.Same(b, taken);
        Assert.False(Pools.GetPoolSceneGameObject("x", out taken));
        Assert.Null(taken);
    }
}
