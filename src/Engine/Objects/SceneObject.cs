using System.Diagnostics.CodeAnalysis;

namespace Engine;

public sealed partial class SceneObject : EngineObject
{
    public SceneObject(string name = "Object") { Name = name; Transform = new Transform(); }

    /// <summary>A transform class among the components (RectNode) becomes the object's transform.</summary>
    public SceneObject(string name, params Type[] components) : this(name) { }

    public bool Active { get; set; } = true;
    public bool ActiveInScene => Active;
    public int Layer { get; set; }
    public string Tag { get; set; } = "";
    public bool Static { get; set; }
    public Transform Transform { get; private set; }
    /// <summary>Survives scene loads.</summary>
    public bool Stays { get; internal set; }

    public T AddComponent<T>() where T : Component => (T)AddComponent(typeof(T));
    public Component AddComponent(Type type) => throw new NotImplementedException();
    /// <summary>By registered class name; null and an error when there is no such class.</summary>
    public Component? AddComponent(string className) => null;

    /// <summary>T may be a class, a base class or an interface.</summary>
    public T? GetComponent<T>() where T : class => null;
    public Component? GetComponent(Type type) => null;
    public Component? GetComponent(string className) => null;
    public bool TryGet<T>([NotNullWhen(true)] out T? component) where T : class => (component = GetComponent<T>()) != null;
    public T GetOrAdd<T>() where T : Component => GetComponent<T>() ?? AddComponent<T>();
    public T[] GetComponents<T>() where T : class => [];
    public void GetComponents<T>(List<T> into) where T : class { }

    /// <summary>Starts with the object itself, goes depth first and skips inactive objects unless asked.</summary>
    public T? FindBelow<T>(bool withInactive = false) where T : class => null;
    public Component? FindBelow(Type type, bool withInactive = false) => null;
    public T[] FindAllBelow<T>(bool withInactive = false) where T : class => [];
    public Component[] FindAllBelow(Type type, bool withInactive = false) => [];
    public void FindAllBelow<T>(List<T> into, bool withInactive = false) where T : class { }
    /// <summary>The object itself and its ancestors, active or not.</summary>
    public T? FindAbove<T>() where T : class => null;
    public Component? FindAbove(Type type) => null;

    /// <summary>By name, or by path from a root; active objects only unless asked, the oldest first.</summary>
    public static SceneObject? Find(string nameOrPath, bool withInactive = false) => null;
    public static SceneObject? FindWithTag(string tag) => null;

    /// <summary>Calls a method by name, public or not, on all components of this object.</summary>
    public bool Tell(string method, object? argument = null, bool mustBeHeard = false) => false;

    /// <summary>Sets the layer here and on everything below.</summary>
    public void SetLayerBelow(int layer) { }
}
