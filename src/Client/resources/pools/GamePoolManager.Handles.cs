using System.Text;

namespace Client;

// Handles by the path that they were asked for with. A pooled one keeps its instance, far outside the picture, and its bundle.
public sealed partial class GamePoolManager
{
    const int MAX_NUM_ASSETPROXY_ONEQUEUE = 320;

    readonly HandlePool<AssetGameObjectProxy> plain = new("PoolAssetGameName");
    readonly HandlePool<AvatarAssetGameObjectProxy> avatars = new("PoolAvatarAssetGameName");
    bool useAssetObjectProxyPool = true;

    public void SetUseAssetObjectProxyPool(bool value) => useAssetObjectProxyPool = value;
    [LuaHidden] public bool isUseAssetObjectProxyPool() => useAssetObjectProxyPool && !EngineConfig.noGC;

    /// <summary>True for a handle that is ready; else a new one, to be loaded with the same path.</summary>
    public bool GetPoolAssetObjectProxy(string path, out AssetGameObjectProxy obj)
    {
        var pooled = isUseAssetObjectProxyPool() ? plain.Take(path, debugAssetGameObjectProxy) : null;
        obj = pooled ?? AssetGameObjectProxy.CreatePoolProxy();
        return pooled != null;
    }

    // Scripts can't tell the two apart, since an out argument has no type there.
    [LuaHidden]
    public bool GetPoolAssetObjectProxy(string path, out AvatarAssetGameObjectProxy obj)
    {
        var pooled = isUseAssetObjectProxyPool() ? avatars.Take(path, debugAssetGameObjectProxy) : null;
        pooled?.setAniComEnabled(true);
        obj = pooled ?? AvatarAssetGameObjectProxy.CreatePoolProxy();
        return pooled != null;
    }

    /// <summary>
    /// Loads through the pool: the callback comes once the asset is there, inside the call for a pooled handle. The slot is filled before it, so
    /// that the callback can tell whether its handle is still the wanted one. An immediate load holds up the frame, and its callback comes inside
    /// the call as well.
    /// </summary>
    [LuaHidden]
    public void LoadPooled(ref AssetGameObjectProxy? slot, string path, GameAssetType type, AssetGameObjectProxy.OnAssetGameObjectProxyCreate created,
        object? note = null, bool isImportRes = true, bool immediate = false)
    {
        bool ready = GetPoolAssetObjectProxy(path, out AssetGameObjectProxy handle);
        slot = handle;
        Begin(handle, ready, path, type, created, note, isImportRes, null, immediate);
    }

    [LuaHidden]
    public void LoadPooled(ref AvatarAssetGameObjectProxy? slot, string path, AssetGameObjectProxy.OnAssetGameObjectProxyCreate created,
        object? note = null, bool isImportRes = true, string? proxyResPath = null, GameAssetType type = GameAssetType.GameAsset_Avatar,
        bool immediate = false)
    {
        bool ready = GetPoolAssetObjectProxy(path, out AvatarAssetGameObjectProxy handle);
        slot = handle;
        Begin(handle, ready, path, type, created, note, isImportRes, proxyResPath, immediate);
    }

    static void Begin(AssetGameObjectProxy handle, bool ready, string path, GameAssetType type, AssetGameObjectProxy.OnAssetGameObjectProxyCreate created,
        object? note, bool isImportRes, string? proxyResPath, bool immediate)
    {
        handle.addOnParam = note;
        if (ready) created(handle);
        else handle.LoadRes(path, type, created, isImportRes: isImportRes, proxyResPath: proxyResPath, loadSyncIfPackageExist: immediate);
    }

    /// <summary>Takes a handle back. False when it was destroyed instead; the caller's reference is emptied in every case.</summary>
    public bool RecycleAssetObjectProxy(ref AssetGameObjectProxy? obj, string typeName)
    {
        if (obj is AvatarAssetGameObjectProxy avatar)
        {
            obj = null;
            return RecycleAssetObjectProxy(ref avatar!, typeName);
        }
        var given = obj;
        obj = null;
        return given != null && MayKeep(given) && plain.Give(given, debugAssetGameObjectProxy);
    }

    public bool RecycleAssetObjectProxy(ref AvatarAssetGameObjectProxy? obj, string typeName)
    {
        var given = obj;
        obj = null;
        if (given == null || !MayKeep(given)) return false;
        given.setAniComEnabled(false);
        return avatars.Give(given, debugAssetGameObjectProxy);
    }

    bool MayKeep(AssetGameObjectProxy obj)
    {
        if (isUseAssetObjectProxyPool() && obj.isPoolObject && obj.getInstObj() != null && canPoolObj(obj)) return true;
        obj.destroy();
        return false;
    }

    [LuaHidden] public bool canPoolObj(AssetGameObjectProxy obj) => !obj.isAttachPostEffect();

    public void Update()
    {
        getPoolOptionOfTypeName(out var keepTime, out var length, "");
        plain.Trim(keepTime, length);
        avatars.Trim(keepTime, length);
    }

    sealed class HandlePool<T>(string instanceName) where T : AssetGameObjectProxy
    {
        readonly Dictionary<string, Queue<T>> queues = [];

        public int Count => queues.Values.Sum(queue => queue.Count);

        public T? Take(string path, bool debug)
        {
            if (!queues.TryGetValue(path, out var queue)) return null;
            while (queue.TryDequeue(out var handle))
            {
                if (debug) Util.LogFormat("GetPoolObject path:{0} count:{1}", path, queue.Count);
                if (handle.getInstObj() == null)
                {
                    // Its instance went with a scene.
                    handle.destroy();
                    continue;
                }
                handle.resetGameObjToSrc();
                handle.SetActive(true);
                return handle;
            }
            return null;
        }

        public bool Give(T handle, bool debug)
        {
            if (!queues.TryGetValue(handle.resPathIn, out var queue)) queues.Add(handle.resPathIn, queue = new Queue<T>());
            var transform = handle.getTransform()!;
            transform.SetParent(null, false);
            handle.EndDrawOver();
            handle.resetAttachPostEffectState();
            UIManager.getInstance().HideGameTransform(transform);
            // Where it stood is of no interest any more.
            UIManager.getInstance().RemoveGameTransform(transform);
            transform.Owner.Name = instanceName;
            if (!queue.Contains(handle)) queue.Enqueue(handle);
            if (debug) Util.LogFormat("RecycleAssetObjectProxy path:{0} count:{1}", handle.resPathIn, queue.Count);
            handle.intoPoolTime = GameTime.Now;
            return true;
        }

        public void Trim(int keepTime, int length)
        {
            foreach (var queue in queues.Values)
                while (queue.TryPeek(out var oldest) && (GameTime.Now - oldest.intoPoolTime >= keepTime || queue.Count > length)) queue.Dequeue().destroy();
        }

        public void Clear()
        {
            foreach (var queue in queues.Values)
                while (queue.TryDequeue(out var handle)) handle.destroy();
            queues.Clear();
        }

        public string Info()
        {
            var text = new StringBuilder();
            foreach (var (path, queue) in queues) text.Append($"\n{path} count:{queue.Count}");
            return text.ToString();
        }
    }
}
