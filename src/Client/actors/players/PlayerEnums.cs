namespace Client;

/// <summary>What of a player can be hidden on its own.</summary>
[LuaVisible]
public enum EPlyaerParts { Body, Horse, Weapon, Wing, FightSoul }

/// <summary>What accompanies a player.</summary>
[LuaVisible]
public enum EFollowObject
{
    /// <summary>The magic weapon.</summary>
    FaQi = 1,
    EquipGuardFollow,
    /// <summary>The small mount that walks behind.</summary>
    ChildrenHorse,
}

/// <summary>Which bosses a player owns: bits of one set.</summary>
[LuaVisible]
public enum EBloneMarketState { Share_Boss = 1, Normal_Boss = 2 }
