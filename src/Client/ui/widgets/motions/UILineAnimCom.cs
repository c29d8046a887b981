namespace Client;

/// <summary>Reveals a line from the side: its object is the mask, which grows to its full width.</summary>
[LuaVisible]
public sealed class UILineAnimCom : Component
{
    public float duration = 0.5f;

    RectNode? maskRect;
    float width;
    Tween? tween;

    public override void OnCreated()
    {
        maskRect = (RectNode)Transform;
        width = maskRect.Width;
    }

    public void rePlayAni()
    {
        reSetAni();
        tween = Tweens.Value(() => maskRect!.SizeDelta.X, Reveal, width, duration, this).SetEase(Ease.InQuint);
    }

    public void reSetAni()
    {
        tween?.Kill(complete: true);
        Reveal(0);
    }

    void Reveal(float x) => maskRect!.SizeDelta = maskRect.SizeDelta with { X = x };

    public override void OnDestroyed() => tween?.Kill();
}
