/*
 * Tweens a number from countDown to 1 over countDown seconds and writes each value to the text and
 * the image; a new count-down stops the one before it.
 */
namespace Client;

/// <summary>Counts whole seconds down in a text, with an image that empties and an effect at the end.</summary>
[LuaVisible]
public sealed class CountDownEffCom : Component
{
    Tween? tween;

    public void DOCountDown(Image? img, Text? txt, int countDown, ParticleEffectCom? effect, bool doComplete, int countDownMax)
    {
        if (!txt.Alive()) return;
        txt.Owner.Active = true;
        tween?.Kill();
        var left = countDown;
        tween = Tweens.Value(() => left, value =>
        {
            left = value;
            if (txt != null) txt.Value = value.ToString();
            // The cast keeps the fraction: 3 of 10 gives 0.3, where whole numbers would give 0.
            if (img.Alive()) img.FillAmount = (float)value / countDownMax;
        }, 1, countDown, this).SetEase(Ease.Linear);
        // Without doComplete, text and image aren't hidden at the end.
        if (!doComplete) return;
        tween.OnComplete(() =>
        {
            if (txt != null) txt.Owner.Active = false;
            if (img.Alive()) img.Owner.Active = false;
            effect.OrNull()?.Play();
        });
    }

    public override void OnDestroyed() => tween?.Kill();
}
