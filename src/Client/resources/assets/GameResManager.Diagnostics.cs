/*
 * Reads the cache's two tables without adding references or bringing released entries back. Dumps,
 * owner search and lookups cover only the active entries in allAssets; released ones in
 * gcAssetsDict show up merely as a count. The list handed to setResDict stands apart from both
 * tables and only answers isResInPersisit, which is false while no list is set.
 */
namespace Client;

// What the debug overlay and the console show of the cache.
public sealed partial class GameResManager
{
    List<string>? resInPersist;

    public void setResDict(List<string>? resInPersistIn) => resInPersist = resInPersistIn;
    public bool isResInPersisit(string resPath) => resInPersist?.Contains(resPath) == true;

    /// <summary>Lists every entry with all that hold it, in a file or in the log.</summary>
    public void dumpAll(string filepath)
    {
        // An empty path gives no writer, so dumpOwner sends its lines to the log; the line with
        // the counts goes to the log either way.
        using var sw = string.IsNullOrEmpty(filepath) ? null : new StreamWriter(filepath);
        Util.Log($"GameResManager.dumpAll:{allAssets.Count} gcList:{gcAssetsDict.Count}");
        foreach (var entry in allAssets.Values) dumpOwner(entry, entry.resPath, sw);
    }

    public void dumpOwner(AssetGameObject assetObj, string depStr, TextWriter? sw)
    {
        Write(depStr);
        foreach (var owner in getOwnerList(assetObj) ?? []) Write($"{owner.resPath}==>{depStr}");

        void Write(string line)
        {
            if (sw != null) sw.WriteLine(line);
            else EngineLog.Info(line);
        }
    }

    /// <summary>
    /// Scans all active entries on each call, so dumpAll grows with the square of their number.
    /// Null, not an empty list, means that no active entry holds this one.
    /// </summary>
    public List<AssetGameObject>? getOwnerList(AssetGameObject obj)
    {
        var owners = allAssets.Values.Where(entry => entry.hasDepency(obj.resPath)).ToList();
        return owners.Count > 0 ? owners : null;
    }

    public string getDebugInfo() =>
        $"AssetCount:{allAssets.Count},gcCount:{gcAssetsDict.Count},loading:{allAssets.Values.Count(entry => entry.isLoadingOrHasItemLoading())}";

    public void dumpLoading()
    {
        foreach (var entry in allAssets.Values)
            if (entry.isLoadingOrHasItemLoading()) Util.Log(entry.resPath + " is loading");
        Util.Log("dumpLoading ok");
    }

    public void checkRes(string abpath)
    {
        if (AppConst.useABModel && allAssets.ContainsKey(abpath) && !AssetBundleManagar.getInstance().isExist(abpath))
            Util.LogError("checkResource ERRRRRRRRRRRRRRRRRRRRRRRRRRRRR" + abpath);
    }

    public List<string> getAllAbs() => [.. allAssets.Keys];
    public bool isAssetGameObjectLoaded(string abname) => allAssets.ContainsKey(abname);
}
