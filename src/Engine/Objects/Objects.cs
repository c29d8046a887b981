namespace Engine;

/// <summary>Acts on whole objects, components and assets.</summary>
public static class Objects
{
    /// <summary>Makes x absent at once; its last callbacks and the removal follow at the end of the frame.</summary>
    public static void Destroy(EngineObject? x) { }
    public static void Destroy(EngineObject? x, float seconds) { }
    /// <summary>Like Destroy, but the callbacks and the removal happen inside the call.</summary>
    public static void DestroyNow(EngineObject? x) { }
    /// <summary>Marks a root object to survive scene loads.</summary>
    public static void Stay(SceneObject x) { }
    /// <summary>A copy of a live object, named "name(Clone)", complete before any callback.</summary>
    public static SceneObject Clone(SceneObject original, Transform? parent = null, bool keepWorld = false) => original;
    public static T Clone<T>(T original, Transform? parent = null, bool keepWorld = false) where T : Component => original;

    /// <summary>The oldest component of that class on an active object.</summary>
    public static T? FindAny<T>() where T : class => null;
    public static T[] FindAll<T>(bool withInactive = false) where T : class => [];
}
