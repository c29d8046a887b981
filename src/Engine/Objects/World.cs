namespace Engine;

/// <summary>All objects of a runtime, and the removal of those that were destroyed.</summary>
sealed class World(Runtime runtime)
{
    public readonly List<Transform> Roots = [];
    public SceneObject? Oldest, Youngest;
    readonly Queue<EngineObject> dying = new();
    readonly Stack<List<Component>> spare = new();

    public void Add(SceneObject o)
    {
        o.Older = Youngest;
        if (Youngest is null) Oldest = o;
        else Youngest.Younger = o;
        Youngest = o;
    }

    void Remove(SceneObject o)
    {
        if (o.Older is null) Oldest = o.Younger;
        else o.Older.Younger = o.Younger;
        if (o.Younger is null) Youngest = o.Older;
        else o.Younger.Older = o.Older;
        // Whoever still holds a destroyed object would keep all that came after it alive.
        o.Older = o.Younger = null;
    }

    // Activation can happen inside the callbacks of another activation: each takes a list of its own.
    public List<Component> RentList() => spare.TryPop(out var list) ? list : [];

    public void Return(List<Component> list)
    {
        list.Clear();
        spare.Push(list);
    }

    public void Destroy(EngineObject x)
    {
        if (x.Gone) return;
        switch (x)
        {
            case SceneObject o:
                MarkGone(o);
                break;
            case Transform t:
                EngineLog.Error($"A transform can't be destroyed without its object ({t.Owner.Path}).");
                return;
            case Component c:
                c.Gone = c.EndedAlone = true;
                break;
            default:
                // An asset holds nothing that needs an end: the graphics card looks for itself what is gone.
                x.Gone = true;
                return;
        }
        dying.Enqueue(x);
    }

    static void MarkGone(SceneObject o)
    {
        o.Gone = true;
        foreach (var c in o.Components) c.Gone = true;
        o.Transform.LeaveParent();
    }

    public void RemoveDying()
    {
        while (dying.TryDequeue(out var x)) Finish(x);
    }

    public void Finish(EngineObject x)
    {
        switch (x)
        {
            case SceneObject o: Finish(o); break;
            case Component c: Finish(c); break;
        }
    }

    void Finish(Component c)
    {
        if (c.Removed) return;
        Disable(c);
        End(c);
        c.Owner.Components.Remove(c);
    }

    void Disable(Component c)
    {
        if (!c.Told) return;
        c.Told = false;
        runtime.Call(c, Callbacks.Disabled);
        c.Run(false);
    }

    void End(Component c)
    {
        if (c.Removed) return;
        c.Removed = true;
        if (c.Created)
        {
            runtime.Call(c, Callbacks.Destroyed);
            c.Detach();
        }
        if (c.CallCount > 0) runtime.Calls.Cancel(c, null);
        if (c.RoutineCount > 0) runtime.Routines.StopAll(c);
        runtime.Passes.Clean(c);
    }

    void Finish(SceneObject o)
    {
        if (o.Removed) return;
        o.Removed = true;
        for (var i = 0; i < o.Components.Count; i++) Disable(o.Components[i]);
        for (var i = 0; i < o.Components.Count; i++) End(o.Components[i]);
        // Only those that nobody took away meanwhile.
        var children = o.Transform.ChildList;
        while (children.Count > 0)
        {
            var child = children[0].Owner;
            MarkGone(child);
            Finish(child);
        }
        Remove(o);
    }

    public void DestroyAll()
    {
        // Singletons may come back from inside OnDestroyed; a few rounds are enough for honest ones.
        for (var round = 0; round < 10 && Roots.Count > 0; round++)
        {
            foreach (var root in Roots.ToArray())
            {
                Destroy(root.Owner);
                RemoveDying();
            }
        }
    }
}

public sealed partial class SceneObject
{
    internal SceneObject? Older, Younger;
    internal bool Removed;
}
