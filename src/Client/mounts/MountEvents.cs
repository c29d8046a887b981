namespace Client;

public static class HorseEvent
{
    /// <summary>The own player mounted or left its mount.</summary>
    public const string EVENT_HORSE_STATE = "EVENT_HORSE_STATE";
    public const string EVENT_CLOSE_UIFRAME = "EVENT_CLOSE_UIFRAME";
    /// <summary>The own warship has another form.</summary>
    public const string EVENT_SHIP_HUANHUA_BACK = "EVENT_SHIP_HUANHUA_BACK";
}

public static partial class RoleEvent
{
    public const string MAIN_PLAYER_RIDESTATE_CHANGE = "MainPlayerRideStateChange";
}
