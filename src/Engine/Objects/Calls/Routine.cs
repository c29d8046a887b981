/*
 * Runs routines, which are enumerators that go on over several frames. Routines.Start makes a
 * routine and takes its first step at once; Routines.Run then advances the listed ones and drops
 * those that are done. A Routine keeps a stack of nested enumerators and the thing it waits for,
 * and goes on when that is over. Stop may come from outside or from the routine's own step, and an
 * exception in a step is logged and ends that routine only.
 */
using System.Collections;

namespace Engine;

/// <summary>A running routine. Its steps yield null (next frame), a <see cref="Wait"/>, a <see cref="Request"/>, another routine or an enumerator.</summary>
public sealed class Routine
{
    readonly Component owner;
    /// <summary>
    /// The top one is running; when it ends, the one below goes on in the same frame.
    /// </summary>
    readonly Stack<IEnumerator> steps = new();
    object? awaited;
    bool inside;
    /// <summary>
    /// Keeps a routine to one step per frame: started in frame 7, it is passed over by Run in frame
    /// 7 and goes on in frame 8 at the earliest.
    /// </summary>
    int lastFrame = -1;

    internal Routine(Component owner, IEnumerator first)
    {
        this.owner = owner;
        steps.Push(first);
    }

    internal Component Owner => owner;
    public bool Done { get; private set; }

    public void Stop()
    {
        if (Done) return;
        Done = true;
        owner.RoutineCount--;
        // While a step is running, its enumerators can't be disposed under it; Advance does that
        // once the step has returned.
        if (!inside) Release();
    }

    /// <summary>
    /// Disposing runs the "finally" blocks of unfinished steps, innermost first. A failure is
    /// logged so that the rest are still disposed.
    /// </summary>
    void Release()
    {
        while (steps.TryPop(out var s))
        {
            if (s is not IDisposable d) continue;
            try
            {
                d.Dispose();
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, $"end of a routine of {owner.Owner.Path}");
            }
        }
    }

    internal void Advance(int frame)
    {
        if (Done || lastFrame == frame || inside) return;
        inside = true;
        try
        {
            if (awaited == null || Over(awaited))
            {
                lastFrame = frame;
                GoOn();
            }
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, $"routine of {owner.GetType().Name} of {owner.Owner.Path}");
            Stop();
        }
        inside = false;
        if (Done) Release();
    }

    // Up to the next thing to wait for, or to the end.
    void GoOn()
    {
        awaited = null;
        while (!Done)
        {
            if (steps.Peek().MoveNext())
            {
                var next = steps.Peek().Current;
                if (next is IEnumerator inner)
                {
                    steps.Push(inner);
                    continue;
                }
                // Null leaves nothing to wait for, so the next frame goes on.
                awaited = next;
                (next as Wait)?.Begin();
                return;
            }
            (steps.Pop() as IDisposable)?.Dispose();
            if (steps.Count == 0) Stop();
        }
    }

    /// <summary>
    /// A failed or cancelled task counts as over too, and its exception isn't raised here. An
    /// unknown value waits one frame, as null does.
    /// </summary>
    static bool Over(object awaited) => awaited switch
    {
        Wait wait => wait.Over,
        Request request => request.Done,
        Routine routine => routine.Done,
        Task task => task.IsCompleted,
        _ => true,
    };
}

/// <summary>What a routine may wait for.</summary>
public abstract class Wait
{
    /// <summary>Asked once in every frame.</summary>
    public abstract bool Over { get; }
    /// <summary>
    /// Called each time the wait is yielded, so a delay counts from there and not from its making:
    /// 0.5 seconds begun at 10.0 are over at 10.5.
    /// </summary>
    protected internal virtual void Begin() { }

    /// <summary>Seconds of scaled time.</summary>
    public static Wait Seconds(float seconds) => new Delay(seconds);
    public static Wait Until(Func<bool> condition) => new Condition(condition);

    sealed class Delay(float seconds) : Wait
    {
        double end;
        protected internal override void Begin() => end = Runtime.Current.Clock.Now + seconds;
        public override bool Over => Runtime.Current.Clock.Now >= end;
    }

    sealed class Condition(Func<bool> condition) : Wait
    {
        public override bool Over => condition();
    }
}

/// <summary>Work that goes on over several frames: a bundle, an asset, a scene, a download.</summary>
public abstract class Request
{
    public virtual bool Done { get; protected set; }
    public virtual float Progress { get; protected set; }
    /// <summary>Why it failed; null while it runs and after success.</summary>
    public virtual string? Error { get; protected set; }
}

sealed class Routines(Runtime runtime)
{
    readonly List<Routine> all = [];

    public Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        // Counted before the check, because Stop takes one off again.
        owner.RoutineCount++;
        if (!owner.Owner.ActiveInScene || owner.Gone)
        {
            EngineLog.Error($"A routine of {owner.GetType().Name} can't start: {owner.Owner.Path} is not active.");
            routine.Stop();
            return routine;
        }
        // Listed before its first step, so that StopAll called from that step finds it.
        all.Add(routine);
        routine.Advance(runtime.Frame);
        return routine;
    }

    /// <summary>
    /// Stopped routines stay in the list until Run removes them, so a walk in progress keeps its
    /// places.
    /// </summary>
    public void StopAll(Component owner)
    {
        if (owner.RoutineCount == 0) return;
        for (var i = 0; i < all.Count; i++)
            if (ReferenceEquals(all[i].Owner, owner)) all[i].Stop();
    }

    public void Run()
    {
        // Routines started during this walk lie beyond the count; Start has already advanced them.
        var count = all.Count;
        for (var i = 0; i < count; i++)
            if (all[i].Owner.Gone) all[i].Stop();
            else all[i].Advance(runtime.Frame);
        all.RemoveAll(static r => r.Done);
    }
}
