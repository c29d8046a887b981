namespace Client;

/// <summary>Bends the picture where the marks of another picture say so.</summary>
public abstract class MarkedPostEffect : PostEffectsBase
{
    protected RenderTextureProxy? markTexture { get; private set; }

    public RenderTarget? getRenderTexture() => markTexture?.renderTexture;

    public override void init()
    {
        base.init();
        if (markTexture != null) return;
        markTexture = new();
        markTexture.create();
        markTexture.addRef();
    }

    public override void clear()
    {
        base.clear();
        markTexture?.decRef();
        markTexture = null;
    }

    protected override void Prepare(Material material) => material.SetTexture("_MarkTex", getRenderTexture());
}

/// <summary>Heated air and the like: a camera of its own draws the marks.</summary>
public sealed class DissortPostEeffect : MarkedPostEffect
{
    protected override string MaterialPath => "Materials/dissortpostmat";

    public override void clear()
    {
        if (PostEffectMgr.getInstance().GetDissortGameObject()?.GetComponent<Camera>() is { } camera) camera.Target = null;
        base.clear();
    }
}

public sealed class UnderWaterDissortEffect : MarkedPostEffect
{
    protected override string MaterialPath => "Materials/underWaterDissort";
}
