/*
 * Hands out and takes back asset handles and scene objects without keeping any between calls. The
 * getters for handles return false with a fresh one, which the caller has to load. Recycling
 * destroys what it is given and empties the caller's reference.
 */
namespace Client;

public partial class GamePoolManager : IUpdate
{
    static GamePoolManager? instance;

    public static GamePoolManager getInstance() => instance ??= new GamePoolManager();

    /// <summary>True for a ready handle; else a new one, to be loaded.</summary>
    [NotBuilt] public bool GetPoolAssetObjectProxy(string path, out AssetGameObjectProxy obj) { obj = AssetGameObjectProxy.Create(); return false; }
    /// <summary>
    /// The type of the out variable picks the overload, and with it the kind of handle.
    /// </summary>
    [NotBuilt] public bool GetPoolAssetObjectProxy(string path, out AvatarAssetGameObjectProxy obj) { obj = AvatarAssetGameObjectProxy.Create(); return false; }
    /// <summary>The reference is emptied in every case.</summary>
    [NotBuilt] public bool RecycleAssetObjectProxy(ref AssetGameObjectProxy? obj, string typeName) { obj?.destroy(); obj = null; return false; }
    /// <summary>
    /// Accepts a null reference, and returns false either way.
    /// </summary>
    [NotBuilt] public bool RecycleAssetObjectProxy(ref AvatarAssetGameObjectProxy? obj, string typeName) { obj?.destroy(); obj = null; return false; }
    [NotBuilt] public void Update() { }
    [NotBuilt] public float GetSpace() => 60;
    [NotBuilt] public void ClearPool() { }
    [NotBuilt] public void ClearGameObjectPool() { }
    [NotBuilt] public string getPoolInfo() => "";
    [NotBuilt] public int getAssetCount() => 0;
    [NotBuilt] public void SetUseAssetObjectProxyPool(bool value) { }
    /// <summary>
    /// False comes with a null object, so the caller has to make one itself.
    /// </summary>
    [NotBuilt] public bool GetPoolSceneGameObject(string typeName, out SceneObject? obj) { obj = null; return false; }
    [NotBuilt] public void RecycleSceneGameObject(ref SceneObject? obj, string typeName) { Objects.Destroy(obj); obj = null; }
}
