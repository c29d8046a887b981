/*
 * LoadRes turns a path and an asset type into an item and, for a template, also makes a scene
 * object from it. The position, layer, scale and visibility methods work on that instance alone
 * and do nothing without one. The fields item and instObject carry the state between calls, and
 * destroy empties both so that the handle can load again. Access to the instance goes through
 * Alive or OrNull, so one destroyed elsewhere counts as absent.
 */
namespace Client;

/// <summary>
/// The handle that game code holds for one asset, and for the object made from it. Templates, texts and pictures come
/// from the mounted project folder; bundles, packages and the pools' bookkeeping are not built yet.
/// </summary>
[LuaVisible]
public partial class AssetGameObjectProxy
{
    public delegate void OnAssetGameObjectProxyCreate(AssetGameObjectProxy proxy);

    public object? addOnParam;
    public Component? appendCom;
    /// <summary>
    /// The path as looked up, with any folder put in front. An avatar asked for as "wolf" gives
    /// "ProjectArt/Creatures/wolf" here and "wolf" in resPathIn.
    /// </summary>
    public string resPath = "";
    public string resPathIn = "";
    public string key = "";
    public bool isPoolObject;
    /// <summary>Shows the model that stands in while the real one loads.</summary>
    [NotBuilt] public bool isUseProxyRes;
    /// <summary>
    /// Decides whether a failed lookup is logged as an error. LoadRes itself throws nothing for it.
    /// </summary>
    public bool nullItemThrowException = true;
    /// <summary>
    /// Goes up by one in Create, and destroy doesn't change it.
    /// </summary>
    public static uint proxyDestroyNum;
    [LuaHidden] public GameAssetSubType assetSubType = GameAssetSubType.AssetSubType_Other;

    /// <summary>
    /// Not null means the handle is taken: LoadRes then loads nothing more until destroy.
    /// </summary>
    object? item;
    /// <summary>
    /// Belongs to this handle, and destroy destroys it.
    /// </summary>
    SceneObject? instObject;

    public static AssetGameObjectProxy Create()
    {
        proxyDestroyNum++;
        return new AssetGameObjectProxy();
    }

    public static AssetGameObjectProxy CreatePoolProxy()
    {
        // Made through Create so that it is counted as well.
        var proxy = Create();
        proxy.isPoolObject = true;
        return proxy;
    }

    /// <summary>The instance, else the item. A callback is called inside the call.</summary>
    [NotBuilt]
    public virtual object? LoadRes(string pResPath, GameAssetType type, OnAssetGameObjectProxyCreate? onAssetProxyCreateIn = null,
        string itemName = "", bool justLoadAb = false, bool forceNoAB = false, bool needInstIfPrefabIn = true,
        GameResProgressPrinter? printer = null, bool isImportRes = true, string? proxyResPath = null, bool loadSyncIfPackageExist = false)
    {
        // Neither this return nor the one for a taken handle invokes the callback.
        if (string.IsNullOrEmpty(pResPath)) return null;
        if (item != null)
        {
            // Contains rather than equality, since resPath may have the creature folder in front.
            // A different path is only logged, and the caller still gets the old asset.
            if (!resPath.Contains(pResPath)) EngineLog.Error("同一个proxy,两次assetItem不同,请先释放原来的" + resPath + "---" + pResPath);
            return getAssetItem();
        }
        resPathIn = pResPath;
        // The pattern binds tighter than &&, so the ProjectArt test applies to both types. A path
        // that already has the folder doesn't get it twice.
        if (type is GameAssetType.GameAsset_Avatar or GameAssetType.GameAsset_AvatarAni && !pResPath.Contains("ProjectArt"))
            pResPath = "ProjectArt/Creatures/" + pResPath;
        resPath = pResPath;
        item = Assets.Find("Assets/Resources/" + pResPath, kindOf(type));
        if (item == null && nullItemThrowException) EngineLog.Error("load " + pResPath + "失败");
        // Other kinds of asset, and templates loaded with needInstIfPrefabIn false, leave
        // instObject null.
        if (item is ObjectTemplate template && needInstIfPrefabIn) instObject = template.Create();
        // Runs after the fields are set, and also after a failed lookup, so the callback has to
        // check isLoaded.
        onAssetProxyCreateIn?.Invoke(this);
        return getAssetItem();
    }

    /// <summary>
    /// Only the types mapped to ObjectTemplate can lead to an instance in LoadRes. A type not
    /// listed is looked up as raw bytes.
    /// </summary>
    static Type kindOf(GameAssetType type) => type switch
    {
        GameAssetType.GameAsset_Avatar or GameAssetType.GameAsset_Prefab or GameAssetType.GameAsset_ScenePrefab
            or GameAssetType.GameAsset_SceneCameraAni => typeof(ObjectTemplate),
        GameAssetType.GameAsset_SpriteDynamics => typeof(Sprite),
        GameAssetType.GameAsset_Texture => typeof(Texture),
        GameAssetType.GameAsset_Materials => typeof(Material),
        GameAssetType.GameAsset_Shader => typeof(Shader),
        GameAssetType.GameAsset_Font => typeof(Font),
        GameAssetType.GameAsset_AudioClip => typeof(SoundClip),
        GameAssetType.GameAsset_AvatarAni => typeof(AnimationClip),
        _ => typeof(byte[]),
    };

    /// <summary>
    /// Depends on the bundle setting alone, not on the path or type.
    /// </summary>
    [NotBuilt] public static bool isResDownloaded(string pResPath, GameAssetType type) => !AppConst.useABModel;
    [NotBuilt] public string getResOrAbName() => "";
    [NotBuilt] public AssetBundleHandler? getAssetBundleHandler() => null;
    [NotBuilt] public void setGcMark(bool noGc) { }

    /// <summary>
    /// The instance is destroyed, while the item is only let go. resPath, resPathIn and addOnParam
    /// keep their last values.
    /// </summary>
    public void destroy()
    {
        if (instObject.Alive()) Objects.Destroy(instObject);
        instObject = null;
        item = null;
        appendCom = null;
    }

    /// <summary>
    /// Goes by the item, so it stays true when the instance has been destroyed elsewhere.
    /// </summary>
    public bool isLoaded() => item != null;
    /// <summary>
    /// For a template whose instance is gone, this falls back to the template itself.
    /// </summary>
    public object? getAssetItem() => instObject.OrNull() ?? item;
    public SceneObject? getAssetItemAsGameObject() => instObject.OrNull();
    public SceneObject? getInstObj() => instObject.OrNull();
    public Transform? getTransform() => instObject.OrNull()?.Transform;
    public void setAssetSubType(GameAssetSubType subType) => assetSubType = subType;

    /// <summary>
    /// Without an instance the result is the zero vector, the same as for an object at the origin.
    /// </summary>
    public Vector3 getPos() => getTransform()?.Position ?? default;

    public void setPos(Vector3 pos)
    {
        if (getTransform() is { } t) t.Position = pos;
    }

    public void setLayerById(int layerId, int excludeId)
    {
        // Layer 0 means no change, so this method can't move an object to layer 0.
        if (layerId != 0 && instObject.Alive()) setChildLayerId(instObject, layerId, excludeId);
    }

    public void setChildLayerId(SceneObject obj, int layerId, int exludeId)
    {
        // Ends the whole branch, not just this object. With layerId 5 and exludeId 8, a child on
        // layer 8 keeps it, and its own children aren't visited.
        if (layerId != exludeId && obj.Layer == exludeId) return;
        obj.Layer = layerId;
        foreach (var child in obj.Transform.Children) setChildLayerId(child.Owner, layerId, exludeId);
    }

    public void setScale(float scale)
    {
        // One factor for all three axes, which replaces the earlier scale.
        if (getTransform() is { } t) t.LocalScale = new Vector3(scale);
    }

    public void SetActive(bool active)
    {
        // Assigns only on a real change.
        if (instObject.Alive() && instObject.Active != active) instObject.Active = active;
    }

    public bool isActive() => instObject.Alive() && instObject.Active;

    public void setForward(Vector3 dir)
    {
        // The zero vector has no heading, so it is ignored.
        if (dir != default && getTransform() is { } t) t.Forward = dir;
    }

    public Vector3 getForward() => getTransform()?.Forward ?? default;

    public void setRotation(Vector3 rotation)
    {
        // The angles are added to the local ones instead of replacing them: 90 about an axis with
        // a local 30 assigns 120.
        if (getTransform() is { } t) t.Euler = rotation + t.LocalEuler;
    }

    public void lookAtPosition(Vector3 pos) => getTransform()?.LookAt(pos);

    [NotBuilt] public void enableParticleSystem(bool enable) { }
}
