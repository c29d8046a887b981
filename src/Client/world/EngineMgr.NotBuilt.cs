/*
 * Hands out one shared manager, made at the first getInstance; its hooks for scene and cameras
 * have empty bodies.
 */
namespace Client;

public partial class EngineMgr
{
    static EngineMgr? _instance;

    public static EngineMgr getInstance() => _instance ??= new EngineMgr();

    [NotBuilt] public void onSceneLoaded() { }
    [NotBuilt] public void checkEffectCamera() { }
    [NotBuilt] public void checkWaterCamera() { }
    [NotBuilt] public static void SetGameCameraInfo(Camera? camera) { }
}
