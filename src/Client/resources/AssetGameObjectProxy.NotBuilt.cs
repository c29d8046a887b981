/*
 * A handle for one asset in which the methods work on no loaded item: lookups give null, false or
 * a default value, and setters return without effect. Code that uses it must therefore accept null
 * from LoadRes and the getters. LoadRes is virtual, so a derived handle can load in its own way.
 */
namespace Client;

public partial class AssetGameObjectProxy
{
    [NotBuilt] public object? addOnParam;
    [NotBuilt] public Component? appendCom;
    [NotBuilt] public string resPath = "";
    [NotBuilt] public string resPathIn = "";
    [NotBuilt] public string key = "";
    [NotBuilt] public bool isPoolObject;
    /// <summary>
    /// Static, so one count is shared by all handles.
    /// </summary>
    [NotBuilt] public static uint proxyDestroyNum;
    [NotBuilt] public GameAssetSubType assetSubType = GameAssetSubType.AssetSubType_Other;

    [NotBuilt] public static AssetGameObjectProxy Create() => new();
    [NotBuilt] public static AssetGameObjectProxy CreatePoolProxy() => new();

    public delegate void OnAssetGameObjectProxyCreate(AssetGameObjectProxy proxy);

    /// <summary>
    /// Returns null at once and doesn't invoke onAssetProxyCreateIn, so a caller can't rely on the
    /// callback to go on.
    /// </summary>
    [NotBuilt] public virtual object? LoadRes(string pResPath, GameAssetType type, OnAssetGameObjectProxyCreate? onAssetProxyCreateIn = null, string itemName = "", bool justLoadAb = false, bool forceNoAB = false, bool needInstIfPrefabIn = true, GameResProgressPrinter? printer = null, bool isImportRes = true, string? proxyResPath = null, bool loadSyncIfPackageExist = false) => null;
    /// <summary>
    /// False whatever the path and type.
    /// </summary>
    [NotBuilt] public static bool isResDownloaded(string pResPath, GameAssetType type) => false;
    [NotBuilt] public bool nullItemThrowException = true;
    [NotBuilt] public string getResOrAbName() => "";
    [NotBuilt] public AssetBundleHandler? getAssetBundleHandler() => null;
    [NotBuilt] public void destroy() { }
    /// <summary>
    /// Agrees with getAssetItem, which gives null.
    /// </summary>
    [NotBuilt] public bool isLoaded() => false;
    [NotBuilt] public object? getAssetItem() => null;
    [NotBuilt] public SceneObject? getAssetItemAsGameObject() => null;
    [NotBuilt] public SceneObject? getInstObj() => null;
    [NotBuilt] public Transform? getTransform() => null;
    [NotBuilt] public void setAssetSubType(GameAssetSubType subType) { }
    [NotBuilt] public void setGcMark(bool noGc) { }
    /// <summary>
    /// The default is the zero vector, which can't be told from an object that stands at the
    /// origin.
    /// </summary>
    [NotBuilt] public Vector3 getPos() => default;
    [NotBuilt] public void setPos(Vector3 pos) { }
    [NotBuilt] public void setLayerById(int layerId, int excludeId) { }
    [NotBuilt] public void setScale(float scale) { }
    [NotBuilt] public void SetActive(bool active) { }
    [NotBuilt] public bool isActive() => false;
    [NotBuilt] public void setForward(Vector3 dir) { }
    /// <summary>
    /// A zero vector is no direction, so test it before normalizing or dividing by its length.
    /// </summary>
    [NotBuilt] public Vector3 getForward() => default;
    [NotBuilt] public void setRotation(Vector3 rotation) { }
    [NotBuilt] public void lookAtPosition(Vector3 pos) { }
    [NotBuilt] public void enableParticleSystem(bool enable) { }
}
