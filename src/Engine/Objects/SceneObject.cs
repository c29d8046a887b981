using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>A node of the scene: a transform, other components, and what stands below it.</summary>
public sealed partial class SceneObject : EngineObject
{
    internal readonly List<Component> Components = new(4);
    int layer;

    public SceneObject(string name = "Object") : this(null, name, null, false) { }

    /// <summary>A transform class among the components (RectNode) becomes the object's transform.</summary>
    public SceneObject(string name, params Type[] components)
        : this(Array.Find(components, static t => t.IsSubclassOf(typeof(Transform))), name, null, false)
    {
        foreach (var type in components)
            if (!typeof(Transform).IsAssignableFrom(type)) AddComponent(type);
    }

    /// <summary>
    /// For builders of whole trees. While the root is suspended nothing below it is active, so no callback runs;
    /// <see cref="Resume"/> then awakes the tree.
    /// </summary>
    internal static SceneObject Build(string name, Type? transform, Transform? parent, bool suspended = false) => new(transform, name, parent, suspended);

    SceneObject(Type? transform, string name, Transform? parent, bool suspended)
    {
        Name = name;
        this.suspended = suspended;
        Transform = transform == null || transform == typeof(Transform) ? new Transform() : (Transform)Activator.CreateInstance(transform, true)!;
        Transform.Owner = this;
        Components.Add(Transform);
        ActiveInScene = !suspended && (parent is null || parent.Owner.ActiveInScene);
        Transform.Enter(parent);
        Runtime.Current.World.Add(this);
        if (!ActiveInScene) return;
        Transform.Create();
        Transform.Refresh();
    }

    public Transform Transform { get; private set; }
    public string Tag { get; set; } = "";
    public bool Static { get; set; }
    /// <summary>A root that survives scene loads.</summary>
    public bool Stays { get; internal set; }

    public int Layer
    {
        get => layer;
        set
        {
            if ((uint)value >= Layers.Count) throw new ArgumentOutOfRangeException(nameof(value), value, "A layer is a number from 0 to 31.");
            layer = value;
        }
    }

    /// <summary>Sets the layer here and on everything below.</summary>
    public void SetLayerBelow(int layer)
    {
        Layer = layer;
        var children = Transform.ChildList;
        for (var i = 0; i < children.Count; i++) children[i].Owner.SetLayerBelow(layer);
    }

    /// <summary>The names from the root to here, "a/b/c".</summary>
    public string Path
    {
        get
        {
            var path = Name;
            for (var t = Transform.ParentNode; t is not null; t = t.ParentNode) path = t.Owner.Name + "/" + path;
            return path;
        }
    }

    public T AddComponent<T>() where T : Component => (T)AddComponent(typeof(T));

    public Component AddComponent(Type type)
    {
        if (Gone) throw new InvalidOperationException($"{Name} is destroyed; {type.Name} can't be added.");
        if (!typeof(Component).IsAssignableFrom(type) || type.IsAbstract) throw new ArgumentException($"{type.Name} is no component class.");
        if (typeof(Transform).IsAssignableFrom(type)) return ReplaceTransform(type);
        foreach (var needed in ComponentClass.Of(type).Needed)
            if (GetComponent(needed) is null) AddComponent(needed);
        var c = (Component)Activator.CreateInstance(type, true)!;
        c.Owner = this;
        Components.Add(c);
        if (!ActiveInScene) return c;
        c.Create();
        if (c.Created) c.Refresh();
        return c;
    }

    /// <summary>By registered class name; null and an error when there is no such class.</summary>
    public Component? AddComponent(string className)
    {
        if (ComponentTypes.TryGet(className, out var type)) return AddComponent(type);
        EngineLog.Error($"No component class is registered as \"{className}\" (for {Path}).");
        return null;
    }

    Transform ReplaceTransform(Type type)
    {
        if (type.IsInstanceOfType(Transform)) return Transform;
        var old = Transform;
        var next = (Transform)Activator.CreateInstance(type, true)!;
        next.Owner = this;
        Components[0] = next;
        Transform = next;
        next.TakeOver(old);
        old.Gone = old.EndedAlone = old.Removed = true;
        if (!ActiveInScene) return next;
        next.Create();
        next.Refresh();
        return next;
    }

    // Whoever still works with a dying object finds its components as before; only what was destroyed by itself is absent.
    internal bool Has(Component c) => !c.Gone || (Gone && !c.EndedAlone);

    /// <summary>T may be a class, a base class or an interface.</summary>
    public T? GetComponent<T>() where T : class
    {
        foreach (var c in Components)
            if (c is T found && Has(c)) return found;
        return null;
    }

    public Component? GetComponent(Type type)
    {
        foreach (var c in Components)
            if (type.IsInstanceOfType(c) && Has(c)) return c;
        return null;
    }

    public Component? GetComponent(string className) => ComponentTypes.TryGet(className, out var type) ? GetComponent(type) : null;

    public bool TryGet<T>([NotNullWhen(true)] out T? component) where T : class => (component = GetComponent<T>()) is not null;
    public T GetOrAdd<T>() where T : Component => GetComponent<T>() ?? AddComponent<T>();

    public T[] GetComponents<T>() where T : class
    {
        var found = new List<T>();
        GetComponents(found);
        return [.. found];
    }

    public void GetComponents<T>(List<T> into) where T : class
    {
        foreach (var c in Components)
            if (c is T found && Has(c)) into.Add(found);
    }
}
