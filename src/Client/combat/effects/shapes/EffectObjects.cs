namespace Client;

/// <summary>One of several objects that an effect shows.</summary>
public struct createEffectInfo
{
    public AvatarAssetGameObjectProxy? resProxy;
    /// <summary>The moment at which it becomes visible.</summary>
    public float showTime;
    public Vector3 dropPos;
}

/// <summary>What all shapes do with their objects. These come from the pools and go back there.</summary>
static class EffectObjects
{
    /// <summary>An effect that the device lacks is left out; nobody is asked for a download in the middle of a fight.</summary>
    public static void Load(ref AvatarAssetGameObjectProxy? slot, MagicData row, bool immediate, AssetGameObjectProxy.OnAssetGameObjectProxyCreate placed) =>
        GamePoolManager.getInstance().LoadPooled(ref slot, row.EffectPath, placed, isImportRes: false, immediate: immediate);

    public static void Load(ref AssetGameObjectProxy? slot, MagicData row, bool immediate, AssetGameObjectProxy.OnAssetGameObjectProxyCreate placed) =>
        GamePoolManager.getInstance().LoadPooled(ref slot, row.EffectPath, GameAssetType.GameAsset_Avatar, placed, isImportRes: false, immediate: immediate);

    /// <summary>Puts a loaded object into the scene; null when there is none.</summary>
    public static Transform? Place(AssetGameObjectProxy proxy, Vector3 at, MagicData row, int layer)
    {
        if (proxy.getTransform() is not { } t) return null;
        t.SetParent(null, true);
        t.LocalScale = new((float)row.effectScale);
        t.Position = at;
        proxy.setLayerById(layer, EngineConfig.dissortLayerId);
        MagicManager.enableParticleSystem(proxy);
        return t;
    }

    public static void Return(ref AvatarAssetGameObjectProxy? slot)
    {
        slot?.SetActive(false);
        GamePoolManager.getInstance().RecycleAssetObjectProxy(ref slot, GamePoolManager.PoolType_MagicEffect);
    }

    public static void Return(ref AssetGameObjectProxy? slot)
    {
        slot?.SetActive(false);
        GamePoolManager.getInstance().RecycleAssetObjectProxy(ref slot, GamePoolManager.PoolType_MagicEffectAsset);
    }
}
