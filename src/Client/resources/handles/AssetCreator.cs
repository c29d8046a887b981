/*
 * Loads one named item from a bundle and keeps the result until it is fetched. LoadAssetAsync
 * starts a request, isCmp and progress tell how far it is, and getData gives the asset;
 * changeToSync gets it at once instead. StoredName and TypeOf turn the asked name and kind into
 * what the bundle understands.
 */
namespace Client;

public delegate void OnAssetItemCreateInHandler(string assetName, object? go);

/// <summary>The making of one item of a bundle.</summary>
public sealed class AssetCreator(AssetBundleHandler handler, string assetName, GameAssetType assettype, OnAssetItemCreateInHandler onCreate)
{
    public readonly string assetName = assetName;
    public readonly OnAssetItemCreateInHandler onCreate = onCreate;

    /// <summary>
    /// Taken once at construction, so a bundle that the handler gets later isn't seen here.
    /// </summary>
    readonly BundleFile? assetBundle = handler.assetBundle;
    AssetRequest? assetBundleRequest;
    /// <summary>
    /// Set only by changeToSync, and preferred to the result of the request.
    /// </summary>
    object? assetObj;

    /// <summary>
    /// The kind isn't compared: the same name asked for as another kind matches too.
    /// </summary>
    public bool isAssetName(AssetBundleHandler ab, string assetname) => ReferenceEquals(ab, handler) && assetName == assetname;

    /// <summary>Also when the bundle was closed meanwhile: nothing comes then, and the next one has its turn.</summary>
    public bool isCmp() => assetObj != null || assetBundle is not { Closed: false } || assetBundleRequest is { Done: true };

    public float progress() => assetBundleRequest?.Progress ?? 0;
    /// <summary>
    /// Null while the request runs, but also when it ended without an asset, so isCmp has to tell
    /// the two apart.
    /// </summary>
    public object? getData() => assetObj ?? (assetBundleRequest is { Done: true } request ? request.Asset : null);

    public void LoadAssetAsync()
    {
        // With a closed bundle no request starts; isCmp is then true and getData null.
        if (assetBundle is { Closed: false }) assetBundleRequest = assetBundle.LoadAsync(StoredName(assetBundle, assetName), TypeOf(assettype));
    }

    public void changeToSync()
    {
        // An unfinished item implies an open bundle, which makes the null-forgiving access valid.
        if (!isCmp()) assetObj = load(assetBundle!, assetName, assettype);
    }

    public static object? load(BundleFile bundle, string name, GameAssetType type)
    {
        // "ui/icon.tga" becomes "ui/icon" if the bundle lacks the full name. In "v1.2/icon" the
        // dot lies before the slash, so nothing is cut.
        name = StoredName(bundle, name);
        // Only kinds without an engine type of their own get the second try as bytes; a missing
        // Material stays null.
        return bundle.Load(name, TypeOf(type)) ?? (TypeOf(type) == typeof(object) ? bundle.Load<byte[]>(name) : null);
    }

    /// <summary>Names end as the kind's usual files do (".tga", ".anim"); the file in the bundle may have another format.</summary>
    public static string StoredName(BundleFile bundle, string name) =>
        bundle.Contains(name) || name.LastIndexOf('.') is var dot && dot <= name.LastIndexOf('/') ? name : name[..dot];

    /// <summary>What a kind of resource is in the engine.</summary>
    public static Type TypeOf(GameAssetType type) => type switch
    {
        GameAssetType.GameAsset_Avatar or GameAssetType.GameAsset_Prefab or GameAssetType.GameAsset_ScenePrefab
            or GameAssetType.GameAsset_SceneCameraAni => typeof(ObjectTemplate),
        GameAssetType.GameAsset_AvatarAni or GameAssetType.GameAsset_UIBgAni => typeof(AnimationClip),
        GameAssetType.GameAsset_AudioClip => typeof(SoundClip),
        GameAssetType.GameAsset_Materials => typeof(Material),
        GameAssetType.GameAsset_Shader => typeof(Shader),
        GameAssetType.GameAsset_Font => typeof(Font),
        GameAssetType.GameAsset_SceneLightMap => typeof(PreDataLightmapScriptObject),
        GameAssetType.GameAsset_SpriteDynamics => typeof(Sprite),
        GameAssetType.GameAsset_Texture => typeof(Texture),
        GameAssetType.GameAsset_Stream or GameAssetType.GameAsset_SceneLoadXml or GameAssetType.GameAsset_ZjUpdateResources
            or GameAssetType.GameAsset_Lua => typeof(byte[]),
        _ => typeof(object),
    };
}
