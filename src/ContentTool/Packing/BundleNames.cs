namespace ContentTool;

/// <summary>
/// Tells in which bundle a project file lies: the one that the client's naming rules give for the path and kind it will ask with.
/// </summary>
public static class BundleNames
{
    const string Resources = "Assets/Resources/", SceneRoot = "Assets/Resources/ProjectArt/Scene/";

    public static string Of(string path)
    {
        if (path.StartsWith("Assets/Lua/", StringComparison.Ordinal)) return "lua.ab";
        if (path.StartsWith("Assets/UITexture/", StringComparison.Ordinal)) return File(Picture(path));
        if (path.StartsWith(SceneRoot, StringComparison.Ordinal)) return Scene(path);
        if (!path.StartsWith(Resources, StringComparison.Ordinal)) return File(Up(path));
        var rest = path[Resources.Length..];
        var stem = path[..^Path.GetExtension(path).Length];
        if (rest.StartsWith("Materials/", StringComparison.Ordinal)) return File(Resources + "Materials");
        if (rest.StartsWith("UpdateResources/", StringComparison.Ordinal)) return File(Resources + "UpdateResources");
        if (rest.StartsWith("stream/", StringComparison.Ordinal)) return File(First(path, Resources.Length + "stream/".Length));
        if (rest.StartsWith("Audio/", StringComparison.Ordinal))
            // The search skips ten characters, as the client does: short first folders count as one with the next.
            return File(path.Contains("Music") ? stem : First(path, Resources.Length + 10));
        return Path.GetExtension(path) switch
        {
            ".prefab" => File(Template(stem)),
            ".anim" => File(Clip(path)),
            _ => File(Up(path)),
        };
    }

    static string Template(string stem)
    {
        if (stem.Contains("Animation/Prefabs")) return Up(stem);
        var at = stem.IndexOf("Prefab/UI/", StringComparison.Ordinal);
        return at < 0 ? stem : First(stem, at + "Prefab/UI/".Length);
    }

    static string Clip(string path)
    {
        var folder = Up(path);
        return folder.Contains("animnew") ? Up(folder) : folder;
    }

    // Icon bundles sit one folder deeper.
    static string Picture(string path)
    {
        var folder = First(path, "Assets/UITexture/".Length);
        return folder.Contains("UITexture/Icons") ? First(path, folder.Length + 1) : folder;
    }

    static string Scene(string path)
    {
        var rest = path[SceneRoot.Length..];
        if (rest.EndsWith(".scene", StringComparison.Ordinal)) return ForMap(rest[..^".scene".Length]);
        if (rest.Contains("/camera/")) return File(Up(path));
        return File(First(rest, 0) + "_other");
    }

    /// <summary>The bundle that holds the scene of a map file.</summary>
    public static string ForMap(string map) => map.ToLowerInvariant().Replace(".kerna", "").Replace('/', '@') + "_ab.sab";

    static string Up(string path) => path.LastIndexOf('/') is > 0 and var at ? path[..at] : path;

    /// <summary>The path up to the first "/" at or after a place; the whole path without extension when there is none.</summary>
    static string First(string path, int from) =>
        from < path.Length && path.IndexOf('/', from) is > 0 and var at ? path[..at] : path[..^Path.GetExtension(path).Length];

    static string File(string bundlePath) => bundlePath.Replace(SceneRoot, "").Replace('/', '@').ToLowerInvariant() + ".ab";
}
