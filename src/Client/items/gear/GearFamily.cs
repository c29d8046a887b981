namespace Client;

/// <summary>What sets the equipment of mounts, pets, fighting pets and ships apart. Explained is the first of its fixed explanations, by position.</summary>
sealed record GearFamily(int EquipType, uint WornGrid, uint[] BagGrids, int Explained, PropUpType Upgrade, int ExtremeType, int ComposeType)
{
    const uint ShipBag = (uint)GridType.GRIDTYPE_WARSHIP_EQUIP_BAG;

    static readonly uint[] animalBags = [(uint)GridType.GRIDTYPE_HORSE_EQUIP_BAG, (uint)GridType.GRIDTYPE_PET_EQUIP_BAG, (uint)GridType.GRIDTYPE_FIGHTPETS_EQUIP_BAG];

    static readonly Dictionary<int, GearFamily> byItemType = new()
    {
        [104] = new(0, (uint)GridType.GRIDTYPE_WARSHIP_EQUIP, [ShipBag], 100, PropUpType.UPTYPE_WARSHIP, 3, 5),
        [106] = new(1, (uint)GridType.GRIDTYPE_HORSE_EQUIP, animalBags, 300, PropUpType.UPTYPE_HORSE, 4, 1),
        [107] = new(2, (uint)GridType.GRIDTYPE_PET_EQUIP, animalBags, 400, PropUpType.UPTYPE_PET, 5, 2),
        [119] = new(3, (uint)GridType.GRIDTYPE_FIGHTPETS_EQUIP_BEGIN, animalBags, 500, PropUpType.UPTYPE_FIGHTPET, 6, 3),
    };

    public bool IsShip => EquipType == 0;

    public static GearFamily? Of(PropBaseVo definition) => Of(definition.propType);
    public static GearFamily? Of(int itemType) => byItemType.GetValueOrDefault(itemType);

    /// <summary>Whether the piece is worn by the mount, pet or ship. There its stored experience is the step of its breakthrough.</summary>
    public static bool IsWorn(PropVo item) =>
        item.propPos.gridType is (uint)GridType.GRIDTYPE_HORSE_EQUIP or (uint)GridType.GRIDTYPE_PET_EQUIP or (uint)GridType.GRIDTYPE_WARSHIP_EQUIP;
}
