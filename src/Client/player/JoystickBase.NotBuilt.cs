namespace Client;

public partial class JoystickBase : Component
{
    [NotBuilt] public virtual bool isMoving() => false;
    [NotBuilt] public virtual void Clear() { }
}
