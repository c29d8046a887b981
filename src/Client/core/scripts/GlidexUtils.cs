/*
 * Starts and stops tweens on transforms and images on behalf of Lua scripts. The methods set a
 * tween up and return at once, while the tween runs on over the following frames. Where a script
 * wants to hear of the end, Then packs its table, function name and data into an action that goes
 * through GameLuaClient.CallBack, so one completion uses up the table reference. Overloads without
 * a table just animate. Tweens are found again by their target, which is how the kill methods stop
 * them.
 */
namespace Client;

/// <summary>
/// Animations for scripts, one call each. Where a table and a function name are given, table:function(data) is called when
/// the animation completes, and the table's reference is released; a killed animation calls nobody.
/// </summary>
[LuaVisible]
public static class GlidexUtils
{
    /// <summary>
    /// With null data the function is called without an argument beyond the table. CallBack gives
    /// the table back even when the name is empty or the script fails, so the action serves a
    /// single completion. A script's error isn't caught here and reaches whoever runs the action.
    /// </summary>
    static Action Then(LuaTableRef? luaObj, string? lfunc, object? data = null) =>
        () => GameLuaClient.CallBack(luaObj, lfunc, data == null ? [] : [data]);

    public static void DOMove(Transform target, Vector3 endValue, float duration, bool snapping, LuaTableRef? luaObj, string lfunc, int ease) =>
        Tweens.Move(target, endValue, duration).Snap(snapping).SetEase(ease).OnComplete(Then(luaObj, lfunc));

    public static void DOMove(Transform target, Vector3 endValue, float duration, bool snapping, int ease) =>
        Tweens.Move(target, endValue, duration).Snap(snapping).SetEase(ease);

    public static void DOLocalMove(Transform target, Vector3 endValue, float duration, bool snapping, LuaTableRef? luaObj, string lfunc, object? data) =>
        Tweens.LocalMove(target, endValue, duration).Snap(snapping).OnComplete(Then(luaObj, lfunc, data));

    /// <summary>Takes another object along.</summary>
    public static void DOLocalMove(Transform target, Transform follow, Vector3 endValue, float duration, bool snapping,
        LuaTableRef? luaObj, string lfunc, object? data) =>
        Tweens.LocalMove(target, endValue, duration).Snap(snapping)
            .OnUpdate(() =>
            {
                // Copies the world position, so follow may sit under another parent. It is checked
                // on each update because it can be gone before the tween ends, and the target's
                // own move then still continues.
                if (follow != null) follow.Position = target.Position;
            })
            .OnComplete(Then(luaObj, lfunc, data));

    public static void DOLocalMove(Transform target, Vector3 endValue, float duration, bool snapping, LuaTableRef? luaObj, string lfunc) =>
        Tweens.LocalMove(target, endValue, duration).Snap(snapping).OnComplete(Then(luaObj, lfunc));

    /// <summary>
    /// In C#, an int as the last argument binds to this overload and not to the one with data. A
    /// whole number meant as data has to be cast to object first.
    /// </summary>
    public static void DOLocalMove(Transform target, Vector3 endValue, float duration, bool snapping, LuaTableRef? luaObj, string lfunc, int ease) =>
        Tweens.LocalMove(target, endValue, duration).Snap(snapping).SetEase(ease).OnComplete(Then(luaObj, lfunc));

    public static void DOLocalMove(Transform target, Vector3 endValue, float duration, bool snapping, int ease) =>
        Tweens.LocalMove(target, endValue, duration).Snap(snapping).SetEase(ease);

    /// <summary>
    /// The easing is fixed to linear here and in DOLocalMoveY, whereas the DOLocalMove overloads
    /// without an ease parameter leave it at the tween's default.
    /// </summary>
    public static void DOLocalMoveX(Transform target, float endValue, float duration, bool snapping, LuaTableRef? luaObj, string lfunc, object? data) =>
        Tweens.LocalMoveX(target, endValue, duration).Snap(snapping).SetEase(Ease.Linear).OnComplete(Then(luaObj, lfunc, data));

    public static void DOLocalMoveY(Transform target, float endValue, float duration, bool snapping, LuaTableRef? luaObj, string lfunc, object? data) =>
        Tweens.LocalMoveY(target, endValue, duration).Snap(snapping).SetEase(Ease.Linear).OnComplete(Then(luaObj, lfunc, data));

    public static void DOMoveAndScale(Transform? target, Vector3 startPosition, Vector3 endPosition, Vector3 starScale, Vector3 endScale,
        float duration, LuaTableRef? luaObj, string lfunc, object? param)
    {
        // Both start values are set at once, then scale and move run side by side for the same
        // duration. They ease differently, since InQuart applies to the move alone, and the
        // callback hangs on the move.
        if (target == null) return;
        target.LocalScale = starScale;
        Tweens.Scale(target, endScale, duration);
        target.Position = startPosition;
        Tweens.Move(target, endPosition, duration).SetEase(Ease.InQuart).OnComplete(Then(luaObj, lfunc, param));
    }

    public static void DOLookAt(Transform target, Vector3 endValue, float duration, LuaTableRef? luaObj, string lfunc) =>
        Tweens.LookAt(target, endValue, duration).OnComplete(Then(luaObj, lfunc));

    public static void DOLookAt(Transform target, Vector3 endValue, float duration) => Tweens.LookAt(target, endValue, duration);

    public static void DORotate(Transform target, Vector3 endValue, float duration, LuaTableRef? luaObj, string lfunc) =>
        Tweens.Rotate(target, endValue, duration).OnComplete(Then(luaObj, lfunc));

    public static void DORotate(Transform target, Vector3 endValue, float duration) => Tweens.Rotate(target, endValue, duration);

    /// <summary>Swings between two rotations without end.</summary>
    public static void DOLoopRotate(Transform target, Vector3 frome, Vector3 to, float duration, int ease)
    {
        // The start rotation has to be set before the tween is made, so that the swing runs
        // between frome and to and not from wherever the target stood. A loop count of -1 means no
        // end, so it takes a kill to stop it.
        target.LocalEuler = frome;
        Tweens.LocalRotate(target, to, duration).SetEase(ease).SetLoops(-1, LoopKind.BackAndForth);
    }

    public static void KillRotate(Transform target)
    {
        // Goes by the target, so its other tweens, such as a running move, stop as well. The kill
        // comes before the reset, or a tween still running could overwrite the zero rotation. The
        // target ends at zero and not at the rotation it had before the animation.
        Tweens.Kill(target);
        target.LocalEuler = Vector3.Zero;
    }

    public static void KillShakeRotation(Transform target) => KillRotate(target);

    /// <summary>
    /// Despite its name, isLoop is a loop count and not a flag: it goes straight to SetLoops, where
    /// -1 repeats without end, as in DOLoopRotate.
    /// </summary>
    public static void DOShakeRotation(Transform target, float duration, Vector3 strength, int vibrato, float randomness, int isLoop) =>
        Tweens.ShakeRotation(target, duration, strength, vibrato, randomness).SetLoops(isLoop, LoopKind.Incremental);

    public static void DOShakePosition(Transform target, float duration, Vector3 strength, int vibrato, float randomness, int isLoop,
        LuaTableRef? luaObj, string luaFun, object? data) =>
        Tweens.ShakePosition(target, duration, strength, vibrato, randomness).SetLoops(isLoop, LoopKind.Incremental)
            .OnComplete(Then(luaObj, luaFun, data));

    public static void DOScale(Transform target, Vector3 endValue, float duration, LuaTableRef? luaObj, string lfunc, object? data) =>
        Tweens.Scale(target, endValue, duration).OnComplete(Then(luaObj, lfunc, data));

    public static void DOScale(Transform target, Vector3 endValue, float duration, LuaTableRef? luaObj, string lfunc) =>
        Tweens.Scale(target, endValue, duration).OnComplete(Then(luaObj, lfunc));

    public static void DOScale(Transform target, Vector3 endValue, float duration, bool needChildren)
    {
        Tweens.Scale(target, endValue, duration);
        if (!needChildren) return;
        // The tweens below get the same end value as the target itself, not one relative to their
        // parent.
        foreach (var child in target.Owner.FindAllBelow<Transform>()) Tweens.Scale(child, endValue, duration);
    }

    /// <summary>The object becomes active when the delay has passed.</summary>
    public static void DOScale(Transform? target, Vector3 startScale, Vector3 endScale, float duration, float delayTime)
    {
        if (target == null) return;
        // The start scale applies immediately, before the delay, so the object already has it when
        // OnStart makes it active.
        target.LocalScale = startScale;
        Tweens.Scale(target, endScale, duration).SetDelay(delayTime).OnStart(() => target.Owner.Active = true);
    }

    public static void DOUIAlpha(Transform target, float endAlaph, float duration, LuaTableRef? luaObj, string lfunc, object? data)
    {
        if (target.GetComponent<Image>() is not { } image) return;
        // An earlier fade of this image is brought to its end first, so that two fades don't write
        // the same alpha and the new one begins from a settled value.
        Tweens.Kill(image, true);
        Tweens.Alpha(image, endAlaph, duration).SetEase(Ease.Linear).OnComplete(Then(luaObj, lfunc, data));
    }

    /// <summary>Fades everything below, on unscaled time.</summary>
    public static void DOAlpah(Transform target, float endAlaph, float duration)
    {
        foreach (var graphic in target.Owner.FindAllBelow<Graphic>()) graphic.FadeTo(endAlaph, duration, true);
    }

    /// <summary>Fades in and slides to a place.</summary>
    public static void DOLuaAlpah(Transform target, float startAlpah, float endAlaph, float duration, Vector2 moveVec, LuaTableRef? luaObj, string lfunc)
    {
        // The fade to the starting alpha takes 0.01 seconds and so is over well before the 0.2
        // seconds of waiting are. With a duration of 0.5, the slide and the second fade begin at
        // about 0.2 and end at about 0.7.
        const float atOnce = 0.01f, wait = 0.2f;
        DOAlpah(target, startAlpah, atOnce);
        target.Owner.Active = true;
        Tweens.Delay(wait, () =>
        {
            // The target can be destroyed during the wait; then nothing more is started and lfunc
            // isn't called.
            if (target == null) return;
            // moveVec is the local end position, not an offset, and z becomes 0. The target itself
            // travels as the data, so lfunc receives it as its argument.
            DOLocalMove(target, new Vector3(moveVec, 0), duration, false, luaObj, lfunc, (object)target);
            DOAlpah(target, endAlaph, duration);
        });
    }

    /// <summary>A wait that belongs to nobody: killing the target's animations leaves it alone.</summary>
    public static void DODelay(Transform? target, float duration, LuaTableRef? luaObj, string lfunc, object? data) =>
        Tweens.Delay(duration, Then(luaObj, lfunc, data));

    public static void DOKill(Transform target) => Tweens.Kill(target);
    public static void DOKill(Transform target, bool complete) => Tweens.Kill(target, complete);
}
