namespace Engine;

/// <summary>Scenes come from the program's own content or from an open bundle.</summary>
public static class Scenes
{
    /// <summary>Loads and activates inside the call; an unknown scene raises an exception.</summary>
    public static void Load(string path) { }
    /// <summary>Activates by itself unless <see cref="SceneRequest.MayActivate"/> is taken away; an unknown scene raises an exception.</summary>
    public static SceneRequest LoadAsync(string path) => new();

    /// <summary>The last part of the active scene's path.</summary>
    public static string ActiveName => "";
    public static string ActivePath => "";
    /// <summary>Root objects, those that stay across scenes included.</summary>
    public static IReadOnlyList<SceneObject> Roots => [];
    /// <summary>After a scene's objects have been created.</summary>
    public static event Action? Activated { add { } remove { } }
}

/// <summary>Halts at progress 0.9 until activation is allowed, then reports 1.</summary>
public sealed class SceneRequest : Request
{
    internal SceneRequest() { }
    public string Path => "";
    public bool MayActivate { get; set; } = true;
}
