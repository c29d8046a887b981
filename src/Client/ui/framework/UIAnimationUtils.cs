/*
 * Starts tweens that open or move a panel. The scaling methods set the scale to zero at once and
 * let a tween bring it back, and the sliding ones share DOOpenHideShow.
 */
namespace Client;

/// <summary>Panels that scale or slide open.</summary>
[LuaVisible]
public static class UIAnimationUtils
{
    public static void DOVerticalScaleShow(Transform target, float duration, Action? onAniComplete)
    {
        // Read before the scale is set to zero, as it is the goal: a panel at 0.8 grows back to
        // 0.8.
        var height = target.LocalScale.Y;
        target.LocalScale = target.LocalScale with { Y = 0 };
        var tween = Tweens.ScaleY(target, height, duration).SetEase(Ease.InOutBack);
        if (onAniComplete != null) tween.OnComplete(onAniComplete);
    }

    public static void DOHorizontalScaleShow(Transform target, float duration)
    {
        var width = target.LocalScale.X;
        target.LocalScale = target.LocalScale with { X = 0 };
        Tweens.ScaleX(target, width, duration).SetEase(Ease.InOutBack);
    }

    public static void DOUIScale(Transform? target, float duration)
    {
        if (!target.Alive()) return;
        // Ends at scale one, whatever scale the target had before.
        target.LocalScale = default;
        Tweens.Scale(target, Vector3.One, duration).SetEase(Ease.InOutBack);
    }

    /// <summary>Direction 1 moves up or down, 2 sideways; any other does nothing.</summary>
    public static void DOOpenHideShow(Transform target, float offSetValue, int dir, float duration, Action fun)
    {
        var tween = dir switch
        {
            1 => Tweens.LocalMoveY(target, offSetValue, duration),
            2 => Tweens.LocalMoveX(target, offSetValue, duration),
            _ => null,
        };
        // For any other direction the tween is null, so fun is not called either.
        tween?.SetEase(Ease.OutExpo).OnComplete(fun);
    }

    public static void DOLocalMoveShow(Transform target, float offSetValue, int dir, float duration, Action fun) =>
        DOOpenHideShow(target, offSetValue, dir, duration, fun);
}
