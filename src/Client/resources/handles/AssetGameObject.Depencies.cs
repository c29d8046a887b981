namespace Client;

// The bundles that this one needs. The entry holds one reference on each.
public sealed partial class AssetGameObject
{
    Dictionary<string, AssetGameObject>? depencyAssetObjs;
    List<AssetGameObject>? depencyLoadListenerList;

    public bool hasProcessDepency() => depencyAssetObjs != null || depencyLoadListenerList != null;
    public bool hasDepencyLoadListener() => depencyLoadListenerList is { Count: > 0 };
    public AssetGameObject? getDepencyAB(string abname) => depencyAssetObjs?.GetValueOrDefault(abname);
    public bool hasDepency(string resPath) => depencyAssetObjs?.ContainsKey(resPath) == true;

    /// <summary>Its loader takes the references that the entry will hold.</summary>
    public bool IsLoadingDepencies() => abOrResLoader is ABAssetWithDepencyLoader;

    /// <summary>Takes over a reference that the caller took.</summary>
    public void registerDepencyAB(string abResPath, AssetGameObject depAB)
    {
        depencyLoadListenerList?.Remove(depAB);
        if (!(depencyAssetObjs ??= []).TryAdd(abResPath, depAB)) depAB.decRef();
    }

    /// <summary>Takes over a reference on an entry that is still loading.</summary>
    public void listenDepecyLoad(AssetGameObject obj)
    {
        (depencyLoadListenerList ??= []).Add(obj);
        obj.addCallback(onDepencyLoaded);
    }

    public void onDepencyLoaded(AssetGameObject obj) => registerDepencyAB(obj.resPath, obj);

    void ReleaseDepencies()
    {
        var (held, awaited) = (depencyAssetObjs, depencyLoadListenerList);
        depencyAssetObjs = null;
        depencyLoadListenerList = null;
        foreach (var needed in held?.Values ?? Enumerable.Empty<AssetGameObject>()) needed.decRef();
        foreach (var needed in awaited ?? [])
        {
            needed.removeResOrABLoadCallBack(onDepencyLoaded);
            needed.decRef();
        }
    }
}
