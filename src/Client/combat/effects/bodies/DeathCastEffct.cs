/*
 * Moves a killed monster's body along a fixed path away from its killer. PlayDeathCast turns the
 * monster to the killer and starts either a long drop, which ends in Over, or a short throw, which
 * goes on to Rest, where the body lies, sinks and then ends in Over. Over calls Forget, which
 * kills the tween, before it clears the monster's death mark.
 */
namespace Client;

/// <summary>Throws a killed monster away from its killer; then it sinks into the ground.</summary>
public sealed class DeathCastEffct : DyingEffect
{
    const float FallTime = 4, CastTime = 1, RestTime = 1, SinkTime = 1, SinkDepth = 2;
    const float ProbeHeight = 5, ProbeLength = 10, Step = 5;

    // Ways in the space of a monster that faces its killer.
    static readonly Vector3[] waypoints1 =
        [new(-0.1977286f, 0.299659f, -1.376142f), new(-0.3023114f, 0.01074439f, -2.414623f), new(-0.2824559f, 0.1780466f, -3.237448f), new(-0.3993993f, -0.02924603f, -3.78881f)];
    static readonly Vector3[] waypoints2 = [new(-0.3230872f, 0.1071927f, -0.7724481f), new(-0.5130749f, 0.0354909f, -1.321593f)];
    static readonly Vector3[] waypoints3 =
        [new(-0.08404636f, 0.504962f, -1.916683f), new(-0.0538995f, -0.01400685f, -3.701914f), new(-0.05498409f, 0.153777f, -4.416583f), new(-0.1589956f, -0.1234537f, -5.050342f)];
    static readonly Vector3[] dropWaypoints = [new(0.4242821f, -1.273407f, -4.786371f), new(1.759042f, -21.47726f, -11.65387f)];

    Tween? tween;
    SceneMonster? npc;

    protected override NpcDeleteState Mark => NpcDeleteState.DeathCastEffct;

    /// <summary>False when there is nobody whom the body could fly away from.</summary>
    public bool PlayDeathCast(SceneMonster pNpc, stNpcDeathUserCmd recv, int castPath)
    {
        var killer = World.getInstance().getSceneAvatar(recv.byType, recv.dwAttTempID);
        if (killer == null || killer == pNpc || killer.getTransformForPos() is not { } from) return false;
        if (pNpc.getTransformForDir() is not { } body || pNpc.getTransformForPos() is not { } place) return false;
        // Begin runs Forget, which clears npc and tween, so both may be set only after it.
        Begin(pNpc);
        npc = pNpc;
        pNpc.setDeathCastEffct(this);
        // The turn goes from the body to its place, so that negative z in the waypoints leads away
        // from the killer.
        body.LookAt(from.Position);
        place.LocalEuler = body.LocalEuler;
        body.LocalRotation = Quaternion.Identity;
        // The ground is probed at the end of waypoints1 whatever castPath says, and only after the
        // turn, which moves that point.
        tween = isFall(place, waypoints1[^1])
            ? Tweens.LocalPath(body, dropWaypoints, FallTime).SetEase(Ease.OutSine).OnComplete(Over)
            : Tweens.LocalPath(body, getCastPath(castPath), CastTime).SetEase(Ease.InOutSine).OnComplete(Rest);
        return true;
    }

    /// <summary>
    /// Numbers other than 2 and 3, zero included, give the first way.
    /// </summary>
    static Vector3[] getCastPath(int castPath) => castPath switch { 2 => waypoints2, 3 => waypoints3, _ => waypoints1 };

    /// <summary>There is no ground near the height of that point.</summary>
    static bool isFall(Transform place, Vector3 local)
    {
        // The ray runs from 5 above the point to 5 below it. Ground 3 lower is found and accepted;
        // ground 6 lower is missed and counts as a fall.
        var at = place.PointToWorld(local);
        return !Physics.Ray(at + new Vector3(0, ProbeHeight, 0), -Vector3.UnitY, ProbeLength, 1 << EngineConfig.terrainLayerId, out var hit)
            || MathF.Abs(at.Y - hit.Point.Y) > Step;
    }

    void Rest()
    {
        npc?.HideShadow();
        tween = Tweens.LocalMoveY(Transform, Transform.LocalPosition.Y - SinkDepth, SinkTime).SetDelay(RestTime).OnComplete(Over);
    }

    /// <summary>The monster is taken away.</summary>
    public void killTweenPlay() => Forget();

    protected override void Forget()
    {
        tween?.Kill();
        tween = null;
        npc = null;
        base.Forget();
    }
}
