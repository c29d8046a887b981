/*
 * Holds a setShipCfgInfo with an empty body, which ignores the ship passed to it.
 */
namespace Client;

public partial class ShipJoystickPlayerDirController : JoystickBase
{
    [NotBuilt] public void setShipCfgInfo(WarShipConfig ship) { }
}
