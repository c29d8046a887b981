namespace Client;

/// <summary>Switches a screen effect on for as long as its object lives.</summary>
public sealed class AttachPostEffect : Component
{
    public PEType petype;
    bool started;

    public override void OnFirstFrame()
    {
        started = true;
        PostEffectMgr.getInstance().enablePE(petype, true);
    }

    public override void OnDestroyed()
    {
        if (started) PostEffectMgr.getInstance().enablePE(petype, false);
    }
}
