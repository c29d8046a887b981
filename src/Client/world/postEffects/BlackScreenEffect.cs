namespace Client;

/// <summary>Fades the picture to black and, at the end of the given time, back.</summary>
public sealed class BlackScreenEffect : PostEffectsBase
{
    float fadeInternal, beginFadeInTime, beginFadeOutTime;

    protected override string MaterialPath => "Materials/blackscreen";

    public void init(MagicSceneBlackParam param)
    {
        // Dark already: it stays so for the new time.
        float light = matForPost != null ? Light : 1;
        init();
        fadeInternal = param.fadeInterval;
        beginFadeInTime = GameTime.Now - (1 - light) * fadeInternal;
        beginFadeOutTime = GameTime.Now + param.keepTime - fadeInternal;
    }

    /// <summary>1 shows the picture, 0 is black.</summary>
    float Light
    {
        get
        {
            float now = GameTime.Now;
            if (fadeInternal <= 0) return now < beginFadeOutTime ? 0 : 1;
            return now > beginFadeOutTime
                ? Math.Clamp((now - beginFadeOutTime) / fadeInternal, 0, 1)
                : Math.Clamp(1 - (now - beginFadeInTime) / fadeInternal, 0, 1);
        }
    }

    protected override void Prepare(Material material) => material.SetFloat("_Alpha", Light);
}
