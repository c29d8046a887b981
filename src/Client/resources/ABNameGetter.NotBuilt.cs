/*
 * Path and name lookups for bundles and scenes, whose string results don't depend on the
 * arguments.
 */
namespace Client;

public static partial class ABNameGetter
{
    [NotBuilt] public static void clearNamePathCache() { }
    [NotBuilt] public static string getSceneABPathFromNoAb(string mapname, bool withOs) => "";
    [NotBuilt] public static string getSceneXmlFullPath(string mapFilePath) => "";
    [NotBuilt] public static string getSceneLmFullPath(string mapFilePath) => "";
    /// <summary>
    /// Both ref strings keep what the caller put in them.
    /// </summary>
    [NotBuilt] public static void resourcePathToABPath(string path, ref string abpath, ref string assetname, GameAssetType assetType) { }
}
