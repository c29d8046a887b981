/*
 * Two separate stores for reuse: data objects queued by their run-time class, and scene objects
 * queued by a name that the caller picks. Data objects are reset and stamped on the way in, and
 * their age and number are checked only when another of the same class comes back. Scene objects
 * are just detached and switched off, and wait without a limit until they are taken or cleared.
 */
namespace Client;

// Data objects by class, and scene objects by a name for their use.
public sealed partial class GamePoolManager
{
    const int MAX_NUM_ONEQUEUE = 350;

    readonly Dictionary<Type, Queue<IPool>> objectPool = [];
    readonly Dictionary<string, Queue<SceneObject>> sceneGameObjectPool = [];

    /// <summary>As a new one: it was reset when it came in.</summary>
    public IPool GetPoolObject(Type dataType)
    {
        // A class with nothing queued is built by its parameterless constructor; it must derive
        // from IPool, or the cast throws.
        if (!objectPool.TryGetValue(dataType, out var queue) || !queue.TryDequeue(out var pooled)) return (IPool)Activator.CreateInstance(dataType)!;
        if (debugClassObj) Util.LogFormat("GetPoolObject type:{0} count:{1}", dataType.Name, queue.Count);
        return pooled;
    }

    public void RecycleObject(IPool? obj)
    {
        if (obj == null) return;
        var type = obj.GetType();
        if (!objectPool.TryGetValue(type, out var queue)) objectPool.Add(type, queue = new Queue<IPool>());
        // Queued twice, the same object could be handed to two callers.
        if (!queue.Contains(obj))
        {
            obj.ResetData();
            queue.Enqueue(obj);
        }
        // Stamped before the trimming: alone in its queue with an old stamp of 10, an object given
        // back at 100 would be dropped at once, as 90 >= 60.
        obj.intoPoolTime = GameTime.Now;
        while (queue.TryPeek(out var oldest) && (GameTime.Now - oldest.intoPoolTime >= MAX_KEEPTIME || queue.Count > MAX_NUM_ONEQUEUE)) queue.Dequeue();
        if (debugClassObj) Util.LogFormat("RecycleObject type:{0} count:{1}", type.Name, queue.Count);
    }

    public void ClearPool()
    {
        foreach (var queue in objectPool.Values) queue.Clear();
    }

    public void ClearPool(Type dataType)
    {
        if (objectPool.TryGetValue(dataType, out var queue)) queue.Clear();
    }

    /// <summary>False when there is none.</summary>
    public bool GetPoolSceneGameObject(string typeName, out SceneObject? obj)
    {
        obj = null;
        if (!sceneGameObjectPool.TryGetValue(typeName, out var queue)) return false;
        // Passes over objects that were destroyed while they waited. The one found is still
        // inactive and without a parent, so the caller must place it and switch it on.
        while (!obj.Alive() && queue.TryDequeue(out obj)) { }
        obj = obj.OrNull();
        return obj != null;
    }

    public void RecycleSceneGameObject(ref SceneObject? obj, string typeName)
    {
        if (!obj.Alive()) return;
        obj.Transform.SetParent(null, true);
        obj.Active = false;
        if (!sceneGameObjectPool.TryGetValue(typeName, out var queue)) sceneGameObjectPool.Add(typeName, queue = new Queue<SceneObject>());
        queue.Enqueue(obj);
        obj = null;
    }

    void ClearSceneObjects()
    {
        foreach (var queue in sceneGameObjectPool.Values)
            foreach (var pooled in queue) Objects.Destroy(pooled);
        sceneGameObjectPool.Clear();
    }
}
