namespace Client;

/// <summary>Objects that are kept for reuse. The last one given back is the next one handed out.</summary>
public sealed class ObjectPool<T>(Action<T>? actionOnGet = null, Action<T>? actionOnRelease = null) where T : new()
{
    readonly Stack<T> m_stack = new();

    /// <summary>All that this pool has made.</summary>
    public int countAll { get; private set; }
    public int countInactive => m_stack.Count;
    public int countActive => countAll - countInactive;

    public T Get()
    {
        if (!m_stack.TryPop(out var element))
        {
            element = new T();
            countAll++;
        }
        actionOnGet?.Invoke(element);
        return element;
    }

    public void Release(T element)
    {
        actionOnRelease?.Invoke(element);
        m_stack.Push(element);
    }
}

/// <summary>Lists, which are emptied when they are given back.</summary>
public static class ListPool<T>
{
    static readonly ObjectPool<List<T>> s_ListPool = new(null, static list => list.Clear());

    public static List<T> Get() => s_ListPool.Get();
    public static void Release(List<T> toRelease) => s_ListPool.Release(toRelease);
}

public static class Pool<T> where T : new()
{
    static readonly ObjectPool<T> _objectPool = new();

    public static T Get() => _objectPool.Get();
    public static void Release(T element) => _objectPool.Release(element);
}
