namespace Client;

/// <summary>Marks a model that was hit a moment ago. It stays on the model, switched off, for the next hit.</summary>
public sealed class HitEffectCom : Component
{
    const float KeepTime = 0.3f;
    float starttime;

    public override void OnCreated() => starttime = GameTime.Now;

    public void reset()
    {
        starttime = GameTime.Now;
        Enabled = true;
    }

    public override void OnFrame()
    {
        if (GameTime.Now - starttime > KeepTime) Enabled = false;
    }
}
