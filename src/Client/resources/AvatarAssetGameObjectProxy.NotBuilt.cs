/*
 * Adds animation calls to the asset handle.
 */
namespace Client;

[LuaVisible]
public partial class AvatarAssetGameObjectProxy : AssetGameObjectProxy
{
    /// <summary>
    /// Hides the base Create, so callers get the derived type without a cast.
    /// </summary>
    public static new AvatarAssetGameObjectProxy Create() => new();

    [NotBuilt] public void playAni(string aniName, AnimatorCulling mode) { }
    [NotBuilt] public void playToStart(string aniName, AnimatorCulling mode) { }
}
