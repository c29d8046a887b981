namespace Client;

/// <summary>Switches a screen effect on for as long as its object shows: one that waits to be used again costs nothing.</summary>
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

    public override void OnDisabled()
    {
        if (on) PostEffectMgr.getInstance().enablePE(petype, false);
        on = false;
    }
}
