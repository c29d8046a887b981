/*
 * Keeps pending calls and delayed destructions in one list, sorted by due time and then by number,
 * and works it off from the front. Add and AddDestruction insert entries; Run removes the due
 * ones, carries them out and puts repeating ones back. While a call runs, its entry stands in
 * running and not in the list, so Cancel and Has look at both. An owner's CallCount covers its
 * calls in the list plus the running one.
 */
using System.Reflection;

namespace Engine;

/// <summary>Calls by method name after scaled time, in the order in which they fall due.</summary>
sealed class TimedCalls(Runtime runtime)
{
    sealed class Entry
    {
        public required EngineObject Owner;
        public string Method = "";
        public Action? Call;
        public double Due;
        public double Interval;
        public long Number;
        public bool Cancelled;
    }

    readonly List<Entry> entries = [];
    Entry? running;
    long lastNumber;

    public void Add(Component owner, string method, float seconds, float interval)
    {
        if (owner.Gone) return;
        // The name is resolved here, so an unknown one is logged at the request and not when the
        // call falls due.
        if (owner.Class.Method(method) is not { } target)
        {
            EngineLog.Error($"{owner.GetType().Name} of {owner.Owner.Path} has no method \"{method}\" to call later.");
            return;
        }
        owner.CallCount++;
        Insert(new Entry
        {
            Owner = owner, Method = method, Call = Bind(owner, target),
            Due = runtime.Clock.Now + Math.Max(seconds, 0), Interval = interval, Number = ++lastNumber,
        });
    }

    /// <summary>
    /// A void method without parameters becomes a direct delegate. Others go through Tell, which
    /// finds a value for the first parameter and drops the result.
    /// </summary>
    static Action Bind(Component owner, MethodInfo target) =>
        target.ReturnType == typeof(void) && target.GetParameters().Length == 0
            ? target.CreateDelegate<Action>(owner)
            : () => owner.Owner.Tell(target.Name);

    /// <summary>
    /// Call stays null, which marks a destruction: Cancel and Has pass over it, and CallCount
    /// leaves it out.
    /// </summary>
    public void AddDestruction(EngineObject x, float seconds) =>
        Insert(new Entry { Owner = x, Due = runtime.Clock.Now + seconds, Interval = -1, Number = ++lastNumber });

    void Insert(Entry entry)
    {
        // The search starts at the back and stops behind equal due times with lower numbers, so
        // calls due together run in the order of their numbers.
        var i = entries.Count;
        while (i > 0 && (entries[i - 1].Due > entry.Due || (entries[i - 1].Due == entry.Due && entries[i - 1].Number > entry.Number))) i--;
        entries.Insert(i, entry);
    }

    public void Cancel(Component owner, string? method)
    {
        if (owner.CallCount == 0) return;
        for (var i = entries.Count - 1; i >= 0; i--)
        {
            var e = entries[i];
            if (!ReferenceEquals(e.Owner, owner) || e.Call == null || (method != null && e.Method != method)) continue;
            e.Cancelled = true;
            entries.RemoveAt(i);
            owner.CallCount--;
        }
        // The one that runs at this moment stands in no list; it must not come back either.
        if (running is { } now && ReferenceEquals(now.Owner, owner) && (method == null || now.Method == method)) now.Cancelled = true;
    }

    public bool Has(Component owner, string method)
    {
        // A single call no longer counts as pending once it runs; a repeating one does until it is
        // cancelled.
        if (running is { Cancelled: false, Interval: >= 0 } now && ReferenceEquals(now.Owner, owner) && now.Method == method) return true;
        if (owner.CallCount == 0) return false;
        foreach (var e in entries)
            if (ReferenceEquals(e.Owner, owner) && e.Call != null && e.Method == method) return true;
        return false;
    }

    public void Run()
    {
        // What a call adds waits for the next frame, so a call of itself after 0 seconds is no endless loop.
        var newest = lastNumber;
        var now = runtime.Clock.Now;
        while (entries.Count > 0 && entries[0].Due <= now && entries[0].Number <= newest)
        {
            var e = entries[0];
            entries.RemoveAt(0);
            if (e.Call == null)
            {
                Objects.Destroy(e.Owner);
                continue;
            }
            var owner = (Component)e.Owner;
            if (owner.Gone)
            {
                owner.CallCount--;
                continue;
            }
            running = e;
            Runtime.Guard(e.Call, "timed call");
            running = null;
            // A negative interval marks a single call. Cancel leaves the count of a running entry
            // alone, so it is lowered here, once.
            if (e.Interval < 0 || e.Cancelled || owner.Gone)
            {
                owner.CallCount--;
                continue;
            }
            // At 0 it comes once in each frame.
            e.Due = e.Interval > 0 ? e.Due + e.Interval : Math.BitIncrement(now);
            // Due advances from the old due time, so missed turns are made up: due at 1 with
            // interval 0.5, at time 2.2 it runs for 1, 1.5 and 2, then waits for 2.5.
            Insert(e);
        }
    }
}
