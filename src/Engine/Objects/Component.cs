using System.Collections;

namespace Engine;

/// <summary>Override only the callbacks that are needed: no other is ever called. All of them come on the main thread.</summary>
public abstract partial class Component : EngineObject
{
    public SceneObject Owner { get; internal set; } = null!;
    public Transform Transform => Owner.Transform;
    public bool Enabled { get; set; } = true;
    /// <summary>Enabled, and active in the scene.</summary>
    public bool Running => false;
    public override string Name { get => Owner.Name; set => Owner.Name = value; }

    public virtual void OnCreated() { }
    public virtual void OnEnabled() { }
    public virtual void OnFirstFrame() { }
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

    /// <summary>Calls a method of this component by name, on scaled time, also while it is disabled or inactive.</summary>
    public void CallLater(string method, float seconds) { }
    public void CallEvery(string method, float first, float interval) { }
    public void CancelCalls(string method) { }
    public void CancelCalls() { }
    public bool HasCall(string method) => false;

    /// <summary>Runs the first part at once. Deactivating the object ends the routine, disabling the component does not.</summary>
    public Routine StartRoutine(IEnumerator steps) => new();
    public void StopRoutine(Routine? routine) { }
    public void StopRoutines() { }
}
