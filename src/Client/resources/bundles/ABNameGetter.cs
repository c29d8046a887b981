namespace Client;

/// <summary>
/// Turns a resource path and its kind into the name of the bundle file that holds the resource and its name inside. The
/// content build and the version files use the same names.
/// </summary>
public static class ABNameGetter
{
    const string Resources = "Assets/Resources/", SceneRoot = "Assets/Resources/ProjectArt/Scene/", WrongPath = "文件路径错误";

    // The kind stays out of the key: a path means one resource.
    static readonly Dictionary<(string Path, string Item), (string Bundle, string Item)> namePairs = [];

    /// <summary>An item name that comes in is completed; an empty one is derived from the path.</summary>
    public static void resourcePathToABPath(string path, ref string abpath, ref string assetname, GameAssetType assetType)
    {
        var key = (path, assetname ?? "");
        if (!namePairs.TryGetValue(key, out var names)) namePairs.Add(key, names = NameOf(path, key.Item2, assetType));
        (abpath, assetname) = names;
    }

    public static void clearNamePathCache() => namePairs.Clear();

    static (string, string) NameOf(string path, string item, GameAssetType type)
    {
        var (bundle, named) = type switch
        {
            GameAssetType.GameAsset_AvatarAni => (Prefixed(ClipFolder(path)), Ending(path, item, ".anim")),
            GameAssetType.GameAsset_UIBgAni => (Prefixed(Folder(path)), Ending(path, item, ".anim")),
            GameAssetType.GameAsset_Prefab => Within(TemplateBundle(path), item),
            GameAssetType.GameAsset_AudioClip => Sound(path, item),
            GameAssetType.GameAsset_Materials => (Resources + "Materials", Prefixed(item.Length > 0 ? item : path + ".mat")),
            GameAssetType.GameAsset_SceneCameraAni => (Prefixed(Folder(path)), Ending(path, item, ".prefab")),
            GameAssetType.GameAsset_Shader => (Prefixed(Folder(path)), MaybeEnding(path, item, ".shader")),
            GameAssetType.GameAsset_Texture => (Prefixed(Folder(path)), MaybeEnding(path, item, ".tga")),
            GameAssetType.GameAsset_Font => (UpTo(Prefixed(path), Resources.Length), Prefixed(item.Length > 0 ? item : path + ".fontsettings")),
            GameAssetType.GameAsset_SceneLoadXml => SceneData(path, item, ".xml"),
            GameAssetType.GameAsset_SceneLightMap => SceneData(path, item, ".asset"),
            GameAssetType.GameAsset_ScenePrefab => SceneData(path, item, ".prefab"),
            GameAssetType.GameAsset_Stream => Stream(path, item),
            GameAssetType.GameAsset_SpriteDynamics => Picture(path, item),
            GameAssetType.GameAsset_ZjUpdateResources => UpdateResource(path, item),
            _ => Within(path, item),
        };
        if (named.Length == 0) named = Prefixed(type is GameAssetType.GameAsset_Avatar or GameAssetType.GameAsset_Prefab ? path + ".prefab" : path);
        return (FileName(bundle), named);
    }

    static string FileName(string bundle) => bundle.Replace(SceneRoot, "").Replace('/', '@').ToLowerInvariant() + ".ab";
    static string Prefixed(string path) => path.Contains(Resources) ? path : Resources + path;
    static string Folder(string path) => path.LastIndexOf('/') is > 0 and var at ? path[..at] : path;

    /// <summary>The path before the first "/" from a place on. A path that ends earlier is a bundle of its own.</summary>
    static string UpTo(string path, int from) =>
        from < path.Length && path.IndexOf('/', from) is > 0 and var at ? path[..at] : path[..^Path.GetExtension(path).Length];

    static string Ending(string path, string item, string extension) => Prefixed(item.Length > 0 ? item : path) + extension;

    static string MaybeEnding(string path, string item, string extension)
    {
        var named = Prefixed(item.Length > 0 ? item : path);
        return named.Contains(extension) ? named : named + extension;
    }

    /// <summary>An item that doesn't name its bundle's folder lies in it.</summary>
    static (string, string) Within(string bundle, string item)
    {
        bundle = Prefixed(bundle);
        return (bundle, item.Length == 0 || item.Contains(bundle) ? item : $"{bundle}/{item}");
    }

    static string ClipFolder(string path)
    {
        var clips = Folder(path);
        return clips.Contains("animnew") ? Folder(clips) : clips;
    }

    // Each folder of windows is one bundle, any other template has its own.
    static string TemplateBundle(string path)
    {
        if (path.Contains("Animation/Prefabs")) return Folder(path);
        var at = path.IndexOf("Prefab/UI/", StringComparison.Ordinal);
        return at < 0 ? path : UpTo(path, at + "Prefab/UI/".Length);
    }

    static (string, string) Sound(string path, string item)
    {
        var full = Prefixed(path);
        var at = full.IndexOf("Audio/", StringComparison.Ordinal);
        if (at < 0) return (path, item.Length > 0 ? item : full);
        if (full.Contains("Music")) return (full, full + ".ogg");
        // Ten characters on, not six: a short first folder counts as one with the next.
        var bundle = UpTo(full, at + 10);
        return Within(bundle, item.Length > 0 ? item : full + ".ogg");
    }

    static (string, string) SceneData(string path, string item, string extension)
    {
        var named = item.Length > 0 ? item : path;
        if (!named.Contains(SceneRoot)) named = SceneRoot + named;
        return (UpTo(path.Replace(SceneRoot, ""), 0) + "_other", named + extension);
    }

    static (string, string) Stream(string path, string item)
    {
        var at = path.IndexOf("stream/", StringComparison.Ordinal);
        var end = at < 0 ? -1 : path.IndexOf('/', at + "stream/".Length);
        if (end < 0) return Wrong(WrongPath, path, item);
        var bundle = path[..end];
        if (item.Length == 0)
            item = path[(end + 1)..] + (bundle.Contains("xml") ? ".xml" : bundle.Contains("binary") ? ".bytes" : bundle.Contains("json") ? ".json" : "");
        return Within(bundle, item);
    }

    // Pictures lie outside the resources folder, icons one folder deeper than the others.
    static (string, string) Picture(string path, string item)
    {
        var at = path.IndexOf("UITexture/", StringComparison.Ordinal);
        if (at < 0) return Wrong(WrongPath + path, path, item);
        var bundle = UpTo(path, at + "UITexture/".Length);
        if (bundle.Contains("UITexture/Icons", StringComparison.OrdinalIgnoreCase)) bundle = UpTo(path, bundle.Length + 1);
        if (!bundle.Contains("Assets/")) bundle = "Assets/" + bundle;
        return (bundle, item.Length > 0 ? item : path.Contains("Assets/") ? path : "Assets/" + path);
    }

    static (string, string) UpdateResource(string path, string item)
    {
        var at = path.IndexOf("UpdateResources/", StringComparison.Ordinal);
        if (at < 0) return Wrong(WrongPath, path, item);
        var end = at + "UpdateResources".Length;
        return Within(path[..end], item.Length > 0 ? item : path[(end + 1)..] + ".bytes");
    }

    static (string, string) Wrong(string error, string path, string item)
    {
        Util.LogError(error);
        return (path, item);
    }

    /// <summary>The bundle with the scene of a map file.</summary>
    public static string getSceneABPathFromNoAb(string mapname, bool withOs) =>
        mapname.ToLowerInvariant().Replace(".kerna", "").Replace('/', '@') + "_ab.sab";

    /// <summary>Where a map's light maps lie; only the first village has them in a folder of their own.</summary>
    public static string getSceneLmFullPath(string mapFilePath) =>
        mapFilePath.Contains("Novice_village") && mapFilePath.LastIndexOf('/') is >= 0 and var at ? mapFilePath[..at] + "/myPrefabs/lm" : "";

    /// <summary>The list of what a map loads only near the player; the old field alone has one.</summary>
    public static string getSceneXmlFullPath(string mapFilePath) =>
        mapFilePath.EndsWith("/novice_village_01", StringComparison.Ordinal) ? SceneRoot + mapFilePath[..mapFilePath.LastIndexOf('/')] + "/myPrefabs/scene" : "";
}
