/*
 * Accepts a follow target, angles and field of view without moving the camera.
 */
namespace Client;

public partial class MovieCamFollow : Component
{
    [NotBuilt] public void setFollowTransform(Transform? target, float eulerX, float eulerY, float eulerZ, float fieldOfView, string bindPath, string lookAtPath) { }
    [NotBuilt] public void restoreFollowCamera() { }
}
