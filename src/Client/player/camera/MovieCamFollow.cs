/*
 * Switches the follow component off, hangs the rig below an object and turns it towards a look-at
 * point after each frame. restoreFollowCamera detaches the rig, switches following on again and
 * gives back the field of view that was stored at the start.
 */
namespace Client;

/// <summary>Hands the camera rig to an object of a film or an arena, and back to the player.</summary>
public sealed class MovieCamFollow : Component
{
    public Transform? target;
    Transform? camPosition;
    float oldFieldOfView;

    public void setFollowTransform(Transform? t, float angleX, float angleY, float angleZ, float fieldOfView, string bindPath, string lookAtPath)
    {
        var cameras = CameraManager.getInstance();
        if (!t.Alive() || cameras.GetTransformForPos() is not { } rig) return;
        cameras.SetCameraFollowTarget(false);
        camPosition = rig;
        rig.LocalEuler = new Vector3(angleX, angleY, angleZ);
        rig.SetParent(t.Find(bindPath + "CamPos") ?? t, false);
        rig.LocalPosition = default;
        oldFieldOfView = cameras.getMainCamera()?.FieldOfView ?? 0;
        // An oldFieldOfView of 0 means there is nothing to give back: it is stored when no main
        // camera exists, and again after restoring.
        if (oldFieldOfView != 0) cameras.setSceneCameraFieldOfView(fieldOfView);
        target = t.Find(lookAtPath + "CamLookAtPos");
        OnAfterFrame();
    }

    public override void OnAfterFrame()
    {
        // Without a look-at point the angles set at the start remain.
        if (target.Alive() && camPosition.Alive()) camPosition.LookAt(target);
    }

    public void restoreFollowCamera()
    {
        var cameras = CameraManager.getInstance();
        if (camPosition.Alive()) camPosition.SetParent(null, true);
        cameras.SetCameraFollowTarget(true);
        if (cameras.getMainCamera() == null || oldFieldOfView == 0) return;
        cameras.setSceneCameraFieldOfView(oldFieldOfView);
        oldFieldOfView = 0;
    }
}
