namespace Client;

/// <summary>
/// How controllers, cells and scripts look up the parts of a template. A missing part is said once for each window and path; what a template
/// may leave out is asked for with the word "Optional". The content tool's check opens every window and fails on what is said here.
/// </summary>
[LuaVisible]
public static class Parts
{
    static readonly HashSet<string> said = [];

    /// <summary>The object at a path below.</summary>
    public static SceneObject? Part(this Component below, string path) => below.OptionalPart(path) ?? Missing(below, path, "");

    [LuaHidden] public static SceneObject? Part(this SceneObject below, string path) => below.Transform.Part(path);

    /// <summary>The component of the object at a path below.</summary>
    [LuaHidden]
    public static T? Part<T>(this Component below, string path) where T : Component
    {
        if (below.Part(path) is not { } found) return null;
        if (found.GetComponent<T>() is { } part) return part;
        Missing(below, path, typeof(T).Name);
        return null;
    }

    [LuaHidden] public static T? Part<T>(this SceneObject below, string path) where T : Component => below.Transform.Part<T>(path);

    /// <summary>The same for scripts, which name the component's class.</summary>
    public static Component? PartOf(Component below, string path, string type)
    {
        if (below.Part(path) is not { } found) return null;
        if (found.GetComponent(type) is { } part) return part;
        Missing(below, path, type);
        return null;
    }

    public static SceneObject? OptionalPart(this Component below, string path) => below.Transform.Find(path).OrNull()?.Owner;
    [LuaHidden] public static T? OptionalPart<T>(this Component below, string path) where T : Component => below.OptionalPart(path)?.GetComponent<T>();

    static SceneObject? Missing(Component below, string path, string type)
    {
        var window = below.Transform;
        while (window.Parent is { } parent && window.GetComponent<UIBehaviour>() == null)
        {
            path = window.Name + "/" + path;
            window = parent;
        }
        var controller = window.GetComponent<UIBehaviour>();
        var name = controller is UIControllerBase { uiName.Length: > 0 } known ? known.uiName : window.Name;
        var by = controller == null ? "" : $" ({(controller.scriptName.Length > 0 ? controller.scriptName : controller.GetType().Name)})";
        var text = $"{name}{by} has no {(type.Length > 0 ? type + " at" : "part")} \"{path}\"".Replace("(Clone)", "");
        if (said.Add(text)) EngineLog.Error(text);
        return null;
    }
}
