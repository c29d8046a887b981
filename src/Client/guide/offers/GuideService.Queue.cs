namespace Client;

// One offer shows at a time. The others wait, those of the more important kinds first.
public sealed partial class GuideService
{
    const uint SealMaterial = 9763;

    const float Patience = 2;
    const int BoxesOpenBelow = 150, WornByItselfUpTo = 300;

    static PropVo? onItsWay;
    static float expectedUntil;

    static List<GuideBufferVo> Waiting => Guide.guideBufferList;

    static void Offer(PropVo item, GuideType kind)
    {
        var offer = new GuideBufferVo(kind, [item]);
        if (GameStateMgr.getInstance().m_gameCurState == GameSceneState.STATE_GAME && Own?.isRoleCreace() == true)
        {
            EventManager.getInstance().Send(GuideEvent.DO_CUR_GUIDE, offer);
            Guide.isTrigger = !AreHeldBack;
            return;
        }
        foreach (var known in Waiting)
        {
            if (known.Kind < GuideType.GUIDE_WEAR_EQUIP) continue;
            if (known.data!.Exists(own => own.thisId == item.thisId)) return;
            if (known.First?.propId != item.propId || RowOf(offer) is { } row && IsCompared(row)) continue;
            known.data.Add(item);
            return;
        }
        Waiting.Add(offer);
        // The body also loads anew with other armour: what comes meanwhile shows when it is there.
        if (Guide.guideVo.guideType == (int)GuideType.GUIDE_NO) Guide.isTrigger = false;
    }

    static bool AreHeldBack => GameMain.getInstance() is { isChongWuMap: true } || ArenaPkManager.IsInArenaScene;

    void onDoCurGuide(GuideBufferVo offer)
    {
        var (shown, ui) = (Guide.guideVo, UIManager.getInstance());
        if (AreHeldBack || shown.guideType != (int)GuideType.GUIDE_NO)
        {
            Queue(offer);
            return;
        }
        shown.clear();
        ui.Close(UINameDict.GuidePropUI);
        if (offer.Kind == GuideType.GUIDE_NO || !Guide.guideStepDic.TryGetValue(offer.type, out var step)) return;
        if (offer.Kind == GuideType.GUIDE_PROP_USE)
        {
            var entry = Guide.getPropCfgVo(offer.First!.propId, GuideUseType.GUIDEUSE_TOTAL_PROP);
            shown.isShowTime = offer.First.propId != SealMaterial && (entry == null || !isLimitLv(entry.timeShowMinLv, entry.timeShowMaxLv));
            shown.closeTime = entry?.delayAutoClickTime ?? 0;
        }
        else
        {
            shown.isShowTime = !isLimitLv(step.minLv, step.maxLv);
            shown.closeTime = step.delayAutoClickTime;
        }
        if (!PressesItself(offer)) shown.closeTime = 0;
        (shown.guideType, shown.data) = (offer.type, offer.data);
        // The own body may still load, and needn't call for what shows already.
        Guide.isTrigger = true;
        ui.Show(UINameDict.GuidePropUI, offer.data);
    }

    static void Queue(GuideBufferVo offer)
    {
        if (offer.Kind == GuideType.GUIDE_PROP_USE && DataManager.AutoUseProping) return;
        var shown = UIManager.getInstance().IsShow(UINameDict.GuidePropUI) && Guide.guideVo is { data: { } items } current
            ? new GuideBufferVo((GuideType)current.guideType, items) : null;
        if (shown != null && JoinsShown(offer, shown))
        {
            EventManager.getInstance().Send(GuideEvent.REFRESH_GUIDE_UI);
            return;
        }
        if (offer.Kind == GuideType.GUIDE_PROP_USE && Waiting.FindAll(known => AreSame(known, offer)) is { Count: > 0 } same)
        {
            foreach (var known in same) known.Take(offer.data!);
            return;
        }
        Waiting.Add(offer);
        if (!Guide.isPriorityCD && shown != null) Waiting.Insert(0, shown);
        Sort();
        if (Guide.isPriorityCD || shown == null) return;
        if (RankOf(Waiting[0]).CompareTo(RankOf(shown)) <= 0)
        {
            Waiting.Remove(shown);
            return;
        }
        Guide.startPriorityCD();
        EventManager.getInstance().Send(GuideEvent.DO_NEXT_GUIDE);
    }

    static bool AreSame(GuideBufferVo one, GuideBufferVo other) => one.type == other.type && one.First?.propId == other.First?.propId;

    static bool JoinsShown(GuideBufferVo offer, GuideBufferVo shown)
    {
        if (offer.Kind == GuideType.GUIDE_PROP_USE && AreSame(offer, shown))
        {
            shown.Take(offer.data!);
            return true;
        }
        if (offer.Kind != GuideType.GUIDE_WEAR_EQUIP || shown.Kind != offer.Kind || !IsHiddenWeapon(offer.First) || !IsHiddenWeapon(shown.First)
            || !IsBestOf(offer.First!, shown.First!))
            return false;
        shown.data![0] = offer.First!;
        return true;
    }

    /// <summary>Kinds without a step come last. Of equal ones, what puts itself on goes before what waits for the player.</summary>
    static (int Priority, bool ByItself) RankOf(GuideBufferVo offer) =>
        (Guide.guideStepDic.TryGetValue(offer.type, out var step) ? step.priority : int.MinValue, PressesItself(offer));

    static PropBaseVo? RowOf(GuideBufferVo offer) => offer.First is { } item ? GameTblManager.getInstance().getPropBaseVo(item.propId) : null;

    static bool PressesItself(GuideBufferVo offer) => RowOf(offer) is { } row && PressesItself(offer.First!, row, offer.Kind);

    /// <summary>Whether the button of an offer puts the thing on, or opens it, when its time has run out. Whatever then only asked something, or began to burn down, waits
    /// for the player.</summary>
    internal static bool PressesItself(PropVo item, PropBaseVo definition, GuideType kind) => (ItemType)definition.propType switch
    {
        ItemType.ItemType_RuneItem => true,
        ItemType.Equip_Item => Own?.level <= WornByItselfUpTo && EquipDataManager.getInstance().getCanInheritEquip(item) == null,
        ItemType.ItemType_EquipGuard => kind != GuideType.GUIDE_PROP_WILLDUR && definition.pos != GuardSlot,
        ItemType.Box_Item => Own?.level < BoxesOpenBelow,
        _ => false,
    };

    static void Sort()
    {
        GuideBufferVo[] sorted = [.. Waiting.OrderByDescending(RankOf)];
        Waiting.Clear();
        Waiting.AddRange(sorted);
    }

    /// <summary>Something else takes the screen: what is offered waits, and comes first when offers show again.</summary>
    internal static void HoldBack()
    {
        if (UIManager.getInstance().IsShow(UINameDict.GuidePropUI) && Guide.guideVo is { data: { Count: > 0 } items } shown) Waiting.Insert(0, new((GuideType)shown.guideType, items));
        Guide.clearCurGuide();
        Guide.isTrigger = false;
        UIManager.getInstance().Close(UINameDict.GuidePropUI);
    }

    static void onDoNextGuide()
    {
        Guide.clearCurGuide();
        while (Waiting.Count > 0)
        {
            var next = BestInPlaceOf(Waiting[0]);
            Waiting.Remove(next);
            if (!StillHelps(next)) continue;
            EventManager.getInstance().Send(GuideEvent.DO_CUR_GUIDE, next);
            return;
        }
        UIManager.getInstance().Close(UINameDict.GuidePropUI);
    }

    /// <summary>Of several pieces for one place on the body the best shows first. Once it is worn, the others need no offer.</summary>
    static GuideBufferVo BestInPlaceOf(GuideBufferVo offer)
    {
        if (offer.Kind != GuideType.GUIDE_WEAR_EQUIP || RowOf(offer) is not { } row || !IsCompared(row)) return offer;
        return Waiting.Where(other => other.Kind == offer.Kind && RowOf(other) is { } its && (its.propType, its.pos) == (row.propType, row.pos))
            .MaxBy(other => PowerCalculator.getScore(other.First!)) ?? offer;
    }

    static bool IsCompared(PropBaseVo definition) =>
        (ItemType)definition.propType is ItemType.Equip_Item or ItemType.ItemType_GloryEquip or ItemType.ItemType_ThorEquip || GearFamily.Of(definition) != null
        || IsHiddenWeapon(definition);

    static bool StillHelps(GuideBufferVo offer) => offer.First is { } item && IsWorthWearing(item, offer.Kind);

    /// <summary>Something as good may have been put on since a piece was offered, or be on its way to the body. What isn't worn is always worth its offer.</summary>
    internal static bool IsWorthWearing(PropVo item, GuideType offeredAs)
    {
        if (offeredAs is not (GuideType.GUIDE_WEAR_EQUIP or GuideType.GUIDE_WEAR_ELESOULEQUIP)) return true;
        if (GameTblManager.getInstance().getPropBaseVo(item.propId) is not { } definition) return false;
        // What an offer shows is a copy, whose score is as old as the offer.
        item.equipScore = 0;
        if (IsHiddenWeapon(definition)) return hiddenWeapons.Is("isBatter", item) && !IsOutdone(item, definition);
        return offeredAs != GuideType.GUIDE_WEAR_ELESOULEQUIP && !IsCompared(definition) || IsStronger(item, definition) && !IsOutdone(item, definition);
    }

    /// <summary>A piece goes to the body, where the server's answer puts it.</summary>
    internal static void PutsOn(PropVo item) => (onItsWay, expectedUntil) = (item, GameTime.RealNow + Patience);

    static bool IsOutdone(PropVo item, PropBaseVo definition) =>
        onItsWay is { } other && GameTime.RealNow < expectedUntil && GameTblManager.getInstance().getPropBaseVo(other.propId) is { } its
        && (its.propType, its.pos) == (definition.propType, definition.pos) && PowerCalculator.getScore(other) >= PowerCalculator.getScore(item);

    static void onWornChange()
    {
        onItsWay = null;
        if (Guide.guideVo is { data: [var shown, ..] } offer && !IsWorthWearing(shown, (GuideType)offer.guideType)) EventManager.getInstance().Send(GuideEvent.DO_NEXT_GUIDE);
    }

    static void onPropDel(PropVo item, PropBaseVo definition)
    {
        foreach (var offer in Waiting.Where(offer => offer.Kind >= GuideType.GUIDE_WEAR_EQUIP))
            if (offer.data!.FindIndex(own => own.thisId == item.thisId) is >= 0 and var place) offer.data.RemoveAt(place);
        Waiting.RemoveAll(offer => offer is { Kind: >= GuideType.GUIDE_WEAR_EQUIP, data.Count: 0 });
        // What is compared is offered piece by piece, all else as a kind.
        if (UIManager.getInstance().IsShow(UINameDict.GuidePropUI) && Guide.guideVo.data is [var shown, ..] && shown.propId == item.propId
            && (shown.thisId == item.thisId || !IsCompared(definition)))
            EventManager.getInstance().Send(GuideEvent.DO_NEXT_GUIDE);
    }
}
