namespace Client;

/// <summary>A screen effect with a material, which is there from its switching on to its switching off. Without it the picture passes unchanged.</summary>
public abstract class PostEffectsBase : ScreenEffect
{
    AssetGameObjectProxy? matforPostProxy;

    protected Material? matForPost { get; private set; }

    protected abstract string MaterialPath { get; }

    public virtual void init()
    {
        if (matForPost != null) return;
        matforPostProxy ??= AssetGameObjectProxy.Create();
        matForPost = matforPostProxy.LoadRes(MaterialPath, GameAssetType.GameAsset_Materials) as Material;
    }

    public virtual void clear()
    {
        matforPostProxy?.destroy();
        matforPostProxy = null;
        matForPost = null;
    }

    public override void OnDestroyed() => clear();

    public override void OnImage(RenderTarget source, RenderTarget destination)
    {
        if (matForPost != null) Prepare(matForPost);
        Copy(source, destination, matForPost.OrNull());
    }

    protected virtual void Prepare(Material material) { }
}

/// <summary>Shows a part of the picture.</summary>
public sealed class DebugScreenPE : PostEffectsBase
{
    /// <summary>From −1 to 1 both ways: left, lower, right, upper edge.</summary>
    public static Vector4 clipRect = new(-1, -1, 1, 1);

    protected override string MaterialPath => "Materials/debugScreen";
    protected override void Prepare(Material material) => material.SetVector("_ClipRange0", clipRect);
}

public sealed class StormEffect : PostEffectsBase
{
    protected override string MaterialPath => "Materials/storm";
}
