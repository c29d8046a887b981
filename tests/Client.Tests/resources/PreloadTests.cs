/*
 * Covers loading ahead of need: MultiAssetLoader for a set of assets, PreLoadAssetGameRes and
 * ShaderManager for shaders, and the same handles and pools used from Lua. Bundles are made up on
 * the spot by the base class helpers. Loading proceeds as the game steps, so the tests look once
 * directly after the call and again when steps have passed.
 */
using Engine;
using Xunit;
using static Client.GameAssetType;

namespace Client.Tests;

[Collection("Game")]
public class PreloadTests : BundleTest
{
    readonly List<string> heard = [];

    void Effects()
    {
        foreach (var name in new[] { "a", "b", "c" }) Bundle($"assets@resources@fx@{name}.ab", "", $"Assets/Resources/fx/{name}.prefab");
        // Comes last, after all three bundles have been put in place.
        List();
    }

    [Fact]
    public void A_set_comes_into_the_cache_one_after_the_other()
    {
        Effects();
        // One name has no bundle: it must not stop the set or keep the callback from being called.
        var wanted = new Dictionary<string, GameAssetType> { ["fx/a"] = GameAsset_Prefab, ["fx/none"] = GameAsset_Prefab, ["fx/b"] = GameAsset_Prefab };
        new MultiAssetLoader("done").loadResList(wanted, param => heard.Add("" + param));
        // Nothing has stepped yet, and the entries are loaded one by one, so the last can't be
        // there.
        Assert.Null(Cache.Find("assets@resources@fx@b.ab"));
        Run.Until(() => heard.Count == 1, 5);
        // The loader works on the caller's own dictionary and empties it, so a caller can't use it
        // again as it is.
        Assert.Empty(wanted);
        Assert.Equal("AssetCount:0,gcCount:3,loading:0", Cache.getDebugInfo());

        var closed = new MultiAssetLoader(null);
        closed.loadResList(new() { ["fx/c"] = GameAsset_Prefab }, _ => heard.Add("closed"));
        // Closing before the load ends silences the callback: "closed" is never heard in the steps
        // that follow.
        closed.close();
        Steps(20);
        // An empty set reports within the call, since no step runs before the assertion.
        new MultiAssetLoader("empty").loadResList([], param => heard.Add("" + param));
        Assert.Equal(["done", "empty"], heard);
    }

    [Fact]
    public void Shaders_are_found_by_name_and_by_path_and_stay()
    {
        var writer = new BundleWriter();
        // Any real shader will do; sorting makes the choice the same on each run.
        writer.Add("Assets/Resources/Shader/Own.shader", File.ReadAllText(Directory.GetFiles(Repository.At("content"), "*.shader", SearchOption.AllDirectories).Order().First()));
        Put("assets@resources@shader.ab", writer);
        PreLoadAssetGameRes.mustLoadInit();
        // A second call must not count the bundle again: its count is still 1 below.
        PreLoadAssetGameRes.mustLoadInit();
        var shaders = ShaderManager.getInstance();
        var own = shaders.getShaderAsPath("Shader/Own");
        Assert.NotNull(own);
        Assert.Same(own, shaders.getShaderAsPath("Assets/Resources/Shader/Own.shader"));
        // By the name declared in the shader itself, which need not match the path.
        Assert.Same(own, shaders.getShader(own.Name));
        Assert.Null(shaders.getShaderAsPath("Shader/Other"));
        Assert.Equal(1, Cache.Find("assets@resources@shader.ab")!.getCount());

        var material = new Material((Shader?)null);
        AssetManager.ResetShader(material, own, false);
        Assert.Same(own, material.Shader);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Scripts_load_and_pool_handles()
    {
        Effects();
        AppConst.luaUseAB = false;
        Directory.CreateDirectory(Folder + "/data/Lua/Gamebase");
        // The script client needs this base script to start; a function that does nothing is
        // enough here.
        File.WriteAllText(Folder + "/data/Lua/Gamebase/Base.lua", "return function() end");
        GameLuaClient.GetLuaClient().Initialize();
        var lua = GameLuaClient.GetMainLuaState()!;
        // The callback is given as an owner and a method name, so "loaded" receives the owner as
        // self, then the handle and the extra parameter. Recycling and taking back happen in the
        // same chunk, before a step passes. From Lua the out parameter of GetPoolAssetObjectProxy
        // arrives as a second result.
        lua.DoText("""
            owner = { loaded = function(self, proxy, param) self.got = param .. proxy:getInstObj().Name end }
            local proxy = AssetGameObjectProxy.Create()
            proxy:LoadRes("fx/a", GameAssetType.GameAsset_Prefab, owner, "loaded", true, "it is ")
            pooled = AssetGameObjectProxy.CreatePoolProxy()
            pooled:LoadRes("fx/b", GameAssetType.GameAsset_Prefab, nil, "", true, nil)
            kept = GamePoolManager.getInstance():RecycleAssetObjectProxy(pooled, GamePoolManager.PoolType_Weapon)
            again, same = GamePoolManager.getInstance():GetPoolAssetObjectProxy("fx/b")
            same = same == pooled
            """, "test");
        Steps(20);
        Assert.Equal("it is a(Clone)", lua.DoText("return owner.got", "test")[0]);
        Assert.Equal([true, true, true], lua.DoText("return kept, again, same", "test"));
    }
}
