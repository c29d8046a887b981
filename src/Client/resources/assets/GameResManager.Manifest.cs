namespace Client;

// Which bundle needs which others.
public sealed partial class GameResManager
{
    const string ManifestBundle = "allPackage", ManifestItem = "AssetBundleManifest";

    static readonly Dictionary<string, string[]> abDependenciesMapping = [];

    BundleManifest? manifest;

    /// <summary>Counts the lists of bundles read so far. What older content lacked may be there now.</summary>
    public int contentVersion { get; private set; }

    /// <summary>Reads the list of bundles; with <paramref name="forceInit"/> again, since an update may have replaced it.</summary>
    public void init(bool forceInit)
    {
        if (!AppConst.useABModel) return;
        Assets.OnUnreadable(DownloadManager.getInstance().Doubt);
        if (manifest != null && !forceInit) return;
        var path = AssetBundleLoader.AppContentPath(ManifestBundle);
        if (!AssetBundleManagar.getInstance().isABFileExist(ManifestBundle))
        {
            DownloadManager.getInstance().Doubt(path);
            return;
        }
        if (BundleFile.Open(path) is not { } bundle) return;
        var read = bundle.Load<BundleManifest>(ManifestItem);
        bundle.Close(false);
        if (read == null) return;
        Util.Log("loadok:" + path);
        manifest = read;
        contentVersion++;
        abDependenciesMapping.Clear();
    }

    public bool hasManifest() => manifest != null;

    /// <summary>Direct and indirect ones; each stands behind those that it needs itself.</summary>
    public string[]? getABAllDependices(string ab)
    {
        if (manifest == null) return null;
        if (abDependenciesMapping.TryGetValue(ab, out var known)) return known;
        string[] all = [.. manifest.All(ab)];
        if (all.Contains(ab)) Util.LogError("depency has ab:" + ab);
        return abDependenciesMapping[ab] = all;
    }

    public string[]? getABDirectDependices(string ab) => manifest == null ? null : [.. manifest.Direct(ab)];
    public bool hasDepency(string abname, string depname) => manifest?.All(abname).Contains(depname) == true;
    public string[]? getAllABs() => manifest == null ? null : [.. manifest.Bundles];
}
