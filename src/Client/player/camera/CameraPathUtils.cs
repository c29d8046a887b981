/*
 * Works out where the follow camera would stand for a target position, from that camera's own
 * settings, and inserts the place with a matching rotation into a path. Without a follow camera
 * the point is the target position itself, with a pitch of 0.
 */
namespace Client;

/// <summary>Gives a camera path points where the follow camera would stand.</summary>
public static class CameraPathUtils
{
    const float PathYaw = 225;

    public static void addCamerPathPoint(CurvePath path, Vector3 targetPosition, int index)
    {
        var follow = CameraManager.getInstance().GetCameraFollowTargetCom();
        path.Insert(index, getCameraPosByTargerPos(targetPosition), Geo.FromEuler(follow?.cameraPitchAngle ?? 0, PathYaw, 0));
    }

    /// <summary>Nearer where the ground would stand between the camera and the target.</summary>
    public static Vector3 getCameraPosByTargerPos(Vector3 targetPosition)
    {
        if (CameraManager.getInstance().GetCameraFollowTargetCom() is not { } follow) return targetPosition;
        var lookAt = targetPosition + new Vector3(0, follow.targetHeight, 0);
        // startingDistance is measured level, so the tangent gives the rise: at a pitch of 45
        // degrees and a distance of 10 the camera stands 10 higher.
        float height = MathF.Tan(follow.cameraPitchAngle * Geo.ToRadians) * follow.startingDistance;
        var place = lookAt - Geo.FromEuler(0, PathYaw, 0).Rotate(Vector3.UnitZ) * follow.startingDistance + new Vector3(0, height, 0);
        float radius = follow.target.OrNull()?.Owner.GetComponent<WalkBody>() is { } body ? body.Radius * body.Transform.LocalScale.X : 0;
        // A hit is moved off the ground by the scaled radius of the target's body, or by nothing
        // when it has none.
        return Physics.Sphere(lookAt, radius, Geo.Normalized(place - lookAt), follow.maxDistance, Layers.Mask("Terrain"), out var hit)
            ? hit.Point + hit.Normal * radius
            : place;
    }
}
