/*
 * Calls the per-frame callbacks of components in ascending order of Id. Join enters a component
 * into a pass for each callback its class overrides, and Clean only marks those passes stale. A
 * pass changes its member list in TakeIn alone, before an outermost walk, so callbacks may add or
 * destroy components while Run goes through it. The first-frame callback has its own queue, which
 * RunFirst empties.
 */
namespace Engine;

/// <summary>The components that get a callback in every frame, in the order in which they were added.</summary>
sealed class Passes(Runtime runtime)
{
    public readonly Pass Fixed = new(Callbacks.FixedStep), Frame = new(Callbacks.Frame), After = new(Callbacks.AfterFrame), Overlay = new(Callbacks.Overlay);
    readonly List<Component> first = [];
    readonly List<Component> walking = [];

    public void Join(Component c)
    {
        c.JoinFrame = runtime.JoinFrame;
        var wanted = c.Class.Overridden;
        // WaitsForFirst stays set after the call, so joining again doesn't queue the component a
        // second time.
        if ((wanted & Callbacks.FirstFrame) != 0 && !c.WaitsForFirst)
        {
            c.WaitsForFirst = true;
            first.Add(c);
        }
        if (c.InPasses) return;
        c.InPasses = true;
        if ((wanted & Callbacks.FixedStep) != 0) Fixed.Add(c);
        if ((wanted & Callbacks.Frame) != 0) Frame.Add(c);
        if ((wanted & Callbacks.AfterFrame) != 0) After.Add(c);
        if ((wanted & Callbacks.Overlay) != 0) Overlay.Add(c);
    }

    public void RunFirst()
    {
        if (first.Count == 0) return;
        // The walk uses a copy, because a callback may join new components, and these go into the
        // emptied queue.
        walking.AddRange(first);
        first.Clear();
        Pass.Sort(walking);
        foreach (var c in walking)
        {
            if (c.Gone) continue;
            // Not ready yet: it goes back into the queue for a later run, while a component that
            // is gone is dropped.
            if (!c.Told || c.JoinFrame > runtime.Frame)
            {
                first.Add(c);
                continue;
            }
            runtime.Call(c, Callbacks.FirstFrame);
        }
        walking.Clear();
    }

    /// <summary>Forgets destroyed components.</summary>
    public void Clean(Component c)
    {
        if (!c.InPasses) return;
        var wanted = c.Class.Overridden;
        Fixed.Stale |= (wanted & Callbacks.FixedStep) != 0;
        Frame.Stale |= (wanted & Callbacks.Frame) != 0;
        After.Stale |= (wanted & Callbacks.AfterFrame) != 0;
        Overlay.Stale |= (wanted & Callbacks.Overlay) != 0;
    }
}

/// <summary>One callback over all components. Those that join during a walk come in before the next one.</summary>
sealed class Pass(Callbacks callback)
{
    static readonly Comparison<Component> ById = static (a, b) => a.Id.CompareTo(b.Id);
    readonly List<Component> members = [], joining = [];
    /// <summary>
    /// Depth of nested runs of this pass; above zero the member list must not change.
    /// </summary>
    int walks;
    public bool Stale;

    public void Add(Component c) => joining.Add(c);

    public static void Sort(List<Component> list)
    {
        // Sorts only when needed: Ids 3, 5, 9 pass untouched, while 3, 9, 5 are sorted.
        for (var i = 1; i < list.Count; i++)
        {
            if (list[i - 1].Id < list[i].Id) continue;
            list.Sort(ById);
            return;
        }
    }

    public void Run(Runtime runtime)
    {
        if (walks == 0) TakeIn();
        walks++;
        var frame = runtime.Frame;
        for (var i = 0; i < members.Count; i++)
        {
            var c = members[i];
            if (c.Told && !c.Gone && c.JoinFrame <= frame) runtime.Call(c, callback);
        }
        walks--;
    }

    void TakeIn()
    {
        if (Stale)
        {
            Stale = false;
            members.RemoveAll(static c => c.Removed);
            joining.RemoveAll(static c => c.Removed);
        }
        if (joining.Count == 0) return;
        members.AddRange(joining);
        joining.Clear();
        Sort(members);
    }
}
