namespace Engine;

/// <summary>Acts on whole objects, components and assets.</summary>
public static class Objects
{
    /// <summary>Copies a live tree: fields, references inside the tree, layout. The result is complete before any callback.</summary>
    internal static Func<SceneObject, Transform?, bool, SceneObject>? Cloner { get; set; }

    /// <summary>Makes x absent at once; its last callbacks and the removal follow at the end of the frame.</summary>
    public static void Destroy(EngineObject? x)
    {
        if (x.Alive()) Runtime.Current.World.Destroy(x);
    }

    /// <summary>After seconds of scaled time.</summary>
    public static void Destroy(EngineObject? x, float seconds)
    {
        if (!x.Alive()) return;
        if (seconds <= 0) Destroy(x);
        else Runtime.Current.Calls.AddDestruction(x, seconds);
    }

    /// <summary>Like Destroy, but the callbacks and the removal happen inside the call.</summary>
    public static void DestroyNow(EngineObject? x)
    {
        if (!x.Alive()) return;
        var world = Runtime.Current.World;
        world.Destroy(x);
        if (x.Gone) world.Finish(x);
    }

    /// <summary>Lets the object's root survive scene loads.</summary>
    public static void Stay(SceneObject x) => x.Transform.Root.Owner.Stays = true;

    /// <summary>A copy of a live object, named "name(Clone)", complete before any callback.</summary>
    public static SceneObject Clone(SceneObject original, Transform? parent = null, bool keepWorld = false) =>
        (Cloner ?? throw new InvalidOperationException("Nothing that copies objects is registered."))(original, parent, keepWorld);

    public static T Clone<T>(T original, Transform? parent = null, bool keepWorld = false) where T : Component
    {
        // A copy has no place for components that are about to be removed.
        var place = 0;
        foreach (var before in original.Owner.Components)
        {
            if (ReferenceEquals(before, original)) break;
            if (!before.Gone) place++;
        }
        return (T)Clone(original.Owner, parent, keepWorld).Components[place];
    }

    /// <summary>The root objects in their order.</summary>
    public static SceneObject[] Roots => [.. Runtime.Current.World.Roots.Select(static t => t.Owner)];

    /// <summary>The oldest component of that class on an active object.</summary>
    public static T? FindAny<T>(bool withInactive = false) where T : class
    {
        for (var o = Runtime.Current.World.Oldest; o is not null; o = o.Younger)
            if ((withInactive || o.ActiveInScene) && o.GetComponent<T>() is { } found && !o.InDyingBranch) return found;
        return null;
    }

    public static T[] FindAll<T>(bool withInactive = false) where T : class
    {
        var found = new List<T>();
        for (var o = Runtime.Current.World.Oldest; o is not null; o = o.Younger)
            if ((withInactive || o.ActiveInScene) && !o.InDyingBranch) o.GetComponents(found);
        return [.. found];
    }
}
