namespace Client;

public delegate void OnAssetGameObjectItemLoaded(object? obj);

/// <summary>One open bundle: what was made from it, what is being made, and who waits for that.</summary>
public sealed class AssetBundleHandler(string name, BundleFile bundle)
{
    public readonly string name = name;
    public BundleFile? assetBundle = bundle;

    // A stored null is an item that couldn't be made.
    readonly Dictionary<string, object?> allLoadedItems = [];
    readonly Dictionary<string, List<OnAssetGameObjectItemLoaded>> allLoadingItems = [];
    bool allLoaded;

    /// <summary>With a callback the item may come later; without one it is there at the return, or can't be made.</summary>
    public object? loadAssetItem(string assetName, OnAssetGameObjectItemLoaded? callback, GameAssetType type)
    {
        if (allLoadedItems.TryGetValue(assetName, out var known) && known != null)
        {
            callback?.Invoke(known);
            return known;
        }
        allLoadingItems.TryGetValue(assetName, out var waiting);
        if (callback != null)
        {
            if (waiting != null)
            {
                waiting.RemoveAll(other => other.Orphaned());
                if (waiting.Contains(callback)) Util.LogError($"eventName {assetName},Method {callback.Method} is already in eventsDic!!!!");
                else waiting.Add(callback);
                return null;
            }
            allLoadingItems.Add(assetName, [callback]);
            AssetManager.getInstance().Create(this, assetName, onAssetItemCreateInHandler, type);
            return null;
        }
        if (waiting != null)
        {
            Util.LogError(assetName + "前面异步加载,后面同步加载,接口不对");
            return null;
        }
        var made = AssetManager.getInstance().Create(this, assetName, null, type);
        if (made == null && (AppConst.isTestVersion() || AppConst.IsEditorPlatform())) Util.LogError($"加载失败:{name}===>{assetName}");
        onAssetItemCreateInHandler(assetName, made);
        return made;
    }

    void onAssetItemCreateInHandler(string assetName, object? go)
    {
        registerLoadedItem(assetName, go);
        // Taken away first: a callback that asks for the item again finds it loaded.
        if (!allLoadingItems.Remove(assetName, out var waiting)) return;
        foreach (var callback in waiting)
        {
            try
            {
                callback(go);
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, $"use of {assetName}");
            }
        }
    }

    /// <summary>Ends the making of an item that is under way; its callbacks run inside the call.</summary>
    public void changeLoadItemToSync(string assetItem)
    {
        if (allLoadingItems.ContainsKey(assetItem)) AssetManager.getInstance().changeToSync(this, assetItem);
    }

    /// <summary>Forgets an item, so that the next request makes it anew.</summary>
    public void removeAssetItem(string assetName)
    {
        allLoadedItems.Remove(assetName);
        if (allLoadingItems.Remove(assetName)) AssetManager.getInstance().removeItem(this, assetName);
    }

    public void removeAssetItemCallback(string assetName, OnAssetGameObjectItemLoaded callback)
    {
        if (!allLoadingItems.TryGetValue(assetName, out var waiting)) return;
        waiting.Remove(callback);
        // What has begun runs to its end, for nobody.
        if (waiting.Count == 0 && AssetManager.getInstance().removeItem(this, assetName)) allLoadingItems.Remove(assetName);
    }

    public void registerLoadedItem(string assetname, object? obj)
    {
        if (!allLoadedItems.TryGetValue(assetname, out var known) || known == null) allLoadedItems[assetname] = obj;
    }

    /// <summary>The empty name stands for the bundle's first item.</summary>
    public object? getAssetItem(string assetname)
    {
        if (allLoadedItems.Count == 0) return null;
        if (assetname.Length == 0 && assetBundle is { Names: [var first, ..] }) assetname = first;
        return allLoadedItems.GetValueOrDefault(assetname);
    }

    public bool hasItemLoaded(string assetName) => allLoadedItems.ContainsKey(assetName);
    public bool isItemLoading(string assetname) => allLoadingItems.ContainsKey(assetname);
    public bool hasItemLoading() => allLoadingItems.Count > 0;
    public IReadOnlyDictionary<string, object?> getAllLoadedItems() => allLoadedItems;

    /// <summary>A part of a name is enough, in any case.</summary>
    public bool containItem(string assetItemName)
    {
        if (assetBundle == null) return false;
        if (assetBundle.Contains(AssetCreator.StoredName(assetBundle, assetItemName))) return true;
        foreach (var item in assetBundle.Names)
            if (item.Contains(assetItemName, StringComparison.OrdinalIgnoreCase)) return true;
        return false;
    }

    public void loadAll()
    {
        if (allLoaded || assetBundle == null) return;
        allLoaded = true;
        foreach (var item in assetBundle.Names) registerLoadedItem(item, AssetCreator.load(assetBundle, item, GameAssetType.GameAsset_Config));
    }

    public void unLoad()
    {
        if (allLoadingItems.Count > 0) Util.LogErrorFormat("致命错误{0}", name);
        allLoadingItems.Clear();
        allLoadedItems.Clear();
        assetBundle?.Close(true);
        assetBundle = null;
    }
}
