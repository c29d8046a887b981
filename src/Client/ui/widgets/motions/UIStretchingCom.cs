/*
 * Sets the rectangle to srcSize, then tweens it to the size it had on the first frame, after delay
 * if there is one.
 */
namespace Client;

/// <summary>Grows a rectangle from another size to its own.</summary>
[LuaVisible]
public sealed class UIStretchingCom : Component
{
    public bool playWithStart = true;
    public float delay;
    public Ease ease = Ease.Linear;
    public float duration = 1;
    /// <summary>Where it begins.</summary>
    public Vector2 srcSize;

    Vector2 targetSize;
    Tween? tween;

    RectNode Rect => (RectNode)Transform;

    public override void OnFirstFrame()
    {
        // Must come before playAnimation, which overwrites the size with srcSize.
        targetSize = Rect.SizeDelta;
        if (playWithStart) playAnimation();
    }

    public void playAnimation()
    {
        Rect.SizeDelta = srcSize;
        if (delay > 0) CallLater(nameof(doAnimation), delay);
        else doAnimation();
    }

    public void doAnimation()
    {
        tween?.Kill();
        float grown = 0;
        // One factor from 0 to 1 drives both axes: from 100 to 300, a factor of 0.5 gives 200.
        tween = Tweens.Value(() => grown, value => Rect.SizeDelta = srcSize + (targetSize - srcSize) * (grown = value), 1, duration, this).SetEase(ease);
    }

    public override void OnDestroyed() => tween?.Kill();
}
