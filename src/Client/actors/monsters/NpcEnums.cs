namespace Client;

/// <summary>The kinds of NPCs, as the NPC table numbers them.</summary>
[LuaVisible]
public enum NPCTYPE
{
    NpcType_NONE, NpcType_Normal, NpcType_Elite, NpcType_Gold, NpcType_BigBoss, NpcType_PurpleBoss, NpcType_Trade, NpcType_Task,
    NpcType_Guard, NpcType_Pet, NpcType_Summons, NpcType_Storage, NpcType_SeptGuard, NpcType_Soldier, NpcType_Resource,
    NpcType_Totem, NpcType_RoadSign, NpcType_Trap, NpcType_PROTECT, NpcType_ANCHORS, NpcType_Show, NpcType_SmallBoss,
    NpcType_Diamond, NpcType_Human, NpcType_AVATAR, NpcType_Live, NpcType_DefTower, NpcType_Incarnation, NpcType_DiaoXiang,
}

[LuaVisible]
public enum PetType
{
    UNKNOW = 0, PET_JINGLING = 1, PET_WUJIANG = 10, PET_FABAO = 15, PET_CHILDREN = 16, PET_FIGHTPET = 17, PET_ZHUZHANPET = 18,
    PET_INCARNATION1 = 19, PET_INCARNATION2 = 20,
}

/// <summary>What still needs an NPC that is to leave: bits of one set.</summary>
[LuaVisible]
public enum NpcDeleteState { ServerRemove, DeathCastEffct, MonsterDeathEffect }

/// <summary>The mark above an NPC that has to do with a task.</summary>
[LuaVisible]
public enum NpcTaskState : byte { None, CanDone, CanAccept, Doing }
