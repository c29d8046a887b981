/*
 * A singleton made on first use for loading resources and asking about bundles.
 */
namespace Client;

public partial class GameResManager
{
    static GameResManager? instance;

    public static GameResManager getInstance() => instance ??= new GameResManager();
    [NotBuilt] public void init(bool forceInit) { }
    [NotBuilt] public void Update() { }
    [NotBuilt] public void clearGCImmediate() { }
    [NotBuilt] public void dumpAll(string filePath) { }
    /// <summary>
    /// Null rather than an empty array, so test it before a loop.
    /// </summary>
    [NotBuilt] public string[]? getABAllDependices(string ab) => null;
    [NotBuilt] public bool hasManifest() => false;
    [NotBuilt] public string getDebugInfo() => "";
    /// <summary>
    /// Returns a new object at once and doesn't invoke onAssetCreateFunc, so only the return value
    /// tells the caller anything.
    /// </summary>
    [NotBuilt] public AssetGameObject loadRes(string pathForResources, bool useAbLoad, OnAssetGameObjectLoaded? onAssetCreateFunc, bool useDepencyAb = true, string callername = "", GameResProgressPrinter? progressPrinter = null, bool beginLoadNow = true) => new();
}
