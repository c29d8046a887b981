namespace Client;

/// <summary>Bits of a map's option marks.</summary>
public enum EMapOptMark
{
    DisableRide = 0,
    LimitPickUp = 3,
    LimitUseAngerySkill = 4,
    UseAddSpeedBuffer = 8,
    HideAvatarFollow = 9,
    HidePet = 11,
    HideWujiang = HidePet,
    IgnorePKTime = 12,
    MiniMapOnlyChcekPkRule = 13,
    TitleShowCountry = 14,
    TitleShowWarShipStar = 15,
    TitleShowAlliance = 16,
    DisableDoTask = 18,
    HideIncarnation = 19,
}

/// <summary>Bits of a map's special marks.</summary>
public enum EMapSpecialMark
{
    KillerShowCountry = 4,
    TitleShowLegionName = 13,
}
