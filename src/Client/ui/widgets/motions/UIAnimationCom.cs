/*
 * Plays an entrance by jumping to the start values and tweening back to the pose found at that
 * moment. The first frame calls doAnimation at once, or through a DelayExecute when delay is above
 * 0.
 */
namespace Client;

/// <summary>Brings an object in: from another place, size or turn to how the template has it.</summary>
public sealed class UIAnimationCom : Component
{
    public float delay;
    public float duration = 1;
    public Vector3 startLocalPosition;
    public Vector3 startLocalScale = Vector3.One;
    public Vector3 startLocalAngles;

    DelayExecute? delayDoExe;

    public override void OnFirstFrame()
    {
        if (delay <= 0)
        {
            doAnimation();
            return;
        }
        delayDoExe ??= new(delay, doAnimation);
        delayDoExe.Execute();
    }

    public void doAnimation()
    {
        // Drops a delayed run that is still pending, so a direct call is not followed by a second
        // entrance.
        OnDestroyed();
        // Read before anything moves, as these values are where the tweens end.
        var (place, size, turn) = (Transform.LocalPosition, Transform.LocalScale, Transform.LocalEuler);
        if (!Geo.Near(place, startLocalPosition))
        {
            Transform.LocalPosition = startLocalPosition;
            Tweens.LocalMove(Transform, place, duration);
        }
        if (!Geo.Near(size, startLocalScale))
        {
            Transform.LocalScale = startLocalScale;
            Tweens.Scale(Transform, size, duration);
        }
        if (!Geo.Near(turn, startLocalAngles))
        {
            Transform.LocalEuler = startLocalAngles;
            Tweens.LocalRotate(Transform, turn, duration);
        }
    }

    public override void OnDestroyed()
    {
        delayDoExe?.Destroy();
        delayDoExe = null;
    }
}
