/*
 * Moves the rig's distance, height, pitch and yaw to a new configuration, at once or in a linear
 * tween. Both ways write the values through Show and finish in OnConfigured; OnAfterFrame then
 * places the rig by them.
 */
namespace Client;

// Changes from one camera configuration to another.
public sealed partial class CameraFollowTarget
{
    const float UsualFieldOfView = 60;

    readonly record struct View(float Distance, float Height, float Pitch, float Yaw);

    /// <summary>The current configuration allows skill cameras.</summary>
    public bool useSkillCameraEnable;
    int isNeedLookAtPlayer;
    Tween? tween;

    public void setCameraConfig(CameraConfig config, bool immediately)
    {
        // Stops the turning behind the player, which would write rotateY against the tween;
        // OnConfigured allows it again if the configuration wants it.
        autoLookAtPlayerState.setState(false, (int)EAutoLookAtPlayerBehindType.Map_Area);
        isNeedLookAtPlayer = config.isNeedLookAtPlayer;
        useSkillCameraEnable = config.isNeedSkillCamera == 1;
        CameraManager.getInstance().setSceneCameraFieldOfView(config.fieldOfView > 0 ? config.fieldOfView : UsualFieldOfView);

        var to = new View(config.distance, config.targetHeight, config.cameraPitchAngle, config.cameraAngle);
        if (immediately)
        {
            // Or it would go on to the configuration before this one.
            tween?.Kill();
            Show(to, to, 1);
            OnConfigured();
            return;
        }
        tween?.Complete();
        // During a skill camera startingDistance belongs to the skill, so the distance at rest is
        // read instead.
        var old = new View(useSkillCamera ? rootStartingDistance : startingDistance, targetHeight, cameraPitchAngle, rotateY);
        // Takes the shorter way round: from 350 to 10 the start becomes -10, and the camera turns
        // 20 degrees instead of 340.
        if (Math.Abs(old.Yaw - to.Yaw) > 180) old = old with { Yaw = old.Yaw + (old.Yaw > to.Yaw ? -360 : 360) };
        float progress = 0;
        tween = Tweens.Value(() => progress, share => Show(old, to, progress = share), 1, config.time, this).SetEase(Ease.Linear).OnComplete(OnConfigured);
    }

    void Show(View from, View to, float share)
    {
        // A skill camera has the distance for itself, and leaves the one that holds by its end.
        rootStartingDistance = from.Distance + (to.Distance - from.Distance) * share;
        if (!useSkillCamera) startingDistance = rootStartingDistance;
        targetHeight = from.Height + (to.Height - from.Height) * share;
        cameraPitchAngle = rootCameraPitchAngle = from.Pitch + (to.Pitch - from.Pitch) * share;
        rotateY = from.Yaw + (to.Yaw - from.Yaw) * share;
    }

    void OnConfigured()
    {
        tween = null;
        setNeedLookAtPlayer();
        EngineMgr.getInstance().checkEffectCamera();
        EngineMgr.getInstance().checkWaterCamera();
    }
}
