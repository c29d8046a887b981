/*
 * Answers that the joystick is neither moving nor touched; subclasses may override isMoving and
 * Clear.
 */
namespace Client;

public partial class JoystickBase : Component
{
    [NotBuilt] public virtual bool isMoving() => false;
    [NotBuilt] public virtual void Clear() { }
    [NotBuilt] public void setTarget(Transform? pos, Transform? dir) { }
    [NotBuilt] public bool IsTouching() => false;
}
