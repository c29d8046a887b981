namespace Client;

/// <summary>Switches a screen effect on for as long as its object lives. Such an object isn't kept for reuse.</summary>
public sealed class AttachPostEffect : Component
{
    public PEType petype;
    bool on;

    // What stands in a scene is there before the main camera.
    public override void OnFrame()
    {
        if (on || CameraManager.getInstance().GetMainCameraObj() == null) return;
        on = true;
        PostEffectMgr.getInstance().enablePE(petype, true);
    }

    public override void OnDestroyed()
    {
        if (on) PostEffectMgr.getInstance().enablePE(petype, false);
    }
}
