namespace Engine;

/// <summary>A listener that a template names: a method of the components on an object, with an optional text.</summary>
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
    private protected readonly List<T> Added = [];

    public List<WrittenListener> Written { get; set; } = [];
    public int WrittenCount => Written.Count;
    public int AddedCount => Added.Count;

    public void Add(T listener) => Added.Add(listener);

    public void Remove(T listener)
    {
        for (var i = Added.Count - 1; i >= 0; i--)
            if (Added[i].Equals(listener)) Added.RemoveAt(i);
    }

    /// <summary>Removes all run-time listeners.</summary>
    public void Clear() => Added.Clear();

    private protected void Call(object? value, Action<T> call)
    {
        foreach (var written in Written.ToArray()) Try(() => written.Call(value));
        if (Added.Count == 0) return;
        foreach (var listener in Added.ToArray())
        {
            // A destroyed owner no longer listens.
            if (listener.Target is EngineObject { Gone: true }) continue;
            Try(() => call(listener));
        }
    }

    static void Try(Action action)
    {
        try { action(); }
        catch (Exception e) { EngineLog.Exception(e, "Listener of the interface"); }
    }
}

public sealed class Listeners : ListenerList<Action>
{
    public void Call() => Call(null, listener => listener());
}

public sealed class Listeners<T> : ListenerList<Action<T>>
{
    public void Call(T value) => Call(value, listener => listener(value));
}
