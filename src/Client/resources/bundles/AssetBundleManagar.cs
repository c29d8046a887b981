/*
 * Load answers from dic when a bundle is open. Otherwise it opens the file on the spot for a
 * caller without a callback, and gives a caller with one a place in the queue. OnFixedStep polls
 * the current loader and starts the next one, while changeToSync takes a loader out of that order
 * and ends it early. All these ways meet in processAssetBundleLoaded, which fills dic and runs the
 * callbacks. A name is in at most one of dic, curAssetBundleLoader and assetBundleLoading, and
 * Load checks them in that order before it makes a loader.
 */
namespace Client;

/// <summary>
/// Opens bundle files and keeps them by name. Openings that can wait run one after another, and at most one ends in each fixed step.
/// </summary>
public sealed class AssetBundleManagar : Component
{
    static AssetBundleManagar? instance;

    readonly Dictionary<string, AssetBundleHandler> dic = [];
    readonly List<AssetBundleLoader> assetBundleLoading = [];
    /// <summary>
    /// The one opening whose read has begun; loaders in assetBundleLoading haven't touched their
    /// file yet.
    /// </summary>
    AssetBundleLoader? curAssetBundleLoader;

    public static AssetBundleManagar getInstance() => instance.OrNull() ?? (instance = ResourcesLoadManager.create<AssetBundleManagar>());

    /// <summary>With a callback the bundle may come later, and the callback gets none when it can't be opened. Without one
    /// the bundle is open at the return.</summary>
    public AssetBundleHandler? Load(string name, OnLoadAssetBundle? onLoadAssetBundle, BundleProgressPrinter? printer = null)
    {
        if (dic.TryGetValue(name, out var open))
        {
            onLoadAssetBundle?.Invoke(name, open);
            return open;
        }
        if (!isABFileExist(name))
        {
            // If the device's record still lists the file with a checksum, this clears it, so the
            // next check downloads the file again.
            DownloadManager.getInstance().Doubt(AssetBundleLoader.AppContentPath(name));
            if (onLoadAssetBundle == null) return null;
            Util.LogErrorFormat("AssetBundle {0} 加载失败", name);
            onLoadAssetBundle(name, null);
            return null;
        }
        var pending = getAsyncLoader(name, false);
        if (onLoadAssetBundle == null)
        {
            if (pending != null)
            {
                Util.LogError("已经有异步在加载，改掉用changeToSync接口");
                changeToSync(name);
                // Null here means that the opening failed, since processAssetBundleLoaded adds
                // only bundles that opened.
                return dic.GetValueOrDefault(name);
            }
            var now = new AssetBundleLoader(name);
            now.LoadSync();
            return processAssetBundleLoaded(now);
        }
        if (pending != null)
        {
            // Joins the opening under way instead of reading the file twice. A new printer
            // replaces the earlier one, and a null printer leaves it.
            pending.addLoadCallback(onLoadAssetBundle);
            if (printer != null) pending.progressPrinter = printer;
            return null;
        }
        var loader = new AssetBundleLoader(name) { progressPrinter = printer };
        loader.addLoadCallback(onLoadAssetBundle);
        // With A, B and C requested in a row, A starts now and B and C wait; the step that ends A
        // starts B.
        if (curAssetBundleLoader != null) assetBundleLoading.Add(loader);
        else Start(loader);
        return null;
    }

    void Start(AssetBundleLoader loader)
    {
        curAssetBundleLoader = loader;
        loader.LoadAsync();
    }

    AssetBundleHandler? processAssetBundleLoaded(AssetBundleLoader loader)
    {
        // Cleared before the callbacks, so that a Load inside one can start at once. The
        // comparison matters because a synchronous opening may end while another loader is still
        // current.
        if (ReferenceEquals(loader, curAssetBundleLoader)) curAssetBundleLoader = null;
        AssetBundleHandler? handler = null;
        // Added before the callbacks run, so a callback that loads the same name gets the open
        // handler. Add throws on a name already present, which the checks in Load prevent.
        if (loader.assetBundle == null) Util.LogErrorFormat("AssetBundle {0} 加载失败: {1}", loader.name, loader.error);
        else dic.Add(loader.name, handler = new AssetBundleHandler(loader.name, loader.assetBundle));
        foreach (var callback in loader.onLoadAssetBundle) callback(loader.name, handler);
        return handler;
    }

    public override void OnFixedStep()
    {
        if (curAssetBundleLoader is { } current)
        {
            if (!current.isCmp())
            {
                current.progressPrinter?.Invoke(current.progress());
                if (EngineConfig.printAssetResLoadDeep) Util.Log($"curAssetBundleLoader = {current.name},{current.progress()}");
                return;
            }
            // The request is done, so this only takes over its bundle and error.
            current.changeToSync();
            processAssetBundleLoaded(current);
        }
        // The next file is read while the frame goes on.
        if (curAssetBundleLoader != null || assetBundleLoading.Count == 0) return;
        var next = assetBundleLoading[0];
        assetBundleLoading.RemoveAt(0);
        Start(next);
    }

    /// <summary>Ends an opening that is under way; its callbacks run inside the call.</summary>
    public void changeToSync(string abname)
    {
        if (getAsyncLoader(abname, true) is not { } loader) return;
        loader.changeToSync();
        processAssetBundleLoaded(loader);
    }

    /// <summary>
    /// Finds an unfinished opening by name. With remove the caller owns the loader and must finish
    /// it, or its callbacks never run.
    /// </summary>
    AssetBundleLoader? getAsyncLoader(string abname, bool remove)
    {
        if (curAssetBundleLoader is { } current && current.name == abname)
        {
            if (remove) curAssetBundleLoader = null;
            return current;
        }
        var at = assetBundleLoading.FindIndex(loader => loader.name == abname);
        if (at < 0) return null;
        var waiting = assetBundleLoading[at];
        if (remove) assetBundleLoading.RemoveAt(at);
        return waiting;
    }

    /// <summary>Closes a bundle, with all that was loaded from it.</summary>
    public void Rem(string name)
    {
        if (dic.Remove(name, out var handler)) handler.unLoad();
    }

    public bool isExist(string abname) => dic.ContainsKey(abname);
    public bool hasLoading(string abname) => getAsyncLoader(abname, false) != null;
    public int getItemCount() => dic.Count;
    public void Clear() => dic.Clear();

    /// <summary>
    /// A delivered file counts as present without a look at the disk; any other is looked for in
    /// the persistent folder.
    /// </summary>
    public bool isABFileExist(string abname) =>
        DownloadManager.getInstance().isInFirstPackage(abname) || GameFileUtil.isFileExist(AssetBundleLoader.AppContentPath(abname));
}
