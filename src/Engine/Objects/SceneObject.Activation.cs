namespace Engine;

public sealed partial class SceneObject
{
    bool active = true, suspended;

    /// <summary>Active, and all ancestors too.</summary>
    public bool ActiveInScene { get; private set; }

    /// <summary>The own flag.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value) return;
            active = value;
            RefreshActive();
            Transform.ParentNode?.TellChildrenChanged();
        }
    }

    /// <summary>Stands in a tree that is not complete yet.</summary>
    internal bool BeingBuilt
    {
        get
        {
            for (var t = Transform; t is not null; t = t.ParentNode)
                if (t.Owner.suspended) return true;
            return false;
        }
    }

    /// <summary>Ends the building of a tree: its components are created and enabled, parents first.</summary>
    internal void Resume()
    {
        suspended = false;
        RefreshActive();
    }

    internal void RefreshActive()
    {
        var parent = Transform.ParentNode;
        var now = active && !suspended && (parent is null || parent.Owner.ActiveInScene);
        if (now == ActiveInScene || (Gone && now)) return;
        var world = Runtime.Current.World;
        var components = world.RentList();
        Spread(now, components);
        if (now)
        {
            // All are created before the first is enabled. Whatever a callback changed meanwhile decides whether the next one still comes.
            foreach (var c in components)
                if (c.Owner.ActiveInScene) c.Create();
            foreach (var c in components)
                if (c.Owner.ActiveInScene && c.Created) c.Refresh();
        }
        else
        {
            foreach (var c in components)
            {
                if (c.Owner.ActiveInScene) continue;
                if (c.RoutineCount > 0) c.StopRoutines();
                if (c.Created) c.Refresh();
            }
        }
        world.Return(components);
    }

    void Spread(bool now, List<Component> components)
    {
        ActiveInScene = now;
        components.AddRange(Components);
        var children = Transform.ChildList;
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i].Owner;
            if (child.active && !child.suspended && child.ActiveInScene != now) child.Spread(now, components);
        }
    }
}
