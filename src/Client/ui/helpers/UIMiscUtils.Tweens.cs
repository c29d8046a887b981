/*
 * Fades, slides and turns nodes through Tweens and FadeTo. The methods return at once while the
 * animation runs on, and none gives back a handle to stop it. The moves and the rotation pass
 * through Eased, which sets their delay and easing.
 */
namespace Client;

public static partial class UIMiscUtils
{
    /// <summary>Everything below jumps to the first alpha and fades to the second. The delay has no effect.</summary>
    public static void alphaTransChange(Transform trans, float srcAlph, float destAlph, float duration, float delay)
    {
        delayEffect(trans, srcAlph, 0.01f);
        Tweens.Delay(0.01f, () =>
        {
            // The node may be destroyed during the wait.
            if (trans != null) delayEffect(trans, destAlph, duration);
        });
    }

    public static void delayEffect(Transform? trans, float destAlph, float duration)
    {
        if (!trans.Alive()) return;
        // The last argument is the one that crossFadeGraphic calls ignoreTime.
        foreach (var graphic in trans.Owner.FindAllBelow<Graphic>()) graphic.FadeTo(destAlph, duration, true);
    }

    public static void crossFadeGraphic(Graphic g, int endAlpha, float time, bool ignoreTime) => g.FadeTo(endAlpha, time, ignoreTime);

    public static void rectTransChange(Transform trans, float srcAlph, float destAlph, float duration, float delay) { }

    /// <summary>Comes in from an offset to where it stands.</summary>
    public static void localMoveTrans(Transform trans, Vector2 offest, float duration, float delay, bool isUseEase)
    {
        // Read before the shift, since it is the target. Call this at rest, as a position in
        // mid-slide would become the new home. From X 100 an offset of -300 puts the node at -200
        // at once, even during the delay, and brings it back to 100.
        var home = trans.LocalPosition;
        trans.LocalPosition = home + new Vector3(offest, 0);
        // An axis without an offset gets no tween, so it stays free for another.
        if (offest.X != 0) Eased(Tweens.LocalMoveX(trans, home.X, duration), delay, isUseEase);
        if (offest.Y != 0) Eased(Tweens.LocalMoveY(trans, home.Y, duration), delay, isUseEase);
    }

    /// <summary>
    /// destPos is a local position, not an offset; both axes move there from wherever the node
    /// stands.
    /// </summary>
    public static void localMoveTransByDest(Transform trans, Vector2 destPos, float duration, float delay, bool isUseEase)
    {
        Eased(Tweens.LocalMoveX(trans, destPos.X, duration), delay, isUseEase);
        Eased(Tweens.LocalMoveY(trans, destPos.Y, duration), delay, isUseEase);
    }

    public static void rotationTransChange(Transform trans, Vector3 srcRotion, Vector3 destRotion, float duration, float delay)
    {
        trans.Euler = srcRotion;
        Eased(Tweens.LocalRotate(trans, destRotion, duration), delay, true);
    }

    static void Eased(Tween tween, float delay, bool back)
    {
        tween.SetDelay(delay);
        // InOutBack swings a little beyond both ends before it settles.
        if (back) tween.SetEase(Ease.InOutBack);
    }
}
