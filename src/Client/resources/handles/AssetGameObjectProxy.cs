namespace Client;

/// <summary>
/// The handle that game code and scripts hold for one asset, and for the object made from it. It is made, loaded once, and
/// gives everything back when it is destroyed; after that it can be loaded again.
/// </summary>
[LuaVisible]
public partial class AssetGameObjectProxy
{
    public delegate void OnAssetGameObjectProxyCreate(AssetGameObjectProxy proxy);
    public delegate void OnCreate1(AssetGameObjectProxy go, string key);

    /// <summary>Handles that were made and not yet destroyed.</summary>
    public static uint proxyDestroyNum;

    public SceneObject? instObject;
    /// <summary>The name of the item in its bundle.</summary>
    public string assetItemKey = "";
    public bool needInstIfPrefab;
    public bool instancetest;
    public bool instancetestDestory;
    /// <summary>The holder's own data.</summary>
    public object? addOnParam;
    /// <summary>A window's controller.</summary>
    public Component? appendCom;
    /// <summary>The path that was asked for, completed; and as it came, which is the key of the pools.</summary>
    public string resPath = "", resPathIn = "";
    /// <summary>A substitute was tried, because the package is not on the device.</summary>
    public bool isUseProxyRes;
    /// <summary>A second callback, for scripts; called once with <see cref="key"/>.</summary>
    public OnCreate1? onCreateFun1;
    public string key = "";
    public bool isPoolObject;
    /// <summary>A missing item is an error.</summary>
    public bool nullItemThrowException = true;
    public float intoPoolTime;

    [LuaHidden] public GameAssetSubType assetSubType = GameAssetSubType.AssetSubType_Other;

    GameAssetType assetType;
    AssetGameObject? resOrAbObj;
    OnAssetGameObjectProxyCreate? onAssetProxyCreate;
    bool isDestoryed;

    [LuaHidden] public AssetGameObjectProxy() => proxyDestroyNum++;

    public static AssetGameObjectProxy Create() => new();
    public static AssetGameObjectProxy CreatePoolProxy() => new() { isPoolObject = true };

    public bool isLoaded() => resOrAbObj?.isItemLoaded(assetItemKey) == true;

    /// <summary>The instance, else the item.</summary>
    public object? getAssetItem() => instObject.OrNull() ?? resOrAbObj?.getAssetItem(assetItemKey);

    public bool hasAssetItem(string itemname) => instObject.Alive() || resOrAbObj?.containAssetItem(itemname) == true;
    public SceneObject? getAssetItemAsGameObject() => getAssetItem() as SceneObject;
    public SceneObject? getInstObj() => instObject.OrNull();
    public Transform? getTransform() => instObject.OrNull()?.Transform;
    public AssetGameObject? getResOrAb() => resOrAbObj;
    public string getResOrAbName() => resOrAbObj?.getABOrResName() ?? "";
    public AssetBundleHandler? getAssetBundleHandler() => resOrAbObj?.assetBundle;

    /// <summary>Unloads the bundle as soon as nobody holds it.</summary>
    public void setGcMark(bool noGc)
    {
        if (resOrAbObj != null) resOrAbObj.noGc = noGc;
    }

    public void setAssetSubType(GameAssetSubType subType) => assetSubType = subType;

    [LuaHidden] public void changeToSync() => Util.LogError("deprated this interface:" + resPath);

    /// <summary>Gives everything back. No callback comes afterwards.</summary>
    public void destroy()
    {
        if (!isDestoryed)
        {
            isDestoryed = true;
            proxyDestroyNum--;
        }
        if (instObject.Alive())
        {
            Objects.Destroy(instObject);
            instancetestDestory = true;
        }
        instObject = null;
        onCreateFun1 = null;
        onAssetProxyCreate = null;
        appendCom = null;
        removeSubPackageLoadEvent();
        if (resOrAbObj is not { } entry) return;
        resOrAbObj = null;
        entry.removeResOrABLoadCallBack(onAssetGameObjectLoaded);
        entry.removeItemLoadCallback(assetItemKey, onAssetGameObjectItemLoaded);
        entry.decRef();
    }
}
