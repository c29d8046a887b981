namespace Client;

/// <summary>Runs the routines of loads without bundles.</summary>
public sealed class ResourcesLoadManager : Component
{
    static ResourcesLoadManager? instance;

    public static ResourcesLoadManager getInstance() => instance.OrNull() ?? (instance = create<ResourcesLoadManager>());

    /// <summary>A component on an object of its own, which survives all scene loads.</summary>
    public static T create<T>() where T : Component
    {
        var node = new SceneObject(typeof(T).Name);
        Objects.Stay(node);
        return node.AddComponent<T>();
    }
}
