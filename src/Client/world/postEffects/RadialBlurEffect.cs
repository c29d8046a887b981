/*
 * Blurs a small copy of the picture and mixes it into the full one, with strengths that glide to
 * their goals. init starts a time limit, setParamFactor moves the two factors by tweens, and
 * OnFrame calls clear when the limit is reached.
 */
namespace Client;

/// <summary>Smears the picture away from its middle. It switches itself off after a while, whatever became of who switched it on.</summary>
public sealed class RadialBlurEffect : PostEffectsBase
{
    const float PROTECTED_TIME = 5;
    const int DownSampleFactor = 2;

    float _blurFactor, _lerpFacotr;
    float curStartTime, optTime = PROTECTED_TIME;
    Tween? tween;

    protected override string MaterialPath => "Materials/radialBlurEffect";

    /// <summary>
    /// Sets the limit back to the default, so setSpeicProtectTime has to be called after it.
    /// </summary>
    public override void init()
    {
        base.init();
        (curStartTime, optTime) = (GameTime.FixedNow, PROTECTED_TIME);
        Enabled = true;
    }

    public void setSpeicProtectTime(float seconds) => optTime = seconds > 0 ? seconds : PROTECTED_TIME;

    public void setParamFactor(float blurFactor, float lerpFactor, float seconds)
    {
        // Ends the running tweens first, or old and new ones would write the same factors.
        Tweens.Kill(this);
        var blur = Tweens.Value(() => _blurFactor, value => _blurFactor = value, blurFactor, seconds, this);
        // A goal of 0 or less fades out first and only then disables the component.
        if (blurFactor <= 0) blur.OnComplete(() => Enabled = false);
        tween = Tweens.Value(() => _lerpFacotr, value => _lerpFacotr = value, lerpFactor, seconds, this);
    }

    public override void OnFrame()
    {
        // A start time of 0 means that clear has run and no limit is pending.
        if (curStartTime > 0 && GameTime.FixedNow - curStartTime >= optTime) clear();
    }

    public override void clear()
    {
        base.clear();
        (curStartTime, optTime) = (0, PROTECTED_TIME);
        Enabled = false;
    }

    public override void OnDestroyed()
    {
        tween?.Kill();
        base.OnDestroyed();
    }

    public override void OnImage(RenderTarget source, RenderTarget destination)
    {
        if (matForPost is not { } material || _blurFactor <= 0 || _lerpFacotr <= 0)
        {
            Copy(source, destination);
            return;
        }
        // Shifting by 2 divides by four: 1920 by 1080 becomes 480 by 270, a sixteenth of the
        // pixels to blur.
        int width = source.Width >> DownSampleFactor, height = source.Height >> DownSampleFactor;
        RenderTarget small = RenderTarget.Temporary(width, height), blurred = RenderTarget.Temporary(width, height);
        Copy(source, small);
        material.SetFloat("_BlurFactor", _blurFactor);
        material.SetFloat("_LerpFactor", _lerpFacotr);
        Copy(small, blurred, material);
        material.SetTexture("_BlurTex", blurred);
        Copy(source, destination, material, 1);
        small.Release();
        blurred.Release();
    }
}
