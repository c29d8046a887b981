using System.Collections;

namespace Engine;

/// <summary>Override only the callbacks that are needed: no other is ever called. All of them come on the main thread.</summary>
public abstract class Component : EngineObject
{
    internal readonly ComponentClass Class;
    internal bool Created, Told, InPasses, WaitsForFirst, Removed, EndedAlone;
    internal int JoinFrame, CallCount, RoutineCount;
    bool enabled = true;

    protected Component() => Class = ComponentClass.Of(GetType());

    public SceneObject Owner { get; internal set; } = null!;
    public Transform Transform => Owner.Transform;
    public override string Name { get => Owner.Name; set => Owner.Name = value; }

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (Created) Refresh();
        }
    }

    /// <summary>Enabled, and active in the scene.</summary>
    public bool Running => enabled && Owner.ActiveInScene;

    public virtual void OnCreated() { }
    public virtual void OnEnabled() { }
    public virtual void OnFirstFrame() { }
    /// <summary>Inside it, GameTime.Delta is the length of a fixed step.</summary>
    public virtual void OnFixedStep() { }
    public virtual void OnFrame() { }
    public virtual void OnAfterFrame() { }
    public virtual void OnDisabled() { }
    public virtual void OnDestroyed() { }
    /// <summary>Follows minimise and restore.</summary>
    public virtual void OnPaused(bool paused) { }
    /// <summary>False refuses to quit.</summary>
    public virtual bool OnQuitAsked() => true;
    /// <summary>Immediate-mode drawing; may run several times a frame.</summary>
    public virtual void OnOverlay() { }
    public virtual void OnSeen() { }
    public virtual void OnUnseen() { }
    public virtual void OnTouchEnter(SceneObject other) { }
    public virtual void OnTouchExit(SceneObject other) { }

    public T? GetComponent<T>() where T : class => Owner.GetComponent<T>();

    // The engine's own share of the life cycle: a class that overrides the callbacks can't forget to pass it on.
    internal virtual void Attach() { }
    internal virtual void Run(bool running) { }
    internal virtual void Detach() { }

    /// <summary>Tells OnEnabled or OnDisabled when the state differs from what was told last.</summary>
    internal void Refresh()
    {
        var run = Running && !Gone;
        if (run == Told) return;
        Told = run;
        var runtime = Runtime.Current;
        if (run)
        {
            runtime.Passes.Join(this);
            Run(true);
        }
        runtime.Call(this, run ? Callbacks.Enabled : Callbacks.Disabled);
        if (!run) Run(false);
    }

    internal void Create()
    {
        if (Created || Gone) return;
        Created = true;
        Attach();
        Runtime.Current.Call(this, Callbacks.Created);
    }

    /// <summary>Calls a method of this component by name, on scaled time, also while it is disabled or inactive.</summary>
    public void CallLater(string method, float seconds) => Runtime.Current.Calls.Add(this, method, seconds, -1);
    public void CallEvery(string method, float first, float interval) => Runtime.Current.Calls.Add(this, method, first, Math.Max(interval, 0));
    public void CancelCalls(string method) => Runtime.Current.Calls.Cancel(this, method);
    public void CancelCalls() => Runtime.Current.Calls.Cancel(this, null);
    public bool HasCall(string method) => Runtime.Current.Calls.Has(this, method);

    /// <summary>Runs the first part at once. Deactivating the object ends the routine, disabling the component does not.</summary>
    public Routine StartRoutine(IEnumerator steps) => Runtime.Current.Routines.Start(this, steps);
    public void StopRoutines() => Runtime.Current.Routines.StopAll(this);
}
