/*
 * Adds rotation calls to JoystickBase that leave the direction unchanged.
 */
namespace Client;

public partial class JoystickPlayerDirController : JoystickBase
{
    [NotBuilt] public void setRotateLimit(bool limit) { }
    [NotBuilt] public void touchingForceUpdateTargetDir() { }
}
