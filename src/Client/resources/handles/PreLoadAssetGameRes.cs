/*
 * Opens bundles and keeps their entries in a static list, only when the game runs on bundles.
 * mustLoadInit loads the shaders without a callback and hands the entry to ShaderManager at once.
 * preLoadSth queues the effect bundles, and loadNext works through the queue, each finished load
 * starting the next. Both skip a bundle that is already held or has no file.
 */
namespace Client;

/// <summary>Loads bundles that stay open for the whole run: the shaders at the start, the shared effects with the login scene.</summary>
public static class PreLoadAssetGameRes
{
    const string Shaders = "assets@resources@shader.ab";

    static readonly string[] sharedEffects = ["assets@resources@projectart@uieffect@shared.ab", "assets@resources@projectart@skill@shared.ab"];
    /// <summary>Their references are never given back.</summary>
    static readonly List<AssetGameObject> preLoadGameAssets = [];
    static readonly Queue<string> needLoadList = [];

    public static void mustLoadInit()
    {
        if (!AppConst.useABModel || IsHeld(Shaders)) return;
        if (!AssetBundleManagar.getInstance().isABFileExist(Shaders)) return;
        var entry = GameResManager.getInstance().loadRes(Shaders, true, null);
        preLoadGameAssets.Add(entry);
        ShaderManager.getInstance().register(entry);
    }

    public static void preLoadSth()
    {
        if (!AppConst.useABModel) return;
        foreach (var bundle in sharedEffects)
            if (!IsHeld(bundle) && AssetBundleManagar.getInstance().isABFileExist(bundle)) needLoadList.Enqueue(bundle);
        loadNext();
    }

    static bool IsHeld(string bundle) => preLoadGameAssets.Exists(entry => entry.resPath == bundle);

    /// <summary>
    /// Two queued bundles mean three calls: the last finds the queue empty and ends the chain.
    /// </summary>
    static void loadNext()
    {
        if (needLoadList.TryDequeue(out var bundle)) preLoadGameAssets.Add(GameResManager.getInstance().loadRes(bundle, true, _ => loadNext()));
    }
}
