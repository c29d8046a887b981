using Client;
using static Client.GameAssetType;

namespace ContentTool;

/// <summary>
/// Tells in which bundle a project file lies: the one that the client's naming rules give for the path and kind it will ask with.
/// </summary>
public static class BundleNames
{
    const string Resources = "Assets/Resources/", SceneRoot = Resources + "ProjectArt/Scene/";

    public static string Of(string path)
    {
        if (Within(path, "Assets/Lua/")) return "lua.ab";
        if (Within(path, SceneRoot) && path.EndsWith(".scene", StringComparison.Ordinal))
            return ABNameGetter.getSceneABPathFromNoAb(path[SceneRoot.Length..^".scene".Length], false);
        // With the item's name too, since files of one name and several kinds lie side by side.
        string bundle = "", item = path;
        ABNameGetter.resourcePathToABPath(path[..^Path.GetExtension(path).Length], ref bundle, ref item, KindOf(path));
        return bundle;
    }

    static GameAssetType KindOf(string path)
    {
        if (Within(path, "Assets/UITexture/")) return GameAsset_SpriteDynamics;
        if (Within(path, SceneRoot)) return path.Contains("/camera/") || path.Contains("/CameraPath/") ? GameAsset_SceneCameraAni : GameAsset_SceneLoadXml;
        if (Within(path, Resources + "Materials/")) return GameAsset_Materials;
        if (Within(path, Resources + "UpdateResources/")) return GameAsset_ZjUpdateResources;
        if (Within(path, Resources + "stream/")) return GameAsset_Stream;
        if (Within(path, Resources + "Audio/")) return GameAsset_AudioClip;
        // All else that lies together is one bundle, as shaders and textures are.
        return Path.GetExtension(path) switch
        {
            ".prefab" => GameAsset_Prefab,
            ".anim" or ".clip" => GameAsset_AvatarAni,
            _ => GameAsset_Texture,
        };
    }

    static bool Within(string path, string folder) => path.StartsWith(folder, StringComparison.Ordinal);
}
