/*
 * Holds the camera's target, pitch and yaw as plain fields; setAutoLookAtPlayerBehindState does
 * not write its target into them.
 */
namespace Client;

public partial class CameraFollowTarget : Component
{
    [NotBuilt] public void setAutoLookAtPlayerBehindState(bool show, int reason, Transform? target) { }
    [NotBuilt] public Transform? target;
    [NotBuilt] public float cameraPitchAngle;
    /// <summary>The camera's yaw in degrees.</summary>
    [NotBuilt] public float rotateY;
    [NotBuilt] public bool isUseDethSkillCamera() => false;
}
