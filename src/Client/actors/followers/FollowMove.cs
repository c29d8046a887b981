/*
 * Turns move commands for a pet into a tween on its position node. onRecvMoveCmd starts or
 * redirects the glide and stores destPosition; OnFrame watches for the arrival and calls stopMove.
 * A default destPosition means that no move is under way.
 */
namespace Client;

/// <summary>Moves the own player's pets: one glide for each server move.</summary>
[LuaVisible]
public sealed class FollowMove : AvatarMoveBase
{
    const float ShortestMove = 1, ShortestTime = 0.5f, Arrived = 0.1f;

    Tween? tween;
    Transform? transformForPos;

    public override void onRecvMoveCmd(Vector3 dstpos, float speedIn)
    {
        if (gameAvatar == null) return;
        if (GameMain.enableLowConsumpt())
        {
            destPosition = dstpos;
            gameAvatar.updatePosition(dstpos);
            return;
        }
        var start = startMovePosition = gameAvatar.getPos();
        moveDir = Geo.Normalized((dstpos - start) with { Y = 0 });
        turnToDir(moveDir);
        var node = gameAvatar.getTransformForPos();
        float distance = Vector3.Distance(dstpos with { Y = start.Y }, start);
        if (node == null || distance < ShortestMove) return;
        // At speed 6 a way of 12 takes 2 seconds; a way of 1.5 would take 0.25 and is stretched to
        // 0.5.
        float seconds = MathF.Max(distance / speedIn, ShortestTime);
        if (tween is { Alive: true } && node == transformForPos) tween.ChangeEnd(dstpos, seconds, fromPresent: true).Restart();
        else
        {
            tween?.Kill();
            transformForPos = node;
            tween = Tweens.Move(node, dstpos, seconds).SetEase(Ease.Linear).Keep();
        }
        // Only a pet at rest reports a start. A redirected glide still has its old goal here, so
        // this has to precede the assignment.
        if (destPosition == default) onMoveStart?.Invoke(start);
        destPosition = dstpos;
    }

    public override void stopMove()
    {
        // Paused, not killed, so that the next command can redirect the same tween.
        tween?.Pause();
        base.stopMove();
    }

    public override void OnFrame()
    {
        if (destPosition == default || gameAvatar == null) return;
        startMovePosition = gameAvatar.getPos();
        if (Vector3.Distance(startMovePosition, destPosition) < Arrived) stopMove();
    }

    public override void OnDestroyed() => tween?.Kill();
}
