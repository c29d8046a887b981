namespace Client;

public delegate void OnLoadAssetBundle(string eventName, AssetBundleHandler? assetBundle);
public delegate void BundleProgressPrinter(float progress);

/// <summary>One opening of a bundle file, with everybody who waits for it.</summary>
public sealed class AssetBundleLoader(string name)
{
    public readonly string name = name;
    public readonly List<OnLoadAssetBundle> onLoadAssetBundle = [];
    public BundleProgressPrinter? progressPrinter;
    /// <summary>Null until it is open, and when it can't be opened.</summary>
    public BundleFile? assetBundle;
    public string? error;

    BundleRequest? request;
    bool loaded;

    /// <summary>The delivered file while it is the current version, else the downloaded one.</summary>
    public static string AppContentPath(string abname) => DownloadManager.getInstance().isInFirstPackage(abname)
        ? PackageFileDir.getFileInFirstPackage(abname)
        : GameFileUtil.getPersistFilePath(abname);

    public bool isCmp() => loaded || request is { Done: true };
    public float progress() => request?.Progress ?? 0;

    public void addLoadCallback(OnLoadAssetBundle callback)
    {
        if (!onLoadAssetBundle.Contains(callback)) onLoadAssetBundle.Add(callback);
    }

    public void LoadAsync() => request = BundleFile.OpenAsync(AppContentPath(name));

    public void LoadSync()
    {
        assetBundle = BundleFile.Open(AppContentPath(name), out error);
        loaded = true;
    }

    /// <summary>Ends the opening on the spot, whether it has begun or not.</summary>
    public void changeToSync()
    {
        if (loaded) return;
        if (request == null)
        {
            LoadSync();
            return;
        }
        assetBundle = request.Bundle;
        error = request.Error;
        loaded = true;
    }
}
