namespace Client;

public partial class ShipJoystickPlayerDirController : JoystickBase
{
}
