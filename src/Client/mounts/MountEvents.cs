/*
 * Names the events about mounts and related equipment that go through the event senders. Listeners
 * are found by the text, so sender and listener must use the same value. In HorseEvent each value
 * repeats its constant's name, and PlayerBase sends EVENT_HORSE_STATE from TellOwnMount.
 */
namespace Client;

[LuaVisible]
public static class HorseEvent
{
    /// <summary>The own player mounted or left its mount.</summary>
    public const string EVENT_HORSE_STATE = "EVENT_HORSE_STATE";
    public const string EVENT_CLOSE_UIFRAME = "EVENT_CLOSE_UIFRAME";
    /// <summary>The own warship has another form.</summary>
    public const string EVENT_SHIP_HUANHUA_BACK = "EVENT_SHIP_HUANHUA_BACK";

    // The scripts tell each other these.
    public const string EVENT_HORSE = "EVENT_HORSE";
    public const string EVENT_HORSE_BACK = "EVENT_HORSE_BACK";
    public const string EVENT_HUANHUA_BACK = "EVENT_HUANHUA_BACK";
    public const string EVENT_RANKUP_SHOW = "EVENT_RANKUP_SHOW";
    public const string EVENT_HUANHUA_ACTIVE_BACK = "EVENT_HUANHUA_ACTIVE_BACK";
    public const string EVENT_HUANHUA_ACTIVE_SUCCEED = "EVENT_HUANHUA_ACTIVE_SUCCEED";
    public const string EVENT_FLAG = "EVENT_FLAG";
    public const string EVENT_FLAG_BACK = "EVENT_FLAG_BACK";
    public const string EVENT_WEAPON = "EVENT_WEAPON";
    public const string EVENT_WEAPON_BACK = "EVENT_WEAPON_BACK";
    public const string EVENT_FABAO = "EVENT_FABAO";
    public const string EVENT_FABAO_BACK = "EVENT_FABAO_BACK";
    public const string EVENT_FABAO_STATE = "EVENT_FABAO_STATE";
    public const string EVENT_CLOSE_HUANHUA = "EVENT_CLOSE_HUANHUA";
    public const string EVENT_CLOSE_SKILLTIPS = "EVENT_CLOSE_SKILLTIPS";
    public const string EVENT_PET = "EVENT_PET";
    public const string EVENT_PET_BACK = "EVENT_PET_BACK";
    public const string EVENT_PET_REFRESH = "EVENT_PET_REFRESH";
    public const string EVENT_PET_STATE = "EVENT_PET_STATE";
    public const string EVENT_SUITSKILL_ACTIVE = "EVENT_SUITSKILL_ACTIVE";
    public const string EVENT_DYE_CHANGE = "EVENT_DYE_CHANGE";
    public const string EVENT_SEL_DYE_ELEMENT_CHANGE = "EVENT_SEL_DYE_ELEMENT_CHANGE";
}

public static partial class RoleEvent
{
    /// <summary>
    /// MainPlayer sends this from onHorseChange, with true once the body sits on the bone and false
    /// once the mount is destroyed. EVENT_HORSE_STATE comes earlier both ways: before the model is
    /// requested, and when getting off begins.
    /// </summary>
    public const string MAIN_PLAYER_RIDESTATE_CHANGE = "MainPlayerRideStateChange";
}
