/*
 * Names the event that the ship skill bar's stop button sends and the ship joystick acts on.
 */
namespace Client;

public static partial class UIEvent
{
    public const string SHIPSTOPBTNCLICK = "ShipStopBtnClick";
}
