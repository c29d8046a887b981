namespace Client;

public partial class JoystickPlayerDirController : JoystickBase
{
}
