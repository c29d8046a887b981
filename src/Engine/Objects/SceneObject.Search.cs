/*
 * Finds components and objects in the scene tree. The downward searches test an object's own
 * components first, then recurse through Transform.ChildList; the upward ones follow ParentNode to
 * the root. Variants that take a class name resolve it through ComponentTypes and pass on to the
 * Type variants, so an unregistered name gives null. The static Find covers the whole world
 * instead: a bare name is compared along the chain from Oldest through Younger, while a path is
 * matched from the roots by Transform.Search.
 */
namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>Starts with the object itself, goes depth first and skips inactive objects unless asked.</summary>
    public T? FindBelow<T>(bool withInactive = false) where T : class
    {
        // Returning here cuts off the whole branch, not just this object.
        if (!withInactive && !ActiveInScene) return null;
        if (GetComponent<T>() is { } own) return own;
        var children = Transform.ChildList;
        for (var i = 0; i < children.Count; i++)
            if (children[i].Owner.FindBelow<T>(withInactive) is { } found) return found;
        return null;
    }

    public Component? FindBelow(Type type, bool withInactive = false)
    {
        if (!withInactive && !ActiveInScene) return null;
        if (GetComponent(type) is { } own) return own;
        var children = Transform.ChildList;
        for (var i = 0; i < children.Count; i++)
            if (children[i].Owner.FindBelow(type, withInactive) is { } found) return found;
        return null;
    }

    public Component? FindBelow(string className, bool withInactive = false) =>
        ComponentTypes.TryGet(className, out var type) ? FindBelow(type, withInactive) : null;

    public T[] FindAllBelow<T>(bool withInactive = false) where T : class
    {
        var found = new List<T>();
        FindAllBelow(found, withInactive);
        return [.. found];
    }

    public Component[] FindAllBelow(Type type, bool withInactive = false)
    {
        var found = new List<Component>();
        // T is Component here, so the list first takes in the components of all kinds; the type
        // filter comes afterwards and keeps their order.
        FindAllBelow(found, withInactive);
        return [.. found.Where(type.IsInstanceOfType)];
    }

    /// <summary>
    /// Appends without clearing, so one list can gather several branches. Parents come before their
    /// children.
    /// </summary>
    public void FindAllBelow<T>(List<T> into, bool withInactive = false) where T : class
    {
        if (!withInactive && !ActiveInScene) return;
        GetComponents(into);
        var children = Transform.ChildList;
        for (var i = 0; i < children.Count; i++) children[i].Owner.FindAllBelow(into, withInactive);
    }

    /// <summary>The object itself and its ancestors, active or not.</summary>
    public T? FindAbove<T>() where T : class
    {
        for (var t = Transform; t is not null; t = t.ParentNode)
            if (t.Owner.GetComponent<T>() is { } found) return found;
        return null;
    }

    public Component? FindAbove(Type type)
    {
        for (var t = Transform; t is not null; t = t.ParentNode)
            if (t.Owner.GetComponent(type) is { } found) return found;
        return null;
    }

    public Component? FindAbove(string className) => ComponentTypes.TryGet(className, out var type) ? FindAbove(type) : null;

    /// <summary>By name, or by path from a root; active objects only unless asked, the oldest first.</summary>
    public static SceneObject? Find(string nameOrPath, bool withInactive = false)
    {
        var world = Runtime.Current.World;
        // Outer slashes carry no meaning: "/a/b/" is read as "a/b", and "/a" is a bare name that
        // matches at any depth.
        nameOrPath = nameOrPath.Trim('/');
        var slash = nameOrPath.IndexOf('/');
        if (slash < 0)
        {
            // InDyingBranch climbs to the root, so it is asked last, only for objects that passed
            // the cheaper tests.
            for (var o = world.Oldest; o is not null; o = o.Younger)
                if (o.Name == nameOrPath && (withInactive || o.ActiveInScene) && !o.InDyingBranch) return o;
            return null;
        }
        SceneObject? oldest = null;
        foreach (var root in world.Roots)
        {
            // Roots may share a name, so each match is searched and the lowest Id wins. Within one
            // root, the first hit in child order is the one compared.
            if (!nameOrPath.AsSpan(0, slash).SequenceEqual(root.Owner.Name)) continue;
            var found = root.Search(nameOrPath.AsSpan(slash + 1), !withInactive)?.Owner;
            if (found is not null && (oldest is null || found.Id < oldest.Id)) oldest = found;
        }
        return oldest;
    }

    /// <summary>
    /// A destroyed ancestor counts too. LeaveParent keeps ParentNode set, so the climb still
    /// reaches it.
    /// </summary>
    internal bool InDyingBranch
    {
        get
        {
            for (var t = Transform; t is not null; t = t.ParentNode)
                if (t.Owner.Gone) return true;
            return false;
        }
    }
}
