/*
 * Turns item events into offers. ready subscribes to them, Hear looks up the item's definition,
 * and the handlers choose a GuideType or drop the item, judging by level, wearability, score and
 * what is already offered. Offer then sends the result on to be shown or adds it to the waiting
 * list in GuideManager, which this class shares with the window. The events for the current and
 * the next offer come back here too and drive that queue, so nothing is offered before ready has
 * run.
 */
namespace Client;

/// <summary>Decides whether a new item is offered to the player, and as what.</summary>
[LuaVisible]
public sealed partial class GuideService : IGameDataManager
{
    const string PropFunQuickGuide = "propFunQuickGuide";
    const int GuardSlot = 7, HiddenWeaponSlot = 2;

    static readonly ScriptManager hiddenWeapons = new("hiddenWeaponManager");
    static GuideService? instance;

    /// <summary>
    /// The first getInstance call registers the service with DataManager.
    /// </summary>
    GuideService() => DataManager.getInstance().addGameDataManager(this);

    public static GuideService getInstance() => instance ??= new GuideService();

    static GuideManager Guide => GuideManager.getInstance();
    static MainPlayer? Own => GameMain.getInstance().OrNull()?.m_SelfPlayer;

    public void ready()
    {
        Hear(GuideEvent.ADD_PROP_GUIDE, onPropAdd);
        Hear(GuideEvent.NUMUPDATE_PROP_GUIDE, onPropAdd);
        Hear(GuideEvent.TIME_OVER_PROP_GUIDE, onAddTimeOverProp);
        Hear(GuideEvent.DEL_PROP_GUIDE, onPropDel);
        Hear(GuideEvent.ADD_NEWPROP_GUIDE, onNewPropAdd);
        // Skips the level and count checks of onPropAdd, and needs no configured entry to make the
        // offer.
        Hear(PropFunQuickGuide, (item, _) => Offer(item, GuideType.GUIDE_PROP_USE));
        foreach (string change in new[]
        {
            PropEvent.UPDATE_ROLE_EQUIP, PropEvent.UPDATE_SPECIALITEM, PropEvent.UPDATE_HORSE_EQUIP, PropEvent.UPDATE_PET_EQUIP, PropEvent.UPDATE_FIGHTPET_EQUIP,
            PropEvent.UPDATE_WARSHIP_EQUIP,
        })
            EventManager.getInstance().Add(change, (_, _) =>
            {
                // A changed piece can make the offer on screen pointless, so it is judged again
                // and the piece noted as on its way is forgotten.
                onWornChange();
                return true;
            });
        EventManager.getInstance().Add(GuideEvent.DO_CUR_GUIDE, (_, offer) =>
        {
            // An offer without items is ignored, so onDoCurGuide can read First without a null
            // check.
            if (offer is GuideBufferVo { data.Count: > 0 } known) onDoCurGuide(known);
            return true;
        });
        EventManager.getInstance().Add(GuideEvent.DO_NEXT_GUIDE, (_, _) =>
        {
            onDoNextGuide();
            return true;
        });
    }

    /// <summary>Only items of which something is known count.</summary>
    static void Hear(string name, Action<PropVo, PropBaseVo> handler) => EventManager.getInstance().Add(name, (_, data) =>
    {
        if (data is PropVo item && GameTblManager.getInstance().getPropBaseVo(item.propId) is { } definition) handler(item, definition);
        return true;
    });

    /// <summary>
    /// Drops the shown and waiting offers; the loaded configuration stays.
    /// </summary>
    public void onClearGameData() => Guide.clear();

    /// <summary>The own level lies between the two; a highest one below 1 is none.</summary>
    public static bool isLimitLv(int minLv, int maxLv) => Own is { mainData: not null, level: var level } && level >= minLv && (maxLv < 1 || level <= maxLv);

    public static bool checkGuidePropType(int kind) =>
        (ItemType)kind is ItemType.Equip_Item or ItemType.ItemType_EquipGuard or ItemType.ItemType_GloryEquip or ItemType.ItemType_ThorEquip;

    void onPropAdd(PropVo item, PropBaseVo definition)
    {
        if (DataManager.AutoUseProping) return;
        // Equipment without a position goes on to the switch below. With one, EquipmentOffer alone
        // decides, and its null isn't followed by a look at the configured uses.
        if (definition.pos != 0 && checkGuidePropType(definition.propType))
        {
            if (EquipmentOffer(item, definition) is { } kind) Offer(item, kind);
            return;
        }
        switch ((ItemType)definition.propType)
        {
            case ItemType.ItemType_MechaItem or ItemType.ItemType_MechaHuanHuaItem:
                if (IsOpen(FunctionOpenID.Mecha) && Own != null && PropManager.getInstance().equipIsCanWear(item) && !Guide.hasPropGuide(item))
                    Offer(item, GuideType.GUIDE_WEAR_EQUIP);
                break;
            case ItemType.ItemType_ElementSoul:
                if (IsOpen(FunctionOpenID.ElemSoul) && Own?.mainData is { } data && data.level >= definition.needLevel && IsStronger(item, definition))
                    Offer(item, GuideType.GUIDE_WEAR_ELESOULEQUIP);
                break;
            case ItemType.ItemType_RuneItem:
                // -1 is the answer for a rune that can't be set in, and no offer follows.
                if (PropManager.getInstance().getCanXQRuneIndex(item) != -1) Offer(item, GuideType.GUIDE_WEAR_RUNEEQUIP);
                break;
            default:
                // A needNum of 0 or less asks for no count. With needNum 10 and 9 held nothing is
                // offered; the count update that brings the tenth comes through here again.
                if (Guide.getPropCfgVo(item.propId, GuideUseType.GUIDEUSE_TOTAL_PROP) is { } entry && isLimitLv(entry.minlevel, entry.maxlevel)
                    && (entry.needNum <= 0 || PropManager.getInstance().getPropNumByPropId(item.propId) >= entry.needNum))
                    Offer(item, GuideType.GUIDE_PROP_USE);
                break;
        }
    }

    static bool IsOpen(FunctionOpenID function) => DataManager.getInstance().isFunctionOpen((int)function);

    /// <summary>
    /// Null means no offer. Hidden weapons are tested before hasPropGuide, which compares only
    /// propId and would shut out a better piece of the same id.
    /// </summary>
    static GuideType? EquipmentOffer(PropVo item, PropBaseVo definition)
    {
        if (!PropManager.getInstance().equipIsCanWear(item)) return null;
        // No two of them are alike, and the best one's offer is enough.
        if (IsHiddenWeapon(definition)) return !ShowsFinerThan(item) && getInstance().hiddenEquipCanGuide(item) ? GuideType.GUIDE_WEAR_EQUIP : null;
        if (Guide.hasPropGuide(item)) return null;
        if (definition.propType == (int)ItemType.ItemType_EquipGuard)
        {
            if (definition.pos != GuardSlot) return GuideType.GUIDE_WEAR_EQUIP;
            // A guard whose time is out is offered for renewal only while worn; one lying
            // elsewhere gets no offer.
            if (TimeUtils.IsTimeStampOut(item.overDue))
                return item.propPos.gridType == (uint)GridType.GRIDTYPE_SPECIALITEM ? GuideType.GUIDE_EQUIP_DUR : null;
            return PropManager.getInstance().GetWearEquipGuard(definition.weaponType, out _) == null ? GuideType.GUIDE_WEAR_EQUIP : null;
        }
        if (GuideManager.WornInsteadOf(definition) is not { } worn) return GuideType.GUIDE_WEAR_EQUIP;
        // Below level 300, or with the level unknown and taken as 0, the score alone decides. A
        // piece with 2 stars and score 1000 beats a worn one with 3 stars and 900 at level 299,
        // but not at 300.
        if (!GuideManager.IsBetter(item, worn, Own?.level ?? 0)) return null;
        GuideManager.MarkBetter(1);
        return GuideType.GUIDE_WEAR_EQUIP;
    }

    /// <summary>
    /// An empty place counts as weaker, an equal score doesn't. Stars play no part here, unlike in
    /// GuideManager.IsBetter.
    /// </summary>
    static bool IsStronger(PropVo item, PropBaseVo definition) =>
        GuideManager.WornInsteadOf(definition) is not { } worn || PowerCalculator.getScore(worn) < PowerCalculator.getScore(item);

    /// <summary>Without further questions.</summary>
    void onNewPropAdd(PropVo item, PropBaseVo definition)
    {
        if (definition.propType != (int)ItemType.ItemType_EquipGuard)
        {
            Offer(item, definition.canUse >= 1 ? GuideType.GUIDE_PROP_USE : GuideType.GUIDE_WEAR_EQUIP);
            return;
        }
        // Takes this guard out of the existing offers first, so that the new one can carry the
        // kind its expiry now calls for.
        if (!PropManager.getInstance().equipIsCanWear(item) || Guide.hasPropGuide(item)) onPropDel(item, definition);
        Offer(item, TimeUtils.IsTimeStampOut(item.overDue) ? GuideType.GUIDE_EQUIP_DUR : GuideType.GUIDE_WEAR_EQUIP);
    }

    void onAddTimeOverProp(PropVo item, PropBaseVo definition)
    {
        // Needs a configured entry, a level in its range and a threshold that applies to the item;
        // the window later takes its text from the same threshold.
        if (Guide.getTimeOverPropCfgVo(item.propId) is { } entry && isLimitLv(entry.minlevel, entry.maxlevel) && entry.ThresholdOf(item) != null)
            Offer(item, GuideType.GUIDE_PROP_WILLDUR);
    }

    static bool IsHiddenWeapon(PropBaseVo definition) => definition is { propType: (int)ItemType.ItemType_EquipGuard, pos: HiddenWeaponSlot };
    static bool IsHiddenWeapon(PropVo? item) => item != null && GameTblManager.getInstance().getPropBaseVo(item.propId) is { } definition && IsHiddenWeapon(definition);

    /// <summary>The scripts rate hidden weapons: of a list they name the best by its place.</summary>
    static bool IsBestOf(PropVo item, PropVo other) => hiddenWeapons.Number("mxaBatter", new List<PropVo> { item, other }) == 0;

    /// <summary>
    /// The new item goes first in the compared list, so any answer but 0 means the one on screen
    /// wins.
    /// </summary>
    static bool ShowsFinerThan(PropVo item) =>
        UIManager.getInstance().IsShow(UINameDict.GuidePropUI) && Guide.guideVo.data is [var shown, ..] && IsHiddenWeapon(shown) && !IsBestOf(item, shown);

    /// <summary>False when a waiting offer holds a hidden weapon already; the better of the two stays in it.</summary>
    public bool hiddenEquipCanGuide(PropVo item)
    {
        if (Guide.guideBufferList.Find(offer => offer.data is [var only] && IsHiddenWeapon(only)) is not { } known) return true;
        // The better piece is swapped in where the offer stands, so its place in the queue is
        // kept. The result is false either way, since a second offer would be for the same slot.
        if (IsBestOf(item, known.First!)) known.data![0] = item;
        return false;
    }
}
