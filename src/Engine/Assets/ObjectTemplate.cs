namespace Engine;

/// <summary>A tree of objects with typed components, from which instances are made.</summary>
public sealed partial class ObjectTemplate : EngineObject
{
    /// <summary>Reads the text form. Unknown classes, fields and references are logged and left out.</summary>
    public static ObjectTemplate Parse(string text, string source = "") => throw new NotSupportedException();

    /// <summary>A template that copies a live object.</summary>
    public static ObjectTemplate Of(SceneObject live) => throw new NotSupportedException();

    /// <summary>An instance called template name + "(Clone)", complete before any callback.</summary>
    public SceneObject Create(Transform? parent = null, bool keepWorld = false) => throw new NotSupportedException();

    /// <summary>Creates an instance and returns the component of its root.</summary>
    public T Create<T>(Transform? parent = null, bool keepWorld = false) where T : class => Create(parent, keepWorld).GetComponent<T>()!;
}
