/*
 * Gathers the texts that name events about items, composing, hidden weapons, runes and the
 * treasure shop. Code should use the constants, so that sender and listener agree on a text that
 * nothing checks at compile time. The texts follow no single pattern and often differ from the
 * constant's name, so changing one also affects whoever spells it out, such as a script.
 */
namespace Client;

public static class PropEvent
{
    public const string ADD_PROP = "AddProp";
    /// <summary>
    /// A text of its own, so whoever wants to know of every new item has to consider both this and
    /// ADD_PROP.
    /// </summary>
    public const string ADD_PROP_LIST = "AddPropList";
    public const string DEL_GRID_PROP = "DelGridProp";
    public const string DELETE_PROP = "DeleteProp";
    public const string UPDATE_PROP_NUM = "UpdatePropNum";
    public const string SPLIT_PROP_NUM = "SplitPropNum";
    public const string UPDATE_BAG_ITEM = "UpdateBagItem";
    /// <summary>
    /// Here the text equals the constant's name, unlike that of its neighbours.
    /// </summary>
    public const string UPDATE_ASSIST_BAG = "UPDATE_ASSIST_BAG";
    public const string UPDATE_SWAP_PROP = "UpdateSwapProp";
    public const string UPDATE_WAREHOUSE_ITEM = "UpdateWarehouseItem";
    public const string UPDATE_ROLE_EQUIP = "UpdateRoleEquip";
    public const string UPDATE_GRID_MAXNUM = "UpdateGridMaxNum";
    public const string UPDATE_SPECIALITEM = "UpdateSpecialItem";
    public const string UPDATE_MAPPROP_NUM = "UpdateMapPropNum";
    public const string UPDATE_XUNBAO_ITEM = "UpdateXunbaoItem";
    public const string UPDATE_SHENSHOUBAG_ITEM = "UpdateShenShouBagItem";
    public const string UPDATE_SHENSHOU_EQUIP = "UpdateShenShouEquip";
    public const string EQUIP_OPERATE_EVENT = "EquipOperateEvent";
    public const string UPDATE_RUNE_BAG = "UpdateRuneBag";
    public const string UPDATE_RUNEEQUIP_BAG = "UpdateRuneEquipBag";
    /// <summary>
    /// The text shares little with the constant's name; search for both when looking for its uses.
    /// </summary>
    public const string UPDATE_GET_ITEM_SHOW = "showGetItem";
    public const string MELT_EQUIP_BACK = "meltEquipBack";
    public const string MELT_EQUIP_DELETE = "meltEquipDelete";
    public const string UPDATE_GRID_NUM_CHANGE = "UpdateGridNumChange";
    public const string UPDATE_HIDDEN_EQUIP_BAG = "UpdateHiddenEquipBag";
    public const string UPDATE_WARSHIP_EQUIP_BAG = "UpdateWarshipEquipBag";
    public const string UPDATE_WARSHIP_EQUIP = "UpdateWarshipEquip";
    public const string UPDATE_EQUIPSUITLEVEL = "UpdateEquipSuitLevel";
    public const string UPDATE_EQUIPMINGKESHENWEN = "UpdateEquipMingKeShenWen";
    public const string UPDATE_MAX_EQUIPMINGKESHENWEN = "UpdateMaxEquipMingKeShenWen";
    public const string UPDATE_HORSE_EQUIP = "UpdateHorseEquip";
    public const string UPDATE_HORSE_EQUIP_BAG = "UpdateHorseEquipBag";
    public const string UPDATE_PET_EQUIP = "UpdatePetEquip";
    public const string UPDATE_PET_EQUIP_BAG = "UpdatePetEquipBag";
    public const string UPDATE_FIGHTPET_EQUIP_BAG = "UpdateFightPetEquipBag";
    public const string UPDATE_FIGHTPET_EQUIP = "UpdateFightPetEquip";
    public const string UPDATE_FIGHTSOUL_CHANGE = "UpdateFightSoulChange";
    public const string UPDATE_ITEM_FROMSUBMIT = "UPDATE_ITEM_FROMSUBMIT";
    public const string UPDATE_GRID_ITEM = "UPDATE_GRID_ITEM";
    /// <summary>
    /// This text and the next are that of UPDATE_GRID_ITEM with "_6" and "_7" added, so a change to
    /// the common beginning concerns all three.
    /// </summary>
    public const string UPDATE_ELEMSOUL_EQUIP = "UPDATE_GRID_ITEM_6";
    public const string UPDATE_ELEMSOUL_EQUIP_BAG = "UPDATE_GRID_ITEM_7";
    public const string UPDATE_XXLSCORE_CHANGE = "UpdateXXLScoreChange";
    /// <summary>
    /// The text is spelled differently from the name and has to be matched letter by letter.
    /// </summary>
    public const string UPDATE_REBIRTH_EQUIP = "UpdateRebirthtEquip";
    public const string UPDATE_ITEM_FROMXXL = "UPDATE_ITEM_FROMXXL";
    public const string UPDATE_XXLSCORE_BLOOD_CHANGE = "UpdateXXLBloodChange";
    /// <summary>
    /// Separate from UPDATE_PROP_NUM, whose text is "UpdatePropNum"; the two are not
    /// interchangeable.
    /// </summary>
    public const string UPDATE_PROP_NUM_WITH_GRID = "UPDATE_PROP_NUM_WITH_GRID";
}

public static class ComposeEvent
{
    public const string UPDATE_COMPOSE_DOWN = "composeDown";
}

/// <summary>What the panel of a hidden weapon asks for; the scripts carry it out.</summary>
public static class HiddenEquipEvent
{
    /// <summary>
    /// The script side has to use these very texts, and this one differs in style from the two
    /// below.
    /// </summary>
    public const string OPEN_SCORE_TIPS = "Event_openScoreTips";
    public const string RESOLVE = "EVENT_HIDDEN_FENJIE";
    public const string PASS_ON = "EVENT_HIDDEN_JILING";
}

public static class RuneEvent
{
    public const string UPDATE_RES_CHANGE = "UpdateResChange";
    /// <summary>
    /// The spelling of the text is what counts for a match, not that of the constant.
    /// </summary>
    public const string UPDATE_RES_COMBINE_SUESS = "UpdateResCombineScuess";
}

public static class TreasureShopEvent
{
    /// <summary>
    /// Name and text are spelled differently here too, so neither can be derived from the other.
    /// </summary>
    public const string UPDATE_BUY_SUESCC = "UpdateBuySuess";
}
