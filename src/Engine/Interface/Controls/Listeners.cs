namespace Engine;

/// <summary>A listener that a template names: a method of the components on an object, with an optional text.</summary>
[Serializable]
public sealed class WrittenListener
{
    public SceneObject? Target { get; set; }
    public string Method { get; set; } = "";
    public string? Argument { get; set; }

    internal void Call(object? value)
    {
        if (Target is { Gone: false } target && Method.Length > 0) target.Tell(Method, Argument ?? value, mustBeHeard: true);
    }
}

/// <summary>A list of listeners. Those written in the template stay when the run-time ones are removed.</summary>
public abstract class ListenerList<T> where T : Delegate
{
    // Replaced at every change, so that a call under way keeps to the list it began with.
    private protected T[] Added = [];

    public List<WrittenListener> Written { get; set; } = [];
    public int WrittenCount => Written.Count;
    public int AddedCount => Added.Length;

    public void Add(T listener) => Added = [.. Added, listener];

    public void Remove(T listener)
    {
        if (Array.Exists(Added, one => LuaFunctionRef.AreSame(one, listener))) Added = Array.FindAll(Added, one => !LuaFunctionRef.AreSame(one, listener));
    }

    /// <summary>Removes all run-time listeners. Controls do so when they are destroyed: a script that listens to its own window would keep both for ever.</summary>
    public void Clear() => Added = [];

    private protected void CallWritten(object? value)
    {
        for (var i = 0; i < Written.Count; i++) Written[i].Call(value);
    }

    /// <summary>A destroyed owner no longer listens, nor does a script after the end of its machine.</summary>
    private protected static bool Listens(T listener) => listener.Target is not (EngineObject { Gone: true } or LuaRef { State.Ended: true });

    private protected static void Report(Exception e, T listener) =>
        EngineLog.Exception(e, $"Listener {listener.Method.DeclaringType?.Name}.{listener.Method.Name}");
}

[Serializable]
public sealed class Listeners : ListenerList<Action>
{
    public void Call()
    {
        if (WrittenCount > 0) CallWritten(null);
        foreach (var listener in Added)
        {
            if (!Listens(listener)) continue;
            try { listener(); }
            catch (Exception e) { Report(e, listener); }
        }
    }
}

[Serializable]
public sealed class Listeners<T> : ListenerList<Action<T>>
{
    public void Call(T value)
    {
        if (WrittenCount > 0) CallWritten(value);
        foreach (var listener in Added)
        {
            if (!Listens(listener)) continue;
            try { listener(value); }
            catch (Exception e) { Report(e, listener); }
        }
    }
}
