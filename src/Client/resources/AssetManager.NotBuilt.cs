/*
 * A singleton made on first use, with a loading count of 0 and a ResetShader that leaves the
 * object as it is.
 */
namespace Client;

public partial class AssetManager
{
    static AssetManager? instance;

    public static AssetManager getInstance() => instance ??= new AssetManager();
    [NotBuilt] public int getLoadingItemCount() => 0;
    [NotBuilt] public static void ResetShader(SceneObject obj, Shader? shader, bool force) { }
    /// <summary>
    /// "fire" becomes "ProjectArt/skill/fire".
    /// </summary>
    [NotBuilt] public static string getSkilResourceDir(string res) => "ProjectArt/skill/" + res;
}
